namespace Game.Content;

/// <summary>Guns: carried, drawn, aimed, fired and reloaded.</summary>
public sealed class FirearmsFeature : Feature;
