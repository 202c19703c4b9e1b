/*
 * Feels for walls with rays and lays the hands on them while the character is otherwise idle. The
 * physics step does the thinking: feel finds a goal for each hand, rest replaces it with the
 * resting pose where there is none or the character is not calm, and blend moves the current
 * values towards it. The IK pass then smooths position and weight once more per frame and gives
 * them to the animator. When the character gets busy the hands drop at once, or fade if
 * smoothBusyDisableActive is set.
 */
namespace Zelmar;

/// <summary>A character with nothing else to do puts a hand against the wall beside it.</summary>
public class handsOnSurfaceIKSystem : OnAnimatorIKComponent
{
    /// <summary>Below this weight a hand counts as resting.</summary>
    const float restingWeight = 0.01f;
    /// <summary>
    /// Used as an exponential rate, so the smoothing does not depend on the frame rate: a frame of
    /// 0.02 s covers 1 - e^-0.5, about 39 percent of the gap.
    /// </summary>
    const float calmingRate = 25;

    public class handsToSurfaceInfo
    {
        public string Name = "";
        public IKGoal IKGoal;
        public IKHint IKHint;
        public bool isRightHand;
        /// <summary>The shoulder, more or less: elbow and least distance are measured from it.</summary>
        public Transform raycastTransform;
        public List<multipleRayInfo> raycastTransformList = new();
        /// <summary>Without effect: all rays of the list are cast, each as far as it says itself.</summary>
        public bool useMultipleRaycast;
        public float rayCastDistance;
        /// <summary>Along the ray; a negative one keeps the hand off the surface.</summary>
        public float handSurfaceOffset;
        public bool useMinDistance;
        public float minDistance;

        public float movementSpeed;
        public float walkingMovementSpeed;
        public float rotationSpeed;
        public Transform noSurfaceHandPosition;
        public Transform noSurfaceElbowPosition;

        public bool surfaceFound;
        /// <summary>How many rays have hit, and the sums over them.</summary>
        public int numberOfSurfacesFound;
        public Vector3 multipleRaycastHitPoint;
        public Vector3 multipleRaycastHitNormal;
        public Vector3 multipleRaycastDirection;
        public float currentDistance;

        // where the hand is to be, and where it is
        public float handWeight;
        public Vector3 handPosition;
        public Quaternion handRotation = Quaternion.Identity;
        public Vector3 elbowPosition;
        public float currentHandWeight;
        public Vector3 currentHandPosition;
        public Quaternion currentHandRotation = Quaternion.Identity;
        public Vector3 currentElbowPosition;

        // where the picture shows it, between two physics steps
        internal float shownWeight;
        internal Vector3 shownPosition;
    }

    /// <summary>A ray along its transform's forward.</summary>
    public class multipleRayInfo
    {
        public Transform raycastTransform;
        public float rayCastDistance;
        public bool raycastEnabled = true;

        public bool surfaceFound;
        public Vector3 hitPoint;
        public Vector3 hitNormal;
    }

    public bool adjustHandsToSurfacesEnabled = true;
    /// <summary>Off for a character whose everyday mode is close combat.</summary>
    public bool closeCombatKeepsHandsBusy = true;
    public LayerMask layerToAdjustHandsToSurfaces;
    public float movementSpeedLerpSpeed = 2;
    public float waitTimeAfterGroundToCheckSurface = 1.5f;
    public float waitTimeAfterCrouchToCheckSurface = 1.5f;
    public float weightLerpSpeed = 6;
    /// <summary>On each axis, from the middle of the body.</summary>
    public float maxHandsDistance = 3;
    public float minMovingInputToUseWalkSpeed = 0.5f;
    public float minIKWeightToUseWalkSpeed = 0.4f;
    /// <summary>
    /// At or below this shown weight a hand is not given to the animator, and its shown position
    /// jumps instead of gliding.
    /// </summary>
    public float minIKValue = 0.001f;
    public List<handsToSurfaceInfo> handsToSurfaceInfoList = new();

    public Animator animator;
    public IKSystem IKManager;
    public playerController playerControllerManager;
    public Transform playerTransform;

    // ---- state

    public bool adjustHandsPaused;
    /// <summary>Hands that are needed for something else come off the wall smoothly. Clears itself when they have.</summary>
    public bool smoothBusyDisableActive;
    public bool handsCheckPausedWithDelayActive;

    /// <summary>
    /// Kept from the physics step, so that the IK pass goes by the same answer as the goals.
    /// </summary>
    bool isBusy;
    bool groundChecked;
    bool crouchingChecked;
    float lastTimeOnGround;
    float lastTimeCrouch;
    /// <summary>
    /// One value for all hands of the list: each hand's blend pulls it towards that hand's own
    /// speed.
    /// </summary>
    float currentMovementSpeed;
    float originalWeightLerpSpeed;
    Routine pauseCoroutine;

    protected override void OnStart() => originalWeightLerpSpeed = weightLerpSpeed;

    /// <summary>
    /// Reads playerControllerManager without asking whether it is set; the physics step has made
    /// sure of it before calling. A missing IKManager just means that its hands are not asked for.
    /// </summary>
    public bool playerIsBusy()
    {
        var body = playerControllerManager;
        return adjustHandsPaused || IKManager && IKManager.usingHands || body.firstPersonActive || body.isPlayerOnFFOrZeroGravityModeOn() ||
            closeCombatKeepsHandsBusy && body.usingCloseCombatActive || body.usingJetpack || body.flyModeActive || body.swimModeActive;
    }

    protected override void OnPhysicsStep()
    {
        if (!adjustHandsToSurfacesEnabled || !playerControllerManager) return;
        isBusy = playerIsBusy();
        // Runs for a busy character too, so that the waiting times are right when it becomes free.
        noteLandingAndRising();

        foreach (var hand in handsToSurfaceInfoList)
        {
            if (isBusy && !smoothBusyDisableActive)
            {
                // Position and goal both go back to rest along with the weight, so that the next
                // touch starts from the resting pose and not from the last wall.
                hand.surfaceFound = false;
                hand.currentHandWeight = hand.shownWeight = 0;
                rest(hand);
                snap(hand);
                continue;
            }

            feel(hand);
            // rest has the last word: it takes back the weight of 1 that feel has set when a
            // surface is there but the character is not calm.
            if (!hand.surfaceFound || !standsCalmly()) rest(hand);
            blend(hand);
        }
        // blend sets faded weights to exactly 0, which is what lets this test succeed. If the
        // character is still busy, the next step takes the short way above.
        if (smoothBusyDisableActive && currentWeightInBothHandsEqualTo(0)) smoothBusyDisableActive = false;
    }

    /// <summary>
    /// Compares with the step before to catch the moment of change. lastTimeOnGround is thus the
    /// time of landing, and lastTimeCrouch that of rising, not the last moment spent in either
    /// state. The first step on the ground counts as a landing.
    /// </summary>
    void noteLandingAndRising()
    {
        var body = playerControllerManager;
        if (body.playerOnGround && !groundChecked) lastTimeOnGround = Time.Now;
        if (!body.crouching && crouchingChecked) lastTimeCrouch = Time.Now;
        groundChecked = body.playerOnGround;
        crouchingChecked = body.crouching;
    }

    /// <summary>
    /// With a landing at 10 s and a wait of 1.5 s, hands may reach out again from 11.5 s on; rising
    /// from a crouch works the same way.
    /// </summary>
    bool standsCalmly()
    {
        var body = playerControllerManager;
        return !handsCheckPausedWithDelayActive && !body.movingOnPlatformActive && !body.carrier && !body.isDead &&
            body.playerOnGround && Time.Now >= lastTimeOnGround + waitTimeAfterGroundToCheckSurface &&
            !body.crouching && Time.Now >= lastTimeCrouch + waitTimeAfterCrouchToCheckSurface;
    }

    /// <summary>Where several rays hit, as in a corner, the hand goes to their middle.</summary>
    void feel(handsToSurfaceInfo hand)
    {
        Vector3 points = default, normals = default, directions = default;
        var hits = 0;
        foreach (var ray in hand.raycastTransformList)
        {
            var direction = ray.raycastTransform.Forward;
            RaycastHit hit = default;
            ray.surfaceFound = ray.raycastEnabled &&
                Physics.Raycast(ray.raycastTransform.Position, direction, out hit, ray.rayCastDistance, layerToAdjustHandsToSurfaces,
                hitTriggers: false);
            if (!ray.surfaceFound) continue;

            (ray.hitPoint, ray.hitNormal) = (hit.Point, hit.Normal);
            points += hit.Point;
            normals += hit.Normal;
            directions += direction;
            hits++;
        }

        hand.numberOfSurfacesFound = hits;
        hand.multipleRaycastHitPoint = points;
        hand.multipleRaycastHitNormal = normals;
        hand.multipleRaycastDirection = directions;
        // During a smooth release hits are ignored, which sends the hand to rest and lets its
        // weight run out.
        hand.surfaceFound = hits > 0 && !smoothBusyDisableActive;
        if (!hand.surfaceFound) return;

        var shoulder = hand.raycastTransform.Position;
        // The mean of the hits plus the mean direction times the offset. Hits at (1, 1, 0) and (0,
        // 1, 1) along x and z with an offset of -0.1 give (0.5, 1, 0.5) and then (0.45, 1, 0.45).
        hand.handPosition = (points + directions * hand.handSurfaceOffset) / hits;
        // The sums serve undivided, since only their direction matters here: the hand looks along
        // the rays and is then tilted from the character's up to the surface normal.
        hand.handRotation = Maths.FromTo(playerTransform.Up, normals) * Maths.LookRotation(directions, playerTransform.Up);
        // Halfway between shoulder and wall, lowered by 0.1 so that the elbow hangs a little.
        hand.elbowPosition = (points / hits + shoulder) * 0.5f - playerTransform.Up * 0.1f;
        hand.handWeight = 1;

        hand.currentDistance = Vector3.Distance(shoulder, hand.handPosition);
        // Measured with the offset already applied. A hand that would be too close is reported as
        // without surface, and the caller then puts it to rest.
        if (hand.useMinDistance && hand.currentDistance < hand.minDistance) hand.surfaceFound = false;
    }

    void rest(handsToSurfaceInfo hand)
    {
        hand.handWeight = 0;
        moveGoalsToRest(hand);
    }

    /// <summary>
    /// Leaves handWeight alone, because blend also calls this for a hand that is just beginning to
    /// rise.
    /// </summary>
    void moveGoalsToRest(handsToSurfaceInfo hand)
    {
        hand.handPosition = hand.noSurfaceHandPosition.Position;
        hand.handRotation = Maths.LookRotation(playerTransform.Forward, playerTransform.Up);
        hand.elbowPosition = hand.noSurfaceElbowPosition.Position;
    }

    static void snap(handsToSurfaceInfo hand) =>
        (hand.currentHandPosition, hand.currentHandRotation, hand.currentElbowPosition) =
        (hand.handPosition, hand.handRotation, hand.elbowPosition);

    void blend(handsToSurfaceInfo hand)
    {
        // The walking speed waits until the hand is fairly on the wall; until then it reaches out
        // at its normal speed even while the character moves.
        var slidesAlong = hand.surfaceFound && hand.currentHandWeight > minIKWeightToUseWalkSpeed &&
            playerControllerManager.isPlayerMoving(minMovingInputToUseWalkSpeed);
        var speed = slidesAlong ? hand.walkingMovementSpeed : hand.movementSpeed;
        currentMovementSpeed = Maths.Lerp(currentMovementSpeed, speed, Time.Delta * movementSpeedLerpSpeed);

        hand.currentHandPosition = Maths.Lerp(hand.currentHandPosition, hand.handPosition, Time.Delta * currentMovementSpeed);
        hand.currentHandRotation = Maths.Lerp(hand.currentHandRotation, hand.handRotation, Time.Delta * hand.rotationSpeed);
        hand.currentElbowPosition = Maths.Lerp(hand.currentElbowPosition, hand.elbowPosition, Time.Delta * currentMovementSpeed);
        // Covers a share of what is left, so it would never reach 0 by itself. At speed 6 and a
        // Time.Delta of 0.02 the share is 0.12, and a weight of 1 takes 37 steps to fall below
        // 0.01.
        hand.currentHandWeight = Maths.Lerp(hand.currentHandWeight, hand.handWeight, Time.Delta * weightLerpSpeed);
        if (hand.currentHandWeight >= restingWeight) return;

        // A fading hand is set to exactly 0, while a rising one keeps its small weight so that it
        // can grow. Both are held at the resting pose, so the reach starts from there.
        if (hand.handWeight == 0) hand.currentHandWeight = 0;
        moveGoalsToRest(hand);
        snap(hand);
    }

    public override void updateOnAnimatorIKState()
    {
        if (!adjustHandsToSurfacesEnabled || isBusy && !smoothBusyDisableActive) return;
        foreach (var hand in handsToSurfaceInfoList)
        {
            // A position that is not a number or infinite would survive every later blend, so it
            // is replaced by where the animator has the hand.
            if (!float.IsFinite(hand.currentHandPosition.LengthSquared()))
                hand.currentHandPosition = animator.GetIKPosition(hand.isRightHand ? IKGoal.RightHand : IKGoal.LeftHand);

            // The box lies along the world's axes, around a point one unit above the character's
            // position. For a character at (10, 0, 5) with y up and a distance of 3 it spans 7 to
            // 13, -2 to 4 and 2 to 8.
            var middle = playerTransform.Position + playerTransform.Up;
            var reach = new Vector3(maxHandsDistance);
            hand.currentHandPosition = Vector3.Clamp(hand.currentHandPosition, middle - reach, middle + reach);

            // the goal moves in physics steps, of which a frame may have none, or two
            var share = hand.shownWeight > minIKValue ? 1 - MathF.Exp(-calmingRate * Time.Delta) : 1;
            // For a hand not yet shown the share is 1, so it appears where it is now and does not
            // glide in from where it was last seen.
            hand.shownPosition = Maths.Lerp(hand.shownPosition, hand.currentHandPosition, share);
            hand.shownWeight = Maths.Lerp(hand.shownWeight, hand.currentHandWeight, share);
            if (hand.shownWeight <= minIKValue) continue;

            animator.SetIK(hand.IKGoal, hand.shownWeight, hand.shownPosition, hand.currentHandRotation);
            animator.SetIKHint(hand.IKHint, hand.shownWeight, hand.currentElbowPosition);
        }
    }

    /// <summary>
    /// Compares exactly, and is true for an empty list.
    /// </summary>
    public bool currentWeightInBothHandsEqualTo(float weightValue)
    {
        foreach (var hand in handsToSurfaceInfoList)
            if (hand.currentHandWeight != weightValue) return false;
        return true;
    }

    // ---- pauses

    public void enableHandsCheckPausedWithDelayActive(float duration)
    {
        // An older pause has to go first, or its end could cut the new one short.
        stopHandsCheckPausedWithDelay();
        pauseCoroutine = KeepOn(Wait.Seconds(duration), on => handsCheckPausedWithDelayActive = on);
    }

    public void stopHandsCheckPausedWithDelay() => StopRoutine(pauseCoroutine);

    public void setAdjustHandsToSurfacesEnabledState(bool state) => adjustHandsToSurfacesEnabled = state;
    public void setAdjustHandsToSurfacesEnabledStateFromEditor(bool state) => setAdjustHandsToSurfacesEnabledState(state);
    public void setAdjustHandsPausedState(bool state) => adjustHandsPaused = state;
    public void setSmoothBusyDisableActiveState(bool state) => smoothBusyDisableActive = state;
    public void setWeightLerpSpeedValue(float newValue) => weightLerpSpeed = newValue;
    /// <summary>
    /// The value is taken in OnStart; before that it is 0, which would stop the weights from
    /// moving.
    /// </summary>
    public void setOriginalWeightLerpSpeed() => weightLerpSpeed = originalWeightLerpSpeed;
}
