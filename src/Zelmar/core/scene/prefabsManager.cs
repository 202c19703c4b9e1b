namespace Zelmar;

/// <summary>The scene's object templates by name, in categories. Names are found whatever their letter case.</summary>
public class prefabsManager : Component
{
    public List<prefabTypeInfo> prefabTypeInfoList = new();

    /// <summary>The object last placed by name.</summary>
    public SceneObject lastPrefabCreated;

    public List<prefabTypeInfo> prefabSearchResultList = new();
    public string prefabNameToSearch;
    public string prefabCategoryNameToSearch;
    /// <summary>A search has been run, whatever it found.</summary>
    public bool searchComplete;

    // ---- looking up

    public SceneObject getPrefabGameObject(string prefabName) => findByName(prefabName)?.prefabGameObject;

    /// <summary>Metres above the ground at which it is to be placed; 0 for an unknown name.</summary>
    public float getPrefabSpawnOffset(string prefabName) => findByName(prefabName)?.positionToSpawnOffset ?? 0;

    prefabInfo findByName(string prefabName)
    {
        foreach (var type in prefabTypeInfoList)
            if (type.prefabInfoList.Find(info => sameName(info.Name, prefabName)) is { } found) return found;
        return null;
    }

    static bool sameName(string a, string b) => string.Equals(a, b, StringComparison.InvariantCultureIgnoreCase);

    // ---- placing

    public void spawnPrefabByName(string prefabName)
    {
        for (var type = 0; type < prefabTypeInfoList.Count; type++)
        {
            var index = prefabTypeInfoList[type].prefabInfoList.FindIndex(info => sameName(info.Name, prefabName));
            if (index < 0) continue;
            placePrefabInScene(type, index);
            return;
        }
        Log.Warning($"WARNING: No prefab found with the name {prefabName?.ToLowerInvariant()}. Make sure to configure one with that " +
            $"name to use it");
    }

    public void placePrefabInSceneByGameObject(SceneObject objectToSearch)
    {
        for (var type = 0; type < prefabTypeInfoList.Count; type++)
        {
            var index = prefabTypeInfoList[type].prefabInfoList.FindIndex(info => info.prefabGameObject == objectToSearch);
            if (index < 0) continue;
            placePrefabInScene(type, index);
            return;
        }
    }

    /// <summary>At the world's origin, raised by the template's own offset.</summary>
    public void placePrefabInScene(int typeIndex, int prefabIndex)
    {
        if (typeIndex < 0 || typeIndex >= prefabTypeInfoList.Count || prefabIndex < 0 ||
            prefabIndex >= prefabTypeInfoList[typeIndex].prefabInfoList.Count)
        {
            Log.Warning("WARNING: prefab gameObject is empty or not assigned properly, make sure it is assigned correctly");
            return;
        }

        var info = prefabTypeInfoList[typeIndex].prefabInfoList[prefabIndex];
        if (!info.prefabGameObject)
        {
            Log.Warning("WARNING: prefab gameObject is empty, make sure it is assigned correctly");
            return;
        }

        lastPrefabCreated = SceneObject.Instantiate(info.prefabGameObject, new(0, info.positionToSpawnOffset, 0), Quaternion.Identity);
        Log.Write(info.Name + " prefab added to the scene");
    }

    // ---- searching

    /// <summary>Finds the templates whose names hold <see cref="prefabNameToSearch"/>.</summary>
    public void makePrefabsSearchByName() => search(prefabNameToSearch, static (_, info, text) => holds(info.Name, text));

    /// <summary>Finds whole categories by <see cref="prefabCategoryNameToSearch"/>.</summary>
    public void makePrefabsSearchByCategory() => search(prefabCategoryNameToSearch, static (type, _, text) => holds(type.Name, text));

    public void cleanSearchResults()
    {
        prefabSearchResultList.Clear();
        searchComplete = false;
        prefabNameToSearch = "";
        prefabCategoryNameToSearch = "";
    }

    void search(string text, Func<prefabTypeInfo, prefabInfo, string, bool> fits)
    {
        prefabSearchResultList.Clear();
        searchComplete = true;
        if (text is null or "" or " ") return;
        foreach (var type in prefabTypeInfoList)
        {
            var found = type.prefabInfoList.FindAll(info => fits(type, info, text));
            if (found.Count > 0) prefabSearchResultList.Add(type.copyWith(found));
        }
    }

    static bool holds(string name, string text) => name is not null && name.Contains(text, StringComparison.InvariantCultureIgnoreCase);
}

public class prefabTypeInfo
{
    public string Name;
    public string prefabExplanation;
    public List<prefabInfo> prefabInfoList = new();

    internal prefabTypeInfo copyWith(List<prefabInfo> prefabs) => new()
    {
        Name = Name,
        prefabExplanation = prefabExplanation,
        prefabInfoList = prefabs.ConvertAll(static info => new prefabInfo { Name = info.Name, prefabGameObject = info.prefabGameObject }),
    };
}

public class prefabInfo
{
    public string Name;
    public SceneObject prefabGameObject;
    /// <summary>Metres above the ground point.</summary>
    public float positionToSpawnOffset;
}
