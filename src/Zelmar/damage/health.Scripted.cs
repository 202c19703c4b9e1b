namespace Zelmar;

/// <summary>
/// Damage that the character does to itself or that goes on by itself: falls, poison, sleep; and being spared from all of it for a
/// while.
/// </summary>
public partial class health
{
    Routine damageOverTimeCoroutine;
    Routine invincibleDurationCoroutine;
    float lastTimeCheckEventsOnTemporalInvincibilityActive;
    float lastTimeDamageOnImpact;

    Vector3 chestPosition => Transform.Position + Transform.Up * 1.5f;

    /// <param name="damageConstant">Off: it counts once in a while, like the touches of one projectile.</param>
    void damageItself(float damageAmount, bool ignoreShield, int damageTypeID = -1, bool damageConstant = true)
    {
        var hit = new hitInfo(damageAmount, Transform.Forward, chestPosition, SceneObject, searchClosestWeakSpot: false,
            ignoreDamageInScreen: false, damageCanBeBlocked: false, canActivateReactionSystemTemporally: false, damageReactionID: -1,
            damageTypeID);
        takeHit(hit, SceneObject, damageConstant, ignoreShield);
    }

    public void takeHealth(float damageAmount) => damageItself(damageAmount, ignoreShield: true, damageConstant: false);
    public void TakeDamage(float damage) => takeHealth(damage);
    public void takeConstantDamage(float damageAmount) => damageItself(damageAmount, ignoreShield: false);
    public void takeConstantDamageWithoutShield(float damageAmount) => damageItself(damageAmount, ignoreShield: true);

    /// <summary>The damage that kills for certain, even if this character takes only a part of each hit.</summary>
    float lethalDamage => generalDamageMultiplerEnabled && generalDamageMultiplerActive && generalDamageMultiplier is > 0 and < 1
        ? healthAmount / generalDamageMultiplier + 1 : healthAmount;

    public void killByButton() => damageItself(lethalDamage, ignoreShield: true);
    public void killCharacter() => killByButton();

    public void killCharacter(Vector3 fromDirection, Vector3 damagePos, SceneObject attacker, SceneObject projectile,
        bool damageConstant) =>
        setDamage(lethalDamage, fromDirection, damagePos, attacker, projectile, damageConstant: true, searchClosestWeakSpot: false,
        ignoreShield: true, ignoreDamageInScreen: false, damageCanBeBlocked: false, canActivateReactionSystemTemporally: false,
        damageReactionID: -1, damageTypeID: -1);

    public void takeDamageFromDebugDamageSourceTransform(float damageAmount)
    {
        if (debugDamageSourceTransform)
            setDamage(damageAmount, debugDamageSourceTransform.Forward, debugDamageSourceTransform.Position, SceneObject, SceneObject,
                damageConstant: true, searchClosestWeakSpot: false, ignoreShield: true, ignoreDamageInScreen: false,
                damageCanBeBlocked: false, canActivateReactionSystemTemporally: false, damageReactionID: -1, damageTypeID: -1);
    }

    public void damageSpot(int elementIndex, float damageAmount)
    {
        if (elementIndex < 0 || elementIndex >= advancedSettings.weakSpots.Count) return;
        setDamage(damageAmount, Transform.Forward, positionOf(advancedSettings.weakSpots[elementIndex]), SceneObject, SceneObject,
            damageConstant: true, searchClosestWeakSpot: true, ignoreShield: false, ignoreDamageInScreen: false, damageCanBeBlocked: true,
            canActivateReactionSystemTemporally: false, damageReactionID: -1, damageTypeID: -1);
    }

    // ---- hard contacts

    public bool isReceiveDamageFromCollisionsEnabled() => receiveDamageFromCollisionsEnabled;
    public bool canRagdollReceiveDamageOnImpact() => advancedSettings.ragdollCanReceiveDamageOnImpact;

    public void setImpactReceivedInfo(Vector3 impactVelocity)
    {
        if (!receiveDamageFromCollisionsEnabled || Time.Now <= lastTimeDamageOnImpact + minTimeToReceiveDamageOnImpact) return;

        var speed = impactVelocity.Length();
        if (speed <= minVelocityToReceiveDamageOnImpact) return;
        lastTimeDamageOnImpact = Time.Now;
        takeConstantDamage(speed * receiveDamageOnImpactMultiplier);
    }

    public void setRagdollImpactReceivedInfo(Vector3 impactVelocity, Collider impactCollider)
    {
        if (ragdollManager) ragdollManager.setImpactReceivedInfo(impactVelocity, impactCollider);
    }

    // ---- damage over time

    public void setDamageTargetOverTimeState(float damageOverTimeDelay, float damageOverTimeDuration, float damageOverTimeAmount,
        float damageOverTimeRate, bool damageOverTimeToDeath, int damageTypeID)
    {
        stopDamageOverTime();
        damageOverTimeCoroutine = StartRoutine(damageOverTime(damageOverTimeDelay, damageOverTimeDuration, damageOverTimeAmount,
            damageOverTimeRate, damageOverTimeToDeath, damageTypeID));
    }

    public void setDamageTargetOverTimeToDeath(float damageOverTimeAmount) =>
        setDamageTargetOverTimeState(0.5f, 1, damageOverTimeAmount, 0.4f, true, -1);

    public void stopDamageOverTime() => StopRoutine(damageOverTimeCoroutine);

    IEnumerator damageOverTime(float delay, float duration, float amount, float rate, bool toDeath, int damageTypeID)
    {
        yield return Wait.Seconds(delay);

        float end = Time.Now + duration, lastTick = Time.Now;
        while (Time.Now < end || toDeath && !dead)
        {
            if (Time.Now > lastTick + rate)
            {
                lastTick = Time.Now;
                damageItself(amount, ignoreShield: false, damageTypeID);
            }
            yield return null;
        }
    }

    // ---- sedation

    /// <summary>A hit near a vulnerable place works sooner.</summary>
    public void sedateCharacter(Vector3 position, float sedateDelay, bool useWeakSpotToReduceDelay, bool sedateUntilReceiveDamage,
        float sedateDuration)
    {
        if (!advancedSettings.haveRagdoll || !ragdollManager || !canBeSedated) return;

        if (useWeakSpotToReduceDelay && getClosesWeakSpotIndex(position) is >= 0 and var index)
            sedateDelay = MathF.Max(0, sedateDelay - advancedSettings.weakSpots[index].damageMultiplier);

        sedateUntilReceiveDamageState = sedateUntilReceiveDamage;
        currentSedateDuration = sedateUntilReceiveDamage ? 0 : sedateDuration;
        ragdollManager.sedateCharacter(sedateDelay, sedateUntilReceiveDamage, sedateDuration);
    }

    public void sedateCharacter(float sedateDuration) =>
        sedateCharacter(Transform.Position, 0, useWeakSpotToReduceDelay: false, sedateUntilReceiveDamage: false, sedateDuration);
    public void sedateCharacterUntilReceiveDamage(float sedateDuration) =>
        sedateCharacter(Transform.Position, 0, useWeakSpotToReduceDelay: false, sedateUntilReceiveDamage: true, sedateDuration);

    /// <summary>The ragdoll says when sleep begins and ends.</summary>
    public void setSedateState(bool state)
    {
        sedateActive = state;
        if (dead || !useEventOnSedate) return;
        if (state) sedateStartEvent.Invoke();
        else sedateEndEvent.Invoke();
    }

    // ---- invincibility

    public void setInvincibleState(bool state)
    {
        invincible = state;
        if (!state) temporalInvincibilityActive = checkEventsOnTemporalInvincibilityActive = false;
        checkEventsOnInvicibleStateChange(state);
    }

    public void checkEventsOnInvicibleStateChange(bool state)
    {
        if (!useEventsOnInvincibleStateChange) return;
        if (state) eventOnInvicibleOn.Invoke();
        else eventOnInvicibleOff.Invoke();
    }

    public void setInvincibleStateDuration(float invincibleDuration)
    {
        stopDamageOverTime();
        setInvincibleStateDurationWithoutDisableDamageOverTime(invincibleDuration);
    }

    public void setInvincibleStateDurationWithoutDisableDamageOverTime(float invincibleDuration)
    {
        stopSetInvincibleStateDurationCoroutine();
        invincibleDurationCoroutine = KeepOn(Wait.Seconds(invincibleDuration), setTemporalInvincibility);
    }

    public void stopSetInvincibleStateDurationCoroutine() => LetGoOf(invincibleDurationCoroutine);

    void setTemporalInvincibility(bool state)
    {
        temporalInvincibilityActive = state;
        if (!state) checkEventsOnTemporalInvincibilityActive = false;
        invincible = state || originalInvincibleValue;
        checkEventsOnInvicibleStateChange(invincible);
    }

    public void setCheckEventsOnTemporalInvincibilityActiveState(bool state)
    {
        checkEventsOnTemporalInvincibilityActive = state;
        if (state) lastTimeCheckEventsOnTemporalInvincibilityActive = Time.Now;
    }
}
