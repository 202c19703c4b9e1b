/*
 * Turns look input, or a direction to face, into the yaw of the rig and the pitch of its pivot.
 * readLookInput takes the axes and the speeds, updateRotationInput picks the source of this
 * frame's turn, and clampLookAngle adds it to lookAngle and limits the pitch. applyRotation then
 * spends the stored angles in the physics step, directly or smoothed. The two sides share
 * lookAngle, playerLookAngle and yawTime: yaw is taken off as it is applied, while lookAngle.Y
 * stays as the pitch to reach. Speeds must be refreshed before input is added, since they scale
 * it.
 */
namespace Zelmar;

public partial class playerCamera
{
    // ---- degrees per unit of look input
    public float firstPersonVerticalRotationSpeed = 5;
    public float firstPersonHorizontalRotationSpeed = 5;
    public float thirdPersonVerticalRotationSpeed = 5;
    public float thirdPersonHorizontalRotationSpeed = 5;
    public float firstPersonVerticalRotationSpeedZoomIn = 2.5f;
    public float firstPersonHorizontalRotationSpeedZoomIn = 2.5f;
    public float thirdPersonVerticalRotationSpeedZoomIn = 2.5f;
    public float thirdPersonHorizontalRotationSpeedZoomIn = 2.5f;
    /// <summary>
    /// Degrees per unit of input now in force, overwritten by checkCurrentRotationSpeed whenever
    /// readLookInput runs.
    /// </summary>
    public float currentVerticalRotationSpeed, currentHorizontalRotationSpeed;
    public float originalFirstPersonVerticalRotationSpeed, originalFirstPersonHorizontalRotationSpeed;
    public float originalThirdPersonVerticalRotationSpeed, originalThirdPersonHorizontalRotationSpeed;

    public bool useSmoothCameraRotation;
    public bool useSmoothCameraRotationThirdPerson;
    public bool useSmoothCameraRotationFirstPerson;
    public float smoothCameraRotationSpeedVerticalThirdPerson = 10;
    public float smoothCameraRotationSpeedHorizontalThirdPerson = 10;
    public float smoothCameraRotationSpeedVerticalFirstPerson = 10;
    public float smoothCameraRotationSpeedHorizontalFirstPerson = 10;
    public float currentSmoothCameraRotationSpeedVertical, currentSmoothCameraRotationSpeedHorizontal;

    public bool cameraRotationInputEnabled = true;
    public bool cameraActionsInputEnabled = true;

    // ---- the input of this frame and what it makes of the angles
    public Vector2 axisValues;
    /// <summary>
    /// Shared working values: hand input, automatic turning and camera noise each write here before
    /// clampLookAngle adds them, so the getters return whatever was written last.
    /// </summary>
    public float horizontalInput, verticalInput;
    /// <summary>x: yaw still to be turned, taken by the next physics step; y: the pitch. Degrees.</summary>
    public Vector2 lookAngle;
    /// <summary>Seconds in which the waiting yaw came in.</summary>
    float yawTime;
    /// <summary>The same while floating without gravity, where the whole rig pitches.</summary>
    public Vector2 playerLookAngle;
    /// <summary>
    /// X is the lowest pitch and Y the highest, chosen anew at each clampLookAngle.
    /// </summary>
    public Vector2 currentYLimits;
    /// <summary>
    /// The eased yaw of one physics step, not a heading; it runs on towards zero after the input
    /// ends.
    /// </summary>
    public float currentCameraUpRotation;
    public Quaternion currentPivotRotation = Quaternion.Identity;
    /// <summary>
    /// The eased turn of one step while floating, not the rig's orientation.
    /// </summary>
    public Quaternion currentCameraRotation = Quaternion.Identity;

    /// <summary>The pitch lies outside the limits and is walked back into them.</summary>
    public bool adjustPivotAngle;
    /// <summary>
    /// Both switches concern the pitch despite their names. Off on the ground, the limits widen to
    /// -85 and 85; off in the air, the pitch is free unless he aims over his shoulder.
    /// </summary>
    public bool horizontalCameraLimitActiveOnGround = true;
    public bool horizontalCameraLimitActiveOnAir = true;
    /// <summary>In flight the view may pitch all the way round, but not while he aims over his shoulder.</summary>
    public bool resetRotationLookAngleYActive =>
        !onGround && (zeroGravityModeOn || !horizontalCameraLimitActiveOnAir) && !currentlyAimingThirdPerson;
    public bool currentlyAimingThirdPerson => !zeroGravityModeOn && !firstPersonActive &&
        (powersManager && powersManager.aimingInThirdPerson || weaponsManager && weaponsManager.carryingWeaponInThirdPerson);
    /// <summary>What <see cref="currentlyAimingThirdPerson"/> was when he was last seen from behind in flight.</summary>
    public bool previouslyAimingThirdPerson;

    public bool isMoving;
    public float lastTimeMoved;
    public float lastTimeCameraRotated;
    /// <summary>
    /// Zero means that no input has been stamped yet.
    /// </summary>
    public float lastTimeInputUsedWhenLookInPlayerDirectionActive;
    public bool playerAiming;
    public float lastTimeAiming;

    // ---- turning back behind the character
    public bool resetCameraRotationAfterTime;
    public float timeToResetCameraRotation;
    public float resetCameraRotationSpeed;
    public bool resetingCameraActive;
    public bool resetVerticalCameraRotationActive;

    // ---- turning by itself
    public bool usingAutoCameraRotation;
    public bool playerNavMeshEnabled;
    /// <summary>The direction to turn to.</summary>
    public Vector3 navMeshCurrentLookPos;

    // ---- without gravity
    public bool zeroGravityModeOn;
    public bool freeFloatingModeOn;
    public bool canRotateForwardOnZeroGravityModeOn;
    public float rotateForwardOnZeroGravitySpeed;
    public float forwardRotationAngle, targetForwardRotationAngle;
    public Quaternion currentForwardRotation = Quaternion.Identity;

    /// <summary>How fast the pitch walks back into its limits, degrees per second.</summary>
    const float pitchReturnSpeed = 250;

    /// <summary>
    /// Gate for hand input, tested both when it is read and when it is applied. It closes while a
    /// target is looked at or the gravity manager is rotating.
    /// </summary>
    bool turnsByInput() => cameraCanRotate && !isPlayerLookingAtTarget() && !(gravityManager && gravityManager.rotating);

    void readLookInput()
    {
        // A closed gate leaves the old axisValues standing, which is why updateRotationInput tests
        // the gate again before using them. The speeds are refreshed either way, as automatic
        // turning needs them too.
        if (turnsByInput() && playerInput) axisValues = playerInput.getPlayerMouseAxis();
        checkCurrentRotationSpeed();
    }

    /// <summary>
    /// Stamps lastTimeAiming both when aiming begins and when it ends. Aiming in first person also
    /// counts as movement for as long as it lasts.
    /// </summary>
    void checkAimingChange()
    {
        if (!playerControllerManager) return;
        var aims = playerControllerManager.isPlayerAiming();
        if (aims != playerAiming)
        {
            playerAiming = aims;
            lastTimeAiming = Time.Now;
        }
        if (playerAiming && firstPersonActive) setLastTimeMoved();
    }

    void updateRotationInput()
    {
        usingAutoCameraRotation = usedByAI;
        if (!usedByAI)
        {
            if (isPlayerLookingAtTarget())
            {
                usingAutoCameraRotation = true;
                if (cameraType == typeOfCamera.free) checkChangeCurrentTargetToLook();
            }
            else if (turnsByInput())
            {
                (horizontalInput, verticalInput) = (axisValues.X, axisValues.Y);
                // A hand on the view breaks off a running turn-back and restarts the wait for the
                // next; the character's own input, below, restarts the wait too.
                if (axisValues != Vector2.Zero)
                {
                    setLastTimeCameraRotated();
                    resetingCameraActive = false;
                }
                if (playerControllerManager && playerControllerManager.isPlayerUsingInput()) setLastTimeCameraRotated();
                if (useEventOnFreeCamereToo && cameraType == typeOfCamera.free) checkEventOnMoveCamera(axisValues);
            }
            else
            {
                // the last movement of the hand must not go on by itself
                horizontalInput = verticalInput = 0;
            }
            // This makes turnTowardsLookPosition overwrite the hand's input, except while he aims.
            if (playerNavMeshEnabled && !playerAiming) usingAutoCameraRotation = true;
        }
        if (usingAutoCameraRotation)
        {
            setLastTimeCameraRotated();
            if (isPlayerLookingAtTarget()) lookAtTarget();
            turnTowardsLookPosition();
        }

        // Comes after both sources, so it stops automatic turning as well as the hand.
        // clampLookAngle still runs afterwards, which keeps the pitch limits working.
        if (!cameraCanRotate || !cameraCanBeUsed || !cameraRotationInputEnabled) horizontalInput = verticalInput = 0;
        // the input is this frame's share of a turn; what counts is how much that makes in a physics step
        var least = 0.1f * Time.Delta / Time.PhysicsStep;
        // With a 0.01 s frame and a 0.02 s step the threshold is 0.05, so the same turning speed
        // counts as movement at any frame rate.
        isMoving = MathF.Abs(horizontalInput) > least || MathF.Abs(verticalInput) > least;
        if (isMoving) setLastTimeMoved();
        addAccelerometer();
        clampLookAngle(currentLateUpdateDeltaTime);
    }

    /// <summary>Makes look input of a direction, as much as a hand would give.</summary>
    void turnTowardsLookPosition()
    {
        // Takes navMeshCurrentLookPos as a direction, not a point. In the rig's own plane the
        // sideways part is the sine of the angle: 30 degrees off gives 0.5, halved to 0.25 when a
        // 0.01 s frame meets a 0.02 s step.
        var direction = navMeshCurrentLookPos.Normalized;
        horizontalInput = 0;
        // Under one degree off, the yaw rests. The 2.5D view uses the angle in radians, cut at 1,
        // so anything beyond about 57 degrees turns at the full rate.
        if (Maths.Angle(direction, playerCameraTransform.Forward) >= 1)
            horizontalInput = is2_5ViewActive()
                ? Math.Clamp(-Maths.SignedAngle(lookDirectionTransform.Forward, playerCameraTransform.Forward,
                playerCameraTransform.Up) * Maths.Deg2Rad, -1, 1)
                : playerCameraTransform.InverseTransformDirection(direction).X;
        // The upward part as the pivot sees it, which shrinks to zero as the pivot's pitch reaches
        // the direction.
        verticalInput = pivotCameraTransform.InverseTransformDirection(direction).Y;
        if (isPlayerLookingAtTarget()) scaleLookAtInput();
        // a direction asks for a turning speed; frames are of any length
        var share = Time.Delta / Time.PhysicsStep;
        (horizontalInput, verticalInput) = (horizontalInput * share, verticalInput * share);
    }

    /// <summary>
    /// Adds the input to the angles. The yaw waits for the next physics steps: each takes as much as came in during a step's
    /// time, so a steady hand turns the view steadily, however many frames or steps there are.
    /// </summary>
    public void clampLookAngle(float deltaTime)
    {
        if (cameraCanRotate && cameraCanBeUsed && Time.Delta != 0)
        {
            lookAngle.X += horizontalInput * currentHorizontalRotationSpeed;
            // Only time with yaw input counts. Idle frames would lengthen yawTime and make
            // applyRotation hand out the remaining yaw too slowly.
            if (horizontalInput != 0) yawTime += deltaTime;
            lookAngle.Y -= verticalInput * currentVerticalRotationSpeed;
            if (zeroGravityModeOn)
            {
                // Vertical input goes in with the opposite sign to lookAngle.Y and is negated in
                // applyRotation, so both pitch the same way.
                playerLookAngle += new Vector2(horizontalInput * currentHorizontalRotationSpeed,
                    verticalInput * currentVerticalRotationSpeed);
                // Off the ground the rig itself pitches, so the pivot is held level; otherwise the
                // pitch would count twice.
                if (!onGround) lookAngle.Y = 0;
                forwardRotationAngle = Maths.Lerp(forwardRotationAngle, targetForwardRotationAngle,
                    (currentHorizontalRotationSpeed + currentVerticalRotationSpeed) * 0.5f);
            }
        }
        else
        {
            // Yaw that was still waiting is dropped, so the view does not jump when turning is
            // allowed again.
            lookAngle.X = 0;
        }

        currentYLimits = currentState.useYLimitsOnLookAtTargetActive && isPlayerLookingAtTarget()
            ? currentState.YLimitsOnLookAtTargetActive : currentState.yLimits;
        limitPitch(deltaTime);
    }

    /// <summary>
    /// Picks one of three ways to bound the pitch: free with a wrap, walked back over several
    /// calls, or clamped at once. The order matters, since the later tests rely on the free case
    /// having returned.
    /// </summary>
    void limitPitch(float deltaTime)
    {
        if (resetRotationLookAngleYActive)
        {
            // Lets the next aim in flight start a new walk back.
            if (zeroGravityModeOn || !firstPersonActive) previouslyAimingThirdPerson = false;
            wrapPitch();
            return;
        }

        // With the free case gone, being in the air with the air limit off can only mean that he
        // aims over his shoulder. His pitch may lie far outside the limits then, so the first such
        // call starts the walk back instead of snapping.
        var aimsInFlight = !onGround && !horizontalCameraLimitActiveOnAir;
        if (aimsInFlight && !previouslyAimingThirdPerson) previouslyAimingThirdPerson = adjustPivotAngle = true;
        if (adjustPivotAngle && (onGround || aimsInFlight))
        {
            walkPitchIntoLimits(deltaTime);
            return;
        }
        var (low, high) = onGround && !horizontalCameraLimitActiveOnGround ? (-85, 85) : (currentYLimits.X, currentYLimits.Y);
        // MathF.Max keeps Math.Clamp from throwing when the limits are reversed: 10 and -5 pin the
        // pitch at 10.
        lookAngle.Y = Math.Clamp(lookAngle.Y, low, MathF.Max(low, high));
        wrapPitch();
    }

    /// <summary>
    /// At 0.02 s a call moves the pitch 5 degrees. With limits of -45 and 80, a pitch of 100 goes
    /// to 95, 90, 85 and 80, and the fifth call clears adjustPivotAngle.
    /// </summary>
    void walkPitchIntoLimits(float deltaTime)
    {
        if (lookAngle.Y < currentYLimits.X) lookAngle.Y += pitchReturnSpeed * deltaTime;
        if (lookAngle.Y > currentYLimits.Y) lookAngle.Y -= pitchReturnSpeed * deltaTime;
        else if (lookAngle.Y > currentYLimits.X) adjustPivotAngle = false;
    }

    /// <summary>
    /// Past a full turn the pitch starts at 0 again and the excess is dropped: 362 becomes 0, not
    /// 2.
    /// </summary>
    void wrapPitch()
    {
        if (lookAngle.Y is < -360 or > 360) lookAngle.Y = 0;
    }

    // ---- turning, in the physics step

    void applyRotation()
    {
        // Take ten degrees gathered over 0.05 s and a 0.02 s step: the share is 0.4, so 4 degrees
        // turn now. The next step takes 0.02 of the remaining 0.03 s, again 4 degrees, and the
        // last one takes the final 2.
        var share = yawTime > currentFixedUpdateDeltaTime ? currentFixedUpdateDeltaTime / yawTime : 1;
        yawTime = MathF.Max(0, yawTime - currentFixedUpdateDeltaTime);
        var (yaw, floatingPitch) = (lookAngle.X * share, -playerLookAngle.Y * share);
        lookAngle.X -= yaw;
        // Takes off the same share that was read just above; the rest waits for later steps.
        playerLookAngle *= 1 - share;
        // Smoothing needs the general switch and the one for the current perspective. Without it
        // the step ends here, so the turn-back, levelling, floating and following below do not
        // run.
        if (!useSmoothCameraRotation || !(firstPersonActive ? useSmoothCameraRotationFirstPerson : useSmoothCameraRotationThirdPerson))
        {
            pivotCameraTransform.LocalRotation = Quaternion.Euler(lookAngle.Y, 0, 0);
            if (MathF.Abs(yaw) > 0.0001f) playerCameraTransform.Rotate(Vector3.Up, yaw);
            return;
        }

        (currentSmoothCameraRotationSpeedVertical, currentSmoothCameraRotationSpeedHorizontal) = firstPersonActive
            ? (smoothCameraRotationSpeedVerticalFirstPerson, smoothCameraRotationSpeedHorizontalFirstPerson)
            : (smoothCameraRotationSpeedVerticalThirdPerson, smoothCameraRotationSpeedHorizontalThirdPerson);
        // Counts from lastTimeCameraRotated, which view input, the character's input and automatic
        // turning all renew.
        if (!firstPersonActive && resetCameraRotationAfterTime && isCameraTypeFree() && !resetingCameraActive &&
            Time.Now > lastTimeCameraRotated + timeToResetCameraRotation) resetingCameraActive = true;
        if (resetingCameraActive)
        {
            // The yaw already taken off above is not applied while the view turns back.
            lookInPlayerDirection(resetCameraRotationSpeed, rotatePlayerCameraTransform: true, rotatePivotCameraTransform: true);
            return;
        }
        turnSmoothly(yaw, floatingPitch);
    }

    void turnSmoothly(float yaw, float floatingPitch)
    {
        if (resetVerticalCameraRotationActive)
        {
            lookAngle.Y = Maths.Lerp(lookAngle.Y, 0, currentVerticalRotationSpeed);
            // A lerp only nears zero, so anything under 0.05 degrees counts as level and ends the
            // levelling.
            if (MathF.Abs(lookAngle.Y) < 0.05f) resetVerticalCameraRotationActive = false;
        }
        if (looksLevelFromAbove()) lookAngle.Y = 0;
        currentPivotRotation = Quaternion.Euler(lookAngle.Y, 0, 0);
        // Covers a share of what is left: speed 10 at 0.02 s closes a fifth of the gap each step,
        // so the pivot trails lookAngle.Y.
        pivotCameraTransform.LocalRotation = Maths.Slerp(pivotCameraTransform.LocalRotation, currentPivotRotation,
            currentSmoothCameraRotationSpeedVertical * currentFixedUpdateDeltaTime);

        var share = currentSmoothCameraRotationSpeedHorizontal * currentFixedUpdateDeltaTime;
        if (zeroGravityModeOn && !onGround)
        {
            // Eases the turn of this step, not the orientation, so the rig coasts to a halt once
            // yaw and pitch are zero. Roll is eased at its own speed and multiplied on afterwards.
            currentCameraRotation = Maths.Slerp(currentCameraRotation, Quaternion.Euler(floatingPitch, yaw, 0), share);
            var turn = currentCameraRotation;
            if (canRotateForwardOnZeroGravityModeOn)
            {
                currentForwardRotation = Maths.Slerp(currentForwardRotation, Quaternion.Euler(0, 0, forwardRotationAngle),
                    rotateForwardOnZeroGravitySpeed * currentFixedUpdateDeltaTime);
                turn *= currentForwardRotation;
            }
            playerCameraTransform.Rotate(turn.ToEuler());
            return;
        }

        // Following the character replaces the yaw of this step, unless recent input holds it off.
        if (currentState.lookInPlayerDirection && isCameraTypeFree() && !inputSuspendsLookInPlayerDirection())
        {
            lookInPlayerDirection(currentState.lookInPlayerDirectionSpeed, rotatePlayerCameraTransform: true,
                rotatePivotCameraTransform: false);
            return;
        }
        // With a yaw of 4 per step and a share of 0.2 the applied turn grows to 0.8, then 1.44,
        // and on towards 4; it dies away likewise afterwards.
        currentCameraUpRotation = Maths.Lerp(currentCameraUpRotation, yaw, share);
        if (MathF.Abs(currentCameraUpRotation) > 0.001f) playerCameraTransform.Rotate(Vector3.Up, currentCameraUpRotation);
    }

    /// <summary>
    /// View input stamps the time and holds the following off until the wait is over: input at 10 s
    /// with a wait of 2 s suspends it until 12 s.
    /// </summary>
    bool inputSuspendsLookInPlayerDirection()
    {
        if (!currentState.allowRotationWithInput) return false;
        if (axisValues.Length() > 0.01f) lastTimeInputUsedWhenLookInPlayerDirectionActive = Time.Now;
        return lastTimeInputUsedWhenLookInPlayerDirectionActive > 0 &&
            Time.Now < lastTimeInputUsedWhenLookInPlayerDirectionActive + currentState.timeToResetRotationAfterInput;
    }

    /// <summary>Turns towards where the character faces, and ends a running turn-back once it looks there.</summary>
    public void lookInPlayerDirection(float rotationSpeedToUse, bool rotatePlayerCameraTransform, bool rotatePivotCameraTransform)
    {
        var share = currentFixedUpdateDeltaTime * rotationSpeedToUse;
        var character = playerControllerGameObject.Transform;
        if (rotatePivotCameraTransform)
            pivotCameraTransform.LocalRotation =
                Maths.Slerp(pivotCameraTransform.LocalRotation, Quaternion.Euler(currentState.pivotRotationOffset, 0, 0), share);
        if (rotatePlayerCameraTransform)
            playerCameraTransform.Rotation = Maths.Slerp(playerCameraTransform.Rotation, character.Rotation, share);
        // Writes the pitch reached back into lookAngle, so that hand input goes on from the
        // present view. DeltaAngle turns an Euler angle of 350 into -10, which can be compared
        // with the limits.
        lookAngle.Y = Maths.DeltaAngle(0, pivotCameraTransform.LocalEulerAngles.X);

        var pitchLeft = Maths.SignedAngle(pivotCameraTransform.Forward, playerCameraTransform.Forward, playerCameraTransform.Right);
        var yawLeft = Maths.SignedAngle(playerCameraTransform.Forward, character.Forward, playerCameraTransform.Up);
        var aligned = MathF.Abs(pitchLeft) < 1 && MathF.Abs(yawLeft) < 1;
        // A turn-back goes on until pitch and yaw are each within one degree, or until the
        // character gets input. The new stamp below makes the automatic one wait its full time
        // again.
        if (!aligned && !playerControllerManager.isPlayerUsingInput()) return;
        resetingCameraActive = false;
        setLastTimeCameraRotated();
    }
}
