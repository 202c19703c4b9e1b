/*
 * Turns the press, hold and release of an ability into configurable events behind switches. A
 * press notes its time and clears the hold mark; hold and release measure from that time to decide
 * what to raise. So useAbilityPressDown has to come before the other two, or they measure from an
 * older press. The remaining overrides pass changes of the ability's state on to their events.
 */
namespace Zelmar;

/// <summary>An ability made of nothing but events.</summary>
public class customAbilitySystem : abilityInfo
{
    public bool useEventOnPressDown;
    public EventList eventOnPressDown = new();

    public bool useEventOnPressHold;
    public EventList eventOnPressHold = new();
    public bool useDelayTimeToUseEventOnPressHold;
    public float delayTimeToUseEventOnPressHold;
    /// <summary>After the delay; the release then tells nobody.</summary>
    public bool useEventOnPressHoldJustOnce;

    public bool useEventOnPressUp;
    public EventList eventOnPressUp = new();
    public bool useDelayTimeToUseEventOnPressUp;
    public float delayTimeToUseEventOnPressUp;
    /// <summary>Tells a short press from a long one.</summary>
    public bool useEventOnPressUpBeforeAndAfter;
    public EventList eventOnPressUpBefore = new();
    public EventList eventOnPressUpAfter = new();
    public float delayTimeToUseEventOnPressUpBefore;
    public float delayTimeToUseEventOnPressUpAfter;

    public bool useEventOnUpdateAbilityState;
    public EventList eventOnUpdateAbilityState = new();
    public bool useEventOnEnableAbility;
    public EventList eventOnEnableAbility = new();
    public bool useEventOnDisableAbility;
    public EventList eventOnDisableAbility = new();
    public bool useEventOnDeactivateAbility;
    public EventList eventOnDeactivateAbility = new();

    public bool showDebugPrint;

    float lastTimePressDownUsed;
    bool eventTriggeredOnPressHold;

    float heldFor => Time.Now - lastTimePressDownUsed;

    public override void updateAbilityState() => raise(useEventOnUpdateAbilityState, eventOnUpdateAbilityState);
    public override void enableAbility() => raise(useEventOnEnableAbility, eventOnEnableAbility);
    public override void disableAbility() => raise(useEventOnDisableAbility, eventOnDisableAbility);
    public override void deactivateAbility() => raise(useEventOnDeactivateAbility, eventOnDeactivateAbility);

    public override void useAbilityPressDown()
    {
        raise(useEventOnPressDown, eventOnPressDown);
        lastTimePressDownUsed = Time.Now;
        eventTriggeredOnPressHold = false;
        checkUseEventOnUseAbility();
        if (showDebugPrint) Log.Write("down");
    }

    public override void useAbilityPressHold()
    {
        if (!useEventOnPressHold) return;
        if (useDelayTimeToUseEventOnPressHold)
        {
            // With a delay of 0.5, a hold of 0.5 raises nothing yet and one of 0.6 does. Unless it
            // is to happen just once, the event is then raised again on each further call.
            if (useEventOnPressHoldJustOnce && eventTriggeredOnPressHold || heldFor <= delayTimeToUseEventOnPressHold) return;
            eventTriggeredOnPressHold = useEventOnPressHoldJustOnce;
        }
        eventOnPressHold.Invoke();
    }

    public override void useAbilityPressUp()
    {
        // The hold mark is set only where the hold delay is in use, so without that delay
        // useEventOnPressHoldJustOnce changes nothing here.
        if (!useEventOnPressUp || useEventOnPressHoldJustOnce && eventTriggeredOnPressHold) return;

        // The split form replaces eventOnPressUp. With 0.3 before and 1 after, a press of 0.2
        // raises the first event, one of 1.2 the second, and one of 0.5 neither.
        if (!useEventOnPressUpBeforeAndAfter)
            raise(!useDelayTimeToUseEventOnPressUp || heldFor > delayTimeToUseEventOnPressUp, eventOnPressUp);
        else if (heldFor < delayTimeToUseEventOnPressUpBefore) eventOnPressUpBefore.Invoke();
        else if (heldFor > delayTimeToUseEventOnPressUpAfter) eventOnPressUpAfter.Invoke();
        if (showDebugPrint) Log.Write("up");
    }
}
