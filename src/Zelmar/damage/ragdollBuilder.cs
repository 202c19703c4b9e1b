/*
 * Gives a character's bones the physics to go limp, and takes it off again. The main path is
 * createRagdoll: it finds or accepts the bones, strips what they carried, gets shapes and joints
 * from ragdollSkeleton, adds the bodies itself, and then has the activator collect its parts
 * again. The list bones describes what the last build made, while bonesTransforms remembers which
 * transforms to strip at the next build or removal. The animator is a gate: without it nothing is
 * built, stripped or switched, even with bones assigned by hand.
 */
namespace Zelmar;

/// <summary>
/// Makes a human body fall: gives eleven of its bones a shape, a weight and a joint, and hands them to the
/// character's <see cref="ragdollActivator"/>.
/// </summary>
public class ragdollBuilder : Component
{
    public Animator animator;
    public ragdollActivator mainRagdollActivator;

    /// <summary>Takes the bones below as they are, instead of asking the animator for them. For one build.</summary>
    public bool assignBonesManually;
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

    public float totalMass;
    /// <summary>Every bone weighs the whole, instead of its share.</summary>
    public bool setSameMassToEachBone;
    /// <summary>
    /// Shares of totalMass in percent; those of legs and arms count for each side. The defaults add
    /// up to the whole: 20 + 2 * (9 + 8 + 7 + 6) + 10 + 10 = 100.
    /// </summary>
    public float hipsMassPercentage = 20;
    public float upperLegsMassPercentage = 9;
    public float lowerLegsMassPercentage = 8;
    public float upperArmsMassPercentage = 7;
    public float lowerArmsMassPercentage = 6;
    public float spineMassPercentage = 10;
    public float headMassPercentage = 10;

    /// <summary>The radius of a limb for each metre of its length.</summary>
    public float upperLegsScale = 0.2f;
    public float lowerLegsScale = 0.2f;
    public float upperArmsScale = 0.25f;
    public float lowerArmsScale = 0.2f;
    /// <summary>Of both boxes of the torso.</summary>
    public float spineScale = 1;

    public EventList eventOnCreateRagdoll = new();

    public bool ragdollAdded;
    public List<boneParts> bones = new();
    public List<Transform> bonesTransforms = new();

    public class boneParts
    {
        public string name = "";
        public Transform boneTransform;
        public Collider boneCollider;
        public Body boneRigidbody;
        public CharacterJoint joint;
        public float mass;
    }

    public void getAnimator(Animator anim) => animator = anim;
    public void setRagdollActivator(ragdollActivator newRagdollActivator) => mainRagdollActivator = newRagdollActivator;

    /// <summary>Replaces the ragdoll that is there. False, with a line in the log, when bones are missing.</summary>
    public bool createRagdoll()
    {
        // Without an animator build is not entered, so the old ragdoll and both lists stay as they
        // are. The activator is refreshed after a failure too, and bones assigned by hand count
        // for this one call, whatever its result.
        var created = animator && build();
        updateRagdollActivatorParts();
        assignBonesManually = false;
        return created;
    }

    bool build()
    {
        // Copied before the clear, because it is the record of the bones dressed by the previous
        // build. If the animator now yields other bones, the old ones are still stripped below.
        var before = bonesTransforms.ToArray();
        bones.Clear();
        bonesTransforms.Clear();
        if (!assignBonesManually) findBones();
        if (!checkAllBonesFound())
        {
            ragdollSkeleton.reportMissingBones();
            return false;
        }

        addBonesTransforms();
        foreach (var bone in before.Concat(bonesTransforms).Distinct())
            if (bone) ragdollSkeleton.strip(bone);

        var skeleton = new ragdollSkeleton(pelvis, leftHips, leftKnee, rightHips, rightKnee, leftArm, leftElbow, rightArm, rightElbow,
            middleSpine, head);
        // The order from here on matters. Torso and head shapes come before the loop, and a
        // capsule before its bone's entry, because GetComponent<Collider> must already find them.
        // Each body comes before its joint, and parents come first in limbs, because addJoint
        // connects to the Body on the parent.
        skeleton.addTorso(spineScale);
        skeleton.addHead();
        for (var i = 0; i < skeleton.limbs.Length; i++)
        {
            var limb = skeleton.limbs[i];
            // Looked up by the name without its side, so left and right get the same measures.
            // "middle Spine" falls to the last case, and a scale of 0 goes to bones without a
            // capsule, where it isn't read.
            var (massPercentage, scale) = measuresOf(limb.name);
            if (limb.isCapsule) skeleton.addCapsule(i, scale);
            var body = limb.bone.SceneObject.AddComponent<Body>();
            // With a totalMass of 70 the pelvis gets 70 * 20 / 100 = 14 and each upper leg 6.3.
            body.Mass = setSameMassToEachBone ? totalMass : totalMass * massPercentage / 100;

            bones.Add(new()
            {
                name = limb.fullName,
                boneTransform = limb.bone,
                boneCollider = limb.bone.GetComponent<Collider>(),
                boneRigidbody = body,
                joint = limb.parent < 0 ? null : skeleton.addJoint(i),
                mass = body.Mass,
            });
        }
        foreach (var bone in bones)
            if (bone.joint) bone.joint.EnableProjection = true;

        // Set before the event so that listeners see it. They still run ahead of the activator's
        // refresh, which createRagdoll does after build returns.
        ragdollAdded = true;
        eventOnCreateRagdoll.Invoke();
        return true;
    }

    (float massPercentage, float scale) measuresOf(string limbName) => limbName switch
    {
        "pelvis" => (hipsMassPercentage, 0),
        "hips" => (upperLegsMassPercentage, upperLegsScale),
        "knee" => (lowerLegsMassPercentage, lowerLegsScale),
        "arm" => (upperArmsMassPercentage, upperArmsScale),
        "elbow" => (lowerArmsMassPercentage, lowerArmsScale),
        "head" => (headMassPercentage, 0),
        _ => (spineMassPercentage, 0),
    };

    /// <summary>
    /// Leaves both lists filled, so a later build still knows these bones and strips them again.
    /// </summary>
    public bool removeRagdoll()
    {
        if (!animator) return false;
        foreach (var bone in bonesTransforms)
            if (bone) ragdollSkeleton.strip(bone);
        ragdollAdded = false;
        return true;
    }

    /// <summary>And forgets the bones.</summary>
    public bool removeRagdollFromEditor()
    {
        // Has to run before the clearing, since it goes through bonesTransforms.
        removeRagdoll();
        bones.Clear();
        bonesTransforms.Clear();
        updateRagdollActivatorParts();
        return true;
    }

    // ---- bones

    public void getCharacterBones()
    {
        findBones();
        if (animator) addBonesTransforms();
    }

    void findBones()
    {
        if (!animator)
        {
            Log.Write("WARNING: animator not assigned for the ragdoll builder\n");
            return;
        }

        pelvis = animator.GetBone(HumanBone.Hips);
        leftHips = animator.GetBone(HumanBone.LeftUpperLeg);
        leftKnee = animator.GetBone(HumanBone.LeftLowerLeg);
        rightHips = animator.GetBone(HumanBone.RightUpperLeg);
        rightKnee = animator.GetBone(HumanBone.RightLowerLeg);
        leftArm = animator.GetBone(HumanBone.LeftUpperArm);
        leftElbow = animator.GetBone(HumanBone.LeftLowerArm);
        rightArm = animator.GetBone(HumanBone.RightUpperArm);
        rightElbow = animator.GetBone(HumanBone.RightLowerArm);
        middleSpine = animator.GetBone(HumanBone.Chest);
        head = animator.GetBone(HumanBone.Head);
    }

    public bool checkAllBonesFound() =>
        pelvis && leftHips && leftKnee && rightHips && rightKnee && leftArm && leftElbow && rightArm && rightElbow && middleSpine && head;

    /// <summary>
    /// Appends to what is there: build empties the list first, while calling getCharacterBones
    /// twice leaves 22 entries, folded to eleven by the Distinct of the next build.
    /// </summary>
    public void addBonesTransforms() =>
        bonesTransforms.AddRange([pelvis, leftHips, leftKnee, rightHips, rightKnee, leftArm, leftElbow, rightArm, rightElbow,
        middleSpine, head]);

    public void updateRagdollActivatorParts()
    {
        if (!mainRagdollActivator) return;
        mainRagdollActivator.setBodyColliderList();
        mainRagdollActivator.setBodyRigidbodyList();
        mainRagdollActivator.setBodyParts();
        Log.Write("Ragdoll Activator components assigned and updated");
    }

    // ---- colliders

    public void enableRagdollColliders() => setRagdollCollidersState(true);
    public void disableRagdollColliders() => setRagdollCollidersState(false);

    public void setRagdollCollidersState(bool state)
    {
        if (!animator) return;
        foreach (var bone in bones)
            if (bone.boneCollider) bone.boneCollider.Enabled = state;
    }
}
