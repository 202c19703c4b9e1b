namespace Zelmar;

/// <summary>One of the things a character does while it waits.</summary>
public class idleInfo
{
    public string Name = "";
    public bool currentState;
    public float duration;
    public EventList eventToSetIdle = new();
}
