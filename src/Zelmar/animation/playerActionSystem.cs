namespace Zelmar;

/// <summary>Plays scripted actions on a character: vaults, finishers, sitting down.</summary>
public class playerActionSystem : Component
{
    public bool actionActive;
    public string currentActionName = "";
    public string currentActionCategoryActive = "";
    public int currentCustomActionCategoryID;

    public void activateCustomAction(string actionName) => NotBuilt.Yet();
    public void stopCustomAction(string actionName) => NotBuilt.Yet();
    public void stopAllActions() => NotBuilt.Yet();
    /// <summary>After each animation update while an action plays, called by the controller.</summary>
    public void OnAnimatorMoveFromController() => NotBuilt.Yet();

    /// <summary>An input group that an action or mode switches off while it lasts.</summary>
    public class inputToPauseOnActionIfo
    {
        public string inputName = "";
        public bool previousActiveState;
    }
}
