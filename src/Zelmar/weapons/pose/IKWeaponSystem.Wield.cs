/*
 * Keeps track of how many hands hold the weapon and whether it has a partner, and moves it when
 * that changes. Most of the state is flags that the other parts read: posesOf, for one, asks
 * isUsingDualWeapon to choose between the poses of a hand and those of the view.
 * setCurrentWeaponAsOneHandWield and setCurrentWeaponAsTwoHandsWield first set the grips and
 * flags, then start a routine that brings the weapon to its new walking pose, unless
 * checkIfDeactivateIKIfNotAimingActive says that it stays in the hand.
 */
namespace Zelmar;

// In two hands, in one, or as half of a pair.
public partial class IKWeaponSystem
{
    public bool usingDualWeapon;
    /// <summary>The pair is being taken apart; the weapon keeps its hand's poses until it stops moving.</summary>
    public bool disablingDualWeapon;
    public bool usingRightHandDualWeapon;
    public bool usingWeaponAsOneHandWield;

    /// <summary>It has a partner, whether or not the pair is in the hands.</summary>
    public bool weaponConfiguredAsDualWeapon;
    public bool weaponConfiguredAsDualWeaponPreviously;
    public string linkedDualWeaponName = "";

    /// <summary>Seconds that the free hand gets to let go before the weapon moves over to the other.</summary>
    const float handLetsGoIn = 0.2f;

    /// <summary>
    /// Stays true while a pair is being taken apart, so the poses don't switch in the middle of a
    /// movement.
    /// </summary>
    public bool isUsingDualWeapon() => usingDualWeapon || disablingDualWeapon;
    public bool getUsingWeaponAsOneHandWieldState() => usingWeaponAsOneHandWield;
    public bool isWeaponConfiguredAsDualWeapon() => weaponConfiguredAsDualWeapon;
    public string getLinkedDualWeaponName() => linkedDualWeaponName;
    public bool isQuickDrawKeepDualWeaponActive() => thirdPersonWeaponInfo.getHandInfo(usingRightHandDualWeapon).useQuickDrawKeepWeapon;

    public void disableUsingDualWeaponState() => disablingDualWeapon = true;
    public void setDisablingDualWeaponState(bool state) => disablingDualWeapon = state;
    public void disableWeaponConfiguredAsDualWeaponPreviously() => weaponConfiguredAsDualWeaponPreviously = false;

    /// <summary>
    /// The firing component holds its own copy, so a change should go through this setter and not
    /// straight to the field.
    /// </summary>
    public void setUsingDualWeaponState(bool state)
    {
        usingDualWeapon = state;
        weaponSystemManager.setUsingDualWeaponState(state);
    }

    public void setUsingRightHandDualWeaponState(bool state)
    {
        usingRightHandDualWeapon = state;
        weaponSystemManager.setUsingRightHandDualWeaponState(state);
    }

    public void setWeaponConfiguredAsDualWeaponState(bool state, string newWeaponName)
    {
        // Remembers one call back: after two calls with true, the previous state is true as well.
        weaponConfiguredAsDualWeaponPreviously = weaponConfiguredAsDualWeapon;
        weaponConfiguredAsDualWeapon = state;
        linkedDualWeaponName = newWeaponName;
    }

    public void setCurrentWeaponAsOneHandWield()
    {
        foreach (var grip in singleGrips)
        {
            // The hand that draws stays on its grip. The other is freed from the IK weight and
            // marked as in position, though it holds nothing.
            if (grip.usedToDrawWeapon) grip.transformFollowByHand = grip.position;
            else grip.ignoreIKWeight = grip.handInPositionToAim = true;
        }
        var view = thirdPersonWeaponInfo;
        usingWeaponAsOneHandWield = view.usingWeaponAsOneHandWield = true;
        // The weapon goes to the right hand if any drawing grip is a right one, otherwise to the
        // left.
        setUsingRightHandDualWeaponState(singleDrawGrips.Any(grip => grip.isRightHand));
        if (checkIfDeactivateIKIfNotAimingActive()) return;

        view.usedOnRightHand = usingRightHandDualWeapon;
        view.dualWeaponActive = true;
        startMovement(moveIntoOneHand());
    }

    IEnumerator moveIntoOneHand()
    {
        moving = true;
        holdWithDrawArmOnly();
        yield return Wait.Seconds(handLetsGoIn);
        // From here on it is a small change of pose, which doesn't count as moving. The target is
        // read after the wait, so it follows the hand in use by then.
        moving = false;
        setTarget(thirdPersonWeaponInfo.getHandInfo(usingRightHandDualWeapon).walkPosition);
        yield return moveWeaponToPositionCoroutine(thirdPersonWeaponInfo.changeOneOrTwoHandWieldSpeed);
    }

    public void setCurrentWeaponAsTwoHandsWield()
    {
        var staysInHand = checkIfDeactivateIKIfNotAimingActive();
        foreach (var grip in singleGrips.Where(grip => !grip.usedToDrawWeapon))
        {
            grip.ignoreIKWeight = false;
            // A weapon that stays in the hand gets no movement, and it is the end of that movement
            // which would set this again.
            if (!staysInHand) grip.handInPositionToAim = false;
            grip.transformFollowByHand = grip.position;
        }
        var view = thirdPersonWeaponInfo;
        setUsingRightHandDualWeaponState(false);
        usingWeaponAsOneHandWield = view.usingWeaponAsOneHandWield = view.usedOnRightHand = view.dualWeaponActive = false;
        if (!staysInHand) startMovement(moveIntoTwoHands());
    }

    IEnumerator moveIntoTwoHands()
    {
        moving = true;
        setTarget(thirdPersonWeaponInfo.walkPosition);
        yield return moveWeaponToPositionCoroutine(thirdPersonWeaponInfo.changeOneOrTwoHandWieldSpeed);
        // The arms get their full weight once the weapon has arrived, so the free hand reaches for
        // it where it will stay. Going to one hand runs the other way round: the hand lets go
        // first.
        setArmsTargetValue(1, 1);
        foreach (var grip in singleGrips) grip.handInPositionToAim = true;
    }
}
