/*
 * Equips a character with guns and, for the hero, with the controls and displays that go with
 * them. AddParts puts a playerWeaponsManager on the character and in its hub, where Wire, Bind and
 * AddHud find it again. Wire connects it to the other systems and hands out the guns: all of them
 * to the hero, just Gun to an AI. An AI is finished there, while the hero also gets modes, items
 * and the dive, and Bind then ties the keys to GunHand, the manager and the dive.
 */
namespace Game.Content;

/// <summary>Guns: carried, drawn, aimed, fired and reloaded. An AI is armed by <c>new FirearmsFeature { Gun = Guns.Rifle }</c>.</summary>
public sealed class FirearmsFeature : Feature
{
    /// <summary>The one that an AI carries. It never runs out of magazines.</summary>
    public Gun Gun = Guns.Pistol;

    /// <summary>The hero has room for every gun, and begins with these.</summary>
    public static Gun[] FirstGuns => [Guns.Pistol, Guns.Rifle, Guns.Shotgun];

    public override void AddClips()
    {
        GunKit.AddClips();
        GunDive.AddClips();
    }

    public override void AddStates(HumanController animator)
    {
        GunKit.AddStates(animator);
        GunDive.AddStates(animator);
    }

    /// <summary>
    /// Bind uses these names as well, so a name has to be changed in both places. It also binds
    /// Fire, Aim and Reload, whose keys are not entered here.
    /// </summary>
    public override void AddControls(ControlTable table)
    {
        table.Add("Weapons/Draw", Key.H);
        table.Add("Weapons/Strike", Key.T);
        table.Add("Weapons/Dive", Key.Z);
        table.Add("Weapons/Drop", Key.B);
        table.Add("Weapons/One Or Two", Key.N);
        table.Add("Weapons/Gun Wheel", Key.Y);
    }

    public override void AddItems(Catalog catalog)
    {
        foreach (var gun in Guns.All) GunItems.Enter(catalog, gun);
        GunItems.EnterAmmunition(catalog);
    }

    public override void AddParts(Character character)
    {
        var manager = character.Hub.mainPlayerWeaponsManager = character.Add<playerWeaponsManager>();
        manager.usedByAI = !character.IsPlayer;
        // The number of slots follows the full list of guns even for an AI, which carries a single
        // one.
        manager.weaponsSlotsAmount = Guns.All.Length;
        manager.targetToDamageLayer = Masks.Targets;
        manager.targetForScorchLayer = Masks.Ground;

        if (character.IsPlayer) SetUpForPlayer(character, manager);
        else SetUpForAI(manager);
    }

    static void SetUpForPlayer(Character player, playerWeaponsManager manager)
    {
        manager.drawKeepWeaponWhenModeChanged = manager.canFireWeaponsWithoutAiming = manager.useCameraShakeOnShootEnabled = true;
        manager.timeToStopAimAfterStopFiring = 1.4f;
        manager.setWeaponWhenPicked = manager.changeToNextWeaponIfAmmoEmpty = true;
        manager.minSwipeDist = 60;

        // forces for one physics step: a tap lets the gun fall, a held button throws it
        manager.canDropWeapons = manager.changeToNextWeaponWhenDrop = manager.holdDropButtonToIncreaseForce = true;
        // 130 is the force of a tap and 700 the most that holding the button can reach, more than
        // five times as much.
        manager.dropWeaponForceThirdPerson = manager.dropWeaponForceFirstPerson = 130;
        manager.dropIncreaseForceSpeed = 700;
        manager.maxDropForce = 700;

        // Both components are added here because WireMode and Bind fetch them with Get. An AI has
        // neither.
        player.Add<GunHand>();
        player.Add<checkIfCharacterUsingWeaponsToChangeMode>();
    }

    static void SetUpForAI(playerWeaponsManager manager)
    {
        // An AI is in weapons mode from the start. The hero gets into it through the mode that
        // WireMode listens to.
        manager.weaponsModeActive = true;
        manager.weaponCursorActive = false;
        manager.canDropWeapons = manager.dropCurrentWeaponWhenDie = true;
    }

    public override void Wire(Character character)
    {
        var manager = character.Hub.mainPlayerWeaponsManager;
        Connect(character, manager);

        // The hero carries the objects of all guns from the start, whether he owns them or not;
        // weaponEnabled below tells the difference.
        var carried = character.IsPlayer ? Guns.All : [Gun];
        GunKit.AddTo(character, manager, carried);
        // The guns have to be on the character before the manager gathers its list, and the loop
        // below can look them up by name only after that.
        manager.setWeaponList();
        foreach (var gun in carried)
        {
            var weapon = manager.getIKWeaponSystem(gun.Name);
            // The hero's guns all start disabled, and an AI's gun is ready at once.
            weapon.weaponEnabled = !character.IsPlayer;
            weapon.weaponPrefabModel = Pickups.Fleeting(gun.Name);
            weapon.inventoryWeaponPrefabObject = Pickups.Named(gun.Name);
            // The |= leaves endless ammunition on for a gun that has it by its own settings, and
            // adds it for an AI.
            weapon.weaponSystemManager.weaponSettings.infiniteAmmo |= !character.IsPlayer;
        }
        // Stays after the loop, when weaponEnabled has been settled for every gun carried.
        manager.getAvailableWeaponListString();

        // What follows needs GunHand and the other parts that only the hero was given in AddParts.
        if (!character.IsPlayer) return;
        WireMode(character, manager);
        GunItems.Wire(character, manager);
        GunDive.AddTo(character);
    }

    static void Connect(Character character, playerWeaponsManager manager)
    {
        var hub = character.Hub;
        manager.playerManager = character.Controller;
        manager.playerCameraManager = character.View;
        manager.playerInput = character.Input;
        manager.mainCollider = character.Controller.mainCollider;
        manager.IKManager = hub.mainIKSystem;
        manager.upperBodyRotationManager = character.Get<upperBodyRotationSystem>();
        manager.headTrackManager = hub.mainHeadTrack;
        manager.headBobManager = hub.mainHeadBob;
        manager.grabObjectsManager = hub.mainGrabObjects;
        manager.usingDevicesManager = hub.mainUsingDevicesSystem;
        manager.pauseManager = hub.mainPauseManager;
        manager.playerScreenObjectivesManager = hub.mainPlayerScreenObjectivesSystem;
        manager.ragdollManager = hub.mainRagdollActivator;

        // The links the other way: controller, camera and ragdoll have to know the manager too.
        // Without this they would go on as if the character had no weapons.
        character.Controller.weaponsManager = character.View.weaponsManager = hub.mainRagdollActivator.weaponsManager = manager;
        // Stops what the manager still has running over several frames, such as an unfinished
        // action, once its owner is dead.
        hub.mainRagdollActivator.eventOnDeath.Bind(manager, static manager => manager.stopAllCoroutinesOnDeath());
    }

    static void WireMode(Character player, playerWeaponsManager manager)
    {
        var hand = player.Get<GunHand>();
        hand.Manager = manager;
        hand.Modes = player.Hub.mainPlayerStatesManager;
        // Called with true or false as the weapons mode comes and goes, so GunHand follows the
        // mode without asking for it each frame.
        ModesFeature.OnMode(player, ModesFeature.Weapons, hand, static (hand, armed) => hand.SetArmed(armed));

        // after a long swim or ride the gun is put away, so that he doesn't come out shooting
        var watch = player.Get<checkIfCharacterUsingWeaponsToChangeMode>();
        watch.mainPlayerController = player.Controller;
        watch.minTimeToCallEventsOnNoCarryingWeapons = 20;
        watch.eventOnNotCarryingWeapons.Bind(hand, static hand => hand.PutAway());
        // Turns on the two events bound below. They start the watch when the weapons state begins
        // and stop it when the state ends, so it runs only in between.
        manager.useEventsOnStateChange = true;
        manager.evenOnStateEnabled.Bind(watch, static watch => watch.activateCheck());
        manager.eventOnStateDisabled.Bind(watch, static watch => watch.stopCheck());
    }

    public override void Bind(Character player, Bindings controls)
    {
        var hand = player.Get<GunHand>();
        // Fire and Aim are each bound twice: the held call comes again and again while the button
        // is down, the press call once per push. GunHand gets both and can treat a tap differently
        // from a hold.
        controls.WhileHeld("Weapons/Fire", hand, static hand => hand.HoldFire());
        controls.Press("Weapons/Fire", hand, static hand => hand.PressFire());
        controls.WhileHeld("Weapons/Aim", hand, static hand => hand.HoldAim());
        controls.Press("Weapons/Aim", hand, static hand => hand.PressAim());
        controls.Press("Weapons/Draw", hand, static hand => hand.DrawOrPutAway());
        controls.Press("Weapons/One Or Two", hand, static hand => hand.SwitchBetweenOneAndTwo());

        var manager = player.Hub.mainPlayerWeaponsManager;
        controls.Press("Weapons/Reload", manager, static manager => manager.inputReloadWeapon());
        controls.Press("Weapons/Strike", manager, static manager => manager.inputWeaponMeleeAttack());
        // This call brings both ends, true on pressing and false on letting go, and the next
        // binding runs in between, while the force builds up. Both are needed for a throw.
        controls.Hold("Weapons/Drop", manager, static (manager, held) => manager.inputPressDownOrReleaseDropWeapon(held));
        controls.WhileHeld("Weapons/Drop", manager, static manager => manager.inputHoldDropWeapon());


        // Neither this system nor GunDive is added in AddParts, so both must be on the player by
        // now. Wire calls GunDive.AddTo, and so it has to come before Bind.
        controls.Press("Weapons/Dive", player.Get<bulletTimeFiringSystem>(), static dive => dive.inputSetTimeBullettFiring());
        controls.Press("Movement/Crouch", player.Get<GunDive>(), static dive => dive.Duck());
        // The wheel is added to the player here, unlike the other parts, and bound through
        // InWindows, so that letting go of the key still reaches it while a window is open.
        controls.InWindows.Hold("Weapons/Gun Wheel", player.Add<ArmsWheel>(), static (wheel, held) => wheel.Hold(held));
    }

    public override void AddHud(Character player, Hud hud)
    {
        GunDisplay.AddTo(hud, player.Hub.mainPlayerWeaponsManager);
        Reticles.AddTo(hud, player.Hub.mainPlayerWeaponsManager);
        ArmsWheel.AddTo(hud, player);
    }

    public override void Furnish(CityPlan city) => GunTable.AddTo(city.SiteOf(Places.Range));
}
