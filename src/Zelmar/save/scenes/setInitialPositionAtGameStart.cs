/*
 * Moves the objects of a list to one shared position and rotation, taken from a chosen transform
 * or from two fixed vectors and, if wanted, dropped onto the ground below; this happens at start
 * when enabled, or on any call of setInitialPosition.
 */
namespace Zelmar;

/// <summary>Puts things to one place as a scene begins.</summary>
public class setInitialPositionAtGameStart : Component
{
    public bool setInitialPositionEnabled;
    public Vector3 positionOffset;
    /// <summary>Degrees.</summary>
    public Vector3 rotationOffset;
    /// <summary>In place of the two above.</summary>
    public bool useCustomTransform;
    public Transform customTransform;

    public bool adjustObjectToSurface;
    public LayerMask layerToPlaceElements;
    public List<Transform> objectsToMoveList = new();

    protected override void OnStart()
    {
        if (setInitialPositionEnabled) setInitialPosition();
    }

    public void setInitialPosition()
    {
        const float lift = 0.1f;
        // The two offsets serve as world position and angles, not as additions to anything, also
        // when useCustomTransform is on but customTransform is missing.
        var (place, angles) = useCustomTransform && customTransform
            ? (customTransform.Position, customTransform.EulerAngles)
            : (positionOffset, rotationOffset);
        // A miss leaves the place as it was. Ground at height 2 below a place at height 5 gives
        // 2.1.
        if (adjustObjectToSurface && Physics.Raycast(place, Vector3.Down, out var ground, layerMask: layerToPlaceElements))
            place = ground.Point + Vector3.Up * lift;
        foreach (var thing in objectsToMoveList)
            if (thing) thing.SetPositionAndRotation(place, Quaternion.Euler(angles));
    }
}
