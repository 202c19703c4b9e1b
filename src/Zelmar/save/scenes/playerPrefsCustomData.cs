namespace Zelmar;

/// <summary>A list of stored settings for whoever looks after them: the game itself keeps to <see cref="Settings"/>.</summary>
public class playerPrefsCustomData : DataAsset
{
    public List<playerPrefsCustomInfo> playerPrefsCustomInfoList = new();
}

public class playerPrefsCustomInfo
{
    public string Name;
    /// <summary>Or else a flag.</summary>
    public bool valueIsFloat;
    public float floatValue;
    public bool boolValue;
}
