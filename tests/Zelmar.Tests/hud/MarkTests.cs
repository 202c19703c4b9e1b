/*
 * Tests the marks drawn over the world and on the hero's screen: health bars, flying damage
 * numbers, arrows and tint for wounds, and icons for a character's state or sleep. Most tests
 * place dummies with HudScene.Dummy, change their health or report damage, run the host for a
 * moment and read the hero's lists. Bars and numbers are also registered with shared managers,
 * through which a player who comes later gets them and from which the dead or destroyed are
 * removed.
 */
using System.Numerics;
using Game.Content;

namespace Zelmar.Tests;

/// <summary>Bars, numbers, arrows and icons.</summary>
public sealed class MarkTests : IDisposable
{
    readonly HudScene scene = new();

    playerHealthBarManagementSystem Bars => scene.Part<playerHealthBarManagementSystem>();
    playerDamageOnScreenInfoSystem Numbers => scene.Part<playerDamageOnScreenInfoSystem>();

    public void Dispose() => scene.Dispose();

    /// <summary>
    /// Counts hidden texts as well, so an empty result means that the numbers are really gone and
    /// not just out of sight.
    /// </summary>
    static string[] Flying(playerDamageOnScreenInfoSystem player) =>
        [.. player.damageNumberParent.GetComponentsInChildren<Text>(includeInactive: true).Select(text => text.Content)];

    /// <summary>
    /// The dummy stands 2 to the right. The cases are in plain view, behind a wall that covers x
    /// from -2 to 6, too far away, and behind the hero.
    /// </summary>
    [Theory]
    [InlineData(10, false, true), InlineData(10, true, false), InlineData(60, false, false), InlineData(-20, false, false)]
    public void A_bar_shows_over_one_who_is_in_sight(float ahead, bool wall, bool shown)
    {
        if (wall) HudScene.Box(new(2, 2, 6), new(8, 4, 1));
        var life = scene.Dummy(new(2, 0, ahead));
        var bar = Assert.Single(Bars.healthSliderInfoList);
        Assert.Equal(shown, bar.sliderGameObject.ActiveSelf);
        if (!shown) return;
        // The bar belongs 2 above the feet. Z is set to 0 because the screen point carries its
        // depth there, which would spoil the distance in pixels.
        var expected = Camera.Main.WorldToScreen(life.Transform.Position + new Vector3(0, 2, 0)) with { Z = 0 };
        Assert.True(Vector3.Distance(expected, bar.sliderRectTransform.Position) < 1);
    }

    [Fact]
    public void A_bar_waits_to_be_discovered_and_the_fixed_panel_follows_the_one_in_the_middle()
    {
        // The one aside is nearer to the hero, about 10.8 against 12, so the fixed panel must
        // choose by place on the screen and not by distance.
        var (aside, middle) = (scene.Dummy(new(4, 0, 10)), scene.Dummy(new(0, 0, 12)));
        var panel = SceneObject.Instantiate(aside.settings.enemyHealthSlider).GetComponent<AIHealtSliderInfo>();
        Bars.useHealthSlideInfoOnScreen = true;
        Bars.mainHealtSliderInfoOnScreen = panel;
        Bars.mainHealtSliderInfoOnScreenGameObject = panel.SceneObject;
        foreach (var bar in Bars.healthSliderInfoList)
        {
            bar.useHealthSlideInfoOnScreen = true;
            bar.sliderOwnerLocated = false;
        }
        aside.updateSlider(20);
        scene.Host.Run(0.1f);
        // A change of health alone does not discover a bar. That needs the mode set below, which
        // counts being on the screen.
        Assert.DoesNotContain(Bars.healthSliderInfoList, bar => bar.iconCurrentlyEnabled);

        Bars.showSliderFirstTimeMode = playerHealthBarManagementSystem.showSliderModeFirstTime.inScreen;
        scene.Host.Run(0.1f);
        middle.updateSlider(70);
        Assert.Equal(70, panel.healthSlider.Value);
        // With the fixed panel in use, the bars over the heads stay hidden.
        Assert.DoesNotContain(Bars.healthSliderInfoList, bar => bar.sliderGameObject.ActiveSelf);
        SceneObject.DestroyNow(middle.SceneObject);
        scene.Host.Run(0.1f);
        Assert.Equal(20, panel.healthSlider.Value);
        SceneObject.DestroyNow(aside.SceneObject);
        scene.Host.Run(0.1f);
        Assert.False(panel.SceneObject.ActiveSelf);
        Assert.Empty(Bars.healthBarManager.healthSliderInfoList);
    }

    [Fact]
    public void A_late_player_gets_the_bars_and_numbers_of_those_who_were_there()
    {
        var (gone, stays) = (scene.Dummy(new(0, 0, 8)), scene.Dummy(new(2, 0, 8)));
        stays.updateSlider(35);
        var late = Character.Spawn(Hero.Template, new(3, 0, 0)).mainPauseManager;
        // Destroyed before the late player has had a frame, so he must end up with the second bar
        // alone, at its present value of 35 and not at full health.
        SceneObject.DestroyNow(gone.SceneObject);
        scene.Host.Run(0.1f);

        var bar = Assert.Single(late.mainPlayerHealthBarManager.healthSliderInfoList);
        Assert.Equal((2, 35, 100), (bar.ID, bar.healthSlider.Value, bar.healthSlider.MaxValue));
        stays.damageInScreenManager.showScreenInfo(9, true, Vector3.Zero, 26, 0);
        Assert.Equal(["9"], Flying(late.GetComponent<playerDamageOnScreenInfoSystem>()));
    }

    /// <summary>
    /// Amounts are rounded to whole numbers, small ones to a tenth, and 0.04 is raised to 0.1
    /// instead of vanishing. Such a scratch is not called critical even at a probability of 0.9.
    /// With random colours a sign tells damage from healing.
    /// </summary>
    [Theory]
    [InlineData(12.6f, true, false, 0, "13"), InlineData(0.46f, true, false, 0, "0.5"), InlineData(0.04f, true, false, 0.9f, "0.1")]
    [InlineData(5, true, true, 0, "-5"), InlineData(5, false, true, 0, "+5"), InlineData(5, true, false, 1, "5 CRITICAL!")]
    public void A_number_says_how_much_and_is_gone_after_its_flight(float amount, bool damage, bool anyColour, float critical, string said)
    {
        Numbers.useRandomColor = anyColour;
        var numbers = scene.Dummy(new(0, 0, 8)).damageInScreenManager;
        // Without waiting time even a fraction is shown at once and not added up first.
        numbers.timeToGatherScratches = 0;
        numbers.showScreenInfo(amount, damage, Vector3.Zero, 50, critical);
        scene.Host.Run(0.1f);
        Assert.Equal(said, string.Join(' ', Flying(Numbers)));
        Assert.True(Numbers.targetInfoList[0].iconActive);
        scene.Host.Run(1.5f);
        Assert.Empty(Flying(Numbers));
        Assert.False(Numbers.targetInfoList[0].iconActive);
    }

    [Fact]
    public void The_dead_show_no_more_numbers_and_leave_the_list()
    {
        var numbers = scene.Dummy(new(0, 0, 8)).damageInScreenManager;
        Numbers.targetInfoList[0].removeDamageInScreenOnDeath = true;
        numbers.showScreenInfo(30, true, Vector3.Zero, 0, 0);
        // The first hit reported a health of 0, so this one comes after death and must show
        // nothing.
        numbers.showScreenInfo(40, true, Vector3.Zero, 0, 0);
        Assert.Equal(["30"], Flying(Numbers));
        scene.Host.Run(1.5f);
        Assert.Empty(Numbers.damageOnScreenInfoManager.targetInfoList);
    }

    /// <summary>
    /// An attacker at (10, -12) is behind and to the right, but the arrow must point clearly to the
    /// right. A plain bearing would give a dot product of about 0.64 there and miss the 0.8 asked
    /// for below.
    /// </summary>
    [Theory]
    [InlineData(30, 0, 1, 0), InlineData(-30, 0, -1, 0), InlineData(10, -12, 1, 0), InlineData(-10, -12, -1, 0), InlineData(0, -12, 0, -1)]
    public void The_arrow_points_to_the_attacker(float x, float z, float right, float up)
    {
        var hurt = scene.Hero.mainDamageScreenSystem;
        var attacker = new SceneObject("Attacker");
        attacker.Transform.Position = new(x, 0, z);
        hurt.setDamageDirectionWithDamageScreen(attacker);
        // A second hit by the same attacker must reuse his arrow, which Assert.Single checks.
        hurt.setDamageDirectionWithDamageScreen(attacker);
        scene.Host.Run(0.1f);
        var arrow = Assert.Single(hurt.enemiesDamageList).damageDirection;
        Assert.True(arrow.ActiveInHierarchy &&
            Vector3.Dot(arrow.Transform.Up, new(right, up, 0)) > 0.8f, $"it points {arrow.Transform.Up}");
    }

    /// <summary>
    /// With 50 left the tint is 0.5. With 10 left it stops at 0.7 instead of rising to 0.9, and it
    /// fades whether or not arrows are used.
    /// </summary>
    [Theory]
    [InlineData(50, true, 0.5f), InlineData(10, false, 0.7f)]
    public void The_tint_tells_the_health_lost_and_always_goes_again(float left, bool arrows, float tint)
    {
        var hurt = scene.Hero.mainDamageScreenSystem;
        scene.Hero.mainHealth.healthAmount = left;
        hurt.showDamageDirection = arrows;
        hurt.setDamageDirectionWithDamageScreen(new SceneObject("Attacker"));
        scene.Host.Run(1.1f);
        Assert.Equal(tint, hurt.damageImage.Color.A, 0.02f);
        scene.Host.Run(2.5f);
        Assert.False(hurt.damageScreen.ActiveSelf || hurt.wounding || hurt.enemiesDamageList.Count > 0);
    }

    [Fact]
    public void One_state_icon_shows_at_a_time_and_an_unknown_name_leaves_none_current()
    {
        var icons = StateIcons.AddTo(scene.Dummy(new(5, 0, 8)).SceneObject, height: 2);
        // Select runs as the comparison reads it, so each name is set and its icon read before the
        // next. "Bored" is unknown and hides the icon, and "Wondering" must then show again.
        Assert.Equal(["Wondering", "", "Wondering", "Surprised"], new[] { "Wondering", "Bored", "Wondering", "Surprised" }.Select(name =>
        {
            icons.setCharacterStateIcon(name);
            return Shown();
        }));
        scene.Host.Run(1);
        var icon = icons.Transform.FindChild("Surprised");
        // The icon's forward axis points away from the camera, to within one degree.
        Assert.True(Maths.Angle(icon.Forward, icon.Position - Camera.Main.Transform.Position) < 1);
        icons.setCharacterStateIcon("Surprised"); // does not wind its clock again
        // The icon was still there after 1 s and must be gone after 1.6 s, counted from the first
        // call.
        scene.Host.Run(0.6f);
        Assert.Equal("", Shown());

        string Shown() => string.Concat(icons.Transform.Children.Where(icon => icon.SceneObject.ActiveSelf).Select(icon => icon.Name));
    }

    [Fact]
    public void A_sleeper_has_a_few_letters_that_redden()
    {
        var sleep = scene.Hero.GetComponentInChildren<sleepingStateIconSystem>();
        scene.Hero.mainHealth.currentSedateDuration = 3;
        sleep.spawnRate = 0.1f;
        sleep.setSleepState(true);
        scene.Host.Run(3.2f);
        // At one letter every 0.1 s some thirty could have appeared, but three are kept. They
        // reach the end colour as the 3 s of sedation run out.
        Assert.Equal([sleep.endColor, sleep.endColor, sleep.endColor], sleep.sleepIconList.Select(icon => icon.meshText.Color));
        sleep.setSleepState(false);
        scene.Host.Run(0.5f);
        Assert.Empty(sleep.GetComponentsInChildren<WorldText>());
    }

    [Fact]
    public void The_scratches_of_a_beam_add_up_to_a_few_numbers()
    {
        var life = scene.Dummy(new(0, 0, 8));
        for (var frame = 0; frame < 20; frame++)
        {
            life.damageInScreenManager.showScreenInfo(0.25f, damage: true, default, healthAmount: 50, criticalDamageProbability: 0);
            scene.Host.Frame(1 / 60f);
        }
        life.damageInScreenManager.showScreenInfo(12, damage: true, default, healthAmount: 38, criticalDamageProbability: 0);
        scene.Host.Run(0.2f);
        // Twenty scratches of 0.25 make a single 5. The hit of 12 is not added to them and already
        // stands in the list before their sum.
        Assert.Equal(["12", "5"], Flying(Numbers));
    }

    [Fact]
    public void Of_two_bars_that_would_overlap_the_nearer_shows_until_the_other_is_hurt()
    {
        var (far, _, _) = (scene.Dummy(new(0.3f, 0, 12)), scene.Dummy(new(0, 0, 9)), scene.Dummy(new(5, 0, 9)));
        // The values follow the order in which the dummies were made. The first two stand almost
        // in line, so one must give way, while the third is well aside and keeps its bar
        // throughout.
        Assert.Equal([0, 1, 1], Opacities());
        far.updateSlider(50);
        Assert.Equal([1, 0, 1], Opacities());

        List<float> Opacities()
        {
            // Gives the bars time to fade fully in or out, as whole values are expected.
            scene.Host.Run(0.5f);
            return Bars.healthSliderInfoList.ConvertAll(bar => bar.sliderGameObject.GetComponent<CanvasGroup>().Opacity);
        }
    }
}
