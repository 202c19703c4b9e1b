namespace Zelmar;

/// <summary>Something that is done to a character for a while: frozen, slowed down.</summary>
public class characterStateAffectedInfo : Component
{
    public bool stateEnabled = true;
    public string stateAffectedName = "";
    public bool stateAffectedActive;

    public virtual void activateStateAffected(float stateDuration, float stateAmount) { }
    public virtual void activateStateAffected(bool state) { }
    public bool isStateAffectedActive() => stateAffectedActive;
}
