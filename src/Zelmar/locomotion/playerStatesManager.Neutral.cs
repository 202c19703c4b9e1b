/*
 * Ends what a character is doing, step by step, and switches the components that run it on or off
 * together. The checkPlayerStates without arguments asks for all eight steps; the longer form lets
 * a caller leave some out. Optional parts are tested before use, so a character without weapons or
 * a scanner just skips those steps, but playerManager has to be assigned.
 * setAllControllerComponentsState is a separate path: it does not go through checkPlayerStates, so
 * a caller that wants the modes ended as well has to ask for both.
 */
namespace Zelmar;

/// <summary>The way back to neutral, before a vehicle, a device or a fall takes the character over.</summary>
public partial class playerStatesManager
{
    public EventList eventToEnableComponents = new();
    public EventList eventToDisableComponents = new();

    public void checkPlayerStates() =>
        checkPlayerStates(disableWeaponsValue: true, disableAimModeValue: true, disableGrabModeValue: true, disableScannerModeValue: true,
        resetAnimatorStateValue: true, disableGravityPowerValue: true, disablePowersValue: true, disablePlayerModesValue: true);

    public void checkPlayerStates(bool disableWeaponsValue, bool disableAimModeValue, bool disableGrabModeValue,
        bool disableScannerModeValue,
        bool resetAnimatorStateValue, bool disableGravityPowerValue, bool disablePowersValue, bool disablePlayerModesValue)
    {
        // The order is fixed whatever flags are passed: weapons, aim and the held object are dealt
        // with before the animator is reset, and abilities and player modes come last.
        if (disableWeaponsValue) disableWeapons();
        if (disableAimModeValue) disableAimMode();
        if (disableGrabModeValue) disableGrabMode();
        if (disableScannerModeValue) disableScannerMode();
        if (resetAnimatorStateValue) resetAnimatorState();
        if (disableGravityPowerValue) disableGravityPower();
        if (disablePowersValue) disablePowers();
        if (disablePlayerModesValue) disablePlayerModes();
    }

    public void disableWeapons()
    {
        if (!weaponsManager) return;
        weaponsManager.checkIfDisableCurrentWeapon();
        weaponsManager.resetWeaponFiringAndAimingIfPlayerDisabled();
    }

    public void disableAimMode()
    {
        if (powersManager && powersManager.aimingInThirdPerson) powersManager.deactivateAimMode();
    }

    public void disableGrabMode()
    {
        // With empty hands the method ends here and leaves grabObjectsInputPaused as it was; the
        // pause is lifted only after a held object has been dealt with.
        if (!grabManager || !grabManager.isGrabbedObject()) return;
        grabManager.checkToDropObjectIfNotPhysicalWeaponElseKeepWeapon();
        grabManager.grabObjectsInputPaused = false;
    }

    public void disableScannerMode()
    {
        if (scannerManager && scannerManager.scannerModeIsActivated) scannerManager.disableScanner();
    }

    public void resetAnimatorState()
    {
        playerManager.letGoOfHold();
        playerManager.resetAnimatorState();
        if (playerManager.externalControllBehaviorActive && playerManager.currentExternalControllerBehavior)
            playerManager.currentExternalControllerBehavior.disableExternalControllerState();
    }

    public void disableGravityPower()
    {
        if (gravityManager) gravityManager.standUpright();
    }

    public void disablePowers()
    {
        // Running is stopped even for a character that has no abilities system.
        if (playerManager.running) playerManager.stopRun();
        if (mainPlayerAbilitiesSystem) mainPlayerAbilitiesSystem.deactivateAllAbilites();
    }

    /// <summary>Lets go of whatever the character steers from afar.</summary>
    public void disableVehicleDrivenRemotely()
    {
        // useDevice is called only while drivingRemotely holds, so a character that steers nothing
        // does not set off a device here. checkPlayerStates does not include this step.
        if (playerManager.drivingRemotely && usingDevicesManager) usingDevicesManager.useDevice();
        if (playerManager.overridingElement && overrideElementManager) overrideElementManager.stopOverride();
    }

    // ---- everything that runs a character, at once

    public void setAllControllerComponentsState(bool state)
    {
        var hub = playerManager.GetComponent<playerComponentsManager>();
        if (hub)
        {
            // References that are already set are kept; the hub fills in just the missing ones,
            // and without a hub they stay as they are.
            if (!mainRagdollActivator) mainRagdollActivator = hub.mainRagdollActivator;
            if (!mainFootStepManager) mainFootStepManager = hub.mainFootStepManager;
        }
        // These three are looked up on this component's own object, not through the hub. One that
        // is not found stays null and is looked up again on the next call.
        if (!mainUpperBodyRotationSystem) mainUpperBodyRotationSystem = GetComponent<upperBodyRotationSystem>();
        if (!mainFindObjectivesSystem) mainFindObjectivesSystem = GetComponent<findObjectivesSystem>();
        if (!mainAINavMesh) mainAINavMesh = GetComponent<AINavMesh>();

        if (playerManager.mainCollider) playerManager.mainCollider.Enabled = state;
        set(playerManager);
        set(playerCameraManager);
        set(gravityManager);
        set(powersManager);
        if (hub && hub.mainHealth) hub.mainHealth.checkIfEnabledStateCanChange(state);
        set(usingDevicesManager);
        set(combatManager);

        // Switching on sets Enabled directly, while switching off is left to the ragdoll
        // activator's own check, so it may not be off after this call.
        if (state) set(mainRagdollActivator);
        else if (mainRagdollActivator) mainRagdollActivator.checkIfDisableRagdollActivatorComponent();
        set(mainFootStepManager);

        if (IKSystemManager)
        {
            // Movement coroutines and IK states are ended in both directions, so IK also starts
            // from a cleared state when it is switched on.
            IKSystemManager.stopAllMovementCoroutines();
            IKSystemManager.disableAllIKStates();
            set(IKSystemManager);
        }
        set(weaponsManager);
        set(mainUpperBodyRotationSystem);
        set(mainFindObjectivesSystem);
        set(mainAINavMesh);
        (state ? eventToEnableComponents : eventToDisableComponents).Invoke();

        void set(Component part)
        {
            // Takes null, which lets the calls above pass parts that this character does not have.
            if (part) part.Enabled = state;
        }
    }
}
