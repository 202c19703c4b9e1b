using System.Numerics;
using Game.City;
using Game.Content;
using Game.Shell;
using Playtest;

namespace Game.Tests;

/// <summary>Whatever a player can change in free mode stays so, on every way out of the scene and back.</summary>
public sealed class WorldMemoryTests : KeptGame
{
    /// <param name="Ask">How it stands, in one word or number.</param>
    sealed record Change(string Name, Action Make, Func<object> Ask);

    static inventoryManager Bag => Hero.mainInventoryManager;

    static IEnumerable<string> Lying => SceneObject.FindComponents<inventoryObject>().Where(static thing => thing.wasOwned)
        .Select(static thing => $"{thing.GetComponent<pickUpObject>().amount} {thing.inventoryObjectInfo.Name}").Order();

    void Use(string spot)
    {
        Character.Move(Hero, Spot.Find(spot).Transform);
        host.Run(0.3f);
        Hero.mainUsingDevicesSystem.useDevice();
        host.Run(0.3f);
    }

    void Touch(string thing)
    {
        Character.Move(Hero, SceneObject.Find(thing).Transform);
        host.Run(1);
    }

    void Drop(string thing, int amount)
    {
        Bag.tryToPickUpObjectByName(thing, amount);
        Bag.currentInventoryObject = Bag.inventoryList.Find(slot => slot.amount > 0 && slot.Name == thing);
        Bag.dropAllUnitsObjectAtOnce();
        host.Run(0.1f);
    }

    IEnumerable<Change> InTheCity()
    {
        yield return new("dropped things", () =>
        {
            Drop(Supplies.Figurine, 1);
            Drop(Materials.Scrap, 7);
        }, static () => string.Join(", ", Lying));
        yield return new("gift on a plinth", () => Touch("Strength Gift"), static () =>
            (Hero.mainPlayerStatsSystem.getStatValue("Strength"), SceneObject.Find("Strength Gift") ? "and one more" : "for good"));
    }

    [Fact]
    public void The_city_is_as_he_left_it()
    {
        Shortcut.IntoGame(ModeSelection.FreeMode, level: 1, host.Run);
        var changes = InTheCity().ToList();
        foreach (var change in changes)
        {
            var before = change.Ask();
            change.Make();
            Assert.False(Equals(before, change.Ask()), change.Name);
        }
        var now = State();
        LeaveAndContinue();
        Assert.Equal(now, State());

        string[] State() => [.. changes.Select(static change => $"{change.Name}: {change.Ask()}")];
    }
}
