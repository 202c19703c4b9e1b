namespace Zelmar;

/// <summary>The bag as one of those between whom things change hands.</summary>
public partial class inventoryManager : IThingHolder
{
    /// <summary>What one owns endlessly can't be given away.</summary>
    public int countOf(inventoryInfo thing) => slotsToGiveFrom(thing).Sum(static slot => slot.amount);

    public int receive(inventoryInfo thing, int units) => tryToPickUpObject(new(thing) { amount = units });

    /// <summary>From the given slot first, then from all others with the same thing, and from the hand only at the end.</summary>
    public int release(inventoryInfo thing, int units)
    {
        var left = units;
        var slots = slotsToGiveFrom(thing).OrderByDescending(slot => slot == thing).ThenBy(static slot => slot.isEquipped).ToList();
        foreach (var slot in slots)
        {
            var share = Math.Min(left, slot.amount);
            left -= share;
            if (share > 0) spend(slot, share);
        }
        if (left < units) afterSpending();
        return units - left;
    }

    IEnumerable<inventoryInfo> slotsToGiveFrom(inventoryInfo thing) =>
        inventoryList.Where(slot => slot.amount > 0 && !slot.infiniteAmount && slot.isSameThingAs(thing));

    /// <summary>Before things are shown or compared: while one is worn or wielded, its wearer counts the wear.</summary>
    internal void readAllWear() => inventoryList.ForEach(readWear);
}
