namespace Zelmar;

/// <summary>What a piece, or a full set of them, does for who wears it.</summary>
public class armorClothStatsInfo
{
    /// <summary>Of the stat.</summary>
    public string Name = "";
    public bool statIsAmount = true;
    public float statAmount;
    /// <summary>The amount is a factor of what the stat has then.</summary>
    public bool useStatMultiplier;
    /// <summary>The amount is a whole number drawn from the range.</summary>
    public bool useRandomRange;
    public Vector2 randomRange;
    public bool newBoolState;

    public bool activateAbility;
    public string abilityToActivateName = "";

    /// <summary>From now on he can spend points on that skill, also after the piece has come off.</summary>
    public bool unlockSkill;
    public string skillNameToUnlock = "";

    // ---- one of the kinds of damage that the character's health knows

    public string damageTypeName = "";
    public bool setDamageTypeState;
    public bool damageTypeState;
    public bool increaseDamageType;
    public float extraDamageType;
    public bool setObtainHealthOnDamageType;
    public bool obtainHealthOnDamageType;

    public bool useRemoteEvent;
    public List<string> remoteEventNameListOnEquip = new();
    public List<string> remoteEventNameListOnUnequip = new();
}

/// <summary>Called like the thing in the inventory.</summary>
public class armorClothPieceTemplate : DataAsset
{
    public string fullSetName = "";
    public int ID;
    public List<armorClothStatsInfo> armorClothStatsInfoList = new();
}

public class armorClothPieceTemplateData : DataAsset
{
    public int ID;
    public List<armorClothPieceTemplate> armorClothPieceTemplateList = new();
}

public class fullArmorClothTemplate : DataAsset
{
    public int ID;
    public List<string> fullArmorPiecesList = new();
    public List<armorClothStatsInfo> armorClothStatsInfoList = new();
}

public class fullArmorClothTemplateData : DataAsset
{
    public int ID;
    public List<fullArmorClothTemplate> fullArmorClothTemplateList = new();
}
