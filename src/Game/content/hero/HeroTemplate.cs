using Game.Humanoid;
using Game.Input;

namespace Game.Hero;

/// <summary>The player's character with all its parts wired to each other.</summary>
static class HeroTemplate
{
    /// <summary>Puts the hero into the scene. The player's root holds the character, its camera and its menus.</summary>
    public static playerComponentsManager Create(Vector3 place, float yaw)
    {
        var player = new SceneObject("Player");
        var menus = new SceneObject("Menus", player.Transform).AddComponent<menuPause>();
        var character = new SceneObject("Hero", player.Transform) { Tag = "Player" };
        character.Transform.SetPositionAndRotation(place, Quaternion.Euler(0, yaw, 0));

        var hub = character.AddComponent<playerComponentsManager>();
        hub.mainPauseManager = menus;
        hub.mainHealth = Vitals.AddTo(character, Looks.Hero);
        hub.mainRagdollActivator = character.GetComponent<ragdollActivator>();
        hub.mainPlayerInputManager = character.AddComponent<playerInputManager>();
        hub.mainPlayerController = HeroController.AddTo(character);
        hub.mainPlayerCamera = HeroCamera.AddTo(character, player.Transform);
        hub.mainPlayerCamera.playerCameraTransform.Rotation = character.Transform.Rotation;
        hub.mainGravitySystem = character.AddComponent<gravitySystem>();

        Wire(hub);
        HeroTravel.AddTo(hub);
        HeroSteps.AddTo(hub);
        HeroFeet.AddTo(hub);
        HeroBreath.AddTo(hub);
        HeroControls.Bind(hub);
        HeroFall.AddTo(hub);
        HeroStates.AddTo(hub);
        FadesUpClose.AddTo(hub);
        Heals(hub.mainHealth);

        var fists = character.AddComponent<PlainBlow>();
        (fists.Animator, fists.Controller) = (hub.mainPlayerController.animator, hub.mainPlayerController);
        HeroControls.On(hub.mainPlayerInputManager, "Attack", inputManager.buttonType.getKeyDown, fists, static fists => fists.Strike());
        return hub;
    }

    /// <summary>A hero needs no doctor, only a moment of quiet.</summary>
    static void Heals(health life)
    {
        life.regenerateHealth = life.constantRegenerate = true;
        life.regenerateTime = 5;
        life.regenerateSpeed = 12;
    }

    /// <summary>Each part knows the others that it works with.</summary>
    static void Wire(playerComponentsManager hub)
    {
        var body = hub.mainPlayerController;
        var view = hub.mainPlayerCamera;
        var fall = hub.mainRagdollActivator;

        body.playerInput = hub.mainPlayerInputManager;
        body.playerCameraManager = view;
        body.playerCameraGameObject = view.SceneObject;
        (body.playerCameraTransform, body.mainCameraTransform) = (view.playerCameraTransform, view.mainCameraTransform);
        body.healthManager = hub.mainHealth;
        body.gravityManager = hub.mainGravitySystem;
        body.characterMeshGameObject = body.GetComponentInChildren<SkinnedMeshRenderer>().SceneObject;

        view.playerInput = hub.mainPlayerInputManager;
        view.playerControllerManager = body;
        view.gravityManager = hub.mainGravitySystem;
        view.mainCollider = body.mainCollider;
        view.hipsTransform = body.animator.GetBone(HumanBone.Hips);

        hub.mainHealth.playerControllerManager = body;
        fall.playerControllerManager = body;
        fall.cameraManager = view;
        fall.playerInput = hub.mainPlayerInputManager;
        fall.mainCollider = body.mainCollider;
        fall.mainRigidbody = body.mainRigidbody;
        fall.mainCameraTransform = view.mainCameraTransform;
        fall.gravityManager = hub.mainGravitySystem;
        hub.mainGravitySystem.playerCameraManager = view;
    }
}
