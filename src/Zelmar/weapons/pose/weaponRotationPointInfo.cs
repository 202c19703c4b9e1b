namespace Zelmar;

/// <summary>How far a weapon's rotation point follows the camera up and down.</summary>
public class weaponRotationPointInfo
{
    /// <summary>Divide the pitch.</summary>
    public float rotationUpPointAmountMultiplier = 1.5f;
    public float rotationDownPointAmountMultiplier = 1.5f;
    public float rotationPointSpeed = 20;
    public bool useRotationUpClamp = true;
    public float rotationUpClampAmount = 50;
    public bool useRotationDownClamp = true;
    public float rotationDownClamp = 31;
}
