namespace Zelmar;

/// <summary>Dying and falling, and how long that lasts.</summary>
public partial class ragdollActivator
{
    /// <summary>From death to the first moment in which the character may be lying down again.</summary>
    const float revivalDelay = 0.3f;

    /// <summary>How this death, or this fall, goes.</summary>
    deathType currentTypeOfDeath;
    /// <summary>Counts down to the death menu, or to getting up.</summary>
    float deadMenuTimer;
    float lastTimeDeadActive;
    bool carryinWeaponsPreviously;
    bool usedCustomGetUpTimeActive;
    float customGetUpTime;
    bool checkpointManagerChecked;
    /// <summary>
    /// The tag that an AI character had when it died, since the dead have none. It may have changed sides since it was made.
    /// </summary>
    string tagInLife;

    bool isFirstPersonActive => cameraManager && cameraManager.isFirstPersonActive();

    public void deathDirection(Vector3 dir) => damageDirection = dir;

    public void die(Vector3 pos)
    {
        if (statesManager) statesManager.disableVehicleDrivenRemotely();
        enterFall(healthState.dead);
        if (weaponsManager)
        {
            carryinWeaponsPreviously = weaponsManager.isPlayerCarringWeapon();
            weaponsManager.setDeadState(true);
        }
        if (statesManager) statesManager.checkPlayerStates();
        damagePos = pos;
        setLimbsActive(false);

        // an animation needs ground to fall on, and somebody who stands there
        var offFeet = currentState != ragdollState.animated ||
            !Physics.Raycast(Transform.Position + Vector3.UnitY, -Vector3.UnitY, 2, layer);
        currentTypeOfDeath = canBeRagdoll && (offFeet || typeOfDeath == deathType.ragdoll && !isFirstPersonActive)
            ? deathType.ragdoll : deathType.mecanim;
        if (currentTypeOfDeath == deathType.ragdoll) enableOrDisableRagdoll(true);
        else playDeathAnimation();

        if (usedByAI)
        {
            tagInLife ??= SceneObject.Tag;
            SceneObject.Tag = "Untagged";
        }
        else
        {
            deadMenuTimer = timeToShowMenu;
            if (playerInput) playerInput.inputCurrentlyActive = false;
        }

        if (useDeathSound) AudioPlayer.PlayOneShot(deathSoundAudioElement, SceneObject, 1);
        if (playerControllerManager) playerControllerManager.canRagdollMove = false;
        stopSedateStateCoroutine();
        lastTimeDeadActive = Time.Now;
    }

    /// <summary>False for a body without a ragdoll, as some that a character can take instead of its own are.</summary>
    bool canBeRagdoll => ragdollAdded && currentHipsRigidbody && currentRootMotion && currentCharacterBody;

    void playDeathAnimation()
    {
        setCharacterAwake(false);
        if (playerControllerManager) playerControllerManager.applyRootMotionAlwaysActive = true;
        tellDeath(true, followHips: false);

        if (isFirstPersonActive || !mainAnimator) return;
        mainAnimator.SetBool(deathAnimatorName, true);
        mainAnimator.SetInteger(actionIDAnimatorName, deathAnimationID);
    }

    /// <summary>Knocked down, alive. Nobody falls twice, in first person, or out of a seat.</summary>
    public void damageToFall()
    {
        if (playerState != healthState.alive || isFirstPersonActive || !canBeRagdoll) return;
        if (playerControllerManager && playerControllerManager.isInVehicle) return;

        if (weaponsManager) carryinWeaponsPreviously = weaponsManager.isUsingWeapons();
        enterFall(healthState.fallen);
        if (statesManager) statesManager.checkPlayerStates();
        damagePos = currentHipsRigidbody.Position;
        setLimbsActive(false);
        currentTypeOfDeath = deathType.ragdoll;
        enableOrDisableRagdoll(true);

        deadMenuTimer = timeToGetUp;
        if (!usedByAI && playerInput) playerInput.inputCurrentlyActive = false;
        if (playerControllerManager) playerControllerManager.canRagdollMove = false;
    }

    void enterFall(healthState newState)
    {
        characterHold.endUses(SceneObject);
        if (playerControllerManager) playerControllerManager.letGoOfHold();
        canMove = false;
        // he may have been in the middle of getting up
        enableBehaviour = false;
        if (playerControllerManager) playerControllerManager.ragdollCurrentlyActive = true;
        playerState = newState;
        playerVelocity = mainRigidbody ? mainRigidbody.Velocity : Vector3.Zero;
        eventOnEnterRagdoll.Invoke();
    }

    /// <summary>Switches what fists and feet strike, and the sounds of steps.</summary>
    void setLimbsActive(bool state)
    {
        if (combatManager) combatManager.enableOrDisableTriggers(state);
        if (stepsManager) stepsManager.enableOrDisableFootSteps(state);
    }

    /// <summary>Whether the character is run by its controller, or just lies there.</summary>
    void setCharacterAwake(bool state)
    {
        if (playerInput) playerInput.ignorePlayerIsDeadOnCameraAxis = false;
        if (!playerControllerManager) return;

        playerControllerManager.changeScriptState(state);
        playerControllerManager.headTrackCanBeUsed = state;
        playerControllerManager.setPlayerDeadState(!state);
        if (state) playerControllerManager.applyRootMotionAlwaysActive = false;
    }

    void tellDeath(bool state, bool followHips)
    {
        if (gravityManager) gravityManager.death(state);
        if (cameraManager) cameraManager.death(state, followHips);
        if (powersManager) powersManager.death(state);
    }

    // ---- waiting for the menu, or to get up

    protected override void OnFrame()
    {
        if (playerState == healthState.dead && !usedByAI) waitForDeathMenu();
        if (playerState == healthState.dead && activateRagdollAfterDeath && currentState != ragdollState.ragdolled &&
            Time.Now > lastTimeDeadActive + delayToActivateRagdollAfterDeath)
        {
            pushCharacterWithoutForceAfterDeath();
            if (usedByAI) Enabled = false;
        }
        if (playerState == healthState.fallen) waitToGetUp();
        if (currentState == ragdollState.ragdolled && currentRootMotion) followRagdoll();
        if (currentState == ragdollState.animated && enableBehaviour) finishGettingUp();
    }

    void waitForDeathMenu()
    {
        var wasOnGround = onGround;
        onGround = currentRootMotion &&
            Physics.Raycast(currentRootMotion.Position + Vector3.UnitY, -Vector3.UnitY, 2.7f, layer) && isBodyAtRest();
        if (onGround && !wasOnGround && !dropCamera && isFirstPersonActive) dropOrPickCamera(true);

        if (deadMenuTimer <= 0) return;
        if (Time.Now > lastTimeDeadActive + timeToShowMenu + longestWaitForGround) deadMenuTimer = 0;
        else if (onGround || !checkPlayerOnGroundToGetUp || ignoreIfRagdollOnGroundToShowDeathMenu ||
            checkIfSpawnDirectlyOnCheckpointEnabled()) deadMenuTimer -= Time.Delta;
        if (deadMenuTimer <= 0) eventOnDeath.Invoke();
    }

    /// <summary>
    /// The body lies still, and the camera has caught up with it. A death that is only an animation leaves it where it stood.
    /// </summary>
    bool isBodyAtRest()
    {
        if (currentState != ragdollState.ragdolled) return true;
        if (currentHipsRigidbody && speedOnFloor(currentHipsRigidbody).Length() >= maxVelocityToGetUp) return false;
        return !cameraManager || !currentRootMotion || Vector3.Distance(cameraManager.Transform.Position, currentRootMotion.Position) < 1;
    }

    void waitToGetUp()
    {
        if (sedateActive)
        {
            if (Time.Now > lastTimeSedated + currentSedateDuration && !sedateUntilReceiveDamageState) stopSedateStateCoroutine();
            return;
        }

        // a body on a car that brakes and turns never lies still, so the wait has an end
        const float longestDrift = 2;
        var longestWait = adrift ? longestDrift : longestWaitForGround;
        onGround = isBodyAtRest() || Time.Now > lastTimeRagdolled + timeToGetUp + longestWait;
        if (checkGetUpPaused || !onGround) return;

        ref var timer = ref usedCustomGetUpTimeActive ? ref customGetUpTime : ref deadMenuTimer;
        if (timer <= 0) return;
        timer -= Time.Delta;
        if (timer > 0) return;
        usedCustomGetUpTimeActive = false;
        getUp();
    }

    /// <summary>While paused, the character stays down. Afterwards the whole wait begins anew.</summary>
    public void setCheckGetUpPausedState(bool state)
    {
        checkGetUpPaused = state;
        if (!state) deadMenuTimer = timeToGetUp;
    }

    public void disabledCheckGetUpPaused() => checkGetUpPaused = false;

    public void checkIfDisableRagdollActivatorComponent()
    {
        if (!activateRagdollAfterDeath) Enabled = false;
    }

    // ---- back from the dead

    /// <summary>Called by the death menu, when the player goes on.</summary>
    public void checkLastCheckpoint() => setcheckToGetUpState();

    public void setcheckToGetUpState()
    {
        if (usedByAI)
        {
            getUp();
            return;
        }

        if (findCheckpointSystem() && checkpointManager.checkpointSystemEnabled &&
            checkpointManager.checkCheckpointStateOnCharacterGetUp(this,
            playerControllerManager ? playerControllerManager.SceneObject : SceneObject)) return;

        playerState = healthState.fallen;
        deadMenuTimer = revivalDelay;
        if (healthManager) healthManager.resurrect();
    }

    public bool checkIfSpawnDirectlyOnCheckpointEnabled() =>
        findCheckpointSystem() && checkpointManager.isDeathLoadCheckpointRespawnActivee();

    bool findCheckpointSystem()
    {
        if (!checkpointManagerStateEnabled) return false;
        if (!checkpointManager && !checkpointManagerChecked) checkpointManager = SceneObject.FindComponent<checkpointSystem>();
        checkpointManagerChecked = true;
        return checkpointManager;
    }
}
