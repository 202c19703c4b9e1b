namespace Zelmar;

/// <summary>Puts a named state on whichever character a trigger or a blow reports.</summary>
public class setCharacterAffectedState : Component
{
    public bool affectStateEnabled = true;
    public string characterStateAffectedName = "";
    public float stateDuration;
    public float stateAmount;

    public void checkObjectDetected(SceneObject objectToDamage)
    {
        var hub = affectStateEnabled && objectToDamage ? objectToDamage.GetComponent<playerComponentsManager>() : null;
        if (hub && hub.mainCharacterPropertiesSystem)
            hub.mainCharacterPropertiesSystem.activateStateAffected(characterStateAffectedName, stateDuration, stateAmount);
    }
}
