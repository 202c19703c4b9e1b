namespace Game.Museum;

/// <summary>
/// Night in the museum. Only the lamps of the room that the camera is in, and of those next to it, shine: more could not be
/// drawn, and they would shine through walls.
/// </summary>
sealed class NightWatch : Component
{
    static readonly Daylight night = new()
    {
        Zenith = Color.Hex(0x0B1020), Horizon = Color.Hex(0x0B1020), Clouds = 0, Haze = 0,
        // a little light from above, for the shadows under people and things
        TowardsSun = new(0.15f, 1, 0.1f), Sun = Color.Hex(0xC9D6F2), SunIntensity = 0.28f, ShadowStrength = 0.9f, ShadowDistance = 30,
        FromAbove = Color.Hex(0x5D6680), FromBelow = Color.Hex(0x4A4A52),
    };

    public MuseumPlan Museum;

    Daylight outside;
    Room current;

    protected override void OnCreate()
    {
        outside = Daylight.Current;
        Daylight.Current = night;
    }

    protected override void OnDestroy()
    {
        if (Daylight.Current == night) Daylight.Current = outside;
    }

    protected override void OnLateFrame()
    {
        var camera = Camera.Main;
        if (!camera || current != null && current.Holds(camera.Transform.Position)) return;
        if (Array.Find(Rooms.All, room => room.Holds(camera.Transform.Position)) is not { } found) return;
        current = found;
        foreach (var room in Rooms.All)
            Museum.LampsOf(room).SetInSight(room == found || Array.Exists(Doorways.All, door => door.Joins(found) && door.Joins(room)));
    }
}
