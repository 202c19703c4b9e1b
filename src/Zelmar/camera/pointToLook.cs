namespace Zelmar;

/// <summary>Something that the camera can lock on to though it is no enemy. It is found by a trigger on its object.</summary>
public class pointToLook : Component
{
    public bool pointToLookEnabled = true;
    /// <summary>Its own place when empty.</summary>
    public Transform pointToLookTransform;

    public Transform getPointToLookTransform() => pointToLookTransform ? pointToLookTransform : pointToLookTransform = Transform;
    public void setPointToLookEnabledState(bool state) => pointToLookEnabled = state;
    public bool isPointToLookEnabled() => pointToLookEnabled;
}
