namespace Zelmar;

/// <summary>Named places on a body where things are attached.</summary>
public class bodyMountPointsSystem : Component
{
    public Transform getMountPointTransformByName(string mountPointName) => NotBuilt.Yet<Transform>();
    public Transform getHumanoBoneMountPointTransformByName(string mountPointName) => NotBuilt.Yet<Transform>();
}
