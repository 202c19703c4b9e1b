/*
 * Ties the inputs, the frame and the physics step of grabbing together. Physics steps refresh
 * which carriable things are found, inputGrabObject() starts a grab, and OnFrame() moves what is
 * held. A throw spans several calls: inputHoldToLaunchObject() only raises
 * holdingLaunchInputActive, OnFrame() charges while it is up, and inputReleaseToLaunchObject()
 * lowers it and launches. For an AI, OnFrame() does no more than update a carried object.
 */
namespace Zelmar;

/// <summary>Picks things up, carries them and throws them. This file holds the settings, the frame and the inputs.</summary>
public partial class grabObjects : objectHolder
{
    /// <summary>The press that grabs must not also throw.</summary>
    const float throwInputDelay = 0.3f;

    /// <summary>With powers a throw is charged, and rails and gears can be driven; realistic throws with one fixed force.</summary>
    public enum grabMode { powers, realistic }

    public bool grabObjectsEnabled;
    public bool grabObjectsPhysicallyEnabled = true;
    public grabMode currentGrabMode;
    public bool usedByAI;
    public bool ignoreDropMeleeWeaponIfCarried;
    public bool pauseCameraMouseWheelWhileObjectGrabbed;

    public bool useInfiniteStrength = true;
    public float strengthAmount;
    public string strengthAmountStatName = "Strength";

    public playerInputManager playerInput;
    public Camera mainCamera;
    public Collider mainCollider;
    public otherPowers powersManager;
    public usingDevicesSystem usingDevicesManager;
    public playerWeaponsManager weaponsManager;
    public gravitySystem gravityManager;
    public IKSystem IKManager;
    public playerStatsSystem playerStatsManager;
    public grabbedObjectMeleeAttackSystem mainGrabbedObjectMeleeAttackSystem;
    /// <summary>The player's on-screen button, shown while something is held.</summary>
    public SceneObject grabDropButton;

    public bool aiming;
    public bool Grabbing;
    public bool grabObjectsInputPaused;
    public bool grabObjectsInputDisabled;
    public bool holdingLaunchInputActive;

    /// <summary>
    /// Negative infinity lets the delay test pass when no grab has been made by input yet.
    /// </summary>
    float lastTimeGrabbedObjectInput = float.NegativeInfinity;

    protected override void OnStart()
    {
        // Taken as the resting distance only while nothing is held, so a grab made before start
        // does not have its value overwritten.
        if (!objectHeld) orignalHoldDistance = holdDistance;
        if (powerSlider) powerSlider.Value = powerSlider.MaxValue = maxThrowForce;
        if (!useCursor) show(cursor, false);
        if (!mainCamera && playerCameraManager) mainCamera = playerCameraManager.getMainCamera();
        prepareClonedCollider();
    }

    protected override void OnPhysicsStep()
    {
        if (!usedByAI) updateFoundPhysicalObjects();
    }

    protected override void OnFrame()
    {
        // an AI too must come to hold what it carries, or it could never put it down
        if (carryingPhysicalObject) updateCarriedObject();
        if (usedByAI || !mainCameraTransform) return;

        if (objectHeld && !carryingPhysicalObject) updateHeldObject();
        updateAimedSearch();
        if (holdingLaunchInputActive) addForceToLaunchObject();
        // Catches a held object that has vanished while the state still counts something as held.
        // It comes before Grabbing is refreshed, so the button follows the outcome in the same
        // frame.
        if (!objectHeld && holdsSomething) dropObject();

        Grabbing = isGrabbedObject();
        show(grabDropButton, Grabbing);
    }

    static void show(SceneObject thing, bool state)
    {
        // Skips a missing object and one already in the wanted state, so it can be called each
        // frame without repeated switching.
        if (thing && thing.ActiveSelf != state) thing.SetActive(state);
    }

    // ---- inputs

    public bool canUseInput() =>
        playerControllerManager && !playerControllerManager.iscloseCombatAttackInProcess()
            && !playerControllerManager.isUsingGenericModelActive();

    bool takesInput => !grabObjectsInputPaused && canUseInput();
    bool keepsMeleeWeapon => ignoreDropMeleeWeaponIfCarried && isCarryingMeleeWeapon();
    /// <summary>
    /// After a grab at time 10.0, throw inputs count from 10.3 on, since the grab stamps
    /// lastTimeGrabbedObjectInput.
    /// </summary>
    bool takesThrowInput => takesInput && !grabObjectsInputDisabled && grabbed && Time.Now >= lastTimeGrabbedObjectInput + throwInputDelay;
    bool takesZoomInput => takesInput && objectHeld && regularObject && canUseZoomWhileGrabbed;

    public void inputGrabObject()
    {
        if (!takesInput || grabObjectsInputDisabled || keepsMeleeWeapon || playerControllerManager.isUsingDevice()) return;
        // Needs either aiming or a carriable thing already found, and empty hands.
        if (!grabObjectsEnabled || objectHeld || !aiming && !currentPhysicalObjectToGrabFound) return;

        // Lowered before the grab, so a hold left from earlier cannot start charging the new
        // object in the next frame.
        holdingLaunchInputActive = false;
        grabObject();
        lastTimeGrabbedObjectInput = Time.Now;
    }

    public void inputHoldToLaunchObject()
    {
        if (takesThrowInput && !keepsMeleeWeapon) holdingLaunchInputActive = true;
    }

    public void inputReleaseToLaunchObject()
    {
        // Uses the same delay as the hold, so letting go of the button that grabbed does not
        // launch at once.
        if (!takesThrowInput) return;
        // Lowered before the melee check, so charging stops even when a carried melee weapon is
        // kept instead of launched.
        holdingLaunchInputActive = false;
        if (!keepsMeleeWeapon) launchObject();
    }

    public void inputSetRotateObjectState(bool state)
    {
        // Starting a rotation needs open input and a rotatable object that is neither a door nor
        // carried physically. Stopping needs only a rotation in progress, so the camera gets its
        // turning back even when input has been paused meanwhile.
        if (state ? !takesInput || !objectCanBeRotated || !objectHeld || usingDoor || carryingPhysicalObject : !rotatingObject) return;
        letCameraRotate(!state);
        rotatingObject = state;
    }

    public void inputZoomObject(bool zoomIn)
    {
        if (takesZoomInput) changeGrabbedZoom(zoomIn ? 1 : -1);
    }

    public void inputResetFixedGrabedTransformPosition()
    {
        if (takesZoomInput) resetFixedGrabedTransformPosition();
    }

    void letCameraRotate(bool state)
    {
        if (playerCameraManager) playerCameraManager.changeCameraRotationState(state);
    }

    // ---- strength

    public void initializeStrengthAmount(float newValue) => strengthAmount = newValue;
    public void increaseStrengthAmount(float extraValue) => strengthAmount += extraValue;
    /// <summary>
    /// Takes the new total, not a difference, and does not write back to the stats; statId plays no
    /// part.
    /// </summary>
    public void updateStrengthAmountWithoutUpdatingStatManager(int statId, float amount) => strengthAmount = amount;
    public void setUseInfiniteStrengthState(bool state) => useInfiniteStrength = state;

    /// <summary>
    /// The stat receives the new total, not the increase: with strength 50, an extra 10 sends 60.
    /// </summary>
    public void increaseStrengthAmountAndUpdateStat(float extraValue)
    {
        increaseStrengthAmount(extraValue);
        if (playerStatsManager) playerStatsManager.updateStatValue(strengthAmountStatName, strengthAmount);
    }

    // ---- switches

    public void setGrabObjectsEnabledState(bool state) => grabObjectsEnabled = state;
    public bool isGrabObjectsEnabled() => grabObjectsEnabled;
    public void setGrabObjectsPhysicallyEnabledState(bool state) => grabObjectsPhysicallyEnabled = state;
    public bool isGrabObjectsPhysicallyEnabled() => grabObjectsPhysicallyEnabled;
    public void setGrabObjectsInputPausedState(bool state) => grabObjectsInputPaused = state;
    public void setGrabObjectsInputDisabledState(bool state) => grabObjectsInputDisabled = state;
    public void setUsedByAIState(bool state) => usedByAI = state;
    public bool isPauseCameraMouseWheelWhileObjectGrabbedActive() => pauseCameraMouseWheelWhileObjectGrabbed;
    public bool isCarryingMeleeWeapon() => mainGrabbedObjectMeleeAttackSystem && mainGrabbedObjectMeleeAttackSystem.carryingObject;
}
