/*
 * Gives the AI one partner at a time to follow, taken from a chosen faction, and lets it go again.
 * checkIfPartner sorts a character into enemy or partner, and takeAsPartner hands the new partner
 * to AINavMeshManager. After that checkIfPartnerIsLost watches distance and time, while
 * updatePartner deals with the partner's death and its vehicle. Boarding takes several calls of
 * updatePartner, with currentVehicle and characterOnVehicle holding the progress in between.
 */
namespace Zelmar;

/// <summary>Following a partner, into its vehicle too.</summary>
public partial class findObjectivesSystem
{
    public bool followPartnerOnTrigger = true;
    public string factionToFollowAsPartner = "Player";
    public bool removePartnerIfTooFarFromAI;
    public float minDistanceToRemovePartner;
    public bool removePartnerIfDead;
    public bool removePartnerAfterDelay;
    public float delayToRemoveCurrentPartner;
    public bool useEventOnPartnerFound;
    public EventList eventOnPartnerFound = new();

    public bool partnerFound;
    public SceneObject partner;
    public bool characterOnVehicle;

    playerController playerControllerPartner;
    float lastTimePartnerFound;
    SceneObject currentVehicle;
    vehicleHUDManager currentVehicleHUDManagerToGetOn;

    void checkIfPartner(SceneObject character)
    {
        var belongs = factionManager.checkIfCharacterBelongsToFaction(factionToFollowAsPartner, character);
        var hostile = checkCharacterFaction(character, damageReceived: false);
        if (showDebugPrint) Log.Write($"checking target {character.Name} {belongs} {hostile} {separator}");
        if (!belongs || partnerFound) return;

        // Hostility comes first: a member of the followed faction that checkCharacterFaction
        // reports as hostile joins the enemies, even with followPartnerOnTrigger on.
        if (hostile)
        {
            notEnemies.Remove(character);
            addEnemy(character);
        }
        else if (followPartnerOnTrigger) takeAsPartner(character);
    }

    void takeAsPartner(SceneObject character)
    {
        if (useEventOnPartnerFound && !onSpotted) eventOnPartnerFound.Invoke();
        partner = character;
        playerControllerPartner = character.GetComponent<playerController>();
        // With a target spotted, the target type is left alone, since marking it friendly would
        // overwrite the hostile type that goForTarget sets for an enemy being fought.
        if (onSpotted) AINavMeshManager.setPartnerFoundInfo(character.Transform);
        else
        {
            AINavMeshManager.partnerFound(character.Transform);
            AINavMeshManager.setTargetType(isFriendly: true, isObject: false);
        }
        partnerFound = true;
        lastTimePartnerFound = Time.Now;
    }

    public void addPlayerAsPartner(SceneObject objectToCheck)
    {
        followPartnerOnTrigger = true;
        checkObject(objectToCheck);
    }

    // ---- parting

    public void removeCurrentPartner()
    {
        // Left on, this would let checkIfPartner take the same character again at its next check.
        followPartnerOnTrigger = false;
        removePartner();
    }

    public void removePartner()
    {
        partnerFound = false;
        if (AINavMeshManager) AINavMeshManager.removePartner();
        partner = null;
        playerControllerPartner = null;
        lastTimePartnerFound = 0;
    }

    void checkIfPartnerIsLost()
    {
        if (!partnerFound) return;
        // A destroyed partner is lost whatever the options say, and the order keeps distanceTo
        // from being called without a partner. With a limit of 20, a partner at 20 stays and one
        // at 20.5 is dropped.
        var tooFar = !partner || removePartnerIfTooFarFromAI && distanceTo(partner.Transform) > minDistanceToRemovePartner;
        // Found at 100 with a delay of 30, the partner goes once the time has passed 130.
        var timeIsUp = removePartnerAfterDelay && Time.Now > lastTimePartnerFound + delayToRemoveCurrentPartner;
        if (!tooFar && !timeIsUp) return;

        removePartner();
        if (!onSpotted) resumeWithoutPartner();
        // Comes after resumeWithoutPartner, which has to see the old wanderEnabled when it chooses
        // between position and patrol.
        if (timeIsUp && originalWanderEnabled) wanderEnabled = true;
    }

    void resumeWithoutPartner()
    {
        if (!AIPatrolManager || wanderEnabled)
        {
            if (returnToPositionWhenPartnerRemoved)
                returnToPosition(positionToReturnAfterPartnerRemoved, adjustPlayerRotationAfterPlayerRemoved);
        }
        else if (hasRunningPatrol)
        {
            returnToPatrol();
            AINavMeshManager.setTargetType(isFriendly: false, isObject: true);
        }
    }

    // ---- riding along

    void updatePartner()
    {
        if (!partnerFound || !playerControllerPartner) return;
        // Boarding and leaving are held back while the AI waits, but the death check below is not.
        // An attack takes the AI out even if the partner stays in the vehicle.
        if (!AINavMeshManager.waiting)
        {
            if (!playerControllerPartner.isInVehicle || AINavMeshManager.attacking) getOffFromVehicle();
            else if (!characterOnVehicle) followIntoVehicle();
        }
        if (removePartnerIfDead && playerControllerPartner.isPlayerDead()) removePartner();
    }

    /// <summary>
    /// Works over several calls: the first stores the vehicle and returns, and later ones hold back
    /// until isFollowingTarget is false before they board. Without a HUD manager currentVehicle
    /// stays set, so the lookup is not repeated and the AI remains outside.
    /// </summary>
    void followIntoVehicle()
    {
        if (!currentVehicle)
        {
            currentVehicle = playerControllerPartner.currentVehicle;
            currentVehicleHUDManagerToGetOn = applyDamage.getVehicleHUDManager(currentVehicle);
            if (currentVehicleHUDManagerToGetOn) keepClearBy(currentVehicleHUDManagerToGetOn.vehicleRadius);
            addNotEnemy(partner);
            return;
        }
        if (AINavMeshManager.isFollowingTarget() || !currentVehicleHUDManagerToGetOn) return;
        if (currentVehicleHUDManagerToGetOn.isVehicleFull() || !playerControllerManager.canGetOnVehicles || !usingDevicesManager) return;

        characterOnVehicle = true;
        AINavMeshManager.pauseAI(true);
        usingDevicesManager.addDeviceToList(currentVehicle);
        usingDevicesManager.getclosestDevice(false, false);
        usingDevicesManager.setCurrentVehicle(currentVehicle);
        usingDevicesManager.useCurrentDevice(currentVehicle);
    }

    /// <summary>
    /// False for a character that was thrown out, or let out of a sinking car: using the vehicle again would take it back in.
    /// </summary>
    bool sitsInVehicle => currentVehicleHUDManagerToGetOn && currentVehicleHUDManagerToGetOn.IKDrivingManager.isAboard(AIGameObject);

    /// <summary>Also forgets a vehicle that it never got into, or it would run after that one the next time.</summary>
    void getOffFromVehicle()
    {
        if (!characterOnVehicle && ReferenceEquals(currentVehicle, null)) return; // a vehicle that was destroyed still counts
        if (characterOnVehicle && playerControllerManager.canGetOnVehicles)
        {
            // The AI is unpaused even if it no longer sits inside, because followIntoVehicle
            // paused it when it boarded.
            if (sitsInVehicle) usingDevicesManager.useDevice();
            AINavMeshManager.pauseAI(false);
        }
        currentVehicle = null;
        characterOnVehicle = false;
        // Undoes the distance that followIntoVehicle took from the vehicle's radius.
        keepClearBy(0);
    }

    public bool isPartnerFound() => partnerFound;
    public void setRemovePartnerAfterDelayState(bool state) => removePartnerAfterDelay = state;
    public void setDelayToRemoveCurrentPartnerValue(float newValue) => delayToRemoveCurrentPartner = newValue;

    public void setFollowPartnerOnTriggerState(bool state)
    {
        followPartnerOnTrigger = state;
        Log.Write("followPartnerOnTrigger " + state);
    }
}
