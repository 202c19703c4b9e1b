namespace Game.Content;

/// <summary>What tells the map where the hero and loose things have got to.</summary>
static class MapTriggers
{
    /// <summary>Of a floor's trigger. It lies on the floor, so a jump does not reach the next one.</summary>
    const float Thickness = 1.5f;
    const float Half = CityPlan.Block / 2;

    public static void AddToFrameHouse(mapCreator map, Vector3 middle)
    {
        map.triggerToChangeBuildingPrefab = ForTheHero(nameof(mapCreator.changeCurrentBuilding));
        map.triggerToChangeFloorPrefab = ForTheHero(nameof(mapCreator.changeCurrentFloor));
        map.triggerToChangeDynamicObjectPrefab = ForLooseThings();

        // one box: who enters it is in the house, who leaves it is in the city again
        var house = new Vector3(BuildingSite.Width, (BuildingSite.Floors + 1) * BuildingSite.Storey, BuildingSite.Depth);
        Place(map.addTriggerToChangeBuilding(CityMap.FrameHouse), middle, house);
        OnLeaving(Place(map.addTriggerToChangeBuilding(CityMap.City), middle, house));
        OnLeaving(Place(map.addTriggerToDynamicObject(CityMap.City, 0), middle, house));

        // a little narrower, so that one is in the house before one is on its floor
        var slab = new Vector3(house.X - 1, Thickness, house.Z - 1);
        for (var floor = 0; floor <= BuildingSite.Floors; floor++)
        {
            var foot = middle + Vector3.Up * (floor * BuildingSite.Storey);
            Place(map.addTriggerToChangeFloor(CityMap.FrameHouse, floor), foot, slab);
            Place(map.addTriggerToDynamicObject(CityMap.FrameHouse, floor), foot, slab);
        }

        static void OnLeaving(SceneObject trigger) =>
            trigger.GetComponent<eventTriggerSystem>().triggerEventType = eventTriggerSystem.triggerType.exit;
    }

    /// <summary>Without the chart one has to go there: a block that is entered comes onto the map, with its houses.</summary>
    public static void AddToUncharted(mapCreator map, CityPlan city)
    {
        var hidden = map.getFloor(CityMap.City, 0).mapTileBuilderList.FindAll(static part => !part.mapPartEnabled);
        var number = 0;
        var holder = new SceneObject("Uncharted Blocks", map.Transform).Transform; // a part itself is stretched and lies on its side
        foreach (var block in city.Blocks)
        {
            var parts = hidden.FindAll(part => Vector3.Abs(part.Transform.Position - block.Middle) is { X: < Half, Z: < Half });
            if (parts is not [var ground, .. var houses]) continue;
            ground.eventTriggerParent = holder;
            ground.extraMapPartsToActive = houses.ConvertAll(static house => house.SceneObject);
            var trigger = Place(ground.addEventTriggerToActive(), block.Middle, new(CityPlan.Block, 60, CityPlan.Block));
            trigger.GetComponent<BoxCollider>().Notices = Masks.Characters;
            Memory.Keep(map, $"Uncharted Block {++number}", _ => ground.mapPartEnabled, _ => ground.enableMapPart());
        }
    }

    /// <summary>The hero's own, for saved games.</summary>
    public static void KeepMarks(CityPlan city) => Memory.Keep(city.Root, "Marks On The Map",
        static _ => SceneObject.FindComponent<mapSystem>().markList.Where(static mark => mark.mapObject).SelectMany(static mark =>
        {
            var place = mark.mapObject.Transform.Position;
            return new[] { place.X, place.Y, place.Z };
        }), static (_, state) =>
        {
            foreach (var place in state.Chunk(3)) SceneObject.FindComponent<mapSystem>().placeMarkAt(new(place[0], place[1], place[2]));
        });

    static SceneObject Place(SceneObject trigger, Vector3 foot, Vector3 size)
    {
        (trigger.Transform.Position, trigger.Transform.LocalScale) = (foot + Vector3.Up * (size.Y / 2), size);
        return trigger;
    }

    static SceneObject ForTheHero(string call)
    {
        var trigger = Template(Masks.Characters);
        trigger.setSimpleFunctionByTag(call, null, Tags.Player);
        var step = trigger.eventList[0];
        step.sendGameObject = true;
        step.sendObjectDetected = true;
        step.sendObjectDetectedFunction = nameof(mapCreator.getPlayerGameObject);
        return trigger.SceneObject;
    }

    static SceneObject ForLooseThings()
    {
        var trigger = Template(Masks.LooseThings);
        trigger.justCallOnTrigger = true;
        trigger.useLayerMask = true;
        trigger.layerMask = Masks.LooseThings;
        trigger.eventList.Add(new()
        {
            objectToCall = trigger.SceneObject.AddComponent<buildingAndFloorObjectInfoSystem>().SceneObject, sendObjectDetected = true,
            sendObjectDetectedFunction = nameof(buildingAndFloorObjectInfoSystem.setCurrentObjectToChangeBuildingInfo),
            functionNameList = { nameof(buildingAndFloorObjectInfoSystem.setBuildingAndFloorInfoToObject) },
        });
        return trigger.SceneObject;
    }

    static eventTriggerSystem Template(LayerMask notices)
    {
        var made = SceneObject.Template("Map Trigger");
        var box = made.AddComponent<BoxCollider>();
        made.Layer = Layers.IgnoreRaycast;
        box.IsTrigger = true;
        box.Notices = notices;
        var trigger = made.AddComponent<eventTriggerSystem>();
        trigger.callFunctionEveryTimeTriggered = trigger.dontUseDelay = true;
        return trigger;
    }
}
