using System.Numerics;
using Game.Content;
using static Game.Tests.Pointing;

namespace Game.Tests;

public sealed class PowerWheelTests : HeroWithPowers
{
    const string Bolt = "Energy Bolt", Volley = "Homing Volley", Bomb = "Fire Bomb";

    powersListManager Ring => Powers.powersManager;
    IEnumerable<string> FirstSlots => Ring.powerSlotInfoList.Take(3).Select(slot => slot.Name);

    static Vector2 Middle(powersListManager.powerSlotInfo slot) => OnScreen(slot.powerIconSlot);

    Vector2 Slot(int key) => Middle(Ring.powerSlotInfoList[key - 1]);
    Vector2 Entry(string name) => Middle(Ring.powersListElements.Find(entry => entry.Name == name));

    [Fact]
    public void The_mouse_wheel_goes_round_the_powers_and_draws_no_weapon()
    {
        string Turn(int notches)
        {
            Devices.Next.TurnWheel(notches);
            Run(0.1f);
            return Powers.currentPowerName;
        }

        Assert.Equal(["Spells", Bolt, Volley], [Turn(1), Turn(-1), Turn(-1)]);
        Powers.settings.changePowersEnabled = false;
        Assert.Equal((Volley, true), (Turn(1), Powers.powersModeActive));
    }

    [Fact]
    public void Of_two_powers_on_a_number_key_the_later_one_is_taken()
    {
        Hub.Transform.Root.GetComponentInChildren<inventoryQuickAccessSlotsSystem>().Enabled = false;
        Powers.changePowersWithNumberKeysActive = true;
        Powers.shootsettings.powersList[1].numberKey = 3;
        Hero.Press(Key.Alpha3);
        Assert.Equal(Bomb, Powers.currentPowerName);
    }

    [Fact]
    public void The_wheel_slows_time_and_chooses_as_it_closes()
    {
        Set(Key.R, true, 0.1f);
        Set(Key.R, false);
        Assert.Equal(Bolt, Powers.currentPowerName);

        Set(Key.Mouse0, true);
        Set(Key.R, true, 0.1f);
        Set(Key.Mouse0, false);
        Devices.MovePointer(Slot(3));
        Run(0.1f);
        Assert.Equal((Bolt, Bomb, true), (Powers.currentPowerName, Ring.currentPowerNameText.Content, Time.Scale < 1));
        Set(Key.R, false);
        Assert.Equal((Bomb, 1, false), (Powers.currentPowerName, Time.Scale, Powers.playerIsBusy()));
    }

    [Fact]
    public void The_wheel_follows_the_finger_that_opened_it()
    {
        Ring.touchPlatform = Ring.pauseManager.useTouchControls = true;
        Devices.Next.Touch(0, new(30, 300));
        Run(0.1f);
        Devices.Next.Touch(1, new(1100, 200));
        Ring.setTouchingMenuPanelState(true);
        Hero.Until(() => Ring.selectingPower, "it opens");

        Devices.Next.Lift(0);
        Devices.Next.Touch(1, Slot(2));
        Run(0.1f);
        Assert.True(Ring.selectingPower);
        Devices.Next.Lift(1);
        Run(0.1f);
        Assert.Equal((false, Volley), (Ring.selectingPower, Powers.currentPowerName));
    }

    [Fact]
    public void Powers_are_dragged_off_the_wheel_onto_it_and_over_each_other()
    {
        Ring.inputEditPowerSlots();
        Run(0.1f);
        Hero.Host.Drag(Slot(1), new(1200, 50));
        Assert.Equal([null, Volley, Bomb], FirstSlots);
        Assert.Equal(("Spells", 7), (Powers.currentPowerName, Powers.amountPowersEnabled));

        Hero.Host.Drag(Entry(Volley), Slot(1));
        Hero.Host.Drag(Slot(3), Slot(3));
        Assert.Equal([null, Volley, Bomb], FirstSlots);

        Hero.Host.Drag(Entry(Bolt), Slot(2));
        Assert.Equal([null, Bolt, Bomb], FirstSlots);
        Assert.Equal((Bolt, 7), (Powers.currentPowerName, Powers.amountPowersEnabled));

        Hero.Host.Drag(Slot(2), Slot(3));
        Hero.Host.Drag(Entry(Volley), Slot(1));
        Assert.Equal([Volley, null, Bolt], FirstSlots);
        Assert.Equal([3, 1, -1], Powers.shootsettings.powersList.Take(3).Select(power => power.numberKey));
        Hero.Press(Key.Escape);
        Assert.Equal((false, 1), (Ring.editingPowers, Time.Scale));
    }

    [Fact]
    public void An_empty_wheel_casts_nothing_and_opens_to_be_filled_again()
    {
        Ring.inputEditPowerSlots();
        Run(0.1f);
        for (var key = 1; key <= 8; key++) Hero.Host.Drag(Slot(key), new(1200, 50));
        Ring.closePowerListManagerMenus();
        Cast();
        Ring.selectPowersSlots();
        Assert.Equal((0, false, 1), (Spent, Ring.selectingPower, Time.Scale));

        Set(Key.R, true);
        Set(Key.R, false);
        Hero.Host.Drag(Entry(Bolt), Slot(5));
        Hero.Press(Key.Escape);
        Cast();
        Assert.Equal(6, Spent);
    }
}
