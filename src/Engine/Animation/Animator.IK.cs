namespace Engine;

public sealed partial class Animator
{
    struct Goal
    {
        public Vector3 Position;
        public Quaternion Rotation;
        public float PositionWeight, RotationWeight;
        public Vector3 Hint;
        public float HintWeight;
    }

    readonly Goal[] goals = new Goal[4];
    Vector3 lookAt;
    float lookWeight, lookBody, lookHead, lookEyes, lookClamp;

    static readonly (HumanBone upper, HumanBone lower, HumanBone end)[] limbs =
    [
        (HumanBone.LeftUpperLeg, HumanBone.LeftLowerLeg, HumanBone.LeftFoot),
        (HumanBone.RightUpperLeg, HumanBone.RightLowerLeg, HumanBone.RightFoot),
        (HumanBone.LeftUpperArm, HumanBone.LeftLowerArm, HumanBone.LeftHand),
        (HumanBone.RightUpperArm, HumanBone.RightLowerArm, HumanBone.RightHand)
    ];

    // ---- for use inside OnAnimatorIK; what a pass does not set has weight 0 in it

    /// <summary>Where the animation has the foot's ankle or the hand's wrist, or where the pass has put its goal.</summary>
    public Vector3 GetIKPosition(IKGoal goal)
    {
        ref var set = ref goals[(int)goal];
        if (set.PositionWeight > 0) return set.Position;
        var bone = GetBone(limbs[(int)goal].end);
        return bone ? bone.Position : Transform.Position;
    }

    /// <summary>A foot's goal looks along the foot with its sole down; a hand's along the fingers, the back of the hand up.</summary>
    public Quaternion GetIKRotation(IKGoal goal)
    {
        ref var set = ref goals[(int)goal];
        if (set.RotationWeight > 0) return set.Rotation;
        var bone = GetBone(limbs[(int)goal].end);
        return bone ? bone.Rotation * GoalTurn(goal) : Transform.Rotation;
    }

    /// <summary>In the world, metres.</summary>
    public void SetIKPosition(IKGoal goal, Vector3 position) => goals[(int)goal].Position = position;
    /// <summary>0: as animated, 1: at the goal.</summary>
    public void SetIKPositionWeight(IKGoal goal, float weight) => goals[(int)goal].PositionWeight = Maths.Clamp01(weight);
    public void SetIKRotation(IKGoal goal, Quaternion rotation) => goals[(int)goal].Rotation = rotation;
    public void SetIKRotationWeight(IKGoal goal, float weight) => goals[(int)goal].RotationWeight = Maths.Clamp01(weight);

    /// <summary>Place and rotation of a goal at once, with one weight for both.</summary>
    public void SetIK(IKGoal goal, float weight, Vector3 position, Quaternion rotation)
    {
        ref var set = ref goals[(int)goal];
        (set.Position, set.Rotation) = (position, rotation);
        set.PositionWeight = set.RotationWeight = Maths.Clamp01(weight);
    }

    public void SetIKHint(IKHint hint, float weight, Vector3 position)
    {
        SetIKHintPosition(hint, position);
        SetIKHintPositionWeight(hint, weight);
    }

    /// <summary>The knee or elbow points there.</summary>
    public void SetIKHintPosition(IKHint hint, Vector3 position) => goals[(int)hint].Hint = position;
    /// <summary>0 to 1, as for goals.</summary>
    public void SetIKHintPositionWeight(IKHint hint, float weight) => goals[(int)hint].HintWeight = Maths.Clamp01(weight);

    /// <summary>In the world, metres.</summary>
    public void SetLookAtPosition(Vector3 position) => lookAt = position;

    /// <summary>
    /// How much body, head and eyes turn to the point. Clamp 0 leaves the turn free, 1 forbids it, 0.5 allows 90 degrees.
    /// </summary>
    public void SetLookAtWeight(float weight, float body = 0, float head = 1, float eyes = 0, float clamp = 0.5f)
    {
        lookWeight = Maths.Clamp01(weight);
        lookBody = Maths.Clamp01(body);
        lookHead = Maths.Clamp01(head);
        lookEyes = Maths.Clamp01(eyes);
        lookClamp = Maths.Clamp01(clamp);
    }

    Quaternion GoalTurn(IKGoal goal) => Avatar ? Avatar.GoalTurns[(int)goal] : Quaternion.Identity;

    void RunIKPasses()
    {
        for (var i = 0; i < layers.Length; i++)
        {
            if (!layers[i].Layer.IKPass) continue;
            Array.Clear(goals);
            lookWeight = 0;
            if (!RunHooks(HookSet.AnimatorIK, i)) continue;
            if (lookWeight > 0) Look();
            for (var goal = 0; goal < goals.Length; goal++)
                if (goals[goal].PositionWeight > 0 || goals[goal].RotationWeight > 0) Reach((IKGoal)goal, goals[goal]);
        }
        // Read outside a pass, the goals are those of the animation.
        Array.Clear(goals);
    }

    /// <summary>Bends a limb of two bones so that its end comes to the goal; what it can't reach it points at.</summary>
    void Reach(IKGoal which, in Goal goal)
    {
        var (upperBone, lowerBone, endBone) = limbs[(int)which];
        Transform upper = GetBone(upperBone), lower = GetBone(lowerBone), end = GetBone(endBone);
        if (!upper || !lower || !end) return;

        var endRotation = end.Rotation;
        Vector3 top = upper.Position, joint = lower.Position, tip = end.Position;
        float first = (joint - top).Length(), second = (tip - joint).Length();
        if (MathF.Min(first, second) < 1e-3f) return; // scaled to nothing: the limb is off
        if (goal.PositionWeight > 0)
        {
            var target = Vector3.Lerp(tip, goal.Position, goal.PositionWeight);
            var way = target - top;
            var length = Math.Clamp(way.Length(), MathF.Abs(first - second) + 0.001f, (first + second) * 0.9995f);
            var direction = way.Normalized;
            if (direction == default) direction = (tip - top).Normalized;

            // The joint keeps to the side where the animation, or the hint, has it.
            var bend = Maths.ProjectOnPlane(Vector3.Transform(joint - top, Maths.FromTo(tip - top, direction)), direction).Normalized;
            if (goal.HintWeight > 0)
            {
                var hinted = Maths.ProjectOnPlane(goal.Hint - top, direction).Normalized;
                if (hinted != default) bend = Maths.Slerp(bend, hinted, goal.HintWeight).Normalized;
            }
            var newJoint = top + Joint(first, second, direction, length, bend);

            upper.Rotation = Maths.FromTo(joint - top, newJoint - top) * upper.Rotation;
            lower.Rotation = Maths.FromTo(end.Position - lower.Position, top + direction * length - lower.Position) * lower.Rotation;
        }
        var wanted = goal.RotationWeight > 0 ? goal.Rotation * Quaternion.Conjugate(GoalTurn(which)) : endRotation;
        wanted = Maths.Slerp(endRotation, wanted, goal.RotationWeight);
        if (which is IKGoal.LeftHand or IKGoal.RightHand) RollForearm(lower, end, wanted, goal.RotationWeight);
        end.Rotation = wanted;
    }

    /// <summary>
    /// Where the elbow or knee of a limb is, from its top, when its end lies that far along the way and it bends to that side.
    /// </summary>
    static Vector3 Joint(float first, float second, Vector3 way, float length, Vector3 bend)
    {
        var along = (length * length + first * first - second * second) / (2 * length);
        return way * along + bend * MathF.Sqrt(MathF.Max(0, first * first - along * along));
    }

    /// <summary>The forearm takes half of what the hand has to roll, or the skin would be wrung out at the wrist.</summary>
    static void RollForearm(Transform forearm, Transform hand, Quaternion wanted, float weight)
    {
        var axis = (hand.Position - forearm.Position).Normalized;
        var turn = wanted * Quaternion.Conjugate(hand.Rotation);
        var roll = Maths.Unit(new(Maths.Project(new(turn.X, turn.Y, turn.Z), axis), turn.W));
        forearm.Rotation = Maths.Slerp(Quaternion.Identity, roll, weight / 2) * forearm.Rotation;
    }

    /// <summary>Turns the spine, then neck and head, then the eyes, each by its share of the angle that is left.</summary>
    void Look()
    {
        var head = GetBone(HumanBone.Head);
        if (!head) return;
        var most = 180 * (1 - lookClamp);
        Turn(HumanBone.Spine, HumanBone.Head, lookBody * 0.33f, most);
        Turn(HumanBone.Chest, HumanBone.Head, lookBody * 0.5f, most);
        Turn(HumanBone.UpperChest, HumanBone.Head, lookBody, most);
        Turn(HumanBone.Neck, HumanBone.Head, lookHead * 0.4f, most);
        Turn(HumanBone.Head, HumanBone.Head, lookHead, most);
        Turn(HumanBone.LeftEye, HumanBone.LeftEye, lookEyes, 30);
        Turn(HumanBone.RightEye, HumanBone.RightEye, lookEyes, 30);
    }

    void Turn(HumanBone which, HumanBone looker, float share, float most)
    {
        var bone = GetBone(which);
        if (!bone || share <= 0) return;
        var eye = GetBone(looker);
        var way = lookAt - eye.Position;
        if (way.LengthSquared() < 1e-4f) return;
        var facing = Vector3.Transform(rig.Forward(looker), eye.Rotation);

        // The limit counts from where the body faces.
        var ahead = Transform.Forward;
        var angle = Maths.Angle(ahead, way);
        if (angle > most) way = Maths.Slerp(ahead, way.Normalized, most / angle);
        var turn = Maths.FromTo(facing, way);
        bone.Rotation = Maths.Slerp(Quaternion.Identity, turn, share * lookWeight) * bone.Rotation;
    }
}
