namespace Zelmar;

/// <summary>The trigger on a fist, a foot or a blade. Its owner says when it is sharp and what a hit is worth.</summary>
public class hitCombat : Component
{
    public float hitDamage = 5;
    public float damageMultiplier = 1;
    public bool configureDamageAsConstant;
    public bool ignoreShield;
    /// <summary>Its victim reels even while its reactions are not active.</summary>
    public bool canActivateReactionSystemTemporally;
    public int damageReactionID = -1;
    public int damageTypeID = -1;
    public bool damageCanBeBlocked = true;

    // ---- what counts
    public LayerMask layerMask;
    public bool checkTriggerSurfaces;
    public bool useIgnoreTags;
    public List<string> tagsToIgnoreList = ["enemy"];
    /// <summary>Stays sharp after a hit, and hits each character or vehicle once.</summary>
    public bool storeDetectedObjectOnList;
    public bool ignoreDetectedObjectsOnList;

    // ---- reports to the owner
    public bool sendMessageOnDamageDetected = true;
    public string messageOnDamageDetectedName = "setDamageDetectedOnTriggerById";
    public bool useCustomObjectToSendMessage;
    public SceneObject customObjectToSendMessage;
    public bool sendMessageOnSurfaceWithNoDamageDetected;
    public string messageOnSurfaceWithNoDamageDetectedName = "setNoDamageDetectedOnTriggerById";
    public int triggerId;
    public EventList eventOnDetectSurfaceStateActive = new();

    // ---- force
    public float addForceMultiplier;
    public ForceMode forceMode = ForceMode.Impulse;
    public bool applyImpactForceToVehicles = true;
    public float impactForceToVehiclesMultiplier = 0.2f;
    public bool usePushCharacter;
    public string pushCharacterFunctionName = "pushCharacter";
    /// <summary>Counts for a single contact.</summary>
    public Vector3 customForceDirection;
    public float customForceAmount;
    public float customForceToVehiclesMultiplier;

    public bool showDebugPrint;

    public SceneObject currentPlayer;
    public Collider mainCollider;
    public BoxCollider mainBoxCollider;
    public SphereCollider mainSphereCollider;

    // ---- the present window
    public bool currentlyEnabled;
    public int currentCombatTypeIndex, currentAttackIndex;
    public bool damageAppliedInLastAttack;
    public bool detectSurfaceStateActive;
    public bool useCastAllDamageDetection;
    public bool pushCharacterOnce;
    public bool ignoreForcesToApplyOnAttackActive;
    public List<SceneObject> detectedObjectList = new();
    public SceneObject lastSurfaceDetected;
    public SceneObject currentObjectToSendMessage;
    public Body objectToDamageRigidbody;

    Transform owner => currentPlayer ? currentPlayer.Transform : Transform;

    /// <summary>A copy of a trigger has its owner already, but physics doesn't know yet that the two ignore each other.</summary>
    protected override void OnStart() => getOwner(currentPlayer);

    protected override void OnTriggerEnter(Collider other) => checkTriggerInfo(other, isEnter: true);

    public void getOwner(SceneObject ownerObject)
    {
        currentPlayer = ownerObject;
        var ownerCollider = ownerObject && !ownerObject.IsTemplate ? ownerObject.GetComponent<Collider>() : null;
        if (getMainCollider() && ownerCollider) Physics.IgnoreCollision(ownerCollider, mainCollider);
    }

    /// <summary>Opens or closes a window in which it hurts.</summary>
    public void setCurrentState(bool value)
    {
        currentlyEnabled = value;
        damageAppliedInLastAttack = false;
        if (storeDetectedObjectOnList) detectedObjectList.Clear();
        if (!value) pushCharacterOnce = ignoreForcesToApplyOnAttackActive = false;
    }

    /// <summary>With true, hits what is inside already.</summary>
    public void setUseCastAllDamageDetectionState(bool state)
    {
        useCastAllDamageDetection = state;
        if (!state) return;

        var inside =
            mainSphereCollider ? Physics.OverlapSphere(Transform.Position, mainSphereCollider.Radius, layerMask) :
            mainBoxCollider ? Physics.OverlapBox(Transform.Position, mainBoxCollider.Size, Transform.Rotation, layerMask) :
            [];
        foreach (var collider in inside)
            if (collider && (!collider.IsTrigger || checkTriggerSurfaces)) checkTriggerInfo(collider, isEnter: true);
        useCastAllDamageDetection = false;
    }

    // ---- one contact

    public void checkTriggerInfo(Collider collider, bool isEnter)
    {
        if (currentlyEnabled && isEnter && !isOwnerFrozen) checkObjectDetected(collider.SceneObject, collider.IsTrigger);
    }

    /// <summary>Somebody frozen in the middle of a blow still moves his fist a little. Whoever walks into it isn't hit.</summary>
    bool isOwnerFrozen
    {
        get
        {
            var body = owner.GetComponent<playerController>();
            return body && body.usedByAI && !body.canMoveAI;
        }
    }

    /// <summary>Whether it is something that this trigger hits at all.</summary>
    public bool checkObjectDetection(SceneObject touched, bool isTrigger)
    {
        if (useIgnoreTags && tagsToIgnoreList.Contains(touched.Tag)) return false;
        if (!layerMask.Has(touched.Layer) || touched == currentPlayer) return false;
        if (isTrigger && !checkTriggerSurfaces) return false;

        // a fist starts inside its own forearm, and whoever is spared by his tag is spared with all his bones, which have other tags
        var victim = applyDamage.getCharacterOrVehicle(touched);
        return !victim || victim != currentPlayer && !(useIgnoreTags && tagsToIgnoreList.Contains(victim.Tag));
    }

    /// <summary>
    /// Deals with a contact from start to end, even while the trigger isn't sharp: a thrown weapon looks for its victims by itself.
    /// </summary>
    public void checkObjectDetected(SceneObject touched, bool isTrigger)
    {
        if (showDebugPrint) Log.Write($"possible object to process {touched.Name}");
        if (!checkObjectDetection(touched, isTrigger)) return;
        var victim = applyDamage.getCharacterOrVehicle(touched);
        if (storeDetectedObjectOnList && !addToList(touched, victim)) return;

        lastSurfaceDetected = touched;
        if (showDebugPrint) Log.Write($"current object to process {touched.Name}");

        // read before the damage: whoever hears of it may end the attack, and that clears these settings
        var pushes = usePushCharacter || pushCharacterOnce;
        var addsForce = !ignoreForcesToApplyOnAttackActive;
        activateDamage(touched);
        if (pushes) pushOver(touched, victim);
        if (addsForce) addForce(touched);

        if (!detectSurfaceStateActive) return;
        eventOnDetectSurfaceStateActive.Invoke();
        detectSurfaceStateActive = false;
    }

    /// <summary>False for a victim that has been hit already.</summary>
    bool addToList(SceneObject touched, SceneObject victim)
    {
        if (!victim || !detectedObjectList.Contains(victim))
        {
            detectedObjectList.Add(victim ? victim : touched);
            return true;
        }

        if (showDebugPrint && !ignoreDetectedObjectsOnList) Log.Write($"already detected {victim.Name}");
        return ignoreDetectedObjectsOnList;
    }

    public void activateDamage(SceneObject touched)
    {
        var damage = getLastDamageApplied();
        var damaged = applyDamage.checkCanBeDamaged(SceneObject, touched, damage, -Transform.Forward, Transform.Position, currentPlayer,
            configureDamageAsConstant, searchClosestWeakSpot: true, ignoreShield, ignoreDamageInScreen: false, damageCanBeBlocked,
            canActivateReactionSystemTemporally, damageReactionID, damageTypeID);

        if (!damaged)
        {
            if (sendMessageOnSurfaceWithNoDamageDetected) report(messageOnSurfaceWithNoDamageDetectedName, touched);
            return;
        }

        if (!storeDetectedObjectOnList) currentlyEnabled = false;
        damageAppliedInLastAttack = true;
        if (showDebugPrint) Log.Write($"Object detected {touched.Name} {touched == SceneObject} damage: {damage}");
        if (sendMessageOnDamageDetected) report(messageOnDamageDetectedName, triggerId);
    }

    void report(string message, object argument)
    {
        currentObjectToSendMessage = useCustomObjectToSendMessage ? customObjectToSendMessage : currentPlayer;
        if (currentObjectToSendMessage) currentObjectToSendMessage.SendMessage(message, argument);
    }

    void pushOver(SceneObject touched, SceneObject victim)
    {
        if (!victim) return;
        if (showDebugPrint) Log.Write($"Use push character on {touched.Name}");
        victim.SendMessage(pushCharacterFunctionName, owner.Forward);
        pushCharacterOnce = false;
    }

    void addForce(SceneObject touched)
    {
        objectToDamageRigidbody = touched.GetComponent<Body>();

        var direction = customForceDirection != Vector3.Zero ? customForceDirection : owner.Up + owner.Forward;
        customForceDirection = Vector3.Zero;
        var amount = customForceAmount != 0 ? customForceAmount : addForceMultiplier;
        if (amount == 0) return;

        if (applyImpactForceToVehicles)
        {
            objectToDamageRigidbody = applyDamage.applyForce(touched);
            if (objectToDamageRigidbody && applyDamage.isVehicle(touched))
                amount *= customForceToVehiclesMultiplier != 0 ? customForceToVehiclesMultiplier : impactForceToVehiclesMultiplier;
        }
        else if (!applyDamage.canApplyForce(touched))
        {
            return;
        }

        if (objectToDamageRigidbody) objectToDamageRigidbody.AddForce(direction * amount * objectToDamageRigidbody.Mass, forceMode);
    }

    // ---- shape

    public void assignMainCollider()
    {
        if (!mainCollider) mainCollider = GetComponent<Collider>();
    }

    public Collider getMainCollider()
    {
        assignMainCollider();
        return mainCollider;
    }

    public void setMainColliderEnabledState(bool state)
    {
        if (mainCollider) mainCollider.Enabled = state;
    }

    public void setNewSphereColliderTriggerRadius(float newRadius)
    {
        if (mainSphereCollider) mainSphereCollider.Radius = newRadius;
    }

    public void setNewBoxColliderTriggerSize(Vector3 newSize)
    {
        if (mainBoxCollider) mainBoxCollider.Size = newSize;
    }

    // ---- what the owner sets

    public void setNewHitDamage(float newValue) => hitDamage = newValue;
    public void setCurrentExtraDamageValue(float newValue) => damageMultiplier = newValue > 0 ? newValue : 1;
    public float getLastDamageApplied() => hitDamage * damageMultiplier;
    public bool getDamageAppliedInLastAttackState() => damageAppliedInLastAttack;
    public void setConfigureDamageAsConstant(bool state) => configureDamageAsConstant = state;
    public void setCanActivateReactionSystemTemporallyState(bool state) => canActivateReactionSystemTemporally = state;
    public void setNewDamageReactionID(int newValue) => damageReactionID = newValue;
    public void setNewDamageTypeID(int newValue) => damageTypeID = newValue;

    public void setCustomDamageCanBeBlockedState(bool state)
    {
        damageCanBeBlocked = state;
        if (showDebugPrint) Log.Write($"setting can be blocked state {state}");
    }

    /// <summary>The list belongs to whoever gave it. So null replaces it, and doesn't clear it.</summary>
    public void setCustomTagsToIgnore(List<string> newTags)
    {
        useIgnoreTags = newTags != null;
        tagsToIgnoreList = newTags ?? [];
    }

    public void setCustomLayerMask(int newMask) => layerMask = newMask;
    public void setIgnoreDetectedObjectsOnListState(bool state) => ignoreDetectedObjectsOnList = state;

    public void setTriggerId(int newId) => triggerId = newId;
    public void setTriggerIdOnEditor(int newId) => setTriggerId(newId);
    public void setCustomObjectToSendMessage(SceneObject receiver) => customObjectToSendMessage = receiver;
    public void setSendMessageOnDamageDetectedState(bool state) => sendMessageOnDamageDetected = state;

    public void setCurrentAttackInfoIndex(int combatTypeIndex, int attackIndex)
    {
        currentCombatTypeIndex = combatTypeIndex;
        currentAttackIndex = attackIndex;
    }

    public void setUsePushCharacterState(bool state) => usePushCharacter = state;
    public void activePushCharacterOnce() => pushCharacterOnce = true;
    public void deactivatePushCHaracterOnce() => pushCharacterOnce = false;

    public void setCustomForceDirection(Vector3 direction) => customForceDirection = direction;
    public void setCustomForceAmount(float amount) => customForceAmount = amount;
    public void setCustomForceToVehiclesMultiplier(float factor) => customForceToVehiclesMultiplier = factor;
    public void setAddForceMultiplierValue(float amount) => addForceMultiplier = amount;
    public void setIgnoreForcesToApplyOnAttackActiveState(bool state) => ignoreForcesToApplyOnAttackActive = state;

    public SceneObject getLastSurfaceDetected() => lastSurfaceDetected;
    public void setLastSurfaceDetected(SceneObject surface) => lastSurfaceDetected = surface;
    public void setDetectSurfaceStateActive(bool state) => detectSurfaceStateActive = state;
    public bool isDetectSurfaceStateActive() => detectSurfaceStateActive;
}
