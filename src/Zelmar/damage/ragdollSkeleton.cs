namespace Zelmar;

/// <summary>
/// The eleven bones that fall, as both ragdoll builders see them: which hangs on which, how each may bend, and what
/// shape it gets. Models turn their bones as they like, so all axes are worked out from where the bones stand.
/// </summary>
class ragdollSkeleton
{
    /// <summary>A bone with its joint's limits, degrees. The axes are the world's at building time.</summary>
    public record class limb(string name, string side, Transform bone, int parent, bool isCapsule = false, Vector3 twistAxis = default,
        Vector3 swingAxis = default, float lowTwist = 0, float highTwist = 0, float swing = 0, float swing2 = 0)
    {
        public string fullName => side == "" ? name : side + " " + name;
    }

    readonly Transform pelvis, middleSpine, head;
    readonly Transform[] torsoCorners;
    /// <summary>Every bone after its parent.</summary>
    public readonly limb[] limbs;

    public ragdollSkeleton(Transform pelvis, Transform leftHips, Transform leftKnee, Transform rightHips, Transform rightKnee,
        Transform leftArm, Transform leftElbow, Transform rightArm, Transform rightElbow, Transform middleSpine, Transform head,
        bool flipForward = false)
    {
        this.pelvis = pelvis;
        this.middleSpine = middleSpine;
        this.head = head;
        torsoCorners = [leftHips, rightHips, leftArm, rightArm];

        var localUp = dominantAxis(pelvis.InverseTransformPoint(head.Position));
        var localRight = dominantAxis(Maths.ProjectOnPlane(pelvis.InverseTransformPoint(rightElbow.Position), localUp));
        var localForward = Vector3.Cross(localRight, localUp) * (flipForward ? -1 : 1);
        var (right, up, forward) = (pelvis.TransformDirection(localRight), pelvis.TransformDirection(localUp),
            pelvis.TransformDirection(localForward));

        limbs =
        [
            new("pelvis", "", pelvis, -1),
            new("hips", "left", leftHips, 0, true, right, forward, -20, 70, 30),
            new("hips", "right", rightHips, 0, true, right, forward, -20, 70, 30),
            new("knee", "left", leftKnee, 1, true, right, forward, -80, 0),
            new("knee", "right", rightKnee, 2, true, right, forward, -80, 0),
            new("middle Spine", "", middleSpine, 0, false, right, forward, -20, 20, 10),
            shoulder("left", leftArm, leftElbow),
            shoulder("right", rightArm, rightElbow),
            elbow("left", leftArm, leftElbow, 6),
            elbow("right", rightArm, rightElbow, 7),
            new("head", "", head, 5, false, right, forward, -40, 25, 25),
        ];

        // arms follow where they point: models rest with them lowered, spread or half way
        limb shoulder(string side, Transform arm, Transform elbow) =>
            new("arm", side, arm, 5, true, (elbow.Position - arm.Position).Normalized, forward, -40, 40, 70, 80);
        limb elbow(string side, Transform arm, Transform elbow, int parent) =>
            new("elbow", side, elbow, parent, true, Vector3.Cross(forward, elbow.Position - arm.Position).Normalized, forward, 0, 130);
    }

    // ---- shapes

    /// <summary>A capsule down the limb, to the next joint; for the last one, to the tip of whatever hangs on it.</summary>
    public void addCapsule(int index, float radiusPerMetre)
    {
        var (bone, parent) = (limbs[index].bone, limbs[limbs[index].parent].bone);
        var next = Array.Find(limbs, other => other.parent == index)?.bone;
        var way = bone.InverseTransformPoint(next ? next.Position : bone.Position * 2 - parent.Position);
        var direction = way.Normalized;
        var length = next || bone.ChildCount == 0
            ? way.Length()
            : bone.GetComponentsInChildren<Transform>(true).Max(tip => Vector3.Dot(bone.InverseTransformPoint(tip.Position), direction));

        var capsule = bone.SceneObject.AddComponent<CapsuleCollider>();
        capsule.Direction = direction;
        capsule.Centre = direction * length / 2;
        capsule.Height = length;
        capsule.Radius = length * radiusPerMetre;
    }

    /// <summary>Two boxes between the legs and the arms, one below the chest bone and one above.</summary>
    public void addTorso(float scale)
    {
        addBox(pelvis, middleSpine, false, scale);
        addBox(middleSpine, middleSpine, true, scale);
    }

    void addBox(Transform bone, Transform cut, bool below, float scale)
    {
        var bounds = new Bounds(Vector3.Zero, Vector3.Zero);
        foreach (var corner in torsoCorners) bounds.Encapsulate(bone.InverseTransformPoint(corner.Position));
        var size = bounds.Size;
        var (thinnest, longest) = (0, 0);
        for (var i = 1; i < 3; i++)
        {
            if (size[i] < size[thinnest]) thinnest = i;
            if (size[i] > size[longest]) longest = i;
        }
        size[thinnest] = size[longest] / 2;
        bounds.Size = size;

        // one end of the box is moved to the bone that cuts it
        var (min, max) = (bounds.Min, bounds.Max);
        var maxIsHigher = bone.TransformPoint(max).Y > bone.TransformPoint(min).Y;
        if (maxIsHigher != below) max[longest] = bone.InverseTransformPoint(cut.Position)[longest];
        else min[longest] = bone.InverseTransformPoint(cut.Position)[longest];

        var box = bone.SceneObject.AddComponent<BoxCollider>();
        box.Centre = (min + max) / 2;
        box.Size = Vector3.Abs(max - min) * scale;
    }

    /// <summary>As big as the shoulders are wide, away from the pelvis.</summary>
    public void addHead()
    {
        var radius = Vector3.Distance(torsoCorners[2].Position, torsoCorners[3].Position) / 4;
        var (axis, distance) = dominant(head.InverseTransformPoint(pelvis.Position));
        var sphere = head.SceneObject.AddComponent<SphereCollider>();
        sphere.Radius = radius;
        sphere.Centre = unit(axis) * (distance > 0 ? -radius : radius);
    }

    // ---- joints

    public CharacterJoint addJoint(int index)
    {
        var limb = limbs[index];
        var joint = limb.bone.SceneObject.AddComponent<CharacterJoint>();
        joint.Axis = limb.bone.InverseTransformDirection(limb.twistAxis);
        joint.SwingAxis = limb.bone.InverseTransformDirection(limb.swingAxis);
        joint.Anchor = Vector3.Zero;
        joint.LowTwistLimit = limb.lowTwist;
        joint.HighTwistLimit = limb.highTwist;
        joint.Swing1Limit = limb.swing;
        joint.Swing2Limit = limb.swing2;
        joint.ConnectedBody = limbs[limb.parent].bone.GetComponent<Body>();
        return joint;
    }

    /// <summary>What a builder, this one or another, has put on a bone.</summary>
    public static void strip(Transform bone)
    {
        foreach (var joint in bone.GetComponents<Joint>()) SceneObject.DestroyNow(joint);
        foreach (var body in bone.GetComponents<Body>()) SceneObject.DestroyNow(body);
        foreach (var collider in bone.GetComponents<Collider>()) SceneObject.DestroyNow(collider);
    }

    public static void reportMissingBones() =>
        Log.Write("WARNING: not all bones necessary for the ragdoll of the new player has been found, assign them manually on the top " +
        "part to make sure all of them are configured correctly\n");

    // ---- axes

    /// <summary>The axis along which a point lies furthest, and how far.</summary>
    static (int axis, float distance) dominant(Vector3 point)
    {
        var axis = 0;
        if (MathF.Abs(point.Y) > MathF.Abs(point.X)) axis = 1;
        if (MathF.Abs(point.Z) > MathF.Abs(point[axis])) axis = 2;
        return (axis, point[axis]);
    }

    static Vector3 dominantAxis(Vector3 point)
    {
        var (axis, distance) = dominant(point);
        return unit(axis) * (distance > 0 ? 1 : -1);
    }

    static Vector3 unit(int axis) => axis switch { 0 => Vector3.UnitX, 1 => Vector3.UnitY, _ => Vector3.UnitZ };
}
