namespace Game.Content;

/// <summary>A shape that the hero can take.</summary>
public sealed record Transformation(string Name, string Gain, Color Color);

public static class Transformations
{
    /// <summary>Their places are their numbers in the player's settings; 0 is the hero as he is.</summary>
    public static readonly Transformation[] All =
    [
        new("Hero", "Fists, webs, and whatever he finds.", Color.Hex(0x12808A)),
        new("Boulder", "Hits twice as hard and feels half as much.", Color.Hex(0x8C8577)),
        new("Ember", "Flies, and throws fire.", Color.Hex(0xF2642B)),
        new("Beast", "Four legs outrun any car.", Color.Hex(0x7A55C8)),
    ];
}
