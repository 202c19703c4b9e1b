namespace Zelmar;

/// <summary>
/// Draws an outline around an object that a character has found, or lets one see through it, by giving its materials
/// another shader. The outline stays until the last player lets go.
/// </summary>
public class outlineObjectSystem : Component
{
    public bool useOutlineEnabled = true;
    public string shaderOutlineWidthName = "_Outline";
    public string shaderOutlineColorName = "_OutlineColor";
    public bool useCustomOutlineValues;
    public float customOutlineWidth = 0.05f;
    public Color customOutlineColor = Color.Yellow;
    public bool useCustomShader;
    public Shader customShader;
    /// <summary>Real seconds of the temporary highlight.</summary>
    public float customActiveDuration = 2;

    public bool useTransparencyActive = true;
    public bool useCustomTransparencyValues;
    public float customAlphaTransparency;

    // ---- what is highlighted

    /// <summary>Its own object when empty.</summary>
    public SceneObject meshParent;
    public bool ignoreParticles;
    public bool ignoreLineRenderer;
    public bool useMeshesToIgnore;
    public List<Transform> meshesToIgnore = new();
    public bool useCustomMeshList;
    public List<Transform> customMeshList = new();

    public bool outlineActive;
    public bool transparencyActive;

    readonly List<(Renderer renderer, Shader[] originalShader)> rendererParts = new();
    bool renderElementsStored;
    readonly List<playerController> playerControllerList = new();

    Shader currentOutlineShader;
    float currentOutlineWidht;
    Color currentOutlieColor;
    bool outlineTemporaryActive;
    Routine temporaryHighlight;

    public bool isOutlineActive() => outlineActive;
    public bool isTransparencyActive() => transparencyActive;

    public SceneObject getMeshParent()
    {
        if (!meshParent) meshParent = SceneObject;
        return meshParent;
    }

    /// <summary>A player who is destroyed never lets go.</summary>
    protected override void OnFrame()
    {
        if (playerControllerList.RemoveAll(static player => !player) > 0 && playerControllerList.Count == 0) switchOutlineOff();
    }

    public void setOutlineState(bool state, Shader shaderToApply, float shaderOutlineWidth, Color shaderOutlineColor,
        playerController newPlayerToCheck)
    {
        outlineActive = state;
        if (!useOutlineEnabled) return;

        playerControllerList.Remove(newPlayerToCheck);
        if (!state)
        {
            if (playerControllerList.Count == 0) restoreShaders();
            return;
        }

        if (newPlayerToCheck) playerControllerList.Add(newPlayerToCheck);
        currentOutlineShader = useCustomShader ? customShader : shaderToApply;
        currentOutlineWidht = shaderOutlineWidth;
        currentOutlieColor = shaderOutlineColor;
        foreach (var material in ownMaterials())
        {
            if (currentOutlineShader) material.Shader = currentOutlineShader;
            material.SetFloat(shaderOutlineWidthName, useCustomOutlineValues ? customOutlineWidth : shaderOutlineWidth);
            material.SetColor(shaderOutlineColorName, useCustomOutlineValues ? customOutlineColor : shaderOutlineColor);
        }
    }

    void switchOutlineOff() => setOutlineState(false, null, 0, Color.White, null);

    public void setTransparencyState(bool state, Shader shaderToApply, float alphaTransparency)
    {
        transparencyActive = state;
        if (!useTransparencyActive) return;

        if (state)
        {
            foreach (var material in ownMaterials())
            {
                if (shaderToApply) material.Shader = shaderToApply;
                material.Color = material.Color.WithAlpha(useCustomTransparencyValues ? customAlphaTransparency : alphaTransparency);
            }
        }
        else if (outlineActive && useOutlineEnabled)
        {
            setOutlineState(true, currentOutlineShader, currentOutlineWidht, currentOutlieColor, null);
        }
        else
        {
            restoreShaders();
        }
    }

    /// <summary>For good: it takes no more requests.</summary>
    public void disableOutlineAndRemoveUsers()
    {
        playerControllerList.Clear();
        switchOutlineOff();
        useOutlineEnabled = useTransparencyActive = transparencyActive = false;
    }

    // ---- its own highlight

    public void enableCustomOutlineState() => setOutlineState(true, customShader, customOutlineWidth, customOutlineColor, null);
    public void disableCustomOutlineState() => switchOutlineOff();

    public void enableCustomOutlineStateTemporaly()
    {
        if (!SceneObject.ActiveInHierarchy) return;
        stopUpdateTemporalStateCoroutine();
        temporaryHighlight = StartRoutine(highlightForAWhile());
    }

    public void stopUpdateTemporalStateCoroutine() => StopRoutine(temporaryHighlight);

    IEnumerator highlightForAWhile()
    {
        if (!outlineTemporaryActive) enableCustomOutlineState();
        outlineTemporaryActive = true;
        yield return Wait.RealSeconds(customActiveDuration);
        disableCustomOutlineState();
        outlineTemporaryActive = false;
    }

    // ---- the materials

    IEnumerable<Material> ownMaterials()
    {
        storeRenderElements();
        return rendererParts.Where(static part => part.renderer).SelectMany(static part => part.renderer.Materials);
    }

    void restoreShaders()
    {
        foreach (var (renderer, originalShader) in rendererParts)
        {
            if (!renderer) continue;
            foreach (var (material, shader) in renderer.Materials.Zip(originalShader)) material.Shader = shader;
        }
    }

    /// <summary>Once: what is added to the object later is not highlighted.</summary>
    void storeRenderElements()
    {
        if (renderElementsStored) return;
        renderElementsStored = true;
        foreach (var renderer in getMeshParent().GetComponentsInChildren<Renderer>())
            if (isHighlighted(renderer))
                rendererParts.Add((renderer, Array.ConvertAll(renderer.Materials, static material => material.Shader)));
    }

    bool isHighlighted(Renderer renderer) =>
        (!useCustomMeshList || customMeshList.Contains(renderer.Transform)) &&
        !(ignoreParticles && renderer.GetComponent<ParticleSystem>()) &&
        !(ignoreLineRenderer && renderer.GetComponent<LineRenderer>()) &&
        renderer.Drawn.Length > 0 && renderer.Drawn[0] && renderer.Drawn[0].Shader &&
        !(useMeshesToIgnore && checkChildsObjectsToIgnore(renderer.Transform));

    bool checkChildsObjectsToIgnore(Transform part) => meshesToIgnore.Exists(root => root && part.IsBelow(root));
}
