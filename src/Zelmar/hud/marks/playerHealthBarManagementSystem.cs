/*
 * Holds the bars that one player sees and keeps their widgets in step with the values the manager
 * sends. OnCreate signs up with the manager, which at once calls addNewTargetSlider for the owners
 * it knows; each gets a copy of its prefab and a place in healthSliderInfoList. Later calls name a
 * bar by its number, and an unknown number is ignored. Changes of health or shield end in
 * valuesChanged, which also refreshes the fixed panel if that bar is on it. The sight checks
 * choose the bar for showOnPanel.
 */
namespace Zelmar;

/// <summary>One bar on one player's screen.</summary>
public class healthSliderInfo
{
    public string Name;
    public int ID;
    public Transform sliderOwner;
    public Vector3 sliderOffset;

    public SceneObject sliderGameObject;
    public RectTransform sliderRectTransform;
    public CanvasGroup mainCanvasGroup;
    public AIHealtSliderInfo sliderInfo;
    /// <summary>
    /// Either this or circleHealthSlider is filled in, so the code for the other finds null and
    /// passes over it.
    /// </summary>
    public Slider healthSlider;
    public Slider shieldSlider;
    public bool useCircleHealthSlider;
    public Image circleHealthSlider;
    /// <summary>A ring does not know its own numbers.</summary>
    public float healthAmount, maxHealthAmount;

    /// <summary>The player has seen the owner once.</summary>
    public bool sliderOwnerLocated;
    /// <summary>The owner allows it.</summary>
    public bool sliderCanBeShown = true;
    /// <summary>
    /// The latest sight verdict; it is also true for a bar that shows on the panel alone.
    /// </summary>
    public bool iconCurrentlyEnabled;
    /// <summary>It shows on the fixed panel, never above its owner.</summary>
    public bool useHealthSlideInfoOnScreen;
}

/// <summary>
/// The bars that one player sees above others. Which of them show is decided in
/// <c>playerHealthBarManagementSystem.Sight.cs</c>.
/// </summary>
public partial class playerHealthBarManagementSystem : Component
{
    /// <summary>
    /// What a discovered owner needs to keep its bar: a clear line within distanceToShowSlider,
    /// that distance alone, or neither.
    /// </summary>
    public enum checkBarTypes { raycast, distance, always_visible }
    /// <summary>
    /// What discovers an owner: looking straight at it, coming within distanceToShowSlider, or
    /// having it on the screen.
    /// </summary>
    public enum showSliderModeFirstTime { raycast, distance, inScreen }

    public bool showSlidersActive = true;
    public bool disableHealthBarsOnLockedCamera;
    public bool showSlidersPaused;

    /// <summary>What hides an owner.</summary>
    public LayerMask layer;
    public LayerMask layerForFirstPerson;
    /// <summary>
    /// An owner at exactly this distance already counts as too far in isInSight.
    /// </summary>
    public float distanceToShowSlider = 200;
    public checkBarTypes checkBarType;
    /// <summary>How an owner is discovered.</summary>
    public showSliderModeFirstTime showSliderFirstTimeMode;

    public string mainManagerName = "Health Bar Manager";
    public string mainPanelName = "Health Bar Info";
    public bool useCanvasGroupOnIcons;

    /// <summary>A fixed panel repeats the bar that is nearest to the middle of the screen.</summary>
    public bool useHealthSlideInfoOnScreen;
    public SceneObject mainHealtSliderInfoOnScreenGameObject;
    public AIHealtSliderInfo mainHealtSliderInfoOnScreen;

    public List<healthSliderInfo> healthSliderInfoList = new();

    public Camera mainCamera;
    public Transform mainCameraTransform;
    public SceneObject playerGameObject;
    public playerController playerControllerManager;
    public playerCamera mainPlayerCamera;
    public Transform healtSlidersParent;
    public healthBarManagementSystem healthBarManager;

    /// <summary>Of the bar on the fixed panel.</summary>
    int currentTargetID = -1;
    /// <summary>
    /// Set after the first search for the parent, so that the search is not repeated for each bar.
    /// </summary>
    bool mainPanelParentChecked;

    protected override void OnCreate()
    {
        if (!healthBarManager) healthBarManager = hudParts.findManager<healthBarManagementSystem>(mainManagerName);
        // The manager introduces its owners within this call, before OnStart has found the camera;
        // building a bar must therefore do without mainCamera.
        if (healthBarManager) healthBarManager.addNewPlayer(this);
        else showSlidersActive = false;
    }

    protected override void OnStart()
    {
        if (!mainCamera && mainPlayerCamera) mainCamera = mainPlayerCamera.getMainCamera();
        if (!mainCameraTransform && mainCamera) mainCameraTransform = mainCamera.Transform;
    }

    protected override void OnDestroy()
    {
        if (healthBarManager) healthBarManager.removePlayer(this);
    }

    public SceneObject getPlayerGameObject() => playerGameObject;
    public void setShowSlidersActiveState(bool state) => showSlidersActive = state;

    healthSliderInfo find(int objectID)
    {
        foreach (var bar in healthSliderInfoList)
            if (bar.ID == objectID) return bar;
        return null;
    }

    // ---- coming and going

    public void addNewTargetSlider(SceneObject sliderOwner, SceneObject sliderPrefab, Vector3 sliderOffset, float healthAmount,
        float shieldAmount, string ownerName, Color textColor, Color sliderColor, int objectID, bool healthBarSliderActiveOnStart,
        bool useHealthSlideInfoOnScreenValue, bool useCircleHealthSlider)
    {
        if (!mainPanelParentChecked && !healtSlidersParent) healtSlidersParent = hudParts.findGroup(playerGameObject, mainPanelName);
        mainPanelParentChecked = true;
        // Without a parent or prefab no bar is kept, and later calls with this number find nothing
        // and do nothing.
        if (!healtSlidersParent || !sliderPrefab) return;

        var bar = new healthSliderInfo
        {
            Name = ownerName, ID = objectID, sliderOwner = sliderOwner.Transform, sliderOffset = sliderOffset,
            useHealthSlideInfoOnScreen = useHealthSlideInfoOnScreenValue, useCircleHealthSlider = useCircleHealthSlider,
            sliderOwnerLocated = healthBarSliderActiveOnStart,
        };
        buildBar(bar, sliderPrefab);
        // Has to be listed before the updates below, which look it up by number.
        healthSliderInfoList.Add(bar);
        // Each maximum goes in before its value, so the value is not held against the previous
        // maximum. The amount passed in serves as both, so the bar starts full until the manager
        // sends the present amount.
        updateSliderMaxValue(objectID, healthAmount);
        updateSliderAmount(objectID, healthAmount);
        updateShieldSliderMaxValue(objectID, shieldAmount);
        updateShieldSliderAmount(objectID, shieldAmount);
        udpateSliderInfo(objectID, ownerName, textColor, sliderColor);
        setCurrentHealthSliderState(bar, false); // it is shown once it has a place on the screen
    }

    void buildBar(healthSliderInfo bar, SceneObject sliderPrefab)
    {
        var made = hudParts.copyUnder(sliderPrefab, healtSlidersParent);
        made.Name = "Health Bar " + bar.Name;
        bar.sliderGameObject = made;
        bar.sliderRectTransform = made.Transform as RectTransform;
        if (useCanvasGroupOnIcons)
        {
            bar.mainCanvasGroup = made.GetComponent<CanvasGroup>();
            // The object is switched on here, because showing and hiding is then left to the
            // canvas group handed to hudParts.show.
            made.SetActive(true);
        }

        bar.sliderInfo = made.GetComponent<AIHealtSliderInfo>();
        // A prefab without AIHealtSliderInfo still gives a bar that is placed and hidden, but no
        // value, name or colour reaches its widgets.
        if (!bar.sliderInfo) return;
        if (bar.useCircleHealthSlider) bar.circleHealthSlider = bar.sliderInfo.circleHealthSlider;
        else bar.healthSlider = bar.sliderInfo.healthSlider;
        bar.shieldSlider = bar.sliderInfo.shieldSlider;
    }

    public void removeTargetSlider(int objectID)
    {
        if (find(objectID) is not { } bar) return;
        SceneObject.Destroy(bar.sliderGameObject);
        healthSliderInfoList.Remove(bar);
    }

    /// <summary>Removes the bar for every player, because its owner is gone.</summary>
    public void removeElementFromListByPlayer(int objectID)
    {
        // The manager tells the other players and leaves this one out, so this player's bar is
        // removed below, even when the manager has already dropped the number.
        if (healthBarManager) healthBarManager.removeElementFromObjectiveListCalledByPlayer(objectID, playerGameObject);
        removeTargetSlider(objectID);
    }

    // ---- values

    public void setSliderAmount(int objectID, float value) => updateSliderAmount(objectID, value);

    public void updateSliderAmount(int objectID, float value)
    {
        if (find(objectID) is not { } bar) return;
        // Kept beside the slider, because a ring shows only a share and valuesChanged needs both
        // amounts for it.
        bar.healthAmount = value;
        if (bar.healthSlider) bar.healthSlider.Value = value;
        valuesChanged(bar);
    }

    public void updateSliderMaxValue(int objectID, float newMaxValue)
    {
        if (find(objectID) is not { } bar) return;
        bar.maxHealthAmount = newMaxValue;
        if (bar.healthSlider) bar.healthSlider.MaxValue = newMaxValue;
        valuesChanged(bar);
    }

    public void setShieldSliderAmount(int objectID, float value) => updateShieldSliderAmount(objectID, value);

    public void updateShieldSliderAmount(int objectID, float value)
    {
        if (find(objectID) is not { } bar || !bar.shieldSlider) return;
        bar.shieldSlider.Value = value;
        valuesChanged(bar);
    }

    public void updateShieldSliderMaxValue(int objectID, float newMaxValue)
    {
        if (find(objectID) is not { } bar || !bar.shieldSlider) return;
        bar.shieldSlider.MaxValue = newMaxValue;
        valuesChanged(bar);
    }

    void valuesChanged(healthSliderInfo bar)
    {
        // The ring goes first, since mirrorValues copies its filling: 25 of 100 gives 0.25 here
        // and then on the panel.
        if (bar.circleHealthSlider) bar.circleHealthSlider.FillAmount = Maths.Divide(bar.healthAmount, bar.maxHealthAmount);
        if (useHealthSlideInfoOnScreen && bar.ID == currentTargetID) mirrorValues(bar);
    }

    public void updateSliderOffset(int objectID, float value)
    {
        if (find(objectID) is { } bar) bar.sliderOffset.Y = value;
    }

    public void setSliderInfo(int objectID, string newName, Color textColor, Color backgroundColor) =>
        udpateSliderInfo(objectID, newName, textColor, backgroundColor);

    public void udpateSliderInfo(int objectID, string newName, Color textColor, Color backgroundColor)
    {
        if (find(objectID) is not { } bar || !bar.sliderInfo) return;
        bar.Name = newName;
        var widgets = bar.sliderInfo;
        if (widgets.nameText)
        {
            widgets.nameText.Content = newName;
            widgets.nameText.Color = textColor;
        }
        if (widgets.sliderBackground) widgets.sliderBackground.Color = backgroundColor;
    }

    // ---- the fixed panel

    /// <summary>None hides it.</summary>
    void showOnPanel(healthSliderInfo bar)
    {
        // Called on each physics step that watches, so it ends here while the same bar is nearest.
        // -1 stands for none.
        if ((bar?.ID ?? -1) == currentTargetID) return;
        currentTargetID = bar?.ID ?? -1;
        hudParts.show(mainHealtSliderInfoOnScreenGameObject, bar != null);
        var panel = mainHealtSliderInfoOnScreen;
        if (bar == null || !panel) return;

        mirrorValues(bar);
        // Name, colour and the presence of a shield are copied only when the panel changes bars;
        // the amounts also follow later through valuesChanged.
        if (panel.nameText) panel.nameText.Content = bar.Name;
        hudParts.show(panel.shieldSlider, bar.shieldSlider);
        if (panel.sliderBackground && bar.sliderInfo && bar.sliderInfo.sliderBackground)
            panel.sliderBackground.Color = bar.sliderInfo.sliderBackground.Color;
    }

    void mirrorValues(healthSliderInfo bar)
    {
        var panel = mainHealtSliderInfoOnScreen;
        if (!panel) return;
        // Only widgets that both sides have are copied, so a bar with a ring leaves the panel's
        // plain health slider untouched.
        if (bar.circleHealthSlider && panel.circleHealthSlider) panel.circleHealthSlider.FillAmount = bar.circleHealthSlider.FillAmount;
        mirror(bar.healthSlider, panel.healthSlider);
        mirror(bar.shieldSlider, panel.shieldSlider);

        static void mirror(Slider from, Slider to)
        {
            if (!from || !to) return;
            // The maximum goes first: when the panel passes from 50 of 50 to 80 of 100, the value
            // 80 then does not meet the old limit of 50.
            to.MaxValue = from.MaxValue;
            to.Value = from.Value;
        }
    }
}
