namespace Zelmar;

// In first person the arms come with the weapon, so drawing, aiming and reloading only move the weapon.
public partial class IKWeaponSystem
{
    public SceneObject firstPersonArms;
    /// <summary>Hide the arms' renderers and leave their object on.</summary>
    public bool disableOnlyFirstPersonArmsMesh;
    public SkinnedMeshRenderer firstPersonArmsMesh;
    public List<SkinnedMeshRenderer> extraFirstPersonArmsMeshes = new();

    /// <summary>The reload movement runs. The firing component times the reload itself.</summary>
    public bool reloadingWeapon;

    /// <summary>Shares of the way per second at which the weapon straightens after the reload curve.</summary>
    const float straightenSpeed = 10;

    Transform carryPose(weaponPoses poses) => crouchingActive && poses.crouchPosition ? poses.crouchPosition : poses.walkPosition;

    bool aimsThroughSight => weaponSystemManager.isUsingSight() && firstPersonWeaponInfo.useSightPosition;

    // ---- drawing and holstering

    public void drawOrKeepWeaponFirstPerson(bool state)
    {
        if (state && !carrying && !moving) resetWeaponPositionInFirstPerson();
        if (state)
        {
            beginCarrying();
            crouchingActive = isPlayerCrouching();
        }
        else
        {
            carrying = aiming = false;
            if (reloadAnimatorActive) mainWeaponAnimatorSystem.cancelReload();
        }
        startMovement(state ? drawInFirstPerson() : keepInFirstPerson());
        setLastTimeMoved();
        startAfresh();
        if (!state) checkIfSetNewAnimatorWeaponID();
    }

    IEnumerator drawInFirstPerson()
    {
        moving = true;
        enableOrDisableWeaponMesh(true);
        enableOrDisableFirstPersonArms(true);
        weaponSystemManager.changeHUDPosition(false);
        var pose = carryPose(firstPersonPoses);
        if (useWeaponAnimatorFirstPerson)
        {
            mainWeaponAnimatorSystem.setDrawState(true);
            snapTo(pose);
            yield return Wait.Seconds(mainWeaponAnimatorSystem.getDrawDuration());
        }
        else
        {
            yield return approach(pose, firstPersonWeaponInfo.drawWeaponMovementSpeed, onArc: false);
        }
    }

    IEnumerator keepInFirstPerson()
    {
        moving = true;
        if (useWeaponAnimatorFirstPerson)
        {
            mainWeaponAnimatorSystem.setHolsterState(true);
            yield return Wait.Seconds(mainWeaponAnimatorSystem.getHolsterDuration());
            switchAnimatorOff();
        }
        else
        {
            yield return approach(firstPersonPoses.keepPosition, firstPersonWeaponInfo.drawWeaponMovementSpeed / 2, onArc: false);
        }
        setWeaponTransformParent(Transform);
        resetWeaponPositionInFirstPerson();
        enableOrDisableWeaponMesh(false);
        enableOrDisableFirstPersonArms(false);
        moving = carryingWeapon = false;
        // the camera for weapons stays on if a new weapon is out already: a change may draw it before the old one is away
        if (!weaponsManager.carryingWeaponInFirstPerson) weaponsManager.enableOrDisableWeaponsCamera(false);
        setWeaponParent(false);
    }

    public void quickKeepWeaponFirstPerson()
    {
        stopCarrying();
        resetWeaponPositionInFirstPerson();
        enableOrDisableWeaponMesh(false);
        setPlayerControllerMovementValues();
        switchAnimatorOff();
        checkIfSetNewAnimatorWeaponID();
    }

    public void resetWeaponPositionInFirstPerson()
    {
        var poses = weaponConfiguredAsDualWeapon ? firstPersonWeaponInfo.getHandInfo(usingRightHandDualWeapon) : firstPersonPoses;
        snapTo(poses.keepPosition);
    }

    // ---- aiming

    public void aimOrDrawWeaponFirstPerson(bool state)
    {
        if (!currentWeapon || !carrying) return;
        aiming = state;
        if (state)
        {
            moving = false;
            carryingWeapon = true;
        }
        var aimPose = aimsThroughSight ? firstPersonWeaponInfo.sightPosition : firstPersonWeaponInfo.aimPosition;
        setTarget(state ? aimPose : carryPose(firstPersonPoses));
        startMovement(aimOrDrawWeaponFirstPersonCoroutine());
        setLastTimeMoved();
        disableOtherWeaponsStates();
        setPlayerControllerMovementValues();
        if (state) resetSwayValue();
    }

    IEnumerator aimOrDrawWeaponFirstPersonCoroutine()
    {
        if (useWeaponAnimatorFirstPerson)
        {
            mainWeaponAnimatorSystem.setAimState(aiming);
            if (!mainWeaponAnimatorSystem.useAimExtraMovement) yield break;
        }
        yield return moveWeaponToPositionCoroutine(firstPersonWeaponInfo.aimMovementSpeed);
    }

    // ---- reloading

    public bool isReloadingWeapon() => reloadingWeapon || weaponSystemManager.reloadingWithAnimationActive;

    public void reloadWeaponFirstPerson()
    {
        if (!firstPersonWeaponInfo.useReloadMovement || !carrying) return;
        if (aiming)
        {
            weaponsManager.aimCurrentWeapon(false);
            weaponsManager.disableAimModeInputPressedState();
        }
        startMovement(reloadWeaponFirstPersonCoroutine());
        startAfresh();
    }

    IEnumerator reloadWeaponFirstPersonCoroutine()
    {
        checkReloadAnimatorState(true);
        moving = reloadingWeapon = true;
        var poses = firstPersonPoses;
        var hasOwnPose = reloadAnimatorActive && mainWeaponAnimatorSystem.useReloadPosition;
        var start = hasOwnPose ? mainWeaponAnimatorSystem.reloadPosition : poses.walkPosition;
        var animated = reloadAnimatorActive;
        if (start && Vector3.Distance(weaponTransform.Position, start.Position) > arrivalDistance)
            yield return approach(start, speed: 1, onArc: true);
        if (animated) yield break;

        if (poses.reloadSpline)
            yield return followCurve(poses.reloadSpline, poses.reloadDuration, poses.reloadLookDirectionSpeed, backwards: false);
        moving = reloadingWeapon = false;
        setTarget(carryPose(poses));
        yield return moveWeaponToPositionCoroutine(straightenSpeed);
    }

    /// <summary>Ends a reload that is under way. A weapon that was put away at once during it is loaded when it comes out again.</summary>
    void endReload()
    {
        if (!reloadingWeapon) return;
        weaponSystemManager.stopReloadAction();
        if (reloadAnimatorActive) mainWeaponAnimatorSystem.cancelReload();
        reloadingWeapon = reloadAnimatorActive = false;
    }

    // ---- the arms

    public void setNewFirstPersonArms(SceneObject newArms) => firstPersonArms = newArms;

    /// <summary>A single weapon shows both its arms, half of a pair the one hand that holds it.</summary>
    public void enableOrDisableFirstPersonArms(bool state)
    {
        showSingleArms(state && !isUsingDualWeapon());
        enableOrDisableFirstPersonArmsDualWeapons(state && isUsingDualWeapon());
    }

    void showSingleArms(bool state)
    {
        if (!firstPersonArms) return;
        if (!disableOnlyFirstPersonArmsMesh)
        {
            firstPersonArms.SetActive(state);
            return;
        }
        foreach (var mesh in extraFirstPersonArmsMeshes.Prepend(firstPersonArmsMesh))
            if (mesh) mesh.Enabled = state;
    }

    public void enableOrDisableFirstPersonArmsDualWeapons(bool state)
    {
        var ownHand = firstPersonWeaponInfo.getHandInfo(usingRightHandDualWeapon).firstPersonHandMesh;
        var otherHand = firstPersonWeaponInfo.getHandInfo(!usingRightHandDualWeapon).firstPersonHandMesh;
        if (otherHand) otherHand.SetActive(false);
        if (ownHand) ownHand.SetActive(state);
    }
}
