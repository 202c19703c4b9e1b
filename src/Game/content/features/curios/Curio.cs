namespace Game.Content;

/// <summary>A small thing that stands somewhere in the city and answers to the hero.</summary>
/// <param name="Foot">Within the place.</param>
/// <param name="Build">Puts it there.</param>
public sealed record Curio(string Name, Place Place, Vector3 Foot, Action<Site, Vector3> Build);
