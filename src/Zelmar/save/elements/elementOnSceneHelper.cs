/*
 * Passes calls on to an elementOnScene held elsewhere, so that other objects can report to it.
 * Each call goes through speaks and does nothing while the helper is switched off or has no
 * element.
 */
namespace Zelmar;

/// <summary>Speaks for the saved element that this object belongs to.</summary>
public class elementOnSceneHelper : Component
{
    public bool checkElementOnSceneEnabled = true;
    public elementOnScene mainElementOnScene;

    bool speaks => checkElementOnSceneEnabled && mainElementOnScene;

    /// <summary>
    /// Gives -1 when there is nobody to speak for. For a scene, that is also the value of
    /// elementOnScene.everyScene.
    /// </summary>
    public int getElementScene() => speaks ? mainElementOnScene.elementScene : -1;
    public int getElementID() => speaks ? mainElementOnScene.elementID : -1;

    public void setElementActiveState(bool state)
    {
        if (speaks) mainElementOnScene.setElementActiveState(state);
    }

    public void setElementActiveStateToMainElementOnSceneManager(bool state)
    {
        if (speaks) mainElementOnScene.setElementActiveStateToMainElementOnSceneManager(state);
    }

    public void setNewInstantiatedElementOnSceneManagerIngameWithInfo()
    {
        if (speaks) mainElementOnScene.setNewInstantiatedElementOnSceneManagerIngameWithInfo();
    }

    public void setStatsSearchingByInfo(int currentElementScene, int currentElementID)
    {
        if (speaks) mainElementOnScene.setStatsSearchingByInfo(currentElementScene, currentElementID);
    }
}
