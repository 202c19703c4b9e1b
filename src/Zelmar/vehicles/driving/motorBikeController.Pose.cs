/*
 * Poses a motorbike to match its motion, and puts down the rider's foot at low speed. leanChassis
 * turns the body's spin into a chassis tilt, and showWheel carries wheel and handlebar along with
 * it. checkDriverFootPosition acts when the bike enters or leaves low speed: it looks for ground,
 * tilts the chassis towards the chosen foot and starts the routine that moves it.
 * adjustChassisLean decides who turns the chassis: leanChassis while it is true, otherwise the
 * routine in setChassisRotation.
 */
namespace Zelmar;

/// <summary>Wheels and handlebar, the lean into a bend, and the foot that the rider puts down at a stop.</summary>
public partial class motorBikeController
{
    const float footRayLength = 20, longestSettling = 2;

    public bool placeDriverFeetOnGroundOnLowSpeed;
    public float minimumLowSpeed = 5;
    public float lowSpeedChassisRotationAmount = 20;
    public float chassisRotationSpeed = 1;
    public float adjustFeetToGroundSpeed = 4;
    /// <summary>Along the bike's right, the ground's normal and the bike's forward.</summary>
    public Vector3 footOnGroundPositionOffset;

    public Transform rightRaycastPositionToFeet, leftRaycastPositionToFeet;
    /// <summary>The rider's IK targets, and where they are while riding.</summary>
    public Transform rightFootTransform, lefFootTransform;
    public Transform originalRightFootPosition, originalLeftFootPosition;
    /// <summary>Marks where the foot goes, and what carries that mark.</summary>
    public Transform footPositionOnGround, footPositionOnGroundParent;

    /// <summary>
    /// What checkDriverFootPosition last saw. It is set even if no ground is found, so the search
    /// is not repeated until the bike has left low speed.
    /// </summary>
    public bool lowSpeedDetected;
    bool useRightFootForGround;
    bool adjustChassisLean = true;
    Routine chassisCoroutine, feetCoroutine;

    void showWheel(Wheels wheel)
    {
        placeWheel(wheel);
        var collider = wheel.wheelCollider;
        var steered = collider.Transform.Rotation * Quaternion.Euler(0, collider.SteerAngle, 0);

        // they lean with the chassis, about the line on which they stand
        var lean = otherCarParts.chassis ? otherCarParts.chassis.Transform.Rotation * Quaternion.Conjugate(Transform.Rotation)
            : Quaternion.Identity;
        if (wheel.wheelSide == wheelType.front && otherCarParts.steeringHandlebar)
            otherCarParts.steeringHandlebar.Rotation = lean * steered;
        if (!wheel.wheelMesh) return;
        var (mesh, hub) = (wheel.wheelMesh.Transform, Transform.Up * collider.Radius);
        // The point of contact, one radius below the hub, stays put while the hub swings about it:
        // with a radius of 0.3 and a lean of 20 degrees the hub moves 0.1 sideways. The shift is
        // added to mesh.Position, so placeWheel has to come first.
        mesh.SetPositionAndRotation(mesh.Position - hub + Vector3.Transform(hub, lean),
            lean * steered * Quaternion.Euler(wheel.rotationValue, 0, 0));

        if (wheel.mudGuard) wheel.mudGuard.Transform.Position = mesh.Position;
        if (!wheel.suspension) return;
        var strut = wheel.suspension.Transform;
        // Needs the mesh where the lean has put it, so it comes after the move.
        strut.Rotation = Maths.LookRotation(strut.Position - mesh.Position, strut.Up);
    }

    void leanChassis()
    {
        var spin = Transform.InverseTransformDirection(mainRigidbody.AngularVelocity);
        var (amount, most) = (settings.chassisLean, settings.chassisLeanLimit);
        // In reverse, a bend to the same side has the opposite yaw, so the sign changes to keep
        // the lean on the inside.
        var inwards = Vector3.Dot(mainRigidbody.Velocity, Transform.Forward) > 0 ? -1 : 1;
        verticalLean = Maths.Clamp(Maths.Lerp(verticalLean, spin.X * amount.Y, 5 * Time.Delta), -most.Y, most.Y);
        horizontalLean = Maths.Clamp(Maths.Lerp(horizontalLean, spin.Y * inwards * amount.X, 3 * Time.Delta), -most.X, most.X);
        // While the foot routine has the chassis both leans stay at 0, so that leaning starts
        // again from upright, without a jump.
        if (!adjustChassisLean) (verticalLean, horizontalLean) = (0, 0);
        else if (otherCarParts.chassis) otherCarParts.chassis.Transform.LocalRotation = Quaternion.Euler(verticalLean, 0, horizontalLean);
    }

    // ---- at a stop

    public void checkDriverFootPosition()
    {
        var slow = placeDriverFeetOnGroundOnLowSpeed && currentSpeed < minimumLowSpeed && anyOnGround;
        if (slow == lowSpeedDetected) return;
        lowSpeedDetected = slow;
        if (slow && !findGroundForFoot()) return;

        // Must precede the tilt, or leanChassis would go on overwriting its rotation. A later tilt
        // back to 0 gives the chassis back.
        if (slow) adjustChassisLean = false;
        setChassisRotation(!slow ? 0 : useRightFootForGround ? -lowSpeedChassisRotationAmount : lowSpeedChassisRotationAmount);
        StopRoutine(feetCoroutine);
        feetCoroutine = StartRoutine(adjustFeetToGround(slow));
    }

    /// <summary>On the side to which the bike tips.</summary>
    bool findGroundForFoot()
    {
        // the other foot may still be on its way up
        if (feetCoroutine is not { IsRunning: true })
            useRightFootForGround = Maths.SignedAngle(Transform.Up, currentNormal, Transform.Forward) <= 0;
        var from = useRightFootForGround ? rightRaycastPositionToFeet : leftRaycastPositionToFeet;
        if (!from || !footPositionOnGround) return false;
        if (!Physics.Raycast(from.Position, -currentNormal, out var hit, footRayLength, settings.layer, hitTriggers: false)) return false;

        var offset = footOnGroundPositionOffset;
        // Under its parent the mark moves as the parent does, and the foot, which reads it each
        // frame, goes along.
        footPositionOnGround.SetParent(footPositionOnGroundParent);
        footPositionOnGround.SetPositionAndRotation(
            hit.Point + Transform.Right * offset.X + hit.Normal * offset.Y + Transform.Forward * offset.Z,
            Maths.LookRotation(Maths.Level(Transform.Forward, currentNormal), currentNormal));
        return true;
    }

    public void setChassisRotation(float roll)
    {
        StopRoutine(chassisCoroutine);
        if (otherCarParts.chassis) chassisCoroutine = StartRoutine(tilt(otherCarParts.chassis.Transform, Quaternion.Euler(0, 0, roll)));

        IEnumerator tilt(Transform chassis, Quaternion goal)
        {
            for (var time = 0f; time <= longestSettling && Maths.Angle(chassis.LocalRotation, goal) >= 0.1f;)
            {
                time += Time.Delta;
                // Starts from the present rotation with a share that grows, so it eases in: at a
                // chassisRotationSpeed of 1 and 0.02 seconds a frame it covers 2 percent of what
                // is left, then 4.
                chassis.LocalRotation = Maths.Slerp(chassis.LocalRotation, goal, time * chassisRotationSpeed);
                yield return null;
            }
            // A tilt to the foot's side keeps leanChassis off while the foot is down. A tilt that
            // is stopped early does not get here.
            if (roll == 0) adjustChassisLean = true;
        }
    }

    IEnumerator adjustFeetToGround(bool down)
    {
        var foot = useRightFootForGround ? rightFootTransform : lefFootTransform;
        var goal = down ? footPositionOnGround : useRightFootForGround ? originalRightFootPosition : originalLeftFootPosition;
        if (!foot || !goal) yield break;

        // it goes on after arriving, for the chassis that carries the foot is still tilting
        var duration = MathF.Max(0.01f, Maths.Divide(Vector3.Distance(foot.Position, goal.Position), adjustFeetToGroundSpeed));
        // At 4 metres a second a way of 0.4 metres takes 0.1 seconds. After that the foot follows
        // its goal for 2 seconds more on the way down, or 0.3 on the way up.
        for (var time = 0f; time <= duration + (down ? longestSettling : 0.3f);)
        {
            time += Time.Delta;
            foot.SetPositionAndRotation(Maths.Lerp(foot.Position, goal.Position, time / duration),
                Maths.Slerp(foot.Rotation, goal.Rotation, time * adjustFeetToGroundSpeed));
            yield return null;
        }
    }
}
