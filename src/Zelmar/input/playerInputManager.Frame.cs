/*
 * Once a frame OnFrame fires the player's actions, reads the devices into the axes, flips them
 * outside menus, lets others replace them and stores the look input. The order counts, since each
 * step works on what the one before left in the shared axis fields. Keyboard and mouse, or the
 * touch joysticks, come first, and the gamepad follows. With the input off nothing is read, but
 * the replacement still runs, so a script can steer.
 */
namespace Zelmar;

public partial class playerInputManager
{
    // ---- what the scene's table says about the devices, refreshed every frame

    public bool usingTouchControls;
    public bool usingKeyBoard;
    public bool usingGamepad;
    public bool allowKeyboardAndGamepad;
    public bool allowGamepadInTouchDevice;
    public bool gameManagerPaused;

    /// <summary>Keyboard and mouse gave this frame's axes.</summary>
    bool keyboardActive;
    /// <summary>
    /// Set as opposites, so that changeDevice runs once per switch and not in every frame of
    /// movement. Both start false, so the first movement on either device counts as a change.
    /// </summary>
    bool lastButtonPressedOnGamepad, lastKeyPressedOnKeyboard;

    bool pressingTouchHorizontalRightInput, pressingTouchHorizontalLeftInput, pressingTouchVerticalUpInput, pressingTouchVerticalDownInput;

    protected override void OnFrame()
    {
        playerIsDead = playerControllerManager && playerControllerManager.isDead;
        if (inputEnabled && !ignorePlayerActionsInput && input)
        {
            gameManagerPaused = input.gameManagerPaused;
            // Actions come before the axes are read, so a listener that asks for an axis still
            // gets last frame's.
            if (!inputPaused && !ignoreAllActionsInput) fireActions();
            usingTouchControls = input.usingTouchControls;
            usingKeyBoard = input.usingKeyBoard;
            usingGamepad = input.usingGamepad;
            allowKeyboardAndGamepad = input.allowKeyboardAndGamepad;
            allowGamepadInTouchDevice = input.allowGamepadInTouchDevice;
            readAxes();
            if (!isAnyMenuActive()) orientAxes();
        }
        else mouseAxis = Vector2.Zero; // movement keeps its last direction while nothing is read, but a view that kept its own would spin
        replaceAxes();
        look.SetFrame(mouseAxis);
    }

    /// <summary>
    /// Stops the actions only: OnFrame reads the axes all the same, so an object steered from a
    /// distance can use them.
    /// </summary>
    protected override bool actionsActive => inputCurrentlyActive;
    protected override bool isAsked(multiAxes group) => !avoidInputActive || group.canUseInputOnPlayerPaused;
    protected override bool isUsed(multiAxes group, Axes action) => input.checkPlayerInputButtonFromMultiAxesList(
        group.multiAxesStringIndex, action.axesStringIndex, action.buttonPressType, playerID,
        action.canBeUsedOnPausedGame, useOnlyKeyboard);
    protected override bool isKey(multiAxes group, Axes action, inputManager.buttonType state) =>
        isKey(group.multiAxesStringIndex, action.axesStringIndex, state);
    protected override bool windowOpen => isUnderWindow();

    void readAxes()
    {
        keyboardActive = false;
        // With keyboard and gamepad both allowed, both readers run; the gamepad must come second
        // because it adds to what the first one stored.
        if (usingKeyBoard || allowKeyboardAndGamepad || useOnlyKeyboard)
        {
            if (!usingTouchControls || usingGamepad && allowGamepadInTouchDevice) readKeyboardAndMouse();
            else readTouchJoysticks();
        }
        if (usingGamepad && !useOnlyKeyboard && (!usingKeyBoard || allowKeyboardAndGamepad)) readGamepad();
    }

    void readKeyboardAndMouse()
    {
        keyboardActive = true;
        movementAxis = getRealMovementAxisInput();
        rawMovementAxis = new(Devices.GetAxisRaw(horizontalString), Devices.GetAxisRaw(verticalString));
        mouseAxis = getRealMouseAxisInput() * mouseSensitivity;
        if (!lastKeyPressedOnKeyboard && !Maths.Same(rawMovementAxis, Vector2.Zero)) changeDevice(true);
    }

    void readTouchJoysticks()
    {
        if (usingTouchMovementJoystick)
        {
            movementAxis = touchMovementControl ? touchMovementControl.currentAxisValue * leftTouchSensitivity : Vector2.Zero;
            rawMovementAxis = touchMovementControl ? touchMovementControl.getRawAxis() : Vector2.Zero;
        }
        else
        {
            var pressed = new Vector2(direction(pressingTouchHorizontalRightInput, pressingTouchHorizontalLeftInput),
                direction(pressingTouchVerticalUpInput, pressingTouchVerticalDownInput));
            // Buttons ramp up like a stick: at speed 5 and a frame of 0.02 seconds the axis moves
            // by 0.1, so 0 to 1 takes ten frames. After release the raw axis stays at 1 until the
            // ramp is back at 0.
            movementAxis = Maths.MoveTowards(movementAxis, pressed * leftTouchSensitivity, Time.Delta * inputLerpSpeedTouchMovementButtons);
            rawMovementAxis = signs(movementAxis);
        }
        // A touch pad's value is taken as it is, like a mouse's; a stick's is scaled by the frame
        // time, by 2 at 30 frames per second and by 1 at 60.
        mouseAxis = touchCameraControl
            ? touchCameraControl.currentAxisValue * (touchCameraControl.touchPad ? 1 : stickFrameShare()) * rightTouchSensitivity
            : Vector2.Zero;
    }

    static int direction(bool positive, bool negative) => (positive ? 1 : 0) - (negative ? 1 : 0);

    /// <summary>Comes on top of the keyboard where both are allowed.</summary>
    void readGamepad()
    {
        // The sums below need a fresh start when the keyboard has not just written the axes;
        // otherwise a stick held at 1 would add up to 1, 2, 3 over the frames.
        if (!keyboardActive) movementAxis = rawMovementAxis = mouseAxis = Vector2.Zero;
        movementAxis = (movementAxis + getRealMovementGamepadAxisInput()) * leftGamepadJoystickSensitivity;
        mouseAxis = (mouseAxis + getRealMouseGamepadAxisInput() * stickFrameShare()) * rightGamepadJoystickSensitivity;

        var raw = new Vector2(Devices.GetAxisRaw(horizontalXPlayerIDString), Devices.GetAxisRaw(vertircalYPlayerIDString));
        if (!lastButtonPressedOnGamepad && raw != Vector2.Zero) changeDevice(false);
        var keysLead = allowKeyboardAndGamepad && usingKeyBoard && rawMovementAxis != Vector2.Zero;
        if (!keysLead) rawMovementAxis = raw;
    }

    /// <summary>
    /// What a stick's look input is multiplied by. Cameras turn by as much as the look axis says in each frame, which suits the way of a
    /// mouse; a stick says how fast to turn, whatever the frame rate.
    /// </summary>
    public static float stickFrameShare() => Time.UnscaledDelta * 60;

    /// <summary>The first movement on another device turns the panels on the screen to it.</summary>
    void changeDevice(bool toKeyboard)
    {
        if (toKeyboard) ZLM_Utils.eventOnPressingKeyboardInput(playerID);
        else ZLM_Utils.eventOnPressingGamepadInput(playerID);
        checkButtonPressedOnGamepadOrKeyboard(toKeyboard);
        input.checkButtonPressedOnGamepadOrKeyboard(toKeyboard);
    }

    public void checkButtonPressedOnGamepadOrKeyboard(bool checkKeyboard)
    {
        lastKeyPressedOnKeyboard = checkKeyboard;
        lastButtonPressedOnGamepad = !checkKeyboard;
    }

    /// <summary>
    /// Unlike changeDevice this tells neither the events nor input, only this player's own panels
    /// and flags.
    /// </summary>
    public void checkPanelsActiveOnGamepadOrKeyboard(bool checkKeyboard)
    {
        if (mainPlayerInputPanelSystem) mainPlayerInputPanelSystem.checkPanelsActiveOnGamepadOrKeyboard(checkKeyboard);
        checkButtonPressedOnGamepadOrKeyboard(checkKeyboard);
    }

    void orientAxes()
    {
        if (useMovementOrientation)
        {
            // Only -1 flips; 0 or another value counts as 1, so a setting left at 0 does not kill
            // the axis.
            var movement = new Vector2(horizontalMovementOrientation == -1 ? -1 : 1, verticalMovementOrientation == -1 ? -1 : 1);
            movementAxis *= movement;
            rawMovementAxis *= movement;
        }
        if (useCameraOrientation)
            mouseAxis *= new Vector2(horizontalCameraOrientation == -1 ? -1 : 1, verticalCameraOrientation == -1 ? -1 : 1);
    }

    /// <summary>Somebody else may steer, also while the player's own input is off: AI, scripted scenes, the approach to a ledge.</summary>
    void replaceAxes()
    {
        // Stored before the replacement, so that the player's own input, already flipped, can
        // still be asked for.
        auxMovementAxis = movementAxis;
        auxRawMovementAxis = rawMovementAxis;
        if (ignoreOverrideInput) return;
        if (overrideInputValuesActive) replaceMovement(overrideInputAxisValue);
        // Comes after the override and so wins over it; it also sets the look, which the override
        // leaves alone.
        if (manualControlActive)
        {
            replaceMovement(new(manualMovementHorizontalInput, manualMovementVerticalInput));
            mouseAxis = new(manualMouseHorizontalInput, manualMouseVerticalInput);
        }
        // Last, so that it silences the devices and whoever else steers; the aux axes keep their
        // values.
        if (axisInputPaused) movementAxis = rawMovementAxis = mouseAxis = Vector2.Zero;
    }

    void replaceMovement(Vector2 movement)
    {
        movementAxis = movement;
        rawMovementAxis = signs(movement);
    }

    /// <summary>
    /// The slightest push counts in full: (0.3, -0.7) becomes (1, -1), and 0 stays 0.
    /// </summary>
    static Vector2 signs(Vector2 axis) => new(MathF.Sign(axis.X), MathF.Sign(axis.Y));

    // ---- bound to the direction buttons on the screen

    public void setPressingTouchHorizontalRightInputState(bool state) => pressingTouchHorizontalRightInput = state;
    /// <summary>
    /// The state holds until a call with false, so press and release must both be bound. With left
    /// and right held together, direction gives 0.
    /// </summary>
    public void setPressingTouchHorizontalLeftInputState(bool state) => pressingTouchHorizontalLeftInput = state;
    public void setPressingTouchVerticalUpInputState(bool state) => pressingTouchVerticalUpInput = state;
    public void setPressingTouchVerticalDownInputState(bool state) => pressingTouchVerticalDownInput = state;
}
