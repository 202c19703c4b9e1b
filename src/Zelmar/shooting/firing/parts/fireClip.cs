namespace Zelmar;

/// <summary>The way of a slide, bolt or pump: forward at the shot, and back if the weapon wants that. It can't fire meanwhile.</summary>
sealed class fireClip
{
    bool animationForwardPlayed;
    bool animationBackPlayed;

    public bool isPlaying => animationForwardPlayed || animationBackPlayed;

    public static bool exists(ClipPlayer player, string clipName) => player && !string.IsNullOrEmpty(clipName) && player[clipName] != null;

    /// <summary>From its end, if the speed is negative.</summary>
    public static void play(ClipPlayer player, string clipName, float speed)
    {
        var clip = player[clipName];
        clip.Speed = speed;
        clip.Time = speed < 0 ? clip.Length : 0;
        player.Play(clipName);
    }

    public void start(ClipPlayer player, weaponInfo settings)
    {
        play(player, settings.animation, settings.animationSpeed);
        animationForwardPlayed = true;
    }

    public void finish(ClipPlayer player, weaponInfo settings)
    {
        if (settings.playAnimationBackward && player.IsPlaying(settings.animation)) return;
        animationBackPlayed = animationForwardPlayed && settings.playAnimationBackward;
        animationForwardPlayed = false;
        if (animationBackPlayed) play(player, settings.animation, -settings.animationSpeed);
    }
}
