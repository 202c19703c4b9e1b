namespace Zelmar;

/// <summary>A thing that knows how to fall in two.</summary>
public interface IDivisible
{
    /// <summary>False when the plane leaves nothing on one of its sides.</summary>
    bool divide(Vector3 point, Vector3 normal, out SceneObject first, out SceneObject second);
}

// Where a game plugs in code that divides meshes. The framework brings none: what is cut stays whole unless it is an IDivisible, and a
// character dies in one piece.
public static partial class sliceSystemUtils
{
    /// <summary>Is to give the two halves as new objects, closed with the material.</summary>
    public static void sliceObject(Vector3 slicePosition, SceneObject objectToSlice, Vector3 cutDirection, Material crossSectionMaterial,
        out bool objectSliced, out SceneObject object1, out SceneObject object2)
    {
        (object1, object2) = (null, null);
        objectSliced = objectToSlice.GetComponent<IDivisible>() is { } thing &&
            thing.divide(slicePosition, cutDirection, out object1, out object2);
    }

    /// <summary>Is to give the pieces as new objects; none when nothing was shattered.</summary>
    public static SceneObject[] shatterObject(SceneObject obj, Vector3 shatterPosition, Material crossSectionMaterial, bool shaterActive) =>
        null;

    /// <summary>Is to give the settings for an object that has none of its own; none means that it can't be cut.</summary>
    public static surfaceToSlice getSurfaceToSlice(SceneObject currentSurface) => null;

    /// <summary>Called once for each character, before its first cut.</summary>
    public static void initializeValuesOnHackableComponent(SceneObject objectToUse, simpleSliceSystem currentSimpleSliceSystem) { }

    /// <summary>Called once for each cut through a character's model.</summary>
    public static void sliceCharacter(SceneObject objectToSlice, Vector3 point, Vector3 normal, bool updateLastObjectSpeed,
        Vector3 lastSpeed)
    { }

    /// <summary>Is to remove all pieces that bear the id, but for one.</summary>
    public static void destroyAllSlicedPiecesByRandomString(string stringValue, SceneObject mainObjectToIgnore) { }
}
