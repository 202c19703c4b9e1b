/*
 * Keeps one switch, turned over by a press, and raises the matching event at each accepted call;
 * setStealthModeTimeLimit can switch it off after timeLimit.
 */
namespace Zelmar;

/// <summary>Switches stealth on and off. What that means is up to its two events.</summary>
public class playerStealthSystem : abilityInfo
{
    public bool stealthModeEnabled = true;
    public bool stealthModeActive;
    public EventList eventToActivateStealthMode = new();
    public EventList eventToDeactivateStealthMode = new();

    LaterCall limit;

    public override void enableAbility() => stealthModeEnabled = true;

    public override void disableAbility()
    {
        // Comes before the flag is cleared, since setStealthModeState does nothing once
        // stealthModeEnabled is false and the end event would be lost.
        deactivateAbility();
        stealthModeEnabled = false;
    }

    public override void deactivateAbility()
    {
        // setStealthModeState raises its event even if nothing changes, hence the test.
        if (stealthModeActive) setStealthModeState(false);
    }

    public override void useAbilityPressDown()
    {
        setStealthModeState(!stealthModeActive);
        checkUseEventOnUseAbility();
    }

    public void setStealthModeState(bool state)
    {
        if (!stealthModeEnabled) return;
        stealthModeActive = state;
        (state ? eventToActivateStealthMode : eventToDeactivateStealthMode).Invoke();
    }

    public void setStealthModeTimeLimit()
    {
        // Only one call may be pending, so a new limit counts from now.
        stopSetStealthModeTimeLimit();
        limit = CallLater(timeLimit, () => setStealthModeState(false));
    }

    public void stopSetStealthModeTimeLimit() => limit?.Cancel();
}
