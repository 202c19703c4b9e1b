namespace Zelmar;

/// <summary>Fades an object out and removes it.</summary>
public class fadeObject : Component
{
    public bool vanishEnabled = true;
    /// <summary>Opacity lost per second.</summary>
    public float vanishSpeed;
    /// <summary>The first one on the object or below it when empty.</summary>
    public Renderer meshRenderer;
    /// <summary>No fade: it goes after the delay.</summary>
    public bool vanishAtOnce;
    public float delayToVanishAtOnce;
    public bool sendObjectToPoolSystemToDisable;

    Color? originalColor;
    Routine fade;

    /// <summary>A speed of 0 keeps its own.</summary>
    public void activeVanish(float newSpeed)
    {
        if (!vanishEnabled) return;
        if (!meshRenderer) meshRenderer = GetComponentInChildren<Renderer>();
        if (!meshRenderer) return;

        if (newSpeed > 0) vanishSpeed = newSpeed;
        if (sendObjectToPoolSystemToDisable) meshRenderer.Material.Color = originalColor ??= meshRenderer.Material.Color;
        StopRoutine(fade);
        if (SceneObject.ActiveInHierarchy) fade = StartRoutine(vanish(meshRenderer.Material));
    }

    IEnumerator vanish(Material material)
    {
        if (vanishAtOnce) yield return Wait.Seconds(delayToVanishAtOnce);
        while (!vanishAtOnce && material.Color.A > 0)
        {
            yield return null;
            material.Color = material.Color.WithAlpha(MathF.Max(0, material.Color.A - Time.Delta * vanishSpeed));
        }
        if (sendObjectToPoolSystemToDisable) ZLM_PoolingSystem.Despawn(SceneObject);
        else SceneObject.Destroy(SceneObject);
    }
}
