/*
 * Plays one stretch of the Range twice, by touch buttons and by gamepad: the hero picks up
 * grenades, flame arrows and the bow, shoots one arrow and throws one grenade. Tap and Pull hide
 * the difference between the two devices, so both cases run through the same steps and checks. The
 * pickups must come first, since the later steps use them up.
 */
using Game.Content;

namespace Game.Tests;

/// <summary>At the Range, without keys and mouse.</summary>
public sealed class ArcheryDevicesTests
{
    [Theory]
    [InlineData(true), InlineData(false)]
    public void He_takes_the_bow_changes_arrows_shoots_and_throws_a_grenade(bool byTouch)
    {
        using var player = new HeroWithoutKeys(byTouch);
        var (host, hero) = (player.Host, player.Hub);
        var (bow, bag) = (hero.GetComponent<bowSystem>(), hero.mainInventoryManager);
        foreach (var place in new[] { "Before The Grenades", "Before Flame Arrow", "Before Bow" })
        {
            Character.Move(hero, SceneObject.Find(place).Transform);
            // He needs a moment at the new place before the button can reach the thing there.
            host.Run(0.8f);
            Tap(GamepadButton.Y, "World Activate Device");
        }
        Character.Move(hero, SceneObject.Find("Archery Line").Transform);
        host.Run(1);

        Tap(GamepadButton.X, "Bow Next Arrow");
        Pull(aim: 1, fire: 0, "Bow Draw String");
        Pull(aim: 1, fire: 1, "Bow Shoot");
        Assert.Equal((9, true), (bag.getInventoryObjectAmountByName(Arrows.Flame.Name), bow.aimingBowActive));
        // By touch, the same button that drew the string lets it down again; by gamepad, both
        // triggers go back to 0.
        Pull(aim: 0, fire: 0, "Bow Draw String");
        Assert.False(bow.aimingBowActive);

        hero.mainPlayerAbilitiesSystem.setCurrentAbilityByName(GrenadesFeature.ThrowGrenade);
        Tap(GamepadButton.RightBumper, "Abilities Use Ability");
        Assert.Equal(2, bag.getInventoryObjectAmountByName(Grenades.Name));

        // a thumb taps where a trigger is held
        void Pull(float aim, float fire, string onScreen)
        {
            // Touch ignores the two values and taps the named button, so the caller has to give
            // both forms of the same act.
            if (byTouch) Tap(default, onScreen);
            else Devices.Next.Triggers(1, aim, fire);
            host.Run(0.5f);
        }

        void Tap(GamepadButton button, string onScreen) => player.Press(button, onScreen, 0.1f, thenWait: 0.3f);
    }
}
