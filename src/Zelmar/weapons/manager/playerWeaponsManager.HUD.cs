/*
 * Shows the drawn weapon's name, icon and ammunition, with one panel for a single weapon and
 * another for a pair, and brief messages in a window. Two flags govern the HUD's root object:
 * weaponsHUDActive records that a weapon wants it, weaponsHUDCanBeActive whether it is allowed,
 * and each is kept while the other changes. An optional timer hides the root after a delay. Texts
 * are written apart from visibility, through updateWeaponHUDInfo and updateAmmo, and a new message
 * replaces the one still running.
 */
namespace Zelmar;

/// <summary>The weapon's name and ammunition on the screen, and short messages.</summary>
public partial class playerWeaponsManager
{
    public SceneObject weaponsHUD;
    /// <summary>
    /// Showing the root needs this as well; hiding it does not.
    /// </summary>
    public bool weaponsHUDEnabled = true;
    public bool weaponsHUDCanBeActive = true;
    /// <summary>
    /// Stays true while the HUD is forbidden or after the timer has hidden it, so it tells what the
    /// weapon asked for, not what is visible.
    /// </summary>
    public bool weaponsHUDActive;
    public bool disableWeaponsHUDAfterDelayEnabled;
    public float delayToDisableWeaponsHUD = 3;
    public bool showRemainAmmoText = true;

    public SceneObject singleWeaponHUD;
    public Text currentWeaponNameText;
    public Text currentWeaponAmmoText;
    public Slider ammoSlider;
    public RawImage currentWeaponIcon;
    public SceneObject attachmentPanel;
    public Text attachmentAmmoText;
    public RawImage currentAttachmentIcon;

    public SceneObject dualWeaponHUD;
    public Text currentRightWeaponAmmoText;
    public Text currentLeftWeaponAmmoText;
    public SceneObject rightAttachmentPanel;
    public SceneObject leftAttachmentPanel;
    public Text rigthAttachmentAmmoText;
    public Text leftAttachmentAmmoText;
    public RawImage currentRightAttachmentIcon;
    public RawImage currentLeftAttachmentIcon;

    public SceneObject weaponsMessageWindow;
    public float weaponMessageDuration;
    public string cantDropCurrentWeaponMessage;
    public string cantPickWeaponMessage;
    public string cantPickAttachmentMessage;

    Routine disableWeaponHUDCoroutine;
    Routine weaponMessageCoroutine;

    public bool isWeaponsHUDActive() => weaponsHUDActive;

    public void enableOrDisableWeaponsHUD(bool state)
    {
        // Without a HUD root, a current weapon or a weapon that uses the canvas HUD, the call
        // changes nothing, not even weaponsHUDActive.
        if (!weaponsHUD || !currentWeaponSystem || !currentWeaponSystem.weaponSettings.useCanvasHUD) return;

        show(dualWeaponHUD, state && usingDualWeapon);
        show(singleWeaponHUD, state && !usingDualWeapon);
        // While the HUD is forbidden, the panels and the flag are still brought up to date, so
        // enableOrDisableHUD(true) can later show the right panel.
        if (weaponsHUDCanBeActive) showHUDRoot(state);
        weaponsHUDActive = state;
    }

    /// <summary>Allows or forbids the HUD, whatever is drawn.</summary>
    public void enableOrDisableHUD(bool state)
    {
        // Forbidding hides the root but leaves weaponsHUDActive true, so allowing it again brings
        // the HUD back. If no weapon has asked for it, only the permission changes.
        if (weaponsHUDActive) showHUDRoot(state);
        weaponsHUDCanBeActive = state;
    }

    void showHUDRoot(bool state)
    {
        show(weaponsHUD, state && weaponsHUDEnabled);
        checkDisableWeaponsHUDAfterDelay(state);
    }

    public void checkDisableWeaponsHUDAfterDelay(bool state)
    {
        if (!disableWeaponsHUDAfterDelayEnabled) return;
        // Stopping the old timer gives each showing its full delay: with the default of 3 s, a HUD
        // shown at 0 s and again at 2 s goes at 5 s, not at 3 s. Hiding cancels the timer.
        stopDisableWeaponsHUDAfterDelay();
        if (state) disableWeaponHUDCoroutine = StartRoutine(hideAfter(delayToDisableWeaponsHUD, weaponsHUD));
    }

    public void stopDisableWeaponsHUDAfterDelay() => StopRoutine(disableWeaponHUDCoroutine);

    static IEnumerator hideAfter(float seconds, SceneObject panel)
    {
        yield return Wait.Seconds(seconds);
        show(panel, false);
    }

    // ---- its contents

    void refreshHUD()
    {
        // Must come before updateAmmo: it writes the ammunition with the reserve whatever
        // showRemainAmmoText says, and updateAmmo then overwrites that according to the setting.
        updateWeaponHUDInfo();
        updateAmmo();
    }

    public void updateWeaponHUDInfo()
    {
        // The name label stands for the whole HUD here: without it, not even the ammunition is
        // written.
        if (!currentWeaponNameText) return;

        writeAmmo(withReserve: true);
        if (usingDualWeapon || changingDualWeapon || !currentWeaponSystem) return;

        currentWeaponNameText.Content = currentWeaponSystem.getWeaponSystemName();
        updateElementsEnabledOnHUD();
    }

    public void updateAmmo() => writeAmmo(showRemainAmmoText);

    void writeAmmo(bool withReserve)
    {
        // A pair that is still being changed already counts as a pair, so its labels are filled
        // during the change; the single label and the slider are left alone.
        if (usingDualWeapon || changingDualWeapon)
        {
            writeAmmo(currentRightWeaponAmmoText, currentRightWeaponSystem, withReserve);
            writeAmmo(currentLeftWeaponAmmoText, currentLeftWeaponSystem, withReserve);
            return;
        }

        writeAmmo(currentWeaponAmmoText, currentWeaponSystem, withReserve);
        if (!ammoSlider || !currentWeaponSystem) return;
        // The maximum goes first, so the new clip is not set against the previous weapon's size,
        // as when going from a clip of 10 to one of 30.
        ammoSlider.MaxValue = currentWeaponSystem.weaponSettings.ammoPerClip;
        ammoSlider.Value = currentWeaponSystem.getWeaponClipSize();
    }

    static void writeAmmo(Text label, playerWeaponSystem firing, bool withReserve)
    {
        // A missing label or weapon leaves the old text in place. Without the reserve, only the
        // number of rounds in the clip is written.
        if (label && firing) label.Content = withReserve ? firing.getCurrentAmmoText() : firing.getWeaponClipSize().ToString(Texts.Culture);
    }

    public void updateElementsEnabledOnHUD()
    {
        if (!currentWeaponSystem) return;

        var settings = currentWeaponSystem.weaponSettings;
        showElement(currentWeaponNameText, settings.showWeaponNameInHUD);
        showElement(currentWeaponIcon, settings.showWeaponIconInHUD);
        showElement(ammoSlider, settings.showWeaponAmmoSliderInHUD);
        showElement(currentWeaponAmmoText, settings.showWeaponAmmoTextInHUD);
        // A hidden icon keeps its former texture; it is replaced when a weapon that shows its icon
        // comes up.
        if (currentWeaponIcon && settings.showWeaponIconInHUD) currentWeaponIcon.Texture = settings.weaponIConHUD;
    }

    static void showElement(Component element, bool state)
    {
        if (element) show(element.SceneObject, state);
    }

    // ---- a weapon mounted on the weapon

    public void setAttachmentPanelState(bool state) => show(attachmentPanel, state);
    public void setRightWeaponAttachmentPanelState(bool state) => show(rightAttachmentPanel, state);
    public void setLeftWeaponAttachmentPanelState(bool state) => show(leftAttachmentPanel, state);

    public void setAttachmentIcon(Texture attachmentIcon)
    {
        if (currentAttachmentIcon) currentAttachmentIcon.Texture = attachmentIcon;
    }

    public void setAttachmentPanelAmmoText(string ammoText)
    {
        if (attachmentAmmoText) attachmentAmmoText.Content = ammoText;
    }

    // ---- messages

    void showRefusal(string subject, string message) =>
        showObjectMessage($"{subject} {message}", weaponMessageDuration, weaponsMessageWindow);

    /// <summary>
    /// The name is put in front of the configured text with a space between, so that text must read
    /// on from a name.
    /// </summary>
    public void showCantPickAttacmentMessage(string attachmentName) => showRefusal(attachmentName, cantPickAttachmentMessage);

    public void showObjectMessage(string message, float messageDuration, SceneObject messagePanel)
    {
        // Comes before the panel test, so a call without a panel still ends the running message.
        // The single handle means that messages replace each other and do not queue.
        StopRoutine(weaponMessageCoroutine);
        if (messagePanel) weaponMessageCoroutine = StartRoutine(showObjectMessageCoroutine(message, messageDuration, messagePanel));
    }

    public IEnumerator showObjectMessageCoroutine(string info, float messageDuration, SceneObject messagePanel)
    {
        if (usingDevicesManager) usingDevicesManager.checkDeviceName();
        show(messagePanel, true);
        // Finds the label even if it is inactive itself; a panel without one is shown with its
        // text unchanged.
        var label = messagePanel.GetComponentInChildren<Text>(includeInactive: true);
        if (label) label.Content = info;
        // The finally block closes the panel when the time is up, and also if the enumerator is
        // disposed during the wait.
        try
        {
            yield return Wait.Seconds(messageDuration);
        }
        finally
        {
            show(messagePanel, false);
        }
    }

    /// <summary>The message stays as it is.</summary>
    public void stopShowObjectMessageCoroutine() => LetGoOf(weaponMessageCoroutine);
}
