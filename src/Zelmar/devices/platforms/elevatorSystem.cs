namespace Zelmar;

/// <summary>
/// A cabin between floors. It is called by a switch on a floor, or sent from inside; it shuts its doors, waits for them, travels,
/// and opens those of the new floor.
/// </summary>
public partial class elevatorSystem : playerCarrier
{
    public class floorInfo
    {
        public string name = "";
        /// <summary>What its button says.</summary>
        public int floorNumber;
        /// <summary>The cabin's pose at this floor, under the cabin's own parent.</summary>
        public Transform floorPosition;
        /// <summary>Calls the cabin here.</summary>
        public SceneObject floorButton;
        public SceneObject outsideElevatorDoor;
        public doorSystem outsideElevatorDoorSystem;
        public bool outsideElevatorDoorLocated;
        /// <summary>Of trips to this floor.</summary>
        public bool useEventsOnMoveStartAndEnd;
        public EventList eventOnMoveStart = new(), eventOnMoveEnd = new();
    }

    public bool elevatorSystemEnabled = true;
    public List<floorInfo> floors = new();
    /// <summary>The one it stands at or goes to.</summary>
    public int currentFloor;
    /// <summary>Metres per second.</summary>
    public float elevatorSpeed = 20;
    public SceneObject insideElevatorDoor;

    public bool changeIconFloorWhenMoving;
    public mapObjectInformation mapObjectInformationManager;
    public bool useEventsOnMoveStartAndEnd;
    public EventList eventOnMoveStart = new(), eventOnMoveEnd = new();
    /// <summary>For <see cref="moveBetweenTwoPositions"/>: up or down.</summary>
    public int currentDirectionToMove = 1;

    /// <summary>For floors that are added: how far above the last, and what comes with them.</summary>
    public float floorHeight = 5;
    public bool addSwitchInNewFloors, addDoorInNewFloors;
    public SceneObject elevatorSwitchPrefab, elevatorDoorPrefab;

    // ---- state

    public bool moving;
    /// <summary>It is about to leave, and waits for its doors.</summary>
    public bool closingDoors;
    public bool allDoorsClosed;
    public int previousFloorIndex;
    public floorInfo currentFloorInfo;
    /// <summary>What its inside door was last told to be.</summary>
    public bool doorsClosed = true;
    public doorSystem insideElevatorDoorSystem;
    public bool insideElevatorDoorLocated;
    public bool inside;
    /// <summary>The last call found the door where it stands locked.</summary>
    public bool lockedElevator;

    Routine elevatorMovement;

    protected override void OnStart()
    {
        if (!mapObjectInformationManager) mapObjectInformationManager = GetComponent<mapObjectInformation>();
        if (insideElevatorDoor) insideElevatorDoorSystem = insideElevatorDoor.GetComponent<doorSystem>();
        insideElevatorDoorLocated = insideElevatorDoorSystem;
    }

    /// <summary>A trip ended when it was switched off. It stands somewhere between two floors, and goes on to where it was sent.</summary>
    protected override void OnEnable()
    {
        if (!moving) return;
        moving = false;
        closingDoors = true;
    }

    // ---- sent from inside

    public void setElevatorSystemEnabledState(bool state) => elevatorSystemEnabled = state;

    public void nextFloor()
    {
        if (elevatorSystemEnabled) getFloorNumberToMove(1);
    }

    public void previousFloor()
    {
        if (elevatorSystemEnabled) getFloorNumberToMove(-1);
    }

    /// <summary>The next request goes the other way, also when this one was refused.</summary>
    public void moveBetweenTwoPositions()
    {
        if (!elevatorSystemEnabled) return;
        getFloorNumberToMove(currentDirectionToMove);
        currentDirectionToMove = -currentDirectionToMove;
    }

    public void getFloorNumberToMove(int direction) => request(currentFloor + direction);

    public bool goToNumberFloor(int floorNumber) => elevatorSystemEnabled && floorNumber != currentFloor && request(floorNumber);

    bool request(int floor)
    {
        if (!inside || moving || floor < 0 || floor >= floors.Count) return false;
        leaveFor(floor);
        setAllPlayersParent(Transform);
        return true;
    }

    // ---- called from a floor

    /// <summary>By the switch that stands there.</summary>
    public void callElevator(SceneObject button)
    {
        if (!elevatorSystemEnabled || moving) return;
        for (var floor = 0; floor < floors.Count; floor++)
        {
            if (floors[floor].floorButton != button) continue;
            checkIfInsideElevatorDoorSystem();
            var door = floors[currentFloor].outsideElevatorDoorSystem;
            lockedElevator = door && door.locked;
            if (lockedElevator) continue;
            if (floor != currentFloor) leaveFor(floor);
            else if (!closingDoors) openOrCloseElevatorDoors();
        }
    }

    /// <summary>Before it has left, another floor only takes the place of the first.</summary>
    void leaveFor(int floor)
    {
        if (!closingDoors)
        {
            shutDoors();
            previousFloorIndex = currentFloor;
        }
        currentFloor = floor;
        checkIfInsideElevatorDoorSystem();
        closingDoors = true;
    }

    // ---- who is inside

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.SceneObject.Tag != "Player" || !isInCabin(other)) return;
        addPassenger(other.Transform);
        inside = true;
        setPlayerParent(Transform, other.Transform);
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (!isPassenger(other.Transform) || isInCabin(other)) return;
        setPlayerParent(null, other.Transform);
        removePassenger(other.Transform);
        inside = passengersInfoList.Count > 0;
        if (!doorsClosed) openOrCloseElevatorDoors();
    }

    /// <summary>It also hears of who comes near the buttons in it, be it from behind a wall, and of who steps back from them.</summary>
    bool isInCabin(Collider visitor)
    {
        foreach (var space in GetComponents<Collider>())
            if (space.Meets(visitor)) return true;
        return false;
    }
}
