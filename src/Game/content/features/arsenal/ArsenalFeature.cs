namespace Game.Content;

/// <summary>Bow, grenades, the special guns and their attachments.</summary>
public sealed class ArsenalFeature : Feature;
