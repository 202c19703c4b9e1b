using static Game.Content.BagWidgets;
using static Game.Content.Widgets;

namespace Game.Content;

/// <summary>At the left recipes or one's own things, at the right the chosen one and what it takes, and below the jobs under way.</summary>
static class CraftingScreen
{
    const string Name = "Crafting System Menu";
    const float ListWidth = 700, ListHeight = 610, RowHeight = 84, DetailWidth = 680;

    /// <summary>The game goes on meanwhile, or jobs and machines would stand still.</summary>
    public static void Open(playerComponentsManager player) => player.mainPauseManager.openPlayerOpenMenuByName(Name);

    public static void AddTo(Character player, Hud hud)
    {
        var menu = GameMenu.AddPanel<craftingUISystem>(player, hud, Name, timeScale: 1);
        menu.craftingBlueprintInfoTemplateDataList = Recipes.All.craftingBlueprintInfoTemplateDataList;
        menu.repairObjectsOnlyIfFullyBroken = false;
        menu.spawnObjectButtonsEnabled = false; // each when it is needed

        var window = GameMenu.Window(menu.menuPanelObject.Transform, "Workshop", new(1560, 960));
        AddLists(menu, window);
        AddTabs(menu, window);
        AddDetails(menu, window);
        AddStats(menu, window);
        AddJobs(menu, window);
        Add(window, "Close", UpperRight, new(0, 84), menu, static menu => menu.openOrCloseMenuFromTouch());
        AddMessages(menu, player.Hub.mainInventoryManager);
        AddWayFromBag(player);
    }

    static void AddWayFromBag(Character player)
    {
        var bag = player.Hub.mainInventoryManager;
        var close = bag.inventoryPanel.GetComponentsInChildren<Button>(includeInactive: true)
            .First(static button => button.Name == "Close");
        Add(close.Transform.Parent, "Workshop", UpperRight, new(-192, 84), bag, static bag =>
        {
            bag.openOrCloseInventory(false);
            Open(bag.GetComponent<playerComponentsManager>());
        });
    }

    // ---- the lists

    static void AddLists(craftingUISystem menu, RectTransform window)
    {
        var lists = window.GetComponentInParent<HoldsFocus>().Home = Interface.Rectangle("Lists", window).Stretch();
        var (recipes, things) = (List("Recipes"), List("Things"));
        menu.craftingButtonInfoPanelList = recipes.Content.SceneObject;
        menu.inventoryPanelList = things.Content.SceneObject;
        menu.craftingButtonInfoPrefab = Row(recipes.Content);
        menu.inventoryPanelListElementPrefab = Row(things.Content);

        var ownThings = Toggle("My things", 192, static menu => menu.showInventoryList());
        var known = Toggle("Recipes", 0, static menu => menu.showBlueprintList());
        foreach (var (i, part) in new Component[] { things, ownThings, recipes, known }.Index())
        {
            menu.eventOnShowInventoryList.Bind(part, i < 2, static (part, on) => part.SceneObject.SetActive(on));
            menu.eventOnShowBlueprintList.Bind(part, i >= 2, static (part, on) => part.SceneObject.SetActive(on));
        }

        ScrollView List(string name)
        {
            var list = Interface.ScrollList(name, lists, new(ListWidth, ListHeight));
            ((RectTransform)list.Transform).Pin(UpperLeft, new(0, -72), new(ListWidth, ListHeight));
            list.BeginAtTheTop();
            return list;
        }

        Image Toggle(string label, float x, Action<craftingUISystem> call) => Interface
            .Rectangle("Chosen", Add(window, label, UpperLeft, new(x, 0), menu, call).Transform)
            .Stretch().Plate(Theme.Accent, Theme.Radius, 4);
    }

    /// <summary>The template of a line that can be chosen.</summary>
    static SceneObject Row(RectTransform list)
    {
        var button = Interface.Button("", list, new(ListWidth - Theme.Margin, RowHeight));
        var row = Line(button.RectTransform, RowHeight, withText: true);
        row.buttonGameObject = button.SceneObject;
        button.OnClick.Bind(button, static button =>
        {
            var menu = button.GetComponentInParent<craftingUISystem>();
            menu.checkButtonPressed(button.SceneObject);
            var make = Array.Find(menu.menuPanelObject.GetComponentsInChildren<Button>(), static other => other.Name == "Make");
            HoldsFocus.LeadOn(make ? make.SceneObject : null);
        });
        return Hidden(button);
    }

    /// <summary>Picture, name and number; what can't be had is shaded.</summary>
    static craftingObjectButtonInfo Line(RectTransform place, float height, bool withText)
    {
        var line = place.SceneObject.AddComponent<craftingObjectButtonInfo>();
        var size = height - 16;
        line.objectImage = InventoryHud.Picture(place, size);
        line.objectImage.RectTransform.Pin(new(0, 0.5f), new(10, 0), new(size));
        line.objectNameText = Words(new(size + 26, withText ? height * 0.18f : 0), Theme.Body - 2, Theme.Ink);
        if (withText)
        {
            line.objectInformationText = Words(new(size + 26, -height * 0.2f), Theme.Small - 3, Theme.QuietInk);
            line.objectInformationText.Bold = false;
        }
        line.amountAvailableToCreateText = Caption("", place, Theme.Body, TextAnchor.MiddleRight);
        line.amountAvailableToCreateText.RectTransform.Pin(new(1, 0.5f), new(-16, withText ? height * 0.18f : 0), new(120, 36));
        line.amountAvailableToCreateText.Color = Theme.Accent;
        var shade = Interface.Rectangle("Missing", place).Stretch();
        shade.Plate(Theme.Panel.WithAlpha(0.3f), Theme.Radius);
        shade.Plate(Theme.Danger.WithAlpha(0.6f), Theme.Radius, border: 2);
        line.buttonNotAvailableAmountPanel = Hidden(shade);
        return line;

        Text Words(Vector2 offset, int size, Color color)
        {
            var text = Caption("", place, size, TextAnchor.MiddleLeft);
            text.RectTransform.Pin(new(0, 0.5f), offset, new(place.Size.X - offset.X - 20, size * 1.5f));
            text.Color = color;
            return text;
        }
    }

    static void AddTabs(craftingUISystem menu, RectTransform window)
    {
        var group = new craftingUISystem.panelCategoryInfo { Name = "Kinds" };
        menu.panelCategoryInfoList.Add(group);
        foreach (var (i, name) in new[] { "All", Catalog.Supplies, Catalog.Devices, Catalog.Clothes }.Index())
        {
            var tab = Interface.Button(name, window, new(78, 54));
            tab.RectTransform.Pin(UpperLeft, new(384 + i * 81, 0), new(78, 54));
            tab.GetComponentInChildren<Text>().FontSize = Theme.Small;
            tab.OnClick.Bind(tab, static tab => tab.GetComponentInParent<craftingUISystem>().openPanelInfo(tab.SceneObject));
            var rim = Interface.Rectangle("Chosen", tab.Transform).Stretch().Plate(Theme.Accent, Theme.Radius, 4);
            group.panelInfoList.Add(new()
            {
                Name = name, showAllCategories = i == 0, panelButton = tab.SceneObject, useEventsOnSelectPanel = true,
            });
            group.panelInfoList[^1].eventOnSelectPanel.Bind(menu, rim, static (menu, rim) =>
            {
                foreach (var other in menu.panelCategoryInfoList[0].panelInfoList)
                    other.panelButton.Transform.FindChild("Chosen").SceneObject.SetActive(false);
                rim.SceneObject.SetActive(true);
            });
        }

        menu.searcherInputField = Interface.InputField("Search", window, new(210, 54));
        menu.searcherInputField.RectTransform.Pin(UpperRight, new(-DetailWidth + 210, 0), new(210, 54));
        menu.searcherInputField.Hint = "Search";
        menu.searcherInputField.OnChange.Bind(menu, static (menu, _) => menu.checkShowAllObjectsByFilter());
    }

    // ---- the chosen thing

    static void AddDetails(craftingUISystem menu, RectTransform window)
    {
        menu.currentObjectSelectedImage = InventoryHud.Picture(window, 130);
        menu.currentObjectSelectedImage.RectTransform.Pin(UpperRight, new(130 - DetailWidth, -72), new(130));
        menu.currentObjectNameText = Label(window, UpperRight, new(0, -72), new(DetailWidth - 150, 46), Theme.Heading);
        menu.currentObjectDescriptionText = Label(window, UpperRight, new(0, -122), new(DetailWidth - 150, 80), 24);

        var takes = Label(window, UpperRight, new(0, -216), new(DetailWidth, 34), Theme.Body);
        takes.Content = "It takes";
        var numbers = Caption("needed / yours", takes.Transform, Theme.Body, TextAnchor.MiddleRight);
        numbers.RectTransform.Stretch();
        (menu.hoverBlueprintPanelList, menu.hoverBlueprintPanelListElementPrefab) = Needs("Ingredients", fromTop: 252);

        menu.repairIngredientsPanel = Interface.Rectangle("Repair", window).Stretch().SceneObject;
        Label(menu.repairIngredientsPanel.Transform, UpperRight, new(0, -430), new(DetailWidth, 34), Theme.Body).Content = "To repair it";
        (menu.repairPanelList, menu.repairPanelListElementPrefab) =
            Needs("Repair Ingredients", fromTop: 466, menu.repairIngredientsPanel.Transform);

        var count = Interface.Rectangle("How Many", window).Pin(UpperRight, new(-DetailWidth + ButtonSize.X, -566), ButtonSize);
        count.Plate(Theme.SurfacePressed, Theme.Radius);
        menu.currentAmountOfObjectsSelectedText = Caption("1", count, Theme.Body);
        foreach (var (label, side, more) in new[] { ("-", 0, false), ("+", 1, true) })
        {
            var button = Interface.Button(label, count, new(60, ButtonSize.Y));
            button.RectTransform.Pin(new(side, 0.5f), default, new(60, ButtonSize.Y));
            button.OnClick.Bind(menu, more, static (menu, more) => menu.increaseOrDecreaseAmountToCreate(more));
        }
        var make = Interface.Button("Make", window, default, primary: true);
        make.RectTransform.Pin(UpperRight, new(0, -560), new(DetailWidth - ButtonSize.X - 12, 64));
        make.OnClick.Bind(menu, static menu => menu.confirmToCreate());
        foreach (var part in new Component[] { takes, count, make })
        {
            menu.eventOnShowBlueprintList.Bind(part, static part => part.SceneObject.SetActive(true));
            menu.eventOnShowInventoryList.Bind(part, static part => part.SceneObject.SetActive(false));
        }

        menu.placeObjectButton = Action("Put up", 0, static menu =>
        {
            if (menu.mainCraftingSystem.mainCraftingPlacementSystem.isPlacementActivePaused())
                menu.mainCraftingSystem.mainInventorymanager.showObjectMessage(BuildMode.Forbidden, 2);
            else menu.setPlacementActiveState(true);
        });
        menu.repairButton = Action("Repair", 1, static menu => menu.repairObject());
        menu.disassembleButton = Action("Take apart", 2, static menu => menu.disassembleObject());

        SceneObject Action(string label, int place, Action<craftingUISystem> call)
        {
            var button = Add(window, label, UpperRight, new(place * 230 - 460, -636), menu, call);
            button.RectTransform.Size = new(220, 54);
            return Hidden(button);
        }

        (SceneObject List, SceneObject Template) Needs(string name, float fromTop, Transform parent = null)
        {
            var list = Interface.Rectangle(name, parent ? parent : window).Pin(UpperRight, new(0, -fromTop), new(DetailWidth, 0));
            list.Stack(spacing: 6);
            var place = Interface.Rectangle("Line", list, new(DetailWidth, 70));
            place.Plate(Theme.SurfacePressed, Theme.Radius);
            Line(place, 70, withText: true);
            return (list.SceneObject, Hidden(place));
        }
    }

    /// <summary>Of a weapon: where recipes tell what they take.</summary>
    static void AddStats(craftingUISystem menu, RectTransform window)
    {
        var button = Add(window, "Stats", UpperRight, new(0, -566), menu, static menu =>
        {
            if (menu.upgradePanelActive) menu.closeUpgradePanel();
            else menu.showUpgradePanel();
        });
        button.RectTransform.Size = new(220, 54);
        menu.upgradeButton = Hidden(button);
        menu.eventOnShowBlueprintList.Bind(menu, static menu => menu.closeUpgradePanel());

        var panel = Interface.Rectangle("Stats", window).Pin(UpperRight, new(0, -216), new(DetailWidth, 0));
        panel.Stack(spacing: 6);
        menu.upgradePanel = menu.objectStatsPanelList = Hidden(panel);

        var place = Interface.Rectangle("Line", panel, new(DetailWidth, 50));
        place.Plate(Theme.SurfacePressed, Theme.Radius);
        var line = place.SceneObject.AddComponent<objectStatButtonInfo>();
        line.statNameText = Caption("", place, Theme.Body - 2, TextAnchor.MiddleLeft);
        line.statNameText.RectTransform.Pin(new(0, 0.5f), new(16, 0), new(330, 40));
        line.statSlider = Bar("Value", place, Theme.Accent);
        line.statSlider.RectTransform.Pin(new(1, 0.5f), new(-100, 0), new(220, 8));
        line.statValueText = Caption("", place, Theme.Body - 2, TextAnchor.MiddleRight);
        line.statValueText.RectTransform.Pin(new(1, 0.5f), new(-16, 0), new(80, 40));
        line.statToggle = Interface.Toggle("Yes", place, new(60, 34));
        line.statToggle.RectTransform.Pin(new(1, 0.5f), new(-16, 0), new(60, 34));
        line.statToggle.Interactable = false;
        menu.objectStatPanelListElementPrefab = Hidden(place);
    }

    static void AddJobs(craftingUISystem menu, RectTransform window)
    {
        var list = Interface.Rectangle("Jobs", window).Pin(UpperLeft, new(0, -ListHeight - 92), new(1400, 64));
        var layout = list.SceneObject.AddComponent<GridLayout>();
        layout.CellSize = new(340, 64);
        menu.craftObjectsInTimePanelList = list.SceneObject;
        var place = Interface.Rectangle("Job", list, new(340, 64));
        place.Plate(Theme.SurfacePressed, Theme.Radius);
        var job = Line(place, 64, withText: false);
        job.objectSlider = Bar("Progress", place, Theme.Accent);
        job.objectSlider.RectTransform.Pin(new(0.5f, 0), new(0, 6), new(320, 5));
        menu.craftObjectsInTimePanelListElementPrefab = Hidden(place);

        var hint = Label(window, UpperLeft, new(0, -ListHeight - 168), new(1400, 34), Theme.Small);
        hint.Content = "More can be made at a crafting bench, on the Building Site or at the Lab. The tinkerer at the Market sells plans.";
        hint.Color = Theme.QuietInk;
    }

    static void AddMessages(craftingUISystem menu, inventoryManager bag)
    {
        menu.messageOnObjectCreated = "Made: -OBJECT--AMOUNT-";
        menu.messageOnObjectStored = "Made, and put into the locker: -OBJECT--AMOUNT-";
        menu.messageOnUnableToCreateObject = "For -OBJECT- you still need: -MISSING-";
        menu.messageOnObjectRepaired = "As good as new: -OBJECT-";
        menu.messageOnUnableToRepairObject = "A repair takes scrap: -OBJECT-";
        menu.messageOnObjectDisassembled = "Taken apart: -OBJECT-";
        foreach (var told in new[]
        {
            menu.eventOnObjectCreated, menu.eventOnObjectNotCreated, menu.eventOnObjectRepaired, menu.eventOnObjectDisassembled,
        }) told.Bind(bag, static (bag, text) => bag.showObjectMessage(text, 2));
    }
}
