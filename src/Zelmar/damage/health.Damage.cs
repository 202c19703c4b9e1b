namespace Zelmar;

/// <summary>What one hit does, from the block to the last breath.</summary>
public partial class health
{
    /// <summary>A projectile that touches several limbs, or stays in one, hurts once in that many seconds.</summary>
    const float projectileMemory = 0.3f;

    /// <summary>
    /// A hit closer to the attacker than this is judged from a little nearer to the attacker: the point itself may lie inside the body.
    /// </summary>
    const float closeBlockDistance = 2.5f;
    const float closeBlockStep = 1.2f;

    readonly record struct hitInfo(float damageAmount, Vector3 fromDirection, Vector3 damagePosition, SceneObject attacker,
        bool searchClosestWeakSpot, bool ignoreDamageInScreen, bool damageCanBeBlocked, bool canActivateReactionSystemTemporally,
        int damageReactionID, int damageTypeID);

    readonly List<projectileHit> damageFromAttackersReceivedList = new();
    ParticleSystem damageEffect;

    /// <param name="fromDirection">The way back to where the hit came from.</param>
    /// <param name="damageConstant">Counts however often the same projectile brings it.</param>
    /// <param name="damageReactionID">-1 leaves the choice to the character.</param>
    /// <param name="damageTypeID">-1 for a hit of no type.</param>
    public void setDamage(float damageAmount, Vector3 fromDirection, Vector3 damagePosition, SceneObject attacker, SceneObject projectile,
        bool damageConstant, bool searchClosestWeakSpot, bool ignoreShield, bool ignoreDamageInScreen, bool damageCanBeBlocked,
        bool canActivateReactionSystemTemporally, int damageReactionID, int damageTypeID)
    {
        var hit = new hitInfo(damageAmount, fromDirection, damagePosition, attacker, searchClosestWeakSpot, ignoreDamageInScreen,
            damageCanBeBlocked, canActivateReactionSystemTemporally, damageReactionID, damageTypeID);
        takeHit(hit, projectile, damageConstant, ignoreShield);
    }

    void takeHit(in hitInfo hit, SceneObject projectile, bool damageConstant, bool ignoreShield)
    {
        var attacker = hit.attacker;
        if (!canReceiveDamage(hit))
        {
            checkEventsOnTemporalInvincibility(attacker);
            return;
        }

        var damage = hit.damageAmount;
        // read before the hit, which may knock the block down: a hit on a block has had its reaction there
        var metBlock = blockDamageActive;
        if (!passesBlock(hit, ref damage)) return;

        var afterDeath = dead;

        if (!damageConstant && isRepeatedHit(projectile)) return;
        if (playerControllerManager && playerControllerManager.isInVehicle) return;

        if (!ignoreShield && !passesShield(hit, ref damage))
        {
            if (!afterDeath)
            {
                tellHit(hit, damage, critical: false);
                reactToHitOnShield(hit, damage);
                wakeFromSedation();
            }
            return;
        }

        if (!applyDamageType(hit, ref damage, out var reactionDisabled)) return;
        var spot = applyWeakSpot(hit, afterDeath, ref damage, out var critical);

        if (generalDamageMultiplerEnabled && generalDamageMultiplerActive) damage *= generalDamageMultiplier;
        damage = MathF.Min(damage, healthAmount);
        report($"{Name} receives {damage} of final damage by {nameOf(attacker)}");

        healthAmount -= damage;
        auxHealthAmount = healthAmount;
        updateSlider(healthAmount);

        if (!afterDeath)
        {
            checkEventOnHealthValueList(true);
            tellHit(hit, damage, critical);
            callDamageEvents(hit, damage);

            if (healthAmount > 0) reactToHit(hit, damage, reactionDisabled || metBlock);
            else if (!dead) die(hit);
        }

        if (spot != null) callWeakSpotEvent(spot);
        if (!afterDeath) wakeFromSedation();
    }

    /// <summary>Invincibility doesn't count while the character burns or is poisoned.</summary>
    bool canReceiveDamage(in hitInfo hit) =>
        (!invincible || receivingDamageOverTimeActive) &&
        (!dead || receiveDamageEvenDead) &&
        (hit.damageAmount > 0 || hit.damageTypeID != -1);

    void checkEventsOnTemporalInvincibility(SceneObject attacker)
    {
        if (dead || !invincible || !temporalInvincibilityActive || !useEventOnDamageReceivedWithTemporalInvincibility ||
            !checkEventsOnTemporalInvincibilityActive) return;
        if (Time.Now >= lastTimeCheckEventsOnTemporalInvincibilityActive + maxDelayBetweenDamageReceivedAndInvincibilityStateActive) return;

        eventOnDamageReceivedWithTemporalInvincibility.Invoke();
        if (sendAttackerOnEventDamageReceivedWithTemporalInvincibility)
            eventToSendAttackerOnDamageReceivedWithTemporalInvincibility.Invoke(attacker);
    }

    // ---- blocking

    bool passesBlock(in hitInfo hit, ref float damage)
    {
        damageCompletelyBlocked = damageBlocked = false;
        if (!blockDamageActive) return true;

        if (!hit.damageCanBeBlocked)
        {
            if (mainDamageHitReactionSystem)
                mainDamageHitReactionSystem.checkDamageReceivedUnblockable(hit.damageAmount, hit.damagePosition, hit.attacker);
            return true;
        }

        if (!useMaxBlockRangeAngle || isInsideBlockAngle(hit))
        {
            damageCompletelyBlocked = blockDamageProtectionAmount >= 1;
            damageBlocked = !damageCompletelyBlocked;
            damage = damageCompletelyBlocked ? 0 : damage * (1 - blockDamageProtectionAmount);
        }

        if (hasHitReaction)
            mainDamageHitReactionSystem.checkDamageBlocked(damage, hit.damageAmount, hit.damagePosition, damageBlocked, hit.attacker);
        return !damageCompletelyBlocked;
    }

    bool isInsideBlockAngle(in hitInfo hit)
    {
        var source = hit.attacker ? hit.attacker.Transform.Position : Transform.Position + Transform.Forward;
        var point = hit.damagePosition;
        if (Vector3.Distance(point, source) < closeBlockDistance) point += (source - point).Normalized * closeBlockStep;
        // seen from above: a blow to the head comes from the front as well
        return Maths.Angle(Transform.Forward, Maths.ProjectOnPlane(point - Transform.Position, Transform.Up)) < maxBlockRangeAngle / 2;
    }

    // ---- one projectile, one hit

    /// <summary>Pooled projectiles come back as new ones, so how often one was lent out tells them apart.</summary>
    readonly record struct projectileHit(SceneObject projectile, int timesLent, float time);

    bool isRepeatedHit(SceneObject projectile)
    {
        damageFromAttackersReceivedList.RemoveAll(static entry => !entry.projectile || Time.Now > entry.time + projectileMemory);
        if (!projectile) return false;

        var timesLent = ZLM_PoolingSystem.getTimesLent(projectile);
        foreach (var entry in damageFromAttackersReceivedList)
            if (entry.projectile == projectile && entry.timesLent == timesLent) return true;

        damageFromAttackersReceivedList.Add(new(projectile, timesLent, Time.Now));
        return false;
    }

    // ---- shield

    bool passesShield(in hitInfo hit, ref float damage)
    {
        if (!useShield || !mainShieldSystem) return true;

        var shieldBefore = mainShieldSystem.getCurrentShieldAmount();
        if (!mainShieldSystem.receiveDamage(damage, hit.attacker)) return true;
        if (mainShieldSystem.getCurrentShieldAmount() > 0) return false;

        report($"the damage received has been higher {damage} than the remaining shield amount {shieldBefore}");
        damage -= shieldBefore;
        return true;
    }

    void reactToHitOnShield(in hitInfo hit, float damage)
    {
        if (useEventOnDamageShield)
        {
            eventOnDamageShield.Invoke();
            if (useEventOnDamageShieldWithAttacker) eventOnDamageShieldWithAttacker.Invoke(hit.attacker);
        }

        if (!hasHitReaction || blockDamageActive) return;
        if (hit.damageReactionID >= 0)
            mainDamageHitReactionSystem.activateDamageReactionByID(damage, hit.damagePosition, hit.attacker, hit.damageReactionID);
        else if (hit.damageReactionID == -1 && hit.canActivateReactionSystemTemporally)
            mainDamageHitReactionSystem.checkDamageStateTemporally(hit.damageAmount, true);
    }

    // ---- damage types

    /// <summary>False when the hit ends here.</summary>
    bool applyDamageType(in hitInfo hit, ref float damage, out bool reactionDisabled)
    {
        reactionDisabled = false;
        if (!useDamageTypeCheck) return true;

        var id = hit.damageTypeID;
        var type = id < 1 ? null : findDamageType(id);
        if (type is null) return !checkOnlyDamageTypesOnDamageReceived;

        var applies = type.damageTypeEnabled && !(type.avoidDamageTypeIfBlockDamageActive && damageBlocked);
        report($"{type.Name} {applies}");
        if (!applies) return true;

        var resistance = type.damageTypeResistance;
        if (resistance > 0) damage = MathF.Max(0, damage - damage / resistance);
        else if (resistance < 0) damage += damage * (1 - resistance);
        reactionDisabled = type.disableDamageReactionOnDamageType;

        if (type.useEventOnDamageType) type.eventOnDamageType.Invoke();
        if (!type.obtainHealthOnDamageType) return true;

        getHealth(type.healthMultiplierOnDamageType * damage);
        if (type.useEventOnObtainHealthOnDamageType) type.eventOnObtainHealthOnDamageType.Invoke();
        damage = 0;
        return !type.stopDamageCheckIfHealthObtained;
    }

    // ---- weak spots

    /// <summary>The spot that was hit, if any.</summary>
    weakSpot applyWeakSpot(in hitInfo hit, bool afterDeath, ref float damage, out bool critical)
    {
        critical = false;
        report($"{Name} receives {damage} of initial damage by {nameOf(hit.attacker)}");
        if (!advancedSettings.useWeakSpots || !hit.searchClosestWeakSpot || advancedSettings.weakSpots.Count == 0) return null;

        var spot = advancedSettings.weakSpots[getClosesWeakSpotIndex(hit.damagePosition)];
        // a hit that kills anyway isn't multiplied
        if (damage >= healthAmount && !afterDeath) return spot;

        report($"{spot.name} weak spot detected with a damage multiplier of {spot.damageMultiplier}");
        if (spot.killedWithOneShoot)
        {
            if (!spot.needMinValueToBeKilled || damage > spot.minValueToBeKilled) damage = healthAmount;
        }
        else if (!advancedSettings.notHuman)
        {
            report($"{Name} receives {damage} but damage multiplier is {spot.damageMultiplier} ,so final damage is " +
                $"{damage * spot.damageMultiplier}");
            damage *= spot.damageMultiplier;
        }

        if (spot.useCriticalDamageSpot)
        {
            var roll = Chance.Range(0, 101);
            critical = roll > spot.criticalDamageProbability.X && roll < spot.criticalDamageProbability.Y;
            report($"{roll}");
        }

        if (advancedSettings.useHealthAmountOnSpotEnabled && spot.useHealthAmountOnSpot && !spot.healthAmountOnSpotEmpty)
        {
            spot.healhtAmountOnSpot -= damage;
            if (critical && spot.removeAllHealthAmountOnSpotOnCritical) spot.healhtAmountOnSpot = 0;
            if (spot.healhtAmountOnSpot <= 0)
            {
                spot.healthAmountOnSpotEmpty = true;
                spot.eventOnEmtpyHealthAmountOnSpot.Invoke();
                if (spot.killCharacterOnEmtpyHealthAmountOnSpot) damage = healthAmount;
            }
        }

        if (critical)
        {
            if (spot.killTargetOnCritical) damage = healthAmount;
            else if (spot.damageMultiplierOnCritical > 0) damage *= spot.damageMultiplierOnCritical;
        }

        if (sendInfoToCharacterCustomizationOnDamageEnabled && spot.sendValueToArmorClothSystemOnDamage &&
            mainInventoryCharacterCustomizationSystem)
        {
            var wear = damage * spot.damageMultiplierOnArmorClothPiece;
            if (wear != 0)
                mainInventoryCharacterCustomizationSystem.addOrRemoveDurabilityAmountToObjectByCategoryName(spot.armorClothCategoryName,
                    -wear, false);
        }
        return spot;
    }

    void callWeakSpotEvent(weakSpot spot)
    {
        if (!spot.sendFunctionWhenDamage && !(spot.sendFunctionWhenDie && dead)) return;
        report($"call event on weak spot {spot.name}");
        spot.damageFunction.Invoke();
    }
}
