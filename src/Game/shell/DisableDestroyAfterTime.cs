namespace Game.Shell;

/// <summary>Takes its object away some seconds after it was switched on.</summary>
public sealed class DisableDestroyAfterTime : Component
{
    public enum DisableType { destroy, disable }

    public float life = 3;
    public DisableType type;

    protected override void OnEnable()
    {
        if (type == DisableType.destroy) SceneObject.Destroy(SceneObject, life);
        else StartRoutine(DisableLater());
    }

    IEnumerator DisableLater()
    {
        yield return Wait.Seconds(life);
        SceneObject.SetActive(false);
    }
}
