using System.Numerics;
using Game.Content;

namespace Game.Tests;

/// <summary>The menu in the real game, by each device.</summary>
public sealed class InventoryMenuTests : IDisposable
{
    readonly Host host = new(1);

    string device;
    playerComponentsManager hero;

    inventoryManager Bag => hero.mainInventoryManager;
    inventoryQuickAccessSlotsSystem Bar => Bag.mainInventoryQuickAccessSlotsSystem;

    public void Dispose()
    {
        Devices.IsTouchPlatform = false;
        Devices.Next.Disconnect(1);
        host.Dispose();
    }

    void Open(string by, params string[] things)
    {
        Devices.IsTouchPlatform = (device = by) == "fingers";
        SceneList.Register();
        Scenes.Load("Gameplay");
        if (device == "gamepad") Devices.Next.Connect(1, "Pad");
        host.Run(1);
        hero = SceneObject.FindWithTag(Tags.Player).GetComponent<playerComponentsManager>();
        foreach (var name in things) Bag.tryToPickUpObjectByName(name, 1);
        host.Run(0.5f);

        if (device == "fingers") Click(SceneObject.FindComponents<touchButtonListener>().First(button => button.Name == "Menus Inventory"));
        else
            foreach (var held in new[] { true, false })
            {
                if (device == "gamepad") Devices.Next.SetButton(1, (int)GamepadButton.Back, held);
                else Devices.Next.Set(Key.I, held);
                host.Run(0.1f);
            }
        Assert.True(Bag.inventoryOpened);
    }

    static Vector2 PlaceOf(Component element) =>
        ((RectTransform)element.Transform) is var box && box.TransformPoint(new(box.Rect.X + box.Rect.Width / 2,
            box.Rect.Y + box.Rect.Height / 2, 0)) is var middle ? new(middle.X, middle.Y) : default;

    void Point(Component element)
    {
        var place = PlaceOf(element);
        if (device == "fingers") Devices.Next.Touch(1, place);
        else if (device == "mouse") Devices.Next.PlaceMouse(place);
        else Steer(place);
        host.Run(0.05f);
    }

    void Steer(Vector2 place)
    {
        for (var frames = 0; Vector2.Distance(Devices.MousePosition, place) > 12; frames++)
        {
            Assert.True(frames < 240, $"the pointer stays at {Devices.MousePosition}, short of {place}");
            var way = place - Devices.MousePosition;
            Devices.Next.Sticks(1, default, new(Push(way.X), Push(way.Y)));
            host.Frame(1 / 60f);
        }
        Devices.Next.Sticks(1, default, default);

        static float Push(float way) => MathF.Abs(way) < 7 ? 0 : MathF.Sign(way);
    }

    void Hold(bool state)
    {
        if (device == "gamepad") Devices.Next.SetButton(1, (int)GamepadButton.A, state);
        else if (device == "mouse") Devices.Next.Set(Key.Mouse0, state);
        else if (!state) Devices.Next.Lift(1);
        host.Run(0.07f);
    }

    void Click(Component element)
    {
        Point(element);
        Hold(true);
        Hold(false);
    }

    void Click(string label) => Click(ButtonOf(label));

    Button ButtonOf(string label) => Bag.inventoryPanel.GetComponentsInChildren<Button>()
        .First(button => button.GetComponentsInChildren<Text>().Any(text => text.Content == label));

    void Discard(bool isSure = true)
    {
        Click("Discard");
        var question = Bag.inventoryPanel.GetComponent<InventoryScreen>().DiscardQuestion;
        if (question.ActiveSelf) Click(question.GetComponentsInChildren<Button>()[isSure ? ^1 : 0]);
    }

    void Drag(string name, int quickSlot, bool cancelled = false)
    {
        Point(Bag.inventoryList.Find(slot => slot.Name == name)!.menuIconElement);
        Hold(true);
        host.Run(0.3f);
        Point(Bar.quickAccessSlotInfoList[quickSlot].slot.Transform);
        if (cancelled) Devices.Next.Cancel(1);
        else Hold(false);
        host.Run(0.1f);
    }

    string[] Shown => [.. Bag.inventoryList.Where(slot => slot.amount > 0 && slot.button.SceneObject.ActiveInHierarchy)
        .Select(slot => slot.Name).Order()];

    [Theory]
    [InlineData("mouse"), InlineData("gamepad"), InlineData("fingers")]
    public void Every_device_does_everything(string by)
    {
        Open(by, Supplies.Bandage, Supplies.Herb, Supplies.Drink, Guns.Rifle.Ammo.Name);
        var everything = Shown;
        Click(Catalog.Supplies);
        Assert.Equal([Supplies.Bandage, Supplies.Drink, Supplies.Herb], Shown);

        Click(Supplies.Bandage);
        Click("Combine");
        Click(Supplies.Herb);
        Assert.Equal([Supplies.Drink, Supplies.Medkit], Shown);
        Drag(Supplies.Medkit, quickSlot: 8);
        Assert.Equal(Supplies.Medkit, Bar.quickAccessSlotInfoList[8].Name);

        hero.mainHealth.healthAmount = hero.mainHealth.auxHealthAmount = 20;
        Click(Supplies.Medkit);
        Click("Use");
        Assert.True(hero.mainHealth.healthAmount > 20);

        var lying = SceneObject.FindComponents<pickUpObject>().Length;
        Click(Supplies.Drink);
        Discard(isSure: false);
        Assert.Equal([Supplies.Drink], Shown);
        Discard();
        Assert.Empty(Shown);
        Click("All");
        Click(Guns.Rifle.Ammo.Name);
        Click("Drop");
        Assert.Equal(lying + 1, SceneObject.FindComponents<pickUpObject>().Length);
        Assert.Equal(everything.Length - 4, Shown.Length);

        Click("Shotgun");
        Click("Unequip");
        Assert.False(Bag.checkIfInventoryObjectEquipped("Shotgun"));
        Click("Equip");
        Assert.True(Bag.checkIfInventoryObjectEquipped("Shotgun"));

        Click("Examine");
        Assert.True(Bag.examiningObject);
        Click("Back");
        Click("Close");
        Assert.False(Bag.inventoryOpened || Devices.IsHeld(Key.Mouse0));
        Assert.Equal(1, Time.Scale);
    }

    [Fact]
    public void What_something_waits_for_is_not_thrown_away()
    {
        Open("mouse", Materials.Gear, Materials.Scrap);
        foreach (var thing in new[] { Materials.Gear, Materials.Scrap })
        {
            Click(thing);
            Discard();
        }
        Assert.Contains(Materials.Gear, Shown);
        Assert.DoesNotContain(Materials.Scrap, Shown);
    }

    [Fact]
    public void What_is_too_worn_to_be_put_on_stays_chosen_and_can_be_mended()
    {
        Open("mouse", "Vest", Materials.Scrap);
        var vest = Bag.inventoryList.Find(static slot => slot.Name == "Vest");
        (vest.durabilityAmount, vest.objectIsBroken) = (0, true);
        Click("Vest");
        Click("Equip");
        Assert.False(vest.isEquipped);
        Click("Repair");
        Assert.False(vest.objectIsBroken);
    }

    [Fact]
    public void The_focus_stays_with_a_thing_whose_button_goes()
    {
        Open("gamepad", "Vest", Materials.Scrap);
        var vest = Bag.inventoryList.Find(static slot => slot.Name == "Vest");
        vest.button.Submit();
        foreach (var action in new[] { "Equip", "Unequip", "Repair" })
        {
            (vest.durabilityAmount, vest.objectIsBroken) = action == "Repair" ? (0, true) : (vest.durabilityAmount, false);
            host.Run(0.05f);
            UISystem.Selected = ButtonOf(action).SceneObject;
            Hold(true);
            Hold(false);
            Assert.Equal((action == "Equip", false), (vest.isEquipped, vest.objectIsBroken));
            Assert.Same(vest.button.SceneObject, UISystem.Selected);
        }
    }

    [Fact]
    public void A_cancelled_touch_ends_the_drag()
    {
        Open("fingers", Supplies.Medkit);
        Drag(Supplies.Medkit, quickSlot: 8, cancelled: true);
        Assert.False(Bar.quickAccessSlotInfoList[8].slotActive || Bar.quickAccessSlotToMove.ActiveSelf);
    }

    [Fact]
    public void A_pistol_that_is_dragged_onto_the_other_makes_a_pair()
    {
        Open("mouse", Guns.SecondPistol.Name);
        var (pair, guns) = (Bar.quickAccessSlotInfoList[0], hero.mainPlayerWeaponsManager);
        Click(Guns.SecondPistol.Name);
        Click("Unequip");
        Assert.False(pair.secondarySlotActive);

        Drag(Guns.SecondPistol.Name, quickSlot: 0);
        Assert.True(pair.shows(Guns.Pistol.Name) && pair.shows(Guns.SecondPistol.Name));
        Drag("Rifle", quickSlot: 0);
        Assert.Equal("Rifle", Bar.quickAccessSlotInfoList[1].Name);

        Click("Close");
        host.Run(3);
        Assert.True(guns.usingDualWeapon && guns.isUsingWeapons());
    }
}
