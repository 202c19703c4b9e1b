namespace Game.Content;

/// <summary>For developers: any scene of the game, without the way through its menus.</summary>
static class SceneChoice
{
    public const string Name = "Scene Choice";

    const string First = "First", List = "List";

    static readonly Dictionary<string, (string Shows, Color Color)> scenes = new()
    {
        [SceneList.Consent] = ("What the game may note, and the promoted games", Color.Hex(0x5C6B7D)),
        [SceneList.Splash] = ("The title, while advertisements load", Color.Hex(0x37507A)),
        [SceneList.Menu] = ("The main menu", Color.Hex(0x2F7DE1)),
        [SceneList.Gameplay] = ("The city", Color.Hex(0x57A05C)),
        [SceneList.Museum] = ("The museum at night", Color.Hex(0x7A4B46)),
    };

    public static void Build()
    {
        Backdrop.AddPlainCamera();
        var canvas = Interface.Canvas(Name).Transform;
        var root = new SceneObject("Home");
        var home = root.AddComponent<homeMenu>();
        home.mainMenuName = First;

        var first = Page(home, canvas, First, isSubMenu: false);
        Button(first, "Scenes", 60).Bind(home, static home => home.openPauseMenuByName(List));
        Button(first, "Quit", -40).Bind(home, static home => home.confirmExit());
        AddList(root.AddComponent<sceneLoadSystem>(), Page(home, canvas, List, isSubMenu: true));

        home.useInitialUIElementSelected = true;
        home.initialUIElementSelected = first.GetComponentInChildren<Button>(includeInactive: true).SceneObject;
        first.SceneObject.SetActive(true);
        home.submenuInfoList[0].menuOpened = true;
    }

    static RectTransform Page(homeMenu home, Transform canvas, string name, bool isSubMenu)
    {
        var page = Interface.Rectangle(name, canvas).Stretch();
        page.SceneObject.SetActive(false);
        home.submenuInfoList.Add(new() { Name = name, menuGameObject = page.SceneObject, isSubMenu = isSubMenu });
        return page;
    }

    static EventList Button(Transform page, string label, float up)
    {
        var button = Interface.Button(label, page, default, primary: up > 0);
        button.RectTransform.Pin(new(0.5f), new(0, up), new(420, 76));
        return button.OnClick;
    }

    static void AddList(sceneLoadSystem choice, RectTransform page)
    {
        var list = Interface.ScrollList("Scenes", page, default);
        ((RectTransform)list.Transform).Pin(new(0.5f), Vector2.Zero, new(1000, 820));
        choice.sceneLoadMenu = page.SceneObject;
        choice.sceneSlotsParent = list.Content;
        choice.mainScrollRect = list;
        choice.mainScrollbar = list.VerticalBar;
        choice.startingSceneIndex = 0;
        choice.useLoadScreen = true;
        foreach (var (name, (shows, color)) in scenes)
        {
            var picture = new Texture(1, 1) { Pixels = [(byte)(color.R * 255), (byte)(color.G * 255), (byte)(color.B * 255), 255] };
            choice.sceneInfoList.Add(new() { Name = name, sceneDescription = shows, sceneImage = picture });
        }
        choice.setSceneNumberInOrder();

        var button = Interface.Rectangle("Scene Slot", list.Content, new(960, 130)).SceneObject.AddComponent<Button>();
        button.OnClick.Bind(choice, button, static (choice, button) => choice.loadScene(button));
        var parts = button.SceneObject.AddComponent<sceneSlot>().sceneSlotInfo;
        parts.sceneButton = button;
        parts.sceneImage = Interface.Rectangle("Picture", button.Transform).Pin(new(0, 0.5f), new(16, 0), new(174, 98)).Picture();
        parts.sceneNameText = Interface.Text("", button.Transform, default, Theme.Heading - 8);
        parts.sceneNameText.RectTransform.Pin(new(0, 0.5f), new(220, 24), new(700, 50));
        parts.sceneDescriptionText = Interface.Text("", button.Transform, default);
        parts.sceneDescriptionText.RectTransform.Pin(new(0, 0.5f), new(220, -24), new(700, 40));
        choice.sceneSlotPrefab = button.SceneObject;
    }
}
