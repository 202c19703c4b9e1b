using System.Globalization;

namespace Engine;

/// <summary>
/// Numbers and dates as the game shows and stores them, the same in every country: a point before the decimals,
/// day/month/year. Plain formatting ("F1", "0.#") needs no helper: the whole game runs in this one culture.
/// </summary>
public static class Texts
{
    public static readonly CultureInfo Culture = CultureInfo.InvariantCulture;

    /// <summary>The shortest form with at most seven digits: 12, 12.5, 0.3.</summary>
    public static string Of(float value) => (value == 0 ? 0 : value).ToString("G7", Culture);
    public static string Of(Vector2 value) => string.Create(Culture, $"({value.X:F2}, {value.Y:F2})");
    public static string Of(Vector3 value) => string.Create(Culture, $"({value.X:F2}, {value.Y:F2}, {value.Z:F2})");

    /// <summary>A number that a player or a file wrote with a decimal point.</summary>
    public static bool TryNumber(string text, out float value) =>
        float.TryParse(text, NumberStyles.Float, Culture, out value) && float.IsFinite(value);
    public static bool TryNumber(string text, out int value) => int.TryParse(text, NumberStyles.Integer, Culture, out value);
}
