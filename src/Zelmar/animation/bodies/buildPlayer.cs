/*
 * Turns a humanoid model into the body of a character. buildCharacter checks the hub and the
 * bones, puts the model under the character in place of the old one, hands the bones round,
 * applies the settings and cleans up in finish. The public fields are both input and working state
 * of a single build: the model and the bones are emptied at its end and have to be supplied or
 * looked up again for the next. The wiring steps depend on the animator and mesh that putModelIn
 * finds, so they cannot move ahead of it.
 */
namespace Zelmar;

/// <summary>
/// Makes a humanoid model the body of a character: hands its bones to every part that needs them, and applies lists of settings.
/// It works on templates, and on characters that are not yet switched on.
/// </summary>
public partial class buildPlayer : Component
{
    /// <summary>Something that belongs on a bone.</summary>
    public class characterBodyElements
    {
        public string Name = "";
        public SceneObject element;
        public HumanBone mainBoneToPlaceElement;
        public HumanBone alternativeBoneToPlaceElement;
    }

    /// <summary>The object with the hub; this one when empty.</summary>
    public SceneObject player;
    public SceneObject grabPhysicalObject;
    public SceneObject currentCharacterModel;
    /// <summary>With an animator of its own, which knows its bones.</summary>
    public SceneObject newCharacterModel;

    /// <summary>Only a record: what is to hang on the model is given to the <see cref="bodyMountPointsSystem"/>.</summary>
    public List<characterBodyElements> characterBodyElementsList = new();

    /// <summary>
    /// A player brings the main managers into the scene and has its camera moved along with it; any
    /// other character gets weak spots instead.
    /// </summary>
    public bool buildPlayerType;
    public bool hasWeaponsEnabled;
    /// <summary>The finished character is put where the camera looks.</summary>
    public bool isInstantiated;
    public LayerMask layerToPlaceNPC;
    /// <summary>
    /// Read only by buildCharacterByButton; a direct call of buildCharacter goes by
    /// ignoreApplyCharacterSettings alone.
    /// </summary>
    public bool applyCharacterSettingsOnManualBuild;
    public bool ignoreApplyCharacterSettings;
    public EventList eventOnCreatePlayer = new();

    /// <summary>Tells of its progress. Warnings are written in any case.</summary>
    public bool showDebugPrint = true;

    /// <summary>The bones below are given, not looked for.</summary>
    public bool assignNewModelManually;
    public Transform head, neck, chest, spine, hips;
    public Transform rightLowerArm, leftLowerArm, rightHand, leftHand;
    public Transform rightLowerLeg, leftLowerLeg, rightFoot, leftFoot, rightToes, leftToes;

    playerComponentsManager currentPlayerComponentsManager;
    Animator newModelAnimator;
    SkinnedMeshRenderer currentSkinnedMeshRenderer;

    SceneObject character => player ? player : SceneObject;

    public void buildCharacterByButton()
    {
        if (!applyCharacterSettingsOnManualBuild) ignoreApplyCharacterSettings = true;
        buildCharacter();
    }

    public void buildCharacter()
    {
        var hub = currentPlayerComponentsManager = character.GetComponent<playerComponentsManager>();
        // Gives up before the character is touched: when there is no hub, when it is active in a
        // scene, or when the model is unfit. A template passes even if it counts as active.
        // modelIsFit stands last because it looks up bones and writes warnings.
        if (!hub || !character.IsTemplate && character.ActiveInHierarchy || !modelIsFit()) return;

        announce("CREATING NEW CHARACTER");
        putModelIn(hub);
        setMainBodyMountPoints();
        setPowerSettings();
        setRagdollElements();
        if (hub.mainPlayerCamera) hub.mainPlayerCamera.setHipsTransform(hips);
        setIKFootElements();
        setWeapons();
        setIKUpperBodyComponents();
        setMapSystemComponents();
        setHealthWeakSpots();
        setHeadTrackInfo();
        setPlayerControllerComponents();
        setPlayerGrabPhysicalObjectComponents();
        setPlayerCullingSystem();
        setCharacterCustomizationManager();

        // a template is in no scene yet
        if (buildPlayerType && !character.IsTemplate)
        {
            announce("Creating new player, adding all main managers into scene");
            ZLM_Utils.addAllMainManagersToScene();
        }

        // Settings follow the wiring, so that their listeners meet a character that already has
        // its new body.
        if (ignoreApplyCharacterSettings) say("Character settings not applied due to use the manual build with the ignore option active");
        else adjustSettings();
        // Has to be last: the steps above still read newCharacterModel and the bones, which are
        // emptied here.
        finish();
    }

    /// <summary>
    /// One missing bone, even a toe, is enough to refuse. The model is tested separately, because
    /// bones given by hand may be complete while the model field is empty.
    /// </summary>
    bool modelIsFit()
    {
        if (!assignNewModelManually) getCharacterBones();
        if (!checkAllBonesFound())
        {
            warn("not all bones necessary for the new player has been found, " +
                "assign them manually to make sure all of them are configured correctly");
            return false;
        }
        if (!newCharacterModel) warn("Assign the New Character Model in the inspector");
        return newCharacterModel;
    }

    void putModelIn(playerComponentsManager hub)
    {
        var model = newCharacterModel.Transform;
        newModelAnimator = newCharacterModel.GetComponent<Animator>();
        if (currentCharacterModel && currentCharacterModel != newCharacterModel)
        {
            var old = currentCharacterModel.Transform;
            // The old pose is copied only for a model whose bones were given by hand.
            if (assignNewModelManually) model.SetPositionAndRotation(old.Position, old.Rotation);

            // out of the way, so that no bone of it is taken for one of the new model; but a template's part stays out of the scene
            old.SetParent(character.IsTemplate ? SceneObject.Template(old.Name).Transform : null);
        }

        var pivot = hub.mainIKSystem && hub.mainIKSystem.IKBodyCOM ? hub.mainIKSystem.IKBodyCOM : character.Transform;
        if (model.Parent != pivot) model.SetParent(pivot);
        // Searched after the swap: with the old model still below the pivot, its mesh might be
        // found first.
        currentSkinnedMeshRenderer = pivot.GetComponentInChildren<SkinnedMeshRenderer>(includeInactive: true);

        var animator = hub.mainPlayerController.animator;
        // The character's animator takes over the model's avatar and so learns its skeleton. If
        // the model has no animator, as can happen with bones given by hand, the character's own
        // one serves the later steps.
        if (newModelAnimator) animator.Avatar = newModelAnimator.Avatar;
        else newModelAnimator = animator;
        // Comes after the new parent and avatar are set, so that the animator binds to the new
        // bones rather than the old.
        animator.Rebind();
    }

    void finish()
    {
        // The comparison matters when a character is rebuilt with the model it already has, which
        // must survive.
        if (currentCharacterModel && currentCharacterModel != newCharacterModel) SceneObject.DestroyNow(currentCharacterModel);
        currentCharacterModel = newCharacterModel;

        // the character's animator moves the bones from now on
        if (newModelAnimator.SceneObject == newCharacterModel)
        {
            // The condition spares the character's own animator, which putModelIn falls back on
            // when the model has none. It compares with newCharacterModel and so has to run before
            // that field is emptied.
            newModelAnimator.Controller = null;
            newModelAnimator.Enabled = false;
        }
        if (isInstantiated) placeCharacterInCameraPosition();

        assignNewModelManually = ignoreApplyCharacterSettings = false;
        newCharacterModel = null;
        setCharacterBones(null, null, null, null, null, null, null, null, null, null, null, null, null, null, null);
        // Listeners run when the inputs are already empty; they find the new body in
        // currentCharacterModel.
        eventOnCreatePlayer.Invoke();
        say("Check the chest up vector of the upper body rotation: it must be the chest's own axis that stands upright");
    }

    public void placeCharacterInCameraPosition()
    {
        // Follows the main camera's view to the first hit on the chosen layers; without a camera
        // or a hit nothing moves. For a player the character itself is placed, and its camera
        // object with it; otherwise it is the object that holds this component.
        var eye = Camera.Main;
        if (!eye || !Physics.Raycast(eye.Transform.Position, eye.Transform.Forward, out var hit, layerMask: layerToPlaceNPC)) return;

        (buildPlayerType ? character.Transform : Transform).Position = hit.Point;
        var view = character.GetComponent<playerController>().playerCameraGameObject;
        if (buildPlayerType && view) view.Transform.Position = hit.Point;
    }

    public void setCharacterVariables(bool characterIsPlayerType, bool hasWeapons, bool characterIsInstantiated, SceneObject newModel)
    {
        // These are inputs for the next build. A null model is taken over too and clears the one
        // set before.
        buildPlayerType = characterIsPlayerType;
        hasWeaponsEnabled = hasWeapons;
        isInstantiated = characterIsInstantiated;
        newCharacterModel = newModel;
    }

    // ---- bones

    public void getCharacterBones()
    {
        // Without a model or its animator the bones stay as they were, and checkAllBonesFound then
        // judges those.
        if (!newCharacterModel)
        {
            warn("There is not new character model to use, assign it on the inspector or select a valid model on the character creator " +
                "window");
            return;
        }
        var animator = newCharacterModel.GetComponent<Animator>();
        if (!animator)
        {
            warn("There is no animator configured in the model assigned, make sure to check that the model rig is configured as humanoid " +
                "and the model dropped in the scene has an animator component attached");
            return;
        }

        Func<HumanBone, Transform> bone = animator.GetBone;
        setCharacterBones(bone(HumanBone.Head), bone(HumanBone.Neck), bone(HumanBone.Chest), bone(HumanBone.Spine), bone(HumanBone.Hips),
            bone(HumanBone.RightLowerArm), bone(HumanBone.LeftLowerArm), bone(HumanBone.RightHand), bone(HumanBone.LeftHand),
            bone(HumanBone.RightLowerLeg), bone(HumanBone.LeftLowerLeg), bone(HumanBone.RightFoot), bone(HumanBone.LeftFoot),
            bone(HumanBone.RightToes), bone(HumanBone.LeftToes));

        // A rig may lack a neck; the head's parent then takes its place.
        if (!neck && head) neck = head.Parent;
        // Makes the spine the direct parent of the chest: in a chain Spine, Spine1, Chest, the
        // animator's Spine gives way to Spine1. If the animator knows no spine, none is derived
        // and the bone check fails.
        if (spine && chest) spine = chest.Parent;
        // After the step above the neck can be missing only if there is no head or the head has no
        // parent, so the warning names the head.
        if (!neck) warnOfMissing("head");
        if (!spine) warnOfMissing("spine");
        else if (!chest) warnOfMissing("chest");
    }

    static void warnOfMissing(string bone) =>
        warn($"no {bone} found, assign it manually to make sure all of them are configured correctly");

    public bool checkAllBonesFound() =>
        head && neck && chest && spine && hips && rightLowerArm && leftLowerArm && rightHand && leftHand &&
        rightLowerLeg && leftLowerLeg && rightFoot && leftFoot && rightToes && leftToes;

    /// <summary>
    /// Fifteen arguments of one type: a swapped pair, such as left for right, still compiles and
    /// shows only on the body. Nulls are accepted, which is how finish empties the bones.
    /// </summary>
    public void setCharacterBones(Transform newHead, Transform newNeck, Transform newChest, Transform newSpine, Transform newHips,
        Transform newRightLowerArm, Transform newLeftLowerArm, Transform newRightHand, Transform newLeftHand,
        Transform newRightLowerLeg, Transform newLeftLowerLeg, Transform newRightFoot, Transform newLeftFoot,
        Transform newRightToes, Transform newLeftToes)
    {
        head = newHead;
        neck = newNeck;
        chest = newChest;
        spine = newSpine;
        hips = newHips;
        rightLowerArm = newRightLowerArm;
        leftLowerArm = newLeftLowerArm;
        rightHand = newRightHand;
        leftHand = newLeftHand;
        rightLowerLeg = newRightLowerLeg;
        leftLowerLeg = newLeftLowerLeg;
        rightFoot = newRightFoot;
        leftFoot = newLeftFoot;
        (rightToes, leftToes) = (newRightToes, newLeftToes);
    }

    static void warn(string text) => Log.Write("WARNING: " + text);

    void say(object text)
    {
        if (showDebugPrint) Log.Write(text);
    }

    void announce(string heading)
    {
        say("\n\n");
        say(heading);
        say("\n\n");
    }
}
