namespace Game.Content;

public sealed partial class Character
{
    /// <summary>The same for everyone: flesh and bones, the controller that moves them, its input, and the rig that looks.</summary>
    void AddBody()
    {
        Hub.mainHealth = Vitals.AddUnassembled(Body, Look);
        if (!IsPlayer) ViperOil.MakeSensitive(Hub.mainHealth);
        Hub.mainRagdollActivator = Body.GetComponent<ragdollActivator>();
        Hub.mainPlayerInputManager = Add<playerInputManager>();
        Hub.mainPlayerController = Locomotion.AddTo(Body);
        Hub.mainPlayerCamera = CameraRig.AddTo(Body, Root.Transform, IsPlayer);
        Hub.mainRemoteEventSystem = Add<remoteEventSystem>();

        WireController();
        WireView();
        WireRagdoll();
        if (IsPlayer)
        {
            Add<timeBullet>().timeBulletEnabled = true;
            return;
        }
        Controller.usedByAI = View.usedByAI = Hub.mainRagdollActivator.usedByAI = true;
        Input.inputEnabled = false;
    }

    void WireController()
    {
        Input.playerControllerManager = Health.playerControllerManager = Controller;
        Controller.playerInput = Input;
        Controller.playerCameraManager = View;
        Controller.playerCameraGameObject = View.SceneObject;
        Controller.playerCameraTransform = View.playerCameraTransform;
        Controller.mainCameraTransform = View.mainCameraTransform;
        Controller.healthManager = Health;
        Controller.characterMeshGameObject = Get<SkinnedMeshRenderer>().SceneObject;
    }

    void WireView()
    {
        View.playerInput = Input;
        View.playerControllerManager = Controller;
        View.mainCollider = Controller.mainCollider;
    }

    void WireRagdoll()
    {
        var ragdoll = Hub.mainRagdollActivator;
        ragdoll.playerControllerManager = Controller;
        ragdoll.cameraManager = View;
        ragdoll.playerInput = Input;
        ragdoll.mainCollider = Controller.mainCollider;
        ragdoll.mainRigidbody = Controller.mainRigidbody;
        ragdoll.mainCameraTransform = View.mainCameraTransform;
    }
}
