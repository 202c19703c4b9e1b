namespace Game.Content;

/// <summary>The hard shape in a muzzle flash: a star from behind, a spike from the side. It is turned anew for each shot.</summary>
sealed class FlashStar : Component
{
    const float Seconds = 0.045f, GoldenAngle = 137.5f;
    const int Points = 5;

    public MeshRenderer Picture;

    float age;

    public static void AddTo(SceneObject flash, Color core, Color rim, float length)
    {
        var mesh = new MeshBuilder();
        Draw(mesh.In(rim.WithAlpha(0.8f)), length);
        Draw(mesh.In(core), length * 0.6f);
        var thing = Figures.Show("Star", flash.Transform, mesh.Build("Flash Star"), Paint.Material(Color.White, "Unlit Transparent"));
        var star = thing.AddComponent<FlashStar>();
        (star.Picture = thing.GetComponent<MeshRenderer>()).CastsShadow = false;
    }

    static void Draw(MeshBuilder mesh, float length)
    {
        for (var i = 0; i < Points; i++)
        {
            var reach = length * (i % 2 == 0 ? 0.42f : 0.3f);
            mesh.At(Vector3.Zero, Quaternion.Euler(0, 0, i * 360f / Points))
                .Face(Vector3.Zero, new(-length * 0.07f, reach * 0.35f, length * 0.1f), new(0, reach, length * 0.2f),
                    new(length * 0.07f, reach * 0.35f, length * 0.1f))
                .Face(Vector3.Zero, new(0, length * 0.13f, length * 0.4f), new(0, 0, length * 1.2f));
        }
    }

    protected override void OnEnable()
    {
        if (!Picture) return;
        age = 0;
        Picture.Enabled = true;
        Transform.LocalRotation = Quaternion.Euler(0, 0, Time.FrameCount % 720 * GoldenAngle);
    }

    /// <summary>Late, and before it ages, so that it is drawn once however long a frame is.</summary>
    protected override void OnLateFrame()
    {
        if (Picture && age >= Seconds) Picture.Enabled = false;
        age += Time.Delta;
    }
}
