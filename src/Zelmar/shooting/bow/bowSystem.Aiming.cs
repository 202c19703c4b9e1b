/*
 * Raises, loads and lowers the bow, with what that does to body, camera and time. Aim presses and
 * quick shots go through setAimState, which checks whether the change is allowed and hands it to
 * setBowLoadedState; there takeStance sets the body, and setAimBowState sees to events, camera,
 * collider and slow motion. Camera, strafe, pace, gravity and time are held with this component as
 * the key and let go with the same key. After an aim in the air, a routine waits for the landing
 * to end the slow motion. A bow put away while loaded goes through dropLoadedState instead.
 */
namespace Zelmar;

/// <summary>Loading and aiming, which go together, and what they do to the body, the view and time.</summary>
public partial class bowSystem
{
    /// <summary>Of real time: so long a jump goes on as it began.</summary>
    const float secondsToLightenGravity = 0.3f;

    public string loadArrowActionName = "Load Arrow";

    // ---- the body
    public int regularBowMovementID, loadedBowMovementID;
    public bool activateStrafeOnlyWhenAimingBow;
    public bool activateAimingStateOnPlayerControllerEnabled = true;
    public bool activateBowCollisionWhenAiming;
    /// <summary>Degrees.</summary>
    public float extraUpperBodyRotation = 90;
    public bool setNewUpperBodyRotationValues;
    public float horizontalBendingMultiplier = 1, verticalBendingMultiplier = 1;

    // ---- the view
    public bool setNewCameraStateOnThirdPerson;
    public string newCameraStateOnThirdPerson;

    // ---- slow motion in the air
    public bool activateBulletTimeOnAir;
    public float bulletTimeScale;
    public float animationSpeedOnBulletTime = 1;
    public bool reduceGravityMultiplerOnBulletTimeOnAir;
    public float gravityMultiplerOnBulletTimeOnAir;

    // ---- the arrow in the hand; the load action shows it
    public Transform positionToPlaceArrow;
    public Transform arrowPositionReference;
    public SceneObject arrowMeshPrefab;

    public EventList eventOnStartAim = new();
    public EventList eventOnEndAim = new();

    // ---- state

    public bool bowLoadedActive;
    public bool aimingBowActive;
    /// <summary>
    /// Set by setAimState to the last change it let through, quick shots included. takesAim reads
    /// it, so that a busy character can lower only an aim that was taken. cancelBowState leaves it
    /// alone; cancelBowLoadedStateIfActive clears it.
    /// </summary>
    public bool aimInputPressedDown;
    public bool bulletTimeOnAirActive;
    /// <summary>Degrees of the extra turn so far.</summary>
    public float targetRotation;
    public SceneObject arrowMesh;

    float lastTimeAimBow;
    Routine changeExtraRotation, checOnGrounCoroutine;

    // ---- the button

    public void inputSetAimBowState(bool state)
    {
        if (!bowActive) return;
        // A crouching body is asked to rise first, and if it still crouches afterwards the press
        // is dropped. mindGround lowers the bow of anyone crouching on the ground, so such an aim
        // would not last.
        if (state && body.isCrouching()) body.crouch();
        if (state && body.isCrouching()) return;

        // setAimBowState skipped the camera while the quick shot ran, so the aiming view has to be
        // asked for here.
        if (fireArrowWithoutAimActive)
        {
            // the bow is loaded already: the quick shot turns into an aimed one
            checkCameraState(true);
            aimInputPressedOnFireArrowWithoutAim = state;
        }
        else
        {
            setAimState(state);
            aimInputPressedOnFireArrowWithoutAim &= state;
        }
        endQuickShot();
    }

    public void setAimState(bool state)
    {
        if (!bowActive || !takesAim(state) || !hasArrowsToAim(state)) return;
        aimInputPressedDown = state;
        if (bowLoadedActive && !arrowIsFired)
        {
            Log.WriteIf(showDebugPrint, "bow loaded but not fired");
            stopLoadAction();
        }

        // isReadyToFire needs a value above 0, so after a change of aim no arrow can go until
        // setPullBowState(true) comes again.
        lastTimePullBow = 0;
        setBowLoadedState(state);
        // minTimeToAimBow counts from here: with 1.5, a bow raised at 10 can fire once the real
        // clock is past 11.5.
        lastTimeAimBow = Time.UnscaledNow;
    }

    /// <summary>Whether the aim may change. A character that is busy may still lower the bow.</summary>
    bool takesAim(bool state)
    {
        if (canUseWeaponsInput()) return true;
        if (!state && !aimInputPressedDown) Log.Write("no input down pressed before, cancelling");
        return !state && aimInputPressedDown;
    }

    /// <summary>
    /// A loaded bow passes at once, so lowering it does not depend on the quiver. Otherwise the
    /// manager looks again and the answer is read from arrowsAvailableToFire. With no arrows,
    /// raising still passes for a kind that does not count them.
    /// </summary>
    bool hasArrowsToAim(bool state)
    {
        if (bowLoadedActive || !arrowsManagedByInventory || !mainArrowManager) return true;
        mainArrowManager.checkIfArrowsFoundOnInventory();
        if (arrowsAvailableToFire) return true;
        if (!state) Log.WriteIf(showDebugPrint, "no arrows available when releasing the aim button");
        return state && !checkArrowsOnInventory;
    }

    public void cancelBowState()
    {
        if (bowLoadedActive) setBowLoadedState(false);
    }

    public void cancelBowLoadedStateIfActive()
    {
        if (!bowActive) return;
        cancelBowState();
        aimInputPressedDown = false;
    }

    // ---- loading

    void setBowLoadedState(bool state)
    {
        bowLoadedActive = state;
        // Lowering does not let go of the hold but swaps it to the regular movement; putAway lets
        // go.
        body.strafeHold.Hold(this, state ? loadedBowMovementID : regularBowMovementID);
        if (state)
        {
            mainPlayerActionSystem.activateCustomAction(loadArrowActionName);
            arrowIsFired = false;
            checkSpawnArrowInPlayerHand();
        }
        else
        {
            setPositionToPlaceArrowActiveState(false);
            // Must come before setAimBowState, which leaves the camera alone while a quick shot is
            // on: with that flag still set, the view would not be released.
            endQuickShot();
        }

        takeStance(state);
        setAimBowState(state);
        // A lowering that the last arrow has scheduled is void once the aim changes; left running,
        // it would take down a new aim.
        stopCancelBowStateCoroutine();
    }

    /// <summary>The bow leaves the hand with an arrow on its string.</summary>
    void dropLoadedState()
    {
        stopLoadAction();
        takeStance(false);
        // Reads aimingBowActive, so it stands before the flags are cleared. They in turn are
        // cleared before the events, so a listener that calls cancelBowState finds nothing left to
        // lower.
        if (activateBowCollisionWhenAiming && aimingBowActive) melee.setGrabbedObjectClonnedColliderEnabledState(false);
        endSlowMotion();
        aimingBowActive = bowLoadedActive = false;
        checkBowEventOnEndAim();
        checkCameraState(false);

        // With the string pulled and an object still carried, the holder hears of the end of the
        // aim but not of a cancel.
        if (lastTimePullBow > 0 && melee.carryingObject) return;
        Log.WriteIf(showDebugPrint, "cancel bow action");
        tellHolder(static holder => holder.checkEventOnCancelBowAction());
    }

    /// <summary>Only while the load action runs: a stop by name would end whatever runs instead, a stagger too.</summary>
    void stopLoadAction()
    {
        if (mainPlayerActionSystem.currentCustomActionName == loadArrowActionName)
            mainPlayerActionSystem.stopCustomAction(loadArrowActionName);
    }

    /// <summary>For the next arrow, while the aim is held.</summary>
    public void activateLoadBowAction()
    {
        if (!aimingBowActive) Log.WriteIf(showDebugPrint, "no aiming active, cancelling load bow action");
        else if (!usesInventoryArrows || arrowsAvailableToFire) mainPlayerActionSystem.activateCustomAction(loadArrowActionName);
    }

    /// <summary>
    /// The aim may end before this call comes. Then the holder is not told, and the place for the
    /// arrow in the hand is hidden instead.
    /// </summary>
    public void checkBowHolderLoadArrow()
    {
        if (aimingBowActive)
        {
            tellHolder(static holder => holder.checkEventOnLoadArrow());
            return;
        }
        setPositionToPlaceArrowActiveState(false);
        Log.WriteIf(showDebugPrint, "trying to load arrow when the bow is not being aimed, cancelling");
    }

    public void setPositionToPlaceArrowActiveState(bool state)
    {
        if (positionToPlaceArrow) positionToPlaceArrow.SceneObject.SetActive(state);
    }

    void checkSpawnArrowInPlayerHand()
    {
        // One mesh serves every later aim: while arrowMesh exists, nothing more is spawned.
        if (arrowMesh || !arrowMeshPrefab || !positionToPlaceArrow) return;
        arrowMesh = SceneObject.Instantiate(arrowMeshPrefab, Vector3.Zero, Quaternion.Identity);
        arrowMesh.Transform.seat(positionToPlaceArrow, arrowPositionReference);
    }

    // ---- the body

    void takeStance(bool loaded)
    {
        if (activateStrafeOnlyWhenAimingBow) body.strafeFor(this, loaded);
        if (mainHeadTrack) mainHeadTrack.setHeadTrackActiveWhileAimingState(loaded);
        if (activateAimingStateOnPlayerControllerEnabled) body.enableOrDisableAiminig(loaded);
        if (!mainUpperBodyRotationSystem) return;

        mainUpperBodyRotationSystem.enableOrDisableIKUpperBody(loaded);
        checkUpperBodyRotationSystemValues(loaded);
        checkSetExtraRotationCoroutine(loaded);
    }

    /// <summary>
    /// The same flag gates both setting and restoring, so it must not change while the bow is up.
    /// </summary>
    void checkUpperBodyRotationSystemValues(bool loaded)
    {
        if (!setNewUpperBodyRotationValues) return;
        var bend = mainUpperBodyRotationSystem;
        if (loaded)
        {
            bend.setHorizontalBendingMultiplierValue(horizontalBendingMultiplier);
            bend.setVerticalBendingMultiplierValue(verticalBendingMultiplier);
            return;
        }
        bend.setOriginalHorizontalBendingMultiplier();
        bend.setOriginalVerticalBendingMultiplier();
    }

    /// <summary>
    /// The old turn is stopped first, or two routines would write targetRotation. Lowering also
    /// starts one when extraUpperBodyRotation is 0 but some turn is left over, so that the body
    /// gets back to 0.
    /// </summary>
    void checkSetExtraRotationCoroutine(bool loaded)
    {
        StopRoutine(changeExtraRotation);
        if (extraUpperBodyRotation != 0 || !loaded && targetRotation != 0) changeExtraRotation = StartRoutine(setExtraRotation(loaded));
    }

    IEnumerator setExtraRotation(bool loaded)
    {
        for (var t = 0f; t < 1;)
        {
            t += Time.UnscaledDelta;
            // Starts from the value of the last frame, not from where the turn began, so it closes
            // in faster than a straight line. From 0 to 90 with frames of 0.1 s: t = 0.1 gives 9,
            // then t = 0.2 gives 9 + 0.2 × 81 = 25.2. A turn broken off halfway goes on from where
            // it stands.
            targetRotation = Maths.Lerp(targetRotation, loaded ? extraUpperBodyRotation : 0, t);
            mainUpperBodyRotationSystem.setCurrentBodyRotation(targetRotation);
            yield return null;
        }
    }

    // ---- the aim

    void setAimBowState(bool state)
    {
        aimingBowActive = state;
        if (state) checkBowEventOnStartAim();
        else checkBowEventOnEndAim();
        // A quick shot keeps the ordinary view, unless the aim button takes it over in
        // inputSetAimBowState.
        if (!fireArrowWithoutAimActive) checkCameraState(state);
        if (activateBowCollisionWhenAiming) melee.setGrabbedObjectClonnedColliderEnabledState(state);

        if (!state) endSlowMotion();
        else if (activateBulletTimeOnAir && !body.isPlayerOnGround()) beginSlowMotion();
    }

    void checkBowEventOnStartAim()
    {
        eventOnStartAim.Invoke();
        tellHolder(static holder => holder.checkEventOnStartAim());
    }

    void checkBowEventOnEndAim()
    {
        eventOnEndAim.Invoke();
        tellHolder(static holder => holder.checkEventOnEndAim());
    }

    void checkCameraState(bool aiming)
    {
        var view = mainPlayerCamera;
        if (!view) return;
        if (!aiming) view.releaseCameraState(this);
        else if (setNewCameraStateOnThirdPerson && !view.isFirstPersonActive()) view.holdCameraState(this, newCameraStateOnThirdPerson);
    }

    // ---- slow motion

    void beginSlowMotion()
    {
        if (SceneObject.FindComponent<timeBullet>() is var slowMotion && slowMotion) slowMotion.slowDownFor(this, bulletTimeScale);
        // Set even when no timeBullet is found, because the pace, and later the gravity, are held
        // all the same and endSlowMotion gives them back only under this flag.
        bulletTimeOnAirActive = true;
        stopCheckIfPlayerOnGroundCoroutine();
        checOnGrounCoroutine = StartRoutine(checkIfPlayerOnGroundCoroutine());
        body.stepPace.Hold(this, animationSpeedOnBulletTime);
    }

    void endSlowMotion()
    {
        // Each lowering comes through here, with or without slow motion, and so does the landing;
        // whichever is first does the work.
        if (!bulletTimeOnAirActive) return;
        bulletTimeOnAirActive = false;
        // or it would go on making a body light whose aim has ended
        stopCheckIfPlayerOnGroundCoroutine();
        Time.LetGo(this);
        body.stepPace.LetGo(this);
        body.fallMultiplier.LetGo(this);
    }

    public void stopCheckIfPlayerOnGroundCoroutine() => StopRoutine(checOnGrounCoroutine);

    IEnumerator checkIfPlayerOnGroundCoroutine()
    {
        // Real time, since the slow motion would stretch the wait. lightens is a copy that is
        // cleared after the first Hold, so gravity is held once per aim in the air, and not at all
        // if the landing comes within 0.3 seconds.
        var (began, lightens) = (Time.UnscaledNow, reduceGravityMultiplerOnBulletTimeOnAir);
        while (!body.isPlayerOnGround())
        {
            if (lightens && Time.UnscaledNow > began + secondsToLightenGravity)
            {
                body.fallMultiplier.Hold(this, gravityMultiplerOnBulletTimeOnAir);
                lightens = false;
            }
            yield return null;
        }
        endSlowMotion();
    }
}
