namespace Game.Content;

/// <summary>
/// The numbers by which saved games know the things of the world. Nothing is ever changed, moved or taken out here: new ones go to the
/// end. What is made in play gets its number from the game, from 10000 on. Errands are numbered by their places in
/// <see cref="ErrandsFeature"/>, and what can be put up by those in <see cref="Buildables.All"/>.
/// </summary>
public static class SavedNumbers
{
    public const int LastPlaced = 9999;

    /// <summary>
    /// Things whose state is saved, as games have known them so far: <see cref="elementOnScene.elementID"/>. A new one needs no line here:
    /// its number is made of its name.
    /// </summary>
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
        ["Tokens"] = 112,
        ["Token Trail"] = 113,
        ["First Person"] = 114,
        ["Ability Wheel"] = 115,
        ["Powers"] = 116,
        ["Pair Of Guns"] = 117,
        ["Marks On The Map"] = 118,
        ["Travel Pads"] = 119,
        ["Customs Safe"] = 120,
        ["Hot Wheels Clock"] = 121,
        ["Power Cut Clock"] = 122,
        ["Rooftop Round Clock"] = 123,
        ["Companions"] = 124,
        ["Driven Vehicles"] = 125,
        ["Market Lever"] = 126,
        ["Portable Beam"] = 127,
        ["Radio"] = 128,
        ["Drawers"] = 129,
        ["Drinks Machine"] = 130,
        ["First Aid"] = 131,
        ["Gun Turret"] = 132,
        ["Laser Turret"] = 133,
        ["Cannon Turret"] = 134,
        ["Magazines"] = 135,
        ["Double Experience"] = 136,
    };

    // ---- each of these has its place for a number, counted from 1

    /// <summary>Ways into a scene: <see cref="levelManagerIngame.levelManagerID"/>.</summary>
    public static readonly string[] Entrances =
        ["Museum Door on the Avenue", "Museum Foyer", "Metro at the Corner", "Metro at the Harbour", "Metro at the Museum"];

    /// <summary>Checkpoints: <see cref="checkpointElement.checkpointID"/>. 0 is the way home.</summary>
    public static readonly string[] Checkpoints =
    [
        "Corner", "Avenue", "Rooftops", "Park", "Building Site", "Plaza", "Harbour", "Garage", "Range", "Dojo", "Lab", "Market",
        "Foyer", "Cloakroom", "Porter's Office", "Great Hall", "Guardroom", "Hall of Machines", "The Well", "Music Room", "Laser Gallery",
        "Antechamber", "Vault",
    ];

    /// <summary>Those whom the hero can talk to, for each scene: their places, counted from 0.</summary>
    static readonly Dictionary<string, string[]> talkers = new()
    {
        [SceneList.Gameplay] = ["Mira", "Otto", "Slip"],
        [SceneList.Museum] = ["Curator"],
    };

    /// <summary>
    /// For what is too much for a table, such as all that one can own: made of the name, above the numbers of all tables, and no larger
    /// than a float can hold.
    /// </summary>
    public static int Of(string name)
    {
        var hash = 2166136261;
        foreach (var letter in name) hash = (hash ^ letter) * 16777619;
        return (int)(hash >> 9 | 1 << 23);
    }

    public static int OfTalker(string name) => Of(talkers.GetValueOrDefault(Scenes.Current.Name, []), name) - 1;

    public static int Of(string[] list, string name) => Array.IndexOf(list, name) is >= 0 and var place ? place + 1 : throw Missing(name);

    /// <summary>Below 0 where the table has none, since above it are the numbers of what is made in play.</summary>
    public static int OfElement(string name) => Elements.TryGetValue(name, out var number) ? number : -Of(name);

    /// <summary>A mistake in content is said at once.</summary>
    static WiringException Missing(string name) => new($"\"{name}\" is to be saved, and has no number in {nameof(SavedNumbers)}");
}
