namespace Zelmar;

/// <summary>The power that lifts a character, lets it choose a direction, and takes it back to regular gravity.</summary>
public partial class gravitySystem
{
    const float liftDuration = 0.75f;
    const float liftSpeed = 4;
    /// <summary>The sphere that feels for a ceiling during the lift.</summary>
    const float headHeight = 1.5f, headRadius = 0.4f, headRoom = 0.5f;

    public bool gravityPowerEnabled;
    public bool gravityPowerInputEnabled;
    /// <summary>The first press lifts and waits for a direction; without it the flight starts at once.</summary>
    public bool liftToSearchEnabled;
    public bool stopAimModeWhenSearchingSurface;
    public bool preserveVelocityWhenDisableGravityPower;
    public bool pauseSearchNewSurfaceOnHighFallSpeedOnReverseGravityInput = true;

    /// <summary>Shown while a direction is chosen.</summary>
    public SceneObject cursor;
    /// <summary>Shown while gravity is changed. It stays upright in the world.</summary>
    public SceneObject arrow;
    public bool checkGravityArrowStateActive = true;

    /// <summary>From the power's start until the landing.</summary>
    public bool powerActivated;
    public bool choosingDirection, lifting, hovering, turning, accelerating;

    float liftTimeLeft = liftDuration;
    bool cursorActive;
    bool gravityArrowCurrentlyActive;

    bool canAct => !dead && playerControllerManager && !playerControllerManager.isUsingDevice();
    bool canUsePower => gravityPowerEnabled && canAct;

    // ---- inputs

    public void inputSetGravityPowerState(bool enable)
    {
        if (gravityPowerInputEnabled) setGravityPowerState(enable);
    }

    public void setGravityPowerState(bool enable)
    {
        if (!canUsePower) return;
        if (enable) activateGravityPower();
        else deactivateGravityPower();
    }

    public void inputChangeGravitySpeed(bool increase)
    {
        if (canUsePower) changeMovementVelocity(increase);
    }

    public void inputToggleReverseGravity()
    {
        if (!canUsePower) return;
        if (!isUsingRegularGravity())
        {
            deactivateGravityPower();
            return;
        }

        changeGravityDirectionDirectly(-currentNormal, preserveVelocity: true);
        searchNewSurfaceOnHighFallSpeedPaused |= pauseSearchNewSurfaceOnHighFallSpeedOnReverseGravityInput;
    }

    // ---- on

    /// <summary>On the ground it lifts, in the air it stops there, and while choosing it launches.</summary>
    public void activateGravityPower()
    {
        gravityPowerActive = true;
        if (!liftToSearchEnabled)
        {
            changeOnTrigger(mainCameraTransform.Forward, mainCameraTransform.Right);
            return;
        }

        collideAsBall(true);
        playerControllerManager.setLastTimeFalling();
        recalculatingSurface = accelerating = false;
        takeOverFromController();
        freeHands();

        if (onGround) lifting = choosingDirection = true;
        else if (lifting) return;
        else if (choosingDirection) launch(mainCameraTransform.Forward, mainCameraTransform.Right);
        else stopInTheAir();
    }

    /// <summary>Starts a flight that way, until a surface is met.</summary>
    public void changeOnTrigger(Vector3 direction, Vector3 right)
    {
        playerControllerManager.gravityMultiplier = normalGravityMultiplier;
        takeOverFromController();
        launch(direction, right);
        gravityPowerActive = true;
    }

    void takeOverFromController()
    {
        changeColor(true);
        searchingNewSurfaceBelow = false;
        leaveSurface();
        setPowerInUse(true);
        if (playerCameraManager) playerCameraManager.calibrateAccelerometer();
    }

    void leaveSurface()
    {
        circumnavigableSurfaceFound = false;
        surfaceNormal = Vector3.Zero;
        // whatever else the character hangs on, a seat for one, is not this component's to take away
        if (playerIsChildOfParentActive) removeParent();
    }

    void setPowerInUse(bool state)
    {
        playerControllerManager.setGravityPowerActiveState(state);
        if (playerCameraManager) playerCameraManager.sethorizontalCameraLimitActiveOnAirState(!state);
        setPowerActivateState(state);
    }

    /// <summary>A tumbling body bumps into things with a sphere at its middle, not with its upright capsule.</summary>
    void collideAsBall(bool state)
    {
        if (gravityCenterCollider) gravityCenterCollider.Enabled = state;
        if (playerCollider) playerCollider.IsTrigger = state;
    }

    void freeHands()
    {
        if (stopAimModeWhenSearchingSurface)
        {
            checkKeepPower();
            checkKeepWeapons();
        }
        if (grabObjectsManager) grabObjectsManager.checkIfDropObjectIfNotPhysical(stopAiming: false);
    }

    public void checkKeepPower()
    {
        if (powers && powers.aimingInThirdPerson) powers.deactivateAimMode();
    }

    public void checkKeepWeapons()
    {
        if (carriesWeapon || weaponsManager && weaponsManager.aimingInThirdPerson) weaponsManager.checkIfKeepSingleOrDualWeapon();
    }

    void stopInTheAir()
    {
        calmCamera();
        hovering = choosingDirection = true;
        searchingSurface = searchAround = false;
        spinIfAllowed();
    }

    void updateLift()
    {
        var up = Transform.Up;
        if (!Physics.SphereCast(Transform.Position + up * headHeight, headRadius, up, out _, headRoom, layer, hitTriggers: false))
        {
            liftTimeLeft -= Time.Delta;
            Transform.Position += up * liftSpeed * Time.Delta;
            if (playerCameraTransform) playerCameraTransform.Position += playerCameraTransform.Up * liftSpeed * Time.Delta;
            if (liftTimeLeft >= 0) return;
        }

        lifting = searchingSurface = searchAround = false;
        liftTimeLeft = liftDuration;
        hovering = true;
        spinIfAllowed();
    }

    void updateChoosing()
    {
        if (!usedByAI && cursor && cursorActive != choosingDirection) cursor.SetActive(cursorActive = choosingDirection);
        if (choosingDirection) steerVelocityTo(Vector3.Zero);
    }

    // ---- off

    /// <summary>Turns the character back to regular gravity.</summary>
    public void deactivateGravityPower()
    {
        // a turn away from regular gravity counts as changed gravity already
        var upright = isUsingRegularGravity() && (!rotating || Maths.Same(currentRotatingNormal, regularGravity));
        if (!playerControllerManager || playerControllerManager.isUsingDevice()) return;
        if (upright && !choosingDirection && !searchingSurface) return;

        endEveryPhase();
        changeColor(false);
        if (upright)
        {
            checkRotateCharacter(Vector3.Zero);
        }
        else
        {
            preserveVelocityThroughTurn(preserveVelocityWhenDisableGravityPower, factor: 1);
            checkRotateToSurface(regularGravity, rotateToRegularGravitySpeed);
        }

        setPowerInUse(false);
        playerControllerManager.setCurrentNormalCharacter(regularGravity);
        forgetChangedGravity();
    }

    public override void disableGravityPowerIfOnAir()
    {
        if (choosingDirection || searchingSurface) deactivateGravityPower();
    }

    public override void standUpright()
    {
        if (gravityPowerActive || rotating) stopGravityPower();
    }

    /// <summary>Upright and at rest at once, before something else takes the character over.</summary>
    public void stopGravityPower()
    {
        stopRotateToSurface();
        StopRoutine(rotateCharacterState);
        endEveryPhase();
        setPowerInUse(false);

        // about his middle: whoever stands on a ceiling would stand on the roof above it
        var middle = middleOfBody();
        Transform.Rotation = Quaternion.Identity;
        Transform.Position += middle - middleOfBody();
        if (gravityCenter) gravityCenter.LocalRotation = Quaternion.Identity;
        mainRigidbody.Velocity = Vector3.Zero;
        setNormal(regularGravity);
        forgetChangedGravity();
    }

    Vector3 middleOfBody() => playerCollider ? playerCollider.Bounds.Centre : Transform.Position;

    void endEveryPhase()
    {
        collideAsBall(false);
        playerControllerManager.setLastTimeFalling();
        playerControllerManager.gravityMultiplier = normalGravityMultiplier;
        leaveSurface();
        accelerating = choosingDirection = hovering = turning = lifting = recalculatingSurface = preservingVelocity = false;
        searchingSurface = searchingNewSurfaceBelow = searchAround = false;
        liftTimeLeft = liftDuration;
        calmCamera();
    }

    /// <summary>The controller has the character again, and the turn onto a surface may begin.</summary>
    void endFlight()
    {
        setPowerInUse(false);
        searchingSurface = searchingNewSurfaceBelow = searchAround = choosingDirection = lifting = hovering = false;
        liftTimeLeft = liftDuration;
        mainRigidbody.Velocity = Vector3.Zero;
        collideAsBall(false);
        widenView(false);
    }

    void forgetChangedGravity()
    {
        gravityPowerActive = searchNewSurfaceOnHighFallSpeedPaused = false;
        currentSetGravityManager = null;
    }

    // ---- arrow and view

    void registerArrow()
    {
        if (arrow) setGravityArrowState(!checkGravityArrowStateActive);
    }

    void updateArrow()
    {
        var wanted = powerActivated || searchingSurface || !isUsingRegularGravity();
        if (!gravityArrowCurrentlyActive)
        {
            if (wanted && !firstPersonView) setGravityArrowState(true);
            return;
        }

        arrow.Transform.Rotation = Maths.LookRotation(Transform.Position with { Y = 0 }, Vector3.Up, arrow.Transform.Rotation);
        if (checkGravityArrowStateActive && !wanted) setGravityArrowState(false);
    }

    public void setGravityArrowState(bool state)
    {
        if (arrow && arrow.ActiveSelf != state) arrow.SetActive(state);
        gravityArrowCurrentlyActive = state;
    }

    /// <summary>In first person one always aims.</summary>
    public void changeCameraView(bool firstPerson)
    {
        firstPersonView = firstPerson;
        setGravityArrowState(!firstPerson);
        if (!grabObjectsManager) return;
        if (firstPerson) grabObjectsManager.setAimingState(true);
        else grabObjectsManager.checkIfDropObjectIfNotPhysical(stopAiming: true);
    }

    public void setGravityArrow(SceneObject newArrow) => arrow = newArrow;
    public void setHoverState(bool state) => hovering = state;
    public void setGravityPowerEnabledState(bool state) => gravityPowerEnabled = state;
    public void setGravityPowerInputEnabledState(bool state) => gravityPowerInputEnabled = state;
}
