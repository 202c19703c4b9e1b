namespace Zelmar;

/// <summary>
/// Knows the templates of the managers that exist once in a scene, and makes each at most once: at the start, or when
/// somebody first asks for it. One that the scene already has is taken as it is.
/// </summary>
public class mainManagerAdministrator : Component
{
    const string parentName = "Main Managers Prefabs";

    /// <summary>Gathers the managers below one object when all are added.</summary>
    public bool placeManagersInParent;
    public Transform managersParent;
    public bool managersParentFound;

    public List<mainManagerInfo> mainManagerInfoList = new();

    public bool showDebugPrint;

    protected override void OnCreate()
    {
        foreach (var info in mainManagerInfoList)
            if (info.spawnManagerOnAwakeEnabled) addMainManagerToScene(info.Name);
    }

    /// <summary>Finds the manager by the name of its template's object, or creates it.</summary>
    public void addMainManagerToScene(string managerName)
    {
        var info = findInfo(managerName);
        if (info == null || info.mainManagerOnScene || !info.mainManagerPrefab) return;
        var found = SceneObject.Find(info.mainManagerPrefab.Name);
        info.mainManagerOnScene = found ? found : create(info);
        if (showDebugPrint) Log.Write($"Main Manager {managerName} added on scene");
    }

    /// <summary>Finds the manager by its component, or creates it.</summary>
    public void addMainManagerToSceneWithType(string managerName, Type typeToSearch)
    {
        var info = findInfo(managerName);
        if (info == null || info.mainManagerOnScene) return;
        var found = SceneObject.FindComponent(typeToSearch);
        if (found)
        {
            if (showDebugPrint) Log.Write(found.Name);
            info.mainManagerOnScene = found;
        }
        else
        {
            if (!info.mainManagerPrefab) return;
            info.mainManagerOnScene = create(info);
        }
        if (showDebugPrint) Log.Write($"Main Manager {managerName} {(found ? "located" : "added")} on scene");
    }

    public void addAllMainManagersToScene()
    {
        foreach (var info in mainManagerInfoList) addMainManagerToScene(info.Name);
        setMainManagersOnParent();
    }

    mainManagerInfo findInfo(string managerName) => mainManagerInfoList.Find(info => info.Name == managerName);

    static SceneObject create(mainManagerInfo info) => SceneObject.Instantiate(info.mainManagerPrefab, Vector3.Zero, Quaternion.Identity);

    // ---- one parent for all

    public void setMainManagersOnParent()
    {
        if (!placeManagersInParent) return;
        checkParentForManagers();
        foreach (var info in mainManagerInfoList)
        {
            if (!info.mainManagerOnScene || !info.mainManagerPrefab) continue;
            var found = SceneObject.Find(info.mainManagerPrefab.Name);
            if (found) found.Transform.SetParent(managersParent);
        }
    }

    public void checkParentForManagers()
    {
        if (managersParent) return;
        var found = SceneObject.Find(parentName);
        managersParent = (found ? found : new SceneObject(parentName)).Transform;
        managersParentFound = true;
    }

    // ---- who is there from the start

    public void setSpawnManagerOnAwakeEnabledStateByName(string managerName, bool state)
    {
        if (findInfo(managerName) is { } info) info.spawnManagerOnAwakeEnabled = state;
    }

    public void setSpawnManagerOnAwakeEnabledByName(string managerName) => setSpawnManagerOnAwakeEnabledStateByName(managerName, true);
    public void setSpawnManagerOnAwakeDisableddByName(string managerName) => setSpawnManagerOnAwakeEnabledStateByName(managerName, false);
}

public class mainManagerInfo
{
    /// <summary>What others ask for.</summary>
    public string Name;
    public SceneObject mainManagerPrefab;
    /// <summary>An object, or a component if that is how it was found.</summary>
    public EngineObject mainManagerOnScene;
    /// <summary>Put into the scene at the start.</summary>
    public bool spawnManagerOnAwakeEnabled;
}
