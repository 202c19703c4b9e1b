namespace Zelmar;

/// <summary>On a thing while it flies from a throw.</summary>
public partial class launchedObjects : Component
{
    public SceneObject currentPlayer;

    public void setCurrentPlayerAndCollider(SceneObject player, Collider playerCollider) => NotBuilt.Yet();
}
