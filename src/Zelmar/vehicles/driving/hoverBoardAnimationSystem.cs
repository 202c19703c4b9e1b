/*
 * Poses a rider on a moving hoverboard in two passes. OnFrame measures how the board is tilted
 * against the surface normal and eases the stance toward the opposite lean; OnLateFrame then adds
 * spine, arm and head turns on top of the animation, using the angles from the first pass.
 * changeVehicleState must run first, as it finds the rider's animator and upper body system among
 * the board's children. In first person both passes leave the pose alone.
 */
namespace Zelmar;

/// <summary>Leans whoever rides a hoverboard with it: the body against the tilt, the arms for balance, the head to where it goes.</summary>
public class hoverBoardAnimationSystem : Component
{
    /// <summary>Degrees by which the rider stands sideways, and bends forward again. Riding backward turns both round.</summary>
    public float extraBodyRotation = -20, extraSpineRotation = 30;
    public float limitBodyRotationX = 30, limitBodyRotationZ = 30;
    /// <summary>The spine pitches from nothing to the first, or from the second to 360.</summary>
    public float minSpineRotationX = 20, maxSpineRotationX = 330;
    public float maxArmsRotation = 25;

    public bool addMovementToBody, addExtraMovementToBody, addMovementToArms, addMovementToHead;
    public float maxHeadRotationBackward;
    public float headRotationSpeed;
    public float minBackwardVelocityToHeadRotation;

    public Transform headLookCenter, bodyLookCenter, bodyLookPivot;
    /// <summary>What the rider stands on.</summary>
    public Transform playerGravityCenter;
    public Transform hoverBoardTransform;
    public Body mainRigidbody;
    public hoverBoardController mainHoverBoardController;

    // ---- state

    public bool driving, animationActive, firstPersonActive;
    public Vector3 currentNormal = Vector3.Up;
    public float gravityCenterAngleX, gravityCenterAngleZ, angleZ;
    public float currentExtraBodyRotation, currentExtraSpineRotation;
    public float headLookCenterCurrentRotation;

    upperBodyRotationSystem mainUpperBodyRotationSystem;
    Animator animator;
    Transform rightArm, leftArm;

    /// <summary>
    /// OnFrame renews firstPersonActive just before it asks this, and OnLateFrame relies on that
    /// value.
    /// </summary>
    bool isAnimated => driving && animationActive && !firstPersonActive;

    protected override void OnStart()
    {
        currentExtraBodyRotation = extraBodyRotation;
        currentExtraSpineRotation = extraSpineRotation;
    }

    public void changeVehicleState(bool state)
    {
        driving = animationActive = state;
        if (!state)
        {
            // Uses the system found at mounting, so that the rider who got on is the one released.
            turnUpperBody(false);
            return;
        }
        // The rider must already be below the board in the hierarchy when this is called with
        // true, or neither search can find its parts.
        animator = hoverBoardTransform.GetComponentInChildren<Animator>();
        mainUpperBodyRotationSystem = hoverBoardTransform.GetComponentInChildren<upperBodyRotationSystem>();
        turnUpperBody(true);
        if (bodyLookPivot) bodyLookPivot.LocalRotation = Quaternion.Identity;
        if (animator) (rightArm, leftArm) = (animator.GetBone(HumanBone.RightUpperArm), animator.GetBone(HumanBone.LeftUpperArm));
    }

    void turnUpperBody(bool state)
    {
        if (!addMovementToBody || !mainUpperBodyRotationSystem) return;
        mainUpperBodyRotationSystem.enableOrDisableIKUpperBody(state);
        mainUpperBodyRotationSystem.setTemporalObjectToFollow(state ? bodyLookCenter : null);
    }

    // ---- the stance

    protected override void OnFrame()
    {
        if (!driving) return;
        firstPersonActive = mainHoverBoardController.firstPersonActive;
        if (!isAnimated) return;

        currentNormal = mainHoverBoardController.getNormal().Normalized;
        // The cross product holds the sines of the tilt, here split over the board's own axes: X
        // for pitch, Z for roll.
        var tilt = hoverBoardTransform.InverseTransformDirection(Vector3.Cross(currentNormal, hoverBoardTransform.Up));
        // Kept without easing or limit, because the arms and the spine use it directly in the late
        // pass.
        angleZ = angleOf(tilt.Z);
        gravityCenterAngleX = follow(gravityCenterAngleX, angleOf(tilt.X), limitBodyRotationX);
        gravityCenterAngleZ = follow(gravityCenterAngleZ, angleZ, limitBodyRotationZ);

        // Backward starts at about 0.67 metres a second, so small movements at rest do not flip
        // the stance. The extra body turn then eases from -20 to 20.
        var backward = hoverBoardTransform.InverseTransformDirection(mainRigidbody.Velocity).Z * 3 < -2 ? -1 : 1;
        currentExtraBodyRotation = Maths.Lerp(currentExtraBodyRotation, extraBodyRotation * backward, Time.Delta * 5);
        currentExtraSpineRotation = Maths.Lerp(currentExtraSpineRotation, extraSpineRotation * backward, Time.Delta * 5);
        if (playerGravityCenter)
            playerGravityCenter.LocalEulerAngles = new(gravityCenterAngleX, currentExtraBodyRotation, gravityCenterAngleZ);
    }

    /// <summary>
    /// The clamp keeps a sine that rounding has pushed past 1 from becoming NaN.
    /// </summary>
    static float angleOf(float sine) => MathF.Asin(Maths.Clamp(sine, -1, 1)) * Maths.Rad2Deg;

    /// <summary>Against the tilt. Less than a degree of it is none.</summary>
    static float follow(float now, float tilt, float limit) =>
        Maths.Clamp(Maths.Lerp(now, MathF.Abs(tilt) > 1 ? -tilt : 0, Time.Delta * 5), -limit, limit);

    // ---- on top of the animated pose

    protected override void OnLateFrame()
    {
        if (!isAnimated) return;
        if (addExtraMovementToBody && bodyLookPivot) bendSpine();
        if (addMovementToArms && rightArm && leftArm)
        {
            // The arms swing opposite ways about their own X axis, by at most maxArmsRotation.
            var swing = Maths.Clamp(angleZ, -maxArmsRotation, maxArmsRotation);
            // Adds to the current angle, so it relies on the animator writing a fresh arm pose
            // each frame; otherwise the swing would pile up.
            rightArm.LocalEulerAngles -= Vector3.Right * swing;
            leftArm.LocalEulerAngles += Vector3.Right * swing;
        }
        if (addMovementToHead && headLookCenter) turnHead();
    }

    void bendSpine()
    {
        var (right, ahead) = (bodyLookPivot.InverseTransformDirection(hoverBoardTransform.Right),
            bodyLookPivot.InverseTransformDirection(hoverBoardTransform.Forward));
        // Brought into 0 to 360 because the limits are two ranges with a gap between them.
        var pitch = Maths.Repeat(Maths.FromTo(right, ahead).ToEuler().X, 360);
        // With limits of 20 and 330, a pitch of 50 becomes 20 and one of 300 becomes 330, while
        // 350, which is 10 degrees the other way, stays.
        pitch = pitch > 180 ? Maths.Clamp(pitch, maxSpineRotationX, 360) : Maths.Clamp(pitch, 0, minSpineRotationX);
        bodyLookPivot.LocalEulerAngles = new(pitch - angleZ, bodyLookPivot.LocalEulerAngles.Y, -currentExtraSpineRotation);
    }

    void turnHead()
    {
        var throttle = mainHoverBoardController.motorInput;
        // A hard pull backward turns the head at once; a light one only when the board is faster
        // than the minimum, so slight braking near rest does not.
        var looksBack = throttle < 0 &&
            (throttle < -0.8f || MathF.Abs(mainHoverBoardController.currentSpeed) > minBackwardVelocityToHeadRotation);
        // Eased in a field of its own, so the head turns back to the front gradually when the
        // throttle is released.
        headLookCenterCurrentRotation = Maths.Lerp(headLookCenterCurrentRotation, looksBack ? maxHeadRotationBackward : 0,
            Time.Delta * headRotationSpeed);
        headLookCenter.LocalRotation = Quaternion.Euler(0, headLookCenterCurrentRotation, 0);
    }
}
