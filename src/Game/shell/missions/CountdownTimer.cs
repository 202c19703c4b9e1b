using static Game.Shell.ScreenActs;

namespace Game.Shell;

/// <summary>The time that is left for a mission. When it is up, extra time is offered once; after that the level is lost.</summary>
public sealed class CountdownTimer : SingleInstance<CountdownTimer>
{
    public float totalTime = 60;
    public Text countdownText;
    /// <summary>Carries an image, which turns red at the end.</summary>
    public SceneObject timerCanvas;
    public Color startColor = new(0, 1, 0), endColor = new(1, 0, 0);
    public float lastSecondsThreshold = 10;
    public bool isPaused = true;

    float timeRemaining;
    int shownSeconds = -1;
    Image plate;
    Color calmPlate, calmText;

    protected override void OnBecameInstance()
    {
        if (timerCanvas) plate = timerCanvas.GetComponent<Image>();
        if (plate) calmPlate = plate.Color;
        if (countdownText) calmText = countdownText.Color;
    }

    protected override void OnStart()
    {
        timeRemaining = totalTime;
        ShowTime();
    }

    public void StartTimer(float time)
    {
        totalTime = timeRemaining = time;
        isPaused = false;
        ShowTime(); // a cut-scene may pause the timer before its first second
        Paint(calmText, calmPlate);
        Show(timerCanvas);
    }

    public void PauseTimer() => isPaused = true;
    public void ResumeTimer() => isPaused = false;
    public float GetRemainingTime() => timeRemaining;

    public void StopTimer()
    {
        isPaused = true;
        timeRemaining = 0;
        ShowTime();
        Hide(timerCanvas);
    }

    public void AddExtraTime(float extraTime)
    {
        if (timeRemaining <= 0) return;
        timeRemaining += extraTime;
        ShowTime();
    }

    protected override void OnFrame()
    {
        if (timeRemaining <= 0) RunOut();
        else if (!isPaused) CountDown();
    }

    void CountDown()
    {
        timeRemaining = MathF.Max(0, timeRemaining - Time.Delta);
        ShowTime();
        if (timeRemaining <= lastSecondsThreshold)
            Paint(Color.Lerp(startColor, endColor, 1 - timeRemaining / lastSecondsThreshold), new(1, 0, 0));
    }

    void RunOut()
    {
        StopTimer();
        var game = CustomGameManager.instance;
        if (!game || game.gameOver || game.isShownPanel && !game.tryAttempted) return;
        // an enemy who falls in the last second counts, although nobody has looked since
        foreach (var enemy in SceneObject.FindComponents<EnemyHealthMonitor>()) enemy.Look();
        if (game.gameOver) return;
        if (game.tryAttempted)
        {
            Hide(game.spawnedMission);
            game.CheckLevelFail();
        }
        // a hero who lies beaten is told of his defeat instead
        else if (!applyDamage.checkIfDead(game.player))
        {
            game.isShownPanel = true;
            game.ShowTimeRewarded();
        }
    }

    void ShowTime()
    {
        if (shownSeconds == (int)timeRemaining) return;
        shownSeconds = (int)timeRemaining;
        Write(countdownText, $"{shownSeconds / 60:00}:{shownSeconds % 60:00}");
    }

    void Paint(Color text, Color panel)
    {
        if (countdownText) countdownText.Color = text;
        if (plate) plate.Color = panel;
    }
}
