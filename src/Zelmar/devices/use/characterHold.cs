namespace Zelmar;

/// <summary>
/// What devices, menus and scenes take from the character that they occupy, and from his screen. Several may hold it at once and let go
/// in any order: each thing is taken for the first that asks for it, and given back with the last. Who vanishes holds nothing any more,
/// and before the character falls or dies everybody who said how is told to end the use.
/// </summary>
public class characterHold : Component
{
    [Flags]
    public enum hold
    {
        none = 0,
        /// <summary>It stands still.</summary>
        movement = 1 << 0,
        /// <summary>It counts as using a device: no menu, weapon or power comes in between.</summary>
        use = 1 << 1,
        /// <summary>Its camera does not follow the hand.</summary>
        view = 1 << 2,
        headBob = 1 << 3,
        steps = 1 << 4,
        /// <summary>It is not to be seen.</summary>
        body = 1 << 5,
        /// <summary>The prompt of the device finder.</summary>
        prompt = 1 << 6,
        /// <summary>The cursor is on the screen, also for a gamepad.</summary>
        cursor = 1 << 7,
        wholeHUD = 1 << 8,
        secondaryHUD = 1 << 9,
        /// <summary>Those that follow things in the world, and the list of keys.</summary>
        marks = 1 << 10,
        touchZones = 1 << 11,
        touchControls = 1 << 12,
        /// <summary>The pause menu's key means something else meanwhile.</summary>
        pauseMenu = 1 << 13,
        /// <summary>All of the player's input, axes included.</summary>
        input = 1 << 14,
        /// <summary>Its head follows nothing.</summary>
        headTrack = 1 << 15,
        /// <summary>It floats where it is, whether or not its collider carries it.</summary>
        place = 1 << 16,
        vehicleHUD = 1 << 17,
        subMenu = 1 << 18,
        /// <summary>A window is open, and no other opens.</summary>
        menu = 1 << 20,
        /// <summary>The buttons on a touch screen are there and do nothing.</summary>
        touchButtons = 1 << 21,
        /// <summary>The left stick works something, and does not push the pointer.</summary>
        leftStick = 1 << 22,
        /// <summary>Nor does the other one, and no button of a gamepad clicks.</summary>
        pointer = 1 << 23,
        /// <summary>With <see cref="movement"/>: a runner slows down first.</summary>
        gently = 1 << 19,
        /// <summary>What is pressed is for its holder, on foot and at the wheel.</summary>
        keys = 1 << 24,
        /// <summary>A player who plays by touch plays by keys meanwhile.</summary>
        fingers = 1 << 25,

        /// <summary>What every close look at something takes.</summary>
        closeUse = movement | use | view | headBob | steps | marks,
    }

    static readonly hold[] single = [.. Enum.GetValues<hold>().Where(static value => BitOperations.IsPow2((int)value))];

    /// <summary>One who holds the character, and how to make him let go in good order.</summary>
    sealed class holder
    {
        public object Who;
        public hold Parts;
        public Action EndUse;
    }

    readonly List<holder> holders = new();
    /// <summary>What was already off before anybody took it, and stays off when it is given back.</summary>
    hold foundSo;
    /// <summary>In real time: a window that opens at once stops the game's clock.</summary>
    float pauseKeyFreeAt = float.MaxValue;

    playerComponentsManager hub;
    playerController body;

    /// <summary>That of a character; it gets one when it has none.</summary>
    public static characterHold of(SceneObject character)
    {
        var own = character.GetComponent<characterHold>();
        return own ? own : character.AddComponent<characterHold>();
    }

    /// <summary>For one who may have nothing to end.</summary>
    public static void endUses(SceneObject character)
    {
        var own = character.GetComponent<characterHold>();
        if (own) own.endUses();
    }

    protected override void OnCreate()
    {
        hub = GetComponent<playerComponentsManager>();
        body = GetComponent<playerController>();
    }

    menuPause menus => hub ? hub.mainPauseManager : GetComponent<menuPause>();
    playerCamera rig => hub && hub.mainPlayerCamera ? hub.mainPlayerCamera : menus ? menus.playerCameraManager : null;
    mouseCursorController mouse => menus ? menus.mouseCursorControllerManager : null;

    hold held => holders.Aggregate(hold.none, static (all, other) => all | other.Parts);

    public bool isHeldBy(object who, hold part = hold.none) => holders.Exists(other => other.Who == who && other.Parts.HasFlag(part));
    public bool isHeldByOthers(object who, hold part) => holders.Exists(other => other.Who != who && other.Parts.HasFlag(part));

    public bool isHeld(hold part) => held.HasFlag(part);

    /// <summary>A holder that has the character already takes these parts in addition.</summary>
    /// <param name="endUse">Ends the use by its owner's own way, which gives everything back.</param>
    public void take(object who, hold parts, Action endUse = null)
    {
        var before = held;
        var own = holders.Find(other => other.Who == who);
        if (own == null) holders.Add(own = new() { Who = who });
        own.Parts |= parts;
        own.EndUse = endUse ?? own.EndUse;

        foreach (var part in single)
        {
            if (!parts.HasFlag(part) || before.HasFlag(part)) continue;
            if (isSo(part)) foundSo |= part;
            else set(part, true, gently: parts.HasFlag(hold.gently));
        }
    }

    /// <summary>All that he took; harmless when that was nothing.</summary>
    public void giveBack(object who) => giveBack(who, ~hold.none);

    public void giveBack(object who, hold parts)
    {
        var own = holders.Find(other => other.Who == who);
        if (own == null) return;
        parts &= own.Parts;
        own.Parts &= ~parts;
        if (own.Parts == hold.none) holders.Remove(own);
        var still = held;
        foreach (var part in single)
        {
            if (!parts.HasFlag(part) || still.HasFlag(part)) continue;
            if (!foundSo.HasFlag(part)) set(part, false, gently: false);
            foundSo &= ~part;
        }
    }

    public void endUses()
    {
        foreach (var other in holders.ToArray()) other.EndUse?.Invoke();
    }

    protected override void OnFrame()
    {
        for (var i = holders.Count - 1; i >= 0; i--)
            if (holders[i].Who is Component who && !who) giveBack(who);
        freePauseKey();

        // a menu that closes, or an action that ends, lets the character move again, though others still hold him
        if (holders.Count == 0 || !held.HasFlag(hold.movement) || !body || !body.canMove || !body.canRagdollMove) return;
        body.changeScriptState(false);
        foundSo &= ~hold.movement;
    }

    // ---- each of them

    bool isSo(hold part) => part switch
    {
        hold.movement => body && !body.canMove,
        hold.use => body && body.usingDevice,
        hold.view => rig && !rig.cameraCanBeUsed,
        hold.fingers => menus && !menus.useTouchControls,
        hold.leftStick => mouse && !mouse.useBothJoysticks,
        hold.body => bodyShown && !bodyShown.ActiveSelf,
        hold.place => body && body.mainRigidbody && body.mainRigidbody.IsKinematic,
        hold.headBob => hub && hub.mainHeadBob && !hub.mainHeadBob.headBobCanBeUsed,
        hold.prompt => hub && hub.mainUsingDevicesSystem && !hub.mainUsingDevicesSystem.getIconButtonCanBeShownState(),
        _ => false,
    };

    SceneObject bodyShown
    {
        get
        {
            var centre = body ? body.getGravityCenter() : null;
            return centre ? centre.SceneObject : null;
        }
    }

    void set(hold part, bool taken, bool gently)
    {
        switch (part)
        {
            case hold.movement when body: setMovement(!taken, gently); break;
            case hold.use: setUse(taken); break;
            case hold.view when rig: rig.pauseOrPlayCamera(!taken); break;
            case hold.headBob when hub && hub.mainHeadBob: setHeadBob(hub.mainHeadBob, !taken); break;
            case hold.steps when hub && hub.mainFootStepManager: setSteps(hub.mainFootStepManager, !taken); break;
            case hold.body when bodyShown:
                bodyShown.SetActive(!taken);
                if (!taken && hub && hub.mainPlayerWeaponsManager) hub.mainPlayerWeaponsManager.finishHiddenMoves();
                break;
            case hold.prompt when hub && hub.mainUsingDevicesSystem: hub.mainUsingDevicesSystem.setIconButtonCanBeShownState(!taken); break;
            case hold.input when hub && hub.mainPlayerInputManager: setInput(hub.mainPlayerInputManager, !taken); break;
            case hold.keys when hub && hub.mainPlayerInputManager: hub.mainPlayerInputManager.keysHeld = taken; break;
            case hold.headTrack when hub && hub.mainHeadTrack: setHeadTrack(hub.mainHeadTrack, !taken); break;
            case hold.place when body && body.mainRigidbody: body.mainRigidbody.IsKinematic = taken; break;
            case hold.pauseMenu when menus: setPauseMenu(!taken); break;
            default:
                if (menus) menus.setHeld(part, taken);
                break;
        }
    }

    /// <summary>A character that lies on the ground moves again when it has got up.</summary>
    void setMovement(bool free, bool gently)
    {
        if (!free && body.running) body.stopRun();
        if (gently) body.smoothChangeScriptState(free);
        else if (!free || body.canRagdollMove) body.changeScriptState(free);
    }

    void setUse(bool state)
    {
        if (body) body.setUsingDeviceState(state);
        if (hub && hub.mainPlayerWeaponsManager) hub.mainPlayerWeaponsManager.setUsingDeviceState(state);
    }

    static void setInput(playerInputManager input, bool state)
    {
        input.setAvoidInputActiveState(!state);
        input.setInputPausedForExternalComponentsState(!state);
    }

    void setHeadTrack(headTrack head, bool state)
    {
        head.setSmoothHeadTrackDisableState(!state);
        if (body) body.setHeadTrackCanBeUsedState(state);
    }

    static void setHeadBob(headBob bob, bool state)
    {
        if (!state) bob.stopAllHeadbobMovements();
        bob.headBobCanBeUsed = state;
    }

    static void setSteps(footStepManager feet, bool state)
    {
        if (state) feet.enableOrDisableFootStepsWithDelay(true, 0);
        else feet.enableOrDisableFootStepsComponents(false);
    }

    /// <summary>The press that ended a use must not open the menu as well.</summary>
    void setPauseMenu(bool state)
    {
        if (!state) menus.setPauseGameInputPausedState(true);
        else pauseKeyFreeAt = Time.UnscaledNow + 0.1f;
    }

    void freePauseKey()
    {
        if (Time.UnscaledNow < pauseKeyFreeAt) return;
        pauseKeyFreeAt = float.MaxValue;
        menus.setPauseGameInputPausedState(held.HasFlag(hold.pauseMenu));
    }
}
