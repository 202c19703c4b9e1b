namespace Zelmar;

/// <summary>Shows the arc that a launched projectile will take.</summary>
public partial class launchTrayectory : Component
{
    public SceneObject character;
    public Transform mainCameraTransform;
    public Transform shootPosition;

    public void changeParableState(bool state) => NotBuilt.Yet();
}
