namespace Game.Content;

/// <summary>Walls, ledges, ropes, beams, rails, ladders and slides.</summary>
public sealed class ClimbingFeature : Feature;
