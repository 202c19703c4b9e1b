namespace Zelmar;

/// <summary>How heavy a thing is to whoever grabs it, and what happens then.</summary>
public class grabObjectProperties : Component
{
    public bool objectUsesWeight = true;
    /// <summary>Kilograms, against the strength of who grabs.</summary>
    public float objectWeight;
    public bool useExtraGrabDistance;
    public float extraGrabDistance;
    public bool useCustomMassToThrow;
    public float customMassToThrow;
    public float customObjectMassDividerOnThrow = 1;

    public bool useEventsOnGrabObject;
    public EventList eventOnGrabObject = new();
    public bool useEventsOnDropObject;
    public EventList eventOnDropObject = new();
    public bool useEventToSetPlayer;
    public eventParameters.eventToCallWithGameObject eventToSetPlayer = new();

    public Collider mainTrigger;

    public float getObjectWeight() => objectUsesWeight ? objectWeight : 0;
    public float getExtraGrabDistance() => useExtraGrabDistance ? extraGrabDistance : 0;
    public Collider getMainTrigger() => mainTrigger;

    /// <summary>What a throw's force is divided by; 0 where the body's own mass decides.</summary>
    public float getThrowDivider() =>
        useCustomMassToThrow && customMassToThrow > 0
            ? customMassToThrow * (customObjectMassDividerOnThrow > 0 ? customObjectMassDividerOnThrow : 1) : 0;

    public void checkEventsOnGrabObject()
    {
        if (useEventsOnGrabObject) eventOnGrabObject.Invoke();
    }

    public void checkEventsOnDropObject()
    {
        if (useEventsOnDropObject) eventOnDropObject.Invoke();
    }

    public void checkEventToSetPlayer(SceneObject player)
    {
        if (useEventToSetPlayer) eventToSetPlayer.Invoke(player);
    }
}
