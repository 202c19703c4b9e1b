namespace Game.Content;

/// <summary>Bats, blades, shields and the hammer that comes back.</summary>
public sealed class MeleeFeature : Feature;
