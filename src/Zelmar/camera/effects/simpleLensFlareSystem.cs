namespace Zelmar;

/// <summary>Shows a flare for a moment.</summary>
public class simpleLensFlareSystem : Component
{
    public float lensActiveDuration = 2;
    public SceneObject lensFlareGameObject;

    Routine lensCoroutine;

    /// <summary>Whatever the state, the time begins anew.</summary>
    public void enableOrDisableLesnFlare(bool state)
    {
        StopRoutine(lensCoroutine);
        lensCoroutine = KeepOn(Wait.Seconds(lensActiveDuration), on => hudParts.show(lensFlareGameObject, on));
    }
}
