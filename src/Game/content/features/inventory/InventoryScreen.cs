/*
 * Builds the bag's menu and keeps it up to date while it is shown. AddTo registers the menu, makes
 * the screen with its InventoryScreen and then adds grid, camera, details, buttons, tabs, examine
 * view and messages, handing the parts to the inventoryManager and its helpers. Order matters: the
 * camera comes before the views that show its picture, and inventoryPanel before the buttons that
 * look up the screen through it. Presses go to the manager, which changes the inventory; OnFrame
 * merely follows the chosen thing with colour, visibility, focus and rotation.
 */
using static Game.Content.BagWidgets;
using static Game.Content.InventoryHud;
using static Game.Content.Widgets;

namespace Game.Content;

/// <summary>The menu: the slots at the left, the chosen thing at the right, the quick slots below.</summary>
public sealed class InventoryScreen : Component
{
    /// <summary>
    /// With the camera's field of view of 15 degrees, about 2 * 3 * tan(7.5°) = 0.79 units of
    /// height are visible at this distance.
    /// </summary>
    public const float ModelDistance = 3;
    const float Cell = 132, DegreesPerSecond = 35;

    public inventoryManager Bag;
    public SceneObject Repair;
    public Text QuickSlot;
    /// <summary>The button lies between others that cost nothing.</summary>
    public SceneObject DiscardQuestion;

    /// <summary>
    /// False when nothing is chosen, when the thing may not go on a quick slot, or when a slot
    /// shows it already. The colour of the button and its press both ask here, so they can't
    /// disagree.
    /// </summary>
    static bool LacksQuickSlot(inventoryManager bag) => bag.currentInventoryObject is { canBePlaceOnQuickAccessSlot: true } thing &&
        !bag.mainInventoryQuickAccessSlotsSystem.quickAccessSlotInfoList.Exists(slot => slot.shows(thing.Name));

    // the game stands still meanwhile
    protected override void OnFrame()
    {
        // The button and its text exist only after AddActions has run, hence the tests before use.
        if (QuickSlot) QuickSlot.Color = LacksQuickSlot(Bag) ? Bag.buttonUsable : Bag.buttonNotUsable;
        if (Repair) Repair.SetActive(Bag.currentInventoryObject is { objectIsBroken: true });
        // "Equip", "Unequip" and "Repair" go as they are pressed: the focus stays with the thing
        var (selected, thing) = (UISystem.Selected, Bag.currentInventoryObject);
        // A button that has just been hidden can't keep the focus, so it passes to the slot of the
        // chosen thing. With nothing chosen it is left where it is.
        if (selected && !selected.ActiveInHierarchy && thing is not null && thing.button)
            UISystem.Selected = thing.button.SceneObject;
        // Needs the unscaled time, as the menu is registered with a time scale of 0 and the scaled
        // step would be zero. While a thing is examined, the player turns it himself.
        if (Bag && Bag.objectInCamera && !Bag.examiningObject)
            Bag.objectInCamera.Transform.RotateAround(Bag.lookObjectsPosition.Position, Vector3.Up, DegreesPerSecond * Time.UnscaledDelta);
    }

    /// <summary>
    /// Merely opens the question; the discarding hangs on its answer. Things marked by
    /// Catalog.Needed get no question at all.
    /// </summary>
    void AskToDiscard()
    {
        if (Bag.currentInventoryObject is { canBeDiscarded: true }) DiscardQuestion.SetActive(true);
    }

    internal static void AddTo(Character player, Hud hud)
    {
        var bag = player.Hub.mainInventoryManager;
        GameMenu.Register(player, inventoryManager.menuName, bag, static bag => bag.openOrCloseInventory(false), timeScale: 0);
        var screen = GameMenu.Screen(hud, "Inventory");
        // Has to be set before AddActions, which finds the InventoryScreen through this panel.
        bag.inventoryPanel = screen.SceneObject;
        screen.SceneObject.AddComponent<InventoryScreen>().Bag = bag;

        var window = GameMenu.Window(screen, "Inventory", new(1560, 960));
        AddGrid(bag, window);
        AddCamera(player, bag);
        AddDetails(bag, window);
        AddActions(bag, window);
        AddCategories(bag, window);
        Add(window, "Close", UpperRight, new(0, 84), bag, static bag => bag.openOrCloseInventory(false));
        AddExamineView(bag, screen);
        AddMessages(bag, hud);

        var bar = bag.mainInventoryQuickAccessSlotsSystem;
        // The counterpart of the room that InventoryHud gave the bar for play. It has no size and
        // serves as a point near the window's lower edge.
        bar.quickAccessSlotsParentOnInventory = Interface.Rectangle("Quick Slot Room", window).Pin(new(0.5f, 0), new(0, 48), Vector2.Zero);
        bar.quickAccessSlotToMove = Hidden(Picture(screen, 110));
    }

    static void AddGrid(inventoryManager bag, RectTransform window)
    {
        // Wide enough for six cells with a gap after each; the height is left at zero, as the rows
        // come from the layout.
        var grid = Interface.Rectangle("Slots", window).Pin(UpperLeft, new(0, -66), new(6 * (Cell + Theme.Gap), 0));
        grid.SceneObject.AddComponent<GridLayout>().CellSize = new(Cell);
        window.GetComponentInParent<HoldsFocus>().Home = grid;
        var widget = Slot(grid, Cell);
        // The widget is a template, so the press finds its bag by way of the parents and needs no
        // reference that would have to be set on every slot.
        widget.button.OnClick.Bind(widget, static widget =>
            widget.GetComponentInParent<InventoryScreen>().Bag.getPressedButton(widget.button));
        bag.inventoryListContent = grid.SceneObject;
        bag.objectIcon = widget.SceneObject;
        bag.showObjectAmountIfEqualOne = false;

        var weight = bag.mainInventoryWeightManager;
        weight.totalInventoryWeightText = Label(window, UpperLeft, new(0, -648), new(220, 34), Theme.Body);
        weight.totalInventoryWeightSlider = Bar("Weight", window, Theme.Accent);
        weight.totalInventoryWeightSlider.RectTransform.Pin(UpperLeft, new(220, -660), new(632, 10));
    }

    static void AddCamera(Character player, inventoryManager bag)
    {
        var camera = bag.inventoryCamera = player.AddBeside<Camera>("Inventory Camera");
        // high above the shadows of the city
        camera.Transform.LocalPosition = new(0, 400, 0);
        camera.Enabled = false;
        // Square like both views that show it, 304 in the menu and 760 when examining, so the
        // thing isn't distorted.
        camera.Target = new(640, 640);
        // The shift turns the number of the layer into its bit, so the camera draws that one layer
        // and nothing of the city.
        camera.CullingMask = 1 << GameLayers.Examine;
        camera.Clear = CameraClear.Color;
        camera.Background = Theme.SurfaceHover;
        camera.FieldOfView = 15;
        camera.FarPlane = 30;
        // A child of the camera, so it keeps its place before the lens wherever the camera goes.
        bag.lookObjectsPosition = new SceneObject("Model Place", camera.Transform) { Layer = GameLayers.Examine }.Transform;
        bag.lookObjectsPosition.LocalPosition = new(0, 0, ModelDistance);
        bag.zoomSpeed = 60;
        bag.rotationSpeed = 200;
        bag.extraCameraFovOnExamineObjects = 0;
        bag.placeObjectInCameraSpeed = 25;
        bag.numberOfRotationsObjectInCamera = 1;
        bag.placeObjectInCameraRotationSpeed = 1.5f;
    }

    /// <summary>
    /// The bag is both the source of the picture and the receiver of the presses: holding the view
    /// turns the thing, letting go ends it.
    /// </summary>
    static RawImage ModelView(inventoryManager bag, Transform parent, Vector2 corner, Vector2 offset, float size) =>
        View(bag, parent, corner, offset, size, bag, static bag => bag.enableObjectRotation(), static bag => bag.disableObjectRotation());

    static void AddDetails(inventoryManager bag, RectTransform window)
    {
        // Centres the picture over the texts below, which are 564 wide: (564 - 304) / 2 = 130.
        bag.objectImage = ModelView(bag, window, UpperRight, new(-130, 0), 304);
        bag.currentObjectName = Label(window, UpperRight, new(0, -312), new(564, 46), Theme.Heading);
        bag.currentObjectInfo = Label(window, UpperRight, new(0, -360), new(564, 90), 24);
        var weight = bag.mainInventoryWeightManager;
        weight.currentObjectWeightText = Label(window, UpperRight, new(0, -452), new(564, 30), 22);
        // Text and panel are the same object, so hiding the panel hides the line of text.
        weight.currentInventoryObjectWeightPanel = weight.currentObjectWeightText.SceneObject;
    }

    static void AddActions(inventoryManager bag, RectTransform window)
    {
        // Action returns the text of its button, so these two colours are meant for the lettering
        // and not for the plate behind it.
        bag.buttonUsable = Theme.Ink;
        bag.buttonNotUsable = Theme.Ink.WithAlpha(0.25f);
        bag.useButtonImage = Action("Use", 0, static bag => bag.useCurrentObjectByButton(bag.numberOfObjectsToUseMenuPosition));
        bag.equipButtonImage = Action("Equip", 1, static bag =>
        {
            // or the bag would let go of it, and it couldn't be mended at once
            if (bag.currentInventoryObject is { objectIsBroken: false }) bag.equipCurrentObject();
        });
        // Shares its place with "Equip", so just one of the two may be visible at a time.
        bag.unequipButtonImage = Action("Unequip", 1, static bag => bag.unEquipCurrentObject());
        // The text lies directly in its button, so its parent is the whole button, which can then
        // be shown or hidden.
        bag.equipButton = bag.equipButtonImage.Transform.Parent.SceneObject;
        bag.unequipButton = bag.unequipButtonImage.Transform.Parent.SceneObject;
        // Works as a switch: a second press leaves combining again, and the hint appears only on
        // entering it.
        bag.combineButtonImage = Action("Combine", 2, static bag =>
        {
            bag.setCombiningObjectsState(!bag.combiningObjects);
            if (bag.combiningObjects) bag.showObjectMessage("Now choose what it goes together with", bag.usedObjectMessageTime);
        });
        bag.dropButtonImage = Action("Drop", 3, static bag => bag.dropCurrentObject(bag.numberOfObjectsToDropMenuPosition));
        bag.dropAllUnitsObjectButtonImage = Action("Drop all", 4, static bag => bag.dropAllUnitsObjectAtOnce());
        var screen = bag.inventoryPanel.GetComponent<InventoryScreen>();
        bag.discardButtonImage = Action("Discard", 5, static bag => bag.inventoryPanel.GetComponent<InventoryScreen>().AskToDiscard());
        screen.DiscardQuestion =
            Cards.Question(screen.SceneObject, "Throw it away?", "Discard", bag, static bag => bag.discardCurrentObject());
        bag.examineButtonImage = Action("Examine", 6, static bag => bag.examineCurrentObject(true));
        // The condition is tested again here, because a faded button can still be pressed.
        screen.QuickSlot = Action("Quick slot", 7, static bag =>
        {
            if (LacksQuickSlot(bag)) bag.setOnQuickSlotsCurrentObjectDirectly();
        });
        // Place 11 is the right column of the fourth row. The whole button is kept, since OnFrame
        // shows it just for broken things.
        screen.Repair = Action("Repair", 11, static bag =>
            bag.GetComponent<playerComponentsManager>().mainCraftingSystem.repairCurrentObjectSelectedOnInventoryMenu())
            .Transform.Parent.SceneObject;

        // how many: in the free place among the buttons. The bag tells use and drop apart by where it is, so one lies a little lower
        RectTransform FreePlace(string name, float lower = 0) =>
            Interface.Rectangle(name, window).Pin(UpperRight, PlaceOf(8) - new Vector2(0, lower), ButtonSize);
        bag.numberOfObjectsToUseMenuPosition = FreePlace("At Use");
        bag.numberOfObjectsToDropMenuPosition = FreePlace("At Drop", lower: 1);
        var selector = bag.numberOfObjectsToUseMenuRectTransform = FreePlace("How Many");
        selector.Plate(Theme.SurfacePressed, Theme.Radius).PointerTarget = true;
        bag.activeNumberOfObjectsToUseMenu = true;
        // One selector serves use and drop: it is hidden at first, and the two places above mark
        // where it can appear.
        bag.numberOfObjectsToUseMenu = Hidden(selector);
        bag.numberOfObjectsToUseText = Caption("1", selector, Theme.Body);
        Add(selector, "-", new(0, 0.5f), default, bag, static bag => bag.removeObjectToUse()).RectTransform.SizeDelta = new(60, 54);
        Add(selector, "+", new(1, 0.5f), default, bag, static bag => bag.addObjectToUse()).RectTransform.SizeDelta = new(60, 54);

        // Three to a row, counted from the right edge, with whole-number division for the row.
        // Place 7 gives (1 - 2) * 192 = -192 and -494 - 2 * 64 = -622.
        static Vector2 PlaceOf(int place) => new((place % 3 - 2) * 192, -494 - place / 3 * 64);
        Text Action(string label, int place, Action<inventoryManager> call) =>
            Add(window, label, UpperRight, PlaceOf(place), bag, call).GetComponentInChildren<Text>();
    }

    static void AddCategories(inventoryManager bag, RectTransform window)
    {
        var filter = bag.SceneObject.AddComponent<playerInventoryCategoriesListManager>();
        filter.mainInventoryManager = bag;
        filter.categorySelectedIconColor = Theme.Accent;
        filter.categorUnSelectedIconColor = Color.Clear;
        // Each opening starts without a category, whichever was chosen before.
        bag.eventOnInventoryOpened.Bind(filter, static filter => filter.disableCategoryListPanel());
        // things move up when one goes, also from other categories into the slots that are shown
        bag.eventOnInventoryListChange.Bind(filter, static filter =>
        {
            // Choosing the shown category again applies its filter to the changed list. With no
            // tab selected there is nothing to filter.
            if (filter.categoryInfoList.Find(static tab => tab.categorySelected) is { } shown) filter.selectInventoryCategory(shown.Name);
        });
        Add(window, "All", UpperLeft, default, filter, static filter => filter.disableCategoryListPanel()).RectTransform.SizeDelta =
            new(84, 54);
        // These must be the names under which the catalog files its things; a new category needs
        // its entry here to get a tab.
        string[] names =
        [
            Catalog.Firearms, Catalog.MeleeWeapons, Catalog.Ammunition, Catalog.Supplies, Catalog.Materials, Catalog.Devices,
                Catalog.Clothes,
        ];
        // The tabs share the width of the grid that remains after the first 96, which belong to
        // "All": 84 for the button and 12 of space.
        var step = (6 * (Cell + Theme.Gap) - 96) / names.Length;
        foreach (var (i, name) in names.Index())
        {
            var tab = Interface.Button(name, window, ButtonSize);
            tab.RectTransform.Pin(UpperLeft, new(96 + i * step, 0), ButtonSize with { X = step - Theme.Gap });
            tab.GetComponentInChildren<Text>().FontSize = Theme.Small;
            tab.OnClick.Bind(filter, name, static (filter, name) => filter.selectInventoryCategory(name));
            // Invisible until the filter gives it the colour for a selected tab.
            var rim = tab.RectTransform.Plate(Color.Clear, Theme.Radius, border: 3);
            filter.categoryInfoList.Add(new() { Name = name, categoryButtonIcon = rim });
        }
    }

    static void AddExamineView(inventoryManager bag, RectTransform screen)
    {
        var cover = Interface.Rectangle("Examine View", screen).Stretch();
        // Made opaque and a target for the pointer, so the menu beneath neither shows through nor
        // takes the presses.
        cover.Plate(Theme.Panel.WithAlpha(1)).PointerTarget = true;
        cover.SceneObject.AddComponent<HoldsFocus>().LeavesStick = true; // it turns the thing
        bag.examineObjectPanel = Hidden(cover);
        ModelView(bag, cover, Middle, new(-300, 0), 760);
        bag.examineObjectName = Label(cover, Middle, new(400, 300), new(540, 50), Theme.Heading);
        bag.examineObjectDescription = Label(cover, Middle, new(400, 110), new(540, 300), Theme.Body);
        Add(cover, "Back", Middle, new(220, -340), bag, static bag => bag.examineCurrentObject(false));
        // Starts hidden, as it confirms a pickup that is examined before it is stored; a thing
        // already in the bag needs no such step.
        bag.takeObjectInExaminePanelButton =
            Hidden(Add(cover, "Keep", Middle, new(420, -340), bag, static bag => bag.confirmToPickCurrentObjectInExaminingPanel()));
        Zoom("+", 220, static (bag, held) => bag.inputSetZoomInState(held));
        Zoom("-", 420, static (bag, held) => bag.inputSetZoomOutState(held));

        // One callback serves both ends of the press: it gets true when the button goes down and
        // false when it is let go, so the zoom lasts as long as the hold.
        void Zoom(string label, float x, Action<inventoryManager, bool> call)
        {
            var button = Interface.Button(label, cover, ButtonSize).RectTransform.Pin(Middle, new(x, -270), ButtonSize);
            var pointer = button.SceneObject.AddComponent<PointerEvents>();
            pointer.OnPress.Bind(bag, true, call);
            pointer.OnRelease.Bind(bag, false, call);
        }
    }

    /// <summary>Above the menu, and seen without it as well.</summary>
    static void AddMessages(inventoryManager bag, Hud hud)
    {
        // A canvas of its own, one step above the menus, so the messages don't depend on the bag's
        // panel being open.
        var canvas = hud.Screen("Inventory Messages", SortOrders.GameMenus + 1).Transform;
        bag.usedObjectMessage = Line("", -100);
        bag.fullInventoryMessage = Line("You can't carry any more", -156);
        // Using and combining write to the same line, so their messages can't lie on top of each
        // other.
        bag.combinedObjectMessage = bag.usedObjectMessage;
        bag.usedObjectMessageTime = 2;
        bag.combineObjectMessageTime = 2;

        // The lines are 48 high and start 56 apart, at -100 and -156, so both fit on the screen at
        // once with 8 between them.
        SceneObject Line(string text, float y)
        {
            var line = Interface.Rectangle("Message", canvas).Pin(new(0.5f, 1), new(0, y), new(600, 48));
            line.Plate(Theme.SurfacePressed, 24);
            line.Hug(Caption(text, line, Theme.Body), new(Theme.Margin, 9));
            return Hidden(line);
        }
    }
}
