namespace Game.Content;

/// <summary>A gamepad's triggers stand in for forward and back while they are held; a touch screen gets its driving buttons.</summary>
public sealed class Pedals : Component
{
    public inputActionManager Input;
    /// <summary>What a touch screen shows meanwhile.</summary>
    public string TouchButtons = "Driving";
    /// <summary>Off: there is no throttle to press.</summary>
    public bool Drive = true;

    const string Seated = "Seated";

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
        var controls = driver.GetComponent<playerInputManager>();
        if (driver.GetComponent<playerInputPauseSystem>() is var pause && pause)
        {
            if (seated) pause.pauseInputByCategory(Seated);
            else pause.resumeInputByCategory(Seated);
        }
        var panels = controls.mainPlayerInputPanelSystem;
        if (panels) panels.enableTouchPanelSchemeByName(seated ? TouchButtons : "On Foot");
    }

    void Press(bool accelerator, bool brake)
    {
        (accelerates, brakes) = (accelerator, brake);
        (Input.manualControlActive, Input.manualVerticalInput) = (Drive && (accelerator || brake), brake ? -1 : 1);
    }
}
