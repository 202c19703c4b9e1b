namespace Game.Content;

/// <summary>Who crouches in a sprint slides on over the ground, for a moment or until something is in his way.</summary>
public sealed class RunningSlide : Component
{
    const float Seconds = 0.9f, LookAhead = 0.9f;

    public slideSystem Slide;

    public static void AddTo(Character hero, slideSystem slide)
    {
        var (skid, body) = (hero.Add<RunningSlide>(), hero.Controller);
        skid.Slide = slide;
        slide.stopManualSlideAfterTimeDelay = true;
        slide.timeDelayToStopManualSlide = Seconds;
        body.crouchSlidingEnabled = body.useCrouchSlidingOnThirdPersonEnabled = true;
        body.eventOnCrouchSlidingThirdPersonStart.Bind(skid, static skid => skid.KeepOn(skid.Skid(), skid.Lie));
        body.eventOnCrouchSlidingThirdPersonEnd.Bind(slide, static slide => slide.disableCheckIfDetectSlideActiveStateExternally());

        // in first person the controller slides by itself, with these numbers
        body.noAnimatorCrouchSlidingSpeed = slide.slideSprintSpeed;
        body.noAnimatorCrouchSlidingLerpSpeed = 3;
        body.noAnimatorCrouchSlidingDuration = Seconds;
        body.noAnimatorCrouchSlidingLerpDelay = Seconds / 2;
        body.getUpAfterCrouchSlidingEnd = true;
    }

    IEnumerator Skid()
    {
        Slide.enableCheckIfDetectSlideActiveStateExternally();
        if (!Slide.manualSlideActive) yield break;
        Slide.adhereToSurfacesActive = false; // a slope's slide may have been left before the gate that ends its grip
        Slide.setSlideActiveState(true);
        while (Slide.manualSlideActive && Slide.slideActive && !IsBlocked) yield return null;
        Slide.disableCheckIfDetectSlideActiveStateExternally();
    }

    void Lie(bool state)
    {
        Slide.stopSlideIfSurfaceAngleTooLow = !state; // only the slide down a slope ends on level ground
        var body = Slide.mainPlayerController;
        body.scaleCapsule(state || body.crouching);
        if (state) return;
        body.slidindOnThirdPersonActive = false;
        body.fitIntoPlace();
    }

    bool IsBlocked =>
        Physics.Raycast(Transform.Position + Transform.Up * 0.45f, Transform.Forward, out _, LookAhead, Masks.Scenery, hitTriggers: false);
}
