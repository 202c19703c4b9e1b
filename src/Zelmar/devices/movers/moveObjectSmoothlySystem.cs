/*
 * Eases transformToMove, in local space, to the target of a state picked by name.
 * moveObjectToPosition stops the routine held in movement and starts move, which marks the state
 * as current and then goes closer frame by frame.
 */
namespace Zelmar;

/// <summary>Moves an object to one of its named places, under its own parent.</summary>
public class moveObjectSmoothlySystem : Component
{
    const float closeEnough = 0.03f, mostDelay = 1;

    public class objectPositionStateInfo
    {
        public string Name = "";
        public Vector3 targetPosition;
        /// <summary>Metres per second.</summary>
        public float movementSpeed;
        /// <summary>It was sent there last, also if it was stopped on the way.</summary>
        public bool isCurrentPosition;
    }

    public bool moveObjectSystemEnabled = true;
    public Transform transformToMove;
    public List<objectPositionStateInfo> objectPositionStateInfoList = new();
    public objectPositionStateInfo currentObjectPositionStateInfo;

    Routine movement;

    /// <summary>It isn't sent to the same place twice.</summary>
    public void moveObjectToPosition(string positionName)
    {
        if (!moveObjectSystemEnabled) return;
        stopMoveObjectToPositionCoroutine();
        movement = StartRoutine(move(positionName));
    }

    public void stopMoveObjectToPositionCoroutine() => StopRoutine(movement);

    IEnumerator move(string positionName)
    {
        // The last entry wins when names repeat; an unknown name gives null.
        var state = objectPositionStateInfoList.FindLast(state => state.Name == positionName);
        var wasCurrent = state is { isCurrentPosition: true };
        // For an unknown name this clears the flags, so the former place can be asked for again.
        foreach (var other in objectPositionStateInfoList) other.isCurrentPosition = other == state;
        if (state == null || wasCurrent) yield break;

        currentObjectPositionStateInfo = state;
        if (!transformToMove) transformToMove = Transform;
        var duration = Vector3.Distance(transformToMove.LocalPosition, state.targetPosition) / state.movementSpeed;
        for (float factor = 0, time = 0; time <= duration + mostDelay; time += Time.Delta)
        {
            // Tested before the division below, because an object that is already there has a
            // duration of 0.
            if (Vector3.Distance(transformToMove.LocalPosition, state.targetPosition) < closeEnough) break;
            yield return null;
            factor += Time.Delta / duration;
            // Goes on from the present position, not the first one: with a duration of four equal
            // frames, the gap shrinks from 1 to 0.75, 0.375, 0.094 and 0.
            transformToMove.LocalPosition = Maths.Lerp(transformToMove.LocalPosition, state.targetPosition, factor);
        }
    }
}
