/*
 * Turns a press of the input into a dive and hands the character back afterwards. A press on the
 * ground goes through setMovementActiveState to leap, which pushes the body off, at once or after
 * a roll, while setPlayerState takes over animator, camera, weapons and controller. OnPhysicsStep
 * then runs fly until another press or the delay on the ground calls getUp, and some time later
 * disableMovement undoes the takeover. movementActive stays true through the get-up too;
 * activateGetUp tells that last stretch apart. movementActive must change before setPlayerState
 * runs, because the action category is picked by it.
 */
namespace Zelmar;

/// <summary>
/// A dive with the weapon out, in slow motion if wished: leap, fly, lie, get up. Its clocks are real ones, so slow
/// motion does not stretch them.
/// </summary>
public class bulletTimeFiringSystem : OnAnimatorIKComponent
{
    /// <summary>
    /// Needed for the leap and for the get-up alike, as setMovementActiveState asks for it;
    /// disableMovement does not, so a caller can still break a dive off while this is false.
    /// </summary>
    public bool movementEnabled = true;
    /// <summary>
    /// Refuses the input while no weapon is in use; a weapon that is still moving is no obstacle
    /// here.
    /// </summary>
    public bool onlyActiveIfUsingFireWeapons;
    /// <summary>As above, and the weapon must be at rest too.</summary>
    public bool useOnlyWhenUsingFireWeapons;
    public bool showDebugPrint;

    // ---- the leap

    public float jumpForce;
    public float pushForce;
    public float extraSpeedOnFall;
    public float delayToAddExtraSpeedOnFall;
    /// <summary>
    /// A moment counted from the leap, not a length: with a delay of 0.3 and 1 here the push lasts
    /// from 0.3 to 1 second, and a value at or below the delay gives no push.
    /// </summary>
    public float addExtraSpeedOnFallDuration;
    public bool startActionWithRoll;
    /// <summary>Seconds of game time.</summary>
    public float rollOnStartDuration;
    /// <summary>
    /// Counted from the leap with the roll included, so it has to outlast the roll and the
    /// take-off, or the ground still underfoot passes for the landing.
    /// </summary>
    public float minWaitToCheckOnGroundState;
    public bool getUpAfterDelayOnGround;
    /// <summary>Counted from the leap.</summary>
    public float delayToGetUpOnGround;
    /// <summary>
    /// Real seconds between getUp and disableMovement, during which the character stays taken over.
    /// </summary>
    public float delayToResumeAfterGetUp = 1;

    // ---- weapons, look and camera

    /// <summary>Otherwise the weapon stays in the hand and only its IK rests.</summary>
    public bool keepWeaponsDuringAction;
    public bool drawWeaponsAfterAction;
    /// <summary>
    /// So far away that the distance between camera and head hardly changes the direction of the
    /// look.
    /// </summary>
    public float lookDirectionForwardOffset = 1000;
    public float timeForRaisingHands = 0.5f;
    public float bodyWeightLerpSpeed = 1;
    public float armsWeight = 1;
    public bool setNewCameraStateOnThirdPerson;
    public string newCameraStateOnThirdPerson;

    // ---- slow motion

    public bool useTimeBullet;
    public float timeBulletScale = 0.5f;
    public bool useTimeBulletDuration;
    public float timeBulletDuration;
    public bool useEventsOnTimeBullet;
    public EventList eventOnTimeBulletStart = new();
    public EventList eventOnTimeBulletEnd = new();

    // ---- animation

    public int actionID = 323565;
    public int actionIDWithRoll = 323566;
    public string externalControlleBehaviorActiveAnimatorName = "External Behavior Active";
    public string actionIDAnimatorName = "Action ID";
    public string horizontalAnimatorName = "Horizontal Action";
    public string verticalAnimatorName = "Vertical Action";
    /// <summary>Below 0: the category stays as it is.</summary>
    public int customActionCategoryID = -1;
    public int regularActionCategoryID = -1;

    public EventList eventOnStart = new();
    public EventList eventOnEnd = new();
    public EventList eventOnGetUpForward = new();
    public EventList eventOnGetUpBackward = new();
    public EventList eventOnGetUpRight = new();
    public EventList eventOnGetUpLeft = new();

    public playerController mainPlayerController;
    public playerCamera mainPlayerCamera;
    public playerInputManager playerInput;
    public playerWeaponsManager mainPlayerWeaponsManager;
    public headTrack mainHeadTrack;
    public timeBullet mainTimeBullet;
    public Animator mainAnimator;
    public Camera mainCamera;
    public Transform mainCameraTransform;
    public Transform playerTransform;

    /// <summary>From the leap until it stands again.</summary>
    public bool movementActive;
    public bool activateGetUp;
    public bool groundDetectedAfterJump;
    public bool timeBulletActive;
    public Vector3 lastJumpDirection;

    /// <summary>Degrees between the way it goes and the way it looks.</summary>
    const float getsUpForwardBelow = 45;
    const float getsUpBackwardFrom = 160;
    /// <summary>Metres per second, after the seconds of a dive.</summary>
    const float slowestFall = 0.5f;

    float lastTimeMovementActive;
    float lastTimeGetup;
    float lastVerticalSpeed;
    Routine roll;
    bool rolling;
    bool carryingWeaponsPreviously;
    Vector3 lookDirectionTarget;
    float bodyWeight;
    float currentTimeForRisingHands;

    public void inputSetTimeBullettFiring() => checkIfSetBulletTimeFiringState();

    /// <summary>Leaps; on the ground afterwards gets up; in the air breaks the dive off.</summary>
    public void checkIfSetBulletTimeFiringState()
    {
        if (!acceptsInput()) return;

        // disableMovement skips the get-up and its events, and returns at once when no dive is on,
        // so a press during a plain jump has no effect.
        if (mainPlayerController.playerOnGround) setMovementActiveState(!movementActive);
        else disableMovement();
    }

    bool acceptsInput()
    {
        var player = mainPlayerController;
        if (!movementEnabled || activateGetUp || player.closeCombatAttackInProcess) return false;
        if (player.externalControllBehaviorActive || player.actionActive || player.playerIsBusy() || !player.canMove) return false;
        // Unarmed, one of the two flags is enough to refuse; armed, just
        // useOnlyWhenUsingFireWeapons sets a condition, namely that no weapon is moving.
        if (!player.isPlayerUsingWeapons()) return !useOnlyWhenUsingFireWeapons && !onlyActiveIfUsingFireWeapons;

        return !useOnlyWhenUsingFireWeapons ||
            !mainPlayerWeaponsManager.weaponsAreMoving() && !mainPlayerWeaponsManager.currentWeaponIsMoving();
    }

    public void setMovementActiveState(bool state)
    {
        // A dive that is getting up still counts as active: asking for true changes nothing, and
        // asking for false is stopped below by activateGetUp.
        if (!movementEnabled || movementActive == state) return;

        if (state) leap();
        else if (!activateGetUp) getUp();
        // The landing belongs to one dive; left set, it would make the next one count as lying
        // from its first step.
        groundDetectedAfterJump = false;
    }

    // ---- up

    void leap()
    {
        movementActive = true;
        lastTimeMovementActive = Time.UnscaledNow;
        // With a roll the push waits in the routine, while the clock, the takeover and slow motion
        // start right away. As the roll waits in game time, one of 0.5 seconds at a scale of 0.5
        // takes about 1 real second.
        if (startActionWithRoll) roll = StartRoutine(rollAndJump());
        else activateJumpForces();

        setPlayerState(true);
        checkTimeBullet(true);
    }

    IEnumerator rollAndJump()
    {
        rolling = true;
        try
        {
            yield return Wait.Seconds(rollOnStartDuration);
        }
        finally
        {
            rolling = false;
        }
        // Not reached when stopRoll ends the routine first, so a dive broken off in the roll gets
        // no push.
        activateJumpForces();
    }

    /// <summary>The way that the player steers, as the camera sees it; straight ahead when he does not.</summary>
    Vector3 wishedDirection =>
        playerInput && playerInput.auxRawMovementAxis != Vector2.Zero && mainPlayerController.currentMoveInput != Vector3.Zero
        ? mainPlayerController.currentMoveInput.Normalized
        : playerTransform.Forward;

    public void activateJumpForces()
    {
        updateIKEnabled = true;
        // Kept for fly, which pushes on in the same direction however the player steers
        // afterwards.
        lastJumpDirection = wishedDirection;
        mainPlayerController.useJumpPlatform(lastJumpDirection * pushForce + playerTransform.Up * jumpForce, ForceMode.Impulse);
    }

    // ---- through the air

    protected override void OnPhysicsStep()
    {
        if (!movementActive) return;

        if (!activateGetUp) fly(Time.UnscaledNow - lastTimeMovementActive);
        else if (Time.UnscaledNow > lastTimeGetup + delayToResumeAfterGetUp) disableMovement();
    }

    void fly(float sinceLeap)
    {
        // Flattened and turned into the body's own space, the view splits into a sideways part, X,
        // and a part along the body, Z, which drive the two axes of the animator.
        var look = playerTransform.InverseTransformDirection((mainCameraTransform.Forward with { Y = 0 }).Normalized);
        mainAnimator.SetFloat(horizontalAnimatorName, look.X);
        mainAnimator.SetFloat(verticalAnimatorName, look.Z);

        // Can end slow motion before the dive does; it stands above the rolling check, so it works
        // during a roll too.
        if (useTimeBulletDuration && sinceLeap > timeBulletDuration) checkTimeBullet(false);
        if (rolling) return;

        // Stays true once set, so leaving the ground again in a bounce does not bring the push
        // back.
        if (mainPlayerController.playerOnGround && sinceLeap > minWaitToCheckOnGroundState) groundDetectedAfterJump = true;

        var pushes = extraSpeedOnFall > 0 && sinceLeap > delayToAddExtraSpeedOnFall && sinceLeap < addExtraSpeedOnFallDuration;
        if (pushes && !groundDetectedAfterJump) mainPlayerController.addExternalForce(lastJumpDirection * extraSpeedOnFall);
        // he also lies when he no longer falls faster: on somebody's head, or caught between two things, there is no ground below him
        var speed = mainPlayerController.getVerticalSpeed();
        // Slower than half a metre per second downwards and no longer gaining speed. From -0.3 to
        // -0.3 he lies; from -0.1 to -0.3 he is still falling; a steady -2 is too fast. At the top
        // of the leap the speed drops from step to step, so that does not count.
        var lies = groundDetectedAfterJump || speed > -slowestFall && speed >= lastVerticalSpeed;
        lastVerticalSpeed = speed;
        // An early landing waits for the delay; a late one gets up in the first step that counts
        // as lying.
        if (getUpAfterDelayOnGround && lies && sinceLeap > delayToGetUpOnGround) setMovementActiveState(false);
    }

    protected override void OnFrame()
    {
        // Not renewed in the get-up, so the gaze fades out towards the last point instead of
        // following the camera.
        if (movementActive && !activateGetUp)
            lookDirectionTarget = mainCameraTransform.Position + mainCameraTransform.Forward * lookDirectionForwardOffset;
    }

    public override void updateOnAnimatorIKState()
    {
        if (!updateIKEnabled || !movementActive) return;

        mainAnimator.SetLookAtPosition(lookDirectionTarget);
        mainAnimator.SetLookAtWeight(bodyWeight, body: 0.5f, head: 1, eyes: 1, clamp: 0.7f);

        var looks = !activateGetUp && !rolling;
        // The goal is 0 in the roll and the get-up, and the clock's share says how much of the old
        // weight stays. Getting up with the default times, a weight of 1 and a full clock of 0.5
        // give 0.5 on the first pass, and 0 once the clock has run down. The result is applied on
        // the next pass.
        bodyWeight = Maths.Lerp(looks ? 1 : 0, bodyWeight, Maths.Divide(currentTimeForRisingHands, bodyWeightLerpSpeed));
        currentTimeForRisingHands = Maths.MoveTowards(currentTimeForRisingHands, looks ? timeForRaisingHands : 0, Time.UnscaledDelta);
    }

    // ---- and down

    void getUp()
    {
        // In degrees around the body's up axis: 30 gets up forward, 170 backward, -90 to the right
        // and 90 to the left.
        var angle = Maths.SignedAngle(wishedDirection, mainCameraTransform.Forward, playerTransform.Up);
        var turn = MathF.Abs(angle);
        Log.WriteIf(showDebugPrint, $"looking in forward direction {turn < getsUpBackwardFrom} {Texts.Of(turn)}");

        // Without this a roll still running would push him off after he has begun to get up.
        stopRoll();
        activateGetUp = true;
        lastTimeGetup = Time.UnscaledNow;
        // The animator leaves the dive here, while the rest of the takeover lasts until
        // disableMovement.
        setDiveAnimation(false);

        if (turn >= getsUpBackwardFrom) eventOnGetUpBackward.Invoke();
        else if (turn < getsUpForwardBelow) eventOnGetUpForward.Invoke();
        else
        {
            Log.WriteIf(showDebugPrint, angle < 0 ? "activating event on right" : "activating event on left");
            (angle < 0 ? eventOnGetUpRight : eventOnGetUpLeft).Invoke();
        }

        checkTimeBullet(false);
        lastJumpDirection = Vector3.Zero;
    }

    /// <summary>
    /// Ends the dive both after the get-up and when it is broken off in the air; without a dive it
    /// returns, so eventOnEnd is not raised a second time.
    /// </summary>
    public void disableMovement()
    {
        if (!movementActive) return;

        stopRoll();
        movementActive = activateGetUp = false;
        setPlayerState(false);
    }

    void stopRoll()
    {
        StopRoutine(roll);
        // Cleared here too, so that the flag does not depend on the stopped routine reaching its
        // finally block.
        rolling = false;
    }

    // ---- the rest of the character

    public void setPlayerState(bool state)
    {
        // What the leap switches in this method, the end switches back; anything added needs both
        // directions, or it stays on after the dive.
        setDiveAnimation(state);
        if (setNewCameraStateOnThirdPerson) setDiveCamera(state);
        if (state) freeHands();
        else
        {
            returnWeapon();
            // Covers a dive broken off in the air, which has not passed through getUp.
            checkTimeBullet(false);
        }

        setCurrentPlayerActionSystemCustomActionCategoryID();
        updateIKEnabled = state;

        var player = mainPlayerController;
        player.ignoreExternalActionsActiveState = player.useExternalControllerBehaviorPaused = state;
        player.turningHold.Hold(this, true, state);
        player.ignoreLookInCameraDirectionOnFreeFireActive = state;
        if (mainHeadTrack) mainHeadTrack.setHeadTrackSmoothPauseState(state);

        var weapons = mainPlayerWeaponsManager;
        weapons.pauseUpperBodyRotationSystemActive = weapons.pauseRecoilOnWeaponActive = state;
        weapons.pauseWeaponReloadActive = weapons.pauseWeaponAimMovementActive = state;

        // Listeners run before footsteps, flight hold and action input are switched, and must not
        // count on those yet.
        checkEventOnStateChange(state);
        player.setFootStepManagerState(state);
        player.flightHold.Hold(this, true, state);
        player.playerActionsInputEnabled = !state;
    }

    void setDiveAnimation(bool state)
    {
        mainAnimator.SetInteger(actionIDAnimatorName, !state ? 0 : startActionWithRoll ? actionIDWithRoll : actionID);
        mainAnimator.SetBool(externalControlleBehaviorActiveAnimatorName, state);
    }

    /// <summary>
    /// Clears the ID alone; the active flag, the takeover and movementActive stay, so the dive goes
    /// on.
    /// </summary>
    public void resetActionIdOnTimeBulletJump() => mainAnimator.SetInteger(actionIDAnimatorName, 0);

    void setDiveCamera(bool state)
    {
        // Released whatever the view is now, since it may have changed to first person after the
        // hold was taken.
        if (!state) mainPlayerCamera.releaseCameraState(this);
        else if (!mainPlayerController.firstPersonActive) mainPlayerCamera.holdCameraState(this, newCameraStateOnThirdPerson);
    }

    void freeHands()
    {
        var weapons = mainPlayerWeaponsManager;
        // Noted at the leap, because a weapon put away for the dive could no longer be asked about
        // at its end.
        carryingWeaponsPreviously = weapons.isPlayerCarringWeapon();
        if (!carryingWeaponsPreviously) return;

        if (keepWeaponsDuringAction)
        {
            weapons.checkIfDisableCurrentWeapon();
            weapons.resetWeaponHandIKWeight();
        }
        else weapons.enableOrDisableIKOnWeaponsDuringAction(false);
    }

    void returnWeapon()
    {
        if (!carryingWeaponsPreviously) return;

        var weapons = mainPlayerWeaponsManager;
        // A weapon put away for the dive is drawn again if wished; in the other cases just the IK
        // comes back.
        if (drawWeaponsAfterAction && !weapons.isUsingWeapons()) weapons.checkIfDrawSingleOrDualWeapon();
        else
        {
            if (weapons.isAimingWeapons()) weapons.pauseUpperBodyRotationSystemActive = false;
            weapons.enableOrDisableIKOnWeaponsDuringAction(true);
        }
    }

    public void checkTimeBullet(bool state)
    {
        // An unchanged state returns here, which lets fly, getUp and setPlayerState all ask for
        // the end while the event is raised once.
        if (!useTimeBullet || !mainTimeBullet || timeBulletActive == state) return;

        if (state) mainTimeBullet.slowDownFor(this, timeBulletScale);
        else Time.LetGo(this);
        timeBulletActive = state;
        if (useEventsOnTimeBullet) (state ? eventOnTimeBulletStart : eventOnTimeBulletEnd).Invoke();
    }

    public void setCurrentPlayerActionSystemCustomActionCategoryID()
    {
        var category = movementActive ? customActionCategoryID : regularActionCategoryID;
        // 0 is a valid category. With 4 for the dive and -1 for afterwards, category 4 remains
        // when the dive is over.
        if (category >= 0) mainPlayerController.setCurrentCustomActionCategoryID(category);
    }

    public void checkEventOnStateChange(bool state) => (state ? eventOnStart : eventOnEnd).Invoke();
}
