namespace Zelmar;

/// <summary>Shows and hides an object; by default its own.</summary>
public class setGameObjectActiveState : Component
{
    public bool setInitialState;
    public bool initialState;
    public SceneObject objectToActive;
    public bool objectActive;

    /// <summary>One that is hidden itself has not started yet, and can be shown all the same.</summary>
    SceneObject switched => objectToActive ? objectToActive : objectToActive = SceneObject;

    protected override void OnStart()
    {
        objectActive = switched.ActiveSelf;
        if (setInitialState) setActiveState(initialState);
    }

    public void setActiveState(bool state)
    {
        objectActive = state;
        if (switched.ActiveSelf != state) switched.SetActive(state);
    }

    public void changeActiveState() => setActiveState(!objectActive);
}
