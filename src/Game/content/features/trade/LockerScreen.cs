using static Game.Content.BagWidgets;
using static Game.Content.Widgets;

namespace Game.Content;

/// <summary>The hero's things at the left, the container's at the right, and between them what is chosen and how many to move.</summary>
static class LockerScreen
{
    const float Cell = 106, SideWidth = 5 * (Cell + Theme.Gap) + Theme.Margin, SideHeight = 660;

    public static void AddTo(Character player, Hud hud)
    {
        var (locker, bag) = (player.Hub.mainInventoryBankUISystem, player.Hub.mainInventoryManager);
        GameMenu.Register(player, "Inventory Bank Manager", locker, static locker => locker.openOrCloseInventoryBankMenuByButton(),
            timeScale: 0);
        var screen = GameMenu.Screen(hud, "Locker");
        locker.inventoryMenu = screen.SceneObject;
        var window = GameMenu.Window(screen, "Locker", new(1600, 960));
        ContainerView.AddTo(screen, window, locker, bag);
        Add(window, "Close", UpperRight, new(0, 84), locker, static locker => locker.openOrCloseInventoryBankMenuByButton());

        locker.timeToDrag = 0.15f;
        locker.useNumberOfElementsWhenIconNotMoved = true;
        var sides = Interface.Rectangle("Sides", window).Stretch();
        screen.GetComponent<HoldsFocus>().Home = sides;
        (locker.playerInventorySlots, locker.playerInventorySlotsContent, locker.playerInventorySlot) =
            Side(sides, UpperLeft, "You", out locker.playerInventoryScrollbar);
        (locker.bankInventorySlots, locker.bankInventorySlotsContent, locker.bankInventorySlot) =
            Side(sides, UpperRight, "Stored", out locker.bankInventoryScrollbar);
        AddMiddle(locker, bag, window);
        locker.slotToMove = Hidden(InventoryHud.Picture(screen, 100));
    }

    static (SceneObject Area, SceneObject Content, SceneObject Slot) Side(RectTransform window, Vector2 corner, string title,
        out Scrollbar bar)
    {
        Label(window, corner, default, new(SideWidth, 40), Theme.Body).Content = title;
        var list = Interface.ScrollList(title, window, new(SideWidth, SideHeight));
        ((RectTransform)list.Transform).Pin(corner, new(0, -48), new(SideWidth, SideHeight));
        bar = list.VerticalBar;
        var grid = Interface.Rectangle("Slots", list.Content, new(SideWidth - Theme.Margin, 0));
        grid.SceneObject.AddComponent<GridLayout>().CellSize = new(Cell);
        var slot = Slot(grid, Cell);
        slot.button.OnClick.Bind(slot.button, static button => ChooseByKey(button));
        return (list.SceneObject, grid.SceneObject, slot.SceneObject);
    }

    /// <summary>A pointer takes hold of things by itself. Keys and gamepad go on to the question how many.</summary>
    static void ChooseByKey(Button button)
    {
        if (!UISystem.IsWalked) return;
        var locker = (inventoryBankUISystem)button.GetComponentInParent<ContainerView>().Screen;
        locker.getPressedButton(button);
        locker.enableNumberOfObjectsToUseMenu();
        UISystem.Selected = locker.numberOfElementsWindow.Transform.FindChild("Move over").SceneObject;
    }

    static void AddMiddle(inventoryBankUISystem locker, inventoryManager bag, RectTransform window)
    {
        var top = new Vector2(0.5f, 1);
        locker.inventoryMenuRenderTexture = View(bag, window, top, new(0, -48), 260, locker,
            static locker => locker.enableObjectRotation(), static locker => locker.disableObjectRotation());

        var count = Interface.Rectangle("How Many", window).Pin(top, new(0, -330), new(260, 256));
        locker.numberOfElementsWindow = count.SceneObject;
        var plate = Interface.Rectangle("Number", count).Pin(top, default, new(260, ButtonSize.Y));
        plate.Plate(Theme.SurfacePressed, Theme.Radius);
        locker.numberOfObjectsToUseText = Caption("1", plate, Theme.Body);
        AddCounters(plate, locker);
        Wide(count, "Move over", -66, static locker => locker.confirmMoveObjects());
        Wide(count, "Move all", -132, static locker => locker.confirmMoveAllObjects());
        Wide(count, "Cancel", -198, static locker => locker.cancelMoveObjects());

        Wide(window, "Take everything", -600, static locker => locker.confirmMoveFullInventoryBankToPlayerInventory());
        locker.menuBackground = Wide(window, "Store everything", -666,
            static locker => locker.confirmMoveFullPlayerInventoryToBankInventory()).SceneObject;

        Button Wide(Transform parent, string label, float y, Action<inventoryBankUISystem> call)
        {
            var button = Add(parent, label, top, new(0, y), locker, call);
            button.RectTransform.SizeDelta = new(260, ButtonSize.Y);
            return button;
        }
    }
}
