namespace Zelmar;

/// <summary>Gives a player things: the reward of a chest, a present from somebody, what a button hands out.</summary>
public class getInventoryObjectSystem : Component
{
    /// <summary>Also needed when a list is given.</summary>
    public string inventoryObjectName = "";
    public int objectAmount;
    public bool useEventIfObjectStored;
    public EventList eventIfObjectStored = new();

    public bool giveInventoryObjectList;
    public List<inventoryElementInfo> inventoryElementInfoList = new();

    /// <summary>Nothing goes into the bag.</summary>
    public bool spawnAllInventoryObjects;
    /// <summary>Where things fall that don't fit into the bag. Without one, here.</summary>
    public Transform positionToPlaceInventoryObject;
    public float maxRadiusToInstantiate;
    public float forceAmount;
    public float forceRadius;
    public ForceMode inventoryObjectForceMode;

    public bool disableGetObjectAfterObtained;
    public bool objectObtained;
    public SceneObject currentPlayer;

    public class inventoryElementInfo
    {
        public string Name;
        public int inventoryObjectAmount;
        public bool useEventIfObjectStored;
        public EventList eventIfObjectStored = new();

        internal bool obtained;
    }

    /// <summary>Events tell it here who will get things.</summary>
    public void getCurrentPlayer(SceneObject player) => currentPlayer = player;

    public void removeCurrentPlayer(SceneObject player)
    {
        if (currentPlayer == player) currentPlayer = null;
    }

    public void giveObjectToPlayer()
    {
        if (disableGetObjectAfterObtained && objectObtained) return;
        if (!currentPlayer)
        {
            Log.Warning("WARNING: Make sure to configure a player or configure the events to send the player gameObject, so he can " +
                "receive the object");
            return;
        }
        if (string.IsNullOrEmpty(inventoryObjectName))
        {
            Log.Warning("WARNING: Make sure to configure an inventory object name in order to find its info on the inventory list manager");
            return;
        }

        if (!positionToPlaceInventoryObject) positionToPlaceInventoryObject = Transform;
        if (!giveInventoryObjectList) objectObtained = give(inventoryObjectName, objectAmount, useEventIfObjectStored, eventIfObjectStored);
        else
        {
            // what was refused by a full bag can be had later, and only that
            foreach (var entry in inventoryElementInfoList.Where(entry => !disableGetObjectAfterObtained || !entry.obtained))
                entry.obtained = give(entry.Name, entry.inventoryObjectAmount, entry.useEventIfObjectStored, entry.eventIfObjectStored);
            objectObtained = inventoryElementInfoList.TrueForAll(static entry => entry.obtained);
        }
    }

    /// <returns>Whether all of it was stored or lies on the ground.</returns>
    bool give(string objectName, int units, bool usesEvent, EventList stored)
    {
        var ground = new thingsOnGround(positionToPlaceInventoryObject)
        {
            spread = maxRadiusToInstantiate,
            forceAmount = forceAmount,
            forceRadius = forceRadius,
            forceMode = inventoryObjectForceMode,
        };
        var given = applyDamage.giveThings(currentPlayer, objectName, units, ground, spawnAllInventoryObjects);
        if (usesEvent && given.stored == units) stored.Invoke();
        return given.stored + given.dropped == units;
    }
}
