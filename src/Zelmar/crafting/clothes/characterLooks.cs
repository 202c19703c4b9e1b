namespace Zelmar;

/// <summary>A group of things that can be worn, or the parts of the bare body.</summary>
public class characterObjectTypeInfo
{
    public string Name = "";
    /// <summary>Things of one category take each other's place.</summary>
    public string categoryName = "";
    public List<characterObjectInfo> characterObjectInfoList = new();
}

public class characterObjectInfo
{
    public string Name = "";
    /// <summary>The region of the body where it is.</summary>
    public string typeName = "";
    public SceneObject elementObject;
    /// <summary>The bare body stays under it.</summary>
    public bool ignoreDisableSameTypeName;

    public bool disableAccesoriesSameTypeName;
    /// <summary>Only accessories of the categories listed next.</summary>
    public bool useCustomAccessoryTypeListToDisable;
    public List<string> customAccessoryTypeListToDisable = new();

    /// <summary>It covers further regions.</summary>
    public bool useExtraTypeNameList;
    public List<string> extraTypeNameList = new();
}

public class characterBlendShapeTypeInfo
{
    public string Name = "";
    public SkinnedMeshRenderer mainSkinnedMeshRenderer;
    public List<characterBlendShapeInfo> characterBlendShapeInfoList = new();
}

public class characterBlendShapeInfo
{
    public string Name = "";
    public int blendShapeIndex;
    public float blendShapeValue;
    /// <summary>Lowest and highest weight.</summary>
    public Vector2 blendShapeLimits;
}

public class temporalBlendshapeInfo
{
    public string Name = "";
    public float blendShapeValue;
}

/// <summary>What happens when the piece on a part of the body wears.</summary>
public class durabilityPartInfo
{
    public string Name = "";
    public EventList eventOnDurabilityAffectedEnabled = new();
}

/// <summary>One thing to wear, or one shape of the body.</summary>
public class characterCustomizationInfo
{
    public string Name = "";
    public string typeName = "";
    public string categoryName = "";
    public int ID;
    public float floatValue;
    public bool useRandomFloatValue;
    public bool boolValue;
    public bool useRandomBoolValue;
    /// <summary>One thing of the named group.</summary>
    public bool useRandomObjectFromCategoryName;
    /// <summary>All things of the named group.</summary>
    public bool multipleElements;
}

public class characterCustomizationTypeInfo
{
    public string Name = "";
    public List<characterCustomizationInfo> characterCustomizationInfoList = new();
}

/// <summary>A whole look.</summary>
public class characterAspectCustomizationTemplate : DataAsset
{
    public int characterAspectTemplateID;
    public List<characterCustomizationTypeInfo> characterCustomizationTypeInfoList = new();
}

public class characterAspectCustomizationTemplateData : DataAsset
{
    public int ID;
    public List<characterAspectCustomizationTemplate> characterAspectCustomizationTemplateList = new();
}
