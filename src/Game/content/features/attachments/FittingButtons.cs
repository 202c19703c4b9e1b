namespace Game.Content;

/// <summary>
/// The editor and the second function have a key and a touch button each. A gamepad has no button to spare, so there both are on the
/// one that uses and grabs things, for when there is nothing to use or grab: held it opens the editor, tapped or while aiming it is the
/// second function.
/// </summary>
sealed class FittingButtons : Component
{
    const float SecondsToHold = 0.4f;

    public playerWeaponsManager Manager;
    public FittingScreen Screen;

    bool secondIsDown;
    /// <summary>When the gamepad's button went down, as long as it may yet be either.</summary>
    float? undecidedSince;

    bool OnGamepad => KeyLabels.DeviceOf(Manager.playerInput.input) == KeyLabels.Device.Gamepad;

    bool IsForTheHands =>
        Manager.grabObjectsManager is var hands && hands && (hands.isGrabbedObject() || hands.physicalObjectToGrabFound());

    public void PressEditor()
    {
        if (!OnGamepad) Screen.OpenOrClose();
    }

    public void PressSecond()
    {
        undecidedSince = null;
        if (OnGamepad && IsForTheHands) return;
        if (!OnGamepad || Manager.isAimingWeapons()) SetSecond(true);
        else if (!Manager.usingDevicesManager.hasDeviceToUse() && !Manager.editingWeaponAttachments) undecidedSince = Time.Now;
    }

    public void HoldSecond()
    {
        if (secondIsDown) Manager.inputActivateSecondaryActionOnPressHold();
        if (!(Time.Now > undecidedSince + SecondsToHold)) return;
        undecidedSince = null;
        Screen.OpenOrClose();
    }

    public void ReleaseSecond()
    {
        if (undecidedSince != null) SetSecond(true);
        if (secondIsDown) SetSecond(false);
        undecidedSince = null;
    }

    void SetSecond(bool down)
    {
        secondIsDown = down;
        if (down)
        {
            Manager.inputActivateSecondaryAction();
            Manager.inputActivateSecondaryActionOnPressDown();
        }
        else Manager.inputActivateSecondaryActionOnPressUp();
    }
}
