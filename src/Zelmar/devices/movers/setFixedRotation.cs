namespace Zelmar;

/// <summary>Keeps one rotation, whatever its parent does.</summary>
public class setFixedRotation : Component
{
    public Vector3 rotationValue;

    protected override void OnFrame() => Transform.EulerAngles = rotationValue;
}
