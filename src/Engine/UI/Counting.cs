namespace Engine;

public static class Counting
{
    /// <summary>A routine in real time: the numerals whirl, and come to rest one by one from the left.</summary>
    public static IEnumerator Scramble(Text text, int value, float seconds)
    {
        const float whirlSeconds = 0.05f;
        var numerals = value.ToString();
        text.RichText = true;
        for (var began = Time.UnscaledNow; Time.UnscaledNow < began + seconds && text;)
        {
            var resting = (int)((Time.UnscaledNow - began) / seconds * numerals.Length);
            text.Content = string.Concat(numerals.Select((numeral, i) => i < resting ? numeral : (char)('0' + Chance.Range(0, 10))));
            yield return Wait.RealSeconds(whirlSeconds);
        }
        if (text) text.Content = numerals;
    }
}
