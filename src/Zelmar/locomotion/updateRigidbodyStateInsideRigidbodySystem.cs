namespace Zelmar;

/// <summary>
/// Carries who and what stands inside its trigger along with a moving platform, boat or train. Characters keep walking
/// on it freely.
/// </summary>
public class updateRigidbodyStateInsideRigidbodySystem : Component
{
    public bool detectObjectsEnabled = true;
    public LayerMask layerMask;
    /// <summary>Tags that are carried too, on whatever layer.</summary>
    public bool useTagList;
    public List<string> tagList = new();

    public bool useEventsOnAddObject;
    public eventParameters.eventToCallWithGameObject eventOnAddObject = new();
    public bool useEventOnRemoveObject;
    public eventParameters.eventToCallWithGameObject eventOnRemoveObject = new();

    public Body mainRigidbody;
    /// <summary>Loose things hang below it while they are carried. It must not be stretched.</summary>
    public Transform mainParent;
    public Transform mainTransform;
    public bool showDebugPrint;

    /// <summary>Who is aboard; both lists in the same order.</summary>
    public List<SceneObject> gameObjectList = new();
    public List<rigidbodyInfo> rigidbodyInfoList = new();
    public bool objectsOnList;

    Vector3 lastPosition;
    Vector3 lastEulerAngles;

    public class rigidbodyInfo
    {
        public SceneObject mainObject;
        public Body mainRigidbody;
        public bool isPlayer;
        public playerController mainPlayerController;
    }

    protected override void OnStart()
    {
        if (!mainTransform) mainTransform = Transform;
        if (!mainRigidbody) mainRigidbody = GetComponent<Body>();
        storePose();
    }

    void storePose()
    {
        lastPosition = mainTransform.Position;
        lastEulerAngles = mainTransform.EulerAngles;
    }

    // ---- on board and off

    protected override void OnTriggerEnter(Collider other)
    {
        if (!detectObjectsEnabled || !other || other.IsTrigger) return;
        var part = other.SceneObject;
        if (layerMask.Has(part.Layer) || useTagList && tagList.Contains(part.Tag)) add(wholeOf(part));
    }

    /// <summary>A car stands here on its wheels, and is carried by its body.</summary>
    static SceneObject wholeOf(SceneObject part) => applyDamage.getVehicle(part) is var vehicle && vehicle ? vehicle : part;

    /// <summary>Somebody may take up what lies here, or put down what he brought.</summary>
    protected override void OnTriggerStay(Collider other)
    {
        var thing = rigidbodyInfoList.Find(info => !info.isPlayer && info.mainObject == other.SceneObject)?.mainRigidbody;
        if (thing && thing.Transform.Parent != mainParent) remove(thing.SceneObject);
        OnTriggerEnter(other);
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (detectObjectsEnabled) remove(wholeOf(other.SceneObject));
    }

    void add(SceneObject thing)
    {
        if (gameObjectList.Contains(thing)) return;
        var hub = thing.GetComponent<playerComponentsManager>();
        var character = hub ? hub.getPlayerController() : null;
        var body = character ? character.getRigidbody() : thing.GetComponent<Body>();
        if (!body || isPart(thing)) return;

        if (character)
        {
            character.setUpdatePlayerCameraPositionOnFixedUpdateActiveState(true);
            character.setMovingInsideVehicleState(true);
            character.carrier = this;
            var view = hub.getPlayerCamera();
            if (view)
            {
                view.Transform.SetParent(mainParent);
                view.useSmoothCameraFollow = true;
            }
        }
        else hang(body, mainParent);

        if (rigidbodyInfoList.Count == 0) storePose(); // nobody has looked at it for a while
        rigidbodyInfoList.Add(new() { mainObject = thing, mainRigidbody = body, isPlayer = character, mainPlayerController = character });
        gameObjectList.Add(thing);
        checkNullObjects();
        if (useEventsOnAddObject) eventOnAddObject.Invoke(body.SceneObject);
        Log.WriteIf(showDebugPrint, $"adding rigidbody to the list: {thing.Name}");
    }

    void remove(SceneObject thing)
    {
        var index = rigidbodyInfoList.FindIndex(info => info.mainObject == thing);
        if (index < 0) return;
        var info = rigidbodyInfoList[index];
        rigidbodyInfoList.RemoveAt(index);
        gameObjectList.RemoveAt(index);
        checkNullObjects();

        if (info.isPlayer) letGo(info.mainPlayerController);
        else if (info.mainRigidbody && info.mainRigidbody.Transform.Parent == mainParent) hang(info.mainRigidbody, null);
        if (useEventOnRemoveObject) eventOnRemoveObject.Invoke(thing);
        Log.WriteIf(showDebugPrint, $"removing rigidbody from the list: {thing.Name}");
    }

    /// <summary>
    /// The limbs of a ragdoll are no loose things: torn out of it, they would still lie there when the body is long gone.
    /// </summary>
    static bool isPart(SceneObject thing) => applyDamage.isLimb(thing) ||
        thing.Transform.Parent is var above && above && above.GetComponentInParent<Body>();

    static void hang(Body thing, Transform parent)
    {
        if (thing.GetComponent<vehicleHUDManager>() is var vehicle && vehicle) vehicle.setVehicleAndCameraParent(parent);
        else thing.Transform.SetParent(parent);
    }

    void letGo(playerController character)
    {
        if (!character) return;
        character.setUpdatePlayerCameraPositionOnFixedUpdateActiveState(false);
        character.setMovingInsideVehicleState(false);
        if (character.carrier == this) character.carrier = null;
        character.setExtraCharacterVelocity(Vector3.Zero);
        var view = character.getPlayerCameraManager();
        if (!view) return;
        if (view.Transform.Parent == mainParent) view.Transform.SetParent(null); // if not, a car has taken the camera over
        view.setOriginalUseSmoothCameraFollowState();
    }

    public void addGameObject(SceneObject newObject) => OnTriggerEnter(newObject.GetComponent<Collider>());
    public void removeGameObject(SceneObject newObject) => OnTriggerExit(newObject.GetComponent<Collider>());

    public void removeAllObjects()
    {
        foreach (var thing in gameObjectList.ToArray()) remove(thing);
    }

    public bool checkIfObjectOnList(SceneObject objectToCheck) => gameObjectList.Contains(objectToCheck);

    /// <summary>Forgets what has been destroyed on board.</summary>
    public void checkNullObjects()
    {
        for (var i = rigidbodyInfoList.Count - 1; i >= 0; i--)
        {
            if (rigidbodyInfoList[i].mainRigidbody) continue;
            rigidbodyInfoList.RemoveAt(i);
            gameObjectList.RemoveAt(i);
        }
        objectsOnList = rigidbodyInfoList.Count > 0;
    }

    protected override void OnDestroy()
    {
        if (Time.Scale != 0) removeAllObjects();
    }

    // ---- the ride

    /// <summary>What it has moved in this frame; passengers follow at its end.</summary>
    internal Vector3 wayAhead => mainTransform.Position - lastPosition;

    protected override void OnLateFrame()
    {
        if (!objectsOnList) return;
        var way = wayAhead;
        var turn = Maths.DeltaAngle(lastEulerAngles.Y, mainTransform.EulerAngles.Y);
        foreach (var info in rigidbodyInfoList)
        {
            if (!info.mainRigidbody) continue;
            if (info.isPlayer)
            {
                info.mainPlayerController.setMovingInsideVehicleState(way);
                if (turn != 0) info.mainRigidbody.Transform.RotateAround(mainTransform.Position, Vector3.Up, turn);
            }
            else if (mainRigidbody) info.mainRigidbody.AngularVelocity = mainRigidbody.AngularVelocity;
        }
        storePose();
    }
}
