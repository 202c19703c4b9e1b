namespace Zelmar;

// ---- stats

public class persistancePlayerStatsListBySaveSlotInfo : savedSlot<persistancePlayerStatInfo>
{
    public int saveNumber;
    public List<persistancePlayerStatInfo> playerStatsList = new();

    int savedSlot<persistancePlayerStatInfo>.number { get => saveNumber; set => saveNumber = value; }
    List<persistancePlayerStatInfo> savedSlot<persistancePlayerStatInfo>.players => playerStatsList;
}

public class persistancePlayerStatInfo : savedPlayer
{
    public int playerID;
    /// <summary>By their places in the character's list.</summary>
    public List<persistanceStatInfo> statsList = new();

    int savedPlayer.id { get => playerID; set => playerID = value; }
}

public class persistanceStatInfo
{
    public float currentValue;
    public float extraCurrentValue;
    public bool currentBoolState;

    public persistanceStatInfo() { }

    public persistanceStatInfo(persistanceStatInfo other)
    {
        currentValue = other.currentValue;
        extraCurrentValue = other.extraCurrentValue;
        currentBoolState = other.currentBoolState;
    }
}

// ---- skills

public class persistancePlayerSkillsListBySaveSlotInfo : savedSlot<persistancePlayerCategorySkillInfo>
{
    public int saveNumber;
    public List<persistancePlayerCategorySkillInfo> playerSkillsList = new();

    int savedSlot<persistancePlayerCategorySkillInfo>.number { get => saveNumber; set => saveNumber = value; }
    List<persistancePlayerCategorySkillInfo> savedSlot<persistancePlayerCategorySkillInfo>.players => playerSkillsList;
}

public class persistancePlayerCategorySkillInfo : savedPlayer
{
    public int playerID;
    public List<persistanceCategorySkillInfo> categorySkillsList = new();

    int savedPlayer.id { get => playerID; set => playerID = value; }
}

public class persistanceCategorySkillInfo
{
    public List<persistanceSkillInfo> skillsList = new();
}

public class persistanceSkillInfo
{
    public bool skillUnlocked;
    public bool skillActive;
    public bool skillComplete;
    public float currentValue;
    public bool currentBoolState;
    public int currentSkillLevel;

    public persistanceSkillInfo() { }

    public persistanceSkillInfo(persistanceSkillInfo other)
    {
        skillUnlocked = other.skillUnlocked;
        skillActive = other.skillActive;
        skillComplete = other.skillComplete;
        currentValue = other.currentValue;
        currentBoolState = other.currentBoolState;
        currentSkillLevel = other.currentSkillLevel;
    }
}

// ---- dialogs

public class persistanceDialogContentListBySaveSlotInfo : savedSlot<persistancePlayerDialogContentInfo>
{
    public int saveNumber;
    public List<persistancePlayerDialogContentInfo> playerDialogContentList = new();

    int savedSlot<persistancePlayerDialogContentInfo>.number { get => saveNumber; set => saveNumber = value; }
    List<persistancePlayerDialogContentInfo> savedSlot<persistancePlayerDialogContentInfo>.players => playerDialogContentList;
}

public class persistancePlayerDialogContentInfo : savedPlayer
{
    public int playerID;
    /// <summary>Of every scene that he has been to.</summary>
    public List<persistanceDialogContentInfo> dialogContentList = new();

    int savedPlayer.id { get => playerID; set => playerID = value; }
}

public class persistanceDialogContentInfo
{
    public int dialogContentID;
    public int dialogContentScene;
    public int currentDialogIndex;
}
