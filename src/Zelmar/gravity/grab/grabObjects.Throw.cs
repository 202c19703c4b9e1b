namespace Zelmar;

/// <summary>Charging a throw, and sending a thing on its way.</summary>
public partial class grabObjects
{
    /// <summary>The charge above which letting go is a throw.</summary>
    public float minTimeToIncreaseThrowForce = 300;
    public float increaseThrowForceSpeed = 1500;
    public float maxThrowForce = 3500;
    public float extraThorwForce = 10;
    public ForceMode powerForceMode;
    public Slider powerSlider;
    public bool takeObjectMassIntoAccountOnThrowEnabled;
    public float objectMassDividerOnThrow = 1;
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

    Vector3 throwObjectDirection;
    float customThrowDivider;

    public void addForceToLaunchObject()
    {
        if (!regularObject || currentGrabMode != grabMode.powers) return;
        if (holdTimer > minTimeToIncreaseThrowForce)
        {
            if (useLoadThrowParticles) show(particles.ElementAtOrDefault(chargeEffect), true);
            setPowerSliderState(true);
        }

        if (holdTimer < maxThrowForce) holdTimer += increaseThrowForceSpeed * Time.Delta;
        if (powerSlider) powerSlider.Value = holdTimer;
    }

    public void setPowerSliderState(bool state)
    {
        if (powerSlider) show(powerSlider.SceneObject, state);
    }

    public void launchObject()
    {
        var currentObjectToThrow = objectHeld;
        if (!letGoOfBody()) return;

        if (currentGrabMode == grabMode.powers && holdTimer > minTimeToIncreaseThrowForce)
        {
            throwCharged(currentObjectToThrow);
        }
        else if (useForceWhenObjectDropped)
        {
            var (pushes, force) = isFirstPersonActive()
                ? (useForceWhenObjectDroppedOnFirstPerson, forceWhenObjectDroppedOnFirstPerson)
                : (useForceWhenObjectDroppedOnThirdPerson, forceWhenObjectDroppedOnThirdPerson);
            if (pushes) addForceToThrownRigidbody(currentObjectToThrow, force);
        }
    }

    /// <summary>Drops, and gives the body that is free now, if any.</summary>
    Body letGoOfBody()
    {
        var body = objectHeldRigidbody;
        dropObject();
        return holdsSomething ? null : body;
    }

    void throwCharged(SceneObject thrown)
    {
        thrown.GetOrAddComponent<launchedObjects>().setCurrentPlayerAndCollider(SceneObject, mainCollider);
        if (useLoadThrowParticles && grabZoneTransform)
            spawnEffect(launchEffect, grabZoneTransform.Position, mainCameraTransform.Rotation, parent: null);

        if (!thrown.GetComponent<CharacterJoint>()) holdTimer += extraThorwForce;
        checkJointsInObject(thrown, holdTimer);
    }

    /// <summary>A limb is thrown with its whole body.</summary>
    public void checkJointsInObject(SceneObject objectToThrow, float force)
    {
        for (var joint = objectToThrow.GetComponent<CharacterJoint>(); joint
            && joint.ConnectedBody; joint = objectToThrow.GetComponent<CharacterJoint>())
            objectToThrow = joint.ConnectedBody.SceneObject;
        addForceToThrownRigidbody(objectToThrow, force);
    }

    public void addForceToThrownRigidbody(SceneObject objectToThrow, float force)
    {
        var direction = throwDirection();
        foreach (var body in objectToThrow.GetComponentsInChildren<Body>())
        {
            if (body.IsKinematic || !body.GetComponent<Collider>() && !body.GetComponentInChildren<grabObjectParent>()) continue;

            var amount =
                customThrowDivider > 0 ? force / customThrowDivider :
                takeObjectMassIntoAccountOnThrowEnabled
                    ? force / (body.Mass * (objectMassDividerOnThrow > 0 ? objectMassDividerOnThrow : 1)) :
                force * body.Mass;
            body.AddForce(direction * amount, powerForceMode);
            checkIfEnableNoiseOnCollision(objectToThrow, MathF.Abs(amount));
        }
    }

    Vector3 throwDirection()
    {
        var isPutDown = carryingPhysicalObjectPreviously && !isFirstPersonActive() && holdTimer < minTimeToIncreaseThrowForce;
        carryingPhysicalObjectPreviously = false;
        if (isPutDown || !mainCameraTransform) return Transform.Forward;
        return useThrowObjectsLayer && throwObjectDirection != Vector3.Zero ? throwObjectDirection : mainCameraTransform.Forward;
    }

    void aimThrow()
    {
        throwObjectDirection = Vector3.Zero;
        if (!useThrowObjectsLayer || !objectHeld || !mainCameraTransform) return;

        var forward = throwObjectDirection = mainCameraTransform.Forward;
        var from = carryingPhysicalObject ? mainCameraTransform.Position : objectHeld.Transform.Position;
        var nearest = float.PositiveInfinity;
        foreach (var hit in Physics.RaycastAll(from, forward, layerMask: throwObjectsLayerToCheck, hitTriggers: false))
        {
            if (hit.Distance >= nearest || hit.Collider.Transform.IsBelow(objectHeld.Transform)
                || hit.Collider.Transform.IsBelow(Transform)) continue;
            nearest = hit.Distance;
            throwObjectDirection = (hit.Point - objectHeld.Transform.Position).Normalized;
        }
    }

    public void checkIfEnableNoiseOnCollision(SceneObject thrown, float speed)
    {
        var noise = launchedObjectsCanMakeNoise && speed >= minObjectSpeedToActivateNoise ? thrown.GetComponent<noiseSystem>() : null;
        if (noise) noise.useNoise = true;
    }

    // ---- firing a power while holding

    public void checkGrabbedObjectAction()
    {
        if (currentGrabMode == grabMode.realistic) throwRealisticGrabbedObject();
        else if (changeGravityObjectsEnabled && objectHeldRigidbody) giveOwnGravity();
    }

    void giveOwnGravity()
    {
        var body = letGoOfBody();
        if (!body || objectIsVehicle) return;

        if (Layers.Find(layerForCustomGravityObject) is >= 0 and var ownLayer) body.SceneObject.Layer = ownLayer;
        body.SceneObject.GetOrAddComponent<artificialObjectGravity>().enableGravity(gravityObjectsLayer, highFrictionMaterial,
            mainCameraTransform.Forward);
    }

    public void throwRealisticGrabbedObject()
    {
        var wasRegular = regularObject;
        var body = letGoOfBody();
        if (!body || !wasRegular) return;

        body.AddForce(mainCameraTransform.Forward * throwPower * body.Mass, realisticForceMode);
        checkIfEnableNoiseOnCollision(body.SceneObject, throwPower * body.Mass);
    }
}
