/*
 * Picks one entry of a list, by chance or by a fixed index, and invokes its event if the entry is
 * enabled and its optional percentage roll succeeds. callRandomEvent does it all in one call and
 * leaves the entry in currentEventInfo.
 */
namespace Zelmar;

/// <summary>Draws one of its events and fires it.</summary>
public class randomEventSystem : Component
{
    public bool randomEventsEnabled = true;
    /// <summary>No draw: always the event at <see cref="sameIndexValueToUse"/>.</summary>
    public bool useSameIndexValue;
    public int sameIndexValueToUse;
    public bool showDebugPrint;
    public List<randomEventInfo> randomEventInfoList = new();

    /// <summary>The event last drawn.</summary>
    public randomEventInfo currentEventInfo;

    public void callRandomEvent()
    {
        if (!randomEventsEnabled) return;
        var index = Chance.Range(0, randomEventInfoList.Count);
        if (useSameIndexValue) index = sameIndexValueToUse;
        // Catches an empty list, where no index is valid, as well as a fixed index outside the
        // list.
        if (index < 0 || index >= randomEventInfoList.Count) return;

        // Recorded before the checks below, so currentEventInfo may hold an entry that did not
        // fire.
        var drawn = currentEventInfo = randomEventInfoList[index];
        if (!drawn.eventEnabled) return;
        if (showDebugPrint) Log.Write(drawn.Name);
        // A failed roll returns before the entry can be switched off, so a one-time event stays
        // available for later draws.
        if (drawn.useProbabilityToActivateEvent && !happens(drawn.probabilityToActivateEvent)) return;
        drawn.eventToActive.Invoke();
        if (drawn.disableEventAfterActivation) drawn.eventEnabled = false;
    }

    /// <summary>0 never, 100 always.</summary>
    static bool happens(float percent) => Chance.Range(0, 100) < percent;

    public class randomEventInfo
    {
        public string Name;
        public bool eventEnabled = true;
        public bool disableEventAfterActivation;
        public bool useProbabilityToActivateEvent;
        /// <summary>Percent.</summary>
        public float probabilityToActivateEvent;
        public EventList eventToActive = new();
    }
}
