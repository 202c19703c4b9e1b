/*
 * Starts a named clip at a signed speed and follows it with two flags. The play methods set the
 * clip's speed and raise playAnimation; OnFrame then cross-fades to the clip and lowers both flags
 * once it no longer plays.
 */
namespace Zelmar;

/// <summary>Plays one clip of a thing forwards or backwards: a lid, a claw, a flap.</summary>
public class simpleAnimationSystem : Component
{
    public string animationName = "";
    public float forwardSpeed = 1;
    public float backwardSpeed = 1;
    public bool resetAnimationOnEnable;
    public bool resetAnimationOnDisable;
    /// <summary>The one on this object when empty.</summary>
    public ClipPlayer mainAnimation;

    /// <summary>It has been asked to play; and it has begun to.</summary>
    public bool playAnimation;
    public bool playingAnimation;

    /// <summary>
    /// Assigns inside the test, so the component is looked up only until one has been found.
    /// </summary>
    bool mainAnimationLocated => mainAnimation || (mainAnimation = GetComponent<ClipPlayer>());
    ClipState clip => mainAnimationLocated ? mainAnimation[animationName] : null;

    protected override void OnEnable()
    {
        if (resetAnimationOnEnable && mainAnimationLocated) mainAnimation.Rewind();
    }

    protected override void OnDisable()
    {
        if (resetAnimationOnDisable && mainAnimationLocated) mainAnimation.Rewind();
    }

    protected override void OnFrame()
    {
        if (!playAnimation || !mainAnimationLocated || mainAnimation.IsPlaying(animationName)) return;
        // On the first pass playingAnimation is false, so the clip is started and both flags end
        // up true. The next pass to get here finds the clip stopped, and both become false.
        if (playingAnimation) playAnimation = false;
        else mainAnimation.CrossFade(animationName);
        playingAnimation = playAnimation;
    }

    public void playForwardAnimation()
    {
        if (clip is not { } state) return;
        playAnimation = true;
        state.Speed = forwardSpeed;
    }

    /// <summary>From its end, or from where it has got to.</summary>
    public void playBackwardAnimation()
    {
        if (clip is not { } state) return;
        playAnimation = true;
        state.Speed = -backwardSpeed;
        // A clip under way turns round where it is. Any other has to begin at its end, since a
        // negative speed has nothing to play from time 0.
        if (!playingAnimation) state.Time = state.Length;
    }

    public void playForwardNewAnimation(string newName)
    {
        animationName = newName;
        playForwardAnimation();
    }

    public void playBackwardNewAnimation(string newName)
    {
        animationName = newName;
        playBackwardAnimation();
    }

    public void playAnimationForwardIfAlreadyInProcess()
    {
        if (playingAnimation) playForwardAnimation();
    }

    public void playAnimationBackwardIfAlreadyInProcess()
    {
        if (playingAnimation) playBackwardAnimation();
    }

    public void rewindAnimation()
    {
        // Comes before playingAnimation is cleared, so that a clip under way is not thrown to its
        // end.
        playBackwardAnimation();
        playingAnimation = false;
        playAnimation = true;
    }
}
