/*
 * Starts a named state once nothing blocks it: setPlayerState ends the other active, enabled ones,
 * fires the start event and, where a duration applies, schedules the end through CallLater.
 * Whether time runs out or another state takes over, the ending goes through end. The two current
 * fields keep the last state started, even after it has run out, so stateActive tells whether it
 * still runs.
 */
namespace Zelmar;

/// <summary>
/// Named states of a character, one at a time. A state may hold out against others until it has run its time; of two
/// such states the one with the lower priority number ranks higher.
/// </summary>
public class playerStateSystem : Component
{
    public class playerStateInfo
    {
        public string Name = "";
        public bool stateEnabled = true;
        public bool stateActive;
        public int statePriority;
        public bool canBeInterruptedWhileActive = true;
        public EventList eventOnStateStart = new();
        public EventList eventOnStateEnd = new();

        public bool useStateDuration;
        public float stateDuration;
        /// <summary>Replaces the duration once.</summary>
        public bool useTemporalStateDuration;
        public float temporalStateDuration;

        internal LaterCall expiry;
    }

    public bool playerStatesEnabled = true;
    public bool activateStateOnStart;
    public string stateToActivateOnStart = "";
    public List<playerStateInfo> playerStateInfoList = new();
    public playerStateInfo currentPlayerStateInfo;
    public string currentStateName = "";

    protected override void OnCreate()
    {
        if (activateStateOnStart) setPlayerState(stateToActivateOnStart);
    }

    public void setPlayerState(string stateName)
    {
        if (!playerStatesEnabled || find(stateName) is not { } state) return;
        if (!state.stateEnabled)
        {
            Log.Write($"State {stateName} not enabled");
            return;
        }

        var others = playerStateInfoList.FindAll(other => other != state && other.stateEnabled);
        // Equal priorities don't block. A running, uninterruptible state of priority 1 turns away
        // one of priority 3, but gives way to another 1 or to a 0.
        var blocking = others.Find(other =>
            other.stateActive && !other.canBeInterruptedWhileActive && other.statePriority < state.statePriority);
        if (blocking != null)
        {
            Log.Write($"State {blocking.Name} can't be interrupted or has a higher priority");
            return;
        }

        foreach (var other in others)
        {
            // Read only now, as the end event of an earlier entry may have changed this one.
            if (!other.stateActive) continue;
            end(other);
        }

        currentPlayerStateInfo = state;
        currentStateName = state.Name;
        state.stateActive = true;
        // A state that is interrupted leaves its scheduled call pending. Without the cancel, a
        // 5-second state interrupted at 2 and started again at 3 would be ended at 5, after only 2
        // seconds.
        state.expiry?.Cancel();
        state.eventOnStateStart.Invoke();
        if (!state.stateActive) return; // its start has led on to another

        if (state.useTemporalStateDuration) endAfter(state, state.temporalStateDuration);
        else if (state.useStateDuration) endAfter(state, state.stateDuration);
    }

    /// <summary>Also while he is away in a cut-scene.</summary>
    void endAfter(playerStateInfo state, float seconds) => state.expiry = CallLater(seconds, () =>
    {
        // An interrupted state is already inactive when the call comes, and ending it again would
        // fire its end event twice.
        if (state.stateActive) end(state);
    });

    static void end(playerStateInfo state)
    {
        // Cleared before the event, so that a listener can set a new one-time duration without
        // losing it here.
        state.stateActive = state.useTemporalStateDuration = false;
        state.eventOnStateEnd.Invoke();
    }

    /// <summary>"Name_2.5": the next time, that state lasts 2.5 seconds.</summary>
    public void setUseTemporalDurationOnState(string stateName)
    {
        // The name stops at the first underscore, so a state with one in its own name can't be
        // reached this way. The state isn't started here.
        var parting = stateName.IndexOf('_');
        if (parting < 0 || !Texts.TryNumber(stateName[(parting + 1)..], out float seconds) || find(stateName[..parting]) is not { } state)
            return;
        state.useTemporalStateDuration = true;
        state.temporalStateDuration = seconds;
    }

    public void setStateEnabledState(bool state, string stateName)
    {
        // Only setPlayerState heeds the flag, at its next call; a state that is running isn't
        // ended here.
        if (find(stateName) is { } found) found.stateEnabled = state;
    }

    public void setStateEnabledState(string stateName) => setStateEnabledState(true, stateName);
    public void setStateDisabledState(string stateName) => setStateEnabledState(false, stateName);
    public void setStateEnabledStateFromEditor(string stateName) => setStateEnabledState(true, stateName);
    public void setStateDisabledStateFromEditor(string stateName) => setStateEnabledState(false, stateName);

    playerStateInfo find(string stateName) => playerStateInfoList.Find(state => state.Name == stateName);
}
