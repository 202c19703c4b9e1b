namespace Game.Museum;

/// <summary>
/// Beams that sting: still ones to crouch under, gliding ones to time, with screens to wait behind, and a fence of them before the
/// door. They go out when the red beam has been caught with the shield, and turned on to the lamp of its colour.
/// </summary>
sealed class BeamGallery : Component
{
    const float Sting = 7, Rate = 0.5f;

    static readonly Color amber = Color.Hex(0xFFB02E), red = Color.Hex(0xFF3B30), green = Color.Hex(0x3BE36B);

    public List<simpleLaser> Beams = [];
    public AudioSource Voice;

    public bool IsQuenched { get; private set; }

    public static void AddTo(MuseumPlan museum)
    {
        var site = museum.SiteOf(Rooms.Gallery);
        var gallery = new SceneObject("Beams", site.Root).AddComponent<BeamGallery>();
        foreach (var up in new[] { 1.3f, 1.9f, 2.5f, 3.2f, 4 }) gallery.Add(site, up, z: 6);

        AddScreen(site, new(2.9f, 0, 2.6f));
        AddScreen(site, new(2.9f, 0, -1.6f));
        foreach (var (z, speed) in new[] { (2.2f, 1.15f), (-1.8f, -0.9f) })
            foreach (var up in new[] { 0.55f, 1.35f }) gallery.Add(site, up, z, speed);

        for (var i = 0; i < 9; i++) gallery.Add(site, 0.35f + i * 0.5f, z: -9.6f);
        gallery.AddRedBeam(site);
        gallery.Voice = NightSounds.Put(site.Root, new(0, 1.5f, 0), NightSounds.Buzz, reach: 16);
        Memory.Keep(gallery, "Beams", static gallery => gallery.IsQuenched, static gallery => gallery.Quench(true));
        ShieldCharger.AddTo(site, new(-3.6f, 0, -4), indoors: true);
        site.Spot("Before The Still Beams", new(0, 0, 8.4f), 180);
        site.Spot("Before The Gliding Beams", new(0, 0, 4.8f), 180);
        InfoPanel.Desk(site, new(3.6f, 0, -4.6f), 180, "Beams",
            "All beams go out when the red one reaches the red lamp. Choose Shield with [Ability Wheel] and Powers with [Weapon Wheel], " +
            "stand in the beam, on the red ring, and aim at the lamp with [Aim Power].");
    }

    /// <summary>From wall to wall. With a speed it glides to and fro along the gallery.</summary>
    void Add(Site site, float up, float z, float speed = 0)
    {
        var lens = new MeshBuilder().In(Paint.Iron).Block(new(0, -0.08f, 0), new(0.16f, 0.16f, 0.2f))
            .In(amber).Block(new(0, -0.03f, 0.08f), new(0.06f, 0.06f, 0.06f)).Build("Beam Lens");
        var place = Rooms.Gallery.At(3, away: 0.1f, up: up) with { Z = z };
        var thing = Figures.Show("Beam", site.Root, lens, Paint.Material(Color.White), place);
        thing.Transform.LocalRotation = Quaternion.Euler(0, 90, 0);

        var beam = new SceneObject("Ray", thing.Transform).AddComponent<simpleLaser>();
        beam.lRenderer = LaserBench.AddLine(beam.SceneObject, amber);
        beam.layer = Masks.Ground | Masks.Characters;
        beam.useForwardDirection = true;
        (beam.minWidth, beam.maxWidth) = (0.7f, 0.05f);
        beam.applyDamageActive = true;
        beam.damageAmount = Sting;
        beam.applyDamageRate = Rate;
        Beams.Add(beam);
        if (speed == 0) return;
        var glide = thing.AddComponent<moveObject>();
        glide.speed = speed;
        glide.moveAmount = 4.6f;
        glide.direction = Vector3.Right;
    }

    /// <summary>A harmless green beam that wanders over the floor, and shows what it meets.</summary>
    internal static void AddPointer(Site site, Vector3 middle)
    {
        var head = new MeshBuilder().In(Paint.Iron).Ball(Vector3.Zero, new(0.14f), 12).In(green).Ball(new(0, 0, 0.12f), new(0.05f), 8);
        var eye = Figures.Show("Pointer", site.Root, head.Build("Pointer"), Paint.Material(Color.White), middle);
        var neck = Marks.Put("Pointer Neck", site.Root, middle);
        neck.SceneObject.AddComponent<rotateObjects>().direccion = new(0, 35, 0);
        var beam = eye.AddComponent<simpleLaserObjectDetectorSystem>();
        beam.lRenderer = LaserBench.AddLine(new SceneObject("Pointer Ray", eye.Transform), green);
        beam.laserTransform = Marks.Put("Pointer Way", neck, degrees: new(62, 0, 0));
        beam.obstacleLayermask = Masks.Ground | Masks.Characters;
        (beam.minWidth, beam.maxWidth) = (0.6f, 0.03f);
    }

    static void AddScreen(Site site, Vector3 foot) => site.Box("Screen", foot, new(0.25f, 2.4f, 1.8f), Paint.Steel);

    void AddRedBeam(Site site)
    {
        const float up = 1.2f, z = -6.6f;
        site.Box("Red Lens", Rooms.Gallery.At(3, away: 0.15f, up: up - 0.12f) with { Z = z }, new(0.3f, 0.24f, 0.24f), red, solid: false);
        var device = LaserBench.Emitter("Red Gallery Laser", site.Root, red);
        device.Transform.SetLocalPositionAndRotation(Rooms.Gallery.At(3, away: 0.3f, up: up) with { Z = z }, Quaternion.Euler(0, 90, 0));
        device.SceneObject.SetActive(true);
        var lamp = LaserBench.AddReceiver(site, "Gallery", red, new(-2.6f, 2.5f, -11));
        lamp.objectToConnect = SceneObject;
        lamp.activeFunctionName = nameof(Quench);
        var foot = new Vector3(0.4f, 0, z);
        site.Decor(new MeshBuilder().In(red * 0.8f).Pillar(Vector3.Zero, 0.36f, 0.012f, sides: 24)
            .In(Paint.Iron).Pillar(new(0, 0.002f, 0), 0.28f, 0.012f, sides: 24).Build("Standing Place"), foot);
        site.Spot("In The Red Beam", foot, 180);
    }

    /// <summary>For good, also when the red beam is let go.</summary>
    public void Quench(bool reached)
    {
        if (!reached) return;
        IsQuenched = true;
        Voice.Stop();
        foreach (var beam in Beams) beam.setLaserEnabledState(false);
    }
}
