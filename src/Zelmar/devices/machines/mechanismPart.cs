namespace Zelmar;

/// <summary>A rotor. It turns by itself, or once a gear has been put in and turned until its teeth bite.</summary>
public class mechanismPart : Component
{
    const int needsGear = 1;
    /// <summary>Degrees between two teeth that still fit.</summary>
    const float play = 10;

    public bool enableRotation;
    /// <summary>0: it turns by itself; 1: it needs the gear.</summary>
    public int mechanimType;
    public Vector3 rotateDirection;
    public float rotationSpeed = 10;
    /// <summary>A gear is in, and is being turned.</summary>
    public bool gearActivated;
    public bool rotatoryGearEngaged;
    public SceneObject rotor, gear;
    public grabbedObjectState currentGrabbedObject;
    public electronicDevice electronicDeviceManager;

    protected override void OnStart()
    {
        if (!electronicDeviceManager) electronicDeviceManager = GetComponent<electronicDevice>();
    }

    protected override void OnFrame()
    {
        if (!enableRotation) return;
        if (mechanimType != needsGear)
        {
            turnRotor();
            return;
        }
        if (!gear) return;
        if (rotatoryGearEngaged)
        {
            gear.Transform.Rotate(Vector3.Forward, rotationSpeed * Time.Delta);
            turnRotor();
        }
        if (gearActivated) checkTeeth();
    }

    void turnRotor()
    {
        if (rotor) rotor.Transform.Rotate(-rotateDirection * (rotationSpeed * Time.Delta));
    }

    void checkTeeth()
    {
        var wheel = gear.Transform;
        if (MathF.Abs(Maths.SignedAngle(wheel.Up, Transform.Up, wheel.Forward)) >= play) return;
        currentGrabbedObject = gear.GetComponent<grabbedObjectState>();
        if (currentGrabbedObject && currentGrabbedObject.currentHolder) ZLM_Utils.dropObject(currentGrabbedObject.currentHolder, gear);
        gear.Tag = "Untagged";
        gearActivated = false;
        rotatoryGearEngaged = true;
        if (electronicDeviceManager) electronicDeviceManager.unlockObject();
    }

    public void setVelocity(float newVelocity) => rotationSpeed = newVelocity;
    public void setEnableRotationState(bool state) => enableRotation = state;

    /// <summary>From now on the gear can be held and turned.</summary>
    public void setGearActivatedState(bool state)
    {
        gearActivated = state;
        var wheel = gear ? gear.GetComponent<rotatoryGear>() : null;
        if (!wheel) return;
        wheel.setRotationEnabledState(true);
        gear.Tag = "box";
    }
}
