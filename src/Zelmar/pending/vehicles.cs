namespace Zelmar;

public partial class mapSystem
{
    public void setMapObjectToFollow(SceneObject newObject) => NotBuilt.Yet();
}
