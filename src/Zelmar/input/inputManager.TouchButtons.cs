/*
 * Collects the touch buttons from the first player's panels and keeps the actions' links to them
 * valid. getTouchButtonListString runs the whole path: getTouchButtonList reads the panels,
 * updateTouchButtonListString derives the names to choose from, and updateTouchButtonList looks up
 * each linked action again. An action holds its link both as names and as indexes; the names
 * decide, and the indexes are worked out from them when the lists change. Removing a panel or
 * button clears the actions that used it and relinks those whose index may have moved.
 */
namespace Zelmar;

/// <summary>The buttons on the first player's screen, by panel and all in a row: an action names its button by panel and place.</summary>
public partial class inputManager
{
    public class touchButtonsInfo
    {
        public string Name;
        public List<touchButtonListener> touchButtonList = new();
    }

    /// <summary>The names to choose from while a scene is made.</summary>
    public class touchButtonsStringInfo
    {
        public string Name;
        public string[] touchButtonListString = [];
    }

    public List<touchButtonListener> touchButtonList = new();
    /// <summary>
    /// A panel at place i here is i + 1 in an action's touchButtonPanelIndex, because 0 there means
    /// no touch button.
    /// </summary>
    public List<touchButtonsInfo> touchButtonsInfoList = new();
    public string[] touchButtonListString = [];
    public List<touchButtonsStringInfo> touchButtonsStringInfoList = new();

    public List<touchButtonListener> buttonsToIgnoreSetVisibleStateList = new();
    /// <summary>
    /// The toggle flips this; a direct call to setTouchButtonVisibleState leaves it as it is.
    /// </summary>
    public bool touchButtonsCurrentlyVisible = true;

    // ---- showing and hiding

    public void toggleTouchButtonsVisibleState()
    {
        touchButtonsCurrentlyVisible = !touchButtonsCurrentlyVisible;
        setTouchButtonVisibleState(touchButtonsCurrentlyVisible);
    }

    /// <summary>The colour alone: hidden buttons still work.</summary>
    public void setTouchButtonVisibleState(bool state)
    {
        foreach (var button in touchButtonList)
            if (button && !buttonsToIgnoreSetVisibleStateList.Contains(button)) button.setButtonColorVisibleState(state);
        foreach (var player in playerInputManagerList)
            if (player) player.setJoystickColorVisibleState(state);
    }

    public void enableTouchButtonByName(string touchButtonName) => enableOrDisableTouchButtonByName(true, touchButtonName);
    public void disableTouchButtonByName(string touchButtonName) => enableOrDisableTouchButtonByName(false, touchButtonName);

    public void enableOrDisableTouchButtonByName(bool state, string touchButtonName)
    {
        // Names are compared over all panels in a row, so of two buttons with the same name the
        // first one is switched.
        var button = touchButtonList.Find(button => button && button.Name == touchButtonName);
        if (button && button.SceneObject.ActiveSelf != state) button.SceneObject.SetActive(state);
    }

    // ---- collecting them

    public void getTouchButtonListString()
    {
        // The order matters: the names and the links are both worked out from the lists that this
        // call fills.
        getTouchButtonList();
        updateTouchButtonListString();
        updateTouchButtonList();
        Log.Write("Touch panels and buttons stored properly");
    }

    public void getTouchButtonList()
    {
        getPlayerInputManagerList();
        // Without a player the lists keep what they held before.
        if (playerInputManagerList.Count == 0) return;
        var player = playerInputManagerList[0];
        // The panels are on while their buttons are collected, and go off again below unless touch
        // controls are in use.
        player.setTouchPanelActiveState(true);
        touchButtonList.Clear();
        touchButtonsInfoList.Clear();
        foreach (var panel in player.getTouchPanelsList())
        {
            // A panel without an object still gets an entry, with no buttons, so places here match
            // those in the player's list of panels.
            var buttons = panel.touchPanel ? panel.touchPanel.GetComponentsInChildren<touchButtonListener>() : [];
            foreach (var button in buttons) button.setButtonIconComponent();
            touchButtonsInfoList.Add(new() { Name = panel.Name, touchButtonList = [.. buttons] });
            touchButtonList.AddRange(buttons);
        }
        if (!isUsingTouchControlsOnGameManager()) player.setTouchPanelActiveState(false);
        if (pauseManager) pauseManager.updateTouchButtonsComponents();
    }

    public void updateTouchButtonListString()
    {
        // "None" in front shifts each panel by one, to match touchButtonPanelIndex: panels Move
        // and Fight give None, Move, Fight, and Fight is 2.
        touchButtonListString = ["None", .. touchButtonsInfoList.Select(static panel => panel.Name)];
        // The empty entry stands for "None", so touchButtonPanelIndex picks the entry here too.
        // Button indexes inside it count from 0 and aren't shifted.
        touchButtonsStringInfoList = [new(), .. touchButtonsInfoList.Select(static panel => new touchButtonsStringInfo
        {
            Name = panel.Name,
            touchButtonListString = panel.touchButtonList.Select(static button => button.Name).ToArray(),
        })];
    }

    /// <summary>-1 when there is none.</summary>
    public int getTouchPanelIndexByName(string touchPanelName) => touchButtonsInfoList.FindIndex(panel => panel.Name == touchPanelName);

    /// <summary>
    /// The result is the place within the panel, not in the row of all buttons. If several panels
    /// share the name, the search goes on until one has the button; -1 when none does.
    /// </summary>
    public int getTouchButtonIndexByName(string touchPanelName, string touchButtonName)
    {
        foreach (var panel in touchButtonsInfoList)
        {
            if (panel.Name != touchPanelName) continue;
            var index = panel.touchButtonList.FindIndex(button => button && button.Name == touchButtonName);
            if (index >= 0) return index;
        }
        return -1;
    }

    // ---- keeping the actions in step

    /// <summary>Finds every action's touch button again by the names of panel and button.</summary>
    public void updateTouchButtonList()
    {
        // The pairs are filtered one at a time as the loop reaches them, so a link may be cleared
        // inside the loop; the lists of groups and actions must not change there.
        foreach (var (group, action) in actionsOnTouchButtons())
        {
            if (!relinkPanel(action)) continue;
            // relinkPanel leaves this index alone when it succeeds, so it is still the old one to
            // compare with.
            var index = action.touchButtonIndex;
            if (relinkButton(action) && action.touchButtonIndex != index)
                Log.Write($"Multi axes {group.axesName} {action.Name.ToUpperInvariant()} updated with index {action.touchButtonIndex} " +
                    $"for {action.touchButtonName}");
        }
    }

    /// <summary>
    /// Actions at 0 are left out, so one that has lost its link stays without it until a panel
    /// index is set again, even if its old names return.
    /// </summary>
    IEnumerable<(multiAxes Group, Axes Action)> actionsOnTouchButtons() =>
        multiAxesList.SelectMany(static group => group.axes, static (group, action) => (group, action))
        .Where(static pair => pair.action.touchButtonPanelIndex > 0);

    bool relinkPanel(Axes action)
    {
        var panel = getTouchPanelIndexByName(action.touchButtonPanel);
        // A panel that isn't found gives -1, and so 0, which means no touch button.
        action.touchButtonPanelIndex = panel + 1;
        if (panel >= 0) return true;
        action.touchButtonIndex = 0;
        Log.Write($"WARNING: Touch Panel called {action.touchButtonPanel?.ToUpperInvariant()} hasn't been found, make sure to " +
            $"configure an action with that name in the main input manager");
        return false;
    }

    bool relinkButton(Axes action)
    {
        var button = getTouchButtonIndexByName(action.touchButtonPanel, action.touchButtonName);
        // Index 0 is also a real button, so a failed search has to clear the panel index below as
        // well; that is what marks the link as gone.
        action.touchButtonIndex = Math.Max(button, 0);
        if (button >= 0) return true;
        action.touchButtonPanelIndex = 0;
        Log.Write($"WARNING: Touch Button called {action.touchButtonName?.ToUpperInvariant()} hasn't been found, make sure to " +
            $"configure an action with that name in the main input manager");
        return false;
    }

    public void removeTouchPanel(int touchPanelIndex)
    {
        Log.Write($"Touch panel  {touchButtonsInfoList[touchPanelIndex].Name} removed. Updating all touch panel list\n\n");
        touchButtonsInfoList.RemoveAt(touchPanelIndex);
        // With panels A, B and C, removing index 1 clears the actions at 2, moves those at 3 to 2,
        // and leaves those at 1 without a log line.
        foreach (var (_, action) in actionsOnTouchButtons())
        {
            var index = action.touchButtonPanelIndex;
            if (index == touchPanelIndex + 1)
            {
                action.touchButtonPanelIndex = action.touchButtonIndex = 0;
                Log.Write($"The touch panel and button assigned to the action {action.Name} has been removed, make sure to set a new " +
                    $"touch button for that action");
            }
            else if (relinkPanel(action) && action.touchButtonPanelIndex != index)
                Log.Write($"{action.Name.ToUpperInvariant()} action updated with touch panel index {action.touchButtonPanelIndex}");
        }
        updateTouchButtonListString();
    }

    /// <summary>
    /// Both indexes count from 0 and must exist. Actions on other panels are skipped, since button
    /// indexes are counted within each panel.
    /// </summary>
    public void removeTouchButton(int touchPanelIndex, int touchButtonIndex)
    {
        var panel = touchButtonsInfoList[touchPanelIndex];
        Log.Write($"Touch button  {panel.touchButtonList[touchButtonIndex].Name} removed. Updating {panel.Name} touch panel list\n\n");
        panel.touchButtonList.RemoveAt(touchButtonIndex);
        foreach (var (_, action) in actionsOnTouchButtons())
        {
            if (action.touchButtonPanelIndex != touchPanelIndex + 1) continue;
            var index = action.touchButtonIndex;
            // The action still has its index from before the removal. With index 0 removed, an
            // action at 0 is cleared, and one at 2 is found again by name at 1.
            if (index == touchButtonIndex)
            {
                action.touchButtonPanelIndex = action.touchButtonIndex = 0;
                Log.Write($"The touch button assigned to the action {action.Name} has been removed, make sure to set a new touch " +
                    $"button for that action");
            }
            else if (relinkButton(action) && action.touchButtonIndex != index)
                Log.Write($"{action.Name.ToUpperInvariant()} action updated with touch button index {action.touchButtonIndex}");
        }
        updateTouchButtonListString();
    }
}
