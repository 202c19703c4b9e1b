/*
 * Gives a character its action system and the IK parts laid over its animation, and puts things to
 * act on at the dojo's site. AddParts makes the components and fills in what the character already
 * holds; Wire then copies references from the hub, and Bind sends the jump button to the action
 * system. Wire and Bind read hub.mainPlayerActionSystem, so AddParts must have run before them.
 */
namespace Game.Content;

/// <summary>Animated actions that take a character over for a moment, and the hands and head that reach for things.</summary>
public sealed class ActionsFeature : Feature
{
    public override Carriers CarriedBy => Carriers.Everyone;

    public override void AddClips() => ActionMoves.Add();

    public override void AddStates(HumanController animator)
    {
        // CustomAction.AddStep looks states up by name and throws for an unknown one, so the moves
        // must be registered before an action is built from them.
        foreach (var move in ActionMoves.All) animator.Action(move);
    }

    public override void Furnish(CityPlan city)
    {
        WorldActions.Furnish(city.SiteOf(Places.Dojo));
        Stage.Furnish(city.SiteOf(Places.Dojo));
    }

    public override void AddParts(Character character)
    {
        // Hub and controller share one instance. The CustomAction constructor reads it from the
        // hub, so this assignment must stay ahead of the Bow action below.
        var actions = character.Hub.mainPlayerActionSystem = character.Controller.mainPlayerActionSystem =
            character.Add<playerActionSystem>();
        actions.playerTransform = character.Body.Transform;
        actions.mainAnimator = character.Animator;
        actions.mainPlayerController = character.Controller;
        actions.mainPlayerCamera = character.View;
        actions.mainCollider = character.Controller.mainCollider;
        actions.mainRigidbody = character.Controller.mainRigidbody;
        actions.mainPlayerInputManager = character.Input;
        actions.mainRemoteEventSystem = character.Hub.mainRemoteEventSystem;
        actions.mainHealth = character.Health;
        actions.customActionStateCategoryInfoList.Add(new() { Name = CustomAction.Others });

        actions.inputToPauseOnActionIfoList.Add(new() { inputName = "Travel" });

        character.Action(ActionMoves.Bow, category: CustomAction.World).With(static step => step.jumpCanResumePlayer = true);
        // Reaching goes before Assemble because it fills the list of mount points that the builder
        // hangs on the model. It also sets hub.mainIKSystem, which Wire dereferences.
        Reaching.AddTo(character);
        Assemble(character);
    }

    /// <summary>The builder hangs the mount points on the model, gives it its ragdoll, and tells each part its bones.</summary>
    static void Assemble(Character character)
    {
        var builder = character.Hub.mainBuildPlayer = character.Add<buildPlayer>();
        builder.showDebugPrint = false;
        builder.setCharacterVariables(character.IsPlayer, hasWeapons: true, characterIsInstantiated: false,
            character.Hub.mainRagdollActivator.characterBody);
        builder.buildCharacter();
        Vitals.ExposeLimbs(character.Health);
    }

    public override void Wire(Character character)
    {
        var hub = character.Hub;
        var actions = hub.mainPlayerActionSystem;
        actions.mainHeadbob = hub.mainHeadBob;
        actions.mainHeadTrack = hub.mainHeadTrack;
        actions.mainIKFootSystem = character.Get<IKFootSystem>();
        actions.mainHandsOnSurfaceIKSystem = character.Get<handsOnSurfaceIKSystem>();
        actions.pauseManager = hub.mainPauseManager;
        // The chained assignments hand the same managers to the IK system as well, which has no
        // wiring of its own here.
        actions.mainPlayerWeaponsManager = hub.mainIKSystem.weaponsManager = hub.mainPlayerWeaponsManager;
        actions.mainOtherPowers = hub.mainIKSystem.powersManager = hub.mainOtherPowers;
        actions.mainUsingDevicesSystem = hub.mainUsingDevicesSystem;
        actions.mainPlayerNavMeshSystem = hub.mainPlayerNavMeshSystem;
        if (!character.IsPlayer) actions.mainAINavmesh = character.Get<AINavMesh>();
    }

    public override void Bind(Character player, Bindings controls) =>
        controls.Press("Movement/Jump", player.Hub.mainPlayerActionSystem, static actions => actions.inputCheckIfResumePlayerOnJump());
}
