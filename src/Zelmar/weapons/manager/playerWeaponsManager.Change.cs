namespace Zelmar;

/// <summary>A change has two halves: what is in the hands is put away, and when it has come to rest the new is drawn.</summary>
public partial class playerWeaponsManager
{
    public bool changingWeapon;
    /// <summary>The old weapon is being put away: by the change itself, or by whoever began the change, as with a pair.</summary>
    public bool keepingWeapon;
    /// <summary>The change ends with a pair in the hands.</summary>
    public bool changingDualWeapon;
    /// <summary>The change leaves a pair for a single weapon.</summary>
    public bool changingSingleWeapon;
    public bool usingQuickDrawWeapon;

    /// <summary>Something else has claimed the hands meanwhile: the change selects the new weapon and leaves it on the body.</summary>
    bool changeEndsKept;

    bool changesAtOnce => useQuickDrawWeapon && isThirdPersonView;

    void beginChange()
    {
        if (changesAtOnce) quicChangeWeaponThirdPersonAction();
        else changingWeapon = true;
    }

    public void quicChangeWeaponThirdPersonAction()
    {
        drawOrKeepWeapon(false);
        weaponChanged();
        drawOrKeepWeapon(true);
        changingWeapon = keepingWeapon = false;
    }

    /// <summary>Makes the chosen weapon current and refreshes what depends on it.</summary>
    public void weaponChanged()
    {
        if (choosedWeapon >= weaponsList.Count) return;

        var chosen = weaponsList[choosedWeapon];
        if (!usingDualWeapon && !changingDualWeapon) selectOnly(chosen);
        getCurrentWeapon();
        refreshHUD();
        getCurrentWeaponRotation(chosen);
    }

    /// <summary>Each frame of a change.</summary>
    void advanceChange()
    {
        if (!keepingWeapon) keepOldWeapons();
        if (oldWeaponsStillMove) return;

        foreach (var weapon in weaponsList) weapon.disablingDualWeapon = false;
        weaponChanged();

        var draws = !playerIsDead && !changeEndsKept;
        if (usingDualWeapon || changingDualWeapon) finishChangeToPair(draws);
        else finishChangeToSingle(draws);
        changingWeapon = keepingWeapon = changeEndsKept = false;
    }

    void keepOldWeapons()
    {
        keepingWeapon = true;
        if (usingDualWeapon) keepDualWeapons();
        else if (isUsingWeapons()) drawOrKeepWeapon(false);
    }

    bool oldWeaponsStillMove =>
        currentIKWeapon && currentIKWeapon.moving || pair.anyMoving ||
        carryingDualWeaponsPreviously && new weaponPair(previousRightIKWeapon, previousLeftIKWeapon).anyMoving ||
        isThirdPersonView && IKManager.usingWeapons;

    void finishChangeToSingle(bool draws)
    {
        if (draws) drawOrKeepWeapon(true);
        if (!changingSingleWeapon) return;

        changingSingleWeapon = carryingDualWeaponsPreviously = false;
        setRightWeapon(null);
        setLeftWeapon(null);
    }

    void finishChangeToPair(bool draws)
    {
        Log.WriteIf(showDebugLog, $"Draw dual weapons here: {currentRighWeaponName} {currentLeftWeaponName}");
        changingDualWeapon = carryingSingleWeaponPreviously = carryingDualWeaponsPreviously = false;
        if (draws) drawDualWeapons();
        else rememberUndrawnPair();
    }
}
