namespace Game.Content;

/// <summary>Energy powers and abilities, and their wheel.</summary>
public sealed class PowersFeature : Feature;
