namespace Game.Content;

/// <summary>Says that an errand has come to nothing, and that it can be had again.</summary>
sealed class FailedCard : Component
{
    const float Seconds = 4;

    public SceneObject Card;
    public Text Subject;

    Routine showing;

    public static void AddTo(objectiveStationUISystem errands, SceneObject card, Text subject, Text hint)
    {
        hint.Content = "Whoever gave it to you gives it again.";
        var failed = errands.SceneObject.AddComponent<FailedCard>();
        failed.Card = card;
        failed.Subject = subject;
    }

    /// <summary>Shows the card when this errand fails, but not when it was given up in the log, or made way for another one.</summary>
    public static void Follow(objectiveEventSystem mission) => mission.eventWhenObjectiveNotComplete.Bind(mission, static mission =>
    {
        if (mission.objectiveInProcess) return; // only a step was undone, and the errand goes on
        mission.setMissionAcceptedState(false); // so it is offered again
        if (Time.Scale > 0 && !mission.cancellingMisionActive && mission.mainPlayerComponentsManager is var hub && hub)
            hub.mainObjectiveStationUISystem.GetComponent<FailedCard>().Show(mission.generalObjectiveName);
    });

    void Show(string errand)
    {
        Subject.Content = errand;
        StopRoutine(showing);
        showing = KeepOn(Wait.Seconds(Seconds), Card.SetActive);
    }
}
