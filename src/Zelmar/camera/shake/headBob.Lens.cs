namespace Zelmar;

public partial class headBob
{
    /// <summary>The camera changes hands: nothing that is under way here may pull at it there.</summary>
    public void letGoOfLens()
    {
        stopAllHeadbobMovements();
        resetProgress = 1;
    }
}
