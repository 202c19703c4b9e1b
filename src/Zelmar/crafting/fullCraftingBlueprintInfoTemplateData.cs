/*
 * Holds recipes as plain data in layers: the full list holds categories, a category holds recipes,
 * and a recipe holds the names and amounts gained by taking it apart.
 */
namespace Zelmar;

public class fullCraftingBlueprintInfoTemplateData : DataAsset
{
    public List<craftingBlueprintInfoTemplateData> craftingBlueprintInfoTemplateDataList = new();
}

public class craftingBlueprintInfoTemplateData : DataAsset
{
    public List<craftingBlueprintInfoTemplate> craftingBlueprintInfoTemplateList = new();
}

public class craftingBlueprintInfoTemplate
{
    public string Name;
    public List<craftingIngredientObjectInfo> disassembleIngredientObjectInfoList = new();
}

public class craftingIngredientObjectInfo
{
    public string Name;
    public int amountRequired;
}
