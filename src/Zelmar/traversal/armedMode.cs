namespace Zelmar;

/// <summary>
/// A mode with two levels: armed, it is the controller's mode but only looks for its surface; on that surface it carries the
/// character. Climbing, the wall slide and the slide work so.
/// </summary>
public abstract class armedMode : carryingMode
{
    /// <summary>Seconds for which "Action ID" names the clip that starts the mode.</summary>
    const float startClipTime = 0.3f;

    /// <summary>Firearms are put away in third person.</summary>
    public bool keepWeapons;
    public bool drawWeaponsIfCarriedPreviously;
    public Vector3 impulseOnJump;
    /// <summary>Of a push; 0 is no limit.</summary>
    public float maxVelocityChangeSlide;
    public LayerMask raycastLayermask;
    public float raycastDistance = 0.6f;

    public bool useEventsOnFirstPerson;
    public EventList eventOnStartFirstPerson = new();
    public EventList eventOnEndFirstPerson = new();
    public bool useEventsOnThirdPerson;
    public EventList eventOnStartThirdPerson = new();
    public EventList eventOnEndThirdPerson = new();

    // ---- state

    public float currentVerticalMovement;
    public float currentHorizontalMovement;
    /// <summary>Where the stick points, in the world and as the character sees it.</summary>
    public Vector3 moveInput;
    public Vector3 localMove;

    protected bool jumpInputUsed;
    protected bool resetAnimatorIDValue;

    protected bool cast(Vector3 origin, Vector3 direction, float distance, out RaycastHit found) =>
        Physics.Raycast(origin, direction, out found, distance, raycastLayermask, hitTriggers: false);

    protected bool cast(Vector3 origin, Vector3 direction, float distance) => cast(origin, direction, distance, out _);

    /// <summary>What the start and the end on the surface have in common.</summary>
    protected void holdOnSurface(bool state, int startClip, bool standsAfterwards = false)
    {
        carryCharacter(state, !jumpInputUsed && (standsAfterwards || mainPlayerController.currentSurfaceBelowPlayer));
        checkEventsOnStateChange(state);
        if (!state) endClips();
        else if (!isFirstPersonActive) startClips(startClip);
        resetAnimatorIDValue = state;

        stowWeapons(state, keepWeapons, drawWeaponsIfCarriedPreviously);
        if (mainHeadTrack) mainHeadTrack.setHeadTrackSmoothPauseState(state);
        switchCameraState(state, newCameraStateOnThirdPerson);
    }

    public void checkEventsOnStateChange(bool state)
    {
        if (isFirstPersonActive && useEventsOnFirstPerson) (state ? eventOnStartFirstPerson : eventOnEndFirstPerson).Invoke();
        if (!isFirstPersonActive && useEventsOnThirdPerson) (state ? eventOnStartThirdPerson : eventOnEndThirdPerson).Invoke();
    }

    protected void endStartClip(float startTime)
    {
        if (!resetAnimatorIDValue || Time.Now <= startTime + startClipTime) return;
        resetAnimatorIDValue = false;
        mainAnimator.SetInteger(actionIDAnimatorID, 0);
    }

    /// <summary>Before the mode is armed anew: whichever has moved the character in the meantime ends.</summary>
    protected void endOtherMode()
    {
        var current = mainPlayerController.currentExternalControllerBehavior;
        if (current && current != this) current.disableExternalControllerState();
    }

    public void updateInputValues()
    {
        (currentHorizontalMovement, currentVerticalMovement) = (mainPlayerController.horizontalInput, mainPlayerController.verticalInput);
        moveInput = playerCameraTransform.Forward * currentVerticalMovement + playerCameraTransform.Right * currentHorizontalMovement;
        moveInput = Maths.ClampLength(moveInput, 1);
        localMove = playerTransform.InverseTransformDirection(moveInput);
    }

    public override void setExtraImpulseForce(Vector3 forceAmount, bool useCameraDirection) => push(forceAmount, maxVelocityChangeSlide);
}
