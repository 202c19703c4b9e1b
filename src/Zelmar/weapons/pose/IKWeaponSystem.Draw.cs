namespace Zelmar;

// Drawing and holstering in third person. The IK pass has brought the draw hand to the holster when a draw begins here.
public partial class IKWeaponSystem
{
    /// <summary>Seconds for which the draw hand holds the weapon alone before a holstering action takes it.</summary>
    const float freeHandLeavesIn = 0.5f;
    /// <summary>Should the IK pass have stopped with a hand still on the weapon, the holster waits no longer than this.</summary>
    const float longestWaitForHands = 1;

    Transform holster => weaponSystemManager.weaponSettings.weaponParent;

    /// <summary>The poses for the way back to the holster. A weapon whose pair was just broken up still uses those of its hand.</summary>
    weaponPoses posesOfLastPair =>
        weaponConfiguredAsDualWeaponPreviously ? thirdPersonWeaponInfo.getHandInfo(usingRightHandDualWeapon) : thirdPersonPoses;

    public bool isUseDrawKeepWeaponAnimationActive() =>
        thirdPersonWeaponInfo.useDrawKeepWeaponAnimation && !weaponsManager.ignoreUseDrawKeepWeaponAnimation && !usingDualWeapon;

    /// <summary>A weapon that can be half of a pair has a holster for each way of carrying it.</summary>
    public void checkWeaponSidePosition()
    {
        var view = thirdPersonWeaponInfo;
        var hand = view.getHandInfo(usingRightHandDualWeapon);
        var otherHand = view.getHandInfo(!usingRightHandDualWeapon);
        if (hand.placeWeaponOnKeepPositionSideBeforeDraw || !usingDualWeapon && otherHand.placeWeaponOnKeepPositionSideBeforeDraw)
            placeAt(weaponTransform, usingDualWeapon ? hand.keepPosition : view.keepPosition);
    }

    public void drawOrKeepWeaponThirdPerson(bool state) => changeCarrying(state, drawOrKeepWeaponThirdPersonCoroutine());

    /// <summary>Without a path: the weapon appears in the draw hand, or is let go and put away.</summary>
    public void placeWeaponDirectlyOnDrawHand(bool state) => changeCarrying(state, placeWeaponDirectlyOnDrawHandCoroutine());

    void changeCarrying(bool state, IEnumerator movement)
    {
        var isOut = carryingWeapon || moving;
        carrying = state;
        stopActionCoroutine();
        if (state) beginCarrying();
        else aiming = false;

        if (state || isOut) startMovement(movement);
        else stopWeaponMovement();
        startAfresh();
        if (!state) checkIfSetNewAnimatorWeaponID();
    }

    void beginCarrying()
    {
        carrying = true;
        checkIfSetNewAnimatorWeaponID();
        setWeaponParent(true);
    }

    void showMeshIfHiddenWhenKept(bool state)
    {
        if (hideWeaponIfKeptInThirdPerson) enableOrDisableWeaponMesh(state);
    }

    IEnumerator drawOrKeepWeaponThirdPersonCoroutine()
    {
        moving = true;
        var animated = isUseDrawKeepWeaponAnimationActive();
        var withoutIK = checkIfDeactivateIKIfNotAimingActive() || IKPausedOnHandsActive || actionActive;
        var path = withoutIK ? thirdPersonPoses.deactivateIKDrawPath : thirdPersonPoses.keepPath;
        if (carrying)
        {
            if (!animated) setWeaponTransformParent(Transform);
            showMeshIfHiddenWhenKept(true);
            weaponSystemManager.changeHUDPosition(true);
            resetElbowIKPositions();
            yield return animated ? drawWithAction() : drawAlong(path);
            finishDraw(animated);
        }
        else
        {
            if (withoutIK) takeWeaponFromHand(usingWeaponAsOneHandWield ? singleDrawGrips : drawGrips, Transform);
            releaseElbows();
            yield return animated ? keepWithAction() : keepAlong(path);
            showMeshIfHiddenWhenKept(false);
            finishKeep();
        }
    }

    IEnumerator travelTo(Transform pose) => approach(pose, thirdPersonWeaponInfo.drawWeaponMovementSpeed, onArc: true);

    IEnumerator drawAlong(List<Transform> path)
    {
        var poses = thirdPersonPoses;
        if (poses.useBezierCurve && poses.spline)
        {
            yield return followCurve(poses.spline, poses.bezierDuration, poses.lookDirectionSpeed, backwards: false);
            yield return travelTo(posesOfLastPair.walkPosition);
        }
        else
        {
            foreach (var waypoint in path) yield return travelTo(waypoint);
        }
    }

    IEnumerator keepAlong(List<Transform> path)
    {
        var poses = thirdPersonPoses;
        if (poses.useBezierCurve && poses.spline)
        {
            yield return travelTo(poses.spline.GetLookTransform(1));
            yield return followCurve(poses.spline, poses.bezierDuration, poses.lookDirectionSpeed, backwards: true);
        }
        else
        {
            for (var i = path.Count - 1; i >= 0; i--) yield return travelTo(path[i]);
        }

        setWeaponTransformParent(holster);
        yield return travelTo(posesOfLastPair.keepPosition);
        setArmsTargetValue(0, 0);
        foreach (var grip in weaponConfiguredAsDualWeaponPreviously ? gripOfOwnHand : drawGrips)
        {
            grip.handInPositionToAim = false;
            freezeGoal(grip);
        }
        weaponConfiguredAsDualWeaponPreviously = false;
        checkWeaponSidePosition();
    }

    void finishDraw(bool animated)
    {
        foreach (var grip in drawGrips) setElbowTargetValue(grip, 1);
        moving = false;
        carryingWeapon = true;
        if (!isUsingDualWeapon() && !animated) weaponsManager.grabWeaponWithNoDrawHand();
        if (usingWeaponAsOneHandWield) reportHandsInPosition(true);
        if (!checkIfDeactivateIKIfNotAimingActive() && !IKPausedOnHandsActive && !actionActive) return;
        handWeaponToDrawHand();
        setArmsTargetValue(0, 0);
    }

    void finishKeep()
    {
        moving = carryingWeapon = IKPausedOnHandsActive = actionActive = false;
        setWeaponParent(false);
    }

    void reportHandsInPosition(bool state)
    {
        foreach (var grip in singleGrips) grip.handInPositionToAim = state;
        weaponsManager.IKManager.checkHandsInPosition(state);
    }

    // ---- with an action of the character, which moves the arm while the weapon hangs on the hand

    IEnumerator drawWithAction()
    {
        var view = thirdPersonWeaponInfo;
        var staysInHand = isDeactivateIKIfNotAimingActive();
        activateCustomAction(view.drawWeaponActionName);
        yield return Wait.Seconds(view.delayToPlaceWeaponOnHandOnDrawAnimation);
        weaponsManager.stopFreeFireOnDrawWeaponWithAnimation();
        foreach (var grip in drawGrips) setWeaponTransformParent(mountPointOf(grip));
        adjustWeaponPositionToDeactivateIKOnHands();
        yield return waitForAction();

        foreach (var grip in singleGrips) followGrip(grip);
        if (staysInHand)
        {
            weaponsManager.IKManager.quickDrawWeaponState(view);
        }
        else
        {
            setWeaponTransformParent(Transform);
            weaponsManager.IKManager.setUsingWeaponsState(true);
            setArmsTargetValue(1, 1);
            setTarget(view.walkPosition);
            yield return moveWeaponToPositionCoroutine(view.runMovementSpeed);
        }
        reportHandsInPosition(true);
    }

    IEnumerator keepWithAction()
    {
        var view = thirdPersonWeaponInfo;
        weaponsManager.IKManager.setDisableWeaponsState(true);
        if (!isDeactivateIKIfNotAimingActive() && !view.useQuickDrawKeepWeapon)
        {
            setWeaponTransformParent(Transform);
            holdWithDrawArmOnly();
            yield return Wait.Seconds(freeHandLeavesIn);
        }
        yield return null;

        handWeaponToDrawHand();
        setArmsTargetValue(0, 0);
        activateCustomAction(view.keepWeaponActionName);
        yield return Wait.Seconds(view.delayToPlaceWeaponOnKeepAnimation);
        setWeaponTransformParent(holster);
        snapTo(view.keepPosition);
        yield return waitForAction();
        reportHandsInPosition(false);
    }

    IEnumerator waitForAction()
    {
        while (weaponsManager.isActionActiveInPlayer()) yield return null;
        yield return null;
    }

    // ---- straight into the draw hand

    IEnumerator placeWeaponDirectlyOnDrawHandCoroutine()
    {
        moving = true;
        if (carrying)
        {
            if (checkIfDeactivateIKIfNotAimingActive()) drawIntoHand();
            else yield return drawThroughHand();
            yield break;
        }

        handWeaponToDrawHand();
        releaseElbows();
        setArmsTargetValue(0, 0);
        for (var waited = 0f; !handsHaveLetGo() && waited < longestWaitForHands; waited += Time.Delta) yield return null;
        quickKeepWeaponThirdPerson();
        finishKeep();
    }

    void drawIntoHand()
    {
        quickDrawWeaponThirdPerson();
        if (usingDualWeapon) weaponsManager.IKManager.quickDrawWeaponStateDualWeapon(thirdPersonWeaponInfo, usingRightHandDualWeapon);
        else weaponsManager.IKManager.quickDrawWeaponState(thirdPersonWeaponInfo);
    }

    /// <summary>The weapon appears in the hand, as one without hand IK does, and then leads the hand to the carry pose.</summary>
    IEnumerator drawThroughHand()
    {
        setDeactivateIKIfNotAimingState(true);
        quickDrawWeaponThirdPerson();
        setDeactivateIKIfNotAimingState(false);
        takeWeaponFromHand(drawGrips, aimParent);
        yield return travelTo(thirdPersonPoses.walkPosition);
        foreach (var grip in drawGrips) setElbowTargetValue(grip, 1);
        if (!isUsingDualWeapon()) weaponsManager.grabWeaponWithNoDrawHand();
    }

    // ---- at once

    public void quickDrawWeaponThirdPersonAction()
    {
        stopWeaponMovement();
        quickDrawWeaponThirdPerson();
    }

    public void quickDrawWeaponThirdPerson()
    {
        beginCarrying();
        setWeaponTransformParent(Transform);
        snapTo(thirdPersonPoses.walkPosition);
        carryingWeapon = true;
        showMeshIfHiddenWhenKept(true);
        startAfresh();
        checkDeactivateIKIfNotAiming();
        resetElbowIKPositions();
    }

    /// <summary>Puts the weapon away at once. The points that the hands follow stay where the hands are while the IK fades out.</summary>
    public void quickKeepWeaponThirdPerson()
    {
        putInHolster();
        foreach (var grip in gripsInUse)
        {
            var hand = mountPointOf(grip);
            if (hand && grip.waypointFollower) grip.waypointFollower.Position = hand.Position;
            grip.transformFollowByHand = grip.waypointFollower;
        }
    }

    /// <summary>The hands are free at once.</summary>
    public void quickKeepWeaponThirdPersonAction()
    {
        putInHolster();
        setIKWeight(0, 0);
        IKPausedOnHandsActive = false;
    }

    void putInHolster()
    {
        stopCarrying();
        setWeaponTransformParent(holster);
        snapTo(thirdPersonWeaponInfo.keepPosition);
        setArmsTargetValue(0, 0);
        foreach (var grip in gripsInUse) grip.handInPositionToAim = false;
        showMeshIfHiddenWhenKept(false);
        startAfresh();
        setWeaponParent(false);
        checkIfSetNewAnimatorWeaponID();
    }

    /// <summary>Ends whatever the weapon was doing in the hands.</summary>
    void stopCarrying()
    {
        endReload();
        stopActionCoroutine();
        stopWeaponMovement();
        aiming = carrying = carryingWeapon = moving = aimingWeaponInProcess = actionActive = false;
    }
}
