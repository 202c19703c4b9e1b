/*
 * Equips a character, hero or AI, to fight with the weapons in Arms. Clips are registered before
 * the animator states that look them up by name; AddParts then creates the components, and Wire
 * connects them to each other and to parts of other features, such as the fists' Boxer and audio
 * source. The hero alone gets throwing, aimed cuts, the inventory, wear on weapons and key
 * bindings, while an AI swings announced versions of the blows and drops its weapon when it dies.
 * Blow and guard names link clip, state and action, so they must match throughout.
 */
using Kind = Zelmar.grabbedObjectMeleeAttackSystem.grabbedWeaponInfo;

namespace Game.Content;

/// <summary>Bats, blades, shields and the hammer that comes back. Whoever has it needs fists too: it closes in the way they do.</summary>
public sealed class MeleeFeature : Feature
{
    /// <summary>The types of attack.</summary>
    public const string Regular = "Regular", Heavy = "Heavy", InTheAir = "In The Air";

    /// <summary>What an AI has in its hand from the start.</summary>
    public Arm Holds { get; init; }
    /// <summary>Times the damage that its weapons do in the hero's hands.</summary>
    public float Strength { get; init; } = 1;

    /// <summary>
    /// Weapons share blows: Slash is in the combo of all five. Without DistinctBy its clip, state
    /// and action would be added once per weapon.
    /// </summary>
    static IEnumerable<Blow> BlowsOf(bool announced) =>
        Arms.All.SelectMany(arm => Smithy.BlowsOf(arm, announced)).DistinctBy(static blow => blow.Name);

    /// <summary>
    /// Clips and states cover the hero's blows and the AI's. AddActions takes just the set that its
    /// character uses.
    /// </summary>
    static IEnumerable<Blow> AllBlows => BlowsOf(announced: false).Concat(BlowsOf(announced: true));

    /// <summary>
    /// The name serves clip, state and action, the ID tells the melee system which guard is up.
    /// WireBlock needs both.
    /// </summary>
    static readonly (string Name, int ID)[] guards = [(Swings.Block, Smithy.WeaponBlockID), (Swings.ShieldBlock, Smithy.ShieldBlockID)];

    /// <summary>
    /// Carry.None is left out on purpose: it is the empty "Free" state in AddCarrying, and has no
    /// clip.
    /// </summary>
    static readonly Carry[] carries = [Carry.Lowered, Carry.Shouldered, Carry.Shield];

    public override void AddClips()
    {
        foreach (var blow in AllBlows) Moves.Add(blow.Name, blow.Record);
        foreach (var (name, _) in guards)
        {
            // The clip is chosen by comparing names, so a third guard added to the list would get
            // the weapon's pose, not the shield's.
            Moves.Add(name, () => Swings.Blocking(shield: name == Swings.ShieldBlock));
            Moves.Add(name + Swings.Hit, () => Swings.Jarred(shield: name == Swings.ShieldBlock));
        }
        Moves.Add(Swings.Draw, Swings.ToTheBack);
        Moves.Add(Swings.Throw, Swings.Throwing);
        Moves.Add(Swings.Call, Swings.Calling);
        Moves.Add(Swings.Catch, Swings.Catching);
        Moves.Add(Swings.Channel, Swings.Channelling);
        foreach (var carry in carries) Moves.Add($"Carry {carry}", () => Swings.Carrying(carry));
        AimedCuts.AddClips();
    }

    public override void AddStates(HumanController animator)
    {
        AimedCuts.AddState(animator);
        // A blow in the air takes the upper body only and leaves the legs to the jump; the others
        // move the whole body.
        foreach (var blow in AllBlows) animator.Action(blow.Name, upperBody: blow.InTheAir);
        foreach (var name in new[] { Swings.Draw, Swings.Throw, Swings.Call, Swings.Catch, Swings.Channel })
            animator.Action(name, upperBody: true);
        foreach (var (name, _) in guards)
        {
            // A blow against the guard plays this. From 0.5 on it returns to standing if no action
            // is active, that is, if the guard was dropped meanwhile. Otherwise it runs on to 0.9
            // and goes back into the guard.
            var jarred = animator.Body.State(name + Swings.Hit, Moves.Get(name + Swings.Hit));
            jarred.To(animator.Grounded, 0.2f).After(0.5f).Unless("Action Active");
            jarred.To(animator.Action(name), 0.1f).After(0.9f);
        }
        AddCarrying(animator.Controller, Handling.RightArm, HumanBone.RightUpperArm);
        AddCarrying(animator.Controller, Handling.LeftArm, HumanBone.LeftUpperArm);
    }

    static void AddCarrying(AnimatorController controller, string number, HumanBone arm)
    {
        // A layer for one arm, driven by the number that Handling sets. Free has no motion, so the
        // arm follows the layers below.
        var layer = controller.Ints(number).Layer($"Carrying {arm}", new(arm));
        var free = layer.State("Free", null);
        foreach (var carry in carries)
        {
            var held = layer.State($"Carry {carry}", Moves.Get($"Carry {carry}"));
            // A change of carry passes through Free. From Lowered (1) to Shouldered (2), the first
            // state leaves because the number is no longer 1, then Free enters the second because
            // it is 2.
            free.To(held, 0.3f).Equal(number, (int)carry);
            // Letting go is much faster than taking hold, because Handling resets the number as a
            // blow starts and the arm has to be free for it.
            held.To(free, 0.08f).NotEqual(number, (int)carry);
        }
    }

    public override void AddItems(Catalog catalog)
    {
        // The item's name is the one under which AddCarrier registers the prefab, so that a stored
        // item can become a weapon in the hand.
        foreach (var arm in Arms.All)
            catalog.AddMeleeWeapon(arm.Name, arm.Description, Smithy.Model(arm.Name, arm.Shape), arm.Weight).useDurability = true;
        // with its face to whoever looks at its icon
        var shield = Smithy.Model("Shown Shield", static mesh => Arms.DrawShield(mesh.At(Vector3.Zero, Quaternion.Euler(-90, 0, 0))));
        catalog.AddShield(Arms.Shield, "Stops what a blade cannot.", shield, weight: 4).useDurability = true;
        ViperOil.Enter(catalog);
    }

    static void WireInventory(Character player, meleeWeaponsGrabbedManager carrier, Wielder wielder)
    {
        carrier.mainInventoryManager = player.Hub.mainInventoryManager;
        carrier.storePickedWeaponsOnInventory = true;
        // Using a melee weapon from a quick slot also brings him into melee mode.
        player.Get<inventoryQuickAccessSlotsSystem>().eventToSetMeleeWeaponsMode.Bind(wielder, static wielder => wielder.EnterMode());
        InventoryFeature.Give(player, Arms.Bat.Name, quickSlot: 3);
        InventoryFeature.Give(player, Arms.Sword.Name, quickSlot: 4);
    }

    /// <summary>
    /// Only creates parts and sets what this character already has. References to other features
    /// wait for Wire, which finds these parts through the hub, so the hub's fields must be filled
    /// here.
    /// </summary>
    public override void AddParts(Character character)
    {
        var melee = character.Hub.mainGrabbedObjectMeleeAttackSystem = character.Add<grabbedObjectMeleeAttackSystem>();
        melee.playerControllerGameObject = character.Body;
        melee.mainPlayerController = character.Controller;
        melee.playerInput = character.Input;
        melee.mainAnimator = character.Animator;
        melee.mainHealth = character.Health;
        melee.mainCameraTransform = character.View.mainCameraTransform;
        melee.useAttackTypes = true;
        melee.meleeAttackTypes = [Regular, Heavy];
        melee.generalAttackDamageMultiplier = Strength;
        // An AI has to stand on the ground to strike; the hero may do so in a jump.
        melee.playerOnGroundToActivateAttack = !character.IsPlayer;
        // AddActions gives an AI no action for drawing or sheathing, so it must change weapons
        // without one.
        melee.ignoreUseDrawKeepWeaponAnimation = !character.IsPlayer;
        melee.useCustomIgnoreTags = true;
        melee.surfaceInfoOnMeleeAttackList = Impacts.Surfaces();

        (melee.rightHandMountPoint, melee.leftHandMountPoint) = (Grasp.In(character, right: true), Grasp.In(character, right: false));
        // The strap sits on the forearm, not in the fist, and its place is told as the arm hangs.
        melee.shieldLeftHandMountPoint =
            Grasp.On(character, HumanBone.LeftLowerArm, "Shield Strap", new(-0.065f, -0.17f, 0), Quaternion.Euler(0, -90, 0));
        // Baldric shows and hides this mount together with the sword on his back.
        melee.shieldBackMountPoint =
            Marks.Put("Shield Sling", character.Bone(HumanBone.UpperChest), new(0, -0.08f, -0.15f), new(0, 180, 0));

        AddCarrier(character, melee);
        // The mount points above must exist by now, since AddThrowing hangs the catching place on
        // the right hand's.
        AddActions(character, melee);
        if (character.IsPlayer) AddThrowing(character, melee);
        // Handling does nothing in a frame until it has its Hub.
        character.Add<Wielder>().Hub = character.Add<Handling>().Hub = character.Hub;
    }

    void AddCarrier(Character character, grabbedObjectMeleeAttackSystem melee)
    {
        var carrier = melee.mainMeleeWeaponsGrabbedManager = character.Add<meleeWeaponsGrabbedManager>();
        character.Hub.mainMeleeWeaponsGrabbedManager = carrier;
        carrier.mainGrabbedObjectMeleeAttackSystem = melee;
        carrier.playerGameObject = character.Body;
        carrier.storeEachGrabbedWeapon = true;
        carrier.canSpawnAnyWeaponStoredInfiniteTimes = character.IsPlayer;
        foreach (var arm in Arms.All) carrier.addNewMeleeWeaponPrefab(Smithy.Template(arm), arm.Name);
        carrier.addNewMeleeShieldPrefab(Smithy.Shield, Arms.Shield);
        // Reads the first entry, so the shield has to be registered before.
        carrier.shieldPrefabInfoList[0].equipShieldWhenPickedIfNotShieldEquippedPrevioulsy = true;

        // the hero's number keys belong to his quick slots
        carrier.numberKeysToChangeBetweenMeleeWeaponsEnabled = false;
        // An AI's carrier is on from the start. The hero's is switched by melee mode, in
        // WirePlayer.
        if (!character.IsPlayer) carrier.meleeWeaponsGrabbedManagerActive = true;
        if (Holds != null)
        {
            carrier.startGameWithWeapon = true;
            // Wire reads this name again to rearm an AI that is resurrected.
            carrier.weaponNameToStartGame = Holds.Name;
        }
    }

    static void AddActions(Character character, grabbedObjectMeleeAttackSystem melee)
    {
        // Null for an AI, so the check in the loop skips digging for its blows.
        var digging = character.IsPlayer ? AddDigging(character, melee) : null;
        foreach (var blow in BlowsOf(announced: !character.IsPlayer))
        {
            var action = Add(blow.Name, CustomAction.Attack).Lasting(blow.Over);
            // Blows at least as strong as Chop search the ground, at the moment of contact and not
            // when the swing begins.
            if (digging && blow.Strength >= Swings.Chop.Strength)
                action.At(blow.Contact, digging, static digging => digging.checkHiddenSurfacesDown());
        }
        // A guard has no length of its own: it lasts until the block is released. It stands before
        // the return because an AI blocks too.
        foreach (var (name, _) in guards) Add(name, CustomAction.Attack).UntilStopped();
        if (!character.IsPlayer) return;

        Add(Swings.Draw, CustomAction.Weapon);
        // Sheathing plays the drawing motion. The weapon is put in the hand at the start and away
        // once the hand is at the shoulder. That second step runs even if a blow or another weapon
        // action breaks in, or the weapon would stay half put away.
        Add(Swings.Sheathe, CustomAction.Weapon, Swings.Draw)
            .At(0, melee, static melee => melee.placeLastWeaponOnCharacterHand())
            .At(Swings.AtShoulder, melee, static melee => melee.activateEndKeepAnimation(), evenIfStopped: true);
        Add(Swings.Throw, CustomAction.Weapon);
        Add(Swings.Call, CustomAction.Weapon).UntilStopped();
        Add(Swings.Catch, CustomAction.Weapon);

        // What these actions share: each breaks off an attack or weapon action under way, and none
        // makes the character drop what he holds, which would be the weapon itself.
        CustomAction Add(string name, string category, string state = null) => character.Action(name, state, category)
            .Interrupting(CustomAction.Attack, CustomAction.Weapon)
            .With(static step => step.dropGrabbedObjectsOnAction = false);
    }

    /// <summary>A heavy blow goes into the ground, and meets what lies there.</summary>
    static searchMeleeSurfaceSystem AddDigging(Character player, grabbedObjectMeleeAttackSystem melee)
    {
        var digging = player.AddBelow<searchMeleeSurfaceSystem>("Digging");
        digging.playerTransform = player.Body.Transform;
        digging.mainGrabbedObjectMeleeAttackSystem = melee;
        digging.layerToCheck = Masks.Scenery;
        digging.maxDistanceToHiddenSurfaces = 2;
        return digging;
    }

    /// <summary>For whoever tunes how the weapons sit, while the game runs.</summary>
    static void AddPoseTool(Character player, grabbedObjectMeleeAttackSystem melee)
    {
        var tool = player.Add<meleeWeaponTransformInfoSystem>();
        tool.mainGrabbedObjectMeleeAttackSystem = melee;
        tool.mainMeleeWeaponsGrabbedManager = melee.mainMeleeWeaponsGrabbedManager;
        tool.mainMeleeWeaponHandTransformData = new();
        tool.mainMeleeWeaponMeshTransformData = new();
        // Pairs weapons with their settings by position. Both come from Arms.All, but Wire must
        // have filled the list first.
        foreach (var (arm, kind) in Arms.All.Zip(melee.grabbedWeaponInfoList))
        {
            // The place on the back starts from the template's own, so switching to custom places
            // moves nothing until somebody tunes them.
            var usual = Smithy.Template(arm).GetComponent<grabPhysicalObjectMeleeAttackSystem>().referencePositionToKeepObjectMesh;
            kind.useCustomGrabbedWeaponReferencePosition = kind.useCustomReferencePositionToKeepObjectMesh = true;
            kind.customGrabbedWeaponReferencePosition = Marks.Put(arm.Name + " In Hand", melee.rightHandMountPoint);
            kind.customReferencePositionToKeepObjectMesh =
                Marks.Put(arm.Name + " On Back", player.Body.Transform, usual.LocalPosition, usual.LocalEulerAngles);
        }
    }

    static void AddThrowing(Character player, grabbedObjectMeleeAttackSystem melee)
    {
        var thrower = melee.mainMeleeCombatThrowReturnWeaponSystem = player.Add<meleeCombatThrowReturnWeaponSystem>();
        melee.useThrowReturnMeleeWeaponSystemEnabled = true;
        thrower.mainGrabbedObjectMeleeAttackSystem = melee;
        thrower.mainPlayerController = player.Controller;
        thrower.mainPlayerCamera = player.View;
        thrower.mainCameraTransform = player.View.mainCameraTransform;
        thrower.throwObjectsForceMode = ForceMode.Impulse;
        thrower.throwObjectsLayerToCheck = Masks.Targets;
        thrower.checkIfObjectToFollowOnThrowMeleeWeapon = thrower.useStrafeOnHoldThrowWeapon = true;
        thrower.useSoundOnTargetLocatedOnHoldThrowWeapon = true;
        thrower.soundOnTargetLocatedOnHoldThrowWeapon = Impacts.Parry;
        thrower.teleportSpeed = 24;
        thrower.minDistanceToStopTeleport = 1.5f;
        thrower.smoothCameraFollowDuration = 0.6f;
        // calling the hammer back costs no breath: without any left, he would lose it
        thrower.useStaminaOnReturnObjectEnabled = false;
        // Below the hand, so the place moves with it while the hammer is on its way.
        thrower.handPositionReference = Marks.Put("Catch Place", melee.rightHandMountPoint);

        // it swings out to the right, where the hand waits
        var curve = thrower.splineToReturnObject = player.AddBelow<BezierSpline>("Way Back");
        thrower.useSplineToReturnObject = true;
        // Relative to the hero, from 8 ahead to just beside his right hand. Read as one cubic
        // curve, its halfway point is (1.74, 1.73, 3.69): well to the right and above the straight
        // line.
        curve.points = [new(0, 1, 8), new(2.5f, 2, 5), new(2, 1.8f, 2), new(0.4f, 1.4f, 0.5f)];
    }

    /// <summary>
    /// Runs after AddParts, and needs the fists' parts as well: the Boxer, and the close combat
    /// system whose audio source the weapons share.
    /// </summary>
    public override void Wire(Character character)
    {
        var hub = character.Hub;
        var (melee, carrier, wielder) =
            (hub.mainGrabbedObjectMeleeAttackSystem, hub.mainMeleeWeaponsGrabbedManager, character.Get<Wielder>());
        (wielder.Boxer, character.Get<Handling>().Wielder) = (character.Get<Boxer>(), wielder);
        melee.mainGrabObjects = carrier.mainGrabObjects = hub.mainGrabObjects;
        melee.mainRemoteEventSystem = hub.mainRemoteEventSystem;
        melee.mainAudioSource = hub.mainCloseCombatSystem.mainAudioSource;
        // One entry per weapon in the order of Arms.All. It has to be filled before WirePlayer,
        // whose pose tool relies on that order.
        melee.grabbedWeaponInfoList = [.. Arms.All.Select(arm => KindOf(arm, character))];
        melee.useEventsOnAttack = true;
        // As an attack starts, the Wielder closes in on the target.
        melee.eventOnAttackStart.Bind(wielder, static wielder => wielder.Approach());
        WireBlock(character, melee);
        if (character.IsPlayer) WireInventory(character, carrier, wielder);

        if (character.IsPlayer) WirePlayer(character, wielder);
        else
        {
            character.Health.deadFuncionCall.Bind(melee, static melee => LetFall(melee));
            // Death took the weapon away, so whoever started with one draws it again when he is
            // resurrected. Without Holds there is nothing to draw.
            if (Holds != null)
                character.Health.resurrectFunctionCall.Bind(carrier, static carrier =>
                    carrier.checkMeleeWeaponToUse(carrier.weaponNameToStartGame, checkIfWeaponNotFound: false));
        }
    }

    /// <summary>Drops the weapon when its bearer falls. If the fall has put it away already, it is drawn for that.</summary>
    static void LetFall(grabbedObjectMeleeAttackSystem melee)
    {
        // The weapon is remembered before the drop, because afterwards the melee system no longer
        // holds it. With none to drop, nothing more happens. A bearer with Snatched has his own
        // way of letting go; otherwise Abandoned removes the weapon later, unless somebody picks
        // it up. GetOrAddComponent keeps a weapon from getting two such timers.
        if (!melee.carryingObject) melee.drawNextWeaponAvailable();
        var weapon = melee.currentMeleeWeapon;
        melee.dropMeleeWeaponsExternallyWithoutResult();
        if (!weapon) return;
        if (melee.GetComponent<Snatched>()) Snatched.LetFall(weapon);
        else weapon.SceneObject.GetOrAddComponent<Abandoned>();
    }

    /// <summary>The attacks come with the hand: the bat that a bruiser swung slowly is quick in the hero's.</summary>
    static Kind KindOf(Arm arm, Character character)
    {
        // Made for each character, since the attacks differ: the hero's are unannounced, an AI's
        // are announced.
        var kind = new Kind
        {
            Name = arm.Name,
            useEventsOnDamageDetected = true,
            weaponCanUseShield = arm.IsKnightly,
            regularMovementBlockShieldActionName = Swings.ShieldBlock,
            shieldIDFreeMovement = Smithy.ShieldBlockID,
            shieldIDStrafeMovement = Smithy.ShieldBlockID,
            useMeleeWeaponAttackInfoList = true,
            setInitialWeaponAttackInfoList = true,
            meleeWeaponAttackInfoList = [Smithy.Attacks(arm, announced: !character.IsPlayer)],
        };
        foreach (var blow in Smithy.BlowsOf(arm, announced: !character.IsPlayer))
        {
            // Count is read before the entry is added, so each ID equals its index: 0 for the
            // first blow, then 1. The next line binds to the entry just added, and passes that
            // blow's strength on to the Boxer when it lands.
            kind.eventOnDamageInfoList.Add(new() { damageInfoID = kind.eventOnDamageInfoList.Count });
            kind.eventOnDamageInfoList[^1].eventOnDamageDetected.Bind(character.Get<Boxer>(), blow.Strength, static (boxer, strength) =>
                boxer.Land(strength));
        }
        return kind;
    }

    static void WireBlock(Character character, grabbedObjectMeleeAttackSystem melee)
    {
        melee.useEventsOnBlockDamage = true;
        // Both guards answer a hit with their jarred state, and each blocked hit may wear the
        // weapon. Whether it does is decided by checkDurabilityOnBlockEnabled, which WirePlayer
        // sets for the hero.
        foreach (var (name, id) in guards)
            FistsFeature.AddGuard(character, id, name + Swings.Hit, name + Swings.Hit)
                .eventOnHit.Bind(melee, static melee => melee.checkDurabilityOnBlock());
        FistsFeature.SoundLikeGuard(character, melee.eventOnBlockActivate, melee.eventOnBlockDeactivate);
    }

    /// <summary>
    /// Comes last in Wire, because it copies the audio source and uses the weapon list that were
    /// set there.
    /// </summary>
    static void WirePlayer(Character player, Wielder wielder)
    {
        var (hub, melee) = (player.Hub, player.Hub.mainGrabbedObjectMeleeAttackSystem);
        var thrower = melee.mainMeleeCombatThrowReturnWeaponSystem;
        thrower.mainGrabObjects = hub.mainGrabObjects;
        thrower.mainAudioSource = melee.mainAudioSource;

        // Entering melee mode turns the weapon carrier on, leaving it turns it off.
        ModesFeature.OnMode(player, ModesFeature.Melee, hub.mainMeleeWeaponsGrabbedManager,
            static (carrier, on) => carrier.enableOrDisableMeleeWeaponsGrabbedManager(on));
        melee.useEventsOnGrabDropObject = true;
        // Picking up a weapon leads into melee mode, just as a quick slot does.
        melee.eventOnGrabObject.Bind(wielder, static wielder => wielder.EnterMode());

        melee.checkDurabilityOnAttackEnabled = melee.checkDurabilityOnBlockEnabled = true;
        wielder.Cuts = AimedCuts.AddTo(player, melee);
        StaffHand.AddTo(player, melee);
        AddPoseTool(player, melee);
        player.Add<Baldric>().Hub = hub;

        wielder.Dash = player.Get<dashSystem>();
        // A dash may start during a blow or a guard, as both are in the Attack category.
        wielder.Dash.actionCategoryToUseDash.Add(CustomAction.Attack);
        // When a Burst begins, the Wielder breaks off what he is doing.
        player.Get<Burst>().Begins.Bind(wielder, static wielder => wielder.BreakOff());

        melee.mainStaminaSystem = hub.mainStaminaSystem;
        // Without stamina the attack input is paused until it has refilled. The state for throwing
        // is registered by name alone, so running out pauses nothing there.
        var swinging = new staminaSystem.staminaStateInfo { Name = melee.attackStaminaStateName };
        swinging.eventOnStaminaEmpty.Bind(melee, static melee => melee.setAttackInputPausedForStaminaState(true));
        swinging.eventOnStaminaRefilled.Bind(melee, static melee => melee.setAttackInputPausedForStaminaState(false));
        hub.mainStaminaSystem.staminaStateInfoList.AddRange(swinging, new() { Name = thrower.throwObjectStaminaState });
    }

    /// <summary>
    /// Needs Wire to have run, as StaffHand is added there. One button serves several ends:
    /// pressing block follows a thrown weapon and holding it blocks, while the heavy button reports
    /// press, hold and release.
    /// </summary>
    public override void Bind(Character player, Bindings controls)
    {
        var wielder = player.Get<Wielder>();
        controls.Press("Grab Objects/Melee Attack", wielder, static wielder => wielder.Press(Regular));
        controls.Press("Grab Objects/Heavy Melee Attack", wielder, static wielder => wielder.Press(Heavy));
        controls.Release("Grab Objects/Heavy Melee Attack", wielder, static wielder => wielder.ReleaseHeavy());
        controls.Press("Grab Objects/Block Attack", wielder, static wielder => wielder.FollowThrown());
        controls.WhileHeld("Grab Objects/Block Attack", wielder, static wielder => wielder.HoldBlock());
        controls.WhileHeld("Grab Objects/Heavy Melee Attack", player.Get<StaffHand>(), static hand => hand.HoldHeavy());
    }

    public override void AddHud(Character player, Hud hud) => StaffHand.AddReticle(player, hud);

    public override void Furnish(CityPlan city) => WeaponYard.AddTo(city.SiteOf(Places.Dojo));
}
