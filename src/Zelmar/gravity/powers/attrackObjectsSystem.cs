/*
 * Sweeps a sphere for loose bodies, pulls them in at each physics step and lets them go on
 * release. inputGrabObjects starts attract, which fills the group through take and sets
 * attractionActive. From then on OnPhysicsStep moves the bodies, inputHoldToLaunchObject builds up
 * the force and inputReleaseToLaunchObject calls letGoOfAll, which ends the pull.
 */
namespace Zelmar;

/// <summary>On a firearm: draws all loose things in a wide circle to one point, and throws them.</summary>
public class attrackObjectsSystem : groupHolder<attrackObjectsSystem.grabbedObject>
{
    const float startDelay = 0.05f;
    /// <summary>Seconds after the start in which nothing is charged or let go.</summary>
    const float waitTimeToDropObjects = 0.5f;
    /// <summary>
    /// At 1500 per second this is passed after 0.2 seconds; above it isCharged is true.
    /// </summary>
    const float minForceToLaunchObjects = 300;

    public class grabbedObject : heldBody;

    public bool attractionEnabled;
    public float attractionRadius = 20;
    public LayerMask layerToSearch;
    public List<string> tagToLocate = new();
    /// <summary>With a force things swing about the point; with a velocity they come to rest a metre ahead of it.</summary>
    public bool attractionApplyForce = true;
    public float attractionVelocity = 10;
    public float attractionForce = 1000;
    public ForceMode forceMode;
    public float maxThrowForce = 3500;
    public float increaseThrowForceSpeed = 1500;

    public EventList eventsOnActivateAttraction = new(), eventOnDeactivateAttraction = new();

    public Slider powerSlider;
    public Transform attractionPosition;
    public Collider playerCollider;
    public SceneObject playerGameObject;
    public playerWeaponSystem mainPlayerWeaponSystem;

    public bool attractionActive;

    float lastTimeActivateAttraction;
    bool componentsInitialized;
    Routine attractionCoroutine;

    protected override SceneObject holder => playerGameObject;
    protected override Collider holderCollider => playerCollider;
    protected override bool isCharged => currentForceToLaunchObjects > minForceToLaunchObjects;

    /// <summary>
    /// With a start at 10 seconds, input counts only after 10.5, so the press that began the pull
    /// cannot also end it.
    /// </summary>
    bool takesThrowInput => attractionEnabled && carryingObjects && Time.Now > lastTimeActivateAttraction + waitTimeToDropObjects;

    protected override void OnCreate()
    {
        // Whatever is not assigned falls back to this object, so the fields are usable even
        // without a weapon.
        if (!mainCameraTransform) mainCameraTransform = Transform;
        if (!attractionPosition) attractionPosition = Transform;
        if (!playerGameObject) playerGameObject = SceneObject;
    }

    void initializeComponents()
    {
        // Tried again at each attraction until the weapon has its manager, and done only once
        // after that. It replaces the fallbacks from OnCreate with the wielder's own object,
        // collider and camera.
        if (componentsInitialized || !mainPlayerWeaponSystem || !mainPlayerWeaponSystem.weaponsManager) return;
        componentsInitialized = true;
        playerGameObject = mainPlayerWeaponSystem.weaponsManager.SceneObject;
        var hub = playerGameObject.GetComponent<playerComponentsManager>();
        playerCollider = hub.mainPlayerController.mainCollider;
        mainCameraTransform = hub.mainPlayerCamera.mainCameraTransform;
    }

    /// <summary>Switched off it could never let go, and so it does that now.</summary>
    public void setAttractionEnabledState(bool state)
    {
        attractionEnabled = state;
        if (!state) dropAllObjects();
    }

    public void inputGrabObjects()
    {
        // A second press within the delay replaces the first, so only one sweep follows.
        StopRoutine(attractionCoroutine);
        attractionCoroutine = StartRoutine(attract());
    }

    IEnumerator attract()
    {
        yield return Wait.Seconds(startDelay);
        // Tested after the wait, since the power may have been switched off in the meantime.
        if (!attractionEnabled || carryingObjects) yield break;

        lastTimeActivateAttraction = Time.Now;
        initializeComponents();
        // Copied into an array first, so the loop runs over a fixed set of hits while take changes
        // the things.
        foreach (var collider in Physics.OverlapSphere(attractionPosition.Position, attractionRadius, layerToSearch).ToArray())
            take(collider, tagToLocate);

        // A sweep that caught nothing leaves the pull inactive and fires no event.
        attractionActive = carryingObjects;
        currentForceToLaunchObjects = 0;
        if (powerSlider) powerSlider.MaxValue = maxThrowForce;
        if (attractionActive) eventsOnActivateAttraction.Invoke();
    }

    protected override void OnPhysicsStep()
    {
        if (!attractionActive || !carryingObjects) return;
        foreach (var record in grabbedObjectList)
        {
            var body = record.mainRigidbody;
            // A thing or body destroyed during the pull is skipped, and the others go on.
            if (!record.objectToMove || !body) continue;

            var way = attractionPosition.Position - body.Position;
            // The direction is normalized, so the pull is equally strong at any distance: 1000 on
            // a mass of 2 in a step of 0.02 gives 40.
            if (attractionApplyForce) body.AddForce(way.Normalized * attractionForce * body.Mass * Time.Delta, forceMode);
            else body.Velocity = (way + attractionPosition.Forward) * attractionVelocity;
        }
    }

    public void inputHoldToLaunchObject()
    {
        if (!takesThrowInput || currentForceToLaunchObjects >= maxThrowForce) return;
        currentForceToLaunchObjects += increaseThrowForceSpeed * Time.Delta;
        // The slider stays put until the charge passes the threshold, so a short tap does not
        // show.
        if (powerSlider && isCharged) powerSlider.Value = currentForceToLaunchObjects;
    }

    public void inputReleaseToLaunchObject()
    {
        if (takesThrowInput) letGoOfAll();
    }

    protected override void letGoOfAll()
    {
        base.letGoOfAll();
        // Cleared before the event, so listeners already find the pull ended.
        attractionActive = false;
        eventOnDeactivateAttraction.Invoke();
        if (powerSlider) powerSlider.Value = 0;
    }
}
