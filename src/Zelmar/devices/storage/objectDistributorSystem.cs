/*
 * Hands out one object per request and locks itself until that object is gone. spawnObject starts
 * open, which makes the object and waits; close follows either when the object vanishes or is
 * switched off, or when OnTriggerExit sees it leave. Both ways share flap, which is stopped before
 * a new routine starts. objectSpawned refuses further requests in between, and mainCollider stays
 * off until close finds units left.
 */
namespace Zelmar;

/// <summary>A dispenser: it hands out one thing at a time, and is ready again when that has been taken.</summary>
public class objectDistributorSystem : Component
{
    public bool distributorEnabled = true;
    public SceneObject objectToSpawn;
    public bool useSpawnLimit;
    public int spawnLimit, currentUnitsAmount;
    public bool useUnitsText;
    public WorldText unitsText;
    public Transform positionToSpawn;
    /// <summary>It opens and closes with the same clip.</summary>
    public string animationName = "";

    public EventList eventOnOpenDistributor = new(), eventOnCloseDistributor = new(), eventOnEmptyUnits = new();
    public bool useEventOnObjectInstatiated;
    public eventParameters.eventToCallWithGameObject evenOnObjectInstantiated = new();

    public SceneObject currentObjectSpawned;
    public bool objectSpawned;
    public ClipPlayer mainAnimation;
    /// <summary>Where one uses it.</summary>
    public Collider mainCollider;
    public electronicDevice electronicDeviceManager;
    public SceneObject currentPlayer;
    public usingDevicesSystem usingDevicesManager;

    Routine flap;

    protected override void OnStart()
    {
        if (useSpawnLimit) currentUnitsAmount = spawnLimit;
        else if (unitsText) unitsText.SceneObject.SetActive(false);
        showUnits();
    }

    void showUnits()
    {
        if (useSpawnLimit && useUnitsText) unitsText.Text = currentUnitsAmount.ToString();
    }

    public void spawnObject()
    {
        if (!distributorEnabled || objectSpawned || useSpawnLimit && currentUnitsAmount <= 0) return;
        // The unit is taken on request, not on pickup: with a limit of 1 it drops to 0 here, and
        // close later reports the distributor empty.
        if (useSpawnLimit) currentUnitsAmount--;
        showUnits();
        stopDistributorCoroutine();
        flap = StartRoutine(open());
    }

    public void stopDistributorCoroutine() => StopRoutine(flap);

    IEnumerator open()
    {
        objectSpawned = true;
        removeDeviceFromList();
        mainCollider.Enabled = false;
        eventOnOpenDistributor.Invoke();
        currentObjectSpawned = SceneObject.Instantiate(objectToSpawn, positionToSpawn.Position, positionToSpawn.Rotation);
        yield return Wait.Seconds(0.01f);
        if (useEventOnObjectInstatiated) evenOnObjectInstantiated.Invoke(currentObjectSpawned);
        // a thing that is switched off where it lies never leaves the trigger, so its end is waited for here
        yield return Wait.While(() => currentObjectSpawned && currentObjectSpawned.ActiveInHierarchy);
        yield return close();
    }

    protected override void OnTriggerExit(Collider other)
    {
        // Only a collider on the handed out object itself counts, not one on a child. Once open
        // has gone over to close by itself, objectSpawned is false and a late exit is ignored.
        if (!objectSpawned || other.SceneObject != currentObjectSpawned) return;
        // open is still waiting for the object to vanish; left running, it would close a second
        // time.
        stopDistributorCoroutine();
        flap = StartRoutine(close());
    }

    IEnumerator close()
    {
        objectSpawned = false;
        currentObjectSpawned = null;
        eventOnCloseDistributor.Invoke();
        yield return Wait.While(() => mainAnimation && mainAnimation.IsPlaying(animationName));
        // Judged after the clip has ended. An empty distributor keeps its collider off and leaves
        // the player's device list.
        var isEmpty = useSpawnLimit && currentUnitsAmount <= 0;
        mainCollider.Enabled = !isEmpty;
        if (!isEmpty) yield break;
        eventOnEmptyUnits.Invoke();
        removeDeviceFromList();
    }

    public void removeDeviceFromList()
    {
        currentPlayer = electronicDeviceManager ? electronicDeviceManager.getCurrentPlayer() : null;
        // A player is found only through electronicDeviceManager, so that is set once this line is
        // passed.
        if (!currentPlayer) return;
        usingDevicesManager = currentPlayer.GetComponent<usingDevicesSystem>();
        if (usingDevicesManager) usingDevicesManager.removeDeviceFromListExternalCall(electronicDeviceManager.SceneObject);
    }
}
