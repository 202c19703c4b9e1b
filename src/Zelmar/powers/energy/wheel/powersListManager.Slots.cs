/*
 * Builds the wheel's slots and the list's entries as copies of two templates and keeps them in two
 * lists of the same record type. OnStart calls createListEntries and createSlots; after that
 * updateSlotsInfo refreshes the wheel: it looks up a power for each slot by number key, fills the
 * slot, marks the current power and then places the slots round the circle. The number key links
 * slot and power, so moving a power means changing its key and refreshing. The list's entries
 * follow the order of the powers and are shown while their power is enabled.
 */
namespace Zelmar;

/// <summary>Makes the slots and the entries of the list, fills them and lays them out.</summary>
public partial class powersListManager
{
    /// <summary>A slot of the wheel, or an entry of the list.</summary>
    public class powerSlotInfo
    {
        public string Name;
        /// <summary>Has no name while the slot is empty.</summary>
        public otherPowers.Powers powerInfo = new();
        public bool slotWithPowerAssigned;
        /// <summary>Placed and shown.</summary>
        public bool slotActive;
        public int numberKey;
        public Texture powerTexture;

        public SceneObject slot;
        /// <summary>Grows while it is pointed at.</summary>
        public Transform slotCenter;
        /// <summary>What is dragged, and dropped on.</summary>
        public SceneObject powerIconSlot;
        public RawImage powerIcon;
        public Text nameText;
        public Transform powerNumberKeyIcon;
        public Text powerNumberKeyText;
        public SceneObject currentPowerSelectedIcon;

        internal Routine sizeCoroutine;

        /// <summary>
        /// Takes name and texture as they are at this moment; a later change to the power shows
        /// after the next call. An empty power has no name, hence the fallback to empty text.
        /// </summary>
        internal void hold(otherPowers.Powers power)
        {
            powerInfo = power;
            Name = power.Name;
            powerTexture = power.texture;
            showIcon(powerTexture);
            if (nameText) nameText.Content = Name ?? "";
        }

        internal void showIcon(Texture icon)
        {
            powerIcon.Texture = icon;
            // A missing texture counts as false, so the image is switched off instead of being
            // drawn blank.
            powerIcon.Enabled = icon;
        }
    }

    public int numberOfPowerSlots = 8;
    /// <summary>No more slots are shown than there are powers.</summary>
    public bool adjustSlotNumberToAmountOfPowers;

    /// <summary>The template of a slot.</summary>
    public SceneObject powerListWheelElement;
    public Transform powersSlotsWheel;
    /// <summary>The template of an entry.</summary>
    public SceneObject powersListElement;
    public Transform powersListContent;
    public Scrollbar powerListScrollBar;

    public List<powerSlotInfo> powerSlotInfoList = [];
    public List<powerSlotInfo> powersListElements = [];
    public int numberOfEnabledPowers;

    /// <summary>
    /// True until the first updateSlotsInfo in OnStart is done. While it holds, keys are dealt
    /// anew; afterwards the keys that the powers carry are kept.
    /// </summary>
    bool initializingPowerSlots = true;

    void createListEntries()
    {
        foreach (var power in powers)
        {
            var entry = copy(powersListElement, powersListContent, power.Name);
            entry.hold(power);
            entry.slotActive = true;
            // Disabled powers get an entry too, but a hidden one, so that enableOrDisablePowerSlot
            // has only to show it.
            entry.slot.SetActive(power.powerEnabled);
            powersListElements.Add(entry);
        }
        numberOfEnabledPowers = powersManager.getNumberOfPowersAvailable();
        powersListElement.SetActive(false);
    }

    void createSlots()
    {
        // Keys count from 1, so the slot at index 0 has key 1.
        for (var key = 1; key <= numberOfPowerSlots; key++)
        {
            powerSlotInfoList.Add(copy(powerListWheelElement, powersSlotsWheel, "Power Slot " + key));
            powerSlotInfoList[^1].numberKey = key;
        }
        powerListWheelElement.SetActive(false);
    }

    /// <summary>
    /// The template must carry a powerSlotElement, because its slotInfo becomes the record that is
    /// kept in the list.
    /// </summary>
    static powerSlotInfo copy(SceneObject template, Transform parent, string name)
    {
        var made = SceneObject.Instantiate(template, parent);
        made.Name = name;
        made.Transform.LocalScale = Vector3.One;
        return made.GetComponent<powerSlotElement>().slotInfo;
    }

    /// <summary>The character has gained a power, or lost it.</summary>
    public void enableOrDisablePowerSlot(string powerName, bool state)
    {
        foreach (var entry in powersListElements.Where(entry => entry.Name == powerName))
        {
            entry.slot.SetActive(state);
            // Moves by one for a matching entry whether or not the state is new, so call this only
            // when the power has really been gained or lost.
            numberOfEnabledPowers += state ? 1 : -1;
        }
    }

    public void updateSlotsInfo(bool isEditingPowers)
    {
        if (initializingPowerSlots) dealKeys();
        foreach (var slot in powerSlotInfoList)
        {
            var index = getPowerByNumberKeyIndex(slot.numberKey);
            // A negative index means that no power has this key. The slot then holds a blank
            // power, which clears the name and icon left from before.
            fill(slot, index < 0 ? new() : powers[index], assigned: index >= 0);
        }
        markAsCurrent(powersManager.currentPowerName);

        // A wheel without a single power closes itself: selectPowersSlots toggles, and
        // selectingPower is already true here. The editor places its slots even when all of them
        // are empty.
        if (selectingPower && !powerSlotInfoList.Exists(static slot => slot.slotWithPowerAssigned)) selectPowersSlots();
        else placeSlots(isEditingPowers);
    }

    /// <summary>At the start the powers take the slots in the order of their list.</summary>
    void dealKeys()
    {
        // Keys are given without gaps: of three powers with the second disabled, the first gets 1,
        // the second noKey and the third 2. With 8 slots a ninth enabled power gets noKey as well.
        // A negative key beforehand keeps a power off the wheel.
        var dealt = 0;
        foreach (var power in powers)
        {
            power.powerAssigned = power.powerEnabled && power.numberKey >= 0 && dealt < numberOfPowerSlots;
            power.numberKey = power.powerAssigned ? ++dealt : otherPowers.Powers.noKey;
        }
    }

    static void fill(powerSlotInfo slot, otherPowers.Powers power, bool assigned)
    {
        slot.hold(power);
        slot.slotWithPowerAssigned = assigned;
        if (slot.powerNumberKeyText) slot.powerNumberKeyText.Content = assigned ? slot.numberKey.ToString() : "";
    }

    void placeSlots(bool isEditingPowers)
    {
        // With the adjustment on, 8 slots and 3 enabled powers give a step of 120 degrees, so
        // slots stand at 0, 120 and 240. The count is of enabled powers, not of those that have a
        // slot.
        var numberOfCurrentPowers = adjustSlotNumberToAmountOfPowers
            ? Math.Min(numberOfPowerSlots, numberOfEnabledPowers) : numberOfPowerSlots;
        var anglePerSlot = Maths.Divide(360, numberOfCurrentPowers);
        // The editor needs empty slots as places to drop a power on. With the adjustment off they
        // stay visible in the wheel too.
        var skipsEmptySlots = adjustSlotNumberToAmountOfPowers && !isEditingPowers;

        var placed = 0;
        foreach (var slot in powerSlotInfoList)
        {
            slot.slotActive = placed < numberOfCurrentPowers && (slot.slotWithPowerAssigned || !skipsEmptySlots);
            slot.slot.SetActive(slot.slotActive);
            if (!slot.slotActive) continue;

            // The counter rises for shown slots only, so a skipped slot leaves no gap in the
            // circle.
            slot.slot.Transform.Rotation = Quaternion.Euler(0, 0, placed++ * anglePerSlot);
            // The turn of the slot carries its children along, so icon and key are set upright
            // again after it.
            slot.powerIconSlot.Transform.Rotation = Quaternion.Identity;
            if (slot.powerNumberKeyIcon) slot.powerNumberKeyIcon.Rotation = Quaternion.Identity;
        }
    }

    void markAsCurrent(string powerName)
    {
        // Stays empty when the current power sits on no slot.
        currentPowerNameText.Content = "";
        foreach (var slot in powerSlotInfoList)
        {
            // The flag is asked as well, because a blank slot has no name and would match a
            // missing power name.
            var isCurrent = slot.slotWithPowerAssigned && slot.Name == powerName;
            slot.currentPowerSelectedIcon.SetActive(isCurrent);
            if (isCurrent) currentPowerNameText.Content = powerName;
        }
    }
}
