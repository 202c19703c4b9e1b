namespace Zelmar;

public static partial class ZLM_Utils
{
    /// <summary>A player's first key press: their panels on the screen show keys.</summary>
    public static void eventOnPressingKeyboardInput(int controllerNumber) =>
        playerCharactersManager.checkPanelsActiveOnGamepadOrKeyboard(true, controllerNumber);

    /// <summary>A player's first gamepad press: their panels on the screen show its buttons.</summary>
    public static void eventOnPressingGamepadInput(int controllerNumber) =>
        playerCharactersManager.checkPanelsActiveOnGamepadOrKeyboard(false, controllerNumber);

    /// <summary>Moves the focus of a menu. Only a gamepad needs one; for the mouse it is cleared.</summary>
    public static void setSelectedGameObjectOnUI(bool ignoreCheckGamepad, bool isUsingGamepad, SceneObject newGameObject,
        bool showDebugPrint)
    {
        UISystem.Selected = null;
        if (isUsingGamepad && !ignoreCheckGamepad && newGameObject)
        {
            UISystem.Selected = newGameObject;
            if (showDebugPrint) Log.Write("enabling " + newGameObject.Name);
        }
        if (showDebugPrint)
            Log.Write(newGameObject ? "setting new UI element as selected " + newGameObject.Name : "removing UI element as selected");
    }

    /// <summary>Width and height in pixels.</summary>
    public static Vector2 getScreenResolution() => new(Screen.Width, Screen.Height);

    public static SceneObject getHudElementParent(SceneObject playerGameObject, string mainPanelName)
    {
        var hud = part(playerGameObject, static hub => hub.gameInfoHudManager);
        return hud ? hud.getHudElementParent(mainPanelName) : null;
    }

    // ---- markers on a player's screen

    /// <summary>A marker that stays at the edge while its object is out of view, and is not on the map.</summary>
    public static void addElementToPlayerScreenObjectivesManager(SceneObject currentPlayer, SceneObject placeToShoot,
        string locatedEnemyIconName)
    {
        var markers = part(currentPlayer, static hub => hub.mainPlayerScreenObjectivesSystem);
        if (markers && placeToShoot) markers.markTarget(placeToShoot, locatedEnemyIconName);
    }

    public static void markTarget(this playerScreenObjectivesSystem markers, SceneObject target, string iconName) =>
        markers.addElementToPlayerList(target, addMapIcon: false, useCloseDistance: false, radiusDistance: 0, showOffScreen: true,
            showMapWindowIcon: false, showDistanceInfo: false, showDistanceOffScreenInfo: false, iconName,
            useCustomObjectiveColor: false, Color.White, removeCustomObjectiveColor: true, buildingIndex: -1, iconOffset: 0,
            addIconOnRestOfPlayers: false);

    public static void removeElementToPlayerScreenObjectivesManager(SceneObject currentPlayer, SceneObject objectToRemove)
    {
        var markers = part(currentPlayer, static hub => hub.mainPlayerScreenObjectivesSystem);
        if (markers) markers.removeElementFromListByPlayer(objectToRemove);
    }

    public static void removeElementListToPlayerScreenObjectivesManager(SceneObject currentPlayer, List<Transform> objectToRemoveList)
    {
        var markers = part(currentPlayer, static hub => hub.mainPlayerScreenObjectivesSystem);
        if (markers) markers.removeElementListFromListByPlayer(objectToRemoveList);
    }
}
