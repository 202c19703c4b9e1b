/*
 * Keeps one entry for each surface reported to it, with the players whose view it blocks and what
 * its materials looked like before. Callers add the surface, then put player IDs on it and take
 * them off; checkSurfacesToRemove starts the way back for entries without IDs. Those calls only
 * set flags and swap in the see-through shader. OnFrame does the fading through setAlphaValue and
 * drops an entry once it is solid and leaving.
 */
namespace Zelmar;

/// <summary>Fades the surfaces that block some player's view, and fades them back when they block nobody's.</summary>
public class setTransparentSurfacesSystem : Component
{
    public bool checkSurfaceEnabled = true;
    /// <summary>For players who bring none.</summary>
    public Shader transparentShader;
    /// <summary>Opacity per second.</summary>
    public float alphaBlendSpeed = 5;
    public float alphaTransparency = 0.2f;
    /// <summary>Off: the shader's number of that name fades, not the colour.</summary>
    public bool useAlphaColor = true;
    public string transparentAmountName = "_TransparentAmount";

    public List<surfaceInfo> surfaceInfoList = new();

    public record materialInfo(Material surfaceMaterial, Shader originalShader, float originalAlphaColor);

    public class surfaceInfo
    {
        public SceneObject surface;
        public List<materialInfo> materialInfoList = new();
        public Shader customShader;
        public List<int> playerIDs = new();
        public bool changingToTransparentActive;
        public bool changingToOriginalActive;
        /// <summary>It stays in the list when it is solid again.</summary>
        public bool changingToOriginalTemporaly;

        public int numberOfPlayersFound => playerIDs.Count;
        /// <summary>
        /// True on the way back to solid for good. A surface made solid for a while doesn't count,
        /// so it stays listed and isn't turned see-through by being found again.
        /// </summary>
        public bool isLeaving => changingToOriginalActive && !changingToOriginalTemporaly;
    }

    surfaceInfo find(SceneObject surface)
    {
        foreach (var entry in surfaceInfoList)
            if (checkSurfaceEnabled && entry.surface == surface) return entry;
        return null;
    }

    public bool listContainsSurface(SceneObject surface) => find(surface) != null;

    /// <summary>
    /// Ask listContainsSurface first, as nothing here looks for an earlier entry. The materials are
    /// recorded before setSurfaceTransparent, since afterwards their shaders may already be
    /// swapped.
    /// </summary>
    public void addNewSurface(SceneObject newSurface, Shader customShader)
    {
        if (!checkSurfaceEnabled) return;
        var entry = new surfaceInfo { surface = newSurface, customShader = customShader ? customShader : transparentShader };
        foreach (var material in newSurface.GetComponentsInChildren<MeshRenderer>().Concat<Renderer>(
            newSurface.GetComponentsInChildren<SkinnedMeshRenderer>()).SelectMany(static renderer => renderer.Materials))
            if (material && material.Shader) entry.materialInfoList.Add(new(material, material.Shader, material.Color.A));
        setSurfaceTransparent(entry);
        surfaceInfoList.Add(entry);
    }

    public void checkSurfaceToSetTransparentAgain(SceneObject surface)
    {
        if (find(surface) is { isLeaving: true } entry) setSurfaceTransparent(entry);
    }

    // ---- whose view it blocks

    public void addPlayerIDToSurface(int playerID, SceneObject surface)
    {
        if (find(surface) is { } entry && !entry.playerIDs.Contains(playerID)) entry.playerIDs.Add(playerID);
    }

    public void removePlayerIDToSurface(int playerID, int surfaceIndex)
    {
        if (checkSurfaceEnabled) surfaceInfoList[surfaceIndex].playerIDs.Remove(playerID);
    }

    public void changeSurfacesToTransparentOrRegularTemporaly(int playerID, int surfaceIndex, bool setTransparentSurface)
    {
        // The fade belongs to the surface, not to the player: whoever holds an ID on it changes it
        // for the others too.
        if (!surfaceInfoList[surfaceIndex].playerIDs.Contains(playerID)) return;
        if (setTransparentSurface) setSurfaceTransparent(surfaceInfoList[surfaceIndex]);
        else setSurfaceToRegular(surfaceIndex, removeSurfaceAtEnd: false);
    }

    public void checkSurfacesToRemove()
    {
        // Repeating this each frame just sets the same flags. An entry that was solid for a while
        // becomes a leaving one here when its last player is gone.
        for (var i = 0; i < surfaceInfoList.Count; i++)
            if (surfaceInfoList[i].numberOfPlayersFound == 0) setSurfaceToRegular(i, removeSurfaceAtEnd: true);
    }

    // ---- fading

    public void setSurfaceTransparent(surfaceInfo entry)
    {
        if (!checkSurfaceEnabled) return;
        entry.changingToTransparentActive = true;
        entry.changingToOriginalActive = false;
        entry.changingToOriginalTemporaly = false;
        // The shader changes before the fade out, but goes back only at the end of the fade in.
        // Without a shader from player or manager the material keeps its own.
        foreach (var part in entry.materialInfoList)
            if (entry.customShader) part.surfaceMaterial.Shader = entry.customShader;
    }

    public void setSurfaceToRegular(int surfaceIndex, bool removeSurfaceAtEnd)
    {
        if (!checkSurfaceEnabled) return;
        var entry = surfaceInfoList[surfaceIndex];
        entry.changingToTransparentActive = false;
        entry.changingToOriginalActive = true;
        entry.changingToOriginalTemporaly = !removeSurfaceAtEnd;
    }

    protected override void OnFrame()
    {
        // Backwards, because RemoveAt shifts the entries behind the one removed.
        for (var i = surfaceInfoList.Count - 1; i >= 0; i--)
        {
            var entry = surfaceInfoList[i];
            if (!entry.changingToTransparentActive && !entry.changingToOriginalActive) continue;
            var finished = true;
            // The &= still calls setAlphaValue after a part that hasn't arrived, so the parts fade
            // together; && would hold the later ones up. An entry without materials is finished at
            // once.
            foreach (var part in entry.materialInfoList) finished &= setAlphaValue(entry, part);
            if (!finished) continue;
            // changingToOriginalActive stays set, so a surface that is solid for a while keeps its
            // original opacity as its goal until setSurfaceTransparent turns it round.
            entry.changingToTransparentActive = false;
            if (entry.isLeaving) surfaceInfoList.RemoveAt(i);
        }
    }

    /// <summary>One frame of a material's fade. True when it has arrived.</summary>
    bool setAlphaValue(surfaceInfo entry, materialInfo part)
    {
        var material = part.surfaceMaterial;
        var goal = entry.changingToOriginalActive ? part.originalAlphaColor : alphaTransparency;
        var alpha = useAlphaColor ? material.Color.A : material.GetFloat(transparentAmountName);
        // It starts from the present value, so a fade turned round halfway doesn't jump. From 1 to
        // 0.2 at 5 per second, frames of 0.03 s take 0.15 each: five reach 0.25 and the sixth
        // lands on 0.2 exactly, which the comparison below relies on.
        alpha = Maths.MoveTowards(alpha, goal, Time.Delta * alphaBlendSpeed);
        if (useAlphaColor) material.Color = material.Color.WithAlpha(alpha);
        else material.SetFloat(transparentAmountName, alpha);
        if (alpha != goal) return false;

        // an outline may have come or gone in the meantime
        if (entry.changingToOriginalActive && material.Shader == entry.customShader) material.Shader = part.originalShader;
        return true;
    }
}
