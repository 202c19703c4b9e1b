namespace Game.Shell;

/// <summary>The table of levels.</summary>
public sealed class LevelDataSO : Asset
{
    /// <summary>The levels that are played, by their index from 0.</summary>
    public LevelData[] levelsPointBase = [];
    public LevelData[] levelsMissionMode = [];
}

public sealed class LevelData
{
    public LevelType type;
    /// <summary>Coins.</summary>
    public int levelReward;
    /// <summary>For information: what counts is the number of the mission's spawn points.</summary>
    public int enemiesToKill;
    public int points;
    public string objectiveText = "";
}

public enum LevelType { KillBased, PointsBased }
