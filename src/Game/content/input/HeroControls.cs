/*
 * Connects the player's controls to the hero's abilities. Bind rebuilds the input's list of groups
 * in the order of Controls.Groups, then goes through the hero's parts and hangs calls on named
 * controls through On and Hold. Both rely on Find, which keeps one entry for each pair of control
 * and kind of press, so several parts can listen to the same press. A missing part adds no entry,
 * and TouchControls reads those entries to decide which buttons to build.
 */
using Game.Hero;
using static Zelmar.inputManager.buttonType;

namespace Game.Input;

/// <summary>What a hero does when the player uses a control.</summary>
public static class HeroControls
{
    /// <summary>
    /// Binds the controls to the parts that the hero's hub names, and to those beside it. Parts that are missing are left
    /// out, so call it last.
    /// </summary>
    public static void Bind(playerComponentsManager hero)
    {
        var input = hero.mainPlayerInputManager;
        input.playerControllerManager = hero.mainPlayerController;
        input.mouseSensitivity = 0.5f;

        // Replaces the whole list, so bindings made earlier are lost and further calls to On or
        // Hold must come after this. The order must stay that of Controls.Groups, because Find
        // uses the places from PlaceOf as indexes here.
        input.multiAxesList = Controls.Groups.Select((group, place) => new playerInputManager.multiAxes { axesName = group.Name, multiAxesStringIndex = place }).ToList();

        var body = hero.mainPlayerController;
        On("Jump", getKeyDown, JumpWish.Of(body), static wish => wish.Ask());
        On("Jump", getKeyUp, body, static body => body.inputReleaseJumpButton());
        On("Run", getKey, body, static body => body.inputStartToRun());
        On("Run", getKeyUp, body, static body => body.inputStopToRun());
        On("Crouch", getKeyDown, body, static body => body.inputCrouch());
        On("Walk", getKeyDown, body, static body => body.inputToggleWalkAndRun());
        // Both Dash calls land on the same entry. A hero without a dashSystem still gets the air
        // dash.
        On("Dash", getKeyDown, hero.GetComponent<dashSystem>(), static dash => dash.inputActivateDashState());
        On("Dash", getKeyDown, body, static body => body.inputAirDash());

        // in the air and in water, jumping and crouching go up and down
        var flight = hero.mainFlySystem;
        // The mode is read when the key goes down, not when it is bound, so each press asks for
        // the opposite of the current state.
        On("Fly", getKeyDown, flight, static flight => flight.enableOrDisableFlyingMode(!flight.flyModeActive));
        // Jump now reaches the body and the flight system, and later swimming and the jetpack too.
        // Nothing here chooses between them by the hero's current mode.
        Hold("Jump", flight, static (flight, held) => flight.inputMoveUp(held));
        Hold("Crouch", flight, static (flight, held) => flight.inputMoveDown(held));
        Hold("Run", flight, static (flight, held) => flight.inputChangeTurboState(held));

        // The cast gives null when the behaviour is of another type, and Hold then binds nothing.
        var swimming = hero.swimExternalControllerBehavior as swimSystem;
        Hold("Jump", swimming, static (swimming, held) => swimming.inputMoveUp(held));
        Hold("Crouch", swimming, static (swimming, held) => swimming.inputMoveDown(held));
        Hold("Run", swimming, static (swimming, held) => swimming.inputChangeTurboState(held));

        var jetpack = hero.mainJetpackSystem;
        On("Jetpack", getKeyDown, jetpack, static jetpack => jetpack.enableOrDisableJetpack(!jetpack.jetPackEquiped));
        Hold("Jump", jetpack, static (jetpack, held) => jetpack.inputStartOrStopJetpack(held));
        Hold("Run", jetpack, static (jetpack, held) => jetpack.inputChangeTurboState(held));

        On("Paraglider", getKeyDown, hero.mainParagliderSystem, static glider => glider.inputToggletParagliderActiveState());

        var view = hero.mainPlayerCamera;
        On("Change View", getKeyDown, view, static view => view.inputChangeCameraView());
        On("Zoom", getKeyDown, view, static view => view.inputZoom());
        // Controls gives these two no key; they answer to the two directions of the wheel, with
        // false for closer and true for farther.
        On("Camera Closer", posMouseWheel, view, static view => view.inputMoveCameraCloserOrFartherFromPlayer(false));
        On("Camera Farther", negMouseWheel, view, static view => view.inputMoveCameraCloserOrFartherFromPlayer(true));

        var fists = hero.mainCloseCombatSystem;
        On("Attack", getKeyDown, fists, static fists => fists.inputAttack("Light Attack"));
        On("Heavy Attack", getKeyDown, fists, static fists => fists.inputAttack("Heavy Attack"));
        Hold("Block Attack", fists, static (fists, held) => fists.inputSetBlockState(held));

        var weapons = hero.mainPlayerWeaponsManager;
        // The method takes no held flag, so pressing and letting go reach it as the same call.
        On("Aim", getKeyDown, weapons, static weapons => weapons.inputAimWeapon());
        On("Aim", getKeyUp, weapons, static weapons => weapons.inputAimWeapon());
        Hold("Fire", weapons, static (weapons, held) => weapons.inputHoldOrReleaseShootWeapon(held));
        On("Draw Weapon", getKeyDown, weapons, static weapons => weapons.inputDrawWeapon());

        On("Activate Device", getKeyDown, hero.mainUsingDevicesSystem, static devices => devices.inputActivateDevice());
        // The hero is passed only because On wants a living part to bind to; SlowMotion finds its
        // own target.
        On("Slow Motion", getKeyDown, hero, static _ => SlowMotion());
        On("Pause", getKeyDown, hero.mainPauseManager, static menu => menu.inputPauseGame());
        // Comes after the binding, so Find returns that same entry. Without a pause manager there
        // is none yet, and Find makes one that calls nothing.
        Find("Pause", getKeyDown).canBeUsedOnPausedGame = true;

        void Hold<T>(string control, T part, Action<T, bool> call) where T : Component => HeroControls.Hold(input, control, part, call);
        void On<T>(string control, inputManager.buttonType press, T part, Action<T> call) where T : Component => HeroControls.On(input, control, press, part, call);
        playerInputManager.Axes Find(string control, inputManager.buttonType press) => HeroControls.Find(input, control, press);
    }

    /// <summary>Binds one more call to a control; none for a part that is missing.</summary>
    public static void On<T>(playerInputManager input, string control, inputManager.buttonType press, T part, Action<T> call) where T : Component
    {
        // The test comes before Find, which would otherwise leave an empty entry and make a
        // missing ability look bound.
        if (part) Find(input, control, press).buttonEvent.Bind(part, call);
    }

    /// <summary>Tells a part both when a control is pressed and when it is let go.</summary>
    public static void Hold<T>(playerInputManager input, string control, T part, Action<T, bool> call) where T : Component
    {
        if (!part) return;
        // Two entries share one call: for Jump and the flight system, pressing passes true and
        // letting go passes false.
        Find(input, control, getKeyDown).buttonEvent.Bind(part, true, call);
        Find(input, control, getKeyUp).buttonEvent.Bind(part, false, call);
    }

    static playerInputManager.Axes Find(playerInputManager input, string control, inputManager.buttonType press)
    {
        // PlaceOf throws for a name that Controls does not list, so a misspelt control fails while
        // binding. "Dash" gives group 0, action 4.
        var (group, action) = Controls.PlaceOf(control);
        var actions = input.multiAxesList[group].axes;
        // The name alone is not enough: Jump has one entry for pressing and another for letting
        // go, both pointing to the same action.
        var found = actions.Find(bound => bound.Name == control && bound.buttonPressType == press);
        if (found != null) return found;
        // The two indexes point into the action table, which Controls.AddTo builds from the same
        // groups in the same order.
        actions.Add(found = new() { Name = control, actionName = control, axesStringIndex = action, multiAxesStringIndex = group, buttonPressType = press });
        return found;
    }

    static void SlowMotion()
    {
        // Looked up at each press; in a scene without a timeBullet the control does nothing.
        var time = SceneObject.FindComponent<timeBullet>();
        if (time) time.inputActivateBulletTime();
    }
}
