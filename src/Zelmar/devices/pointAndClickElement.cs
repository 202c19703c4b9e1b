namespace Zelmar;

/// <summary>Something that can be clicked on in the point-and-click mode, and where to stand to use it.</summary>
public class pointAndClickElement : Component
{
    /// <summary>Friends and enemies are followed and attacked; who clicks on a vehicle only walks there.</summary>
    public enum typeOfObject { device, vehicle, friend, enemy }

    public bool elementEnabled = true;
    public typeOfObject elementType;
    /// <summary>The device, or what else the element stands for.</summary>
    public SceneObject objectToUse;
    /// <summary>It keeps its place at <see cref="objectToUse"/>.</summary>
    public bool followObjectToUsePosition;
    /// <summary>It is gone after its use.</summary>
    public bool isPickup;

    // ---- where to stand

    public Transform positionForNavMesh;
    public bool useFrontRearPositionForNavMesh;
    public Transform frontPositionForNavMesh, rearPositionForNavMesh;
    public bool useCustomElementMinDistance;
    public float customElementMinDistance;

    // ---- what the mode's panel shows

    public bool useElementTextInfo;
    public string elementTextInfo = "";
    /// <summary>For an object without device texts.</summary>
    public bool useCustomElementName;
    public string customElementName = "";
    /// <summary>The panel offers a button that ends the use.</summary>
    public bool useOnOffDeviceState;
    public bool disablePanelAfterUse;
    public bool activePanelAfterStopUse;

    public EventList activateElementEvent = new();
    public EventList deactivateElementEvent = new();
    public bool useEventsOnHover;
    public EventList eventOnHoverOn = new();
    public EventList eventOnHoverOff = new();

    /// <summary>What is clicked on.</summary>
    public Collider mainCollider;
    /// <summary>Who counts as standing at it.</summary>
    public LayerMask layerForElements;

    // ---- state

    public bool usingElement;
    public bool hovervingPointAndClickElement;
    public List<playerNavMeshSystem> playerNavMeshSystemList = new();
    public bool elementInstantiated;
    Transform objectToFollow;

    protected override void OnStart()
    {
        if (followObjectToUsePosition && objectToUse) objectToFollow = objectToUse.Transform;
        if (!mainCollider) mainCollider = GetComponent<Collider>();
        elementInstantiated = true;
    }

    protected override void OnFrame()
    {
        if (objectToFollow) Transform.Position = objectToFollow.Position;
    }

    public bool isDevice() => elementType == typeOfObject.device;
    public bool isFriend() => elementType == typeOfObject.friend;
    public bool isEnemy() => elementType == typeOfObject.enemy;
    public bool checkIfRemove() => isPickup;
    public void removeElement() => SceneObject.Destroy(SceneObject);
    public string getPointAndClickElementTextInfo() => elementTextInfo;
    public SceneObject getElementToUse() => objectToUse;

    public Transform getPositionForNavMesh(Vector3 playerPosition)
    {
        if (!useFrontRearPositionForNavMesh) return positionForNavMesh;
        var isInFront = Vector3.Dot(playerPosition - Transform.Position, Transform.Forward) > 0;
        return isInFront ? frontPositionForNavMesh : rearPositionForNavMesh;
    }

    public void setHoveringPointAndClickElementState(bool state)
    {
        hovervingPointAndClickElement = state;
        if (useEventsOnHover) (state ? eventOnHoverOn : eventOnHoverOff).Invoke();
    }

    public void usePointAndClickElement()
    {
        usingElement = !usingElement;
        var happening = usingElement ? activateElementEvent : deactivateElementEvent;
        if (happening.BoundCount > 0) happening.Invoke();
    }

    public void setElementEnabledState(bool state)
    {
        if (!Enabled || !elementInstantiated) return;
        elementEnabled = state;
        if (mainCollider) mainCollider.Enabled = state;
        foreach (var mode in playerNavMeshSystemList)
            if (mode) mode.disablePanelInfo();
    }

    // ---- players who stand at it

    protected override void OnTriggerEnter(Collider other) => checkTriggerInfo(other, isEnter: true);
    protected override void OnTriggerExit(Collider other) => checkTriggerInfo(other, isEnter: false);

    void checkTriggerInfo(Collider other, bool isEnter)
    {
        if (!layerForElements.Has(other.SceneObject.Layer)) return;
        var hub = other.GetComponent<playerComponentsManager>();
        var mode = hub ? hub.mainPlayerNavMeshSystem : null;
        if (!mode || playerNavMeshSystemList.Contains(mode) == isEnter) return;

        if (isEnter) playerNavMeshSystemList.Add(mode);
        else playerNavMeshSystemList.Remove(mode);
        mode.setPointAndClickDetectedState(isEnter);
    }
}
