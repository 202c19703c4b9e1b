/*
 * Compares the name of the character's current action with a list and, on a match, has
 * playerActionSystem play it. Nothing here polls: the check runs when called, and a call made
 * during an action is dropped, not kept for later.
 */
namespace Zelmar;

/// <summary>Presses the button for a character, when the action that it has found is one of a list.</summary>
public class characterActionSystemChecker : Component
{
    public bool actionSystemCheckerEnabled = true;
    public List<string> actionsToPlayAutomaticallyList = new();
    public bool showDebugPrint;
    public playerActionSystem mainPlayerActionSystem;

    public void checkToPlayActionAutomatically()
    {
        if (!actionSystemCheckerEnabled || !mainPlayerActionSystem) return;
        if (showDebugPrint) Log.Write("Is action active " + mainPlayerActionSystem.actionActive);
        if (mainPlayerActionSystem.actionActive) return;

        var found = mainPlayerActionSystem.getCurrentActionName();
        if (showDebugPrint) Log.Write("checking action detected " + found);
        // An empty name is turned away even if the list holds an empty entry.
        if (found == "" || !actionsToPlayAutomaticallyList.Contains(found)) return;

        if (showDebugPrint) Log.Write("action detected, calling to play animation for " + found);
        mainPlayerActionSystem.playCurrentAnimation();
    }
}
