namespace Zelmar;

/// <summary>A recipe. It bears the name of the thing that it makes.</summary>
public class craftingBlueprintInfoTemplate : DataAsset
{
    public int ID;
    /// <summary>From one craft.</summary>
    public int amountObtained = 1;
    /// <summary>Found or processed, never made by hand.</summary>
    public bool isRawMaterial;

    // ---- put up in the world

    public bool useObjectToPlace;
    public SceneObject objectToPlace;
    /// <summary>Follows the aim until then. Without one, the thing does as it lies in the bag.</summary>
    public SceneObject objectToPlacePreview;
    public Vector3 objectToPlacePositionOffset;
    public bool useCustomLayerMaskToPlaceObject;
    public LayerMask customLayerMaskToPlaceObject;
    public LayerMask layerMaskToAttachObject;
    public bool objectCanBeRotatedOnYAxis = true;
    public bool objectCanBeRotatedOnXAxis;

    // ---- made in the course of time

    public bool craftObjectInTime;
    /// <summary>Seconds for one piece.</summary>
    public float timeToCraftObject;

    // ---- what goes in, and what comes back

    public List<craftingIngredientObjectInfo> craftingIngredientObjectInfoList = new();
    public List<craftingIngredientObjectInfo> repairIngredientObjectInfoList = new();
    public List<craftingIngredientObjectInfo> brokenIngredientObjectInfoList = new();
    /// <summary>Empty: it can't be taken apart.</summary>
    public List<craftingIngredientObjectInfo> disassembleIngredientObjectInfoList = new();

    public bool checkStatsInfoToCraft;
    public List<craftingStatInfo> craftingStatInfoToCraftList = new();

    /// <summary>What stations turn this raw material into.</summary>
    public List<processMaterialInfo> processMaterialInfoList = new();
}

/// <summary>So many units of one thing.</summary>
public class craftingIngredientObjectInfo
{
    /// <summary>As in the catalog.</summary>
    public string Name = "";
    public int amountRequired;
}

/// <summary>A stat that must be high enough. It may change with each craft: above 0 it grows, below 0 it is spent.</summary>
public class craftingStatInfo
{
    public string statName = "";
    public int valueRequired;
    public bool useStatValue;
    public int statValueToUse;

    /// <summary>A stat that is spent has to be at least as high as that.</summary>
    public int needed => useStatValue ? Math.Abs(statValueToUse) : valueRequired;
}

/// <summary>So much of a raw material becomes so much of a product.</summary>
public class processMaterialInfo
{
    public string materialProcessedName = "";
    public string processName = "";
    public int materialAmountNeeded;
    public int materialAmountToObtain;
}

/// <summary>The recipes of one category, named as in the catalog.</summary>
public class craftingBlueprintInfoTemplateData : DataAsset
{
    public int ID;
    public string description = "";
    public List<craftingBlueprintInfoTemplate> craftingBlueprintInfoTemplateList = new();
}

/// <summary>All recipes of a game.</summary>
public class fullCraftingBlueprintInfoTemplateData : DataAsset
{
    public int ID;
    public List<craftingBlueprintInfoTemplateData> craftingBlueprintInfoTemplateDataList = new();
}
