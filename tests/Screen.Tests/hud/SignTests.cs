using Game.Content;

namespace Game.Tests;

/// <summary>What tells a visitor what to do: the signs in the city, and the card of keys.</summary>
public sealed class SignTests : HeroInCity
{
    static infoPanelOnScreenSystem[] Signs => SceneObject.FindComponents<infoPanelOnScreenSystem>();

    [Fact]
    public void No_two_signs_are_read_from_the_same_place()
    {
        var zones = Array.ConvertAll(Signs, sign => (Name: sign.panelNameText, sign.GetComponent<Collider>().Bounds));
        Assert.Empty(zones.SelectMany((one, i) =>
            zones[..i].Where(other => other.Bounds.Intersects(one.Bounds)).Select(other => $"{one.Name} and {other.Name}")));
    }

    [Theory]
    [InlineData("English"), InlineData("German")]
    public void Names_fit_their_boards_and_brackets_name_controls(string language)
    {
        Languages.Choose(language);
        Host.Run(0.1f);
        var texts = Signs.Select(sign => sign.panelOnScreenText).Concat(SceneObject.FindComponents<Text>(includeInactive: true)
            .Where(text => text.Transform.Parent.Name.EndsWith(" Hint")).Select(text => text.Content));
        Assert.DoesNotContain(texts.Select(Wording.Of), text => text.Contains('['));

        var names = Signs.SelectMany(sign => sign.Transform.Parent.GetComponentsInChildren<WorldText>());
        Assert.Equal("", string.Join(", ", names.Where(name => Width(name) > InfoPanel.BoardWidth).Select(name => Wording.Of(name.Text))));

        static float Width(WorldText name) =>
            Wording.Of(name.Text).Sum(letter => Font.Bold.Advance(letter)) * name.Size / Font.Bold.LineHeight;
    }

    [Fact]
    public void What_only_a_keyboard_can_do_is_not_told_to_others()
    {
        Assert.Contains("console", Wording.Of("[Console] opens the console. [Pause] pauses."));
        Devices.Next.Connect(1, "Pad");
        Devices.Next.Press(1, GamepadButton.X);
        Host.Run(0.1f);
        Devices.Next.Release(1, GamepadButton.X);
        Host.Run(0.1f);
        Assert.Equal("<b><color=#FFB02E>Start</color></b> pauses.", Wording.Of("[Console] opens the console. [Pause] pauses."));
    }

    [Fact]
    public void Who_walks_by_clicks_is_told_the_key_that_ends_it_until_it_ends()
    {
        Tap(Key.P);
        Host.Run(10);
        Assert.True(IsTold());
        Hub.mainPlayerNavMeshSystem.setPlayerNavMeshEnabledState(false);
        Host.Run(0.1f);
        Assert.False(IsTold());

        static bool IsTold() => SceneObject.FindComponents<Text>().Any(static text => Wording.Of(text.Content).Contains(">P<"));
    }

    [Fact]
    public void The_card_of_keys_follows_what_is_in_the_hands()
    {
        Tap(Key.F1);
        Assert.Equal(["Attack"], Shown());
        Tap(Key.Alpha1);
        Host.Run(1);
        Assert.Equal(["Fire"], Shown());
        ModesFeature.Enter(Hub.mainPlayerStatesManager, ModesFeature.Powers);
        Host.Run(1);
        Assert.Equal(["Cast"], Shown());

        static IEnumerable<string> Shown() => SceneObject.Find("Help").GetComponentsInChildren<Text>().Select(text => text.Content)
            .Intersect(["Attack", "Fire", "Shoot", "Cast", "Drive"]);
    }
}
