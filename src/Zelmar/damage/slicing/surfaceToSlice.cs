/*
 * Holds the cut settings of one sliceable object and the state that limits further cuts.
 * sliceCanBeActivated combines the cuts left with the time since the last one, and copySurfaceInfo
 * hands both on to a piece after a cut. cutSurfaceEnabled and cutMultipleTimesActive play no part
 * in that answer, so a caller that cares about them has to read them itself. The event and the
 * time effect also wait for a caller, through checkEventOnCut and checkTimeBulletOnCut.
 */
namespace Zelmar;

/// <summary>Marks an object or a body part that a blade can cut.</summary>
public class surfaceToSlice : Component
{
    public bool cutSurfaceEnabled = true;
    /// <summary>While it can't be cut, blades don't hurt it either.</summary>
    public bool ignoreRegularDamageIfCutSurfaceNotEnabled;
    public bool cutMultipleTimesActive = true;
    public bool useLimitedNumberOfCuts;
    public int limitedNumberOfCuts;

    public bool objectIsCharacter;
    public simpleSliceSystem mainSimpleSliceSystem;

    // ---- for its pieces
    public Material crossSectionMaterial;
    public bool useCustomForceAmount;
    public float customForceAmount;
    public bool useBoxCollider;
    public bool setNewTagOnCut;
    public string newTagOnCut = "";
    public bool setNewLayerOnCut;
    public string newLayerOnCut = "";

    // ---- at a cut
    public bool useParticlesOnSlice;
    public SceneObject particlesOnSlicePrefab;
    public bool useTimeBulletOnSliceEnabled;
    public float timeBulletDuration = 3;
    public float timeScale = 0.2f;
    public bool useEventOnCut;
    public EventList eventOnCut = new();
    public bool showDebugPrint;

    public float lastTimeSliced;

    /// <summary>
    /// The delay must be exceeded, not just reached: after a cut at 10 with a delay of 0.5, a call
    /// at 10.5 still gets false. The count is read only while useLimitedNumberOfCuts is on, and 0
    /// then refuses.
    /// </summary>
    public bool sliceCanBeActivated(float minDelayToSliceSameObject) =>
        (!useLimitedNumberOfCuts || limitedNumberOfCuts >= 1) && Time.Now > lastTimeSliced + minDelayToSliceSameObject;

    public void checkEventOnCut()
    {
        if (useEventOnCut) eventOnCut.Invoke();
    }

    public void checkTimeBulletOnCut()
    {
        if (useTimeBulletOnSliceEnabled) ZLM_Utils.activateTimeBulletXSeconds(timeBulletDuration, timeScale);
    }

    /// <summary>Hands its settings down to a piece, which has one cut less to go.</summary>
    public void copySurfaceInfo(surfaceToSlice surfaceToCopy)
    {
        // Particles, event, time effect and the enabled flag are not handed down; the piece keeps
        // its own values for them.
        var piece = surfaceToCopy;
        // Both get the same stamp, so the delay in sliceCanBeActivated holds for this object and
        // for the new piece alike.
        piece.lastTimeSliced = lastTimeSliced = Time.Now;
        piece.crossSectionMaterial = crossSectionMaterial;
        piece.useBoxCollider = useBoxCollider;
        piece.setNewTagOnCut = setNewTagOnCut;
        piece.newTagOnCut = newTagOnCut;
        piece.setNewLayerOnCut = setNewLayerOnCut;
        piece.newLayerOnCut = newLayerOnCut;
        piece.useCustomForceAmount = useCustomForceAmount;
        piece.customForceAmount = customForceAmount;
        piece.cutMultipleTimesActive = cutMultipleTimesActive;
        piece.useLimitedNumberOfCuts = useLimitedNumberOfCuts;
        // Only the piece's count drops, this object keeps its own. From 3, the piece gets 2, its
        // own piece 1 and the next 0, which can't be cut any more.
        if (useLimitedNumberOfCuts) piece.limitedNumberOfCuts = limitedNumberOfCuts - 1;
    }

    public void setCutSurfaceEnabledState(bool state)
    {
        cutSurfaceEnabled = state;
        if (showDebugPrint) Log.Write($"Set Cut Surface Enabled State {state}");
    }

    /// <summary>
    /// The component is looked up once, here, and kept. One added to newObject later isn't seen
    /// until this is called again.
    /// </summary>
    public void setMainSimpleSliceSystem(SceneObject newObject) => mainSimpleSliceSystem = newObject.GetComponent<simpleSliceSystem>();
    public simpleSliceSystem getMainSimpleSliceSystem() => mainSimpleSliceSystem;
    public bool isObjectCharacter() => objectIsCharacter;
    public bool isCutSurfaceEnabled() => cutSurfaceEnabled;
    public void setIgnoreRegularDamageIfCutSurfaceNotEnabledState(bool state) => ignoreRegularDamageIfCutSurfaceNotEnabled = state;
    public bool isIgnoreRegularDamageIfCutSurfaceNotEnabled() => ignoreRegularDamageIfCutSurfaceNotEnabled;
    public float getLastTimeSliced() => lastTimeSliced;
    public void setUseTimeBulletValue(bool state) => useTimeBulletOnSliceEnabled = state;
    public Material getCrossSectionMaterial() => crossSectionMaterial;
    public void setCrossSectionMaterial(Material newMaterial) => crossSectionMaterial = newMaterial;
}
