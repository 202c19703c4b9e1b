namespace Game.Content;

/// <summary>On the card of an errand that is done: whoever still has to fetch his reward reads where.</summary>
sealed class Unpaid : Component
{
    public objectiveStationUISystem Errands;
    public SceneObject Line;

    public static void AddTo(objectiveStationUISystem errands)
    {
        var line = Widgets.Paragraph("Your reward waits at the mark.", (RectTransform)errands.missionCompletePanel.Transform, Theme.Small);
        line.Anchor = TextAnchor.UpperCentre;
        line.Color = Theme.Accent;
        var card = errands.missionCompletePanel.AddComponent<Unpaid>();
        card.Errands = errands;
        card.Line = line.SceneObject;
    }

    protected override void OnFrame()
    {
        var mission = Errands.currentObjectiveEventSystem;
        Line.SetActive(mission && !mission.isRewardsObtained());
    }
}
