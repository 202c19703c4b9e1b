namespace Game.Content;

/// <summary>
/// A button as a <see cref="Bindings.WhileHeld"/> binding reports it: it counts only while the game hears it, and under a window it rests.
/// </summary>
struct HeldButton
{
    int upFromFrame;

    public readonly bool IsDown => Time.FrameCount < upFromFrame;

    /// <summary>It lasts into the next frame: the bindings may run before whoever asks, or after.</summary>
    public void Hold() => upFromFrame = Time.FrameCount + 2;
}
