namespace Game.Content;

/// <summary>Whoever flies down onto something stands on it, and has his hands free again.</summary>
public sealed class Touchdown : Component
{
    const float Steepest = 45;

    public flySystem Flight;

    protected override void OnContactEnter(Contact contact)
    {
        if (Flight && Flight.flyModeActive && contact.Points.Any(point => Maths.Angle(point.Normal, Transform.Up) < Steepest))
            Flight.enableOrDisableFlyingMode(false);
    }
}
