namespace Zelmar;

/// <summary>More or less of something, for as long as a button is held, or for a moment by each notch of the mouse wheel.</summary>
struct heldChange
{
    const float notchSeconds = 0.1f;

    bool more, less, isByWheel;
    float lastNotch;

    public void holdMore(bool state) => more = state;
    public void holdLess(bool state) => less = state;

    public void notch(bool isMore)
    {
        more = isMore;
        less = !isMore;
        isByWheel = true;
        lastNotch = Time.Now;
    }

    /// <summary>1 for more, -1 for less.</summary>
    public int take()
    {
        if (isByWheel && Time.Now > lastNotch + notchSeconds) this = default;
        return (more ? 1 : 0) - (less ? 1 : 0);
    }
}
