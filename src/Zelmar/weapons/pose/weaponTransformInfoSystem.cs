namespace Zelmar;

/// <summary>Stores a weapon's pose markers in a shared asset and takes them from it, and shifts whole groups of them.</summary>
public class weaponTransformInfoSystem : Component
{
    public List<weaponsTransformInfo> weaponsTransformInfoList = new();
    public weaponTransformData mainWeaponTransformData;
    public int weaponID;
    /// <summary>Each pasted pose is written to the log.</summary>
    public bool showDebugLog = true;

    public string newListToAddName;
    public Transform newListToAddParent;
    public string currentListName;
    /// <summary>How many poses the last paste has set.</summary>
    public int numberOfElements;

    public Transform mainWeaponTransform;
    public List<Transform> mainWeaponPositionsParentThirdPerson = new();
    public List<Transform> mainWeaponPositionChildsThirdPerson = new();
    public Vector3 currentOffsetParentThirdPerson;
    public List<Transform> mainWeaponPositionsParentFirstPerson = new();
    public List<Transform> mainWeaponPositionChildsFirstPerson = new();
    public Vector3 currentOffsetParentFirstPerson;

    public class weaponsTransformInfo
    {
        public string Name;
        public List<Transform> objectTransformInfoList = new();
    }

    List<objectsTransformInfo> storedLists => mainWeaponTransformData.objectsTransformInfoList;

    static IEnumerable<Transform> allBelow(Transform parent) => parent.GetComponentsInChildren<Transform>(includeInactive: true).Skip(1);

    public void addNewEmptyList() => weaponsTransformInfoList.Add(new() { Name = "New List" });

    public void addNewList()
    {
        if (!newListToAddParent)
        {
            Log.Warning("WARNING: Please, configure a list name and set a parent to get it's child transform data.");
            return;
        }
        if (string.IsNullOrEmpty(newListToAddName))
        {
            newListToAddName = newListToAddParent.Name;
            Log.Write("No name for the list used, using the name of the parent, called " + newListToAddName);
        }
        if (weaponsTransformInfoList.Exists(list => list.Name == newListToAddName))
        {
            Log.Warning($"WARNING: A list called '{newListToAddName}' already exists! "
                + "Configure a new list name and set a parent to get the child transform data.");
            return;
        }
        weaponsTransformInfoList.Add(new() { Name = newListToAddName, objectTransformInfoList = [.. allBelow(newListToAddParent)] });
        newListToAddName = "";
        newListToAddParent = null;
    }

    // ---- to the asset and back

    public int getListIndex(string listName) => storedLists.FindIndex(list => list.Name == listName);

    public void cleanPositionsOnScriptable()
    {
        mainWeaponTransformData.weaponID = -1;
        storedLists.Clear();
    }

    public void copyTransformValuesToBuffer()
    {
        if (mainWeaponTransformData.weaponID != weaponID) storedLists.Clear();
        mainWeaponTransformData.weaponID = weaponID;
        foreach (var list in weaponsTransformInfoList)
        {
            currentListName = list.Name;
            if (getListIndex(list.Name) < 0) storedLists.Add(new() { Name = list.Name });
            var stored = storedLists[getListIndex(list.Name)];
            stored.objectTransformInfoList = list.objectTransformInfoList.ConvertAll(objectTransformInfo.copyOf);
        }
    }

    public void pasteTransformValuesToBuffer()
    {
        if (mainWeaponTransformData.weaponID != weaponID)
        {
            Log.Warning("WARNING: You are trying to use the stored positions from another weapon, "
                + "make sure to make a note of the positions of this weapon before pasting the new values.");
            return;
        }
        numberOfElements = 0;
        foreach (var list in weaponsTransformInfoList)
        {
            currentListName = list.Name;
            var index = getListIndex(list.Name);
            if (index < 0) continue;
            foreach (var (pose, marker) in storedLists[index].objectTransformInfoList.Zip(list.objectTransformInfoList))
            {
                pose.pasteTo(marker, showDebugLog);
                numberOfElements++;
            }
        }
    }

    // ---- shifting the markers

    public void getMainWeaponPositionChildsThirdPerson() =>
        mainWeaponPositionChildsThirdPerson = markersBelow(mainWeaponPositionsParentThirdPerson);

    public void getMainWeaponPositionChildsFirstPerson() =>
        mainWeaponPositionChildsFirstPerson = markersBelow(mainWeaponPositionsParentFirstPerson);

    static List<Transform> markersBelow(List<Transform> parents)
    {
        var markers = parents.SelectMany(allBelow).Except(parents).ToList();
        foreach (var marker in markers) Log.Write(marker.Name);
        return markers;
    }

    public void setCurrentOffsetParentOnThirdPerson()
    {
        checkMainWeaponTransformNull();
        foreach (var marker in mainWeaponPositionChildsThirdPerson) marker.Position += currentOffsetParentThirdPerson;
        if (mainWeaponTransform) mainWeaponTransform.Position += currentOffsetParentThirdPerson;
    }

    public void setCurrentOffsetParentOnFirstPerson()
    {
        foreach (var marker in mainWeaponPositionChildsFirstPerson) marker.Position += currentOffsetParentFirstPerson;
    }

    /// <summary>Where the weapon lies now becomes its holster in both views.</summary>
    public void adjustDrawKeepPositionToWeaponPosition()
    {
        checkMainWeaponTransformNull();
        var poses = GetComponent<IKWeaponSystem>();
        if (!poses || !mainWeaponTransform) return;
        poses.thirdPersonWeaponInfo.keepPosition.SetPositionAndRotation(mainWeaponTransform.Position, mainWeaponTransform.Rotation);
        poses.firstPersonWeaponInfo.keepPosition.SetPositionAndRotation(mainWeaponTransform.Position, mainWeaponTransform.Rotation);
    }

    public void checkMainWeaponTransformNull()
    {
        if (mainWeaponTransform) return;
        var firing = GetComponentInChildren<playerWeaponSystem>();
        if (firing) mainWeaponTransform = firing.Transform;
    }
}
