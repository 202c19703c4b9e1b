namespace Zelmar;

/// <summary>Dragging powers from the list onto the wheel, from slot to slot, and off it.</summary>
public partial class powersListManager
{
    /// <summary>The copy of an icon that hangs on the pointer.</summary>
    SceneObject buttonToMove;
    powerSlotInfo currentPowerSlotSelected;
    bool slotDraggedFromWheel;
    int draggingFinger;

    void followDrag()
    {
        foreach (var touch in touchJoystick.getTouches())
        {
            if (!buttonToMove && touch.Phase == TouchPhase.Began) pickUp(touch);
            if (!buttonToMove || touch.Finger != draggingFinger) continue;

            buttonToMove.Transform.Position = new(touch.Position, 0);
            if (touch.Phase == TouchPhase.Ended) drop(slotAt(touch.Position, powerSlotInfoList));
            else if (touch.Phase == TouchPhase.Canceled) cancelDrag();
        }
    }

    static powerSlotInfo slotAt(Vector2 pointer, List<powerSlotInfo> slots)
    {
        var captureRaycastResults = UISystem.ElementsAt(pointer);
        return slots.Find(slot => slot.slotActive && captureRaycastResults.Contains(slot.powerIconSlot));
    }

    void pickUp(Touch touch)
    {
        var onWheel = slotAt(touch.Position, powerSlotInfoList);
        slotDraggedFromWheel = onWheel is { slotWithPowerAssigned: true };
        currentPowerSlotSelected = slotDraggedFromWheel ? onWheel : slotAt(touch.Position, powersListElements);
        if (currentPowerSlotSelected == null) return;

        buttonToMove = SceneObject.Instantiate(currentPowerSlotSelected.powerIconSlot, powersSlotsMenu.Transform.Parent);
        buttonToMove.Transform.Rotation = Quaternion.Identity;
        draggingFinger = touch.Finger;
        if (slotDraggedFromWheel) onWheel.showIcon(null);
    }

    void cancelDrag()
    {
        if (!buttonToMove) return;
        currentPowerSlotSelected.showIcon(currentPowerSlotSelected.powerTexture);
        SceneObject.Destroy(buttonToMove);
        buttonToMove = null;
        currentPowerSlotSelected = null;
    }

    void drop(powerSlotInfo currentPowerSlotFound)
    {
        var source = currentPowerSlotSelected;
        cancelDrag();
        if (slotDraggedFromWheel) dropFromWheel(source, currentPowerSlotFound);
        else if (currentPowerSlotFound != null) dropFromList(source.powerInfo, currentPowerSlotFound);
    }

    void dropFromWheel(powerSlotInfo source, powerSlotInfo target)
    {
        Log.WriteIf(showDebugPrint, target == null ? "power removed"
            : target == source ? "change to the same" : target.slotWithPowerAssigned ? "changed to occupied" : "changed to empty");
        if (target == null) takeOff(source.powerInfo);
        else if (target != source) replace(target, source.powerInfo);
        if (target != source) assignPowerToSlot(new(), source, assigned: false);
        updateCurrentSelectedPowerSlotIcon(powersManager.currentPower);
    }

    void dropFromList(otherPowers.Powers power, powerSlotInfo target)
    {
        if (checkDuplicatedSlot(power.Name))
        {
            Log.WriteIf(showDebugPrint, "power already added");
            return;
        }

        var wasOccupied = target.slotWithPowerAssigned;
        Log.WriteIf(showDebugPrint, wasOccupied ? "set in occupied" : "set in empty");
        powersManager.changePowerState(power, target.numberKey, value: true, index: 1);
        replace(target, power);
        updateCurrentSelectedPowerSlotIcon(wasOccupied ? power : powersManager.currentPower);
    }

    /// <summary>They do not swap: the one that was there leaves the wheel.</summary>
    void replace(powerSlotInfo slot, otherPowers.Powers power)
    {
        var previousPower = slot.slotWithPowerAssigned ? slot.powerInfo : null;
        assignPowerToSlot(power, slot, assigned: true);
        if (previousPower != null) takeOff(previousPower);
    }

    void takeOff(otherPowers.Powers power) => powersManager.changePowerState(power, otherPowers.Powers.noKey, value: false, index: -1);

    public bool checkDuplicatedSlot(string powerName) => powerSlotInfoList.Exists(slot => slot.Name == powerName);

    public void assignPowerToSlot(otherPowers.Powers power, powerSlotInfo slot, bool assigned)
    {
        power.numberKey = slot.numberKey;
        power.powerAssigned = assigned;
        fill(slot, power, assigned);
        slot.slotActive = true;
        slot.slot.SetActive(true);
        markAsCurrent(powersManager.currentPowerName);
        Log.WriteIf(showDebugPrint, $"{power.Name} {power.numberKey}");
    }

    /// <summary>It becomes the current power, if it is on the wheel.</summary>
    public void updateCurrentSelectedPowerSlotIcon(otherPowers.Powers power)
    {
        markAsCurrent(power.Name);
        if (checkDuplicatedSlot(power.Name)) powersManager.setCurrentPowerByName(power.Name);
        Log.WriteIf(showDebugPrint, $"Set current power selected {power.Name}");
    }
}
