namespace Zelmar;

/// <summary>What can be done to a character for a while (freeze it, slow it down), by name.</summary>
public class characterPropertiesSystem : Component
{
    public bool characeterStatesAffectedEnabled = true;
    public List<characterStateAffectedInfo> characterStateAffectedInfoList = new();

    public void activateStateAffected(string stateName, float stateDuration, float stateAmount)
    {
        foreach (var state in matching(stateName)) state.activateStateAffected(stateDuration, stateAmount);
    }

    public void activateStateAffected(string stateName) => activateOrDeactivateStateAffected(stateName, true);
    public void deactivateStateAffected(string stateName) => activateOrDeactivateStateAffected(stateName, false);

    public void activateOrDeactivateStateAffected(string stateName, bool state)
    {
        foreach (var entry in matching(stateName)) entry.activateStateAffected(state);
    }

    /// <summary>A web holds for three seconds.</summary>
    public void OnlyForWebThrow() => CallLater(3, UnfreezCharacter);

    public void UnfreezCharacter() => deactivateStateAffected("Freeze Character State");

    public characterStateAffectedInfo getCharacterStateAffectedInfoByName(string stateName) =>
        characterStateAffectedInfoList.Find(state => state && state.stateAffectedName == stateName);

    public SceneObject getCharacterStateAffectedInfoGameObjectByName(string stateName)
    {
        var state = getCharacterStateAffectedInfoByName(stateName);
        return state ? state.SceneObject : null;
    }

    List<characterStateAffectedInfo> matching(string stateName) =>
        characeterStatesAffectedEnabled
        ? characterStateAffectedInfoList.FindAll(state => state && state.stateEnabled && state.stateAffectedName == stateName) : [];
}
