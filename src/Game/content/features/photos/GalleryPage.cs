/*
 * Builds the pause menu's photo page around the player's capture system, which holds the list of
 * photos and the index of the chosen one. Build makes the window, gives that system its scroll
 * list, slot template, shades and large view, and binds the buttons to it. OpensGallery opens and
 * closes the gallery as the page is enabled and disabled, and ShowsChoice frames the chosen slot.
 * Both Delete buttons go through AskToDelete to a single question, whose answer does the deleting.
 */
namespace Game.Content;

/// <summary>The photos that were taken, as a page of the pause menu.</summary>
static class GalleryPage
{
    const string Name = "Photos";
    static readonly Vector2 small = new(240, 150);

    public static void Build(Character player, PauseScreen screen, Transform pages)
    {
        var menus = player.Hub.mainPauseManager;
        var gallery = player.Hub.mainCameraCaptureSystem;
        var page = screen.AddPage(pages, Name);
        var opens = page.menuGameObject.AddComponent<OpensGallery>();
        opens.Gallery = gallery;

        var room = GameMenu.Window(page.menuGameObject.Transform, Name, new(1160, 860));
        opens.WhenEmpty = Interface.Text("No photos yet. The photo mode stops time for one.", room, default,
            anchor: TextAnchor.MiddleCentre);
        opens.WhenEmpty.RectTransform.Stretch();
        gallery.captureListScrollRect = Interface.ScrollList("Photo List", room, default);
        gallery.scrollBar = gallery.captureListScrollRect.VerticalBar;
        var list = (RectTransform)gallery.captureListScrollRect.Transform;
        list.Stretch(bottom: Theme.RowHeight + Theme.Gap * 2);
        MakeGrid(gallery.captureListScrollRect.Content);
        // Needs the scroll list assigned above, because the slot is built inside its content.
        gallery.captureSlotPrefab = MakeSlot(gallery);

        // The number is both the place in the row and the index used below. Buttons 260 wide stand
        // 280 apart, leaving gaps of 20, so the last spans 840 to 1100 in a window 1160 wide.
        var buttons = new[] { ("Show", 0), ("Delete", 1), ("Photo Mode", 2), ("Done", 3) }.Select(entry =>
        {
            var button = Interface.Button(entry.Item1, room, default, primary: entry.Item2 == 3);
            button.RectTransform.Pin(Vector2.Zero, new(entry.Item2 * 280, 0), new(260, Theme.RowHeight));
            return button;
        }).ToArray();
        page.menuGameObject.GetComponent<HoldsFocus>().Home = buttons[2].Transform;
        // The system is given the shades to colour and not the buttons: clear lets a button show
        // as it is, and the half-black dims it.
        gallery.expandButton = Shade(buttons[0]);
        gallery.deleteButton = Shade(buttons[1]);
        gallery.originalColor = Color.Clear;
        gallery.disableButtonsColor = Color.Black.WithAlpha(0.45f);
        buttons[0].OnClick.Bind(gallery, static gallery => gallery.expandCapture());
        opens.Question = Cards.Question(page.menuGameObject, "Delete this photo?", "Delete", gallery, static gallery =>
        {
            // The same question serves the page and the large view, so the answer has to look at
            // which of them is open.
            if (gallery.expandedCaptureMenu.ActiveSelf) gallery.deleteExpandedCapture();
            else gallery.deleteCapture();
        });
        buttons[1].OnClick.Bind(opens, static opens => opens.AskToDelete());
        // Bound in this order so that the pause screen is told to resume before the photo mode
        // begins.
        buttons[2].OnClick.Bind(screen, static screen => screen.Resume()).Bind(player.Get<PhotoStudio>(), static studio => studio.Begin());
        PauseScreen.LeadsTo(buttons[3], menus, menus.mainPauseMenuName);
        AddLargeView(opens, page.menuGameObject.Transform);
    }

    static void MakeGrid(RectTransform content)
    {
        // Removed at once and not at the end of the frame, because the next lines put another
        // layout on the same object and the two would both arrange the slots.
        SceneObject.DestroyNow(content.GetComponent<ListLayout>());
        var grid = content.SceneObject.AddComponent<GridLayout>();
        // A cell is 248 by 158. The picture in a slot is inset by 4 on every side, which brings it
        // back to 240 by 150 and leaves a rim for the frame of the chosen one.
        grid.CellSize = small + new Vector2(8);
        grid.Spacing = Theme.Gap;
    }

    /// <summary>Lies over a button that leads nowhere just now.</summary>
    static Image Shade(Button button)
    {
        var shade = Interface.Rectangle("Shade", button.Transform).Stretch().Plate(Color.Clear, Theme.Radius);
        // It covers the whole button, so as a pointer target it would catch the clicks meant for
        // the button.
        shade.PointerTarget = false;
        return shade;
    }

    static SceneObject MakeSlot(cameraCaptureSystem gallery)
    {
        var button = Interface.Button("", gallery.captureListScrollRect.Content, small);
        var slot = button.SceneObject.AddComponent<captureSlot>();
        var picture = Interface.Rectangle("Picture", button.Transform).Stretch(4, 4, 4, 4).SceneObject.AddComponent<RawImage>();
        picture.PointerTarget = false;
        slot.gallery = gallery;
        slot.captureInfo = new() { slotGameObject = button.SceneObject, button = button, capture = picture };
        button.OnClick.Bind(slot, static slot =>
        {
            slot.select();
            // The system's expandButton is the shade, so its parent is the Show button. From here
            // the focus moves on to the buttons that act on the chosen photo.
            HoldsFocus.LeadOn(slot.gallery.expandButton.Transform.Parent.SceneObject);
        });
        var choice = button.SceneObject.AddComponent<ShowsChoice>();
        choice.Slot = slot;
        choice.Frame = Interface.Rectangle("Chosen", button.Transform).Stretch().Plate(Theme.Accent, Theme.Radius, border: 5);
        return button.SceneObject;
    }

    /// <summary>Which photo the buttons below are about, also when the focus has moved on to them.</summary>
    public sealed class ShowsChoice : Component
    {
        public captureSlot Slot;
        public Image Frame;

        /// <summary>
        /// Compared anew each frame, so the frame follows when photos are deleted or the large view
        /// turns to another one.
        /// </summary>
        protected override void OnLateFrame() =>
            Frame.Enabled = Slot.gallery.captureList.IndexOf(Slot.captureInfo) == Slot.gallery.currentCaptureIndex;
    }

    static void AddLargeView(OpensGallery opens, Transform page)
    {
        var gallery = opens.Gallery;
        var view = Interface.Rectangle("Large Photo", page).Stretch();
        // As a pointer target it keeps clicks from reaching the page that lies beneath it.
        view.Plate(Color.Black.WithAlpha(0.92f)).PointerTarget = true;
        gallery.expandedCaptureMenu = view.SceneObject;
        gallery.expandedCaptureImage =
            Interface.Rectangle("Picture", view).Pin(new(0.5f), new(0, 50), new(1440, 810)).SceneObject.AddComponent<RawImage>();
        gallery.expandedCaptureImage.PointerTarget = false;

        Add("Previous", 0).OnClick.Bind(gallery, static gallery => gallery.expandPreviousCapture());
        Add("Next", 1).OnClick.Bind(gallery, static gallery => gallery.expandNextCapture());
        Add("Delete", 2).OnClick.Bind(opens, static opens => opens.AskToDelete());
        // the photo stays chosen
        var back = Add("Back", 3);
        back.OnClick.Bind(gallery, static gallery => gallery.expandedCaptureMenu.SetActive(false));
        back.SceneObject.AddComponent<BackKeys>();
        view.SceneObject.AddComponent<HoldsFocus>().Home = back.Transform;

        Button Add(string label, int place)
        {
            var button = Interface.Button(label, view, default, primary: place == 3);
            // Centres the four buttons: places 0 to 3 lie at -420, -140, 140 and 420 from the
            // middle.
            button.RectTransform.Pin(new(0.5f, 0), new((place - 1.5f) * 280, 40), new(260, Theme.RowHeight));
            return button;
        }
    }

    /// <summary>Lists the photos whenever the page is turned to.</summary>
    public sealed class OpensGallery : Component
    {
        public cameraCaptureSystem Gallery;
        public Text WhenEmpty;
        public SceneObject Question;

        /// <summary>There is no other copy, and the next photo takes its place.</summary>
        public void AskToDelete()
        {
            // An index below zero means no photo is chosen, and then there is nothing to ask
            // about.
            if (Gallery.currentCaptureIndex >= 0) Question.SetActive(true);
        }

        protected override void OnEnable() => Gallery.openCaptureGallery();

        protected override void OnDisable() => Gallery.closeCaptureGallery();

        protected override void OnLateFrame() => WhenEmpty.Enabled = Gallery.captureList.Count == 0;
    }
}
