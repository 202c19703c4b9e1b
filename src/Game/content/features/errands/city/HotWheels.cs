namespace Game.Content;

/// <summary>Three drop-offs with the van from the Garage, in any order, before the goods are warm.</summary>
sealed class HotWheels : Component
{
    const float Seconds = 100, ExtraSeconds = 12, Reach = 7;

    public objectiveEventSystem Mission;
    public List<Transform> Stops = [];

    public static Errand AddTo(CityPlan city)
    {
        var site = new Site("Hot Wheels Things", Vector3.Zero, city.SiteOf(Places.Garage).Root);
        var errand = new Errand(site, "Hot Wheels", "Take the van to the three drop-offs",
            "Fish, ice and more fish. Take the van from the Garage and stop at the Market, the Harbour and the Corner, in any order you " +
            "like. Fish doesn't wait.", Places.Garage.Name, money: 90, experience: 200);
        errand.Mission.useMinPlayerLevel = true;
        errand.Mission.minPlayerLevel = 3;
        errand.Mission.enableAllMapObjectInformationAtOnce = errand.Mission.showAmountOfSubObjectivesComplete = true;
        errand.Against(Seconds);

        var wheels = site.Root.SceneObject.AddComponent<HotWheels>();
        wheels.Mission = errand.Mission;
        errand.Mission.eventOnObjectiveStart.Bind(wheels, static _ => SceneObject.FindComponent<Forecourt>().FetchVan());
        foreach (var place in new[] { Places.Market, Places.Harbour, Places.Corner }) wheels.AddStop(city, place, errand);
        NoticeBoard.AddTo(city, Places.Garage, new(-17.8f, 0, 19.5f), yaw: 180, errand);
        return errand;
    }

    /// <summary>At the kerb south of the place.</summary>
    void AddStop(CityPlan city, Place place, Errand errand)
    {
        var spot = new SceneObject(place.Name + " Drop-Off", Transform);
        spot.Transform.Position = city.Middle(place) + new Vector3(8, -CityPlan.Kerb, -CityPlan.Block / 2 - 2.2f);
        Figures.Show("Ring", spot.Transform, Figures.Ring, new(Theme.Accent, "Unlit Transparent"), new(0, 0.04f, 0)).Transform.LocalScale =
            new(4.5f);
        var step = errand.Step(place.Name, at: spot);
        errand.PutOut(spot, step);
        step.giveExtraTime = true;
        step.extraTime = ExtraSeconds;
        Stops.Add(spot.Transform);
    }

    protected override void OnFrame()
    {
        for (var i = 0; i < Stops.Count; i++)
            if (Stops[i].SceneObject.ActiveSelf && IsThere(Stops[i].Position))
                Mission.addSubObjectiveComplete(Mission.objectiveInfoList[i].Name);
    }

    bool IsThere(Vector3 stop)
    {
        var finder = Mission.mainPlayerComponentsManager.mainUsingDevicesSystem;
        var van = finder.driving && finder.currentVehicle ? finder.currentVehicle : null;
        return van && van.Name.StartsWith(CarShape.Van.Name) && Vector3.Distance(van.Transform.Position, stop) < Reach;
    }
}
