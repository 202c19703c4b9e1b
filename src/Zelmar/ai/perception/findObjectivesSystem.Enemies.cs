/*
 * Decides who around the character is an enemy and keeps the lists that targeting works from.
 * Colliders entering or leaving the detection sphere go through checkTriggerInfo, which asks
 * checkCharacterFaction and then adds or removes; being shot at and alerts from the faction lead
 * to addEnemy by other ways. Parts are traced back to the character or vehicle they belong to, so
 * enemies holds owners where there is one. enemies and enemyInfoList share their indexes and must
 * change together, while fullEnemyList outlasts both, so that a foe who leaves is still a foe on
 * coming back.
 */
namespace Zelmar;

/// <summary>Who is around, and who of them is an enemy.</summary>
public partial class findObjectivesSystem
{
    public bool ignoreTriggersOnTargetDetection = true;
    /// <summary>Nobody who has entered the sphere ever leaves it.</summary>
    public bool avoidLoseTrackOfDetectedTargets;
    /// <summary>Attackers farther away than this go unnoticed.</summary>
    public bool useMaxDistanceRangeToDetectTargets;
    public float maxDistanceRangeToDetectTargets;

    public bool alertFactionOnSpotted;
    public float alertFactionRadius = 10;
    public bool alertFactionFromPlayerOnDeath;

    /// <summary>Tells its enemies that it is near, so that they can give out turns to attack.</summary>
    public bool addAndRemoveEnemyAroundToDetectedPlayers;
    public string sendCharacterAroundToAddName = "Add Character Around";
    public string sendCharacterAroundToRemoveName = "Remove Character Around";
    public bool sendRemoveEnemyAroundOnDeath;

    public bool useEventOnAnyTargetDetected;
    public EventList eventOnAnyTargetDetected = new();

    public List<SceneObject> enemies = new();
    /// <summary>In the order of <see cref="enemies"/>.</summary>
    public List<enemyInfo> enemyInfoList = new();
    /// <summary>
    /// Takes only things with a characterFactionManager, as others could not turn hostile when
    /// relations change. checkCharactersAroundAI goes through it.
    /// </summary>
    public List<SceneObject> notEnemies = new();
    /// <summary>Whoever was an enemy once stays one, whatever the factions say.</summary>
    public List<SceneObject> fullEnemyList = new();

    public bool hasBeenAttacked;
    public bool enemyAlertActive;
    public bool checkTargetsOnTriggerPaused;

    /// <summary>
    /// Set by checkCharacterFaction when the hostile thing turns out to have a driver.
    /// </summary>
    bool targetIsDriving;
    float checkTargetsOnTriggerPausedDuration;
    float lastTimeCheckTargetsOnTriggerPaused;

    public class enemyInfo
    {
        public string Name = "";
        public SceneObject enemyGameObject;
        public Transform enemyTransform;
        public Transform placeToShoot;
        public healthManagement enemeyHealthManagement;
        public playerController enemyPlayerController;
        public float lastTimeEnemyVisible;
        /// <summary>
        /// Zero for whoever has no playerController, vehicles included. setMinDistancesForTarget
        /// then adds no extra distance.
        /// </summary>
        public float characterRadius;
        public bool isCharacter;
        public bool isVehicle;
        public bool isOtherType;
        /// <summary>A vehicle is around for as long as any of its parts is.</summary>
        public List<SceneObject> vehicleParts = new();
    }

    // ---- the detection sphere

    protected override void OnTriggerEnter(Collider other) => checkTriggerInfo(other, isEnter: true);

    protected override void OnTriggerExit(Collider other)
    {
        // An exit event is not enough by itself: whatever AISight still finds inside the sphere
        // stays listed.
        if (!AISight.isStillInside(fovTrigger, other)) checkTriggerInfo(other, isEnter: false);
    }

    /// <summary>
    /// Takes the same path as the sphere, with the same filters: an object without a collider, or
    /// with a trigger collider while those are ignored, has no effect.
    /// </summary>
    public void checkObject(SceneObject objectToCheck) => checkTriggerInfo(colliderOf(objectToCheck), isEnter: true);
    public void setObjectOutOfRange(SceneObject objectToCheck) => checkTriggerInfo(colliderOf(objectToCheck), isEnter: false);
    static Collider colliderOf(SceneObject thing) => thing ? thing.GetComponent<Collider>() : null;

    public void checkTriggerInfo(Collider col, bool isEnter)
    {
        // The && pairs bind first: trigger colliders are dropped only while
        // ignoreTriggersOnTargetDetection is set, and exits only while
        // avoidLoseTrackOfDetectedTargets is.
        if (!col || !hasParts || ignoreTriggersOnTargetDetection && col.IsTrigger || !isEnter && avoidLoseTrackOfDetectedTargets) return;
        var thing = col.SceneObject;
        if (!canCheckSuspect(thing.Layer) || thing == AIGameObject) return;

        if (isEnter) objectEntered(thing);
        else if (checkCharacterFaction(thing, damageReceived: false)) removeEnemy(thing);
        else notEnemies.Remove(thing);
    }

    void objectEntered(SceneObject thing)
    {
        // What enters during a pause is not remembered. checkDetectionPause makes the sphere
        // report it again afterwards.
        if (checkTargetsOnTriggerPaused || AIPaused && !targetDetectionActiveOnPausedAIState) return;
        if (checkCharacterFaction(thing, damageReceived: false))
        {
            addEnemy(thing);
            return;
        }

        addNotEnemy(thing);
        // In a vehicle it is the driver who may become a partner, not the vehicle.
        var driver = characterFactionManager.driverOf(thing);
        checkIfPartner(driver ? driver : thing);
    }

    void addNotEnemy(SceneObject thing)
    {
        // The sphere can report the same object several times, hence the check for duplicates.
        if (thing.GetComponent<characterFactionManager>() && !notEnemies.Contains(thing)) notEnemies.Add(thing);
    }

    /// <summary>A collider that appears reports all that is inside it anew.</summary>
    public void forceFovTriggerToDetectAnythingAround()
    {
        if (!fovTrigger) return;
        fovTrigger.Enabled = false;
        fovTrigger.Enabled = true;
    }

    public void setCheckTargetsOnTriggerPausedState(bool state) => checkTargetsOnTriggerPaused = state;

    /// <summary>
    /// Sets only the length and the start; the pause itself is switched on by
    /// setCheckTargetsOnTriggerPausedState. Without a length, the next check would end it.
    /// </summary>
    public void setPauseTargetDetectionOnTriggerDuration(float duration)
    {
        checkTargetsOnTriggerPausedDuration = duration;
        lastTimeCheckTargetsOnTriggerPaused = Time.Now;
    }

    void checkDetectionPause()
    {
        // A pause of 5 seconds begun at 10 lasts until the time has passed 15.
        if (!checkTargetsOnTriggerPaused || Time.Now <= lastTimeCheckTargetsOnTriggerPaused + checkTargetsOnTriggerPausedDuration) return;
        checkTargetsOnTriggerPaused = false;
        forceFovTriggerToDetectAnythingAround();
    }

    // ---- friend or foe

    public bool checkCharacterFaction(SceneObject character, bool damageReceived)
    {
        // Without a faction manager nobody counts as an enemy.
        if (!character || !factionManager) return false;
        // Comes before the factions are asked, so a known enemy stays one until fullEnemyList is
        // cleared or the character is taken out of it.
        if (fullEnemyList.Contains(character)) return true;
        if (!factionManager.isHostile(character, damageReceived, out var driver)) return false;
        if (!driver) return true;

        // More than a question: a hostile vehicle puts its driver on the list too, as an enemy in
        // its own right.
        addEnemy(driver);
        targetIsDriving = true;
        return true;
    }

    public void enemyDetected(SceneObject thing)
    {
        if (checkCharacterFaction(thing, damageReceived: false)) addEnemy(thing);
    }

    public void enemyLost(SceneObject thing) => removeEnemy(thing);

    /// <summary>One of the faction has seen the target: this one needn't see it itself.</summary>
    public void enemyAlert(SceneObject target)
    {
        // While a target is already spotted, alerts change nothing. Otherwise enemyAlertActive is
        // set even if the faction check turns the target down.
        if (onSpotted) return;
        enemyDetected(target);
        enemyAlertActive = true;
    }

    public void checkShootOrigin(SceneObject attacker)
    {
        if (onSpotted || !Enabled || !attacker) return;
        if (useMaxDistanceRangeToDetectTargets && distanceTo(attacker.Transform) > maxDistanceRangeToDetectTargets)
        {
            Log.WriteIf(showDebugPrint, "attacker too far to be detected");
            return;
        }
        // Passing damageReceived lets the factions judge a shot differently from a mere meeting. A
        // true answer also means that factionManager is set, which the call below relies on.
        if (!checkCharacterFaction(attacker, damageReceived: true)) return;

        addEnemy(attacker);
        factionManager.addDetectedEnemyFromFaction(attacker);
        hasBeenAttacked = true;
    }

    // ---- the lists

    public void addEnemy(SceneObject thing)
    {
        // Catches owners that are already listed; their parts are caught further down, once the
        // owner is known.
        if (!thing || enemies.Contains(thing)) return;
        // Has to come before the list grows: the event marks the step from no enemies to the
        // first, not each new one.
        if (enemies.Count == 0 && useEventOnAnyTargetDetected) eventOnAnyTargetDetected.Invoke();

        var owner = applyDamage.getCharacterOrVehicle(thing);
        var enemy = owner ? owner : thing;
        // Another part of a listed owner is only noted. If a door and then a wheel enter, the
        // vehicle is listed once with two parts, and it goes when both have left.
        if (enemies.IndexOf(enemy) is >= 0 and var listed)
        {
            var parts = enemyInfoList[listed].vehicleParts;
            if (!parts.Contains(thing)) parts.Add(thing);
            return;
        }

        var info = describe(enemy);
        if (info.isVehicle) info.vehicleParts.Add(thing);
        // Both lists grow at the same position, since all lookups by index count on it.
        enemies.Add(enemy);
        enemyInfoList.Add(info);
        if (addAndRemoveEnemyAroundToDetectedPlayers && info.enemyPlayerController)
            applyDamage.sendCharacterAroundToAdd(enemy, AITransform, sendCharacterAroundToAddName);

        if (!fullEnemyList.Contains(enemy)) fullEnemyList.Add(enemy);
        // A partner who has become an enemy is given up at once, and the character gets out of the
        // vehicle. The list has to hold the new enemy before this is checked.
        if (!partnerFound || !fullEnemyList.Contains(partner)) return;
        removePartner();
        getOffFromVehicle();
    }

    static enemyInfo describe(SceneObject enemy)
    {
        var (isCharacter, isVehicle) = (applyDamage.isCharacter(enemy), applyDamage.isVehicle(enemy));
        var controller = isCharacter ? enemy.GetComponent<playerController>() : null;
        return new()
        {
            Name = enemy.Name,
            enemyGameObject = enemy,
            enemyTransform = enemy.Transform,
            placeToShoot = applyDamage.getPlaceToShoot(enemy),
            enemeyHealthManagement = applyDamage.getHealthManagement(enemy),
            enemyPlayerController = controller,
            lastTimeEnemyVisible = Time.Now,
            characterRadius = controller ? controller.characterRadius : 0,
            isCharacter = isCharacter,
            isVehicle = isVehicle,
            isOtherType = isVehicle && !isCharacter,
        };
    }

    public void removeEnemy(SceneObject thing)
    {
        // The owner itself goes at once, however many of its parts are still noted.
        if (enemies.IndexOf(thing) is >= 0 and var own)
        {
            removeEnemyAt(own);
            return;
        }

        // A thing with no listed owner gives -1 and is ignored.
        var index = enemies.IndexOf(applyDamage.getCharacterOrVehicle(thing));
        if (index < 0) return;
        var info = enemyInfoList[index];
        if (!info.isVehicle)
        {
            tellNoLongerAround(info);
            return;
        }
        info.vehicleParts.Remove(thing);
        if (info.vehicleParts.Count == 0) removeEnemyAt(index);
    }

    void removeEnemyAt(int index)
    {
        // The info is taken before the removal, because the two calls at the end still need it.
        // fullEnemyList is left alone on purpose of its rule: leaving makes nobody harmless.
        var info = enemyInfoList[index];
        enemies.RemoveAt(index);
        enemyInfoList.RemoveAt(index);
        if (factionManager) factionManager.removeDetectedEnemyFromFaction(info.enemyGameObject);
        tellNoLongerAround(info);
    }

    /// <summary>
    /// The counterpart of the message sent in addEnemy, under the same condition, so that only
    /// those who were told of this character hear that it has gone.
    /// </summary>
    void tellNoLongerAround(enemyInfo enemy)
    {
        if (addAndRemoveEnemyAroundToDetectedPlayers && enemy.enemyPlayerController)
            applyDamage.sendCharacterAroundToRemove(enemy.enemyGameObject, AITransform, sendCharacterAroundToRemoveName);
    }

    // ---- starting afresh

    /// <summary>Relations have changed: whoever was harmless is looked at again.</summary>
    public void checkCharactersAroundAI()
    {
        for (var i = 0; i < notEnemies.Count; i++) enemyDetected(notEnemies[i]);
    }

    public void searchEnemiesAround()
    {
        // one by one, or a character that changed sides would keep its turn to attack its new friend
        while (enemies.Count > 0) removeEnemyAt(enemies.Count - 1);
        notEnemies.Clear();
        if (hasParts) closestTarget();
        // With the list emptied, those still inside come back only if the sphere reports them
        // anew, which depends on this setting.
        if (searchEnemiesAroundOnGetUpEnabled) forceFovTriggerToDetectAnythingAround();
    }

    public void resetAITargets()
    {
        if (!hasParts) return;
        if (onSpotted || runningAway || enemies.Count > 0) removeTargetInfo();
        resetCheckThreatValues();
        // Has to come before the search: checkCharacterFaction would otherwise call every former
        // enemy hostile without asking the factions.
        clearFullEnemiesList();
        searchEnemiesAround();
    }

    public void clearFullEnemiesList() => fullEnemyList.Clear();

    public void sendSignalToRemoveCharacterAsTarget(SceneObject character)
    {
        removeEnemy(character);
        // Taken out here as well, or the character would be an enemy again at its next detection.
        fullEnemyList.Remove(character);
        if (posibleThreat && posibleThreat == character) resetCheckThreatValues();
    }

    public void removeCharacterAsTargetOnSameFaction()
    {
        if (factionManager) factionManager.removeCharacterAsTargetOnSameFaction(AITransform.SceneObject);
    }

    // ---- calling the others

    public void alertAIFactionFromTargetToAttack(SceneObject target)
    {
        // Calls those within alertFactionRadius of this character, not of the target.
        if (factionManager) factionManager.alertFactionOnSpotted(alertFactionRadius, target, AITransform.Position);
    }

    public void alertAIFactionToSearchAndAttackPlayer() => alertAIFactionFromTargetToAttack(ZLM_Utils.findMainPlayerOnScene());

    public void alertAIFactionToSearchAndAttackPlayerOnDeath()
    {
        if (alertFactionFromPlayerOnDeath) alertAIFactionToSearchAndAttackPlayer();
    }
}
