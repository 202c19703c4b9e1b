using static Game.Shell.ScreenActs;

namespace Game.Shell;

// The sequences wait in real time: an advertisement may stop the game's.
public sealed partial class CustomGameManager
{
    /// <summary>The transformation on offer, and whether it has been granted.</summary>
    public int transformIndex;
    public bool given;
    /// <summary>Extra time has been offered, and granted: each happens once.</summary>
    public bool isShownPanel, tryAttempted;

    bool levelFailed;

    IEnumerator LevelComplete()
    {
        // at once, since a player who leaves before the card appears has won, too
        if (currentLevel == Settings.GetInt(Stored.LevelsDone) && currentLevel < LastLevel)
            Settings.SetInt(Stored.LevelsDone, currentLevel + 1);
        Stored.AddCoins(Level.levelReward);
        EndPlay(static sounds => sounds.PlayWinSound());
        yield return Wait.RealSeconds(2);

        ShowInterstitial();
        yield return Wait.RealSeconds(3);

        Show(levelCompletePanel);
        yield return Wait.RealSeconds(0.5f);

        if (winRewardText) StartRoutine(Counting.Scramble(winRewardText, Level.levelReward, 5));
        if (currentLevel == LastLevel)
        {
            Hide(nextLevelBtn);
            Show(lastLevelText);
        }
        Report(Progress.Complete, ProgressName);
    }

    /// <summary>In free mode the hero can also fall between two missions.</summary>
    public void CheckLevelFail()
    {
        if (InFreeMode ? !levelFailed : !gameOver) StartRoutine(LevelFail());
    }

    IEnumerator LevelFail()
    {
        levelFailed = true;
        EndPlay(static sounds => sounds.PlayLooseSound());
        yield return Wait.RealSeconds(2);

        ShowInterstitial();
        yield return Wait.RealSeconds(3);

        Show(levelFailPanel);
        if (InMissionMode) Report(Progress.Fail, ProgressName);
    }

    void EndPlay(Action<AudioHandler_Script> lastSound)
    {
        gameOver = true;
        if (CountdownTimer.instance) CountdownTimer.instance.PauseTimer();
        TurnOffControls();
        Sound(static sounds => sounds.StopSounds());
        Sound(lastSound);
    }

    // ---- extra time

    public void ShowTimeRewarded()
    {
        Show(ranOutOfTimeCanvas);
        Hide(spawnedMission);
    }

    public void IncreaseMissionTimer()
    {
        Hide(ranOutOfTimeCanvas);
        AdsInitializer.AskForReward(RewardKind.ExtraTime, otherwise: CheckLevelFail);
    }

    public void GrantExtraTime()
    {
        if (CountdownTimer.instance && Mission) CountdownTimer.instance.StartTimer(Mission.extraTimer);
        Hide(ranOutOfTimeCanvas);
        tryAttempted = true;
        Show(spawnedMission);
    }

    public void OutOfTime()
    {
        Hide(ranOutOfTimeCanvas);
        CheckLevelFail();
    }

    /// <summary>Called when the player declines extra time: the level is lost.</summary>
    public void CloseTimeRewarded() => OutOfTime();

    // ---- transformations

    public void ShowRewardedPanel(int no)
    {
        Time.Hold(this, 0);
        transformIndex = no;
        Show(rewardedPanel);
    }

    public void ShowRewardedAd()
    {
        Hide(rewardedPanel);
        AdsInitializer.AskForReward(RewardKind.Transformation, otherwise: CloseRewardedAd);
    }

    public void CloseRewardedAd()
    {
        Time.LetGo(this);
        Hide(rewardedPanel);
    }

    public void SetUnlockTranPrefs()
    {
        Settings.SetInt(Stored.UnlockedTransformation + transformIndex, transformIndex);
        if (transformsCheck) transformsCheck.CheckForUnlockedTransforms();
        Time.LetGo(this);
    }
}
