/*
 * Swaps the material arrays of the renderers under objectToUse. The first enabled call of
 * setMaterialState records their own materials, and both states are built from that record, so
 * switching on twice does not lose the originals.
 */
namespace Zelmar;

/// <summary>Gives all renderers of an object one material, and their own ones back.</summary>
public class replaceMaterialSystem : Component
{
    public class renderInfo
    {
        public Renderer mainRenderer;
        public List<Material> materialList = new();
    }

    public bool replaceMaterialsEnabled = true;
    public SceneObject objectToUse;
    public Material materialToReplace;
    public List<renderInfo> renderInfoList = new();

    public void setMaterialState(bool state)
    {
        if (!replaceMaterialsEnabled) return;
        if (renderInfoList.Count == 0) record();
        foreach (var info in renderInfoList)
            if (info.mainRenderer) info.mainRenderer.Materials = [.. info.materialList.Select(own => state ? materialToReplace : own)];
    }

    void record()
    {
        // Renderers that sit beside a particle system are not recorded, so they keep their look in
        // both states.
        foreach (var renderer in objectToUse.GetComponentsInChildren<Renderer>())
            if (!renderer.GetComponent<ParticleSystem>())
                renderInfoList.Add(new() { mainRenderer = renderer, materialList = [.. renderer.Materials] });
    }
}
