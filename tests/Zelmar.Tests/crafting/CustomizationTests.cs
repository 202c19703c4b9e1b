namespace Zelmar.Tests.crafting;

/// <summary>A body of head, chest and legs, with a helmet, a mask over it, a coat down to the legs, and glasses.</summary>
public sealed class CustomizationTests : IDisposable
{
    readonly Host host = new();
    readonly characterCustomizationManager looks = new SceneObject("Model").AddComponent<characterCustomizationManager>();
    readonly SkinnedMeshRenderer skin = new SceneObject("Skin").AddComponent<SkinnedMeshRenderer>();

    public CustomizationTests()
    {
        foreach (var region in new[] { "Head", "Chest", "Legs" }) looks.mainCharacterBaseInfo.characterObjectInfoList.Add(Element(region,
            region));
        looks.characterObjectTypeInfoList =
        [
            new()
            {
                Name = "Hats", categoryName = "Head",
                characterObjectInfoList = [Element("Helmet", "Head"), Element("Mask", "Head")],
            },
            new() { Name = "Coats", categoryName = "Chest", characterObjectInfoList = [Element("Coat", "Chest")] },
        ];
        var (helmet, mask) = (Piece("Helmet"), Piece("Mask"));
        helmet.disableAccesoriesSameTypeName = mask.ignoreDisableSameTypeName = true;
        Piece("Coat").useExtraTypeNameList = true;
        Piece("Coat").extraTypeNameList = ["Legs"];
        looks.characterAccessoriesTypeInfoList =
            [new() { Name = "Glasses", categoryName = "Glasses", characterObjectInfoList = [Element("Shades", "Head")] }];
    }

    public void Dispose() => host.Dispose();

    static characterObjectInfo Element(string name, string region) =>
        new() { Name = name, typeName = region, elementObject = new SceneObject(name) };

    characterObjectInfo Piece(string name) =>
        looks.characterObjectTypeInfoList.SelectMany(type => type.characterObjectInfoList).First(piece => piece.Name == name);

    string Seen => string.Join(" ", looks.characterObjectTypeInfoList.Concat(looks.characterAccessoriesTypeInfoList)
        .Prepend(looks.mainCharacterBaseInfo).SelectMany(type => type.characterObjectInfoList)
        .Where(element => element.elementObject.ActiveSelf).Select(element => element.Name));

    bool Wear(string name, bool state = true, string region = "") =>
        looks.setObjectState(state, name, disableOtherObjects: region != "", region, equippingObject: true);

    [Fact]
    public void What_is_seen_follows_from_what_is_worn()
    {
        Wear("Shades");
        Assert.Equal("Head Chest Legs Shades", Seen);
        Wear("Coat");
        Wear("Helmet", region: "Head");
        Assert.Equal("Helmet Coat", Seen);

        looks.enableOrDisableHeadTemporaly(true);
        Assert.Equal("Head Coat", Seen);
        looks.enableOrDisableHeadTemporaly(false);
        looks.checkCameraViewToFirstOrThirdPerson(true);
        Assert.Equal("", Seen);
        Wear("Mask", region: "Head");
        Assert.Equal("", Seen);
        looks.checkCameraViewToFirstOrThirdPerson(false);
        Assert.Equal("Head Mask Coat Shades", Seen);

        Assert.False(Wear("Crown", region: "Head"));
        Wear("Coat", state: false);
        Assert.Equal("Head Chest Legs Mask Shades", Seen);
    }

    [Fact]
    public void An_option_can_mean_one_of_a_group()
    {
        Wear("Coat");
        looks.setCustomizationFromOptionInfo(new()
        {
            Name = "Hats", typeName = "Object", categoryName = "Head", boolValue = true, useRandomObjectFromCategoryName = true,
        }, isFullSet: false);
        Assert.Equal(2, looks.currentPiecesList.Count);
        looks.setCustomizationFromOptionInfo(new()
        {
            Name = "Hats", typeName = "Object", categoryName = "Chest", boolValue = true, multipleElements = true,
        }, isFullSet: false);
        Assert.Equal(["Helmet", "Mask"], looks.currentPiecesList.Order());
    }

    [Theory]
    [InlineData(50, 100, 100, 50), InlineData(50, -1, 50, 25), InlineData(300, -1, 200, 100), InlineData(-5, -1, 0, 0)]
    public void A_slider_reaches_from_nothing_to_the_limit(float value, float sliderMaximum, float weight, float slider)
    {
        looks.characterBlendShapeTypeInfoList =
        [
            new()
            {
                mainSkinnedMeshRenderer = skin,
                characterBlendShapeInfoList = [new() { Name = "Belly", blendShapeIndex = 1, blendShapeLimits = new(0, 200) }],
            },
        ];
        looks.setBlendShapeValue("Belly", value, useRandomFloatValue: false, sliderMaximum);
        Assert.Equal((weight, slider, -1), (skin.GetBlendShapeWeight(1), looks.getBlendShapeValue("Belly", 100),
            looks.getBlendShapeValue("Nose", 100)));
    }
}
