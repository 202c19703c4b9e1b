/*
 * Tests four small components, each on a scene built by hand: a manager that switches screen
 * elements by name, a display for a value with its sign, a sign that shows its text to a visitor,
 * and a list that scrolls back when enabled. The fields are filled in first, then a method is
 * called or the host is run so that the component reacts by itself. The host is made anew for each
 * test and disposed of after it.
 */
using System.Numerics;

namespace Zelmar.Tests;

/// <summary>The small components that screens and signs are put together from.</summary>
public sealed class HudHelperTests : IDisposable
{
    readonly Host host = new(1);

    public void Dispose() => host.Dispose();

    [Fact]
    public void Elements_are_switched_by_name_and_found_by_name_or_tag()
    {
        var manager = new SceneObject("Manager").AddComponent<ZLMUIManager>();
        var (bars, map) = (new SceneObject("Bars"), new SceneObject("Map"));
        manager.UIElementInfoList =
        [
            new() { Name = "Health Bars", UIGameObject = bars, useMoreNameTagsToSearch = true, moreNameTagsToSearchList = ["bar"] },
            new() { Name = "Map", UIGameObject = map, useMoreNameTagsToSearch = true, moreNameTagsToSearchList = ["Compass Bar"] },
            new() { Name = "Coins", moreNameTagsToSearchList = ["bar"] },
        ];
        // "Coins" has no object to switch, and this call has to get past it.
        manager.disableAllUIElement();
        manager.enableUIElement("Map");
        // Once the manager is off, enabling must do nothing, so the bars stay hidden while the map
        // keeps its state.
        manager.managerEnabled = false;
        manager.enableUIElement("Health Bars");
        Assert.Equal((false, true), (bars.ActiveSelf, map.ActiveSelf));

        manager.objectSearcherName = "BAR";
        manager.showObjectsBySearchName();
        // "Health Bars" matches by name and by tag but is listed once, and "Map" matches through
        // "Compass Bar", ignoring case. "Coins" has a fitting tag but does not set
        // useMoreNameTagsToSearch, so it is left out.
        Assert.Equal(["Health Bars", "Map"], manager.objectSearchResultList);
    }

    /// <summary>
    /// The last case limits the digits: a plain ToString would give 0.33333334 for this float.
    /// </summary>
    [Theory]
    [InlineData(250, true, "$250"), InlineData(2.5f, false, "2.5$"), InlineData(1 / 3f, false, "0.3333333$")]
    public void A_value_is_shown_with_its_sign(float value, bool signFirst, string shown)
    {
        var display = new SceneObject("Display").AddComponent<showValuesOnScreenSystem>();
        display.valueText = Interface.Text("", Interface.Canvas("Screen").Transform, default);
        (display.valueTextPanel = display.valueText.SceneObject).SetActive(false);
        display.addExtraString = true;
        display.extraString = "$";
        display.addExtraStringAtStart = signFirst;
        display.updateValueAmount(value);
        Assert.Equal((shown, true), (display.valueText.Content, display.valueTextPanel.ActiveSelf));
    }

    [Fact]
    public void A_sign_with_a_trigger_shows_its_lines_to_a_player_inside()
    {
        var sign = new SceneObject("Sign").AddComponent<setText>();
        sign.textMesh = sign.SceneObject.AddComponent<WorldText>();
        sign.text = Interface.Text("Keep|out", Interface.Canvas("Screen").Transform, default);
        sign.SceneObject.AddComponent<BoxCollider>().IsTrigger = true;
        var visitor = new SceneObject("Visitor") { Tag = "Player" };
        visitor.AddComponent<SphereCollider>();
        visitor.AddComponent<Body>().IsKinematic = true;

        // The visitor is outside, inside and outside again. The text with its line break is there
        // from the first step, and only its visibility follows him.
        foreach (var distance in new[] { 9, 0, 9 })
        {
            visitor.Transform.Position = Vector3.UnitZ * distance;
            host.Run(0.1f);
            Assert.Equal(("Keep\nout", distance == 0), (sign.textMesh.Text, sign.textMesh.Enabled));
        }
    }

    [Fact]
    public void A_list_is_back_at_its_top_each_time_it_is_shown()
    {
        var list = Interface.ScrollList("List", Interface.Canvas("Screen").Transform, new(200));
        // Ten rows of 100 are more than the window of 200 can hold, so there is something to
        // scroll.
        for (var i = 0; i < 10; i++) Interface.Rectangle("Row", list.Content, new(100));
        var reset = list.SceneObject.AddComponent<resetScrollRectOnEnable>();
        reset.mainScrollRect = list;
        reset.useVerticalPosition = true;
        reset.positionValue = 1;
        host.Run(0.1f);
        list.NormalizedPosition = Vector2.Zero;
        // Makes sure that the list really is at its bottom, where 0 is the bottom and 1 the top.
        // Otherwise the final check could pass without any reset.
        Assert.Equal(0, list.NormalizedPosition.Y, 0.01f);

        list.SceneObject.SetActive(false);
        list.SceneObject.SetActive(true);
        host.Run(0.1f);
        Assert.Equal(1, list.NormalizedPosition.Y, 0.01f);
    }
}
