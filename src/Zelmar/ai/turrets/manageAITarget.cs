/*
 * Finds the turret's target and tells the turret about it. Triggers, alerts and damage fill the
 * list of enemies; each frame closestTarget picks the nearest, drops it if it is out of the fight,
 * or tests whether it is noticed. targetAdquired and loseTarget switch onSpotted and send
 * setOnSpottedState, while AITurret reads enemyToShoot and placeToShoot directly. Suspects are
 * watched only as long as nothing is spotted.
 */
namespace Zelmar;

/// <summary>A turret's eyes: the smaller sibling of <see cref="findObjectivesSystem"/>, which tells its object by messages.</summary>
public partial class manageAITarget : Component
{
    public LayerMask layerToCheckTargets;
    public bool checkRaycastToViewTarget = true;
    public LayerMask layerToCheckRaycastToViewTarget;
    /// <summary>The line of sight begins so far out, clear of the turret.</summary>
    public float checkIfTargetIsPhysicallyVisibleRadius = 0.2f;
    /// <summary>The whole cone, in degrees.</summary>
    public float visionRange = 90;
    public bool ignoreVisionRangeActive;
    public float minDistanceToAdquireTarget = 2;
    public bool allowDetectionWhenTooCloseEvenNotVisible;
    public float extraFieldOfViewRadiusOnSpot;

    public bool alertFactionOnSpotted;
    public float alertFactionRadius = 10;
    public string surprisedCharacterStateName = "Surprised";
    public bool useEventsOnSpotted;
    public EventList eventOnSpotted = new();
    public EventList eventOnNoTargetsToAttack = new();

    public Transform rayCastPosition;
    public SphereCollider fovTrigger;
    public SceneObject viewTrigger;
    public characterFactionManager factionManager;
    public characterStateIconSystem characterStateIconManager;

    public bool onSpotted;
    public bool paused;
    public bool seeingCurrentTarget;
    public bool hasBeenAttacked;
    public bool enemyAlertActive;
    public SceneObject enemyToShoot;
    public Transform placeToShoot;
    public List<SceneObject> enemies = new();
    /// <summary>
    /// Kept so that checkCharactersAroundAI can ask about them again when loyalties may have
    /// changed.
    /// </summary>
    public List<SceneObject> notEnemies = new();
    /// <summary>Whoever was an enemy once stays one.</summary>
    public List<SceneObject> fullEnemyList = new();

    const float lookSpeed = 10;

    /// <summary>
    /// Lets the components of the target be looked up only when it changes.
    /// </summary>
    SceneObject previousEnemy;
    playerController currentPlayerController;
    vehicleHUDManager currentVehicleHUDManager;
    float originalFOVRadius;

    protected override void OnStart()
    {
        if (fovTrigger) originalFOVRadius = fovTrigger.Radius;
        // A turret already on the friendly side offers nothing to hack.
        if (hackDevice && SceneObject.Tag == friendTag) hackDevice.SetActive(false);
    }

    protected override void OnFrame()
    {
        if (hacking || paused || !rayCastPosition) return;
        // Runs first, so a target spotted in this frame is looked at in the same frame.
        closestTarget();
        if (onSpotted) lootAtTarget(placeToShoot);
        else if (checkingThreat) watchSuspect();
    }

    public void lootAtTarget(Transform objective)
    {
        if (objective) AISight.turn(rayCastPosition, objective.Position - rayCastPosition.Position, Transform.Up, lookSpeed);
    }

    // ---- the target

    void closestTarget()
    {
        // Destroyed objects leave empty entries behind, which must be gone before distances are
        // measured.
        ZLM_Utils.removeNullGameObjectsFromList(enemies);
        if (enemies.Count == 0)
        {
            // Only a turret that had spotted somebody reports the loss, so the message goes out
            // once.
            if (onSpotted) loseTarget();
            return;
        }

        // Chosen anew each frame, so a nearer enemy takes over in mid-fight. Once onSpotted is
        // set, sight isn't tested again; the fight lasts until the list is empty.
        enemyToShoot = enemies[AISight.indexOfNearest(enemies, Transform.Position)];
        if (enemyToShoot != previousEnemy || !placeToShoot)
        {
            previousEnemy = enemyToShoot;
            placeToShoot = placeOf(enemyToShoot);
            currentPlayerController = enemyToShoot.GetComponent<playerController>();
            currentVehicleHUDManager = currentPlayerController ? null : applyDamage.getVehicleHUDManager(enemyToShoot);
        }

        // A character inside a vehicle doesn't count, the driven vehicle does, and one without a
        // driver doesn't. One enemy is dropped per frame, and the next is picked in the frame
        // after.
        var isOutOfTheFight = applyDamage.checkIfDead(enemyToShoot) || currentPlayerController && currentPlayerController.isInVehicle ||
            currentVehicleHUDManager && !currentVehicleHUDManager.isBeingDriven;
        if (isOutOfTheFight) removeEnemy(enemyToShoot);
        else if (!onSpotted && noticesTarget()) targetAdquired();
    }

    static Transform placeOf(SceneObject target)
    {
        var place = applyDamage.getPlaceToShoot(target);
        return place ? place : target.Transform;
    }

    bool noticesTarget()
    {
        seeingCurrentTarget = !checkRaycastToViewTarget || checkIfTargetIsPhysicallyVisible(enemyToShoot);
        if (!seeingCurrentTarget) return false;

        var way = enemyToShoot.Transform.Position - Transform.Position;
        var character = currentPlayerController;
        var visible = !character || character.isCharacterVisibleToAI();
        var alarmed = hasBeenAttacked || enemyAlertActive;
        // With a visionRange of 90 the cone reaches 45 degrees to each side. An enemy at 60
        // degrees is noticed only within minDistanceToAdquireTarget, where crouching doesn't help
        // it. After an attack or an alert the cone no longer matters.
        if (!alarmed && !ignoreVisionRangeActive && Maths.Angle(rayCastPosition.Forward, way) >= visionRange / 2)
            return way.Length() < minDistanceToAdquireTarget && (visible || allowDetectionWhenTooCloseEvenNotVisible);

        if (!visible || character && character.crouching && !(alarmed || hackFailed || checkingThreat)) return false;
        // The alarms are used up by this success; until then they stay set from frame to frame.
        hasBeenAttacked = enemyAlertActive = hackFailed = false;
        return true;
    }

    public bool checkIfTargetIsPhysicallyVisible(SceneObject target)
    {
        // Starts one unit above the turret's position. A target without a place to shoot is
        // likewise tested one unit above its own.
        var origin = Transform.Position + Transform.Up;
        var place = applyDamage.getPlaceToShoot(target);
        var direction = ((place ? place.Position : target.Transform.Position + target.Transform.Up) - origin).Normalized;
        origin += direction * checkIfTargetIsPhysicallyVisibleRadius;
        if (!AISight.cast(Transform, origin, direction, float.PositiveInfinity, layerToCheckRaycastToViewTarget, out var seen))
            return false;

        var vehicle = applyDamage.getVehicleHUDManager(target);
        // A vehicle also counts as seen when the ray meets a surface that it recognises as its
        // own.
        return AISight.belongsTo(seen, target) || vehicle && vehicle.checkIfDetectSurfaceBelongToVehicleWithHealthManagement(seen);
    }

    void targetAdquired()
    {
        onSpotted = true;
        // Not resetCheckThreatValues, which would wipe the placeToShoot just found.
        if (checkingThreat) endCheck();
        var distance = Vector3.Distance(enemyToShoot.Transform.Position, Transform.Position);
        // Widened so that an enemy reported from outside lies within the sphere and its leaving
        // can be noticed. With a radius of 10 and an extra of 5, an enemy at 12 gives 17, one at 3
        // leaves it at 10.
        if (fovTrigger) fovTrigger.Radius = MathF.Max(originalFOVRadius, distance + extraFieldOfViewRadiusOnSpot);
        if (viewTrigger) viewTrigger.SetActive(false);
        // Sent after onSpotted is set, so a receiver that reads the field agrees with the message.
        SceneObject.SendMessage("setOnSpottedState", true);

        if (factionManager) factionManager.addDetectedEnemyFromFaction(enemyToShoot);
        showIcon(surprisedCharacterStateName);
        if (alertFactionOnSpotted && factionManager)
            factionManager.alertFactionOnSpotted(alertFactionRadius, enemyToShoot, Transform.Position);
        if (useEventsOnSpotted) eventOnSpotted.Invoke();
    }

    void loseTarget()
    {
        placeToShoot = null;
        // Forgetting the previous enemy makes the same one be looked up afresh if it returns.
        enemyToShoot = previousEnemy = null;
        onSpotted = hackFailed = false;
        if (fovTrigger) fovTrigger.Radius = originalFOVRadius;
        if (viewTrigger) viewTrigger.SetActive(true);
        SceneObject.SendMessage("setOnSpottedState", false);
        if (useEventsOnSpotted) eventOnNoTargetsToAttack.Invoke();
    }

    void showIcon(string stateName)
    {
        if (characterStateIconManager) characterStateIconManager.setCharacterStateIcon(stateName);
    }

    // ---- who is around

    protected override void OnTriggerEnter(Collider other) => checkTriggerInfo(other, isEnter: true);

    protected override void OnTriggerExit(Collider other)
    {
        // An exit counts only if the collider has really left the sphere of fovTrigger.
        if (!AISight.isStillInside(fovTrigger, other)) checkTriggerInfo(other, isEnter: false);
    }

    public void checkPossibleTarget(SceneObject objectToCheck) => checkTriggerInfo(objectToCheck.GetComponent<Collider>(), isEnter: true);

    public void checkTriggerInfo(Collider col, bool isEnter)
    {
        // A pause blocks arrivals but not departures, so nobody who left meanwhile stays listed.
        if (!col || !canCheckSuspect(col.SceneObject.Layer) || isEnter && paused) return;
        var thing = col.SceneObject;
        var hostile = checkCharacterFaction(thing, damageReceived: false);
        if (hostile && isEnter) addEnemy(thing);
        else if (hostile) removeEnemy(thing);
        else if (isEnter) addNotEnemey(thing);
        else removeNotEnemy(thing);
    }

    /// <summary>
    /// Remembered enemies are hostile whatever the faction says; without a factionManager they are
    /// the only ones.
    /// </summary>
    public bool checkCharacterFaction(SceneObject character, bool damageReceived) =>
        character && (fullEnemyList.Contains(character) || factionManager && factionManager.isHostile(character, damageReceived, out _));

    public void enemyDetected(SceneObject thing)
    {
        if (checkCharacterFaction(thing, damageReceived: false)) addEnemy(thing);
    }

    public void enemyLost(SceneObject thing) => removeEnemy(thing);

    public void addEnemy(SceneObject enemy)
    {
        if (!enemies.Contains(enemy)) enemies.Add(enemy);
        if (!fullEnemyList.Contains(enemy)) fullEnemyList.Add(enemy);
    }

    public void removeEnemy(SceneObject enemy)
    {
        if (factionManager) factionManager.removeDetectedEnemyFromFaction(enemy);
        // fullEnemyList keeps the entry, so the same character is hostile again on its return.
        enemies.Remove(enemy);
    }

    public void addNotEnemey(SceneObject thing)
    {
        // Things without a faction are not worth remembering.
        if (thing.GetComponent<characterFactionManager>() && !notEnemies.Contains(thing)) notEnemies.Add(thing);
    }

    public void removeNotEnemy(SceneObject thing) => notEnemies.Remove(thing);

    public void enemyAlert(SceneObject target)
    {
        enemyDetected(target);
        enemyAlertActive = true;
    }

    /// <summary>
    /// Damage is judged by its own rule of the faction, and hasBeenAttacked then lets the attacker
    /// be noticed outside the cone.
    /// </summary>
    public void checkShootOrigin(SceneObject attacker)
    {
        if (onSpotted || !checkCharacterFaction(attacker, damageReceived: true)) return;
        addEnemy(attacker);
        if (factionManager) factionManager.addDetectedEnemyFromFaction(attacker);
        hasBeenAttacked = true;
    }

    /// <summary>
    /// enemyDetected must not alter notEnemies, which is being walked through here; it adds to the
    /// other two lists.
    /// </summary>
    public void checkCharactersAroundAI() => notEnemies.ForEach(enemyDetected);

    /// <summary>The character has come over to this turret's side.</summary>
    public void sendSignalToRemoveCharacterAsTarget(SceneObject character)
    {
        removeEnemy(character);
        // Without this, checkCharacterFaction would go on calling the new ally hostile.
        fullEnemyList.Remove(character);
    }

    /// <summary>
    /// AITurret reads this field too and stops guarding.
    /// </summary>
    public void pauseAI(bool state) => paused = state;
    public void setAIStateToDead() => Enabled = false;
}
