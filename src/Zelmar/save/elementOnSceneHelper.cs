namespace Zelmar;

/// <summary>Speaks for the saved element that this object belongs to.</summary>
public class elementOnSceneHelper : Component
{
    public void setNewInstantiatedElementOnSceneManagerIngameWithInfo() => NotBuilt.Yet();
    public void setStatsSearchingByInfo(int currentElementScene, int currentElementID) => NotBuilt.Yet();
}
