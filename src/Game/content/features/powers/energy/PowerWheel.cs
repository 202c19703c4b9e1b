namespace Game.Content;

/// <summary>
/// The wheel of powers, open while its button is held, and its editor. A finger rests on the button and slides to a power, or taps the
/// one and then the other; a swipe over the button takes the next power, and two taps open the editor.
/// </summary>
public sealed class PowerWheel : Component
{
    /// <summary>Within that of the middle, nothing is pointed at.</summary>
    const float Hub = 60;
    const float PaceWhileEditing = 0.01f, LeastTilt = 0.5f;

    public powersListManager Ring;
    public Canvas Canvas;
    public Text Detail;
    public SceneObject EditButton;
    public Text EditHint;

    bool wasEditing;
    /// <summary>The left stick has been let go since the wheel opened. Before that it still points where the hero was walking.</summary>
    bool leftStickRested;
    string described;
    float tappedAt;
    bool isSecondTap;
    otherPowers.Powers tappedFor;

    public void Hold(bool held)
    {
        if (Ring.powersManager.playerInput.isUsingTouchControls())
        {
            Ring.setTouchingMenuPanelState(held);
            Ring.powersManager.setTouchingMenuPanelState(held);
            Tap(held);
        }
        else if (held && Ring.editingPowers) Ring.inputEditPowerSlots();
        else if (held != Ring.selectingPower && (!held || CanOpen)) Toggle();
    }

    /// <summary>
    /// A tap opens the wheel, once it can no longer be the first of two. It was a swipe if another power is in hand by then.
    /// </summary>
    void Tap(bool held)
    {
        if (held)
        {
            isSecondTap = Time.UnscaledNow < tappedAt + Ring.doubleTapTime;
            tappedAt = Time.UnscaledNow;
            tappedFor = Ring.powersManager.currentPower;
            CancelCalls();
        }
        else if (!isSecondTap && Time.UnscaledNow < tappedAt + Ring.holdTapTime)
        {
            CallLater(Ring.doubleTapTime, () =>
            {
                if (CanOpen && !Ring.selectingPower && tappedFor == Ring.powersManager.currentPower) Toggle();
            });
        }
    }

    bool CanOpen => Ring.powersManager.canMove && !Ring.playerControllerManager.driving;

    void Toggle()
    {
        Ring.inputOpenOrClosePowersWheel(true);
        // a wheel without any power closes at once, so its editor is opened instead
        if (Ring.powersManager.amountPowersEnabled < 1) Ring.inputEditPowerSlots();
        if (!Ring.selectingPower) return;
        leftStickRested = false;
        Devices.MovePointer(Ring.initialTouchPosition = new Vector2(Screen.Width, Screen.Height) / 2);
        Ring.distanceFromCenterToSelectPower = Hub * Canvas.ScaleFactor;
    }

    /// <summary>The way to the button led over a slot, which was not meant.</summary>
    public void Edit()
    {
        if (!Ring.selectingPower) return;
        Ring.selectPowerOnMenuClose = false;
        Ring.closePowerListManagerMenus();
        Ring.selectPowerOnMenuClose = true;
        Ring.inputEditPowerSlots();
    }

    protected override void OnLateFrame()
    {
        if (!Ring) return;
        if (EditButton.ActiveSelf != Ring.selectingPower) ShowChoosing(Ring.selectingPower);
        if (Ring.selectingPower) FollowSticks();
        if (wasEditing != Ring.editingPowers) SlowDown(Ring.editingPowers);

        if (described == Ring.currentPowerNameText.Content) return;
        described = Ring.currentPowerNameText.Content;
        Detail.Content = Ring.powersManager.shootsettings.powersList.Find(IsDescribed) is Power power ? power.Hint : "";
    }

    void SlowDown(bool state)
    {
        wasEditing = state;
        if (state) Time.Hold(this, PaceWhileEditing);
        else Time.LetGo(this);
    }

    void ShowChoosing(bool state)
    {
        EditButton.SetActive(state);
        EditHint.Content = Ring.powersManager.playerInput.isUsingTouchControls()
            ? "Two taps on [Power Wheel] edit the wheel" : "[Aim Power] edits the wheel";
        // on this screen a stick points at the slots itself, and doesn't move a pointer
        if (state) characterHold.of(SceneObject).take(this, characterHold.hold.pointer);
        else characterHold.of(SceneObject).giveBack(this);
    }

    /// <summary>A stick points at once, and keeps its choice when it springs back.</summary>
    void FollowSticks()
    {
        var input = Ring.powersManager.playerInput;
        var left = input.getRealMovementGamepadAxisInput();
        var stick = input.getRealMouseGamepadAxisInput() + (leftStickRested ? left : default);
        leftStickRested |= left.Length() < LeastTilt;
        if (stick.Length() > LeastTilt)
            Devices.MovePointer(Ring.initialTouchPosition + Vector2.Normalize(stick) * Wheel.Radius * Canvas.ScaleFactor);
    }

    bool IsDescribed(otherPowers.Powers power) => power.Name == described;

    // ---- building it

    internal static void AddTo(Hud hud, Character player)
    {
        var (own, powers) = (player.Get<PowerWheel>(), player.Hub.mainOtherPowers);
        var ring = own.Ring = powers.powersManager = player.Add<powersListManager>();
        ring.powersManager = powers;
        ring.playerControllerManager = player.Controller;
        ring.pauseManager = player.Hub.mainPauseManager;
        ring.timeBulletManager = player.Get<timeBullet>();
        ring.powerListManagerEnabled = ring.adjustSlotNumberToAmountOfPowers = ring.selectPowerOnMenuClose = true;
        ring.numberOfPowerSlots = powers.shootsettings.powersSlotsAmount;
        ring.holdTapTime = 0.3f;
        ring.doubleTapTime = 0.3f;
        ring.slowDownTimeWhenMenuActive = true;
        ring.timeScaleWhenMenuActive = 0.15f;
        ring.changeCurrentSlotSize = true;
        ring.changeCurrentSlotMultiplier = 1.25f;
        ring.range = Vector2.Zero;
        GameMenu.Register(player, powersListManager.menuName, ring, static ring => ring.closePowerListManagerMenus())
            .canUsePreviousNextMenuButtons = false;

        own.Canvas = hud.Screen("Power Wheel", SortOrders.GameMenus);
        var menu = Interface.Rectangle("Powers Menu", own.Canvas.Transform).Stretch();
        var look = new Wheel(menu);
        ring.powersSlotsMenu = menu.SceneObject;
        ring.completePowersWheel = look.Root.SceneObject;
        ring.slotArrow = look.Pointer;
        ring.slotArrowIcon = look.Pointer.GetChild(0);
        ring.currentPowerNameText = look.Title;
        own.Detail = look.Detail;
        ring.useSoundOnSlot = true;
        ring.soundEffect = PowerSounds.Tick;
        ring.mainAudioSource = powers.shootZoneAudioSource;
        AddSlot(look, ring);
        AddList(menu, ring);
        look.Root.SceneObject.SetActive(false);

        var edit = Interface.Button("", menu, new(640, Theme.RowHeight));
        edit.RectTransform.AnchoredPosition = new(0, -430);
        edit.OnClick.Bind(own, static own => own.Edit());
        own.EditButton = edit.SceneObject;
        own.EditHint = edit.GetComponentInChildren<Text>();
        own.EditButton.SetActive(false);
    }

    static void AddSlot(Wheel look, powersListManager ring)
    {
        var (hub, spoke, slot) = look.AddSpoke(ring.numberOfPowerSlots);
        ring.powersSlotsWheel = hub;
        ring.powerListWheelElement = spoke.SceneObject;
        var grip = Grip(slot.Place, slot.Place.Size);
        slot.Icon.Transform.SetParent(grip, keepWorldPose: false);
        slot.Icon.RectTransform.AnchoredPosition = Vector2.Zero;
        spoke.SceneObject.AddComponent<powerSlotElement>().slotInfo = new()
        {
            slot = spoke.SceneObject, slotCenter = slot.Place, powerIconSlot = grip.SceneObject, powerIcon = slot.Icon,
            currentPowerSelectedIcon = slot.Chosen,
        };
    }

    /// <summary>Left of the wheel, and so narrow that a small window still has room.</summary>
    static void AddList(RectTransform menu, powersListManager ring)
    {
        const float width = 300;
        var panel = Interface.Panel("Owned Powers", menu, new(width, 780)).RectTransform;
        panel.AnchoredPosition = new(-390 - width / 2, 0);
        ring.completePowersList = panel.SceneObject;
        Interface.Text("Drag powers onto the wheel, or off it.", panel, default, Theme.Small)
            .RectTransform.Pin(new(0.5f, 1), new(0, -Theme.Gap), new(width - 2 * Theme.Gap, 60));

        var list = Interface.ScrollList("List", panel, new(width - 2 * Theme.Gap, 610));
        ring.powersListContent = list.Content;
        ring.powerListScrollBar = list.VerticalBar;
        list.Content.GetComponent<Layout>().Spacing = 4;
        var entry = Interface.Rectangle("Entry", list.Content, new(width - 50, 54));
        entry.Plate(Theme.Surface, Theme.Radius);
        var grip = Grip(entry, entry.Size);
        var icon = Interface.Rectangle("Icon", grip).Pin(new(0, 0.5f), Vector2.Zero, new(44)).Picture();
        var name = Interface.Text("", grip, default, Theme.Small);
        name.RectTransform.Stretch(left: 54);
        ring.powersListElement = entry.SceneObject.AddComponent<powersListElement>().SceneObject;
        entry.SceneObject.AddComponent<powerSlotElement>().slotInfo =
            new() { slot = entry.SceneObject, powerIconSlot = grip.SceneObject, powerIcon = icon, nameText = name };

        var done = Interface.Button("OK", panel, default, primary: true);
        done.RectTransform.Pin(new(0.5f, 0), new(0, Theme.Gap), new(width - 2 * Theme.Gap, Theme.RowHeight));
        done.OnClick.Bind(ring, static ring => ring.closePowerListManagerMenus());
        panel.SceneObject.SetActive(false);
    }

    /// <summary>What the pointer takes hold of, also where an icon is missing.</summary>
    static RectTransform Grip(Transform parent, Vector2 size)
    {
        var grip = Interface.Rectangle("Grip", parent, size);
        grip.Plate(Color.Clear).PointerTarget = true;
        return grip;
    }
}
