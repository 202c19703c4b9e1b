namespace Game.Content;

/// <summary>While it is shown the world waits: its reader may sit at a wheel, or hang in the air.</summary>
public sealed class StopsTime : Component
{
    protected override void OnEnable() => Time.Hold(this, 0);
    protected override void OnDisable() => Time.LetGo(this);
}
