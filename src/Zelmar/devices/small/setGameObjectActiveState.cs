namespace Zelmar;

/// <summary>Shows and hides an object; by default its own.</summary>
public class setGameObjectActiveState : Component
{
    public bool setInitialState;
    public bool initialState;
    public SceneObject objectToActive;
    public bool objectActive;

    protected override void OnStart()
    {
        if (!objectToActive) objectToActive = SceneObject;
        objectActive = objectToActive.ActiveSelf;
        if (setInitialState) setActiveState(initialState);
    }

    public void setActiveState(bool state)
    {
        objectActive = state;
        if (objectToActive && objectToActive.ActiveSelf != state) objectToActive.SetActive(state);
    }

    public void changeActiveState() => setActiveState(!objectActive);
}
