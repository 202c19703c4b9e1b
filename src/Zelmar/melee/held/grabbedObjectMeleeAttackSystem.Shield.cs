/*
 * Keeps the record of the carried shield and works out from it where the shield shows and what the
 * animator is told. setShieldInfo stores or clears the record; setShieldActiveState then decides
 * whether the shield is in use, which takes a held weapon whose kind allows one. With empty hands
 * it first tries takeUpEmptyWeapon, which goes through the carrier. While a block is up,
 * updateBlockShieldState picks its form from the way the character is walking.
 */
namespace Zelmar;

/// <summary>The shield that the carrier has handed over: on the arm, on the back, or out of sight.</summary>
public partial class grabbedObjectMeleeAttackSystem
{
    /// <summary>Needs a kind of weapon that is none: see <see cref="grabbedWeaponInfo.isEmptyWeaponToUseOnlyShield"/>.</summary>
    public bool shieldCanBeUsedWithoutMeleeWeapon;
    public EventList eventToActivateMeleeModeWhenUsingShieldWithoutMeleeWeapon = new();
    public Transform shieldLeftHandMountPoint, shieldBackMountPoint;

    public bool carryingShield;
    /// <summary>In use, and not just carried.</summary>
    public bool shieldActive;
    public string currentShieldName = "";
    public SceneObject currentShieldGameObject;
    public Transform currentShieldHandMountPointTransformReference, currentShieldBackMountPointTransformReference;

    public string getEmptyWeaponToUseOnlyShield() =>
        grabbedWeaponInfoList.Find(static info => info.isEmptyWeaponToUseOnlyShield)?.Name ?? "";

    public void setShieldInfo(string shieldName, SceneObject shieldObject, Transform handReference, Transform backReference, bool state)
    {
        currentShieldName = shieldName;
        currentShieldGameObject = shieldObject;
        carryingShield = state;
        currentShieldHandMountPointTransformReference = handReference;
        currentShieldBackMountPointTransformReference = backReference;
        // A block raised with the shield before must not outlast the change of record.
        disableShieldBlockActive();

        // carryingObject is tested before kind, which can be null with empty hands. Past this line
        // the shield is gone and only the empty weapon is left, so the carrier is told to disable
        // it.
        if (state || !carryingObject || !shieldCanBeUsedWithoutMeleeWeapon || !kind.isEmptyWeaponToUseOnlyShield || !carrier) return;
        carrier.disableCurrentMeleeWeapon(kind.Name);
        Log.Write("removing empty weapon used only when carrying just the shield");
    }

    public void checkIfCarryingShieldActive() => setShieldActiveState(carryingShield);

    public void setShieldActiveState(bool state)
    {
        // Set before the empty weapon is taken up, because that path returns early and its
        // animator update reads this field.
        shieldActive = state;
        if (state && !carryingObject && takeUpEmptyWeapon()) return;
        // The request is overruled here: with a weapon whose kind forbids shields, true ends as
        // false, the object is hidden and the animator gets 0.
        if (!carryingObject || !kind.weaponCanUseShield) shieldActive = false;

        if (currentShieldGameObject) currentShieldGameObject.SetActive(shieldActive);
        if (shieldActive) setShieldParentState(inHand: true);
        updateShieldStateOnAnimator();
    }

    /// <summary>Puts the empty weapon into the hand that lets a shield be used alone. The grab then takes up the shield.</summary>
    bool takeUpEmptyWeapon()
    {
        if (!shieldCanBeUsedWithoutMeleeWeapon || !carrier || carrier.currentMeleeWeaponSheathedOrCarried) return false;
        Log.WriteIf(showDebugPrint, "not carrying melee weapon, using shield without weapon");

        // FindAll makes a new list, so the calls in the loop cannot disturb it by changing
        // grabbedWeaponInfoList.
        var emptyKinds = grabbedWeaponInfoList.FindAll(static info => info.isEmptyWeaponToUseOnlyShield);
        foreach (var empty in emptyKinds)
        {
            if (!grabbedObjectMeleeAttackActive) eventToActivateMeleeModeWhenUsingShieldWithoutMeleeWeapon.Invoke();
            carrier.checkMeleeWeaponToUse(empty.Name, checkIfWeaponNotFound: false);
        }
        updateShieldStateOnAnimator();
        // True means that an empty kind exists and was asked for. On false the caller goes on and,
        // with empty hands, clears shieldActive.
        return emptyKinds.Count > 0;
    }

    /// <summary>
    /// Skips the checks of setShieldActiveState and leaves the object where it is.
    /// </summary>
    public void setShieldActiveFieldValueDirectly(bool state)
    {
        shieldActive = state;
        updateShieldStateOnAnimator();
    }

    public void setShieldParentState(bool inHand)
    {
        if (!currentShieldGameObject) return;
        if (inHand) currentShieldGameObject.Transform.seat(shieldLeftHandMountPoint, currentShieldHandMountPointTransformReference);
        else currentShieldGameObject.Transform.seat(shieldBackMountPoint, currentShieldBackMountPointTransformReference);
    }

    /// <summary>A shield that is not in use shows on the back.</summary>
    public void drawOrSheatheShield(bool state)
    {
        if (!carryingShield || !currentShieldGameObject) return;
        // setShieldActiveState hides a shield that is not in use, so it has to be shown again
        // before it goes on the back.
        currentShieldGameObject.SetActive(true);
        setShieldParentState(inHand: state && shieldActive);
        disableShieldBlockActive();
    }

    public void disableShieldBlockActive()
    {
        if (!blockActive) return;
        setBlockActiveState(false);
        Log.WriteIf(showDebugPrint, "check disable shield block state");
    }

    /// <summary>0 without a shield in use, 1 with one, 2 behind it.</summary>
    public void updateShieldStateOnAnimator()
    {
        // The shield is tested first: a block without a shield in use gives 0, not 2.
        if (body) body.setCurrentShieldActiveValue(!shieldActive ? 0 : blockActive ? 2 : 1);
    }

    /// <summary>A raised shield is an action while one walks freely, and a way of strafing otherwise.</summary>
    public void updateBlockShieldState()
    {
        if (!blocksWithShield || !blockActive) return;
        // Brought up to date first, as the choice below reads the result.
        body.updateStrafeModeActiveState();
        var strafing = body.lookAlwaysInCameraDirection;
        // Both forms are set, one up and one down, so a change of walk in mid-block ends the old
        // form. When strafing begins, the action stops, the strafe ID is held and the hit
        // reactions get shieldIDStrafeMovement.
        setShieldAction(raised: !strafing);
        setShieldStrafe(raised: strafing);
        mainHealth.setHitReactionBlockIDValue(shieldBlockID(strafing));
    }

    int shieldBlockID(bool strafing) => strafing ? kind.shieldIDStrafeMovement : kind.shieldIDFreeMovement;

    void setShieldAction(bool raised)
    {
        if (string.IsNullOrEmpty(kind.regularMovementBlockShieldActionName)) return;
        if (raised) body.activateCustomAction(kind.regularMovementBlockShieldActionName);
        else body.stopCustomAction(kind.regularMovementBlockShieldActionName);
    }

    void setShieldStrafe(bool raised)
    {
        // An ID of 0 or less means that this kind has no strafing block. Lowering the shield holds
        // the kind's ordinary strafe ID again.
        if (kind.strafeMovementBlockShieldID > 0)
            body.strafeHold.Hold(this, raised ? kind.strafeMovementBlockShieldID : kind.strafeIDUsed);
    }
}
