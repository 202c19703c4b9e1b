/*
 * Keeps a list of bodies and, on each physics step, pushes them along the forward axis of
 * forceDirection. addNewObject fills the list; removeObject, removeAllObjects and disabling the
 * component empty it. Players, vehicles and other objects each have their own amount and mode, and
 * a player in the air can be pushed through the glider instead. Entries with a windOnObjectState
 * also receive wind values when they enter and, if updateWindDirectionOnUpdate is set, during the
 * steps. What registration switches on in a glider or a sail, release switches off again.
 */
namespace Zelmar;

/// <summary>A wind, a blower or a current: it pushes whoever was registered, and fills sails. A trigger tells it who comes and
/// goes.</summary>
public class addForceToObjectSystem : Component
{
    /// <summary>
    /// One registered thing. mainObject is its identity: duplicates and removals are matched by it.
    /// </summary>
    public class rigidbodyInfo
    {
        public string Name = "";
        public bool isPlayer, isVehicle;
        /// <summary>The vehicle, where one of its parts came in.</summary>
        public SceneObject mainObject;
        public Body mainRigidbody;
        public externalControllerBehavior mainExternalControllerBehavior;
        public windOnObjectState mainWindOnObjectState;
        public bool applyWindOnObject, ignoreForcesOnVehicleIfWindActive;
    }

    // ---- characters
    public bool affectToPlayerOnlyOnAIr;
    /// <summary>In the air the glider takes the force, and nothing else.</summary>
    public bool affectOnlyOnParagliderActive;
    public float forceAmountOnParaglider;
    public float forceAmountCharacters, forceAmountRegularObjects, forceAmountVehicles;
    public ForceMode forceModeCharacters, forceModeRegularObjects, forceModeVehicles;

    // ---- who is registered
    public bool addForceInUpdate;
    public bool checkPlayerEnabled = true;
    public string playerTag = "Player";
    /// <summary>The whole vehicle, for any of its parts.</summary>
    public bool checkVehiclesEnabled;
    public bool useLayerToCheck;
    public LayerMask layerToCheck;

    // ---- sails
    public bool checkWindObjectStateEnabled;
    public bool ignoreForcesOnVehicleIfWindActive;
    public Transform windDirectionTransform;
    public float windForce;
    public bool updateWindDirectionOnUpdate;

    public List<rigidbodyInfo> rigidbodyInfoList = new();
    public bool objectsDetected;
    /// <summary>
    /// Holds back the pushes and the sail refresh of the physics step; things can still be
    /// registered and removed meanwhile.
    /// </summary>
    public bool pauseUpdateForces;
    public Transform forceDirection;
    public Vector3 forceDirectionForward;

    // ---- who comes and goes

    bool isWanted(SceneObject thing) => thing && (!useLayerToCheck || layerToCheck.Has(thing.Layer));

    /// <summary>
    /// The assignment is also the answer: a vehicle that was found counts as true. With
    /// checkVehiclesEnabled off, vehicle is null and the part is treated as an object of its own.
    /// </summary>
    bool isOfVehicle(SceneObject thing, out SceneObject vehicle) => vehicle = checkVehiclesEnabled ? applyDamage.getVehicle(thing) : null;

    public void addNewObject(SceneObject newObject)
    {
        // The layer test looks at the part that came in, not at its vehicle. The tag matters only
        // while checkPlayerEnabled is off.
        if (!isWanted(newObject) || !checkPlayerEnabled && newObject.Tag == playerTag) return;
        var isVehicle = isOfVehicle(newObject, out var vehicle);
        var thing = isVehicle ? vehicle : newObject;
        var body = thing.GetComponent<Body>();
        // Several parts of one vehicle lead to the same object, so only the first registers it. A
        // second entry would push it twice per step.
        if (!body || rigidbodyInfoList.Exists(info => info.mainObject == thing)) return;

        var info = new rigidbodyInfo
        {
            Name = thing.Name, mainObject = thing, mainRigidbody = body, isVehicle = isVehicle, isPlayer = thing.Tag == playerTag,
        };
        if (info.isPlayer && thing.GetComponent<playerComponentsManager>() is var hub && hub && hub.mainParagliderSystem)
        {
            info.mainExternalControllerBehavior = hub.mainParagliderSystem;
            hub.mainParagliderSystem.setExternalForceActiveState(true);
        }
        if (checkWindObjectStateEnabled && thing.GetComponent<windOnObjectState>() is var sail && sail)
        {
            info.mainWindOnObjectState = sail;
            info.applyWindOnObject = true;
            // A vehicle with a sail can be left to the wind alone: OnPhysicsStep then skips its
            // direct push but still refreshes the sail.
            info.ignoreForcesOnVehicleIfWindActive = isVehicle && ignoreForcesOnVehicleIfWindActive;
            sail.setWindDetectedState(true);
            fillSail(info);
        }
        rigidbodyInfoList.Add(info);
        objectsDetected = true;
    }

    public void removeObject(SceneObject objectToRemove)
    {
        if (!isWanted(objectToRemove)) return;
        var thing = isOfVehicle(objectToRemove, out var vehicle) ? vehicle : objectToRemove;
        forgetDestroyed();
        if (rigidbodyInfoList.Find(info => info.mainObject == thing) is { } found) release(found);
    }

    public void removeAllObjects()
    {
        forgetDestroyed();
        // Goes through a copy, because release removes from the list and a foreach over the list
        // itself would throw.
        foreach (var info in rigidbodyInfoList.ToArray()) release(info);
    }

    void forgetDestroyed()
    {
        // An entry is dropped when either its object or its body is gone. The flag is then worked
        // out anew, since the physics step relies on it to return early.
        rigidbodyInfoList.RemoveAll(static info => !info.mainObject || !info.mainRigidbody);
        objectsDetected = rigidbodyInfoList.Count > 0;
    }

    void release(rigidbodyInfo info)
    {
        // the glider counts the zones that it is in
        if (info.mainExternalControllerBehavior) info.mainExternalControllerBehavior.setExternalForceActiveState(false);
        if (info.applyWindOnObject)
        {
            info.mainWindOnObjectState.setWindDetectedState(false);
            info.mainWindOnObjectState.setWindDirectionValues(Vector3.Zero);
            info.mainWindOnObjectState.setWindForceValue(0);
        }
        rigidbodyInfoList.Remove(info);
        objectsDetected = rigidbodyInfoList.Count > 0;
    }

    /// <summary>
    /// Disabling counts as everybody leaving, so gliders and sails do not go on as if they were
    /// still in the zone.
    /// </summary>
    protected override void OnDisable() => removeAllObjects();

    // ---- the push

    public void setPauseUpdateForcesState(bool state) => pauseUpdateForces = state;
    public void setWindForceValue(float newValue) => windForce = newValue;

    public void setWindDetectedStateOnAllObjects(bool state)
    {
        if (!updateWindDirectionOnUpdate) return;
        foreach (var info in rigidbodyInfoList)
            if (info.mainRigidbody && info.applyWindOnObject) info.mainWindOnObjectState.setWindDetectedState(state);
    }

    /// <summary>In physics steps, so that a push is as strong at any frame rate.</summary>
    protected override void OnPhysicsStep()
    {
        if (!addForceInUpdate || pauseUpdateForces || !objectsDetected) return;
        // Read once per step, so all entries get the same direction and a turned forceDirection
        // counts from the next step. It must be assigned as soon as addForceInUpdate is on and
        // something is registered.
        forceDirectionForward = forceDirection.Forward;
        foreach (var info in rigidbodyInfoList)
        {
            // A body destroyed since the last removal is still listed, as this loop must not
            // change the list.
            if (!info.mainRigidbody) continue;
            if (info.isPlayer) pushPlayer(info);
            else if (!info.isVehicle) push(info, forceAmountRegularObjects, forceModeRegularObjects);
            else if (!info.ignoreForcesOnVehicleIfWindActive) push(info, forceAmountVehicles, forceModeVehicles);
            if (updateWindDirectionOnUpdate && info.applyWindOnObject) fillSail(info);
        }
    }

    void push(rigidbodyInfo info, float amount, ForceMode mode) => info.mainRigidbody.AddForce(forceDirectionForward * amount, mode);

    void pushPlayer(rigidbodyInfo info)
    {
        var glider = info.mainExternalControllerBehavior;
        // Only the glider can tell whether the character is on the ground, so under this option a
        // player without one is not pushed. The check also ensures that glider exists for the call
        // below.
        if (affectToPlayerOnlyOnAIr && (!glider || glider.isCharacterOnGround())) return;
        // affectOnlyOnParagliderActive has an effect only together with affectToPlayerOnlyOnAIr;
        // otherwise the body takes the character force.
        if (affectToPlayerOnlyOnAIr && affectOnlyOnParagliderActive)
            glider.updateExternalForceActiveState(forceDirectionForward, forceAmountOnParaglider);
        else push(info, forceAmountCharacters, forceModeCharacters);
    }

    void fillSail(rigidbodyInfo info)
    {
        // Without a windDirectionTransform the sail gets a zero direction, while windForce is
        // still passed on.
        info.mainWindOnObjectState.setWindDirectionValues(windDirectionTransform ? windDirectionTransform.Forward : Vector3.Zero);
        info.mainWindOnObjectState.setWindForceValue(windForce);
    }
}
