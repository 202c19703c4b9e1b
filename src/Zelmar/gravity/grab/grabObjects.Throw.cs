/*
 * Turns a held object into a pushed, thrown or gravity-changed one. addForceToLaunchObject()
 * builds the charge call by call, launchObject() then chooses between a plain push and a charged
 * throw, and checkGrabbedObjectAction() acts at once without a charge. Each release goes through
 * letGoOfBody(), and the force or gravity follows only when that yields a body.
 */
namespace Zelmar;

/// <summary>Charging a throw, and sending a thing on its way.</summary>
public partial class grabObjects
{
    public bool takeObjectMassIntoAccountOnThrowEnabled;
    public float objectMassDividerOnThrow = 1;

    float customThrowDivider;

    public void addForceToLaunchObject()
    {
        if (!regularObject || currentGrabMode != grabMode.powers) return;
        // Tested before charge() runs, so the slider and particles reflect the charge reached by
        // earlier calls.
        if (isCharged)
        {
            if (useLoadThrowParticles) show(particles.ElementAtOrDefault(chargeEffect), true);
            setPowerSliderState(true);
        }

        charge();
    }

    public void setPowerSliderState(bool state)
    {
        if (powerSlider) show(powerSlider.SceneObject, state);
    }

    public void launchObject()
    {
        var currentObjectToThrow = objectHeld;
        if (!letGoOfBody()) return;

        if (currentGrabMode != grabMode.powers || !isCharged)
        {
            pushDropped(currentObjectToThrow);
            return;
        }

        if (useLoadThrowParticles && grabZoneTransform)
            spawnEffect(launchEffect, grabZoneTransform.Position, mainCameraTransform.Rotation, parent: null);
        throwCharged(currentObjectToThrow);
    }

    public override void addForceToThrownRigidbody(SceneObject objectToThrow, float force)
    {
        var direction = throwDirection();
        foreach (var body in objectToThrow.GetComponentsInChildren<Body>())
        {
            if (body.IsKinematic || !body.GetComponent<Collider>() && !body.GetComponentInChildren<grabObjectParent>()) continue;

            // A positive customThrowDivider wins, then the mass setting decides. With force 100
            // and mass 4, a custom divider of 5 gives 20; without one, the mass setting with
            // divider 2 gives 100 / (4 * 2) = 12.5, and with neither it is 100 * 4 = 400.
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
        // Worked out before the next line clears the carry flag. The flag counts for one throw
        // only, so a later one follows the aim.
        var isPutDown = carryingPhysicalObjectPreviously && !isFirstPersonActive() && holdTimer < minTimeToIncreaseThrowForce;
        carryingPhysicalObjectPreviously = false;
        return isPutDown || !mainCameraTransform ? Transform.Forward : aimedDirection;
    }

    // ---- firing a power while holding

    public void checkGrabbedObjectAction()
    {
        // In powers mode the vehicle test comes after letGoOfBody(), so a vehicle is still
        // released but gets no gravity of its own.
        if (currentGrabMode == grabMode.realistic) throwRealisticGrabbedObject();
        else if (changeGravityObjectsEnabled && objectHeldRigidbody && letGoOfBody() is var body && body && !objectIsVehicle)
            giveOwnGravity(body);
    }

    public void throwRealisticGrabbedObject()
    {
        var wasRegular = regularObject;
        var body = letGoOfBody();
        if (body && wasRegular) throwWithFixedPower(body);
    }
}
