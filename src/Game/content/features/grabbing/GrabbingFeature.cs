namespace Game.Content;

/// <summary>Lifting, carrying, throwing and placing things.</summary>
public sealed class GrabbingFeature : Feature;
