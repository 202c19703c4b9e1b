namespace Game.Content;

/// <summary>Swinging on a web, and throwing one.</summary>
public sealed class WebsFeature : Feature;
