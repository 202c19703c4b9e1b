using Game.Shell;

namespace Game.Content;

/// <summary>What is seen of a picture being taken while the world waits: a flash, and a line where there is something to say.</summary>
sealed class Shot : Component
{
    const float FlashSeconds = 0.3f, NoteSeconds = 3;

    public Image Flash;
    public Text Note;

    double taken = -NoteSeconds, told = -NoteSeconds;

    public static Shot AddTo(RectTransform screen)
    {
        var shot = screen.SceneObject.AddComponent<Shot>();
        shot.Flash = Interface.Rectangle("Flash", screen).Stretch().Plate(Color.Clear);
        shot.Note = Widgets.Caption("", Interface.Rectangle("Note", screen).Pin(new(0.5f, 1), new(0, -Theme.Margin * 2), new(600, 48)),
            Theme.Title);
        shot.Note.RectTransform.Stretch();
        return shot;
    }

    public void Take() => taken = Time.UnscaledPrecise;

    public void Tell(string text)
    {
        Note.Content = text;
        told = Time.UnscaledPrecise;
    }

    protected override void OnLateFrame()
    {
        Flash.Color = Color.White.WithAlpha(0.8f * Left(taken, FlashSeconds));
        Note.Enabled = Left(told, NoteSeconds) > 0;

        static float Left(double since, float seconds) => 1 - Maths.Clamp01((float)(Time.UnscaledPrecise - since) / seconds);
    }
}
