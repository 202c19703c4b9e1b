namespace Zelmar;

/// <summary>Carries the record of a slot or of an entry of the list, so that a copy has its own.</summary>
public class powerSlotElement : Component
{
    public powersListManager.powerSlotInfo slotInfo = new();
}

/// <summary>Marks an element of the powers' editor.</summary>
public class powersListElement : Component
{
    public enum powerListType { list, slot }

    public powerListType listType;
}
