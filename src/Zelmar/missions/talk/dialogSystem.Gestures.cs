/*
 * Plays the animation a line names, on the speaker or on the player, and ends the gesture state of
 * both when the talk is over. updateDialogContent calls gesture once a line has stayed on screen;
 * the two playing flags record whose animator has been switched on, so that
 * disableDialogComponents switches off those and clears the flags for the next talk.
 */
namespace Zelmar;

/// <summary>What speaker and player do with their hands meanwhile.</summary>
public partial class dialogSystem
{
    const float blendTime = 0.1f;

    public bool useAnimations, playingCharacterAnimation, playingPlayerAnimation;
    public Animator currentCharacterAnimator;

    Routine animationCoroutine, disableAnimatorCoroutine;

    void gesture(dialogInfo line)
    {
        if (!useAnimations || string.IsNullOrEmpty(line.animationName)) return;
        // A gesture of the previous line that is still waiting for its delay is dropped.
        StopRoutine(animationCoroutine);
        animationCoroutine = StartRoutine(playAnimation(line));
    }

    IEnumerator playAnimation(dialogInfo line)
    {
        var content = currentDialogContentSystem;
        if (!playingCharacterAnimation)
        {
            // The switch-off of an earlier talk may still be waiting and would undo the next step.
            content.stopDisableDialogCharacterAnimatorStateCoroutine();
            content.setDialogAnimatorState(true);
            playingCharacterAnimation = true;
        }
        var byPlayer = line.animationUsedOnPlayer && content.playerAnimationsOnDialogEnabled;
        if (byPlayer && !playingPlayerAnimation)
        {
            stopDisableDialogCharacterAnimatorStateCoroutine();
            setDialogAnimatorState(true);
            playingPlayerAnimation = true;
        }

        if (line.delayToPlayAnimation > 0) yield return Wait.Seconds(line.delayToPlayAnimation);
        // Three cases: the player's line moves the player if the content allows it and nobody if
        // it does not; any other line moves the speaker.
        var moved = line.animationUsedOnPlayer ? byPlayer ? mainAnimator : null : currentCharacterAnimator;
        if (moved) moved.CrossFade(line.animationName, blendTime);
    }

    public void setDialogAnimatorState(bool state)
    {
        if (mainAnimator) mainAnimator.SetBool(dialogueActiveAnimatorName, state);
        if (mainPlayerController) mainPlayerController.setApplyRootMotionAlwaysActiveState(state);
    }

    public void disableDialogComponents()
    {
        StopRoutine(animationCoroutine);
        // The shown line decides how long both go on; without such a line they stop with no delay.
        var delay = shownLine is { useDelayToDisableAnimation: true } line ? line.delayToDisableAnimation : 0;
        if (playingCharacterAnimation && currentDialogContentSystem)
            currentDialogContentSystem.disableDialogCharacterAnimatorState(delay);
        if (playingPlayerAnimation) disableDialogCharacterAnimatorState(delay);
        playingCharacterAnimation = playingPlayerAnimation = false;
    }

    public void disableDialogCharacterAnimatorState(float delay)
    {
        if (!useAnimations) return;
        stopDisableDialogCharacterAnimatorStateCoroutine();
        disableAnimatorCoroutine = StartRoutine(disableAnimator(delay));
    }

    IEnumerator disableAnimator(float delay)
    {
        if (delay > 0) yield return Wait.Seconds(delay);
        setDialogAnimatorState(false);
    }

    public void stopDisableDialogCharacterAnimatorStateCoroutine() => StopRoutine(disableAnimatorCoroutine);
}
