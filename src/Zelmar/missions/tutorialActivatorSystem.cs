namespace Zelmar;

/// <summary>Opens the tutorial that belongs to a thing, such as a vehicle's controls.</summary>
public class tutorialActivatorSystem : Component
{
    public bool tutorialEnabled = true;

    public void setTutorialEnabledState(bool state) => tutorialEnabled = state;
    public void activateTutorial(SceneObject player) => NotBuilt.Yet();
}
