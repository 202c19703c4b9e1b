namespace Game.Content;

/// <summary>Cars and bikes, and getting in and out of them.</summary>
public sealed class VehiclesFeature : Feature;
