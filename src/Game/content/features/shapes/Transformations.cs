using static Game.Content.Glyphs;

namespace Game.Content;

/// <summary>A shape that the hero can take.</summary>
/// <param name="Look">On the human skeleton; none for a body with bones of its own.</param>
public sealed record Transformation(string Name, string Gain, Color Color, Texture Icon, Look Look);

public static class Transformations
{
    /// <summary>Their places in <see cref="All"/>, and their numbers in the player's settings.</summary>
    public const int Hero = 0, Boulder = 1, Ember = 2, Beast = 3;

    public static readonly Transformation[] All =
    [
        new("Hero", "Fists, webs, and whatever he finds.", Color.Hex(0x12808A), Mask, Looks.Hero),
        new("Boulder", "Hits twice as hard and feels half as much.", Color.Hex(0x8C8577), Rock, BoulderBody.Look),
        new("Ember", "Flies, and throws fire.", Color.Hex(0xF2642B), Flame, EmberBody.Look),
        new("Beast", "Runs almost twice as fast, and leaps far.", Color.Hex(0x7A55C8), Paw, Look: null),
    ];

    static Texture Mask => Draw(
        Line(0, 0.85f, 0.5f, 0.68f, 0.66f, 0.1f, 0.42f, -0.55f, 0, -0.88f, -0.42f, -0.55f, -0.66f, 0.1f, -0.5f, 0.68f, 0, 0.85f),
        Line(0.14f, 0, 0.42f, 0.16f), Line(-0.14f, 0, -0.42f, 0.16f), Line(-0.22f, 0.55f, 0, 0.36f, 0.22f, 0.55f));

    static Texture Rock => Draw(
        Line(-0.6f, -0.7f, -0.88f, -0.1f, -0.5f, 0.6f, 0.2f, 0.78f, 0.75f, 0.35f, 0.88f, -0.35f, 0.55f, -0.7f, -0.6f, -0.7f),
        Line(-0.5f, 0.6f, -0.1f, 0.1f, 0.75f, 0.35f), Line(-0.1f, 0.1f, 0.1f, -0.3f, -0.1f, -0.7f));

    static Texture Paw => Draw(Line(0, 0.05f, 0.48f, -0.5f, 0.34f, -0.76f, 0, -0.66f, -0.34f, -0.76f, -0.48f, -0.5f, 0, 0.05f),
        Ring(-0.68f, 0.1f, 0.14f), Ring(-0.27f, 0.55f, 0.16f), Ring(0.27f, 0.55f, 0.16f), Ring(0.68f, 0.1f, 0.14f));
}
