namespace Zelmar;

/// <summary>
/// Lets a gamepad play the mouse in menus: a stick moves the pointer inside the game's window, a button clicks. While the
/// real mouse moves it has the pointer to itself, and for a second after.
/// </summary>
public class mouseCursorController : Component
{
    public bool useMouseCursorEnabled = true;
    /// <summary>While the game runs, the pointer glides at the next speed; else it goes by steps.</summary>
    public bool useSmoothCursorSpeedOnGame = true;
    /// <summary>Pixels per second.</summary>
    public float cursorSpeedOnGame = 400;
    /// <summary>Pixels in a sixtieth of a second.</summary>
    public float cursorSpeedOnPauseMenu = 7;
    public float cursorLerpSpeed = 10;
    public bool enableGamepadCursorOnPause = true;
    /// <summary>Seconds after hiding for which the pointer remembers its place.</summary>
    public float timeToResetCursorAfterDisable = 1;
    public bool activateCursorOnStart;
    /// <summary>The stick cannot send the pointer out of the window.</summary>
    public bool useMouseLimits = true;

    public int joystickNumber = 1;
    /// <summary>The gamepad button that clicks.</summary>
    public int buttonIndex;
    public bool useRightJoystickAxis = true;
    public bool useBothJoysticks;
    public string horizontalXString = "Horizontal X";
    public string verticalYString = "Vertical Y";
    public string mouseXString = "Mouse X";
    public string mouseYString = "Mouse Y";

    public playerInputManager playerInput;
    public inputManager input;
    public bool showDebugPrint;

    // ---- state

    public bool cursorCurrentlyActive;
    /// <summary>Sticks and buttons are used for something else, so the pointer stays where it is.</summary>
    public bool isResting;
    public bool ignoreSetSelectedGameObjectOnUIByGamepad;
    /// <summary>-1 while nothing is remembered.</summary>
    public float originalCursorSpeedOnGame = -1;

    /// <summary>Where the stick has sent the pointer, and where it has got to.</summary>
    Vector2 cursorPosition, shownPosition;
    /// <summary>The pointer follows the mouse, not the stick.</summary>
    bool usingActualMouse;
    /// <summary>The pointer has a place to come back to: it was hidden a moment ago, and not by a pause.</summary>
    bool cursorPreviouslyActive;
    /// <summary>The mouse button that the game sees is held by the gamepad.</summary>
    bool buttonHeld;
    float lastTimeCursorDisabled, lastTimeRealMouseUsed = float.NegativeInfinity;
    string joystickString;
    int clickShownUntil = -1;

    protected override void OnStart()
    {
        updateJoystickString();
        if (!activateCursorOnStart) return;
        menuPause.setCursorVisibleState(true);
        menuPause.setCursorLockState(false);
        showOrHideMouseController(playerInput, state: true, joystickNumber, pausingGame: false);
    }

    public void updateJoystickString() => joystickString = $"joystick {joystickNumber} button {buttonIndex}";

    protected override void OnFrame()
    {
        if (isSteering)
        {
            click(input ? input.checkJoystickButton(joystickString, inputManager.buttonType.getKeyDown) : Devices.WentDown(joystickString),
                Devices.WentUp(joystickString));
            var mouseHadPointer = usingActualMouse;
            usingActualMouse = isMouseInUse();
            if (usingActualMouse) return;
            if (mouseHadPointer) takePointer();
            movePointer();
        }
        else
        {
            letGo();
            usingActualMouse |= cursorCurrentlyActive; // for a hidden pointer nothing changes, so that it keeps its place
        }
    }

    /// <summary>The stick moves the pointer now. Asked each time, since a gamepad may come and go while a menu is open.</summary>
    bool isSteering => cursorCurrentlyActive && !isResting && (!input || input.isUsingGamepad() && !input.isUsingTouchControls());

    bool isMouseInUse()
    {
        if (realMouseAxis().LengthSquared() > 0.01f) lastTimeRealMouseUsed = Time.UnscaledNow;
        return Time.UnscaledNow <= lastTimeRealMouseUsed + 1 || !Screen.HasFocus;
    }

    void click(bool down, bool up)
    {
        if (down && !UISystem.IsPressTaken) Devices.Next.Press(Key.Mouse0);
        else if (up && buttonHeld) Devices.Next.Release(Key.Mouse0);
        else return;
        buttonHeld = down;
        clickShownUntil = Time.FrameCount + 2;
    }

    /// <summary>The mouse button that the game sees is the gamepad's, also in the frame in which it comes up.</summary>
    public bool isClicking => buttonHeld || Time.FrameCount <= clickShownUntil;

    /// <summary>A gamepad that is pulled out in the middle of a click must not keep the mouse button down.</summary>
    void letGo() => click(down: false, up: true);

    protected override void OnDisable() => letGo();

    void takePointer() => cursorPosition = shownPosition = Devices.MousePosition;

    /// <summary>How far the stick is pushed does not count, only where to.</summary>
    void movePointer()
    {
        var gameRuns = Time.Scale > 0;
        if (!gameRuns && !enableGamepadCursorOnPause) return;
        var step = gameRuns && useSmoothCursorSpeedOnGame
            ? cursorSpeedOnGame * Time.UnscaledDelta : cursorSpeedOnPauseMenu * playerInputManager.stickFrameShare();
        cursorPosition += Maths.EightWays(stickAxis()) * step; // no thumb pushes a stick quite straight
        if (useMouseLimits) cursorPosition = Vector2.Clamp(cursorPosition, Vector2.Zero, new(Screen.Width, Screen.Height));
        var before = shownPosition;
        shownPosition = gameRuns ? Maths.Lerp(shownPosition, cursorPosition, cursorLerpSpeed * Time.UnscaledDelta) : cursorPosition;
        if (shownPosition == before) return;
        Devices.MovePointer(shownPosition);
        UISystem.SteerPointer();
    }

    Vector2 stickAxis()
    {
        var ownInput = playerInput && !playerInput.isInputPaused() && !playerInput.isPlayerDead();
        if (useBothJoysticks) return look() + movement();
        return useRightJoystickAxis ? look() : movement();

        Vector2 look() => ownInput ? playerInput.getPlayerMouseAxis() : gamepadMouseAxis();
        Vector2 movement() => ownInput ? playerInput.getPlayerMovementAxis() : gamepadMovementAxis();
    }

    // ---- the devices

    Vector2 gamepadMouseAxis() => playerInput ? playerInput.getRealMouseGamepadAxisInput()
        : new(Devices.GetAxis(mouseXString + joystickNumber), Devices.GetAxis(mouseYString + joystickNumber));
    Vector2 gamepadMovementAxis() =>
        playerInput ? playerInput.getRealMovementGamepadAxisInput()
        : new(Devices.GetAxis(horizontalXString + joystickNumber), Devices.GetAxis(verticalYString + joystickNumber));
    Vector2 realMouseAxis() =>
        playerInput ? playerInput.getRealMouseAxisInput() : new(Devices.GetAxis("Mouse X"), Devices.GetAxis("Mouse Y"));
    Vector2 realMovementAxis() =>
        playerInput ? playerInput.getRealMovementAxisInput() : new(Devices.GetAxis("Horizontal"), Devices.GetAxis("Vertical"));

    /// <summary>For menus in which something is turned: of the device that moves the pointer.</summary>
    public Vector2 getMouseAxis() => choose(gamepadMouseAxis(), realMouseAxis());
    public Vector2 getMovementAxis() => choose(gamepadMovementAxis(), realMovementAxis());

    Vector2 choose(Vector2 gamepad, Vector2 real) => !playerInput ? gamepad + real : isSteering ? gamepad : real;

    // ---- showing and hiding

    public void showOrHideMouseController(playerInputManager newPlayerInput, bool state, int newJoystickNumber, bool pausingGame)
    {
        if (newPlayerInput && newPlayerInput.useOnlyKeyboard) return;
        playerInput = newPlayerInput;
        joystickNumber = newJoystickNumber;
        updateJoystickString();
        showOrHideMouseController(state, pausingGame);
    }

    public void showOrHideMouseController(bool state, bool pausingGame)
    {
        // looked up here, before the start too: without it a missing gamepad would go unnoticed, and move the pointer away from the mouse
        if (!input) input = SceneObject.FindComponent<inputManager>();
        if (!useMouseCursorEnabled) return;
        if (!state) cursorPreviouslyActive |= cursorCurrentlyActive;
        if (pausingGame || state && Time.Now > lastTimeCursorDisabled + timeToResetCursorAfterDisable) cursorPreviouslyActive = false;
        cursorCurrentlyActive = state;
        if (state && !cursorPreviouslyActive) resetCursorPosition();
        else if (state && isSteering && !usingActualMouse) Devices.MovePointer(shownPosition);
        if (showDebugPrint) Log.Write("Setting cursor active state as " + state);
        if (!state)
        {
            lastTimeCursorDisabled = Time.Now;
            letGo();
        }
        else if (isSteering && !ignoreSetSelectedGameObjectOnUIByGamepad) StartRoutine(FocusButton());
        ignoreSetSelectedGameObjectOnUIByGamepad = false;
    }

    /// <summary>Takes the focus off its button, because from now on the pointer says which one is meant.</summary>
    IEnumerator FocusButton()
    {
        yield return null;
        ZLM_Utils.setSelectedGameObjectOnUI(ignoreCheckGamepad: true, isUsingGamepad: false, null, showDebugPrint);
    }

    public void resetCursorPosition() => takePointer();
    public void setIgnoreSetSelectedGameObjectOnUIByGamepadState(bool state) => ignoreSetSelectedGameObjectOnUIByGamepad = state;

    // ---- settings at run time

    public void setMouseCursorControllerSpeedOnGameValue(float newValue)
    {
        if (originalCursorSpeedOnGame < 0) originalCursorSpeedOnGame = cursorSpeedOnGame;
        cursorSpeedOnGame = newValue;
    }

    public void setOriginalMouseCursorControllerSpeedOnGameValue()
    {
        if (originalCursorSpeedOnGame >= 0) cursorSpeedOnGame = originalCursorSpeedOnGame;
    }

    public void setUseRightOrLeftJoysticsAxis(bool state) => useRightJoystickAxis = state;
    public int getCurrentJoystickNumber() => joystickNumber;
    /// <summary>Pixels, origin bottom left.</summary>
    public Vector2 getCursorPos() => Devices.MousePosition;
}
