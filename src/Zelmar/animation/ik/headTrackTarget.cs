/*
 * Objects that enter the trigger are checked for a headTrack and a fitting tag, and such a head is
 * given this target until it leaves. lookTargetVisible and getLookPositon then answer whether it
 * can be seen and where to look. With storeHeadTrackFound set, headTrackFoundList remembers the
 * heads, and removing a tag or all heads reaches only those in that list.
 */
namespace Zelmar;

/// <summary>Something that characters look at while they are inside its trigger.</summary>
public class headTrackTarget : Component
{
    public enum targetVisibilityTypes { None, Raycast }

    public bool targetEnabled = true;
    /// <summary>With it, the offset is taken in the world; without it, in this object's own space.</summary>
    public Transform targetToLook;
    public Vector3 positionOffset;
    /// <summary>Despite its name, the farthest that a head may be.</summary>
    public float minDistanceToLook = 4;
    public targetVisibilityTypes visibilityTypes;
    public bool useCustomLayer;
    public LayerMask customLayer;
    public List<string> tagsToLocate = new();

    public bool storeHeadTrackFound;
    public List<headTrack> headTrackFoundList = new();
    public Collider mainCollider;

    protected override void OnTriggerEnter(Collider other) => checkTriggerInfo(other.SceneObject, isEnter: true);
    protected override void OnTriggerExit(Collider other) => checkTriggerInfo(other.SceneObject, isEnter: false);

    public void checkTriggerInfo(SceneObject objectToCheck, bool isEnter)
    {
        var head = objectToCheck.GetComponent<headTrack>();
        // Leaving is dealt with before the tag and the enabled state are tested, so a head lets go
        // even if either has changed since it came in.
        if (!isEnter) forget(head);
        if (!isEnter || !tagsToLocate.Contains(objectToCheck.Tag) || !head || !head.headTrackEnabled) return;

        head.checkHeadTrackTarget(this);
        if (storeHeadTrackFound && !headTrackFoundList.Contains(head)) headTrackFoundList.Add(head);
    }

    void forget(headTrack head)
    {
        if (head) head.removeHeadTrackTarget(this);
        headTrackFoundList.Remove(head);
    }

    public Vector3 getLookPositon() => targetToLook ? targetToLook.Position + positionOffset : Transform.TransformPoint(positionOffset);

    /// <summary>
    /// The distance is tested first, and a head exactly minDistanceToLook away still passes. A line
    /// that meets nothing, or meets this very object, counts as clear, and triggers do not block
    /// it.
    /// </summary>
    public bool lookTargetVisible(Vector3 headPosition, LayerMask layer)
    {
        var positionToLook = getLookPositon();
        if (!targetEnabled || Vector3.Distance(headPosition, positionToLook) > minDistanceToLook) return false;
        if (visibilityTypes == targetVisibilityTypes.None) return true;
        return !Physics.Linecast(headPosition, positionToLook, out var hit, useCustomLayer ? customLayer : layer, hitTriggers: false) ||
            hit.Collider.SceneObject == SceneObject;
    }

    /// <summary>
    /// Leaves the trigger and the heads inside as they are; lookTargetVisible just answers false
    /// while this is off.
    /// </summary>
    public void setEnableState(bool state) => targetEnabled = state;
    public void disableState() => targetEnabled = false;

    public void addTagToLocate(string tagToAdd)
    {
        if (!tagsToLocate.Contains(tagToAdd)) tagsToLocate.Add(tagToAdd);

        // so that those who are inside already are found
        setTriggerState(false);
        setTriggerState(true);
    }

    public void removeTagToLocate(string tagToRemove)
    {
        // Runs backwards because forget takes the entry out of the list, which moves the later
        // ones down by one.
        for (var i = headTrackFoundList.Count - 1; i >= 0; i--)
            if (headTrackFoundList[i] && headTrackFoundList[i].SceneObject.Tag == tagToRemove) forget(headTrackFoundList[i]);
        tagsToLocate.Remove(tagToRemove);
    }

    public void removeAllHeadTracksFoundAndDisableHeadTrack()
    {
        // Loops over a copy, since forget changes the list itself.
        foreach (var head in headTrackFoundList.ToArray()) forget(head);
        setTriggerState(targetEnabled = false);
    }

    public void enableHeadTrack() => setTriggerState(targetEnabled = true);

    void setTriggerState(bool state)
    {
        if (!mainCollider) mainCollider = GetComponent<Collider>();
        if (mainCollider) mainCollider.Enabled = state;
    }
}
