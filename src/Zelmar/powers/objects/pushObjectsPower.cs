namespace Zelmar;

/// <summary>Pushes away everything in a sphere.</summary>
public class pushObjectsPower : aimedPower
{
    public Transform pushObjectsCenter;
    /// <summary>Otherwise the sphere reaches back to the character.</summary>
    public bool useCustomPushCenterDistance;
    public float pushCenterDistance;
    public List<string> ignoreTagList = [];
    public bool checkIfObjectInFrontOfPlayer;
    public bool searchForObjectsOnUpdate;
    public bool applyForceToFoundObjectsOnlyOnce;

    public bool pushObjectsFromCenterPosition;
    public Transform centerPosition;
    public bool pushObjectsFromPlayerForwardDirection;
    public float forceToApply = 4000;
    public ForceMode forceMode;
    public bool canApplyForceToVehicles = true;
    public float applyForceToVehiclesMultiplier = 0.2f;
    public bool checkRagdollsDetected;
    public float ragdollMultiplierForce = 1;
    public bool useMessageToPushCharactersFound = true;
    public string messageNameToSend = "pushCharacter";
    /// <summary>The length of the direction that the message carries.</summary>
    public float messageForce = 1;

    public bool applyDamageOnFoundObjects;
    public float damageToApply;
    public bool ignoreShield;
    public bool canActivateReactionSystemTemporally;
    public int damageReactionID = -1;
    public int damageTypeID = -1;

    public bool useRemoteEventOnObjectsFound;
    public List<string> remoteEventNameList = [];
    public bool callRemoteEventsBeforeApplyingForce;

    public SceneObject playerGameObject;
    /// <summary>On a weapon, the character is whoever holds it.</summary>
    public playerWeaponSystem mainPlayerWeaponSystem;

    public bool useOfPowerPaused;

    readonly HashSet<Body> vehiclesRigidbodyFoundList = [];
    readonly HashSet<SceneObject> gameObjectsFoundList = [];

    public void cleanGameObjectFoundList() => gameObjectsFoundList.Clear();
    public void setUseRemoteEventOnObjectsFoundState(bool state) => useRemoteEventOnObjectsFound = state;
    public void setUseMessageToPushCharactersFoundState(bool state) => useMessageToPushCharactersFound = state;
    public void setUseOfPowerPausedState(bool state) => useOfPowerPaused = state;
    public void setNewPushCenterDistance(float distance) => pushCenterDistance = distance;

    public void setPowerEnabledState(bool state)
    {
        powerEnabled = state;
        if (state) cleanGameObjectFoundList();
    }

    protected override void OnStart()
    {
        if (!useCustomPushCenterDistance && playerGameObject && pushObjectsCenter)
            pushCenterDistance = Vector3.Distance(playerGameObject.Transform.Position, pushObjectsCenter.Position);
    }

    protected override void OnFrame()
    {
        if (searchForObjectsOnUpdate) activatePower();
    }

    public void activatePower()
    {
        if (useOfPowerPaused || !powerEnabled) return;
        if (!playerGameObject && mainPlayerWeaponSystem) findHolder(mainPlayerWeaponSystem.getPlayerWeaponsManger());
        if (!playerGameObject || !pushObjectsCenter) return;

        vehiclesRigidbodyFoundList.Clear();
        showMuzzle();
        foreach (var found in Physics.OverlapSphere(pushObjectsCenter.Position, pushCenterDistance, layer, hitTriggers: false))
            if (found && mayPush(found.SceneObject)) hit(found.SceneObject);
    }

    void findHolder(playerWeaponsManager weapons)
    {
        var hub = weapons ? weapons.GetComponent<playerComponentsManager>() : null;
        if (!hub) return;
        playerGameObject = hub.SceneObject;
        powersManager = hub.mainOtherPowers;
        mainCameraTransform = weapons.getMainCameraTransform();
    }

    bool mayPush(SceneObject thing)
    {
        if (applyForceToFoundObjectsOnlyOnce && !gameObjectsFoundList.Add(thing)) return false;
        if (ignoreTagList.Contains(thing.Tag) || thing == playerGameObject) return false;
        var player = playerGameObject.Transform;
        return !checkIfObjectInFrontOfPlayer || Vector3.Dot(player.Forward, thing.Transform.Position - player.Position) >= 0;
    }

    void hit(SceneObject thing)
    {
        if (useMessageToPushCharactersFound) thing.SendMessage(messageNameToSend, directionAt(thing.Transform.Position) * messageForce);
        if (applyDamageOnFoundObjects)
            applyDamage.checkHealth(playerGameObject, thing, damageToApply, playerGameObject.Transform.Forward, Transform.Position,
                playerGameObject, damageConstant: false, searchClosestWeakSpot: true, ignoreShield, ignoreDamageInScreen: false,
                canActivateReactionSystemTemporally, damageReactionID, damageTypeID);

        var body = canApplyForceToVehicles ? applyDamage.applyForce(thing)
            : applyDamage.canApplyForce(thing) ? thing.GetComponent<Body>() : null;
        if (!body) return;
        var force = forceToApply;
        if (canApplyForceToVehicles)
        {
            var isVehicle = applyDamage.isVehicle(thing);
            if (isVehicle && !vehiclesRigidbodyFoundList.Add(body)) return;
            if (isVehicle) force *= applyForceToVehiclesMultiplier;
            if (checkRagdollsDetected && applyDamage.isRagdollActive(thing)) force *= ragdollMultiplierForce;
        }

        if (callRemoteEventsBeforeApplyingForce) callRemoteEvents(body.SceneObject);
        body.AddForce(directionAt(body.Transform.Position) * force * body.Mass, forceMode);
        if (!callRemoteEventsBeforeApplyingForce) callRemoteEvents(body.SceneObject);
    }

    Vector3 directionAt(Vector3 position) =>
        pushObjectsFromCenterPosition ? (position - centerPosition.Position).Normalized
        : pushObjectsFromPlayerForwardDirection ? playerGameObject.Transform.Forward
        : mainCameraTransform ? mainCameraTransform.Forward : Vector3.Zero;

    void callRemoteEvents(SceneObject thing)
    {
        if (useRemoteEventOnObjectsFound) ZLM_Utils.activateRemoteEvents(remoteEventNameList, thing);
    }
}
