/*
 * Runs a mode in which a blade marker slides over a turning panel. setCuttingModeActiveState opens
 * and closes it, resetting the panel on opening and taking or returning camera, animator,
 * character and time. While it is open, OnFrame turns the panel and translates the marker's
 * position into two animator values. inputActivateCut starts sweep, which only moves the marker,
 * so the arms get its motion through OnFrame. cutDirection and the marker's position have to agree
 * on the side the blade rests on.
 */
namespace Zelmar;

/// <summary>
/// Aimed cuts: the look input turns a panel in front of the character, and each press sweeps the blade across it, the arms following.
/// The cut itself is whatever is bound to <see cref="eventOnCutting"/>.
/// </summary>
public class cuttingModeSystem : Component
{
    public bool cuttingModeActive;
    /// <summary>Degrees per unit of look input.</summary>
    public float cuttingPanelRotationSpeed = 5;
    public float cuttingSpeed = 10;
    public bool playerCanMoveOnCuttingModeActive = true;

    public bool useCameraStateOnCuttingMode;
    public string cameraStateNameOnCuttingMode = "";
    public bool pauseCameraRotationAtStartOnCutModeActive = true;
    /// <summary>The player may switch the look input between panel and camera.</summary>
    public bool canToggleCameraRotation;

    public bool setBulletTime;
    public float bulletTimeScale;
    public float delayToSetBulletTime;

    public int cuttingModeStateID = 50000;
    public string cuttingModeActionActiveName = "Action Active Upper Body";
    public string cuttingModeActionIDName = "Action ID";
    public string horizontalAnimatorName = "Horizontal Action";
    public string verticalAnimatorName = "Vertical Action";
    public float horizontalOffset = 0.3f;
    public float verticalOffset = 0.18f;

    public bool useStaminaOnSliceEnabled = true;
    public string sliceStaminaState = "Slice Object";
    public float staminaToUseOnSlice = 10;
    public float customRefillStaminaDelayAfterSlice;
    public float generalStaminaUseMultiplier = 1;
    /// <summary>
    /// Turns away new cuts only; a sweep under way goes on.
    /// </summary>
    public bool sliceInputPausedForStamina;

    public EventList eventOnCuttingModeStart = new();
    public EventList eventOnCuttingModeEnd = new();
    public EventList eventOnCutting = new();

    // ---- the panel
    public SceneObject cuttingPanelGameObject;
    public Transform cuttingPanelTransform;
    /// <summary>Turns as the panel does.</summary>
    public Transform cuttingPanelTransformReference;
    /// <summary>The blade's marker on the panel.</summary>
    public Transform cuttingPanelFirstReferenceTransform;
    /// <summary>Follows the marker outside the panel; where it is tells the arms.</summary>
    public Transform cuttingPanelSecondReferenceTransform;
    /// <summary>These two are flipped with each cut.</summary>
    public Transform cutParticlesParent, cuttingDirectionTransform;

    public playerController mainPlayerController;
    public playerCamera mainPlayerCamera;
    public playerInputManager mainPlayerInputManager;
    public timeBullet timeBulletManager;
    public staminaSystem mainStaminaSystem;
    public Animator mainAnimator;

    /// <summary>
    /// The marker rests this far to the right or left of the panel's middle, so a full sweep covers
    /// 2.6.
    /// </summary>
    const float panelHalfWidth = 1.3f;

    /// <summary>
    /// The side the marker rests on or is heading for: 1 is right, -1 left.
    /// </summary>
    float cutDirection = 1;
    bool cutPanelRotationActive = true;
    Routine moveReferencePanelOnCutCoroutine, bulletTimeCoroutine;

    public bool cuttingInProcess => moveReferencePanelOnCutCoroutine is { IsRunning: true };

    public void setSliceInputPausedForStaminaState(bool state) => sliceInputPausedForStamina = state;
    public void setGeneralStaminaUseMultiplierValue(float newValue) => generalStaminaUseMultiplier = newValue;
    public void setUseStaminaOnSliceEnabledState(bool state) => useStaminaOnSliceEnabled = state;
    public void stopActivateCutCoroutine() => StopRoutine(moveReferencePanelOnCutCoroutine);
    public void stopCheckSetBulletTimeCoroutine() => StopRoutine(bulletTimeCoroutine);

    // ---- on and off

    public void setCuttingModeActiveState(bool state)
    {
        if (cuttingModeActive == state) return;
        cuttingModeActive = state;
        // Stopped before the reset, since a running sweep would go on moving the marker away from
        // its start.
        stopActivateCutCoroutine();
        if (state) resetPanel();
        hudParts.show(cuttingPanelGameObject, state);

        if (mainPlayerCamera) setCamera(state);
        if (mainAnimator)
        {
            mainAnimator.SetInteger(cuttingModeActionIDName, state ? cuttingModeStateID : 0);
            mainAnimator.SetBool(cuttingModeActionActiveName, state);
        }
        if (!playerCanMoveOnCuttingModeActive) holdCharacter(state);
        checkSetBulletTime();
        (state ? eventOnCuttingModeStart : eventOnCuttingModeEnd).Invoke();
    }

    void resetPanel()
    {
        foreach (var part in new[] { cuttingPanelTransform, cuttingPanelTransformReference, cutParticlesParent, cuttingDirectionTransform })
            if (part) part.LocalRotation = Quaternion.Identity;
        // Must match the marker's place set below, because sweep flips the direction first and
        // then goes to that side. With -1 here and the marker on the right, the first cut would
        // have no way to go.
        cutDirection = 1;
        cutPanelRotationActive = true;
        cuttingPanelFirstReferenceTransform.LocalPosition = Vector3.Right * panelHalfWidth;
    }

    /// <summary>
    /// Opening stops the camera's rotation only with the pause setting. Closing gives it back with
    /// that setting or when the toggle was allowed, and releases the camera state whether or not
    /// one was held.
    /// </summary>
    void setCamera(bool state)
    {
        if (!state) mainPlayerCamera.releaseCameraState(this);
        else if (useCameraStateOnCuttingMode) mainPlayerCamera.holdCameraState(this, cameraStateNameOnCuttingMode);
        // the player may have stopped the camera himself, with the toggle
        if (pauseCameraRotationAtStartOnCutModeActive || !state && canToggleCameraRotation)
            mainPlayerCamera.changeCameraRotationState(!state);
    }

    void holdCharacter(bool state)
    {
        mainPlayerController.smoothChangeScriptState(!state);
        if (!state) return;
        mainPlayerController.resetPlayerControllerInput();
        mainPlayerController.resetOtherInputFields();
    }

    public void checkSetBulletTime()
    {
        if (!setBulletTime || !timeBulletManager) return;
        // Closing the mode before the delay has passed drops the pending slow-down: with a delay
        // of 0.5, leaving after 0.2 means it never starts. The next line reads cuttingModeActive,
        // so that has to be set before this method is called.
        stopCheckSetBulletTimeCoroutine();
        if (cuttingModeActive) bulletTimeCoroutine = StartRoutine(slowDown());
        else Time.LetGo(this);

        IEnumerator slowDown()
        {
            yield return Wait.Seconds(delayToSetBulletTime);
            timeBulletManager.slowDownFor(this, bulletTimeScale);
        }
    }

    // ---- aiming and cutting

    protected override void OnFrame()
    {
        if (!cuttingModeActive || !mainPlayerCamera || !mainPlayerCamera.cameraCanBeUsed) return;
        // While the camera has the look input the panel gets zero, but the rest still runs, so the
        // arms follow a sweep.
        var axisValues = cutPanelRotationActive && mainPlayerInputManager ? mainPlayerInputManager.getPlayerMouseAxis() : Vector2.Zero;
        cuttingPanelTransform.Rotate(Vector3.Forward, -axisValues.X * cuttingPanelRotationSpeed);
        if (cuttingPanelTransformReference) cuttingPanelTransformReference.LocalRotation = cuttingPanelTransform.LocalRotation;

        // Copying the world position and reading it back as a local one brings the panel's turn
        // into the marker's values, since the second reference stands outside the panel. Read
        // before the copy, they would be a frame old.
        cuttingPanelSecondReferenceTransform.Position = cuttingPanelFirstReferenceTransform.Position;
        var marker = cuttingPanelSecondReferenceTransform.LocalPosition;
        // A marker at (1.3, 0) becomes (1.6, 0.18) with the offsets, (1, 0.18) after the clamp of
        // each axis, and about (0.98, 0.18) once its length is cut to 1.
        var reach = Vector2.Clamp(new(marker.X + horizontalOffset, marker.Y + verticalOffset), -Vector2.One, Vector2.One);
        var rotationValues = Maths.ClampLength(reach, 1);
        if (!mainAnimator) return;
        mainAnimator.SetFloat(horizontalAnimatorName, rotationValues.X);
        mainAnimator.SetFloat(verticalAnimatorName, rotationValues.Y);
    }

    public void inputToggleCameraRotation()
    {
        if (!cuttingModeActive || !canToggleCameraRotation) return;
        cutPanelRotationActive = !cutPanelRotationActive;
        mainPlayerCamera.changeCameraRotationState(!cutPanelRotationActive);
    }

    public void inputActivateCut()
    {
        // A press during a sweep is dropped, not kept for later.
        if (!cuttingModeActive || sliceInputPausedForStamina || cuttingInProcess) return;
        if (useStaminaOnSliceEnabled && mainStaminaSystem)
            mainStaminaSystem.activeStaminaStateWithCustomAmount(sliceStaminaState, generalStaminaUseMultiplier * staminaToUseOnSlice,
                customRefillStaminaDelayAfterSlice);

        moveReferencePanelOnCutCoroutine = StartRoutine(sweep(cuttingPanelFirstReferenceTransform));
        // A half turn per cut keeps these two in step with the side the blade comes from; two cuts
        // bring them back to where resetPanel put them.
        if (cutParticlesParent) cutParticlesParent.Rotate(Vector3.Forward, 180);
        if (cuttingDirectionTransform) cuttingDirectionTransform.Rotate(Vector3.Up, 180);
        // Fires as the sweep starts, not when the marker arrives.
        eventOnCutting.Invoke();
    }

    IEnumerator sweep(Transform marker)
    {
        cutDirection = -cutDirection;
        var target = Vector3.Right * (panelHalfWidth * cutDirection);
        var move = new timedMove(Vector3.Distance(marker.LocalPosition, target), cuttingSpeed);
        // The first step is taken in any case. The loop ends within 0.01 of the target, or once
        // the move reports itself late by 1; without that second way out, a marker that never got
        // close would keep cuttingInProcess true, and later presses would be dropped.
        do
        {
            marker.LocalPosition = Maths.Lerp(marker.LocalPosition, target, move.advance());
            yield return null;
        }
        while (Vector3.Distance(marker.LocalPosition, target) >= 0.01f && !move.isLateBy(1));
    }
}
