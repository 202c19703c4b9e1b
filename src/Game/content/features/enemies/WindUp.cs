namespace Game.Content;

/// <summary>A ball of energy swells in a caster's hand before each bolt, and none leaves it until the ball is full.</summary>
sealed class WindUp : Component
{
    const float Seconds = 0.7f, Radius = 0.2f;

    static readonly AudioClip Whine = Synth.Make("Wind-Up", Seconds, static t =>
        Synth.Sine(Synth.Glide(t, 240, 1100, Seconds)) * Synth.Swell(t, Seconds, Seconds * 0.8f, 0.05f), loudest: 0.35f);

    public AIPowersSystemBrain Brain;
    public SceneObject Ball;

    float charge;

    public static void AddTo(Character caster, AIPowersSystemBrain brain, Color color)
    {
        var windUp = caster.Add<WindUp>();
        windUp.Brain = brain;
        var palm = brain.mainOtherPowers.shootsettings.shootZone;
        windUp.Ball = Figures.Show("Wind-Up", palm, Shapes.Sphere, new(Color.Lerp(color, Color.White, 0.35f), "Unlit"));
        windUp.Ball.SetActive(false);
        Sparks.Add(windUp.Ball.Transform, color, rate: 50, speed: 1.5f, size: 0.1f);
        var voice = windUp.Ball.AddComponent<AudioSource>();
        voice.Clip = Whine;
        voice.MinDistance = 8;
    }

    protected override void OnFrame()
    {
        if (!Brain) return;
        // after a dodge the ball has to grow anew, since a bolt that left at once would go where the dodge has turned him
        var gathers = Brain.aimingPower && !Brain.busyWithFootwork && Brain.secondsToNextAttack < Seconds;
        charge = gathers ? MathF.Min(1, charge + Time.Delta / Seconds) : 0;
        Brain.attackEnabled = charge == 1;
        if (gathers) Ball.Transform.LocalScale = new(2 * Radius * MathF.Sqrt(charge));
        if (gathers == Ball.ActiveSelf) return;
        Ball.SetActive(gathers);
        if (gathers) Ball.GetComponent<AudioSource>().Play();
    }
}
