namespace Game.Content;

/// <summary>What vehicles without wheels have alike.</summary>
public sealed partial class Vehicle
{
    /// <summary>What a hull can hover over: solid ground, and the skin of the water.</summary>
    public static readonly LayerMask HoveredOver = Masks.Scenery | Masks.LooseThings | Masks.WaterSkin;

    /// <param name="topSpeed">In the unit of the kind's own speed.</param>
    /// <param name="touchButtons">The buttons that a touch screen shows to its driver.</param>
    public void AddCraft(vehicleController drive, float topSpeed, float boost, string touchButtons)
    {
        drive.updatePassengersAngularDirection = true;
        drive.vehicleControllerSettings = new()
        {
            maxForwardSpeed = topSpeed,
            canUseBoost = true,
            canUseBoostWithoutVerticalInput = true,
            maxBoostMultiplier = boost,
            autoBrakeOnGetOff = true,
        };
        AddJumpPads(drive);
        Gravity.settings.layer = HoveredOver;
        Pedals.TouchButtons = touchButtons;
    }

    /// <summary>It answers to climbing, sinking and rolling by buttons of its own.</summary>
    public void BindRolling<T>(T drive, Action<T, bool> left, Action<T, bool> right) where T : vehicleController
    {
        Controls.Hold(Listed("Craft/Roll Left"), drive, left);
        Controls.Hold(Listed("Craft/Roll Right"), drive, right);
    }

    public static void AddWindscreen(Transform chassis, Vector3 foot, Vector3 size)
    {
        var screen = Figures.Show("Windscreen", chassis, new MeshBuilder().Block(default, size, 0.75f).Build("Windscreen"),
            Paint.Material(Paint.Glass.WithAlpha(0.35f), "Transparent"), foot);
        screen.GetComponent<MeshRenderer>().CastsShadow = false;
    }

    /// <summary>What it raises from the ground, or from the water.</summary>
    public ParticleSystem AddSpray(string name, float size)
    {
        var spray = Smoke(Marks.Put(name, Body.Transform, default, new(-90, 0, 0)), rate: 0, seconds: 0.8f, size,
            Color.Hex(0xE9EEF0, 0.3f));
        spray.StartSpeed = 2.2f;
        spray.Spread = 75;
        spray.PlayOnStart = true;
        return spray;
    }
}
