namespace Zelmar;

/// <summary>
/// The way to what exists once in a scene, and to the parts of a character that one only holds the object of. It keeps
/// no state: each call looks its target up, and does nothing where there is none.
/// </summary>
public static partial class ZLM_Utils
{
    // ---- the main player

    public static SceneObject findMainPlayerOnScene() => askPlayers(static players => players.getMainPlayerGameObject());
    public static Transform findMainPlayerTransformOnScene() => askPlayers(static players => players.getMainPlayerTransform());
    public static playerCamera findMainPlayerCameraOnScene() => askPlayers(static players => players.getMainPlayerCamera());
    public static Camera findMainPlayerCameraComponentOnScene() => askPlayers(static players => players.getMainPlayerCameraComponent());
    public static Transform findMainPlayerCameraTransformOnScene() => askPlayers(static players => players.getMainPlayerCameraTransform());

    static T askPlayers<T>(Func<playerCharactersManager, T> question) where T : EngineObject
    {
        var players = SceneObject.FindComponent<playerCharactersManager>();
        return players ? question(players) : null;
    }

    /// <summary>Sets a canvas that was created at run time up for a player's part of the screen.</summary>
    public static void updateCanvasValuesByPlayer(SceneObject playerControllerGameObject, SceneObject pauseManagerObject,
        SceneObject newCanvasPanel)
    {
        var players = SceneObject.FindComponent<playerCharactersManager>();
        if (players) players.updateCanvasValuesByPlayer(playerControllerGameObject, pauseManagerObject, newCanvasPanel);
    }

    // ---- managers that exist once in a scene

    /// <summary>Makes sure that the scene has this manager; look it up by its type afterwards.</summary>
    public static void instantiateMainManagerOnSceneWithType(string mainManagerName, Type typeToSearch)
    {
        var administrator = SceneObject.FindComponent<mainManagerAdministrator>();
        if (administrator) administrator.addMainManagerToSceneWithType(mainManagerName, typeToSearch);
    }

    public static void addAllMainManagersToScene()
    {
        var administrator = SceneObject.FindComponent<mainManagerAdministrator>();
        if (administrator) administrator.addAllMainManagersToScene();
        else Log.Warning(
            "No Main Manager Administrator located, make sure to drop the player prefab on the scene or create a new player character");
    }

    /// <summary>The template of that name, to be instantiated by the caller.</summary>
    public static SceneObject spawnObjectFromPrefabsManager(string objectToSpawnName)
    {
        instantiateMainManagerOnSceneWithType("Prefabs Manager", typeof(prefabsManager));
        var manager = SceneObject.FindComponent<prefabsManager>();
        return manager ? manager.getPrefabGameObject(objectToSpawnName) : null;
    }

    /// <summary>The save folder with a slash at its end.</summary>
    public static string getMainDataPath()
    {
        var manager = SceneObject.FindComponent<gameManager>();
        return manager ? manager.getDataPath() : "";
    }

    // ---- everything in the scene, switched-off objects too

    public static List<M> FindObjectsOfTypeAll<M>() where M : class =>
        [.. SceneObject.FindComponents(typeof(M), includeInactive: true)
            .Where(static found => found.SceneObject.Scene == Scenes.Current).Cast<M>()];

    /// <summary>One entry per root object, up to the first that has such a component: the others are none.</summary>
    public static List<M> FindObjectOfTypeAll<M>() where M : class
    {
        var found = new List<M>();
        foreach (var root in activeRoots())
        {
            found.Add(root.GetComponentInChildren<M>(true));
            if (found[^1] is not null) break;
        }
        return found;
    }

    static SceneObject[] activeRoots() => Scenes.Current.IsLoaded ? Scenes.Current.Roots : [];

    // ---- remote events

    public static void activateRemoteEvent(string remoteEventName, SceneObject objectToCheck) =>
        activateRemoteEvents([remoteEventName], objectToCheck);

    public static void activateRemoteEvents(List<string> remoteEventNameList, SceneObject objectToCheck)
    {
        var events = objectToCheck ? objectToCheck.GetComponent<remoteEventSystem>() : null;
        if (!events) return;
        foreach (var eventName in remoteEventNameList) events.callRemoteEvent(eventName);
    }
}
