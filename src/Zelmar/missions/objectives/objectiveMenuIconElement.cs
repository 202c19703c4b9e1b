namespace Zelmar;

/// <summary>The parts of a mission's row, in the log and on a board.</summary>
public class objectiveMenuIconElement : Component
{
    public SceneObject objectiveSlotObject;
    public Text objectiveNameText, objectiveLocationText, objectiveMinLevelText;
    public SceneObject currentObjectiveIcon, objectiveCompletePanel, selectedObjectiveIcon, objectiveCompleteText, objectiveAcceptedText,
        getRewardsText, onScreenText;
}
