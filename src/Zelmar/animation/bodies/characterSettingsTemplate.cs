namespace Zelmar;

/// <summary>The values of a builder's settings, kept apart from any character: one kind of enemy, say.</summary>
public class characterSettingsTemplate : DataAsset
{
    /// <summary>Says which builder's settings these are.</summary>
    public int characterTemplateID;
    public List<buildPlayer.settingsInfoCategory> settingsInfoCategoryList = new();
}
