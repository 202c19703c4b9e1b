namespace Zelmar;

public partial class lockedCameraSystem
{
    /// <summary>A place with one or more fixed views.</summary>
    public class cameraElement
    {
        public string name = "";
        public Transform parentList;
        public List<cameraAxis> cameraTransformList = new();
        /// <summary>It holds the view that was entered last.</summary>
        public bool isCurrentCameraTransform;
        /// <summary>Whoever enters one of its views gets the free camera back.</summary>
        public bool setCameraToFree;
    }

    /// <summary>
    /// One fixed view. Its parts are a chain: the pivot follows the player, the arm below it turns sideways, and the camera's place at
    /// the end of the arm tilts.
    /// </summary>
    public class cameraAxis
    {
        public string name = "";
        public Transform lockedCameraPivot;
        public Transform axis;
        /// <summary>Also the key that a trigger sends.</summary>
        public Transform cameraPosition;
        public Transform cameraParentTransform;
        public Transform cameraTriggerParentTransform;
        public List<Transform> triggerTransform = new();

        public bool useDifferentCameraFov;
        public float fovValue;

        // ---- coming and going
        public bool smoothCameraTransition;
        /// <summary>Ways per second; 0 is at once.</summary>
        public float cameraTransitionSpeed;
        /// <summary>The player keeps walking as the last view had it, until the stick is let go.</summary>
        public bool changeLockedCameraDirectionOnInputReleased = true;
        /// <summary>The view button gives the free camera, and this view back.</summary>
        public bool canChangeCameraToFreeViewByInput;
        public bool useEngineEvent;
        public bool useEngineEventOnEnter;
        public EventList engineEventOnEnter = new();
        public bool useEngineEventOnExit;
        public EventList engineEventOnExit = new();

        // ---- the view in which the game starts
        public bool startGameWithThisView;
        public SceneObject playerForView;
        public bool useMultiplePlayers;
        public List<SceneObject> playerForViewList = new();
        public bool smoothTransitionAtStart;

        // ---- following: speeds are metres per second with a lerp, else the seconds that the pivot lags
        public bool followPlayerPosition;
        public bool followPlayerPositionSmoothly;
        public float followPlayerPositionSpeed;
        public bool useLerpToFollowPlayerPosition;
        public bool useSeparatedVerticalHorizontalSpeed;
        public float verticalFollowPlayerPositionSpeed;
        public float horizontalFollowPlayerPositionSpeed;
        /// <summary>The pivot starts where it belongs, not where it stands in the scene.</summary>
        public bool useZeroCameraTransition;
        /// <summary>The picture stays where it is; only its place moves on.</summary>
        public bool putCameraOutsideOfPivot;
        /// <summary>The arm stays at its place in the scene.</summary>
        public bool followFixedCameraPosition;

        // ---- following on a rail
        public bool useWaypoints;
        public List<Transform> waypointList = new();
        public Transform waypointParentTransform;
        public bool useSpline;
        public BezierSpline mainSpline;
        public float splineAccuracy = 100;

        // ---- following only when pushed: a box round the player
        public bool useBoundToFollowPlayer;
        public float heightBoundTop;
        public float widthBoundRight, widthBoundLeft;
        public float depthBoundFront, depthBoundBackward;
        public Vector3 boundOffset;

        // ---- seeing ahead; tolerances are stick values, speeds seconds
        public bool useHorizontalOffsetOnFaceSide;
        public float horizontalOffsetOnFaceSide;
        public float inputToleranceOnFaceSide;
        public float horizontalOffsetOnFaceSideSpeed;
        public bool useHorizontalOffsetOnFaceSideOnMoving;
        public float horizontalOffsetOnFaceSideOnMoving;
        public float inputToleranceOnFaceSideOnMoving;
        public float horizontalOffsetOnFaceSideOnMovingSpeed;
        public bool use2_5dVerticalOffsetOnMove;
        public float verticalTopOffsetOnMove, verticalBottomOffsetOnMove;
        public float verticalOffsetOnMoveSpeed;

        // ---- the edges of the level
        public bool useCameraLimitSystem;
        public camera2_5dZoneLimitSystem mainCamera2_5dZoneLimitSystem;
        public bool disablePreviousCameraLimitSystem;

        // ---- looking after the player
        public bool lookAtPlayerPosition;
        /// <summary>Share of the way per second.</summary>
        public float lookAtPlayerPositionSpeed;
        public bool lookAtCustomTarget;
        public Transform customTargetToLook;
        public bool lookAtCustomMultipleTargets;
        public List<Transform> lookAtCustomMultipleTargetsList = new();
        /// <summary>Degrees: x is pitch, y yaw.</summary>
        public bool useRotationLimits;
        public Vector2 rotationLimitsX = new(-90, 90);
        public Vector2 rotationLimitsY = new(-90, 90);
        public bool usePositionOffset;
        public Vector3 positionOffset;

        // ---- looking round by input
        public bool cameraCanRotate;
        public Vector2 rangeAngleX = new(-90, 90);
        public Vector2 rangeAngleY = new(-90, 90);
        public bool smoothRotation;
        /// <summary>Share of the way per second.</summary>
        public float rotationSpeed;
        public bool useSpringRotation;
        public float springRotationDelay;

        // ---- shifting the camera by input
        public bool canMoveCamera;
        public float moveCameraSpeed;
        public Vector2 moveCameraLimitsX = new(-2, 2);
        public Vector2 moveCameraLimitsY = new(-2, 2);
        public bool smoothCameraMovement;
        public float smoothCameraSpeed;
        public bool useSpringMovement;
        public float springMovementDelay;

        // ---- going round the player by input; degrees per second
        public bool canRotateCameraHorizontally;
        public float horizontalCameraRotationSpeed;
        public bool useMouseInputToRotateCameraHorizontally;
        public bool useFixedRotationAmount;
        public float fixedRotationAmountToRight, fixedRotationAmountToLeft;
        public float fixedRotationAmountSpeed;

        // ---- closer and farther
        public bool canUseZoom;
        /// <summary>A field of view.</summary>
        public float zoomValue;
        public bool useZoomByMovingCamera;
        public Vector2 zoomCameraOffsets;
        public float zoomByMovingCameraSpeed;
        public float zoomByMovingCameraAmount = 1;
        public bool zoomByMovingCameraDirectlyProportional = true;
        public bool useDistanceToTransformToMoveCameraCloserOrFarther;
        public Transform transformToCalculateDistance;
        public float moveCameraCloserOrFartherSpeed;
        public float cameraDistanceMultiplier = 1;
        public bool useDistanceDirectlyProportional;
        public bool useClampCameraForwardDirection;
        public bool useClampCameraBackwardDirection;
        public float clampCameraBackwardDirection;

        // ---- how the player moves
        public bool useRelativeMovementToLockedCamera = true;
        public bool useTankControls;
        public bool playerCanMoveOnAimInTankMode = true;
        public bool setCanMoveWhileAimLockedCameraState;
        public bool canMoveWhileAimLockedCamera;
        public bool changeRootMotionActive;
        public bool useRootMotionActive = true;
        public bool setDeactivateRootMotionOnStrafeActiveOnLockedViewValue;
        public bool deactivateRootMotionOnStrafeActiveOnLockedView;
        /// <summary>By tapping where to go.</summary>
        public bool usePointAndClickSystem;
        public bool useTransparetSurfaceSystem;

        // ---- from the side: the player keeps to a plane
        public bool use2_5dView;
        public Transform pivot2_5d;
        public Transform lookDirection2_5d;
        /// <summary>The plane runs along the world's x axis, else along z.</summary>
        public bool moveInXAxisOn2_5d;
        public bool useDefaultZValue2_5d;
        /// <summary>Metres per second, onto the plane.</summary>
        public float adjustPlayerPositionToFixed2_5dPosition = 5;
        public bool rotatePlayerToward2dCameraOnTriggerEnter;
        public bool reverseMovementDirection;
        public Vector2 moveCameraLimitsX2_5d = new(-3, 3);
        public Vector2 moveCameraLimitsY2_5d = new(-3, 3);
        public bool clampAimDirections;
        public numberOfAimDirection numberOfAimDirections = numberOfAimDirection.eight;
        public bool useCircleCameraLimit2_5d;
        public float circleCameraLimit2_5d;
        public bool scaleCircleCameraLimitWithDistanceToCamera2_5d;
        public Vector2 circleCameraLimitScaleClamp2_5d;
        public bool moveReticleInFixedCircleRotation2_5d = true;

        // ---- from above
        public bool useTopDownView;
        public Transform topDownPivot;
        public Transform topDownLookDirection;
        public Vector2 moveCameraLimitsXTopDown = new(-4, 4);
        public Vector2 moveCameraLimitsYTopDown = new(-3, 3);
        public bool use8DiagonalAim;
        public float extraTopDownYRotation;
        public bool useCircleCameraLimitTopDown;
        public float circleCameraLimitTopDown;
        public bool scaleCircleCameraLimitWithDistanceToCamera;
        public Vector2 circleCameraLimitScaleClamp;
        public bool moveReticleInFixedCircleRotationTopDown = true;
        /// <summary>The aim's height above the player's feet.</summary>
        public bool useCustomPivotHeightOffset;
        public float customPivotOffset = 1.52f;
        /// <summary>The stick aims higher and lower.</summary>
        public bool useOldSchoolAim;
        public float aimOffsetUp, aimOffsetDown;
        public float aimOffsetChangeSpeed;

        // ---- the cursor
        public float moveCameraCursorSpeed = 0.1f;
        public bool checkPossibleTargetsBelowCursor = true;
        public float reticleOffset;
        public bool showCameraCursorWhenNotAiming;

        // ---- locking on
        public bool useAimAssist = true;
        public bool canUseManualLockOn;
        public bool lookOnlyIfTargetOnScreen;
        public bool lookOnlyIfTargetVisible;

        // ---- taken at the start
        internal bool hasStartValues;
        public float originalPivotRotationY;
        public float originalCameraRotationX;
        public Vector3 originalCameraAxisLocalPosition;
        public Vector3 originalLockedCameraPivotPosition;
        public Vector3 originalCameraLocalPosition;
        /// <summary>Of the camera's place, in the axes of the arm.</summary>
        public Vector3 originalCameraForward;

        internal void limitFor(SceneObject player)
        {
            if (useCameraLimitSystem && mainCamera2_5dZoneLimitSystem) mainCamera2_5dZoneLimitSystem.setCameraLimitOnPlayer(player);
        }

        /// <summary>The value is the count.</summary>
        public enum numberOfAimDirection { eight = 8, four = 4, two = 2 }
    }
}

/// <summary>On the template of a view, <see cref="lockedCameraSystem.cameraTransformPrefab"/>: its settings and parts.</summary>
public class cameraAxisComponentsInfo : Component
{
    public lockedCameraSystem.cameraAxis cameraAxisInfo = new();
}
