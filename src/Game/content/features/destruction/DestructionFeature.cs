namespace Game.Content;

/// <summary>Things that break, burn and blow up, and the marks that stay.</summary>
public sealed class DestructionFeature : Feature;
