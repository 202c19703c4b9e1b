/*
 * Turns a locked view's walking frame, aim and camera arm to suit a new surface normal.
 * setLockedMainCameraTransformRotation rolls the frame and the aim parent at once by the angles
 * from tiltsOn, then works out a new local place for the arm.
 * setLockedCameraAxisPositionOnGravityChange glides the arm there, and a later call replaces a
 * glide still under way.
 */
namespace Zelmar;

// A fixed view when the player's down changes: his aim rolls with him, and the arm stays where it was on the level.
public partial class playerCamera
{
    Routine adjustLockedCameraAxisPositionOnGravityChangeCoroutine;

    /// <summary>The gravity component tells of each surface that the player turns to.</summary>
    public void setLockedMainCameraTransformRotation(Vector3 normal)
    {
        if (!cameraCurrentlyLocked || !lockedCameraPivot) return;
        var before = lockedCameraPivot.Rotation;
        var (alongX, about) = (moveInXAxisOn2_5d, moveInXAxisOn2_5d ? Vector3.Forward : Vector3.Right);
        // Looking along the axis with the normal as up makes Z the roll about that axis.
        var tilt = Maths.LookRotation(about, normal).ToEuler().Z;
        lockedCameraPivot.EulerAngles = about * tilt;

        var (aimTilt, frameRoll) = tiltsOn(normal, about);
        var frame = lockedMainCameraTransform.EulerAngles;
        lockedMainCameraTransform.EulerAngles = frame with { Z = frameRoll };
        lookCameraParent.LocalEulerAngles = about * aimTilt;

        // where the turned pivot would take the arm, expressed for the pivot as it was before
        auxLockedCameraAxis.LocalPosition = lockedView.originalCameraAxisLocalPosition;
        var place = auxLockedCameraAxis.Position;
        // The pivot turned only to measure; with it back, the same world place reads in its old
        // terms.
        lockedCameraPivot.Rotation = before;
        auxLockedCameraAxis.Position = place;
        var (now, turned) = (lockedCameraAxis.LocalPosition, auxLockedCameraAxis.LocalPosition);
        // The coordinate along the axis of the turn stays as it is now; the other two come from
        // the turned arm.
        setLockedCameraAxisPositionOnGravityChange(alongX ? turned with { Z = now.Z } : turned with { X = now.X });
    }

    static (float aimTilt, float frameRoll) tiltsOn(Vector3 normal, Vector3 about)
    {
        if (Maths.Same(normal, Vector3.Up)) return default;
        var toUp = Maths.SignedAngle(normal, Vector3.Up, about);
        var toRight = Maths.SignedAngle(normal, Vector3.Right, about);
        // 60 gives -60, 120 gives 240 (the same turn as -120), and -30 gives 30.
        var aimTilt = toUp switch
        {
            > 0 and < 95 => -toUp,
            >= 95 and < 175 => 360 - toUp,
            _ => MathF.Abs(toUp),
        };
        var frameRoll = toUp switch
        {
            > 0 and < 85 => -toUp,
            > 90 and < 175 => 90 - toRight,
            > 175 => 0,
            < -90 => toUp + 90,
            _ => MathF.Abs(toUp),
        };
        return (aimTilt, frameRoll);
    }

    public void setLockedCameraAxisPositionOnGravityChange(Vector3 newPosition)
    {
        StopRoutine(adjustLockedCameraAxisPositionOnGravityChangeCoroutine);
        adjustLockedCameraAxisPositionOnGravityChangeCoroutine = StartRoutine(move());

        IEnumerator move()
        {
            var speed = lockedView.cameraTransitionSpeed;
            for (var share = 0f; share < 1;)
            {
                // The share grows and is taken of what is left: at speed 2 and 0.1 s frames, 20%
                // first, then 40% of the rest. Speed 0 arrives in one step.
                share = speed > 0 ? share + getCurrentDeltaTime() * speed : 1;
                lockedCameraAxis.LocalPosition = Maths.Lerp(lockedCameraAxis.LocalPosition, newPosition, share);
                yield return null;
            }
        }
    }
}
