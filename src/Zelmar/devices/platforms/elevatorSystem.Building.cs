namespace Zelmar;

// How a lift gets its floors.
public partial class elevatorSystem
{
    const float switchAhead = 6, switchAside = 5, doorAhead = 5;

    /// <summary>Above the last one, with a switch and a door if wanted.</summary>
    public floorInfo addNewFloor()
    {
        var number = floors.Count;
        var last = number > 0 ? floors[^1].floorPosition : null;
        var place = new SceneObject($"Floor {number}", Transform.Parent).Transform;
        if (last) place.SetPositionAndRotation(last.Position + last.Up * floorHeight, last.Rotation);
        else place.SetPositionAndRotation(Transform.Position, Transform.Rotation);

        var floor = new floorInfo { name = place.Name, floorNumber = number, floorPosition = place };
        floors.Add(floor);
        if (addSwitchInNewFloors && elevatorSwitchPrefab)
            floor.floorButton = addPart(elevatorSwitchPrefab, $"Elevator Switch {number}", new(-switchAside, 0, switchAhead));
        if (floor.floorButton && floor.floorButton.GetComponentInChildren<simpleSwitch>() is var button && button)
        {
            button.useEngineEvents = false;
            button.objectToActive = SceneObject;
            button.activeFunctionName = nameof(callElevator);
            button.sendThisButton = true;
            floor.floorButton = button.SceneObject;
        }
        if (addDoorInNewFloors && elevatorDoorPrefab)
            floor.outsideElevatorDoor = addPart(elevatorDoorPrefab, $"Elevator Door {number}", new(0, 0, doorAhead));
        return floor;

        SceneObject addPart(SceneObject template, string name, Vector3 offset)
        {
            var part = SceneObject.Instantiate(template, place.TransformPoint(offset), place.Rotation, place);
            part.Name = name;
            return part;
        }
    }

    public void removeFloor(int floorIndex)
    {
        if (floorIndex < 0 || floorIndex >= floors.Count) return;
        if (floors[floorIndex].floorPosition) SceneObject.DestroyNow(floors[floorIndex].floorPosition.SceneObject);
        floors.RemoveAt(floorIndex);
    }

    public void removeAllFloors()
    {
        while (floors.Count > 0) removeFloor(floors.Count - 1);
    }
}
