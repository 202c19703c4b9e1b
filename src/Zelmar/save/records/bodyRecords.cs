namespace Zelmar;

public class persistanceBlendshapesListBySaveSlotInfo : savedSlot<persistancePlayerBlendshapesInfo>
{
    public int saveNumber;
    public List<persistancePlayerBlendshapesInfo> playerBlendshapesList = new();

    int savedSlot<persistancePlayerBlendshapesInfo>.number { get => saveNumber; set => saveNumber = value; }
    List<persistancePlayerBlendshapesInfo> savedSlot<persistancePlayerBlendshapesInfo>.players => playerBlendshapesList;
}

public class persistancePlayerBlendshapesInfo : savedPlayer
{
    public int playerID;
    public List<string> accessoriesList = new();
    public List<persistanceBlendshapesInfo> blendshapesList = new();

    int savedPlayer.id { get => playerID; set => playerID = value; }
}

public class persistanceBlendshapesInfo
{
    public string Name;
    public float blendShapeValue;
}
