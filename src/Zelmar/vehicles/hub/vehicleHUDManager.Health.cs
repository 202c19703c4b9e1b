/*
 * Keeps the vehicle's health and decides when it is destroyed. Hits, self-inflicted damage and
 * damage over time all meet in setDamage, which filters repeats, looks for a weak spot, lowers the
 * health through loseHealth and hands over to destroyVehicle(damagePos) at zero. Repairs run
 * through getHealth, while getHealthAmountToPick reserves room for pickups still on their way. The
 * fire follows both directions through changeDamageParticlesValue. startHealth has to run before
 * the first hit, and closeDamageWindow regularly, or a projectile stays on the list of those
 * already counted. The overrides at the end forward to the same methods.
 */
namespace Zelmar;

/// <summary>Hits, weak spots, the fire that shows how bad it is, and repairs.</summary>
public partial class vehicleHUDManager
{
    /// <summary>So long after the last damage, what has hit already does not count again.</summary>
    const float damageWindow = 0.4f;
    /// <summary>
    /// 20 points of damage make the flames 1 larger, and a repair of 20 takes that 1 away again.
    /// </summary>
    const float fireGrowthPerDamage = 0.05f;

    /// <summary>A maximum of 0 takes the health that the vehicle starts with.</summary>
    public float healthAmount, maxHealthAmount = 100;
    /// <summary>
    /// Stops everything that goes through setDamage, including destroyVehicle() and damage over
    /// time.
    /// </summary>
    public bool invincible;
    /// <summary>No hit takes it below that. Only <see cref="destroyVehicle()"/> does.</summary>
    public float healthKept;
    public bool useWeakSpots;
    public advancedSettingsClass advancedSettings = new();

    public bool useDamageParticles = true;
    public SceneObject damageParticles;
    /// <summary>It burns at and below this share of its health.</summary>
    public float healthPercentageDamageParticles;
    /// <summary>Where enemies aim.</summary>
    public Transform placeToShoot;
    public int impactDecalIndex;

    public class advancedSettingsClass
    {
        /// <summary>
        /// getClosesWeakSpotIndex answers with positions in this list.
        /// </summary>
        public List<damageReceiverInfo> damageReceiverList = new();
        /// <summary>Logs the spot of every hit.</summary>
        public bool showGizmo;
    }

    /// <summary>One weak spot.</summary>
    public class damageReceiverInfo
    {
        public string name;
        public Transform spotTransform;
        public vehicleDamageReceiver vehicleDamageReceiverManager;
        /// <summary>Only for showing: the receiver applies its own.</summary>
        public float damageMultiplier;

        /// <summary>
        /// Any hit here is deadly, unless needMinValueToBeKilled is on. Then it must exceed
        /// minValueToBeKilled: with 50, a hit of 50 is not enough but 51 is.
        /// </summary>
        public bool killedWithOneShoot;
        public bool needMinValueToBeKilled;
        public float minValueToBeKilled;

        /// <summary>
        /// The first calls damageFunction on each damaging hit here, the second only on the hit
        /// that destroys the vehicle.
        /// </summary>
        public bool sendFunctionWhenDamage, sendFunctionWhenDie;
        public EventList damageFunction = new();

        /// <summary>
        /// Gives the spot a store of its own, worn down beside the vehicle's health by hits that
        /// are not deadly already.
        /// </summary>
        public bool useHealthAmountOnSpot;
        public float healhtAmountOnSpot;
        /// <summary>
        /// When off, an emptied spot still fires its event, but the vehicle loses only the ordinary
        /// damage.
        /// </summary>
        public bool killCharacterOnEmtpyHealthAmountOnSpot;
        public EventList eventOnEmtpyHealthAmountOnSpot = new();
        /// <summary>
        /// Once set, the spot is no longer worn down, so its event comes only once.
        /// </summary>
        public bool healthAmountOnSpotEmtpy;
    }

    // ---- state

    public bool destroyed;
    /// <summary>Health with what pickups have promised but not yet given.</summary>
    public float auxHealthAmount;
    /// <summary>
    /// Set by loseHealth and read by closeDamageWindow. A hit that is turned away does not move it.
    /// </summary>
    float lastDamageTime;
    /// <summary>
    /// What has already hurt the vehicle in the current window. Constant damage is neither checked
    /// against it nor entered.
    /// </summary>
    readonly List<SceneObject> projectilesReceived = new();
    Routine damageOverTimeCoroutine;

    /// <summary>Where damage lands that comes from nowhere.</summary>
    Vector3 ownDamagePosition => Transform.Position + Transform.Up * 1.5f;

    void startHealth()
    {
        // Has to come before the comparison with the maximum further down.
        if (maxHealthAmount == 0) maxHealthAmount = healthAmount;
        auxHealthAmount = healthAmount;
        if (!useDamageParticles || !damageParticles) return;
        foreach (var fire in fireParticles) fire.SceneObject.SetActive(false);
        // A vehicle that starts damaged may burn from the beginning. Starting with 40 health
        // passes 4, which makes the flames 0.2 larger if 40 is low enough to burn.
        if (healthAmount < maxHealthAmount) changeDamageParticlesValue(damaging: true, healthAmount / 10);
    }

    // ---- damage

    public void setDamage(float amount, Vector3 fromDirection, Vector3 damagePos, SceneObject bulletOwner, SceneObject projectile,
        bool damageConstant, bool searchClosestWeakSpot, bool damageCanBeBlocked = false)
    {
        // The repeat check belongs to non-constant damage only; each of the other conditions turns
        // a hit away by itself. It runs first, so a projectile is noted even when the vehicle is
        // invincible.
        if (!damageConstant && !countsAsNewHit(projectile) || invincible || amount <= 0 || destroyed) return;
        if (isBeingDriven && vehicleCameraManager && vehicleCameraManager.shakeSettings.useDamageShake)
            vehicleCameraManager.setDamageCameraShake();

        // Minus one stands for no spot: the feature is off, the caller did not ask, or no usable
        // spot exists.
        var lastWeakSpotIndex = useWeakSpots && searchClosestWeakSpot ? getClosesWeakSpotIndex(damagePos) : -1;
        var spot = lastWeakSpotIndex < 0 ? null : advancedSettings.damageReceiverList[lastWeakSpotIndex];
        // Deadly means raising the damage to all the health there is; the next step still holds
        // back healthKept.
        if (spot != null && isDeadlyAt(spot, amount)) amount = healthAmount;

        // With health 30 and healthKept 10, a hit of 50 takes 20 and leaves 10. Health already at
        // or below healthKept loses nothing.
        loseHealth(Maths.Clamp(amount, 0, MathF.Max(0, healthAmount - healthKept)), fromDirection);
        if (healthAmount <= 0 && !destroyed)
        {
            healthAmount = 0;
            // Set before the explosion, so that damage caused by its events finds a destroyed
            // vehicle and is turned away.
            destroyed = true;
            destroyVehicle(damagePos);
        }
        // Comes last, because sendFunctionWhenDie depends on whether this hit destroyed the
        // vehicle.
        if (spot is { damageFunction.BoundCount: > 0 } && (spot.sendFunctionWhenDamage || spot.sendFunctionWhenDie && destroyed))
            spot.damageFunction.Invoke();
    }

    /// <summary>A shot that passes through several parts hurts once.</summary>
    bool countsAsNewHit(SceneObject projectile)
    {
        // Besides dropping vanished projectiles, this keeps empty entries out of the list. A hit
        // without a projectile therefore always counts as new.
        projectilesReceived.RemoveAll(static earlier => !earlier);
        if (projectilesReceived.Contains(projectile)) return false;
        if (projectile) projectilesReceived.Add(projectile);
        return true;
    }

    void closeDamageWindow()
    {
        // Damage at time 10 keeps the list until just after 10.4. Further damage at 10.3 moves
        // that to 10.7, for all projectiles listed.
        if (projectilesReceived.Count > 0 && Time.Now > lastDamageTime + damageWindow) projectilesReceived.Clear();
    }

    /// <summary>Also wears the spot's own health down.</summary>
    bool isDeadlyAt(damageReceiverInfo spot, float amount)
    {
        // A hit that kills anyway ends here, and the spot keeps what health it had.
        if (amount >= healthAmount) return true;
        if (spot.killedWithOneShoot && (!spot.needMinValueToBeKilled || amount > spot.minValueToBeKilled)) return true;
        if (!spot.useHealthAmountOnSpot || spot.healthAmountOnSpotEmtpy) return false;

        // A spot with 30 takes hits of 20 and 15: 10 are left after the first, and the second
        // empties it.
        spot.healhtAmountOnSpot -= amount;
        if (spot.healhtAmountOnSpot > 0) return false;
        spot.healthAmountOnSpotEmtpy = true;
        spot.eventOnEmtpyHealthAmountOnSpot.Invoke();
        return spot.killCharacterOnEmtpyHealthAmountOnSpot;
    }

    void loseHealth(float amount, Vector3 fromDirection)
    {
        healthAmount -= amount;
        // Lowered by the same amount, so what is promised stays the same: 60 with 80 becomes 50
        // with 70 after a hit of 10.
        auxHealthAmount -= amount;
        if (isBeingDriven) updateHealthSlider(healthAmount);
        if (damageInScreenManager)
            damageInScreenManager.showScreenInfo(amount, damage: true, fromDirection, healthAmount, criticalDamageProbability: 0);
        if (useDamageParticles) changeDamageParticlesValue(damaging: true, amount);
        lastDamageTime = Time.Now;
    }

    /// <summary>
    /// Returns the position of the spot nearest to the hit, or -1 when none can be used. Of two
    /// equally near, the earlier one wins.
    /// </summary>
    public int getClosesWeakSpotIndex(Vector3 collisionPosition)
    {
        var spots = advancedSettings.damageReceiverList;
        var (nearest, least) = (-1, float.PositiveInfinity);
        for (var i = 0; i < spots.Count; i++)
        {
            // Skipped rather than removed, so the returned position still fits damageReceiverList.
            if (!spots[i].spotTransform)
            {
                Log.Write("WARNING: some damage spot is not configured properly in the vehicle " + vehicleName);
                continue;
            }
            var distance = Vector3.Distance(spots[i].spotTransform.Position, collisionPosition);
            if (distance < least)
            {
                nearest = i;
                least = distance;
            }
        }
        if (nearest >= 0 && advancedSettings.showGizmo) Log.Write(spots[nearest].name);
        return nearest;
    }

    /// <summary>
    /// The vehicle counts as its own projectile here, so a second call inside the damage window
    /// does nothing.
    /// </summary>
    public void damageVehicle(float amount) => damageItself(amount, damageConstant: false);
    public void takeHealth(float amount) => damageVehicle(amount);

    /// <summary>As constant damage, so that no scratch just before makes it count as a repeated hit.</summary>
    public void destroyVehicle()
    {
        // Otherwise setDamage would stop at healthKept. It stays at 0 afterwards.
        healthKept = 0;
        damageItself(healthAmount, damageConstant: true);
    }

    public void killByButton() => destroyVehicle();

    /// <summary>
    /// Comes from the vehicle itself and asks for no weak spot, so the amount is never raised by
    /// one.
    /// </summary>
    void damageItself(float amount, bool damageConstant) =>
        setDamage(amount, Transform.Forward, ownDamagePosition, SceneObject, SceneObject, damageConstant, searchClosestWeakSpot: false);

    public void setDamageTargetOverTimeState(float damageOverTimeDelay, float damageOverTimeDuration, float damageOverTimeAmount,
        float damageOverTimeRate, bool damageOverTimeToDeath, int damageTypeID)
    {
        // Only one such effect runs at a time: a new one replaces the old, including what was left
        // of it.
        stopDamageOverTime();
        damageOverTimeCoroutine = StartRoutine(wearDown());

        IEnumerator wearDown()
        {
            yield return Wait.Seconds(damageOverTimeDelay);
            var (start, lastTick) = (Time.Now, Time.Now);
            // With damageOverTimeToDeath the duration is only a minimum, and it goes on until the
            // vehicle is destroyed.
            while (Time.Now < start + damageOverTimeDuration || damageOverTimeToDeath && !destroyed)
            {
                // The first damage comes after one full interval, not at once. A duration of 3
                // with a rate of 1 hurts twice, as the third moment falls just after the end.
                if (Time.Now > lastTick + damageOverTimeRate)
                {
                    lastTick = Time.Now;
                    // Constant, because otherwise every tick within the damage window would be
                    // taken for the same hit.
                    damageItself(damageOverTimeAmount, damageConstant: true);
                }
                yield return null;
            }
        }
    }

    public void stopDamageOverTime() => StopRoutine(damageOverTimeCoroutine);

    // ---- fire

    public void changeDamageParticlesValue(bool damaging, float amount)
    {
        if (!damageParticles) return;
        // Three cases: no health puts the fire out at once, health above the limit lets it burn
        // out, and anything else feeds it. With a maximum of 100 and a limit of 30, it dies down
        // at 31 and burns at 30.
        foreach (var fire in fireParticles)
        {
            if (healthAmount <= 0) fire.SceneObject.SetActive(false);
            else if (healthAmount > maxHealthAmount * healthPercentageDamageParticles / 100) fire.Loop = false;
            else
            {
                fire.SceneObject.SetActive(true);
                fire.Loop = true;
                fire.Play();
                // Damage makes it grow and repairs make it shrink, but never below 0.
                fire.StartSize = MathF.Max(0, fire.StartSize + (damaging ? amount : -amount) * fireGrowthPerDamage);
            }
        }
    }

    // ---- repairs

    public void getHealth(float amount)
    {
        // A repair cannot bring back a wreck.
        if (destroyed) return;
        // 90 and a repair of 20 give 100, not 110. The promised health is set level with the real
        // one.
        auxHealthAmount = healthAmount = MathF.Min(maxHealthAmount, healthAmount + amount);
        updateHealthSlider(healthAmount);
        if (useDamageParticles) changeDamageParticlesValue(damaging: false, amount);
        if (damageInScreenManager)
            damageInScreenManager.showScreenInfo(amount, damage: false, Vector3.Zero, healthAmount, criticalDamageProbability: 0);
    }

    /// <summary>How much of a pickup still fits. That much is promised from now on.</summary>
    public float getHealthAmountToPick(float amount)
    {
        // With a maximum of 100 and 90 already promised, a pickup of 25 gets 10, and the next gets
        // 0. The lower bound matters when promises have gone past the maximum.
        var fits = MathF.Max(0, MathF.Min(getHealthAmountToLimit(), amount));
        auxHealthAmount += fits;
        return fits;
    }

    public void setHealthAmount(float newValue) => healthAmount = newValue;
    public void setRemainHealth(float newValue) => setHealthAmount(newValue);
    public void setInvencibleState(bool state) => invincible = state;
    public override float getCurrentHealthAmount() => healthAmount;
    public float getMaxHealthAmount() => maxHealthAmount;
    public bool checkIfMaxHealth() => healthAmount >= maxHealthAmount;
    public float getAuxHealthAmount() => auxHealthAmount;
    public void addAuxHealthAmount(float amount) => auxHealthAmount += amount;
    /// <summary>
    /// Measured from the promised health, so two pickups on their way do not both fill the same
    /// gap.
    /// </summary>
    public float getHealthAmountToLimit() => maxHealthAmount - auxHealthAmount;
    public Transform getPlaceToShoot() => placeToShoot;
    public int getDecalImpactIndex() => impactDecalIndex;
    public bool vehicleIsDestroyed() => destroyed;

    // ---- for whoever only knows that it can be hurt

    public override void setDamageWithHealthManagement(float damageAmount, Vector3 fromDirection, Vector3 damagePos, SceneObject attacker,
        SceneObject projectile, bool damageConstant, bool searchClosestWeakSpot, bool ignoreShield, bool ignoreDamageInScreen,
        bool damageCanBeBlocked, bool canActivateReactionSystemTemporally, int damageReactionID, int damageTypeID) =>
        setDamage(damageAmount, fromDirection, damagePos, attacker, projectile, damageConstant, searchClosestWeakSpot);

    /// <summary>
    /// Passes straight on, so a new effect started this way also replaces the one that is running.
    /// </summary>
    public override void setDamageTargetOverTimeStateWithHealthManagement(float damageOverTimeDelay, float damageOverTimeDuration,
        float damageOverTimeAmount, float damageOverTimeRate, bool damageOverTimeToDeath, int damageTypeID) =>
        setDamageTargetOverTimeState(damageOverTimeDelay, damageOverTimeDuration, damageOverTimeAmount, damageOverTimeRate,
            damageOverTimeToDeath, damageTypeID);

    /// <summary>
    /// How and by whom it is killed makes no difference: all arguments are dropped, and the damage
    /// comes from the vehicle itself.
    /// </summary>
    public override void killCharacterWithHealthManagement(SceneObject projectile, Vector3 direction, Vector3 position,
        SceneObject attacker, bool damageConstant) => destroyVehicle();

    public override void killCharacterWithHealthManagement() => destroyVehicle();
    public override void removeDamagetTargetOverTimeStateWithHealthManagement() => stopDamageOverTime();
    public override bool isDead() => destroyed;
    public override bool checkIfDeadWithHealthManagement() => destroyed;
    public override bool checkIfMaxHealthWithHealthManagement() => checkIfMaxHealth();
    public override void setHealWithHealthManagement(float healAmount) => getHealth(healAmount);
    public override float getCurrentHealthAmountWithHealthManagement() => healthAmount;
    public override float getMaxHealthAmountWithHealthManagement() => maxHealthAmount;
    public override float getAuxHealthAmountWithHealthManagement() => auxHealthAmount;
    public override void addAuxHealthAmountWithHealthManagement(float amount) => addAuxHealthAmount(amount);
    public override float getHealthAmountToPickWithHealthManagement(float amount) => getHealthAmountToPick(amount);
    public override Transform getPlaceToShootWithHealthManagement() => placeToShoot;
    /// <summary>
    /// Checked first, as a vehicle may have no place to shoot at; the caller then gets null.
    /// </summary>
    public override SceneObject getPlaceToShootGameObjectWithHealthManagement() => placeToShoot ? placeToShoot.SceneObject : null;
    public override int getDecalImpactIndexWithHealthManagement() => impactDecalIndex;
    /// <summary>
    /// A wreck answers no, so callers stop treating it as a vehicle once it is destroyed.
    /// </summary>
    public override bool isVehicleWithHealthManagement() => !destroyed;
    public override SceneObject getCharacterOrVehicleWithHealthManagement() => SceneObject;
    public override SceneObject getVehicleWithHealthManagement() => SceneObject;
    public override vehicleHUDManager getVehicleHUDManagerWithHealthManagement() => this;
    public override SceneObject getVehicleDriverWithHealthManagement() => getCurrentDriver();
    public override bool isVehicleBeingDrivenWithHealthManagement() => isBeingDriven;

    public override bool checkIfDetectSurfaceBelongToVehicleWithHealthManagement(Collider surfaceFound) =>
        checkIfDetectSurfaceBelongToVehicle(surfaceFound);
}
