/*
 * Turns player input into forces on a body in each physics step, and hard contacts into damage.
 * changeControllerState starts or stops the loop; each turn of it casts for the ground, reads the
 * input in the camera's directions, applies a waiting push, and then either rolls the thing along
 * or pushes it through the air. The input methods move nothing themselves: they leave a push, a
 * brake flag or a run flag for the next step to read. The thing on show is hung below by
 * setControllerMesh and let go by removeControllerMesh.
 */
namespace Zelmar;

/// <summary>Rolls a loose thing about for whoever controls it. The thing hangs below it, and is its shape.</summary>
public class overrideController : Component
{
    public LayerMask layerMask;
    public float raycastDistance;

    /// <summary>Metres per second gained in each physics step on the ground.</summary>
    public float moveSpeedMultiplier;
    /// <summary>A force.</summary>
    public float airControlAmount;
    public float brakeForce = 5;
    public bool canRun;
    public float runSpeed;

    public bool canJump;
    /// <summary>For each kilogram, during one step; so is <see cref="impulseForce"/>.</summary>
    public float jumpPower;
    public float timeToJumpOnCollidingExit = 0.4f;
    public bool canImpulse;
    public float impulseForce;
    public float impulseCoolDown = 0.5f;

    /// <summary>It spins, and its grip takes it along.</summary>
    public bool useAngularVelocity;
    public float angularVelocityRotationSpeed = 100;
    public float angularVelocityRotationLerpSpeed = 5;
    public bool applyForceOnAngularVelocity;
    public float forceMultiplierOnAngularVelocity;

    // ---- ramming
    public bool damageObjectsEnabled;
    public float damageObjectsMultiplier;
    public bool ignoreShield;
    /// <summary>Metres per second.</summary>
    public float collisionForceLimit;
    public bool canActivateReactionSystemTemporally;
    public int damageReactionID = -1;
    public int damageTypeID = -1;

    public overrideInputManager overrideInput;
    /// <summary>Gives the input its directions; it should stay level.</summary>
    public Transform overrideCameraTransform;
    public Transform overrideCameraParentTransform;
    public Transform controllerMeshParent;
    public Transform raycastPosition;
    public Body mainRigidbody;

    // ---- state

    public bool controllerEnabled;
    public bool onGround;
    public bool runActive, braking;
    public float currentSpeed;
    public SceneObject controllerMesh;

    Vector3 moveInput;
    /// <summary>
    /// Holds one push, left by a jump or an impulse and used up by the next physics step. A second
    /// one before that step replaces the first instead of adding to it.
    /// </summary>
    Vector3? externalForceValue;
    /// <summary>
    /// Negative infinity lets the first impulse through without waiting for the cool-down.
    /// </summary>
    float lastTimeOnGround, lastTimeImpulse = float.NegativeInfinity;
    Routine updateCoroutine;

    protected override void OnCreate()
    {
        if (!mainRigidbody) mainRigidbody = GetComponent<Body>();
    }

    public void changeControllerState(bool state)
    {
        controllerEnabled = state;
        // The old loop ends before a new one may begin; otherwise two calls with true would leave
        // two loops, each adding its force in every step.
        stopUpdateCoroutine();
        braking = false;
        runActive = false;
        moveInput = Vector3.Zero;
        externalForceValue = null;
        mainRigidbody.Velocity = Vector3.Zero;
        mainRigidbody.IsKinematic = !state;
        if (state) updateCoroutine = StartRoutine(updateEachStep());
    }

    public void stopUpdateCoroutine() => StopRoutine(updateCoroutine);

    // ---- what it carries

    public SceneObject getControllerMesh() => controllerMesh;

    public void setControllerMesh(SceneObject mesh)
    {
        controllerMesh = mesh;
        mesh.Transform.SetParent(controllerMeshParent ? controllerMeshParent : Transform);
        mesh.GetOrAddComponent<parentAssignedSystem>().assignParent(SceneObject);
    }

    public void removeControllerMesh()
    {
        if (!controllerMesh) return;
        controllerMesh.Transform.SetParent(null);
        // The link goes at once, so that the released thing no longer names this object as its
        // parent. The var pattern also matches null, hence the second test.
        if (controllerMesh.GetComponent<parentAssignedSystem>() is var link && link) SceneObject.DestroyNow(link);
        controllerMesh = null;
    }

    // ---- rolling

    /// <summary>In physics steps, so that it is as quick at any frame rate.</summary>
    IEnumerator updateEachStep()
    {
        while (true)
        {
            yield return Wait.PhysicsStep;
            updateSystem();
        }
    }

    void updateSystem()
    {
        onGround = Physics.Raycast(raycastPosition.Position, -raycastPosition.Up, raycastDistance, layerMask, hitTriggers: false);
        if (onGround) lastTimeOnGround = Time.Now;

        var axisValues = overrideInput.getCustomMovementAxis();
        moveInput = overrideCameraTransform.Forward * axisValues.Y + overrideCameraTransform.Right * axisValues.X;
        var forceToApply = moveInput * (onGround ? moveSpeedMultiplier : airControlAmount);

        if (externalForceValue is { } push)
        {
            mainRigidbody.AddForce(push);
            // Sends the movement of this step through the air branch, and refuses another jump
            // until a later raycast finds ground.
            onGround = false;
            externalForceValue = null;
        }
        if (onGround) roll(runActive ? forceToApply * runSpeed : forceToApply);
        else mainRigidbody.AddForce(forceToApply);

        if (!braking) return;
        var (velocity, up) = (mainRigidbody.Velocity, overrideCameraTransform.Up);
        // Only the speed across the up axis is braked, so a fall goes on as before. With
        // brakeForce 5 and a Time.Delta of 0.02 s a tenth is taken: (10, -3, 0) becomes (9, -3, 0)
        // when up is (0, 1, 0).
        mainRigidbody.Velocity = Maths.Lerp(velocity, up * Vector3.Dot(velocity, up), Time.Delta * brakeForce);
    }

    void roll(Vector3 force)
    {
        currentSpeed = mainRigidbody.Velocity.Length();
        if (force == Vector3.Zero) return;
        if (useAngularVelocity)
        {
            // The axle lies across the way. For a force along (0, 0, 1) and up (0, 1, 0) the cross
            // product points to (-1, 0, 0), and the minus sign below then puts the spin about (1,
            // 0, 0).
            var alongAxle = Maths.LookRotation(Vector3.Cross(force, overrideCameraTransform.Up), Transform.Up);
            Transform.Rotation = Maths.Lerp(Transform.Rotation, alongAxle, Time.Delta * angularVelocityRotationLerpSpeed);
            mainRigidbody.AngularVelocity = Transform.Forward * -angularVelocityRotationSpeed;
            // Without applyForceOnAngularVelocity the force becomes zero, and the spin alone has
            // to move the thing.
            force *= applyForceOnAngularVelocity ? forceMultiplierOnAngularVelocity : 0;
        }
        mainRigidbody.AddForce(force, ForceMode.VelocityChange);
    }

    protected override void OnContactEnter(Contact contact)
    {
        var speed = contact.RelativeVelocity.Length();
        // A speed exactly at the limit does nothing. With a limit of 5 and a multiplier of 2, a
        // contact at 8 m/s passes on 16.
        if (!damageObjectsEnabled || speed <= collisionForceLimit || contact.Points is not [var currentContact, ..]) return;
        applyDamage.checkHealth(SceneObject, contact.Collider.SceneObject, speed * damageObjectsMultiplier, currentContact.Normal,
            currentContact.Point, SceneObject, damageConstant: false, searchClosestWeakSpot: true, ignoreShield,
            ignoreDamageInScreen: false, canActivateReactionSystemTemporally, damageReactionID, damageTypeID);
    }

    // ---- the controls

    public void inputJump()
    {
        if (canJump && onGround && Time.Now < lastTimeOnGround + timeToJumpOnCollidingExit)
            externalForceValue = overrideCameraTransform.Up * (mainRigidbody.Mass * jumpPower);
    }

    public void inputImpulse()
    {
        if (!canImpulse || Time.Now <= lastTimeImpulse + impulseCoolDown) return;
        lastTimeImpulse = Time.Now;
        // moveInput comes from the latest physics step. Near zero it gives no usable direction, so
        // the push follows the camera parent instead.
        var direction = moveInput.Length() < 0.1f ? overrideCameraParentTransform.Forward : moveInput.Normalized;
        externalForceValue = direction * (impulseForce * mainRigidbody.Mass);
    }

    /// <summary>
    /// Braking can begin only on the ground, so a press in the air is lost. Once begun, it lasts
    /// through a jump until this is called again or the controller is switched.
    /// </summary>
    public void inputSetBrakeState(bool state) => braking = state && onGround;
    public void inputRunState(bool state) => runActive = state && canRun;
}
