namespace Zelmar;

// What a save file holds: its records' names, fields, their order and their nesting are the file format, and players' saves hang
// on it. A file is a list of slots, a slot a list of players, and a player's record holds what was saved of him.

/// <summary>One save number in a save file.</summary>
public interface savedSlot<TPlayer>
{
    int number { get; set; }
    List<TPlayer> players { get; }
}

/// <summary>What one player has in a slot.</summary>
public interface savedPlayer
{
    int id { get; set; }
}
