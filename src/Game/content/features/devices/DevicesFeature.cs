namespace Game.Content;

/// <summary>Things that can be used: finding the nearest, and the prompt that says how.</summary>
public sealed class DevicesFeature : Feature;
