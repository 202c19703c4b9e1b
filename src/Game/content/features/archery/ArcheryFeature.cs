namespace Game.Content;

/// <summary>The bow, which is held like a melee weapon, and its kinds of arrows.</summary>
public sealed class ArcheryFeature : Feature
{
    public const string TouchScheme = "Archery";

    const string Fire = "Bow/Shoot", Aim = "Bow/Draw String", NextArrow = "Bow/Next Arrow";
    const string AimingView = "Bow Aim";

    public override void AddClips() => BowMoves.AddClips();
    public override void AddStates(HumanController animator) => BowMoves.AddStates(animator);

    /// <summary>The three buttons of every weapon.</summary>
    public override void AddControls(ControlTable table)
    {
        foreach (var (control, label, like) in new[] { (Fire, "Fire", "Fire"), (Aim, "Aim", "Aim"), (NextArrow, "Arrow", "Reload") })
        {
            var (group, place) = table.PlaceOf("Weapons/" + like);
            var (keys, touch) = (table.Groups[group].Controls[place], table.TouchButtons.Find(button => button.Name == "Weapons " + like));
            table.Add(control, keys.Key, keys.Button);
            table.AddTouch("Bow", label, touch.Corner, touch.FromCorner, touch.Size, control);
        }
        table.TouchSchemes[TouchScheme] = ["Move", "Carry", "Bow", .. TouchControls.Everywhere];
    }

    public override void AddItems(Catalog catalog)
    {
        var bow = catalog.AddMeleeWeapon(Bowyer.Bow.Name, Bowyer.Bow.Description, Bowyer.Model(), Bowyer.Bow.Weight);
        bow.useDurability = true;
        bow.icon = ModelIcon.Of(Bowyer.Model(stoutness: 3.5f));
        foreach (var arrow in Arrows.All) Arrows.Enter(catalog, arrow);
    }

    public override void AddParts(Character player)
    {
        var bow = player.Add<bowSystem>();
        bow.mainPlayerController = player.Controller;
        bow.mainPlayerCamera = player.View;
        bow.mainArrowManager = player.Add<arrowManager>();
        bow.arrowsManagedByInventory = bow.activateStrafeOnlyWhenAimingBow = true;
        // the weapon plays its own draw, as every melee weapon does, and the clips turn the chest
        bow.useDrawHolsterActionAnimations = false;
        bow.extraUpperBodyRotation = 0;
        bow.minTimeToAimBow = BowMoves.Drawn - 0.1f;
        bow.minTimeToShootArrows = BowMoves.Recovered + BowMoves.Drawn - 0.15f;
        bow.canFireBowWithoutAimEnabled = bow.autoFireArrowsWithoutAim = true;
        bow.delayToFireBowWithoutAim = BowMoves.Recovered + BowMoves.Drawn - 0.1f;
        bow.cancelBowStateOnEmptyArrowsWaitDelay = 0.3f;
        bow.activateBulletTimeOnAir = true;
        bow.bulletTimeScale = 0.45f;
        bow.reduceGravityMultiplerOnBulletTimeOnAir = true;
        bow.gravityMultiplerOnBulletTimeOnAir = 1;

        var states = player.View.playerCameraStates;
        states.Add(new(states.Find(state => state.Name == player.View.defaultThirdPersonAimRightStateName))
        {
            Name = AimingView, pivotPositionOffset = new(0.6f, 1.62f, 0), camPositionOffset = new(0, 0, -2),
        });
        bow.setNewCameraStateOnThirdPerson = true;
        bow.newCameraStateOnThirdPerson = player.CameraState(AimingView);

        var archer = player.Add<Archer>();
        archer.Bow = bow;
        archer.Hub = player.Hub;
        archer.Enabled = false;
        bow.eventOnBowEnabled.Bind(archer, static archer => archer.SetArmed(true));
        bow.eventOnBowDisabled.Bind(archer, static archer => archer.SetArmed(false));
        bow.eventOnStartAim.Bind(player.Animator, static animator => animator.SetBool(BowMoves.Loaded, true));
        bow.eventOnEndAim.Bind(player.Animator, static animator => animator.SetBool(BowMoves.Loaded, false));
        bow.eventOnFireArrow.Bind(archer, static archer => archer.NoteShot());
    }

    public override void Wire(Character player)
    {
        var (hub, bow) = (player.Hub, player.Get<bowSystem>());
        var melee = bow.mainGrabbedObjectMeleeAttackSystem = hub.mainGrabbedObjectMeleeAttackSystem;
        bow.mainPlayerActionSystem = hub.mainPlayerActionSystem;
        bow.mainHeadTrack = hub.mainHeadTrack;
        bow.mainUpperBodyRotationSystem = player.Get<upperBodyRotationSystem>();

        hub.mainMeleeWeaponsGrabbedManager.addNewMeleeWeaponPrefab(Bowyer.Template, Bowyer.Bow.Name);
        var kind = new grabbedObjectMeleeAttackSystem.grabbedWeaponInfo { Name = Bowyer.Bow.Name, useEventsOnGrabDropObject = true };
        kind.eventOnGrabObject.Bind(bow, static bow => bow.setBowActiveState(true));
        kind.eventOnDropObject.Bind(bow, static bow => bow.setBowActiveState(false));
        melee.grabbedWeaponInfoList.Add(kind);

        AddArrows(player, bow, melee);
        AddActions(player, bow, melee);
    }

    static void AddArrows(Character player, bowSystem bow, grabbedObjectMeleeAttackSystem melee)
    {
        var (quiver, archer) = (bow.mainArrowManager, player.Get<Archer>());
        quiver.mainInventoryManager = player.Hub.mainInventoryManager;
        quiver.eventOnArrowsFoundOnInventory.Bind(bow, static bow => bow.setArrowsAvailableToFireState(true));
        quiver.eventOnArrowsNotFoundOnInventory.Bind(bow, static bow => bow.setArrowsAvailableToFireState(false));
        quiver.mainInventoryManager.eventOnInventoryListChange.Bind(quiver, static quiver => quiver.updateArrowAmountText());

        bow.positionToPlaceArrow = Marks.Put("Nock", melee.rightHandMountPoint);
        bow.positionToPlaceArrow.SceneObject.SetActive(false);
        bow.arrowPositionReference = Marks.Put("Arrow Place", bow.positionToPlaceArrow, new(0, 0, Arrows.Tail));
        bow.arrowMeshPrefab = Arrows.Regular.Model();
        archer.Quiver = Arrows.QuiverOn(player.Bone(HumanBone.UpperChest));

        // from inside the archer, so that no arrow begins beyond a wall that he stands at
        var muzzle = Marks.Put("Arrow Rest", player.Body.Transform, new(0.1f, 1.56f, 0.2f));
        foreach (var arrow in Arrows.All)
        {
            var entry = Arrows.KindOf(arrow, muzzle, player.Hub.mainPlayerWeaponsManager);
            entry.useEventOnBowSelected = true;
            entry.eventOnBowSelected.Bind(archer, static archer => archer.ShowKind());
            bow.bowWeaponSystemInfoList.Add(entry);
        }
    }

    static void AddActions(Character player, bowSystem bow, grabbedObjectMeleeAttackSystem melee)
    {
        Add(bow.drawBowActionName);
        Add(bow.holsterBowActionName, bow.drawBowActionName)
            .At(0, melee, static melee => melee.placeLastWeaponOnCharacterHand())
            .At(Swings.AtShoulder, melee, static melee => melee.activateEndKeepAnimation(), evenIfStopped: true);
        Add(bow.loadArrowActionName)
            .At(BowMoves.OutOfQuiver, bow, static bow => bow.setPositionToPlaceArrowActiveState(bow.aimingBowActive))
            .At(BowMoves.Nocked, bow, static bow => bow.checkBowHolderLoadArrow())
            .At(BowMoves.Nocked, bow, static bow => bow.setPullBowState(bow.aimingBowActive));
        Add(bow.fireArrowActionName).At(BowMoves.Recovered, bow, static bow => bow.activateLoadBowAction());
        // not a moment of the action, which a blow or a breaking bow could cut off after the arrow has been counted
        bow.eventOnFireArrow.Bind(bow, Loose);

        CustomAction Add(string name, string state = null) => player.Action(name, state, CustomAction.Weapon)
            .Interrupting(CustomAction.Attack, CustomAction.Weapon)
            .With(static step => step.removePlayerMovementInputValues = false);
    }

    static void Loose(bowSystem bow)
    {
        bow.fireCurrentBowWeapon();
        bow.setPullBowState(false);
        bow.setPositionToPlaceArrowActiveState(false);
        bow.checkBowHolderFireArrow();
    }

    public override void Bind(Character player, Bindings controls)
    {
        var archer = player.Get<Archer>();
        controls.Press(Fire, archer, static archer => archer.PressFire());
        controls.WhileHeld(Fire, archer, static archer => archer.HoldFire());
        controls.Press(Aim, archer, static archer => archer.PressAim());
        controls.WhileHeld(Aim, archer, static archer => archer.HoldAim());
        controls.Press(NextArrow, archer, static archer => archer.NextArrow());
    }

    public override void AddHud(Character player, Hud hud)
    {
        var (quiver, archer) = (player.Get<arrowManager>(), player.Get<Archer>());
        var counter = Counter.AddTo(hud, "Arrows", rank: 9);
        quiver.arrowInfoPanel = counter.Panel;
        quiver.arrowTypeIcon = counter.Icon;
        quiver.arrowAmountText = counter.Amount;
        archer.KindName = counter.Name;

        var ring = Widgets.Disc("Pull Ring", hud.Canvas.Transform, 60, Theme.Ink, border: 2.5f);
        Widgets.Disc("Middle", ring.Transform, 6, Theme.Accent);
        (archer.PullRing = ring).SceneObject.SetActive(false);
    }

    public override void Furnish(CityPlan city) => Butts.AddTo(city.SiteOf(Places.Range));
}
