namespace Game.Content;

/// <summary>Minimap, compass, markers and the large map.</summary>
public sealed class MapFeature : Feature;
