/*
 * Keeps the scene's catalogue of pickups and a register of those that have icons, and passes
 * changes on to the players' icon managers. setPickUpIcon finds a texture and a template by two
 * names, records the target under currentID and gives the players the same ID, by which removal
 * and pausing find the icon later. A player has to be added before a target to hear of it, because
 * addNewPlayer does not replay the register. Chests and drops read the catalogue through
 * listInScene and address it by position.
 */
namespace Zelmar;

/// <summary>Knows the icon of every kind of pickup, and tells the players which pickups there are.</summary>
public class pickUpManager : Component
{
    /// <summary>
    /// Gates adding players and icons, and also removing and pausing them, so switching it off in
    /// play freezes the register as it stands.
    /// </summary>
    public bool showIconsActive = true;
    public List<pickUpElementInfo> mainPickUpList = new();

    public List<pickUpIconInfo> pickUpIconList = new();
    public List<playerPickupIconManager> playerPickupIconManagerList = new();
    /// <summary>
    /// Only rises and is not reused on removal, so an ID still names the same icon after positions
    /// in the list have shifted.
    /// </summary>
    public int currentID;

    public void addNewPlayer(playerPickupIconManager newPlayer)
    {
        if (showIconsActive) playerPickupIconManagerList.Add(newPlayer);
    }

    public void setPickUpIcon(SceneObject target, string pickupIconGeneralName, string pickupIconName)
    {
        if (!showIconsActive) return;
        // Case is ignored and the first match wins, so a second group with the same name is not
        // reached.
        var group = mainPickUpList.Find(each => alike(each.pickUpType, pickupIconGeneralName));
        var entry = string.IsNullOrEmpty(pickupIconName) ? null : group?.pickUpTypeList.Find(each => alike(each.Name, pickupIconName));
        // A matching entry decides the texture alone, even if its icon is null; the group's
        // general icon serves only when no entry matched. The template differs: an entry without a
        // custom one falls back to the group's.
        var texture = entry != null ? entry.pickupIcon : group is { useGeneralIcon: true } ? group.generalIcon : null;
        var template = entry is { useCustomIconPrefab: true } ? entry.customIconPrefab :
            group is { useCustomIconPrefab: true } ? group.customIconPrefab : null;

        // Recorded even when neither name matched; the players then get a null texture and
        // template.
        pickUpIconList.Add(new() { ID = currentID, target = target, targetTransform = target.Transform });
        foreach (var player in playerPickupIconManagerList)
            if (player) player.setPickUpIcon(target, texture, currentID, template);
        currentID++;
    }

    static bool alike(string a, string b) => string.Equals(a, b, StringComparison.InvariantCultureIgnoreCase);

    public void removeTarget(SceneObject target)
    {
        // Compares the references themselves, so the record is found whatever equality SceneObject
        // may define.
        var index = pickUpIconList.FindIndex(icon => ReferenceEquals(icon.target, target));
        if (index >= 0) removeAtTarget(pickUpIconList[index].ID, index);
    }

    /// <summary>
    /// Both arguments must belong to the same record: players remove by ID, this list by position.
    /// A wrong index would remove another target's record or throw.
    /// </summary>
    public void removeAtTarget(int objectID, int objectIndex)
    {
        if (!showIconsActive) return;
        foreach (var player in playerPickupIconManagerList)
            if (player) player.removeAtTargetByID(objectID);
        pickUpIconList.RemoveAt(objectIndex);
    }

    public void removeElementFromPickupListCalledByPlayer(int objectID)
    {
        // Clears only the shared record. The other players are not told, and an unknown ID changes
        // nothing.
        if (showIconsActive) pickUpIconList.RemoveAll(icon => icon.ID == objectID);
    }

    public void setPauseState(bool state, SceneObject target)
    {
        if (!showIconsActive) return;
        foreach (var icon in pickUpIconList.Where(icon => icon.target == target))
        {
            icon.paused = state;
            // The players keep lists of their own in which positions may differ, so the ID is
            // turned into an index for each. A player without the icon is passed -1.
            foreach (var player in playerPickupIconManagerList)
                if (player) player.setPauseState(state, player.pickUpIconList.FindIndex(own => own.ID == icon.ID));
        }
    }

    // ---- for those who build the list

    public void addNewPickup() => mainPickUpList.Add(new() { pickUpType = "New Pickup Type" });
    /// <summary>
    /// index must point to an existing group, or the access throws.
    /// </summary>
    public void addNewPickupToList(int index) => mainPickUpList[index].pickUpTypeList.Add(new() { Name = "New Pickup" });

    /// <summary>
    /// Overwrites names typed by hand with those of the objects. setPickUpIcon matches on these
    /// names, so a renamed entry must be asked for by its new name.
    /// </summary>
    public void setNamesConfigured(int index)
    {
        foreach (var entry in mainPickUpList[index].pickUpTypeList)
            if (entry.pickUpObject) entry.Name = entry.pickUpObject.Name;
    }

    /// <summary>A copy of the scene's list, for chests and drops.</summary>
    internal static List<pickUpElementInfo> listInScene(string managerName) =>
        hudParts.findManager<pickUpManager>(managerName) is pickUpManager manager ? [.. manager.mainPickUpList] : [];
}

/// <summary>A group of pickups.</summary>
public class pickUpElementInfo
{
    public string pickUpType = "";
    /// <summary>
    /// Order counts: drops point into it by nameIndex, so insert new entries at the end.
    /// </summary>
    public List<pickUpTypeElementInfo> pickUpTypeList = new();
    public bool useGeneralIcon;
    public Texture generalIcon;
    public bool useCustomIconPrefab;
    public SceneObject customIconPrefab;

    public class pickUpTypeElementInfo
    {
        public string Name = "";
        public SceneObject pickUpObject;
        public Texture pickupIcon;
        public bool useCustomPickupIcon;
        public bool useCustomIconPrefab;
        public SceneObject customIconPrefab;
    }
}

public class pickUpIconInfo
{
    /// <summary>
    /// The key shared with the players' own lists.
    /// </summary>
    public int ID;
    public string name;
    public SceneObject iconObject;
    public Texture texture;
    public SceneObject target;
    public Transform targetTransform;
    public bool iconActive;
    public RawImage pickupIconImage;
    public bool paused;
    public RectTransform iconRectTransform;
    public CanvasGroup mainCanvasGroup;
}

/// <summary>On the template of an icon, with its parts.</summary>
public class pickUpIcon : Component
{
    public pickUpIconInfo pickUpElementInfo = new();
}
