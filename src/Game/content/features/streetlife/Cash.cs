namespace Game.Content;

/// <summary>A wad of notes that turns above the ground, to catch the eye.</summary>
public sealed class Cash : Component
{
    const float Stays = 60, DegreesPerSecond = 140;
    /// <summary>Wide enough to be taken from beside the wreck that lies on it.</summary>
    const float Reach = 1.3f;

    public Transform Notes;

    public static SceneObject Template => field ? field : field = Make();

    static SceneObject Make()
    {
        var cash = SceneObject.Template("Cash");
        cash.Layer = Layers.IgnoreRaycast;
        var trigger = cash.AddComponent<SphereCollider>();
        trigger.IsTrigger = true;
        trigger.Radius = Reach;
        trigger.Notices = Masks.Characters;
        cash.AddComponent<Pickups_Script>();
        cash.AddComponent<DisableDestroyAfterTime>().life = Stays;

        var model = ThingModels.Banknotes("Notes").GetComponentInChildren<MeshRenderer>();
        var notes = Figures.Show("Notes", cash.Transform, model.Mesh, model.SharedMaterial, new(0, 0.3f, 0)).Transform;
        notes.LocalScale = new(1.8f);
        cash.AddComponent<Cash>().Notes = notes;
        return cash;
    }

    protected override void OnFrame()
    {
        if (Notes) Notes.LocalRotation = Quaternion.Euler(-35, Time.Now * DegreesPerSecond, 0);
    }
}
