namespace Game.Content;

/// <summary>The bar above somebody, and the numbers that fly off them.</summary>
public static class Overhead
{
    static SceneObject bar, holder, number;

    /// <summary>For anything with health. Enemies and friends built as characters have it already.</summary>
    public static void AddTo(health life, string name, float height)
    {
        var settings = life.settings;
        settings.useHealthSlider = settings.healthBarSliderActiveOnStart = settings.removeHealthBarSliderOnDeath = true;
        settings.enemyHealthSlider = bar ? bar : bar = MakeBar();
        settings.sliderOffset = new(0, height, 0);
        settings.enemyName = settings.allyName = name;
        settings.nameTextColor = Theme.Ink;
        settings.enemySliderColor = Theme.Danger;
        settings.allySliderColor = Theme.Good;

        var numbers = life.damageInScreenManager = life.SceneObject.GetOrAddComponent<damageInScreen>();
        numbers.showScreenInfoEnabled = true;
        numbers.removeDamageInScreenOnDeath = false; // some get up again
        numbers.timeToGatherScratches = 0.4f;
        numbers.iconOffset = new(0, height * 0.8f, 0);
        var hub = life.GetComponent<playerComponentsManager>();
        if (hub) hub.mainDamageInScreen = numbers;
    }

    static SceneObject MakeBar()
    {
        var made = SceneObject.RectangleTemplate("Health Bar");
        var place = (RectTransform)made.Transform;
        place.SizeDelta = new(116, 16);
        place.Plate(Theme.Panel, 8);

        var widgets = made.AddComponent<AIHealtSliderInfo>();
        widgets.healthSlider = Widgets.Bar("Health", place, Theme.Danger);
        widgets.healthSlider.RectTransform.Stretch(3, 3, 3, 3);
        LostShare.AddTo(widgets.healthSlider);
        widgets.shieldSlider = Widgets.Bar("Shield", place, Color.Hex(0x6FA8FF));
        widgets.shieldSlider.RectTransform.Pin(new(0.5f, 0), new(0, -8), new(110, 6));
        widgets.nameText = Widgets.Caption("", place, Theme.Small);
        widgets.nameText.RectTransform.AnchoredPosition = new(0, 22);
        widgets.sliderBackground = place.Plate(Theme.Danger, 8, border: 1.5f);
        made.AddComponent<BarLook>().Widgets = widgets;
        made.AddComponent<BarInCrowd>().Fade = made.AddComponent<CanvasGroup>();
        return made;
    }

    /// <summary>The bar takes the colour of its side, and shows a shield only where there is one.</summary>
    sealed class BarLook : Component
    {
        public AIHealtSliderInfo Widgets;

        protected override void OnLateFrame()
        {
            Widgets.healthSlider.FillColor = Widgets.sliderBackground.Color;
            Widgets.shieldSlider.SceneObject.SetActive(Widgets.shieldSlider.Value > 0);
        }
    }

    // ---- the player's side

    internal static void AddViewer(Character player, Hud hud)
    {
        var menus = player.Hub.mainPauseManager;
        var marks = Interface.Rectangle("Marks", hud.Screen("World Marks", SortOrders.Markers).Transform).Stretch();
        menus.dynamicUIElementsParent = marks.SceneObject;

        var bars = menus.mainPlayerHealthBarManager = menus.SceneObject.AddComponent<playerHealthBarManagementSystem>();
        bars.playerGameObject = player.Body;
        bars.playerControllerManager = player.Controller;
        bars.mainPlayerCamera = player.View;
        bars.layer = bars.layerForFirstPerson = Masks.Scenery;
        bars.distanceToShowSlider = 32;
        var crowd = menus.SceneObject.AddComponent<BarCrowd>();
        crowd.Bars = bars;
        crowd.Room = menus.SceneObject.GetOrAddComponent<screenRoom>();

        var numbers = menus.SceneObject.AddComponent<playerDamageOnScreenInfoSystem>();
        numbers.player = player.Body;
        numbers.mainPlayerCamera = player.View;
        numbers.damageNumberTargetParent = holder ? holder : holder = SceneObject.RectangleTemplate("Damage Numbers");
        numbers.damageNumberText = number ? number : number = MakeNumber();
        numbers.movementSpeed = 170;
        numbers.movementAmount = 110;
        numbers.downMovementAmount = 0.25f;
        numbers.maxRadiusToInstantiate = 55;
        numbers.damageColor = Color.Hex(0xFFD45E);
        numbers.healColor = Theme.Good;

        Group(player, "Pickup Objects Icons");
        Group(player, bars.mainPanelName);
        Group(player, numbers.mainPanelName);
    }

    /// <summary>The parent of marks that follow things in the world, which the framework finds by this name. Menus hide it.</summary>
    public static RectTransform Group(Character player, string name)
    {
        var groups = player.Hub.gameInfoHudManager;
        var known = groups.getHudElementParent(name);
        if (known) return (RectTransform)known.Transform;
        var group = Interface.Rectangle(name, player.Hub.mainPauseManager.dynamicUIElementsParent.Transform).Stretch();
        groups.hudElements.Add(new() { name = name, hudParent = group.SceneObject });
        return group;
    }

    static SceneObject MakeNumber()
    {
        var text = Widgets.Caption("", SceneObject.RectangleTemplate("Damage Number").Transform, Theme.Heading);
        text.SceneObject.AddComponent<Pops>().Text = text;
        return text.SceneObject;
    }

    /// <summary>A number comes large, settles, and fades as it falls.</summary>
    sealed class Pops : Component
    {
        public Text Text;
        float age;

        protected override void OnLateFrame()
        {
            age += Time.Delta;
            Transform.LocalScale = new(Maths.Lerp(1.6f, 1, age / 0.14f));
            Text.Color.A = Maths.InverseLerp(0.8f, 0.55f, age);
        }
    }
}
