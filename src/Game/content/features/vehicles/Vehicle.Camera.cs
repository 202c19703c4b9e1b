namespace Game.Content;

public sealed partial class Vehicle
{
    public vehicleCameraController View { get; private set; }

    void AddCamera()
    {
        var rig = Seats.vehicelCameraGameObject = Builder.vehicleCamera = new("Camera", Root.Transform);
        View = Hub.vehicleCameraManager =
            Seats.vehicleCameraManager = Gravity.vehicleCameraManager = rig.AddComponent<vehicleCameraController>();
        View.vehicle = Body;
        View.mainRigidbody = Hub.mainRigidbody;
        View.IKDrivingManager = Seats;
        View.hudManager = Hub;
        View.actionManager = Seats.actionManager;
        View.gravityControl = Gravity;

        View.currentStateName = View.defaultStateName;
        View.cameraChangeEnabled = true;
        View.layer = Masks.Scenery;
        View.clipCastRadius = 0.25f;
        View.backClipSpeed = 0.3f;
        View.rotationDamping = 4.5f;
        View.maximumBoostDistance = 1.6f;
        View.cameraBoostSpeed = 3;
        View.firstPersonHorizontalRotationSpeed = View.thirdPersonHorizontalRotationSpeed = 3;
        View.firstPersonVerticalRotationSpeed = View.thirdPersonVerticalRotationSpeed = 2.5f;

        var shake = View.shakingManager = rig.AddComponent<vehicleCameraShake>();
        shake.headBobEnabled = true;
        shake.ResetSpeed = 5;
        shake.externalForceStateName = "Blow";
        shake.bobStatesList =
            [Wobble("Boost", 0.25f), Wobble("Regular Gravity Control", 0.2f), Wobble("Quick Gravity Control", 0.5f), Wobble("Blow", 0)];
        View.shakeSettings = new()
        {
            useDamageShake = true, useDamageShakeInThirdPerson = true,
            thirdPersonDamageShake = new()
            {
                shakeRotation = new(1, 0.5f, 1), shakeRotationSpeed = new(45, 38, 33), shakeRotationSmooth = 18, shakeDuration = 0.22f,
            },
        };

        static vehicleCameraShake.bobStates Wobble(string name, float degrees) =>
            new() { Name = name, stateEnabled = true, eulAmount = new(degrees), eulSpeed = new(37, 29, 23), eulSmooth = 12 };
    }

    /// <summary>From behind, through the driver's eyes, and from wherever one turns it.</summary>
    /// <param name="chassis">Who has none that faces anywhere gives the view itself, and turns with it.</param>
    /// <param name="free">One looks around from the start, since it goes by the look.</param>
    /// <param name="steeredByLooking">And it turns to where one looks.</param>
    public void AddViews(float height, float distance, Transform chassis, Vector3 eyes, bool free = false, bool steeredByLooking = false)
    {
        free |= steeredByLooking;
        var behind = Add(View.defaultStateName, free ? View.Transform : Marks.Put("Tilt", View.Transform, Vector3.Zero, new(10, 0, 0)),
            height, distance, fov: 66);
        behind.cameraFixed = !free;
        behind.useCameraSteer = steeredByLooking;
        behind.useRotationInput = free;
        behind.xLimits = new(60, 70);

        // what turns to where he looks must not turn his look along
        if (steeredByLooking) chassis = View.Transform;
        var inside = Add("First Person", Marks.Put("Eyes", chassis, eyes), height: 0, distance: 0, fov: 76);
        // below what turns aside, or the horizon would lean with it
        inside.cameraTransform.SetParent(Marks.Put("Tilt", inside.pivotTransform, Vector3.Zero, new(5, 0, 0)), keepWorldPose: false);
        inside.firstPersonCamera = true;
        inside.useRotationInput = true;
        inside.xLimits = new(40, 45);
        inside.yLimits = new(110, 110);
        inside.rotateMainCameraOnFirstPerson = chassis == View.Transform;
        inside.useCameraSteer = steeredByLooking;

        if (free) return;
        var around = Add("Free Look", View.Transform, height, distance, fov: 66);
        around.useRotationInput = true;
        around.xLimits = new(60, 70);
    }

    vehicleCameraController.vehicleCameraStateInfo Add(string name, Transform mount, float height, float distance, float fov)
    {
        var pivot = Marks.Put("Pivot", mount, Vector3.Up * height);
        View.vehicleCameraStates.Add(new()
        {
            name = name, enabled = true, canUnlockCursor = true, useNewCameraFov = true, newCameraFov = fov, zoomSpeed = 40,
            pivotTransform = pivot, cameraTransform = Marks.Put(name, pivot, new(0, 0, -distance)),
        });
        return View.vehicleCameraStates[^1];
    }
}
