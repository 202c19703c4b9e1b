using System.Buffers;

namespace Zelmar;

// Who is inside.
public partial class applyEffectOnArea
{
    public bool useColliderTriggerForDetection = true;
    public bool useOverlapSphereForDetection;
    public float overlapSphereRadius;
    /// <summary>Its own place when empty.</summary>
    public Transform overlapCenterPosition;
    /// <summary>The sphere is searched every frame, not only when the area is switched on.</summary>
    public bool useOverlapOnUpdate;

    /// <summary>An object counts by its layer or by its tag.</summary>
    public LayerMask layerToAffect;
    public List<string> tagToAffectList = new();
    /// <summary>For what is neither character nor vehicle.</summary>
    public bool checkIfObjectHasRigidbody = true;
    public bool useObjectsToIgnoreList;
    public List<SceneObject> objectsToIgnoreList = new();

    public List<SceneObject> detectedObjectList = new();
    public List<playerStatsSystem> playerStatsSystemList = new();
    public bool objectsInside => detectedObjectList.Count > 0;

    /// <summary>A collider by which an object is inside. A ragdoll or a car is there by many, and gone with the last.</summary>
    readonly record struct touch(SceneObject target, Collider collider, bool inSphere);
    readonly List<touch> touches = new();
    readonly List<SceneObject> foundInSearch = new();

    const int mostInSphere = 256;

    protected override void OnTriggerEnter(Collider other)
    {
        if (useColliderTriggerForDetection) checkTriggerInfo(other, isEnter: true);
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (useColliderTriggerForDetection) checkTriggerInfo(other, isEnter: false);
    }

    /// <summary>Where the effect comes only once, each call brings it again, even for somebody who is in the area already.</summary>
    public void setObjectToCheckManually(SceneObject objectToCheck)
    {
        var collider = objectToCheck ? objectToCheck.GetComponent<Collider>() : null;
        if (!collider || !useColliderTriggerForDetection) return;
        if (useEffectRate) checkTriggerInfo(collider, isEnter: true);
        else if (effectActive && targetOf(collider) is var target && target) affect(target);
    }

    public void checkTriggerInfo(Collider col, bool isEnter)
    {
        if (!effectActive) return;
        if (isEnter)
        {
            if (targetOf(col) is var target && target) enter(new(target, col, inSphere: false));
        }
        else if (detectedObjectList.Contains(col.SceneObject))
        {
            leave(col.SceneObject);
        }
        else if (touches.RemoveAll(each => each.collider == col && !each.inSphere) > 0)
        {
            releaseUntouched();
        }
    }

    public void checkObjectsWithOverlap()
    {
        if (!useOverlapSphereForDetection) return;
        var found = ArrayPool<Collider>.Shared.Rent(mostInSphere);
        foundInSearch.Clear();
        foreach (var collider in searchSphere(found))
        {
            var target = effectActive && collider ? targetOf(collider) : null;
            if (!target || !useEffectRate && foundInSearch.Contains(target)) continue;
            foundInSearch.Add(target);
            enter(new(target, collider, inSphere: true));
        }
        ArrayPool<Collider>.Shared.Return(found, clearArray: true);
    }

    Span<Collider> searchSphere(Collider[] found)
    {
        var centre = (overlapCenterPosition ? overlapCenterPosition : Transform).Position;
        return found.AsSpan(0, Physics.OverlapSphere(centre, overlapSphereRadius, found, layerToAffect, hitTriggers: false));
    }

    /// <summary>The character, vehicle or loose thing that a collider stands for, if this area is for it.</summary>
    SceneObject targetOf(Collider collider)
    {
        var thing = collider.SceneObject;
        if (!tagToAffectList.Contains(thing.Tag) && !layerToAffect.Has(thing.Layer)) return null;
        var target = applyDamage.getCharacterOrVehicle(thing);
        if (useObjectsToIgnoreList && (objectsToIgnoreList.Contains(thing) || target && objectsToIgnoreList.Contains(target))) return null;
        return target ? target : !checkIfObjectHasRigidbody || thing.GetComponent<Body>() ? thing : null;
    }

    void enter(touch arrival)
    {
        var target = arrival.target;
        var wasInside = isTouched(target);
        if (!touches.Contains(arrival)) touches.Add(arrival);
        if (wasInside) return;
        affect(target);
        // Where the effect comes only once, a target in the trigger stays listed until its last collider has left. One that was found by
        // the sphere is forgotten, so that the next search finds it anew.
        if (!useEffectRate) touches.RemoveAll(each => each.target == target && each.inSphere);
    }

    void affect(SceneObject target)
    {
        detectedObjectList.Add(target);
        if (showDebugPrint) Log.Write($"Object detected {target.Name}");

        var hub = target.GetComponent<playerComponentsManager>();
        if (hub && hub.getPlayerStatsSystem()) playerStatsSystemList.Add(hub.getPlayerStatsSystem());
        if (hub && isWebThrow) catchInWeb(hub);
        if (useRemoteEventOnObjectsFound) callRemoteEvents(target, hub);

        if (useEffectRate) return;
        checkEffectToDetectedObjects();
        forget(target);
    }

    void callRemoteEvents(SceneObject target, playerComponentsManager hub)
    {
        var events = target.GetComponent<remoteEventSystem>();
        if (!events && hub) events = hub.getRemoteEventSystem();
        if (!events) return;
        foreach (var eventName in removeEventNameList) events.callRemoteEvent(eventName);
    }

    // ---- leaving

    /// <summary>The sphere has no trigger that would tell who leaves it, so its colliders are searched again.</summary>
    void forgetWhatLeftSphere()
    {
        if (!useOverlapSphereForDetection) return;
        var found = ArrayPool<Collider>.Shared.Rent(mostInSphere);
        var inSphere = searchSphere(found).Length;
        for (var i = touches.Count - 1; i >= 0; i--)
            if (touches[i].inSphere && Array.IndexOf(found, touches[i].collider, 0, inSphere) < 0) touches.RemoveAt(i);
        ArrayPool<Collider>.Shared.Return(found, clearArray: true);
        releaseUntouched();
    }

    void releaseUntouched()
    {
        for (var i = detectedObjectList.Count - 1; i >= 0; i--)
            if (i < detectedObjectList.Count && !isTouched(detectedObjectList[i])) leave(detectedObjectList[i]);
    }

    bool isTouched(SceneObject target)
    {
        foreach (var each in touches)
            if (each.target == target) return true;
        return false;
    }

    void leave(SceneObject target)
    {
        if (target) checkApplyEffectOnExit(target);
        removeDetectedObject(target);
    }

    /// <summary>Without the effect of leaving.</summary>
    public void removeDetectedObject(SceneObject objectToRemove)
    {
        forget(objectToRemove);
        touches.RemoveAll(each => each.target == objectToRemove);
    }

    void forget(SceneObject target)
    {
        detectedObjectList.Remove(target);
        var hub = target ? target.GetComponent<playerComponentsManager>() : null;
        if (hub) playerStatsSystemList.Remove(hub.getPlayerStatsSystem());
    }

    void forgetAll()
    {
        detectedObjectList.Clear();
        playerStatsSystemList.Clear();
        touches.Clear();
    }
}
