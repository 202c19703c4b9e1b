/*
 * On each IK pass updateOnAnimatorIKState decides whether the character may look about, and then
 * either calls look or lets fadeOut shrink the weights. look asks targetInSight first and
 * cameraSight second, eases the weights and the direction towards the answer, and hands both to
 * the animator. The eased values stay in fields from pass to pass, so a change of target shows as
 * a turn and not as a jump. Once there is nothing to look at and the direction has sunk to zero,
 * the component pauses itself through headTrackPaused.
 */
namespace Zelmar;

/// <summary>Turns the head towards what is worth looking at: the nearest target in sight, or else where the camera looks.</summary>
public partial class headTrack : OnAnimatorIKComponent
{
    /// <summary>A blend never quite gets to 0.</summary>
    const float fadedWeight = 0.01f;

    public bool headTrackEnabled = true;
    public bool headTrackActiveWhileAiming;

    /// <summary>Only what lies within the ranges is looked at: X up and down, Y sideways, each from its x to its y.</summary>
    public bool useHeadRangeRotation = true;
    public Vector2 rangeAngleX = new(-90, 90);
    public Vector2 rangeAngleY = new(-90, 90);
    public float headWeight = 1;
    public float bodyWeight = 0.4f;
    public float rotationSpeed = 3;
    public float weightChangeSpeed = 2;

    /// <summary>A target that the character carries, for others to move about.</summary>
    public bool useHeadTrackTarget;
    public Transform headTrackTargeTransform;
    public Transform headTrackTargetParent;
    public Vector3 originalHeadTrackTargetTransformPosition;

    public Animator animator;
    public Transform head;
    public playerController playerControllerManager;
    public playerCamera playerCameraManager;
    public IKSystem IKManager;

    // ---- state

    public bool playerCanLookState;
    /// <summary>Nothing is left to look at, until a target comes.</summary>
    public bool headTrackPaused;
    public bool externalHeadTrackPauseActive;
    /// <summary>While this is set, a pause brings head and body back smoothly, and then clears it.</summary>
    public bool useSmoothHeadTrackDisable;
    public float currentHeadWeight;
    public float currentbodyWeight;
    public Vector3 currentPositionToLook;

    float headHeight;
    /// <summary>
    /// Has to be set in look before a sight is asked for, since isInRange measures its angles from
    /// here.
    /// </summary>
    Vector3 headPosition;
    Vector3 currentDirectionToLook;
    Vector3 IKDirection;

    /// <summary>Something to look at, and how much of head and body turn to it.</summary>
    readonly record struct sight(Vector3 position, bool inRange, float headWeight, float bodyWeight);

    protected override void OnStart()
    {
        searchHead();
        // The height is measured once. look adds it to the character's own position, so that the
        // point does not bob with the animated head. Without a head it stays 0, and the point lies
        // at the character's origin.
        if (head) headHeight = Vector3.Distance(Transform.Position, head.Position);
        originalCameraBodyWeight = cameraBodyWeightTarget = cameraBodyWeight;
        originalLookInOppositeDirectionOutOfRangeValue = lookInOppositeDirectionOutOfRange;

        if (!useHeadTrackTarget || !headTrackTargeTransform) return;
        // A local position means something only with the parent it is relative to, so the two are
        // kept together.
        originalHeadTrackTargetTransformPosition = headTrackTargeTransform.LocalPosition;
        headTrackTargetParent = headTrackTargeTransform.Parent;
    }

    public override void updateOnAnimatorIKState()
    {
        if (!headTrackEnabled || !playerControllerManager || !animator) return;
        if (lookInOppositeDirectionOutOfRange && playerCameraManager && oppositeCameraTargetToLookParent) placeOppositePoint();

        playerCanLookState = playerCanLook();
        if (playerControllerManager.firstPersonActive || !playerCanLookState || headTrackPaused || externalHeadTrackPauseActive)
        {
            fadeOut();
            return;
        }

        look(fading: false);
        var settled = Maths.Same(currentDirectionToLook, Vector3.Zero) || Maths.Same(IKDirection, Vector3.Zero);
        // IKDirection starts at zero and sinks back to it when nothing is in sight. With an empty
        // list and no camera direction the pause therefore comes in the first pass, and later only
        // once the easing has run out.
        if (lookTargetList.Count == 0 && !lookInCameraDirection && settled) headTrackPaused = true;
    }

    /// <summary>
    /// The order of the tests counts: zero gravity has to be ruled out before a free head is
    /// accepted. The last line is reached only while aiming or while IKManager holds the head, and
    /// there headTrackActiveWhileAiming is enough for one who aims.
    /// </summary>
    bool playerCanLook()
    {
        var body = playerControllerManager;
        if (!body.headTrackCanBeUsed || body.driving) return false;

        var aiming = body.isPlayerAiming();
        var headIsFree = !IKManager || IKManager.currentHeadWeight == 0;
        var keepsWeaponUp = body.checkToKeepWeaponAfterAimingWeaponFromShooting;
        if (!aiming && body.zeroGravityModeOn) return false;
        if (!aiming && headIsFree) return true;
        if (!body.hasToLookInCameraDirectionOnFreeFire() && !keepsWeaponUp) return true;
        return aiming && (headIsFree && keepsWeaponUp || headTrackActiveWhileAiming);
    }

    /// <summary>
    /// Cutting the weights to 0 is also what ends a smooth disable. Until both are under
    /// fadedWeight, look runs on with fading set and hands the shrinking weights to the animator.
    /// </summary>
    void fadeOut()
    {
        blendWeights(0, 0);
        if (currentHeadWeight < fadedWeight && currentbodyWeight < fadedWeight)
        {
            currentHeadWeight = currentbodyWeight = 0;
            useSmoothHeadTrackDisable = false;
        }
        if (useSmoothHeadTrackDisable) look(fading: true);
    }

    void look(bool fading)
    {
        // a weapon hangs on the chest: if the body turned, it would leave the hands behind
        animator.SetLookAtWeight(currentHeadWeight, IKManager && IKManager.usingWeapons ? 0 : currentbodyWeight);
        headPosition = Transform.Position + Transform.Up * headHeight;

        var seen = targetInSight();
        if (seen is not { inRange: true }) seen = cameraSight() ?? seen;
        var wanted = Transform.Forward;
        if (seen is { inRange: true } found)
        {
            // Left at its full length, so that headPosition plus the eased direction ends at the
            // target itself.
            wanted = found.position - headPosition;
            if (!fading && !(useSmoothHeadTrackDisable && useHeadRangeRotation)) blendWeights(found.headWeight, found.bodyWeight);
        }
        else if (!fading) blendWeights(0, 0);
        chooseClosestTarget();

        var share = Time.Delta * rotationSpeed;
        currentDirectionToLook = Maths.Lerp(currentDirectionToLook, wanted, share);
        // Sinks to zero only when nothing is in range and the camera is not followed.
        // currentDirectionToLook cannot show that state, because it goes back to the character's
        // forward instead.
        IKDirection = Maths.Lerp(IKDirection, seen is { inRange: true } || lookInCameraDirection ? wanted : Vector3.Zero, share);
        currentPositionToLook = headPosition + currentDirectionToLook;
        animator.SetLookAtPosition(currentPositionToLook);
    }

    /// <summary>
    /// Both angles start from the character's forward and not from the head's own, so turning the
    /// head does not change what is in range.
    /// </summary>
    bool isInRange(Vector3 point, Vector2 upAndDown, Vector2 sideways)
    {
        if (!useHeadRangeRotation) return true;
        var way = point - headPosition;
        var horizontal = Maths.SignedAngle(Transform.Forward, way, Transform.Up);
        var vertical = Maths.SignedAngle(Transform.Forward, way, Transform.Right);
        return vertical >= upAndDown.X && MathF.Abs(vertical) <= upAndDown.Y && horizontal >= sideways.X &&
            MathF.Abs(horizontal) <= sideways.Y;
    }

    /// <summary>
    /// Closes a share of the gap in each pass. At speed 2 and a step of 0.02 s that is 4 percent: a
    /// weight of 1 goes to 0.96, then 0.9216, and is under fadedWeight after about 113 passes.
    /// </summary>
    void blendWeights(float headTarget, float bodyTarget)
    {
        currentHeadWeight = Maths.Lerp(currentHeadWeight, headTarget, weightChangeSpeed * Time.Delta);
        currentbodyWeight = Maths.Lerp(currentbodyWeight, bodyTarget, weightChangeSpeed * Time.Delta);
    }

    public void searchHead()
    {
        if (animator) head = animator.GetBone(HumanBone.Head);
    }

    public void setHeadTransform(Transform newHead) => head = newHead;
    public void setHeadTrackEnabledState(bool state) => headTrackEnabled = state;
    public void setHeadTrackEnabledStateFromEditor(bool state) => setHeadTrackEnabledState(state);
    public bool isHeadTrackEnabled() => headTrackEnabled;
    public void setHeadTrackActiveWhileAimingState(bool state) => headTrackActiveWhileAiming = state;
    public void setHeadWeight(float newValue) => headWeight = newValue;
    public void setBodyWeight(float newValue) => bodyWeight = newValue;
    public void setSmoothHeadTrackDisableState(bool state) => useSmoothHeadTrackDisable = state;
    public void setExternalHeadTrackPauseActiveState(bool state) => externalHeadTrackPauseActive = state;
    public void setHeadTrackSmoothPauseState(bool state) => externalHeadTrackPauseActive = useSmoothHeadTrackDisable = state;
    public Transform getHeadTrackTargetTransform() => headTrackTargeTransform;
    public Transform getHeadTrackTargetParent() => headTrackTargetParent;
    public Vector3 getOriginalHeadTrackTargetPosition() => originalHeadTrackTargetTransformPosition;
}
