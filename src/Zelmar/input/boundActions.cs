namespace Zelmar;

/// <summary>An action of a character, vehicle or machine: which action of the scene's table it stands for, and what it does.</summary>
public abstract class boundAction
{
    public string actionName = "New Action";
    /// <summary>The name in the scene's table.</summary>
    public string Name;
    public bool actionEnabled = true;
    public bool canBeUsedOnPausedGame;
    /// <summary>Also while a menu, a talk or a wheel is open on the screen.</summary>
    public bool canBeUsedInWindows = true;
    public inputManager.buttonType buttonPressType;
    public EventList buttonEvent = new();
    /// <summary>Place in the group of the scene's table; -1 when there is no such action.</summary>
    public int axesStringIndex;
    /// <summary>The names to choose from while a scene is made.</summary>
    public string[] axesStringList;
    /// <summary>Place of the owning group in the owner's list.</summary>
    public int multiAxesStringIndex;
    /// <summary>For an action on key up: somebody has heard the key go down, and still has to hear it come up.</summary>
    internal bool isDue;
}

public abstract class boundActionGroup<TAction> where TAction : boundAction
{
    /// <summary>The group's name in the scene's table.</summary>
    public string axesName;
    public List<TAction> axes = new();
    public bool currentlyActive = true;
    /// <summary>Place in the scene's table; -1 when there is no such group.</summary>
    public int multiAxesStringIndex;
    public string[] multiAxesStringList;
}

/// <summary>
/// Whoever reacts to named actions: a list of actions that point into the scene's table by their places, so that the
/// check in every frame needs no names. The operations here link and switch the actions by name.
/// <para>A press that was heard ends: who was told that a key went down is told once that it came up, however long a pause or a
/// fall kept him from hearing it, and at once when his action is switched off. So who hears both needs no remedy for a release
/// that never comes, and must not ask whether he may act before he takes it.</para>
/// </summary>
public abstract class boundActions<TGroup, TAction> : Component
    where TGroup : boundActionGroup<TAction>, new()
    where TAction : boundAction, new()
{
    public List<TGroup> multiAxesList = new();
    public bool showDebugActions;
    /// <summary>The scene's table.</summary>
    public inputManager input;

    /// <summary>Taken once: groups that are added later are not asked.</summary>
    protected int currentMultiAxesCount;

    public void findInputManager()
    {
        if (!input) input = SceneObject.FindComponent<inputManager>();
    }

    /// <summary>Off: only the actions for the paused game are asked.</summary>
    protected virtual bool actionsActive => true;
    protected virtual bool isAsked(TGroup group) => true;
    /// <summary>Whether the devices ask for that action in this frame.</summary>
    protected abstract bool isUsed(TGroup group, TAction action);
    /// <summary>What the devices say of the action's key, whoever may hear it.</summary>
    protected abstract bool isKey(TGroup group, TAction action, inputManager.buttonType state);
    /// <summary>True while something open on the screen has the keys. Only actions for windows hear them then.</summary>
    protected abstract bool windowOpen { get; }

    bool isOpen;
    /// <summary>Whether a window was open at the end of the last frame. If none is now, a click has closed it in between.</summary>
    bool wasOpen;

    /// <summary>An event may switch groups and actions that come later in the same round.</summary>
    protected void fireActions()
    {
        isOpen = windowOpen;
        for (var i = 0; i < currentMultiAxesCount && i < multiAxesList.Count; i++)
        {
            var group = multiAxesList[i];
            for (var j = 0; j < group.axes.Count; j++)
            {
                var action = group.axes[j];
                if (!group.currentlyActive || !action.actionEnabled) endPress(action);
                else if (canHear(group, action) && (isRelease(action) ? comesUp(group, action) : goesDown(group, action)))
                {
                    if (showDebugActions) Log.Write(action.Name);
                    action.buttonEvent.Invoke();
                }
            }
        }
    }

    protected override void OnLateFrame() => wasOpen = windowOpen;

    /// <summary>Neither a pause nor a window keeps the keys from it.</summary>
    bool canHear(TGroup group, TAction action)
    {
        if (!isAsked(group)) return false;
        if (action.canBeUsedOnPausedGame) return true;
        if (!actionsActive) return false;
        if (action.canBeUsedInWindows) return !input || !input.gameManagerPaused;
        var closesWindow = wasOpen && isKey(group, action, inputManager.buttonType.getKeyDown);
        return !isOpen && !closesWindow;
    }

    // ---- presses and their ends

    static bool isRelease(TAction action) => action.buttonPressType == inputManager.buttonType.getKeyUp;
    static bool isPress(TAction action) => action.buttonPressType is inputManager.buttonType.getKeyDown or inputManager.buttonType.getKey;

    bool goesDown(TGroup group, TAction action)
    {
        if (!isUsed(group, action)) return false;
        if (isPress(action))
            foreach (var release in group.axes)
                if (isRelease(release) && areOneControl(action, release)) release.isDue = true;
        return true;
    }

    /// <summary>
    /// Whether the action's key comes up now. If the group also has an action for the press, and that has not heard one, the key was
    /// pressed for somebody else.
    /// </summary>
    bool comesUp(TGroup group, TAction release)
    {
        if (!release.isDue) return isUsed(group, release) && !hasPress(group, release);
        release.isDue = isKey(group, release, inputManager.buttonType.getKey);
        return !release.isDue;
    }

    static bool hasPress(TGroup group, TAction release)
    {
        foreach (var action in group.axes)
            if (isPress(action) && areOneControl(action, release)) return true;
        return false;
    }

    /// <summary>Whether the two are press and release of one key. An action that is switched off is no part of such a pair.</summary>
    static bool areOneControl(TAction press, TAction release) => press.actionEnabled && release.actionEnabled &&
        press.axesStringIndex == release.axesStringIndex && press.canBeUsedInWindows == release.canBeUsedInWindows;

    /// <summary>For a component that stops listening: every key that it still holds comes up.</summary>
    public void endPresses()
    {
        foreach (var group in multiAxesList)
            foreach (var action in group.axes) endPress(action);
    }

    /// <summary>An action that is switched off hears the key come up at once, since nobody knows when it will listen again.</summary>
    static void endPress(TAction action)
    {
        if (!action.isDue) return;
        action.isDue = false;
        action.buttonEvent.Invoke();
    }

    // ---- switching by name

    public virtual void setPlayerInputActionState(bool playerInputActionState, string multiAxesInputName, string axesInputName)
    {
        foreach (var group in multiAxesList)
        {
            if (group.axesName != multiAxesInputName) continue;
            foreach (var action in group.axes)
                if (action.Name == axesInputName) action.actionEnabled = playerInputActionState;
        }
    }

    public void setMultiAxesEnabledState(bool state)
    {
        foreach (var group in multiAxesList) group.currentlyActive = state;
    }

    public void setAllActionsEnabledState(int multiAxesListIndex, bool state)
    {
        foreach (var action in multiAxesList[multiAxesListIndex].axes) action.actionEnabled = state;
    }

    // ---- linking, while a scene is made

    public void addNewAxes()
    {
        findInputManager();
        if (input) multiAxesList.Add(new TGroup { multiAxesStringList = groupNames() });
    }

    public void addNewAction(int multiAxesIndex)
    {
        findInputManager();
        if (!input) return;
        var group = multiAxesList[multiAxesIndex];
        group.axes.Add(new TAction { axesStringList = actionNames(group), multiAxesStringIndex = multiAxesIndex });
    }

    /// <summary>One action for each of the table's group, in its order.</summary>
    public void setAllAxesList(int multiAxesListIndex)
    {
        findInputManager();
        if (!input) return;
        var group = multiAxesList[multiAxesListIndex];
        var names = actionNames(group);
        group.axes.Clear();
        for (var i = 0; i < names.Length; i++)
            group.axes.Add(new TAction
            {
                Name = names[i], actionName = names[i], axesStringIndex = i, axesStringList = names,
                multiAxesStringIndex = multiAxesListIndex
            });
    }

    /// <summary>Finds the groups again by their names, after the table has changed.</summary>
    public virtual void updateMultiAxesList()
    {
        findInputManager();
        if (!input) return;
        foreach (var group in multiAxesList)
        {
            group.multiAxesStringList = groupNames();
            group.multiAxesStringIndex = relink(group.multiAxesStringList, group.axesName, group.axesName, group.multiAxesStringIndex,
                " hasn't been found, make sure to configure a multi axes with that name in the main input manager", "Multi axes");
        }
    }

    public virtual void updateAxesList(int multiAxesListIndex)
    {
        findInputManager();
        if (!input) return;
        var group = multiAxesList[multiAxesListIndex];
        foreach (var action in group.axes)
        {
            action.axesStringList = actionNames(group);
            action.axesStringIndex = relink(action.axesStringList, action.Name, action.actionName, action.axesStringIndex,
                " hasn't been found, make sure to configure an action with that name in the main input manager", "Action");
        }
    }

    public void setAxesActionName(int multiAxesIndex, int axesIndex)
    {
        var action = multiAxesList[multiAxesIndex].axes[axesIndex];
        Log.Write(action.axesStringIndex);
        if (action.axesStringIndex >= 0) action.actionName = action.axesStringList[action.axesStringIndex];
        else Log.Write("WARNING: Action no properly configured, make sure the Multi Axes exist on the Input Manager and inside of " +
            "it,there is an action configured for this current element");
    }

    protected string[] groupNames() => input.multiAxesList.Select(static group => group.axesName).ToArray();

    /// <summary>None for a group that the table does not have.</summary>
    protected string[] actionNames(TGroup group) => (uint)group.multiAxesStringIndex < (uint)input.multiAxesList.Count
        ? input.multiAxesList[group.multiAxesStringIndex].axes.Select(static action => action.Name).ToArray() : [];

    static int relink(string[] names, string name, string shownName, int index, string missing, string kind)
    {
        var found = Array.LastIndexOf(names, name);
        if (found < 0) Log.Write($"WARNING: {kind} called {name?.ToUpperInvariant()}{missing}");
        else Log.Write(shownName?.ToUpperInvariant() + (found == index ? " keeps the same index " : " updated with index ") + found);
        return found;
    }
}
