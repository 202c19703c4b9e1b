namespace Game.Content;

/// <summary>What the world looks like from under water. The daylight above comes back as it was.</summary>
public sealed class UnderwaterLight : Component
{
    static readonly Color water = Color.Hex(0x2C8E9C);

    Daylight above;

    public void Show(bool state)
    {
        if (state == (above != null)) return;
        if (!state)
        {
            Daylight.Current = above;
            above = null;
            return;
        }

        above = Daylight.Current;
        Daylight.Current = new()
        {
            Zenith = Color.Lerp(water, above.Zenith, 0.25f), Horizon = water, Clouds = 0, Haze = 0.07f,
            TowardsSun = above.TowardsSun, Sun = above.Sun * new Color(0.75f, 0.95f, 1), SunIntensity = above.SunIntensity * 0.8f,
            ShadowStrength = 0.6f,
            FromAbove = above.FromAbove * new Color(0.7f, 1, 1.05f), FromBelow = above.FromBelow * new Color(0.6f, 1, 1.05f),
        };
    }

    protected override void OnDestroy() => Show(false);
}
