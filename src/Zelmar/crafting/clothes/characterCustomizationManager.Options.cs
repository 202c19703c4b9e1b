/*
 * Turns options into worn things and blend shape weights. A preset runs through its options in
 * order, and setCustomizationFromOptionInfo sends each by its typeName to the pieces, the
 * accessories or the shapes; any other typeName changes nothing. Pieces and accessories alter only
 * the lists of what is worn, and refresh then brings the scene in line, while shapes are written
 * straight to the meshes. Weights can be read back as slider places or as a list that
 * setBlendshapeList accepts.
 */
namespace Zelmar;

/// <summary>Looks as data: single options, whole presets of them, and the shapes that a body can take.</summary>
public partial class characterCustomizationManager
{
    /// <param name="isFullSet">From the bare body on.</param>
    public void setCustomizationFromTemplate(characterAspectCustomizationTemplate newCharacterAspectCustomizationTemplate, bool isFullSet)
    {
        if (!newCharacterAspectCustomizationTemplate) return;
        // Done once before all options, so that the pieces of a full set add up and do not push
        // each other off.
        if (isFullSet) resetAllCharacterObjectstoMainBaseModel();
        foreach (var type in newCharacterAspectCustomizationTemplate.characterCustomizationTypeInfoList)
            foreach (var option in type.characterCustomizationInfoList) setCustomizationFromOptionInfo(option, isFullSet);
    }

    /// <param name="isFullSet">Off: what is worn of the option's category comes off first.</param>
    public void setCustomizationFromOptionInfo(characterCustomizationInfo newCharacterCustomizationInfo, bool isFullSet)
    {
        var option = newCharacterCustomizationInfo;
        var isAccessory = option.typeName == accessoriesCategoryName;
        var isPiece = !isAccessory && option.typeName == objectCategoryName;
        Log.WriteIf(showDebugPrint, $"{option.Name}isObjectCategory {isPiece} isAccessoriesCategory {isAccessory}");
        if (isPiece) apply(option, characterObjectTypeInfoList, currentPiecesList, isFullSet);
        else if (isAccessory) apply(option, characterAccessoriesTypeInfoList, currentAccessoriesList, isFullSet);
        else if (option.typeName == blendShapesCategoryName)
            setBlendShapeValue(option.Name, option.floatValue, option.useRandomFloatValue, sliderMaxValue: -1);
    }

    void apply(characterCustomizationInfo option, List<characterObjectTypeInfo> types, List<string> worn, bool isFullSet)
    {
        // Happens for each option, so of two options in one category only what the later one puts
        // on remains.
        if (!isFullSet) takeOff(types, worn, option.categoryName);
        foreach (var type in types)
        {
            var value = option.boolValue;
            // Drawn once per group, so all elements meant in that group go on or off together.
            if (option.useRandomBoolValue)
            {
                value = Chance.Range(0, 2) == 0;
                Log.WriteIf(showDebugPrint, $"Random bool value is {value}");
            }
            foreach (var element in meant(option, type)) wear(worn, element.Name, value);
        }
        refresh();
    }

    static List<characterObjectInfo> meant(characterCustomizationInfo option, characterObjectTypeInfo type)
    {
        var elements = type.characterObjectInfoList;
        // Without the two flags the option names a single element; with either of them its name is
        // that of a group, and gives the whole group or one element drawn from it.
        if (!option.multipleElements && !option.useRandomObjectFromCategoryName)
            return elements.FindAll(element => element.Name == option.Name);
        // The empty group is ruled out here because there would be nothing to draw from.
        if (type.Name != option.Name || elements.Count == 0) return [];
        return option.multipleElements ? elements : [Chance.Pick(elements)];
    }

    // ---- shapes of the body

    IEnumerable<(SkinnedMeshRenderer mesh, characterBlendShapeInfo shape)> blendShapes => characterBlendShapeTypeInfoList
        .Where(static type => type.mainSkinnedMeshRenderer)
        .SelectMany(static type => type.characterBlendShapeInfoList.Select(shape => (type.mainSkinnedMeshRenderer, shape)));

    /// <summary>Of all meshes that have a shape of that name.</summary>
    /// <param name="sliderMaxValue">The value is the place of a slider that goes so far; -1 for the weight itself.</param>
    public void setBlendShapeValue(string blendShapeName, float blendShapeValue, bool useRandomFloatValue, float sliderMaxValue)
    {
        foreach (var (mesh, shape) in blendShapes.Where(entry => entry.shape.Name == blendShapeName))
        {
            var (least, most) = (shape.blendShapeLimits.X, shape.blendShapeLimits.Y);
            // A slider at 5 of 10 and an upper limit of 80 give 5 * 80 / 10 = 40. A maximum of 0
            // or less leaves the value as the weight itself.
            var weight = sliderMaxValue > 0 ? blendShapeValue * most / sliderMaxValue : blendShapeValue;
            // A given weight is held within the limits, so 95 becomes 80 with limits 0 to 80; a
            // random one is drawn between them and ignores the value passed in.
            mesh.SetBlendShapeWeight(shape.blendShapeIndex,
                useRandomFloatValue ? Chance.Range(least, most) : MathF.Max(least, MathF.Min(weight, most)));
        }
    }

    /// <summary>The place of a slider that goes so far; -1 when no mesh has such a shape.</summary>
    public float getBlendShapeValue(string blendShapeName, float sliderMaxValue)
    {
        // The first mesh with the shape answers for all of them.
        foreach (var (mesh, shape) in blendShapes)
        {
            if (shape.Name != blendShapeName) continue;
            var most = shape.blendShapeLimits.Y;
            // The reverse of setBlendShapeValue: weight 40 with limit 80 is place 5 on a slider up
            // to 10. An upper limit of 0 would divide by zero, so it gives 0.
            return most == 0 ? 0 : mesh.GetBlendShapeWeight(shape.blendShapeIndex) * sliderMaxValue / most;
        }
        return -1;
    }

    public List<temporalBlendshapeInfo> getTemporalBlendshapeInfoList()
    {
        // The same list is refilled and returned each time; a caller who wants to keep the values
        // must copy it.
        temporalBlendshapeInfoList.Clear();
        foreach (var (mesh, shape) in blendShapes)
            temporalBlendshapeInfoList.Add(new() { Name = shape.Name, blendShapeValue = mesh.GetBlendShapeWeight(shape.blendShapeIndex) });
        return temporalBlendshapeInfoList;
    }

    public void setBlendshapeList(List<temporalBlendshapeInfo> newTemporalBlendshapeInfoList)
    {
        // Each entry goes to all meshes with a shape of that name, so when a name was saved twice
        // the last value holds for all of them.
        foreach (var saved in newTemporalBlendshapeInfoList)
            setBlendShapeValue(saved.Name, saved.blendShapeValue, useRandomFloatValue: false, sliderMaxValue: -1);
    }
}
