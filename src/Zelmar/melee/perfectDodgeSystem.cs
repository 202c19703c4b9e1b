/*
 * Turns a dodge into a slowdown of characters that lasts a few seconds. Both activate methods end
 * in checkState, which turns down calls that come too soon, fills the list for a whole-scene
 * dodge, slows the listed characters and, if so set, the main player. A private flag tells
 * checkState that a character was listed by hand, and it lasts for one call. The routine that
 * times the slowdown is also the sign that the state is active.
 */
namespace Zelmar;

/// <summary>The reward for a dodge at the last moment: everybody slows down for a while.</summary>
public class perfectDodgeSystem : Component
{
    /// <summary>One dodge may slip past several blows; they count as one for that long.</summary>
    const float sameDodgeTime = 0.5f;

    public bool perfectDogdeEnabled = true;
    public string characterStateAffectedName = "Character Slow Down Velocity";
    public float slowDownSpeedOnCharacters = 0.2f;
    public float slowDownSpeedDurationOnCharacters = 4;
    public bool activateSlowDownOnMainPlayer;
    public float slowDownSpeedOnPlayer = 0.8f;
    public float slowDownSpeedDurationOnPlayer = 2;
    public bool useCoolDown;
    public float coolDownAmount;

    public bool useEventsOnStateChange;
    public EventList eventOnPerfectDodgeEnabled = new();
    public EventList eventOnPerfectDodgeDisabled = new();
    public bool showDebugPrint;

    public playerController mainPlayerController;

    public bool perfectDodgeActive => perfectDodgeCoroutine is { IsRunning: true };

    readonly List<playerComponentsManager> AIPlayerControllerList = new();
    /// <summary>
    /// Minus infinity makes the time since the last dodge infinite, so the first one passes any
    /// cool-down.
    /// </summary>
    float lastTimePerfectDodgeActive = float.NegativeInfinity;
    bool checkingSingleCharacterActive;
    Routine perfectDodgeCoroutine, ownSlowing;

    public void activatePerfectDodge()
    {
        if (showDebugPrint) Log.Write("activating perfect dodge state");
        checkState();
    }

    public void activatePerfectDodgeToCharacter(SceneObject character)
    {
        if (showDebugPrint) Log.Write("activating perfect dodge state to single character");
        var hub = character ? character.GetComponent<playerComponentsManager>() : null;
        if (!hub) return;

        if (!AIPlayerControllerList.Contains(hub)) AIPlayerControllerList.Add(hub);
        checkingSingleCharacterActive = true;
        checkState();
    }

    public void checkState()
    {
        // The flag is read and cleared before the return below, so a refused call can't make the
        // next whole-scene dodge skip its search.
        var wholeScene = !checkingSingleCharacterActive;
        checkingSingleCharacterActive = false;

        var sinceLast = Time.Now - lastTimePerfectDodgeActive;
        // With no cool-down, a dodge 0.3 seconds after the last is dropped while the state runs,
        // but one after 1 second passes and starts the time afresh. With a cool-down of 6, calls
        // are dropped until 6 seconds have gone. Refused calls leave the time stamp alone, so they
        // don't prolong the wait.
        if (!perfectDogdeEnabled || perfectDodgeActive && sinceLast < sameDodgeTime || useCoolDown && sinceLast < coolDownAmount) return;
        lastTimePerfectDodgeActive = Time.Now;

        if (wholeScene)
        {
            AIPlayerControllerList.Clear();
            AIPlayerControllerList.AddRange(SceneObject.FindComponents<playerComponentsManager>());
        }
        slowDownCharacters();

        if (activateSlowDownOnMainPlayer && mainPlayerController)
        {
            StopRoutine(ownSlowing);
            ownSlowing = KeepOn(Wait.Seconds(slowDownSpeedDurationOnPlayer),
                on => mainPlayerController.bodyPace.Hold(this, slowDownSpeedOnPlayer, on));
        }

        // The old wait is stopped first, or it could run out in the middle of the new one.
        stopActivatePerfectDodgeCoroutine();
        perfectDodgeCoroutine = KeepOn(Wait.Seconds(slowDownSpeedDurationOnCharacters), checkEventsOnStateChange);
    }

    /// <summary>The dodger is among them: it is spared by not having that state.</summary>
    void slowDownCharacters()
    {
        // Characters may have been destroyed since they were listed, so dead entries go before the
        // loop uses them.
        AIPlayerControllerList.RemoveAll(static hub => !hub);
        for (var i = AIPlayerControllerList.Count - 1; i >= 0; i--)
        {
            var properties = AIPlayerControllerList[i].getCharacterPropertiesSystem();
            if (properties)
                properties.activateStateAffected(characterStateAffectedName, slowDownSpeedDurationOnCharacters, slowDownSpeedOnCharacters);
        }
    }

    public void stopActivatePerfectDodgeCoroutine() => StopRoutine(perfectDodgeCoroutine);

    public void checkEventsOnStateChange(bool state)
    {
        if (useEventsOnStateChange) (state ? eventOnPerfectDodgeEnabled : eventOnPerfectDodgeDisabled).Invoke();
    }
}
