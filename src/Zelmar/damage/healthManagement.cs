namespace Zelmar;

/// <summary>
/// What everything that can be hurt, healed or refuelled answers to: a character, one of its limbs, a vehicle or a
/// part of one. Who hits something needs to know no more than this.
/// </summary>
public class healthManagement : Component
{
    // a pool of its own, which a single body part can lose before its owner does
    public bool useHealthAmountOnSpot;
    public float healhtAmountOnSpot;
    public bool killCharacterOnEmtpyHealthAmountOnSpot;
    public bool removeComponentOnEmptyHealth;
    public bool ignoreUseHealthAmountOnSpot;
    public EventList eventOnEmtpyHealthAmountOnSpot = new();
    public bool healthAmountOnSpotEmpty;

    /// <summary>What a position query answers when there is nothing to find.</summary>
    public static readonly Vector3 noPosition = -Vector3.One;

    // ---- being hurt

    public virtual void setDamageWithHealthManagement(float damageAmount, Vector3 fromDirection, Vector3 damagePos, SceneObject attacker,
        SceneObject projectile, bool damageConstant, bool searchClosestWeakSpot, bool ignoreShield, bool ignoreDamageInScreen,
        bool damageCanBeBlocked, bool canActivateReactionSystemTemporally, int damageReactionID, int damageTypeID)
    { }
    public virtual void setDamageTargetOverTimeStateWithHealthManagement(float damageOverTimeDelay, float damageOverTimeDuration,
        float damageOverTimeAmount, float damageOverTimeRate, bool damageOverTimeToDeath, int damageTypeID)
    { }
    public virtual void removeDamagetTargetOverTimeStateWithHealthManagement() { }
    public virtual void sedateCharacterithHealthManagement(Vector3 position, float sedateDelay, bool useWeakSpotToReduceDelay,
        bool sedateUntilReceiveDamage, float sedateDuration)
    { }
    public virtual void killCharacterWithHealthManagement(SceneObject projectile, Vector3 direction, Vector3 position, SceneObject attacker,
        bool damageConstant)
    { }
    public virtual void killCharacterWithHealthManagement() { }

    // ---- health and shield

    public virtual float getCurrentHealthAmount() => -1;
    public virtual float getCurrentHealthAmountWithHealthManagement() => 0;
    public virtual float getMaxHealthAmountWithHealthManagement() => 0;
    public virtual bool checkIfMaxHealthWithHealthManagement() => false;
    public virtual bool checkIfDeadWithHealthManagement() => false;
    public virtual bool isDead() => false;
    public virtual void setHealWithHealthManagement(float healAmount) { }

    public virtual bool isUseShieldActive() => false;
    public virtual float getCurrentShieldAmount() => 0;
    public virtual void setShieldWithHealthManagement(float shieldAmount) { }

    /// <summary>Health with what pickups have promised but not yet given.</summary>
    public virtual float getAuxHealthAmountWithHealthManagement() => 0;
    public virtual void addAuxHealthAmountWithHealthManagement(float amount) { }
    /// <summary>How much of a pickup still fits. That much is promised from now on.</summary>
    public virtual float getHealthAmountToPickWithHealthManagement(float amount) => 0;

    // ---- who it is, and where to aim

    public virtual Transform getPlaceToShootWithHealthManagement() => null;
    public virtual SceneObject getPlaceToShootGameObjectWithHealthManagement() => null;
    public virtual void changePlaceToShootPosition(bool state) { }
    public virtual void setPlaceToShootPositionOffset(float newValue) { }
    public virtual int getDecalImpactIndexWithHealthManagement() => -1;

    public virtual bool isCharacterWithHealthManagement() => false;
    public virtual SceneObject getCharacterWithHealthManagement() => null;
    public virtual SceneObject getCharacterOrVehicleWithHealthManagement() => null;
    public virtual bool isCharacterInRagdollState() => false;
    public virtual Transform getCharacterRootMotionTransform() => null;

    // ---- weak spots

    public virtual bool characterHasWeakSpotListWithHealthManagement() => false;
    public virtual List<health.weakSpot> getCharacterWeakSpotListWithHealthManagement() => null;
    public virtual bool checkIfWeakSpotListContainsTransformWithHealthManagement(Transform transformToCheck) => false;
    public virtual bool checkIfDamagePositionIsCloseEnoughToWeakSpotByNameWithHealthManagement(Vector3 collisionPosition,
        List<string> weakSpotNameList, float maxDistanceToWeakSpot) => false;
    public virtual Vector3 getClosestWeakSpotPositionToPositionWithHealthManagement(Vector3 positionToCheck,
        List<string> weakListNameToCheck, bool checkWeakListName, float maxDistanceToBodyPart) => noPosition;

    // ---- blocking, and the bar above the head

    public virtual void setBlockDamageActiveState(bool state) { }
    public virtual void setBlockDamageProtectionAmount(float newValue) { }
    public virtual void setBlockDamageRangleAngleState(bool useMaxBlockRangeAngleValue, float maxBlockRangeAngleValue) { }
    public virtual void setHitReactionBlockIDValue(int newBlockID) { }
    public virtual void setIgnoreParryActiveState(bool state) { }
    public virtual void updateSliderOffset(float value) { }
    public virtual void updateOriginalSliderOffset() { }

    // ---- vehicles

    public virtual bool isVehicleWithHealthManagement() => false;
    public virtual SceneObject getVehicleWithHealthManagement() => null;
    public virtual vehicleHUDManager getVehicleHUDManagerWithHealthManagement() => null;
    public virtual SceneObject getVehicleDriverWithHealthManagement() => null;
    public virtual bool isVehicleBeingDrivenWithHealthManagement() => false;
    public virtual bool checkIfDetectSurfaceBelongToVehicleWithHealthManagement(Collider surfaceFound) => false;

    public virtual void setFuelWithHealthManagement(float fuelAmount) { }
    public virtual void removeFuelWithHealthManagement(float fuelAmount) { }
    public virtual float getCurrentFuelAmountWithHealthManagement() => 0;
    public virtual bool checkIfMaxFuelWithHealthManagement() => false;

    public virtual void setEnergyWithHealthManagement(float energyAmount) { }
    public virtual void removeEnergyWithHealthManagement(float energyAmount) { }
    public virtual float getCurrentEnergyAmountWithHealthManagement() => 0;
    public virtual bool checkIfMaxEnergyWithHealthManagement() => false;

    // ---- the pool of this one part

    public virtual void checkHealthAmountOnSpot(float damageAmount)
    {
        if (ignoreUseHealthAmountOnSpot || !useHealthAmountOnSpot || healthAmountOnSpotEmpty) return;

        healhtAmountOnSpot -= damageAmount;
        if (healhtAmountOnSpot > 0) return;

        // first, because one of the calls below may hit this spot again, which must not empty it twice
        healthAmountOnSpotEmpty = true;
        eventOnEmtpyHealthAmountOnSpot.Invoke();
        if (killCharacterOnEmtpyHealthAmountOnSpot) killCharacterWithHealthManagement();
        if (removeComponentOnEmptyHealth) SceneObject.Destroy(this);
    }

    public virtual void setUseHealthAmountOnSpotState(bool state) => useHealthAmountOnSpot = state;
    public virtual void setIgnoreUseHealthAmountOnSpot(bool state) => ignoreUseHealthAmountOnSpot = state;
}
