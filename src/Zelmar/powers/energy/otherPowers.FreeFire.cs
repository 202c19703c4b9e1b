namespace Zelmar;

/// <summary>The aim that the fire button alone begins and a pause ends, and the arms that follow the view meanwhile.</summary>
public partial class otherPowers
{
    /// <summary>Degrees between body and view: within the first the right hand aims, beyond the second the nearer one.</summary>
    const float rightHandRange = 45, sameHandRange = 70;

    public bool canFirePowersWithoutAiming;
    public bool useAimCameraOnFreeFireMode;
    public float timeToStopAimAfterStopFiring = 0.85f;

    /// <summary>The body keeps its way, and only the arms turn to the view.</summary>
    public bool useFreeAimMode;
    /// <summary>Turns about its own z.</summary>
    public Transform armsPivotRotationTransform;
    public float armsPivotRotationSpeed = 10;
    public float armsPivotClampRotation = 60;
    public float armsPivotRotationMultiplier = 1;
    /// <summary>So many degrees short of straight behind, the hands do not change yet.</summary>
    public float freeAimModLookInOppositeDirectionExtraRange = 10;
    public int freeAimModePlayerStatusID = -1;

    // ---- state

    public bool aimingPowerFromShooting;
    public bool usingFreeFireMode;
    /// <summary>The button is up again and the aim waits for its time to end.</summary>
    public bool checkToKeepPowersAfterAimingPowerFromShooting;
    public bool checkToKeepPowersAfterAimingPowerFromShooting2_5d;
    public bool weaponAimedFromFiringActive;
    public bool freeAimModeeActive;
    public float currentArmsPivotRotation;

    bool checkToLookAtRight = true;

    void beginFreeFire()
    {
        if (!canFirePowersWithoutAiming || firstPersonActive || playerControllerManager.playerNavMeshEnabled) return;
        if (!playerControllerManager.isPlayerMovingOn3dWorld())
        {
            if (aimingInThirdPerson) return;
            checkToKeepPowersAfterAimingPowerFromShooting2_5d = true;
            aimForFreeFire();
            return;
        }

        if (aimingInThirdPerson && !checkToKeepPowersAfterAimingPowerFromShooting) return;
        setFiringFreely(true);
        weaponAimedFromFiringActive = true;
        setAimLingers(false);
        if (aimingInThirdPerson) return;
        aimModeInputPressed = false;
        aimForFreeFire();
    }

    /// <summary>
    /// The aim may be refused, as when there is no room to stand up. Free fire ends here then, for nothing else would end it.
    /// </summary>
    void aimForFreeFire()
    {
        useAimMode();
        if (!aimingInThirdPerson) disableFreeFireModeState();
    }

    void releaseFreeFire()
    {
        if (aimingPowerFromShooting && aimingInThirdPerson && canFirePowersWithoutAiming && !firstPersonActive &&
            playerControllerManager.isPlayerMovingOn3dWorld()) setAimLingers(true);
        setFiringFreely(false);
    }

    // Camera and controller mirror these for the firearms too, so they are written only at a change.

    void setFiringFreely(bool state)
    {
        if (state == aimingPowerFromShooting) return;
        aimingPowerFromShooting = usingFreeFireMode = playerControllerManager.usingFreeFireMode = state;
        playerCameraManager.setAimingFromShootingState(state);
    }

    void setAimLingers(bool state)
    {
        if (state == checkToKeepPowersAfterAimingPowerFromShooting) return;
        checkToKeepPowersAfterAimingPowerFromShooting = state;
        playerCameraManager.setCheckToKeepAfterAimingFromShootingState(state);
        playerControllerManager.setCheckToKeepWeaponAfterAimingWeaponFromShootingState(state);
    }

    public void disableFreeFireModeState()
    {
        setFiringFreely(false);
        setAimLingers(false);
        checkToKeepPowersAfterAimingPowerFromShooting2_5d = weaponAimedFromFiringActive = false;
    }

    void checkToStopAimAfterStopFiring()
    {
        var lingers = checkToKeepPowersAfterAimingPowerFromShooting || checkToKeepPowersAfterAimingPowerFromShooting2_5d;
        if (lingers && aimingInThirdPerson && !firstPersonActive && Time.Now > lastTimeFired + timeToStopAimAfterStopFiring)
            disableFreeFireModeAfterStopFiring();
    }

    /// <summary>Ends the aim directly: the aim button's toggle would be refused while the character cannot move.</summary>
    public void disableFreeFireModeAfterStopFiring()
    {
        if (headTrackManager) headTrackManager.setOriginalCameraBodyWeightValue();
        aimModeInputPressed = false;
        disableFreeFireModeState();
        if (!aimingInThirdPerson) return;
        deactivateAimMode();
        runWhileAiming();
    }

    /// <summary>For whatever takes the character over.</summary>
    public void resetPowerFiringAndAimingIfPlayerDisabled()
    {
        if (!powersModeActive) return;
        disableFreeFireModeAfterStopFiring();
        shootPower(false);
        if (IKSystemManager) IKSystemManager.disableArmsState();
    }

    // ---- the arms

    void turnFreeAimArms()
    {
        if (!useFreeAimMode) return;
        var follows = !firstPersonActive && (checkToKeepPowersAfterAimingPowerFromShooting || weaponAimedFromFiringActive);
        if (follows && !freeAimModeeActive) enableFreeAimArmsState();
        else if (!follows && freeAimModeeActive) disableFreeAimArmsState();

        var target = follows ? armsAngle() * armsPivotRotationMultiplier : 0;
        currentArmsPivotRotation = Maths.Lerp(currentArmsPivotRotation,
            Maths.Clamp(target, -armsPivotClampRotation, armsPivotClampRotation), Time.Delta * armsPivotRotationSpeed);
        if (armsPivotRotationTransform) armsPivotRotationTransform.LocalEulerAngles = new(0, 0, currentArmsPivotRotation);
    }

    /// <summary>Chooses the hand as well.</summary>
    float armsAngle()
    {
        var angle = upperBodyRotationSystem.AngleAroundAxis(Transform.Forward, mainCameraTransform.Forward, Transform.Up);
        var size = MathF.Abs(angle);
        if (size <= rightHandRange && !usingRightArm) setAimModeSide(true);
        if (size <= sameHandRange) return angle;

        if (size < 180 - freeAimModLookInOppositeDirectionExtraRange) checkToLookAtRight = angle > 0;
        if (usingRightArm != checkToLookAtRight) setAimModeSide(checkToLookAtRight);
        return checkToLookAtRight ? size : -size;
    }

    void enableFreeAimArmsState()
    {
        setBodyIgnoresView(true);
        if (upperBodyRotationManager) upperBodyRotationManager.enableOrDisableIKUpperBody(false);
        playerControllerManager.setIgnoreStrafeModeInputCheckActiveState(true);
        playerControllerManager.statusHold.Hold(this, freeAimModePlayerStatusID);
    }

    public void disableFreeAimArmsState()
    {
        setBodyIgnoresView(false);
        setAimModeSide(true);
        playerControllerManager.statusHold.LetGo(this);
    }

    void setBodyIgnoresView(bool state)
    {
        freeAimModeeActive = state;
        playerControllerManager.setIgnoreLookInCameraDirectionOnFreeFireActiveState(state);
        playerControllerManager.setIgnoreLookInCameraDirectionValue(state);
        if (headTrackManager) headTrackManager.setHeadTrackActiveWhileAimingState(state);
    }
}
