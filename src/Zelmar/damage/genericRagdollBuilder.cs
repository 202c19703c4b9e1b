namespace Zelmar;

/// <summary>
/// Builds the ragdoll of a body that a character can take instead of its own, and registers it under a name with the
/// character's <see cref="ragdollActivator"/>.
/// </summary>
public class genericRagdollBuilder : Component
{
    public string ragdollName = "New Ragdoll";
    public ragdollActivator mainRagdollActivator;
    public SceneObject characterBody;

    public Transform pelvis;
    public Transform leftHips;
    public Transform leftKnee;
    public Transform rightHips;
    public Transform rightKnee;
    public Transform leftArm;
    public Transform leftElbow;
    public Transform rightArm;
    public Transform rightElbow;
    public Transform middleSpine;
    public Transform head;
    /// <summary>For a model whose bones are numbered the other way round.</summary>
    public bool flipForward;
    /// <summary>Degrees between where this body looks and where the character does.</summary>
    public float rotationYOffset;

    /// <summary>Off: all bones weigh the same.</summary>
    public bool setMassOnRagdoll;
    public float totalMass = 20;

    public bool useListToIgnoreOnRagdollActivated;
    public List<Collider> colliderListToIgnoreOnRagdollActivated = new();

    public EventList<List<Transform>> eventToSentBonesList = new();

    public List<BoneInfo> bones = new();
    public bool ragdollActivated;

    public class BoneInfo
    {
        public string name = "";
        public Transform anchor;
        public CharacterJoint joint;
    }

    public void buildRagdoll()
    {
        if (!checkAllBonesFound())
        {
            ragdollSkeleton.reportMissingBones();
            return;
        }

        removeRagdoll();
        if (CheckConsistency() is not "" and var fault) Log.Warning(fault);
        var skeleton = new ragdollSkeleton(pelvis, leftHips, leftKnee, rightHips, rightKnee, leftArm, leftElbow, rightArm, rightElbow,
            middleSpine, head, flipForward);
        skeleton.addTorso(1);
        skeleton.addHead();
        var bodies = new List<Body>();
        for (var i = 0; i < skeleton.limbs.Length; i++)
        {
            var limb = skeleton.limbs[i];
            var (density, scale) = measuresOf(limb.name);
            if (limb.isCapsule) skeleton.addCapsule(i, scale);
            var body = limb.bone.SceneObject.AddComponent<Body>();
            if (setMassOnRagdoll) body.Mass = density;
            bodies.Add(body);

            var joint = limb.parent < 0 ? null : skeleton.addJoint(i);
            if (joint) joint.EnablePreprocessing = false;
            bones.Add(new() { name = titleOf(limb.fullName), anchor = limb.bone, joint = joint });
        }

        var summedMass = bodies.Sum(body => body.Mass);
        if (setMassOnRagdoll)
            foreach (var body in bodies) body.Mass *= totalMass / summedMass;

        updateRagdollActivatorParts(true);
    }

    static (float density, float radiusScale) measuresOf(string limbName) => limbName switch
    {
        "hips" => (1.5f, 0.3f),
        "knee" => (1.5f, 0.25f),
        "arm" => (1, 0.25f),
        "elbow" => (1, 0.2f),
        "head" => (1, 1),
        _ => (2.5f, 1),
    };

    static string titleOf(string name) => string.Join(' ', name.Split(' ').Select(word => char.ToUpperInvariant(word[0]) + word[1..]));

    /// <summary>Clears the whole body: it may come with a ragdoll from elsewhere.</summary>
    public void removeRagdoll()
    {
        foreach (var bone in bones)
            if (bone.anchor) ragdollSkeleton.strip(bone.anchor);
        bones.Clear();
        if (!characterBody) return;
        foreach (var part in characterBody.GetComponentsInChildren<Transform>(true)) ragdollSkeleton.strip(part);
    }

    /// <summary>What is wrong with the bones as they are assigned; empty when nothing is.</summary>
    public string CheckConsistency()
    {
        (string name, Transform bone)[] assigned =
        [
            ("Pelvis", pelvis), ("Left Hips", leftHips), ("Right Hips", rightHips), ("Left Knee", leftKnee), ("Right Knee", rightKnee),
            ("Middle Spine", middleSpine), ("Left Arm", leftArm), ("Right Arm", rightArm), ("Left Elbow", leftElbow),
            ("Right Elbow", rightElbow), ("Head", head),
        ];
        var names = new Dictionary<Transform, string>();
        foreach (var (name, bone) in assigned)
            if (bone && !names.TryAdd(bone, name)) return $"{name} and {names[bone]} may not be assigned to the same bone.";
        foreach (var (name, bone) in assigned)
            if (!bone) return $"{name} has not been assigned yet.\n";
        return "";
    }

    public bool checkAllBonesFound() =>
        pelvis && leftHips && leftKnee && rightHips && rightKnee && leftArm && leftElbow && rightArm && rightElbow && middleSpine && head;

    /// <summary>Takes over a ragdoll that the model already has.</summary>
    public void getRagdollElementsOnBoneListManually()
    {
        bones.Clear();
        if (characterBody)
            foreach (var body in characterBody.GetComponentsInChildren<Body>(true))
                bones.Add(new() { name = $"Bone {bones.Count + 1}", anchor = body.Transform, joint = body.GetComponent<CharacterJoint>() });
        updateRagdollActivatorParts(true);
    }

    // ---- the character that wears this body

    public void updateRagdollActivatorPatsIngame() => updateRagdollActivatorParts(false);

    public void updateRagdollActivatorParts(bool addingRagdollOnEditorTime)
    {
        if (!mainRagdollActivator) return;

        var transforms = bones.ConvertAll(bone => bone.anchor);
        var bodies = transforms.ConvertAll(bone => bone ? bone.GetComponent<Body>() : null);
        bodies.RemoveAll(body => !body);
        var colliders = bodies.ConvertAll(body => body.GetComponent<Collider>());
        mainRagdollActivator.addNewExtraRagdollInfo(characterBody, ragdollName, transforms, bodies, colliders, pelvis, rotationYOffset,
            addingRagdollOnEditorTime);
        if (addingRagdollOnEditorTime) Log.Write("Ragdoll Activator components assigned and updated");
    }

    public void activateEventToSendBonesList() => eventToSentBonesList.Invoke(bones.ConvertAll(bone => bone.anchor));

    // ---- falling by itself, without a character

    /// <summary>Lets the body go, once.</summary>
    public void activateRagdollState()
    {
        if (ragdollActivated) return;
        ragdollActivated = true;

        setActiveRagdollElements(true);
        foreach (var bone in bones)
        {
            if (!bone.anchor) continue;
            bone.anchor.SceneObject.Layer = Layers.IgnoreRaycast;
            var collider = bone.anchor.GetComponent<Collider>();
            if (!useListToIgnoreOnRagdollActivated || !collider) continue;
            foreach (var other in colliderListToIgnoreOnRagdollActivated)
                if (other) Physics.IgnoreCollision(other, collider);
        }
        if (characterBody) characterBody.Transform.SetParent(null);
    }

    public void enableRagdollElements() => setActiveRagdollElements(true);
    public void disableRagdollElements() => setActiveRagdollElements(false);

    public void setActiveRagdollElements(bool state)
    {
        foreach (var bone in bones)
        {
            if (!bone.anchor) continue;
            if (bone.anchor.GetComponent<Collider>() is { } collider) collider.Enabled = state;
            if (bone.anchor.GetComponent<Body>() is { } body) body.IsKinematic = !state;
        }
    }
}
