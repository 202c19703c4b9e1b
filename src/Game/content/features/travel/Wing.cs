namespace Game.Content;

/// <summary>The glider's wing: springs open, and takes the speed out of the fall while it fills.</summary>
public sealed class Wing : Component
{
    const float SinkSpeed = 2.5f, OpenSeconds = 0.35f;

    public playerController Hero;

    float open;
    float fallSpeed;

    protected override void OnCreate() => Transform.LocalScale = Vector3.Zero;

    public void Open()
    {
        open = 0;
        fallSpeed = MathF.Max(SinkSpeed, -Hero.getVerticalSpeed());
        Hero.setUseMaxFallSpeedExternallyActiveState(true);
        StopAllRoutines();
        StartRoutine(Spread(1));
    }

    public void Close()
    {
        Hero.setUseMaxFallSpeedExternallyActiveState(false);
        Hero.setCustomMaxFallSpeedExternally(0);
        StopAllRoutines();
        StartRoutine(Spread(0));
    }

    IEnumerator Spread(float target)
    {
        while (true)
        {
            open = Maths.MoveTowards(open, target, Time.Delta / OpenSeconds);
            var width = Maths.Ease(open);
            Transform.LocalScale = new(width, MathF.Min(1, open * 4), 0.6f * MathF.Min(1, open * 4) + 0.4f * width);
            if (target > 0) Hero.setCustomMaxFallSpeedExternally(Maths.Lerp(fallSpeed, SinkSpeed, open));
            if (open == target) yield break;
            yield return null;
        }
    }
}
