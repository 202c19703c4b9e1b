namespace Zelmar;

/// <summary>The scene's tutorials, and the panels that show them.</summary>
public class tutorialUISystem : Component
{
    public List<tutorialInfo> tutorialInfoList = new();
    /// <summary>Parent of all panels.</summary>
    public SceneObject tutorialsPanel;
    public AudioSource videoAudioSource;
    public SceneObject mainVideoPlayerPanel;
    public playerTutorialSystem mainPlayerTutorialSystem;

    public SceneObject getTutorialsPanel() => tutorialsPanel;
    public AudioSource getVideoAudioSource() => videoAudioSource;
    public SceneObject getMainVideoPlayerPanel() => mainVideoPlayerPanel;
    public List<tutorialInfo> getTutorialInfoList() => tutorialInfoList;

    protected override void OnStart()
    {
        foreach (var tutorial in tutorialInfoList) tutorial.onTutorialOpenAudioElement.takeOver(tutorial.soundOnTutorialOpen, null);
    }

    /// <summary>Also one that was shown before.</summary>
    public void activateTutorialByName(string tutorialName)
    {
        searchPlayerTutorialSystem();
        if (!mainPlayerTutorialSystem) return;
        mainPlayerTutorialSystem.activatingTutorialByNameFromEditor();
        mainPlayerTutorialSystem.activateTutorialByName(tutorialName);
    }

    public void searchPlayerTutorialSystem()
    {
        if (mainPlayerTutorialSystem) return;
        mainPlayerTutorialSystem = SceneObject.FindComponent<playerTutorialSystem>();
        if (mainPlayerTutorialSystem) mainPlayerTutorialSystem.setTutorialUISystem(this);
    }
}
