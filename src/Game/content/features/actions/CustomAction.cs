namespace Game.Content;

/// <summary>
/// A custom action while its character is being built; see <see cref="Character.Action"/>. As it comes, it plays its animator
/// state once, on the ground, in either view, and gives the character back. On the whole body it holds the character still and
/// lets the clip carry it; on the upper body the legs go on. What the operations here don't offer is set on the three records.
/// </summary>
public sealed class CustomAction
{
    /// <summary>Categories, which say who may interrupt whom.</summary>
    public const string Others = "Others", World = "World", Weapon = "Weapon", Attack = "Attack", Reaction = "Reaction";

    public readonly playerActionSystem.customActionStateInfo Entry;
    public readonly actionSystem Definition;
    public readonly actionSystem.actionInfo Step;

    /// <param name="animator">For a body that is not human.</param>
    internal CustomAction(Character character, string name, string state, string category, AnimatorController animator = null)
    {
        var actions = character.Hub.mainPlayerActionSystem;
        if (actions.findCustomAction(name) != null) throw new WiringException($"the custom action \"{name}\" is there twice");

        Definition = new SceneObject(name, Shelf(character)).AddComponent<actionSystem>();
        Definition.actionsCanBeUsedOnFirstPerson = Definition.ignoreChangeToThirdPerson = true;
        Step = AddStep(Definition, name, state, animator);
        Step.useInteractionButtonToActivateAnimation = false;
        Step.animationTriggeredByExternalEvent = Step.resumePlayerAfterAction = Step.removeActionOnEnd = Step.actionUsesMovement = true;
        if (Definition.animationUsedOnUpperBody) LeaveLegsFree();

        actions.addNewActionFromEditor(Definition, category, name, updateActionListActive: false, category);
        actions.updateActionList(updatingListIngame: true);
        Entry = actions.findCustomAction(name);
    }

    static Transform Shelf(Character character)
    {
        var shelf = character.Body.Transform.FindChild("Actions");
        return shelf ? shelf : new SceneObject("Actions", character.Body.Transform).Transform;
    }

    /// <summary>A step that plays a state of <see cref="HumanController"/>, on the layer that has it and as long as its clip is.</summary>
    public static actionSystem.actionInfo AddStep(actionSystem action, string name, string state, AnimatorController animator = null)
    {
        var layers = (animator ? animator : HumanController.Get()).Layers;
        var layer = layers.Find(layer => layer.States.Exists(known => known.Name == state))
            ?? throw WiringException.Unknown("animator state", state);
        var played = layer.States.Find(known => known.Name == state);
        action.animationUsedOnUpperBody = layer != layers[0];

        var step = action.addNewAction();
        step.Name = name;
        step.actionName = state;
        step.useActionName = step.ignoreAnimationTransitionCheck = step.removePlayerMovementInputValues = true;
        step.animationDuration = step.actionDurationOnFirstPerson = Moves.Names.Contains(state)
            ? Moves.Get(state).Length / played.Speed : 1;
        return step;
    }

    void LeaveLegsFree()
    {
        Step.pausePlayerMovementInput = Step.setNoFrictionOnCollider = Step.forceRootMotionDuringAction = Step.disableIKOnFeet = false;
        Step.getUpIfPlayerCrouching = Step.dropGrabbedObjectsOnAction = Step.disableHeadBob = Step.pauseHeadBob = false;
        Step.ignoreSetLastTimeFallingOnActionEnd = true;
        InTheAirToo();
    }

    /// <summary>In place of the clip's length. A shorter time gives the character back early.</summary>
    public CustomAction Lasting(float seconds)
    {
        Step.animationDuration = Step.actionDurationOnFirstPerson = seconds;
        return this;
    }

    /// <summary>For a clip that goes round: it lasts until it is stopped by name, or interrupted.</summary>
    public CustomAction UntilStopped()
    {
        Step.resumePlayerAfterAction = false;
        Step.stayInState = true;
        return this;
    }

    public CustomAction InTheAirToo()
    {
        Step.checkIfPlayerOnGround = false;
        Step.actionCanHappenOnAir = Step.allowDownVelocityDuringAction = true;
        return this;
    }

    /// <summary>Without categories, whatever runs. Its own category lets it start again while it plays.</summary>
    public CustomAction Interrupting(params string[] categories)
    {
        Definition.canStopPreviousAction = Definition.canForceToPlayCustomAction = categories.Length == 0;
        Entry.canInterruptOtherActionActive = Entry.useCategoryToCheckInterrupt = categories.Length > 0;
        Entry.actionCategoryListToInterrupt = [.. categories];
        return this;
    }

    /// <summary>A call so many seconds after the start.</summary>
    /// <param name="evenIfStopped">It is made when the action is cut short, too, whether or not it has been made already.</param>
    public CustomAction At<T>(float seconds, T part, Action<T> call, bool evenIfStopped = false) where T : Component
    {
        var timed = new actionSystem.eventInfo { delayToActivate = seconds, callThisEventIfActionStopped = evenIfStopped };
        timed.eventToUse.Bind(part, call);
        Step.useEventInfoList = true;
        Step.eventInfoList.Add(timed);
        Definition.duplicateThirdPersonEventsOnFirstPerson(0);
        return this;
    }

    /// <summary>Anything else: <c>.With(step => step.pauseAIOnActionStart = step.resumeAIOnActionEnd = true)</c>.</summary>
    public CustomAction With(Action<actionSystem.actionInfo> change)
    {
        change(Step);
        return this;
    }
}
