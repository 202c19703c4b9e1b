namespace Zelmar;

// The weapon makes one movement at a time: each new one stops the last and goes on from where the weapon is.
public partial class IKWeaponSystem
{
    /// <summary>Local. Read every frame, so that whoever rewrites them redirects the running movement.</summary>
    public Vector3 weaponPositionTarget;
    public Quaternion weaponRotationTarget = Quaternion.Identity;

    Routine weaponMovement;
    IEnumerator latestMovement;

    const float arrivalDistance = 0.01f;
    const float arrivalAngle = 0.2f;
    /// <summary>Seconds past its planned time after which an approach counts as over.</summary>
    const float arrivalPatience = 1;

    public void stopWeaponMovement()
    {
        StopRoutine(weaponMovement);
        if (resetingWeaponSwayValue) stopResetSwayValue();
        recoilLeg = recoilPhase.none;
        weaponOnRecoil = false;
    }

    /// <summary>Called after every movement, however it has ended.</summary>
    void comeToRest()
    {
        if (carrying) carryingWeapon = true;
        if (weaponInJumpEnd) weaponInJumpEnd = jumpingOnProcess = false;
        aimingWeaponInProcess = meleeAtacking = false;
        // a reload that is played by an animator goes on after the movement, and says itself when it is over
        if (!reloadAnimatorActive) moving = reloadingWeapon = false;
    }

    void startMovement(IEnumerator movement)
    {
        stopWeaponMovement(); // the last one comes to rest before the new one sets anything
        latestMovement = movement;
        weaponMovement = KeepOn(movement, on =>
        {
            // a movement that has started the next one itself ends only now, and must not bring that one to rest
            var hasBegunTheNext = latestMovement != movement;
            if (!on && !hasBegunTheNext) comeToRest();
        });
    }

    public void activateMoveWeaponToPositionCoroutine(float movementSpeed) => startMovement(moveWeaponToPositionCoroutine(movementSpeed));

    /// <summary>A pose that the weapon doesn't have leaves it where it is.</summary>
    void setTarget(Transform pose)
    {
        if (!pose) pose = weaponTransform;
        weaponPositionTarget = pose.LocalPosition;
        weaponRotationTarget = pose.LocalRotation;
    }

    void moveTo(Transform pose, float speed)
    {
        setTarget(pose);
        activateMoveWeaponToPositionCoroutine(speed);
    }

    void snapTo(Transform pose)
    {
        if (pose) weaponTransform.SetLocalPositionAndRotation(pose.LocalPosition, pose.LocalRotation);
    }

    static void placeAt(Transform thing, Transform place)
    {
        if (thing && place) thing.SetPositionAndRotation(place.Position, place.Rotation);
    }

    static void hangAtOrigin(Transform thing, Transform parent)
    {
        thing.SetParent(parent);
        thing.SetLocalPositionAndRotation(Vector3.Zero, Quaternion.Identity);
    }

    public void setWeaponTransformParent(Transform newParent) => weaponTransform.SetParent(newParent);

    /// <summary>Evenly to the target, in 1 / speed seconds.</summary>
    IEnumerator moveWeaponToPositionCoroutine(float speed)
    {
        var (position, rotation) = (weaponTransform.LocalPosition, weaponTransform.LocalRotation);
        for (var progress = 0f; progress < 1;)
        {
            progress += Time.Delta * speed;
            blendToTarget(position, rotation, progress);
            yield return null;
        }
    }

    void blendToTarget(Vector3 position, Quaternion rotation, float progress) => weaponTransform.SetLocalPositionAndRotation(
        Maths.Lerp(position, weaponPositionTarget, progress), Maths.Slerp(rotation, weaponRotationTarget, progress));

    /// <summary>The weapon slows into a pose, at about that many metres a second.</summary>
    IEnumerator approach(Transform pose, float speed, bool onArc)
    {
        if (!pose) yield break;
        var duration = Maths.Divide(Vector3.Distance(weaponTransform.Position, pose.Position), speed);
        yield return glide(weaponTransform, pose.LocalPosition, pose.LocalRotation, duration, onArc);
    }

    /// <summary>Each frame takes a growing share of what is left of the way. On an arc, the way bends around the parent's origin.</summary>
    static IEnumerator glide(Transform thing, Vector3 position, Quaternion rotation, float duration, bool onArc)
    {
        var timer = 0f;
        bool arrived;
        do
        {
            timer += Time.Delta;
            var progress = duration > 0 ? timer / duration : 1;
            thing.SetLocalPositionAndRotation(
                onArc ? Maths.Slerp(thing.LocalPosition, position, progress) : Maths.Lerp(thing.LocalPosition, position, progress),
                onArc ? Maths.Slerp(thing.LocalRotation, rotation, progress) : Maths.Lerp(thing.LocalRotation, rotation, progress));
            arrived = Vector3.Distance(thing.LocalPosition, position) < arrivalDistance
                && Maths.Angle(thing.LocalRotation, rotation) < arrivalAngle;
            yield return null;
        }
        while (!arrived && timer <= duration + arrivalPatience);
    }

    IEnumerator followCurve(BezierSpline spline, float duration, float lookDirectionSpeed, bool backwards)
    {
        for (var progress = 0f; progress <= 1;)
        {
            progress += duration > 0 ? Time.Delta / duration : 1;
            var along = Maths.Clamp01(backwards ? 1 - progress : progress);
            var look = Quaternion.Euler(spline.GetLookDirection(along));
            weaponTransform.Position = spline.GetPoint(along);
            weaponTransform.LocalRotation = Maths.Slerp(weaponTransform.LocalRotation, look, Time.Delta * lookDirectionSpeed);
            yield return null;
        }
    }
}
