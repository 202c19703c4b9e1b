/*
 * Links the melee code to the character's body, to the carrier that stores its weapons and to the
 * component that throws them. Calls to the last two go through small helpers that drop the call
 * when there is no one to take it, and questions then get false or 0. The thrower also counts as
 * absent while its switch is off. Many calls to the body have no such check and need
 * mainPlayerController to be set.
 */
namespace Zelmar;

/// <summary>
/// Fighting with a weapon held in the hand. It has no frame of its own: everything follows from calls, from the reports of the
/// weapon's hit trigger, and from the routines of an attack. This file has its references and what it passes on to its neighbours.
/// </summary>
public partial class grabbedObjectMeleeAttackSystem : Component
{
    public bool grabbedObjectMeleeAttackEnabled = true;
    public bool canGrabMeleeObjectsEnabled = true;
    public bool weaponsCanBeStolenFromCharacter = true;
    /// <summary>
    /// Off: the thrower property gives null, even with a component assigned, and what is passed on
    /// through it comes to nothing.
    /// </summary>
    public bool useThrowReturnMeleeWeaponSystemEnabled;
    public bool showDebugPrint;

    public SceneObject playerControllerGameObject;
    public playerController mainPlayerController;
    public playerInputManager playerInput;
    public Animator mainAnimator;
    public health mainHealth;
    public staminaSystem mainStaminaSystem;
    public grabObjects mainGrabObjects;
    public remoteEventSystem mainRemoteEventSystem;
    public Transform mainCameraTransform;
    public findObjectivesSystem mainFindObjectivesSystem;
    public meleeWeaponsGrabbedManager mainMeleeWeaponsGrabbedManager;
    public meleeCombatThrowReturnWeaponSystem mainMeleeCombatThrowReturnWeaponSystem;

    /// <summary>
    /// Only a record of the state. While it is set, a weapon gets neither its stance nor its
    /// initial attack list.
    /// </summary>
    public bool objectThrown;
    /// <summary>The throw button is then free for the weapon's extra action.</summary>
    public bool throwWeaponActionPaused;

    /// <summary>
    /// Falls back to the object that this component sits on.
    /// </summary>
    SceneObject character => playerControllerGameObject ? playerControllerGameObject : SceneObject;
    playerController body => mainPlayerController;
    meleeWeaponsGrabbedManager carrier => mainMeleeWeaponsGrabbedManager;
    /// <summary>
    /// Asked before drawing and keeping, which need the carrier switched on. The calls through
    /// askCarrier need only its presence.
    /// </summary>
    bool carrierActive => carrier && carrier.meleeWeaponsGrabbedManagerActive;
    /// <summary>
    /// Worked out at each use, so flipping the switch takes effect at once.
    /// </summary>
    meleeCombatThrowReturnWeaponSystem thrower => useThrowReturnMeleeWeaponSystemEnabled ? mainMeleeCombatThrowReturnWeaponSystem : null;

    protected override void OnStart()
    {
        // Has to come before the first hit: nextSound picks from the elements that are built here,
        // and an entry with only clips would give no sound.
        foreach (var surface in surfaceInfoOnMeleeAttackList) surface.prepareSounds(mainAudioSource);
    }

    /// <summary>Writes why a check has failed, and gives its result.</summary>
    bool refuse(string reason)
    {
        Log.WriteIf(showDebugPrint, reason);
        return false;
    }

    void pauseGrabInput(bool state)
    {
        // Grabbing is optional: a character without grabObjects has no input to pause.
        if (mainGrabObjects) mainGrabObjects.setGrabObjectsInputPausedState(state);
    }

    /// <summary>
    /// Without a body he does not count as busy, yet canUseWeaponsInput refuses as well, since it
    /// asks for the body itself.
    /// </summary>
    public bool playerIsBusy() => body && body.playerIsBusy();
    public bool canUseWeaponsInput() => body && !playerIsBusy() && !body.closeCombatAttackInProcess;

    public bool isGrabbedObjectMeleeAttackEnabled() => grabbedObjectMeleeAttackEnabled;
    public bool isCanGrabMeleeObjectsEnabled() => canGrabMeleeObjectsEnabled;
    public bool canWeaponsBeStolenFromCharacter() => weaponsCanBeStolenFromCharacter;
    public void setCanWeaponsBeStolenFromCharacter(bool state) => weaponsCanBeStolenFromCharacter = state;

    // ---- the body

    public Transform getCharacterHumanBone(HumanBone bone) => body ? body.getCharacterHumanBone(bone) : null;
    public bool isActionActive() => body && body.actionActive;
    /// <summary>
    /// This and the strafe and crouch calls below take the body for granted, unlike the two above.
    /// </summary>
    public bool isStrafeModeActive() => body.strafeModeActive;
    public int getCurrentStrafeID() => body.currentStrafeID;
    public int getCurrentCrouchID() => body.currentCrouchID;
    public void setCurrentCrouchIDValue(int newValue) => body.setCurrentCrouchIDValue(newValue);

    // ---- the carrier

    public void drawOrKeepMeleeWeapon()
    {
        // An inactive carrier ignores the request without any message.
        if (carrierActive) carrier.inputDrawOrKeepMeleeWeapon();
    }

    public void drawOrKeepMeleeWeaponWithoutCheckingInputActive()
    {
        if (carrierActive) carrier.drawOrKeepMeleeWeaponWithoutCheckingInputActive();
    }

    public void drawMeleeWeaponGrabbedCheckingAnimationDelay()
    {
        if (carrierActive) carrier.drawMeleeWeaponGrabbedCheckingAnimationDelay();
    }

    void askCarrier(Action<meleeWeaponsGrabbedManager> call)
    {
        // The one place where the carrier's presence is checked for these calls, so the callers
        // need no check of their own.
        if (carrier) call(carrier);
    }

    public void checkToKeepWeapon() => askCarrier(static it => it.checkToKeepWeapon());
    public void checkToKeepWeaponWithoutCheckingInputActive() => askCarrier(static it => it.checkToKeepWeaponWithoutCheckingInputActive());
    public void repairObjectFully(string weaponName) => askCarrier(it => it.repairObjectFully(weaponName));
    public void drawNextWeaponAvailable() => askCarrier(static it => it.drawNextWeaponAvailable());
    public void drawRandomWeaponFromPrefabList(string previous) => askCarrier(it => it.drawRandomWeaponFromPrefabList(previous));
    /// <summary>
    /// No carrier means no weapon to use: the answer is false here and 0 for the count.
    /// </summary>
    public bool checkIfCanUseMeleeWeaponPrefabByName(string name) => carrier && carrier.checkIfCanUseMeleeWeaponPrefabByName(name);
    public int getCurrentNumberOfWeaponsAvailable() => carrier ? carrier.getCurrentNumberOfWeaponsAvailable() : 0;

    // ---- the thrower

    void askThrower(Action<meleeCombatThrowReturnWeaponSystem> call)
    {
        // Tests the switch and the component together, so the inputs and settings below can be
        // called on a character that cannot throw. A setting sent then is lost and not kept for
        // later.
        if (thrower) call(thrower);
    }

    public void inputThrowOrReturnObject() => askThrower(static it => it.inputThrowOrReturnObject());
    public void inputPressDownThrowObject() => askThrower(static it => it.inputPressDownThrowObject());
    public void inputPressUpThrowObject() => askThrower(static it => it.inputPressUpThrowObject());
    public void inputActivateTeleport() => askThrower(static it => it.inputActivateTeleport());
    public void setThrowObjectEnabledState(bool state) => askThrower(it => it.setThrowObjectEnabledState(state));
    public void setReturnObjectEnabledState(bool state) => askThrower(it => it.setReturnObjectEnabledState(state));
    public void setThrowObjectInputPausedForStaminaState(bool state) =>
        askThrower(it => it.setThrowObjectInputPausedForStaminaState(state));

    public void setApplyDamageOnSurfaceDetectedOnReturnEnabledState(bool state) =>
        askThrower(it => it.setApplyDamageOnSurfaceDetectedOnReturnEnabledState(state));

    public void setApplyDamageOnObjectReturnPathEnabledState(bool state) =>
        askThrower(it => it.setApplyDamageOnObjectReturnPathEnabledState(state));

    public void setGeneralDamageMultiplierOnObjectReturnValue(float newValue) =>
        askThrower(it => it.setGeneralDamageMultiplierOnObjectReturnValue(newValue));

    public void setGeneralDamageMultiplierOnReturnPathValue(float newValue) =>
        askThrower(it => it.setGeneralDamageMultiplierOnReturnPathValue(newValue));

    public void setGeneralDamageOnSurfaceDetectedOnThrowValue(float newValue) =>
        askThrower(it => it.setGeneralDamageOnSurfaceDetectedOnThrowValue(newValue));

    public void setThrowWeaponActionPausedState(bool state)
    {
        // Kept here even without a thrower, so the pause can still be read from this component.
        // The thrower learns of it only if it is in use at the time of the call.
        throwWeaponActionPaused = state;
        if (thrower) thrower.setThrowWeaponActionPausedState(state);
    }

    public bool isObjectThrownTravellingToTarget() => thrower && thrower.objectThrownTravellingToTarget;
    /// <summary>
    /// 0 is also the answer without a thrower, so it does not prove that a weapon has come back.
    /// The same goes for the time of the throw.
    /// </summary>
    public float getLastTimeObjectReturn() => thrower ? thrower.lastTimeObjectReturn : 0;
    public float getLastTimeObjectThrown() => thrower ? thrower.lastTimeObjectThrown : 0;
    /// <summary>
    /// Throws nothing by itself: whoever throws or catches the weapon has to report it here.
    /// </summary>
    public void setObjectThrownState(bool state) => objectThrown = state;
    public bool isCurrentWeaponThrown() => objectThrown;
}
