namespace Zelmar;

/// <summary>How the view shakes at a shot or a melee hit.</summary>
public class weaponShotShakeInfo
{
    public float shotForce;
    public float shakeSmooth;
    public float shakeDuration;
    public Vector3 shakePosition;
    public Vector3 shakeRotation;
}
