using System.Runtime.CompilerServices;

namespace Zelmar;

// What follows a hit: how it looks, the death, and who hears of it.
public partial class health
{
    /// <summary>Called for every hit that does harm, also where a shield takes it.</summary>
    void tellHit(in hitInfo hit, float damage, bool critical)
    {
        lastDamageTime = Time.Now;
        if (damage > 0 && damageInScreenManager && !hit.ignoreDamageInScreen)
            damageInScreenManager.showScreenInfo(damage, true, hit.fromDirection, healthAmount, critical ? 1 : 0);
        eventOnHit.Invoke();
    }

    void callDamageEvents(in hitInfo hit, float damage)
    {
        if (useEventOnDamageEnabled) eventOnDamage.Invoke();
        if (useEventOnDamageWithAttacker) eventOnDamageWithAttacker.Invoke(hit.attacker);
        if (useEventOnDamageWithAmount) eventOnDamageWithAmount.Invoke(damage);

        if (!damageEffect) return;
        damageEffect.Transform.SetPositionAndRotation(hit.damagePosition,
            Maths.LookRotation(hit.fromDirection, Vector3.UnitY, damageEffect.Transform.Rotation));
        damageEffect.Play();
    }

    void reactToHit(in hitInfo hit, float damage, bool reactionDisabled)
    {
        if (advancedSettings.haveRagdoll && advancedSettings.activateRagdollOnDamageReceived &&
            damage >= advancedSettings.minDamageToEnableRagdoll)
            advancedSettings.ragdollEvent.Invoke();

        if (useExtraDamageFunctions)
            foreach (var function in extraDamageFunctionList)
                if (function.damageRecived >= damage) function.damageFunctionCall.Invoke();

        if (hasHitReaction && !reactionDisabled && !blockDamageActive)
        {
            if (hit.damageReactionID >= 0)
            {
                mainDamageHitReactionSystem.activateDamageReactionByID(damage, hit.damagePosition, hit.attacker, hit.damageReactionID);
            }
            else if (hit.damageReactionID == -1 && hit.canActivateReactionSystemTemporally)
            {
                // a reaction calls the damage states by itself; without one they are called here
                var reactions = mainDamageHitReactionSystem;
                if (reactions.canReact) reactions.checkDamageReceivedTemporally(damage, hit.damagePosition, hit.attacker);
                else reactions.checkDamageStateTemporally(hit.damageAmount, damageBlockedByShieldSystem: false);
            }
            else if (hit.damageReactionID == -1)
            {
                mainDamageHitReactionSystem.checkDamageReceived(damage, hit.damagePosition, hit.attacker);
            }
        }

        if (blockDamageActive && useEventsOnDamageBlocked) eventOnDamageBlocked.Invoke(damage);
    }

    bool hasHitReaction => useDamageHitReaction && mainDamageHitReactionSystem;

    void wakeFromSedation()
    {
        if (sedateActive && (awakeOnDamageIfSedated || sedateUntilReceiveDamageState) && ragdollManager)
            ragdollManager.stopSedateStateCoroutine();
    }

    // ---- death

    void die(in hitInfo hit)
    {
        healthAmount = 0;
        // set before the calls below, which may hurt this character once more
        dead = true;
        lastTimeDead = Time.Now;
        if (useShield && mainShieldSystem) mainShieldSystem.dead = true;

        if (useEventWithAttackerOnDeath) eventWithAttackerOnDeath.Invoke(hit.attacker);
        removeHealthSlider();
        deadFuncionCall.Invoke();

        if (advancedSettings.haveRagdoll && ragdollManager)
        {
            ragdollManager.deathDirection(-hit.fromDirection);
            ragdollManager.die(hit.damagePosition);
        }

        leaveMap();

        if (useExtraDeadFunctions) callExtraDeadFunctions();
        leaveScorchMark();

        if (invincible)
        {
            invincible = temporalInvincibilityActive = checkEventsOnTemporalInvincibilityActive = false;
            stopDamageOverTime();
        }

        applyDamage.checkIfPlayerIsLookingAtDeadTarget(Transform, placeToShoot);
    }

    readonly List<mapObjectInformation> lostMarkers = new();

    /// <summary>The dead lose their markers on the map, but for the player.</summary>
    void leaveMap()
    {
        if (SceneObject.Tag == "Player") return;
        lostMarkers.AddRange(GetComponents<mapObjectInformation>().Where(static marker => marker.isOnMap));
        foreach (var marker in lostMarkers) marker.removeMapObject();
    }

    void returnToMap()
    {
        foreach (var marker in lostMarkers)
            if (marker) marker.createMapIconInfo();
        lostMarkers.Clear();
    }

    void leaveScorchMark()
    {
        if (!scorchMarkPrefab) return;
        scorchMarkPrefab.SetActive(true);
        scorchMarkPrefab.Transform.SetParent(null);
        if (Physics.Raycast(Transform.Position, -Transform.Up, out var ground, 200, settings.layer))
            scorchMarkPrefab.Transform.Position = ground.Point + ground.Normal * 0.03f;
    }

    // ---- telling what happened

    static string nameOf(SceneObject attacker) => attacker ? attacker.Name : "";
}
