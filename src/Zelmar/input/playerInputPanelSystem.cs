/*
 * Decides which panels are on the screen, in two halves that share only the show helper and
 * playerInput. For touch panels, showTouchPanels works out the scheme from the newest holder or
 * else from the hands, and sets each listed panel by it. Key panels are looked up by name through
 * find or address, and showPanel then picks the keyboard or gamepad variant. Their list comes from
 * the scene's inputPanelUISystem, which checkInputPanelUISystem connects at the first lookup. The
 * current and previous panel move only through address and enablePreviousActionScreen.
 */
namespace Zelmar;

/// <summary>
/// A player's panels on the screen: touch panels, switched by named schemes, and the panels that show the keys of a
/// situation, which exist only without touch controls and follow the device in use.
/// </summary>
public class playerInputPanelSystem : Component
{
    // ---- touch panels

    public List<touchPanelsInfo> touchPanelsInfoList = new();
    public List<touchPanelsSchemesInfo> touchPanelsSchemesInfoList = new();

    // ---- key panels

    public bool screenActionPanelsEnabled = true;
    /// <summary>They may be shown at this moment.</summary>
    public bool screenActionPanelsActive = true;
    /// <summary>The list of the scene's panel interface, once that is found.</summary>
    public List<screenActionInfo> screenActionInfoList = new();
    public SceneObject screenActionParent;

    public playerInputManager playerInput;
    public inputPanelUISystem mainInputPanelUISystem;
    public bool instantiateInputPanelUIIfNotFound = true;
    /// <summary>Switched on when the scene has no panel interface yet.</summary>
    public SceneObject inputPanelPrefab;

    /// <summary>
    /// The current one is the last scheme that was really shown, a held one included. The previous
    /// one belongs to the hands alone, and holders do not change it.
    /// </summary>
    public touchPanelsSchemesInfo currentTouchPanelsSchemesInfo, previousTouchPanelsSchemesInfo;
    /// <summary>The buttons that the character's hands need.</summary>
    public string handsTouchPanelScheme = "";
    public screenActionInfo currentScreenActionInfo, previousScreenActionInfo;

    /// <summary>Whoever needs other buttons for a while: those of the last one are shown.</summary>
    readonly List<(object Who, string Scheme)> schemeHolders = new();
    /// <summary>
    /// The first is set only once the interface's list has been taken over, not when
    /// setInputPanelUISystem names an interface. The second is what
    /// setScreenActionPanelsActiveState brings back.
    /// </summary>
    bool mainInputPanelUISystemFound, panelParentActivePreviously;

    static void show(SceneObject thing, bool state)
    {
        if (thing && thing.ActiveSelf != state) thing.SetActive(state);
    }

    // ---- touch panels and their schemes

    public List<touchPanelsInfo> getTouchPanelsList() => touchPanelsInfoList;

    public void enableTouchPanelByName(string panelName) => enableOrDisableTouchPanelByName(panelName, true);
    public void disableTouchPanelByName(string panelName) => enableOrDisableTouchPanelByName(panelName, false);

    public void enableOrDisableTouchPanelByName(string panelName, bool state)
    {
        // Switches every panel of that name, and lasts only until showTouchPanels next applies a
        // scheme.
        foreach (var panel in touchPanelsInfoList)
            if (panel.Name == panelName) show(panel.touchPanel, state);
    }

    /// <summary>Chooses the buttons for what the hands do. They are shown unless somebody holds others.</summary>
    public void enableTouchPanelSchemeByName(string panelName)
    {
        // Repeating the same name must not overwrite the previous scheme with the current one.
        // From A to B the previous is A, and asking for B again leaves it A. It becomes null if
        // the old name has no scheme.
        if (panelName != handsTouchPanelScheme)
            previousTouchPanelsSchemesInfo = touchPanelsSchemesInfoList.Find(scheme => scheme.Name == handsTouchPanelScheme);
        handsTouchPanelScheme = panelName;
        showTouchPanels();
    }

    public void enablePreviousTouchPanelScheme()
    {
        // The call below records the scheme being left as the new previous one, so calling this
        // twice returns to where it began.
        if (previousTouchPanelsSchemesInfo is { } previous) enableTouchPanelSchemeByName(previous.Name);
    }

    public void holdTouchPanelScheme(object who, string panelName)
    {
        // Removing the old entry keeps one per holder and moves a renewed hold to the end, where
        // it wins. Holders are compared by reference, so the same object has to be given when
        // letting go.
        schemeHolders.RemoveAll(other => other.Who == who);
        schemeHolders.Add((who, panelName));
        showTouchPanels();
    }

    public void letGoOfTouchPanelScheme(object who)
    {
        if (schemeHolders.RemoveAll(other => other.Who == who) > 0) showTouchPanels();
    }

    void showTouchPanels()
    {
        // A component that no longer counts as existing drops out without having let go. Other
        // kinds of holders stay until they let go themselves.
        schemeHolders.RemoveAll(static other => other.Who is Component who && !who);
        // With "walk" for the hands, "drive" held first and "map" held second, "map" is shown.
        // When its holder lets go "drive" appears, and after that "walk".
        var shown = schemeHolders.Count > 0 ? schemeHolders[^1].Scheme : handsTouchPanelScheme;
        var scheme = touchPanelsSchemesInfoList.Find(scheme => scheme.Name == shown);
        foreach (var other in touchPanelsSchemesInfoList)
        {
            other.currentTouchPanelScheme = other == scheme;
            // The main mark moves only to another main scheme. While a scheme that is not main is
            // shown the old main one keeps it, so enableCurrentMainTouchPanelScheme can find the
            // way back.
            if (scheme is { isMainGameTouchPanel: true }) other.mainGameTouchPanelActive = other == scheme;
        }
        // For an unknown name the panels stay as they were, though no scheme is marked as current
        // any more.
        if (scheme == null) return;
        currentTouchPanelsSchemesInfo = scheme;
        // A scheme describes the whole screen: a listed panel that it does not name is hidden.
        foreach (var panel in touchPanelsInfoList) show(panel.touchPanel, scheme.enabledPanels.Contains(panel.touchPanel));
    }

    public void enableCurrentMainTouchPanelScheme()
    {
        var main = touchPanelsSchemesInfoList.Find(static scheme => scheme.isMainGameTouchPanel && scheme.mainGameTouchPanelActive);
        // Goes the usual way, so the previous scheme is recorded and a holder still has
        // precedence.
        if (main != null) enableTouchPanelSchemeByName(main.Name);
    }

    // ---- key panels by name

    public bool canUseActionPanel() =>
        screenActionPanelsEnabled && screenActionPanelsActive && !(playerInput && playerInput.isUsingTouchControls());

    /// <summary>
    /// Without a playerInput this is false, and the keyboard variant is shown.
    /// </summary>
    bool usingGamepad => playerInput && playerInput.isUsingGamepad();

    public void enableActionScreen(string actionScreenName)
    {
        // The permission is asked first, so a refused call leaves the current and previous panel
        // alone. Other panels stay on beside this one.
        if (canUseActionPanel() && address(actionScreenName) is { } panel) showPanel(panel, true);
    }

    public void disableActionScreen(string actionScreenName)
    {
        if (!canUseActionPanel() || address(actionScreenName) is not { } panel) return;
        hidePanel(panel);
        // Without its mark the panel no longer comes back through
        // checkEnableMainGameScreenActionPanel. The overload with a state hides a panel but leaves
        // the mark.
        panel.mainGameScreenActionPanelActive = false;
    }

    public void enableOrDisableActionScreen(string actionScreenName)
    {
        if (canUseActionPanel() && address(actionScreenName) is { } panel) toggle(panel);
    }

    /// <summary>Leaves no trace for <see cref="enablePreviousActionScreen"/>.</summary>
    public void enableOrDisableActionScreenTemporally(string actionScreenName)
    {
        if (canUseActionPanel() && find(actionScreenName) is { } panel) toggle(panel);
    }

    /// <summary>The panel of normal play gives way to this one, and comes back after it.</summary>
    public void enableOrDisableActionScreen(string actionScreenName, bool state)
    {
        if (!canUseActionPanel() || address(actionScreenName) is not { } panel) return;
        showPanel(panel, state);
        if (!state)
        {
            // If a main panel is marked, this hides all others and makes it current, with the
            // panel just closed as the previous one.
            checkEnableMainGameScreenActionPanel();
            return;
        }
        show(screenActionParent, true);
        // The panel is passed along so that the main panel, when it is the one being enabled, is
        // not hidden again at once.
        checkDisableMainGameScreenActionPanel(panel);
    }

    public void enableSingleActionScreen(string actionScreenName)
    {
        if (!canUseActionPanel() || address(actionScreenName) is not { } panel) return;
        foreach (var other in screenActionInfoList)
            if (other != panel) hidePanel(other);
        showPanel(panel, true);
        // Marks it as the panel to return to. Hiding it later for another panel keeps the mark.
        if (panel.isMainGameScreenActionPanel) panel.mainGameScreenActionPanelActive = true;
    }

    public void enablePreviousActionScreen()
    {
        if (!canUseActionPanel()) return;
        // Both are read before anything is called, because enableSingleActionScreen changes the
        // fields through address. With current B and previous A, A is shown and the two change
        // places.
        var (current, previous) = (currentScreenActionInfo, previousScreenActionInfo);
        if (current != null && previous != null)
        {
            if (current != previous) enableSingleActionScreen(previous.screenActionName);
            return;
        }
        // With no previous panel, the only one known is closed and the record starts afresh.
        if (current != null) disableActionScreen(current.screenActionName);
        currentScreenActionInfo = previousScreenActionInfo = null;
    }

    public void checkEnableMainGameScreenActionPanel()
    {
        if (screenActionPanelsEnabled && findMainPanel() is { } main) enableSingleActionScreen(main.screenActionName);
    }

    public void checkDisableMainGameScreenActionPanel() => checkDisableMainGameScreenActionPanel(null);

    void checkDisableMainGameScreenActionPanel(screenActionInfo inFavourOf)
    {
        // Only hides: the mark stays, which lets checkEnableMainGameScreenActionPanel bring the
        // panel back. With null no panel is spared.
        if (screenActionPanelsEnabled && findMainPanel() is { } main && main != inFavourOf) hidePanel(main);
    }

    screenActionInfo findMainPanel()
    {
        // Has to come before the search, since connecting the interface replaces the whole list.
        checkInputPanelUISystem();
        return screenActionInfoList.Find(static panel => panel.isMainGameScreenActionPanel && panel.mainGameScreenActionPanelActive);
    }

    screenActionInfo find(string actionScreenName)
    {
        checkInputPanelUISystem();
        return screenActionInfoList.Find(panel => panel.screenActionName == actionScreenName);
    }

    /// <summary>Finds the panel and makes it the current one.</summary>
    screenActionInfo address(string actionScreenName)
    {
        var panel = find(actionScreenName);
        // Asking again for the current panel must not make it its own previous one, or the way
        // back would be lost. An unknown name gives null and changes neither.
        if (panel == null || panel == currentScreenActionInfo) return panel;
        previousScreenActionInfo = currentScreenActionInfo;
        return currentScreenActionInfo = panel;
    }

    /// <summary>In the variant of the device in use.</summary>
    void showPanel(screenActionInfo panel, bool state)
    {
        var gamepad = usingGamepad;
        show(panel.screenActionsGameObject, state);
        // On a gamepad a shown panel has its common object and gamepad variant on and the keyboard
        // variant off. With state false all three go off. Second panels are not touched here.
        show(panel.mainScreenActionGameObject, state && !gamepad);
        show(panel.screenActionsGamepadGameObject, state && gamepad);
    }

    void hidePanel(screenActionInfo panel) => showPanel(panel, false);

    /// <summary>
    /// A panel without a common object counts as hidden, so its variant is shown each time.
    /// </summary>
    void toggle(screenActionInfo panel) => showPanel(panel, !(panel.screenActionsGameObject && panel.screenActionsGameObject.ActiveSelf));

    // ---- second panels

    public void enableSecondaryActionPanel(string actionScreenName) => enableOrDisableSecondaryActionPanel(actionScreenName, true);
    public void disableSecondaryActionPanel(string actionScreenName) => enableOrDisableSecondaryActionPanel(actionScreenName, false);

    public void enableOrDisableSecondaryActionPanel(string actionScreenName, bool state)
    {
        // Uses find, so a second panel never becomes the current one, and does not ask
        // canUseActionPanel.
        if (find(actionScreenName) is not { } panel) return;
        show(panel.secondaryActionPanelGameObject, state && !usingGamepad);
        show(panel.secondaryActionPanelGamepadGameObject, state && usingGamepad);
    }

    // ---- all key panels

    /// <summary>The player took up another device: what is on the screen shows its keys.</summary>
    public void checkPanelsActiveOnGamepadOrKeyboard(bool checkKeyboard)
    {
        if (!screenActionPanelsEnabled) return;
        checkInputPanelUISystem();
        foreach (var panel in screenActionInfoList)
        {
            // Asks the panel's own switch, so panels under a hidden parent also change their
            // variant and are right when the parent returns.
            if (!panel.screenActionsGameObject || !panel.screenActionsGameObject.ActiveSelf) continue;
            show(panel.mainScreenActionGameObject, checkKeyboard);
            show(panel.screenActionsGamepadGameObject, !checkKeyboard);
            // A panel that is on and has a second one gets that shown too, even if it was hidden
            // before.
            show(panel.secondaryActionPanelGameObject, checkKeyboard && panel.hasSecondaryActionPanel);
            show(panel.secondaryActionPanelGamepadGameObject, !checkKeyboard && panel.hasSecondaryActionPanel);
        }
    }

    bool touchControlsChosen => playerInput && playerInput.isUsingTouchControlsOnGameManager();

    public void enableOrDisableScreenActionParent(bool state)
    {
        // Hiding is allowed with touch controls, showing is not. While the panels are inactive
        // neither happens, so the remembered state of the parent stays valid.
        if (screenActionPanelsActive && (!state || !touchControlsChosen)) show(screenActionParent, state);
    }

    /// <summary>Hides them all for a while, and brings back what was there.</summary>
    public void setScreenActionPanelsActiveState(bool state)
    {
        // Without a parent the call ends before the flag changes, so the panels stay as active as
        // they were.
        if (!screenActionParent) return;
        // Remembers only while the panels are active. A second call with false would otherwise
        // find the parent already hidden and remember that, and the next call with true would
        // bring nothing back.
        if (screenActionPanelsActive) panelParentActivePreviously = screenActionParent.ActiveSelf;
        screenActionPanelsActive = state;
        if (!state) show(screenActionParent, false);
        else if (panelParentActivePreviously && !touchControlsChosen) show(screenActionParent, true);
    }

    /// <summary>
    /// Hides nothing by itself; it stops later calls that ask this flag.
    /// </summary>
    public void setScreenActionPanelsEnabledState(bool state) => screenActionPanelsEnabled = state;

    // ---- the scene's panel interface

    public void setInputPanelUISystem(inputPanelUISystem newInputPanelUISystem)
    {
        // The list is not taken over yet; getInputPanelUISystem does that, and keeps this
        // interface instead of searching for one.
        mainInputPanelUISystem = newInputPanelUISystem;
        screenActionParent = newInputPanelUISystem.screenActionParent;
    }

    public void setInputPanelGameObjectActiveState(bool state)
    {
        if (mainInputPanelUISystemFound) mainInputPanelUISystem.setInputPanelGameObjectActiveState(state);
    }

    public void checkInputPanelUISystem()
    {
        if (mainInputPanelUISystemFound) return;
        if (instantiateInputPanelUIIfNotFound)
        {
            // Comes before the search, so that an interface in this object is switched on by then.
            // If none is found, the next lookup tries again and writes the warning again.
            instantiateInputPanelPrefab();
            getInputPanelUISystem();
        }
        if (!mainInputPanelUISystemFound) Log.Write("WARNING: No Input Panel UI system found, make sure to drop it on the scene");
    }

    public void getInputPanelUISystem()
    {
        if (!mainInputPanelUISystem) mainInputPanelUISystem = SceneObject.FindComponent<inputPanelUISystem>();
        if (!mainInputPanelUISystem) return;
        mainInputPanelUISystemFound = true;
        // This is the interface's own list, not a copy, so marks set on its panels are seen by
        // whoever else uses it.
        screenActionInfoList = mainInputPanelUISystem.screenActionInfoList;
        if (!screenActionParent) screenActionParent = mainInputPanelUISystem.screenActionParent;
    }

    /// <summary>
    /// Creates no copy: the object itself is switched on, and a missing one is passed over.
    /// </summary>
    public void instantiateInputPanelPrefab() => show(inputPanelPrefab, true);
}
