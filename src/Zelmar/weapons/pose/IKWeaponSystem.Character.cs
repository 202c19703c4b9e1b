namespace Zelmar;

// What a drawn weapon changes about the character that carries it.
public partial class IKWeaponSystem
{
    public void setPlayerControllerMovementValues()
    {
        if (!aiming && !carrying)
        {
            setPlayerControllerMovementOriginalValues();
            return;
        }
        var view = viewInfo;
        if (aiming) weaponsManager.setPlayerControllerMovementValues(view.useNewAimSpeed, view.newAimSpeed);
        else weaponsManager.setPlayerControllerMovementValues(view.useNewCarrySpeed, view.newCarrySpeed);
        weaponsManager.setPlayerControllerCanRunValue(aiming ? view.canRunWhileAiming : view.canRunWhileCarrying);
    }

    public void setPlayerControllerMovementOriginalValues() => weaponsManager.setPlayerControllerMovementOriginalValues();
    public void setPlayerControllerCurrentIdleIDValue(int newValue) => weaponsManager.setPlayerControllerCurrentIdleIDValue(newValue);

    /// <summary>Gives the body this weapon's animations and limits while it is drawn in third person, and takes them back.</summary>
    public void checkIfSetNewAnimatorWeaponID()
    {
        if (weaponsManager.ignoreNewAnimatorWeaponIDSettings) return;
        if (usingDualWeapon && !usingRightHandDualWeapon) return;
        var seenInHands = carrying && !isFirstPersonActive();

        var weaponID = usingDualWeapon && setNewAnimatorDualWeaponID ? newAnimatorDualWeaponID : newAnimatorWeaponID;
        if (setNewAnimatorWeaponID) weaponsManager.setCurrentWeaponID(seenInHands ? weaponID : 0);
        if (setNewAnimatorCrouchID) weaponsManager.setCurrentCrouchID(seenInHands ? newAnimatorCrouchID : 0);
        if (useNewMaxAngleDifference) setMaxAngleDifferences(seenInHands);

        weaponsManager.ignoreCrouchWhileWeaponActive = ignoreCrouchWhileWeaponActive;
        weaponsManager.pivotPointRotationActiveOnCurrentWeapon = pivotPointRotationActive;
    }

    void setMaxAngleDifferences(bool own)
    {
        if (own)
        {
            weaponsManager.setHorizontalMaxAngleDifference(horizontalMaxAngleDifference);
            weaponsManager.setVerticalMaxAngleDifference(verticalMaxAngleDifference);
        }
        else
        {
            weaponsManager.setOriginalHorizontalMaxAngleDifference();
            weaponsManager.setOriginalVerticalMaxAngleDifference();
        }
    }

    /// <summary>Undoes what the run and jump poses did to the manager, the camera and the cursor.</summary>
    public void resetOtherWeaponsStates()
    {
        if (jumpingOnProcess) weaponsManager.disableWeaponJumpState();
        if (playerRunning) weaponsManager.resetPlayerRunningState();
        jumpingOnProcess = weaponInJumpStart = weaponInJumpEnd = false;
        if (cursorHidden) weaponsManager.enableOrDisableGeneralWeaponCursor(true);
        weaponsManager.checkIfAnyReticleActive();
    }

    /// <summary>Forgets the small poses, when a larger movement takes over.</summary>
    public void disableOtherWeaponsStates()
    {
        surfaceDetected = weaponInRunPosition = playerRunning = cursorHidden = meleeAtacking = false;
        setCurrentSwayInfo(true);
    }

    void startAfresh()
    {
        resetOtherWeaponsStates();
        disableOtherWeaponsStates();
        setPlayerControllerMovementValues();
    }
}
