/*
 * Holds what can be cut of one character and hands cuts through its model to sliceSystemUtils. The
 * model is initialised once, when cutting is first enabled, be that at creation or later. After
 * that sliceSystemUtils.cutLimb calls activateSlice for a limb that was hit, which throws the
 * particles and passes the cut on. The class also keeps the id that the pieces share and the list
 * of severable limbs, which can be searched for, taken from a ragdoll builder, or tagged.
 */
namespace Zelmar;

/// <summary>What of a character can be cut.</summary>
public class simpleSliceSystem : Component
{
    public bool sliceEnabled = true;
    /// <summary>The model; its own object when empty.</summary>
    public SceneObject objectToSlice;
    /// <summary>Says which particles a cut throws.</summary>
    public surfaceToSlice mainSurfaceToSlice;
    /// <summary>The limbs that can come off.</summary>
    public List<Transform> severables = new();
    public bool setTagOnSkeletonRigidbodies = true;
    public string tagOnSkeletonRigidbodies = "box";
    public bool showDebugPrint;

    // ---- for whoever divides the mesh
    public SceneObject alternatePrefab;
    public Material infillMaterial, sliceMaterial;
    public bool ignoreUpdateLastObjectSpeed;
    public bool ignoreDestroyOriginalObject;
    public EventList eventsOnIgnoreDestroyOriginalObject = new();
    /// <summary>All pieces of this character bear one random id.</summary>
    public bool setCustomIDOnSliceSpieces;
    public string randomString = "";

    const string glyphs = "abcdefghijklmnopqrstuvwxyz0123456789";
    bool sliceInitialized;

    SceneObject model => objectToSlice ? objectToSlice : SceneObject;

    protected override void OnCreate() => setSliceEnabledState(sliceEnabled);

    /// <summary>
    /// Switching off merely makes activateSlice return early; what was initialised stays as it is.
    /// </summary>
    public void setSliceEnabledState(bool state)
    {
        sliceEnabled = state;
        if (state) initializeValuesOnHackableComponent();
    }

    public void initializeValuesOnHackableComponent()
    {
        // The flag makes later calls do nothing, so a changed objectToSlice is not initialised
        // after the first time.
        if (!sliceInitialized) sliceSystemUtils.initializeValuesOnHackableComponent(model, this);
        sliceInitialized = true;
    }

    /// <summary>
    /// positionInWorldSpace is a point of the cutting plane, whereas slicePosition is where the
    /// blade or shot struck. The particles appear at the latter.
    /// </summary>
    public void activateSlice(Collider objectCollider, Vector3 normalInWorldSpace, Vector3 positionInWorldSpace, Vector3 slicePosition,
        bool updateLastObjectSpeed, Vector3 lastSpeed)
    {
        if (!sliceEnabled) return;
        if (mainSurfaceToSlice && mainSurfaceToSlice.useParticlesOnSlice && mainSurfaceToSlice.particlesOnSlicePrefab)
            SceneObject.Instantiate(mainSurfaceToSlice.particlesOnSlicePrefab, slicePosition, Maths.LookRotation(normalInWorldSpace));
        // The centre of the plane can lie well away from the limb, so the point handed on is the
        // one within the collider's bounds that is nearest to it. The normal goes on unchanged.
        sliceSystemUtils.sliceCharacter(model, objectCollider.Bounds.ClosestPoint(positionInWorldSpace), normalInWorldSpace,
            updateLastObjectSpeed, lastSpeed);
        if (showDebugPrint) Log.Write($"Activate Slice on Character {Name}");
    }

    // ---- the id of the pieces

    public string getRandomString() => randomString;

    /// <summary>
    /// Makes an id of 10 or more glyphs, and keeps one that is already there, so that repeated
    /// calls don't split the pieces between ids.
    /// </summary>
    public void setRandomString()
    {
        if (setCustomIDOnSliceSpieces && randomString == "")
            randomString =
                string.Concat(Enumerable.Range(0, Chance.Range(10, 20)).Select(static _ => glyphs[Chance.Range(0, glyphs.Length)]));
    }

    /// <summary>
    /// Takes over an id from elsewhere, whatever setCustomIDOnSliceSpieces says. Here too the first
    /// id wins.
    /// </summary>
    public void setRandomString(string newValue)
    {
        if (randomString == "") randomString = newValue;
    }

    public void destroyAllSlicedPiecesByRandomString()
    {
        if (randomString != "") sliceSystemUtils.destroyAllSlicedPiecesByRandomString(randomString, SceneObject);
    }

    // ---- the limbs

    public List<Transform> getSeverables() => severables;
    public SceneObject getMainAlternatePrefab() => alternatePrefab;

    /// <summary>
    /// Replaces the list. A body counts when its own object has at least one collider that is not a
    /// trigger, so bodies with nothing but triggers are left out.
    /// </summary>
    public void searchBodyParts() => severables =
    [
        .. model.GetComponentsInChildren<Body>().Where(static body => body.GetComponents<Collider>().Any(static shape => !shape.IsTrigger))
            .Select(static body => body.Transform),
    ];

    public void setNewSeverablesList(SceneObject newObject)
    {
        // The var pattern matches null as well, so the test after it decides. Without a builder
        // the old list stays.
        if (newObject.GetComponent<genericRagdollBuilder>() is var builder && builder)
            severables = builder.bones.ConvertAll(static bone => bone.anchor);
    }

    public void setTagOnBodyParts(string newTag)
    {
        foreach (var limb in severables)
            if (limb) limb.SceneObject.Tag = newTag;
    }
}
