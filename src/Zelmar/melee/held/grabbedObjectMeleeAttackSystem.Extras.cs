/*
 * Handles the extra actions, the cutting mode and the deflecting of shots for the weapon in the
 * hand. Input methods check the state of the hand first and then pass the request to the current
 * weapon, while the public setters can be called from elsewhere with fewer checks. The icon
 * follows the weapon's current action, and a null texture hides it. Cutting mode is kept in
 * cuttingModeActive, which the hit handling reads and which is cleared when the weapon leaves the
 * hand.
 */
namespace Zelmar;

/// <summary>What else a weapon in the hand can do: its extra actions, cutting mode, buffs, and sending shots back.</summary>
public partial class grabbedObjectMeleeAttackSystem
{
    public bool showExtraActionIconTexture;
    public SceneObject extraActionIconGameObject;
    public RawImage extraActionRawImage;

    public bool cuttingModeEnabled = true;
    public EventList eventOnCuttingModeStart = new();
    public EventList eventOnCuttingModeEnd = new();
    public bool cuttingModeActive;

    // ---- extra actions

    public void inputSetNextExtraActionOnMeleeWeapon()
    {
        if (!takesWeaponInput || !weapon.useExtraActions) return;
        weapon.setNextExtraActionOnMeleeWeapon(mainRemoteEventSystem);
        setCurrentExtraActionTexture(weapon.getActionIconTexture());
    }

    public void inputActivateCurrentExtraActionOnMeleeWeapon()
    {
        // Works while the throw action is paused, so one press does not both throw and act. With
        // an empty hand, the weapon itself decides whether its action needs it to be carried.
        if (!throwWeaponActionPaused || !takesWeaponInput) return;
        if (carryingObject || !weapon.checkIfCarryingMeleeWeaponToActivateAction())
            weapon.activateCurrentExtraActionOnMeleeWeapon(mainRemoteEventSystem);
    }

    public void enableExtraActionByName(string name) => enableOrDisableExtraActionByName(name, true);
    public void disableExtraActionByName(string name) => enableOrDisableExtraActionByName(name, false);

    public void enableOrDisableExtraActionByName(string name, bool state)
    {
        if (grabbedObjectMeleeAttackActive && weapon) weapon.enableOrDisableExtraActionByName(name, state);
    }

    public void setCurrentExtraActionTexture(Texture icon)
    {
        if (!showExtraActionIconTexture || !extraActionIconGameObject) return;
        // A null icon switches the object off and leaves the old texture on the image, where it is
        // not seen.
        extraActionIconGameObject.SetActive(icon);
        if (icon && extraActionRawImage) extraActionRawImage.Texture = icon;
    }

    public void disableExtraActionIconGameObject() => setCurrentExtraActionTexture(null);

    // ---- cutting mode

    public void inputEnableOrDisableCuttingMode()
    {
        if (!grabbedObjectMeleeAttackActive || !canUseWeaponsInput() || objectThrown || blockActive || attackInProcess) return;
        if (weapon.canActivateCuttingMode) enableOrDisableCuttingMode(!cuttingModeActive);
    }

    public void enableOrDisableCuttingMode(bool state)
    {
        // While cuttingModeEnabled is off, a call for either state is dropped and no event fires.
        if (!cuttingModeEnabled) return;
        cuttingModeActive = state;
        (state ? eventOnCuttingModeStart : eventOnCuttingModeEnd).Invoke();
        // The shield leaves the hand for as long as the cutting lasts.
        if (shieldActive) setShieldParentState(inHand: !state);
    }

    public void setCuttingModeEnabledState(bool state) => cuttingModeEnabled = state;

    // ---- passed on to the weapon

    public bool isSecondaryAbilityActiveOnCurrentWeapon() => weapon && weapon.secondaryAbilityActive;
    public bool setDamageTypeAndReactionInfo(string buffObjectName) => weapon && weapon.setDamageTypeAndReactionInfo(buffObjectName);

    public void activateReturnProjectilesOnContact()
    {
        if (!carryingObject) return;
        weapon.sendReturnProjectilesOnContactInfo(character.Transform, mainCameraTransform);
        // The kind is tested for null because it is looked up separately from the weapon.
        if (kind is { useEventsOnDeflectProjectile: true }) kind.eventsOnDeflectProjectile.Invoke();
    }
}
