using System.Numerics;
using Game.Content;
using Game.Shell;
using Playtest;

namespace Game.Tests;

/// <summary>What the hero has put up in the city stands there again in a game that is taken up later, and can be taken back.</summary>
public sealed class KeptBuildingsTests : KeptGame
{
    static health Sentry => SceneObject.FindComponents<craftedObjectPlacedHelper>()
        .First(static thing => thing.objectName == Buildables.Sentry).GetComponent<health>();

    static (string, Vector3)[] Standing => [.. SceneObject.FindComponents<craftedObjectPlacedHelper>()
        .Where(static thing => thing.objectPlaced)
        .Select(static thing => (thing.objectName, Vector3.Round(thing.Transform.Position * 10))).Order()];

    [Fact]
    public void Buildings_outlast_a_saved_game()
    {
        Shortcut.IntoGame(ModeSelection.FreeMode, level: 1, host.Run);
        var before = Standing.Length;
        var plant = SceneObject.FindComponent<PowerPlant>();
        plant.Fuel = 500;
        var placement = Hero.mainCraftingSystem.mainCraftingPlacementSystem;
        foreach (var name in new[] { Buildables.Barricade, Buildables.Sentry }) thingTransfer.give(Hero.SceneObject, name, 1);
        Hero.GetComponent<BuildMode>().Toggle();
        foreach (var x in new[] { 0, 8 })
        {
            Character.Move(Hero, new SceneObject("There") { Transform = { Position = new(x, 0.2f, -224) } }.Transform); // the quay
            Hero.mainPlayerCamera.lookAngle = new(0, 25);
            host.Run(1);
            Assert.Equal("", placement.refusal);
            placement.inputConfirmToPlaceObject();
        }
        placement.inputCancelPlaceObject();
        host.Run(0.2f);
        Assert.Equal(500, plant.Fuel); // nothing has run on it
        plant.Outlets[1].connectTo(plant.Digger);
        plant.Outlets[2].connectTo(plant.Lamp);
        var built = Standing;
        Assert.Equal(before + 2, built.Length);
        Sentry.healthAmount = 50;

        LeaveAndContinue();
        Assert.Equal(built, Standing);
        Assert.Equal(50, Sentry.healthAmount);
        plant = SceneObject.FindComponent<PowerPlant>();
        Assert.InRange(plant.Fuel, 400, 500);
        Assert.Equal((true, false, true), (plant.Digger.stationActive, plant.Oven.stationActive, plant.Lamp.stationActive));

        applyDamage.killCharacter(Sentry.SceneObject);
        LeaveAndContinue();
        Assert.Equal(before + 1, Standing.Length);
    }
}
