namespace Game.Content;

/// <summary>Traffic and passers-by, in missions and in free mode. Without a mode the city stays calm, to try things out in.</summary>
public sealed class StreetLifeFeature : Feature
{
    public override Carriers CarriedBy => Carriers.Nobody;

    public override void Furnish(CityPlan city)
    {
        if (ModeSelection.modeNumber == ModeSelection.NoMode) return;
        RoadNodes.Lay(city);
        var eye = SceneObject.FindWithTag(Tags.Player).GetComponent<playerComponentsManager>().mainPlayerCamera.mainCamera.SceneObject;

        var streets = new SceneObject("Street Life").AddComponent<AIContoller>();
        (streets.vehiclesPrefabs, streets.maxVehicles) = (Traffic.Templates, 22);
        (streets.npcPrefabs, streets.maxNPC) = (PassersBy.Templates, 14);
        streets.playerCamera = eye;

        var placer = eye.AddComponent<CreateAI>();
        (placer.nodeMask, placer.occupantMask) = (1 << GameLayers.RoadNodes, Masks.Vehicles | Masks.Characters);
        (placer.InstantiateTime, placer.unseenNPCDistance) = (0.3f, 35);
    }
}
