/*
 * Builds the inventory's part of the display during play, along with small drawing helpers that
 * the menus use too. AddTo makes the bar of quick slots, the feed of things and money received,
 * and the icons over pickups. For each, a template is put together and handed to a manager that
 * InventoryFeature.AddParts has created, and that manager drives it from then on. OnlyWithKeys is
 * the exception: it looks at the input device itself, frame by frame.
 */
using static Game.Content.Widgets;

namespace Game.Content;

/// <summary>What is seen of the inventory while one plays: the quick slots, icons over pickups, and what was just taken.</summary>
static class InventoryHud
{
    const float Slot = 96, Gap = 8;

    public static void AddTo(Character player, Hud hud)
    {
        AddBar(player.Get<inventoryQuickAccessSlotsSystem>(), hud);
        AddFeed(player, hud);
        AddIcons(player);
    }

    public static RawImage Picture(Transform parent, float size, Vector2 offset = default) =>
        Interface.Rectangle("Picture", parent).Pin(Middle, offset, new(size)).Picture();

    /// <summary>
    /// The offset draws the text inwards from its corner. With the middle at (0.5, 0.5), the corner
    /// (1, 0) gives (-0.5, 0.5) * 10, so 5 to the left and 5 up.
    /// </summary>
    public static Text Corner(string content, Transform parent, Vector2 corner, TextAnchor anchor, int size = Theme.Small)
    {
        var text = Caption(content, parent, size, anchor);
        text.RectTransform.Pin(corner, (Middle - corner) * 10, new(80, size * 1.2f));
        return text;
    }

    /// <summary>
    /// Comes back switched off, so a mark made with it stays unseen until something activates it.
    /// </summary>
    public static SceneObject Frame(string name, Transform parent, Color color)
    {
        var frame = Interface.Rectangle(name, parent).Stretch().Plate(color, Theme.Radius, border: 4).SceneObject;
        frame.SetActive(false);
        return frame;
    }

    static void AddBar(inventoryQuickAccessSlotsSystem bar, Hud hud)
    {
        // There is a gap between slots but none after the last: three slots take 3 * 104 - 8 =
        // 304.
        var size = new Vector2(bar.numberQuickAccessSlots * (Slot + Gap) - Gap, Slot);
        // The room is reserved at the scaled size, while the row inside is laid out at full size.
        var room = hud.Piece(Hud.Region.BottomCentre, "Quick Slots", size * bar.quickAccessSlotsParentScale, rank: 10);
        var row = Interface.Rectangle("Row", room, size);
        row.Stack(Gap).Sideways = true;
        bar.quickAccessSlotsParentOutOfInventory = room;
        bar.inventoryQuickAccessSlots = row.SceneObject;
        bar.setQuickAccessSlotsAlphaValueOutOfInventory = true;
        bar.quickAccessSlotsAlphaValueOutOfInventory = 0.8f; // the numbers are white, and so are many streets

        var place = Interface.Rectangle("Slot", row, new(Slot));
        var element = place.SceneObject.AddComponent<inventoryQuickAccessSlotElement>();
        var slot = element.mainQuickAccessSlotInfo;
        bar.slotPrefab = place.SceneObject;
        slot.slot = place.SceneObject;
        slot.backgroundImage = place.Plate(Theme.Surface, Theme.Radius);
        slot.backgroundImage.PointerTarget = true;
        place.SceneObject.AddComponent<TouchControls.LetsSlide>();
        // Presses are ignored while the bar's component is switched off.
        place.SceneObject.AddComponent<PointerEvents>().OnClick.Bind(bar, place.SceneObject, static (bar, clicked) =>
        {
            if (bar.IsActiveAndEnabled) bar.selectQuickAccessSlotByPressingSlot(clicked);
        });

        // The amount hangs from the single content and goes when that is hidden; the key's name
        // and the frame hang from the slot and stay with either content.
        var (single, dual) = (Interface.Rectangle("One", place).Stretch(), Interface.Rectangle("Two", place).Stretch());
        slot.slotMainSingleContent = single.SceneObject;
        slot.slotMainDualContent = dual.SceneObject;
        // The pair's pictures are 60 wide and 12 off the middle each way, so together they span 60
        // + 24 = 84, as much as the single one.
        slot.slotIcon = Picture(single, 84);
        (slot.leftSecondarySlotIcon, slot.rightSecondarySlotIcon) = (Picture(dual, 60, new(-12, 12)), Picture(dual, 60, new(12, -12)));
        slot.amountText = Corner("", single, new(1, 0), TextAnchor.MiddleRight, 22);
        slot.amountTextContent = slot.amountText.SceneObject;
        slot.iconNumberKeyText = Corner("", place, new(0, 1), TextAnchor.MiddleLeft, 22);
        slot.iconNumberKeyText.AsWritten = slot.amountText.AsWritten = true;
        slot.iconNumberKeyText.SceneObject.AddComponent<OnlyWithKeys>();
        slot.currentlySelectedIcon = Frame("Chosen", place, Theme.Accent);
    }

    /// <summary>The name of a key is no help to who has none.</summary>
    sealed class OnlyWithKeys : Component
    {
        inputManager table;

        protected override void OnStart() => table = SceneObject.FindComponent<inputManager>();
        /// <summary>
        /// Switches the text and not its object, because an inactive object gets no more frames and
        /// could not bring the label back. Asking every frame lets it follow a change of device.
        /// </summary>
        protected override void OnLateFrame() => GetComponent<Text>().Enabled = KeyLabels.DeviceOf(table) == KeyLabels.Device.Keys;
    }

    static void AddFeed(Character player, Hud hud)
    {
        var (feed, room) = (player.Hub.mainPickUpsScreenInfo, hud.Piece(Hud.Region.Left, "Picked Up", new(420, 48)));
        feed.pickUpScreenInfoEnabled = true;
        feed.useIconsEnabled = true;
        feed.adjustTextSizeDelta = false;
        feed.durationTimerPerText = 1.8f;
        // A line is 34 high, which leaves 2 between one and the next.
        feed.verticalDistance = 36;
        feed.verticalIconOffset = 50;
        feed.mostLines = 6; // more would reach the bars above
        feed.pickupsInfoParent = room;
        feed.mainPlayerController = player.Controller;
        var line = Interface.Rectangle("Line", room).Pin(new(0, 0.5f), new(54, 0), new(360, 34));
        line.Plate(Theme.Panel, 17); // or a notice board swallows it
        line.Hug(Caption("", line, Theme.Body), new(14, 2));
        feed.originalText = line.SceneObject;
        // The room is 420 wide, so -185 from its middle puts the icon between 2 and 48, just
        // before the line that begins at 54.
        feed.originalIcon = Picture(room, 46, new(-185, 0)).SceneObject;
        // Both are patterns for the entries of the feed and must not be seen themselves.
        feed.originalText.SetActive(false);
        feed.originalIcon.SetActive(false);

        // Money has no pickup of its own to announce it, so the text of the change is sent to the
        // same feed.
        player.Hub.mainCurrencySystem.eventOnReceiveMoneyWithString.Bind(feed, static (feed, change) => feed.recieveInfo(change));
    }

    static void AddIcons(Character player)
    {
        var icons = player.Get<playerPickupIconManager>();
        icons.playerControllerManager = player.Controller;
        icons.mainPlayerCamera = player.View;
        icons.maxDistanceIconEnabled = 14;
        icons.layer = icons.layerForFirstPerson = Masks.Scenery;
        // The group is made under the name that the manager holds for its panel, so the two must
        // agree.
        Overhead.Group(player, icons.mainPanelName);

        var template = icons.pickUpIconObject = SceneObject.RectangleTemplate("Pickup Icon");
        var disc = Disc("Disc", template.Transform, 56, Theme.Panel).RectTransform.Pin(Middle, new(0, 70), new(56));
        template.AddComponent<pickUpIcon>().pickUpElementInfo = new()
        {
            iconObject = template, pickupIconImage = Picture(disc, 42), mainCanvasGroup = template.AddComponent<CanvasGroup>(),
        };
        player.Add<ShyIcons>().Icons = icons;
    }
}
