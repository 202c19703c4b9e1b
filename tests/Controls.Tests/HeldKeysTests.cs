/*
 * Finds the flags that a held key switches on and checks that they go off even if the key comes up
 * while a menu, a fall, a talk or a blow is in the way. Try does the work in two passes: Begin
 * sets the scene, Flags takes a snapshot of the bool fields of hero and vehicle by reflection, and
 * Interrupt lets the key go in the middle of something else. HeldKeys supplies the keys for the
 * pause test from the game's own bindings, so new bindings are covered by themselves. The vehicle
 * is shared between these steps and lives on from one key to the next.
 */
using System.Numerics;
using System.Reflection;
using Game.City;
using Game.Content;

namespace Game.Tests;

/// <summary>
/// Every key that somebody hears going down and coming up is held while something opens, and let go there. What it had switched on,
/// and an ordinary release switches off, is off afterwards.
/// </summary>
public sealed class HeldKeysTests : HeroInCity
{
    /// <summary>
    /// DeclaredOnly goes with the walk up the base types in Flags: reflection does not return
    /// private fields of a base class when the derived type is asked, so each type is asked for its
    /// own.
    /// </summary>
    const BindingFlags OwnFields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>
    /// Null until GetIn has spawned one. It is kept between calls of Begin, so that the hero can
    /// stay seated while several keys are tried.
    /// </summary>
    vehicleHUDManager vehicle;

    [Theory]
    [InlineData("nothing"), InlineData("Fly"), InlineData("Jetpack"), InlineData("Pistol"), InlineData("powers"), InlineData("Bat")]
    [InlineData("Saloon"), InlineData("Hovercraft"), InlineData("Flyer"), InlineData("Jet"), InlineData("Ball"), InlineData("Walker")]
    public void What_is_let_go_in_the_pause_menu_is_let_go(string with)
    {
        var works = 0;
        foreach (var key in HeldKeys(with)) works += Try(with, key, "pause");
        // Try finds nothing wrong with a key that switches nothing on, so without this sum the
        // test could pass without having checked anything.
        Assert.True(works > 0, "no key does anything");
    }

    [Theory]
    [InlineData("map"), InlineData("fall"), InlineData("talk"), InlineData("blow")]
    public void What_is_let_go_meanwhile_is_let_go(string meanwhile)
    {
        var works = 0;
        foreach (var key in new[] { Key.LeftShift, Key.Space, Key.F }) works += Try("nothing", key, meanwhile);
        Assert.True(works > 0, "no key does anything");
    }

    [Fact]
    public void A_key_that_is_pressed_twice_opens_a_window_once_and_gives_no_answer()
    {
        var menus = Hub.mainPauseManager;
        Character.Move(Hub, Spot.Find("Before The Tailor").Transform);
        Host.Run(0.3f);
        Twice();
        // If the second press counted as well, it would close the window again and this would
        // fail.
        Assert.True(menus.playerMenuActive);
        Twice();
        Assert.False(menus.playerMenuActive);

        Character.Move(Hub, Spot.Find("Before Otto").Transform);
        Host.Run(0.3f);
        Twice();
        // The press that opened the talk must not also pick an answer, so the index stays at 0.
        // The next pair moves it by one and not by two.
        Assert.Equal((true, 0), (menus.playerMenuActive, Hub.mainDialogSystem.currentDialogContentIndex));
        Twice();
        Assert.Equal((true, 1), (menus.playerMenuActive, Hub.mainDialogSystem.currentDialogContentIndex));

        // Two full presses in a row, with the long wait of 0.6 s only after the last one, so that
        // the second falls while the window is still reacting to the first.
        void Twice()
        {
            Set(Key.E, true);
            Set(Key.E, false);
            Set(Key.E, true);
            Set(Key.E, false, 0.6f);
        }
    }

    [Fact]
    public void Every_ability_hears_its_button_come_up()
    {
        var works = 0;
        foreach (var ability in Powers.abilityInfoList)
        {
            // some give the keys to something else
            if (!ability.abilityEnabled || !ability.useInputOnPressUp || ability.disableAbilityInputInUseStateOnPressDown) continue;
            // Filled up for each ability, so that what the earlier ones have used does not keep
            // this one from starting.
            Hub.mainOtherPowers.setPowerAmountOnMaxValue();
            // Has to come before Try, which presses the key for whatever ability is current and
            // names it when it fails.
            Powers.setCurrentAbilityByName(ability.Name);
            works += Try("nothing", Key.F, "pause") + Try("nothing", Key.F, "fall");
        }
        Assert.True(works > 0, "none does anything");
    }

    /// <summary>Answers how many things the key switches on while it is held.</summary>
    int Try(string with, Key key, string meanwhile)
    {
        // The first pass is the ordinary case and tells what to look for. A flag that is off
        // before, on while held and off a second after the release belongs to the key. One that
        // stays on after the release, as a toggle does, is left out.
        Begin(with);
        var idle = Flags();
        Set(key, true, 0.3f);
        var held = Flags();
        Set(key, false, 1);
        var after = Flags();
        var switched = held.Where(flag => !idle.Contains(flag) && !after.Contains(flag)).ToHashSet();

        // The second pass starts from the same scene and presses the same key, but the release
        // happens inside the interruption.
        Begin(with);
        Set(key, true, 0.3f);
        var stuck = Flags();
        // Flags that did not come on this time cannot be stuck, so they are dropped before the
        // interruption.
        stuck.IntersectWith(switched);
        Interrupt(meanwhile, () => Set(key, false, 0.1f));
        // Gives up to 3 s for things to settle. Since the set is only ever cut down, a flag that
        // has been off at one look is forgiven, even if it comes on again later; what remains was
        // on at every look.
        for (var left = 3f; left > 0 && stuck.Count > 0; left -= 0.1f)
        {
            Host.Run(0.1f);
            stuck.IntersectWith(Flags());
        }
        Assert.True(stuck.Count == 0, $"{with}, {key} ({Powers.currentAbilityName}), {meanwhile}: {string.Join(", ", stuck)}");
        return switched.Count;
    }

    /// <summary>
    /// Brings the interruption about, calls during while it lasts, and then ends it, so that the
    /// flags are looked at in the running game again.
    /// </summary>
    void Interrupt(string by, Action during)
    {
        var menus = Hub.mainPauseManager;
        switch (by)
        {
            case "pause":
                // the first press may close a wheel
                for (var press = 0; press < 2 && !menus.gamePaused; press++) Tap(Key.Escape);
                Assert.True(menus.gamePaused, "nothing is paused");
                during();
                Tap(Key.Escape);
                Assert.False(menus.gamePaused, "the pause does not end");
                break;
            case "map":
                Tap(Key.M);
                during();
                Tap(Key.M);
                break;
            case "blow":
                // Only the flag is set, without a real attack, so it lasts exactly as long as the
                // release.
                Hero.closeCombatAttackInProcess = true;
                during();
                Hero.closeCombatAttackInProcess = false;
                break;
            case "fall":
                Hub.mainRagdollActivator.damageToFall();
                Host.Run(0.3f);
                during();
                // Waits until he is on his feet and may move, as a fallen hero could still have
                // flags on for other reasons.
                RunUntil(() => !Hero.ragdollCurrentlyActive && Hero.canMove, 15);
                break;
            case "talk":
                Character.Move(Hub, Spot.Find("Before Otto").Transform);
                Host.Run(0.4f);
                Tap(Key.E);
                Assert.True(Hero.playerMenuActive, "nobody talks");
                during();
                menus.closeAll();
                break;
        }
    }

    /// <summary>Each once, though it may stand for several actions.</summary>
    IEnumerable<Key> HeldKeys(string with)
    {
        // Comes first because it may spawn the vehicle whose bindings are read below.
        Begin(with);
        var keys = Ends(Hub.mainPlayerInputManager);
        if (vehicle) keys = keys.Concat(Ends(vehicle.Transform.Root.GetComponentInChildren<inputActionManager>()));
        // The list is filled at once: trying a key can lead to the vehicle being destroyed and
        // replaced, while the caller is still going through the keys.
        return [.. keys.Where(static key => key != Key.None).Distinct()];
    }

    /// <summary>
    /// An action holds no key itself. Its two indices lead into the lists of the input manager,
    /// first to the group and then to the entry, and the key is read there. Bindings of other press
    /// types are passed over.
    /// </summary>
    static IEnumerable<Key> Ends<TGroup, TAction>(boundActions<TGroup, TAction> who)
        where TGroup : boundActionGroup<TAction>, new()
        where TAction : boundAction, new() =>
        from entry in who.multiAxesList
        from action in entry.axes
        where action.buttonPressType == inputManager.buttonType.getKeyUp
        select who.input.multiAxesList[entry.multiAxesStringIndex].axes[action.axesStringIndex].key;

    void Begin(string with)
    {
        // A key that is still down from the pass before would otherwise spoil the idle snapshot.
        Devices.Next.ReleaseAll();
        // Already at the wheel, so the scene stands. If a key has let him out, the code goes on
        // and GetIn provides a new vehicle.
        if (vehicle && Hero.driving) return;
        Hub.mainPauseManager.closeAll();
        RunUntil(() => !Hero.ragdollCurrentlyActive && Hero.canMove, 15);
        Character.Move(Hub, Spot.Find("Avenue South").Transform);
        Host.Run(0.5f);
        switch (with)
        {
            case "nothing": break;
            case "Fly":
                // Flying can outlast the pass before, so the ability is used only if it is off.
                // The jetpack below is handled alike.
                if (Hero.flyModeActive) break;
                Use("Fly");
                Host.Run(0.5f);
                Assert.True(Hero.flyModeActive);
                break;
            case "Jetpack":
                if (!Hub.mainJetpackSystem.jetPackEquiped) Use("Jetpack");
                Host.Run(0.5f);
                Assert.True(Hub.mainJetpackSystem.jetPackEquiped);
                break;
            case "Pistol": Take(ModesFeature.Weapons); break;
            case "powers": Take(ModesFeature.Powers); break;
            case "Bat":
                Hub.mainMeleeWeaponsGrabbedManager.checkMeleeWeaponToUse("Bat", checkIfWeaponNotFound: false);
                Host.Run(1);
                break;
            default: GetIn(with); break;
        }
    }

    void Take(string mode)
    {
        ModesFeature.Enter(Hub.GetComponent<playerStatesManager>(), mode);
        Host.Run(1.5f);
    }

    void GetIn(string kind)
    {
        // Every name that is not listed gets the Saloon, a misspelt one too.
        var template = kind switch
        {
            "Hovercraft" => Hovercraft.Template,
            "Jet" => Jets.Template,
            "Flyer" => Flyers.Template,
            "Ball" => Balls.Template,
            "Walker" => Walkers.Template,
            _ => Cars.Saloon,
        };
        // one of the keys has let him out
        if (vehicle) SceneObject.Destroy(vehicle.Transform.Root.SceneObject);
        // Beside him, near enough for the E below to get him in.
        vehicle = Vehicle.Spawn(template, Position + new Vector3(1.5f, 0, 0));
        Host.Run(0.7f);
        Tap(Key.E);
        RunUntil(() => Hero.driving, 5);
        Host.Run(1);
    }

    /// <summary>All that is on, of the hero and of what he drives.</summary>
    HashSet<(Component Who, string What)> Flags()
    {
        // The component is part of the entry, so the same field name on two parts counts as two
        // flags. The name is also what a failure prints.
        var flags = new HashSet<(Component, string)>();
        foreach (var part in Parts)
            for (var type = part.GetType(); type != typeof(Component); type = type.BaseType)
                foreach (var field in type.GetFields(OwnFields))
                    if (field.FieldType == typeof(bool) && (bool)field.GetValue(part)) flags.Add((part, field.Name));
        return flags;
    }

    /// <summary>
    /// Gathered anew at each call, since parts can come and go in between. Inactive ones are
    /// included, as a flag may be stuck on something that is hidden. Components whose own type is
    /// in the Engine namespace are left out.
    /// </summary>
    IEnumerable<Component> Parts => new[] { Hub.Transform.Root, vehicle ? vehicle.Transform.Root : null }.Where(static root => root)
        .SelectMany(static root => root.GetComponentsInChildren<Component>(includeInactive: true))
        .Where(static part => part.GetType().Namespace is not "Engine");
}
