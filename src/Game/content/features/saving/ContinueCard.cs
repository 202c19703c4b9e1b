/*
 * Builds a wide button for the newest saved game and fills it in. AddTo lays out the picture and
 * three lines of text once, and OnEnable looks the game up again whenever the card appears, so a
 * newer save shows without rebuilding.
 */
namespace Game.Content;

/// <summary>"Continue", with the picture, the place and the time of the newest game.</summary>
sealed class ContinueCard : Component
{
    public saveGameSystem Saves;
    public RawImage Picture;
    public Text Place, Time;

    public static Button AddTo(Transform parent, saveGameSystem saves, Vector2 offset, float width)
    {
        const float height = 112;
        var button = Interface.Rectangle("Continue", parent).Pin(new(0, 0.5f), offset, new(width, height))
            .SceneObject.AddComponent<Button>();
        button.Primary = true;
        var card = button.SceneObject.AddComponent<ContinueCard>();
        card.Saves = saves;
        card.Picture = Interface.Rectangle("Picture", button.Transform).Pin(new(0, 0.5f), new(10, 0), new(164, 92)).Picture();
        Line("Continue", 22, Theme.Body + 6).Bold = true;
        card.Place = Line("", -10, Theme.Small + 2);
        card.Time = Line("", -34, Theme.Small);
        return button;

        Text Line(string content, float up, int size)
        {
            var text = Interface.Text(content, button.Transform, default, size);
            // The picture ends at 174, so text from 190 leaves a gap of 16, and a width 200 less
            // than the card leaves 10 free at the right.
            text.RectTransform.Pin(new(0, 0.5f), new(190, up), new(width - 200, size * 1.4f));
            text.Color = Theme.AccentInk;
            return text;
        }
    }

    protected override void OnEnable()
    {
        // Without a saved game the card keeps what it had, which is empty lines at first.
        if (Saves.findNewest() is not { } newest) return;
        Place.Content = newest.chapterNumberAndName;
        Time.Content = $"{saveGameSystem.dateOf(newest)}  {newest.saveDate:HH:mm}";
        Picture.Texture = Saves.loadPicture(newest.saveNumber);
        // A game without a picture hides the image instead of showing a blank one.
        Picture.Enabled = Picture.Texture;
    }
}
