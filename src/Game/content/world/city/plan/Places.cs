namespace Game.City;

/// <summary>A block of the city with a name.</summary>
public sealed record Place(string Name, int Column, int Row);

/// <summary>
/// Where things happen. Features furnish a place through its <see cref="Site"/>, in metres from the block's middle, x to the
/// east and z to the north. At Plaza, Garage, Range, Dojo, Lab, Market and Harbour the plan leaves them flat, open ground
/// up to <see cref="OpenGround"/> in each direction, and keeps its own walls and stands outside of that.
/// </summary>
public static class Places
{
    public const float OpenGround = 22;

    public static readonly Place Corner = new("Corner", 3, 4);
    /// <summary>The street on the east side of this block, over the whole length of the city.</summary>
    public static readonly Place Avenue = new("Avenue", 5, 3);
    public static readonly Place Rooftops = new("Rooftops", 2, 4);
    public static readonly Place Park = new("Park", 2, 3);
    public static readonly Place BuildingSite = new("Building Site", 4, 3);
    public static readonly Place Plaza = new("Plaza", 4, 4);
    public static readonly Place Harbour = new("Harbour", 3, 0);
    public static readonly Place Garage = new("Garage", 2, 2);
    /// <summary>One shoots to the north. Guns lie in the south-west, the arsenal in the south-east; things to break stand east.</summary>
    public static readonly Place Range = new("Range", 3, 2);
    /// <summary>
    /// Dummies in the south-west, weapons in the south-east, companions in the north-west, things to vault in the north-east.
    /// </summary>
    public static readonly Place Dojo = new("Dojo", 4, 2);
    /// <summary>Things to grab in the south-west, powers in the south-east, gravity in the north-west, turrets in the north-east.</summary>
    public static readonly Place Lab = new("Lab", 1, 3);
    public static readonly Place Market = new("Market", 3, 5);

    public static readonly Place[] All = [Corner, Avenue, Rooftops, Park, BuildingSite, Plaza, Harbour, Garage, Range, Dojo, Lab, Market];
}
