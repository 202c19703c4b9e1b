namespace Zelmar;

/// <summary>
/// Swims: at the surface and below it, up and down, out of the water with a jump or over a ledge. Water volumes start
/// and end it; in shallow water it waits while the character walks. Forces move the body, so how thick the water is
/// lies in the body's drag and in <see cref="waterFriction"/>.
/// <para>This file holds the settings; see the others for entering the water, moving in it, and leaving it.</para>
/// Depths are measured from the feet to the surface, in metres.
/// </summary>
public partial class swimSystem : externalControllerBehavior
{
    public bool swimSystemEnabled = true;

    // ---- ground below: walk or swim

    /// <summary>None: nobody wades.</summary>
    public LayerMask layerForGroundDetection;
    /// <summary>Ground this near on entering: the character wades in.</summary>
    public float groundDetectionRaycastDistance = 1;
    /// <summary>Ground this near to a swimmer in shallow water: it stands up.</summary>
    public float groundDetectionRaycastDistanceOnWater = 0.1f;
    public float maxDistanceToWalkOnWater = 1;

    // ---- sets of clips, by the numbers that the animator knows them by

    /// <summary>What plays without ground below: in the water, and in the air from then on.</summary>
    public int swimID;
    public int regularID = 1;
    /// <summary>What plays at the surface, in the depth, on the way up and down, and again on land.</summary>
    public int swimStateID;
    public int diveStateID = 1;
    public int movingUpStateID = 1;
    public int movingDownStateID = 1;
    public int regularIdleID;

    // ---- forces: newtons, or what the mode makes of them

    /// <summary>Off: the strokes are newtons in any mode. The mode always holds for who rests.</summary>
    public bool useForceMode;
    public ForceMode swimForceMode;
    /// <summary>With the next, whether the buttons for it do anything.</summary>
    public bool moveUpAndDownEnabled;
    public bool turboEnabled;
    /// <summary>Brakes who rests: a force for each metre per second.</summary>
    public float waterFriction;
    /// <summary>The most that the forces of a moving swimmer add up to. At 0 nobody gets anywhere.</summary>
    public float maxSwimVelocity;
    /// <summary>Times all forces, while the turbo is on.</summary>
    public float swimTurboSpeed;
    /// <summary>Of a stroke, with the stick pushed all the way.</summary>
    public float swimForce;
    /// <summary>Up, and down, while the button is held.</summary>
    public float swimMoveUpSpeed;
    public float swimMoveDownSpeed;
    /// <summary>Times the strokes of who aims in third person. At 0 he stays where he is.</summary>
    public float swimSpeedOnAimMultiplier;
    /// <summary>Times all forces, in first person.</summary>
    public float firstPersonSpeedMultiplier = 1;
    /// <summary>Times the stick, ahead and sideways, at the surface and under it. At 0 it moves nobody that way.</summary>
    public float swimVerticalSpeedMultiplier;
    public float swimHorizontalSpeedMultiplier;
    public float diveVerticalSpeedMultiplier;
    public float diveHorizontalSpeedMultiplier;

    // ---- at the surface

    /// <summary>The depth at which a swimmer floats, and the force that keeps it there.</summary>
    public float autoAdjustDistanceToSwimSurface = 1.6f;
    public float autoAdjustDistanceToSwimSurfaceSpeed = 2;
    /// <summary>A swimmer who rises to within this distance is at the surface.</summary>
    public float minDistanceForSwimSurface = 0.2f;
    /// <summary>Seconds after which one who came up stops, so that he doesn't leap out.</summary>
    public float delayToResetVelocityWhenReachingSurfaceFromMovingInput = 0.4f;
    /// <summary>A slow entry ends at the surface, a faster one comes back up by itself, the fastest becomes a dive.</summary>
    public bool setInitialStateOnSurfaceOnEnterWater = true;
    public bool useMaxSpeedToMoveToSurfaceOnSwimEnabled;
    public float minSpeedToSetSwimOnSurfaceState = 5;
    public float maxSpeedToMoveToSurfaceOnSwimEnabled = 20;
    public bool cancelReturnToSurfaceIfInputPressed;
    public bool keepSwimStateActiveOnDeath;
    /// <summary>The swim collider is off where ground lies just below.</summary>
    public bool checkGroundDistanceOnSwimOnSurface = true;
    public float raycastDistanceToCheckOnSwimOnSurface = 1;

    // ---- out of the water

    public bool canJumpWhenSwimmingOnSurface;
    public float jumpForceOnSurface;
    public bool onlyClimbOnCloseSurfaces;
    /// <summary>How far a wall may lean.</summary>
    public float maxAngleDifferenceOnSurfaceToClimb = 90;
    public float maxClimbSurfaceHeight = 4;
    public bool allowJumpOnSwimIfNoCloseSurfaceToClimbFound;
    /// <summary>Put on the ledge before the climb begins.</summary>
    public Transform climbSurfaceActionSystemTransform;
    public eventParameters.eventToCallWithGameObject eventToActivateClimbSurfaceActionSystem = new();

    // ---- camera

    public bool setNewCameraStateOnThirdPerson;
    public string newCameraStateOnThirdPerson = "";
    /// <summary>Off, the view of the swim stays.</summary>
    public bool returnToPreviuosViewOnSwimEnd = true;

    // ---- events

    public EventList eventOnStateEnabled = new();
    public EventList eventOnStateDisabled = new();
    public EventList eventBeforeActivatingSwimSystem = new();
    public EventList eventBeforeDeactivatingSwimSystem = new();
    public bool useEventOnWalkingOnWater;
    public EventList eventOnWalkingOnWater = new();
    public bool useEventsOnDiveStateChange;
    public EventList eventOnStartDive = new();
    public EventList eventOnEndDive = new();
    public bool useEventOnChangeSwimToDive;
    public EventList eventOnChangeSwimToDive = new();
    public bool useEventOnChangeDiveToSwim;
    public EventList eventOnChangeDiveToSwim = new();
    public bool useEventOnCameraUnderwaterEffect;
    public EventList eventOnCameraUnderWaterStart = new();
    public EventList eventOnCameraUnderWaterEnd = new();
    public bool useEventUseTurboOnSwim;
    public EventList eventOnStarTurboOnSwim = new();
    public EventList eventOnEndTurboOnSwim = new();

    public bool showDebugPrint;

    // ---- parts

    public playerController mainPlayerController;
    public Transform playerTransform;
    /// <summary>Where the picture is taken from, and the rig that only turns about its up axis.</summary>
    public Transform mainCameraTransform;
    public Transform playerCameraTransform;
    public Body mainRigidbody;
    public playerInputManager playerInput;
    public headTrack mainHeadTrack;
    public Collider mainPlayerCollider;
    /// <summary>A swimmer is longer than high: takes up the room of head and arms.</summary>
    public Collider swimCollider;
    public playerCamera mainPlayerCamera;

    // ---- state

    /// <summary>In the water, also while wading.</summary>
    public bool swimSystemActive;
    public bool walkingOnWater;
    public bool currentlyOnSurface;
    public bool currentlyDiving;
    /// <summary>Comes up by itself after a jump into the water.</summary>
    public bool overridingMovementToSurfaceActive;
    public bool movingUp;
    public bool movingDown;
    public bool turboActive;
    public float currentDistanceToSurface;
    /// <summary>Stands at the water's level.</summary>
    public Transform currentSwimZoneTransform;
    public waterSurfaceSystem currentWaterSurfaceSystem;
    public bool updateSurfaceTransformDynamically;
    /// <summary>The water the character is in; the last one entered counts.</summary>
    public List<swimTriggerSystem> waterVolumes = new();
    public bool swimForcesPaused;
    public bool canUseTurboPausedState;

    public void setSwimZoneTransform(Transform newTransform) => currentSwimZoneTransform = newTransform;

    public void setCurrentWaterSurfaceSystem(waterSurfaceSystem newWaterSurfaceSystem)
    {
        currentWaterSurfaceSystem = newWaterSurfaceSystem;
        updateSurfaceTransformDynamically = newWaterSurfaceSystem;
    }

    public void setEnableExternalForceOnSwimModeState(bool state)
    {
        if (swimSystemActive) mainPlayerController.setEnableExternalForceOnSwimModeState(state);
    }

    public override void setCurrentPlayerActionSystemCustomActionCategoryID() => setActionCategory(mainPlayerController);
    public override void checkPauseStateDuringExternalForceOrBehavior() => swimForcesPaused = true;

    public override void checkResumeStateAfterExternalForceOrBehavior()
    {
        if (!swimSystemActive) return;
        setCurrentPlayerActionSystemCustomActionCategoryID();
        swimForcesPaused = false;
    }
}
