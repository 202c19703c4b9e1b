namespace Zelmar;

/// <summary>Turns for ever, until it is told to stop.</summary>
public class rotateObjects : Component
{
    /// <summary>Degrees per second about each axis of its own.</summary>
    public Vector3 direccion;
    public float speed = 1;
    public bool rotationEnabled = true;
    /// <summary>Seconds that the way back to its first pose takes.</summary>
    public float resetRotationSpeed = 5;
    public Transform mainTransform;

    Routine reset;

    protected override void OnStart()
    {
        if (!mainTransform) mainTransform = Transform;
    }

    protected override void OnPhysicsStep()
    {
        if (rotationEnabled) mainTransform.LocalRotation *= Quaternion.Euler(direccion * (speed * Time.Delta));
    }

    public void enableOrDisableRotation() => rotationEnabled = !rotationEnabled;
    public void enableRotation() => setRotationEnabledState(true);
    public void disableRotation() => setRotationEnabledState(false);
    public void setEnabledState(bool state) => Enabled = state;
    public void setNewRotationSpeed(float newValue) => speed = newValue;
    public void increaseRotationSpeedTenPercentage() => speed *= 1.1f;

    public void setRotationEnabledState(bool state)
    {
        stopRotation();
        rotationEnabled = state;
    }

    public void setRandomDirectionToCurrent()
    {
        if (Chance.Range(0, 2) == 0) direccion = -direccion;
    }

    /// <summary>Of the way back.</summary>
    public void stopRotation() => StopRoutine(reset);

    /// <summary>It must have been switched off before, or it turns on.</summary>
    public void resetRotation()
    {
        stopRotation();
        reset = StartRoutine(turnBack());
    }

    IEnumerator turnBack()
    {
        for (var factor = 0f; !Maths.Same(mainTransform.LocalRotation, Quaternion.Identity);)
        {
            factor += Time.Delta / resetRotationSpeed;
            mainTransform.LocalRotation = Maths.Lerp(mainTransform.LocalRotation, Quaternion.Identity, factor);
            yield return null;
        }
    }
}
