namespace Game.Content;

/// <summary>Frost: the shard that brings it, and what makes a thing feel it.</summary>
public static class Chill
{
    public static readonly Color Ice = Color.Hex(0x6FD6FF);

    static SceneObject shard;

    public static SceneObject Shard => shard ? shard : shard = MakeShard();

    /// <summary>From now on frost turns it blue, and tells all below it to stand still.</summary>
    public static slowObject AddTo(SceneObject thing)
    {
        var chill = thing.AddComponent<slowObject>();
        chill.stateAffectedName = "Character Freeze Velocity";
        chill.customSlowObjectsColor = Ice;
        return chill;
    }

    static SceneObject MakeShard()
    {
        var mesh = new MeshBuilder().In(Color.Lerp(Ice, Color.White, 0.6f)).Ball(Vector3.Zero, new(0.08f, 0.08f, 0.35f), 4);
        var frost = Projectiles.Flying<slowDownTarget>("Frost Shard", mesh.Build("Frost Shard"), radius: 0.15f, new(Color.White, "Unlit"));
        // brighter than white, or dark clothes would only get darker
        frost.slowValue = 0.02f;
        frost.slowDownDuration = 5;
        frost.slowObjectsColor = new(0.45f, 3, 6, 1);
        frost.SceneObject.AddComponent<AudioSource>().MinDistance = 8;
        ShotEffects.Trail(frost.SceneObject, Ice, width: 0.2f, seconds: 0.2f);
        PowerEffects.Wreathe(frost.bulletMesh, Ice, radius: 0.11f);

        frost.useEventOnImpact = true;
        frost.eventOnImpact.Bind(frost.Transform, static place =>
            ZLM_PoolingSystem.Spawn(PowerEffects.Burst(Ice, size: 1.4f), place.Position, place.Rotation));
        return frost.SceneObject;
    }
}
