namespace Zelmar;

/// <summary>Opens the tutorial that belongs to a thing, such as a vehicle's controls.</summary>
public class tutorialActivatorSystem : Component
{
    public bool tutorialEnabled = true;
    public string tutorialName = "";
    /// <summary>After the name and a space.</summary>
    public string extraString = "Controls";
    public SceneObject currentPlayer;

    public void setTutorialEnabledState(bool state) => tutorialEnabled = state;

    public void activateTutorial(SceneObject player)
    {
        if (!tutorialEnabled) return;
        currentPlayer = player;
        var tutorials = SceneObject.FindComponent<playerTutorialSystem>();
        if (tutorials) tutorials.activateTutorialByName(string.IsNullOrEmpty(extraString) ? tutorialName : $"{tutorialName} {extraString}");
        else Log.Write("WARNING: no player tutorial system was found on the scene");
    }
}
