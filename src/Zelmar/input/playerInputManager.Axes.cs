namespace Zelmar;

public partial class playerInputManager
{
    public Vector2 movementAxis;
    /// <summary>Each part is -1, 0 or 1.</summary>
    public Vector2 rawMovementAxis;
    /// <summary>The look axes, named after the mouse: what the view turns by in this frame.</summary>
    public Vector2 mouseAxis;

    /// <summary>What the player's own devices say, whoever else steers.</summary>
    public Vector2 auxMovementAxis;
    public Vector2 auxRawMovementAxis;

    // ---- somebody else steers

    public bool overrideInputValuesActive;
    public Vector2 overrideInputAxisValue;
    public bool manualControlActive;
    public float manualMovementHorizontalInput, manualMovementVerticalInput, manualMouseHorizontalInput, manualMouseVerticalInput;
    public bool ignoreOverrideInput;

    Movement look;

    public void overrideInputValues(Vector2 newInputValues, bool overrideState)
    {
        overrideInputAxisValue = newInputValues;
        overrideInputValuesActive = overrideState;
    }

    public void setManuaInputValues(Vector2 movement, Vector2 camera)
    {
        (manualMovementHorizontalInput, manualMovementVerticalInput) = (movement.X, movement.Y);
        (manualMouseHorizontalInput, manualMouseVerticalInput) = (camera.X, camera.Y);
        manualControlActive = true;
    }

    public void disableManuaInput() => manualControlActive = false;

    // ---- what a character moves and looks by: zero while the player may not

    bool axesUsable => inputEnabled && !inputPaused && !ignoreAllAxisInput;

    public Vector2 getPlayerMovementAxis() => axesUsable && !playerIsDead ? movementAxis : Vector2.Zero;
    public Vector2 getPlayerRawMovementAxis() => axesUsable && !playerIsDead ? rawMovementAxis : Vector2.Zero;

    /// <summary>In a physics step: the look input since the step before, so that cameras that turn there miss nothing.</summary>
    public Vector2 getPlayerMouseAxis() => axesUsable && (!playerIsDead || ignorePlayerIsDeadOnCameraAxis) ? look.Value : Vector2.Zero;

    /// <summary>For characters whose own input is off because something else steers them.</summary>
    public Vector2 getPlayerMovementAxisWithoutCheckingEnabled() => !inputPaused && !playerIsDead ? movementAxis : Vector2.Zero;
    public Vector2 getPlayerRawMovementAxisWithoutCheckingEnabled() =>
        !inputPaused && !ignoreAllAxisInput && !playerIsDead ? rawMovementAxis : Vector2.Zero;

    public Vector2 getAuxMovementAxis() => auxMovementAxis;
    public Vector2 getAuxRawMovementAxis() => auxRawMovementAxis;

    // ---- the devices themselves, whatever the state of the player

    public Vector2 getRealMovementAxisInput() => new(Devices.GetAxis(horizontalString), Devices.GetAxis(verticalString));
    public Vector2 getRealMouseAxisInput() => new(Devices.GetAxis(mouseXString), Devices.GetAxis(mouseYString));
    public Vector2 getRealMouseRawAxisInput() => new(Devices.GetAxisRaw(mouseXString), Devices.GetAxisRaw(mouseYString));
    public Vector2 getRealMovementGamepadAxisInput() =>
        new(Devices.GetAxis(horizontalXPlayerIDString), Devices.GetAxis(vertircalYPlayerIDString));
    public Vector2 getRealDPadAxisInput() => new(Devices.GetAxis(dPadXPlayerIDString), -Devices.GetAxis(dPadYPlayerIDString));
    public Vector2 getRealMouseGamepadAxisInput() => new(Devices.GetAxis(mouseXPlayerIDString), Devices.GetAxis(mouseYPlayerIDString));

    public Vector2 getRealMovementAxisInputAnyType()
    {
        if (isUsingTouchControls()) return touchMovementControl ? touchMovementControl.currentAxisValue : Vector2.Zero;
        if (!isUsingGamepad()) return getRealMovementAxisInput();
        return getRealMovementGamepadAxisInput() + (allowKeyboardAndGamepad ? getRealMovementAxisInput() : Vector2.Zero);
    }

    // ---- actions that somebody asks for in person

    public bool checkPlayerInputButtonFromMultiAxesList(int multiAxesIndex, int axesIndex, inputManager.buttonType buttonPressType,
        bool canBeUsedOnPausedGame) =>
        inputEnabled && !inputPaused && !ignoreAllActionsInput && !playerIsDead && input &&
        input.checkPlayerInputButtonFromMultiAxesList(multiAxesIndex, axesIndex, buttonPressType, playerID,
        canBeUsedOnPausedGame, useOnlyKeyboard);

    public bool checkPlayerInputButtonWithoutEvents(int multiAxesIndex, int axesIndex, inputManager.buttonType buttonPressType) =>
        checkPlayerInputButtonFromMultiAxesList(multiAxesIndex, axesIndex, buttonPressType, false);

    public bool isKey(int multiAxesIndex, int axesIndex, inputManager.buttonType state) =>
        input && input.isKey(playerID, multiAxesIndex, axesIndex, state);

    /// <summary>Held at this moment, on whatever device.</summary>
    public bool isKeyboardButtonPressed(string multiAxesName, string axesName) =>
        input && input.isKeyboardButtonPressed(playerID, multiAxesName, axesName);

    /// <summary>Which of the number keys "0", "1" ... below that count went down this frame; -1 for none.</summary>
    public int checkNumberInput(int numberAmount)
    {
        if (!Devices.AnyKeyDown) return -1;
        for (var i = 0; i < Math.Min(numberAmount, keyNumberListString.Count); i++)
            if (Devices.WentDown(keyNumberListString[i])) return i;
        return -1;
    }
}
