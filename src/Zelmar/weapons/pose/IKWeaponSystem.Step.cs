/*
 * Chooses the pose of a drawn weapon from what the character does and what stands before the
 * muzzle. updateWeaponState runs the checks for both views, and these call the methods that change
 * a pose when the wanted state differs from the recorded one. Such a method first updates flags,
 * cursor and sway, then starts a movement that replaces the running one. The flags
 * surfaceDetected, weaponInRunPosition and crouchingActive therefore say which pose was last asked
 * for, not that the weapon has arrived there.
 */
namespace Zelmar;

// The poses that a drawn weapon takes by itself: lowered before a wall, running, jumping, crouching.
public partial class IKWeaponSystem
{
    /// <summary>Seconds after a shot in which the weapon stays up.</summary>
    public float timeToCheckSurfaceCollision = 0.4f;
    public float timeToCheckRunPosition = 0.4f;

    public bool surfaceDetected;
    public bool weaponInRunPosition;
    /// <summary>The camera has this weapon's field of view for running.</summary>
    public bool playerRunning;
    public bool cursorHidden;
    /// <summary>
    /// The crouch that the weapon has taken up, not the character's own; a difference between the
    /// two is what triggers the change of pose.
    /// </summary>
    public bool crouchingActive;

    /// <summary>The manager's news that the character has just jumped, or landed.</summary>
    public bool playerOnJumpStart;
    public bool playerOnJumpEnd;
    /// <summary>
    /// Holds from the jump until the landing pose has been shown, through the whole time in the
    /// air, and keeps the running pose away in first person.
    /// </summary>
    public bool jumpingOnProcess;
    public bool weaponInJumpStart;
    public bool weaponInJumpEnd;

    bool useRunPositionThirdPerson, useRunPositionFirstPerson;
    bool useNewFovOnRunThirdPerson, useNewFovOnRunFirstPerson;

    public bool isWeaponSurfaceDetected() => surfaceDetected;
    public bool isWeaponInRunPosition() => weaponInRunPosition;
    public bool useRunPositionOnFirstPerson() => useRunPositionFirstPerson;
    public bool useRunPositionOnThirdPerson() => useRunPositionThirdPerson;
    public bool useNewFovOnRunOnFirstPerson() => useNewFovOnRunFirstPerson;
    public bool useNewFovOnRunOnThirdPerson() => useNewFovOnRunThirdPerson;
    public bool isPlayerRunning() => playerRunning;
    public bool isCursorHidden() => cursorHidden;
    public bool isWeaponItJumpStart() => weaponInJumpStart;
    public bool isWeaponItJumpEnd() => weaponInJumpEnd;
    public bool isjumpingOnProcess() => jumpingOnProcess;
    public bool weaponUseJumpPositions() => viewInfo.useJumpPositions;

    public void setPlayerRunningState(bool state) => playerRunning = state;
    public void setCursorHiddenState(bool state) => cursorHidden = state;
    public void setPlayerOnJumpStartState(bool state) => playerOnJumpStart = state;
    /// <summary>
    /// The news stays set until followJump has acted on it, so it isn't lost while other states
    /// keep the weapon busy.
    /// </summary>
    public void setPlayerOnJumpEndState(bool state) => playerOnJumpEnd = state;

    public void updateWeaponState()
    {
        if (currentWeapon)
        {
            if (!weaponSystemManager.isWeaponUpdateActive()) weaponSystemManager.activateWeaponUpdate();
            // A moving weapon or a blow must not be pulled into another pose, so both views wait
            // for the end.
            if (!weaponsManager.weaponsAreMoving() && !meleeAtacking)
            {
                updateThirdPersonPose();
                updateFirstPersonPose();
            }
        }
        if (!moving) disablingDualWeapon = false;
    }

    /// <summary>
    /// Strictly later: after a shot at 10.0 with 0.4 seconds to wait, 10.4 is still too early.
    /// </summary>
    bool hasNotFiredFor(float seconds) => Time.Now > weaponsManager.lastTimeFired + seconds;

    void updateThirdPersonPose()
    {
        if (actionActive || weaponsManager.reloadingWithAnimationActive) return;

        var checksSurface = thirdPersonWeaponInfo.checkSurfaceCollision && !weaponsManager.ignoreCheckSurfaceCollisionThirdPerson;
        // In third person the wall matters while aiming, and not before the weapon has finished
        // coming up.
        if (checksSurface && weaponSystemManager.aimingInThirdPerson && !aimingWeaponInProcess) feelForSurface(thirdPersonPoses);

        if (!useRunPositionThirdPerson || !weaponSystemManager.carryingWeaponInThirdPerson || !carryingWeapon || moving || aiming) return;
        if (checkIfDeactivateIKIfNotAimingActive() || !hasNotFiredFor(timeToCheckRunPosition)) return;
        // Any movement of the character counts here, while first person asks for actual running.
        walkOrRunWeaponPosition(weaponsManager.isPlayerMoving() && !weaponsManager.isObstacleToAvoidMovementFound());
    }

    void updateFirstPersonPose()
    {
        // Carrying, not moving and not aiming are needed for all the poses below, so a draw or an
        // aim isn't disturbed.
        if (!weaponSystemManager.carryingWeaponInFirstPerson || !carryingWeapon || moving || aiming || editingAttachments) return;
        var view = firstPersonWeaponInfo;

        var checksSurface = view.checkSurfaceCollision && !weaponsManager.ignoreCheckSurfaceCollisionFirstPerson;
        if (checksSurface && !weaponInRunPosition && hasNotFiredFor(timeToCheckSurfaceCollision))
        {
            // A weapon carried low needs no ray: it is treated as if a wall were there, once,
            // until surfaceDetected is cleared.
            if (!weaponsManager.carryWeaponInLowerPositionActive) feelForSurface(firstPersonPoses);
            else if (!surfaceDetected) walkOrSurfaceCollision(true);
        }
        if (hasNotFiredFor(timeToCheckRunPosition)) followRunning();
        if (view.useJumpPositions) followJump();
        // Comes last, so if a running or jumping pose has just started, the crouching movement
        // replaces it.
        if (view.useCrouchPosition && crouchingActive != isPlayerCrouching()) setCrouchStatetWeaponPosition(!crouchingActive);
    }

    // ---- a wall in front of the muzzle

    void feelForSurface(weaponPoses poses)
    {
        var ray = poses.surfaceCollisionRayPosition;
        if (!ray) return;
        var found = Physics.Raycast(ray.Position, ray.Forward, out var hit, poses.collisionRayDistance, layer);
        // A trigger in front of the muzzle changes nothing: the weapon stays lowered or raised as
        // it was.
        if (found && hit.Collider.IsTrigger) return;
        // Acts on a change alone, because each call would start the movement anew from where the
        // weapon is.
        if (found != surfaceDetected) walkOrSurfaceCollision(found);
    }

    public void walkOrSurfaceCollision(bool state)
    {
        if (!currentWeapon) return;
        var firstPerson = isFirstPersonActive();
        var poses = posesOf(viewInfo);
        // Must be set before the cursor is updated, since that reads it, for this weapon and for
        // the pair.
        surfaceDetected = state;
        setWeaponRegularCursorState(firstPerson);
        if (!firstPerson && !isUsingDualWeapon()) weaponsManager.checkSetExtraRotationCoroutine(!state);

        var carriedLow = firstPerson && weaponsManager.carryWeaponInLowerPositionActive && firstPersonWeaponInfo.lowerWeaponPosition;
        var lowered = carriedLow ? poses.lowerWeaponPosition : poses.surfaceCollisionPosition;
        // Third person returns to the aiming pose because the wall is felt there while aiming.
        var raised = firstPerson ? carryPose(poses) : poses.aimPosition;
        moveTo(state ? lowered : raised, viewInfo.collisionMovementSpeed);
    }

    /// <summary>Called by movements that raise the weapon from before a wall anyway, so only the cursor has to hear of it.</summary>
    void forgetSurface()
    {
        if (!surfaceDetected) return;
        surfaceDetected = false;
        setWeaponRegularCursorState(isFirstPersonActive());
    }

    public void setWeaponRegularCursorState(bool firstPersonActive)
    {
        // a pair can shoot as long as one of the two is up
        if (firstPersonActive && isUsingDualWeapon() && surfaceDetected && !isPairLowered()) return;
        // A weapon that doesn't hide its cursor keeps the general one before a wall and leaves
        // cursorHidden untouched; the sign for being unable to shoot appears in both cases.
        var hidesCursor = infoOf(firstPersonActive).hideCursorOnCollision;
        if (hidesCursor) cursorHidden = surfaceDetected;
        weaponsManager.enableOrDisableGeneralWeaponCursor(!(hidesCursor && surfaceDetected));
        weaponsManager.enableOrDisableWeaponCursorUnableToShoot(surfaceDetected);
        weaponsManager.checkIfAnyReticleActive();
    }

    bool isPairLowered()
    {
        var (right, left) = (weaponsManager.currentRightIKWeapon, weaponsManager.currentLeftIkWeapon);
        // A side without a weapon counts as lowered, so the other one alone decides.
        return (!right || right.surfaceDetected) && (!left || left.surfaceDetected);
    }

    // ---- running

    Transform carryPoseInView => isFirstPersonActive() ? carryPose(firstPersonPoses) : thirdPersonPoses.walkPosition;

    void followRunning()
    {
        var runs = weaponsManager.isPlayerMoving() && weaponsManager.running;
        // In the air the wanted state is false, so a weapon that was in the running pose goes back
        // to its carrying pose.
        if (useRunPositionFirstPerson && !jumpingOnProcess) walkOrRunWeaponPosition(runs && weaponsManager.isPlayerOnGroundForWeapons());
        // The field of view follows the running itself, without regard to the ground or a jump.
        if (useNewFovOnRunFirstPerson && runs != playerRunning) weaponsManager.setPlayerRunningState(runs, this);
    }

    public void walkOrRunWeaponPosition(bool state)
    {
        if (!currentWeapon || state == weaponInRunPosition) return;
        var firstPerson = isFirstPersonActive();
        // Recorded before checkCursorState, which derives the cursor and the sway from it.
        weaponInRunPosition = state;
        forgetSurface();
        meleeAtacking = false;
        checkCursorState(firstPerson);
        stopWeaponMovement();

        if (firstPerson && useWeaponAnimatorFirstPerson)
        {
            if (state) checkRunAnimatorState(true);
            else checkWalkAnimatorState(true);
            // Without the extra movement the animator alone shows walking and running, and the
            // weapon's transform stays put.
            if (!mainWeaponAnimatorSystem.useWalkRunExtraMovement) return;
        }
        // While the character crouches the flag, cursor and sway still change, but the weapon
        // doesn't move unless crouching is ignored.
        if (ignoreCrouchWhileWeaponActive || !isPlayerCrouching())
            moveTo(state ? posesOf(viewInfo).runPosition : carryPoseInView, viewInfo.runMovementSpeed);
    }

    public void checkCursorState(bool firstPersonActive)
    {
        if (infoOf(firstPersonActive).hideCursorOnRun)
        {
            weaponsManager.enableOrDisableGeneralWeaponCursor(!weaponInRunPosition);
            cursorHidden = weaponInRunPosition;
        }
        // The sway is switched if either view uses it, not just the one in use.
        if (thirdPersonWeaponInfo.useSwayInfo || firstPersonWeaponInfo.useSwayInfo) setCurrentSwayInfo(!weaponInRunPosition);
        weaponsManager.checkIfAnyReticleActive();
    }

    /// <summary>Leaves the pose for running, and with it that pose's cursor and sway.</summary>
    void leaveRunPose()
    {
        // Changes no pose itself; the caller has to start the movement that takes the weapon away.
        if (!weaponInRunPosition) return;
        weaponInRunPosition = false;
        checkCursorState(isFirstPersonActive());
    }

    // ---- jumping and crouching

    void followJump()
    {
        var onGround = weaponsManager.isPlayerOnGroundForWeapons();
        // The news of a jump can come while the character still stands, so the pose waits until
        // the ground is left.
        if (playerOnJumpStart && !onGround && !weaponInJumpStart)
        {
            setJumpStatetWeaponPosition(isJumpStart: true, isJumpEnd: false);
            playerOnJumpStart = false;
        }
        if (playerOnJumpEnd && onGround && !weaponInJumpEnd)
        {
            setJumpStatetWeaponPosition(isJumpStart: false, isJumpEnd: true);
            playerOnJumpEnd = false;
        }
    }

    public void setJumpStatetWeaponPosition(bool isJumpStart, bool isJumpEnd)
    {
        if (!currentWeapon) return;
        // Comes before the flags are set: bringing the old movement to rest clears weaponInJumpEnd
        // and jumpingOnProcess, which would wipe out a landing recorded earlier.
        stopWeaponMovement();
        leaveRunPose();
        forgetSurface();
        weaponInJumpStart = isJumpStart;
        weaponInJumpEnd = isJumpEnd;
        jumpingOnProcess = true;
        if (isJumpStart) moveTo(posesOf(viewInfo).jumpStartPosition, viewInfo.jumpStartMovementSpeed);
        else startMovement(weaponEndJumpCoroutine());
    }

    /// <summary>
    /// With speeds of 5 and 2 and a delay of 0.1 the landing takes about 0.2 + 0.1 + 0.5 = 0.8
    /// seconds.
    /// </summary>
    IEnumerator weaponEndJumpCoroutine()
    {
        setTarget(posesOf(viewInfo).jumpEndPosition);
        yield return moveWeaponToPositionCoroutine(viewInfo.jumpEndtMovementSpeed);
        yield return Wait.Seconds(viewInfo.delayAtJumpEnd);
        // Cleared before the way back, so that running can take over at once instead of waiting
        // for the carrying pose.
        weaponInJumpEnd = jumpingOnProcess = false;
        setTarget(carryPoseInView);
        yield return moveWeaponToPositionCoroutine(viewInfo.resetJumpMovementSped);
    }

    public void setCrouchStatetWeaponPosition(bool state)
    {
        if (!currentWeapon) return;
        setLastTimeMoved();
        meleeAtacking = false;
        crouchingActive = state;
        leaveRunPose();
        // Before a wall the weapon stays lowered and the crouch is merely recorded; the carrying
        // pose is chosen anew when the wall is gone.
        if (!surfaceDetected) moveTo(carryPose(posesOf(viewInfo)), viewInfo.crouchMovementSpeed);
    }
}
