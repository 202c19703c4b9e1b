namespace Game.Content;

/// <summary>
/// The wheel of the guns alone, with their ammunition, open while its button is held. What the pointer is on when the button
/// comes up is taken.
/// </summary>
public sealed class ArmsWheel : Component
{
    const float Rim = 370, Hub = 160;
    static readonly Vector2 Middle = new(0.5f);

    public weaponListManager Ring;
    public GunHand Hand;
    public Canvas Canvas;

    string modeBefore;

    /// <summary>A finger cannot point while it holds the button: there one tap opens the wheel, and the next one chooses.</summary>
    bool ByTaps => Hand.Manager.playerInput.isUsingTouchControls();

    public void Hold(bool held)
    {
        if (held && !Ring.selectingWeapon) Open();
        else if (!held && !ByTaps) Close();
    }

    void Open()
    {
        var hero = Ring.playerControllerManager;
        if (!hero.canMove || hero.driving || hero.playerIsBusy() || Ring.pauseManager.isGamePaused()) return;

        // the guns' wheel turns only in their mode
        modeBefore = Hand.Modes.currentPlayersModeName;
        Hand.Take();
        Wheel.PointAtHub(ByTaps);
        Ring.distanceFromCenterToSelectWeapon = Hub * Canvas.ScaleFactor;
        Ring.inputOpenOrCloseWeaponsWheel(true);
        if (!Ring.selectingWeapon) Enter(modeBefore);
    }

    void Close()
    {
        if (!Ring.selectingWeapon) return;

        var gun = Ring.getPointedWeaponName();
        Ring.inputOpenOrCloseWeaponsWheel(false);
        if (gun != null) Hand.Take(gun);
        else Enter(modeBefore);
    }

    void Enter(string mode)
    {
        if (mode != Hand.Modes.currentPlayersModeName) ModesFeature.Enter(Hand.Modes, mode);
    }

    protected override void OnFrame()
    {
        if (!Ring || !Ring.selectingWeapon) return;

        if (Ring.getPointedWeaponName() == null) Ring.currentWeaponNameText.Content = Hand.Manager.currentWeaponName;

        if (ByTaps && Wheel.IsTapped(Rim * Canvas.ScaleFactor) || !Hand.Manager.weaponsModeActive || Hand.Manager.playerIsDead) Close();
    }

    // ---- building it

    public static void AddTo(Hud hud, Character player)
    {
        var own = player.Get<ArmsWheel>();
        own.Hand = player.Get<GunHand>();
        own.Canvas = hud.Screen("Arms Wheel", SortOrders.GameMenus);

        var wheel = own.Ring = player.Add<weaponListManager>();
        wheel.weaponsManager = player.Hub.mainPlayerWeaponsManager;
        wheel.weaponsManager.mainWeaponListManager = wheel;
        wheel.pauseManager = player.Hub.mainPauseManager;
        wheel.playerControllerManager = player.Controller;
        wheel.weaponListManagerEnabled = wheel.selectWeaponOnMenuClose = wheel.pointsFromCenter = true;
        wheel.slowDownTimeWhenMenuActive = true;
        wheel.timeScaleWhenMenuActive = 0.15f;
        wheel.changeCurrentSlotSize = true;
        wheel.changeCurrentSlotMultiplier = 1.25f;
        wheel.changeCurrentSlotSpeed = 4;
        wheel.numberOfWeaponSlots = Math.Max(wheel.numberOfWeaponSlots, Guns.All.Length);
        wheel.range = Vector2.Zero;
        wheel.timeBulletManager = player.Get<timeBullet>();
        GameMenu.Register(player, "Weapon List Manager", own, static own => own.Close()).canUsePreviousNextMenuButtons = false;

        var look = new Wheel(own.Canvas.Transform);
        wheel.weaponSlotsMenu = own.Canvas.SceneObject;
        wheel.completeWeaponsWheel = look.Root.SceneObject;
        wheel.slotArrow = look.Pointer;
        wheel.slotArrowIcon = look.Pointer.GetChild(0);
        wheel.currentWeaponNameText = look.Title;
        AddSlots(look, wheel);
        AddHands(wheel);
        look.Root.SceneObject.SetActive(false);
    }

    static void AddSlots(Wheel look, weaponListManager wheel)
    {
        var (hub, spoke, slot) = look.AddSpoke(wheel.numberOfWeaponSlots);
        wheel.weaponsSlotsWheel = hub;
        wheel.weaponsListElement = spoke.SceneObject;
        var upright = Interface.Rectangle("Ammo", slot.Place);
        slot.Label.Transform.SetParent(upright, keepWorldPose: false);
        slot.Label.RectTransform.AnchoredPosition = new(0, -42);

        spoke.SceneObject.AddComponent<weaponSlotElement>().slotInfo = new()
        {
            slot = spoke.SceneObject,
            slotCenter = slot.Place,
            currentWeaponSelectedIcon = slot.Chosen,
            weaponIcon = GunIcon.Show(slot.Place, Middle, default, width: 128),
            ammoAmountIcon = upright.SceneObject,
            weaponAmmoText = slot.Label,
        };
    }

    /// <summary>For picking a gun for each hand: a dot on that hand's side.</summary>
    static void AddHands(weaponListManager wheel)
    {
        wheel.rightHandWheelPosition = wheel.leftHandWheelPosition = Interface.Rectangle("Hand Place", wheel.weaponSlotsMenu.Transform);
        var hand = Interface.Rectangle("Hand", wheel.completeWeaponsWheel.Transform);
        Widgets.Disc("Side", hand, 28, Theme.Accent).RectTransform.AnchoredPosition = new(Rim + 30, 0);
        wheel.dualHandIcon = hand.SceneObject;
    }
}
