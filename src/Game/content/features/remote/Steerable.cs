/*
 * Turns an object into something that can be steered: it gets an input manager, an orbiting camera
 * and a marker component. The general Make does this for anything, and the overloads for turrets
 * and characters call it first, then bind their own start, stop and keys to the seat it returns.
 * Letting go and dying both end in stopOverride on the same Input, which the stop function of each
 * thing answers.
 */
namespace Game.Content;

/// <summary>What the hero can steer from afar: it has controls of its own, and a view that circles it.</summary>
public sealed class Steerable : Component
{
    /// <summary>Says what the controls do.</summary>
    public string Hint = "";
    /// <summary>The middle of the screen gets a dot.</summary>
    public bool Aims;
    public overrideInputManager Input;

    /// <summary>
    /// Kept in Input, not here, so it can be read only after AddOrbit has stored it.
    /// </summary>
    public overrideCameraController Orbit => Input.overrideCameraControllerManager;
    public Bindings Controls => new(Input);

    /// <param name="height">Of the point that the view circles.</param>
    public static Steerable Make(SceneObject thing, string hint, float height, float distance)
    {
        // Input is set before Controls is used, since Controls wraps whatever Input holds at that
        // moment.
        var steerable = thing.AddComponent<Steerable>();
        var input = steerable.Input = thing.AddComponent<overrideInputManager>();
        steerable.Hint = hint;
        input.activateActionScreen = false;
        // Two actions let go, so the key that takes a thing over and the one for using devices
        // both lead back to the hero.
        steerable.Controls.Press("Abilities/Use Ability", input, static input => input.stopOverride());
        steerable.Controls.Press("World/Activate Device", input, static input => input.stopOverride());
        AddOrbit(input, thing.Transform, height, distance);
        thing.AddComponent<objectToOverrideSystem>();
        return steerable;
    }

    /// <summary>A view that follows the target, and turns as the player looks about.</summary>
    public static overrideCameraController AddOrbit(overrideInputManager input, Transform target, float height, float distance)
    {
        // Three nested transforms: the orbit on the target, the pivot above it and the eye behind
        // the pivot. With height 1 and distance 4.2 the eye begins 1 up and 4.2 back.
        var orbit = input.overrideCameraControllerManager = new SceneObject("Orbit", target).AddComponent<overrideCameraController>();
        orbit.targetToFollow = target;
        orbit.overrideInput = input;
        orbit.xLimits = new(-35, 70);
        orbit.rotationSpeed = 3;
        orbit.layer = Masks.Scenery;
        orbit.clipCastRadius = 0.2f;
        orbit.backClipSpeed = 0.3f;
        orbit.controllerRadius = distance;
        orbit.cameraRotationSpeedHorizontal = orbit.cameraRotationSpeedVertical = 15;
        orbit.pivotTransform = Marks.Put("Pivot", orbit.Transform, Vector3.Up * height);
        orbit.cameraTransform = Marks.Put("Eye", orbit.pivotTransform, Vector3.Back * distance);
        return orbit;
    }

    public static void Make(AITurret turret)
    {
        // Make must come first, as everything below hangs on the input and orbit that it creates.
        var seat = Make(turret.SceneObject, "[Weapons/Fire] fire    [Weapons/Reload] next weapon    [Use Ability] let go", 2.1f, 3);
        seat.Aims = true;
        turret.overrideInput = seat.Input;
        turret.useCustomInputCameraDirection = true;
        // The turret gets the eye as its aiming direction before it starts, so it follows the
        // player's view from the beginning. The weapons call takes no wanted state, hence the
        // check: a turret that already has its weapons out is left as it is.
        seat.Input.startOverrideFunction.Bind(turret, seat.Orbit.cameraTransform, static (turret, eye) =>
        {
            turret.setNewCurrentCameraTransformDirection(eye);
            turret.startOverride();
            if (!turret.weaponsActive) turret.inputSetWeaponsState();
        });
        seat.Input.stopOverrideFunction.Bind(turret, static turret => turret.stopOverride());
        // Firing is asked for again as long as the key is down, so the release has to say false,
        // or the last request would stand.
        seat.Controls.WhileHeld("Weapons/Fire", turret, static turret => turret.inputSetShootState(true));
        seat.Controls.Release("Weapons/Fire", turret, static turret => turret.inputSetShootState(false));
        seat.Controls.Press("Weapons/Reload", turret, static turret => turret.inputSetNextOrPreviousWeapon(next: true));
        turret.GetComponent<health>().deadFuncionCall.Bind(seat, static seat => seat.Break());
    }

    /// <summary>They walk by the circling view, not by a rig of their own.</summary>
    public static void Make(Character person)
    {
        // The seat goes on the body, not on the root, and Break later looks for its marker on that
        // same object.
        var seat = Make(person.Body, "[Movement/Jump] jump    [Run] run    [Use Ability] let go", height: 1.5f, distance: 4);
        // The hub gets the same input manager as the seat, so both speak of one steering state.
        var (input, orbit) = (person.Hub.mainOverrideInputManager = seat.Input, seat.Orbit);
        input.isPlayerController = true;
        input.playerInput = person.Input;
        person.Input.mouseSensitivity = 0.5f;
        // Both transforms come from the orbit, so walking directions turn with the circling view.
        person.Controller.playerCameraTransform = orbit.Transform;
        person.Controller.mainCameraTransform = orbit.cameraTransform;
        input.startOverrideFunction.Bind(person.Controller, static body => body.startOverride());
        input.stopOverrideFunction.Bind(person.Controller, static body => body.stopOverride());
        seat.Controls.Press("Movement/Jump", person.Controller, static body => body.inputJump());
        seat.Controls.Press("Movement/Run", person.Controller, static body => body.inputStartToRun());
        seat.Controls.Release("Movement/Run", person.Controller, static body => body.inputStopToRun());
        person.Health.deadFuncionCall.Bind(seat, static seat => seat.Break());
    }

    /// <summary>
    /// Runs when a turret or a character dies. The thing is barred first and let go second, so
    /// whatever answers the stop already finds it closed. Nothing here opens it again.
    /// </summary>
    void Break()
    {
        GetComponent<objectToOverrideSystem>().canBeOverriden = false;
        Input.stopOverride();
    }
}
