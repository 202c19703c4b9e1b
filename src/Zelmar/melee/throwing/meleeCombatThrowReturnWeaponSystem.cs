namespace Zelmar;

/// <summary>
/// Throws the melee weapon and brings it back. While it is away it is still the character's weapon. This file has the settings and
/// the throw up to the moment when it leaves the hand.
/// </summary>
public partial class meleeCombatThrowReturnWeaponSystem : Component
{
    /// <summary>The share of its time after which a quick throw counts as arrived.</summary>
    const float quickThrowShare = 0.93f;

    public bool throwObjectEnabled = true;
    public bool playerOnGroundToActivateThrow;
    public ForceMode throwObjectsForceMode = ForceMode.Force;
    public LayerMask throwObjectsLayerToCheck;
    public bool disableDropObjectWhenThrownOrReturning;
    public bool checkIfObjectToFollowOnThrowMeleeWeapon;
    public float extraWeaponOnAirTimeIfObjectToFollowDetected = 6;

    public bool useStaminaOnThrowObjectEnabled = true;
    public string throwObjectStaminaState = "Throw Grabbed Object";
    public float staminaToUseOnThrowObject = 10;
    public float customRefillStaminaDelayAfterThrow;

    public bool useEventsOnThrowReturnObject;
    public EventList eventOnThrowObject = new();
    public EventList eventOnReturnObject = new();
    public EventList eventOnDropObjectWhenIsThrown = new();
    public bool showDebugPrint;

    public SceneObject playerControllerGameObject;
    public grabbedObjectMeleeAttackSystem mainGrabbedObjectMeleeAttackSystem;
    public playerController mainPlayerController;
    public grabObjects mainGrabObjects;
    public playerCamera mainPlayerCamera;
    public Transform mainCameraTransform;
    public sliceSystem mainSliceSystem;

    /// <summary>From the start of the throw's action until it is back in the hand.</summary>
    public bool objectThrown;
    /// <summary>From the launch on: until it is back in the hand, and until it has landed.</summary>
    public bool continueObjecThrowActivated, objectThrownTravellingToTarget;
    public bool throwObjectInputPausedForStamina;
    public bool throwWeaponActionPaused;
    public float lastTimeObjectThrown;
    public Transform objectToFollow;

    grabPhysicalObjectMeleeAttackSystem weapon;
    grabPhysicalObjectSystem currentGrabPhysicalObjectSystem;
    grabbedObjectMeleeAttackSystem.grabbedWeaponInfo currentGrabbedWeaponInfo;
    Body weaponBody;
    /// <summary>The weapon's scale in the hand. It changes when the weapon sticks in something that is stretched.</summary>
    Vector3 sizeInHand;
    bool surfaceToQuicklyTeleportLocated;
    RaycastHit hitToQuicklyTeleport;
    float timeToReachSurfaceOnQuickTeleport;
    /// <summary>The throw and the flight share it.</summary>
    Routine throwCoroutine;

    grabbedObjectMeleeAttackSystem melee => mainGrabbedObjectMeleeAttackSystem;
    SceneObject character => playerControllerGameObject ? playerControllerGameObject : SceneObject;
    Transform pivot => weapon.objectRotationPoint;
    hitCombat trigger => weapon.mainHitCombat;
    bool objectToFollowFound => objectToFollow;

    bool takesInput => melee && weapon && melee.grabbedObjectMeleeAttackActive && melee.canUseWeaponsInput() && !melee.blockActive;

    protected override void OnStart() =>
        onTargetLocatedOnHoldThrowWeaponAudioElement.takeOver(soundOnTargetLocatedOnHoldThrowWeapon, mainAudioSource);

    // ---- what the hand tells it

    public void setNewGrabPhysicalObjectSystem(grabPhysicalObjectSystem grabbed) => currentGrabPhysicalObjectSystem = grabbed;
    public void setCurrentGrabbedWeaponInfo(grabbedObjectMeleeAttackSystem.grabbedWeaponInfo info) => currentGrabbedWeaponInfo = info;

    public void setNewGrabPhysicalObjectMeleeAttackSystem(grabPhysicalObjectMeleeAttackSystem newWeapon) =>
        (weapon, weaponBody, sizeInHand) =
            newWeapon ? (newWeapon, newWeapon.GetComponent<Body>(), newWeapon.Transform.LocalScale) : default;

    public void removeGrabPhysicalObjectMeleeAttackSystem()
    {
        setNewGrabPhysicalObjectMeleeAttackSystem(null);
        cancelHoldToThrowMeleeWeapon();
    }

    /// <summary>
    /// Called when a weapon is holstered while it is away. The weapon itself still counts as thrown, and is called back when it is drawn
    /// again.
    /// </summary>
    public void stopThrowStateOnRemoveMeleeWeapon()
    {
        if (objectThrown)
        {
            StopRoutine(throwCoroutine);
            StopRoutine(returnCoroutine);
            eventOnDropObjectWhenIsThrown.Invoke();
        }
        setObjectThrownState(false);
        mainPlayerController.setPlayerMeleeWeaponThrownState(false);
        returningThrownObject = objectThrownTravellingToTarget = settingNextTargetFromListToTrack = false;
    }

    /// <summary>From outside, a weapon that is called thrown has left the hand already.</summary>
    public void setObjectThrownState(bool state) => melee.setObjectThrownState(objectThrown = continueObjecThrowActivated = state);

    void setThrownEverywhere(bool state)
    {
        setObjectThrownState(state);
        if (weapon) weapon.setObjectThrownState(state);
        mainPlayerController.setPlayerMeleeWeaponThrownState(state);
        if (mainGrabObjects && (!state || disableDropObjectWhenThrownOrReturning)) mainGrabObjects.setGrabObjectsInputPausedState(state);
    }

    // ---- the throw

    public void inputThrowOrReturnObject()
    {
        if (!takesInput || throwWeaponActionPaused) return;
        if (throwObjectInputPausedForStamina && melee.generalStaminaUseMultiplier > 0) Log.WriteIf(showDebugPrint, "not enough stamina");
        else if (melee.attackInProcess) return;
        else if (objectThrown) returnObject();
        else if (mainPlayerController.playerOnGround || !playerOnGroundToActivateThrow) throwObject();
    }

    public void throwObject()
    {
        if (!throwObjectEnabled || objectThrown || returningThrownObject || !weapon || !weapon.canThrowObject) return;
        if (!melee.cuttingModeActive) startThrow();
    }

    void startThrow()
    {
        StopRoutine(throwCoroutine);
        throwCoroutine = StartRoutine(windUp());
    }

    IEnumerator windUp()
    {
        var goesOn = settingNextTargetFromListToTrack;
        setThrownEverywhere(true);
        continueObjecThrowActivated = goesOn;
        surfaceDetected = surfaceNotFound = false;
        melee.setGrabbedObjectClonnedColliderEnabledState(false);
        if (!goesOn)
        {
            if (useStaminaOnThrowObjectEnabled)
                melee.spendStamina(throwObjectStaminaState, staminaToUseOnThrowObject, customRefillStaminaDelayAfterThrow);
            if (weapon.useThrowActionName) mainPlayerController.activateCustomAction(weapon.throwActionName);
            if (!targetListToTrackActive) objectToFollow = checkIfObjectToFollowOnThrowMeleeWeapon ? findObjectToFollow() : null;
        }

        surfaceToQuicklyTeleportLocated = weapon.throwWeaponQuicklyAndTeleportIfSurfaceFound && locateQuickThrow();
        if (melee.shieldActive) melee.setShieldParentState(inHand: false);

        yield return null;
        if (goesOn || weapon.delayToThrowObject > 0) continueThrowObject();
    }

    Transform findObjectToFollow()
    {
        var locked = mainPlayerController.isPlayerLookingAtTarget() ? mainPlayerController.getCurrentTargetToLook() : null;
        if (locked || !lookAhead(float.PositiveInfinity, throwObjectsLayerToCheck, out var hit)) return locked;
        var marker = hit.Collider.GetComponent<objectToFollowOnThrowMeleeWeapon>();
        return marker ? marker.getMainObjectToFollow() : null;
    }

    bool locateQuickThrow()
    {
        if (!lookAhead(float.PositiveInfinity, throwObjectsLayerToCheck, out hitToQuicklyTeleport)) return false;
        var distance = Vector3.Distance(hitToQuicklyTeleport.Point, character.Transform.Position);
        var speed = weaponBody.Mass * weapon.throwSpeed * weapon.extraSpeedOnThrowWeaponQuicklyAndTeleport;
        timeToReachSurfaceOnQuickTeleport = Maths.Divide(distance, speed) * quickThrowShare;

        var surface = hitToQuicklyTeleport.Collider.GetComponent<meleeAttackSurfaceInfo>();
        return !surface || !surface.disableInstaTeleportOnThisSurface;
    }

    /// <summary>What the camera looks at, beyond the character's own back.</summary>
    bool lookAhead(float distance, LayerMask layers, out RaycastHit nearest)
    {
        nearest = default;
        foreach (var hit in Physics.RaycastAll(mainCameraTransform.Position, mainCameraTransform.Forward, distance, layers,
            hitTriggers: false))
            if (!isOwn(hit.Collider.SceneObject) && (!nearest.Collider || hit.Distance < nearest.Distance)) nearest = hit;
        return nearest.Collider;
    }

    /// <summary>The thrower with all his bones, and the weapon itself.</summary>
    bool isOwn(SceneObject thing) =>
        thing == character || thing.Transform.IsBelow(character.Transform) || thing == weapon.SceneObject ||
            thing.Transform.IsBelow(weapon.Transform);

    /// <summary>For a throw that has not left the hand yet.</summary>
    public void cancelThrowObject()
    {
        StopRoutine(throwCoroutine);
        setThrownEverywhere(false);
        if (melee.shieldActive) melee.setShieldParentState(inHand: true);
        Log.WriteIf(showDebugPrint, "cancel throw object");
        cancelHoldToThrowMeleeWeapon();
    }

    // ---- plain access

    public void setThrowObjectEnabledState(bool state)
    {
        throwObjectEnabled = state;
        Log.WriteIf(showDebugPrint, state.ToString());
    }

    public void setThrowWeaponActionPausedState(bool state) => throwWeaponActionPaused = state;
    public void setThrowObjectInputPausedForStaminaState(bool state) => throwObjectInputPausedForStamina = state;
    public void setObjectThrownTravellingToTargetState(bool state) => objectThrownTravellingToTarget = state;
    public bool isObjectThrownTravellingToTarget() => objectThrownTravellingToTarget;
    public bool isContinueObjecThrowActivated() => continueObjecThrowActivated;
    public bool isCurrentWeaponThrown() => objectThrown;
    public float getLastTimeObjectThrown() => lastTimeObjectThrown;
}

/// <summary>A thrown weapon that is aimed at this object follows it.</summary>
public class objectToFollowOnThrowMeleeWeapon : Component
{
    public Transform mainObjectToFollow;
    public bool componentedAddedTemporaly;

    public Transform getMainObjectToFollow() => mainObjectToFollow ? mainObjectToFollow : mainObjectToFollow = Transform;
    public void setComponentedAddedTemporalyState(bool state) => componentedAddedTemporaly = state;
}
