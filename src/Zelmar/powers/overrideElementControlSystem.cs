namespace Zelmar;

/// <summary>Takes remote control of drones, turrets and vehicles.</summary>
public class overrideElementControlSystem : Component
{
    public void stopCurrentOverrideControl() => NotBuilt.Yet();
    public void stopOverride() => NotBuilt.Yet();
    public void removeNewTemporalObject(SceneObject objectToRemove) => NotBuilt.Yet();
    public void checkElementToControl(SceneObject raycastOrigin) => NotBuilt.Yet();
}
