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
        if (!seated && driver.GetComponent<playerComponentsManager>() is var hub && hub) hub.CallLater(1, () => SitNoMore(hub));
    }

    /// <summary>Another move in the same moment takes the number that ends the seat's, and he would sit on the road for good.</summary>
    static void SitNoMore(playerComponentsManager driver)
    {
        var body = driver.mainPlayerController;
        if (body.driving || !SeatedMoves.IsSeated(body.animator)) return;
        driver.mainPlayerActionSystem.setNewActionIDExternally(SeatedMoves.OnFoot);
        driver.CallLater(0.5f, () => SitNoMore(driver));
    }

    void Press(bool accelerator, bool brake)
    {
        accelerates = accelerator;
        brakes = brake;
        Input.manualControlActive = Drive && (accelerator || brake);
        Input.manualVerticalInput = brake ? -1 : 1;
    }
}
