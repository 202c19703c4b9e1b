/*
 * Zones call getNewPanelInfo when the player enters and disablePanelInfo when they leave. Entering
 * picks a panel by name, fills it from the zone and sets showPanelInfoActive; from then on
 * updateSystem places the panel on each late frame and hides it while its target is off the
 * screen. Leaving takes the zone off the list and shows the oldest one left, or puts the panel
 * away. currentZone and currentInfoPanel say what is on show and are relied on only while
 * showPanelInfoActive is set.
 */
namespace Zelmar;

/// <summary>Shows one player the hint of the zone they entered last, and that of an earlier one when they leave it.</summary>
public class playerInfoPanelOnScreenSystem : Component
{
    /// <summary>A kind of panel.</summary>
    public class infoPanel
    {
        public string Name;
        public SceneObject panelGameObject;
        public RectTransform panelRectTransform;
        public Text panelText;
        public Image panelImage;
        public Text panelNameText;
        public Transform fixedPanelPosition;
        public CanvasGroup mainCanvasGroup;
        /// <summary>
        /// Set for every kind by choosePanel. It marks the chosen kind and does not tell whether
        /// the panel is visible.
        /// </summary>
        public bool isActive;

        internal Routine fadePanelCoroutine;
    }

    public bool panelOnScreenEnabled = true;
    public bool useFadePanel;
    /// <summary>Opacity per second of a panel that goes.</summary>
    public float fadeOnPanelSpeed;
    /// <summary>Opacity per second of a panel that comes.</summary>
    public float fadeOffPanelSpeed;
    public string actionNameField = "-ACTION NAME-";
    public List<infoPanel> panelGameObjectList = new();

    public Camera mainCamera;
    public playerCamera mainPlayerCamera;
    public playerInputManager playerInput;

    // ---- state

    /// <summary>The zones the player is in, oldest first.</summary>
    public List<infoPanelOnScreenSystem> infoPanelOnScreenSystemList = new();
    public bool showPanelInfoActive;
    public bool targetOnScreen;

    infoPanelOnScreenSystem currentZone;
    infoPanel currentInfoPanel;

    // ---- entering

    public void getNewPanelInfo(infoPanelOnScreenSystem zone)
    {
        if (!panelOnScreenEnabled || !zone) return;
        if (!mainCamera && mainPlayerCamera) mainCamera = mainPlayerCamera.getMainCamera();
        // Zones are told apart by the transform they follow, since disablePanelInfo is given only
        // that. A zone shown again from the list is therefore not added twice.
        if (!infoPanelOnScreenSystemList.Exists(known => known.objectToFollow == zone.objectToFollow))
            infoPanelOnScreenSystemList.Add(zone);
        // Must come before choosePanel, which replaces currentInfoPanel: afterwards the old panel
        // could no longer be reached to hide it.
        enableOrDisablePanel(false);
        stopUpdateCoroutine();
        // With no such panel the zone stays on the list but nothing is shown, because
        // showPanelInfoActive was cleared just before.
        if (!choosePanel(zone.panelName)) return;

        currentZone = zone;
        fill(currentInfoPanel, zone);
        UISystem.Rebuild(currentInfoPanel.panelRectTransform);
        if (useFadePanel) fadePanel(currentInfoPanel, fadingPanel: false);
        showPanelInfoActive = true;
        // Places and shows the panel at once instead of waiting for the next late frame.
        updateSystem();
    }

    bool choosePanel(string panelName)
    {
        foreach (var kind in panelGameObjectList) kind.isActive = kind.Name == panelName;
        // When several kinds share a name, the last one is used.
        currentInfoPanel = panelGameObjectList.FindLast(static kind => kind.isActive);
        if (currentInfoPanel == null)
            Log.Warning($"WARNING: No panel with the name {panelName} has been found, make sure to configure a panel with that name");
        return currentInfoPanel != null;
    }

    void fill(infoPanel panel, infoPanelOnScreenSystem zone)
    {
        if (panel.panelText)
            panel.panelText.Content = hudParts.withKey(zone.panelOnScreenText, actionNameField, playerInput, zone.includedActionNameOnText);
        // Zones share the panels, so image and title are switched off as well as on; otherwise
        // those of the previous zone would remain.
        hudParts.show(panel.panelImage, zone.setImageOnPanel);
        if (panel.panelImage && zone.setImageOnPanel) panel.panelImage.Sprite = zone.imageOnPanel;
        hudParts.show(panel.panelNameText, zone.usePanelNameText);
        if (panel.panelNameText && zone.usePanelNameText) panel.panelNameText.Content = zone.panelNameText;
    }

    // ---- inside

    /// <summary>Also while the game stands still.</summary>
    protected override void OnLateFrame() => updateSystem();

    public void updateSystem()
    {
        if (!panelOnScreenEnabled || !showPanelInfoActive) return;
        if (!currentZone || !currentZone.objectToFollow)
        {
            // The zone or its target was destroyed without an exit. This moves on to the oldest
            // living zone, or hides the panel if there is none.
            disablePanelInfo(null);
            return;
        }
        if (!currentZone.useFixedPanelPosition) calculatePanelPosition();
        else if (currentInfoPanel.fixedPanelPosition)
            currentInfoPanel.panelGameObject.Transform.Position = currentInfoPanel.fixedPanelPosition.Position;
        // A panel with a fixed place is shown wherever the zone is, even if fixedPanelPosition is
        // empty; it then stays where it stands.
        enableOrDisablePanel(currentZone.useFixedPanelPosition || targetOnScreen);
    }

    public void calculatePanelPosition()
    {
        // Without a camera targetOnScreen keeps its last value, and updateSystem goes by that.
        if (!mainCamera || !showPanelInfoActive) return;
        var firstPerson = mainPlayerCamera && mainPlayerCamera.isFirstPersonActive();
        var ofView = firstPerson ? currentZone.transformForFirstPerson : currentZone.transformForThirdPerson;
        // A view without its own transform falls back to the common target. In first person with
        // only transformForThirdPerson set, the panel follows objectToFollow.
        var followed = currentZone.useSeparatedTransformForEveryView && ofView ? ofView : currentZone.objectToFollow;
        targetOnScreen = hudParts.project(mainCamera, followed.Position + currentZone.panelOffset, out var screenPoint);
        if (targetOnScreen) hudParts.place(currentInfoPanel.panelGameObject.Transform, screenPoint);
    }

    public void enableOrDisablePanel(bool state) => hudParts.show(currentInfoPanel?.panelGameObject, state);

    /// <summary>The panel stays as it is and follows nothing any more.</summary>
    public void stopUpdateCoroutine() => showPanelInfoActive = false;

    // ---- leaving

    /// <summary>With none, only forgets the zones that are gone.</summary>
    public void disablePanelInfo(Transform newObjectToFollow)
    {
        infoPanelOnScreenSystemList.RemoveAll(zone => !zone || !zone.objectToFollow || zone.objectToFollow == newObjectToFollow);
        if (infoPanelOnScreenSystemList.Count > 0)
        {
            // Goes through the whole of entering again, so text, image and fade are set anew.
            // After entering A, B and C, leaving C brings back A.
            getNewPanelInfo(infoPanelOnScreenSystemList[0]);
            return;
        }
        // Has to precede the fade: updateSystem would otherwise go on moving and switching the
        // panel while it goes.
        stopUpdateCoroutine();
        if (useFadePanel && currentInfoPanel != null && currentInfoPanel.mainCanvasGroup) fadePanel(currentInfoPanel, fadingPanel: true);
        else enableOrDisablePanel(false);
    }

    /// <summary>True fades it out.</summary>
    public void fadePanel(infoPanel panel, bool fadingPanel)
    {
        // One routine at a time may change a panel's opacity. Stopping a fade out here also keeps
        // it from hiding a panel that is coming back.
        StopRoutine(panel.fadePanelCoroutine);
        if (panel.mainCanvasGroup) panel.fadePanelCoroutine = StartRoutine(fade(panel, fadingPanel));
    }

    IEnumerator fade(infoPanel panel, bool fadingOut)
    {
        var group = panel.mainCanvasGroup;
        var (target, speed) = fadingOut ? (0f, fadeOnPanelSpeed) : (1f, fadeOffPanelSpeed);
        // A fully opaque panel starts from 0, but one caught halfway, say at 0.4, goes on from
        // there without a jump.
        if (!fadingOut && group.Opacity == 1) group.Opacity = 0;
        // The exact comparison works because MoveTowards does not pass its target. The speed must
        // be above 0 for the loop to end; at 2, going from 0 to 1 takes half a second.
        while (group.Opacity != target)
        {
            yield return null;
            group.Opacity = Maths.MoveTowards(group.Opacity, target, Time.Delta * speed);
        }
        if (fadingOut) hudParts.show(panel.panelGameObject, false);
    }
}
