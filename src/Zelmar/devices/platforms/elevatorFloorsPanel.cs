namespace Zelmar;

/// <summary>The buttons in a cabin, one for each floor.</summary>
public class elevatorFloorsPanel : Component
{
    public SceneObject elevator;
    public elevatorSystem elevatorManager;
    /// <summary>Copied for each floor.</summary>
    public SceneObject floorButton;
    public RectTransform floorListContent;

    public List<SceneObject> floorButtonList = new();
    public bool usingPanel;
    public electronicDevice deviceManager;

    protected override void OnStart()
    {
        if (!elevatorManager && elevator) elevatorManager = elevator.GetComponent<elevatorSystem>();
        deviceManager = GetComponent<electronicDevice>();
        if (!elevatorManager || !floorButton) return;
        for (var i = 0; i < elevatorManager.floors.Count; i++)
        {
            var button = SceneObject.Instantiate(floorButton, floorListContent);
            button.Name = $"Floor - {i + 1}";
            (button.Transform.LocalScale, button.Transform.LocalPosition) = (Vector3.One, Vector3.Zero);
            button.GetComponentInChildren<Text>(includeInactive: true).Content = elevatorManager.floors[i].floorNumber.ToString();
            button.SetActive(true);
            floorButtonList.Add(button);
        }
        floorButton.SetActive(false);
    }

    public void activateElevatorFloorPanel() => usingPanel = !usingPanel;

    public void goToFloor(Button button)
    {
        var floor = floorButtonList.IndexOf(button.SceneObject);
        if (floor < 0 || !elevatorManager.goToNumberFloor(floor) && !elevatorManager.letOut(floor)) return;
        if (deviceManager) deviceManager.setDeviceState(false);
    }
}
