using Chosen = Game.Shell.SelectModeWheel.CurrentMode;

namespace Game.Content;

/// <summary>
/// The one wheel of modes, weapons and shapes. The game stands still while its button is held, and what the mouse or a stick
/// points at when the button comes up is taken. With a finger, one tap opens it and the next one chooses.
/// <para>Its entries are numbered as the shell's wheels have them: the quick slots, the two modes, and then the shapes.</para>
/// </summary>
public sealed partial class ModeWheel : Component
{
    public const int Fists = SelectModeWheel.UnarmedEntry, Powers = Fists + 1, FirstShape = Powers + 1;

    const string MenuName = "Mode Wheel";
    const int Nothing = -1;
    /// <summary>Nearer to the middle, the mouse points at nothing; nor does a stick that is tilted less.</summary>
    const float HubRadius = 90, LeastTilt = 0.5f;

    public sealed class Entry
    {
        public RectTransform Place;
        public RawImage Icon;
        public Text Label;
        public SceneObject Chosen;
    }

    public playerComponentsManager Hub;
    public CustomGameManager Game;
    public SelectModeWheel Modes;
    public SelectWeaponWheel Guns;
    public SelectMeleeWheel Blades;
    public Shapeshifter Shifter;

    public List<Entry> Entries = [];
    public Canvas Canvas;
    public Transform Pointer;
    public Text Title, Detail;
    /// <summary>Holds the player from the offer of a locked shape to the end of its advertisement.</summary>
    public SceneObject Waiting;

    /// <summary>The entries on the wheel, clockwise from the top.</summary>
    readonly List<int> shown = [];
    int pointed = Nothing;
    /// <summary>Its button is down, and it opens as soon as he has stopped reeling.</summary>
    bool wanted;
    Vector2 lastMouse;
    /// <summary>The left stick has been let go since the wheel opened. Before that it still points where the hero was walking.</summary>
    bool leftStickRested;

    public bool IsOpen { get; private set; }

    static Vector2 Centre => new Vector2(Screen.Width, Screen.Height) / 2;

    playerController Hero => Hub.mainPlayerController;
    menuPause Menus => Hub.mainPauseManager;
    inventoryQuickAccessSlotsSystem Bar => Game.inventoryQuickAccessSlotsSystem;
    bool ByTaps => Hub.mainPlayerInputManager.isUsingTouchControls();

    // ---- opening and closing

    public void Hold(bool held)
    {
        wanted = held && !IsOpen;
        if (held || !ByTaps) Choose(pointed);
        TryToOpen();
    }

    /// <summary>While the button is down.</summary>
    public void TryToOpen()
    {
        if (wanted && CanOpen) Open();
    }

    /// <summary>The wheel may open. During a blow he can't move either, but that may be broken off.</summary>
    bool CanOpen => (Hero.canMove || Hero.closeCombatAttackInProcess || Hub.mainGrabbedObjectMeleeAttackSystem.attackInProcess) &&
        !Hero.isDead && !Hero.ragdollCurrentlyActive && !Hero.driving && !Hero.playerIsBusy() && Time.Scale > 0;

    void Open()
    {
        wanted = false;
        leftStickRested = false;
        Game.OpenModePanel();
        SetOpen(true);
        Fill();
        Wheel.PointAtHub(ByTaps);
        lastMouse = Centre;
        PointAt(Nothing);
    }

    public void Close()
    {
        if (!IsOpen) return;
        Game.modePanel.SetActive(false);
        SetOpen(false);
        Time.LetGo(Game);
    }

    void SetOpen(bool state)
    {
        IsOpen = state;
        Menus.openOrClosePlayerMenu(state, Canvas.Transform, useBlurUIPanel: true);
        Menus.setIngameMenuOpenedState(MenuName, state, activateEvents: true);
        Menus.enableOrDisablePlayerMenu(state, pausePlayerMovement: false, ignoreActionActiveCheck: false);
        // here a stick points by itself, and moves no mouse
        if (state) characterHold.of(SceneObject).take(this, characterHold.hold.pointer);
        else characterHold.of(SceneObject).giveBack(this);
    }

    // ---- what is on it

    inventoryInfo WeaponIn(int slot) =>
        Bar.quickAccessSlotInfoList.ElementAtOrDefault(slot)?.inventoryInfoAssigned is { } thing && (thing.isFirearm || thing.isMeleeWeapon)
            ? thing : null;

    void Fill()
    {
        var weapons = Enumerable.Range(0, Fists).Where(slot => WeaponIn(slot) != null);
        shown.Clear();
        shown.AddRange([Fists, .. weapons, Powers, .. Enumerable.Range(FirstShape, Shifter.Shapes.Length)]);
        foreach (var slot in weapons)
        {
            var weapon = WeaponIn(slot);
            Entries[slot].Icon.Texture = Modes.weaponSprites[slot] = weapon.icon;
            Entries[slot].Label.Content = Guns.weaponNames[slot] = Blades.meleeNames[slot] = weapon.Name;
        }
        foreach (var (number, entry) in Entries.Index())
        {
            entry.Place.SceneObject.SetActive(shown.Contains(number));
            entry.Place.AnchoredPosition = Wheel.Direction(shown.IndexOf(number), shown.Count) * Wheel.Radius;
            entry.Chosen.SetActive(number == FirstShape + Shifter.Current);
        }
        if (Shifter.Current == Transformations.Hero) MarkWhatIsInHand();
    }

    /// <summary>Keys and pickups change it too, and tell no wheel.</summary>
    void MarkWhatIsInHand()
    {
        var mode = Hub.mainPlayerStatesManager.currentPlayersModeName;
        var weapon = mode == ModesFeature.Weapons ? Hub.mainPlayerWeaponsManager.currentWeaponName
            : mode == ModesFeature.Melee ? Hub.mainMeleeWeaponsGrabbedManager.getCurrentWeaponName() : null;
        var slot = Bar.quickAccessSlotInfoList.FindIndex(slot => slot.slotActive && slot.Name == weapon);

        Modes.SetWeaponName(slot >= 0 ? weapon : mode == ModesFeature.Powers ? mode : ModesFeature.Combat);
        if (slot >= 0) Modes.Mark(mode == ModesFeature.Weapons ? Chosen.Shooter : Chosen.Melee, slot);
        else Modes.Mark(Chosen.Unarmed, mode == ModesFeature.Powers ? Powers : 0);
    }

    // ---- pointing

    protected override void OnFrame()
    {
        if (Waiting && Waiting.ActiveSelf && Time.Scale > 0) EndOffer();
        if (IsOpen && Hero.isDead) Close();
        else if (IsOpen && !ByTaps) FollowMouseAndSticks();
    }

    void FollowMouseAndSticks()
    {
        var input = Hub.mainPlayerInputManager;
        var stick = input.getRealMouseGamepadAxisInput() + input.getRealMovementGamepadAxisInput() * (leftStickRested ? 1 : 0);
        leftStickRested |= input.getRealMovementGamepadAxisInput().Length() < LeastTilt;
        var mouse = (Devices.MousePosition - Centre) / Canvas.ScaleFactor;

        // a stick that springs back keeps its choice
        if (stick.Length() > LeastTilt) PointAlong(stick);
        else if (Devices.MousePosition == lastMouse) return;
        else if (mouse.Length() > HubRadius) PointAlong(mouse);
        else PointAt(Nothing);
        lastMouse = Devices.MousePosition;
    }

    void PointAlong(Vector2 way)
    {
        Pointer.LocalRotation = Quaternion.Euler(0, 0, -MathF.Atan2(way.X, way.Y) * Maths.Rad2Deg);
        PointAt(shown[Wheel.SlotAt(way, shown.Count)]);
    }

    void PointAt(int number)
    {
        pointed = number;
        var size = MathF.Min(1, (float)RoomyCount / shown.Count);
        for (var i = 0; i < Entries.Count; i++) Entries[i].Place.LocalScale = new(i == number ? size * 1.25f : size);
        Pointer.SceneObject.SetActive(number != Nothing);
        var atRest = number == Nothing && Shifter.Current == Transformations.Hero;
        Modes.selectedWeaponSprite[0].SceneObject.SetActive(atRest);

        if (number == Nothing) number = FirstShape + Shifter.Current;
        Title.Content = atRest ? "" : Entries[number].Label.Content;
        Detail.Content = atRest || number < FirstShape ? "" : Transformations.All[number - FirstShape].Gain;
    }

    // ---- choosing

    /// <summary>Closes the wheel and takes that entry.</summary>
    public void Choose(int number)
    {
        if (!IsOpen) return;
        Close();
        if (number >= FirstShape && !Rewarded_Transformations.IsUnlocked(number - FirstShape))
        {
            Waiting.SetActive(true);
            Game.ShowRewardedPanel(number - FirstShape);
            return;
        }

        if (number >= FirstShape) TakeShape(number - FirstShape);
        else if (number != Nothing && !Entries[number].Chosen.ActiveSelf && Shifter.Become(Transformations.Hero)) TakeInHand(number);
    }

    void TakeInHand(int number)
    {
        var carrier = Hub.mainMeleeWeaponsGrabbedManager;
        GetComponent<Footing>().StopFighting();
        Hub.mainPlayerStatesManager.disableAimMode();
        if (carrier.checkIfReturnThrowWeaponOrDropItExternally()) return;
        if (number >= Fists)
        {
            Bar.stopChangeBetweenWeaponModesCoroutine();
            Modes.SetWeaponName(number == Fists ? ModesFeature.Combat : ModesFeature.Powers);
            Modes.SelectMode(number == Fists ? 0 : number);
        }
        else if (carrier.isCarryingRegularPhysicalObject()) Messages.Show(Hub, "Not just now");
        else if (WeaponIn(number).isFirearm) Guns.SelectWeapon(number);
        else Blades.SelectMelee(number);
    }

    void TakeShape(int shape)
    {
        if (shape == Shifter.Current) return;
        if (!Shifter.Become(shape)) Messages.Show(Hub, "Not just now");
        else if (shape == Transformations.Hero)
        {
            // switched off and on, because the shell's wheel then takes up again what he had in his hand
            Modes.Enabled = false;
            Modes.Enabled = true;
        }
    }

    void EndOffer()
    {
        Waiting.SetActive(false);
        if (Rewarded_Transformations.IsUnlocked(Game.transformIndex)) TakeShape(Game.transformIndex);
    }
}
