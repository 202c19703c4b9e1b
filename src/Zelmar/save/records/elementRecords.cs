namespace Zelmar;

public class persistanceElementsOnSceneBySaveSlotInfo : savedSlot<persistancePlayerElementOnSceneInfo>
{
    public int saveNumber;
    public List<persistancePlayerElementOnSceneInfo> playerElementsOnSceneList = new();

    int savedSlot<persistancePlayerElementOnSceneInfo>.number { get => saveNumber; set => saveNumber = value; }
    List<persistancePlayerElementOnSceneInfo> savedSlot<persistancePlayerElementOnSceneInfo>.players => playerElementsOnSceneList;
}

public class persistancePlayerElementOnSceneInfo : savedPlayer
{
    public int playerID;
    /// <summary>Of every scene that he has been to.</summary>
    public List<persistanceElementOnSceneInfo> elementOnSceneList = new();

    int savedPlayer.id { get => playerID; set => playerID = value; }
}

public class persistanceElementOnSceneInfo
{
    public int elementScene;
    public int elementID;
    public bool elementActiveState;
    public bool savePositionValues;
    public float positionX;
    public float positionY;
    public float positionZ;
    public bool saveRotationValues;
    public float rotationX;
    public float rotationY;
    public float rotationZ;
    public int elementPrefabID;
    public bool useElementPrefabID;
    public bool useStats;
    public List<float> floatValueStatList = new();
    public List<bool> boolValueStatList = new();
}
