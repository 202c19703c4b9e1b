namespace Game.Content;

/// <summary>What the thing before him weighs. It stands in the middle of the picture, where in a fight the fighters' faces are.</summary>
sealed class WeightSign : Component
{
    public BrawlView Fight;

    CanvasGroup group;

    protected override void OnCreate() => group = SceneObject.GetOrAddComponent<CanvasGroup>();

    protected override void OnLateFrame() => group.Opacity = Fight.EnemyIsNear() ? 0 : 1;
}
