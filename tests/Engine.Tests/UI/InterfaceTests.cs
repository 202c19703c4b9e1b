/*
 * Checks the interface elements through scripted input and frames: placement, layouts, controls,
 * text, drawing, and which element lies under a point. Each case gets a fresh Host and canvas from
 * the constructor, and Dispose ends the Host. Tests build elements with Interface, run a frame so
 * that layout and input take effect, and then read positions, values or UISystem's lists of hits.
 * The screen is 1280 by 720 while the canvas measures 1920 by 1080 units, so ScaleFactor is 2/3:
 * sizes and anchored positions are in units, while positions on the screen and pointer places are
 * in pixels, with y growing upwards.
 */
namespace Engine.Tests.UI;

public sealed class InterfaceTests : IDisposable
{
    readonly Host host = new();
    readonly Canvas canvas;

    public InterfaceTests()
    {
        Screen.SetSize(1280, 720);
        canvas = Interface.Canvas("Menu");
        host.Frame(0.02f);
    }

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Compares x and y only and leaves z out, with 0.01 of room for rounding.
    /// </summary>
    static void Near(Vector2 expected, Vector3 actual) =>
        Assert.True(Vector2.Distance(expected, new(actual.X, actual.Y)) < 0.01f, $"expected {expected}, found {actual}");

    void Click(Vector2 pixel)
    {
        Devices.Next.PlaceMouse(pixel);
        Devices.Next.Press(Key.Mouse0);
        host.Frame(0.02f);
        Devices.Next.Release(Key.Mouse0);
        host.Frame(0.02f);
    }

    /// <summary>
    /// Goes through the rectangle's centre rather than the position, which is the pivot and may lie
    /// at a corner. The element must sit on a RectTransform, or the cast throws.
    /// </summary>
    static Vector2 Middle(Component element)
    {
        var rect = (RectTransform)element.Transform;
        var middle = rect.TransformPoint(new(rect.Rect.Centre, 0));
        return new(middle.X, middle.Y);
    }

    /// <summary>
    /// Pinned by its lower right corner, the button has its pivot there, so the middle of the label
    /// that fills it lies half a width to the left and half a height up: (-100, 30).
    /// </summary>
    [Fact]
    public void What_fills_an_element_follows_when_its_pivot_moves()
    {
        var button = Interface.Button("Play", canvas.Transform, new(200, 60));
        button.RectTransform.Pin(new(1, 0), Vector2.Zero, new(200, 60));
        var label = button.GetComponentInChildren<Text>().RectTransform;
        Near(new(-100, 30), label.LocalPosition);
    }

    [Fact]
    public void Positions_are_pixels_and_follow_the_window()
    {
        // An offset of 30 units is 20 pixels at a scale of 2/3.
        var corner = Interface.Rectangle("Corner", canvas.Transform).Pin(new(1, 0), new(-30, 30), new(60, 60));
        Near(new(1280 - 20, 20), corner.Position);
        var filling = Interface.Rectangle("Filling", canvas.Transform).Stretch(96, 54, 96, 54);
        Assert.Equal(new Vector2(1920 - 192, 1080 - 108), filling.Size);

        corner.Position = new(640, 360, 0);
        var marker = Interface.Rectangle("Marker", corner);
        // Counted from the middle of its parent, not from the parent's pivot. The pivot is the
        // lower right corner at (640, 360), so the middle of the 40 pixel box is (620, 380), and
        // 30 units to the right are 20 pixels more: (640, 380).
        marker.AnchoredPosition = new(30, 0);
        Near(new(640, 380), marker.Position);

        // The scale becomes 1. The corner had been set 640 pixels, or 960 units, left of the right
        // edge and 540 units up, which now gives (960, 540).
        Screen.SetSize(1920, 1080);
        host.Frame(0.02f);
        Near(new(960, 540), corner.Position);
        Near(new(960, 570), marker.Position);
    }

    [Fact]
    public void A_world_point_can_be_marked_by_its_share_of_the_view()
    {
        var mark = Interface.Rectangle("Mark", canvas.Transform).Pin(new(0.25f, 0.75f), Vector2.Zero, Vector2.Zero);
        Near(new(320, 540), mark.Position);
    }

    /// <summary>
    /// Follows one list through layout, scrolling by code, bar, wheel and finger, and the loss of a
    /// row. Each part starts from the scroll position the one before has left, so their order
    /// matters.
    /// </summary>
    [Fact]
    public void Lists_arrange_what_is_shown_and_scroll()
    {
        var view = Interface.ScrollList("Log", canvas.Transform, new(400, 200));
        var rows = Enumerable.Range(0, 10).Select(i => Interface.Button("Row " + i, view.Content, new(100, 40))).ToArray();
        rows[1].SceneObject.SetActive(false);
        host.Frame(0.02f);

        Assert.Equal(9 * 40 + 8 * Theme.Gap, view.Content.Size.Y, 2);
        // Row 1 is hidden and takes no room, so rows 0 and 2 are neighbours. Dividing by the scale
        // turns pixels back into units.
        Assert.Equal(40 + Theme.Gap, (rows[0].Transform.Position.Y - rows[2].Transform.Position.Y) / canvas.ScaleFactor, 2);
        Assert.Equal(1, view.NormalizedPosition.Y);

        // The view and its bar have to follow each other both ways: first the view is set and the
        // bar read, then the other way round. 1 is the top and 0 the bottom.
        view.NormalizedPosition = new(0, 0);
        host.Frame(0.02f);
        Assert.Equal(0, view.NormalizedPosition.Y, 3);
        Assert.Equal(0, view.VerticalBar.Value, 3);
        view.VerticalBar.Value = 0.5f;
        host.Frame(0.02f);
        Assert.Equal(0.5f, view.NormalizedPosition.Y, 3);

        // Turned much further than the list is long, the wheel must stop at 1. This also brings
        // the list back to its top for the pull below.
        Devices.Next.PlaceMouse(Middle(view));
        Devices.Next.TurnWheel(20);
        host.Frame(0.02f);
        Assert.Equal(1, view.NormalizedPosition.Y, 3);

        // pulled, it follows the finger, and the row under that is not pressed
        var clicks = 0;
        rows[3].OnClick.Listen(() => clicks++);
        var row = Middle(rows[3]);
        Devices.Next.PlaceMouse(row);
        Devices.Next.Press(Key.Mouse0);
        host.Frame(0.02f);
        for (var i = 1; i <= 5; i++)
        {
            Devices.Next.PlaceMouse(row + new Vector2(0, 10 * i));
            host.Frame(0.02f);
        }
        Devices.Next.Release(Key.Mouse0);
        host.Frame(0.02f);
        // The finger went up 50 pixels in five steps. The row may lag by up to 20, which leaves
        // room for a distance before pulling starts, but must not run ahead.
        Assert.InRange(Middle(rows[3]).Y - row.Y, 30, 51);
        Assert.Equal(0, clicks);

        SceneObject.Destroy(rows[5].SceneObject);
        host.Frame(0.02f);
        host.Frame(0.02f);
        // Of ten rows one is hidden and one destroyed, which leaves eight rows and seven gaps.
        Assert.Equal(8 * 40 + 7 * Theme.Gap, view.Content.Size.Y, 2);
    }

    /// <summary>
    /// Writes down the pointer events in the order they come. The press also notes the phase of the
    /// first touch, which shows that the device state and the event agree in that frame.
    /// </summary>
    class Counter : Component, IPointerHandler
    {
        public string Told = "";
        public void OnPointerEnter(PointerEvent pointer) => Told += "enter ";
        public void OnPointerExit(PointerEvent pointer) => Told += "exit ";
        public void OnPointerPress(PointerEvent pointer) => Told += "press" + Devices.TouchAt(0).Phase + " ";
        public void OnPointerRelease(PointerEvent pointer) => Told += "release ";
        public void OnPointerClick(PointerEvent pointer) => Told += "click ";
    }

    /// <summary>
    /// The finger has the number 3 but is still found at index 0, as it is the only one. Having
    /// slid off, it gives the pad an exit and a release, but no click.
    /// </summary>
    [Fact]
    public void A_finger_is_followed_from_landing_to_leaving()
    {
        var pad = Interface.Panel("Pad", canvas.Transform, new(200, 200));
        var counter = pad.SceneObject.AddComponent<Counter>();
        Devices.Next.Touch(3, Middle(pad));
        host.Frame(0.02f);
        Devices.Next.Touch(3, new(5, 5));
        host.Frame(0.02f);
        Devices.Next.Lift(3);
        host.Frame(0.02f);
        Assert.Equal("enter pressBegan exit release ", counter.Told);
    }

    [Fact]
    public void Only_the_topmost_control_takes_a_click_and_only_when_it_may()
    {
        var pressed = new List<string>();
        Button Make(string name)
        {
            var button = Interface.Button(name, canvas.Transform, new(200, 60));
            button.OnClick.Listen(() => pressed.Add(name));
            return button;
        }
        var below = Make("below");
        var above = Make("above");
        Click(Middle(above));
        // A disabled button on top still catches the click, so nothing may reach the one below
        // until the upper one is hidden.
        above.Interactable = false;
        Click(Middle(above));
        above.SceneObject.SetActive(false);
        Click(Middle(below));
        // The group stops the button from being pressed but not from being found, which the last
        // line checks.
        canvas.SceneObject.AddComponent<CanvasGroup>().Interactable = false;
        Click(Middle(below));
        Assert.Equal(["above", "below"], pressed);
        Assert.Equal(["below"], UISystem.ElementsAt(Middle(below)).ConvertAll(element => element.Name));
    }

    [Fact]
    public void Controls_change_by_pointer_keys_and_code()
    {
        var told = new List<object>();
        var slider = Interface.Slider("Volume", canvas.Transform, new(400, 40));
        slider.MaxValue = 10;
        slider.OnChange.Listen(value => told.Add(value));
        Click(Middle(slider));
        Assert.Equal(5, slider.Value, 2);
        // The click has already set 5, so this tells nobody. Then 99 is cut to the maximum of 10
        // and tells once, which makes two calls in all.
        slider.Value = 5;
        slider.Value = 99;
        Assert.Equal(2, told.Count);
        slider.MaxValue = 4;
        Assert.Equal(4, slider.Value);

        var toggle = Interface.Toggle("Music", canvas.Transform, new(100, 40));
        toggle.RectTransform.AnchoredPosition = new(0, -100);
        UISystem.Selected = slider.SceneObject;
        Devices.Next.Press(Key.DownArrow);
        host.Frame(0.02f);
        Assert.Equal(toggle.SceneObject, UISystem.Selected);
        Devices.Next.Press(Key.Return);
        host.Frame(0.02f);
        Assert.True(toggle.IsOn);
        // Both keys are let go because the dropdown below needs them as new presses.
        Devices.Next.Release(Key.DownArrow);
        Devices.Next.Release(Key.Return);

        var list = Interface.Dropdown("Language", canvas.Transform, new(300, 40), "English", "Deutsch", "Suomi");
        list.RectTransform.AnchoredPosition = new(0, 300);
        host.Frame(0.02f);
        Click(Middle(list));
        Assert.True(list.IsOpen);
        // The rows are 40 units high and start right below the control, so the second one,
        // Deutsch, is centred 80 units below its middle.
        Click(Middle(list) - new Vector2(0, 80 * canvas.ScaleFactor));
        Assert.Equal("Deutsch", list.Chosen);
        Assert.False(list.IsOpen);
        UISystem.Selected = list.SceneObject;
        // Return opens the list, the arrow steps from Deutsch to Suomi, and the second Return
        // chooses it. The focus must then be back on the list itself.
        foreach (var key in new[] { Key.Return, Key.DownArrow, Key.Return })
        {
            Devices.Next.Press(key);
            host.Frame(0.02f);
            Devices.Next.Release(key);
            host.Frame(0.02f);
        }
        Assert.Equal(("Suomi", false, list.SceneObject), (list.Chosen, list.IsOpen, UISystem.Selected));

        var field = Interface.InputField("Name", canvas.Transform, new(300, 40));
        field.RectTransform.AnchoredPosition = new(0, 400);
        host.Frame(0.02f);
        Click(Middle(field));
        // The line break is dropped and the rest becomes Anne, from which the backspace takes the
        // last letter.
        Devices.Next.Type("Ann\ne");
        host.Frame(0.02f);
        Devices.Next.Press(Key.Backspace);
        host.Frame(0.02f);
        Assert.Equal("Ann", field.Text);
        Click(new(3, 3));
        Assert.False(field.IsTyping);
    }

    /// <summary>
    /// A blank line counts, and so does an empty text, as one line. Words break at spaces first; a
    /// word wider than the box is split, here twelve letters into four lines.
    /// </summary>
    [Theory]
    [InlineData("one two three", 1000, 1)]
    [InlineData("one\ntwo\n\nthree", 1000, 4)]
    [InlineData("aaaa bbbb cccc", 90, 3)]
    [InlineData("aaaaaaaaaaaa", 60, 4)]
    [InlineData("<b>a</b> <color=#ff0000>b</color> <x>", 1000, 1)]
    [InlineData("", 100, 1)]
    public void Text_wraps_to_its_width(string content, float width, int lines)
    {
        var text = Interface.Text(content, canvas.Transform, new(width, 100), 26);
        Assert.Equal(lines, text.LineCount);
        Assert.True(text.PreferredSize.X <= width + 0.1f);
    }

    /// <summary>
    /// The picture spans 250 to 350 units right of the middle while the mask ends at 100, so it
    /// cannot be hit. It still has vertices, since the mask acts through the clip of the batch;
    /// only an opacity of 0 leaves them out.
    /// </summary>
    [Fact]
    public void Groups_fade_what_is_drawn_and_masks_hide_what_is_outside()
    {
        var panel = Interface.Rectangle("Panel", canvas.Transform, new(200, 200));
        var group = panel.SceneObject.AddComponent<CanvasGroup>();
        panel.SceneObject.AddComponent<Mask>();
        var picture = Interface.Rectangle("Picture", panel, new(100, 100)).SceneObject.AddComponent<Image>();
        picture.RectTransform.AnchoredPosition = new(300, 0);
        group.Opacity = 0.5f;
        host.Frame(0.02f);
        Assert.Equal(0.5f, canvas.DrawList.Vertices[0].Color.W);
        Assert.Equal(-100, canvas.DrawList.Batches[0].Clip.Min.X, 2);
        Assert.Empty(UISystem.ElementsAt(Middle(picture)));
        group.Opacity = 0;
        host.Frame(0.02f);
        Assert.Equal(0, canvas.DrawList.Vertices.Length);
    }

    static List<string> Names(IEnumerable<SceneObject> things) => things.Select(thing => thing.Name).ToList();

    /// <summary>
    /// Forty rows of 40 units would need 1600, more than the 1080 of the canvas, and the control
    /// sits near the lower edge, so the open list has to be fitted to the screen.
    /// </summary>
    [Fact]
    public void An_open_list_lies_above_all_and_stays_on_the_screen()
    {
        var list = Interface.Dropdown("Size", canvas.Transform, new(300, 40), Enumerable.Range(0, 40).Select(i => $"{i}").ToArray());
        list.RectTransform.AnchoredPosition = new(0, -400);
        var button = Interface.Button("Covered", canvas.Transform, new(300, 700));
        button.RectTransform.AnchoredPosition = new(0, 50);
        var clicks = 0;
        button.OnClick.Listen(() => clicks++);
        host.Frame(0.02f);

        Click(Middle(list));
        // The open rows are found under the name of the dropdown, and before the button although
        // that was made later.
        Assert.Equal(["Size", "Covered"], Names(UISystem.ElementsAt(Middle(button))));
        Click(new(640, 697)); // the second row from the top of the screen
        // Choosing a row closes the list without pressing the button beneath; the next click at
        // that button reaches it.
        Assert.Equal((1, false, 0), (list.Value, list.IsOpen, clicks));
        Click(Middle(button));
        Assert.Equal(1, clicks);
    }

    /// <summary>
    /// The other canvas has a scale of 1280 / 640 = 2 instead of 2/3, so the icon needs a new
    /// offset and a new local scale to remain 40 pixels wide at the same spot.
    /// </summary>
    [Fact]
    public void An_element_keeps_its_place_on_the_screen_when_it_moves_to_another_canvas()
    {
        var other = Interface.Canvas("Other", 1);
        other.ReferenceResolution = new(640, 360);
        host.Frame(0.02f);
        var icon = Interface.Rectangle("Icon", canvas.Transform).Pin(new(1, 0), new(-30, 30), new(60, 60));
        var place = icon.Position;
        icon.SetParent(other.Transform);
        host.Frame(0.02f);
        Near(new(place.X, place.Y), icon.Position);
        Assert.Equal(60 * canvas.ScaleFactor, icon.Size.X * icon.WorldScale.X, 2);

        // from one box to another at the same spot, where only the corner it hangs on differs
        RectTransform small = Interface.Rectangle("Small", canvas.Transform, new(100, 100)),
            large = Interface.Rectangle("Large", canvas.Transform, new(400, 400));
        icon.SetParent(small);
        // Both boxes share a middle, but their right edges lie 50 and 200 units from it, so the
        // offset from the corner must be worked out anew. No frame runs before the check: the
        // change of parent itself has to do it.
        icon.Position = place = new(600, 300, 0);
        icon.SetParent(large);
        Near(new(place.X, place.Y), icon.Position);
    }

    /// <summary>
    /// Without a camera the canvas belongs to the screen, so the move and turn of its parent must
    /// not show: its lower right corner stays at (1280, 0).
    /// </summary>
    [Fact]
    public void A_canvas_stays_on_the_screen_whatever_it_hangs_on()
    {
        var hero = new SceneObject("Hero").Transform;
        canvas.Transform.SetParent(hero);
        hero.SetPositionAndRotation(new(5, 6, 7), Quaternion.Euler(0, 90, 20));
        var corner = Interface.Rectangle("Corner", canvas.Transform).Pin(new(1, 0), Vector2.Zero, new(60, 60));
        host.Frame(0.02f);
        Near(new(1280, 0), corner.Position);
    }

    /// <summary>Picks up a copy of what lies under the finger, and leaves it on the slot where the finger lifts.</summary>
    class Bag : Component
    {
        /// <summary>
        /// Set when a touch begins over an element and cleared when it ends; in between it is the
        /// copy that follows the finger.
        /// </summary>
        Transform carried;

        protected internal override void OnFrame()
        {
            var touch = Devices.TouchAt(0);
            var under = UISystem.ElementsAt(touch.Position);
            if (touch.Phase == TouchPhase.Began && under.Count > 0)
            {
                carried = SceneObject.Instantiate(under[0], Transform).Transform;
                // Otherwise the copy would be the topmost element under the finger and hide the
                // slot it is to be left on.
                carried.GetComponent<Image>().PointerTarget = false;
            }
            if (!carried) return;
            carried.Position = new(touch.Position, 0);
            if (touch.Phase != TouchPhase.Ended) return;
            // Takes the slot as parent without keeping the place on the screen, and is then set to
            // the slot's middle.
            carried.SetParent(under[0].Transform, false);
            carried.LocalPosition = Vector3.Zero;
            carried = null;
        }
    }

    [Fact]
    public void An_icon_is_carried_by_hand_onto_another_canvas()
    {
        canvas.SceneObject.AddComponent<Bag>();
        var icon = Interface.Panel("Sword", canvas.Transform, new(80, 80));
        icon.RectTransform.AnchoredPosition = new(-300, 0);
        icon.Color = Color.Red;
        var chest = Interface.Canvas("Chest", 1);
        chest.ReferenceResolution = new(640, 360);
        chest.Mode = CanvasMode.Camera;
        chest.Camera = new SceneObject("Eye").AddComponent<Camera>();
        // The camera shows the right half of the screen, pixels 640 to 1280, so the slot in its
        // middle lies at (960, 360).
        chest.Camera.Viewport = new(0.5f, 0, 0.5f, 1);
        var slot = Interface.Panel("Slot", chest.Transform, new(80, 80));
        host.Frame(0.02f);

        Devices.Next.Touch(1, Middle(icon));
        host.Frame(0.02f);
        Devices.Next.Touch(1, Middle(slot) + new Vector2(5, 5));
        host.Frame(0.02f);
        // The bag sits on the canvas and makes its copy a child of it, so the copy is the last
        // child there.
        Near(Middle(slot) + new Vector2(5, 5), canvas.Transform.GetChild(canvas.Transform.ChildCount - 1).Position);
        Devices.Next.Lift(1);
        host.Frame(0.02f);

        var left = slot.Transform.FindChild("Sword");
        Near(new(960, 360), left.Position);
        Assert.Equal(Color.Red, left.GetComponent<Image>().Color);
        Assert.Equal(["Slot"], Names(UISystem.ElementsAt(Middle(slot))));
    }

    [Fact]
    public void A_growing_list_can_be_kept_at_its_end()
    {
        var view = Interface.ScrollList("Feed", canvas.Transform, new(400, 200));
        var seen = new List<float>();
        view.StartRoutine(Grow());
        host.Run(0.5f);
        // The count is checked first, because a check of all entries would pass on an empty list.
        Assert.Equal(5, seen.Count);
        Assert.All(seen, bottom => Assert.Equal(view.Transform.Position.Y - 100 * canvas.ScaleFactor, bottom, 0.1f));
        Assert.Equal((0f, 0f), (view.NormalizedPosition.Y, view.VerticalBar.Value));

        // Runs as a routine, spread over frames: the first wait lets the new rows be laid out
        // before the list is sent to its end, the second lets that take effect before the lower
        // edge of the last row is measured. Six rows of 40 already exceed the height of 200, so
        // there is something to scroll from the first round on.
        IEnumerator Grow()
        {
            for (var i = 0; i < 5; i++)
            {
                for (var row = 0; row < 6; row++) Interface.Button("Row", view.Content, new(100, 40));
                yield return Wait.EndOfFrame;
                view.NormalizedPosition = new(0, 0);
                yield return Wait.EndOfFrame;
                var last = (RectTransform)view.Content.GetChild(view.Content.ChildCount - 1);
                seen.Add(last.TransformPoint(new(0, last.Rect.Y, 0)).Y);
            }
        }
    }

    /// <summary>
    /// Tilted by 60 degrees, the wheel looks half as high (cos 60 = 0.5) and ends 100 units from
    /// its middle, so 95 hits and 105 misses. The round mask has a radius of 100: (80, 80) is about
    /// 113 away and misses, although it lies within the square.
    /// </summary>
    [Fact]
    public void What_is_seen_is_what_is_hit()
    {
        var wheel = Interface.Panel("Wheel", canvas.Transform, new(400, 400));
        wheel.RectTransform.LocalEulerAngles = new(60, 0, 0);
        wheel.RectTransform.AnchoredPosition = new(-500, 0);
        var map = Interface.Rectangle("Map", canvas.Transform, new(200, 200));
        map.SceneObject.AddComponent<Mask>().Round = true;
        Interface.Panel("Picture", map, new(500, 500));
        host.Frame(0.02f);

        Vector2 At(Component element, float x, float y) => Middle(element) + new Vector2(x, y) * canvas.ScaleFactor;
        Assert.Equal(["Wheel"], Names(UISystem.ElementsAt(At(wheel, 0, 95))));
        Assert.Empty(UISystem.ElementsAt(At(wheel, 0, 105)));
        Assert.Equal(["Picture"], Names(UISystem.ElementsAt(At(map, 95, 0))));
        Assert.Empty(UISystem.ElementsAt(At(map, 80, 80)));

        // the group fades also what was on its object before it
        wheel.SceneObject.AddComponent<CanvasGroup>().Opacity = 0;
        // The map's picture would leave vertices of its own, so it is hidden to let the count show
        // the wheel alone.
        map.SceneObject.SetActive(false);
        host.Frame(0.02f);
        Assert.Equal(0, canvas.DrawList.Vertices.Length);
    }

    /// <summary>
    /// The close camera stands at the origin and sees Wheel at a depth of 2, the canvas with Key at
    /// 3 and Wall at 5. ElementsAt finds interface elements only, while EverythingAt sorts the
    /// boxes in among them by distance.
    /// </summary>
    [Fact]
    public void A_screen_in_the_world_is_touched_through_its_camera_and_things_lie_among_the_elements()
    {
        var main = new SceneObject("Main") { Tag = "MainCamera" }.AddComponent<Camera>();
        main.Transform.Position = new(0, 0, 500);
        var close = new SceneObject("Close").AddComponent<Camera>();
        var device = SceneObject.Rectangle("Device").AddComponent<Canvas>();
        device.Mode = CanvasMode.World;
        device.Camera = close;
        // Even this high order does not lift Key above Hint, since what lies on the screen comes
        // before what stands in the world.
        device.SortOrder = 9;
        device.RectTransform.SizeDelta = new(200, 100);
        // Makes the canvas 2 by 1 in the world, and Key 0.5 wide like the boxes.
        device.Transform.LocalScale = new(0.01f);
        device.Transform.Position = new(0, 0, 3);
        Interface.Panel("Key", device.Transform, new(50, 50));
        Interface.Panel("Hint", canvas.Transform, new(50, 50));
        foreach (var (name, z) in new[] { ("Wheel", 2), ("Wall", 5) })
        {
            var thing = new SceneObject(name).AddComponent<BoxCollider>();
            thing.Size = new(0.5f, 0.5f, 0.5f);
            thing.Transform.Position = new(0, 0, z);
        }
        host.Frame(0.02f);

        Assert.Equal(["Hint", "Key"], Names(UISystem.ElementsAt(new(640, 360))));
        Assert.Equal(["Hint", "Wheel", "Key", "Wall"], Names(UISystem.EverythingAt(new(640, 360), close)));
        device.Camera = null; // the main camera looks the other way
        Assert.Equal(["Hint"], Names(UISystem.EverythingAt(new(640, 360))));
    }

    /// <summary>
    /// Six cells: two rows give three in each, four columns give four and then two. With neither
    /// set, two are expected side by side in the width of 250.
    /// </summary>
    [Theory]
    [InlineData(0, 2, 3)]
    [InlineData(4, 0, 4)]
    [InlineData(0, 0, 2)]
    public void A_grid_counts_its_rows_or_its_columns(int columns, int rows, int inFirstRow)
    {
        var grid = Interface.Rectangle("Grid", canvas.Transform, new(250, 250)).SceneObject.AddComponent<GridLayout>();
        grid.Columns = columns;
        grid.Rows = rows;
        grid.FitContent = true;
        var cells = Enumerable.Range(0, 6).Select(_ => Interface.Rectangle("Cell", grid.Transform)).ToArray();
        host.Frame(0.02f);
        Assert.Equal(inFirstRow, cells.Count(cell => cell.LocalPosition.Y == cells[0].LocalPosition.Y));
        // Both sides are lower edges measured from the grid's pivot. They meet only if the grid
        // has taken the height of its rows, whatever their number.
        Assert.Equal(grid.GetComponent<RectTransform>().Rect.Y, cells[^1].LocalPosition.Y + cells[^1].Rect.Y, 0.1f);
    }
}
