using static Engine.Synth;

namespace Game.Content;

/// <summary>All skills at a glance, in three columns; what the selected one does and costs stands beside them.</summary>
static class SkillScreen
{
    const float ColumnWidth = 300, ColumnHeight = 560, RowHeight = 122, DiscSize = 84, DetailsWidth = 440;

    static readonly Vector2 upperLeft = new(0, 1), left = new(0, 0.5f);
    static readonly AudioClip learned = Make("Skill Learned", 0.8f, static time =>
        Triangle(time * (time < 0.1f ? 587 : 880)) * Decay(time % 0.1f + MathF.Max(0, time - 0.2f), 0.2f), 0.4f);
    static readonly AudioClip refused = Make("Skill Refused", 0.3f, static time => Triangle(time * 196) * Decay(time, 0.09f), 0.35f);

    public static void AddTo(Character player, Hud hud)
    {
        var growth = player.Hub.mainPlayerExperienceSystem;
        var skills = growth.GetComponent<playerSkillsUISystem>();
        GameMenu.Register(player, "Experience System", growth, static growth => growth.openOrCloseExperienceMenu(false), timeScale: 0);
        growth.GetComponent<GrowthFeature.OnlyInFreeMode>().Button =
            PauseScreen.AddButton(player, "Skills", growth, static growth => growth.inputOpenOrCloseObjectiveMenu());

        var screen = GameMenu.Screen(hud, "Skills");
        growth.experienceMenuObject = screen.SceneObject;
        growth.eventOnExperienceMenuOpened.Bind(player.Hub.mainPlayerSkillsSystem, static skills => Skills.OpenWays(skills));
        growth.eventOnExperienceMenuOpened.Bind(skills, static skills => skills.openOrCloseSkillsMenu(true));
        growth.eventOnExperienceMenuClosed.Bind(skills, static skills => skills.openOrCloseSkillsMenu(false));

        var window = GameMenu.Window(screen, "Skills", new(ColumnWidth * 3 + DetailsWidth + 130, ColumnHeight + 230));

        skills.playerSkillsManager = player.Hub.mainPlayerSkillsSystem;
        skills.playerExperienceManager = growth;
        skills.useDoublePressToShowIncreaseSkillButtonEnabled = false;
        for (var i = 0; i < Skills.Columns.Length; i++) AddColumn(skills, window, i);
        screen.GetComponent<HoldsFocus>().Home = skills.skillUICategoryInfoList[0].skillUIInfoList[0].mainSkillSlotPanel.Transform;
        AddDetails(skills, window);
        skills.assignSkillsToSlots();
        // the selected one is always offered
        foreach (var moment in new[] { skills.eventOnSkillMenuOpened, skills.eventOnSkillPointsUsed, skills.eventOnNotEnoughSkillPoints })
            moment.Bind(skills, static skills => skills.checkSkillPressed(skills.currentSkillSlotPanelInfo.skillSlot));

        AddNumbers(growth, player.Hub, window);
        var corner = Interface.Rectangle("Corner", window).Pin(new(1, 1), new(0, 84), ExperienceHud.BarSize);
        growth.experienceSliderPanelPositionInsideMenu = Interface.Rectangle("Bar Place", corner, ExperienceHud.BarSize);

        var close = Interface.Button("Close", window, default);
        close.RectTransform.Pin(new(1, 0), Vector2.Zero, new(200, Theme.RowHeight));
        close.OnClick.Bind(growth, static growth => growth.openOrCloseExperienceMenu(false));
        var voice = skills.SceneObject.GetComponent<AudioSource>();
        skills.eventOnSkillPointsUsed.Bind(voice, static voice => voice.PlayOneShot(learned));
        skills.eventOnNotEnoughSkillPoints.Bind(voice, static voice => voice.PlayOneShot(refused));
    }

    /// <summary>How strong he is by now.</summary>
    static void AddNumbers(playerExperienceSystem growth, playerComponentsManager hub, RectTransform window)
    {
        var shown = new[]
        {
            growth.totalExperiencePointsName, growth.totalExperienceAmountName, hub.mainHealth.maxHealthStatName,
            hub.mainGrabObjects.strengthAmountStatName, ErrandsFeature.Persuasion,
        };
        for (var i = 0; i < shown.Length; i++)
        {
            const float width = 186;
            var number = Interface.Text("", window, default, Theme.Body, TextAnchor.UpperLeft);
            number.RectTransform.Pin(default, new(i * width, 30), new(width, 34));
            number.Bold = true;
            number.Color = Theme.Accent;
            number.AsWritten = true;
            var name = Interface.Text(shown[i], window, default, Theme.Small, TextAnchor.LowerLeft);
            name.RectTransform.Pin(default, new(i * width, 0), new(width, 28));
            name.Color = Theme.QuietInk;
            growth.statUIInfoList.Add(new() { Name = shown[i], statAmountText = number });
        }
    }

    // ---- the columns

    static void AddColumn(playerSkillsUISystem screen, RectTransform window, int index)
    {
        var (name, column) = Skills.Columns[index];
        var place = Interface.Rectangle(name, window).Pin(upperLeft, new(index * (ColumnWidth + 16), 0), new(ColumnWidth, ColumnHeight));
        place.Plate(Theme.Surface.WithAlpha(0.4f), Theme.Radius);
        var selected = Interface.Rectangle("Selected", place).Stretch().Plate(Theme.Accent.WithAlpha(0.7f), Theme.Radius, border: 2);
        var heading = Interface.Button(name, place, default);
        heading.RectTransform.Pin(upperLeft, new(8, -10), new(ColumnWidth - 16, 46)); // arrow keys go by the same corner of all
        heading.OnClick.Bind(screen, heading.SceneObject, static (screen, button) => screen.checkSkillCategoryPressed(button));

        var category = new playerSkillsUISystem.skillUICategoryInfo
        {
            Name = name, categorySlot = heading.SceneObject, categorySkillPanel = selected.SceneObject,
        };
        for (var i = 0; i < column.Length; i++)
        {
            var down = -66 - i * RowHeight;
            if (i > 0)
                Interface.Rectangle("Way", place).Pin(upperLeft, new(18 + DiscSize / 2 - 2, down + RowHeight - DiscSize - 12),
                    new(4, RowHeight - DiscSize + 2)).Plate(Theme.QuietInk.WithAlpha(0.6f));
            category.skillUIInfoList.Add(new()
            {
                Name = column[i].Name,
                mainSkillSlotPanel = AddSlot(screen, place, column[i], down),
                unlockOtherSkillSlots = i + 1 < column.Length,
                skillNameListToUnlock = i + 1 < column.Length ? [column[i + 1].Name] : [],
            });
        }
        screen.skillUICategoryInfoList.Add(category);
    }

    static skillSlotPanel AddSlot(playerSkillsUISystem screen, RectTransform column, Skills.Skill skill, float down)
    {
        var slot = Interface.Rectangle(skill.Name, column).Pin(upperLeft, new(8, down), new(ColumnWidth - 16, DiscSize + 20));
        var panel = slot.SceneObject.AddComponent<skillSlotPanel>();
        var parts = panel.mainSkillSlotPanelInfo;
        parts.skillSlot = slot.SceneObject;
        slot.SceneObject.AddComponent<Button>().OnClick
            .Bind(screen, slot.SceneObject, static (screen, slot) => screen.checkSkillPressed(slot));
        parts.slotPressedIcon = Interface.Rectangle("Chosen", slot).Stretch().Plate(Theme.Accent, Theme.Radius, border: 3).SceneObject;

        Disc("Back", Theme.SurfacePressed);
        parts.slotActive = Disc("Learned", Theme.Accent);
        var open = Disc("Open", Theme.Accent, border: 5);
        var icon = Interface.Rectangle("Icon", slot).Pin(left, new(10 + DiscSize * 0.2f, 0), new(DiscSize * 0.6f)).Picture();
        icon.Texture = skill.Icon;
        parts.slotLocked = Disc("Locked", Theme.Panel.WithAlpha(0.72f));

        var name = Interface.Text(skill.Name, slot, default, Theme.Body - 2, TextAnchor.MiddleLeft);
        name.RectTransform.Pin(left, new(DiscSize + 22, 0), new(ColumnWidth - DiscSize - 44, 60));
        name.Bold = true;
        if (skill.Steps > 1)
        {
            parts.slotSkillAmountText = Interface.Text("", slot, default, Theme.Small, TextAnchor.MiddleRight);
            parts.slotSkillAmountText.RectTransform.Pin(new(1, 0.5f), new(-14, 0), new(60, 26));
            parts.slotSkillAmountText.Color = Theme.Accent;
            AddSteps(screen, skill, parts.slotActive);
        }
        else
        {
            parts.slotUnlocked = open;
            open.SetActive(false);
        }
        parts.slotPressedIcon.SetActive(false);
        parts.slotActive.SetActive(false);
        return panel;

        SceneObject Disc(string name, Color color, float border = 0)
        {
            var disc = Widgets.Disc(name, slot, DiscSize, color, border);
            disc.RectTransform.Pin(left, new(10, 0), new(DiscSize));
            return disc.SceneObject;
        }
    }
    static void AddSteps(playerSkillsUISystem screen, Skills.Skill skill, SceneObject disc)
    {
        var steps = disc.AddComponent<Steps>();
        steps.Screen = screen;
        steps.Skill = skill.Name;
        steps.Disc = disc.GetComponent<Image>();
        steps.Disc.Fill = ImageFill.Circle;
    }

    /// <summary>Fills the disc of a skill as far as it is learned.</summary>
    sealed class Steps : Component
    {
        public playerSkillsUISystem Screen;
        public string Skill;
        public Image Disc;

        protected override void OnLateFrame()
        {
            var skill = Screen.playerSkillsManager.getSkillInfoByName(Skill);
            Disc.FillAmount = (float)skill.stepsBought / skill.skillLevelInfoList.Count;
        }
    }

    // ---- the selected skill

    static void AddDetails(playerSkillsUISystem screen, RectTransform window)
    {
        var aside = (ColumnWidth + 16) * Skills.Columns.Length + 20;
        var details = Interface.Rectangle("Details", window).Pin(upperLeft, new(aside, -10), new(DetailsWidth, 0));
        details.Stack(spacing: 16);
        screen.skillNameText = Widgets.Paragraph("", details, Theme.Heading);
        screen.skillDescriptionText = Widgets.Paragraph("", details, Theme.Body);
        var price = Widgets.Paragraph("", details, Theme.Body);
        screen.skillNameText.Bold = true;
        var clerk = details.SceneObject.AddComponent<Clerk>();
        clerk.Screen = screen;
        clerk.Line = price;

        var learn = Interface.Button("Learn", window, default, primary: true);
        learn.RectTransform.Pin(upperLeft, new(aside, -330), new(DetailsWidth, Theme.RowHeight + 8));
        learn.OnClick.Bind(screen, static screen => screen.confirmUseSkillPointsOnCurrentSkillSlot());
        screen.confirmUseSkillPointsPanel = learn.SceneObject;
        learn.SceneObject.SetActive(false);
        clerk.Learn = learn;
    }

    /// <summary>Says what the selected skill costs, or why it cannot be had, and marks its column.</summary>
    sealed class Clerk : Component
    {
        public playerSkillsUISystem Screen;
        public Text Line;
        public Button Learn;

        protected override void OnLateFrame()
        {
            var (skill, points) = (Screen.currentSkillInfo, Screen.playerExperienceManager.getSkillPointsAmount());
            if (skill == null) return;
            foreach (var category in Screen.skillUICategoryInfoList)
                category.categorySkillPanel.SetActive(category == Screen.currentSkillUICategoryInfo);
            Learn.Interactable = skill.skillUnlocked && !skill.skillComplete && points >= skill.cost;
            (Line.Content, Line.Color) =
                skill.skillComplete ? ("You know it all.", Theme.Good) :
                !skill.skillUnlocked ? ("Learn the one above it first.", Theme.QuietInk) :
                points < skill.cost ? ("You need a skill point. The next level brings one.", Theme.QuietInk) :
                ($"Skill points: {skill.cost} needed, {points} left", Theme.Accent);
        }
    }
}
