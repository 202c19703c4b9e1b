namespace Game.Content;

/// <summary>On an errand against the clock. Nobody can be in two hurries at once, and a beaten hero is too late.</summary>
sealed class Hurry : Component
{
    public static void AddTo(objectiveEventSystem mission)
    {
        mission.SceneObject.AddComponent<Hurry>();
        if (mission.useTimeLimit) KeepClock(mission, mission, static mission => [mission.totalSecondsTimer],
            static (mission, state) => mission.totalSecondsTimer = state[0]);
        mission.eventOnObjectiveStart.Bind(mission, static mission => End(mission.currentObjectiveLogSystem, except: mission));
    }

    /// <summary>Whoever leaves in the middle goes on with the time that he had left.</summary>
    public static void KeepClock<T>(objectiveEventSystem mission, T clock, Func<T, float[]> tell, Action<T, float[]> recall)
        where T : Component => Memory.Keep(clock, mission.generalObjectiveName + " Clock",
            clock => mission.isObjectiveInProcess() ? tell(clock) : [], (clock, state) =>
            {
                if (state.Length > 0 && mission.isObjectiveInProcess()) recall(clock, state);
            });

    public static IEnumerable<objectiveEventSystem> Running(objectiveLogSystem log) => log.objectiveSlotInfoList
        .Where(static slot => slot.missionInProcess && slot.objectiveEventManager && slot.objectiveEventManager.GetComponent<Hurry>())
        .Select(static slot => slot.objectiveEventManager);

    public static void End(objectiveLogSystem log, objectiveEventSystem except)
    {
        foreach (var mission in Running(log).ToArray())
            if (mission != except) mission.stopObjective();
    }
}
