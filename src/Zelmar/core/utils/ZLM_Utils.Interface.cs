namespace Zelmar;

public static partial class ZLM_Utils
{
    /// <summary>A player's first key press: their panels on the screen show keys.</summary>
    public static void eventOnPressingKeyboardInput(int controllerNumber) => playerCharactersManager.checkPanelsActiveOnGamepadOrKeyboard(true, controllerNumber);

    /// <summary>A player's first gamepad press: their panels on the screen show its buttons.</summary>
    public static void eventOnPressingGamepadInput(int controllerNumber) => playerCharactersManager.checkPanelsActiveOnGamepadOrKeyboard(false, controllerNumber);

    /// <summary>Moves the focus of a menu. Only a gamepad needs one; for the mouse it is cleared.</summary>
    public static void setSelectedGameObjectOnUI(bool ignoreCheckGamepad, bool isUsingGamepad, SceneObject newGameObject, bool showDebugPrint)
    {
        UISystem.Selected = null;
        if (isUsingGamepad && !ignoreCheckGamepad && newGameObject)
        {
            UISystem.Selected = newGameObject;
            if (showDebugPrint) Log.Write("enabling " + newGameObject.Name);
        }
        if (showDebugPrint) Log.Write(newGameObject ? "setting new UI element as selected " + newGameObject.Name : "removing UI element as selected");
    }

    /// <summary>Width and height in pixels.</summary>
    public static Vector2 getScreenResolution() => new(Screen.Width, Screen.Height);

    public static SceneObject getHudElementParent(SceneObject playerGameObject, string mainPanelName) => NotBuilt.Yet<SceneObject>();

    // ---- markers on a player's screen

    public static void addElementToPlayerScreenObjectivesManager(SceneObject currentPlayer, SceneObject placeToShoot, string locatedEnemyIconName) => NotBuilt.Yet();
    public static void removeElementToPlayerScreenObjectivesManager(SceneObject currentPlayer, SceneObject objectToRemove) => NotBuilt.Yet();
    public static void removeElementListToPlayerScreenObjectivesManager(SceneObject currentPlayer, List<Transform> objectToRemoveList) => NotBuilt.Yet();
}
