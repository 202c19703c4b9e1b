/*
 * Waits for one particular object, or any collider below it, to enter, checks limits and turn,
 * then fixes it in place and raises objectPlacedEvent when the glide has ended.
 */
namespace Zelmar;

/// <summary>A socket for one piece of a puzzle, which stays in it for good.</summary>
public class placeObjectSystem : objectSocket
{
    public SceneObject objectToPlace;
    public puzzleSystem puzzleManager;

    bool accepts(Collider other) => !objectPlaced && objectToPlace && other.Transform.IsBelow(objectToPlace.Transform);

    protected override void OnTriggerEnter(Collider other)
    {
        if (!accepts(other)) return;
        objectInsideTrigger = true;
        // With limits set, or when its turn has not come, OnFrame keeps trying for as long as the
        // object stays inside.
        if (!useRotationLimit && !usePositionLimit) trySeating();
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (accepts(other)) objectInsideTrigger = false;
    }

    protected override void OnFrame()
    {
        if (objectInsideTrigger && !objectPlaced && objectToPlace && isWithinLimits(objectToPlace.Transform)) trySeating();
    }

    void trySeating()
    {
        if (!isItsTurn) return;
        if (puzzleManager) puzzleManager.checkIfObjectGrabbed(objectToPlace);
        holdStill(objectToPlace);
        // Set before the glide, so that triggers and frames during it cannot start a second one.
        objectPlaced = true;
        stopPlaceObjectCoroutine();
        placeObjectCoroutine = StartRoutine(seat());
    }

    IEnumerator seat()
    {
        yield return glide(objectToPlace.Transform, Transform);
        objectPlacedEvent.Invoke();
    }
}
