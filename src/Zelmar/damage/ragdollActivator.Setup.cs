/*
 * Collects the limbs of the character's own body and lets the rest of the class work on whichever
 * body is current, its own or an extra one. OnCreate fills the empty lists from
 * mainRagdollBuilder, notes which way each pair of hips faces, selects the main body and hands its
 * limbs to the animation. Later, setCurrentRagdollInfo switches bodies by resetting to the main
 * one and then laying the chosen extra over it. The current... fields are copies made at that
 * moment, while the limb lists are looked up on each use.
 */
namespace Zelmar;

/// <summary>The body and the ragdoll built on it, and the other bodies a character can take.</summary>
public partial class ragdollActivator
{
    /// <summary>
    /// The parent of the hips, noted when a body is selected: setTransitionToRagdoll detaches the
    /// hips and then hangs them here again.
    /// </summary>
    Transform skeleton;

    /// <summary>The way the belly points, as the hips see it, by hips: models turn their bones as they like.</summary>
    readonly Dictionary<Transform, Vector3> frontOfHips = new();

    /// <summary>
    /// These three follow one flag, so currentExtraRagdollsInfo must be set whenever
    /// usingExtraRagdollActive is true.
    /// </summary>
    List<bodyPart> currentBodyParts => usingExtraRagdollActive ? currentExtraRagdollsInfo.bodyParts : bodyParts;
    List<Collider> currentColliders => usingExtraRagdollActive ? currentExtraRagdollsInfo.colliderBodyParts : colliderBodyParts;
    List<Body> currentBodies => usingExtraRagdollActive ? currentExtraRagdollsInfo.rigidbodyBodyParts : rigidbodyBodyParts;

    protected override void OnCreate()
    {
        if (!mainRagdollBuilder) mainRagdollBuilder = GetComponentInParent<ragdollBuilder>();
        if (!playerCOM && IKSystemManager) playerCOM = IKSystemManager.IKBodyCOM;
        if (mainAudioSource) deathSoundAudioElement.audioSource = mainAudioSource;
        if (deathSound) deathSoundAudioElement.clip = deathSound;

        // Lists that already have entries are kept. setKinematic pairs colliders and bodies by
        // index, so such lists must share one bone order.
        if (colliderBodyParts.Count == 0) setBodyColliderList();
        if (rigidbodyBodyParts.Count == 0) setBodyRigidbodyList();
        if (bodyParts.Count == 0) setBodyParts();
        ragdollAdded = rigidbodyBodyParts.Count > 0;

        // Has to come before useMainRagdoll, which copies hipsRigidbody into the current field.
        if (rootMotion && !hipsRigidbody) hipsRigidbody = rootMotion.GetComponent<Body>();
        rememberFront(rootMotion, Transform);
        foreach (var extra in extraRagdollsInfoList)
            rememberFront(extra.rootMotion, extra.characterBody ? extra.characterBody.Transform : Transform);
        useMainRagdoll();
        // Goes through the current lists, hence last: limbs with a body become kinematic and their
        // colliders are switched off.
        setKinematic(true);
    }

    /// <summary>A fallen body doesn't hang below its character, and its hips may hang on a spear: neither would go with it.</summary>
    protected override void OnDestroy()
    {
        // Blending back to the animation still counts as fallen here.
        if (currentState == ragdollState.animated) return;
        if (currentCharacterBody) SceneObject.Destroy(currentCharacterBody.SceneObject);
        if (currentRootMotion) SceneObject.Destroy(currentRootMotion.SceneObject);
    }

    void rememberFront(Transform hips, Transform body)
    {
        // Stored in the hips' own space, so it stays valid however they turn. If their Y axis
        // points where the body looks, the entry is (0, 1, 0).
        if (hips) frontOfHips[hips] = hips.InverseTransformDirection(body.Forward);
    }

    void useMainRagdoll()
    {
        usingExtraRagdollActive = false;
        currentExtraRagdollActiveIndex = -1;
        currentExtraRagdollsInfo = null;
        currentHipsRigidbody = hipsRigidbody;
        currentRootMotion = rootMotion;
        currentCharacterBody = characterBody ? characterBody.Transform : null;
        skeleton = rootMotion ? rootMotion.Parent : null;
    }

    public void setBodyColliderList()
    {
        colliderBodyParts.Clear();
        // One entry per bone, even an empty one, keeps index i on the same bone as in
        // rigidbodyBodyParts.
        if (mainRagdollBuilder) colliderBodyParts.AddRange(mainRagdollBuilder.bones.ConvertAll(bone => bone.boneCollider));
    }

    public void setBodyRigidbodyList()
    {
        rigidbodyBodyParts.Clear();
        if (mainRagdollBuilder) rigidbodyBodyParts.AddRange(mainRagdollBuilder.bones.ConvertAll(bone => bone.boneRigidbody));
    }

    public void setBodyParts()
    {
        bodyParts.Clear();
        // Taken from bonesTransforms rather than bones, so don't match these entries to colliders
        // by index.
        if (mainRagdollBuilder) bodyParts.AddRange(mainRagdollBuilder.bonesTransforms.ConvertAll(partOf));
    }

    static bodyPart partOf(Transform bone) => new() { name = bone.Name, transform = bone };

    public void setCharacterBody(SceneObject newCharacterBody, Animator currentAnimator)
    {
        characterBody = newCharacterBody;
        rootMotion = currentAnimator.GetBone(HumanBone.Hips);
        headTransform = currentAnimator.GetBone(HumanBone.Head);
        leftFootTransform = currentAnimator.GetBone(HumanBone.LeftFoot);
        rightFootTransform = currentAnimator.GetBone(HumanBone.RightFoot);

        if (rootMotion) hipsRigidbody = currentHipsRigidbody = rootMotion.GetComponent<Body>();
        currentRootMotion = rootMotion;
        if (characterBody) currentCharacterBody = characterBody.Transform;
        rememberFront(rootMotion, Transform);
    }

    // ---- other bodies

    /// <summary>One that has the name already is replaced.</summary>
    public void addNewExtraRagdollInfo(SceneObject newCharacterBody, string ragdollName, List<Transform> bonesList,
        List<Body> rigidbodyList, List<Collider> colliderList, Transform hipsTransform, float rotationYOffsetValue,
        bool addingRagdollOnEditorTime)
    {
        // A known entry is refilled in place, so if it is the current one, its new limb lists
        // count at once.
        var info = extraRagdollsInfoList.Find(extra => extra.Name == ragdollName);
        if (info is null) extraRagdollsInfoList.Add(info = new() { Name = ragdollName });

        if (hipsTransform) info.hipsRigidbody = hipsTransform.GetComponent<Body>();
        info.characterBody = newCharacterBody;
        info.rootMotion = hipsTransform;
        // Both lists are kept by reference and must run in the same bone order.
        info.colliderBodyParts = colliderList;
        info.rigidbodyBodyParts = rigidbodyList;
        info.bodyParts = bonesList.ConvertAll(partOf);
        info.rotationYOffset = rotationYOffsetValue;
        rememberFront(hipsTransform, newCharacterBody ? newCharacterBody.Transform : Transform);
        if (addingRagdollOnEditorTime) Log.Write($"Extra ragdoll added {ragdollName}");
    }

    /// <summary>An unknown or empty name brings the character's own body back.</summary>
    public void setCurrentRagdollInfo(string ragdollName)
    {
        // Resetting first means that an extra without a characterBody or rootMotion keeps the main
        // body's transform or skeleton.
        useMainRagdoll();

        // With extras A and B, "B" gives 1, while "C" gives -1 and leaves the main body selected.
        var index = string.IsNullOrEmpty(ragdollName) ? -1 : extraRagdollsInfoList.FindIndex(extra => extra.Name == ragdollName);
        if (index >= 0)
        {
            var info = extraRagdollsInfoList[index];
            foreach (var extra in extraRagdollsInfoList) extra.isCurrentRagdoll = extra == info;
            usingExtraRagdollActive = true;
            currentExtraRagdollActiveIndex = index;
            currentExtraRagdollsInfo = info;
            currentHipsRigidbody = info.hipsRigidbody;
            currentRootMotion = info.rootMotion;
            if (info.characterBody) currentCharacterBody = info.characterBody.Transform;
            if (info.rootMotion) skeleton = info.rootMotion.Parent;
        }

        // Runs after either outcome, so the camera also gets the main hips back.
        if (currentHipsRigidbody && cameraManager) cameraManager.hipsTransform = currentHipsRigidbody.Transform;
    }
}
