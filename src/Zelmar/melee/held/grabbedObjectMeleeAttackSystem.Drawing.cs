/*
 * Swaps the real weapon and its copy on the body in step with the animation hooks. The draw hooks
 * show the weapon in place of the copy and record its parent and pose; the keep hooks use that
 * record to put the weapon back in the hand for show and then to hide it. activateEndDrawAnimation
 * must therefore have run before the keep hooks can do anything, and weaponBeingKept makes the
 * last two stand back if the same weapon is drawn again.
 */
namespace Zelmar;

/// <summary>
/// Where the weapon is seen. Drawing and holstering happen at once; their animations call these hooks to make it look as if the hand
/// fetched the weapon from the body, or brought it there.
/// </summary>
public partial class grabbedObjectMeleeAttackSystem
{
    public bool ignoreUseDrawKeepWeaponAnimation;
    /// <summary>The next hook that an animation calls does nothing but clear this.</summary>
    public bool checkDrawKeepWeaponAnimationPauseState;

    grabPhysicalObjectMeleeAttackSystem lastMeleeWeaponSystemUsed;
    Transform lastWeaponParent;
    string lastKeepWeaponActionName;
    Vector3 lastWeaponLocalPosition, lastWeaponLocalEuler;

    /// <summary>The weapon whose holstering is still being played; none if it has been drawn again meanwhile.</summary>
    grabPhysicalObjectMeleeAttackSystem weaponBeingKept => lastMeleeWeaponSystemUsed != weapon ? lastMeleeWeaponSystemUsed : null;

    public void setCheckDrawKeepWeaponAnimationPauseState(bool state) => checkDrawKeepWeaponAnimationPauseState = state;
    public void removeDrawKeepWeaponAnimationInfo()
    {
        lastMeleeWeaponSystemUsed = null;
        lastWeaponParent = null;
    }

    bool isAnimated(grabPhysicalObjectMeleeAttackSystem moved)
    {
        // Reading also clears the pause, so a hook must ask just once; a second call would find it
        // gone.
        var skipped = checkDrawKeepWeaponAnimationPauseState;
        checkDrawKeepWeaponAnimationPauseState = false;
        return !skipped && moved && moved.useDrawKeepWeaponAnimation && !ignoreUseDrawKeepWeaponAnimation;
    }

    void showCopyOnBody(grabPhysicalObjectMeleeAttackSystem original, bool state)
    {
        if (carrier) carrier.enableOrDisableMeleeWeaponMeshOnCharacterBodyByName(state, original.weaponName);
    }

    public void activateStartDrawAnimation()
    {
        if (!isAnimated(weapon)) return;
        body.activateCustomAction(weapon.drawWeaponActionName);
        enableOrDisableWeaponMeshActiveState(false);
        showCopyOnBody(weapon, true);
    }

    public void activateEndDrawAnimation()
    {
        if (!isAnimated(weapon)) return;
        enableOrDisableWeaponMeshActiveState(true);
        showCopyOnBody(weapon, false);
        lastMeleeWeaponSystemUsed = weapon;
        // Recorded while the weapon is still in the hand, because placeLastWeaponOnCharacterHand
        // needs this place after the weapon has left it.
        lastWeaponParent = weapon.Transform.Parent;
        (lastWeaponLocalPosition, lastWeaponLocalEuler) = (weapon.Transform.LocalPosition, weapon.Transform.LocalEulerAngles);
        lastKeepWeaponActionName = weapon.keepWeaponActionName;
    }

    public void activateStartKeepAnimation()
    {
        var kept = lastMeleeWeaponSystemUsed;
        if (!kept) return;
        // isAnimated comes first, so that a pause is used up whatever the carrier says. If the
        // carrier doesn't list the weapon, the record is dropped, and the later hooks find nothing
        // to do.
        if (isAnimated(kept) && carrier && carrier.isWeaponInGrabbedInfoList(kept.weaponName))
            body.activateCustomAction(lastKeepWeaponActionName);
        else removeDrawKeepWeaponAnimationInfo();
    }

    public void placeLastWeaponOnCharacterHand()
    {
        var kept = weaponBeingKept;
        if (!kept) return;
        // The parent goes first, since the local position and angles below are relative to it.
        kept.Transform.SetParent(lastWeaponParent);
        kept.Transform.LocalPosition = lastWeaponLocalPosition;
        kept.Transform.LocalEulerAngles = lastWeaponLocalEuler;
        // Keeps physics from moving the weapon while it is only shown; a weapon without a Body is
        // left as it is.
        if (kept.GetComponent<Body>() is var currentObjectRigidbody && currentObjectRigidbody) currentObjectRigidbody.IsKinematic = true;
        setOnlyForShow(kept, true);
    }

    public void activateEndKeepAnimation()
    {
        var kept = weaponBeingKept;
        if (!kept) return;
        kept.Transform.SetParent(null);
        setOnlyForShow(kept, false);
        removeDrawKeepWeaponAnimationInfo();
    }

    /// <summary>
    /// While shown, the weapon has its collider and grab trigger off and belongs to the character.
    /// Afterwards both are on again, but the object is inactive and has no character, and the copy
    /// on the body takes its place.
    /// </summary>
    void setOnlyForShow(grabPhysicalObjectMeleeAttackSystem kept, bool state)
    {
        kept.setMainObjectColliderEnabledState(!state);
        kept.mainGrabPhysicalObjectSystem.setGrabObjectTriggerState(!state);
        kept.setCurrentCharacter(state ? character : null);
        kept.SceneObject.SetActive(state);
        showCopyOnBody(kept, !state);
    }

    public void checkEventWhenKeepingOrDrawingMeleeWeapon(bool keep)
    {
        // Drawing counts only with the weapon in hand; keeping is also reported when it has
        // already gone.
        if (!weapon || !carryingObject && !keep) return;
        weapon.checkEventWhenKeepingOrDrawingMeleeWeapon(keep);
        if (kind is { useEventsOnKeepOrDrawMeleeWeapon: true })
            (keep ? kind.eventsOnKeepMeleeWeapon : kind.eventsOnDrawMeleeWeapon).Invoke();
    }

    public void enableOrDisableWeaponMeshActiveState(bool state)
    {
        if (weapon) weapon.enableOrDisableWeaponMeshActiveState(state);
    }

    public void enableOrDisableDualWieldMeleeWeaponObject(bool state)
    {
        if (mainDualWieldMeleeWeaponObjectSystem) mainDualWieldMeleeWeaponObjectSystem.enableOrDisableDualWieldMeleeWeaponObject(state);
    }

    // ---- this character's own poses for it

    public Transform getCustomGrabbedWeaponReferencePosition() =>
        kind is { useCustomGrabbedWeaponReferencePosition: true } ? kind.customGrabbedWeaponReferencePosition : null;

    public Transform getCustomReferencePositionToKeepObject() =>
        kind is { useCustomReferencePositionToKeepObject: true } ? kind.customReferencePositionToKeepObject : null;

    public void checkGrabbedMeleeWeaponLocalPositionRotationValues() => poseLike(getCustomGrabbedWeaponReferencePosition());
    public void checkKeepMeleeWeaponLocalPositionRotationValues() => poseLike(getCustomReferencePositionToKeepObject());

    /// <summary>
    /// Local values are copied, so they are read relative to the weapon's own parent. Without a
    /// custom reference the weapon stays as it is.
    /// </summary>
    void poseLike(Transform reference)
    {
        if (reference && weapon) weapon.Transform.SetLocalPositionAndRotation(reference.LocalPosition, reference.LocalRotation);
    }
}
