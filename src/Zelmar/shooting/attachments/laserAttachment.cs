namespace Zelmar;

/// <summary>A laser sight. While the weapon is aimed, it ends where the shot will go, unless something is in the muzzle's way.</summary>
public class laserAttachment : laser
{
    const float reachIntoNothing = 1000;

    public LayerMask layer;
    public bool laserEnabled = true;
    public float laserRotationSpeed = 20;
    /// <summary>Also during the recoil.</summary>
    public bool alwaysLookInCameraDirection;
    public bool useLaserDot, useLaserDotIconOnScreen;
    public SceneObject laserDot;
    public laserDotOnScreenSystem mainLaserDotOnScreenSystem;
    public bool sendMessageOnContact;
    public EventList contantFunctions = new();
    public Vector3 hitPointOffset;
    public Transform offsetReference;
    public playerWeaponSystem weaponManager;

    public bool hittingSurface, laserCanBeUsed, sameObjectFound;
    public Vector3 hitPointPosition;
    Collider lastObjectDetected;

    public void setLaserEnabledState(bool state)
    {
        laserEnabled = state;
        if (lRenderer) lRenderer.Enabled = state;
        Transform.LocalRotation = Quaternion.Identity;
        if (!state) showDot(false);
    }

    protected override void OnLateFrame()
    {
        if (!laserEnabled || !weaponManager || !weaponManager.mainCameraTransform) return;
        var poses = weaponManager.IKWeaponManager;
        laserCanBeUsed = weaponManager.followsView() && (alwaysLookInCameraDirection || !weaponManager.isWeaponOnRecoil()) &&
            !poses.surfaceDetected && !poses.weaponInRunPosition && !poses.meleeAtacking;

        var direction = turn(out var aimedAt);
        if (weaponManager.weaponsManager.useForwardDirectionOnLaserAttachments) direction = Transform.Forward;
        var beam = new Ray(Transform.Position, direction);
        hittingSurface = cast(beam, out var hit);
        if (hittingSurface) touch(hit.Collider);
        sameObjectFound = !laserCanBeUsed || hit.Collider == aimedAt;

        var offset = offsetReference ? hitPointOffset * offsetReference.Up : Vector3.Zero;
        hitPointPosition = hittingSurface ? hit.Point + offset : beam.At(laserDistance = reachIntoNothing);
        lRenderer.PointCount = 2;
        lRenderer.SetPoint(0, beam.Origin);
        lRenderer.SetPoint(1, hitPointPosition);

        showDot(hittingSurface &= sameObjectFound);
        if (!hittingSurface || !useLaserDot) return;
        if (laserDot) laserDot.Transform.SetPositionAndRotation(hitPointPosition + hit.Normal * 0.01f, Maths.LookRotation(hit.Normal));
        if (useLaserDotIconOnScreen) mainLaserDotOnScreenSystem.updateLaserDotPosition(hitPointPosition);
    }

    bool cast(Ray ray, out RaycastHit hit) => weaponAids.castPast(weaponManager.playerControllerGameObject, ray, layer, out hit);

    /// <summary>Towards what is aimed at, or back to rest. Gives the way of the beam.</summary>
    Vector3 turn(out Collider aimedAt)
    {
        var (direction, share) = (Transform.Forward, Time.Delta * laserRotationSpeed);
        aimedAt = null;
        if (laserCanBeUsed)
        {
            var sight = weaponManager.mainCameraTransform.sightLine();
            direction = cast(sight, out var hit) ? (hit.Point - Transform.Position).Normalized : sight.Direction;
            aimedAt = hit.Collider;
        }
        if (laserCanBeUsed && sameObjectFound) Transform.Rotation = Maths.Slerp(Transform.Rotation, Maths.LookRotation(direction), share);
        else Transform.LocalRotation = Maths.Slerp(Transform.LocalRotation, Quaternion.Identity, share);
        return direction;
    }

    void touch(Collider surface)
    {
        if (surface != lastObjectDetected && sendMessageOnContact) contantFunctions.Invoke();
        lastObjectDetected = surface;
    }

    void showDot(bool state)
    {
        if (!useLaserDot) return;
        if (useLaserDotIconOnScreen) mainLaserDotOnScreenSystem.setLasetDotIconActiveState(state);
        else laserDot.showIfThere(state);
    }
}
