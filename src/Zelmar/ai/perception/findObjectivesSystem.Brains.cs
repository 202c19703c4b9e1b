/*
 * Switches a character between four ways of attacking and keeps the distances that each needs.
 * chooseAttackType resets every main brain, hands the navigation its stop distance, and makes one
 * brain current; updateBrains then runs that brain, with the abilities brain beside it if enabled.
 * The per-type update methods reach a brain by its type, whether or not it is current, and skip
 * one that is not assigned. The attack distances are rebuilt from stored originals whenever the
 * size of the target changes, so storeMinDistances has to run before setExtraMinDistanceState.
 */
namespace Zelmar;

/// <summary>The ways of attacking: their distances, and the brain behind each.</summary>
public partial class findObjectivesSystem
{
    public AIAttackType attackType;

    // ---- ranges, and where the movement stops

    /// <summary>The range of powers too.</summary>
    public float minDistanceToDraw;
    public float minDistanceToAim;
    public float minDistanceToShoot;
    public float minDistanceToEnemyUsingWeapons = 2;

    public float minDistanceToAimPower = 5;
    public float minDistanceToShootPower = 4;
    public float minDistanceToEnemyUsingPowers = 2;

    public float minDistanceToCloseCombat = 1.5f;
    public float minDistanceToEnemyUsingCloseCombat = 1;

    public float minDistanceToMelee = 1.5f;
    public float minDistanceToEnemyUsingMelee = 1.5f;
    /// <summary>
    /// Lies 0.1 beyond the stop distance of 4, so that a character that has stopped there still has
    /// its target in reach. Keep this one the larger when changing either.
    /// </summary>
    public float minDistanceToMeleeAtDistance = 4.1f;
    public float minDistanceToEnemyUsingMeleeAtDistance = 4;

    // ---- brains

    public AIBehaviorInfo mainWeaponAIBehavior;
    public AIBehaviorInfo mainPowerAIBehavior;
    public AIBehaviorInfo mainCloseCombatAIBehavior;
    public AIBehaviorInfo mainMeleAIBehavior;
    /// <summary>Runs beside whichever of the four is current.</summary>
    public AIBehaviorInfo abilitiesAIBehavior;
    public bool useAbilitiesBehavior;

    /// <summary>
    /// The brain of the last chosen attack type. It may be null when that type has no brain
    /// assigned, hence the checks before its calls.
    /// </summary>
    public AIBehaviorInfo currentAIBehavior;
    public bool currentAIBehaviorAssigned;
    public bool behaviorStatesPaused;
    public bool searchingWeapon;
    public bool currentMeleeWeaponAtDistance;

    /// <summary>
    /// What setExtraMinDistanceState adds to. They are zero until storeMinDistances has copied the
    /// distances.
    /// </summary>
    float originalMinDistanceToDraw, originalMinDistanceToAim, originalMinDistanceToShoot;
    float originalMinDistanceToAimPower, originalMinDistanceToShootPower;
    float originalMinDistanceToCloseCombat, originalMinDistanceToMelee;

    // ---- choosing

    public void setWeaponsAttackMode() => chooseAttackType(AIAttackType.weapons);
    public void setPowersAttackMode() => chooseAttackType(AIAttackType.powers);
    public void setCloseCombatAttackMode() => chooseAttackType(AIAttackType.closeCombat);
    public void setMeleeAttackMode() => chooseAttackType(AIAttackType.melee);

    /// <summary>
    /// Resets the attacks and clears the type, but leaves currentAIBehavior assigned and active, so
    /// updateBrains goes on updating it.
    /// </summary>
    public void disableAttackMode()
    {
        resetAttackState();
        attackType = AIAttackType.none;
    }

    void chooseAttackType(AIAttackType type)
    {
        // Runs before the switch and reaches all four main brains, so no attack begun under the
        // previous type carries over.
        resetAttackState();
        attackType = type;
        if (AINavMeshManager) AINavMeshManager.setDistanceToEnemy(stopDistanceOf(type));

        var brain = behaviorOf(type);
        // Choosing the type that is already current skips this shutdown: its brain keeps its
        // behaviour states and is only activated again below.
        if (currentAIBehavior && currentAIBehavior != brain)
        {
            currentAIBehavior.resetBehaviorStates();
            currentAIBehavior.setSystemActiveState(false);
        }
        currentAIBehavior = brain;
        currentAIBehaviorAssigned = true;
        if (brain) brain.setSystemActiveState(true);
    }

    /// <summary>
    /// The one mapping from type to brain. A type outside the four, such as none, gives null, and
    /// callers have to allow for that.
    /// </summary>
    AIBehaviorInfo behaviorOf(AIAttackType type) => type switch
    {
        AIAttackType.weapons => mainWeaponAIBehavior,
        AIAttackType.powers => mainPowerAIBehavior,
        AIAttackType.closeCombat => mainCloseCombatAIBehavior,
        AIAttackType.melee => mainMeleAIBehavior,
        _ => null,
    };

    /// <summary>
    /// Anything that is not weapons, powers or close combat gets the melee distance. The value goes
    /// to the navigation as the place to stop, not to the brain as its reach.
    /// </summary>
    float stopDistanceOf(AIAttackType type) => type switch
    {
        AIAttackType.weapons => minDistanceToEnemyUsingWeapons,
        AIAttackType.powers => minDistanceToEnemyUsingPowers,
        AIAttackType.closeCombat => minDistanceToEnemyUsingCloseCombat,
        _ => minDistanceToEnemyUsingMelee,
    };

    // ---- distances

    void storeMinDistances()
    {
        // Copies the distances as they stand now. Called while an extra is applied, it would take
        // the enlarged values for originals, and the next extra would come on top.
        originalMinDistanceToDraw = minDistanceToDraw;
        originalMinDistanceToAim = minDistanceToAim;
        originalMinDistanceToShoot = minDistanceToShoot;
        originalMinDistanceToAimPower = minDistanceToAimPower;
        originalMinDistanceToShootPower = minDistanceToShootPower;
        originalMinDistanceToCloseCombat = minDistanceToCloseCombat;
        originalMinDistanceToMelee = minDistanceToMelee;
    }

    /// <summary>Distances count from centre to centre: a large target is in reach from farther away.</summary>
    public void setExtraMinDistanceState(bool state, float extraDistance)
    {
        // Adding to the originals rather than to the current values keeps repeated calls from
        // piling up: with a close combat reach of 1.5, an extra of 2 gives 3.5 however often it is
        // set, and a false state gives 1.5 again.
        var extra = state ? extraDistance : 0;
        minDistanceToDraw = originalMinDistanceToDraw + extra;
        minDistanceToAim = originalMinDistanceToAim + extra;
        minDistanceToShoot = originalMinDistanceToShoot + extra;
        minDistanceToAimPower = originalMinDistanceToAimPower + extra;
        minDistanceToShootPower = originalMinDistanceToShootPower + extra;
        minDistanceToCloseCombat = originalMinDistanceToCloseCombat + extra;
        // Melee has two bases. With an extra of 2 and the default distances, a weapon used at a
        // distance reaches 4.1 + 2 = 6.1, an ordinary one 1.5 + 2 = 3.5.
        minDistanceToMelee = (currentMeleeWeaponAtDistance ? minDistanceToMeleeAtDistance : originalMinDistanceToMelee) + extra;
    }

    /// <summary>
    /// Gives the attack distances and the navigation the same extra, so that the character does not
    /// stop short of its own reach. A radius of zero turns the extra off in both.
    /// </summary>
    void keepClearBy(float radius)
    {
        setExtraMinDistanceState(radius > 0, radius);
        AINavMeshManager.setExtraMinDistanceState(radius > 0, radius);
    }

    void setMinDistancesForTarget()
    {
        // A target marked as a vehicle but without a HUD manager also gives null here, and is then
        // measured like a character.
        var vehicle = targetIsVehicle ? applyDamage.getVehicleHUDManager(targetToAttack) : null;
        if (!vehicle)
        {
            keepClearBy(currentEnemyInfo.characterRadius);
            return;
        }

        // Attacks from afar allow for the whole radius, close ones for half of it, so that the
        // attacker comes nearer to the body: a radius of 4 adds 4 to the former and 2 to the
        // latter.
        keepClearBy(attacksFromAfar ? vehicle.vehicleRadius : vehicle.vehicleRadius / 2);
        var stop = AINavMeshManager.minDistanceToEnemy;
        // The navigation may still stop farther out than a blow reaches, and the character would
        // then stand there without attacking. With a stop of 4 and a reach of 3.5, the reach
        // becomes 4.1. This has to follow keepClearBy, which rewrites both reaches.
        if (minDistanceToCloseCombat < stop) minDistanceToCloseCombat = stop + 0.1f;
        if (minDistanceToMelee < stop) minDistanceToMelee = stop + 0.1f;
    }

    public void setMeleeAttackModeAtDistanceState(bool state)
    {
        // The flag has to be kept as well as the distance, because setExtraMinDistanceState picks
        // its melee base by it.
        currentMeleeWeaponAtDistance = state;
        AINavMeshManager.setDistanceToEnemy(state ? minDistanceToEnemyUsingMeleeAtDistance : minDistanceToEnemyUsingMelee);
        minDistanceToMelee = state ? minDistanceToMeleeAtDistance : originalMinDistanceToMelee;
    }

    /// <summary>
    /// Sets the original along with the current value; otherwise the next setExtraMinDistanceState
    /// would bring the old reach back.
    /// </summary>
    public void setNewMinDistanceToCloseCombat(float newValue) => originalMinDistanceToCloseCombat = minDistanceToCloseCombat = newValue;
    public void setNewMinDistanceToMelee(float newValue) => originalMinDistanceToMelee = minDistanceToMelee = newValue;
    /// <summary>
    /// Only stores the value. The navigation receives it when close combat is next chosen.
    /// </summary>
    public void setNewMinDistanceToEnemyUsingCloseCombat(float newValue) => minDistanceToEnemyUsingCloseCombat = newValue;

    // ---- what the brains are told

    void updateBrains()
    {
        if (currentAIBehavior) currentAIBehavior.updateAI();
        if (!useAbilitiesBehavior || !abilitiesAIBehavior) return;
        abilitiesAIBehavior.updateAI();
        abilitiesAIBehavior.updateAIBehaviorState();
        // The abilities are always told that they may attack, whereas the main brains are given
        // canUseAttackActive.
        abilitiesAIBehavior.updateAIAttackState(true);
    }

    static void updateBehaviorOf(AIBehaviorInfo brain)
    {
        if (brain) brain.updateAIBehaviorState();
    }

    void updateAttackOf(AIBehaviorInfo brain)
    {
        if (brain) brain.updateAIAttackState(canUseAttackActive);
    }

    /// <summary>
    /// Passes on insideMinDistanceToAttack as it was last worked out; nothing is measured here.
    /// </summary>
    void updateInsideMinRangeOf(AIBehaviorInfo brain)
    {
        if (brain) brain.updateInsideRangeDistance(insideMinDistanceToAttack);
    }

    public void updateFireWeaponsBehavior() => updateBehaviorOf(mainWeaponAIBehavior);
    public void updatePowersBehavior() => updateBehaviorOf(mainPowerAIBehavior);
    public void updateCloseCombatBehavior() => updateBehaviorOf(mainCloseCombatAIBehavior);
    public void updateMeleeBehavior() => updateBehaviorOf(mainMeleAIBehavior);
    public void updateFireWeaponsAttack() => updateAttackOf(mainWeaponAIBehavior);
    public void updatePowersAttack() => updateAttackOf(mainPowerAIBehavior);
    public void updateCloseCombatAttack() => updateAttackOf(mainCloseCombatAIBehavior);
    public void updateMeleeAttack() => updateAttackOf(mainMeleAIBehavior);
    public void updateFireWeaponsInsideMinRange() => updateInsideMinRangeOf(mainWeaponAIBehavior);
    public void updatePowersInsideMinRange() => updateInsideMinRangeOf(mainPowerAIBehavior);
    public void updateCloseCombatInsideMinRange() => updateInsideMinRangeOf(mainCloseCombatAIBehavior);
    public void updateMeleeInsideMinRange() => updateInsideMinRangeOf(mainMeleAIBehavior);

    public void resetBehaviorStates() => tellMainBrains(static brain => brain.resetBehaviorStates());
    public void resetAttackState() => tellMainBrains(static brain => brain.resetAttackState());

    void tellMainBrains(Action<AIBehaviorInfo> call)
    {
        // Counts through the enum, so weapons, powers, closeCombat and melee must stay
        // consecutive, with weapons first and melee last. A new attack type needs a place in that
        // range and a case in behaviorOf to be reached.
        for (var type = AIAttackType.weapons; type <= AIAttackType.melee; type++)
            if (behaviorOf(type)) call(behaviorOf(type));
    }

    public bool isAIBehaviorAttackInProcess() => currentAIBehavior && currentAIBehavior.isAIBehaviorAttackInProcess();

    /// <summary>
    /// Tells only the current brain. chooseAttackType does not pass the flag on to a brain that
    /// becomes current later.
    /// </summary>
    public void setBehaviorStatesPausedState(bool state)
    {
        behaviorStatesPaused = state;
        if (currentAIBehavior) currentAIBehavior.setBehaviorStatesPausedState(state);
    }

    public void setUseAbilitiesBehaviorState(bool state)
    {
        useAbilitiesBehavior = state;
        if (abilitiesAIBehavior) abilitiesAIBehavior.setSystemActiveState(state);
    }

    public void setWaitToActivateAttackActiveState(bool state)
    {
        // Without a current brain the abilities brain is not told either.
        if (!currentAIBehavior) return;
        currentAIBehavior.setWaitToActivateAttackActiveState(state);
        if (useAbilitiesBehavior && abilitiesAIBehavior) abilitiesAIBehavior.setWaitToActivateAttackActiveState(state);
    }

    public void setUseRandomWalkEnabledState(bool state)
    {
        if (currentAIBehavior) currentAIBehavior.setUseRandomWalkEnabledState(state);
    }

    public void setOriginalUseRandomWalkEnabledState()
    {
        if (currentAIBehavior) currentAIBehavior.setOriginalUseRandomWalkEnabledState();
    }

    // ---- weapons lost and found

    public void dropWeapon()
    {
        if (!currentAIBehavior || AIPaused) return;
        // Refreshes what the brain knows about its weapon, since the next line decides by it.
        currentAIBehavior.updateIfCarryingWeapon();
        if (currentAIBehavior.carryingWeapon()) currentAIBehavior.dropWeapon();
    }

    public void updateWeaponsAvailableValue()
    {
        if (currentAIBehavior) currentAIBehavior.updateWeaponsAvailableState();
    }

    public void checkNoWeaponsAvailableState()
    {
        if (currentAIBehavior && !AIPaused) currentAIBehavior.checkNoWeaponsAvailableState();
    }

    public bool isSearchingWeapon() => searchingWeapon;
    public void setSearchigWeaponState(bool state) => searchingWeapon = state;

    public void takeObject(SceneObject objectToTake)
    {
        if (!usingDevicesManager) return;
        // The object has to be in the device list before the closest device is looked up and used.
        usingDevicesManager.addDeviceToList(objectToTake);
        usingDevicesManager.getclosestDevice(false, false);
        usingDevicesManager.useCurrentDevice(objectToTake);
    }
}
