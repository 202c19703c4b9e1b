/*
 * Arms a short watch for the ground when the roll input is pressed in the air, and fires the roll
 * event for the current view if the ground comes near in time. inputActivateRollOnLanding filters
 * the press and starts watchGround, which casts a ray down from the character each frame until its
 * duration is over. setChecking mirrors the watch into the controller's checkFallStatePaused.
 * Letting go of the input in the air stops the watch early.
 */
namespace Zelmar;

/// <summary>A roll that is asked for just before the ground: the press arms a short watch for it.</summary>
public class rollOnLandingSystem : Component
{
    public bool rollOnlandingEnabled = true;
    public float rollOnLandingCheckDuration;
    /// <summary>The roll does not begin sooner after the press.</summary>
    public float eventsOnRollLandingDelay;
    public float distanceFromGroundToActivateRollOnLanding = 1;
    public float minWaitToActivateRollOnLandingInput = 0.5f;
    public LayerMask raycastLayermask;
    /// <summary>After too long a fall there is no rolling it off.</summary>
    public bool useMaxTimeOnAirToActivateRollOnLanding;
    public float maxTimeOnAirToActivateRollOnLanding;
    public bool showDebugPrint;

    public EventList eventsOnRollOnLandingThirdPerson = new();
    public EventList eventsOnRollOnLandingFirstPerson = new();

    public playerController mainPlayerController;
    public Transform playerTransform;

    public bool rollOnLandingCheckActive;
    public bool cancelCheckRollOnLandingOnceActive;
    Routine check;
    /// <summary>
    /// Minus infinity lets the first press pass the minimum wait.
    /// </summary>
    float lastTimeRollOnLandingInputActive = float.NegativeInfinity;
    float lastTimeCancelCheckRoll;

    public void inputActivateRollOnLanding()
    {
        if (cancelCheckRollOnLandingOnceActive)
        {
            // A cancel blocks presses for 0.7 seconds; the first press after that clears the flag
            // and goes on as usual.
            if (Time.Now <= lastTimeCancelCheckRoll + 0.7f) return;
            cancelCheckRollOnLandingOnceActive = false;
        }
        if (!rollOnlandingEnabled || mainPlayerController.playerOnGround ||
            Time.Now < lastTimeRollOnLandingInputActive + minWaitToActivateRollOnLandingInput) return;

        // The old watch ends before the time in the air is tested, so a press refused for too long
        // a fall also stops a watch that was running. Such a press does not restart the minimum
        // wait.
        stopCheck();
        if (useMaxTimeOnAirToActivateRollOnLanding && tooLongInAir()) return;
        lastTimeRollOnLandingInputActive = Time.Now;
        check = KeepOn(watchGround(), setChecking);
    }

    bool tooLongInAir()
    {
        var time = MathF.Abs(Time.Now - mainPlayerController.lastTimeFalling);
        Log.WriteIf(showDebugPrint, $"Current time on air {Texts.Of(time)}");
        // The limit itself still passes: with a maximum of 2, a fall of 2.0 seconds may roll and
        // one of 2.1 may not.
        if (time <= maxTimeOnAirToActivateRollOnLanding) return false;
        Log.WriteIf(showDebugPrint, "Too much time on air, can't activate roll on landing");
        return true;
    }

    public void inputDeactivateRollOnLanding()
    {
        // On the ground a release is ignored, and a watch still running there goes on to the end
        // of its duration.
        if (rollOnlandingEnabled && !mainPlayerController.playerOnGround) stopCheck();
    }

    public void setCancelCheckRollOnLandingOnceActive(bool state)
    {
        cancelCheckRollOnLandingOnceActive = state;
        lastTimeCancelCheckRoll = Time.Now;
    }

    /// <summary>While it runs, the controller leaves the landing to it.</summary>
    IEnumerator watchGround()
    {
        var start = Time.Now;
        var rolled = false;
        while (Time.Now <= start + rollOnLandingCheckDuration)
        {
            // With a duration of 1 and a delay of 0.2, a press at 10.0 looks for ground after 10.2
            // and up to 11.0. The loop goes on after a hit, and rolled keeps the event from firing
            // twice.
            if (!rolled && Time.Now > start + eventsOnRollLandingDelay &&
                Physics.Raycast(playerTransform.Position, -playerTransform.Up, distanceFromGroundToActivateRollOnLanding,
                raycastLayermask, false))
            {
                rolled = true;
                Log.WriteIf(showDebugPrint, "Activate roll on landing");
                (mainPlayerController.firstPersonActive ? eventsOnRollOnLandingFirstPerson : eventsOnRollOnLandingThirdPerson).Invoke();
            }
            yield return null;
        }
    }

    void stopCheck() => StopRoutine(check);

    void setChecking(bool state) => rollOnLandingCheckActive = mainPlayerController.checkFallStatePaused = state;
}
