/*
 * Shows what the experience counters hold. OnStart calls startScreen, and from then on gains and
 * new levels redraw the bar and the level text through showCurrentLevel; a gain may also send a
 * number floating to the bar, and a new level opens a panel for a while. The waits kept in
 * levelUpTime and barTime are stopped before new ones begin, so that an older one cannot hide a
 * panel too early. The menu borrows the bar: opening hangs it under a parent inside the menu, and
 * closing moves it to the one outside.
 */
namespace Zelmar;

/// <summary>The bar, the numbers that float to it, the panel for a new level, and a menu with the character's stats.</summary>
public partial class playerExperienceSystem
{
    const string menuName = "Experience System";

    public string XPExtraString = " XP";
    public string extraTextOnLevelNumber = "LV ";
    public string extraTextOnNewLevelNumber = "LV ";

    // ---- the bar

    public Slider experienceSlider;
    public SceneObject experienceSliderPanel;
    public Text currentLevelText;
    /// <summary>
    /// When on, the bar starts hidden, appears for timeToHideExperienceSlider seconds at a gain or
    /// for as long as the menu is open, and enableOrDisableHUD has no say over it.
    /// </summary>
    public bool hideExperienceSliderAfterTime;
    public float timeToHideExperienceSlider;

    // ---- a gain: a number that floats from its place to the bar

    /// <summary>To be copied.</summary>
    public experienceObtainedInfoPanel experienceObtainedTextTemplate;
    public Transform experienceObtainedTextParent;
    public Transform experienceTextTargetPosition, experienceSliderTransform;
    public float experienceTextMovementSpeed;
    public float experienceTextMovementDelay;
    /// <summary>Where one begins whose place is not in the picture: a share of the way from the middle to the edge.</summary>
    public float experienceAmountTextOffset;
    /// <summary>Gets the text of a gain that has no place.</summary>
    public eventParameters.eventToCallWithString eventOnExperienceWithoutTextPosition = new();

    public SceneObject experienceMultiplierTextPanel;
    public Text experienceMultiplerText;

    // ---- a new level

    public SceneObject levelUpPanel;
    public Text levelUpText;
    public float timeToShowLevelUpPanel;
    public AudioSource levelUpAudioSource;
    public AudioClip levelUpAudioClip;
    /// <summary>
    /// OnStart hands it the clip and the source above; the level panel plays this one and not the
    /// clip directly.
    /// </summary>
    public AudioElement levelUpAudioElement = new();

    // ---- the menu

    public bool experienceMenuActive = true;
    public bool experienceMenuOpened;
    public SceneObject experienceMenuObject;
    public SceneObject statsMenuPanel;
    public List<statUIInfo> statUIInfoList = new();
    /// <summary>The bar's parents.</summary>
    public Transform experienceSliderPanelPositionInsideMenu, experienceSliderPanelPositionOutsideMenu;
    public EventList eventOnExperienceMenuOpened = new();
    public EventList eventOnExperienceMenuClosed = new();
    public menuPause pauseManager;

    Routine levelUpTime, barTime;

    /// <summary>One line of the menu.</summary>
    public class statUIInfo
    {
        public string Name = "";
        public Text statAmountText;
        public string extraTextAtStart = "", extraTextAtEnd = "";
        public bool statIsAmount = true;
    }

    void startScreen()
    {
        showCurrentLevel();
        if (hideExperienceSliderAfterTime) hudParts.show(experienceSliderPanel, false);
    }

    /// <summary>
    /// The end of the bar comes from the list entry of the current level, or from the stored amount
    /// when there is no entry. With 30 gained on a level that needs 200, the bar gets 200 as its
    /// end and 30 as its value.
    /// </summary>
    void showCurrentLevel()
    {
        if (experienceSlider)
        {
            experienceSlider.MaxValue = requiredNow;
            experienceSlider.Value = currentLevelExperienceAmount;
        }
        if (currentLevelText) currentLevelText.Content = extraTextOnLevelNumber + currentLevel;
    }

    // ---- the bar

    public void setHideExperienceSliderAfterTimeState(bool state) => hideExperienceSliderAfterTime = state;

    /// <summary>
    /// Each gain starts the wait anew, so the bar stays for the full time after the last one.
    /// </summary>
    public void showExperienceSlider()
    {
        StopRoutine(barTime);
        barTime = KeepOn(Wait.Seconds(timeToHideExperienceSlider), on => hudParts.show(experienceSliderPanel, on));
    }

    public void enableOrDisableHUD(bool state)
    {
        if (!hideExperienceSliderAfterTime) hudParts.show(experienceSliderPanel, state);
    }

    // ---- a new level

    public void showLevelUpPanel()
    {
        // One gain can pass several levels, and each of them comes here. The restart leaves the
        // panel on for its full time after the last, and it shows the highest number, as
        // currentLevel is raised before the call.
        StopRoutine(levelUpTime);
        AudioPlayer.PlayOneShot(levelUpAudioElement, SceneObject, 1);
        if (levelUpText) levelUpText.Content = extraTextOnNewLevelNumber + currentLevel;
        levelUpTime = KeepOn(Wait.Seconds(timeToShowLevelUpPanel), on => hudParts.show(levelUpPanel, on));
    }

    // ---- floating numbers

    void floatToBar(int amount, Transform place)
    {
        var camera = mainPlayerCamera ? mainPlayerCamera.mainCamera : null;
        // The caller has already counted the gain, so without one of these only the floating
        // number is left out.
        if (!camera || !experienceObtainedTextTemplate || !experienceTextTargetPosition) return;
        // For a place outside the picture the projected point still serves to find the direction
        // in which the edge is met.
        if (!hudParts.project(camera, place.Position, out var point))
            point = hudParts.atEdge(camera, hudParts.wayTo(camera, point), experienceAmountTextOffset);
        var made = hudParts.copyUnder(experienceObtainedTextTemplate.SceneObject, experienceObtainedTextParent);
        made.SetActive(true);
        // Taken from the copy, so that the template keeps its own text and place for the next
        // gain.
        var gain = made.GetComponent<experienceObtainedInfoPanel>().mainExperienceObtainedInfo;
        hudParts.place(gain.experienceObtainedRectTransform, point);
        gain.experienceAmountText.Content = amount + XPExtraString;
        gain.experienceAmount = amount;
        gain.moveExperienceTextPanel = StartRoutine(move(gain));
    }

    IEnumerator move(experienceObtainedInfo gain)
    {
        var text = gain.experienceObtainedRectTransform;
        yield return Wait.Seconds(experienceTextMovementDelay);
        var bar = experienceSliderTransform ? experienceSliderTransform : experienceTextTargetPosition;
        // A distance of 10 at a speed of 5 gives 2 seconds. The floor under the speed keeps 0 from
        // becoming the divisor.
        var duration = Vector3.Distance(text.Position, bar.Position) / MathF.Max(experienceTextMovementSpeed, 1e-3f);
        // The extra second ends the loop even when the number does not come level with the target
        // in time.
        for (float elapsed = 0, covered = 0; elapsed <= duration + 1;)
        {
            // Read anew in each frame, so that a target that moves is followed.
            var target = experienceTextTargetPosition.Position;
            if (MathF.Abs(text.Position.Y - target.Y) < 0.01f) break;
            elapsed += Time.Delta;
            covered += Time.Delta / MathF.Max(duration, 1e-3f);
            // The step starts from where the number is now, not from where it began, so it runs
            // ahead of an even pace: with a duration of 1 second and frames of 0.1, 90% of the way
            // is left after the first frame, 72% after the second and about 50% after the third.
            hudParts.place(text, Vector3.Lerp(text.Position, target, Maths.Clamp01(covered)));
            yield return null;
        }
        SceneObject.Destroy(text.SceneObject);
    }

    // ---- the menu

    public void inputOpenOrCloseObjectiveMenu()
    {
        if (experienceMenuActive && !(pauseManager && pauseManager.openOrClosePlayerOpenMenuByNamePaused))
            openOrCLoseObjectiveMenuFromTouch();
    }

    /// <summary>
    /// Passes over the two checks made for the key, but not over those in
    /// openOrCloseExperienceMenu.
    /// </summary>
    public void openOrCLoseObjectiveMenuFromTouch() => openOrCloseExperienceMenu(!experienceMenuOpened);

    public void openOrCloseExperienceMenu(bool state)
    {
        // canOpenWindow is asked only for opening, so it cannot hold up closing. A state that is
        // already set ends here, which keeps the events from being raised twice.
        if (state == experienceMenuOpened || !pauseManager || state && !pauseManager.canOpenWindow()) return;
        experienceMenuOpened = state;
        pauseManager.openOrClosePlayerMenu(state, experienceMenuObject ? experienceMenuObject.Transform : null, useBlurUIPanel: true);
        hudParts.show(experienceMenuObject, state);
        pauseManager.setIngameMenuOpenedState(menuName, state, activateEvents: true);
        pauseManager.enableOrDisablePlayerMenu(state, pausePlayerMovement: true, ignoreActionActiveCheck: false);
        if (state) updateStatsInfo();
        moveBar(state ? experienceSliderPanelPositionInsideMenu : experienceSliderPanelPositionOutsideMenu);
        if (hideExperienceSliderAfterTime)
        {
            // A wait that a gain began would otherwise hide the bar inside the open menu.
            StopRoutine(barTime);
            hudParts.show(experienceSliderPanel, state);
        }
        (state ? eventOnExperienceMenuOpened : eventOnExperienceMenuClosed).Invoke();
    }

    void moveBar(Transform parent)
    {
        // Without a parent the bar stays where it is; with one it sits at the parent's origin.
        if (!experienceSliderPanel || !parent) return;
        experienceSliderPanel.Transform.SetParent(parent);
        experienceSliderPanel.Transform.LocalPosition = Vector3.Zero;
    }

    /// <summary>
    /// Runs when the menu opens and after skill points are spent; other changes to a stat do not
    /// redraw its line by themselves.
    /// </summary>
    public void updateStatsInfo()
    {
        if (!playerStatsManager) return;
        foreach (var line in statUIInfoList)
            if (line.statAmountText)
                line.statAmountText.Content = line.extraTextAtStart + (line.statIsAmount
                    ? Texts.Of(playerStatsManager.getStatValue(line.Name))
                    : playerStatsManager.getBoolStatValue(line.Name).ToString()) + line.extraTextAtEnd;
    }

    public void enableOrDisableStatsMenuPanel(bool state) => hudParts.show(statsMenuPanel, state);
}

/// <summary>A number on its way to the bar.</summary>
public class experienceObtainedInfo
{
    public Transform experienceObtainedRectTransform;
    public Text experienceAmountText;
    public int experienceAmount;
    public Routine moveExperienceTextPanel;
}

/// <summary>Stands on the template of those numbers.</summary>
public class experienceObtainedInfoPanel : Component
{
    public experienceObtainedInfo mainExperienceObtainedInfo = new();
}
