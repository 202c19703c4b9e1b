namespace Zelmar;

/// <summary>One entry in the map's index of icon types.</summary>
public class glossaryElement : Component
{
    public mapSystem.glossaryElementInfo glossaryInfo = new();
}
