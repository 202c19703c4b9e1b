/*
 * Keeps the doors of a closet with the things behind them, and starts a movement when a door is
 * used. OnStart records each door's pose and fetches its components; closing brings the door back
 * to that pose, so it has to be the closed one unless closeRotationTransform is used. To put
 * something in or take it out, a caller first names it with a setter and then calls
 * addObjectToCloset or removeObjectFromCloset with the door. currentUsingDevicesSystem is filled
 * by setCurrentPlayer and told when contents are hidden.
 */
namespace Zelmar;

/// <summary>A closet with doors or drawers. What lies behind them can only be used while they are open.</summary>
public partial class closetSystem : Component
{
    public enum doorOpenType { translate, rotate }

    public class objectToSpawInfo
    {
        public SceneObject objectToSpawn;
        public Transform positionToSpawn;
    }

    public class closetDoorInfo
    {
        public string Name = "";
        /// <summary>Metres per second, or swings.</summary>
        public float openSpeed;
        public Transform doorTransform;
        /// <summary>For a drawer, and for a door.</summary>
        public Transform openedPosition, rotatedPosition;
        public bool canBeOpened = true, canBeClosed = true;
        /// <summary>After its last whole movement. One that starts closed says so.</summary>
        public bool opened, closed;

        public List<SceneObject> objectsInDoor = new();
        /// <summary>Made when it is opened for the first time.</summary>
        public bool spawnObjectsInsideAtStart;
        public List<objectToSpawInfo> objectToSpawInfoList = new();
        public bool objectsInsideSpawned;

        /// <summary>It hides only its own things; otherwise all these must be closed, too.</summary>
        public bool onlyOneDoor;
        public List<Transform> othersDoors = new();

        public AudioClip openSound, closeSound;
        public AudioElement openAudioElement = new(), closeAudioElement = new();
        public AudioSource mainAudioSource;
        public bool useCloseRotationTransform;
        public Transform closeRotationTransform;

        public Vector3 originalPosition;
        public Quaternion originalRotation;
        public deviceStringAction deviceStringActionManager;

        /// <summary>
        /// The movement under way or the last one; changeDoorOpenCloseState stops it so that two
        /// routines do not pull at one door.
        /// </summary>
        internal Routine doorMovement;
    }

    public List<closetDoorInfo> closetDoorList = new();
    public doorOpenType openType;
    public bool useSounds;
    /// <summary>Counted when one closes.</summary>
    public int numberOfDoors;
    public SceneObject currentPlayer;
    public usingDevicesSystem currentUsingDevicesSystem;
    public SceneObject objectToAddToCloset, objectToRemoveFromCloset;

    protected override void OnStart()
    {
        foreach (var door in closetDoorList)
        {
            (door.originalPosition, door.originalRotation) = (door.doorTransform.Position, door.doorTransform.Rotation);
            door.deviceStringActionManager = door.doorTransform.SceneObject.GetComponentInChildren<deviceStringAction>();
            if (!useSounds) continue;
            door.mainAudioSource = door.doorTransform.GetComponent<AudioSource>();
            door.openAudioElement.takeOver(door.openSound, door.mainAudioSource);
            door.closeAudioElement.takeOver(door.closeSound, door.mainAudioSource);
        }
    }

    /// <summary>
    /// The new entry has no doorTransform; the caller must set it before OnStart, which reads it
    /// unchecked.
    /// </summary>
    public closetDoorInfo addNewDoor()
    {
        closetDoorList.Add(new() { Name = "New Door" });
        return closetDoorList[^1];
    }

    public void setCurrentPlayer(SceneObject player)
    {
        currentPlayer = player;
        currentUsingDevicesSystem = player ? player.GetComponent<usingDevicesSystem>() : null;
    }

    public void changeDoorOpenCloseState(Transform currentDoor)
    {
        // A transform that belongs to no entry is ignored; if several entries share it, the last
        // one moves.
        if (closetDoorList.FindLast(door => door.doorTransform == currentDoor) is not { } door) return;
        StopRoutine(door.doorMovement);
        door.doorMovement = StartRoutine(move(door));
    }

    // ---- things put in and taken out

    public void setObjectToAddToCloset(SceneObject newObject) => objectToAddToCloset = newObject;
    public void setObjectToRemoveFromCloset(SceneObject newObject) => objectToRemoveFromCloset = newObject;

    static bool isThing(SceneObject handle, out SceneObject thing)
    {
        var button = handle ? handle.GetComponent<simpleActionButton>() : null;
        // The thing is what the handle's simpleActionButton points to, not the handle itself.
        // Without a handle, a button or a target, thing is null and the result false.
        return thing = button ? button.objectToActive : null;
    }

    public void addObjectToCloset(Transform doorToAdd)
    {
        if (!isThing(objectToAddToCloset, out var thing) || closetDoorList.Exists(door => door.objectsInDoor.Contains(thing))) return;
        // A door that is still opening refuses things, because opened turns true only when the
        // movement is complete.
        if (closetDoorList.Find(door => door.doorTransform == doorToAdd && door.opened) is not { } door) return;
        door.objectsInDoor.Add(thing);
        // Things ride along with a drawer, but stay with the closet when a door swings.
        thing.Transform.SetParent(openType == doorOpenType.rotate ? Transform : door.doorTransform);
    }

    public void removeObjectFromCloset(Transform doorToRemove)
    {
        if (!isThing(objectToRemoveFromCloset, out var thing)) return;
        // Only the list entry goes; parent and active state stay as they are, and closing the door
        // no longer hides the thing.
        closetDoorList.Find(door => door.doorTransform == doorToRemove && door.objectsInDoor.Contains(thing))?.objectsInDoor.Remove(thing);
    }

    public void removeDeviceFromList(SceneObject objectToRemove)
    {
        if (currentUsingDevicesSystem) currentUsingDevicesSystem.removeDeviceFromListUsingParent(objectToRemove);
    }
}
