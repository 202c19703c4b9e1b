namespace Zelmar;

/// <summary>On a melee weapon that also shoots: its range attacks, and where their shots leave it.</summary>
public class meleeWeaponRangeAttacksSystem : Component
{
    public class rangeWeaponInfo
    {
        public string Name = "";
        public int rangeWeaponID;
        public List<Transform> projectilePosition = new();
        public bool useEventOnRangeWeapon;
        public EventList eventOnRangeWeapon = new();
    }

    public List<rangeWeaponInfo> rangeWeaponInfoList = new();
}

/// <summary>Fires a melee weapon's range attacks, with the character's own firing part of the same number.</summary>
public class meleeWeaponRangeAttacksManager : Component
{
    const int nothingRemembered = -1;

    public class rangeWeaponSystemInfo
    {
        public string Name = "";
        public int rangeWeaponID;
        public bool isCurrentWeapon;
        public simpleWeaponSystem mainSimpleWeaponSystem;

        // ---- the body while it keeps firing
        public bool useStrafeMode;
        public int strafeIDUsed;
        public bool setNewCrouchID;
        public int crouchIDUsed;
        public int previousCrouchID = nothingRemembered;
    }

    public List<rangeWeaponSystemInfo> rangeWeaponSystemInfoList = new();
    /// <summary>0 leaves the head track's own.</summary>
    public float aimingActiveBodyWeight = 0.5f;
    public bool useEventsOnAim;
    public EventList eventOnStartAiming = new();
    public EventList eventOnStopAiming = new();
    public bool callEventsOnDisableRangeAttacksState;
    public bool showDebugPrint;

    public grabbedObjectMeleeAttackSystem mainGrabbedObjectMeleeAttackSystem;
    public playerCamera mainPlayerCamera;
    public playerController mainPlayerController;
    public headTrack mainHeadTrack;

    public bool rangeAttacksActive;
    public bool aimingActive;
    public int currentRangeWeaponID;
    /// <summary>The place of the current range attack in the weapon's list.</summary>
    public int currentRangeWeaponInfo;
    public meleeWeaponRangeAttacksSystem currentMeleeWeaponRangeAttacksSystem;
    public simpleWeaponSystem currentSimpleWeaponSystem;
    public bool firingCurrentSimpleWeaponSystem;

    rangeWeaponSystemInfo currentRangeWeaponSystemInfo;

    public bool currentSimpleWeaponSystemAssigned => currentSimpleWeaponSystem;
    grabbedObjectMeleeAttackSystem melee => mainGrabbedObjectMeleeAttackSystem;
    bool canFire => rangeAttacksActive && currentSimpleWeaponSystemAssigned && currentMeleeWeaponRangeAttacksSystem;

    /// <summary>With a weapon in hand that has no range attacks it stays off.</summary>
    public void setMeleeWeaponRangeAttackManagerActiveState(bool state)
    {
        if (rangeAttacksActive == state) return;
        rangeAttacksActive = state && readWeapon();
        if (state) return;

        forceStopFireCurrentRangeWeapon();
        if (currentSimpleWeaponSystem) currentSimpleWeaponSystem.Enabled = false;
        aimingActive = false;
        if (callEventsOnDisableRangeAttacksState) checkEventsOnStateChange(false);
    }

    bool readWeapon()
    {
        if (!melee || !melee.currentMeleeWeapon) return true;
        var offered = currentMeleeWeaponRangeAttacksSystem = melee.currentMeleeWeapon.GetComponent<meleeWeaponRangeAttacksSystem>();
        if (!offered || offered.rangeWeaponInfoList.Count == 0) return false;
        choose(currentRangeWeaponID = offered.rangeWeaponInfoList[0].rangeWeaponID);
        return true;
    }

    public void setCurrentRangeWeaponSystemByID(int rangeWeaponID)
    {
        foreach (var entry in rangeWeaponSystemInfoList)
        {
            var chosen = entry.rangeWeaponID == rangeWeaponID;
            if (entry.mainSimpleWeaponSystem && (chosen || entry.isCurrentWeapon)) entry.mainSimpleWeaponSystem.Enabled = chosen;
            entry.isCurrentWeapon = chosen;
            if (chosen)
            {
                currentRangeWeaponSystemInfo = entry;
                currentSimpleWeaponSystem = entry.mainSimpleWeaponSystem;
            }
        }
    }

    /// <summary>False when the weapon has no range attack of that number.</summary>
    bool choose(int rangeWeaponID)
    {
        setCurrentRangeWeaponSystemByID(rangeWeaponID);
        if (!currentMeleeWeaponRangeAttacksSystem) return false;
        var offered = currentMeleeWeaponRangeAttacksSystem.rangeWeaponInfoList;
        var index = offered.FindIndex(attack => attack.rangeWeaponID == rangeWeaponID);
        if (index < 0) return false;

        currentRangeWeaponInfo = index;
        if (currentSimpleWeaponSystem) currentSimpleWeaponSystem.setCustomprojectilePosition(offered[index].projectilePosition);
        return true;
    }

    void tellWeapon()
    {
        var attack = currentMeleeWeaponRangeAttacksSystem.rangeWeaponInfoList[currentRangeWeaponInfo];
        if (attack.useEventOnRangeWeapon) attack.eventOnRangeWeapon.Invoke();
    }

    // ---- one shot

    public void fireCurrentRangeWeaponByAttackRangeID(int newRangeID)
    {
        if (rangeAttacksActive && choose(newRangeID)) fireCurrentRangeWeapon();
    }

    public void fireCurrentRangeWeapon()
    {
        if (!canFire) return;
        tellWeapon();
        currentSimpleWeaponSystem.inputShootWeaponOnPressDown();
        currentSimpleWeaponSystem.inputShootWeaponOnPressUp();
    }

    // ---- keeping on

    public void startFireCurrentRangeWeaponByAttackRangeID(int newRangeID)
    {
        if (!rangeAttacksActive) return;
        Log.WriteIf(showDebugPrint, $"Start Fire Current Range Weapon By Attack Range ID {newRangeID}");
        if (!choose(newRangeID)) return;
        Log.WriteIf(showDebugPrint, $"Range ID detected {newRangeID}");
        startFireCurrentRangeWeapon();
    }

    public void startFireCurrentRangeWeapon()
    {
        if (!canFire) return;
        tellWeapon();
        currentSimpleWeaponSystem.inputHoldOrReleaseShootWeapon(firingCurrentSimpleWeaponSystem = true);
        Log.WriteIf(showDebugPrint, "Star fire current range weapon");

        var entry = currentRangeWeaponSystemInfo;
        if (entry.useStrafeMode) strafe(true, entry.strafeIDUsed);
        if (entry.setNewCrouchID && entry.previousCrouchID == nothingRemembered)
        {
            entry.previousCrouchID = melee.getCurrentCrouchID();
            melee.setCurrentCrouchIDValue(entry.crouchIDUsed);
        }
        aimBody(true);
    }

    public void stopFireCurrentRangeWeapon()
    {
        if (rangeAttacksActive) forceStopFireCurrentRangeWeapon();
    }

    public void forceStopFireCurrentRangeWeapon()
    {
        if (!currentSimpleWeaponSystemAssigned || !firingCurrentSimpleWeaponSystem) return;
        currentSimpleWeaponSystem.inputHoldOrReleaseShootWeapon(firingCurrentSimpleWeaponSystem = false);
        Log.WriteIf(showDebugPrint, "Stop fire current range weapon");

        var entry = currentRangeWeaponSystemInfo;
        if (entry.useStrafeMode) strafe(false, 0);
        if (entry.setNewCrouchID) melee.setCurrentCrouchIDValue(Math.Max(entry.previousCrouchID, 0));
        entry.previousCrouchID = nothingRemembered;
        aimBody(false);
    }

    void strafe(bool state, int strafeID)
    {
        if (!mainPlayerController) return;
        mainPlayerController.strafeFor(this, state);
        mainPlayerController.strafeHold.Hold(this, strafeID, state);
    }

    void aimBody(bool state)
    {
        if (mainPlayerController) mainPlayerController.enableOrDisableAiminig(state);
        if (!mainHeadTrack) return;
        mainHeadTrack.setHeadTrackActiveWhileAimingState(state);
        if (aimingActiveBodyWeight == 0) return;
        if (state) mainHeadTrack.setCameraBodyWeightValue(aimingActiveBodyWeight);
        else mainHeadTrack.setOriginalCameraBodyWeightValue();
    }

    // ---- aiming

    public void inputToggleAimState() => inputSetAimState(!aimingActive);

    public void inputSetAimState(bool state)
    {
        if (rangeAttacksActive) setAimState(state);
    }

    public void setAimState(bool state)
    {
        if (aimingActive != state) checkEventsOnStateChange(aimingActive = state);
    }

    public void checkEventsOnStateChange(bool state)
    {
        if (useEventsOnAim) (state ? eventOnStartAiming : eventOnStopAiming).Invoke();
    }

    public void enableCustomReticle(string reticleName) => showReticle(reticleName, true);
    public void disableCustomReticle(string reticleName) => showReticle(reticleName, false);

    public void disableAllCustomReticle()
    {
        if (mainPlayerCamera) mainPlayerCamera.disableAllCustomReticle();
    }

    void showReticle(string reticleName, bool state)
    {
        if (mainPlayerCamera) mainPlayerCamera.enableOrDisableCustomReticle(state, reticleName);
    }
}
