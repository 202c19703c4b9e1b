namespace Zelmar;

/// <summary>Sways the first-person view with the steps, and shakes it.</summary>
public class headBob : Component
{
    public bool headBobEnabled;
    public bool useDynamicIdle;
    public float timeToActiveDynamicIdle;
    public bool externalShakingActive;

    public void setState(string stateName) => NotBuilt.Yet();
}
