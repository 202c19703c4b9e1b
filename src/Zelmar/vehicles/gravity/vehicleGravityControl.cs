/*
 * Pulls the vehicle along its own down, feels for the ground and turns it to a new up.
 * OnPhysicsStep does the pulling and the ground check, and leaves OnGround and
 * currentObjectBelowVehicle for OnFrame, which runs the search, the fall check, the clinging and
 * the carrying in that order. Turns are routines started through startTurn, which lets one replace
 * another. currentNormal is what all of this shares; changing it through changeNormal keeps the
 * vehicle controller informed.
 */
namespace Zelmar;

/// <summary>
/// A vehicle's own down. With the gravity power it flies to where the camera looks, and takes what it meets for its floor.
/// <para>This file pulls it down and turns it; Power flies; Surfaces holds it to round and moving ground.</para>
/// </summary>
public partial class vehicleGravityControl : gravityObjectManager
{
    /// <summary>A turn to a new floor takes half a second.</summary>
    const int turnSpeed = 2;

    public bool useGravity = true;
    public float gravityForce = 9.8f;
    /// <summary>
    /// A direction up, despite the name: the pull goes the opposite way.
    /// </summary>
    public Vector3 regularGravity = Vector3.Up;
    /// <summary>Up, for this vehicle.</summary>
    public Vector3 currentNormal = Vector3.Up;
    /// <summary>The power and gravity zones may act on it.</summary>
    public bool gravityControlEnabled;
    public bool changeDriverGravityWhenGetsOff = true;
    public otherSettings settings = new();

    public bool startWithNewGravity;
    /// <summary>It starts with its own up, or with that of what is below it, in place of the normal given.</summary>
    public bool useVehicleRotation, adjustRotationToSurfaceFound;
    public Vector3 newGravityToStart;

    public vehicleController mainVehicleController;
    public vehicleCameraController vehicleCameraManager;
    public vehicleHUDManager HUDManager;
    public inputActionManager actionManager;
    public Body mainRigidbody;

    /// <summary>
    /// rayDistance and vehicleRadius start at zero and need values, or the ground check and the
    /// flight have no length to feel along.
    /// </summary>
    public class otherSettings
    {
        public LayerMask layer;
        public Transform centerOfMass;
        /// <summary>How far the ground is felt for; how near a surface ends a flight.</summary>
        public float rayDistance, vehicleRadius;
        public float gravityMultiplier = 1;

        public bool canUseGravityControl;
        public float speed = 10, accelerateSpeed = 20;
        public float massDivider = 1000;
        /// <summary>Falling faster than this, it looks for a new floor.</summary>
        public float velocityToSearch = 10;

        public string tagForCircumnavigate = "sphere";
        public string tagForMovingObjects = "moving";
    }

    // ---- state

    public bool OnGround;
    public bool rotating;
    /// <summary>
    /// Stops the pull and the ground check as well, so the vehicle counts as airborne. Clearing
    /// useGravity stops the pull alone.
    /// </summary>
    public bool gravityForcePaused;

    SceneObject currentObjectBelowVehicle;
    Transform pivot;
    float originalGravityForce;
    /// <summary>
    /// OnGround as of the last check; the difference between the two marks the moment of landing.
    /// </summary>
    bool onGroundChecked;
    /// <summary>
    /// Each is set before a turn and used up at its end: the first gives back the whole velocity,
    /// the second a speed towards the new floor.
    /// </summary>
    bool conservateSpeed, addPreviousVelocityMagnitude;
    float previousVelocityMagnitude, lastTimeRotateVehicleToRaycastDirection;
    Routine rotateCoroutine;

    Transform vehicleCamera => vehicleCameraManager ? vehicleCameraManager.Transform : null;
    Vector3 centre => settings.centerOfMass ? settings.centerOfMass.Position : Transform.Position;

    protected override void OnStart()
    {
        if (!mainVehicleController) mainVehicleController = GetComponent<vehicleController>();
        originalGravityForce = gravityForce;
        // Tells the controller of the starting up, even when nothing else changes.
        changeNormal(currentNormal);
        if (!startWithNewGravity) return;

        if (!useVehicleRotation) setCustomNormal(newGravityToStart);
        else if (!Maths.Same(Transform.Up, currentNormal))
            setCustomNormal(adjustRotationToSurfaceFound && feel(Transform.Position, -Transform.Up, float.PositiveInfinity, out var hit)
                ? hit.Normal : Transform.Up);
    }

    protected override void OnPhysicsStep()
    {
        if (!mainRigidbody) return;
        var floats = powerActivated || gravityForcePaused;
        var isPulled = !floats && useGravity && !(mainVehicleController && mainVehicleController.pullsItself);
        // Called with zero too, because pull then also switches off the body's built-in gravity.
        pull(!isPulled ? Vector3.Zero : -currentNormal * (gravityForce * settings.gravityMultiplier));
        if (floats)
        {
            // Forgetting the ground here makes the next contact count as a landing.
            OnGround = onGroundChecked = false;
            return;
        }
        // In a fall search the driver can still steer, starting from the present velocity; the
        // direction down lets the limit brake the fall.
        if (searchingNewSurfaceBelow) moveInTheAir(mainRigidbody.Velocity, speedFactor: 1, massFactor: 1, -currentNormal);
        // A vehicle at rest on the ground skips the ray; one in the air is checked even at zero
        // velocity.
        if (!OnGround || mainRigidbody.Velocity != Vector3.Zero) checkGround();
    }

    /// <summary>The ordinary pull is left to the physics, which lets a parked vehicle sleep.</summary>
    void pull(Vector3 acceleration)
    {
        // The small tolerance lets near values pass: a pull of 9.8 against a world gravity of 9.81
        // the same way differs by 0.01 and counts as ordinary.
        var ordinary = Vector3.Distance(acceleration, Physics.Gravity) < 0.05f;
        if (mainRigidbody.UseGravity != ordinary) mainRigidbody.UseGravity = ordinary;
        if (!ordinary) mainRigidbody.AddForce(acceleration, ForceMode.Acceleration);
    }

    void checkGround()
    {
        OnGround = feel(centre, -currentNormal, settings.rayDistance, out var hit);
        currentObjectBelowVehicle = OnGround ? hit.Collider.SceneObject : null;
        if (OnGround && !onGroundChecked)
        {
            calmCamera();
            // Clinging starts at the landing only with the power on; checkParent settles it again
            // on each frame that the vehicle clings.
            recalculatingSurface = gravityPowerActive && followsSurface;
        }
        onGroundChecked = OnGround;
    }

    protected override void OnFrame()
    {
        if (!mainRigidbody) return;
        // Comes first, because an arrival clears the flags that the next two lines test.
        if (searchingSurface) searchSurface();
        if (!OnGround && !powerActivated) checkFall();
        if (!searchingSurface && followsSurface && recalculatingSurface) adhere();
        // Holds the vehicle still while it turns; the turn routines give speed back afterwards if
        // asked to.
        if (rotating) mainRigidbody.Velocity = Vector3.Zero;
        checkParent();
    }

    bool feel(Vector3 from, Vector3 direction, float distance, out RaycastHit hit) =>
        Physics.Raycast(from, direction, out hit, distance, settings.layer, hitTriggers: false);

    /// <summary>Only what stands still can be a floor.</summary>
    bool findFloor(Vector3 from, Vector3 direction, float distance, out RaycastHit hit) =>
        feel(from, direction, distance, out hit) && !hit.Body;

    // ---- turning

    void changeNormal(Vector3 normal)
    {
        // Change the up through here, or the controller keeps the old one.
        currentNormal = normal;
        if (mainVehicleController) mainVehicleController.setNormal(normal);
    }

    /// <summary>It keeps its right.</summary>
    static Quaternion standingOn(Transform thing, Vector3 normal) =>
        Maths.LookRotation(Vector3.Cross(thing.Right, normal), normal, Maths.FromTo(thing.Up, normal) * thing.Rotation);

    /// <summary>
    /// Turns vehicle and camera at once, without a routine.
    /// </summary>
    public void setCustomNormal(Vector3 normal)
    {
        Transform.Rotation = standingOn(Transform, normal);
        if (vehicleCamera) vehicleCamera.Rotation = standingOn(vehicleCamera, normal);
        changeNormal(normal);
    }

    public void rotateVehicleToLandSurface(Vector3 hitNormal)
    {
        // currentNormal already holds the goal of a running turn, so a repeated call for the same
        // floor does not start it over.
        if (!rotating || !Maths.Same(currentNormal, hitNormal)) startTurn(land(hitNormal));
    }

    public void rotateVehicleToRaycastDirection(Vector3 direction)
    {
        const float pause = 0.5f;
        if (rotating) return;
        Log.Write("ROTATE");
        if (lastTimeRotateVehicleToRaycastDirection > 0 && Time.Now < lastTimeRotateVehicleToRaycastDirection + pause) return;
        // Set before the floor is looked for, so a call that finds none also starts the pause.
        // After a call at 3.0 the next one counts from 3.5.
        lastTimeRotateVehicleToRaycastDirection = Time.Now;
        if (!findFloor(centre, direction, float.PositiveInfinity, out var hit)) return;

        addPreviousVelocityMagnitude = true;
        // Must come before arriveAt, which sets the velocity to zero.
        if (mainRigidbody.Velocity != Vector3.Zero) previousVelocityMagnitude = mainRigidbody.Velocity.Length();
        arriveAt(hit);
        startTurn(land(hit.Normal));
    }

    void startTurn(IEnumerator turn)
    {
        // Two turns at once would both write the same rotations.
        StopRoutine(rotateCoroutine);
        rotateCoroutine = StartRoutine(turn);
    }

    IEnumerator rotateToSurface(Vector3 normal, int rotationSpeed)
    {
        // Taken before the turn, while there is still a velocity to keep.
        var previousVelocity = mainRigidbody.Velocity;
        yield return turnTo(normal, rotationSpeed);
        if (conservateSpeed) mainRigidbody.Velocity = previousVelocity;
        conservateSpeed = false;
    }

    IEnumerator land(Vector3 normal)
    {
        yield return turnTo(normal, turnSpeed);
        // Switches the pull back on, in case it was paused for the turn.
        pauseDownForce(false);
        // A stored speed of 12 and an up of (0, 1, 0) add (0, -12, 0): the whole speed now goes
        // towards the floor, whatever its direction was.
        if (addPreviousVelocityMagnitude) mainRigidbody.Velocity -= currentNormal * previousVelocityMagnitude;
        addPreviousVelocityMagnitude = false;
    }

    IEnumerator turnTo(Vector3 normal, float speed)
    {
        rotating = true;
        // Up changes at the start, so pull and ground rays already aim at the new floor while the
        // body is still turning.
        changeNormal(normal);
        // Without a camera the rig is the vehicle itself, and the second rotation repeats the
        // first.
        var rig = vehicleCamera ? vehicleCamera : Transform;
        var (bodyFrom, bodyTo, rigFrom, rigTo) = (Transform.Rotation, standingOn(Transform, normal), rig.Rotation, standingOn(rig, normal));
        try
        {
            for (var share = 0f; share < 1;)
            {
                // At speed 2 and a delta of 0.125 each frame adds a quarter, so the turn takes
                // four frames.
                share += Time.Delta * speed;
                Transform.Rotation = Maths.Slerp(bodyFrom, bodyTo, share);
                rig.Rotation = Maths.Slerp(rigFrom, rigTo, share);
                mainRigidbody.AngularVelocity = Vector3.Zero;
                yield return null;
            }
        }
        finally
        {
            // In a finally block, so that it also runs if the routine is disposed midway; a flag
            // left set would keep the velocity at zero.
            rotating = false;
        }
    }

    // ---- switches and questions

    public override Vector3 getCurrentNormal() => currentNormal;
    /// <summary>
    /// Judges by currentNormal, not by the body's rotation, so it is true from the start of a turn
    /// back.
    /// </summary>
    public bool isUsingRegularGravity() => Maths.Same(currentNormal, regularGravity);
    public float getGravityForce() => gravityForce;
    public void setNewGravityForce(float newValue) => gravityForce = newValue;
    /// <summary>
    /// Needs OnStart to have run, since that records the force.
    /// </summary>
    public void setOriginalGravityForce() => gravityForce = originalGravityForce;
    public bool changeDriverGravityWhenGetsOffActive() => changeDriverGravityWhenGetsOff;
    public bool isGravityControlEnabled() => gravityControlEnabled;
    public void setGravityForcePausedState(bool state) => gravityForcePaused = state;
    /// <summary>
    /// The sense is reversed: true stops the pull. The end of land calls it with false.
    /// </summary>
    public void pauseDownForce(bool state) => useGravity = !state;
    /// <summary>
    /// Stores the pivot and returns nothing. Flights take their direction and steering axes from
    /// it.
    /// </summary>
    public void getCurrentCameraPivot(Transform newPivot) => pivot = newPivot;
}
