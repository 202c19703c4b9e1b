using Game.City;
using Game.Content;
using Game.Shell;
using Playtest;

namespace Game.Tests;

public sealed class KeptFightTests : KeptGame
{
    static MissionSpawnner Fight => CustomGameManager.instance.Mission;

    static float Away => Vector3.Distance(Hero.Transform.Position, Fight.spawnPoints[0].Position);

    [Fact]
    public void After_a_load_no_fight_begins_near_him()
    {
        Shortcut.IntoGame(ModeSelection.FreeMode, level: 10, host.Run);
        foreach (var place in new[] { "Market", "Plaza", "Harbour" })
        {
            Character.Move(Hero, Spot.Find(place).Transform);
            host.Run(1);
            LeaveAndContinue();
            Assert.True(Away >= 75, $"{place}: {Away} m");
        }
    }

    [Fact]
    public void Whoever_has_got_away_from_a_fight_is_shown_the_way_back()
    {
        Shortcut.IntoGame(ModeSelection.FreeMode, level: 1, host.Run);
        Character.Move(Hero, Fight.playerStartPos);
        Fight.SpawnEnemies();
        host.Run(0.5f);
        Assert.False(Fight.hudNavPoint.ActiveSelf);
        Character.Move(Hero, Spot.Find(Vector3.Distance(Spot.Find("Harbour").Transform.Position, Fight.playerStartPos.Position) > 150
            ? "Harbour" : "Garage").Transform);
        host.Run(0.5f);
        Assert.True(Fight.hudNavPoint.ActiveSelf);
    }
}
