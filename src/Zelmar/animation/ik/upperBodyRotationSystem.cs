/*
 * The work is split in two: the physics step turns the direction to the target into smoothed
 * angles and then into finalLookRotation, and the late frame lays that rotation over the animated
 * spine and chest. Directions are kept as the spine's parent sees them, from references taken in
 * OnStart. enableOrDisableIKUpperBody fades the bend in and out by moving maxBendingAngle, which
 * caps each angle. A shot's kick runs as a routine of its own and only changes
 * currentExtraRotation.
 */
namespace Zelmar;

/// <summary>Bends spine and chest towards what the character aims at, while the legs keep their animation.</summary>
public partial class upperBodyRotationSystem : Component
{
    public bool shakeUpperBodyEnabled = true;
    /// <summary>Ahead and up, as this object sees them.</summary>
    public Vector3 headLookVector = Vector3.UnitZ;
    public Vector3 headUpVector = Vector3.UnitY;

    /// <summary>Degrees off the target within which nothing bends.</summary>
    public float horizontalThresholdAngleDifference = 5;
    public float verticalThresholdAngleDifference = 5;
    /// <summary>Share of the angle that the bend takes; a negative one bends away.</summary>
    public float horizontalBendingMultiplier = 1;
    public float verticalBendingMultiplier = 1;
    /// <summary>The most that is left between the bent body and the target.</summary>
    public float horizontalMaxAngleDifference = 90;
    public float verticalMaxAngleDifference = 90;
    /// <summary>
    /// Not a fixed setting: changeBendLimit moves it between 0 and originalAngleDifference when the
    /// bend is switched.
    /// </summary>
    public float maxBendingAngle = 90;

    public float horizontalResponsiveness = 10;
    public float verticalResponsiveness = 10;
    /// <summary>0: no smoothing of the result.</summary>
    public float upperBodyRotationSpeed = 5;
    /// <summary>How fast the bend comes and goes when it is switched.</summary>
    public float rotationSpeed = 5;

    public bool chestRotationEnabled = true;
    public bool spineRotationEnabled = true;
    public bool extraHorizontalRotationEnabled = true;
    public bool horizontalRotationEnabled = true;
    public bool verticalRotationEnabled = true;
    /// <summary>Which of the chest's own axes stands upright.</summary>
    public Vector3 chestUpVector = Vector3.UnitZ;

    public Transform spineTransform;
    public Transform chestTransform;
    public Transform objectToFollow;
    public playerController playerControllerManager;

    // ---- state

    public bool IKUpperBodyActive;
    /// <summary>Degrees by which the chest is turned sideways on top of the bend.</summary>
    public float currentExtraRotation;
    public bool usingTemporalObjectToFollow;
    public Transform temporalObjectToFollow;
    public float angleH;
    public float angleV;

    // as the spine's parent sees them
    Vector3 referenceLookDir = Vector3.UnitZ;
    Vector3 referenceUpDir = Vector3.UnitY;
    Vector3 dirUp = Vector3.UnitY;
    Quaternion finalLookRotation = Quaternion.Identity;

    float originalAngleDifference;
    float originalHorizontalBendingMultiplier;
    float originalVerticalBendingMultiplier;
    float originalHorizontalMaxAngleDifference;
    float originalVerticalMaxAngleDifference;
    /// <summary>
    /// The extra angle at rest, to which shake returns.
    /// </summary>
    float auxCurrentExtraRotation;
    Routine switchCoroutine;
    Routine shakeCoroutine;

    bool isPlayerDead => playerControllerManager && playerControllerManager.isDead;
    /// <summary>
    /// The spine's parent is required as well, because the aim is measured in its space.
    /// </summary>
    bool hasBones => spineTransform && chestTransform && spineTransform.Parent;

    /// <summary>Not left to its start: those of other parts may tune or switch it before.</summary>
    protected override void OnCreate() => keepOriginalValues();

    protected override void OnStart()
    {
        // Read again so that values tuned before the start count as the originals. Once the bend
        // has been switched this is left out, as maxBendingAngle may be halfway to 0 and would be
        // kept as the full limit.
        if (!IKUpperBodyActive && switchCoroutine is null) keepOriginalValues();
        if (!hasBones) return;
        // Leads from the character's space to that of the spine's parent. It is taken once, so the
        // references turn with that parent from then on.
        var toParent = Quaternion.Inverse(spineTransform.Parent.Rotation) * Transform.Rotation;
        referenceLookDir = Vector3.Transform(headLookVector.Normalized, toParent);
        dirUp = referenceUpDir = Vector3.Transform(headUpVector.Normalized, toParent);
    }

    void keepOriginalValues()
    {
        originalAngleDifference = maxBendingAngle;
        originalHorizontalBendingMultiplier = horizontalBendingMultiplier;
        originalVerticalBendingMultiplier = verticalBendingMultiplier;
        originalHorizontalMaxAngleDifference = horizontalMaxAngleDifference;
        originalVerticalMaxAngleDifference = verticalMaxAngleDifference;
    }

    protected override void OnPhysicsStep()
    {
        // A dead character with the bend active gets no new aim, and its weapon points stop too.
        // With the bend off, the points may still go back to rest.
        if (IKUpperBodyActive && isPlayerDead) return;
        // If the temporary target is gone while its flag is still set, the usual one is followed
        // again.
        var target = usingTemporalObjectToFollow && temporalObjectToFollow ? temporalObjectToFollow : objectToFollow;
        if (IKUpperBodyActive && target && hasBones) workOutBend(target.Position);
        if (usingWeaponRotationPoint) updateRotationPoints();
    }

    void workOutBend(Vector3 aimPoint)
    {
        var parentRot = spineTransform.Parent.Rotation;
        followAngles(Vector3.Transform((aimPoint - chestTransform.Position).Normalized, Quaternion.Inverse(parentRot)));

        var referenceRightDir = Vector3.Cross(referenceUpDir, referenceLookDir);
        // The right-hand factor acts first: the direction is tilted up or down, and the result is
        // then turned sideways about the upright axis.
        var lookDir = Vector3.Transform(referenceLookDir,
            Maths.AngleAxis(angleH, referenceUpDir) * Maths.AngleAxis(angleV, referenceRightDir));
        // Eased on its own, so that the upright direction does not snap round when the look
        // direction changes quickly.
        dirUp = Maths.Upright(lookDir, Maths.Slerp(dirUp, Maths.Upright(lookDir, referenceUpDir), Time.Delta * 5));

        var straight = parentRot * Maths.LookRotation(referenceLookDir, referenceUpDir);
        // The inverse of the straight pose makes this a world rotation from straight to bent, not
        // a pose. With both angles at 0 and dirUp at its reference it is no rotation at all, so
        // the animation stays untouched.
        var lookRot = parentRot * Maths.LookRotation(lookDir, dirUp) * Quaternion.Inverse(straight);
        finalLookRotation = upperBodyRotationSpeed > 0
            ? Maths.Slerp(finalLookRotation, lookRot, Time.Delta * upperBodyRotationSpeed) : lookRot;
    }

    void followAngles(Vector3 lookDirGoal)
    {
        var sideways = AngleAroundAxis(referenceLookDir, lookDirGoal, referenceUpDir);
        // Measured from the goal's own shadow on the level plane, so that a target far to the side
        // does not change the upward angle.
        var upwards = AngleAroundAxis(Maths.ProjectOnPlane(lookDirGoal, referenceUpDir), lookDirGoal,
            Vector3.Cross(referenceUpDir, lookDirGoal));

        sideways = bendFor(sideways, horizontalThresholdAngleDifference, horizontalBendingMultiplier, horizontalMaxAngleDifference);
        upwards = bendFor(upwards, verticalThresholdAngleDifference, verticalBendingMultiplier, verticalMaxAngleDifference);
        // A direction that is switched off drops to 0 at once; only finalLookRotation still
        // smooths the change.
        angleH = horizontalRotationEnabled ? Maths.Lerp(angleH, sideways, Time.Delta * horizontalResponsiveness) : 0;
        angleV = verticalRotationEnabled ? Maths.Lerp(angleV, upwards, Time.Delta * verticalResponsiveness) : 0;
    }

    /// <summary>
    /// With 60 degrees, a dead zone of 5, a multiplier of 0.5 and 20 left at most, the share is
    /// 27.5, but 60 - 20 = 40 is needed and wins. An angle of 3 gives 0. maxBendingAngle is applied
    /// last, so that a limit going to 0 takes the whole bend with it.
    /// </summary>
    float bendFor(float angle, float deadZone, float multiplier, float mostLeft)
    {
        var size = MathF.Abs(angle);
        var bend = MathF.Max(MathF.Max(0, size - deadZone) * MathF.Abs(multiplier), size - mostLeft);
        return MathF.Min(bend, maxBendingAngle) * Maths.Sign(angle) * Maths.Sign(multiplier);
    }

    /// <summary>
    /// Both directions are flattened onto the plane across the axis first, so only the turn about
    /// that axis is counted.
    /// </summary>
    public static float AngleAroundAxis(Vector3 dirA, Vector3 dirB, Vector3 axis) =>
        Maths.SignedAngle(Maths.ProjectOnPlane(dirA, axis), Maths.ProjectOnPlane(dirB, axis), axis);

    /// <summary>
    /// Runs on the finished pose of the frame, as the animator would otherwise write over the
    /// bones. Of a bend of 40 degrees the spine takes 20, and a chest that hangs under it ends up
    /// with the full 40, its own half on top of the spine's.
    /// </summary>
    protected override void OnLateFrame()
    {
        if (!IKUpperBodyActive || isPlayerDead || !hasBones) return;
        // without a fresh pose in each frame, the bends would add up
        if (playerControllerManager && playerControllerManager.animator && !playerControllerManager.animator.Enabled) return;

        // each of the two bones takes half
        var dividedRotation = Maths.Slerp(Quaternion.Identity, finalLookRotation, 0.5f);
        if (chestRotationEnabled) chestTransform.Rotation = dividedRotation * chestTransform.Rotation;
        if (spineRotationEnabled) spineTransform.Rotation = dividedRotation * spineTransform.Rotation;
        if (extraHorizontalRotationEnabled && currentExtraRotation != 0)
            chestTransform.LocalEulerAngles += chestUpVector * currentExtraRotation;
    }

    // ---- on and off

    public void enableOrDisableIKUpperBody(bool value)
    {
        // Switched on at once, so that the bend can be seen growing. Switching off waits for the
        // routine to bring the limit down, or the back would snap straight.
        if (value) IKUpperBodyActive = true;
        StopRoutine(switchCoroutine);
        switchCoroutine = StartRoutine(changeBendLimit(value));
    }

    IEnumerator changeBendLimit(bool on)
    {
        // Starts from the limit reached so far, so a switch in mid-fade does not jump. At a
        // rotationSpeed of 5 it takes about 0.2 s; at 0 the loop would not end.
        for (var t = 0f; t < 1;)
        {
            t += Time.Delta * rotationSpeed;
            maxBendingAngle = Maths.Lerp(maxBendingAngle, on ? originalAngleDifference : 0, t);
            yield return null;
        }
        if (on) yield break;

        // the next aim starts from a straight back
        IKUpperBodyActive = false;
        angleH = angleV = 0;
        finalLookRotation = Quaternion.Identity;
    }

    public bool isIKUpperBodyActive() => IKUpperBodyActive;

    // ---- the kick of a shot

    public void setCurrentBodyRotation(float bodyRotation) => currentExtraRotation = auxCurrentExtraRotation = bodyRotation;
    public void stopShakeUpperBodyRotation() => StopRoutine(shakeCoroutine);

    public void checkShakeUpperBodyRotationCoroutine(float extraAngleValue, float speedValue)
    {
        if (!shakeUpperBodyEnabled || !IKUpperBodyActive) return;
        // The new kick starts from the angle the last one had reached, but aims from the resting
        // angle, so quick shots do not add up.
        stopShakeUpperBodyRotation();
        shakeCoroutine = StartRoutine(shake(extraAngleValue, speedValue));
    }

    IEnumerator shake(float extraAngle, float speed)
    {
        // Out and then back: with a resting angle of 10 and an extra one of -15 the chest goes to
        // -5 and returns to 10. Each way takes about 1 / speed seconds, so the speed must be above
        // 0.
        foreach (var angle in new[] { extraAngle, 0 })
            for (var t = 0f; t < 1;)
            {
                t += Time.Delta * speed;
                currentExtraRotation = Maths.Lerp(currentExtraRotation, auxCurrentExtraRotation + angle, t);
                yield return null;
            }
    }

    // ---- tuning

    public void setTemporalObjectToFollow(Transform newObject)
    {
        temporalObjectToFollow = newObject;
        // Null therefore ends the detour, and objectToFollow is aimed at again.
        usingTemporalObjectToFollow = newObject;
    }

    public void setHorizontalBendingMultiplierValue(float newValue) => horizontalBendingMultiplier = newValue;
    public void setVerticalBendingMultiplierValue(float newValue) => verticalBendingMultiplier = newValue;
    public void setHorizontalMaxAngleDifference(float newValue) => horizontalMaxAngleDifference = newValue;
    public void setVerticalMaxAngleDifference(float newValue) => verticalMaxAngleDifference = newValue;
    public void setOriginalHorizontalBendingMultiplier() => horizontalBendingMultiplier = originalHorizontalBendingMultiplier;
    public void setOriginalVerticalBendingMultiplier() => verticalBendingMultiplier = originalVerticalBendingMultiplier;
    public void setOriginalHorizontalMaxAngleDifference() => horizontalMaxAngleDifference = originalHorizontalMaxAngleDifference;
    public void setOriginalVerticalMaxAngleDifference() => verticalMaxAngleDifference = originalVerticalMaxAngleDifference;
    public void setExtraHorizontalRotationEnabledState(bool state) => extraHorizontalRotationEnabled = state;
    public void setNewChestUpVectorValue(Vector3 newValue) => chestUpVector = newValue;
}
