/*
 * Turns a bench into a seat with a three-step action: sit down, stay, stand up. AddTo builds the
 * steps and binds the use button to Use, which starts the action or moves it on. OnFrame keeps the
 * prompt in step and lets the sitter walk off. Both rely on sitter, which is set in Use and
 * cleared once the action is over.
 */
namespace Game.Content;

/// <summary>A bench to sit on. The use button sits down and gets up again; so does walking off.</summary>
public sealed class Seat : Component
{
    public actionSystem Action;
    public deviceStringAction Prompt;

    playerActionSystem sitter;

    public static Seat Bench(Site site, Vector3 foot, float yaw) => AddTo(site.Put(Props.Bench, foot, yaw));

    public static Seat AddTo(SceneObject bench)
    {
        var use = Usable.AddTo(bench, "Sit", "Bench", reach: 1.1f);
        use.Transform.LocalPosition = new(0, 0.5f, 1.1f); // from the front only
        var seat = use.SceneObject.AddComponent<Seat>();
        seat.Prompt = use.Prompt;
        use.Used.Bind(seat, static (seat, user) => seat.Use(user));

        var feet = new SceneObject("Before The Seat", bench.Transform).Transform;
        // The sitter is brought to this mark first, so that the clip ends on the bench.
        feet.LocalPosition = new(0, 0, ActionMoves.SeatBehind + 0.02f);
        var action = seat.Action = use.SceneObject.AddComponent<actionSystem>();

        var down = WorldActions.AddStep(action, ActionMoves.SitDown);
        down.usePositionToAdjustPlayer = true;
        down.positionToAdjustPlayer = feet;
        down.animationDuration -= 0.08f;
        var stay = WorldActions.AddStep(action, ActionMoves.Sitting);
        // No length of its own: this step ends by a button press or by OnFrame, not by time.
        stay.animationDuration = 0;
        stay.waitForNextPlayerInteractionButtonPress = true;
        down.increaseActionIndexAfterComplete = stay.increaseActionIndexAfterComplete = true;
        var up = WorldActions.AddStep(action, ActionMoves.StandUp);
        // Set on the last step alone, since the character must stay held between the others.
        up.resumePlayerAfterAction = true;

        foreach (var step in action.actionInfoList) step.removeActionOnEnd = step.jumpCanResumePlayer = step.actionUsesMovement = true;
        return seat;
    }

    /// <summary>
    /// Comparing the action system matters, because the sitter may meanwhile be busy with some
    /// other action.
    /// </summary>
    bool Taken => sitter && sitter.actionActive && sitter.currentActionSystem == Action;

    public void Use(SceneObject user)
    {
        var actions = playerActionSystem.of(user);
        if (!actions || actions.mainPlayerController.customCharacterControllerActive) return;
        // A taken bench obeys its sitter alone; a free one refuses whoever is in the middle of
        // another action.
        if (Taken ? actions != sitter : actions.actionActive) return;

        sitter = actions;
        if (!Taken)
        {
            // however near he stands, he needs the same moment to turn round
            var down = Action.actionInfoList[0];
            // Distance over 1.1 gives a walk of 1.1 seconds: from 0.55 away the speed is 0.5.
            down.adjustPlayerPositionSpeed = Vector3.Distance(user.Transform.Position, down.positionToAdjustPlayer.Position) / 1.1f;
            Action.activateCustomAction(user);
        }
        actions.playCurrentAnimation();
    }

    protected override void OnFrame()
    {
        if (!sitter) return;
        // Offer reads sitter, so the prompt must go back to "Sit" before sitter is cleared.
        Offer(Taken ? "Stand up" : "Sit");
        if (!Taken) sitter = null;
        else if (sitter.waitingForNextPlayerInput && sitter.mainPlayerInputManager.getPlayerRawMovementAxis() != Vector2.Zero)
            sitter.playCurrentAnimation();
    }

    void Offer(string text)
    {
        if (Prompt.deviceAction == text) return;
        Prompt.setDeviceAction(text);
        sitter.mainUsingDevicesSystem.checkDeviceName();
    }
}
