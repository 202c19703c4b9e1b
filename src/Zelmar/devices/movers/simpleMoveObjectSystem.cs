/*
 * Eases objectToMove to the position and rotation of targetPositionTransform. activateMovement
 * replaces a running movement, and move reads the target's pose once at its start, so it heads for
 * that pose even if the target moves on.
 */
namespace Zelmar;

/// <summary>Moves an object to where another stands, and turns it alike.</summary>
public class simpleMoveObjectSystem : Component
{
    const float closeEnough = 0.01f, nearlyTurned = 0.2f, mostDelay = 1;

    public bool movementEnabled = true;
    public float movementSpeed = 5;
    public Transform targetPositionTransform;
    public Transform objectToMove;

    Routine movement;

    public void activateMovement()
    {
        if (!movementEnabled) return;
        stopActivateMovement();
        movement = StartRoutine(move());
    }

    public void stopActivateMovement() => StopRoutine(movement);

    IEnumerator move()
    {
        var (place, turn) = (targetPositionTransform.Position, targetPositionTransform.Rotation);
        // The lower limit keeps the division below from a zero duration when the object only has
        // to turn on the spot.
        var duration = MathF.Max(Vector3.Distance(objectToMove.Position, place) / movementSpeed, 1e-3f);
        for (float factor = 0, time = 0; time <= duration + mostDelay; time += Time.Delta)
        {
            // Both must be near, or a mere turn would end at once with distance 0.
            if (Vector3.Distance(objectToMove.Position, place) < closeEnough && Maths.Angle(objectToMove.Rotation, turn) < nearlyTurned)
                yield break;
            yield return null;
            factor += Time.Delta / duration;
            objectToMove.SetPositionAndRotation(Maths.Lerp(objectToMove.Position, place, factor),
                Maths.Lerp(objectToMove.Rotation, turn, factor));
        }
    }
}
