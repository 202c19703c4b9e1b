namespace Game.Content;

/// <summary>On an errand against the clock. Nobody can be in two hurries at once, and a beaten hero is too late.</summary>
sealed class Hurry : Component
{
    public objectiveEventSystem Mission;

    public static void AddTo(objectiveEventSystem mission)
    {
        mission.SceneObject.AddComponent<Hurry>().Mission = mission;
        mission.eventOnObjectiveStart.Bind(mission, static mission => End(mission.currentObjectiveLogSystem, except: mission));
    }

    public static void End(objectiveLogSystem log, objectiveEventSystem except)
    {
        var running = log.objectiveSlotInfoList.Where(static slot => slot.missionInProcess && slot.objectiveEventManager)
            .Select(static slot => slot.objectiveEventManager).ToArray();
        foreach (var mission in running)
            if (mission != except && mission.GetComponent<Hurry>()) mission.stopObjective();
    }
}
