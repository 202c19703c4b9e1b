namespace Game.Content;

/// <summary>A gamepad's triggers stand in for forward and back while they are held; a touch screen gets its driving buttons.</summary>
public sealed class Pedals : Component
{
    const string Seated = "Seated";

    public inputActionManager Input;
    /// <summary>What a touch screen shows meanwhile.</summary>
    public string TouchButtons = "Driving";
    /// <summary>Off: there is no throttle to press.</summary>
    public bool Drive = true;

    bool accelerates, brakes;

    /// <summary>Nobody flies off with the seat.</summary>
    public static void AddPause(Character player)
    {
        var pause = player.Add<playerInputPauseSystem>();
        pause.mainPlayerInputManager = player.Input;
        pause.inputCategoryInfoList.Add(new() { Name = Seated, inputInfoList = [new() { inputName = "Travel" }] });
    }

    public void Accelerate(bool held) => Press(held, brakes);
    public void Brake(bool held) => Press(accelerates, held);

    public void Seat(SceneObject driver, bool seated)
    {
        Press(accelerator: false, brake: false);
        if (seated && driver.GetComponent<Shapeshifter>() is var shape && shape) shape.BeHimself();
        var controls = driver.GetComponent<playerInputManager>();
        if (driver.GetComponent<playerInputPauseSystem>() is var pause && pause)
        {
            if (seated) pause.pauseInputByCategory(Seated);
            else pause.resumeInputByCategory(Seated);
        }
        controls.holdTouchPanelScheme(this, seated ? TouchButtons : null);
        if (seated && controls.input) ShowOwnButtons(controls.input);
    }

    /// <summary>Whether the vehicle does anything by that control.</summary>
    public bool Answers(string control) => Find(control).Bound != null;

    /// <summary>It has nothing that these would do.</summary>
    public void Unbind(params ReadOnlySpan<string> controls)
    {
        foreach (var control in controls)
        {
            var (group, bound) = Find(control);
            if (bound != null) group.axes.RemoveAll(action => action.Name == bound.Name);
        }
    }

    (inputActionManager.multiAxes Group, inputActionManager.Axes Bound) Find(string control)
    {
        var (place, action) = Controls.Table.PlaceOf(control);
        var group = Input.multiAxesList[place];
        return (group, group.axes.Find(bound => bound.axesStringIndex == action));
    }

    /// <summary>Of the buttons for driving, a touch screen has those that the vehicle answers to.</summary>
    void ShowOwnButtons(inputManager table)
    {
        foreach (var button in table.touchButtonList)
            if (Controls.Table.TouchButtons.Find(made => made.Name == button.Name) is { } made && made.Controls.All(IsForVehicles))
                button.SceneObject.SetActive(made.Controls.Any(Answers));
    }

    public static bool IsForVehicles(string control) => control.StartsWith("Vehicle/") || control.StartsWith("Craft/");

    void Press(bool accelerator, bool brake)
    {
        accelerates = accelerator;
        brakes = brake;
        Input.manualControlActive = Drive && (accelerator || brake);
        Input.manualVerticalInput = brake ? -1 : 1;
    }
}
