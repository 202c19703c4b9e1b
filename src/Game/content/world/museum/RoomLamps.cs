namespace Game.Museum;

/// <summary>The lamps under a room's ceiling. They shine while somebody could see them; see <see cref="NightWatch"/>.</summary>
public sealed class RoomLamps : Component
{
    const float Spacing = 13, Strength = 1.8f;
    static readonly Color warm = Color.Hex(0xFFDFAE);
    static readonly Mesh shade = new MeshBuilder().In(Color.White).Ball(Vector3.Zero, new(0.22f, 0.16f, 0.22f), 12).Build("Lamp Glass");
    static readonly Mesh rod = new MeshBuilder().In(Paint.Iron).Block(Vector3.Zero, new(0.04f, 1, 0.04f)).Build("Lamp Rod");

    public Material Glow;
    public changeObjectColors Blend;
    public List<Light> Lights = [];
    public List<Renderer> Glasses = [];

    [Flags]
    enum Reason { None = 0, SwitchedOn = 1, InSight = 2, All = SwitchedOn | InSight }

    Reason reason = Reason.All;

    public bool IsOn => (reason & Reason.SwitchedOn) != 0;

    internal static RoomLamps Add(Room room, Site site)
    {
        var lamps = site.Root.SceneObject.AddComponent<RoomLamps>();
        (lamps.Glow, lamps.Blend) = (new(warm, "Unlit"), lamps.SceneObject.AddComponent<changeObjectColors>());
        var height = MathF.Min(room.Height - 0.5f, room.LampHeight);
        var (across, along) = (Count(room.Inside.X), Count(room.Inside.Z));
        // down to the floor, and into the corners
        var reach = MathF.Max(MathF.Max(10, height + 4), MathF.Min(room.Inside.X, room.Inside.Z) * 0.9f + height - 4.7f);
        for (var i = 0; i < across; i++)
            for (var j = 0; j < along; j++)
            {
                var place = new Vector3(((i + 0.5f) / across - 0.5f) * room.Inside.X, height, ((j + 0.5f) / along - 0.5f) * room.Inside.Z);
                var glass = site.Decor(shade, place);
                lamps.Glasses.Add(glass.GetComponent<Renderer>());
                site.Decor(rod, place, scale: new(1, room.Height - height, 1));
                var light = Marks.Put("Lamp", site.Root, place - Vector3.UnitY * 0.3f).SceneObject.AddComponent<Light>();
                light.Range = reach;
                light.Intensity = Strength;
                lamps.Lights.Add(light);
            }
        lamps.Set(Reason.SwitchedOn, !room.IsDark);
        return lamps;

        static int Count(float length) => Math.Max(1, (int)MathF.Round(length / Spacing));
    }

    public void Switch(bool on) => Set(Reason.SwitchedOn, on);

    /// <summary>An alarm is red. The light changes gently.</summary>
    public void Tint(Color color) => Blend.setCurrentColors([Glow], [color]);

    public void TintAsUsual() => Tint(warm);

    internal void SetInSight(bool state)
    {
        if (state != (reason & Reason.InSight) > 0) Set(Reason.InSight, state);
    }

    void Set(Reason part, bool state)
    {
        reason = state ? reason | part : reason & ~part;
        Show();
    }

    protected override void OnFrame()
    {
        if (Lights.Count > 0 && Lights[0].Color != Glow.Color) Show();
    }

    void Show()
    {
        foreach (var light in Lights)
        {
            light.Color = Glow.Color;
            light.Enabled = reason == Reason.All;
        }
        foreach (var glass in Glasses) glass.SharedMaterial = IsOn ? Glow : Paint.Material(Paint.Steel);
    }
}
