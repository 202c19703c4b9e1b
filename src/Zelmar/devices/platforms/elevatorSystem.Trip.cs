namespace Zelmar;

// Doors and the way from floor to floor.
public partial class elevatorSystem
{
    const float closeEnough = 0.02f, mostDelay = 0.5f;

    public void checkIfInsideElevatorDoorSystem() => findDoorOf(floors[currentFloor]);

    static void findDoorOf(floorInfo floor)
    {
        if (floor.outsideElevatorDoorLocated || !floor.outsideElevatorDoor) return;
        floor.outsideElevatorDoorSystem = floor.outsideElevatorDoor.GetComponent<doorSystem>();
        floor.outsideElevatorDoorLocated = floor.outsideElevatorDoorSystem;
    }

    /// <summary>Those of the cabin, and of the floor it stands at.</summary>
    public void openOrCloseElevatorDoors()
    {
        if (insideElevatorDoorLocated)
        {
            doorsClosed = insideElevatorDoorSystem.doorState == doorSystem.doorCurrentState.opened;
            insideElevatorDoorSystem.changeDoorsStateByButton();
        }
        checkIfInsideElevatorDoorSystem();
        if (floors[currentFloor].outsideElevatorDoorLocated) floors[currentFloor].outsideElevatorDoorSystem.openOrCloseElevatorDoor();
    }

    /// <summary>Opens the doors for somebody who was shut in and asks for the floor where the lift stands.</summary>
    public bool letOut(int floor)
    {
        if (!elevatorSystemEnabled || moving || closingDoors || floor != currentFloor) return false;
        checkIfInsideElevatorDoorSystem();
        doorsClosed = !insideElevatorDoorSystem;
        if (insideElevatorDoorSystem) insideElevatorDoorSystem.openDoorsIfClosed();
        if (floors[floor].outsideElevatorDoorSystem) floors[floor].outsideElevatorDoorSystem.openDoorsIfClosed();
        return true;
    }

    /// <summary>Also shuts doors that are still opening. Those that are shut stay shut.</summary>
    void shutDoors()
    {
        checkIfInsideElevatorDoorSystem();
        doorsClosed = true;
        shut(insideElevatorDoorSystem);
        shut(floors[currentFloor].outsideElevatorDoorSystem);

        static void shut(doorSystem door)
        {
            if (door && !isShut(door) && !door.exit) door.closeDoors();
        }
    }

    static bool isShut(doorSystem door) => !door || door.isDoorClosed();

    protected override void OnFrame()
    {
        if (!closingDoors) return;
        allDoorsClosed = isShut(insideElevatorDoorSystem) && isShut(floors[previousFloorIndex].outsideElevatorDoorSystem);
        if (!allDoorsClosed) return;
        closingDoors = false;
        checkElevatorMovement();
    }

    public void checkElevatorMovement()
    {
        StopRoutine(elevatorMovement);
        elevatorMovement = StartRoutine(moveElevator());
    }

    public IEnumerator moveElevator()
    {
        moving = true;
        var floor = currentFloorInfo = floors[currentFloor];
        var (from, to, turn) = (Transform.LocalPosition, floor.floorPosition.LocalPosition, floor.floorPosition.LocalRotation);
        var isTurning = !Maths.Same(turn, Quaternion.Identity) || !Maths.Same(Transform.LocalRotation, Quaternion.Identity);
        var duration = Vector3.Distance(from, to) / elevatorSpeed;
        checkEventsOnMove(true);
        if (floor.useEventsOnMoveStartAndEnd) floor.eventOnMoveStart.Invoke();

        for (float done = 0, timer = 0; ;)
        {
            done = duration > 0 ? done + Time.Delta / duration : 1;
            Transform.LocalPosition = Maths.Lerp(from, to, done);
            if (isTurning) Transform.LocalRotation = Maths.Lerp(Transform.LocalRotation, turn, done);
            timer += Time.Delta;
            var isThere = Vector3.Distance(Transform.LocalPosition, to) < closeEnough &&
                Maths.Angle(Transform.LocalRotation, turn) < closeEnough;
            yield return null;
            if (isThere || timer > duration + mostDelay) break;
        }
        arrive(floor);
    }

    void arrive(floorInfo floor)
    {
        moving = false;
        setAllPlayersParent(null);
        openOrCloseElevatorDoors();
        if (changeIconFloorWhenMoving && mapObjectInformationManager) mapObjectInformationManager.changeMapObjectIconFloorByPosition();
        checkEventsOnMove(false);
        if (floor.useEventsOnMoveStartAndEnd) floor.eventOnMoveEnd.Invoke();
    }

    public void checkEventsOnMove(bool state)
    {
        if (useEventsOnMoveStartAndEnd) (state ? eventOnMoveStart : eventOnMoveEnd).Invoke();
    }
}
