/*
 * Plays one clip in alternating directions while working is set. Each frame checks whether the
 * last pass has ended, and only then turns the clip round.
 */
namespace Zelmar;

/// <summary>A piston: while it works it plays its clip to the end and back again.</summary>
public class simpleObject : Component
{
    public string animationName = "piston";
    public bool working;
    public ClipPlayer mainAnimation;

    protected override void OnStart()
    {
        if (!mainAnimation) mainAnimation = GetComponent<ClipPlayer>();
    }

    protected override void OnFrame()
    {
        if (!working || !mainAnimation || mainAnimation.IsPlaying(animationName) || mainAnimation[animationName] is not { } clip) return;
        // After a pass at 1 the next starts at clip.Length with -1; after that, at 0 with 1.
        var isWayBack = clip.Speed != -1;
        clip.Speed = isWayBack ? -1 : 1;
        clip.Time = isWayBack ? clip.Length : 0;
        mainAnimation.Play(animationName);
    }

    public void activate() => working = true;
    public void changeState() => working = !working;
}
