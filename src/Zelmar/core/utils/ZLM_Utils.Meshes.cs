namespace Zelmar;

public static partial class ZLM_Utils
{
    /// <summary>
    /// A stiff copy of an object that is bent by bones, with materials of its own: a piece of armour to lay on the ground, say.
    /// </summary>
    public static void createPieceMeshesObjectsFromSetByName(SceneObject objectToCreate, string objectName)
    {
        if (!objectToCreate) return;
        Log.Write(objectToCreate.Name);
        var piece = SceneObject.Instantiate(objectToCreate, objectToCreate.Transform.Position, objectToCreate.Transform.Rotation);
        piece.Name = objectName;
        piece.SetActive(true);

        var bent = piece.GetComponent<SkinnedMeshRenderer>();
        if (!bent) return;
        var stiff = piece.AddComponent<MeshRenderer>();
        stiff.Mesh = bent.Mesh;
        foreach (var material in bent.SharedMaterials)
        {
            if (!material) continue;
            Log.Write(material.Name);
            stiff.SharedMaterials.Add(new(material));
        }
        SceneObject.DestroyNow(bent);
    }
}
