namespace Game.Content;

/// <summary>
/// The wheel of modes and weapons, open while its button is held: the guns round the rim, fists and powers left and right in
/// the hub. What the pointer is on when the button comes up is taken.
/// </summary>
public sealed class ArmsWheel : Component
{
    const float Rim = 370, SlotDistance = 265, Hub = 160, Indifferent = 24;
    static readonly Vector2 Middle = new(0.5f);

    public weaponListManager Wheel;
    public GunHand Hand;
    public Canvas Canvas;
    public Image Fists, Powers;

    string modeBefore;

    static Vector2 Centre => new Vector2(Screen.Width, Screen.Height) / 2;

    /// <summary>A finger cannot point while it holds the button: there one tap opens the wheel, and the next one chooses.</summary>
    bool ByTaps => Hand.Manager.playerInput.isUsingTouchControls();

    public void Hold(bool held)
    {
        if (held && !Wheel.selectingWeapon) Open();
        else if (!held && !ByTaps) Close();
    }

    void Open()
    {
        var hero = Wheel.playerControllerManager;
        if (!hero.canMove || hero.driving || hero.playerIsBusy() || Wheel.pauseManager.isGamePaused()) return;

        // the guns' wheel turns only in their mode
        modeBefore = Hand.Modes.currentPlayersModeName;
        Hand.Take();
        if (!Wheel.timeBulletManager) Wheel.timeBulletManager = SceneObject.FindComponent<timeBullet>();
        Devices.MovePointer(Centre);
        Wheel.distanceFromCenterToSelectWeapon = Hub * Canvas.ScaleFactor;
        Wheel.inputOpenOrCloseWeaponsWheel(true);
        if (!Wheel.selectingWeapon) Enter(modeBefore);
    }

    void Close()
    {
        if (!Wheel.selectingWeapon) return;

        var (mode, gun) = (PointedMode(), Wheel.getPointedWeaponName());
        Wheel.inputOpenOrCloseWeaponsWheel(false);
        if (mode != null) Enter(mode);
        else if (gun != null) Hand.Take(gun);
        else Enter(modeBefore);
    }

    void Enter(string mode)
    {
        if (mode != Hand.Modes.currentPlayersModeName) Hand.Modes.setPlayerModeByName(mode);
    }

    string PointedMode()
    {
        var offset = (Devices.MousePosition - Centre) / Canvas.ScaleFactor;
        if (offset.Length() > Hub || MathF.Abs(offset.X) < Indifferent) return null;
        return offset.X < 0 ? ModesFeature.Combat : ModesFeature.Powers;
    }

    protected override void OnFrame()
    {
        if (!Wheel || !Wheel.selectingWeapon) return;

        var mode = PointedMode();
        Fists.Color = mode == ModesFeature.Combat ? Theme.SurfaceHover : Theme.SurfacePressed;
        Powers.Color = mode == ModesFeature.Powers ? Theme.SurfaceHover : Theme.SurfacePressed;

        var tappedOnWheel = Devices.WentUp(Key.Mouse0) && Vector2.Distance(Devices.MousePosition, Centre) < Rim * Canvas.ScaleFactor;
        if (ByTaps && tappedOnWheel || !Hand.Manager.weaponsModeActive || Hand.Manager.playerIsDead) Close();
    }

    // ---- building it

    public static void AddTo(Hud hud, Character player)
    {
        var own = player.Get<ArmsWheel>();
        own.Hand = player.Get<GunHand>();
        own.Canvas = hud.Screen("Arms Wheel", SortOrders.GameMenus);

        var wheel = own.Wheel = player.Add<weaponListManager>();
        wheel.weaponsManager = player.Hub.mainPlayerWeaponsManager;
        wheel.weaponsManager.mainWeaponListManager = wheel;
        (wheel.pauseManager, wheel.playerControllerManager) = (player.Hub.mainPauseManager, player.Controller);
        wheel.weaponListManagerEnabled = wheel.selectWeaponOnMenuClose = wheel.pointsFromCenter = true;
        (wheel.slowDownTimeWhenMenuActive, wheel.timeScaleWhenMenuActive) = (true, 0.15f);
        (wheel.changeCurrentSlotSize, wheel.changeCurrentSlotMultiplier, wheel.changeCurrentSlotSpeed) = (true, 1.25f, 4);
        wheel.range = Vector2.Zero;

        var menu = new menuPause.ingameMenuInfo { Name = "Weapon List Manager", canUsePreviousNextMenuButtons = false };
        menu.closeMenuEvent.Bind(own, static own => own.Close());
        wheel.pauseManager.ingameMenuInfoList.Add(menu);

        wheel.weaponSlotsMenu = own.Canvas.SceneObject;
        var disc = Disc("Wheel", own.Canvas.Transform, default, Rim, Theme.Panel).RectTransform;
        wheel.completeWeaponsWheel = disc.SceneObject;
        own.AddHub(disc);
        AddArrow(disc, wheel);
        AddSlots(disc, wheel);
        AddHands(wheel);
        disc.SceneObject.SetActive(false);
    }

    void AddHub(RectTransform disc)
    {
        Disc("Hub", disc, default, Hub, Theme.Surface.WithAlpha(0.5f));
        Fists = Mode("Fists", x: -76);
        Powers = Mode("Powers", x: 76);
        Wheel.currentWeaponNameText = GunDisplay.Label(disc, "Pointed Gun", Middle, new(0, Rim + 36), Theme.Heading, TextAnchor.MiddleCentre);

        Image Mode(string name, float x)
        {
            var button = Disc(name, disc, new(x, 0), 66, Theme.SurfacePressed);
            GunDisplay.Label(button.Transform, "Label", Middle, default, Theme.Body, TextAnchor.MiddleCentre).Content = name;
            return button;
        }
    }

    static void AddArrow(RectTransform disc, weaponListManager wheel)
    {
        wheel.slotArrow = Interface.Rectangle("Arrow", disc).Pin(Middle, default, default);
        wheel.slotArrowIcon = Disc("Tip", wheel.slotArrow, new(0, Hub), 12, Theme.Accent).Transform;
        wheel.slotArrow.SceneObject.SetActive(false);
    }

    static void AddSlots(RectTransform disc, weaponListManager wheel)
    {
        wheel.weaponsSlotsWheel = Interface.Rectangle("Slots", disc).Pin(Middle, default, default);
        var spoke = Interface.Rectangle("Slot", wheel.weaponsSlotsWheel).Pin(Middle, default, default);
        wheel.weaponsListElement = spoke.SceneObject;

        var face = Disc("Face", spoke, new(0, SlotDistance), 82, Theme.Surface).RectTransform;
        var ring = Disc("Current", face, default, 82, Theme.Accent);
        ring.Border = 4;
        var upright = Interface.Rectangle("Ammo", face).Pin(Middle, default, default);

        spoke.SceneObject.AddComponent<weaponSlotElement>().slotInfo = new()
        {
            slot = spoke.SceneObject,
            slotCenter = face,
            currentWeaponSelectedIcon = ring.SceneObject,
            weaponIcon = GunIcon.Show(face, Middle, default, width: 144),
            ammoAmountIcon = upright.SceneObject,
            weaponAmmoText = GunDisplay.Label(upright, "Rounds", Middle, new(0, -48), Theme.Small, TextAnchor.MiddleCentre),
        };
    }

    /// <summary>For picking a gun for each hand.</summary>
    static void AddHands(weaponListManager wheel)
    {
        var screen = wheel.weaponSlotsMenu.Transform;
        wheel.rightHandWheelPosition = Interface.Rectangle("Right Hand Place", screen).Pin(Middle, default, default);
        wheel.leftHandWheelPosition = Interface.Rectangle("Left Hand Place", screen).Pin(Middle, default, default);
        var hand = Interface.Rectangle("Hand", wheel.completeWeaponsWheel.Transform).Pin(Middle, default, default);
        Disc("Side", hand, new(Rim + 30, 0), 14, Theme.Accent);
        wheel.dualHandIcon = hand.SceneObject;
    }

    static Image Disc(string name, Transform parent, Vector2 place, float radius, Color color)
    {
        var disc = Interface.Rectangle(name, parent).Pin(Middle, place, new(2 * radius)).SceneObject.AddComponent<Image>();
        (disc.Color, disc.Radius, disc.PointerTarget) = (color, radius, false);
        return disc;
    }
}
