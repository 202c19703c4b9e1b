/*
 * Fades the character as the camera comes near, by swapping a shader into his materials and
 * lowering a number on it. OnStart gathers the renderers unless some are listed already. Each
 * physics step then measures the distance, eases currentCullingValue toward its goal and calls
 * changeShaders when closeness begins or ends or the worn materials change. materialList holds the
 * shader that each material had when it was listed, which is what changeShaders and
 * clearRendererList put back.
 */
namespace Zelmar;

/// <summary>With a wall behind the camera the character would fill the picture: so close, one looks through it.</summary>
public class playerCullingSystem : Component
{
    public bool cullingSystemEnabled = true;
    public bool pauseCullingState;
    /// <summary>Metres between the two transforms.</summary>
    public float minDistanceToApplyShader = 1;
    public float slerpCullingSpeed = 1;
    public Transform playerTransform, cameraTransform;
    public playerCamera mainPlayerCamera;

    public Shader cullingShader;
    /// <summary>The shader's number: 1 is solid.</summary>
    public string transparentAmountName = "_TransparentAmount";
    public bool setStippleSize;
    public float stippleSize;
    public string stippleSizeName = "_StippleSize";

    /// <summary>Their own renderers fade.</summary>
    public List<SceneObject> playerGameObjectList = new();
    /// <summary>All renderers below them fade.</summary>
    public List<SceneObject> playerGameObjectWithChildrenList = new();
    public List<Renderer> rendererParts = new();

    public bool cullingActive;
    public float cullingAmountToApply;
    public float currentCullingValue;

    readonly List<(Material material, Shader originalShader)> materialList = new();
    float previousCullingValue;

    public void setPauseCullingState(bool state) => pauseCullingState = state;
    public void setCullingSystemEnabledState(bool state) => cullingSystemEnabled = state;

    protected override void OnStart()
    {
        if (rendererParts.Count == 0) storePlayerRenderer();
    }

    protected override void OnPhysicsStep()
    {
        if (!cullingSystemEnabled || !playerTransform || !cameraTransform || !mainPlayerCamera) return;
        var currentDistance = Vector3.Distance(playerTransform.Position, cameraTransform.Position);
        var close = !pauseCullingState && !mainPlayerCamera.driving && currentDistance < minDistanceToApplyShader;
        // Aiming or a fixed view asks for a solid character but leaves cullingActive alone: the
        // shader stays in place while its number climbs back to 1.
        var fades = close && !mainPlayerCamera.isPlayerAiming() && mainPlayerCamera.isCameraTypeFree();
        // Here the distance is below the minimum, so the divisor is above zero and the quotient
        // stays under 1. At 0.25 m with a minimum of 1 m the goal is 0.25.
        cullingAmountToApply = fades ? currentDistance / minDistanceToApplyShader : 1;
        currentCullingValue = Maths.Lerp(currentCullingValue, cullingAmountToApply, Time.Delta * slerpCullingSpeed);

        var wasActive = cullingActive;
        cullingActive = close && !mainPlayerCamera.isFirstPersonActive();
        if (cullingActive != wasActive || cullingActive && !materialsAreWorn()) changeShaders();
        // previousCullingValue moves on only with a write, so small changes add up: steps of 0.004
        // are held back twice and written at the third, at 0.012. When cullingActive flips, the
        // value is written however little it has changed.
        if (cullingActive == wasActive && MathF.Abs(currentCullingValue - previousCullingValue) <= 0.01f) return;
        previousCullingValue = currentCullingValue;
        foreach (var (material, _) in materialList) material.SetFloat(transparentAmountName, currentCullingValue);
    }

    /// <summary>False when the character has changed his skin or clothes since the materials were listed.</summary>
    bool materialsAreWorn()
    {
        foreach (var part in rendererParts)
            if (part && part.Material && !materialList.Exists(entry => ReferenceEquals(entry.material, part.Material))) return false;
        return true;
    }

    void changeShaders()
    {
        // getMaterialList does nothing while the list has entries, so a stale one is emptied
        // first. Listing comes before the swap because it records the shader it finds as the one
        // to return to.
        if (!materialsAreWorn()) materialList.Clear();
        getMaterialList();
        foreach (var (material, originalShader) in materialList)
        {
            material.Shader = cullingActive && cullingShader ? cullingShader : originalShader;
            if (cullingActive && setStippleSize) material.SetFloat(stippleSizeName, stippleSize);
        }
    }

    public void getMaterialList()
    {
        if (materialList.Count > 0) return;
        foreach (var material in rendererParts.Where(static part => part).SelectMany(static part => part.Materials))
            if (material && material.Shader) materialList.Add((material, material.Shader));
    }

    public void storePlayerRenderer()
    {
        clearRendererList();
        var own = playerGameObjectList.Where(static thing => thing).Select(static thing => thing.GetComponent<Renderer>());
        var below = playerGameObjectWithChildrenList.Where(static thing => thing)
            .SelectMany(static thing => thing.GetComponentsInChildren<Renderer>());
        rendererParts.AddRange(own.Concat(below).Where(static part => part));
        Log.Write($"Total amount of {rendererParts.Count} render found");
    }

    public void storePlayerRendererFromEditor() => storePlayerRenderer();

    public void clearRendererList()
    {
        foreach (var (material, originalShader) in materialList) material.Shader = originalShader;
        // With the flag down, the next physics step that finds the camera close counts as a new
        // approach and swaps the shaders for whatever is listed by then.
        cullingActive = false;
        materialList.Clear();
        rendererParts.Clear();
    }
}
