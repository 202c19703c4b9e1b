/*
 * Carries out what a mode of travel changes besides movement: inputs are paused, events raised,
 * and the hands emptied or filled again. setExternalControllerState does the work, and the two
 * methods before it just fix its flag. It finds the settings by name and passes them to emptyHands
 * at the start and to fillHands at the end. The two share carryingWeaponsPreviously, one record
 * for the whole list, so the end of a mode should come before the start of the next.
 */
namespace Zelmar;

/// <summary>What else changes when a mode of travel starts or ends: weapons put away, buttons switched off, events.</summary>
public class externalControllerBehaviorManager : Component
{
    public List<externalControllerInfo> externalControllerInfoList = new();
    public bool showDebugPrint;

    public playerInputManager mainPlayerInputManager;
    public playerWeaponsManager mainPlayerWeaponsManager;
    public Transform playerTransform;

    /// <summary>What the hands did when the last mode started.</summary>
    public bool carryingWeaponsPreviously;
    public bool aimingWeaponsPrevously;

    public class externalControllerInfo
    {
        /// <summary>The mode that these settings are for.</summary>
        public string Name;
        public externalControllerBehavior mainExternalControllerBehavior;

        /// <summary>A firearm is put away; or else the hands let go of it, for the mode's own pose.</summary>
        public bool keepWeaponsDuringAction = true;
        public bool disableIKWeaponsDuringAction = true;
        public bool drawWeaponsAfterAction;
        public bool keepMeleeWeaponGrabbed = true;
        public bool drawMeleeWeaponGrabbedOnActionEnd = true;

        public List<playerActionSystem.inputToPauseOnActionIfo> customInputToPauseOnActionInfoList = new();

        public bool useEventsOnStateChange;
        public EventList eventOnStateActive = new();
        public EventList eventOnStatDeactive = new();
    }

    public void setExternalControllerActive(string nameToCheck) => setExternalControllerState(nameToCheck, true);
    public void setExternalControllerDeactive(string nameToCheck) => setExternalControllerState(nameToCheck, false);

    public void setExternalControllerState(string nameToCheck, bool state)
    {
        if (string.IsNullOrEmpty(nameToCheck)) return;
        if (showDebugPrint) Log.Write("External Controller state  " + nameToCheck + " " + state);

        // The first entry with exactly this name counts. A name that is not in the list changes
        // nothing, so a mode can do without settings.
        var found = externalControllerInfoList.Find(info => info.Name == nameToCheck);
        if (found == null) return;
        if (showDebugPrint) Log.Write(nameToCheck + " state found");

        // Inputs and events come before the hands: whoever handles the event still finds the
        // weapons as they were.
        checkInputListToPauseDuringAction(found.customInputToPauseOnActionInfoList, state);
        if (found.useEventsOnStateChange) (state ? found.eventOnStateActive : found.eventOnStatDeactive).Invoke();

        if (state) emptyHands(found);
        else fillHands(found);
    }

    void emptyHands(externalControllerInfo info)
    {
        var weapons = mainPlayerWeaponsManager;
        // Without a weapons manager both records become false, and that keeps fillHands from using
        // the missing manager.
        carryingWeaponsPreviously = weapons && weapons.isUsingWeapons();
        aimingWeaponsPrevously = weapons && weapons.isAimingWeapons();

        if (carryingWeaponsPreviously)
        {
            if (weapons.isCharacterShooting())
            {
                weapons.resetWeaponFiringAndAimingIfPlayerDisabled();
                weapons.setHoldShootWeaponState(false);
            }
            if (aimingWeaponsPrevously) weapons.setAimWeaponState(false);

            // Putting away goes before letting go: with both flags on, as by default, the IK call
            // is not made here.
            if (info.keepWeaponsDuringAction)
            {
                weapons.checkIfKeepSingleOrDualWeapon();
                weapons.resetWeaponHandIKWeight();
            }
            else if (info.disableIKWeaponsDuringAction) weapons.enableOrDisableIKOnWeaponsDuringAction(false);
        }

        // Outside the test for firearms, so a melee weapon is kept even when no firearm was in
        // use.
        if (info.keepMeleeWeaponGrabbed) ZLM_Utils.keepMeleeWeaponGrabbed(playerTransform.SceneObject);
    }

    void fillHands(externalControllerInfo info)
    {
        if (carryingWeaponsPreviously)
        {
            if (info.drawWeaponsAfterAction) mainPlayerWeaponsManager.checkIfDrawSingleOrDualWeapon();
            else if (info.disableIKWeaponsDuringAction) mainPlayerWeaponsManager.enableOrDisableIKOnWeaponsDuringAction(true);
            // Cleared once used, so a second end without a start in between does not draw the
            // firearm again.
            carryingWeaponsPreviously = false;
        }

        if (info.drawMeleeWeaponGrabbedOnActionEnd) ZLM_Utils.drawMeleeWeaponGrabbed(playerTransform.SceneObject);
    }

    /// <summary>Switches actions off for as long as the mode lasts. What was off before stays off.</summary>
    public void checkInputListToPauseDuringAction(List<playerActionSystem.inputToPauseOnActionIfo> inputList, bool state) =>
        playerActionSystem.pauseInputs(mainPlayerInputManager, inputList, state);
}
