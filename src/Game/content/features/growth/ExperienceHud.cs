using static Engine.Synth;

namespace Game.Content;

/// <summary>Numbers that float to a bar, which is there only when it moves, and the feast of a new level.</summary>
static class ExperienceHud
{
    const string DoubleExperience = "Double Experience";

    public static readonly Vector2 BarSize = new(420, 30);

    static readonly AudioClip fanfare = Make("Level Up", 1.6f, static time =>
    {
        var note = Math.Min((int)(time / 0.13f), 4);
        var pitch = (int[])[392, 523, 659, 784, 1047];
        return (Triangle(time * pitch[note]) + 0.5f * Triangle(time * pitch[note] * 1.5f)) *
            Decay(note < 4 ? time % 0.13f : time - 0.52f, note < 4 ? 0.12f : 0.4f);
    }, 0.45f);

    public static void AddTo(Character player, Hud hud)
    {
        var growth = player.Hub.mainPlayerExperienceSystem;
        AddBar(growth, hud);
        AddNumbers(growth, hud);
        AddFeast(growth, hud);
        AddTimer(player.Add<sliderInfoSystem>(), hud);
        var burst = Sparks.Add(player.Body.Transform, Theme.Accent, speed: 7, size: 0.28f);
        burst.Transform.LocalPosition = Vector3.Up;
        foreach (var level in growth.levelInfoList) level.eventsOnLevelReached.Bind(burst, static burst => burst.Play());
    }

    static void AddBar(playerExperienceSystem growth, Hud hud)
    {
        var place = Interface.Rectangle("Bar Place", hud.Piece(Hud.Region.TopLeft, "Experience", BarSize, rank: 50), BarSize);
        var row = Interface.Rectangle("Experience Bar", place, BarSize);
        growth.experienceSliderPanelPositionOutsideMenu = place;
        growth.experienceSliderPanel = row.SceneObject;
        growth.experienceSliderTransform = row;

        row.Plate(Theme.Panel.WithAlpha(0.72f), Theme.Radius);
        growth.currentLevelText = Interface.Text("", row, default, Theme.Small);
        growth.currentLevelText.RectTransform.Stretch(left: Theme.Gap);
        growth.currentLevelText.Bold = true;
        growth.extraTextOnLevelNumber = "Level ";
        growth.extraTextOnNewLevelNumber = "Level ";
        growth.experienceSlider = Widgets.Bar("Bar", row, Theme.Accent);
        growth.experienceSlider.RectTransform.Stretch(left: 124, bottom: 10, right: Theme.Gap, top: 10);
        growth.experienceTextTargetPosition = growth.experienceSlider.RectTransform;
        growth.hideExperienceSliderAfterTime = true;
        growth.timeToHideExperienceSlider = 4;
    }

    /// <summary>How long experience still counts double.</summary>
    static void AddTimer(sliderInfoSystem timers, Hud hud)
    {
        var row = hud.Piece(Hud.Region.TopLeft, DoubleExperience, BarSize, rank: 51);
        row.Plate(Theme.Panel.WithAlpha(0.72f), Theme.Radius);
        var label = Interface.Text(DoubleExperience, row, default, Theme.Small);
        label.RectTransform.Stretch(left: Theme.Gap);
        var bar = Widgets.Bar("Bar", row, Theme.Good);
        bar.RectTransform.Stretch(left: 232, bottom: 10, right: Theme.Gap, top: 10);
        row.SceneObject.SetActive(false);
        timers.sliderInfoList.Add(new()
        {
            Name = DoubleExperience,
            decreaseSliderValue = true,
            useSliderValueRate = 1,
            mainSlider = bar,
            sliderGameObject = row.SceneObject,
        });
    }

    public static void ShowDoubleExperience(SceneObject hero, float seconds)
    {
        var timers = hero.GetComponent<sliderInfoSystem>();
        timers.sliderInfoList[0].sliderMaxValue = seconds;
        timers.activateSliderByName(DoubleExperience);
        timers.CallLater(seconds, () => timers.deactivateSliderByName(DoubleExperience));
    }

    static void AddNumbers(playerExperienceSystem growth, Hud hud)
    {
        var sky = Interface.Rectangle("Gains", hud.Screen("Gains", SortOrders.Hud).Transform).Stretch();
        var number = Widgets.Caption("", sky, Theme.Heading);
        number.Color = Theme.Accent;
        var gain = number.SceneObject.AddComponent<experienceObtainedInfoPanel>();
        gain.mainExperienceObtainedInfo.experienceObtainedRectTransform = number.RectTransform;
        gain.mainExperienceObtainedInfo.experienceAmountText = number;
        number.SceneObject.SetActive(false);
        growth.experienceObtainedTextTemplate = gain;
        growth.experienceObtainedTextParent = sky;
        growth.experienceTextMovementSpeed = 900;
        growth.experienceTextMovementDelay = 0.7f;
        growth.experienceAmountTextOffset = 0.7f;
    }

    static void AddFeast(playerExperienceSystem growth, Hud hud)
    {
        var panel = hud.Piece(Hud.Region.TopCentre, "Level Up", new(600, 0), rank: 60);
        panel.Plate(Theme.Panel, Theme.Radius * 1.6f);
        panel.Plate(Theme.Accent, Theme.Radius * 1.6f, Theme.Line);
        panel.Stack(spacing: 2, padding: 16);
        growth.levelUpText = Widgets.Paragraph("", panel, Theme.Heading + 14);
        var gifts = Widgets.Paragraph($"A skill point and 10 more health. [{GrowthFeature.Control}] opens the skills.", panel, Theme.Small);
        growth.levelUpText.Anchor = gifts.Anchor = TextAnchor.UpperCentre;
        growth.levelUpText.Bold = true;
        growth.levelUpText.Color = Theme.Accent;
        panel.SceneObject.SetActive(false);
        growth.levelUpPanel = panel.SceneObject;
        growth.timeToShowLevelUpPanel = 5;

        growth.levelUpAudioSource = growth.SceneObject.AddComponent<AudioSource>();
        growth.levelUpAudioSource.SpatialBlend = 0;
        growth.levelUpAudioClip = fanfare;
    }
}
