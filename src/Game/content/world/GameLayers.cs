namespace Game.Content;

/// <summary>The layers of this game, beside the engine's own. A new one is in no mask until <see cref="Masks"/> says so.</summary>
public static class GameLayers
{
    /// <summary>The capsules of people: they are not ground to each other.</summary>
    public const int Characters = 8;
    public const int Vehicles = 9;
    /// <summary>The triggers in which something can be used.</summary>
    public const int Devices = 10;
    /// <summary>Crates, barrels and pickups: what can be pushed about.</summary>
    public const int LooseThings = 11;
    public const int ArmorSurface = 12;
    public const int Scanner = 13;
    /// <summary>Drawn over the world by a camera of their own, in first person.</summary>
    public const int Weapons = 14;
    /// <summary>Only the cameras of menus see it.</summary>
    public const int Examine = 15;
    /// <summary>Only the map's camera sees it.</summary>
    public const int Map = 16;
    public const int Projectiles = 17;
    /// <summary>What somebody holds: it is neither ground nor in the camera's way.</summary>
    public const int Held = 18;
    /// <summary>Loose things with a gravity of their own.</summary>
    public const int GravityObjects = 19;
    /// <summary>Volumes of water, for what swims by its own physics.</summary>
    public const int Water = 21;
    /// <summary>The top of the water: it carries what hovers, and stops shots.</summary>
    public const int WaterSkin = 22;
    /// <summary>Where traffic appears.</summary>
    public const int RoadNodes = 24;

    /// <summary>The space round what is worth a picture.</summary>
    public const int Landmarks = 28;

    /// <summary>The framework asks for some layers by name.</summary>
    public static void Register()
    {
        Layers.Name(Characters, "Characters");
        Layers.Name(Vehicles, "Vehicles");
        Layers.Name(Devices, "Devices");
        Layers.Name(LooseThings, "Loose Things");
        Layers.Name(ArmorSurface, "Armor Surface");
        Layers.Name(Scanner, "Scanner");
        Layers.Name(Weapons, "Weapons");
        Layers.Name(Examine, "Examine");
        Layers.Name(Map, "Map");
        Layers.Name(Projectiles, "Projectiles");
        Layers.Name(Held, "Held");
        Layers.Name(GravityObjects, "Gravity Objects");
        Layers.Name(Water, "Water Volumes");
        Layers.Name(WaterSkin, "Water Skin");
    }
}

public static class Masks
{
    /// <summary>Streets, houses and all that stands still.</summary>
    public static readonly LayerMask Scenery = 1 << Layers.Default;
    public static readonly LayerMask Characters = 1 << GameLayers.Characters;
    public static readonly LayerMask Vehicles = 1 << GameLayers.Vehicles;
    public static readonly LayerMask Water = 1 << GameLayers.Water;
    public static readonly LayerMask WaterSkin = 1 << GameLayers.WaterSkin;
    public static readonly LayerMask LooseThings = 1 << GameLayers.LooseThings | 1 << GameLayers.GravityObjects;

    /// <summary>What one can stand on, and cannot see through.</summary>
    public static readonly LayerMask Ground = Scenery | Vehicles | LooseThings;
    /// <summary>What blows and shots can hit.</summary>
    public static readonly LayerMask Targets = Ground | Characters | 1 << GameLayers.ArmorSurface;
    /// <summary>What a player's camera shows.</summary>
    public static readonly LayerMask Visible = ~(1 << GameLayers.Examine | 1 << GameLayers.Map);
}
