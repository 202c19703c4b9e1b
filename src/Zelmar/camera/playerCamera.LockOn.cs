/*
 * Locks the view on a target or a point, in free and in locked views. Button presses, timers and a
 * target's death lead to setLookAtTargetState, which sets the flags and hands the choice of target
 * to lockOnInFreeView or lockOnInLockedView. While the lock is on, lookAtTarget turns targetToLook
 * or pointTargetPosition into a direction in navMeshCurrentLookPos, by which scaleLookAtInput
 * picks its gain in a free view. The two view types share these flags but use them differently: a
 * locked view can stay on with a mere point, while a free view without a target switches itself
 * off.
 */
namespace Zelmar;

// Taking a target, holding the view on it, and letting go.
public partial class playerCamera
{
    /// <summary>The view is steered to this point, not to a target.</summary>
    public bool lookingAtPoint;
    public Vector3 pointTargetPosition;
    public Vector3 lookTargetPosition;
    /// <summary>A locked view holds its cursor on a target.</summary>
    public bool lookingAtFixedTarget;
    /// <summary>The player has asked for that by the button.</summary>
    public bool activeLookAtTargetOnLockedCamera;

    /// <summary>
    /// Restarted by each setLookAtTargetState that gets past its guard; both time limits in
    /// endAimAssistInTime count from here.
    /// </summary>
    float lastTimeAimAsisst;
    Routine lookAtTargetEnabledCoroutine;
    outlineObjectSystem currentOutlineObjectSystem;
    /// <summary>
    /// Who got the start event and is still owed the end event.
    /// </summary>
    Transform previousTargetToLook;

    // ---- on and off

    /// <summary>Without a target it searches one.</summary>
    public void setLookAtTargetState(bool state, Transform objectToLook)
    {
        // Holds for switching off too: with locking on disabled, a lock can't be ended through
        // here.
        if (!lookAtTargetEnabled) return;
        if (lookAtTargetTransform)
            lookAtTargetTransform.Rotation = Maths.LookRotation(mainCameraTransform.Forward, playerCameraTransform.Up);
        lookingAtTarget = state;
        lastTimeAimAsisst = Time.Now;
        if (!state) searchingToTargetOnLockedCamera = false;
        // A locked view starts out on a point; lockOnInLockedView may change that to a target
        // below.
        lookingAtPoint = state && !isCameraTypeFree();
        if (!isCameraTypeFree()) lookintAtTargetByInput = state;

        if (state && isCameraTypeFree())
        {
            lockOnInFreeView(objectToLook);
        }
        else if (searchingToTargetOnLockedCamera || activeLookAtTargetOnLockedCamera)
        {
            lockOnInLockedView(objectToLook);
        }
        else
        {
            // switched off, or told to look at a mere point in a locked view
            lookingAtFixedTarget = false;
            checkTargetToLookShader(null);
            if (isCameraTypeFree()) targetToLook = null;
        }

        // Asks the flag, not the parameter, because a search in vain has cleared it by now and
        // needs the same tidying as a switch-off.
        if (!lookingAtTarget)
        {
            setMaxDistanceToCameraCenter(originalUseMaxDistanceToCameraCenter, originalMaxDistanceToCameraCenter);
            checkRemoveEventOnLockOnEnd();
        }
        showLockOnIcons();
    }

    void lockOnInFreeView(Transform target)
    {
        if (target)
        {
            targetToLook = target;
            checkTargetToLookShader(target);
        }
        else if (!getClosestTargetToLook())
        {
            // Tells the caller that the search failed, so that it tidies up as if switched off.
            lookingAtTarget = false;
            dropTarget();
        }
    }

    /// <summary>Aim assist puts the cursor on a target, which holds it there only if the player has asked for that.</summary>
    void lockOnInLockedView(Transform target)
    {
        var (assists, holds) = (currentLockedCameraAxisInfo.useAimAssist, activeLookAtTargetOnLockedCamera);
        if (target) takeTarget(target);
        // Without aim assist nothing counts as found, so even a target handed in is dropped again
        // below.
        var found = assists && (target || getClosestTargetToLookOnLockedCamera());
        if (found && !settingShowCameraCursorWhenNotAimingBackToActive)
        {
            (lookingAtFixedTarget, lookingAtPoint) = (holds, !holds);
            if (currentLockedCameraCursor) hudParts.place(currentLockedCameraCursor, mainCamera.WorldToScreen(targetToLook.Position));
            return;
        }

        // Also reached with a target found, when showCursorAgain wants the free cursor back.
        dropTarget();
        // With aim assist, a player who asked for a target and got none has the lock switched off.
        // If he didn't ask, the lock stays on and looks at the point.
        var askedInVain = assists && holds;
        (lookingAtFixedTarget, lookingAtPoint) = (false, !askedInVain);
        if (askedInVain) lookingAtTarget = lookintAtTargetByInput = activeLookAtTargetOnLockedCamera = false;
    }

    /// <summary>
    /// The outline goes on the target itself, but the view may be steered to another transform, the
    /// one aimPointOf picks.
    /// </summary>
    void takeTarget(Transform target)
    {
        checkTargetToLookShader(target);
        targetToLook = aimPointOf(target);
    }

    void dropTarget()
    {
        targetToLook = null;
        checkTargetToLookShader(null);
    }

    /// <summary>
    /// The flag is written last, over whatever setLookAtTargetState left there. In a free view it
    /// keeps endAimAssistInTime from ending the lock by its timer.
    /// </summary>
    public void setLookAtTargetStateManual(bool state, Transform objectToLook)
    {
        setLookAtTargetState(state, objectToLook);
        lookintAtTargetByInput = state;
    }

    /// <summary>A locked view that searches steps through its targets, the nearest first.</summary>
    public void setLookAtTargetStateInput(bool state)
    {
        if (isCameraTypeFree() || !searchingToTargetOnLockedCamera)
        {
            setLookAtTargetStateManual(state, null);
            return;
        }
        // Targets may have been destroyed since the list was filled.
        targetsListToLookTransform.RemoveAll(static target => !target);
        // Of three targets, index 2 goes to 3 and wraps to 0. An empty list gives 0 as well, then
        // no target, and setLookAtTargetState searches afresh.
        if (++currentTargetToLookIndex >= targetsListToLookTransform.Count) currentTargetToLookIndex = 0;
        var next = targetsListToLookTransform.ElementAtOrDefault(currentTargetToLookIndex);
        if (next) Log.Write($"new {next.Name}");
        setLookAtTargetState(true, next);
    }

    /// <summary>
    /// The parameter currentState hides the field of that name: here it is the switch's value
    /// during the wait, and nextState the one after it.
    /// </summary>
    public void setLookAtTargetEnabledStateDuration(bool currentState, float duration, bool nextState)
    {
        LetGoOf(lookAtTargetEnabledCoroutine);
        lookAtTargetEnabledCoroutine = KeepOn(Wait.Seconds(duration), during =>
        {
            if (!during)
            {
                // Needed for a moment, since setLookAtTargetState returns at once while locking on
                // is disabled.
                lookAtTargetEnabled = true;
                setLookAtTargetStateInput(false);
            }
            lookAtTargetEnabled = during ? currentState : nextState;
            if (!during && nextState) setOriginallookAtTargetSpeedValue();
        });
    }

    /// <summary>
    /// With a cursor view the cursor is freed; elsewhere true searches another target and false
    /// lets go.
    /// </summary>
    public void checkIfPlayerIsLookingAtDeadTarget(bool state)
    {
        if (!isCameraTypeFree() && currentLockedCameraAxisInfo.showCameraCursorWhenNotAiming) showCursorAgain();
        else setLookAtTargetStateManual(state, null);
    }

    /// <summary>
    /// The flag is up only during this call. It makes lockOnInLockedView drop even a target it
    /// finds, so the search that the call sets off ends on the point.
    /// </summary>
    void showCursorAgain()
    {
        settingShowCameraCursorWhenNotAimingBackToActive = true;
        activateShowCameraCursorWhenNotAimingState();
        settingShowCameraCursorWhenNotAimingBackToActive = false;
    }

    // ---- the buttons

    public void inputLookAtTarget()
    {
        if (!cameraActionsInputEnabled || !lookAtTargetEnabled || !canActivateLookAtTargetEnabled || !cameraCanBeUsed) return;
        seeFreelyOnWayOut();
        var wasOn = lookingAtTarget;
        if (isCameraTypeFree()) setLookAtTargetStateInput(!lookingAtTarget);
        else if (canActiveLookAtTargetOnLockedCamera && !is2_5ViewActive() && currentLockedCameraAxisInfo.canUseManualLockOn)
            pressLockOnInLockedView();

        // Compared with the state before the press, so a search in vain calls neither event.
        if (lookingAtTarget && !wasOn) checkEventOnLockedOnStart();
        if (!lookingAtTarget && wasOn) checkEventOnLockOnEnd();
    }

    void pressLockOnInLockedView()
    {
        var hadTarget = (bool)targetToLook;
        if (currentLockedCameraAxisInfo.showCameraCursorWhenNotAiming)
        {
            // in such a view the button changes between a target and the free cursor
            activeLookAtTargetOnLockedCamera = !hadTarget && !searchingToTargetOnLockedCamera;
            if (!hadTarget) setLookAtTargetStateInput(true);
            // Cleared before showCursorAgain: left on, it would make lockOnInLockedView take the
            // freed cursor for a search in vain and switch the lock off.
            activeLookAtTargetOnLockedCamera = false;
            if (hadTarget || !targetToLook) showCursorAgain();
        }
        else if (searchingToTargetOnLockedCamera)
        {
            setLookAtTargetStateInput(true);
            // Only after the call, which reads the flag to step to the next target. The next press
            // then lets go of that target instead of stepping on.
            searchingToTargetOnLockedCamera = false;
        }
        else
        {
            activeLookAtTargetOnLockedCamera = !hadTarget;
            // If the view was held on the target and not on a point, lookAtTarget finds nothing to
            // look at and ends the lock.
            if (hadTarget) dropTarget();
            else setLookAtTargetStateInput(!lookingAtTarget);
        }
    }

    public void inputCheckActivateStrafeModeIfNoTargetsToLookFound()
    {
        if (!cameraActionsInputEnabled || !isCameraTypeFree() || firstPersonActive || !activateStrafeModeIfNoTargetsToLookFound) return;
        // A target prevents switching strafe mode on, but not switching it off.
        if (!strafeModeActivateFromNoTargetsFoundActive && targetToLook) return;
        strafeModeActivateFromNoTargetsFoundActive = !strafeModeActivateFromNoTargetsFoundActive;
        if (playerControllerManager) playerControllerManager.strafeFor(this, strafeModeActivateFromNoTargetsFoundActive);
    }

    // ---- every frame while it is on

    void lookAtTarget()
    {
        // Also catches a target destroyed while the view was on it.
        if (!targetToLook && !lookingAtPoint)
        {
            setLookAtTargetState(false, null);
            return;
        }

        var (pivot, offset) = (pivotCameraTransform, currentState.camPositionOffset);
        // For a target the line starts beside the pivot, where the camera's offset puts it: with
        // an offset of (0.5, 0.3, -3) that is 0.5 to the right and 0.3 up. The depth is left out.
        var from = lookingAtPoint ? pivot.Position : pivot.Position + pivot.Right * offset.X + pivot.Up * offset.Y;
        lookTargetPosition = lookingAtPoint ? pointTargetPosition : targetToLook.Position;
        navMeshCurrentLookPos = (lookTargetPosition - from).Normalized;
        if (lookAtTargetTransform)
            lookAtTargetTransform.SetPositionAndRotation(from, Maths.LookRotation(navMeshCurrentLookPos, playerCameraTransform.Up));
        if (useLookTargetIcon && lookAtTargetIconRectTransform && hudParts.project(mainCamera, lookTargetPosition, out var screenPoint))
            hudParts.place(lookAtTargetIconRectTransform, screenPoint);
        // Last, because it may clear targetToLook, which is read above.
        endAimAssistInTime();
    }

    /// <summary>
    /// Help nobody asked for ends the whole lock; in a locked view only the target goes, and only
    /// while the player aims. With a limit of 2 and a start at 10, it ends in the first frame after
    /// 12.
    /// </summary>
    void endAimAssistInTime()
    {
        if (!lookintAtTargetByInput)
        {
            if (useTimeToStopAimAssist && Time.Now > lastTimeAimAsisst + timeToStopAimAssist) setLookAtTargetState(false, null);
        }
        else if (!isCameraTypeFree() && useTimeToStopAimAssistLockedCamera && targetToLook && playerAiming &&
            Time.Now > lastTimeAimAsisst + timeToStopAimAssistLockedCamera)
        {
            dropTarget();
        }
    }

    /// <summary>
    /// Uses the direction lookAtTarget stored last. Only a free view looks at the angle: above 0.5
    /// it takes lookAtTargetSpeed, at 0.5 or below lookCloserAtTargetSpeed.
    /// </summary>
    void scaleLookAtInput()
    {
        const float onTarget = 0.5f;
        var currentLockedCameraAngle = Maths.Angle(mainCameraTransform.Forward, navMeshCurrentLookPos);
        var gain = is2_5ViewActive() ? lookAtTargetSpeed2_5dView
            : !isCameraTypeFree() ? lookAtTargetSpeedOthersLockedViews
            : currentLockedCameraAngle > onTarget ? lookAtTargetSpeed : lookCloserAtTargetSpeed;
        horizontalInput *= gain;
        verticalInput *= gain;
    }

    // ---- showing and telling

    void showLockOnIcons()
    {
        if (useLookTargetIcon)
        {
            show(lookAtTargetIcon, lookingAtTarget);
            show(lookAtTargetRegularIconGameObject, !activateIconWhenNotAiming);
            show(lookAtTargetIconWhenNotAiming, activateIconWhenNotAiming);
        }
        // Good for one showing, and used up even when icons are off.
        activateIconWhenNotAiming = false;
    }

    /// <summary>The outline goes over to this target; with none it goes off.</summary>
    public void checkTargetToLookShader(Transform target)
    {
        // While paused, an outline that is on stays on, and a new target gets none.
        if (pauseOutlineShaderChecking || !useObjectToGrabFoundShader) return;
        checkIfSetOriginalShaderToPreviousObjectToGrabFound();
        if (target) checkIfSetNewShaderToObjectToGrabFound(target.SceneObject);
    }

    public void checkIfSetOriginalShaderToPreviousObjectToGrabFound()
    {
        if (currentOutlineObjectSystem) currentOutlineObjectSystem.setOutlineState(false, null, 0, Color.White, playerControllerManager);
        currentOutlineObjectSystem = null;
    }

    public void checkIfSetNewShaderToObjectToGrabFound(SceneObject objectToCheck)
    {
        // Stored even when null, so that the next change has no outline to switch off.
        var outline = currentOutlineObjectSystem = objectToCheck.GetComponentInChildren<outlineObjectSystem>();
        if (outline)
            outline.setOutlineState(true, objectToGrabFoundShader, shaderOutlineWidth, shaderOutlineColor, playerControllerManager);
    }

    /// <summary>
    /// The same target isn't told twice, and a new one is told only after the former has had its
    /// end event.
    /// </summary>
    void checkRemoveEventOnLockedOnStart(Transform target)
    {
        if (!useRemoteEventsOnLockOn || target == previousTargetToLook) return;
        checkRemoveEventOnLockOnEnd();
        previousTargetToLook = target;
        ZLM_Utils.activateRemoteEvents(remoteEventOnLockOnStart, target.SceneObject);
    }

    void checkRemoveEventOnLockOnEnd()
    {
        if (useRemoteEventsOnLockOn && previousTargetToLook)
            ZLM_Utils.activateRemoteEvents(remoteEventOnLockOnEnd, previousTargetToLook.SceneObject);
        // Cleared in any case, so a second call sends nothing.
        previousTargetToLook = null;
    }
}
