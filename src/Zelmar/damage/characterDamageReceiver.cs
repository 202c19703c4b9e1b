namespace Zelmar;

/// <summary>
/// On a limb: passes the hits it takes on to the character's health, more or less of them, and answers for the whole
/// character. What strikes a limb always meets the shield.
/// </summary>
public class characterDamageReceiver : healthManagement
{
    /// <summary>
    /// At 2 a hit of 10 counts as 20, at 0.5 as 5, and at 0 the health is still called, with an
    /// amount of 0.
    /// </summary>
    public float damageMultiplier = 1;
    public SceneObject character;
    public health healthManager;
    /// <summary>
    /// Turns true in setCharacter even if the health given is null, so the methods here test
    /// healthManager instead.
    /// </summary>
    public bool characterAssigned;

    /// <summary>
    /// Replaces both links together. Nothing here checks that they match, so the caller must pass
    /// the health that belongs to this very character; otherwise hits go to one and
    /// getCharacterWithHealthManagement names another.
    /// </summary>
    public void setCharacter(SceneObject characterGameObject, health currentHealth)
    {
        character = characterGameObject;
        healthManager = currentHealth;
        characterAssigned = true;
    }

    // ---- being hurt

    public override void setDamageWithHealthManagement(float damageAmount, Vector3 fromDirection, Vector3 damagePos, SceneObject attacker,
        SceneObject projectile, bool damageConstant, bool searchClosestWeakSpot, bool ignoreShield, bool ignoreDamageInScreen,
        bool damageCanBeBlocked, bool canActivateReactionSystemTemporally, int damageReactionID, int damageTypeID) =>
        setDamage(damageAmount, fromDirection, damagePos, attacker, projectile, damageConstant, searchClosestWeakSpot, ignoreDamageInScreen,
        damageCanBeBlocked, canActivateReactionSystemTemporally, damageReactionID, damageTypeID);

    /// <summary>
    /// Calls through setDamageWithHealthManagement land here too, but their ignoreShield argument
    /// is dropped on the way. The false in the call to the health stands in that place.
    /// </summary>
    public void setDamage(float amount, Vector3 fromDirection, Vector3 damagePos, SceneObject bulletOwner, SceneObject projectile,
        bool damageConstant, bool searchClosestWeakSpot, bool ignoreDamageInScreen, bool damageCanBeBlocked,
        bool canActivateReactionSystemTemporally, int damageReactionID, int damageTypeID)
    {
        if (!healthManager) return;
        // Scaled once and before both uses, so the health and checkHealthAmountOnSpot work with
        // the same number.
        amount *= damageMultiplier;
        healthManager.setDamage(amount, fromDirection, damagePos, bulletOwner, projectile, damageConstant, searchClosestWeakSpot, false,
            ignoreDamageInScreen, damageCanBeBlocked, canActivateReactionSystemTemporally, damageReactionID, damageTypeID);
        checkHealthAmountOnSpot(amount);
    }

    /// <summary>
    /// The amounts go on unscaled: damageMultiplier plays no part in damage over time, so it
    /// doesn't matter which limb was struck.
    /// </summary>
    public void setDamageTargetOverTimeState(float damageOverTimeDelay, float damageOverTimeDuration, float damageOverTimeAmount,
        float damageOverTimeRate, bool damageOverTimeToDeath, int damageTypeID)
    {
        if (healthManager)
            healthManager.setDamageTargetOverTimeState(damageOverTimeDelay, damageOverTimeDuration, damageOverTimeAmount,
                damageOverTimeRate, damageOverTimeToDeath, damageTypeID);
    }

    public void removeDamagetTargetOverTimeState()
    {
        if (healthManager) healthManager.stopDamageOverTime();
    }

    public void sedateCharacter(Vector3 position, float sedateDelay, bool useWeakSpotToReduceDelay, bool sedateUntilReceiveDamage,
        float sedateDuration)
    {
        if (healthManager)
            healthManager.sedateCharacter(position, sedateDelay, useWeakSpotToReduceDelay, sedateUntilReceiveDamage, sedateDuration);
    }

    /// <summary>
    /// The order changes on the way: projectile comes first here but fourth in the health's method,
    /// after the attacker. Both are SceneObjects, and direction and position are both vectors, so
    /// the compiler won't notice a swap.
    /// </summary>
    public void killCharacter(SceneObject projectile, Vector3 direction, Vector3 position, SceneObject attacker, bool damageConstant)
    {
        if (healthManager) healthManager.killCharacter(direction, position, attacker, projectile, damageConstant);
    }

    public override void setDamageTargetOverTimeStateWithHealthManagement(float damageOverTimeDelay, float damageOverTimeDuration,
        float damageOverTimeAmount, float damageOverTimeRate, bool damageOverTimeToDeath, int damageTypeID) =>
        setDamageTargetOverTimeState(damageOverTimeDelay, damageOverTimeDuration, damageOverTimeAmount, damageOverTimeRate,
        damageOverTimeToDeath, damageTypeID);
    public override void removeDamagetTargetOverTimeStateWithHealthManagement() => removeDamagetTargetOverTimeState();
    public override void sedateCharacterithHealthManagement(Vector3 position, float sedateDelay, bool useWeakSpotToReduceDelay,
        bool sedateUntilReceiveDamage, float sedateDuration) =>
        sedateCharacter(position, sedateDelay, useWeakSpotToReduceDelay, sedateUntilReceiveDamage, sedateDuration);
    public override void killCharacterWithHealthManagement(SceneObject projectile, Vector3 direction, Vector3 position,
        SceneObject attacker, bool damageConstant) =>
        killCharacter(projectile, direction, position, attacker, damageConstant);

    public override void killCharacterWithHealthManagement()
    {
        if (healthManager) healthManager.killCharacter();
    }

    // ---- health and shield

    public override float getCurrentHealthAmount() => healthManager ? healthManager.getCurrentHealthAmount() : -1;
    public float getMaxHealthAmount() => healthManager ? healthManager.getMaxHealthAmount() : 0;
    public float getAuxHealthAmount() => healthManager ? healthManager.getAuxHealthAmount() : 0;
    public float getHealthAmountToLimit() => healthManager ? healthManager.getHealthAmountToLimit() : 0;
    /// <summary>
    /// Also false when there is no health, so false alone doesn't prove that a living character is
    /// attached.
    /// </summary>
    public bool isCharacterDead() => healthManager && healthManager.isDead();
    public int getDecalImpactIndex() => healthManager ? healthManager.getDecalImpactIndex() : -1;
    public health getHealthManager() => healthManager;
    public bool characterIsOnRagdollState() => healthManager && healthManager.characterIsOnRagdollState();

    /// <summary>
    /// Healing isn't scaled by damageMultiplier, so a limb that takes double damage still heals by
    /// the plain amount.
    /// </summary>
    public void setHeal(float amount)
    {
        if (healthManager) healthManager.getHealth(amount);
    }

    public void addAuxHealthAmount(float amount)
    {
        if (healthManager) healthManager.addAuxHealthAmount(amount);
    }

    /// <summary>
    /// Goes to the health without asking the shield property below, so what happens to a character
    /// without a shield is decided there.
    /// </summary>
    public void setShield(float amount)
    {
        if (healthManager) healthManager.setShield(amount);
    }

    /// <summary>
    /// The single test for a usable shield: useShield must be on, or the answer is null even if
    /// mainShieldSystem is filled in. The result is looked up anew at each use, so switching
    /// useShield takes effect at once.
    /// </summary>
    shieldSystem shield => healthManager && healthManager.useShield ? healthManager.mainShieldSystem : null;

    /// <summary>-1 for a character without a shield.</summary>
    public float getShieldAmountToLimit() => shield ? shield.getShieldAmountToLimit() : -1;

    public void addAuxShieldAmount(float amount)
    {
        // Without a shield the amount is dropped and does not turn into health.
        if (shield) shield.addAuxShieldAmount(amount);
    }

    /// <summary>
    /// Gives 0 without a health, where getCurrentHealthAmount gives -1. A caller that wants to tell
    /// a missing health from an empty one can't do so by this result.
    /// </summary>
    public override float getCurrentHealthAmountWithHealthManagement() => healthManager ? healthManager.getCurrentHealthAmount() : 0;
    public override float getMaxHealthAmountWithHealthManagement() => getMaxHealthAmount();
    /// <summary>
    /// Without a health this is false, the same answer as for a wounded character.
    /// </summary>
    public override bool checkIfMaxHealthWithHealthManagement() => healthManager && healthManager.checkIfMaxHealth();
    public override bool checkIfDeadWithHealthManagement() => isCharacterDead();
    public override void setHealWithHealthManagement(float healAmount) => setHeal(healAmount);
    public override void setShieldWithHealthManagement(float shieldAmount) => setShield(shieldAmount);
    public override float getAuxHealthAmountWithHealthManagement() => getAuxHealthAmount();
    public override void addAuxHealthAmountWithHealthManagement(float amount) => addAuxHealthAmount(amount);
    public override float getHealthAmountToPickWithHealthManagement(float amount) =>
        healthManager ? healthManager.getHealthAmountToPick(amount) : 0;

    // ---- who it is

    public override bool isCharacterWithHealthManagement() => true;
    /// <summary>
    /// Answers from the stored field, so unlike the health questions it works without a
    /// healthManager. The next method returns the same object, as a limb always stands for a
    /// character here and no vehicle is looked up.
    /// </summary>
    public override SceneObject getCharacterWithHealthManagement() => character;
    public override SceneObject getCharacterOrVehicleWithHealthManagement() => character;
    public override Transform getPlaceToShootWithHealthManagement() => healthManager ? healthManager.getPlaceToShoot() : null;
    public override SceneObject getPlaceToShootGameObjectWithHealthManagement() =>
        healthManager ? healthManager.getPlaceToShootGameObjectWithHealthManagement() : null;
    public override int getDecalImpactIndexWithHealthManagement() => getDecalImpactIndex();
    public override bool isCharacterInRagdollState() => characterIsOnRagdollState();
    public override Transform getCharacterRootMotionTransform() => healthManager ? healthManager.getCharacterRootMotionTransform() : null;

    // ---- weak spots

    public override bool characterHasWeakSpotListWithHealthManagement() => healthManager && healthManager.characterHasWeakSpotList();
    /// <summary>
    /// Without a health this is null and not an empty list, so a caller has to check before looping
    /// over it.
    /// </summary>
    public override List<health.weakSpot> getCharacterWeakSpotListWithHealthManagement() =>
        healthManager ? healthManager.advancedSettings.weakSpots : null;
    public override bool checkIfWeakSpotListContainsTransformWithHealthManagement(Transform transformToCheck) =>
        healthManager && healthManager.checkIfWeakSpotListContainsTransform(transformToCheck);
    public override bool checkIfDamagePositionIsCloseEnoughToWeakSpotByNameWithHealthManagement(Vector3 collisionPosition,
        List<string> weakSpotNameList, float maxDistanceToWeakSpot) =>
        healthManager && healthManager.checkIfDamagePositionIsCloseEnoughToWeakSpotByName(collisionPosition, weakSpotNameList,
        maxDistanceToWeakSpot);
    /// <summary>
    /// Without a health the answer is noPosition, a marker and not a place, so compare with it
    /// before aiming at the result.
    /// </summary>
    public override Vector3 getClosestWeakSpotPositionToPositionWithHealthManagement(Vector3 positionToCheck,
        List<string> weakListNameToCheck, bool checkWeakListName, float maxDistanceToBodyPart) =>
        healthManager ? healthManager.getClosestWeakSpotPositionToPosition(positionToCheck, weakListNameToCheck, checkWeakListName,
        maxDistanceToBodyPart) : noPosition;
    public Transform getTransformToAttachWeaponsByClosestPosition(Vector3 positionToCheck) =>
        healthManager ? healthManager.getTransformToAttachWeaponsByClosestPosition(positionToCheck) : null;

    // ---- hitting things

    protected override void OnContactEnter(Contact contact)
    {
        // A dead character takes nothing more from collisions through this limb. setDamage has no
        // such test and leaves that decision to the health.
        if (!healthManager || healthManager.isDead()) return;
        // The two tests are independent, so one contact can be reported twice: as a ragdoll impact
        // with the collider, and as a collision with the velocity alone. The velocity isn't scaled
        // by damageMultiplier in either case.
        if (healthManager.canRagdollReceiveDamageOnImpact())
            healthManager.setRagdollImpactReceivedInfo(contact.RelativeVelocity, contact.Collider);
        if (healthManager.isReceiveDamageFromCollisionsEnabled()) healthManager.setImpactReceivedInfo(contact.RelativeVelocity);
    }
}
