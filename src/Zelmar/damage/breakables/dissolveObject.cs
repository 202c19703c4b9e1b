/*
 * Gives a target's materials a dissolve shader, raises the dissolve amount step by step and then
 * removes the target. activateDissolve settles what is to burn, storeRenderElements takes over the
 * materials, and the burn routine drives the fade and ends in destroyObject. materialList ties
 * these together: it holds what burn animates and what restoreShaders puts back. cancelDissolve
 * leaves the target standing with its former shaders.
 */
namespace Zelmar;

/// <summary>Burns a character, a vehicle or a loose thing away, and then removes it.</summary>
public class dissolveObject : Component
{
    public enum typeObjectFound { vehicle, regularObject, npc }

    public bool dissolveObjectEnabled = true;
    /// <summary>Seconds from the start, as is the delay.</summary>
    public float timeToDestroyObject = 0.9f;
    public float dissolveDelay;
    /// <summary>Share per second.</summary>
    public float dissolveSpeed = 0.2f;
    public float currentFadeValue;

    public Shader shaderToApply;
    public Texture dissolveTexture;
    /// <summary>Of the burning edge.</summary>
    public Color dissolveColor;
    public float dissolveColorAlpha;
    public string dissolveShaderFieldName = "_Amount";
    public string dissolveShaderTextureFieldName = "_DissolveTexture";
    public string dissolveShaderColorFieldName = "_DissolveColor";
    public string dissolveShaderAlphaColorFieldName = "_DissolveColorAlpha";

    public SceneObject objectToDissolve;
    /// <summary>These burn instead of the target's own meshes, and go with it.</summary>
    public bool useGameObjectList;
    public List<SceneObject> gameObjectList = new();

    public bool objectToDissolveFound;
    public typeObjectFound currentTypeObjectFound;

    readonly List<(Material material, Shader originalShader)> materialList = new();
    /// <summary>
    /// Both the delay and the end of the burn count from this moment, so it is set before the
    /// routine starts.
    /// </summary>
    float lastTimeDissolveActivated;
    Routine dissolveCoroutine;

    public void setDissolveObjectEnabledState(bool state) => dissolveObjectEnabled = state;
    public void stopDissolveCoroutine() => StopRoutine(dissolveCoroutine);

    public void activateDissolve(SceneObject newOjectToDissolve)
    {
        if (!dissolveObjectEnabled) return;
        // Only one burn runs at a time. The old routine ends here even if the new target is then
        // refused.
        stopDissolveCoroutine();
        objectToDissolveFound = accept(newOjectToDissolve);
        lastTimeDissolveActivated = Time.Now;
        if (!objectToDissolveFound) return;

        if (objectToDissolve.GetComponent<outlineObjectSystem>() is var outline && outline) outline.disableOutlineAndRemoveUsers();
        storeRenderElements();
        dissolveCoroutine = StartRoutine(burn());
    }

    /// <summary>
    /// The character test comes before the vehicle test, and a hit limb gives way to the character
    /// that applyDamage returns for it. Both fields are overwritten even when the answer is false.
    /// </summary>
    bool accept(SceneObject target)
    {
        (objectToDissolve, currentTypeObjectFound) =
            applyDamage.isCharacter(target) ? (applyDamage.getCharacter(target), typeObjectFound.npc)
            : applyDamage.isVehicle(target) ? (applyDamage.getVehicle(target), typeObjectFound.vehicle)
            : (target, typeObjectFound.regularObject);
        // A loose thing needs a Body on the target itself; a character or vehicle only has to be
        // found.
        return objectToDissolve && (currentTypeObjectFound != typeObjectFound.regularObject || target.GetComponent<Body>());
    }

    public void storeRenderElements()
    {
        // The earlier shaders go back first, because the list that remembers them is about to be
        // refilled.
        restoreShaders();
        foreach (var thing in useGameObjectList ? gameObjectList : [objectToDissolve])
        {
            if (!thing) continue;
            foreach (var renderer in thing.GetComponentsInChildren<Renderer>())
                if (renderer is not ParticleSystem && renderer.Material && renderer.Material.Shader) takeOver(renderer);
        }
    }

    void takeOver(Renderer renderer)
    {
        foreach (var material in renderer.Materials)
        {
            // Recorded before the swap, since afterwards the material no longer knows its former
            // shader.
            materialList.Add((material, material.Shader));
            material.Shader = shaderToApply;
            material.SetTexture(dissolveShaderTextureFieldName, dissolveTexture);
            material.SetColor(dissolveShaderColorFieldName, dissolveColor);
            material.SetFloat(dissolveShaderAlphaColorFieldName, dissolveColorAlpha);
        }
    }

    IEnumerator burn()
    {
        // The end is the later of the two times: with a delay of 2 and a time of 0.9, the loop
        // runs until just past 2 seconds. During the delay, continue jumps to the loop's
        // condition, so the end is still tested.
        do
        {
            yield return Wait.PhysicsStep;
            if (!hasPassed(dissolveDelay)) continue;
            // At the default speed of 0.2, going from 0 to 1 takes five seconds; 0.9 seconds add
            // about 0.18.
            currentFadeValue += Time.Delta * dissolveSpeed;
            foreach (var (material, _) in materialList) material.SetFloat(dissolveShaderFieldName, MathF.Min(currentFadeValue, 1));
        }
        while (!hasPassed(MathF.Max(dissolveDelay, timeToDestroyObject)));
        destroyObject();
    }

    bool hasPassed(float seconds) => Time.Now > lastTimeDissolveActivated + seconds;

    public void destroyObject()
    {
        // With the target already gone, the listed objects are left alone too.
        if (!objectToDissolve) return;
        foreach (var thing in gameObjectList)
            if (useGameObjectList && thing) SceneObject.Destroy(thing);

        // Characters with a playerController and vehicles are removed through their own
        // components. A character without one is destroyed like a loose thing, while a vehicle is
        // not destroyed directly here.
        var controller = currentTypeObjectFound == typeObjectFound.npc ? objectToDissolve.GetComponent<playerController>() : null;
        if (controller) controller.destroyCharacterAtOnce();
        else if (currentTypeObjectFound != typeObjectFound.vehicle) SceneObject.Destroy(objectToDissolve);
        else if (objectToDissolve.GetComponent<vehicleHUDManager>() is var vehicle && vehicle) vehicle.destroyVehicleAtOnce();
    }

    public void cancelDissolve()
    {
        objectToDissolveFound = false;
        restoreShaders();
        // Without this the routine would still reach destroyObject when its time is up.
        stopDissolveCoroutine();
    }

    void restoreShaders()
    {
        // backwards, so that a material that was taken twice ends with what it had first
        for (var i = materialList.Count - 1; i >= 0; i--) materialList[i].material.Shader = materialList[i].originalShader;
        materialList.Clear();
    }
}
