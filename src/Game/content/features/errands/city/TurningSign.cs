namespace Game.Content;

/// <summary>A "!" that turns, above whoever has an errand.</summary>
sealed class TurningSign : Component
{
    public static SceneObject Put(Transform owner, float height)
    {
        var sign = new Site("Errand Sign", Vector3.Zero, owner).Letters("!", new(0, height, 0), 0, size: 0.8f, Theme.Accent).SceneObject;
        sign.AddComponent<TurningSign>();
        return sign;
    }

    protected override void OnFrame() => Transform.LocalEulerAngles = new(0, Time.Now * 90 % 360, 0);
}
