namespace Zelmar;

/// <summary>Speaks for the saved element that this object belongs to.</summary>
public class elementOnSceneHelper : Component
{
    public bool checkElementOnSceneEnabled = true;
    public elementOnScene mainElementOnScene;

    elementOnScene element => checkElementOnSceneEnabled && mainElementOnScene ? mainElementOnScene : null;

    public int getElementScene() => element is { } found ? found.elementScene : -1;
    public int getElementID() => element is { } found ? found.elementID : -1;

    public void setElementActiveState(bool state)
    {
        if (element is { } found) found.setElementActiveState(state);
    }

    public void setElementActiveStateToMainElementOnSceneManager(bool state)
    {
        if (element is { } found) found.setElementActiveStateToMainElementOnSceneManager(state);
    }

    public void setNewInstantiatedElementOnSceneManagerIngameWithInfo()
    {
        if (element is { } found) found.setNewInstantiatedElementOnSceneManagerIngameWithInfo();
    }

    public void setStatsSearchingByInfo(int currentElementScene, int currentElementID)
    {
        if (element is { } found) found.setStatsSearchingByInfo(currentElementScene, currentElementID);
    }
}
