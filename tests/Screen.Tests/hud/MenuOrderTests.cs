using Game.City;
using Game.Content;

namespace Game.Tests;

/// <summary>Whatever is opened over whatever else, Escape leads back to a game that runs and answers.</summary>
public sealed class MenuOrderTests : HeroInCity
{
    static readonly Key[] keys =
    [
        Key.F1,
        .. Controls.Table.Groups.Find(group => group.Name == "Menus").Controls.Select(control => control.Key)
            .Where(key => key is not (Key.None or Key.P)), // pointing and clicking is a way to play, not a menu
    ];

    menuPause Menus => Hub.mainPauseManager;

    [Theory]
    [InlineData(1, ""), InlineData(2, "driving"), InlineData(3, "dying"), InlineData(4, "talking")]
    public void Any_menus_in_any_order(int seed, string meanwhile)
    {
        if (meanwhile == "driving") GetIn();
        var (chance, step) = (new Random(seed), Time.PhysicsStep);
        for (var round = 0; round < (meanwhile == "dying" ? 5 : 12); round++)
        {
            var story = "";
            if (meanwhile == "talking") TalkToOtto();
            for (var change = 0; change < 12; change++)
            {
                var key = keys[chance.Next(keys.Length)];
                var (down, frames) = (!Devices.IsHeld(key), 1 + chance.Next(12));
                story += $"{key} {(down ? "down" : "up")} {frames}, ";
                Set(key, down, frames / 60f);
                if (meanwhile == "dying" && change == 6 || meanwhile == "talking" && change == 3 && round % 3 == 2)
                    Hub.mainHealth.killByButton();
            }
            Devices.Next.ReleaseAll();
            Host.Run(0.4f);
            LeaveMenus();

            Assert.Equal((story, 1, step, false, CursorLock.Locked, false, false), (story, Time.Scale, Time.PhysicsStep, Audio.Paused,
                Devices.CursorLock, Devices.CursorVisible, Hero.playerMenuActive));
            Assert.Null(Menus.ingameMenuInfoList.Find(menu => menu.menuOpened)?.Name);
            Assert.False(Menus.blurUIPanel.ActiveSelf, "the picture stays blurred after " + story);
            // a car's camera keeps behind it
            Assert.True(Hero.driving || Turns(), "the view does not turn after " + story);
            Assert.True(Walks(round % 2 == 0 ? Key.W : Key.S), "the hero does not move after " + story);
            if (!Hero.driving) continue;
            Set(Key.Space, true, 1.2f);
            Set(Key.Space, false);
        }
    }

    void GetIn()
    {
        Character.Move(Hub, Spot.Find("Beside The Saloon").Transform);
        Host.Run(1);
        Tap(Key.E);
        RunUntil(() => Hero.driving, 2);
    }

    void TalkToOtto()
    {
        Character.Move(Hub, Spot.Find("Before Otto").Transform);
        Host.Run(0.5f);
        Tap(Key.E);
        Assert.True(Hub.mainDialogSystem.dialogActive);
    }

    void LeaveMenus()
    {
        for (var press = 0; press < 3 && !Menus.dead && (Menus.gamePaused || Menus.playerMenuActive); press++) Tap(Key.Escape);
        if (!Hero.isDead) return;
        RunUntil(() => Menus.dead, 10);
        Host.Run(0.2f);
        Tap(Key.Return);
        RunUntil(() => !Hero.isDead && Hero.canMove, 10);
    }
}
