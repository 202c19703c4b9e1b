namespace Game.Content;

/// <summary>
/// The numbers by which saved games know the things of the world. A line is never changed, moved or taken out, and its number never
/// given to another: new ones go to the end. What is made in play gets its number from the game, from 10000 on.
/// </summary>
public static class SavedNumbers
{
    public const int LastPlaced = 9999;

    /// <summary>Things whose state is saved: <see cref="elementOnScene.elementID"/>.</summary>
    public static readonly Dictionary<string, int> Elements = new()
    {
        ["Market Money"] = 40,
        ["Golden Bird"] = 41,
        ["Salvage"] = 42,
        ["Small Crane"] = 43,
        ["Night Star"] = 50,
        ["Hopper"] = 44,
        ["Plates"] = 45,
        ["Street Door"] = 60,
        ["Cloakroom Door"] = 61,
        ["Office Door"] = 62,
        ["Hall Door"] = 63,
        ["Guardroom Door"] = 64,
        ["Machines Door"] = 65,
        ["Well Door"] = 66,
        ["Music Door"] = 67,
        ["Hidden Door"] = 68,
        ["Landing"] = 69,
        ["Gallery Door"] = 70,
        ["Antechamber Door"] = 71,
        ["Vault Door"] = 72,
        ["Lift Foyer"] = 73,
        ["Lift Vault"] = 74,
        ["Porter's Computer"] = 75,
        ["Machines Keypad"] = 76,
        ["Plate Gate"] = 77,
        ["Gears"] = 78,
        ["Statue"] = 79,
        ["Hidden Wall"] = 86,
        ["Beams"] = 87,
        ["Shard Chest"] = 88,
        ["Mosaic"] = 89,
        ["Cloakroom Lamp"] = 85,
        ["Shrine Scroll"] = 80,
        ["Generator"] = 46,
        ["Uncharted Block 1"] = 47,
        ["Uncharted Block 2"] = 48,
        ["Uncharted Block 3"] = 49,
        ["Golden Feather"] = 100,
        ["Old Medal"] = 101,
        ["Belt Bag"] = 102,
        ["Lost Purse"] = 103,
        ["Lucky Clover"] = 104,
        ["Book of Manners"] = 105,
        ["Smuggler's Tin"] = 106,
        ["Buried Chest"] = 107,
        ["Left In The City"] = 108,
        ["Left In The Museum"] = 109,
        ["Bigger Bag"] = 110,
        ["Strength"] = 111,
    };

    /// <summary>What can be put up in play, and is made again after a load: <see cref="elementOnScene.elementPrefabID"/>.</summary>
    public static readonly Dictionary<string, int> Templates = new()
    {
        [Buildables.Barricade] = 0,
        [Buildables.Barrel] = 1,
        [Buildables.JumpPad] = 2,
        [Buildables.Sentry] = 3,
        [Buildables.Locker] = 4,
    };

    /// <summary>Missions in the order of their manager's list, for each scene from 0 on.</summary>
    public static readonly Dictionary<string, int> Missions = new()
    {
        ["Lost Parcels"] = 0,
        ["Rooftop Round"] = 1,
        ["Power Cut"] = 2,
        ["Sticky Fingers"] = 3,
        ["Hot Wheels"] = 4,
        ["Who Hums There?"] = 5,
        // in the museum
        ["After Hours"] = 0,
        ["The Night Star"] = 1,
    };

    /// <summary>Dialogs in the order of their manager's list, for each scene from 0 on.</summary>
    public static readonly Dictionary<string, int> Dialogs = new()
    {
        ["Mira"] = 0,
        ["Otto"] = 1,
        ["Slip"] = 2,
        // in the museum
        ["Curator"] = 0,
    };

    /// <summary>Ways into a scene: <see cref="levelManagerIngame.levelManagerID"/>.</summary>
    public static readonly Dictionary<string, int> Entrances = new()
    {
        ["Museum Door on the Avenue"] = 1,
        ["Museum Foyer"] = 2,
        ["Metro at the Corner"] = 3,
        ["Metro at the Harbour"] = 4,
        ["Metro at the Museum"] = 5,
    };

    /// <summary>Checkpoints: <see cref="checkpointElement.checkpointID"/>. 0 is the way home.</summary>
    public static readonly Dictionary<string, int> Checkpoints = new()
    {
        ["Corner"] = 1,
        ["Avenue"] = 2,
        ["Rooftops"] = 3,
        ["Park"] = 4,
        ["Building Site"] = 5,
        ["Plaza"] = 6,
        ["Harbour"] = 7,
        ["Garage"] = 8,
        ["Range"] = 9,
        ["Dojo"] = 10,
        ["Lab"] = 11,
        ["Market"] = 12,
        ["Foyer"] = 13,
        ["Cloakroom"] = 14,
        ["Porter's Office"] = 15,
        ["Great Hall"] = 16,
        ["Guardroom"] = 17,
        ["Hall of Machines"] = 18,
        ["The Well"] = 19,
        ["Music Room"] = 20,
        ["Laser Gallery"] = 21,
        ["Antechamber"] = 22,
        ["Vault"] = 23,
    };

    /// <summary>An unknown name is a mistake in content, and is said at once.</summary>
    public static int Of(Dictionary<string, int> table, string name) =>
        table.TryGetValue(name, out var number) ? number : throw WiringException.Unknown("saved thing", name);
}
