using static Game.Content.BagWidgets;
using static Game.Content.Widgets;

namespace Game.Content;

/// <summary>At a vendor's: kinds of goods at the left, the goods with stock and price, and the chosen thing at the right.</summary>
static class ShopScreen
{
    const string NothingToSell = "You have nothing that anybody here would buy";
    const float KindWidth = 230, GoodsWidth = 640, ListHeight = 700, RowHeight = 84;

    public static void AddTo(Character player, Hud hud)
    {
        var (shop, bag) = (player.Hub.mainVendorUISystem, player.Hub.mainInventoryManager);
        GameMenu.Register(player, "Vendor System", shop, static shop => shop.openOrCloseVendorMenuByButton(), timeScale: 0);
        var screen = GameMenu.Screen(hud, "Shop");
        shop.vendorMenu = screen.SceneObject;
        var window = GameMenu.Window(screen, "Shop", new(1560, 960));
        ContainerView.AddTo(screen, window, shop, bag);
        Add(window, "Close", UpperRight, new(0, 84), shop, static shop => shop.openOrCloseVendorMenuByButton());

        shop.currentObjectSelectedPriceExtraText = " $";
        AddModes(shop, window);
        AddKinds(shop, window);
        AddGoods(shop, window);
        AddDetails(shop, bag, window);
        AddRefusals(shop, bag);

        var nothing = Label(window, UpperLeft, new(KindWidth + Theme.Gap, -84), new(GoodsWidth, 50), Theme.Body);
        nothing.Content = NothingToSell;
        nothing.SceneObject.SetActive(false);
        shop.eventOnSetBuyMode.Bind(nothing, static line => line.SceneObject.SetActive(false));
        shop.eventOnSetSellMode.Bind(shop, nothing, static (shop, line) => line.SceneObject.SetActive(shop.vendorInventoryList.Count == 0));
    }

    static void AddModes(vendorUISystem shop, RectTransform window)
    {
        var buy = Add(window, "Buy", UpperLeft, default, shop, static shop => shop.setBuyMode());
        var sell = Add(window, "Sell", UpperLeft, new(192, 0), shop, static shop =>
        {
            shop.setSellMode();
            if (shop.playerInventoryManager.isInventoryEmpty()) shop.playerInventoryManager.showObjectMessage(NothingToSell, 2);
        });
        var (buying, selling) = (Frame(buy), Frame(sell));
        shop.eventOnSetBuyMode.Bind(buying, true, static (frame, on) => frame.SceneObject.SetActive(on));
        shop.eventOnSetBuyMode.Bind(selling, false, static (frame, on) => frame.SceneObject.SetActive(on));
        shop.eventOnSetSellMode.Bind(buying, false, static (frame, on) => frame.SceneObject.SetActive(on));
        shop.eventOnSetSellMode.Bind(selling, true, static (frame, on) => frame.SceneObject.SetActive(on));
        shop.totalMoneyAmountAvailable = Label(window, UpperRight, new(0, 0), new(564, 50), Theme.Heading);
        shop.totalMoneyAmountAvailable.Anchor = TextAnchor.MiddleRight;
        shop.totalMoneyAmountAvailable.Color = Theme.Accent;

        static Image Frame(Button button) => Interface.Rectangle("Chosen", button.Transform).Stretch().Plate(Theme.Accent, Theme.Radius, 4);
    }

    static void AddKinds(vendorUISystem shop, RectTransform window)
    {
        var list = Interface.ScrollList("Kinds", window, new(KindWidth, ListHeight));
        ((RectTransform)list.Transform).Pin(UpperLeft, new(0, -72), new(KindWidth, ListHeight));
        shop.categoryScrollRect = list;
        shop.categorySlotsParent = list.Content.SceneObject;

        var button = Interface.Button("", list.Content, new(KindWidth - Theme.Margin, 60));
        shop.categorySlotPrefab = button.SceneObject;
        var kind = button.SceneObject.AddComponent<vendorCategorySlotPanel>().mainVendorCategorySlotPanelInfo;
        kind.button = button;
        kind.categoryNameText = button.GetComponentInChildren<Text>();
        kind.categoryNameText.FontSize = 22;
        kind.pressedIcon = InventoryHud.Frame("Chosen", button.Transform, Theme.Accent);
        button.OnClick.Bind(button, static button => ContainerView.ShopOf(button).getCategoryPressedButton(button));
    }

    static void AddGoods(vendorUISystem shop, RectTransform window)
    {
        var list = Interface.ScrollList("Goods", window, new(GoodsWidth, ListHeight));
        ((RectTransform)list.Transform).Pin(UpperLeft, new(KindWidth + Theme.Gap, -72), new(GoodsWidth, ListHeight));
        window.GetComponentInParent<HoldsFocus>().Home = list.Content;
        shop.objectScrollRect = list;
        shop.vendorObjectListScrollbar = list.VerticalBar;
        shop.objectSlotsParent = list.Content.SceneObject;

        var button = Interface.Button("", list.Content, new(GoodsWidth - Theme.Margin, RowHeight));
        shop.objectSlotPrefab = button.SceneObject;
        var goods = button.SceneObject.AddComponent<vendorObjectSlotPanel>().mainVendorObjectSlotPanelInfo;
        goods.button = button;
        goods.objectIcon = InventoryHud.Picture(button.Transform, 68);
        goods.objectIcon.RectTransform.Pin(new(0, 0.5f), new(12, 0), new(68));
        goods.objectNameText = Line(new(0, 0.5f), new(96, 16), TextAnchor.MiddleLeft, Theme.Body, Theme.Ink);
        goods.objectAmountAvailableText = Line(new(0, 0.5f), new(96, -18), TextAnchor.MiddleLeft, Theme.Small, Theme.QuietInk);
        goods.objectPriceText = Line(new(1, 0.5f), new(-18, 16), TextAnchor.MiddleRight, Theme.Body, Theme.Accent);
        goods.objectLevelText = Line(new(1, 0.5f), new(-18, -18), TextAnchor.MiddleRight, Theme.Small, Theme.Danger);
        goods.pressedIcon = InventoryHud.Frame("Chosen", button.Transform, Theme.Accent);
        button.OnClick.Bind(button, static button =>
        {
            var shop = ContainerView.ShopOf(button);
            shop.getObjectPressedButton(button);
            HoldsFocus.LeadOn(shop.totalPriceText.Transform.Parent.FindChild("Deal").SceneObject);
        });

        Text Line(Vector2 edge, Vector2 offset, TextAnchor anchor, int size, Color color)
        {
            var text = Caption("", button.Transform, size, anchor);
            text.RectTransform.Pin(edge, offset, new(300, size * 1.4f));
            text.Color = color;
            return text;
        }
    }

    static void AddDetails(vendorUISystem shop, inventoryManager bag, RectTransform window)
    {
        shop.inventoryMenuRenderTexture = View(bag, window, UpperRight, new(-130, -72), 304, shop,
            static shop => shop.enableObjectRotation(), static shop => shop.disableObjectRotation());
        shop.currentObjectNameText = Label(window, UpperRight, new(0, -388), new(564, 46), Theme.Heading);
        shop.currentObjectInformationText = Label(window, UpperRight, new(0, -436), new(564, 90), 24);

        var bargain = Interface.Rectangle("Bargain", window).Stretch();
        window.GetComponentInParent<ContainerView>().Bargain = bargain.SceneObject;
        Label(bargain, UpperRight, new(-384, -546), new(180, 40), Theme.Body).Content = "Price";
        shop.currentObjectSelectedPriceText = Label(bargain, UpperRight, new(0, -546), new(372, 40), Theme.Body);

        var count = Interface.Rectangle("How Many", bargain).Pin(UpperRight, new(-384, -600), ButtonSize);
        count.Plate(Theme.SurfacePressed, Theme.Radius);
        shop.numberOfObjectsToUseText = Caption("1", count, Theme.Body);
        AddCounters(count, shop);
        shop.totalPriceText = Label(bargain, UpperRight, new(0, -600), new(372, 54), Theme.Heading);
        shop.totalPriceText.Color = Theme.Accent;
        shop.totalPriceText.Anchor = TextAnchor.MiddleLeft;

        var trade = Interface.Button("Deal", bargain, default, primary: true);
        trade.RectTransform.Pin(UpperRight, new(0, -676), new(564, 64));
        trade.OnClick.Bind(trade, shop, static (trade, shop) =>
        {
            var thing = shop.currentInventoryObject;
            if (shop.buyingObjects) shop.confirmBuyObject();
            else shop.confirmSellObject();
            if (shop.currentInventoryObject != thing) UISystem.AskForNewPress(trade.SceneObject);
        });
    }

    static void AddRefusals(vendorUISystem shop, inventoryManager bag)
    {
        shop.eventOnNotEnoughMoney.Bind(bag, static bag => bag.showObjectMessage(Messages.TooExpensive, 2));
        shop.eventOnObjectOutOfStock.Bind(bag, static bag => bag.showObjectMessage("That is sold out", 2));
        shop.eventOnNotEnoughLevel.Bind(bag, static bag => bag.showObjectMessage("Your level is too low for that", 2));
        foreach (var done in new[] { shop.eventOnPurchase, shop.eventOnSale })
            done.Bind(bag, static bag => AudioPlayer.PlayOneShot(new() { clip = ContainerView.Coins }, bag.SceneObject, 1));
    }
}
