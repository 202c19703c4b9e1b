using System.Numerics;
using Game.Content;
using static Game.Tests.Pointing;

namespace Game.Tests;

/// <summary>Powers without keys, in the city with all its screens.</summary>
public sealed class PowerControlsTests : HeroInCity
{
    otherPowers Own => Hub.mainOtherPowers;
    powersListManager Ring => Own.powersManager;

    public PowerControlsTests() => ModesFeature.Enter(Hub.mainPlayerStatesManager, ModesFeature.Powers);

    [Fact]
    public void On_a_touch_screen_the_wheels_button_is_swiped_held_or_tapped_twice()
    {
        // the switch is in the pause menu, and leaves it
        Ring.pauseManager.pause();
        Ring.pauseManager.switchControls();
        Host.Run(0.2f);
        var (button, cast) = (OnScreen(SceneObject.Find("Powers Power Wheel")), OnScreen(SceneObject.Find("Powers Cast")));

        Host.Drag(cast, cast);
        RunUntil(() => Own.getCurrentEnergyAmount() < 100, 0.5f);
        Host.Drag(button, button - new Vector2(100, 0));
        Assert.Equal("Homing Volley", Own.currentPowerName);
        Host.Run(0.5f);

        Host.Drag(button, OnScreen(Ring.powerSlotInfoList[3].powerIconSlot), rest: 0.6f);
        Host.Run(0.5f);
        Assert.Equal(("Frost", false), (Own.currentPowerName, Ring.selectingPower));

        Host.Drag(button, button);
        Host.Drag(button, button);
        Assert.Equal(("Frost", true), (Own.currentPowerName, Ring.editingPowers));
    }

    [Fact]
    public void A_gamepad_steps_through_the_powers_and_points_on_their_wheel()
    {
        Devices.Next.Connect(1, "Pad");
        Host.Run(0.2f);
        Devices.Next.Press(1, GamepadButton.X);
        Host.Run(0.1f);
        Assert.True(Ring.selectingPower);
        Devices.Next.Sticks(1, new(-1, 0), default);
        Host.Run(0.5f);
        Devices.Next.Sticks(1, default, default);
        Devices.Next.Release(1, GamepadButton.X);
        Host.Run(0.1f);
        Assert.Equal("Fire Bomb", Own.currentPowerName);

        Devices.Next.DPad(1, 1, 0);
        Host.Run(0.1f);
        Assert.Equal(("Frost", true), (Own.currentPowerName, Own.powersModeActive));

        Devices.Next.Press(1, GamepadButton.X);
        Host.Run(0.1f);
        Devices.Next.Triggers(1, left: 1, right: 0);
        Host.Run(0.3f);
        Assert.Equal((true, false, true), (Ring.editingPowers, Ring.selectingPower, Hero.playerOnGround));
    }
}
