namespace Game.Content;

/// <summary>
/// Whoever comes to a place of the city has his game saved there, and gets up there after a defeat.
/// </summary>
static class Checkpoints
{
    /// <summary>Metres: one comes by web as well as on foot, but not by flying over.</summary>
    const float Height = 24;

    public static void AddTo(CityPlan city)
    {
        var system = new SceneObject("Checkpoints").AddComponent<checkpointSystem>();
        system.checkpointSceneID = Scenes.Current.BuildIndex;
        system.layerToRespawn = Masks.Ground;
        system.deathLoackCheckpointType = checkpointSystem.deathLoadCheckpoint.respawn;
        // on the pavement, where one gets up; anybody on the block is noticed
        var pavement = new Vector3(0, 0, -CityPlan.Footway);
        foreach (var place in Places.All)
            Add(system, city.SiteOf(place).Root, place.Name, pavement, yaw: 0, new(CityPlan.Block, Height, CityPlan.Block));
    }

    /// <summary>It stands where one gets up, and notices who is in the space around the site's middle.</summary>
    /// <param name="yaw">In quarter turns.</param>
    public static void Add(checkpointSystem system, Transform site, string name, Vector3 feet, float yaw, Vector3 space)
    {
        var middle = Maths.Yawed(new Vector3(0, space.Y / 2, 0) - feet, -yaw);
        if (MathF.Abs(MathF.Sin(yaw * Maths.Deg2Rad)) > 0.5f) (space.X, space.Z) = (space.Z, space.X);
        var checkpoint = Site.Space("Checkpoint", site, middle, space).AddComponent<checkpointElement>();
        checkpoint.Transform.SetLocalPositionAndRotation(feet, Quaternion.Euler(0, yaw, 0));
        checkpoint.mainCollider = checkpoint.GetComponent<Collider>();
        checkpoint.mainCollider.Notices = Masks.Characters;
        checkpoint.tagToSave.Add(Tags.Player);
        checkpoint.saveInEveryTriggerEnter = checkpoint.overwriteThisCheckpoint = true;
        system.addCheckpoint(checkpoint, SavedNumbers.Of(SavedNumbers.Checkpoints, name));
    }
}
