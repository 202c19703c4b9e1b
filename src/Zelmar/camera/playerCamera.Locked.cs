namespace Zelmar;

// Views that the level fixes: rails, top-down and 2.5D. The rig is free until a zone takes it.
public partial class playerCamera
{
    public Transform lockedCameraAxis;
    public Transform lockedCameraPosition;
    public Transform lockedMainCameraTransform;
    public Vector3 originalLockedCameraPivotPosition;
    public bool using2_5ViewActive;
    /// <summary>The side view runs along the world's x axis, else along z.</summary>
    public bool moveInXAxisOn2_5d;
    public bool useTopDownView;
    public lockedCameraSystem.cameraAxis currentLockedCameraAxisInfo = new();
    /// <summary>Where a split screen wants the rig, from where it is.</summary>
    public Vector3 extraPositionOffset;

    // ---- aiming without turning the camera

    /// <summary>The point aimed at.</summary>
    public Transform lookCameraDirection;
    public Transform lookDirectionTransform;
    public Transform currentTargetToAim;
    public Vector2 moveCameraLimitsXTopDown, moveCameraLimitsYTopDown;
    public RectTransform currentLockedCameraCursor;
    public Vector2 currentLockedCameraCursorSize;
    /// <summary>How far on the screen the cursor goes.</summary>
    public float horizontaLimit, verticalLimit;
    bool settingShowCameraCursorWhenNotAimingBackToActive;

    public override bool is2_5ViewActive() => using2_5ViewActive;
    public override bool isMoveInXAxisOn2_5d() => moveInXAxisOn2_5d;
    public bool isTopdownViewEnabled() => useTopDownView;
    public override Vector3 getOriginalLockedCameraPivotPosition() => originalLockedCameraPivotPosition;
    public override Transform getLockedCameraTransform() => lockedMainCameraTransform;
    public Transform getCurrentLockedCameraTransform() => lockedCameraPosition;
    public Transform getCurrentLockedCameraAxis() => lockedCameraAxis;
    public bool isTemporalCameraViewToLockedCameraActive() => false;
    public void sethorizontalCameraLimitActiveOnAirState(bool state) => horizontalCameraLimitActiveOnAir = state;

    /// <summary>None puts the last one back where the HUD had it.</summary>
    public void setCurrentLockedCameraCursor(RectTransform newCursor)
    {
        if (newCursor)
        {
            currentLockedCameraCursorSize = newCursor.Size;
            (horizontaLimit, verticalLimit) = (Screen.Width - newCursor.Size.X, Screen.Height - newCursor.Size.Y);
        }
        else if (currentLockedCameraCursor)
        {
            currentLockedCameraCursor.AnchoredPosition = Vector2.Zero;
        }
        currentLockedCameraCursor = newCursor;
    }

    /// <summary>Where the player aims: through the cursor of a locked view, else where the camera looks.</summary>
    public Ray getCameraRaycastDirection() => !isCameraTypeFree() && currentLockedCameraCursor
        ? mainCamera.ScreenRay(new(currentLockedCameraCursor.Position.X, currentLockedCameraCursor.Position.Y))
        : new(mainCameraTransform.Position, mainCameraTransform.Forward);

    /// <summary>A view from above that shows its cursor all the time.</summary>
    public void activateShowCameraCursorWhenNotAimingState()
    {
        activateIconWhenNotAiming = true;
        if (weaponsManager) setCurrentLockedCameraCursor(weaponsManager.cursorRectTransform);
        searchingToTargetOnLockedCamera = true;
        setLookAtTargetState(true, null);
        (moveCameraLimitsXTopDown, moveCameraLimitsYTopDown) = (new(-9, 9), new(-7, 7));
    }

    public void setCurrentAxisTransformValues(Transform newValues)
    {
        if (lockedMainCameraTransform)
            lockedMainCameraTransform.SetPositionAndRotation(newValues.Position, Quaternion.Euler(0, newValues.EulerAngles.Y, 0));
    }

    public void setFollowingMultipleTargetsState(bool state, bool activatingFunctionFromEditor) => NotBuilt.Yet();
    public void setMultipleTargetsToFollowList(List<Transform> newMultipleTargetsToFollowList, bool activatingFunctionFromEditor) =>
        NotBuilt.Yet();
    public void setLockedMainCameraTransformRotation(Vector3 normal) => NotBuilt.Yet();

    // reached only in a locked view
    void updateLockedCamera() => NotBuilt.Yet();
    void followLockedCamera(float deltaTime) => NotBuilt.Yet();
    void zoomLockedCamera() => NotBuilt.Yet();
    void switchTemporaryFreeView() => NotBuilt.Yet();
    bool looksLevelFromAbove() => !isCameraTypeFree() && useTopDownView && !currentTargetToAim && NotBuilt.Yet(true);
}
