namespace Zelmar;

/// <summary>How a weapon's mesh lags behind the look and bobs with the steps. Metres and degrees.</summary>
public class weaponSwayInfo
{
    public bool useSway;
    /// <summary>Look input up to this sways nothing.</summary>
    public float minMouseAmountForSway = 0.2f;

    public bool usePositionSway;
    /// <summary>Sideways, for looking about the vertical axis.</summary>
    public float swayPositionVertical = 0.02f;
    /// <summary>Up and down, for looking about the horizontal axis.</summary>
    public float swayPositionHorizontal = 0.03f;
    public float swayPositionMaxAmount = 0.03f;
    public float swayPositionSmooth = 2;
    public float resetSwayPositionSmooth = 2;

    public bool useRotationSway;
    public float swayRotationVertical = 20;
    public float swayRotationHorizontal = 30;
    public float swayRotationSmooth = 3;
    public float resetSwayRotationSmooth = 3;

    public bool useBobPosition;
    public Vector3 bobPositionSpeed = new(5, 10, 3);
    public Vector3 bobPositionAmount = new(0.01f, 0.05f, 0.05f);
    public bool useInputMultiplierForBobPosition;
    /// <summary>Added in the direction in which the character moves.</summary>
    public Vector3 movingExtraPosition;

    public bool useBobRotation;
    public float bobRotationVertical = 15;
    public float bobRotationHorizontal = 10;
    public bool useInputMultiplierForBobRotation;

    public float swayPositionRunningMultiplier = 1;
    public float swayRotationRunningMultiplier = 1;
    public float bobPositionRunningMultiplier = 1;
    public float bobRotationRunningMultiplier = 1;

    /// <summary>The share that is left while aiming, 0 to 1.</summary>
    public float swayPositionPercentageAiming;
    public float swayRotationPercentageAiming;
    public float bobPositionPercentageAiming;
    public float bobRotationPercentageAiming;

    /// <summary>Each limit is (least, most).</summary>
    public bool useSwayPositionClamp;
    public Vector2 swayPositionHorizontalClamp;
    public Vector2 swayPositionVerticalClamp;
    public bool useSwayRotationClamp;
    public Vector2 swayRotationClampX = new(-20, 20);
    /// <summary>Not applied: only the idle drift turns the mesh about y.</summary>
    public Vector2 swayRotationClampY;
    public Vector2 swayRotationClampZ = new(-15, 15);
}
