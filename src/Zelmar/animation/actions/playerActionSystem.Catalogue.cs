/*
 * Keeps the catalogue of custom actions, grouped in categories, and turns an action's name into
 * its entry. A lookup doesn't search the groups: updateActionList flattens them into names with
 * index pairs, getCustomActionByName scans those, and findCustomAction turns the pair back into
 * the entry. The pairs are positions, so they go stale when a category or action is added, removed
 * or moved, until updateActionList runs again. Starting and stopping by name rely on this lookup,
 * while the editing helpers and the duplicate check read the groups directly and compare names in
 * exact case.
 */
namespace Zelmar;

/// <summary>The actions that a character knows by name.</summary>
public partial class playerActionSystem
{
    public List<customActionStateCategoryInfo> customActionStateCategoryInfoList = new();
    /// <summary>Mirrors the catalogue: <see cref="updateActionList"/> after each change.</summary>
    public List<customActionStateInfoDictionary> customActionStateInfoDictionaryList = new();

    public class customActionStateCategoryInfo
    {
        public string Name = "";
        public List<customActionStateInfo> actionStateInfoList = new();
    }

    public class customActionStateInfo
    {
        /// <summary>Found whatever its case.</summary>
        public string Name = "";
        /// <summary>
        /// Independent of the Name of the group that holds the action: one filed under "Others"
        /// still keeps its own category here. Starting by category and the interruption settings
        /// use this value.
        /// </summary>
        public string categoryName = "";
        /// <summary>
        /// While false, the action can be neither started nor stopped by name.
        /// </summary>
        public bool stateEnabled = true;
        public actionSystem mainActionSystem;

        /// <summary>
        /// Replaces mainActionSystem by a pick from the list. The version for the air is then not
        /// considered either.
        /// </summary>
        public bool useRandomActionSystemList;
        public List<actionSystem> randomActionSystemList = new();
        /// <summary>
        /// Takes the list in turn instead of by chance. An action with
        /// useCustomActionCategoryIDInfoList keeps to the order only if it may be used on any
        /// category and a category number is set.
        /// </summary>
        public bool followActionsOrder;
        /// <summary>
        /// Position of the next ordered pick, wrapped by the list's count: three choices give 0, 1,
        /// 2, 0.
        /// </summary>
        public int currentActionIndex;
        public bool useActionOnAir;
        public actionSystem mainActionSystemOnAir;

        public bool canInterruptOtherActionActive;
        public List<string> actionListToInterrupt = new();
        public bool useCategoryToCheckInterrupt;
        public List<string> actionCategoryListToInterrupt = new();
        public EventList eventOnInterrupOtherActionActive = new();
        /// <summary>Even an action that may be forced announces whom it interrupts.</summary>
        public bool canForceInterruptOtherActionActive;
        public bool useEventOnInterruptedAction;
        public EventList eventOnInterruptedAction = new();

        /// <summary>
        /// A probability of 0.25 becomes 25, and the action starts when the draw from 0 to 100 is
        /// at most that; 0 never starts.
        /// </summary>
        public bool useProbabilityToActivateAction;
        /// <summary>0 to 1.</summary>
        public float probablityToActivateAction;
        /// <summary>
        /// When set, the locked camera must match lockedCameraState both to start the action and to
        /// stop it by name. The aiming pair works the same way.
        /// </summary>
        public bool checkLockedCameraState;
        public bool lockedCameraState;
        public bool checkAimingState;
        public bool aimingState;

        /// <summary>Without it, the action is refused in any mode that has a category number.</summary>
        public bool useCustomActionCategoryIDInfoList;
        /// <summary>
        /// Skips the search for a variant, so the action's own definitions serve under any category
        /// number.
        /// </summary>
        public bool canBeUsedOnAnyCustomActionCategoryID;
        public List<customActionCategoryIDInfo> customActionCategoryIDInfoList = new();
    }

    /// <summary>What a custom action is in one mode.</summary>
    public class customActionCategoryIDInfo
    {
        public int categoryID;
        public actionSystem mainActionSystem;
        public List<actionSystem> randomActionSystemList = new();
    }

    public class customActionStateInfoDictionary
    {
        public string Name = "";
        public int categoryIndex;
        public int actionIndex;
    }

    /// <param name="updatingListIngame">False lists the catalogue in the log.</param>
    public void updateActionList(bool updatingListIngame)
    {
        // Without this, entries of the previous layout would stay in front and be found first,
        // with their old positions.
        customActionStateInfoDictionaryList.Clear();
        foreach (var (categoryIndex, category) in customActionStateCategoryInfoList.Index())
        {
            if (!updatingListIngame) Log.Write($"Category {category.Name}\n\n");
            foreach (var (actionIndex, action) in category.actionStateInfoList.Index())
            {
                customActionStateInfoDictionaryList.Add(
                    new() { Name = action.Name, categoryIndex = categoryIndex, actionIndex = actionIndex });
                if (!updatingListIngame) Log.Write("Action " + action.Name);
            }
        }
        if (!updatingListIngame)
            Log.Write($"Custom Action List Updated with a total of {customActionStateInfoDictionaryList.Count} actions configured");
    }

    /// <summary>Leaves both as they are when no action has the name.</summary>
    public void getCustomActionByName(string actionName, ref int categoryIndex, ref int actionIndex)
    {
        foreach (var entry in customActionStateInfoDictionaryList)
        {
            // The first match ends the search, so of two names that differ only in case, the one
            // earlier in the catalogue is found.
            if (!string.Equals(entry.Name, actionName, StringComparison.OrdinalIgnoreCase)) continue;
            categoryIndex = entry.categoryIndex;
            actionIndex = entry.actionIndex;
            return;
        }
    }

    /// <summary>None when no action has the name.</summary>
    public customActionStateInfo findCustomAction(string actionName)
    {
        // The lookup leaves its arguments alone when it fails, and 0 is a valid position, so only
        // a negative start can show that nothing was found.
        var (categoryIndex, actionIndex) = (-1, -1);
        getCustomActionByName(actionName, ref categoryIndex, ref actionIndex);
        return categoryIndex < 0 ? null : customActionStateCategoryInfoList[categoryIndex].actionStateInfoList[actionIndex];
    }

    public void enableCustomActionByName(string actionName) => enableOrDisableCustomActionByName(actionName, true);
    public void disableCustomActionByName(string actionName) => enableOrDisableCustomActionByName(actionName, false);

    public void enableOrDisableCustomActionByName(string actionName, bool state)
    {
        // Affects later starts and stops; an action that is already running goes on.
        if (findCustomAction(actionName) is { } custom) custom.stateEnabled = state;
    }

    // ---- putting a catalogue together

    IEnumerable<customActionStateInfo> allCustomActions => customActionStateCategoryInfoList.SelectMany(group => group.actionStateInfoList);

    customActionStateCategoryInfo findCategory(string name) => customActionStateCategoryInfoList.Find(group => group.Name == name);

    /// <summary>Into the named group, or else into "Others"; false when there is neither.</summary>
    public bool addNewActionFromEditor(actionSystem newActionSystem, string newActionCategoryName, string actionSystemName,
        bool updateActionListActive, string actionCategory)
    {
        if ((findCategory(newActionCategoryName) ?? findCategory("Others")) is not { } group) return false;
        // The remaining settings keep their defaults, so the new action is enabled and has no
        // conditions.
        group.actionStateInfoList.Add(new() { Name = actionSystemName, categoryName = actionCategory, mainActionSystem = newActionSystem });
        // Without this rebuild the action can't be found by name yet. A caller that adds several
        // can pass false and rebuild once at the end.
        if (updateActionListActive) updateActionList(updatingListIngame: false);
        return true;
    }

    public void setNewInfoOnAction(string newActionCategoryName, string originalActionSystemName, string actionSystemName,
        float newDuration, float newSpeed)
    {
        Log.Write("setting new info on action");
        // Unlike adding, this has no fallback to "Others": an unknown category ends it with
        // nothing changed.
        if (findCategory(newActionCategoryName) is not { } group) return;
        Log.Write("category found " + newActionCategoryName);
        if (group.actionStateInfoList.Find(custom => custom.Name == originalActionSystemName) is not { } found) return;
        Log.Write("action found " + originalActionSystemName);

        if (found.mainActionSystem)
            found.mainActionSystem.addNewActionFromEditor(actionSystemName, newDuration, newSpeed, useActionSystemID: false, 0,
                actionSystemName);
        updateActionList(updatingListIngame: false);
    }

    public void checkActions()
    {
        foreach (var custom in allCustomActions)
            if (checkDuplicated(custom.Name) > 1) Log.Write(custom.Name + " duplicated");
        Log.Write("actions counter " + allCustomActions.Count());
    }

    /// <summary>
    /// The entry itself is counted too, which is why checkActions takes only counts above 1 as
    /// duplicates. A name that occurs twice is therefore logged twice.
    /// </summary>
    public int checkDuplicated(string actionName) => allCustomActions.Count(custom => custom.Name == actionName);
    public bool checkActionSystemAlreadyExists(string actionName) => checkDuplicated(actionName) > 0;
}
