/*
 * Breaks the listed objects into pieces in repeated passes, where the pieces of one pass are the
 * input of the next. activateShatterOnObject detaches the objects and runs the passes,
 * randomShatter rebuilds the list, and randomShatterSingle breaks one object and equips its pieces
 * with a collider, a body and the optional extras. An object for which
 * sliceSystemUtils.shatterObject gives no pieces stays active and keeps its place in the list.
 */
namespace Zelmar;

/// <summary>Shatters objects, and then their pieces, as far as <see cref="sliceSystemUtils.shatterObject"/> can.</summary>
public class runtimeShatterRecursive : Component
{
    public bool shatterEnabled = true;
    public bool activateShatterAtStart;
    public List<SceneObject> objectsToShatter = new();
    public int numberOfShatters;
    public bool useCustomShatterPosition;
    public Transform customShatterPosition;

    public Material crossSectionMaterial;
    public bool addSliceComponentToPieces;
    public bool applyForceOnShatter;
    public ForceMode forceMode;
    public float forceToApplyToCutPart;

    protected override void OnStart()
    {
        if (activateShatterAtStart) activateShatterOnObject();
    }

    public void activateShatterOnObject()
    {
        if (!shatterEnabled) return;
        ZLM_Utils.removeNullGameObjectsFromList(objectsToShatter);
        foreach (var thing in objectsToShatter) thing.Transform.SetParent(null);
        // The passes multiply: if everything broke into 4, one object and 2 passes would end as 16
        // pieces. Zero passes just detach the objects.
        for (var pass = 0; pass < numberOfShatters; pass++) randomShatter();
    }

    /// <summary>Pieces take the place of their object in the list.</summary>
    public void randomShatter() =>
        objectsToShatter =
            [.. objectsToShatter.SelectMany(thing => randomShatterSingle(thing) is { Length: > 0 } pieces ? pieces : [thing])];

    public SceneObject[] randomShatterSingle(SceneObject objectToShatter)
    {
        var centre = objectToShatter.Transform.Position;
        var point = useCustomShatterPosition && customShatterPosition ? customShatterPosition.Position : centre;
        var pieces = sliceSystemUtils.shatterObject(objectToShatter, point, crossSectionMaterial, shaterActive: true);
        // Leaves before the object is switched off, so one that did not break stays in the scene.
        // The result may be null or empty here, and randomShatter's pattern accepts both.
        if (pieces is not { Length: > 0 }) return pieces;

        objectToShatter.SetActive(false);
        foreach (var piece in pieces)
        {
            piece.AddComponent<MeshCollider>().Convex = true;
            var body = piece.AddComponent<Body>();
            if (applyForceOnShatter) body.AddExplosionForce(forceToApplyToCutPart, centre, radius: 10, upwards: 1, forceMode);
            if (addSliceComponentToPieces) piece.AddComponent<surfaceToSlice>().setCrossSectionMaterial(crossSectionMaterial);
        }
        return pieces;
    }
}
