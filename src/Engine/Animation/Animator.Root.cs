namespace Engine;

public sealed partial class Animator
{
    // ---- root motion of the last advance

    /// <summary>In world space; made by the clips whether or not <see cref="ApplyRootMotion"/> is on.</summary>
    public Vector3 DeltaPosition { get; internal set; }
    public Quaternion DeltaRotation { get; internal set; } = Quaternion.Identity;

    /// <summary>Where the movement has brought the object: read it in <see cref="Component.OnAnimatorMove"/>.</summary>
    public Vector3 RootPosition { get; set; }
    public Quaternion RootRotation { get; set; } = Quaternion.Identity;

    /// <summary>Metres per second of the last advance.</summary>
    public Vector3 Velocity { get; internal set; }

    Vector3 lastPlace;
    bool placeKnown;

    /// <summary>How fast the object really moves, calmed over some frames; physics moves it in steps.</summary>
    internal float TravelledSpeed { get; private set; }

    /// <summary>The same with its direction, as the body sees it and in the size that its clips were made for.</summary>
    internal Vector3 TravelledVelocity => Transform.InverseTransformDirection(travelled) / Size;

    Vector3 travelled;
    float meantSpeed;

    /// <summary>How freely the body goes where its clips would have it: 0 when a wall holds it up. A little late is free.</summary>
    internal float Headway => Maths.Clamp01(((TravelledSpeed + 0.5f) / (meantSpeed + 0.5f) - 0.3f) / 0.4f);

    /// <summary>Size of the body against the one that its clips were made for.</summary>
    internal float Size { get; private set; } = 1;

    void MoveRoot(float seconds)
    {
        MeasureTravelledSpeed(MathF.Abs(seconds));
        Vector3 travel = default;
        var turn = 0f;
        foreach (var layer in layers)
        {
            if (!layer.MovesAll) continue;
            var influence = ReferenceEquals(layer, layers[0]) ? 1 : layer.Influence;
            travel = Vector3.Lerp(travel, layer.Travel, influence);
            turn = float.Lerp(turn, layer.Turn, influence);
        }

        var rotation = Transform.Rotation;
        DeltaPosition = Vector3.Transform(travel * (seconds * Size), rotation);
        DeltaRotation = Maths.AngleAxis(turn * seconds, Vector3.UnitY);
        if (matching) Match();
        Velocity = seconds == 0 ? default : DeltaPosition / seconds;
        RootPosition = Transform.Position + DeltaPosition;
        RootRotation = Quaternion.Normalize(rotation * DeltaRotation);

        if (!RunHooks(HookSet.AnimatorMove, 0) && ApplyRootMotion && seconds != 0)
        {
            if (DeltaPosition != default) Transform.Position = RootPosition;
            if (!DeltaRotation.IsIdentity) Transform.Rotation = RootRotation;
        }
    }

    void MeasureTravelledSpeed(float seconds)
    {
        var place = Transform.Position;
        if (placeKnown && seconds > 0)
        {
            var way = Maths.ClampLength(Maths.ProjectOnPlane(place - lastPlace, Transform.Up) / seconds, 30);
            var calm = 1 - MathF.Exp(-12 * seconds);
            TravelledSpeed += (way.Length() - TravelledSpeed) * calm;
            travelled += (way - travelled) * calm;
            // what the clips meant in the last frame; calmed alike, the two can be compared at any moment
            meantSpeed += (Velocity.Length() - meantSpeed) * calm;
        }
        lastPlace = place;
        placeKnown = true;
    }

    /// <summary>Calls the hook on this object's components; false when none has it.</summary>
    bool RunHooks(HookSet hook, int layer)
    {
        var any = false;
        var components = SceneObject.ComponentList;
        for (var i = 0; i < components.Count; i++)
        {
            var component = components[i];
            if ((component.Hooks & hook) == 0 || !component.IsActiveAndEnabled) continue;
            any = true;
            try
            {
                if (hook == HookSet.AnimatorMove) component.OnAnimatorMove();
                else component.OnAnimatorIK(layer);
            }
            catch (Exception fault) when (!Guard.Rethrow)
            {
                Guard.Report(component, fault);
            }
        }
        return any;
    }

    // ---- target matching

    (Vector3 position, Quaternion rotation, AvatarTarget part, Vector3 positionWeight, float rotationWeight, float start, float end) match;
    string matchState;
    bool matching;

    /// <summary>From <see cref="MatchTarget"/> to the end of its window, or until another state is entered.</summary>
    public bool IsMatchingTarget => matching;

    /// <summary>
    /// Bends the root motion so that a body part reaches a world pose within a window of the running state's
    /// normalised time. The weights tell how much of each world axis, and of the rotation, is matched.
    /// </summary>
    public void MatchTarget(Vector3 position, Quaternion rotation, AvatarTarget part, Vector3 positionWeight, float rotationWeight,
        float start, float end)
    {
        var state = GetCurrentState();
        if (matching || IsInTransition() || layers.Length == 0 || Fraction(state) >= end) return;
        match = (position, rotation, part, positionWeight, rotationWeight, start, end);
        matchState = state.Name;
        matching = true;
    }

    /// <summary>Ends the matching; with <paramref name="complete"/> the object jumps to where it would have ended.</summary>
    public void InterruptMatchTarget(bool complete = true)
    {
        if (!matching) return;
        matching = false;
        if (!complete) return;
        var (way, turn) = MatchRest(layers[0]);
        Transform.Position += way;
        Transform.Rotation = turn * Transform.Rotation;
    }

    static float Fraction(AnimatorStateInfo state) =>
        state.Loops ? state.NormalizedTime - MathF.Floor(state.NormalizedTime) : state.NormalizedTime;

    void Match()
    {
        var layer = layers[0];
        var state = layer.Next;
        var now = Fraction(state);
        if (state.Name != matchState || now >= match.end && layer.LastFraction >= match.end)
        {
            matching = false;
            return;
        }
        if (now < match.start) return;

        var (way, turn) = MatchRest(layer);
        // Even shares up to the end, which this very step may reach.
        var step = now - MathF.Max(layer.LastFraction, match.start);
        var share = Math.Clamp(step / MathF.Max(match.end - now + step, 1e-4f), 0, 1);
        DeltaPosition += way * share;
        var rotation = Transform.Rotation;
        var shared = Quaternion.Slerp(Quaternion.Identity, turn, share);
        DeltaRotation = Quaternion.Normalize(Quaternion.Conjugate(rotation) * shared * rotation * DeltaRotation);
        if (now >= match.end) matching = false;
    }

    /// <summary>What the clip alone will miss at the end of the window, as a way and a turn in the world.</summary>
    (Vector3 way, Quaternion turn) MatchRest(LayerRun layer)
    {
        layer.Foresee(match.end, out var travel, out var yaw, out var foreseen);
        var rotation = Transform.Rotation;
        var rootTurn = rotation * Maths.AngleAxis(yaw, Vector3.UnitY);
        var root = Transform.Position + Vector3.Transform(travel * Size, rotation);

        var place = Vector3.Zero;
        var facing = Quaternion.Identity;
        var part = match.part switch
        {
            AvatarTarget.Body => GetBone(HumanBone.Hips),
            AvatarTarget.LeftFoot => GetBone(HumanBone.LeftFoot),
            AvatarTarget.RightFoot => GetBone(HumanBone.RightFoot),
            AvatarTarget.LeftHand => GetBone(HumanBone.LeftHand),
            AvatarTarget.RightHand => GetBone(HumanBone.RightHand),
            _ => null
        };
        for (var at = part; at && at != Transform; at = at.Parent)
        {
            var index = rig.IndexOf(at);
            var turn = index < 0 ? at.LocalRotation : foreseen.Turn(index);
            var offset = index < 0 ? at.LocalPosition : foreseen.Places[index];
            place = offset + Vector3.Transform(place * at.LocalScale, turn);
            facing = turn * facing;
        }

        var wantedTurn = match.rotation * Quaternion.Conjugate(Quaternion.Normalize(rootTurn * facing));
        var missingTurn = Quaternion.Slerp(Quaternion.Identity, wantedTurn, match.rotationWeight);
        var reached = root + Vector3.Transform(place, missingTurn * rootTurn);
        return ((match.position - reached) * match.positionWeight, missingTurn);
    }
}
