/*
 * Turns and zooms a camera on two joints, baseX for tilt and baseY for turning. While activated,
 * it follows the stick value left by getLookValue; while overridden, it reads its own input
 * manager and eases towards the goal. Each way keeps its own angle, with the components in
 * opposite order. If both are on, the override runs second and starts from the pose that the panel
 * has just set.
 */
namespace Zelmar;

/// <summary>A camera on a wall, steered from a panel or taken over from afar. It is dark while nobody watches.</summary>
public class securityCamera : Component
{
    /// <summary>Degrees for each frame of a full stick.</summary>
    public float sensitivity;
    /// <summary>How far each way, both as positive numbers.</summary>
    public Vector2 clampTiltX, clampTiltY;
    /// <summary>The narrowest and the widest field of view.</summary>
    public Vector2 zoomLimit;
    /// <summary>Degrees per second.</summary>
    public float zoomSpeed;
    public float inputRotationSpeed = 5;
    public float overrideRotationSpeed = 10;

    /// <summary>The one is tilted, the other turned.</summary>
    public SceneObject baseX, baseY;
    public Camera cam;
    public overrideInputManager overrideInput;

    public bool activated;
    public bool controlOverriden;
    public Vector2 axisValues;

    /// <summary>Sideways, and up.</summary>
    Vector2 lookAngle;
    /// <summary>Down, and sideways.</summary>
    Vector2 currentLookAngle;
    float originalFov;

    protected override void OnStart()
    {
        if (!cam) cam = GetComponentInChildren<Camera>();
        if (cam) (cam.Enabled, originalFov) = (activated, cam.FieldOfView);
        if (!overrideInput) overrideInput = GetComponent<overrideInputManager>();
    }

    public void changeCameraState(bool state)
    {
        activated = state;
        axisValues = Vector2.Zero;
        if (!cam) return;
        cam.Enabled = state;
        // Undoes any zoom when the camera goes dark. The test skips a field of view that was never
        // recorded at the start.
        if (!state && originalFov > 0) cam.FieldOfView = originalFov;
    }

    public void getLookValue(Vector2 value) => axisValues = value;

    /// <param name="mult">-1 comes nearer.</param>
    public void setZoom(float mult) =>
        cam.FieldOfView = Math.Clamp(cam.FieldOfView + Time.Delta * mult * zoomSpeed, zoomLimit.X, zoomLimit.Y);

    protected override void OnFrame()
    {
        if (!baseX || !baseY) return;
        if (activated) followPanel();
        if (controlOverriden) followOverride();
    }

    void followPanel()
    {
        // The limits are passed in reverse because this angle holds sideways first, and sideways
        // belongs to clampTiltY.
        lookAngle = limitTilt(lookAngle + axisValues * (sensitivity * ZLM_Utils.nominalFrames), clampTiltY, clampTiltX);
        // Up is positive in lookAngle, while a positive turn about X looks down, hence the minus.
        baseX.Transform.LocalRotation = Quaternion.Euler(-lookAngle.Y, 0, 0);
        baseY.Transform.LocalRotation = Quaternion.Euler(0, lookAngle.X, 0);
    }

    /// <summary>
    /// The X of each limit is negated to form the lower end: with (30, 45), an angle of -50 becomes
    /// -30 and 60 becomes 45.
    /// </summary>
    public static Vector2 limitTilt(Vector2 angle, Vector2 limitX, Vector2 limitY) =>
        new(Math.Clamp(angle.X, -limitX.X, limitX.Y), Math.Clamp(angle.Y, -limitY.X, limitY.Y));

    // ---- from afar

    public void startOverride() => overrideControlState(true);
    public void stopOverride() => overrideControlState(false);

    public void overrideControlState(bool state)
    {
        controlOverriden = state;
        axisValues = Vector2.Zero;
        // Takes over from the present pose, so the camera does not jump. DeltaAngle makes the
        // angles signed: 350 becomes -10, which a limit of 30 leaves alone, where 350 itself would
        // be cut to 30.
        currentLookAngle = !state ? Vector2.Zero : new(Maths.DeltaAngle(0, baseX.Transform.LocalEulerAngles.X),
            Maths.DeltaAngle(0, baseY.Transform.LocalEulerAngles.Y));
    }

    void followOverride()
    {
        if (!overrideInput) return;
        axisValues = overrideInput.getCustomMovementAxis() + overrideInput.getCustomMouseAxis();
        var step = inputRotationSpeed * ZLM_Utils.nominalFrames;
        // Pushing up lowers the first component, which counts downwards.
        currentLookAngle = limitTilt(currentLookAngle + new Vector2(-axisValues.Y, axisValues.X) * step, clampTiltX, clampTiltY);

        // A share of the remaining turn, so the motion slows near the goal: at 60 frames per
        // second and a speed of 10 it is about a sixth per frame.
        var share = Time.Delta * overrideRotationSpeed;
        baseX.Transform.LocalRotation = Maths.Slerp(baseX.Transform.LocalRotation, Quaternion.Euler(currentLookAngle.X, 0, 0), share);
        baseY.Transform.LocalRotation = Maths.Slerp(baseY.Transform.LocalRotation, Quaternion.Euler(0, currentLookAngle.Y, 0), share);
    }
}
