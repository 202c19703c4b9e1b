/*
 * Finds something to control with a ray, decides whether and how it can be controlled, and
 * prepares it. overrideElementControl tries a mount first, then narrows the hit to a candidate,
 * checks its tag or marker, and sorts it into a loose thing to roll, a vehicle to drive or an
 * object to steer. Once the checks have passed it fills the fields for the current control and
 * calls takeControl. hangInController puts a loose thing below an overrideController, and
 * releaseFromController undoes that after the control.
 */
namespace Zelmar;

/// <summary>What can be controlled, and how. Everything is asked before anything is changed.</summary>
public partial class overrideElementControlSystem
{
    public LayerMask layer;
    public float raycastDistance;
    /// <summary>Around the ray's hit, so that small things need no exact aim.</summary>
    public float raycastRadius = 0.3f;
    public Transform raycastPosition;

    /// <summary>Things with these tags need no <see cref="objectToOverrideSystem"/>.</summary>
    public bool useTagsToCheck;
    public List<string> allowedTagsToControl = new();
    /// <summary>A mount that has a device of its own is entered from the distance, not steered.</summary>
    public bool checkForExternalObjectsToDriveOrRideEnabled = true;

    /// <summary>The template of what rolls a loose thing about that has no <see cref="overrideController"/> of its own.</summary>
    public SceneObject defaultOverrideController;

    /// <summary>A loose thing hangs in a rolling controller, whichever it is.</summary>
    public bool isDefaultController;
    public bool controllerFoundOnMesh;
    public SceneObject controllerMesh;

    overrideController currentOverrideController;
    /// <summary>Made once, and hidden between its uses.</summary>
    overrideController defaultController;
    Transform controllerMeshHome;

    public void checkElementToControl() => checkElementToControl(raycastPosition);

    public void checkElementToControl(Transform origin)
    {
        if (!origin || !Physics.Raycast(origin.Position, origin.Forward, out var hit, raycastDistance, layer, hitTriggers: false)) return;
        // The hits are tried in the order the physics returns them, and the first that accepts
        // ends the search.
        foreach (var found in Physics.OverlapSphere(hit.Point, raycastRadius, layer, hitTriggers: false))
            if (overrideElementControl(found.SceneObject)) return;
    }

    /// <summary>True when control begins, or a vehicle is entered. Otherwise nothing has changed.</summary>
    public bool overrideElementControl(SceneObject objectToCheck)
    {
        // playerComponentsPaused stays true until the camera is home, so a new pick cannot
        // overwrite the fields that the flight home still reads.
        if (!objectToCheck || !playerControllerManager || playerComponentsPaused) return false;
        Log.WriteIf(showDebugPrint, $"Checking to control {objectToCheck.Name}");
        if (checkForExternalObjectsToDriveOrRideEnabled && enterFromDistance(objectToCheck)) return true;

        var candidate = findCandidate(objectToCheck, out var objectToControlIsRigidbody);
        if (!candidate || !isAllowed(candidate, out var controlled, out var marker)) return false;
        if (controlled == playerControllerManager.SceneObject) return false;

        var placeToShoot = applyDamage.getPlaceToShoot(controlled);
        var vehicle = controlled.GetComponent<vehicleHUDManager>();
        // A loose thing has a body but nothing of its own to steer: no shooting place, no vehicle
        // manager, no input manager. The body was seen on the candidate, and the marker may have
        // named another object since, so canRoll asks for it again.
        var rolls = objectToControlIsRigidbody && !placeToShoot && !vehicle && !inputOf(controlled);
        if (!(rolls ? canRoll(controlled) : vehicle ? hasFreeWheel(vehicle) : isSteerable(controlled))) return false;

        // Clears the flags of the last control before hangInController sets them; done later, it
        // would make a rolling thing pass for one that steers itself.
        resetValues();
        targetTransformPosition = placeToShoot ? placeToShoot : controlled.Transform;
        // For a loose thing the controller, not the thing, becomes the current character, and the
        // input manager and orbit camera below are taken from it.
        currentCharacter = rolls ? hangInController(controlled) : controlled;
        currentVehicleHUDManager = vehicle;
        controllingVehicle = vehicle;
        currentObjectToOverrideSystem = marker;
        currentOverrideInputManager = inputOf(currentCharacter);
        currentOverrideCameraController = vehicle ? null : currentOverrideInputManager.getOverrideCameraControllerManager();
        takeControl();
        return true;
    }

    void takeControl()
    {
        // Set before the launch, because beginControl does nothing without it, and a flight
        // without a transition has no frames to wait for.
        holdingObject = true;
        pauseOrPlayPlayerComponents(true);
        if (controllingVehicle) startOverride();
        else launchCamera(launchingToCharacter: true);
        checkCharacterMesh(true);
        if (currentObjectToOverrideSystem) currentObjectToOverrideSystem.callRemoteEvents(starting: true, mainRemoteEventSystem);
    }

    /// <summary>
    /// The tests come before the first change. The mount is handed to devicesManager and
    /// holdingObject stays false, so OnFrame and stopOverride take no part in the ride.
    /// </summary>
    bool enterFromDistance(SceneObject objectToCheck)
    {
        var rider = mainRiderSystem.findOn(objectToCheck);
        var device = rider ? rider.GetComponentInChildren<electronicDevice>() : null;
        var vehicle = device ? rider.getVehicleGameObject() : null;
        if (!vehicle || !devicesManager) return false;

        device.setPlayerManually(playerControllerManager.SceneObject);
        rider.setEnteringOnVehicleFromDistanceState(true);
        devicesManager.useVehicleExternally(vehicle);
        Log.WriteIf(showDebugPrint, $"Controlling {vehicle.Name}");
        return true;
    }

    static SceneObject findCandidate(SceneObject objectToCheck, out bool objectToControlIsRigidbody)
    {
        var owner = applyDamage.getCharacterOrVehicle(objectToCheck);
        // A body that belongs to a vehicle is no loose thing, and the vehicle is returned in its
        // place. With another owner, or none, the object with the body is returned itself.
        objectToControlIsRigidbody = objectToCheck.GetComponent<Body>() && !(owner && applyDamage.isVehicle(owner));
        if (objectToControlIsRigidbody) return objectToCheck;
        return owner ? owner : objectToCheck.GetComponent<overrideInputManager>() ? objectToCheck : null;
    }

    bool isAllowed(SceneObject candidate, out SceneObject controlled, out objectToOverrideSystem marker)
    {
        controlled = candidate;
        marker = null;
        // A tag lets the candidate through without a marker, so no remote events are called for
        // it.
        if (useTagsToCheck && allowedTagsToControl.Contains(candidate.Tag)) return true;

        marker = candidate.GetComponent<objectToOverrideSystem>();
        if (!marker || !marker.canBeOverridenActive()) return false;
        controlled = marker.getObjectToOverride();
        return true;
    }

    static overrideInputManager inputOf(SceneObject thing)
    {
        var (own, hub) = (thing.GetComponent<overrideInputManager>(), thing.GetComponent<playerComponentsManager>());
        return own ? own : hub ? hub.getOverrideInputManager() : null;
    }

    /// <summary>
    /// Refuses an object whose input is already enabled, and one without an orbit camera, which the
    /// flight and the view depend on.
    /// </summary>
    static bool isSteerable(SceneObject thing) =>
        inputOf(thing) is var remote && remote && remote.getOverrideCameraControllerManager() && !remote.inputEnabled;

    static bool hasFreeWheel(vehicleHUDManager vehicle) =>
        !vehicle.destroyed && vehicle.IKDrivingManager && !vehicle.IKDrivingManager.isDriverSeatTaken();

    public void resetValues() => isDefaultController = controllerFoundOnMesh = false;
    public void setCheckForExternalObjectsToDriveOrRideEnabledState(bool state) => checkForExternalObjectsToDriveOrRideEnabled = state;
    public bool isCheckForExternalObjectsToDriveOrRideEnabled() => checkForExternalObjectsToDriveOrRideEnabled;

    // ---- loose things

    bool canRoll(SceneObject thing)
    {
        var own = thing.GetComponentInChildren<overrideController>();
        // Without a controller of its own the thing is judged by the template, so a refusal has
        // created nothing. The test of body.Enabled turns away a thing that already hangs in a
        // controller, since its body is switched off there.
        var controller = own ? own.SceneObject : defaultOverrideController;
        return thing.GetComponent<Body>() is var body && body && body.Enabled && controller &&
            controller != thing && controller.GetComponent<overrideController>() && isSteerable(controller);
    }

    /// <summary>The thing's own body rests meanwhile, so that it comes back with its mass, drag and limits.</summary>
    SceneObject hangInController(SceneObject mesh)
    {
        var own = mesh.GetComponentInChildren<overrideController>();
        controllerMesh = mesh;
        controllerMeshHome = mesh.Transform.Parent;
        controllerFoundOnMesh = own;
        isDefaultController = true;
        var controller = currentOverrideController = own ? own : showDefaultController();
        // A controller found on the mesh sits below it and has to leave first; otherwise the mesh
        // would be hung below its own child.
        controller.Transform.SetParent(null);
        controller.Transform.SetPositionAndRotation(own ? own.Transform.Position : mesh.Transform.Position, mesh.Transform.Rotation);

        var body = mesh.GetComponent<Body>();
        // Read before the body is switched off and then given to the controller, so that a moving
        // thing keeps its motion.
        var currentOverrideControllerVelocity = body.Velocity;
        body.Enabled = false;
        controller.setControllerMesh(mesh);
        controller.mainRigidbody.IsKinematic = false;
        controller.mainRigidbody.Velocity = currentOverrideControllerVelocity;
        return controller.SceneObject;
    }

    overrideController showDefaultController()
    {
        if (!defaultController) defaultController = SceneObject.Instantiate(defaultOverrideController).GetComponent<overrideController>();
        defaultController.SceneObject.SetActive(true);
        return defaultController;
    }

    void releaseFromController(Vector3 velocity)
    {
        var (controller, mesh) = (currentOverrideController, controllerMesh);
        controller.removeControllerMesh();
        if (mesh)
        {
            mesh.Transform.SetParent(controllerMeshHome);
            var body = mesh.GetComponent<Body>();
            body.Enabled = true;
            body.Velocity = velocity;
        }

        controller.mainRigidbody.IsKinematic = true;
        // Three ends: the shared controller is hidden until its next use, one that came from the
        // mesh goes back below it, and one whose mesh is gone is destroyed.
        if (!controllerFoundOnMesh) controller.SceneObject.SetActive(false);
        else if (mesh) controller.Transform.SetParent(mesh.Transform);
        else SceneObject.Destroy(controller.SceneObject);
    }
}
