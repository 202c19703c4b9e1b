namespace Zelmar.Tests;

public class SaveTests : IDisposable
{
    const int Checkpoint = 4, OnTheWay = 5;

    readonly SavedGame game = new();

    public void Dispose() => game.Dispose();

    void Earn(int money) => game.Hero.mainCurrencySystem.increaseTotalMoneyAmount(money);
    int Money => game.Hero.mainCurrencySystem.currentMoneyAmount;

    [Fact]
    public void He_finds_himself_where_he_was_with_all_he_had()
    {
        var before = game.Bag.getInventoryList().Where(static slot => slot.amount > 0)
            .Select(static slot => (slot.Name, slot.amount, slot.isEquipped, slot.quickAccessSlotIndex)).ToList();
        Assert.NotEmpty(before);
        Earn(70);
        game.Hero.Transform.Position = new(12, 0, 5);
        game.Hero.Transform.Rotation = Quaternion.Euler(0, 90, 0);
        game.Hero.mainHealth.takeHealth(10);
        game.Host.Run(0.3f);
        var health = game.Hero.mainHealth.healthAmount;
        game.Saves.saveGameWhenReturningHomeMenu();
        var money = Money;

        game.Continue(Checkpoint);
        Assert.Equal((12, 5), (MathF.Round(game.Hero.Transform.Position.X), MathF.Round(game.Hero.Transform.Position.Z)));
        Assert.Equal(90, game.Hero.Transform.EulerAngles.Y, 1);
        Assert.Equal(money, Money);
        Assert.InRange(game.Hero.mainHealth.healthAmount, health - 1, health + 4);
        Assert.Equal(before, game.Bag.getInventoryList().Where(static slot => slot.amount > 0)
            .Select(static slot => (slot.Name, slot.amount, slot.isEquipped, slot.quickAccessSlotIndex)));
    }
}
