using Game.City;

namespace Game.Content;

/// <summary>Running, jumping, crouching and falling, as a player steers them.</summary>
public sealed class MovementFeature : Feature
{
    public override void AddStates(HumanController animator) => animator.Action("Land Roll");

    public override void AddParts(Character character)
    {
        character.Add<JumpWish>().Hero = character.Controller;
        ThrownFlight.AddTo(character.Hub);
        Falling.AddTo(character.Hub);
        AllowQuickTurns(character.Controller);
    }

    /// <summary>Only after a good run, and only right about: in a fight the hero must answer at once.</summary>
    static void AllowQuickTurns(playerController hero)
    {
        hero.checkQuickMovementTurn180DegreesOnRun = true;
        hero.minDelayToActivateQuickMovementTurn180OnRun = 1.5f;
        hero.minAngleToActivateQuickMovementTurn = 160 * Maths.Deg2Rad;
        hero.quickTurnMovementRotationSpeed = 0; // the clips turn all the way

        // the controller takes "running" for the sprint, and the other way round
        hero.quickTurnMovementDurationSprinting = 0.75f;
        hero.quickTurnMovementDurationRunning = 1;
    }

    public override void Furnish(CityPlan city) => city.Root.SceneObject.AddComponent<SafetyNet>();
    public override void Furnish(MuseumPlan museum) => museum.Root.SceneObject.AddComponent<SafetyNet>();

    public override void Bind(Character player, Bindings controls)
    {
        BindSteps(controls, player.Controller, player.Get<JumpWish>());
        controls.Hold("Movement/Run", player.Get<freeFallCharacterActivator>(),
            static (fall, on) => fall.inputEnableOrDisableFallTurbo(on));
        var roll = player.Get<rollOnLandingSystem>();
        controls.Press("Movement/Crouch", roll, static roll => roll.inputActivateRollOnLanding());
        controls.Release("Movement/Crouch", roll, static roll => roll.inputDeactivateRollOnLanding());
    }

    public static void BindSteps(Bindings controls, playerController body, JumpWish jump)
    {
        controls.Press("Movement/Jump", jump, static jump => jump.Ask());
        controls.Release("Movement/Jump", body, static body => body.inputReleaseJumpButton());
        controls.WhileHeld("Movement/Run", body, static body => body.inputStartToRun());
        controls.Release("Movement/Run", body, static body => body.inputStopToRun());
        controls.Press("Movement/Crouch", body, static body => body.inputCrouch());
        controls.Press("Movement/Walk", body, static body => body.inputToggleWalkAndRun());
    }
}
