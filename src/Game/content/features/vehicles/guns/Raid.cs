using Game.City;

namespace Game.Content;

/// <summary>A button on the quay calls raiders, to try the guns on. There is one band at a time.</summary>
public sealed class Raid : Component
{
    static readonly Enemy[] band = [Enemies.Gunman, Enemies.Thug, Enemies.Gunman, Enemies.Blade, Enemies.Thug];

    readonly List<SceneObject> raiders = [];

    public static void AddTo(Site quay, Vector3 button) =>
        Figures.Button(quay, button, Theme.Danger, "Call",
            "Raiders").Bind(Marks.Put("Raid", quay.Root, button).SceneObject.AddComponent<Raid>(),
            static (raid, _) => raid.Call());

    void Call()
    {
        if (raiders.Exists(static raider => raider && !applyDamage.checkIfDead(raider))) return;
        raiders.Clear();
        for (var i = 0; i < band.Length; i++)
            raiders.Add(band[i].Spawn(Transform.TransformPoint(new(26 + i * 2.5f, 0, i % 2 * 2 - 1)), yaw: 270));
    }
}
