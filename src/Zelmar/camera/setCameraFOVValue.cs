/*
 * Steps a camera's field of view up or down by a set amount and holds it between two bounds.
 */
namespace Zelmar;

/// <summary>Narrows and widens one camera by small steps, within bounds.</summary>
public class setCameraFOVValue : Component
{
    public bool cameraFOVChangeEnabled = true;
    public Camera mainCamera;
    public float changeFOVAmount = 0.4f;
    /// <summary>Narrowest and widest.</summary>
    public Vector2 FOVClampValue;

    public void enableOrDisableCameraFOVChange(bool state) => cameraFOVChangeEnabled = state;

    public void increaseFov()
    {
        if (cameraFOVChangeEnabled) changeFOV(1);
    }

    public void decreaseFOV()
    {
        if (cameraFOVChangeEnabled) changeFOV(-1);
    }

    public void changeFOV(float changeDirection) => setCameraFOV(mainCamera.FieldOfView + changeFOVAmount * changeDirection);

    /// <summary>
    /// Writes the value first and clamps it after, so a step past a bound lands on it: with a
    /// maximum of 60, 59.8 plus 0.4 gives 60.2 and ends at 60.
    /// </summary>
    public void setCameraFOV(float newValue)
    {
        mainCamera.FieldOfView = newValue;
        clampFOVValue();
    }

    public void clampFOVValue() => mainCamera.FieldOfView = Maths.Clamp(mainCamera.FieldOfView, FOVClampValue.X, FOVClampValue.Y);
}
