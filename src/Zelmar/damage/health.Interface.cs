namespace Zelmar;

/// <summary>How <see cref="applyDamage"/> and everybody else reaches this health without knowing whose it is.</summary>
public partial class health
{
    Vector3 originalPlaceToShootPosition;

    public override void setDamageWithHealthManagement(float damageAmount, Vector3 fromDirection, Vector3 damagePos, SceneObject attacker,
        SceneObject projectile, bool damageConstant, bool searchClosestWeakSpot, bool ignoreShield, bool ignoreDamageInScreen,
        bool damageCanBeBlocked, bool canActivateReactionSystemTemporally, int damageReactionID, int damageTypeID) =>
        setDamage(damageAmount, fromDirection, damagePos, attacker, projectile, damageConstant, searchClosestWeakSpot, ignoreShield,
        ignoreDamageInScreen, damageCanBeBlocked, canActivateReactionSystemTemporally, damageReactionID, damageTypeID);

    public override void setDamageTargetOverTimeStateWithHealthManagement(float damageOverTimeDelay, float damageOverTimeDuration,
        float damageOverTimeAmount, float damageOverTimeRate, bool damageOverTimeToDeath, int damageTypeID) =>
        setDamageTargetOverTimeState(damageOverTimeDelay, damageOverTimeDuration, damageOverTimeAmount, damageOverTimeRate,
        damageOverTimeToDeath, damageTypeID);

    public override void removeDamagetTargetOverTimeStateWithHealthManagement() => stopDamageOverTime();

    public override void sedateCharacterithHealthManagement(Vector3 position, float sedateDelay, bool useWeakSpotToReduceDelay,
        bool sedateUntilReceiveDamage, float sedateDuration) =>
        sedateCharacter(position, sedateDelay, useWeakSpotToReduceDelay, sedateUntilReceiveDamage, sedateDuration);

    public override void killCharacterWithHealthManagement(SceneObject projectile, Vector3 direction, Vector3 position,
        SceneObject attacker, bool damageConstant) =>
        killCharacter(direction, position, attacker, projectile, damageConstant);

    public override void killCharacterWithHealthManagement() => killByButton();

    public override float getCurrentHealthAmount() => healthAmount;
    public override float getCurrentHealthAmountWithHealthManagement() => healthAmount;
    public override float getMaxHealthAmountWithHealthManagement() => maxHealthAmount;
    public override bool checkIfMaxHealthWithHealthManagement() => checkIfMaxHealth();
    public override bool checkIfDeadWithHealthManagement() => dead;
    public override bool isDead() => dead;
    public override void setHealWithHealthManagement(float healAmount) => getHealth(healAmount);

    public override bool isUseShieldActive() => useShield;
    public override float getCurrentShieldAmount() => useShield && mainShieldSystem ? mainShieldSystem.getCurrentShieldAmount() : 0;
    public override void setShieldWithHealthManagement(float shieldAmount) => setShield(shieldAmount);

    public override float getAuxHealthAmountWithHealthManagement() => auxHealthAmount;
    public override void addAuxHealthAmountWithHealthManagement(float amount) => addAuxHealthAmount(amount);
    public override float getHealthAmountToPickWithHealthManagement(float amount) => getHealthAmountToPick(amount);

    public override int getDecalImpactIndexWithHealthManagement() => impactDecalIndex;
    public override bool isCharacterWithHealthManagement() => objectIsCharacter;
    public override SceneObject getCharacterWithHealthManagement() => SceneObject;
    public override SceneObject getCharacterOrVehicleWithHealthManagement() => SceneObject;
    public override bool isCharacterInRagdollState() => characterIsOnRagdollState();

    public override bool characterHasWeakSpotListWithHealthManagement() => characterHasWeakSpotList();
    public override List<weakSpot> getCharacterWeakSpotListWithHealthManagement() => advancedSettings.weakSpots;
    public override bool checkIfWeakSpotListContainsTransformWithHealthManagement(Transform transformToCheck) =>
        checkIfWeakSpotListContainsTransform(transformToCheck);
    public override bool checkIfDamagePositionIsCloseEnoughToWeakSpotByNameWithHealthManagement(Vector3 collisionPosition,
        List<string> weakSpotNameList, float maxDistanceToWeakSpot) =>
        checkIfDamagePositionIsCloseEnoughToWeakSpotByName(collisionPosition, weakSpotNameList, maxDistanceToWeakSpot);
    public override Vector3 getClosestWeakSpotPositionToPositionWithHealthManagement(Vector3 positionToCheck,
        List<string> weakListNameToCheck, bool checkWeakListName, float maxDistanceToBodyPart) =>
        getClosestWeakSpotPositionToPosition(positionToCheck, weakListNameToCheck, checkWeakListName, maxDistanceToBodyPart);

    // ---- where to aim

    public Transform getPlaceToShoot() => placeToShoot;
    public override Transform getPlaceToShootWithHealthManagement() => placeToShoot;
    public override SceneObject getPlaceToShootGameObjectWithHealthManagement() => placeToShoot ? placeToShoot.SceneObject : null;

    /// <summary>A crouched character is aimed at lower.</summary>
    public override void changePlaceToShootPosition(bool state) => setPlaceToShootPositionOffset(state ? 1 : 0);

    public override void setPlaceToShootPositionOffset(float newValue)
    {
        if (placeToShoot)
            placeToShoot.LocalPosition = originalPlaceToShootPosition -
                Vector3.Transform(Vector3.UnitY, placeToShoot.LocalRotation) * newValue;
    }

    // ---- blocking

    public override void setBlockDamageActiveState(bool state) => blockDamageActive = state;
    public override void setBlockDamageProtectionAmount(float newValue) => blockDamageProtectionAmount = MathF.Min(newValue, 1);

    public override void setBlockDamageRangleAngleState(bool useMaxBlockRangeAngleValue, float maxBlockRangeAngleValue)
    {
        useMaxBlockRangeAngle = useMaxBlockRangeAngleValue;
        maxBlockRangeAngle = maxBlockRangeAngleValue;
    }

    public override void setHitReactionBlockIDValue(int newBlockID)
    {
        if (mainDamageHitReactionSystem) mainDamageHitReactionSystem.setHitReactionBlockIDValue(newBlockID);
    }

    public override void setIgnoreParryActiveState(bool state)
    {
        if (mainDamageHitReactionSystem) mainDamageHitReactionSystem.ignoreParryActive = state;
    }

    public void setDamageReactionPausedState(bool state)
    {
        if (mainDamageHitReactionSystem) mainDamageHitReactionSystem.damageReactionPaused = state;
    }
}
