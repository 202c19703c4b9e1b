namespace Zelmar;

/// <summary>Marks a body part that the scanner labels as a weak spot.</summary>
public class weakSpotInfo : Component
{
    public healthElementInfo elementInfo = new();
}
