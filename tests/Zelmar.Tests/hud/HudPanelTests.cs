/*
 * Tests what the hero's screen tells him: hints from zones, passing messages, timers, the options
 * menu and the list of a vehicle's controls. Most tests act on the components of the HudScene's
 * hero, while the timers and the scrollbar get components of their own. Zones are laid where the
 * hero stands, so he is inside as soon as the host runs, and Hint runs it before reading the
 * panel. Options change static engine state, which Dispose puts back.
 */
using System.Numerics;
using Game.Content;

namespace Zelmar.Tests;

/// <summary>Hints, messages, timers, options and the vehicle's list of controls.</summary>
public sealed class HudPanelTests : IDisposable
{
    readonly HudScene scene = new();

    /// <summary>
    /// Screen, Quality and Engine.Audio are static and outlive the scene, so changed values would
    /// leak into later tests.
    /// </summary>
    public void Dispose()
    {
        scene.Dispose();
        Screen.Forget();
        Quality.Level = 2;
        Quality.AntiAliasing = 4;
        Engine.Audio.Volume = 1;
    }

    /// <summary>
    /// Runs the host for 0.4 s on each call, so zone changes made before it take effect first.
    /// Returns an empty string when no panel is active.
    /// </summary>
    string Hint()
    {
        scene.Host.Run(0.4f);
        var panel = scene.Hero.mainPlayerInfoPanelOnScreenSystem.panelGameObjectList.Find(kind => kind.panelGameObject.ActiveSelf);
        return panel?.panelText.Shown ?? "";
    }

    static infoPanelOnScreenSystem Zone(string text) => InfoPanel.Zone(new SceneObject("Zone").Transform, new(4), "Title", text);

    [Fact]
    public void The_last_zone_entered_speaks_and_the_one_before_when_it_is_left()
    {
        var first = Zone("-ACTION NAME- or -ACTION NAME-");
        // Set after the zone is created but before the first frame runs, so the panel already uses
        // it.
        first.includedActionNameOnText = "Dash";
        first.showPanelInfoOnlyFirstTime = true;
        Assert.Equal("Q or Q", Hint());
        var second = Zone("Press [Run], not [this]");
        // [Run] names an action and becomes its key inside markup. [this] names none and must stay
        // as written.
        Assert.Matches("Press <.*>Shift<.*>, not \\[this\\]", Hint());

        SceneObject.Destroy(second.SceneObject);
        // The first zone may speak again despite showPanelInfoOnlyFirstTime, because the hero has
        // never left it. After he walks out and returns, it stays silent.
        Assert.Equal("Q or Q", Hint());
        scene.Hero.Transform.Position = new(20, 0, 0);
        Assert.Equal("", Hint());
        scene.Hero.Transform.Position = Vector3.Zero;
        Assert.Equal("", Hint());
    }

    [Fact]
    public void A_panel_over_a_point_shows_only_while_that_is_in_the_picture()
    {
        var zone = Zone("Here");
        zone.panelName = "Little";
        zone.useFixedPanelPosition = false;
        // The hero looks along z, so -30 puts the point behind him and 10 puts it in front.
        zone.panelOffset = new(0, 1, -30);
        Assert.Equal("", Hint());
        zone.panelOffset = new(0, 1, 10);
        Assert.Equal("Here", Hint());
        Zone("Lost").panelName = "Huge";
        // The newest zone counts even when its panel is unknown. The hint "Here" therefore goes
        // too, and the log gets a warning.
        Assert.Equal("", Hint());
        Assert.Contains(scene.Logged, line => line.StartsWith("WARNING: No panel with the name Huge"));
    }

    [Fact]
    public void A_second_message_gets_a_line_of_its_own_and_both_go_in_a_pause_too()
    {
        var messages = scene.Part<showMessageOnHUDSystem>();
        foreach (var text in new[] { "One", "", "Two", "Three" }) Messages.Show(scene.Hero, text);
        // The empty text takes no line. There are two lines, so "Three" replaces "Two" while "One"
        // stays.
        Assert.Equal(["One", "Three"], Showing());
        scene.Menus.pause();
        scene.Host.Run(3);
        Assert.Empty(Showing());

        // one that calls the next takes a line of its own too
        scene.Menus.pause();
        var first = messages.messageInfoList[0];
        // The event is raised while "Four" is being shown. Its line must already count as taken,
        // or "Five" would land on the same line and raise the event again.
        first.eventOnMessage.Listen(() => Messages.Show(scene.Hero, "Five"));
        Messages.Show(scene.Hero, "Four");
        Assert.Equal(["Four", "Five"], Showing());

        IEnumerable<string> Showing() =>
            messages.messageInfoList.Where(message => message.messagePanel.ActiveSelf).Select(message => message.messageText.Content);
    }

    /// <summary>
    /// At a rate of 2 for two seconds the bar moves by 4: from 10 down to 6, or from 0 up to 4 in
    /// real time. Scaled time at 0.5 halves that to 2. If the second start ran a timer beside the
    /// first, the movement would double.
    /// </summary>
    [Theory]
    [InlineData(true, false, 1, 6), InlineData(false, false, 0.5f, 2), InlineData(false, true, 0.5f, 4)]
    public void A_timer_runs_at_its_rate_however_often_it_is_started(bool down, bool realTime, float timeScale, float afterTwoSeconds)
    {
        var timers = new SceneObject("Timers").AddComponent<sliderInfoSystem>();
        var bar = Interface.Slider("Bar", null, default);
        timers.sliderInfoList.Add(new()
        {
            Name = "Boost", mainSlider = bar, sliderMaxValue = 10, useSliderValueRate = 2, decreaseSliderValue = down,
            useUnscaledTime = realTime,
        });
        scene.Menus.setTimeScale(timeScale);
        timers.activateSliderByName("Boost");
        timers.activateSliderByName("Boost");
        scene.Host.Run(2);
        Assert.Equal(afterTwoSeconds, bar.Value, 0.1f);
    }

    [Fact]
    public void Options_take_effect_are_stored_and_go_back_to_their_defaults()
    {
        var options = scene.Hero.mainPlayerOptionsEditorSystem;
        var input = scene.Hero.mainPlayerInputManager;
        // Setting the control is enough, as its change event carries the value on. Sound divides
        // by ten, so 3 becomes a volume of 0.3, and mouse speed 12 becomes 1.2.
        Option(Preferences.Sound).slider.Value = 3;
        Option(Preferences.PictureQuality).dropDown.Value = 0;
        Option(Preferences.WindowSize).dropDown.Value = 0;
        Option(Preferences.MouseSpeed).slider.Value = 12;
        Option(Preferences.InvertMouse).toggle.IsOn = true;
        Assert.Equal((0.3f, 0, 800, false), (Engine.Audio.Volume, Quality.Level, Screen.Width, Screen.IsFullScreen));
        Assert.Equal((1.2f, -1), (input.mouseSensitivity, input.verticalCameraOrientation));

        // The effects are wiped by hand, so only the stored choices can bring them back in
        // ApplyAtLaunch.
        Screen.Forget();
        Engine.Audio.Volume = 1;
        Quality.Level = 2;
        Preferences.ApplyAtLaunch();
        Assert.Equal((0.3f, 0, 800), (Engine.Audio.Volume, Quality.Level, Screen.Width));

        options.setDefaultValues();
        Assert.Equal((1, 2, 1280, 0.5f, 1),
            (Engine.Audio.Volume, Quality.Level, Screen.Width, input.mouseSensitivity, input.verticalCameraOrientation));

        playerOptionsEditorSystem.optionInfo Option(string name) => options.optionInfoList.Find(option => option.Name == name);
    }

    /// <summary>
    /// From 0.5 upwards the bar snaps to 1, below that to 0. useOppositeBoolValue turns the value
    /// sent, not the place of the bar.
    /// </summary>
    [Theory]
    [InlineData(0.49f, false, 0, false), InlineData(0.5f, false, 1, true), InlineData(0.5f, true, 1, false)]
    public void A_scrollbar_snaps_to_an_end_and_tells_once(float draggedTo, bool opposite, float snapped, bool sent)
    {
        var options = new SceneObject("Options").AddComponent<playerOptionsEditorSystem>();
        var bar = SceneObject.Rectangle("Bar").AddComponent<Scrollbar>();
        bar.OnChange.Listen(_ => options.setOptionByScrollBar(bar));
        options.optionInfoList.Add(new() { scrollBar = bar, useOppositeBoolValue = opposite });
        scene.Host.Run(0.1f);
        var heard = new List<bool>();
        // Listening starts after the first frames, so the list holds only what the drag itself
        // sends.
        options.optionInfoList[0].optionEvent.Listen(heard.Add);
        bar.Value = draggedTo;
        Assert.Equal((snapped, sent), (bar.Value, Assert.Single(heard)));
    }

    [Fact]
    public void The_list_of_controls_is_that_of_the_last_vehicle()
    {
        var hud = scene.Hero.mainPlayerHUDManager;
        hud.setControlList(Vehicle("Horn", "Boost"));
        hud.setControlList(Vehicle("Anchor"));
        scene.Host.Run(0.1f);
        Assert.False(hud.vehicleControlsMenu.ActiveSelf);
        hud.openOrCloseControlsMenu(true);
        // Only the second vehicle's action and its key are left. "Secret" is missing because it
        // does not set showInControlsMenu.
        Assert.Equal(["Anchor", "A"],
            hud.vehicleControlsMenuElement.Transform.Parent.GetComponentsInChildren<Text>().Select(text => text.Content));

        static inputActionManager Vehicle(params string[] actions)
        {
            var vehicle = SceneObject.Template("Vehicle").AddComponent<inputActionManager>();
            vehicle.multiAxesList.Add(new() { axes = [new() { Name = "Secret" }] });
            foreach (var name in actions)
                vehicle.multiAxesList[0].axes.Add(new() { Name = name, keyButton = name[..1], showInControlsMenu = true });
            return vehicle;
        }
    }
}
