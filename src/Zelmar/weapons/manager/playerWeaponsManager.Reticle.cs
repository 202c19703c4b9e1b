/*
 * Decides which cursor is visible: the regular one, the first person aiming one, the weapon's own
 * reticle, or the sign that the muzzle is blocked. enableOrDisableWeaponCursor works it out from
 * the way the weapon is held and lets checkRegularCustomWeaponReticle choose between a standard
 * cursor and the weapon's picture. Each pass ends by telling the camera manager whether any
 * reticle is visible. enableOrDisableWeaponCursorUnableToShoot lays the blocked sign over this and
 * runs the same calculation when the way is free again.
 */
namespace Zelmar;

/// <summary>Which of the cursors stands in the middle of the screen.</summary>
public partial class playerWeaponsManager
{
    public bool weaponCursorActive = true;
    public bool useWeaponCursorUnableToShootThirdPerson = true;
    public bool useWeaponCursorUnableToShootFirstPerson;

    /// <summary>Holds all the others.</summary>
    public SceneObject weaponCursor;
    public RectTransform cursorRectTransform;
    public SceneObject weaponCursorRegular;
    public SceneObject weaponCursorAimingInFirstPerson;
    public SceneObject weaponCursorUnableToShoot;
    /// <summary>Has an image, which takes the weapon's own picture.</summary>
    public SceneObject weaponCustomReticle;

    bool weaponCursorRegularPreviouslyEnabled;
    bool weaponCursorAimingInFirstPersonPreviouslyEnabled;

    /// <summary>
    /// Hiding works regardless of weaponCursorActive; showing needs it.
    /// </summary>
    public void enableOrDisableGeneralWeaponCursor(bool state) => show(weaponCursor, state && weaponCursorActive);
    public void enableOrDisableRegularWeaponCursor(bool state) => show(weaponCursorRegular, state);

    public void enableOrDisableWeaponCursor(bool value)
    {
        if (!weaponCursorActive)
        {
            checkUpdateReticleActiveState(false);
            return;
        }
        if (!weaponCursorRegular) return;

        var whileAiming = currentIKWeapon && currentIKWeapon.isUseReticleOnAimingEnabled();
        var whileCarried = currentIKWeapon && currentIKWeapon.isUseReticleEnabled();
        // Hidden first, because the branch for aiming in first person decides about the other
        // cursor only and would leave this one on.
        show(weaponCursorRegular, false);
        show(weaponCursorAimingInFirstPerson, value && !isUsingWeapons());

        if (!isUsingWeapons()) checkRegularCustomWeaponReticle(weaponCursorRegular, value, weaponReticleActive: false);
        else if (aimingInThirdPerson) checkRegularCustomWeaponReticle(weaponCursorRegular, value && whileAiming, whileAiming);
        else if (!aimingInFirstPerson) checkRegularCustomWeaponReticle(weaponCursorRegular, whileCarried, whileCarried);
        else
        {
            // One sight in use is enough to hide the reticle, also with a weapon in each hand.
            var looksThroughSight = weaponsInHand.any(static weapon => weapon.weaponSystemManager.isUsingSight());
            checkRegularCustomWeaponReticle(weaponCursorAimingInFirstPerson, value && whileAiming && !looksThroughSight, whileAiming);
        }

        if (!isShown(weaponCursorRegular) && !isShown(weaponCursorAimingInFirstPerson)) show(weaponCursorUnableToShoot, false);
        checkIfAnyReticleActive();
    }

    /// <summary>Shows that cursor, or in its place the weapon's own.</summary>
    public void checkRegularCustomWeaponReticle(SceneObject cursorToCheck, bool state, bool weaponReticleActive)
    {
        var firing = firingOf(leadingWeapon);
        // Without a firing part neither cursor is touched, so whatever the caller set before
        // stays.
        if (!firing) return;

        // A pair may use the custom reticle even when weaponReticleActive is false. If state is
        // true exactly one of the two is switched on; if false, both go off.
        var custom = weaponCustomReticle && (usingDualWeapon || weaponReticleActive) && firing.useCustomReticleEnabled();
        show(weaponCustomReticle, state && custom);
        show(cursorToCheck, state && !custom);
        if (!state || !custom) return;

        var image = weaponCustomReticle.GetComponent<RawImage>();
        var aimed = firing.useAimCustomReticleEnabled() && isAimingWeapons();
        if (image) image.Texture = aimed ? firing.getAimCustomReticle() : firing.getRegularCustomReticle();
    }

    public void checkIfAnyReticleActive()
    {
        if (!weaponCursor) return;
        var anyCursor = isShown(weaponCursorRegular) || isShown(weaponCursorAimingInFirstPerson) || isShown(weaponCustomReticle);
        // The blocked sign counts by itself, while the other cursors count only if their common
        // holder is shown too.
        checkUpdateReticleActiveState(isShown(weaponCursorUnableToShoot) || isShown(weaponCursor) && anyCursor);
    }

    public void checkUpdateReticleActiveState(bool state)
    {
        if (playerCameraManager) playerCameraManager.checkUpdateReticleActiveState(state);
    }

    /// <summary>Something stands right before the muzzle; of a pair, before both.</summary>
    public void enableOrDisableWeaponCursorUnableToShoot(bool state)
    {
        if (!weaponCursorRegular) return;
        if (state && usingDualWeapon && pair.any(static weapon => !weapon.surfaceDetected)) return;

        if (state)
        {
            weaponCursorRegularPreviouslyEnabled = isShown(weaponCursorRegular);
            weaponCursorAimingInFirstPersonPreviouslyEnabled = isShown(weaponCursorAimingInFirstPerson);
            show(weaponCustomReticle, false);
        }
        // The remembered states last only while weaponCursorActive is off; otherwise the call
        // below works both cursors out anew.
        show(weaponCursorRegular, !state && weaponCursorRegularPreviouslyEnabled);
        show(weaponCursorAimingInFirstPerson, !state && weaponCursorAimingInFirstPersonPreviouslyEnabled);
        if (!state) enableOrDisableWeaponCursor(isUsingWeapons());

        var wanted = carryingWeaponInThirdPerson && useWeaponCursorUnableToShootThirdPerson ||
            carryingWeaponInFirstPerson && useWeaponCursorUnableToShootFirstPerson;
        // The other cursors are hidden even if the sign is not wanted. With the default switches,
        // a blocked muzzle in first person therefore leaves the screen without a cursor.
        show(weaponCursorUnableToShoot, state && wanted);
    }
}
