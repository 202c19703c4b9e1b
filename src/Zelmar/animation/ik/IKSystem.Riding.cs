namespace Zelmar;

/// <summary>Being carried: on a vehicle's seat, or below a zipline's handle.</summary>
public partial class IKSystem
{
    const float seatWeightSpeed = 2;

    /// <summary>How much of the body turns with the steering.</summary>
    public class IKSettings
    {
        public float weight;
        public float bodyWeight;
        public float headWeight;
        public float eyesWeight;
        public float clampWeight;
    }

    public IKSettings settings = new();

    public bool driving;
    public float currentDriveIkWeightValue;
    public Vector3 drivingBodyRotation;
    public bool usingZipline;

    /// <summary>They belong to the vehicle and the zipline.</summary>
    public IKDrivingSystem.IKDrivingInformation IKDrivingSettings { get; private set; }
    public zipline.IKZiplineInfo IKZiplineSettings { get; private set; }

    // ---- seats

    public void setDrivingState(bool state, IKDrivingSystem.IKDrivingInformation IKPositions)
    {
        if (state && IKPositions?.vehicleSeatInfo is { useGrabbingHandID: true } seat)
            setGrips(seat.rightGrabbingHandID, seat.leftGrabbingHandID);
        if (!state && IKDrivingSettings?.vehicleSeatInfo is { useGrabbingHandID: true }) setGrips(0, 0);
        driving = state;
        IKDrivingSettings = state ? IKPositions : null;
    }

    void placeOnSeat()
    {
        if (IKDrivingSettings is not { } seat) return;
        var target = seat.disableIKOnPassengerSmoothly ? 0 : 1;
        currentDriveIkWeightValue = seat.currentDriveIkWeightValue =
            Maths.Lerp(seat.currentDriveIkWeightValue, target, seatWeightSpeed * Time.Delta);

        if (seat.useIKOnVehicle)
        {
            foreach (var goal in seat.IKDrivingPos) placeLimb(goal.limb, currentDriveIkWeightValue, goal.position);
            foreach (var hint in seat.IKDrivingKneePos) placeHint(hint.knee, currentDriveIkWeightValue, hint.position);
        }
        if (seat.adjustPassengerPositionActive) moveBodyTo(seat.vehicleSeatInfo.seatTransform);

        if (seat.useIKOnVehicle && seat.useSteerDirection && seat.steerDirecion)
        {
            animator.SetLookAtPosition(seat.steerDirecion.Position + seat.steerDirecion.Forward);
            animator.SetLookAtWeight(settings.weight, settings.bodyWeight, settings.headWeight, settings.eyesWeight, settings.clampWeight);
        }
        if (seat.shakePlayerBodyOnCollision) shakeOnSeat(seat);
        if (seat.useIKOnVehicle && seat.useHeadLookPosition && seat.headLookPosition) turnHead(1, seat.headLookPosition.Position);
    }

    void moveBodyTo(Transform place)
    {
        if (place) Transform.SetPositionAndRotation(place.Position, place.Rotation);
    }

    void shakeOnSeat(IKDrivingSystem.IKDrivingInformation seat)
    {
        seat.currentSeatShake = Maths.Lerp(seat.currentSeatShake, Vector3.Zero, seat.shakeFadeSpeed * Time.Delta);
        var (sin, cos) = MathF.SinCos(Time.Now * seat.shakeSpeed);
        var angles = seat.currentAngularDirection * seat.forceDirection +
            new Vector3(0.5f * cos, -cos, -0.5f * sin) * seat.currentSeatShake;

        // the limits are given for the push: one along z tips the body about x
        var (least, most) = (seat.shakeForceDirectionMinClamp, seat.shakeForceDirectionMaxClamp);
        drivingBodyRotation = seat.currentSeatUpRotation = new(
            Maths.Clamp(angles.X, least.Z, most.Z), Maths.Clamp(angles.Y, least.Y, most.Y), Maths.Clamp(angles.Z, least.X, most.X));

        var body = seat.playerBodyParent;
        if (body)
            body.LocalRotation = Maths.Lerp(body.LocalRotation, Quaternion.Euler(drivingBodyRotation), seat.stabilitySpeed * Time.Delta);
    }

    void turnHeadOnSeat()
    {
        if (IKDrivingSettings is not { useIKOnVehicle: true, useHeadLookDirection: true } seat || !seat.headLookDirection) return;
        var playerHead = animator ? animator.GetBone(HumanBone.Head) : null;
        if (!playerHead) return;
        var wanted = playerHead.InverseTransformDirection(seat.headLookDirection.Forward);
        playerHead.LocalEulerAngles = -Maths.FromTo(wanted, Vector3.Forward).ToEuler();
    }

    // ---- ziplines

    public void ziplineState(bool state, zipline.IKZiplineInfo IKPositions)
    {
        usingZipline = state;
        IKWeightTargetValue = state ? 1 : 0;
        IKZiplineSettings = state ? IKPositions : null;
    }

    void hangOnZipline()
    {
        if (IKZiplineSettings is not { } pose) return;
        foreach (var goal in pose.IKGoals) placeLimb(goal.limb, IKWeight, goal.position);
        foreach (var hint in pose.IKHints) placeHint(hint.limb, IKWeight, hint.position);
        moveBodyTo(pose.bodyPosition);
    }
}
