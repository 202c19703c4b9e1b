/*
 * Gives a character the body of the beast to change into, and a way to pounce with it. AddParts
 * hands the shared template to the character's shape manager, then adds cameras and an action for
 * the player, or a combo for anyone else. Wire fills that same manager with the character's other
 * systems, so AddParts must have run before it. The number Category and the names View, Eyes and
 * Beast.Shape tie the parts together: Describe writes them on the template, and the cameras,
 * action, combo and ragdoll carry the same ones. Furnish places the stone that changes its user.
 */
using static Game.Content.BeastBones;

namespace Game.Content;

/// <summary>The other body of the hero and his friends, and the stone in the dojo that lends it.</summary>
public sealed class BeastFeature : Feature
{
    const string View = "Beast", Eyes = "Beast First Person";
    /// <summary>In this category, all blows and actions that were made for two legs are refused.</summary>
    const int Category = 4;

    static SceneObject made;

    /// <summary>
    /// Built on first use and kept, so the skeleton, the settings and the ragdoll are made once for
    /// everyone.
    /// </summary>
    static SceneObject Template => made ? made : made = MakeTemplate();

    public override void AddParts(Character character)
    {
        var shapes = character.Hub.mainCustomCharacterControllerManager = character.AddBelow<customCharacterControllerManager>("Shapes");
        shapes.addNewCustomCharacterControllerToSpawn(Template, Beast.Shape);
        shapes.setCharacterModeOnRegularState = shapes.ignoreSetAIValues = character.IsPlayer;
        // Only the player gets the views and the action; the others leave here with the combo
        // alone.
        if (!character.IsPlayer)
        {
            AddPounceCombo(character);
            return;
        }

        AddView(character, View, character.View.defaultThirdPersonStateName, height: 1.35f, back: 4.8f);
        AddView(character, Eyes, character.View.defaultFirstPersonStateName, height: 1.2f, back: 0);
        AddPounce(character);
    }

    static void AddPounce(Character character)
    {
        // The action lasts 0.6 * 0.9 = 0.54 s, a little less than the clip, and the claws strike
        // at 0.3 s.
        var pounce = new CustomAction(character, BeastMoves.Pounce, BeastMoves.Pounce, CustomAction.Attack, BeastMoves.Controller)
            .Lasting(BeastMoves.PounceSeconds * 0.9f)
            .With(static step => step.removePlayerMovementInputValues = false)
            .At(BeastMoves.PounceSeconds / 2, character.Add<Claws>(), static claws => claws.Maul());

        // given for the category of the beast alone, so on two legs the action doesn't exist
        pounce.Entry.mainActionSystem = null;
        pounce.Entry.useCustomActionCategoryIDInfoList = true;
        pounce.Entry.customActionCategoryIDInfoList = [new() { categoryID = Category, mainActionSystem = pounce.Definition }];
    }

    /// <summary>Makes a combo of the pounce, the beast's only one, since an AI's brain knows nothing but combos.</summary>
    static void AddPounceCombo(Character character)
    {
        var claws = character.Add<Claws>();
        claws.Damage = 30;
        // The combo takes the whole 0.6 s of the clip, where the player's action takes 0.54; the
        // claws strike at 0.3 s in both.
        var pounce = new closeCombatSystem.combatAttackInfo
        {
            Name = BeastMoves.Pounce, attackDuration = BeastMoves.PounceSeconds, minTimeToPlayNextAttack = BeastMoves.PounceSeconds,
            useRootMotionOnAttack = true, matchPositionOffset = 1, useDamageTriggerActiveInfo = true, useEventOnAttackStart = true,
            useEventInfoList = true, eventInfoList = [new() { delayToActivate = BeastMoves.PounceSeconds / 2 }],
        };
        pounce.eventOnAttackStart.Bind(character.Get<Opponents>(), static opponents => opponents.LookAround());
        pounce.eventInfoList[0].eventToUse.Bind(claws, static claws => claws.Maul());
        character.Hub.mainCloseCombatSystem.combatTypeInfoList.Add(
            new() { Name = BeastMoves.Pounce, combatTypeID = Category, combatAttackInfoList = [pounce] });
    }

    /// <summary>
    /// The button starts the action by its name, which must stay the one that AddPounce gives it.
    /// </summary>
    public override void Bind(Character player, Bindings controls) =>
        controls.Press("Close Combat/Attack", player.Hub.mainPlayerActionSystem,
        static actions => actions.activateCustomAction(BeastMoves.Pounce));

    static void AddView(Character character, string name, string like, float height, float back)
    {
        var states = character.View.playerCameraStates;
        // The copy starts from the state named like and then gets its own name and offsets, so the
        // view for two legs keeps its values. That state must exist already, since Find gives null
        // for an unknown name.
        var view = new cameraStateInfo(states.Find(state => state.Name == like)) { Name = name };
        view.pivotPositionOffset = new(0, height, 0);
        view.camPositionOffset = new(0, 0, -back);
        states.Add(view);
    }

    public override void Wire(Character character)
    {
        var hub = character.Hub;
        var shapes = hub.mainCustomCharacterControllerManager;
        shapes.mainPlayerController = character.Controller;
        shapes.mainAnimator = character.Animator;
        shapes.customCharacterControllerParent = hub.mainIKSystem.IKBodyCOM;
        shapes.mainCapsuleCollider = character.Controller.capsule;
        shapes.mainPlayerCamera = character.View;
        shapes.mainPlayerWeaponManager = hub.mainPlayerWeaponsManager;
        shapes.mainPlayerStatesManager = hub.mainPlayerStatesManager;
        shapes.mainRagdollActivator = hub.mainRagdollActivator;
        shapes.mainCloseCombatSystem = hub.mainCloseCombatSystem;
        shapes.mainHealth = character.Health;
        shapes.mainFindObjectivesSystem = hub.mainFindObjectivesSystem;
    }

    public override void Furnish(CityPlan city)
    {
        var dojo = city.SiteOf(Places.Dojo);
        var stone = dojo.Box("Beast Stone", new(14, 0, 3), new(0.7f, 1.3f, 0.7f), Color.Hex(0x34427A), yaw: 45);
        // The band is 0.04 wider than the stone, so it stands out by 0.02 on each side. It isn't
        // solid, so only the stone is there to bump into.
        dojo.Box("Beast Stone Band", new(14, 0.95f, 3), new(0.74f, 0.14f, 0.74f), Color.Hex(0xF2762E), yaw: 45, solid: false);
        InfoPanel.At(dojo, new(15.5f, 0, 2), "The beast",
            "[Activate Device] at the stone changes you into the beast, and back. [Run] sprints, [Close Combat/Attack] pounces.");
        dojo.Spot("Before The Beast Stone", new(14, 0, 1.6f));
        Usable.AddTo(stone, "Touch", "Beast Stone").Used.Bind(stone, static (_, user) =>
        {
            var shifter = user.GetComponent<Shapeshifter>();
            // Whoever is no beast becomes one, whatever his present form; a beast turns into the
            // hero, not into the form he had before.
            shifter.Become(shifter.Current == Transformations.Beast ? Transformations.Hero : Transformations.Beast);
        });
    }

    static SceneObject MakeTemplate()
    {
        var model = SceneObject.Template(Beast.Shape);
        var beast = model.AddComponent<Beast>();
        var skin = AddBody(model);
        // The root bone is the pelvis, and its parent is the empty object over all the bones. The
        // beast's clips write to the bones but not to that object, so Beast can tilt it without
        // working against the animation.
        beast.Skeleton = skin.RootBone.Parent;
        beast.Neck = skin.Bones[Neck];
        beast.characterMeshesList = [skin.SceneObject];
        Describe(beast);
        AddRagdoll(beast, skin.Bones);
        return model;
    }

    /// <summary>A beast that only stands there.</summary>
    public static void AddFigure(SceneObject owner)
    {
        AddBody(owner);
        var animator = owner.AddComponent<Animator>();
        animator.Avatar = new Avatar { Name = Beast.Shape, IsHuman = false };
        animator.Controller = BeastMoves.Controller;
    }

    static SkinnedMeshRenderer AddBody(SceneObject model)
    {
        var skeleton = new SceneObject("Beast Skeleton", model.Transform).Transform;
        var bones = new Transform[All.Count];
        foreach (var (i, bone) in All.Index())
        {
            // All lists parents before their children, so the parent's transform is already there;
            // only the pelvis has no parent.
            bones[i] = new SceneObject(bone.Name, bone.Parent < 0 ? skeleton : bones[bone.Parent]).Transform;
            bones[i].LocalPosition = Offset(i);
        }

        var skin = new SceneObject("Beast Skin", model.Transform).AddComponent<SkinnedMeshRenderer>();
        skin.Mesh = BeastSkin.Mesh;
        // This array keeps the order of All, by which the mesh's bone weights and bind poses count
        // too.
        skin.Bones = bones;
        skin.RootBone = bones[Pelvis];
        skin.SharedMaterial = Paint.Material(Color.White);
        return skin;
    }

    static void Describe(Beast beast)
    {
        beast.originalAnimatorController = BeastMoves.Controller;
        beast.originalAvatar = new Avatar { Name = Beast.Shape, IsHuman = false };
        beast.updateForwardAmountInputValueFromPlayerController = beast.updateTurnAmountInputValueFromPlayerController = true;
        beast.updateUsingInputValueFromPlayerController = true;
        beast.animatorForwardInputLerpSpeed = 0.3f;

        // upright and stout, for a lying capsule would catch on every kerb
        beast.setCapsuleColliderValues = true;
        beast.capsuleColliderDirection = 1;
        beast.capsuleColliderHeight = 1.3f;
        // The centre lies at half the height, so the capsule ends at the ground; change both
        // together.
        beast.capsuleColliderCenter = new(0, 0.65f, 0);
        beast.capsuleColliderRadius = beast.characterRadius = 0.5f;
        beast.charactetPositionOffset = new(0, 0, -0.25f);
        beast.placeToShootOffset = 0.85f;

        beast.setNewCameraStates = true;
        beast.newCameraStateThirdPerson = View;
        beast.newCameraStateFirstPerson = Eyes;
        beast.customActionCategoryID = beast.combatTypeID = Category;
        beast.customRagdollInfoName = Beast.Shape;
        beast.playerModeName = ModesFeature.Combat;

        beast.setAIValues = true;
        beast.raycastPositionOffset = 1;
        (beast.minRandomTimeBetweenAttacks, beast.maxRandomTimeBetweenAttacks) = (1, 1.4f);
        beast.newMinDistanceToCloseCombat = 3;
        // This is also the way that the pounce clip covers: 4 m/s for 0.6 s make 2.4 m.
        beast.newMinDistanceToEnemyUsingCloseCombat = 2.4f;
    }

    static void AddRagdoll(Beast beast, Transform[] bones)
    {
        // The builder asks for arms and hips, so the front legs serve as arms and the hind legs as
        // legs. That rests on the order of Legs: 0 and 1 are front left and right, 2 and 3 hind
        // left and right.
        var ragdoll = beast.SceneObject.AddComponent<genericRagdollBuilder>();
        ragdoll.ragdollName = Beast.Shape;
        ragdoll.characterBody = beast.SceneObject;
        ragdoll.pelvis = bones[Pelvis];
        ragdoll.middleSpine = bones[Ribs];
        ragdoll.head = bones[Skull];
        (Transform, Transform) Upper(int leg) => (bones[Legs[leg].Top], bones[Legs[leg].Top + 1]);
        ((ragdoll.leftArm, ragdoll.leftElbow), (ragdoll.rightArm, ragdoll.rightElbow)) = (Upper(0), Upper(1));
        ((ragdoll.leftHips, ragdoll.leftKnee), (ragdoll.rightHips, ragdoll.rightKnee)) = (Upper(2), Upper(3));
        ragdoll.setMassOnRagdoll = true;
        ragdoll.totalMass = 110;
        ragdoll.buildRagdoll();
        // Once built, the elements are switched off again, so the beast starts out under its
        // animation.
        ragdoll.disableRagdollElements();
    }
}
