namespace Game.Content;

/// <summary>What the screen says of errands while one plays: what to do next, the time left, and what has just been settled.</summary>
static class ErrandHud
{
    static readonly Vector2 noticeSize = new(560, 0);

    public static void AddTo(Character player, Hud hud)
    {
        var groups = player.Hub.gameInfoHudManager;
        AddObjective(player, groups, hud);
        AddClock(groups, hud);
        AddNotices(player, hud);
    }

    static void AddObjective(Character player, showGameInfoHud groups, Hud hud)
    {
        var panel = hud.Piece(Hud.Region.TopRight, "Errand", new(400, 0), rank: 10);
        panel.Plate(Theme.Panel.WithAlpha(0.7f), Theme.Radius);
        panel.Stack(spacing: 4, padding: 14);
        var name = Widgets.Paragraph("", panel, Theme.Body);
        name.Bold = true;
        name.Color = Theme.Accent;
        var description = Widgets.Paragraph("", panel, Theme.Small);
        var place = panel.SceneObject.AddComponent<KeepsOffButtons>();
        place.Input = player.Input;
        place.Usual = hud.ListOf(Hud.Region.TopRight);
        place.ByTouch = hud.ListOf(Hud.Region.BelowTouchButtons);
        panel.SceneObject.SetActive(false);
        groups.hudElements.Add(new()
        {
            name = "Objective Info",
            hudParent = panel.SceneObject,
            rectTransformList =
            [
                new() { name = "Objective Info Panel", rectTransform = panel, hudElementyType = showGameInfoHud.elementType.Panel },
                new() { name = "Objective Name Text", rectTransform = name.RectTransform },
                new() { name = "Objective Description Text", rectTransform = description.RectTransform },
            ],
        });
    }

    static void AddClock(showGameInfoHud groups, Hud hud)
    {
        var clock = hud.Piece(Hud.Region.TopCentre, "Errand Time", new(150, 54), rank: 0);
        clock.Plate(Theme.Panel, Theme.Radius);
        var digits = clock.SceneObject.AddComponent<Text>();
        digits.FontSize = Theme.Heading;
        digits.Bold = true;
        digits.Color = Theme.Accent;
        digits.PointerTarget = false;
        digits.AsWritten = true;
        clock.SceneObject.SetActive(false);
        groups.hudElements.Add(new()
        {
            name = "Timer", hudParent = clock.SceneObject, rectTransformList = [new() { name = "Timer Text", rectTransform = clock }],
        });
    }

    static void AddNotices(Character player, Hud hud)
    {
        var errands = player.Hub.mainObjectiveStationUISystem;
        (errands.missionAcceptedPanel, errands.missionAcceptedNameText, _) = Notice(hud, "Errand Accepted", "NEW ERRAND", Theme.Accent);
        (errands.missionCompletePanel, errands.missionCompleteNameText, errands.missionCompleteRewardsText) =
            Notice(hud, "Errand Complete", "DONE", Theme.Good);
        var (card, failure, hint) = Notice(hud, "Errand Failed", "FAILED", Theme.Danger);
        FailedCard.AddTo(errands, card, failure, hint);
        errands.dissableObjectiveAcceptedPanelDelay = errands.delayToDisableMissionPanel = 3;
        errands.disableMissionCompletePanelAfterTime = true;
        errands.completeMessageRestsDevices = false; // the card lies above the game, and the next thing may be a step away
        Unpaid.AddTo(errands);
        foreach (var notice in new[] { errands.missionAcceptedPanel, errands.missionCompletePanel, card })
            notice.AddComponent<LeavesDevicesFree>().Hero = player.Controller;
    }

    static (SceneObject Panel, Text Name, Text Rewards) Notice(Hud hud, string name, string heading, Color color)
    {
        var panel = hud.Piece(Hud.Region.TopCentre, name, noticeSize, rank: 75);
        panel.Plate(Theme.Panel, Theme.Radius * 1.6f);
        panel.Plate(color, Theme.Radius * 1.6f, Theme.Line);
        panel.Stack(spacing: 2, padding: 14);
        var title = Widgets.Paragraph(heading, panel, Theme.Small);
        var subject = Widgets.Paragraph("", panel, Theme.Heading - 4);
        var rewards = Widgets.Paragraph("", panel, Theme.Small);
        foreach (var text in new[] { title, subject, rewards }) text.Anchor = TextAnchor.UpperCentre;
        title.Color = color;
        title.Bold = true;
        subject.Bold = true;
        rewards.Color = Theme.QuietInk;
        panel.SceneObject.SetActive(false);
        return (panel.SceneObject, subject, rewards);
    }

    /// <summary>In a wide window it would lie over half of what the right thumb needs.</summary>
    sealed class KeepsOffButtons : Component
    {
        public playerInputManager Input;
        public Transform Usual, ByTouch;

        protected override void OnFrame()
        {
            var place = Input.isUsingTouchControls() ? ByTouch : Usual;
            if (Transform.Parent != place) Transform.SetParent(place, keepWorldPose: false);
        }
    }

    /// <summary>Whoever works at a keypad must see its display, which is where notices appear.</summary>
    sealed class LeavesDevicesFree : Component
    {
        public playerController Hero;

        CanvasGroup group;

        protected override void OnCreate() => group = SceneObject.GetOrAddComponent<CanvasGroup>();
        protected override void OnLateFrame() => group.Opacity = Hero.usingDevice && !Hero.driving && !Hero.playerMenuActive ? 0 : 1;
    }
}
