namespace Game.Content;

/// <summary>Five parcels have fallen off a cart around the Market. After a minute somebody remembers where.</summary>
sealed class LostParcels : Component
{
    const float MemorySeconds = 60;

    public objectiveEventSystem Mission;
    public List<SceneObject> Parcels = [];

    public static Errand AddTo(CityPlan city)
    {
        var site = new Site("Lost Parcels Things", Vector3.Zero, city.SiteOf(Places.Market).Root);
        var errand = new Errand(site, "Lost Parcels", "Find the parcels around the Market",
            "A cart has lost a wheel, and its parcels lie about, on the Market and in the streets around it. Pick them up and take your " +
            "pay here. In a minute somebody will remember where they fell.", Places.Market.Name, "60 $, and a good name with the traders",
            experience: 100);
        var mission = errand.Mission;
        mission.useObjectiveCounterInsteadOfList = true;
        mission.showAmountOfSubObjectivesComplete = true;
        mission.enableAllMapObjectInformationOnTime = true;
        mission.timeToEnableAllMapObjectInformation = MemorySeconds;
        errand.Reward.moneyAmount = 60;
        errand.Reward.increaseStatsValues = true;
        errand.Reward.statInfoList.Add(new() { Name = ErrandsFeature.Persuasion, statExtraValue = 1 });

        var parcels = site.Root.SceneObject.AddComponent<LostParcels>();
        parcels.Mission = mission;
        foreach (var (x, y, z) in ((float, float, float)[])[(-21, 0, -18), (17, 0, 17.5f), (-29.5f, 0, 12), (28.5f, 0, -30), (-3, 0, 30)])
            parcels.Add(site, new(x, y, z), errand);
        mission.objectiveCounterToComplete = parcels.Parcels.Count;
        mission.eventOnObjectiveStart.Bind(parcels, static parcels => parcels.Scatter());
        mission.eventWhenObjectiveNotComplete.Bind(parcels, static parcels => parcels.Clear());
        NoticeBoard.AddTo(city, Places.Market, new(4.9f, 0, -20.5f), yaw: 180, errand);
        return errand;
    }

    void Add(Site site, Vector3 foot, Errand errand)
    {
        var parcel = site.Decor(ParcelModel.Mesh, foot, yaw: Parcels.Count * 50);
        parcel.Name = $"Parcel {Parcels.Count + 1}";
        site.Spot("Before " + parcel.Name, foot + new Vector3(0, 0, -0.9f));
        // the counter celebrates with its first step, whichever parcel was found: each takes its own mark away
        errand.Step(parcel.Name, at: parcel, sign: MapIcons.Parcel).useEventOnSubObjectiveComplete = false;
        var usable = Usable.AddTo(parcel, "Take", "Parcel", reach: 1.3f);
        usable.Used.Bind(this, parcel, static (parcels, parcel) => parcels.Take(parcel)).Bind(usable, static (usable, hero) =>
            hero.GetComponent<playerComponentsManager>().mainUsingDevicesSystem.removeDeviceFromList(usable.SceneObject));
        parcel.SetActive(false);
        Parcels.Add(parcel);
    }

    /// <summary>Those that were found before a saved game was left stay found.</summary>
    void Scatter()
    {
        for (var i = 0; i < Parcels.Count; i++) Show(i, i >= Mission.currentSubObjectiveIndex);
    }

    void Clear()
    {
        for (var i = 0; i < Parcels.Count; i++) Show(i, false);
    }

    /// <summary>Only what still lies there is marked.</summary>
    void Show(int parcel, bool state)
    {
        Parcels[parcel].SetActive(state);
        Mission.objectiveInfoList[parcel].useMapObjectInformation = state;
    }

    void Take(SceneObject parcel)
    {
        var index = Parcels.IndexOf(parcel);
        Mission.objectiveInfoList[index].currentMapObjectInformation.removeMapObject();
        Show(index, false);
        Mission.increaseObjectiveCounter();
        // another errand may have the screen
        if (Mission.isObjectiveInProcess()) Messages.Show(Mission.mainPlayerComponentsManager, "You have found a parcel");
    }
}

static class ParcelModel
{
    public static readonly Mesh Mesh = new MeshBuilder().In(Color.Hex(0xC79A63)).Block(Vector3.Zero, new(0.5f, 0.36f, 0.4f))
        .In(Theme.Danger).Block(Vector3.Zero, new(0.07f, 0.37f, 0.41f)).Block(Vector3.Zero, new(0.51f, 0.37f, 0.07f)).Build("Parcel");
}
