namespace Zelmar;

/// <summary>
/// Stands a character on uneven ground: each foot goes up to the ground it would sink into, and the hips come down as
/// far as the lower foot needs. Positions and heights are in the character's own space.
/// </summary>
public class IKFootSystem : OnAnimatorIKComponent
{
    public class legInfo
    {
        public string Name = "";
        public IKGoal IKGoal;
        public Transform lowerLeg;
        public Transform foot;
        public Transform toes;

        public float IKWeight;
        /// <summary>Height of ankle and knee in the rest pose.</summary>
        public float offset;
        public float maxLegLength;
        internal float toesHeight;

        /// <summary>
        /// From the knee's height down to the foot, and to the ground; without ground the latter is <see cref="noGround"/>.
        /// </summary>
        public float raycastDistance;
        public float surfaceDistance = noGround;
        public Vector3 surfacePoint;
        public Vector3 surfaceNormal;

        /// <summary>The ground's height, and what the foot still lags behind it after a step up or down.</summary>
        internal float lag, lagSpeed;
        internal Vector3 toesBefore, groundBefore;
        /// <summary>How far the foot is held back from the step before it.</summary>
        internal Vector3 back;
    }

    const float noGround = float.MaxValue;

    public bool IKFootSystemEnabled = true;
    public LayerMask layerMask;
    public float IKWeightEnabledSpeed = 10;
    public float IKWeightDisabledSpeed = 2;
    /// <summary>Feet stand that much deeper than measured, so that no light shows below them.</summary>
    public float extraFootOffset = 0.005f;
    public float hipsMovementSpeed = 1.2f;
    /// <summary>How far the hips may come down, and (negative) go up.</summary>
    public float hipsPositionUpClampAmount = 0.2f;
    public float hipsPositionDownClampAmount = -0.2f;
    public float hipsPositionUpMovingClampAmount = 0.2f;
    public float hipsPositionDownMovingClampAmount = -0.2f;
    /// <summary>Two.</summary>
    public List<legInfo> legInfoList = new();
    /// <summary>Weights below this are none.</summary>
    public float minIKValue = 0.001f;

    public playerController playerControllerManager;
    public Animator mainAnimator;
    public Transform playerTransform;
    public Transform hips;

    // ---- run-time state

    public bool IKFootPaused;
    public bool canUseIkFoot;
    public float currentHipsOffset;
    Vector3 hipsPosition;
    bool hipsLowered;
    bool initialPositionAssigned;

    protected override void OnStart()
    {
        foreach (var leg in legInfoList)
        {
            leg.offset = local(leg.foot.Position).Y;
            leg.maxLegLength = local(leg.lowerLeg.Position).Y;
            leg.toesHeight = local(leg.toes.Position).Y;
        }
    }

    /// <summary>A lift has gone on already, and takes him along before the picture is drawn.</summary>
    Vector3 offsetInPicture => playerTransform.DrawnOffset +
        (playerControllerManager.carrier is var carrier && carrier ? carrier.wayAhead : Vector3.Zero);

    Vector3 local(Vector3 position) => playerTransform.InverseTransformPoint(position);

    // ---- in the animator's IK pass

    public override void updateOnAnimatorIKState()
    {
        if (!IKFootSystemEnabled || !canUseIkFoot) return;
        var onGround = playerControllerManager.playerOnGround;
        var moving = playerControllerManager.isPlayerMoving(0);

        lowerHips(onGround ? deepestFoot() : 0, moving);
        foreach (var leg in legInfoList) placeFoot(leg, onGround, moving);
    }

    /// <summary>How far the lower foot is above its ground.</summary>
    float deepestFoot()
    {
        var deepest = 0f;
        foreach (var leg in legInfoList)
        {
            feelGround(leg);
            if (leg.surfaceDistance < noGround)
                deepest = MathF.Max(deepest, leg.surfaceDistance - leg.raycastDistance - local(leg.foot.Position).Y);
        }
        return deepest;
    }

    /// <summary>The highest ground counts of what lies below the heel, below the toes and where the foot swings to.</summary>
    void feelGround(legInfo leg)
    {
        leg.surfaceDistance = noGround;
        if (castDown(leg, leg.foot.Position, out var hit, out var distance)) takeGround(leg, hit, distance);
        // on the edge of a step the toes may stand higher than the heel
        var toes = leg.toes.Position - leg.back;
        takeHigherStep(leg, toes, clearance: 0);
        // and a foot that swings up a stair must be above the next step in time
        var ahead = swing(leg, toes);
        if (ahead != default) takeHigherStep(leg, toes + ahead, clearance: 0.05f);
        easeStep(leg);
    }

    void takeHigherStep(legInfo leg, Vector3 place, float clearance)
    {
        if (!castDown(leg, place, out var step, out var distance) || !Maths.Same(step.Normal, playerTransform.Up)) return;
        if (step.Distance >= leg.surfaceDistance - clearance) return;
        step.Point += playerTransform.Up * clearance;
        takeGround(leg, step, distance);
    }

    static void takeGround(legInfo leg, RaycastHit ground, float distance)
    {
        leg.raycastDistance = distance;
        leg.surfaceDistance = ground.Distance;
        leg.surfacePoint = ground.Point;
        leg.surfaceNormal = ground.Normal;
    }

    /// <summary>How far the foot will have got in a moment. One that comes to rest does so where it is.</summary>
    Vector3 swing(legInfo leg, Vector3 toes)
    {
        toes += playerTransform.DrawnOffset;
        var way = Maths.ProjectOnPlane(toes - leg.toesBefore, playerTransform.Up) * (0.08f / MathF.Max(Time.Delta, 1e-3f));
        leg.toesBefore = toes;
        return way.Length() < 0.08f ? default : Maths.ClampLength(way, 0.4f);
    }

    /// <summary>The next step of a stair comes under a foot from one frame to the next. The foot takes a moment for it.</summary>
    void easeStep(legInfo leg)
    {
        // between the two points, not from the world's origin: up may be turning
        var step = Vector3.Dot(leg.groundBefore - leg.surfacePoint, playerTransform.Up);
        leg.groundBefore = leg.surfacePoint;
        if (MathF.Abs(step) > 0.045f) leg.lag += step; // less is a slope, or a lift that moves
        if (MathF.Abs(leg.lag) > 0.6f) leg.lag = leg.lagSpeed = 0;
        leg.lag = Maths.SmoothDamp(leg.lag, 0, ref leg.lagSpeed, 0.04f, Time.Delta);
    }

    /// <summary>
    /// From the height of the knee, where the picture shows the foot: elsewhere it would tremble on the steps of a stair.
    /// </summary>
    bool castDown(legInfo leg, Vector3 target, out RaycastHit hit, out float distance)
    {
        var shown = offsetInPicture;
        var origin = getNewRaycastPosition(target, leg.lowerLeg.Position, out distance) + shown;
        if (!Physics.Raycast(origin, -playerTransform.Up, out hit, distance + leg.offset + leg.maxLegLength - 2 * extraFootOffset,
            layerMask, false)) return false;
        hit.Point -= shown;
        return true;
    }

    Vector3 getNewRaycastPosition(Vector3 targetPosition, Vector3 kneePosition, out float distance)
    {
        var target = local(targetPosition);
        var knee = local(kneePosition).Y;
        distance = knee - target.Y;
        return playerTransform.TransformPoint(target with { Y = knee });
    }

    void lowerHips(float offset, bool moving)
    {
        offset = moving
            ? Maths.Clamp(offset, hipsPositionDownMovingClampAmount, hipsPositionUpMovingClampAmount)
            : Maths.Clamp(offset, hipsPositionDownClampAmount, hipsPositionUpClampAmount);
        if (IKFootPaused) offset = 0;
        currentHipsOffset = initialPositionAssigned ? Maths.Lerp(currentHipsOffset, offset, hipsMovementSpeed * Time.Delta) : offset;
        hipsPosition = local(hips.Position) - Vector3.UnitY * currentHipsOffset;
        hipsLowered = true;
    }

    void placeFoot(legInfo leg, bool onGround, bool moving)
    {
        var animated = mainAnimator.GetIKPosition(leg.IKGoal);
        var position = animated;
        var rotation = mainAnimator.GetIKRotation(leg.IKGoal);
        var wouldSink = false;

        if (onGround && leg.surfaceDistance < noGround)
        {
            var ground = local(leg.surfacePoint).Y + leg.lag;
            var foot = local(position);
            // a foot that rolls off stands on its toes, and goes on rolling on a slope or a higher step
            var height = MathF.Max(leg.offset, foot.Y - local(leg.toes.Position).Y + leg.toesHeight);
            wouldSink = foot.Y - ground - height - extraFootOffset - currentHipsOffset < 0;
            if (wouldSink)
            {
                // the hips take the foot along when they come down
                position = playerTransform.TransformPoint(foot with { Y = ground + height + currentHipsOffset - extraFootOffset });
                rotation = Maths.FromTo(playerTransform.Up, leg.surfaceNormal) * rotation;
            }
        }
        var step = initialPositionAssigned
            ? Maths.Clamp01((wouldSink ? IKWeightEnabledSpeed : IKWeightDisabledSpeed) * Time.Delta) : 1;
        leg.IKWeight = IKFootPaused || !moving && standsLevel(leg)
            ? leg.IKWeight * (1 - step) : Maths.Clamp01(leg.IKWeight + (wouldSink ? step : -step));

        holdBack(leg, position, onGround);
        var heldBack = leg.back.Length() > 0.002f;
        if (leg.IKWeight < minIKValue && !heldBack) return;

        // a foot that is held back gets its place with full weight, and as the picture shows the body: else it would slide while the weight
        // changes or the body turns
        if (heldBack)
            position = Maths.Lerp(animated, position, leg.IKWeight) -
                Vector3.Transform(leg.back, Quaternion.Conjugate(playerTransform.DrawnTurn));
        mainAnimator.SetIKPosition(leg.IKGoal, position);
        mainAnimator.SetIKPositionWeight(leg.IKGoal, heldBack ? 1 : leg.IKWeight);
        mainAnimator.SetIKRotation(leg.IKGoal, rotation);
        mainAnimator.SetIKRotationWeight(leg.IKGoal, leg.IKWeight);
    }

    /// <summary>Only a foot that swings keeps out of a step or a wall: held back more or less, one that stands would slide.</summary>
    void holdBack(legInfo leg, Vector3 ankle, bool onGround)
    {
        var free = !onGround || IKFootPaused;
        var swings = local(leg.toes.Position).Y > leg.toesHeight + 0.01f;
        if (!free && !swings) return;
        leg.back = Maths.Lerp(leg.back, free ? default : reachIntoStep(leg, ankle), 1 - float.Exp2(-Time.Delta / 0.02f));
    }

    /// <summary>How deep the tip of a shoe would be in the step that it stands before.</summary>
    Vector3 reachIntoStep(legInfo leg, Vector3 ankle)
    {
        var up = playerTransform.Up;
        var toes = Maths.ProjectOnPlane(leg.toes.Position - leg.foot.Position, up);
        var (way, length) = (toes.Normalized, toes.Length() + 0.075f);
        var origin = ankle + offsetInPicture - up * (currentHipsOffset + 0.04f);
        var meets = Physics.Raycast(origin, way, out var hit, length, layerMask, false) && MathF.Abs(Vector3.Dot(hit.Normal, up)) < 0.3f;
        return meets ? way * (length - hit.Distance) : default;
    }

    /// <summary>
    /// The clips themselves know how to stand on flat ground. Only when the hips are up again, though: until then
    /// the feet would go into it.
    /// </summary>
    bool standsLevel(legInfo leg) =>
        currentHipsOffset < extraFootOffset && local(leg.surfacePoint).Y < extraFootOffset &&
        Maths.Same(leg.surfaceNormal, playerControllerManager.getCurrentNormal()) &&
        MathF.Abs(local(legInfoList[0].surfacePoint).Y - local(legInfoList[1].surfacePoint).Y) < 0.02f;

    // ---- after it

    protected override void OnLateFrame()
    {
        var hero = playerControllerManager;
        if (!hero) return;
        canUseIkFoot = !(hero.isDead || hero.driving || hero.firstPersonActive ||
            hero.isPlayerOnFFOrZeroGravityModeOn() && !hero.playerOnGround ||
            hero.usingJetpack || hero.flyModeActive || hero.swimModeActive || hero.ragdollCurrentlyActive);

        // no pass, no new height: the hips are the animation's, or lie where a fall has left them
        if (!hipsLowered) return;
        hipsLowered = false;
        if (!canUseIkFoot) return;
        hips.Position = playerTransform.TransformPoint(hipsPosition);
        initialPositionAssigned = true;
    }

    // ---- switches

    public void setLegsInfo(Transform newHips, Transform rightLowerLeg, Transform leftLowerLeg, Transform rightFoot, Transform leftFoot,
        Transform rightToes, Transform leftToes)
    {
        hips = newHips;
        foreach (var leg in legInfoList)
            (leg.lowerLeg, leg.foot, leg.toes) = leg.IKGoal == IKGoal.RightFoot
                ? (rightLowerLeg, rightFoot, rightToes) : (leftLowerLeg, leftFoot, leftToes);
    }

    public void setIKFootPausedState(bool state) => IKFootPaused = state;
    public void setIKFootSystemEnabledState(bool state) => IKFootSystemEnabled = state;
    public void setIKFootSystemEnabledStateFromEditor(bool state) => IKFootSystemEnabled = state;
}
