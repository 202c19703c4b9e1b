/*
 * Puts trails and a run material on the character while it walks on walls. showWallWalk does so at
 * the start of a walk. hideWallWalk gives the materials back at once, but for the trails it only
 * sets trailTimer, and fadeTrails then shrinks them step by step. setMeshesInfo has to make the
 * trails beforehand, while the renderers are gathered when first needed.
 */
namespace Zelmar;

/// <summary>The trails and the material that show a wall walk.</summary>
public partial class gravityWallRunSystem
{
    /// <summary>
    /// A trail loses one unit of length a second, so from 1 it is down to 0 after one second and is
    /// switched off after two.
    /// </summary>
    const float trailLength = 1, trailFadeTime = 2;

    public bool trailsActive = true;
    public SceneObject trailTemplate;
    public List<TrailRenderer> trails = new();

    public bool changePlayerMaterialsOnWallRun;
    public Material runMat;
    /// <summary>Whose own renderer takes the material, and whose renderers at any depth do.</summary>
    public List<SceneObject> objectsWithRenderer = new();
    public List<SceneObject> objectsWithRenderersInChildren = new();
    public List<Renderer> rendererParts = new();

    /// <summary>Each renderer's slots as they were, empty ones included.</summary>
    readonly List<(Renderer renderer, List<Material> slots)> materialList = new();
    /// <summary>Seconds of fading left.</summary>
    float trailTimer;

    /// <summary>For whoever builds the character: a trail on every part of its ragdoll, and the renderers.</summary>
    public void setMeshesInfo()
    {
        foreach (var part in mainRagdollActivator.getBodyPartsTransformList())
        {
            var trail = SceneObject.Instantiate(trailTemplate, part).GetComponent<TrailRenderer>();
            trail.Name = $"Run Power Trail {trails.Count + 1}";
            trail.Transform.LocalPosition = Vector3.Zero;
            trail.Enabled = false;
            trails.Add(trail);
        }
        storePlayerRendererFromEditor();
    }

    public void storePlayerRendererFromEditor()
    {
        var own = objectsWithRenderer.Where(static part => part).Select(static part => part.GetComponent<Renderer>());
        var below = objectsWithRenderersInChildren.Where(static part => part).SelectMany(static part =>
            part.GetComponentsInChildren<Renderer>());
        // A part may be reached through both lists. If its renderer were kept twice, the second
        // note in materialList would be taken with runMat already on, and the end of the run would
        // put runMat back.
        rendererParts = [.. own.Concat(below).Where(static renderer => renderer && renderer is not TrailRenderer).Distinct()];
    }

    void showWallWalk()
    {
        if (trailsActive && !mainPlayerController.firstPersonActive)
        {
            // Ends a fade left over from the last run, which would otherwise switch these trails
            // off in mid-run.
            trailTimer = 0;
            foreach (var trail in trails)
                if (trail)
                {
                    trail.Enabled = true;
                    trail.Length = trailLength;
                }
        }
        if (changePlayerMaterialsOnWallRun) putOnRunMaterial();
    }

    void putOnRunMaterial()
    {
        if (rendererParts.Count == 0)
        {
            storePlayerRendererFromEditor();
            Log.Write($"Total amount of {rendererParts.Count} render found");
        }

        foreach (var renderer in rendererParts)
        {
            if (!renderer) continue;
            materialList.Add((renderer, [.. renderer.Drawn]));
            // Puts one runMat in each slot, so the number of slots stays the same.
            renderer.SharedMaterials = renderer.SharedMaterials.ConvertAll(_ => runMat);
        }
    }

    void hideWallWalk()
    {
        if (trailsActive) trailTimer = trailFadeTime;
        // Goes by what was noted and not by changePlayerMaterialsOnWallRun, so clearing that flag
        // in mid-run does not leave runMat on.
        foreach (var (renderer, slots) in materialList)
            if (renderer) renderer.SharedMaterials = slots;
        materialList.Clear();
    }

    void fadeTrails()
    {
        if (trailTimer <= 0) return;
        trailTimer -= Time.Delta;
        foreach (var trail in trails)
        {
            if (!trail) continue;
            trail.Length = MathF.Max(trail.Length - Time.Delta, 0);
            if (trailTimer <= 0) trail.Enabled = false;
        }
    }
}
