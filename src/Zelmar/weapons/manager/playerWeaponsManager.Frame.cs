/*
 * Drives the weapons from frame to frame. OnFrame refreshes the state that other steps rely on,
 * such as canMove and playerCurrentlyBusy, then serves number keys or an AI's wishes, picks the
 * initial weapon once and moves a weapon change along. OnPhysicsStep reads that state to sway the
 * drawn weapons, keep their updates running, watch targets and turn the pivot. An AI's wish is a
 * flag that is set from outside, acted on in OnFrame and cleared when the weapon has reached the
 * wished state.
 */
namespace Zelmar;

/// <summary>What happens in every frame and in every physics step.</summary>
public partial class playerWeaponsManager
{
    public bool keepWeaponAfterDelayThirdPerson;
    public bool keepWeaponAfterDelayFirstPerson;
    public float keepWeaponDelay;

    /// <summary>The weapon's pivot turns ahead while the character runs and fires without aiming.</summary>
    public bool pivotPointRotationActive;
    public float pivotPointRotationSpeed = 2;
    public bool pivotPointRotationActiveOnCurrentWeapon;

    public bool pauseCurrentWeaponSwayMovementInputActive;
    public float movementHorizontalInput;
    public float movementVerticalInput;
    public float cameraHorizontalInput;
    public float cameraVerticalInput;
    public bool swayCanBeActive;

    /// <summary>What an AI has asked for; tried again every frame until it has happened.</summary>
    public bool drawWhenItIsReady;
    public bool keepWhenItIsReady;
    public bool aimWhenItIsReady;
    public bool stopAimWhenItIsReady;

    const float pivotRestYaw = -180;

    protected override void OnFrame()
    {
        // Set even when there is no playerManager, since the guard comes after it.
        startInitialized = true;
        if (!playerManager) return;

        updateCanMoveValue();
        playerOnGround = playerManager.playerOnGround;
        if (!currentIKWeapon && !usingDualWeapon) anyWeaponAvailable = false;

        if (!weaponsModeActive) chooseFirstWeaponOnce();
        else if (canMove)
        {
            // Refreshed only in weapons mode while the character can move; otherwise the last
            // value stays, and pull and the physics step go on reading it.
            playerCurrentlyBusy = playerIsBusy();
            if (!playerCurrentlyBusy) checkTypeView();

            // Being busy or without a weapon here uses up the one-time choice, so no initial
            // weapon is picked later on.
            if (playerCurrentlyBusy || !anyWeaponAvailable) initialWeaponChecked = true;
            else if (serveRequests()) return;
            else chooseFirstWeaponOnce();
        }

        if (changingWeapon) advanceChange();
    }

    void chooseFirstWeaponOnce()
    {
        // Without a weapon the check stays open, so in this path the choice is put off until one
        // is available.
        if (!anyWeaponAvailable) return;
        if (!initialWeaponChecked) checkInitialWeapon();
        initialWeaponChecked = true;
    }

    /// <returns>Whether a number key has just begun a change.</returns>
    bool serveRequests()
    {
        if (isUsingWeapons() && weaponsInHand.any(static weapon => weapon.currentWeapon)) watchDrawnWeapon();
        // Number keys are for a player only. An AI's requests report no change, so OnFrame carries
        // on to advanceChange.
        if (!usedByAI) return checkNumberKeys();

        serveAIRequests();
        return false;
    }

    void watchDrawnWeapon()
    {
        var keepsWhenIdle = isThirdPersonView ? keepWeaponAfterDelayThirdPerson : keepWeaponAfterDelayFirstPerson;
        // With keepWeaponDelay at 5 and the last use at 20 s, the weapon is put away in the first
        // frame after 25 s. Aiming or shooting holds this off, however long ago the last use was.
        if (keepsWhenIdle && !isAimingWeapons() && !isCharacterShooting() && Time.Now > lastTimeWeaponUsed + keepWeaponDelay)
        {
            if (usingDualWeapon) checkIfKeepSingleOrDualWeapon();
            else drawOrKeepWeaponInput();
        }

        // The aim input toggles, so it is sent only while the weapon is aimed; otherwise it would
        // raise the weapon in mid-air.
        if (stopAimingOnAirThirdPerson && aimingInThirdPerson && !canAimOnAirThirdPerson && !playerOnGround) aimCurrentWeaponInput();
        if (isThirdPersonView) checkForDisableFreeFireModeAfterStopFiring();
        // Asks isUsingWeapons again because the idle step above may just have put the weapon away.
        if (!usedByAI && isUsingWeapons() && playerInput && playerInput.isUsingTouchControls()) checkSwipe();
    }

    // ---- an AI's requests

    /// <summary>The inputs toggle, so each is pressed only while its wish is still open.</summary>
    void serveAIRequests()
    {
        if (drawWhenItIsReady && !isUsingWeapons()) inputDrawWeapon();
        // The state is read afresh after the input, so a wish that came true at once is closed in
        // the same frame and the toggle isn't pressed again in the next.
        if (isUsingWeapons()) drawWhenItIsReady = false;

        if (keepWhenItIsReady && isUsingWeapons()) inputDrawWeapon();
        if (!isUsingWeapons()) keepWhenItIsReady = false;

        if (aimWhenItIsReady && !isAimingWeapons()) inputAimWeapon();
        if (isAimingWeapons()) aimWhenItIsReady = false;

        if (stopAimWhenItIsReady && isAimingWeapons()) inputAimWeapon();
        if (!isAimingWeapons()) stopAimWhenItIsReady = false;
    }

    /// <summary>
    /// Acts at once and is not tried again, unlike the wishes that wait for the weapon to be ready.
    /// </summary>
    public void drawWeaponAIInput()
    {
        if (!drawnInThisView) drawOrKeepWeapon(true);
    }

    public void keepWeaponAIInput()
    {
        if (drawnInThisView) drawOrKeepWeapon(false);
    }

    public void drawCurrentWeaponWhenItIsReady(bool state)
    {
        // Ignored while a weapon is in use, since there would be nothing left to draw; the wish to
        // put it away has the opposite condition.
        if (!isUsingWeapons()) drawWhenItIsReady = state;
    }

    public void keepCurrentWeaponWhenItIsReady(bool state)
    {
        if (isUsingWeapons()) keepWhenItIsReady = state;
    }

    public void aimCurrentWeaponWhenItIsReady(bool state)
    {
        aimWhenItIsReady = state;
        // The two aim wishes exclude each other. With both open, serveAIRequests could raise the
        // weapon and lower it again in one pass.
        stopAimWhenItIsReady = false;
    }

    public void stopAimCurrentWeaponWhenItIsReady(bool state)
    {
        stopAimWhenItIsReady = state;
        aimWhenItIsReady = false;
    }

    // ---- the physics step

    protected override void OnPhysicsStep()
    {
        if (!weaponsModeActive || !anyWeaponAvailable || !leadingWeapon) return;

        var sways = !usedByAI && (currentWeaponIsSelected || usingDualWeapon) && isPlayerCarringWeapon();
        // Sway rests while attachments are edited, the cursor is free or the weapon is aimed in
        // third person; the weapon updates below go on regardless.
        if (sways && !editingWeaponAttachments && cursorLocked && !aimingInThirdPerson) setWeaponSway();

        foreach (var weapon in weaponsInHand)
            if (!weapon.isWeaponUpdateActive()) weapon.activateWeaponUpdate();

        // A busy or immobile character stops only the target watch and the pivot; sway and weapon
        // updates have already run.
        if (!canMove || playerCurrentlyBusy) return;
        watchTargets();
        turnWeaponPivot();
    }

    public void setWeaponSway()
    {
        // Drops the movement share of the sway, for instance when walking against an obstacle; the
        // camera's share stays.
        var standsStill = pauseCurrentWeaponSwayMovementInputActive || playerManager.obstacleToAvoidMovementFound;
        movementHorizontalInput = standsStill ? 0 : playerManager.horizontalInput;
        movementVerticalInput = standsStill ? 0 : playerManager.verticalInput;
        cameraHorizontalInput = playerCameraManager.horizontalInput;
        cameraVerticalInput = playerCameraManager.verticalInput;
        swayCanBeActive = isPlayerOnGroundForWeapons();
        var headShakes = headBobManager && headBobManager.externalShakingActive;

        foreach (var weapon in weaponsInHand)
        {
            weapon.setWeaponSway(cameraHorizontalInput, cameraVerticalInput, movementVerticalInput, movementHorizontalInput, running,
                isShooting(weapon), swayCanBeActive, headShakes, playerManager.usingDevice, isThirdPersonView, canMove);
        }
    }

    /// <summary>
    /// With a single weapon the argument is not looked at. With a pair, anything but the right
    /// weapon counts as the left.
    /// </summary>
    bool isShooting(IKWeaponSystem weapon) =>
        !usingDualWeapon ? shootingSingleWeapon : weapon == currentRightIKWeapon ? shootingRightWeapon : shootingLeftWeapon;

    void turnWeaponPivot()
    {
        if (usingDualWeapon || !pivotPointRotationActive || !pivotPointRotationActiveOnCurrentWeapon || !isCameraTypeFree()) return;
        if (!carryingWeaponInThirdPerson || checkToKeepWeaponAfterAimingWeaponFromShooting || !currentWeaponIsSelected) return;

        var pivot = currentIKWeapon.thirdPersonWeaponInfo.weaponPivotPoint;
        if (!pivot) return;

        var yaw = pivotRestYaw;
        // The target is measured from the pivot's backward direction to the character's forward.
        // An angle of 30 gives -180 + 30 = -150; when the character no longer runs in free fire
        // the target is -180 again.
        if (usingFreeFireMode && playerManager.running && playerManager.isPlayerMoving(0.1f))
            yaw += Maths.SignedAngle(-pivot.Forward, playerManager.Transform.Forward, playerManager.Transform.Up);
        // Covers a share of the remaining turn: at speed 2 and a step of 0.02 s that is 0.04, so
        // the turn slows down as it nears the target.
        pivot.LocalRotation = Maths.Slerp(pivot.LocalRotation, Quaternion.Euler(0, yaw, 0), Time.Delta * pivotPointRotationSpeed);
    }
}
