namespace Game.Content;

/// <summary>What a character carries, and what lies about to be picked up.</summary>
public sealed class InventoryFeature : Feature;
