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
        foreach (var place in Places.All)
        {
            // it stands on the pavement, where one gets up, and notices who is anywhere on the block
            var pavement = new Vector3(0, 0, -CityPlan.Footway);
            var space = Site.Space("Checkpoint", city.SiteOf(place).Root, new Vector3(0, Height / 2, 0) - pavement,
                new(CityPlan.Block, Height, CityPlan.Block));
            space.Transform.LocalPosition = pavement;
            var checkpoint = space.AddComponent<checkpointElement>();
            checkpoint.mainCollider = space.GetComponent<Collider>();
            checkpoint.mainCollider.Notices = Masks.Characters;
            checkpoint.tagToSave.Add(Tags.Player);
            checkpoint.saveInEveryTriggerEnter = checkpoint.overwriteThisCheckpoint = true;
            system.addCheckpoint(checkpoint, SavedNumbers.Of(SavedNumbers.Checkpoints, place.Name));
        }
    }
}
