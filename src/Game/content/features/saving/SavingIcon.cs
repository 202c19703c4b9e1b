namespace Game.Content;

/// <summary>A small disc that turns below the hero's bars while the game is saved by itself.</summary>
sealed class SavingIcon : Component
{
    public static void AddTo(saveGameSystem saves, Hud hud)
    {
        var piece = hud.Piece(Hud.Region.TopLeft, "Saving", new(226, 52), rank: 60);
        piece.Plate(Theme.Panel, 26);
        piece.SceneObject.AddComponent<CanvasGroup>().Opacity = 0;

        var disc = Widgets.Disc("Disc", piece, 34, Theme.Accent, border: 5);
        disc.RectTransform.Pin(new(0.5f), new(-86, 0), new(34)); // it turns about its middle
        Cards.Plate("Gap", disc.Transform, new(0.5f, 1), new(0, 4), new(12), Theme.Panel with { A = 1 });
        disc.SceneObject.AddComponent<SavingIcon>();
        var text = Widgets.Caption("Saving", piece, Theme.Body, TextAnchor.MiddleLeft);
        text.RectTransform.Pin(new(0, 0.5f), new(60, 0), new(160, 40));

        saves.useSavingIcon = true;
        saves.savingIcon = piece.SceneObject;
        saves.showSavingGamePanelDuration = 1.2f;
        piece.SceneObject.SetActive(false);
    }

    protected override void OnFrame() => Transform.LocalRotation = Quaternion.Euler(0, 0, -360 * Time.Now % 360);
}
