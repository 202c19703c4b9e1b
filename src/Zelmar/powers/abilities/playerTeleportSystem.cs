namespace Zelmar;

/// <summary>Hold the button to aim a mark, let go to be there a moment later.</summary>
public partial class playerTeleportSystem : abilityInfo
{
    public bool teleportingEnabled;
    public LayerMask teleportLayerMask;
    public float maxDistanceToTeleport = 100;
    /// <summary>With nothing in reach it leads into the air, so far in front of the camera.</summary>
    public bool useTeleportIfSurfaceNotFound = true;
    public float maxDistanceToTeleportAir = 10;
    public float holdButtonTimeToActivateTeleport = 0.4f;
    public bool stopTeleportIfMoving;
    public bool addForceIfTeleportStops;
    public float forceIfTeleportStops;
    public bool canTeleportOnZeroGravity;
    public bool useFixedTeleportHookPointsEnabled = true;

    public bool useBulletTimeOnTeleport;
    public float bulletTimeScaleOnTeleport = 0.5f;
    public bool useTeleportMark;
    public SceneObject teleportMark;

    public Transform playerControllerTransform;
    public Transform mainCameraTransform;
    public gravitySystem mainGravitySystem;
    public playerController mainPlayerController;
    public timeBullet mainTimeBullet;
    public playerCamera mainPlayerCamera;

    /// <summary>The button is held.</summary>
    public bool searchingForTeleport;
    /// <summary>It has been held long enough.</summary>
    public bool teleportCanBeExecuted;
    public bool teleportSurfaceFound;
    public Transform currentTeleportHookTarget;
    public Vector3 currentTeleportPosition;
    public Vector3 currentTeleportPositionNormal = Vector3.UnitY;

    bool teleportActivateByHookTarget;
    float lastTimeTeleportButtonPressed;

    bool isPossible => teleportingEnabled && !(mainGravitySystem && mainGravitySystem.isSearchingSurface()) &&
        (!mainPlayerController.isPlayerOnZeroGravityMode() || canTeleportOnZeroGravity);

    bool isMoving => mainPlayerController.isPlayerUsingHorizontalInput() || mainPlayerController.isPlayerUsingVerticalInput();
    bool isWalkingAway => stopTeleportIfMoving && !teleportActivateByHookTarget && isPushingStick();
    bool hasTarget => useTeleportIfSurfaceNotFound || teleportSurfaceFound;

    /// <summary>Asks the input itself: a controller that is held still reads no stick.</summary>
    bool isPushingStick() => mainPlayerController.playerInput
        ? mainPlayerController.playerInput.getPlayerRawMovementAxis() != Vector2.Zero : isMoving;

    public bool isSearchingForTeleport() => searchingForTeleport;
    public bool getTeleportCanBeExecutedState() => teleportCanBeExecuted;
    public void setTeleportingEnabledState(bool state) => teleportingEnabled = state;

    public void setTeleportHookTarget(Transform newTarget)
    {
        if (useFixedTeleportHookPointsEnabled) currentTeleportHookTarget = newTarget;
    }

    // ---- as an ability

    public override void deactivateAbility() => stopTeleportInProcess();
    public override void disableAbility() => stopTeleportInProcess();

    public override void useAbilityPressDown()
    {
        holdTeleport();
        checkUseEventOnUseAbility();
    }

    public override void useAbilityPressUp()
    {
        releaseTeleport();
        disableAbilityCurrentActiveFromPressState();
    }

    /// <summary>What opens on the screen ends the aiming. Time may stand still then, so no step would notice.</summary>
    protected override void OnFrame()
    {
        if (!searchingForTeleport || !mainPlayerAbilitiesSystem) return;
        if (mainPlayerController.gamePaused || mainPlayerAbilitiesSystem.playerIsBusy()) stopTeleportInProcess();
    }

    public override void updateAbilityState()
    {
        if (!isPossible) return;
        if (searchingForTeleport && !teleportCanBeExecuted) checkToArm();
        if (teleportCanBeExecuted) aim();
        if (searchingForTeleport && (playerCurrentlyBusy || isWalkingAway)) stopTeleportInProcess();
        if (!teleportInProcess || !isWalkingAway) return;

        resumeIfTeleportActive();
        var onwards = (currentTeleportPosition - playerControllerTransform.Position).Normalized;
        if (addForceIfTeleportStops) mainPlayerController.addExternalForce(onwards * forceIfTeleportStops);
    }

    // ---- aiming

    public void holdTeleport()
    {
        if (playerCurrentlyBusy || !isPossible || isMoving && !currentTeleportHookTarget) return;
        searchingForTeleport = true;
        lastTimeTeleportButtonPressed = Time.Now;
        teleportActivateByHookTarget = currentTeleportHookTarget;
    }

    void checkToArm()
    {
        teleportActivateByHookTarget |= currentTeleportHookTarget;
        var heldLongEnough = Time.Now > lastTimeTeleportButtonPressed + holdButtonTimeToActivateTeleport;
        if (!teleportInProcess && !currentTeleportHookTarget && !heldLongEnough) return;

        teleportCanBeExecuted = true;
        if (teleportInProcess || !mainPlayerController.isPlayerOnGround())
        {
            // he hangs in the air while he aims
            resumeIfTeleportActive();
            setPlayerControlState(false);
        }
        if (useBulletTimeOnTeleport && mainTimeBullet) mainTimeBullet.slowDownFor(this, bulletTimeScaleOnTeleport);
    }

    void aim()
    {
        var chest = playerControllerTransform.Position + playerControllerTransform.Up;
        var (from, direction) = currentTeleportHookTarget
            ? (chest, currentTeleportHookTarget.Position - chest) : (mainCameraTransform.Position, mainCameraTransform.Forward);
        teleportSurfaceFound = Physics.Raycast(from, direction, out var hit, maxDistanceToTeleport, teleportLayerMask, hitTriggers: false);

        var inAir = mainCameraTransform.Position + mainCameraTransform.Forward * maxDistanceToTeleportAir;
        (currentTeleportPosition, currentTeleportPositionNormal) =
            teleportSurfaceFound ? (hit.Point + hit.Normal * 0.4f, hit.Normal) : (inAir, Vector3.Up);

        showMark(hasTarget);
        if (useTeleportMark)
            teleportMark.Transform.SetPositionAndRotation(teleportSurfaceFound ? hit.Point + hit.Normal * 0.1f : inAir,
                Maths.LookRotation(currentTeleportPositionNormal));
    }

    void showMark(bool state)
    {
        if (useTeleportMark) teleportMark.SetActive(state);
    }

    public void releaseTeleport()
    {
        if (playerCurrentlyBusy || !teleportingEnabled) return;
        if (teleportCanBeExecuted)
        {
            Time.LetGo(this);
            if (hasTarget) teleportToMark();
            else stopTeleporting();
        }
        teleportCanBeExecuted = searchingForTeleport = false;
        showMark(false);
    }

    void teleportToMark() => teleportPlayer(playerControllerTransform, currentTeleportPosition, checkPositionAngle: true, changeFov: true,
        cameraFovOnTeleport, cameraFovOnTeleportSpeed, teleportSpeed, rotateTowardTeleportPosition, teleportInstantlyToPosition,
        useActionSystemOnTeleport, useSmoothCameraFollowStateOnTeleport, smoothCameraFollowDuration, teleportDistanceOffsetValue: 0);

    public void stopTeleportInProcess()
    {
        if (!teleportInProcess && !searchingForTeleport) return;
        Time.LetGo(this);
        teleportCanBeExecuted = teleportActivateByHookTarget = searchingForTeleport = false;
        showMark(false);
        stopTeleporting();
        setTeleportEndState();
    }
}
