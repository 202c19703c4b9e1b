namespace Game.Content;

/// <summary>Animated actions that take a character over for a moment, and the hands and head that reach for things.</summary>
public sealed class ActionsFeature : Feature
{
    public override Carriers CarriedBy => Carriers.Everyone;

    public override void AddParts(Character character)
    {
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

        // Only groups of single presses: a button that is let go while its group is off would count as held for good.
        foreach (var group in new[] { "Travel", "Quick Slots" }) actions.inputToPauseOnActionIfoList.Add(new() { inputName = group });

        Reaching.AddTo(character);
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
        actions.mainPlayerWeaponsManager = hub.mainIKSystem.weaponsManager = hub.mainPlayerWeaponsManager;
        actions.mainOtherPowers = hub.mainIKSystem.powersManager = hub.mainOtherPowers;
        actions.mainUsingDevicesSystem = hub.mainUsingDevicesSystem;
        actions.mainPlayerNavMeshSystem = hub.mainPlayerNavMeshSystem;
        if (!character.IsPlayer) actions.mainAINavmesh = character.Get<AINavMesh>();
    }

    public override void Bind(Character player, Bindings controls) =>
        controls.Press("Movement/Jump", player.Hub.mainPlayerActionSystem, static actions => actions.inputCheckIfResumePlayerOnJump());
}
