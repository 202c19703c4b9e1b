namespace Zelmar;

/// <summary>A way to share the screen among players.</summary>
public class cameraStates
{
    public string Name;
    public int numberfOfPlayers;
    /// <summary>One for each player.</summary>
    public List<cameraInfo> cameraInfoList = new();
}

/// <summary>A player's part of the screen, 0 to 1 from the bottom left.</summary>
public class cameraInfo
{
    public float newX, newY, newW, newH;
}
