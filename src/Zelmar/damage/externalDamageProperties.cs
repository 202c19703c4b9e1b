namespace Zelmar;

/// <summary>Remembers who last shot at this object: a barrel that blows up kills for whoever lit it.</summary>
public class externalDamageProperties : Component
{
    public EventList<SceneObject> eventToSetDamageOwner = new();
    public SceneObject currentDamageOwner;

    public void setDamageOwner(SceneObject newOwner)
    {
        currentDamageOwner = newOwner;
        eventToSetDamageOwner.Invoke(newOwner);
    }
}
