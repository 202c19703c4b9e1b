namespace Game.Content;

/// <summary>What lamps and lasers are made of.</summary>
static class Lamps
{
    const float Intensity = 1.3f, HazeLength = 2.5f;

    static readonly Color warmWhite = Color.Hex(0xFFF2C8);

    /// <param name="lens">Becomes the light, which is turned and switched.</param>
    public static flashlight AddTo(SceneObject thing, Transform lens, playerWeaponSystem gun, float lensRadius)
    {
        var light = lens.SceneObject.AddComponent<Light>();
        light.Kind = LightKind.Spot;
        light.SpotAngle = 26;
        light.Range = 30;
        light.Shadows = false;
        light.Color = warmWhite;
        light.Intensity = Intensity;

        // by day, a haze in front of the lens is what tells that it is on
        var haze = Beam(lens.SceneObject, warmWhite.WithAlpha(0.4f), warmWhite.WithAlpha(0), lensRadius * 2, HazeLength * 0.3f);
        haze.InWorldSpace = false;
        haze.PointCount = 2;
        haze.SetPoint(1, Vector3.Forward * HazeLength);
        lens.SceneObject.SetActive(false);

        var lamp = thing.AddComponent<flashlight>();
        lamp.weaponManager = gun;
        lamp.mainLight = lens.SceneObject;
        lamp.mainAudioSource = gun.weaponEffectsSource;
        lamp.useSound = true;
        lamp.turnOnSound = FittingSounds.SwitchOn;
        lamp.turnOffSound = FittingSounds.SwitchOff;
        return lamp;
    }

    public static LineRenderer Beam(SceneObject thing, Color from, Color to, float startWidth, float endWidth)
    {
        var line = ShotEffects.Line(thing, from, startWidth);
        line.EndColor = to;
        line.EndWidth = endWidth;
        return line;
    }
}
