namespace Game.Content;

/// <summary>Whoever looks at an errand against the clock while another one runs is told that it would end that.</summary>
sealed class HurryWarning : Component
{
    public objectiveLogSystem Log;
    /// <summary>None in the log.</summary>
    public objectiveStationUISystem Board;
    public SceneObject Line;

    public static void AddTo(RectTransform screen, RectTransform texts, objectiveLogSystem log, objectiveStationUISystem board = null)
    {
        var line = Widgets.Paragraph("You are in a hurry already: this one would end the other.", texts, Theme.Small + 2);
        line.Color = Theme.Danger;
        var warning = screen.SceneObject.AddComponent<HurryWarning>();
        warning.Log = log;
        warning.Board = board;
        warning.Line = line.SceneObject;
    }

    objectiveEventSystem Chosen
    {
        get
        {
            if (!Board) return Log.currentObjectiveSlot?.objectiveEventManager;
            if (!Board.useCharacterObjectivePanel) return Board.currentObjectiveSlot?.objectiveEventManager;
            var station = Board.currentObjectiveStationSystem;
            return station ? station.objectiveInfoList[station.currentCharacterObjectiveIndex].mainObjectiveEventSystem : null;
        }
    }

    protected override void OnEnable() => OnLateFrame();

    protected override void OnLateFrame()
    {
        if (!Line) return;
        var errand = Chosen;
        Line.SetActive(errand && !errand.isObjectiveInProcess() && !errand.isObjectiveComplete() && errand.GetComponent<Hurry>() &&
            Hurry.Running(Log).Any());
    }
}
