namespace Engine;

/// <summary>Sky, sun and haze of the scene. A light of the kind "Sun" takes over direction and colour of the sun.</summary>
public sealed class Daylight
{
    /// <summary>What the picture shows now; a scene may change it or put its own in place.</summary>
    public static Daylight Current = new();

    public Color Zenith = Color.Hex(0x4C8CDE);
    public Color Horizon = Color.Hex(0xCCE0F0);
    /// <summary>0: clear sky, 1: overcast.</summary>
    public float Clouds = 0.45f;
    /// <summary>How fast things fade into the distance; 0 is perfectly clear air.</summary>
    public float Haze = 0.0035f;

    public Vector3 TowardsSun = new(-0.55f, 0.8f, -0.45f);
    public Color Sun = new(1, 0.93f, 0.81f);
    public float SunIntensity = 1;
    /// <summary>How much of the sun a shadow keeps off.</summary>
    public float ShadowStrength = 0.92f;
    /// <summary>How far from the camera shadows are drawn, metres.</summary>
    public float ShadowDistance = 110;

    /// <summary>What reaches the shaded side of things from above and from the ground.</summary>
    public Color FromAbove = new(0.66f, 0.73f, 0.84f), FromBelow = new(0.54f, 0.51f, 0.48f);
}
