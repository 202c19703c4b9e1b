/*
 * Turns a held thing into a thrown one, with a charge and an aim shared by the different throws.
 * charge raises holdTimer frame by frame, and throwCharged passes it on as the force. aimThrow has
 * to run while the thing is still held, because it measures from its position; letGoOfBody then
 * frees it and returns the body for throwWithFixedPower or giveOwnGravity. Charged throws and drop
 * pushes end in addForceToThrownRigidbody, where the subclass decides how the force is applied.
 */
namespace Zelmar;

/// <summary>The ways in which a held thing is sent off: with a charge, with a push, with a fixed power, or with a gravity.</summary>
public partial class objectHolder
{
    /// <summary>The charge above which letting go is a throw.</summary>
    public float minTimeToIncreaseThrowForce = 300;
    /// <summary>
    /// Force gained per second of charging. From zero, 1500 per second passes the threshold of 300
    /// after 0.2 seconds and reaches 3500 after about 2.3.
    /// </summary>
    public float increaseThrowForceSpeed = 1500;
    public float maxThrowForce = 3500;
    public float extraThorwForce = 10;
    public ForceMode powerForceMode;
    public Slider powerSlider;
    /// <summary>A throw goes to the point that the camera looks at.</summary>
    public bool useThrowObjectsLayer = true;
    public LayerMask throwObjectsLayerToCheck;

    public float throwPower;
    public ForceMode realisticForceMode;

    public bool useForceWhenObjectDropped;
    public bool useForceWhenObjectDroppedOnFirstPerson;
    public bool useForceWhenObjectDroppedOnThirdPerson;
    public float forceWhenObjectDroppedOnFirstPerson;
    public float forceWhenObjectDroppedOnThirdPerson;

    /// <summary>Firing a power makes the held thing fall the way the camera looks.</summary>
    public bool changeGravityObjectsEnabled = true;
    public LayerMask gravityObjectsLayer;
    public string layerForCustomGravityObject;
    public PhysicsMaterial highFrictionMaterial;

    public bool launchedObjectsCanMakeNoise;
    public float minObjectSpeedToActivateNoise;

    /// <summary>The charge, a force.</summary>
    public float holdTimer;

    protected Vector3 throwObjectDirection;

    protected bool isCharged => holdTimer > minTimeToIncreaseThrowForce;
    /// <summary>
    /// A zero throwObjectDirection means that no aim was worked out, and the camera's forward takes
    /// its place.
    /// </summary>
    protected Vector3 aimedDirection =>
        useThrowObjectsLayer && throwObjectDirection != Vector3.Zero ? throwObjectDirection : mainCameraTransform.Forward;

    public abstract void addForceToThrownRigidbody(SceneObject objectToThrow, float force);

    protected void charge()
    {
        // The limit is tested before the step is added, so the last step may end a little above
        // it: 3490 plus 1500 * 0.02 gives 3520.
        if (holdTimer < maxThrowForce) holdTimer += increaseThrowForceSpeed * Time.Delta;
        if (powerSlider) powerSlider.Value = holdTimer;
    }

    /// <summary>
    /// The ray starts at the camera or at the thing, but the resulting direction runs from the
    /// thing to the hit point. Without a usable hit it stays the camera's forward.
    /// </summary>
    protected void aimThrow(bool fromCamera)
    {
        throwObjectDirection = Vector3.Zero;
        if (!useThrowObjectsLayer || !objectHeld || !mainCameraTransform) return;

        var forward = throwObjectDirection = mainCameraTransform.Forward;
        var from = fromCamera ? mainCameraTransform.Position : objectHeld.Transform.Position;
        var nearest = float.PositiveInfinity;
        foreach (var hit in Physics.RaycastAll(from, forward, layerMask: throwObjectsLayerToCheck, hitTriggers: false))
        {
            // Colliders of the held thing and of its holder are passed over, or the throw would
            // aim at itself. Of the rest the nearest wins, whatever order the hits come in.
            if (hit.Distance >= nearest || hit.Collider.Transform.IsBelow(objectHeld.Transform)
                || hit.Collider.Transform.IsBelow(holder.Transform)) continue;
            nearest = hit.Distance;
            throwObjectDirection = (hit.Point - objectHeld.Transform.Position).Normalized;
        }
    }

    /// <summary>Drops, and gives the body that is free now, if any.</summary>
    protected Body letGoOfBody()
    {
        // The body is read before the drop, since forgetHeldObject clears the field. If something
        // is still held afterwards the result is null, so that a caller has nothing to push.
        var body = objectHeldRigidbody;
        dropObject();
        return holdsSomething ? null : body;
    }

    protected void throwCharged(SceneObject thrown)
    {
        thrown.GetOrAddComponent<launchedObjects>().setCurrentPlayer(holder);
        // The bonus goes into holdTimer itself, so 1500 becomes 1510; a jointed limb gets the bare
        // charge.
        if (!thrown.GetComponent<CharacterJoint>()) holdTimer += extraThorwForce;
        checkJointsInObject(thrown, holdTimer);
    }

    /// <summary>A limb is thrown with its whole body.</summary>
    public void checkJointsInObject(SceneObject objectToThrow, float force)
    {
        // Climbs from joint to connected body, for instance hand, arm, chest, and stops at the
        // first object without a joint or with a joint connected to nothing.
        for (var joint = objectToThrow.GetComponent<CharacterJoint>(); joint
            && joint.ConnectedBody; joint = objectToThrow.GetComponent<CharacterJoint>())
            objectToThrow = joint.ConnectedBody.SceneObject;
        addForceToThrownRigidbody(objectToThrow, force);
    }

    protected void pushDropped(SceneObject dropped)
    {
        var (pushes, force) = isFirstPersonActive()
            ? (useForceWhenObjectDroppedOnFirstPerson, forceWhenObjectDroppedOnFirstPerson)
            : (useForceWhenObjectDroppedOnThirdPerson, forceWhenObjectDroppedOnThirdPerson);
        if (useForceWhenObjectDropped && pushes) addForceToThrownRigidbody(dropped, force);
    }

    protected void throwWithFixedPower(Body body)
    {
        // Multiplied by mass: a power of 10 on a mass of 2 gives 20, and the noise check below
        // compares that same 20 with its minimum.
        body.AddForce(mainCameraTransform.Forward * throwPower * body.Mass, realisticForceMode);
        checkIfEnableNoiseOnCollision(body.SceneObject, throwPower * body.Mass);
    }

    protected void giveOwnGravity(Body body)
    {
        // An existing component is reused, so repeated shots do not stack several gravities on one
        // body.
        var gravity = body.SceneObject.GetOrAddComponent<artificialObjectGravity>();
        gravity.moveToLayer(layerForCustomGravityObject);
        gravity.enableGravity(gravityObjectsLayer, highFrictionMaterial, mainCameraTransform.Forward);
    }

    public void checkIfEnableNoiseOnCollision(SceneObject thrown, float speed)
    {
        var noise = launchedObjectsCanMakeNoise && speed >= minObjectSpeedToActivateNoise ? thrown.GetComponent<noiseSystem>() : null;
        if (noise) noise.useNoise = true;
    }
}
