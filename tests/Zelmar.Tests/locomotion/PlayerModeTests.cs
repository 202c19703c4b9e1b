/*
 * Checks how playerStatesManager moves between player modes and between control modes. Player
 * builds a walker, and Equip gives it a manager with four player modes and three control modes,
 * whose events write "+name" or "-name" into a shared log. Each test opens a Host first, builds
 * the player and, where the starting mode matters, runs a moment so that it is set. Calls then
 * hands out the log and empties it, so a check sees only what happened since the last one.
 */
using Zelmar.Tests.Fixtures;

namespace Zelmar.Tests.locomotion;

/// <summary>Player modes, control modes, and the way back to neutral.</summary>
public class PlayerModeTests
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test, so the log starts empty.
    /// </summary>
    readonly List<string> calls = new();

    playerStatesManager Player(Action<playerStatesManager> set = null)
    {
        playerStatesManager states = null;
        // The walker runs the callback while it is being built, which is how the manager gets out.
        // The walker itself is not kept, as the character stays within reach through
        // playerManager.
        _ = new Walker(default, hero => states = Equip(hero, set));
        return states;
    }

    playerStatesManager Equip(playerController hero, Action<playerStatesManager> set)
    {
        var states = hero.SceneObject.AddComponent<playerStatesManager>();
        states.playerManager = hero;
        states.weaponsManager = hero.SceneObject.AddComponent<playerWeaponsManager>();
        foreach (var name in new[] { "Combat", "Broken", "Weapons", "Powers" })
        {
            // "Broken" is the one mode that is not enabled, so the turn goes Combat, Weapons,
            // Powers and back to Combat.
            var mode = new playerStatesManager.playerMode { nameMode = name, modeEnabled = name != "Broken" };
            mode.activatePlayerModeEvent.Listen(() => calls.Add("+" + name));
            mode.deactivatePlayerModeEvent.Listen(() => calls.Add("-" + name));
            states.playersMode.Add(mode);
        }
        foreach (var name in new[] { "Regular Mode", "Fly", "Sphere" })
        {
            var mode = new playerStatesManager.playerControl { Name = name };
            mode.activateControlModeEvent.Listen(() => calls.Add("+" + name));
            mode.deactivateControlModeEvent.Listen(() => calls.Add("-" + name));
            states.playerControlList.Add(mode);
        }
        // Comes last, so a test can change lists that are already filled, such as the control mode
        // at index 2, "Sphere".
        set?.Invoke(states);
        return states;
    }

    string Calls()
    {
        var all = string.Join(' ', calls);
        calls.Clear();
        return all;
    }

    [Fact]
    public void The_next_mode_is_the_next_that_can_be_had()
    {
        using var host = new Host();
        var states = Player();
        host.Run(0.1f);
        // A control mode is announced through the whole list, the chosen one with plus and the
        // rest with minus. Of the player modes only those that change are heard.
        Assert.Equal("+Combat +Regular Mode -Fly -Sphere", Calls());

        states.inputChangeMode();
        Assert.Equal(("Weapons", "-Combat +Weapons"), (states.currentPlayersModeName, Calls()));
        states.setModeIndex();
        states.setModeIndex();
        // Two steps from Weapons: on to Powers, then past the end of the list to Combat.
        Assert.Equal(("Combat", "-Weapons +Powers -Powers +Combat"), (states.currentPlayersModeName, Calls()));

        // A mode that is not enabled and a name that is not in the list are both ignored, without
        // any event.
        states.setPlayerModeByName("Broken");
        states.setPlayerModeByName("nobody");
        Assert.Equal("", Calls());
        // The current mode is announced again. No mode is left, so there is no minus.
        states.updateCurrentPlayerMode();
        Assert.Equal("+Combat", Calls());
    }

    [Fact]
    public void A_refused_mode_comes_with_the_next_update()
    {
        using var host = new Host();
        var states = Player(states =>
        {
            states.useDefaultPlayersMode = true;
            states.defaultPlayersModeName = "Weapons";
        });
        host.Run(0.1f);
        Calls();

        // With a weapon in hand both requests are turned down: the name stays and no event comes.
        states.weaponsManager.carryingWeaponInThirdPerson = true;
        states.inputChangeMode();
        states.setPlayerModeByName("Combat");
        Assert.Equal(("Weapons", ""), (states.currentPlayersModeName, Calls()));

        states.weaponsManager.drawKeepWeaponWhenModeChanged = true;
        // Setting the flag alone changes nothing. The update brings Combat, the last mode asked
        // for, and not Powers, the next in turn.
        states.updateCurrentPlayerMode();
        Assert.Equal(("Combat", "-Weapons +Combat"), (states.currentPlayersModeName, Calls()));
    }

    [Fact]
    public void Control_modes_are_chosen_by_name_or_in_turn()
    {
        using var host = new Host();
        // Exempts Sphere from the return to Regular Mode, which checkPlayerStates would otherwise
        // bring about below.
        var states = Player(states => states.playerControlList[2].avoidToSetRegularModeWhenActive = true);
        host.Run(0.1f);
        Calls();

        // Unlike a player mode, an unknown control mode is taken over as the current name, and
        // every mode in the list is switched off.
        states.setCurrentControlMode("nobody");
        Assert.Equal(("nobody", "-Regular Mode -Fly -Sphere"), (states.currentControlStateName, Calls()));
        states.toogleCurrentControlMode("Fly");
        Assert.Equal(("Fly", "-Regular Mode +Fly -Sphere"), (states.currentControlStateName, Calls()));
        // Toggling the mode that is already current leads back to Regular Mode.
        states.toogleCurrentControlMode("Fly");
        Assert.Equal("Regular Mode", states.currentControlStateName);

        // With this set the input steps through the list, Regular Mode, Fly, Sphere. The menu test
        // below leaves it unset, and the same input opens the menu.
        states.switchBetweenPlayerControlsEnabled = true;
        states.inputChangePlayerControlMode();
        states.inputChangePlayerControlMode();
        Assert.Equal("Sphere", states.currentControlStateName);
        states.checkPlayerStates(); // this one is not left for others
        Assert.Equal("Sphere", states.currentControlStateName);
        states.inputChangePlayerControlMode();
        Assert.Equal("Regular Mode", states.currentControlStateName);
    }

    [Fact]
    public void The_menu_of_control_modes_closes_with_the_choice()
    {
        using var host = new Host();
        var menu = new SceneObject("menu");
        var states =
            Player(states =>
            {
                states.playerControlModeMenu = menu;
                states.pauseManager = states.SceneObject.AddComponent<menuPause>();
            });
        host.Run(0.1f);
        Assert.False(menu.ActiveSelf);

        // Driving blocks the menu. The same input works as soon as the flag is down, so nothing
        // else was in the way.
        states.playerManager.driving = true;
        states.inputChangePlayerControlMode();
        Assert.False(menu.ActiveSelf);
        states.playerManager.driving = false;
        states.inputChangePlayerControlMode();
        Assert.True(menu.ActiveSelf);
        states.setCurrentControlMode("Fly");
        Assert.False(menu.ActiveSelf);
    }

    [Fact]
    public void All_that_runs_a_character_is_switched_at_once()
    {
        using var host = new Host();
        var states = Player();
        var (on, off) = (0, 0);
        states.eventToEnableComponents.Listen(() => on++);
        states.eventToDisableComponents.Listen(() => off++);
        states.setAllControllerComponentsState(false);
        // With "or" inside, one part left enabled is enough to fail. The check after switching on
        // uses "and", so that all three must be back.
        Assert.False(states.playerManager.Enabled || states.weaponsManager.Enabled || states.playerManager.mainCollider.Enabled);
        states.setAllControllerComponentsState(true);
        Assert.True(states.playerManager.Enabled && states.weaponsManager.Enabled && states.playerManager.mainCollider.Enabled);
        Assert.Equal((1, 1), (on, off));
    }
}
