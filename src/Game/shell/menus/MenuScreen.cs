using static Game.Shell.ScreenActs;

namespace Game.Shell;

/// <summary>What the menu's screens share: the coins, and the one back button, which belongs to the screen that is up.</summary>
public abstract class MenuScreen : Component
{
    public Text coinsText;
    public Button backBtn;

    protected Screens screen;
    Routine wiring;

    protected virtual string StartEvent => null;
    /// <summary>Seconds: a double click on "back" must not go back two screens.</summary>
    protected virtual float BackDelay => 0.5f;

    protected override void OnEnable()
    {
        screen = GetComponent<Screens>(); // "back" may be pressed in this very frame
        wiring = StartRoutine(TakeBackButton());
    }

    IEnumerator TakeBackButton()
    {
        if (!backBtn) yield break;
        backBtn.OnClick.Clear();
        if (BackDelay > 0) yield return Wait.Seconds(BackDelay);
        backBtn.OnClick.Bind(this, static screen => screen.OnBack());
    }

    protected override void OnDisable()
    {
        StopRoutine(wiring);
        if (backBtn) backBtn.OnClick.Clear();
    }

    protected override void OnStart()
    {
        UpdateCoinText();
        Show(screen.header);
        if (StartEvent != null) Report(StartEvent);
    }

    public void UpdateCoinText() => Write(coinsText, Settings.GetInt(Stored.Coins).ToString());

    public virtual void OnBack()
    {
        Click();
        ChangeTo(screen.previousScreen);
    }

    public void Open(SceneObject otherScreen)
    {
        Click();
        ChangeTo(otherScreen);
    }

    /// <summary>This screen is hidden first, because it gives up the back button that the other one takes.</summary>
    protected void ChangeTo(SceneObject other)
    {
        Hide(screen.header);
        Hide(SceneObject);
        Show(other);
    }

    /// <summary>True for the first of its kind; a later one destroys its object.</summary>
    protected bool Claim<T>(ref T instance) where T : MenuScreen
    {
        if (instance) SceneObject.Destroy(SceneObject);
        else instance = (T)this;
        return instance == this;
    }
}

/// <summary>A screen from which the game is started.</summary>
public abstract class StartingScreen : MenuScreen
{
    public SceneObject loadingScreen;
    public Image loadingFiller;
    public Text percentText;
    /// <summary>For each of the bar's hundred steps.</summary>
    public float loadingStepSeconds = 0.15f;

    SceneLoad asyncLevelLoad;

    protected void LoadGameplay()
    {
        if (asyncLevelLoad != null) return;
        Hide(screen.header);
        Show(loadingScreen);
        asyncLevelLoad = Scenes.LoadInBackground(SceneList.Gameplay);
        StartRoutine(FillLoadingBar(asyncLevelLoad, loadingFiller, percentText, "%", loadingStepSeconds));
    }
}
