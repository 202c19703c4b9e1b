using System.Numerics;
using Game.Content;

namespace Game.Tests;

/// <summary>What changes hands in the game itself.</summary>
public sealed class TradeTests : IDisposable
{
    readonly Gunner hero = new();

    inventoryManager Bag => hero.Hub.mainInventoryManager;

    public void Dispose() => hero.Dispose();

    int Held(string name) => Math.Max(0, Bag.getInventoryObjectAmountByName(name));

    [Theory]
    [InlineData("Gunman", "Pistol"), InlineData("Bruiser", "Bat")]
    public void A_pickpocketed_enemy_stands_there_with_bare_hands(string kind, string weapon)
    {
        var enemy = Enemies.Named(kind).Spawn(new(0, 0, 6), yaw: 180).GetComponent<playerComponentsManager>();
        bool IsArmed() => enemy.mainPlayerController.isPlayerUsingWeapons() || enemy.mainPlayerController.playerUsingMeleeWeapons;
        hero.Hub.mainHealth.invincible = true;
        hero.Until(IsArmed, "he has drawn");
        hero.Host.Run(1);
        var before = enemy.Transform.Position - Vector3.UnitZ * 2;
        Character.Move(hero.Hub, new SceneObject("There") { Transform = { Position = before } }.Transform);
        hero.Host.Run(0.1f);

        var owned = Held(weapon);
        hero.Hub.mainPlayerCamera.inputLookAtTarget();
        var wall = new SceneObject("Wall") { Transform = { Position = (before + enemy.Transform.Position) / 2 } };
        wall.AddComponent<BoxCollider>().Size = new(6, 6, 0.1f);
        hero.Host.Run(0.1f);
        Assert.True(hero.Hub.mainPlayerController.isPlayerLookingAtTarget());
        hero.Hub.GetComponent<Pickpocket>().Grab();
        Assert.Equal((owned, true), (Held(weapon), IsArmed()));
        SceneObject.DestroyNow(wall);

        hero.Hub.GetComponent<Pickpocket>().Grab();
        hero.Host.Run(2);
        Assert.Equal((owned + 1, false), (Held(weapon), IsArmed()));
        Assert.Empty(hero.Complaints);
    }

    [Fact]
    public void What_restocks_for_free_can_not_be_sold() =>
        Assert.All(Catalog.All.Records, static record => Assert.True(record.canBeSold == record.sellPrice > 0, record.Name));

    /// <summary>Bought, made, or taken apart: nobody is richer afterwards. What lies about for free costs nothing.</summary>
    [Fact]
    public void Nothing_sells_for_more_than_it_has_cost()
    {
        foreach (var record in Catalog.All.Records) Assert.True(record.sellPrice <= record.vendorPrice, record.Name);
        foreach (var recipe in Recipes.All.craftingBlueprintInfoTemplateDataList
            .SelectMany(static kind => kind.craftingBlueprintInfoTemplateList))
        {
            var whole = Catalog.All[recipe.Name];
            if (!recipe.isRawMaterial)
                Assert.True(whole.sellPrice * recipe.amountObtained <= recipe.craftingIngredientObjectInfoList.Sum(Cost), recipe.Name);
            var pieces = recipe.disassembleIngredientObjectInfoList.Sum(static piece =>
                Catalog.All[piece.Name].sellPrice * piece.amountRequired);
            Assert.True(pieces <= (whole.canBeSold ? whole.vendorPrice : 0), recipe.Name);
        }

        static float Cost(craftingIngredientObjectInfo part) =>
            Catalog.All[part.Name] is { canBeSold: true } bought ? bought.vendorPrice * part.amountRequired : 0;
    }
}
