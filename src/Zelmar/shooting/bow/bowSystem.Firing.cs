namespace Zelmar;

/// <summary>Letting an arrow go: aimed, or as a quick shot by the fire button alone.</summary>
public partial class bowSystem
{
    public string fireArrowActionName = "Fire Arrow";
    /// <summary>Real seconds between two arrows, and from raising the bow to the first.</summary>
    public float minTimeToShootArrows = 2, minTimeToAimBow = 1.5f;
    /// <summary>Real seconds from the last arrow until the bow is lowered.</summary>
    public float cancelBowStateOnEmptyArrowsWaitDelay = 0.5f;
    public bool ignoreDurability;
    public float generalAttackDurabilityMultiplier = 1;
    public EventList eventOnFireArrow = new();

    // ---- the quick shot
    public bool canFireBowWithoutAimEnabled;
    public float delayToFireBowWithoutAim;
    public bool autoFireArrowsWithoutAim;
    /// <summary>From the shot until the bow is lowered. Keep it below the delay, or the next shot comes first.</summary>
    public float waitTimeToStopAutoFire = 0.5f;

    // ---- state

    public bool arrowIsFired;
    public bool fireArrowWithoutAimActive;
    public bool aimInputPressedOnFireArrowWithoutAim;
    public bool stopAimAfterFiringArrowWithoutAimActive;
    public bool cancelBowCoroutineActive => cancelBowStateCoroutine is { IsRunning: true };
    /// <summary>In real time; 0 while the string is not pulled.</summary>
    public float lastTimePullBow;

    float lastTimeShootArrow, lastTimeCheckFireArrowWithoutAim;
    Routine cancelBowStateCoroutine;

    bool isReadyToFire => bowLoadedActive && lastTimePullBow > 0 &&
        Time.UnscaledNow > lastTimeShootArrow + minTimeToShootArrows && Time.UnscaledNow > lastTimeAimBow + minTimeToAimBow;

    public void inputFireArrow()
    {
        if (!bowActive || !canUseWeaponsInput()) return;
        if (isReadyToFire)
        {
            Log.WriteIf(showDebugPrint, "fire");
            Log.WriteIf(showDebugPrint, $"bowLoadedActive {bowLoadedActive}");
            fireLoadedArrow();
        }
        else if (canFireBowWithoutAimEnabled && !bowLoadedActive)
        {
            fireArrowWithoutAimActive = true;
            lastTimeCheckFireArrowWithoutAim = Time.Now;
            setAimState(true);
            // with an empty quiver nothing has begun, and the next press of the aim button must count
            if (!bowLoadedActive) endQuickShot();
        }
    }

    void fireLoadedArrow()
    {
        mainPlayerActionSystem.activateCustomAction(fireArrowActionName);
        arrowIsFired = true;
        lastTimeShootArrow = Time.UnscaledNow;
        eventOnFireArrow.Invoke();
        if (usesInventoryArrows)
        {
            mainArrowManager.useArrowFromInventory(1);
            checkIfArrowsFoundOnInventoryToCancelBowState();
        }
        melee.checkDurabilityOnAttackOnCurrentWeapon(ignoreDurability, generalAttackDurabilityMultiplier);
    }

    // ---- the moments of the fire action, in this order

    public void fireCurrentBowWeapon()
    {
        if (!bowActive || !currentSimpleWeaponSystem) return;
        currentSimpleWeaponSystem.inputShootWeaponOnPressDown();
        currentSimpleWeaponSystem.inputShootWeaponOnPressUp();
    }

    /// <param name="state">True as the pull begins; false when the arrow has left, which then learns how long it was pulled.</param>
    public void setPullBowState(bool state)
    {
        if (currentBowWeaponSystemInfo is { usePullBowMultipliers: true } kind)
        {
            if (state)
            {
                Log.WriteIf(showDebugPrint, "start to pull");
                Log.WriteIf(showDebugPrint, "set pull bow state true");
            }
            else if (lastTimePullBow > 0 && currentSimpleWeaponSystem) givePull(kind, Time.UnscaledNow - lastTimePullBow);
        }
        lastTimePullBow = state ? Time.UnscaledNow : 0;
    }

    void givePull(bowWeaponSystemInfo kind, float seconds)
    {
        var (drop, damage) = (kind.dropAfter(seconds), kind.damageAfter(seconds));
        Log.WriteIf(showDebugPrint, $"time {seconds}");
        Log.WriteIf(showDebugPrint, $"{drop} {damage}");
        foreach (var shot in currentSimpleWeaponSystem.getLastProjectilesSystemListFired())
        {
            // an arrow whose hit was decided by a ray may be over already
            if (!shot || shot.currentProjectileInfo == null) continue;
            Log.WriteIf(showDebugPrint, "setting projectile info");
            shot.setProjectileDamageMultiplier(damage);

            var arrow = shot.GetComponent<arrowProjectile>();
            if (!arrow) continue;
            arrow.setNewArrowDownForce(drop);
            if (kind.checkSurfaceTypeDetected) arrow.setArrowSurfaceTypeInfoList(kind.arrowSurfaceTypeInfoList);
        }
    }

    public void checkBowHolderFireArrow() => tellHolder(static holder => holder.checkEventOnFireArrow());

    // ---- the last arrow

    void checkIfArrowsFoundOnInventoryToCancelBowState()
    {
        mainArrowManager.checkIfArrowsFoundOnInventory();
        if (!arrowsAvailableToFire) activatCancelBowStateCoroutine();
    }

    void activatCancelBowStateCoroutine()
    {
        stopCancelBowStateCoroutine();
        cancelBowStateCoroutine = StartRoutine(cancelLater());

        IEnumerator cancelLater()
        {
            yield return Wait.RealSeconds(cancelBowStateOnEmptyArrowsWaitDelay);
            cancelBowState();
        }
    }

    public void stopCancelBowStateCoroutine() => StopRoutine(cancelBowStateCoroutine);

    // ---- the quick shot

    void runQuickShot()
    {
        var waited = Time.Now - lastTimeCheckFireArrowWithoutAim;
        if (waited > delayToFireBowWithoutAim)
        {
            inputFireArrow();
            stopAimAfterFiringArrowWithoutAimActive = fireArrowWithoutAimActive && !autoFireArrowsWithoutAim;
            lastTimeCheckFireArrowWithoutAim = Time.Now;
        }
        else if (stopAimAfterFiringArrowWithoutAimActive && waited > waitTimeToStopAutoFire)
        {
            endQuickShot();
            setAimState(false);
        }
    }

    public void inputStopFireArrowWithoutAim()
    {
        if (!bowActive || !fireArrowWithoutAimActive) return;
        if (!aimInputPressedOnFireArrowWithoutAim) setAimState(false);
        endQuickShot();
    }

    void endQuickShot()
    {
        fireArrowWithoutAimActive = stopAimAfterFiringArrowWithoutAimActive = false;
        lastTimeCheckFireArrowWithoutAim = 0;
    }
}
