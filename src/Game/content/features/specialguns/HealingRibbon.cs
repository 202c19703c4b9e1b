namespace Game.Content;

/// <summary>Shows the healer at work: a ribbon that gropes ahead, and waves towards or away from whom it has found.</summary>
sealed class HealingRibbon : Component
{
    const int Points = 40;
    const float GropingReach = 2.5f, Swing = 0.12f, WavesPerMetre = 0.6f, WavesPerSecond = 3;

    public healerWeapon Healer;
    public LineRenderer Line;
    public ParticleSystem Motes;
    public AudioSource Hum;

    protected override void OnLateFrame()
    {
        if (!Healer || !Healer.searchinTargets && Line.PointCount == 0) return;
        if (!Healer.searchinTargets)
        {
            Line.PointCount = 0;
            Motes.Stop();
            return;
        }

        var (found, gives) = (Healer.targetFound && Healer.currentHealthElement, Healer.healModeActive);
        var color = gives ? Theme.Good : Theme.Danger;
        Line.StartColor = color;
        Line.EndColor = color.WithAlpha(found ? 1 : 0);
        Motes.StartColor = color;
        var end = found ? HeartOf(Healer.currentHealthElement) : Transform.Position + Transform.Forward * GropingReach;
        Wind(end, outwards: gives);

        (Motes.Transform.Position, Motes.Radius) = (end, 0.45f);
        if (found) Motes.Play();
        else Motes.Stop();
        Hum.Pitch = found ? 2 : 1.4f;
        if (!Hum.IsPlaying) Hum.Play();
    }

    static Vector3 HeartOf(SceneObject target) =>
        applyDamage.getPlaceToShoot(target) is var heart && heart ? heart.Position : target.Transform.Position;

    void Wind(Vector3 end, bool outwards)
    {
        var metres = Vector3.Distance(Transform.Position, end);
        Line.PointCount = Points;
        for (var i = 0; i < Points; i++)
        {
            var share = i / (Points - 1f);
            var (sin, cos) = MathF.SinCos(MathF.Tau * (share * metres * WavesPerMetre - Time.Now * WavesPerSecond * (outwards ? 1 : -1)));
            var aside = (Transform.Right * cos + Transform.Up * sin) * Swing * MathF.Sin(share * MathF.PI);
            Line.SetPoint(i, Vector3.Lerp(Transform.Position, end, share) + aside);
        }
    }
}
