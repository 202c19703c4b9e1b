using static Game.Shell.ScreenActs;

namespace Game.Shell;

/// <summary>The first time one plays: an aircraft crosses the skyline, and the hero drops out of it.</summary>
public sealed class Intro_CutScene : Component
{
    public Timeline playableDirector;
    public SceneObject playerController;
    /// <summary>Where he leaves the aircraft.</summary>
    public Transform shipPos;
    /// <summary>Hidden until then.</summary>
    public SceneObject[] gamePlayData = [];
    public SceneObject timelineParentObject;
    public SceneObject parachuteBtn;
    public EventList eventOnEjected = new();

    bool ejected;

    protected override void OnStart()
    {
        CallLater(0.5f, ClearStage);
        if (playableDirector) CallLater(playableDirector.Duration - 1, EjectPlayer);
    }

    void ClearStage()
    {
        // a window that was opened a moment ago would stay open, since nobody could close it
        playerController.GetComponent<playerComponentsManager>().mainPauseManager.closeAll();
        Hide(playerController);
        if (CustomGameManager.instance) CustomGameManager.instance.TurnLandingBtnOff();
        Hide(gamePlayData);
    }

    public void EjectPlayer()
    {
        if (ejected) return;
        ejected = true;
        Character.Move(playerController.GetComponent<playerComponentsManager>(), shipPos);
        Show(playerController);
        Show(gamePlayData);
        Hide(timelineParentObject);
        Show(parachuteBtn);
        Settings.SetInt(Stored.FirstLanding, 1);
        eventOnEjected.Invoke();
    }
}
