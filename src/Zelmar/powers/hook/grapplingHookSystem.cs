/*
 * Throws a hook along a ray, keeps it attached and lets it go. A throw runs from
 * inputThrowGrapplingHook, through an optional animation, to checkThrowGrapplingHook, which
 * parents the tip to what was hit and raises grapplingHookActive and grapplingHookUpdateActive.
 * While the latter is set, each physics step enters updateGrapplingHookState, which applies forces
 * to either the attracted object or the character. The ways of letting go here end in removeHook,
 * which resumes the player's state or reports the end of the attraction, and brings the tip home.
 */
namespace Zelmar;

/// <summary>
/// A hook on a line. Where it sticks, the character is pulled to it or swings from it; a thing that can be attracted comes to
/// the character instead.
/// </summary>
public partial class grapplingHookSystem : Component
{
    public bool grapplingHookEnabled = true;
    public float maxRaycastDistance = 100;
    /// <summary>
    /// Used by each ray of findSurface, so it decides both what the hook sticks to and what counts
    /// as ground or wall in a swing.
    /// </summary>
    public LayerMask layerToCheckSurfaces;
    public bool showDebugPrint;

    public bool useAnimationToThrowHook;
    public string throwHookAnimationName = "";
    public float throwHookAnimationDuration;
    public bool checkIfSurfaceDetectedBeforeAnimation;

    /// <summary>Negative leaves the category as it is.</summary>
    public int customActionCategoryID = -1;
    public int regularActionCategoryID = -1;

    public bool useEventsOnGrapplingHook;
    public EventList eventOnGrapplingHookActivate = new();
    public EventList eventOnGrapplingHookDeactivate = new();
    public EventList<Vector3> eventWithDirectionOnHookActive = new();
    /// <summary>The tip was destroyed with what it stuck in, and this is the new one.</summary>
    public EventList<Transform> eventToSendNewGrapplingHookTipTransform = new();

    public Transform grapplingHookTipTransform;
    public Transform playerControllerTransform;
    public playerController mainPlayerController;
    public gravitySystem mainGravitySystem;
    public Transform mainCameraTransform;
    public Body mainRigidbody;
    public playerCamera mainPlayerCamera;
    public remoteEventSystem mainRemoteEventSystem;
    public Animator mainAnimator;

    public bool grapplingHookActive;
    /// <summary>May stay set after the hook is gone, until the camera has its old state back.</summary>
    public bool grapplingHookUpdateActive;
    public bool throwAnimationInProcess;
    /// <summary>The next request lets go of the hook; the first one only sets this.</summary>
    public bool checkingToRemoveHookActive;
    /// <summary>Thrown at, in place of where the camera looks.</summary>
    public Transform currentGrapplingHookTarget;
    public Vector3 currentRaycastPosition;
    public Vector3 currentRaycastDirection;
    public float currentDistance;
    /// <summary>In a swing, the length of the rope.</summary>
    public float initialDistanceToTarget;
    /// <summary>
    /// Time of the last throw that hit; the swing's automatic pull at the start is counted from it.
    /// </summary>
    public float lastTimeHookActive;

    Routine throwCoroutine;

    Vector3 up => playerControllerTransform.Up;
    /// <summary>
    /// Ropes are measured from here, one unit above the character's position.
    /// </summary>
    public Vector3 hookOrigin => playerControllerTransform.Position + up;
    public Vector3 tipPosition => grapplingHookTipTransform.Position + (useHookTargetPostionOffset ? hookTargetPositionOffset : default);

    protected override void OnPhysicsStep()
    {
        if (grapplingHookUpdateActive) updateGrapplingHookState();
    }

    public void updateGrapplingHookState()
    {
        // Comes first, because the forces below need a tip and, in an attraction, a body that
        // still exist. removeHook clears grapplingHookActive, which is therefore tested again
        // further down.
        if (grapplingHookActive && !isStillAnchored()) removeHook();
        if (attractingObjectActive)
        {
            applyAttractionForces();
            // An attracted object leaves the character alone, so neither the hook forces nor the
            // camera steps run.
            return;
        }

        if (grapplingHookActive)
        {
            applyHookForces();
            checkCameraView();
        }
        // Reached without an active hook as well: the updates go on after letting go until the
        // character has landed and the camera can be given back.
        if (checkinGrapplingHookCameraStateAfterDeactivate && mainPlayerController.isPlayerOnGround()) giveCameraBackOnLanding();
    }

    /// <summary>
    /// The tip is a child of what it stuck in, so it is destroyed or switched off together with it.
    /// </summary>
    bool isStillAnchored() => grapplingHookTipTransform && grapplingHookTipTransform.SceneObject.ActiveInHierarchy &&
        (!attractingObjectActive || currentRigidbodyToAttract);

    public void stopUpdateCoroutine() => grapplingHookUpdateActive = false;

    // ---- throwing

    public void calculateRaycastValues()
    {
        (currentRaycastPosition, currentRaycastDirection) = !mainPlayerCamera.isCameraTypeFree() && !mainPlayerController.isPlayerAiming()
            ? (playerControllerTransform.Position + up * 1.3f, playerControllerTransform.Forward)
            : (mainCameraTransform.Position, mainCameraTransform.Forward);
        if (currentGrapplingHookTarget) currentRaycastDirection = (currentGrapplingHookTarget.Position - currentRaycastPosition).Normalized;
    }

    bool aim(out RaycastHit hit)
    {
        calculateRaycastValues();
        return findSurface(currentRaycastPosition, currentRaycastDirection, maxRaycastDistance, out hit);
    }

    bool findSurface(Vector3 from, Vector3 direction, float distance, out RaycastHit hit) =>
        Physics.Raycast(from, direction, out hit, distance, layerToCheckSurfaces, hitTriggers: false);

    public void inputThrowGrapplingHook()
    {
        if (!grapplingHookEnabled || throwAnimationInProcess || grapplingHookActive) return;
        var animated = useAnimationToThrowHook && !mainPlayerCamera.isFirstPersonActive();
        // Aimed before any animation: the result decides whether the animation may start, and in
        // swing mode it is also where the hook will stick.
        swingRaycastDetected = aim(out swingRacyastCheck);

        if (!animated) checkThrowGrapplingHook();
        else if (swingRaycastDetected || !checkIfSurfaceDetectedBeforeAnimation) throwCoroutine = StartRoutine(throwWithAnimation());
    }

    IEnumerator throwWithAnimation()
    {
        throwAnimationInProcess = true;
        mainPlayerController.setIKBodyPausedState(true);
        mainAnimator.CrossFade(throwHookAnimationName, 0.1f);
        mainAnimator.SetBool(actionActiveAnimatorName, true);
        // The finally also runs when the iterator is disposed during the wait. Without it
        // throwAnimationInProcess would stay set and block later throws.
        try
        {
            yield return Wait.Seconds(throwHookAnimationDuration);
        }
        finally
        {
            endThrowAnimation();
        }
        checkThrowGrapplingHook();
        // The throw has just cleared this flag. Setting it again makes the next request let go at
        // once, as the button may have been released during the animation.
        if (grapplingHookActive) checkingToRemoveHookActive = true;
    }

    public void stopThrowAnimationCoroutine() => StopRoutine(throwCoroutine);

    void endThrowAnimation()
    {
        throwAnimationInProcess = false;
        mainAnimator.SetBool(actionActiveAnimatorName, false);
        mainPlayerController.setIKBodyPausedState(false);
    }

    public void checkThrowGrapplingHook()
    {
        if (!grapplingHookEnabled || grapplingHookActive) return;
        var hit = swingRacyastCheck;
        // A swing reuses the stored hit, whose collider may have been destroyed since; other modes
        // aim afresh at the moment of the throw.
        if (useSwingForcesActive ? !swingRaycastDetected || !hit.Collider : !aim(out hit)) return;

        placeTip(hit.Collider.Transform, hit.Point);
        // Set before takeHoldOf, which thus runs with the tip in place and the hook counted as
        // active.
        grapplingHookActive = grapplingHookUpdateActive = true;
        lastTimeHookActive = Time.Now;
        lastTimeObjectMoving = null;
        if (!takeHoldOf(hit.Collider.SceneObject)) return;

        checkingToRemoveHookActive = closeToReachTargetChecked = false;
        // Measured after the tip has been placed, since tipPosition depends on it and the result
        // becomes the rope's length.
        initialDistanceToTarget = Vector3.Distance(hookOrigin, tipPosition);
        swingGravityForces = lastVelocityAdded = keepSpeedOnSwingStart ? mainRigidbody.Velocity : Vector3.Zero;

        if (attractingObjectActive) checkEventsOnGrapplingHook(true);
        else pauseOrResumePlayerState(true);
        eventWithDirectionOnHookActive.Invoke(currentRaycastDirection);
        setCurrentPlayerActionSystemCustomActionCategoryID(true);
    }

    void placeTip(Transform carrier, Vector3 position)
    {
        // The tip can be destroyed with its carrier, so a new one is made when needed and
        // announced to whoever holds the old reference.
        if (!grapplingHookTipTransform)
        {
            grapplingHookTipTransform = new SceneObject("Grappling Hook Tip Transform").Transform;
            eventToSendNewGrapplingHookTipTransform.Invoke(grapplingHookTipTransform);
        }
        grapplingHookTipTransform.SetParent(carrier);
        // The world position is set after the parent, so the tip lands on the exact point wherever
        // the carrier is.
        grapplingHookTipTransform.Position = position;
    }

    /// <summary>
    /// One button for both: with a target it throws, or asks to let go when a hook is already out.
    /// Without a target it does neither.
    /// </summary>
    public void inputThrowGrapplingHookIfTargetLocated()
    {
        if (!currentGrapplingHookTarget) return;
        if (grapplingHookActive) checkRemoveGrapplingHook();
        else inputThrowGrapplingHook();
    }

    // ---- letting go

    public void inputRemoveGrapplingHook() => checkRemoveGrapplingHook();

    public void checkRemoveGrapplingHook()
    {
        if (grapplingHookEnabled) removeGrapplingHook();
    }

    /// <summary>The first request only comes from the button that has thrown the hook, as it is let go.</summary>
    public void removeGrapplingHook()
    {
        if (checkingToRemoveHookActive) removeHook();
        else checkingToRemoveHookActive = true;
    }

    public void removeHook()
    {
        if (!grapplingHookActive) return;
        // Cleared before the events and calls below, so a listener that calls removeHook again
        // returns at once.
        grapplingHookActive = increaseSpeedActive = false;
        setCurrentPlayerActionSystemCustomActionCategoryID(false);

        if (attractingObjectActive)
        {
            checkEventsOnGrapplingHook(false);
            // An attraction needs no further steps, unless the camera still waits for the landing
            // to get its old state back.
            grapplingHookUpdateActive = checkinGrapplingHookCameraStateAfterDeactivate;
        }
        else
        {
            pauseOrResumePlayerState(false);
            mainPlayerController.disableExternalForceOnAirActive();
        }

        // Brings the tip back under this component, so it no longer depends on what becomes of its
        // carrier.
        placeTip(Transform, Transform.Position);
        letGoOfObject();
    }

    public void setGrapplingHookEnabledState(bool state)
    {
        grapplingHookEnabled = state;
        // Goes straight to removeHook, because checkRemoveGrapplingHook refuses once the hook is
        // disabled.
        if (!state) removeHook();
    }

    public void setGrapplingHookTarget(Transform newTarget) => currentGrapplingHookTarget = newTarget;

    public void checkEventsOnGrapplingHook(bool state)
    {
        if (useEventsOnGrapplingHook) (state ? eventOnGrapplingHookActivate : eventOnGrapplingHookDeactivate).Invoke();
    }

    public void setCurrentPlayerActionSystemCustomActionCategoryID(bool state)
    {
        var id = state ? customActionCategoryID : regularActionCategoryID;
        if (id >= 0) mainPlayerController.setCurrentCustomActionCategoryID(id);
    }
}
