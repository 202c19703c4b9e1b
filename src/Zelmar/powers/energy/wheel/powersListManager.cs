/*
 * Opens and closes two menus that share one wheel: one to choose a power, one to edit which slot
 * it sits on. Both work through a toggle, selectPowersSlots or editPowersSlots, which checks its
 * conditions, flips its flag, calls showMenu and, on opening, refreshes the slots with
 * updateSlotsInfo. Each toggle refuses while the other menu is open, so selectingPower and
 * editingPowers exclude each other as long as they are changed through the toggles. Choosing ends
 * in selectPower, which hands the power to powersManager.
 */
namespace Zelmar;

/// <summary>The wheel of powers, and its editor. The slot that a power sits on is its number key. This file: opening and closing.</summary>
public partial class powersListManager : Component
{
    public const string menuName = "Powers List Manager";

    public bool powerListManagerEnabled;
    /// <summary>Otherwise a power is chosen as soon as it is pointed at.</summary>
    public bool selectPowerOnMenuClose;
    public bool useBlurUIPanel = true;
    public bool slowDownTimeWhenMenuActive;
    public float timeScaleWhenMenuActive;
    public bool usedByAI;
    public bool showDebugPrint;

    public SceneObject powersSlotsMenu;
    public SceneObject completePowersWheel;
    public SceneObject completePowersList;
    public Text currentPowerNameText;

    public menuPause pauseManager;
    public playerController playerControllerManager;
    public otherPowers powersManager;
    public timeBullet timeBulletManager;

    /// <summary>The wheel is open to choose from.</summary>
    public bool selectingPower;
    public bool editingPowers;

    bool isInUse => powerListManagerEnabled && !usedByAI && powersManager;
    bool takesInput => isInUse && !pauseManager.openOrClosePlayerOpenMenuByNamePaused;
    List<otherPowers.Powers> powers => powersManager.shootsettings.powersList;

    protected override void OnStart()
    {
        soundEffectAudioElement.takeOver(soundEffect, mainAudioSource);
        // The slots are built in the lines below, so powerListManagerEnabled, usedByAI and
        // powersManager must be set before the start.
        if (!isInUse) return;

        createListEntries();
        createSlots();
        if (powerListScrollBar) powerListScrollBar.Value = 1;
        // The resting rotation, which showMenu restores on opening and on closing.
        mStart = completePowersWheel.Transform.LocalRotation;
        touchPlatform = touchJoystick.checkTouchPlatform();
        // The slots must exist by now, and initializingPowerSlots must still be true, so that this
        // call deals the keys.
        updateSlotsInfo(isEditingPowers: false);
        initializingPowerSlots = false;
    }

    protected override void OnFrame()
    {
        // Idle when not in use, or when both menus are closed and there are no touch controls.
        // With touch controls the finger is followed even while the wheel is closed.
        if (!isInUse || !editingPowers && !selectingPower && !pauseManager.useTouchControls) return;
        if (editingPowers) followDrag();
        followFinger();
        // Unscaled time, or the slowdown while the wheel is open would stretch the double tap.
        if (Time.UnscaledNow > lastButtonTime + doubleTapTime) tapCount = 0;
    }

    /// <summary>Toggles, whatever it is told.</summary>
    public void inputOpenOrClosePowersWheel(bool openPowersWheel)
    {
        if (takesInput) selectPowersSlots();
    }

    public void inputEditPowerSlots()
    {
        if (takesInput) editPowersSlots();
    }

    public bool canBeOpened()
    {
        var player = playerControllerManager;
        return isInUse && powersManager.powersModeActive && !pauseManager.isGamePaused() && !player.usingDevice &&
            !player.playerMenuActive && !player.closeCombatAttackInProcess;
    }

    /// <summary>Opens the wheel, or closes it.</summary>
    public void selectPowersSlots()
    {
        // canBeOpened applies to opening alone; an open wheel can be closed even when that
        // condition has turned false.
        if (editingPowers || !selectingPower && !canBeOpened()) return;
        selectingPower = !selectingPower;
        // Kept before closestSlot is cleared, because the choice on closing needs it further down.
        var pointed = closestSlot;
        closestSlot = null;
        isFirstPowerSelected = false;
        touching = false;
        // At once and not smoothly, since on closing the wheel is hidden right after.
        if (changeCurrentSlotSize && pointed != null) changeSlotSize(pointed, setRegularSize: true, 1, smoothSizeChange: false);
        showMenu(selectingPower);

        if (selectingPower)
        {
            updateSlotsInfo(isEditingPowers: false);
            // a wheel with nothing on it has closed again by now
            if (!selectingPower) return;
            frameOfOpening = Time.FrameCount;
            if (!touchingScreenCenter) beginPointing();
        }
        else if (selectPowerOnMenuClose && pointed != null) selectPower(pointed);

        // Closing lets go of time without asking slowDownTimeWhenMenuActive, which may have
        // changed while the wheel was open.
        if (!selectingPower) Time.LetGo(this);
        else if (slowDownTimeWhenMenuActive && timeBulletManager) timeBulletManager.slowDownFor(this, timeScaleWhenMenuActive);
    }

    /// <summary>Opens the editor, or closes it.</summary>
    public void editPowersSlots()
    {
        // Opening needs at least one available power as well; closing has no such condition.
        if (selectingPower || !editingPowers && (!canBeOpened() || powersManager.getNumberOfPowersAvailable() == 0)) return;
        editingPowers = !editingPowers;
        cancelDrag();
        completePowersList.SetActive(editingPowers);
        currentPowerNameText.Content = "";
        showMenu(editingPowers);
        // On closing nothing is laid out again; the next opening of the wheel does that with the
        // new keys.
        if (editingPowers) updateSlotsInfo(isEditingPowers: true);
    }

    public void closePowerListManagerMenus()
    {
        // The toggles serve to close here, so each is called only while its flag is set, or it
        // would open its menu.
        if (editingPowers) editPowersSlots();
        if (selectingPower) selectPowersSlots();
    }

    void showMenu(bool state)
    {
        // Runs for both menus and in both directions, so a wheel that was turned by pointing
        // starts from rest again.
        pauseManager.openOrClosePlayerMenu(state, powersSlotsMenu.Transform, useBlurUIPanel);
        completePowersWheel.SetActive(state);
        pauseManager.setIngameMenuOpenedState(menuName, state, activateEvents: true);
        pauseManager.enableOrDisablePlayerMenu(state, pausePlayerMovement: false, ignoreActionActiveCheck: false);
        (completePowersWheel.Transform.LocalRotation, slotArrow.LocalRotation) = (mStart, Quaternion.Identity);
        slotArrow.SceneObject.SetActive(false);
    }

    /// <summary>An empty slot changes nothing.</summary>
    public void selectPower(powerSlotInfo slot)
    {
        if (!slot.slotWithPowerAssigned) return;
        powersManager.setPower(slot.powerInfo);
        markAsCurrent(slot.Name);
    }

    public bool isEditingPowers() => editingPowers;
    /// <summary>
    /// updateSlotsInfo takes a negative result as an empty slot.
    /// </summary>
    public int getPowerByNumberKeyIndex(int numberKey) => powersManager.getPowerIndexByNumberKey(numberKey);
    public void setUsedByAIState(bool state) => usedByAI = state;
    public void setPowerListManagerEnabledState(bool state) => powerListManagerEnabled = state;
}
