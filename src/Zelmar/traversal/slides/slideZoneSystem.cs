namespace Zelmar;

/// <summary>
/// The space above a slide, or a gate on it that turns the slider, makes it jump or stick. Leaving counts for every zone, so a gate
/// has <see cref="setExitStateActive"/> off.
/// </summary>
public class slideZoneSystem : traversalZone
{
    public bool slideZoneActive = true;
    public bool setEnterStateActive = true;
    public bool setExitStateActive = true;
    /// <summary>Its forward is downhill.</summary>
    public Transform slideTransform;
    public float slideSpeedMultiplier = 1;

    // ---- as a gate

    public bool justUpdateSlideTransform;
    public bool justActivateJumpStateOnSlide;
    public Vector3 impulseOnJump;
    public bool justSetAdhereToSurfacesActiveState;
    public bool adhereToSurfacesActiveState;
    public bool setResetGravityDirectionOnSlideExitEnabledState;
    public bool resetGravityDirectionOnSlideExitEnabledState;

    protected override bool reactsTo(bool isEnter) => slideZoneActive && (isEnter ? setEnterStateActive : setExitStateActive);

    protected override void meet(playerComponentsManager character, bool isEnter)
    {
        if (character.slideExternalControllerBehavior is not slideSystem slide) return;
        if (isEnter)
        {
            enter(slide);
            return;
        }
        slide.setCheckIfDetectSlideActiveState(false, activatedBySlideZone: false);
        slide.setCurrentSlideTransform(null);
    }

    void enter(slideSystem slide)
    {
        if (setResetGravityDirectionOnSlideExitEnabledState)
            slide.setResetGravityDirectionOnSlideExitEnabledState(resetGravityDirectionOnSlideExitEnabledState);

        if (justActivateJumpStateOnSlide) slide.setJumpActive(impulseOnJump);
        else if (justSetAdhereToSurfacesActiveState) slide.setAdhereToSurfacesActiveState(adhereToSurfacesActiveState);
        else
        {
            slide.setCurrentSlideTransform(slideTransform);
            if (justUpdateSlideTransform) return;
            slide.setSlideSpeedMultiplier(slideSpeedMultiplier);
            slide.setCheckIfDetectSlideActiveState(true, activatedBySlideZone: true);
        }
    }
}
