/*
 * Checks how the UI system moves the focus, passes on presses and follows the pointer, by feeding
 * scripted input and reading the outcome from UISystem, from the controls or from counters in
 * listeners. The test runner builds a new instance for each case, so each one gets its own Host
 * and canvas, and Dispose ends that Host. Input is set on Devices.Next and takes effect when
 * host.Frame or host.Run advances time, so a frame must run between a change of input and its
 * check. The screen is 1920 by 1080, where one canvas unit is one pixel and the middle is (960,
 * 540).
 */
namespace Engine.Tests.UI;

public sealed class FocusTests : IDisposable
{
    readonly Host host = new();
    readonly Canvas canvas;

    public FocusTests()
    {
        Screen.SetSize(1920, 1080);
        canvas = Interface.Canvas("Menu");
        host.Frame(0.02f);
    }

    public void Dispose() => host.Dispose();

    Button Put(string name, float x, float y, float width = 200, Transform parent = null)
    {
        var button = Interface.Button(name, parent ?? canvas.Transform, new(width, 50));
        button.RectTransform.AnchoredPosition = new(x, y);
        return button;
    }

    /// <summary>
    /// Holds the D-pad of pad 1 and then centres it for 0.04 s, so that a later push starts afresh.
    /// A hold of 0.1 s makes one step; a longer one repeats.
    /// </summary>
    void Push(int x, int y, float seconds)
    {
        Devices.Next.DPad(1, x, y);
        host.Run(seconds);
        Devices.Next.DPad(1, 0, 0);
        host.Run(0.04f);
    }

    /// <summary>
    /// Left and Right lie side by side between Wide above and Lower below. A step down from Lower
    /// finds only a covered button, so the focus has to stay where it is.
    /// </summary>
    [Theory]
    [InlineData("Wide", 0, -1, "Left")]
    [InlineData("Left", 1, 0, "Right")]
    [InlineData("Left", 0, -1, "Lower")]
    [InlineData("Lower", 0, -1, "Lower")] // the next one lies under a cover
    [InlineData("Lower", 0, 1, "Left")]
    public void Steps_go_to_what_lies_next(string from, int x, int y, string to)
    {
        Devices.Next.Connect(1, "Pad");
        Put("Wide", 0, 200, width: 600);
        Put("Left", -150, 100, width: 280);
        Put("Right", 150, 100, width: 280);
        Put("Lower", 0, 0, width: 600);
        Put("Covered", 0, -100);
        // Made after the button and larger than it (400 by 100 over 200 by 50), the panel hides it
        // completely.
        Interface.Panel("Cover", canvas.Transform, new(400, 100)).RectTransform.AnchoredPosition = new(0, -100);
        UISystem.Selected = SceneObject.Find(from);
        Push(x, y, 0.1f);
        Assert.Equal(to, UISystem.Selected.Name);
    }

    /// <summary>
    /// Three columns put Cell 3 alone in the second row, at the left. Down from Cell 2 must still
    /// reach it, two columns away, although Use lies below on the right; only from the last row, or
    /// sideways, does the focus leave the grid.
    /// </summary>
    [Theory]
    [InlineData("Cell 2", 0, -1, "Cell 3"), InlineData("Cell 3", 0, -1, "Use"), InlineData("Cell 2", 1, 0, "Use")]
    public void Up_and_down_it_stays_in_a_grid_as_long_as_that_goes_on(string from, int x, int y, string to)
    {
        var grid = Interface.Rectangle("Grid", canvas.Transform, new(330, 120));
        var layout = grid.SceneObject.AddComponent<GridLayout>();
        (layout.Columns, layout.CellSize) = (3, new(100, 50));
        for (var i = 0; i < 4; i++) Interface.Button("Cell " + i, grid, default);
        Put("Use", 230, -110, width: 120);
        // The layout places the cells during a frame, and MoveFocus needs those places to find a
        // neighbour.
        host.Frame(0.02f);
        UISystem.Selected = SceneObject.Find(from);
        UISystem.MoveFocus(new(x, y));
        Assert.Equal(to, UISystem.Selected.Name);
    }

    /// <summary>
    /// Eleven steps lead from Row 0 to Row 11, so within 3 s the repeat has to average under 0.28 s
    /// a step. Four rows at most fit into the height of 200, so the list must scroll to its lower
    /// end, where the normalized position is 0.
    /// </summary>
    [Fact]
    public void Held_it_runs_through_a_list_which_follows()
    {
        Devices.Next.Connect(1, "Pad");
        var list = Interface.ScrollList("List", canvas.Transform, new(300, 200));
        for (var i = 0; i < 12; i++) Interface.Button("Row " + i, list.Content, new(260, 50));
        host.Frame(0.02f);
        UISystem.Selected = SceneObject.Find("Row 0");
        Push(0, -1, seconds: 3);
        Assert.Equal("Row 11", UISystem.Selected.Name);
        Assert.Equal(0, list.NormalizedPosition.Y, 1);
    }

    /// <summary>Whoever runs has a thumb on the stick when a card comes up.</summary>
    [Fact]
    public void A_press_counts_while_the_stick_steps_again_and_again()
    {
        var presses = 0;
        Devices.Next.Connect(1, "Pad");
        var button = Put("Go on", 0, 0);
        button.OnClick.Listen(() => presses++);
        UISystem.Selected = button.SceneObject;
        Devices.Next.Sticks(1, new(0, 1), default);
        for (var i = 0; i < 60; i++)
        {
            // The button is down in even frames and up in odd ones, which makes 30 separate
            // presses in 60 frames while the stick stays tilted.
            Devices.Next.SetButton(1, 0, i % 2 == 0);
            host.Frame(0.03f);
        }
        Assert.Equal(30, presses);
    }

    /// <summary>
    /// The listener asks for a new press after each sale. The second press begins 0.12 s or 0.32 s
    /// after the first, and only the later one may sell again.
    /// </summary>
    [Theory]
    [InlineData(0.1f, 1), InlineData(0.3f, 2)]
    public void A_second_click_is_not_for_what_the_button_has_come_to_mean(float pause, int sold)
    {
        var sales = 0;
        var sell = Put("Sell", 0, 0);
        sell.OnClick.Listen(() =>
        {
            sales++;
            UISystem.AskForNewPress(sell.SceneObject); // for the next thing
        });
        Devices.Next.PlaceMouse(new(sell.Transform.Position.X, sell.Transform.Position.Y));
        for (var i = 0; i < 2; i++)
        {
            Devices.Next.Press(Key.Mouse0);
            host.Frame(0.02f);
            Devices.Next.Release(Key.Mouse0);
            host.Run(pause);
        }
        Assert.Equal(sold, sales);
    }

    /// <summary>
    /// The first Return moves the focus to Deal, so the second lands on another button than the
    /// first. After 0.12 s it must do nothing; after 0.32 s it counts as meant for Deal.
    /// </summary>
    [Theory]
    [InlineData(0.1f, 0), InlineData(0.3f, 1)]
    public void What_is_pressed_twice_chooses_but_does_not_buy(float pause, int bought)
    {
        var deals = 0;
        var (goods, deal) = (Put("Goods", 0, 100), Put("Deal", 0, 0));
        goods.OnClick.Listen(() => UISystem.LeadFocus(deal.SceneObject));
        deal.OnClick.Listen(() => deals++);
        UISystem.Selected = goods.SceneObject;
        for (var i = 0; i < 2; i++)
        {
            Devices.Next.Press(Key.Return);
            host.Frame(0.02f);
            Devices.Next.Release(Key.Return);
            host.Run(pause);
        }
        Assert.Equal(bought, deals);
    }

    [Fact]
    public void A_thumb_that_was_on_the_stick_before_the_card_came_walks_nowhere()
    {
        Devices.Next.Connect(1, "Pad");
        Put("Right", 150, 0);
        Devices.Next.Sticks(1, new(1, 0), default);
        host.Run(1);
        UISystem.Selected = Put("Left", -150, 0).SceneObject;
        host.Run(1);
        Assert.Equal("Left", UISystem.Selected.Name);

        // One frame with the stick at rest ends the old tilt; the same tilt then counts as a new
        // push and moves the focus at once.
        Devices.Next.Sticks(1, default, default);
        host.Frame(0.02f);
        Devices.Next.Sticks(1, new(1, 0), default);
        host.Frame(0.02f);
        Assert.Equal("Right", UISystem.Selected.Name);
    }

    /// <summary>
    /// The first Escape closes the list and reaches no button. The second goes to Keep, whose
    /// canvas holds the focus, and the third to Back, once that canvas is hidden.
    /// </summary>
    [Fact]
    public void Escape_folds_an_open_list_and_then_presses_the_way_back_of_the_screen_with_the_focus()
    {
        var told = new List<string>();
        WayBack("Back", canvas.Transform);
        var list = Interface.Dropdown("List", canvas.Transform, new(200, 50), "One", "Two");
        list.Submit();
        Escape();
        Assert.Equal((false, 0), (list.IsOpen, told.Count));
        var question = Interface.Canvas("Question", 5);
        UISystem.Selected = WayBack("Keep", question.Transform).SceneObject;
        Escape();
        question.SceneObject.SetActive(false);
        Escape();
        Assert.Equal(["Keep", "Back"], told);

        Button WayBack(string name, Transform parent)
        {
            var button = Put(name, 300, 0, parent: parent);
            button.OnClick.Listen(() => told.Add(name));
            UISystem.AddWayBack(button);
            return button;
        }

        // The press must be marked as taken in the very frame it arrives, so this is checked
        // before the key goes up.
        void Escape()
        {
            Devices.Next.Press(Key.Escape);
            host.Frame(0.02f);
            Assert.True(UISystem.IsPressTaken);
            Devices.Next.Release(Key.Escape);
            host.Frame(0.02f);
        }
    }

    [Fact]
    public void A_list_that_shows_other_rows_closes_up()
    {
        var list = Interface.Rectangle("List", canvas.Transform, new(300, 0));
        list.SceneObject.AddComponent<ListLayout>();
        var rows = Enumerable.Range(0, 4).Select(i => Interface.Rectangle("Row " + i, list, new(300, 50))).ToArray();
        foreach (var shown in new[] { 0, 2 })
        {
            // Integer division pairs the rows: 0 and 1 give 0, 2 and 3 give 2 (3 / 2 * 2 = 2).
            // Each pass thus shows one pair and hides the other.
            for (var i = 0; i < 4; i++) rows[i].SceneObject.SetActive(i / 2 * 2 == shown);
            host.Frame(0.02f);
            Assert.Equal(rows[shown].Position.Y - 50 - Theme.Gap, rows[shown + 1].Position.Y, 0.5f);
            // In the second pass Row 0 is hidden but still marks the top place, which Row 2 must
            // now take.
            Assert.Equal(rows[0].Position.Y, rows[shown].Position.Y, 0.5f);
        }
    }

    /// <summary>
    /// Keeps a balance of presses and releases: 1 while held, 0 once let go, and below 0 if a
    /// release came twice.
    /// </summary>
    sealed class Held : Component, IPointerHandler
    {
        public int Times;
        public void OnPointerPress(PointerEvent pointer) => Times++;
        public void OnPointerRelease(PointerEvent pointer) => Times--;
    }

    /// <summary>
    /// The mouse key stays down throughout, so the release has to come from the window closing,
    /// whether or not the cursor gets locked in the same frame.
    /// </summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_button_comes_up_when_its_window_closes_under_the_pointer(bool pointerGoes)
    {
        var held = Put("Plus", 0, 0).SceneObject.AddComponent<Held>();
        Devices.Next.PlaceMouse(new(960, 540));
        Devices.Next.Press(Key.Mouse0);
        host.Frame(0.02f);
        Assert.Equal(1, held.Times);
        held.SceneObject.SetActive(false);
        if (pointerGoes) Devices.CursorLock = CursorLock.Locked;
        host.Frame(0.02f);
        Assert.Equal(0, held.Times);
    }

    /// <summary>
    /// Names are added on enter and removed on exit, so a second enter for the same button would
    /// show as a duplicate in the list.
    /// </summary>
    [Fact]
    public void A_hint_shows_for_the_focus_as_for_the_mouse_and_for_one_of_them_at_a_time()
    {
        var shown = new List<string>();
        foreach (var (name, y) in new[] { ("Upper", 60), ("Lower", 0) })
        {
            var pointed = Put(name, 0, y).SceneObject.AddComponent<PointerEvents>();
            pointed.OnEnter.Listen(() => shown.Add(name));
            pointed.OnExit.Listen(() => shown.Remove(name));
        }
        UISystem.Selected = SceneObject.Find("Lower");
        host.Run(0.04f);
        Assert.Equal(["Lower"], shown);
        // Upper is centred 60 above the middle, so y = 600 points at it. The movement hands the
        // hint from the focus to the mouse.
        Devices.Next.PlaceMouse(new(960, 600));
        Devices.Next.MoveMouse(new(3, 0));
        host.Run(0.04f);
        Assert.Equal(["Upper"], shown);
        Devices.Next.Press(Key.UpArrow);
        host.Run(0.04f);
        Assert.Equal(["Upper"], shown);
        // The mouse still lies over Upper, yet the hint goes, since the arrow key had handed it
        // back to the focus.
        UISystem.Selected = null;
        host.Run(0.04f);
        Assert.Empty(shown);
    }

    /// <summary>
    /// The button reaches 25 below its middle, so 35 and 45 miss it by 10 and 20 and still press
    /// it, while 80 misses by 55 and does not.
    /// </summary>
    [Theory]
    [InlineData(0, true), InlineData(35, true), InlineData(45, true), InlineData(80, false)]
    public void A_finger_may_land_beside_a_button(float below, bool pressed)
    {
        var clicks = 0;
        Put("Small", 0, 0).OnClick.Listen(() => clicks++);
        var at = new Vector2(960, 540 - below);
        Devices.Next.Touch(1, at);
        host.Run(0.06f);
        Devices.Next.Lift(1);
        host.Run(0.06f);
        Assert.Equal(pressed ? 1 : 0, clicks);
    }

    [Fact]
    public void A_fault_in_what_a_key_presses_ends_neither_the_game_nor_the_next_press()
    {
        var presses = 0;
        var button = Put("Faulty", 0, 0);
        // The count goes up while the message is built, before the throw, so each press is counted
        // although its listener fails.
        button.OnClick.Listen(() => throw new InvalidOperationException($"press {++presses}"));
        UISystem.AddWayBack(button);
        UISystem.Selected = button.SceneObject;
        Host.SurvivesFaults = true;
        try
        {
            foreach (var key in new[] { Key.Return, Key.Escape, Key.Return })
            {
                Devices.Next.Press(key);
                host.Frame(0.02f);
                Devices.Next.Release(key);
                host.Frame(0.02f);
            }
        }
        finally
        {
            // The flag is static and would outlive this test, so it is reset even when the test
            // fails.
            Host.SurvivesFaults = false;
        }
        Assert.Equal(3, presses);
    }
}
