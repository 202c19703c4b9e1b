using System.Numerics;
using Game.City;
using Game.Content;

namespace Game.Tests;

/// <summary>What the map makes of the hero's ways through the city.</summary>
public sealed class CityMapTests : HeroInCity
{
    mapSystem Map => Hub.mainMapSystem;

    void Go(Vector3 place)
    {
        var spot = new SceneObject("Spot").Transform;
        spot.Position = place;
        Character.Move(Hub, spot);
        Host.Run(0.4f);
    }

    static Vector3 OnFloor(int floor) => Spot.Find("Before The Chart").Transform.Position + Vector3.Up * (4 * (floor - 2));

    [Fact]
    public void The_floor_is_the_one_he_stood_on_last_and_the_crate_has_its_own()
    {
        foreach (var floor in new[] { 3, 0, 1 })
        {
            Go(OnFloor(floor));
            Assert.Equal(("Building Site", floor), (Map.currentBuildingName, Map.currentFloorNumber));
        }
        Hub.Transform.Position += Vector3.Up * 1.8f;
        Hero.mainRigidbody.Velocity = Vector3.Up * 4;
        Host.Run(0.1f);
        Assert.Equal(1, Map.currentFloorNumber);

        var crate = SceneObject.Find("Site Crate").GetComponent<mapObjectInformation>();
        var outside = crate.Transform.Position;
        foreach (var (place, building, floor) in new[] { (OnFloor(2) + Vector3.One, 1, 2), (outside, 0, 0) })
        {
            crate.Transform.Position = place;
            Host.Run(0.3f);
            Assert.Equal((building, floor), (crate.buildingIndex, crate.floorIndex));
        }
    }

    [Fact]
    public void An_uncharted_block_is_revealed_by_going_there()
    {
        var parts = SceneObject.FindComponent<mapCreator>().getFloor(0, 0).mapTileBuilderList.FindAll(part => !part.mapPartEnabled);
        var block = parts.Find(part => part.extraMapPartsToActive.Count > 0);
        Go(block.Transform.Position with { Y = 50 });
        Assert.Equal(block.extraMapPartsToActive.Count + 1, parts.Count(part => part.mapPartEnabled));
        Assert.False(SceneObject.Find("Sign of Harbour").GetComponent<mapObjectInformation>().isPartRevealed);
    }

    [Fact]
    public void The_compass_speaks_the_language_and_the_keys_keep_their_names()
    {
        var east = Map.mainMapUISystem.east.GetComponent<Text>();
        Assert.Equal("E", east.Shown);
        var loader = new ZLM.Localization.localizationFileLoader();
        Resources.Add("Texts of the test", Languages.Table);
        loader.loadFile("Texts of the test", useResourcesPath: true);
        var book = new Phrasebook(loader.GetDictionaryValues("German"));
        Wording.Translator = text => book.Translate(text);
        Host.Run(0.1f);
        Assert.Equal(("O", "E"), (east.Shown, Wording.Of("E")));
        Wording.Translator = null;
    }

    [Fact]
    public void Those_who_spar_are_no_enemies_on_the_map()
    {
        Assert.NotEmpty(SceneObject.FindComponents<Dummy>(includeInactive: true));
        Assert.All(SceneObject.FindComponents<Dummy>(includeInactive: true),
            dummy => Assert.Equal(MapIcons.Practice, dummy.GetComponent<mapObjectInformation>().typeName));
    }
}
