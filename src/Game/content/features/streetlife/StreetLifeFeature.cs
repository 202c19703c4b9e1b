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
        streets.vehiclesPrefabs = Traffic.Templates;
        streets.maxVehicles = 22;
        streets.npcPrefabs = PassersBy.Templates;
        streets.maxNPC = 14;
        streets.playerCamera = eye;

        var placer = eye.AddComponent<CreateAI>();
        placer.nodeMask = 1 << GameLayers.RoadNodes;
        placer.occupantMask = Masks.Vehicles | Masks.Characters;
        placer.InstantiateTime = 0.3f;
        placer.unseenNPCDistance = 35;
    }
}
