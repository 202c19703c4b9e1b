namespace Zelmar;

// When an action or a crouch needs the arms, the weapon lies in the draw hand until it gets them back.
public partial class IKWeaponSystem
{
    /// <summary>A weapon that is not in use hangs outside the animated body, which then has fewer parts to move.</summary>
    public bool parentWeaponOutsidePlayerBodyWhenNotActive = true;

    public bool actionActive;
    /// <summary>The hands are off the weapon for longer than an action, and actions leave it alone meanwhile.</summary>
    public bool IKPausedOnHandsActive;

    Routine actionCoroutine;
    Routine setParentCoroutine;

    public void setIKPausedOnHandsActiveState(bool state) => IKPausedOnHandsActive = state;

    public void setActionActiveState(bool state)
    {
        actionActive = state;
        if (!state) setReloadingWithAnimationActiveState(false);
    }

    public void setReloadingWithAnimationActiveState(bool state)
    {
        weaponsManager.setReloadingWithAnimationActiveState(state);
        weaponSystemManager.reloadingWithAnimationActive = state;
    }

    public void enableOrDisableIKOnHands(bool state)
    {
        if (!carryingWeapon || !carrying || isDeactivateIKIfNotAimingActive()) return;
        if (state) IKPausedOnHandsActive = false;
        enableOrDisableIKOnWeaponsDuringAction(state);
        IKPausedOnHandsActive = !state;
    }

    /// <summary>False hands the weapon to the draw hand, true brings it back into its pose.</summary>
    public void enableOrDisableIKOnWeaponsDuringAction(bool state)
    {
        if (IKPausedOnHandsActive || !carryingWeapon || !carrying || isFirstPersonActive()) return;
        if (isDeactivateIKIfNotAimingActive() && !aiming) return;
        actionActive = !state;
        forgetSurface();
        if (aiming) weaponsManager.enableOrDisableIKUpperBodyExternally(state);

        stopWeaponMovement();
        stopActionCoroutine();
        actionCoroutine = state ? KeepOn(takeBackFromAction(), setWeaponMovingState) : StartRoutine(handOverToAction());
        settleAfterChangeOfPose();
    }

    public void stopActionCoroutine() => StopRoutine(actionCoroutine);

    IEnumerator handOverToAction()
    {
        handWeaponToDrawHand();
        yield return Wait.EndOfFrame;
        setArmsTargetValue(0, 0);
    }

    IEnumerator takeBackFromAction()
    {
        takeWeaponFromHand(drawGrips, aiming ? aimParent : Transform);
        holdWithDrawArmOnly();
        setTarget(thirdPersonRestPose);
        yield return moveWeaponToPositionCoroutine(thirdPersonWeaponInfo.aimMovementSpeed);
        setArmsTargetValue(1, 1);
    }

    public void placeMagazineInPlayerHand(Transform magazineTransform, Transform magazineInHandTransform)
    {
        foreach (var grip in singleGrips.Where(grip => !grip.usedToDrawWeapon))
        {
            magazineTransform.SetParent(mountPointOf(grip));
            magazineTransform.SetLocalPositionAndRotation(magazineInHandTransform.LocalPosition, magazineInHandTransform.LocalRotation);
        }
    }

    // ---- into the body and out of it

    /// <summary>True before the weapon is drawn, false when it has been put away.</summary>
    public void setWeaponParent(bool state)
    {
        if (!parentWeaponOutsidePlayerBodyWhenNotActive || weaponsManager.ignoreParentWeaponOutsidePlayerBodyWhenNotActive) return;
        stopSetWeaponParentCoroutine();
        setParentCoroutine = StartRoutine(setWeaponParentCoroutine(state));
    }

    public void stopSetWeaponParentCoroutine() => StopRoutine(setParentCoroutine);

    IEnumerator setWeaponParentCoroutine(bool state)
    {
        var newParent = state ? weaponsManager.weaponsParent : weaponsManager.temporalParentForWeapons;
        if (!newParent) newParent = weaponsManager.getPlayerManagersParentGameObject();
        var firstPerson = isFirstPersonActive();
        if (state || firstPerson) hangAtOrigin(Transform, newParent);

        if (!weaponEnabled)
        {
            hangAtOrigin(weaponTransform, newParent);
        }
        else if (!(state && moving))
        {
            setWeaponTransformParent(firstPerson ? Transform : weaponSystemManager.getWeaponsParent());
            snapTo(posesOf(viewInfo).keepPosition);
        }
        if (state || firstPerson) yield break;

        // the points that the hands follow hang below this object: if it moved sooner, it would take the hands along
        while (!handsHaveLetGo()) yield return null;
        hangAtOrigin(Transform, newParent);
    }
}
