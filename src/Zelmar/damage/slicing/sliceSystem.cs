/*
 * Cuts everything in a box about a plane, once for each activation. The plane comes from the
 * blade's own transforms or, for a single cut, from custom values set beforehand. cut gathers the
 * colliders into hits and gives them to the base class one by one; living characters are felled
 * and get their cut at the end of the frame, in cutFallenCharacter. Afterwards callers can ask
 * whether anything was cut and fetch the objects that were in the box. hits therefore has to
 * outlive the cut.
 */
namespace Zelmar;

/// <summary>The plane of a blade or a beam. Each activation cuts what lies in a box about it.</summary>
public class sliceSystem : sliceTool
{
    /// <summary>Who wields it.</summary>
    public SceneObject playerGameObject;
    public bool useObjectsToIgnoreList;
    public List<SceneObject> objectsToIgnoreList = new();
    public List<sliceTransformValuesInfo> sliceTransformValuesInfoList = new();

    /// <summary>Another plane, for one attack.</summary>
    public class sliceTransformValuesInfo
    {
        public string Name = "";
        public bool sliceInfoEnabled;
        public Vector3 cutOverlapBoxSize = new(5, 0.1f, 5);
        public Transform cutPositionTransform, cutDirectionTransform;
        public Transform planeDefiner1, planeDefiner2, planeDefiner3;
    }

    /// <summary>Seconds for which cuts count as part of one that came from outside.</summary>
    const float externalCutMemory = 0.7f;

    Collider[] hits = [];
    bool usingCustomCutValues, collidersListSent, objectsDetectedOnLastSlice, currentSliceActivatedExternally;
    float lastTimeSliceActivated;

    protected override SceneObject attacker => playerGameObject;
    /// <summary>
    /// A cut from outside slows time even where ignoreTimeBulletOnRegularSlice is set.
    /// </summary>
    protected override bool slowsTime => currentSliceActivatedExternally || base.slowsTime;
    protected override bool skips(SceneObject thing) => useObjectsToIgnoreList && objectsToIgnoreList.Contains(thing);
    /// <summary>
    /// Felling a living character counts as well, but mere damage or push does not, as the base
    /// class doesn't report those.
    /// </summary>
    protected override void tellOfCut(bool ofDeadCharacter) => objectsDetectedOnLastSlice = true;

    public void activateCut() => cut(externally: false);
    public void activateCutExternally() => cut(externally: true);

    void cut(bool externally)
    {
        // Each cut renews the time, so a chain can go on. After an external cut at second 10, a
        // plain one at 10.5 counts as external, and so does one at 11.1; the next at 12 comes more
        // than 0.7 later and doesn't.
        currentSliceActivatedExternally =
            externally || currentSliceActivatedExternally && Time.Now <= lastTimeSliceActivated + externalCutMemory;
        if (!usingCustomCutValues) takeOwnPlane();
        // Must come before the loop, in which tellOfCut sets objectsDetectedOnLastSlice again.
        // Clearing usingCustomCutValues sends the next cut back to the blade's own plane.
        objectsDetectedOnLastSlice = usingCustomCutValues = false;

        hits = collidersInBox();
        // A cut earlier in this loop may have removed an object whose collider is still to come,
        // hence the test.
        foreach (var collider in hits)
            if (collider) processObject(collider, collider.Bounds.ClosestPoint(currentCutPosition));
        collidersListSent = false;
        lastTimeSliceActivated = Time.Now;
    }

    /// <summary>For the next cut only.</summary>
    public void setCustomCutTransformValues(Vector3 newCutOverlapBoxSize, Transform newcutPositionTransform,
        Transform newCutDirectionTransform, Transform newPlaneDefiner1, Transform newPlaneDefiner2, Transform newPlaneDefiner3)
    {
        // The transforms are read now, so moving them between this call and the cut has no effect.
        // The flag keeps cut from overwriting the values.
        usingCustomCutValues = true;
        takePlane(newCutOverlapBoxSize, newcutPositionTransform, newCutDirectionTransform, newPlaneDefiner1, newPlaneDefiner2,
            newPlaneDefiner3);
    }

    /// <summary>Cuts along the plane of that name.</summary>
    public void setCustomSliceTransformValues(string sliceInfoName)
    {
        // An unknown name does nothing, and a plane that is not enabled is logged but not used.
        if (sliceTransformValuesInfoList.Find(info => info.Name == sliceInfoName) is not { } plane) return;
        Log.Write(sliceInfoName);
        if (!plane.sliceInfoEnabled) return;
        setCustomCutTransformValues(plane.cutOverlapBoxSize, plane.cutPositionTransform, plane.cutDirectionTransform, plane.planeDefiner1,
            plane.planeDefiner2, plane.planeDefiner3);
        activateCut();
    }

    public bool anyObjectDetectedOnLastSlice() => objectsDetectedOnLastSlice;

    /// <summary>Once after each cut; empty from then on.</summary>
    public List<SceneObject> getLastCollidersListDetected()
    {
        // An object with several colliders in the box appears several times, and colliders
        // destroyed since the cut are left out. Before the first cut the list is empty.
        if (collidersListSent) return [];
        collidersListSent = true;
        return [.. hits.Where(static collider => collider).Select(static collider => collider.SceneObject)];
    }

    protected override void cutFallenCharacter(SceneObject character, Collider[] inBox)
    {
        foreach (var collider in inBox)
            Log.WriteIf(showDebugPrint,
                collider.Name + (hits.Contains(collider) ? " already on temporal hist list" : " body part when killing"));
        // Colliders in hits were already dealt with by cut, so the search is for what came into
        // the box with the fall. Just the nearest limb is cut.
        var limb = sliceSystemUtils.closestLimb(inBox.Except(hits), currentCutPosition);
        // The limb is tested before the kill, so a character with no new limb in the box stays
        // alive. Once it is dead, processObject cuts the limb instead of felling the character
        // again.
        if (limb && sliceSystemUtils.kill(character)) processObject(limb, currentCutPosition);
    }
}
