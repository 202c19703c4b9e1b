/*
 * Offers one static entry point for acting on an object that was hit, so that callers need not
 * know which component answers. The members worked out here spread noise to AI listeners, release
 * locks on a dead target, send a transform through a named remote event and find a vehicle's
 * vehicleHUDManager. They share a pattern: look the component up, return or do nothing when it is
 * absent, else pass the arguments on. Members whose body is only a call to NotBuilt.Yet use none
 * of their arguments, so their outcome rests on that call alone.
 */
using System.Buffers;

namespace Zelmar;

/// <summary>
/// What else can be done to whatever was hit: blow it up, push it, stick things into it, make its AI listen, fill its reserves.
/// </summary>
public static partial class applyDamage
{
    // ---- explosions and pushes

    public static void setExplosion(Vector3 explosionPosition, float explosionRadius, bool userLayerMask, LayerMask layerToSearch,
        SceneObject explosionOwner, bool canDamageProjectileOwner, SceneObject projectileGameObject, bool killObjectsInRadius,
        bool isExplosive, bool isImplosive, float explosionDamage, bool pushCharacters, bool applyExplosionForceToVehicles,
        float explosionForceToVehiclesMultiplier, float explosionForce, ForceMode forceMode, bool checkObjectsInsideExplosionOwner,
        Transform explosionOwnerTransform, bool ignoreShield, bool checkForRemoteEventsOnObject, string remoteEventNameToActivate,
        int damageTypeID, bool damageTargetOverTime, float damageOverTimeDelay, float damageOverTimeDuration, float damageOverTimeAmount,
        float damageOverTimeRate, bool damageOverTimeToDeath, bool removeDamageOverTimeState) => NotBuilt.Yet();

    /// <summary>
    /// keepInReach builds its wall test on this answer: whatever gives false here counts as a wall,
    /// and a released object is pulled back from it.
    /// </summary>
    public static bool canApplyForce(SceneObject objectToCheck) => NotBuilt.Yet<bool>();
    public static Body applyForce(SceneObject objectToCheck) => NotBuilt.Yet<Body>();
    /// <summary>
    /// The two forces are neighbours of the same type, so swapped arguments would still compile;
    /// naming them in the call avoids that.
    /// </summary>
    public static void pushAnyCharacter(SceneObject character, float pushCharacterForce, float pushCharacterRagdollForce,
        Vector3 direction) => NotBuilt.Yet();
    public static void pushCharacter(SceneObject character, Vector3 direction) => NotBuilt.Yet();
    public static void pushCharacterWithoutForce(SceneObject character) => NotBuilt.Yet();
    public static void pushCharacterWithoutForceAndPauseGetUp(SceneObject character) => NotBuilt.Yet();
    public static void pushRagdoll(SceneObject character, Vector3 direction) => NotBuilt.Yet();
    public static bool checkIfCharacterCanBePushedOnExplosions(SceneObject character) => NotBuilt.Yet<bool>();
    public static bool isRagdollActive(SceneObject objectToCheck) => NotBuilt.Yet<bool>();
    public static List<int> getBodyColliderLayerList(SceneObject character) => NotBuilt.Yet<List<int>>();
    public static void setBodyColliderLayerList(SceneObject character, List<int> newLayerList) => NotBuilt.Yet();
    /// <summary>
    /// Overload resolution tells the two apart by the last argument: a list or a single layer
    /// number. A bare null can only mean the list.
    /// </summary>
    public static void setBodyColliderLayerList(SceneObject character, int newLayer) => NotBuilt.Yet();

    // ---- things that stick to what they hit

    public static bool attachObjectToSurfaceFound(Transform surfaceFound, Transform objectToAttach, Vector3 positionToCheck,
        bool checkRagdoll) => NotBuilt.Yet<bool>();
    public static void checkParentToAssign(Transform objectToCheck, Transform newParent) => NotBuilt.Yet();
    public static bool setObjectParentOnDetectedSurface(Transform objectToSet, bool attachToLimbs, Transform surfaceDetected,
        bool ignoreCollisionsOnObjects) => NotBuilt.Yet<bool>();

    // ---- noise and targets

    public static void sendNoiseSignal(float noiseRadius, Vector3 noisePosition, LayerMask noiseLyaer, float noiseDecibels,
        bool forceNoiseDetection, bool showNoiseDetectionGizmo, int noiseID)
    {
        // borrowed, because every shot is a noise; and not shared, because who hears one may make another
        const int mostListeners = 1024;
        // The pool may hand out a longer array than asked for, and it can contain anything, so its
        // own Length says nothing about how many colliders were found. Its size is also the
        // ceiling: colliders that find no slot don't hear the noise.
        var near = ArrayPool<Collider>.Shared.Rent(mostListeners);
        // The overlap test fills the array and returns the count before the loop begins. With 3
        // colliders found, the span covers slots 0 to 2 and the rest is left unread.
        foreach (var collider in near.AsSpan(0, Physics.OverlapSphere(noisePosition, noiseRadius, near, noiseLyaer)))
        {
            // Colliders without a findObjectivesSystem, such as walls or loose objects on the
            // searched layers, are passed over. The test is made per collider, so one AI with two
            // colliders in the sphere is told twice.
            var senses = collider.GetComponent<findObjectivesSystem>();
            if (senses) senses.checkNoisePosition(noisePosition, noiseDecibels, forceNoiseDetection, noiseID);
        }
        // Must stay after the loop: checkNoisePosition may lead to another noise, and an array
        // returned too early could be rented and overwritten while it is still being read.
        // Clearing drops the references, which would otherwise keep colliders in memory for as
        // long as the pool holds the array.
        ArrayPool<Collider>.Shared.Return(near, clearArray: true);
    }

    /// <summary>
    /// Tells one listener at most and returns its object, so that the caller knows who was alerted;
    /// null means that nobody in the sphere could listen.
    /// </summary>
    public static SceneObject sendNoiseSignalToClosestAI(float noiseRadius, Vector3 noisePosition, LayerMask noiseLyaer,
        float noiseDecibels, bool forceNoiseDetection, bool showNoiseDetectionGizmo, int noiseID)
    {
        // Uses the overload that returns its own collection, so no array has to be given back.
        // Listeners are then compared by straight distance from their position to the noise: one 4
        // m away behind a wall wins over one 6 m away in the open. At equal distance the one found
        // first is kept.
        var senses = Physics.OverlapSphere(noisePosition, noiseRadius, noiseLyaer)
            .Select(static collider => collider.GetComponent<findObjectivesSystem>())
            .Where(static listener => listener)
            .MinBy(listener => Vector3.Distance(listener.Transform.Position, noisePosition));
        // MinBy returns null for an empty sequence of objects, so this covers both an empty sphere
        // and one without listeners.
        if (!senses) return null;
        senses.checkNoisePosition(noisePosition, noiseDecibels, forceNoiseDetection, noiseID);
        return senses.SceneObject;
    }

    public static SceneObject setSeekerProjectileInfo(Vector3 shootPosition, List<string> tagToLocate, bool usingScreenSpaceCamera,
        bool targetOnScreenForSeeker, Camera mainCamera, LayerMask targetToDamageLayer, Vector3 attackerPosition,
        bool checkIfAttackerLocatedOnRaycast, Collider attackerCollider) => NotBuilt.Yet<SceneObject>();

    /// <summary>Every player who is locked on to the dead lets go.</summary>
    public static void checkIfPlayerIsLookingAtDeadTarget(Transform deadTarget, Transform placeToShoot)
    {
        var players = SceneObject.FindComponent<playerCharactersManager>();
        // Both must exist: the manager to reach the players, and the target because the locks are
        // compared with it. placeToShoot is passed on unchecked.
        if (players && deadTarget) players.checkIfPlayerIsLookingAtDeadTarget(deadTarget, placeToShoot);
    }

    /// <summary>
    /// currentPlayer receives the event and targetToAdd is only its argument; the name decides what
    /// is called.
    /// </summary>
    public static void sendCharacterAroundToAdd(SceneObject currentPlayer, Transform targetToAdd, string sendCharacterAroundToAddName) =>
        sendTransform(currentPlayer, sendCharacterAroundToAddName, targetToAdd);

    /// <summary>
    /// The counterpart of sendCharacterAroundToAdd. Which of the two happens depends on the event
    /// name, so a caller that passes the other method's name gets the other effect.
    /// </summary>
    public static void sendCharacterAroundToRemove(SceneObject currentPlayer, Transform targetToRemove,
        string sendCharacterAroundToRemoveName) =>
        sendTransform(currentPlayer, sendCharacterAroundToRemoveName, targetToRemove);

    /// <summary>
    /// The single way out for both methods above, so a change here touches adding and removing
    /// alike.
    /// </summary>
    static void sendTransform(SceneObject character, string eventName, Transform value)
    {
        // The character is tested before GetComponent, so a missing one ends in null here rather
        // than in a failed call. The event component must sit where GetComponent on the character
        // finds it.
        var events = character ? character.GetComponent<remoteEventSystem>() : null;
        // Without the component the event is dropped silently; the caller gets no sign of it.
        if (events) events.callRemoteEventWithTransform(eventName, value);
    }

    // ---- what a character owns

    public static bool giveInventoryObjectToCharacter(SceneObject character, string inventoryObjectName, int inventoryObjectAmount,
        Transform positionToInstantiateInventoryObjectPickup, float forceAmount, float maxRadiusToInstantiate,
        ForceMode inventoryObjectForceMode, float forceRadius, bool spawnAllInventoryObjects) => NotBuilt.Yet<bool>();
    public static bool addInventoryExtraSpace(SceneObject character, int extraInventorySlotsAmount) => NotBuilt.Yet<bool>();
    public static int getPlayerWeaponAmmoAmountToPick(playerWeaponsManager weaponsManager, string weaponName, int ammoAmuntToAdd) =>
        NotBuilt.Yet<int>();
    public static int getVehicleWeaponAmmoAmountToPick(vehicleWeaponSystem weaponsManager, string weaponName, int ammoAmuntToAdd) =>
        NotBuilt.Yet<int>();
    public static void setMoney(float moneyAmount, SceneObject objectToAddAmount, bool useMoneyRandomRange, Vector2 moneyRandomRange) =>
        NotBuilt.Yet();
    public static void setExperience(float experienceAmount, SceneObject objectToAddAmount, Transform objectTransform,
        bool useExperienceRandomRange, Vector2 experienceRandomRange) => NotBuilt.Yet();
    public static void setExperienceMultiplier(float experienceMultiplierAmount, SceneObject objectToAddAmount,
        float experienceMultiplierDuration) => NotBuilt.Yet();
    public static void setSkillPoints(float skillPointsAmount, SceneObject objectToAddAmount) => NotBuilt.Yet();
    public static void increaseInventoryBagWeight(float weightToIncrease, SceneObject objectToAddAmount) => NotBuilt.Yet();
    public static void increaseStrengthAmountAndUpdateStat(float strengthToIncrease, SceneObject objectToAddAmount) => NotBuilt.Yet();

    // ---- energy, stamina, oxygen and fuel

    public static void setEnergy(float energyAmount, SceneObject objectToRecharge) => NotBuilt.Yet();
    public static void removeEnergy(float energyAmount, SceneObject objectToRecharge) => NotBuilt.Yet();
    public static float getCurrentEnergyAmount(SceneObject character) => NotBuilt.Yet<float>();
    public static float getMaxEnergyAmount(SceneObject character) => NotBuilt.Yet<float>();
    public static float getAuxEnergyAmount(SceneObject character) => NotBuilt.Yet<float>();
    public static void addAuxEnergyAmount(SceneObject character, float amount) => NotBuilt.Yet();
    public static float getEnergyAmountToPick(SceneObject character, float amount) => NotBuilt.Yet<float>();
    public static bool checkIfMaxEnergy(SceneObject character) => NotBuilt.Yet<bool>();
    public static void setStamina(float staminaAmount, SceneObject objectToAddAmount, bool refillFullStamina) => NotBuilt.Yet();
    public static float getStaminaAmountToPick(SceneObject character, float amount) => NotBuilt.Yet<float>();
    public static void setOxygen(float oxygenAmount, SceneObject objectToAddAmount) => NotBuilt.Yet();
    public static float getOxygenAmountToPick(SceneObject character, float amount) => NotBuilt.Yet<float>();
    public static void refillFullOxygen(SceneObject character) => NotBuilt.Yet();
    public static void setFuel(float fuelAmount, SceneObject vehicle) => NotBuilt.Yet();
    public static void removeFuel(float fuelAmount, SceneObject vehicle) => NotBuilt.Yet();
    public static float getCurrentFuelAmount(SceneObject vehicle) => NotBuilt.Yet<float>();
    public static float getMaxFuelAmount(SceneObject vehicle) => NotBuilt.Yet<float>();
    public static float getAuxFuelAmount(SceneObject vehicle) => NotBuilt.Yet<float>();
    public static void addAuxFuelAmount(SceneObject vehicle, float amount) => NotBuilt.Yet();
    public static float getFuelAmountToPick(SceneObject vehicle, float amount) => NotBuilt.Yet<float>();
    public static bool checkIfMaxFuel(SceneObject vehicle) => NotBuilt.Yet<bool>();

    // ---- vehicles

    public static SceneObject getVehicle(SceneObject objectToCheck) => NotBuilt.Yet<SceneObject>();
    /// <summary>
    /// Goes through the damage receiver instead of reading the component from the object, so the
    /// receiver decides which vehicle is meant. No receiver gives null, and callers must check for
    /// that before they use the result.
    /// </summary>
    public static vehicleHUDManager getVehicleHUDManager(SceneObject objectToCheck) =>
        find(objectToCheck, out var receiver) ? receiver.getVehicleHUDManagerWithHealthManagement() : null;
    /// <summary>
    /// In keepInReach, true makes the object a wall even when canApplyForce is true as well, so
    /// that nothing released is left on the far side of a vehicle.
    /// </summary>
    public static bool isVehicle(SceneObject objectToCheck) => NotBuilt.Yet<bool>();
    public static SceneObject getVehicleDriver(SceneObject objectToCheck) => NotBuilt.Yet<SceneObject>();
    /// <summary>
    /// Hands -1 to NotBuilt.Yet, where the other float questions above hand it nothing. No real
    /// radius is negative, so -1 can't be confused with a measured one, as 0 might be.
    /// </summary>
    public static float getVehicleRadius(SceneObject objectToCheck) => NotBuilt.Yet(-1f);
    public static void setVehicleInteractionTriggerState(SceneObject objectToCheck, bool state) => NotBuilt.Yet();
    public static void ejectAllPassengersFromVehicle(SceneObject objectToCheck) => NotBuilt.Yet();
    public static void activateSelfDestructionOnVehicleExternally(SceneObject objectToCheck, float newSelfDestructDelayTime) =>
        NotBuilt.Yet();
    public static void setNewVehicleGravityForce(SceneObject objectToCheck, float newGravityForce) => NotBuilt.Yet();
    public static void setOriginalGravityForce(SceneObject objectToCheck) => NotBuilt.Yet();
    public static void setReducedVehicleSpeed(SceneObject objectToCheck, float reducedVehicleSpeedMultiplier) => NotBuilt.Yet();

    // ---- other questions

    public static AudioSource getAudioSource(SceneObject objectToCheck, string audioSourceName) => NotBuilt.Yet<AudioSource>();
    /// <summary>
    /// Uses -1 in the same way as getVehicleRadius: a number that no height can have.
    /// </summary>
    public static float getCharacterHeight(SceneObject objectToCheck) => NotBuilt.Yet(-1f);
    public static playerController getPlayerControllerComponent(SceneObject objectToCheck) => NotBuilt.Yet<playerController>();
    public static void checkGravityRoomForGrabbedObject(SceneObject grabbedObject, SceneObject playerControllerGameObject) =>
        NotBuilt.Yet();
}
