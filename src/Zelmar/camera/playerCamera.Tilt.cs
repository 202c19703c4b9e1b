namespace Zelmar;

// Looking around by tilting the device.
public partial class playerCamera
{
    public float AccelerometerUpdateInterval = 0.01f;
    public float LowPassKernelWidthInSeconds = 0.001f;
    public Vector3 lowPassValue;
    public Vector2 acelerationAxis;
    /// <summary>All zero until the first calibration: the vertical tilt counts only from then on.</summary>
    public Matrix4x4 calibrationMatrix;

    void addAccelerometer()
    {
        if (!settings.useAcelerometer || usedByAI || !playerInput || !playerInput.isUsingTouchControls()) return;
        if (!playerControllerManager.isPlayerAiming() && !playerControllerManager.isGravityPowerActive()) return;
        acelerationAxis = new(Devices.Acceleration.X, lowpass().Z);
        var share = playerInput.rightTouchSensitivity * playerInputManager.stickFrameShare();
        horizontalInput += acelerationAxis.X * share;
        verticalInput += acelerationAxis.Y * share;
    }

    public Vector3 lowpass()
    {
        lowPassValue = Maths.Lerp(lowPassValue, getAccelerometer(Devices.Acceleration),
            Maths.Divide(AccelerometerUpdateInterval, LowPassKernelWidthInSeconds));
        return lowPassValue;
    }

    public Vector3 getAccelerometer(Vector3 accelerator) => Vector3.Transform(accelerator, calibrationMatrix);

    /// <summary>How the device is held now becomes level.</summary>
    public void calibrateAccelerometer()
    {
        if (!settings.useAcelerometer || usedByAI || !playerInput || !playerInput.isUsingTouchControls()) return;
        Matrix4x4.Invert(Matrix4x4.CreateFromQuaternion(Maths.FromTo(Vector3.Right, Devices.Acceleration)), out calibrationMatrix);
    }

    public void setUseAcelerometerState(bool state) => settings.useAcelerometer = state;
}
