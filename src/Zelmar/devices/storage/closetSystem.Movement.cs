/*
 * Runs one door movement as a routine and switches the things behind the doors. move shows the
 * contents before the door starts, lets slide or swing carry it frame by frame, and hides the
 * contents only after a door has shut. opened and closed change once the movement is complete, so
 * a routine stopped halfway leaves them as they were and the next one heads the same way again.
 */
namespace Zelmar;

public partial class closetSystem
{
    IEnumerator move(closetDoorInfo door)
    {
        var opening = !door.opened;
        if (useSounds)
        {
            if (door.mainAudioSource) ZLM_Utils.checkAudioSourcePitch(door.mainAudioSource);
            AudioPlayer.PlayOneShot(opening ? door.openAudioElement : door.closeAudioElement, SceneObject, 1);
        }
        // The sound above plays for a door that may not move, too; only the movement and what
        // follows depend on this.
        if (opening ? door.canBeOpened : door.canBeClosed)
        {
            if (opening) foreach (var other in doorsBeside(door)) showContents(other);
            if (door.deviceStringActionManager) door.deviceStringActionManager.changeActionName(opening);
            yield return openType == doorOpenType.translate ? slide(door, opening) : swing(door, opening);
            (door.opened, door.closed) = (opening, !opening);
            if (!opening) hideContents(door);
        }
    }

    IEnumerator slide(closetDoorInfo door, bool opening)
    {
        var (from, to) = (door.doorTransform.Position, opening ? door.openedPosition.Position : door.originalPosition);
        var duration = Vector3.Distance(from, to) / door.openSpeed;
        for (var share = 0f; share < 1;)
        {
            // A door already at its target has a duration of 0 and arrives at once instead of
            // dividing by it. Otherwise 0.5 metres at a speed of 2 take 0.25 seconds.
            share = duration > 0 ? share + Time.Delta / duration : 1;
            door.doorTransform.Position = Maths.Lerp(from, to, share);
            yield return null;
        }
    }

    IEnumerator swing(closetDoorInfo door, bool opening)
    {
        var from = door.doorTransform.Rotation;
        var to = opening ? door.rotatedPosition.Rotation
            : door.useCloseRotationTransform ? door.closeRotationTransform.Rotation : door.originalRotation;
        for (var share = 0f; share < 1 && !Maths.Same(door.doorTransform.Rotation, to);)
        {
            // openSpeed is swings per second here, so 2 takes at most half a second whatever the
            // angle, also for a swing that starts halfway.
            share += Time.Delta * door.openSpeed;
            door.doorTransform.Rotation = Maths.Slerp(from, to, share);
            yield return null;
        }
    }

    // ---- what lies behind

    /// <summary>Itself, and those that open on the same things.</summary>
    IEnumerable<closetDoorInfo> doorsBeside(closetDoorInfo door) => door.onlyOneDoor ? [door]
        : closetDoorList.Where(other => other == door || door.othersDoors.Contains(other.doorTransform));

    static void showContents(closetDoorInfo door)
    {
        if (door.spawnObjectsInsideAtStart && !door.objectsInsideSpawned)
        {
            door.objectsInsideSpawned = true;
            foreach (var (template, place) in door.objectToSpawInfoList.Select(static info => (info.objectToSpawn, info.positionToSpawn)))
            {
                var thing = SceneObject.Instantiate(template, place.Position, place.Rotation, place);
                door.objectsInDoor.Add(thing);
            }
        }
        door.objectsInDoor.RemoveAll(static thing => !thing);
        foreach (var thing in door.objectsInDoor) thing.SetActive(true);
    }

    void hideContents(closetDoorInfo door)
    {
        numberOfDoors = doorsBeside(door).Count(other => other == door || other.closed);
        // The count must reach the whole list, so othersDoors has to name all other doors of the
        // closet. With three doors, closing one while another is open counts 2 and hides nothing.
        if (!door.onlyOneDoor && numberOfDoors != closetDoorList.Count) return;
        foreach (var other in door.onlyOneDoor ? [door] : closetDoorList)
        {
            other.objectsInDoor.RemoveAll(static thing => !thing);
            foreach (var thing in other.objectsInDoor)
            {
                removeDeviceFromList(thing);
                thing.SetActive(false);
            }
        }
    }
}
