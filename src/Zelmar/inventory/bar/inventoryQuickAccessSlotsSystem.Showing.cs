namespace Zelmar;

/// <summary>
/// Where the bar is seen, in the menu or over the game, and which slot is marked. Slot numbers count from 1; 0 is the last.
/// </summary>
public partial class inventoryQuickAccessSlotsSystem
{
    public bool showQuickAccessSlotsAlways = true;
    public bool showQuickAccessSlotsWhenChangingSlot = true;
    public float showQuickAccessSlotsParentDuration = 1;
    public bool showQuickAccessSlotSelectedIcon = true;
    public float quickAccessSlotsParentScale = 0.7f;
    public bool setQuickAccessSlotsAlphaValueOutOfInventory;
    public float quickAccessSlotsAlphaValueOutOfInventory;
    public bool disableQuickAccessSlotsWhenChangingFromFireWeaponsMode;
    public bool disableQuickAccessSlotsWhenChangingFromMeleeWeaponsMode;

    /// <summary>Points at the slot for a moment after it was chosen.</summary>
    public SceneObject quickAccessSlotSelectedIcon;
    public Transform quickAccessSlotsParentOnInventory;
    public Transform quickAccessSlotsParentOutOfInventory;

    public int currentSlotIndex;
    public bool showQuickAccessSlotsPaused;

    const float aMoment = 0.001f;

    Routine showRoutine;

    public bool isShowQuickAccessSlotsAlwaysActive() => showQuickAccessSlotsAlways;
    public void setShowQuickAccessSlotsAlwaysState(bool state) => showQuickAccessSlotsAlways = state;
    public void setShowQuickAccessSlotsAlwaysStateFromEditor(bool state) => showQuickAccessSlotsAlways = state;
    public void setShowQuickAccessSlotsPausedState(bool state) => showQuickAccessSlotsPaused = state;

    // ---- the mark

    int indexOfNumber(int slotNumber) => (slotNumber == 0 ? slots.Count : slotNumber) - 1;

    public void disableCurrentlySelectedIcon() => updateCurrentlySelectedSlotIcon(-1, active: false);

    public void updateCurrentlySelectedSlotIcon(int slotNumber, bool active)
    {
        active &= slots.Exists(static slot => slot.slotActive) || guns && guns.checkIfWeaponsAvailable();
        for (var i = 0; i < slots.Count; i++)
        {
            var marked = active && i == indexOfNumber(slotNumber);
            if (marked) currentSlotIndex = i;
            hudParts.show(slots[i].currentlySelectedIcon, marked);
        }
    }

    /// <summary>The slot of the weapon in the hand.</summary>
    public void checkModeToUpdateWeaponCurrentlySelectedIcon()
    {
        if (inFirearmsMode) updateCurrentlySelectedSlotIcon(guns.chooseDualWeaponIndex, active: guns.isUsingWeapons());
        else if (inMeleeMode && carriesMeleeWeapon && indexShowing(melee.getCurrentWeaponName()) is >= 0 and var index)
            updateCurrentlySelectedSlotIcon(index + 1, active: true);
        else disableCurrentlySelectedIcon();
    }

    // ---- after a slot was chosen

    public void showQuickAccessSlotsParentWhenSlotSelected(int slotNumber)
    {
        if (slotNumber >= 0 && slotNumber <= slots.Count && !inventory.inventoryOpened) startShowing(slotNumber);
    }

    public void showQuickAccessSlotsParentWhenSlotSelectedByName(string objectName)
    {
        Log.WriteIf(showDebugPrint, $"show {objectName} {inventory.inventoryOpened}");
        if (indexShowing(objectName) is >= 0 and var index) startShowing(index + 1);
    }

    public void stopShowQuickAccessSlotsParentWhenSlotSelectedCoroutuine() => StopRoutine(showRoutine);

    void startShowing(int slotNumber)
    {
        // what is equipped at the start was not chosen by anyone
        if (!showQuickAccessSlotsWhenChangingSlot || inventory.initializingInventory) return;
        StopRoutine(showRoutine);
        showRoutine = StartRoutine(showChosen(slotNumber));
    }

    IEnumerator showChosen(int slotNumber)
    {
        if (slots.ElementAtOrDefault(indexOfNumber(slotNumber)) is not { } slot)
        {
            Log.WriteIf(showDebugPrint,
                "WARNING: weapon slot index not found when trying to show the top icon over the weapon selected in the weapon slots");
            yield break;
        }

        yield return Wait.Seconds(aMoment);
        if (!inventory.inventoryOpened) moveQuickAccessSlotsOutOfInventory();
        updateCurrentlySelectedSlotIcon(slotNumber, active: true);
        updateAllQuickAccessSlotsAmount();

        yield return Wait.Seconds(aMoment);
        if (quickAccessSlotSelectedIcon && slot.slotSelectedIconPosition)
        {
            quickAccessSlotSelectedIcon.SetActive(showQuickAccessSlotSelectedIcon && !inventory.inventoryOpened);
            quickAccessSlotSelectedIcon.Transform.LocalScale = new(quickAccessSlotsParentScale);
            quickAccessSlotSelectedIcon.Transform.Position = slot.slotSelectedIconPosition.Position;
        }

        yield return Wait.Seconds(showQuickAccessSlotsParentDuration);
        if (!showQuickAccessSlotsAlways) moveQuickAccessSlotsToInventory();
        hudParts.show(quickAccessSlotSelectedIcon, false);
    }

    // ---- between the menu and the game

    public void moveQuickAccessSlotsOutOfInventory() =>
        moveTo(quickAccessSlotsParentOutOfInventory, quickAccessSlotsParentScale, quickAccessSlotsAlphaValueOutOfInventory);

    public void moveQuickAccessSlotsToInventory()
    {
        moveTo(quickAccessSlotsParentOnInventory, scale: 1, alpha: 1);
        hudParts.show(quickAccessSlotSelectedIcon, false);
    }

    void moveTo(Transform parent, float scale, float alpha)
    {
        if (!inventoryQuickAccessSlots || !parent) return;
        var row = inventoryQuickAccessSlots.Transform;
        row.SetParent(parent, keepWorldPose: false);
        (row.LocalScale, row.LocalPosition) = (new(scale), Vector3.Zero);
        setQuickAccessSlotsBackgroundColorAlphaValue(alpha);
    }

    public void setQuickAccessSlotsBackgroundColorAlphaValue(float newAlphaValue)
    {
        if (!setQuickAccessSlotsAlphaValueOutOfInventory) return;
        foreach (var slot in slots)
            if (slot.backgroundImage) slot.backgroundImage.Color = slot.backgroundImage.Color.WithAlpha(newAlphaValue);
    }

    // ---- on and off

    public void setInventoryQuickAccessSlotsActiveState(bool state) => hudParts.show(inventoryQuickAccessSlots, state);
    public void setQuickAccessSlotsParentOutOfInventoryActiveState(bool state) =>
        hudParts.show(quickAccessSlotsParentOutOfInventory, state);
    public void enableOrDisableHUD(bool state) => enableOrDisableQuickAccessSlotsParentOutOfInventory(state);

    public void enableOrDisableQuickAccessSlotsParentOutOfInventory(bool state)
    {
        if (!showQuickAccessSlotsPaused) setQuickAccessSlotsParentOutOfInventoryActiveState(state);
    }

    public void checkToEnableOrDisableQuickAccessSlotsParentOutOfInventory(bool state)
    {
        if (showQuickAccessSlotsAlways) enableOrDisableQuickAccessSlotsParentOutOfInventory(state);
    }

    public void checkToEnableOrDisableQuickAccessSlotsParentOutOfInventoryFromFireWeaponsMode(bool state)
    {
        if (state || disableQuickAccessSlotsWhenChangingFromFireWeaponsMode)
            checkToEnableOrDisableQuickAccessSlotsParentOutOfInventory(state);
    }

    public void checkToEnableOrDisableQuickAccessSlotsParentOutOfInventoryFromMeleeWeaponsMode(bool state)
    {
        if (state || disableQuickAccessSlotsWhenChangingFromMeleeWeaponsMode)
            checkToEnableOrDisableQuickAccessSlotsParentOutOfInventory(state);
    }
}
