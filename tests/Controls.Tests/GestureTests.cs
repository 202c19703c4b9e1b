/*
 * Plays finger touches against a whole running game and checks what the camera, the weapons, the
 * map and the power wheel make of them. Each test builds its own hero with touch controls, notes a
 * state, puts fingers down and lifts them through Devices.Next, lets game time pass on the hero's
 * host and compares. How long the host runs between a touch, its lift and the next touch is part
 * of the gesture, so changing a wait can turn one gesture into another. Turns of the view are
 * judged by the dot product of the camera's forward direction before and after.
 */
using System.Numerics;
using Game.City;
using Game.Content;

namespace Game.Tests;

/// <summary>What fingers do on the free screen, without a button.</summary>
public sealed class GestureTests
{
    static readonly Vector2 free = new(700, 300);

    [Fact]
    public void Two_quick_taps_look_back()
    {
        using var hero = new HeroWithoutKeys(byTouch: true);
        // The transform stays live, whereas Forward is read out as a value, so the direction in
        // before does not follow the camera.
        var view = hero.Hub.mainPlayerCamera.mainCamera.Transform;
        var before = view.Forward;
        Tap(hero, thenWait: 1);
        // A lone tap must leave the view alone: 0.98 allows a turn of about 11 degrees, and 1.01
        // leaves room for rounding.
        Assert.InRange(Vector3.Dot(before, view.Forward), 0.98f, 1.01f);
        Tap(hero, thenWait: 0.1f);
        Tap(hero, thenWait: 1.5f);
        // Y is dropped so that the heading decides and not the tilt. Looking straight back gives
        // nearly -1. These two taps are 0.1 s apart, whereas the lone tap above had a whole second
        // after it.
        Assert.InRange(Vector3.Dot(before with { Y = 0 }, view.Forward with { Y = 0 }), -1, -0.8f);
    }

    [Fact]
    public void Two_quick_wipes_turn_the_view_as_far_as_they_go()
    {
        using var hero = new HeroWithoutKeys(byTouch: true);
        var view = hero.Hub.mainPlayerCamera.mainCamera.Transform;
        var before = view.Forward;
        // Each wipe moves the finger 16 units within five frames of 0.02 s, and the next one
        // follows after 0.1 s. That is as quick as the double tap in the test above, so the
        // movement has to make the difference.
        for (var wipes = 0; wipes < 3; wipes++)
        {
            for (var way = 0; way < 5; way++)
            {
                Devices.Next.Touch(3, free + new Vector2(0, way * 4));
                hero.Host.Frame(0.02f);
            }
            Devices.Next.Lift(3);
            hero.Host.Run(0.1f);
        }
        hero.Host.Run(1.5f);
        Assert.InRange(Vector3.Dot(before with { Y = 0 }, view.Forward with { Y = 0 }), 0.8f, 1);
    }

    [Fact]
    public void Whose_thumb_slips_off_a_button_does_not_look_back()
    {
        using var hero = new HeroWithoutKeys(byTouch: true);
        var view = hero.Hub.mainPlayerCamera.mainCamera.Transform;
        var before = view.Forward;
        // A point 75 units from the middle of the attack button, where a thumb lands that just
        // misses it.
        var beside = Pointing.OnScreen(SceneObject.Find("Close Combat Attack")) - new Vector2(0, 75);
        // The gap of 0.1 s is the one that makes the view turn when the same taps fall on the free
        // screen.
        for (var taps = 0; taps < 3; taps++) Tap(hero, thenWait: 0.1f, beside);
        hero.Host.Run(1.5f);
        Assert.InRange(Vector3.Dot(before, view.Forward), 0.98f, 1.01f);
    }

    [Fact]
    public void A_finger_on_the_weapon_bar_takes_the_weapon_and_does_not_look_back()
    {
        using var hero = new HeroWithoutKeys(byTouch: true);
        var (view, guns) = (hero.Hub.mainPlayerCamera.mainCamera.Transform, hero.Hub.mainPlayerWeaponsManager);
        var before = view.Forward;
        foreach (var weapon in new[] { 0, 1, 2 })
        {
            var slot = hero.Hub.mainInventoryManager.mainInventoryQuickAccessSlotsSystem.quickAccessSlotInfoList[weapon].slot;
            // Three different slots are tapped at double-tap speed. The weapon of the last one has
            // to win, and the taps together must not count as a look back.
            Tap(hero, thenWait: 0.1f, Pointing.OnScreen(slot));
        }
        hero.Host.Run(2);
        Assert.Equal((true, "Shotgun"), (guns.isUsingWeapons(), guns.currentWeaponName));
        Assert.InRange(Vector3.Dot(before, view.Forward), 0.98f, 1.01f);
    }

    /// <summary>A wide area above the weapon bar once took every finger that was meant for it.</summary>
    [Fact]
    public void Nothing_that_answers_a_finger_lies_hidden_while_one_plays()
    {
        using var hero = new HeroWithoutKeys(byTouch: true);
        foreach (var mode in new[] { ModesFeature.Weapons, ModesFeature.Powers, ModesFeature.Combat })
        {
            Check(mode);
            Character.Move(hero.Hub, Spot.Find("Beside The Saloon").Transform);
            ModesFeature.Enter(hero.Hub.mainPlayerStatesManager, mode);
            hero.Host.Run(1.5f);
        }
        // This works because the loop has left the hero beside the Saloon: the button on the use
        // prompt then puts him at the wheel, where another set of controls is checked.
        Tap(hero, thenWait: 2, Pointing.OnScreen(hero.Hub.mainUsingDevicesSystem.iconButton));
        Assert.True(hero.Hub.mainPlayerController.driving);
        Check("at the wheel");

        static void Check(string when)
        {
            foreach (var rectangle in SceneObject.FindComponents<RectTransform>())
            {
                // Goes through the elements that handle pointers, leaving out the joysticks. The
                // next line reads a Graphic on the same object without a null check, so a handler
                // without one would end the test with an exception.
                if (rectangle.GetComponent<IPointerHandler>() is null or touchJoystick) continue;
                if (!rectangle.GetComponent<Graphic>().PointerTarget) continue;
                // The topmost element at the middle of the rectangle has to belong to it in the
                // hierarchy. If another one covers it, or nothing is hit at all, the finger would
                // not reach it and the message names what lies there.
                var top = UISystem.ElementsAt(Pointing.OnScreen(rectangle)).FirstOrDefault();
                Assert.True(top && top.Transform.IsBelow(rectangle), $"{when}: {rectangle.Name} lies below {(top ? top.Name : "nothing")}");
            }
        }
    }

    [Theory]
    [InlineData("Minimap"), InlineData("Use Prompt"), InlineData("Quick Access Slot 4")]
    public void A_thumb_that_slides_over_the_HUD_looks_around_and_presses_nothing(string piece)
    {
        using var hero = new HeroWithoutKeys(byTouch: true);
        Character.Move(hero.Hub, Spot.Find("Beside The Saloon").Transform);
        hero.Host.Run(1);
        var (view, place) = (hero.Hub.mainPlayerCamera.mainCamera.Transform, Pointing.OnScreen(SceneObject.Find(piece)));
        var before = view.Forward;
        // Seven positions from 0 to 60 units, 0.04 s each: the finger starts on the piece itself
        // and is dragged away sideways before it lifts.
        for (var way = 0; way <= 60; way += 10)
        {
            Devices.Next.Touch(3, place + new Vector2(way, 0));
            hero.Host.Run(0.04f);
        }
        Devices.Next.Lift(3);
        hero.Host.Run(1.5f);
        Assert.Equal((false, false, false),
            (hero.Hub.mainMapSystem.mapOpened, hero.Hub.mainPlayerController.driving, hero.Hub.mainPlayerWeaponsManager.isUsingWeapons()));
        // Here the view has to turn, by about 11 degrees at least, so the slide was taken for
        // looking and not simply swallowed.
        Assert.InRange(Vector3.Dot(before, view.Forward), -1, 0.98f);
    }

    [Fact]
    public void A_thumb_that_slips_off_its_button_in_a_fight_opens_no_wheel()
    {
        using var hero = new HeroWithoutKeys(byTouch: true);
        ModesFeature.Enter(hero.Hub.mainPlayerStatesManager, ModesFeature.Powers);
        hero.Host.Run(1);
        var powers = hero.Hub.mainOtherPowers.powersManager;
        var card = (RectTransform)SceneObject.Find("Current Power").Transform;
        // Halfway across and nine tenths up the card, turned from its own coordinates into a place
        // on the screen. With a Y of -50 and a height of 100 that is 40, still 10 inside the edge.
        var upperEdge = card.TransformPoint(new(card.Rect.X + card.Rect.Width / 2, card.Rect.Y + card.Rect.Height * 0.9f, 0)).AsVector2();
        // The cast comes first, and the taps on the card follow it every 0.15 s, so each falls
        // shortly after another touch of the fight.
        Tap(hero, thenWait: 0.15f, Pointing.OnScreen(TouchControls.ButtonOf(hero.Hub.mainPlayerInputManager, "Powers/Cast").Transform));
        for (var taps = 0; taps < 4; taps++) Tap(hero, thenWait: 0.15f, upperEdge);
        hero.Host.Run(1);
        Assert.False(powers.selectingPower || powers.editingPowers);
        // The same point opens the wheel after a quiet second. Without this the test would also
        // pass if the taps had missed the card.
        Tap(hero, thenWait: 1, upperEdge);
        Assert.True(powers.selectingPower);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_finger_takes_the_power_that_it_points_at(bool slides)
    {
        using var hero = new HeroWithoutKeys(byTouch: true);
        var powers = hero.Hub.mainOtherPowers;
        ModesFeature.Enter(hero.Hub.mainPlayerStatesManager, ModesFeature.Powers);
        hero.Host.Run(1);
        // The place of Frost is a fixed point on the screen, so it has to move along when the
        // layout of the wheel or the order of the powers changes.
        var (button, frost) = (Pointing.OnScreen(SceneObject.Find("Powers Power Wheel")), new Vector2(510, 230));
        Devices.Next.Touch(3, button);
        // Sliding holds the finger down for 0.6 s until the wheel is open. Otherwise a short tap
        // opens it and the finger leaves the screen.
        hero.Host.Run(slides ? 0.6f : 0.06f);
        if (!slides)
        {
            Devices.Next.Lift(3);
            hero.Host.Run(0.6f);
        }
        Assert.True(powers.powersManager.selectingPower);
        // After a slide finger 3 is still down and this moves it; after a tap it is a new touch.
        // Both end by lifting over Frost.
        Devices.Next.Touch(3, frost);
        hero.Host.Run(0.2f);
        Devices.Next.Lift(3);
        hero.Host.Run(0.6f);
        Assert.Equal((false, "Frost"), (powers.powersManager.selectingPower, powers.currentPower.Name));
    }

    /// <summary>
    /// Finger 3 is down for 0.06 s at the given place, or on the free screen if there is none. The
    /// wait after the lift is also the gap before a following tap, and so decides whether two taps
    /// belong together.
    /// </summary>
    static void Tap(HeroWithoutKeys hero, float thenWait, Vector2? place = null)
    {
        Devices.Next.Touch(3, place ?? free);
        hero.Host.Run(0.06f);
        Devices.Next.Lift(3);
        hero.Host.Run(thenWait);
    }

    [Theory]
    [InlineData(1), InlineData(-1)]
    public void Two_fingers_bring_the_map_nearer_or_take_it_away(int apart)
    {
        using var hero = new HeroWithoutKeys(byTouch: true);
        var map = hero.Hub.mainMapSystem;
        map.openOrCloseMapExternally(true);
        Frames(20);
        var before = map.mainMapCamera.OrthographicSize;
        for (var i = 0; i < 30; i++)
        {
            // Half the distance between the fingers. It grows from 100 to 187 when apart is 1 and
            // shrinks to 13 when it is -1, while their middle stays in place.
            var half = new Vector2(100 + apart * i * 3, 0);
            Devices.Next.Touch(3, new Vector2(400, 360) - half);
            Devices.Next.Touch(4, new Vector2(400, 360) + half);
            Frames(1);
        }
        Frames(20);
        var change = map.mainMapCamera.OrthographicSize - before;
        // A smaller orthographic size shows less of the map, which is nearer, so spreading the
        // fingers has to lower it.
        Assert.True(apart > 0 ? change < -5 : change > 5, $"from {before} by {change}");

        void Frames(int count)
        {
            for (var i = 0; i < count; i++) hero.Host.Frame(0.02f);
        }
    }
}
