/*
 * Shows a tip card in place of a rewarded advertisement and reports its course through the same
 * events as a real provider. Show builds the card, whose bar then grows with each frame; a full
 * bar or the close button leads to End, which takes the card down and calls Closed. That callback
 * turns the outcome into events for whoever listens to Reported. The card field ties the two
 * halves together: while it holds a live card, IsReady refuses another.
 */
namespace Engine;

/// <summary>
/// Advertising without advertisers: a rewarded one is always ready, and is a card with a tip. Who reads it for three seconds
/// is rewarded; who closes it before is not. There is no other kind.
/// </summary>
public sealed class TipAdvertising : IAdvertising
{
    const float Seconds = 3;
    /// <summary>Whoever presses twice to see it has not closed it.</summary>
    const float SecondsOfSecondPress = 0.5f;

    public IReadOnlyList<string> Tips = [""];
    public int SortOrder = 100;

    Card card;

    public event Action<AdKind, AdEvent> Reported;

    /// <summary>
    /// Answers inside the call, so a caller must have set up whatever its callback needs
    /// beforehand.
    /// </summary>
    public void Start(string key, string userId, bool hasConsent, Action started) => started();

    public void Load(AdKind kind, string unit)
    {
        if (kind == AdKind.Rewarded) Reported?.Invoke(kind, AdEvent.Loaded);
    }

    public bool IsReady(AdKind kind, string unit) => kind == AdKind.Rewarded && !card;

    /// <summary>
    /// Displayed is raised before Show returns. A refused request, such as a second one while a
    /// card is up, gets DisplayFailed and leaves the present card alone.
    /// </summary>
    public void Show(AdKind kind, string unit)
    {
        if (!IsReady(kind, unit))
        {
            Reported?.Invoke(kind, AdEvent.DisplayFailed);
            return;
        }
        card = Card.Make(Chance.Pick(Tips), SortOrder);
        // Set before the card's first frame, since End calls it without a null check. The reward
        // is reported ahead of Hidden, so a listener that resumes the game on Hidden already knows
        // of it.
        card.Closed = rewarded =>
        {
            if (rewarded) Reported?.Invoke(kind, AdEvent.RewardReceived);
            Reported?.Invoke(kind, AdEvent.Hidden);
        };
        Reported?.Invoke(kind, AdEvent.Displayed);
    }

    public void CreateBanner(string unit, BannerPlace place, Color background, float width = 0) { }
    public void SetBannerShown(string unit, bool shown) { }

    sealed class Card : Component
    {
        public Action<bool> Closed;
        Image bar;
        Button close;
        SceneObject selectedBefore;

        public static Card Make(string tip, int sortOrder)
        {
            var card = Interface.Canvas("Advertisement", sortOrder).SceneObject.AddComponent<Card>();
            Interface.Rectangle("Backdrop", card.Transform).Stretch().SceneObject.AddComponent<Image>().Color = Color.Black.WithAlpha(0.7f);
            var panel = Interface.Panel("Card", card.Transform, new(900, 440)).Transform;
            var title = Interface.Text("Did you know?", panel, default, Theme.Heading, TextAnchor.MiddleCentre);
            title.RectTransform.Pin(new(0.5f, 1), new(0, -Theme.Margin), new(820, 70));
            title.Color = Theme.Accent;
            title.Bold = true;
            Interface.Text(tip, panel, new(800, 170), Theme.Body + 4, TextAnchor.MiddleCentre).RectTransform.AnchoredPosition = new(0, 30);

            var condition = Interface.Text("Your reward comes when the bar is full.", panel, default, Theme.Small, TextAnchor.MiddleCentre);
            condition.RectTransform.Pin(new(0.5f, 0), new(0, 130), new(800, 32));
            condition.Color = Theme.QuietInk;
            card.bar = Interface.Rectangle("Time", panel).Pin(new(0.5f, 0), new(0, 115), new(800, 8)).SceneObject.AddComponent<Image>();
            card.bar.Color = Theme.Accent;
            card.bar.Fill = ImageFill.Horizontal;
            card.bar.FillAmount = 0;
            var close = Interface.Button("Close", panel, default);
            close.RectTransform.Pin(new(0.5f, 0), new(0, Theme.Margin), new(260, Theme.RowHeight));
            close.OnClick.Bind(card, static card => card.Close());
            // Must be read before the next line moves the selection to the button; End gives it
            // back.
            card.selectedBefore = UISystem.Selected;
            UISystem.Selected = close.SceneObject;
            UISystem.AddWayBack(card.close = close);
            return card;
        }

        protected internal override void OnFrame()
        {
            // Unscaled time fills the bar even when game time is slowed or stopped. A frame of
            // 0.03 s adds 0.01, so about 100 such frames fill it.
            bar.FillAmount += Time.UnscaledDelta / Seconds;
            if (bar.FillAmount >= 1) End(rewarded: true);
        }

        void Close()
        {
            // The fill times three gives the seconds shown: at 0.1 that is 0.3 s and the press is
            // ignored, at 0.2 it is 0.6 s and the card closes unrewarded.
            if (bar.FillAmount * Seconds > SecondsOfSecondPress) End(rewarded: false);
        }

        void End(bool rewarded)
        {
            UISystem.RemoveWayBack(close);
            // What was selected may have been destroyed or hidden meanwhile; then nothing is
            // selected.
            UISystem.Selected = selectedBefore && selectedBefore.ActiveInHierarchy ? selectedBefore : null;
            SceneObject.SetActive(false);
            SceneObject.Destroy(SceneObject);
            // Last, so that listeners find the selection and the way back already restored.
            Closed(rewarded);
        }
    }
}
