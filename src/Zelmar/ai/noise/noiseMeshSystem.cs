/*
 * Shows each noise as a copy of a prefab that grows until it reaches its target scale and is then
 * destroyed. The noise components get the shared instance through the static lookup and ask it for
 * a mesh, and one routine per mesh does the growing.
 */
using System.Collections;

namespace Zelmar;

/// <summary>Shows noises as shapes that grow to their reach and vanish.</summary>
public class noiseMeshSystem : Component
{
    public bool noiseMeshesEnabled = true;
    public string noiseMeshParentName = "Noise Mesh Parent";
    public SceneObject noiseMeshPrefab;

    SceneObject noiseMeshesParent;

    /// <summary>The scene's own, made from its template if need be; none when there is no template either.</summary>
    internal static noiseMeshSystem find(string managerName)
    {
        ZLM_Utils.instantiateMainManagerOnSceneWithType(managerName, typeof(noiseMeshSystem));
        return SceneObject.FindComponent<noiseMeshSystem>();
    }

    public void addNoiseMesh(float scaleMultiplier, Vector3 noisePosition, float noiseExpandSpeed)
    {
        if (!noiseMeshesEnabled || !noiseMeshPrefab) return;
        // Copies gather under one parent, taken from the scene by name or created on the first
        // noise.
        if (!noiseMeshesParent) noiseMeshesParent = SceneObject.Find(noiseMeshParentName);
        if (!noiseMeshesParent) noiseMeshesParent = new(noiseMeshParentName);

        var mesh = SceneObject.Instantiate(noiseMeshPrefab, noisePosition, Quaternion.Identity, noiseMeshesParent.Transform);
        StartRoutine(expand(mesh.Transform, Vector3.One * scaleMultiplier, noiseExpandSpeed));
    }

    static IEnumerator expand(Transform noiseTransform, Vector3 targetScale, float speed)
    {
        // Compares vector lengths: a multiplier of 5 gives a target length of about 8.66. With a
        // speed of 0 the loop is skipped and the copy is destroyed without growing. The transform
        // is tested on each pass because the copy may vanish between frames.
        while (noiseTransform && speed > 0 && noiseTransform.LocalScale.Length() < targetScale.Length())
        {
            noiseTransform.LocalScale = Maths.MoveTowards(noiseTransform.LocalScale, targetScale, speed * Time.Delta);
            yield return null;
        }
        if (noiseTransform) SceneObject.Destroy(noiseTransform.SceneObject);
    }
}
