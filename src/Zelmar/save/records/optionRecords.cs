namespace Zelmar;

public class persistancePlayerOptionsListBySaveSlotInfo : savedSlot<persistancePlayerOptionsInfo>
{
    public int saveNumber;
    public List<persistancePlayerOptionsInfo> playerOptionsList = new();

    int savedSlot<persistancePlayerOptionsInfo>.number { get => saveNumber; set => saveNumber = value; }
    List<persistancePlayerOptionsInfo> savedSlot<persistancePlayerOptionsInfo>.players => playerOptionsList;
}

public class persistancePlayerOptionsInfo : savedPlayer
{
    public int playerID;
    public List<persistanceOptionsInfo> optionsList = new();

    int savedPlayer.id { get => playerID; set => playerID = value; }
}

public class persistanceOptionsInfo
{
    public string optionName;
    public bool currentScrollBarValue;
    public float currentSliderValue;
    public bool currentToggleValue;
    public int currentDropDownValue;
}
