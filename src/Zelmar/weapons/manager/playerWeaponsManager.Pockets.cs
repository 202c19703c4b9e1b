/*
 * Keeps the table of places on the body and answers which weapons compete for one. The table has
 * three levels: pockets, their places, and the weapon objects listed in each place.
 * ownedWeaponInPlaceOf uses it to find the weapon that must go before another is owned, and the
 * picking and equipping code acts on the answer. The other methods edit the table, by name while
 * weapons are added or by index.
 */
namespace Zelmar;

/// <summary>Places on the body. Of the weapons that share one, only one is owned at a time.</summary>
public partial class playerWeaponsManager
{
    public List<weaponPocket> weaponPocketList = new();

    IEnumerable<weaponListOnPocket> subPockets => weaponPocketList.SelectMany(static pocket => pocket.weaponOnPocketList);

    /// <summary>Of the first pocket with such an entry, the last place that has one.</summary>
    weaponListOnPocket findSubPocket(Predicate<SceneObject> isWanted)
    {
        foreach (var pocket in weaponPocketList)
            if (pocket.weaponOnPocketList.FindLast(place => place.weaponList.Exists(isWanted)) is { } found) return found;
        return null;
    }

    /// <summary>
    /// The weapon itself is not skipped in the list, so ask before it is owned, as pickWeapon and
    /// equipWeapon do; otherwise it could be returned as its own rival.
    /// </summary>
    IKWeaponSystem ownedWeaponInPlaceOf(IKWeaponSystem weapon)
    {
        if (findSubPocket(entry => entry == weapon.SceneObject) is not { } place) return null;
        foreach (var entry in place.weaponList)
        {
            // Templates and empty entries stay in the list but cannot be the owned weapon.
            var other = entry && !entry.IsTemplate ? entry.GetComponent<IKWeaponSystem>() : null;
            if (other && other.weaponEnabled) return other;
        }
        return null;
    }

    /// <summary>
    /// Compares places, not whole pockets: two weapons in different places of the same pocket give
    /// false, and so does an unknown name.
    /// </summary>
    public bool checkIfWeaponIsOnSamePocket(string firstWeaponName, string secondWeaponName)
    {
        var first = getIKWeaponSystem(firstWeaponName);
        var second = getIKWeaponSystem(secondWeaponName);
        return first && second &&
            subPockets.Any(place => place.weaponList.Contains(first.SceneObject) && place.weaponList.Contains(second.SceneObject));
    }

    /// <param name="weaponToGetPocket">The name of that weapon's object.</param>
    public void addWeaponToSamePocket(string newWeaponName, string weaponToGetPocket)
    {
        Log.Write($"Adding weapon  {newWeaponName} to same pocket as {weaponToGetPocket}");
        var place = findSubPocket(entry => entry && entry.Name == weaponToGetPocket);
        var weapon = getIKWeaponSystem(newWeaponName);

        // The missing place is reported first, so if both names are wrong only the pocket warning
        // appears.
        if (place == null) Log.Warning($"WARNING: Pocket of weapon {weaponToGetPocket} hasn't been found");
        else if (!weapon) Log.Warning($"WARNING: Weapon {newWeaponName} not found on weapon list");
        else
        {
            place.weaponList.Add(weapon.SceneObject);
            Log.Write($"Weapon {newWeaponName} added to pocket {place.Name}");
        }
    }

    /// <summary>A weapon made while the game runs takes the entry of its template.</summary>
    public void addWeaponToPocketByPrefab(string newWeaponName, SceneObject newWeaponObject)
    {
        foreach (var place in subPockets)
        {
            var index = place.weaponList.FindIndex(entry => entry && entry.Name == newWeaponName);
            if (index < 0) continue;
            // Replaced at the same index, so the order and length of the list stay the same. Only
            // the first matching entry is replaced, and without a match nothing changes.
            place.weaponList[index] = newWeaponObject;
            return;
        }
    }

    public void removeAllWeaponsFromPocketList()
    {
        foreach (var place in subPockets) place.weaponList.Clear();
    }

    public void removeAllNullWeaponsFromPocketList()
    {
        // Later entries move up, so weapon indexes taken before this call may no longer fit
        // removeWeaponFromSubPocket.
        foreach (var place in subPockets) place.weaponList.RemoveAll(static entry => !entry);
    }

    public void addPocket() => weaponPocketList.Add(new weaponPocket { Name = "New Pocket" });
    /// <summary>
    /// The index methods do no range check of their own; an index outside the list throws.
    /// </summary>
    public void addSubPocket(int index) =>
        weaponPocketList[index].weaponOnPocketList.Add(new weaponListOnPocket { Name = "New Subpocket" });
    public void removePocket(int index) => weaponPocketList.RemoveAt(index);
    public void removeSubPocket(int pocketIndex, int subPocketIndex) =>
        weaponPocketList[pocketIndex].weaponOnPocketList.RemoveAt(subPocketIndex);

    public void removeWeaponFromSubPocket(int pocketIndex, int subPocketIndex, int weaponIndex) =>
        weaponPocketList[pocketIndex].weaponOnPocketList[subPocketIndex].weaponList.RemoveAt(weaponIndex);
}

/// <summary>A part of the body that holds weapons: the back, the belt.</summary>
public class weaponPocket
{
    public string Name;
    public Transform pocketTransform;
    public List<weaponListOnPocket> weaponOnPocketList = new();
}

/// <summary>One place of a pocket, with the weapons that would hang there.</summary>
public class weaponListOnPocket
{
    public string Name;
    public List<SceneObject> weaponList = new();
}
