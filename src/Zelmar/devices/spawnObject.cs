/*
 * Instantiates templates at a computed position and keeps track of the results.
 * activateSpawnObject picks the templates and hands each to createObject, which rolls the chance,
 * checks the limit, finds position and rotation, places the copy, stores it and then sends the
 * events. raycastNormal carries the surface found by getPositionToSpawnObject over to place, so
 * the position has to be worked out first. The limit is measured on spawnedObjectList and so takes
 * effect only with storeSpawnedObjects on.
 */
namespace Zelmar;

/// <summary>Makes things when it is asked to: around a point, on the ground below if wanted, and up to a limit.</summary>
public class spawnObject : Component
{
    const float liftOffSurface = 0.1f;

    public bool spawnObjectEnabled = true;
    public bool spawnObjectsOnStart;

    // ---- what
    public SceneObject objectToSpawn;
    public bool spawnAmountOfSameObject;
    public int amountOfSameObjectToSpawn;
    /// <summary>One of each on the list, instead.</summary>
    public bool spawnObjectList;
    public List<SceneObject> objectListToSpawn = new();
    public bool useRandomPossibilityToSpawn;
    /// <summary>Of 100, the chance that one is left out.</summary>
    public float possibilityToSpawn;

    // ---- where
    public Transform spawnPosition;
    public float radiusToSpawn;
    public bool setObjectRotation = true;
    public bool setObjectScale;
    public Vector3 newObjectScale;
    public bool setSpawnedObjectParent;
    public Transform spawnedObjectParent;
    public bool useSpawnReferencePosition;
    public Transform spawnReferencePosition;

    // ---- on the ground below
    public bool useRaycastToSpawnObject;
    public LayerMask layerToSpawnObject;
    public bool useInfiniteRaycastDistance;
    public float raycastDistance;
    public Vector3 raycastSpawnObjectOffset;
    public bool launchRaycastToDownDirection;
    public bool adjustSpawnedObjectToSurfaceNormal;
    public bool ignoreRigidbodiesOnRaycast;

    // ---- how many; only those that are stored count
    public bool storeSpawnedObjects;
    public List<SceneObject> spawnedObjectList = new();
    public bool useSpawnLimitAmount;
    public int spawnLimitAmount;
    public bool checkIfObjectsSpawnedAreDead;
    public EventList eventOnLimitReached = new();
    public EventList eventOnLimitNotReached = new();

    // ---- who hears of it
    public bool sendSpawnedObjectOnEvent;
    public eventParameters.eventToCallWithGameObject eventToSendSPawnedObject = new();
    public bool sendSpawnedObjectOnRemoteEvent;
    public string remoteEventToSendObject;

    /// <summary>
    /// Size of spawnedObjectList at the last checkIfSpawnObjectsListNull; it is recounted there, so
    /// a value written from outside is overwritten.
    /// </summary>
    public int currentNumberOfSpawnObjects;
    public SceneObject lastObjectSpawned;

    /// <summary>
    /// A zero vector means none in both: no surface was found, or no custom position was set and
    /// point is used.
    /// </summary>
    Vector3 raycastNormal, customPositionToSpawn;
    float customPositionOffsetYToSpawn;

    Transform point => spawnPosition ? spawnPosition : spawnPosition = Transform;

    protected override void OnStart()
    {
        if (spawnObjectsOnStart) activateSpawnObject();
    }

    public void activateSpawnObject()
    {
        if (!spawnObjectEnabled) return;
        if (spawnObjectList)
        {
            foreach (var template in objectListToSpawn)
                if (isConfigured(template)) createObject(template);
        }
        else if (isConfigured(objectToSpawn))
        {
            // An amount of 0 or less makes nothing. Each round rolls the chance and checks the
            // limit anew, so 5 wanted with a limit of 3 stored ends with 3.
            for (var left = spawnAmountOfSameObject ? amountOfSameObjectToSpawn : 1; left > 0; left--) createObject(objectToSpawn);
        }
    }

    static bool isConfigured(SceneObject template)
    {
        if (!template)
            Log.Warning("WARNING: There is no any object to spawn configured in the spawn objects component, make sure to apply the " +
                "proper settings to spawn the object.");
        return template;
    }

    public void createObject(SceneObject template)
    {
        // possibilityToSpawn is the chance of being skipped: 0 never exceeds a roll that starts at
        // 0, while 50 drops the object on any roll below 50.
        if (useRandomPossibilityToSpawn && possibilityToSpawn > Chance.Range(0, 101)) return;
        if (useSpawnLimitAmount && isAtLimit()) return;

        var made = SceneObject.Instantiate(template, getPositionToSpawnObject(), getRotationToSpawnObject());
        place(made.Transform);
        if (storeSpawnedObjects) spawnedObjectList.Add(lastObjectSpawned = made);
        // Runs after the copy is stored, so it is counted: with a limit of 3 the third copy
        // already raises eventOnLimitReached. Later requests return above and raise nothing.
        checkEventsOnSpawnLimits();
        if (sendSpawnedObjectOnEvent) eventToSendSPawnedObject.Invoke(made);
        checkRemoteEventsOnObject(made);
        raycastNormal = Vector3.Zero;
    }

    public void checkRemoteEventsOnObject(SceneObject made)
    {
        // Called on the copy's own remoteEventSystem with this spawner as the argument, whereas
        // eventToSendSPawnedObject passes the copy.
        if (sendSpawnedObjectOnRemoteEvent && made.GetComponent<remoteEventSystem>() is var events && events)
            events.callRemoteEventWithGameObject(remoteEventToSendObject, SceneObject);
    }

    // ---- where

    void place(Transform made)
    {
        // The parent comes first because the reference pose and the scale below are local to it.
        // The reference pose replaces the position and rotation the copy was made with.
        if (setSpawnedObjectParent) made.SetParent(spawnedObjectParent);
        if (useSpawnReferencePosition && spawnReferencePosition)
            made.SetLocalPositionAndRotation(spawnReferencePosition.LocalPosition, spawnReferencePosition.LocalRotation);
        if (setObjectScale) made.LocalScale = newObjectScale;
        made.SceneObject.SetActive(true);
        // The cross product of the copy's right and the normal gives a forward that lies in the
        // surface, so the copy stands on it and keeps its heading. On flat ground, right (1,0,0)
        // and normal (0,1,0) give forward (0,0,1).
        if (adjustSpawnedObjectToSurfaceNormal && raycastNormal != Vector3.Zero)
            made.Rotation = Maths.LookRotation(Vector3.Cross(made.Right, raycastNormal), raycastNormal);
    }

    public Quaternion getRotationToSpawnObject() => setObjectRotation ? point.Rotation : Quaternion.Identity;

    public Vector3 getPositionToSpawnObject()
    {
        var position = customPositionToSpawn == Vector3.Zero
            ? point.Position
            : customPositionToSpawn + Vector3.Up * customPositionOffsetYToSpawn;
        if (radiusToSpawn > 0 && Chance.InsideUnitCircle * radiusToSpawn is var spread) position += new Vector3(spread.X, 0, spread.Y);

        raycastNormal = Vector3.Zero;
        if (!useRaycastToSpawnObject || !findsGround(position, out var hit)) return position;
        // Only one body is looked through: the second ray starts 0.001 below the surface that was
        // hit, and whatever it meets counts as ground. If it meets nothing, the position before
        // the raycast is used and raycastNormal stays zero, so no alignment follows.
        var looksThrough = ignoreRigidbodiesOnRaycast && hit.Collider.GetComponent<Body>();
        if (looksThrough && !findsGround(hit.Point - hit.Normal * 0.001f, out hit)) return position;

        raycastNormal = hit.Normal;
        return hit.Point + hit.Normal * liftOffSurface + raycastSpawnObjectOffset;
    }

    bool findsGround(Vector3 from, out RaycastHit hit) => Physics.Raycast(from, launchRaycastToDownDirection ? Vector3.Down : -point.Up,
        out hit, useInfiniteRaycastDistance ? float.PositiveInfinity : raycastDistance, layerToSpawnObject);

    // ---- how many

    bool isAtLimit()
    {
        checkIfSpawnObjectsListNull();
        return currentNumberOfSpawnObjects >= spawnLimitAmount;
    }

    public void checkIfSpawnObjectsListNull()
    {
        // Copies that are gone, and dead ones if checkIfObjectsSpawnedAreDead is on, leave the
        // list, which frees their places under the limit. destroySpawnedObjects no longer reaches
        // a dead one after that.
        spawnedObjectList.RemoveAll(made => !made || checkIfObjectsSpawnedAreDead && applyDamage.checkIfDeadOnObjectChilds(made));
        currentNumberOfSpawnObjects = spawnedObjectList.Count;
    }

    public void checkEventsOnSpawnLimits()
    {
        if (useSpawnLimitAmount) (isAtLimit() ? eventOnLimitReached : eventOnLimitNotReached).Invoke();
    }

    public void removeSpawnedObjectFromList(SceneObject made)
    {
        spawnedObjectList.Remove(made);
        checkIfSpawnObjectsListNull();
    }

    public void destroySpawnedObjects()
    {
        if (!storeSpawnedObjects) return;
        foreach (var made in spawnedObjectList) SceneObject.Destroy(made);
        spawnedObjectList.Clear();
    }

    public SceneObject getLastObjectSpawned() => lastObjectSpawned;
    public void setCustomPositionToSpawn(Vector3 newPosition) => customPositionToSpawn = newPosition;
    public void setCustomPositionOffsetYToSpawn(float newValue) => customPositionOffsetYToSpawn = newValue;
    public void setAmountOfSameObjectToSpawn(int newValue) => amountOfSameObjectToSpawn = newValue;
    public void setSpawnObjectEnabledState(bool state) => spawnObjectEnabled = state;
}
