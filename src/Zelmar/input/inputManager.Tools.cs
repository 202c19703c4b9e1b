/*
 * Adds, finds and removes groups and actions in multiAxesList, and turns the table into lines of
 * text in currentInputActionList. The show methods hand list a filter and a way to describe an
 * action; list empties the text first, so it holds the last listing alone. Removing shifts the
 * indexes of what follows, so an index looked up earlier has to be looked up again.
 */
namespace Zelmar;

/// <summary>Changing the table while a scene is made, and listing it as text.</summary>
public partial class inputManager
{
    public List<string> currentInputActionList = new();
    public Key actionKeyToFilter;
    public joystickButtons joystickButtonToFilter;

    public void addNewAxesList() => multiAxesList.Add(new() { axesName = "New Axes List" });
    /// <summary>
    /// Sets None because the field would otherwise start at 0, which is button A. The index must be
    /// that of an existing group.
    /// </summary>
    public void addNewAxe(int axeListIndex) =>
        multiAxesList[axeListIndex].axes.Add(new() { Name = "New Action", joystickButton = joystickButtons.None });
    /// <summary>
    /// -1 when no group has the name. Upper and lower case matter here, while findGroup ignores
    /// them.
    /// </summary>
    public int getAxesListIndexByName(string axesName) => multiAxesList.FindIndex(group => group.axesName == axesName);

    public void removeAxesList(int axesListIndex)
    {
        // The cast turns -1 into 4294967295, so one comparison turns away negative indexes and
        // those past the end.
        if ((uint)axesListIndex >= (uint)multiAxesList.Count) return;
        Log.Write($"IMPORTANT: Multi Axes List {multiAxesList[axesListIndex].axesName.ToUpperInvariant()} has been removed.\n Make " +
            $"sure to update the axes list in the Player Input Manager inspector of the main player");
        multiAxesList.RemoveAt(axesListIndex);
    }

    public void removeAxesElement(int axesListIndex, int axesElementIndex)
    {
        if ((uint)axesListIndex >= (uint)multiAxesList.Count || (uint)axesElementIndex >= (uint)multiAxesList[axesListIndex].axes.Count)
            return;
        multiAxesList[axesListIndex].axes.RemoveAt(axesElementIndex);
        Log.Write($"IMPORTANT: Axes elements in the group of actions called {multiAxesList[axesListIndex].axesName} has changed.\n " +
            $"Make sure to update the axes list in the Player Input Manager inspector of the main player");
    }

    // ---- the table as text

    public void clearInputActionListText() => currentInputActionList.Clear();

    /// <summary>
    /// showOnlyKeys wins when both flags are set.
    /// </summary>
    public void showCurrentInputActionList(bool showOnlyKeys, bool showOnlyJoystick) => list(null,
        action => showOnlyKeys ? $"     -{action.key}\n" : showOnlyJoystick ? $"     -{action.joystickButton}\n"
            : $"     -{action.Name}  ------>  {action.key.ToString().ToUpperInvariant()}  ------>  " +
            $"{action.joystickButton.ToString().ToUpperInvariant()} \n");

    public void showCurrentInputActionListByKeyFilter() =>
        list(action => action.key == actionKeyToFilter, static action => $"     -{action.Name}\n");
    public void showCurrentInputActionListByJoystickFilter() =>
        list(action => action.joystickButton == joystickButtonToFilter, static action => $"     -{action.Name}\n");

    void list(Predicate<Axes> filter, Func<Axes, string> describe)
    {
        currentInputActionList.Clear();
        currentInputActionList.Add($"TOTAL INPUT LIST AMOUNT: {multiAxesList.Count}\n\n\n");
        var found = 0;
        foreach (var group in multiAxesList)
        {
            // FindAll throws on a null filter, so without one the group's own list is read
            // directly.
            var actions = filter == null ? group.axes : group.axes.FindAll(filter);
            found += actions.Count;
            if (filter == null || actions.Count > 0)
                currentInputActionList.Add(group.axesName.ToUpperInvariant() + "\n" + string.Concat(actions.Select(describe)) + "\n\n");
        }
        // With groups of 3 and 4 actions and one match, this line says 1, while the last still
        // says 7 because it counts the whole table.
        if (filter != null) currentInputActionList.Add(found > 0 ? $"\n\n TOTAL ACTIONS FOUND: {found}\n\n" : "\n\n NO ACTIONS FOUND\n\n");
        currentInputActionList.Add($"\n\nTOTAL ACTIONS AMOUNT: {multiAxesList.Sum(static group => group.axes.Count)}\n\n");
    }
}
