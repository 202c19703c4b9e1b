namespace Zelmar;

/// <summary>Turns the head towards what is worth looking at.</summary>
public partial class headTrack : OnAnimatorIKComponent
{
    /// <summary>While set, a pause lets head and body come back smoothly, and then clears it.</summary>
    public bool useSmoothHeadTrackDisable;
}
