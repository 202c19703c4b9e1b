using static Engine.Synth;

namespace Game.Content;

/// <summary>Nobody asks for it: four old radios hum somewhere in the city, and the first one that is found begins the search.</summary>
static class OldRadios
{
    static readonly AudioClip hum = Make("Radio Hum", 4, static time =>
        (Triangle(time * 220 * (time % 2 < 1 ? 1 : 1.5f)) * 0.4f + Sine(time * 440) * 0.2f) * Swell(time % 1, 1, 0.1f, 0.3f), 0.25f);
    static readonly Mesh radio = new MeshBuilder().In(Paint.Wood).Block(Vector3.Zero, new(0.5f, 0.32f, 0.22f))
        .In(Paint.Cream).Block(new(-0.1f, 0.06f, -0.115f), new(0.24f, 0.2f, 0.01f))
        .In(Theme.Accent).Ball(new(0.16f, 0.2f, -0.12f), new(0.035f), 8).Ball(new(0.16f, 0.1f, -0.12f), new(0.035f), 8).Build("Old Radio");

    public static Errand AddTo(CityPlan city)
    {
        var site = new Site("Old Radios", Vector3.Zero, city.SiteOf(Places.Corner).Root);
        var errand = new Errand(site, "Who Hums There?", "Old radios hum somewhere in the city",
            "They were switched on long ago, and nobody came to switch them off. There are four. Listen for them at the Corner, in the " +
            "Park, at the Harbour and on the Market.", "All over the city", money: 0, experience: 150);
        errand.Promise("What is behind the last one");
        errand.Mission.addMissionToLogIfMissionStartsAndNotBeingInProcess = errand.Mission.giveRewardOnObjectiveComplete = true;
        errand.Mission.showAmountOfSubObjectivesComplete = true;
        // it falls out of the last radio
        errand.Reward.giveInventoryObject = errand.Reward.giveInventoryObjectList = errand.Reward.spawnAllInventoryObjects = true;
        errand.Reward.forceAmount = 2;
        errand.Reward.forceRadius = 3;
        errand.Reward.maxRadiusToInstantiate = 0.3f;
        errand.Reward.inventoryElementInfoList =
        [
            new() { Name = Supplies.Figurine, inventoryObjectAmount = 1 }, new() { Name = Supplies.Medkit, inventoryObjectAmount = 2 },
        ];

        Errand.Keep(site.Root.SceneObject, errand);
        Add(city, Places.Corner, new(-11, 0, 17.6f), yaw: 0, errand);
        Add(city, Places.Park, new(-19, 0, 18), yaw: 180, errand);
        Add(city, Places.Harbour, new(-20, 0, 14), yaw: 180, errand);
        Add(city, Places.Market, new(21.5f, 0, -3), yaw: 270, errand);
        return errand;
    }

    static void Add(CityPlan city, Place place, Vector3 foot, float yaw, Errand errand)
    {
        var site = city.SiteOf(place);
        site.Put(Props.Crate, foot, yaw);
        var thing = site.Decor(radio, foot + Vector3.Up * Props.Crate.Bulk.Y, yaw + 180);
        thing.Name = place.Name + " Radio";
        site.Spot("Before The " + thing.Name, foot + Maths.Yawed(new(0, 0, 1.1f), yaw), yaw + 180);

        // what hums is its knob: switched off, both are gone
        var knob = Usable.AddTo(thing, "Switch off", "Old radio", reach: 1.9f);
        var speaker = knob.SceneObject.AddComponent<AudioSource>();
        speaker.Clip = hum;
        speaker.Loop = speaker.PlayOnStart = true;
        speaker.MinDistance = 2;
        speaker.MaxDistance = 22;
        errand.PutOut(knob.SceneObject, errand.Step(thing.Name), always: true);
        knob.Used.Bind(errand.Reward, knob, static (reward, knob) =>
        {
            reward.positionToInstantiateInventoryObjectPickup = knob.Transform;
            reward.GetComponent<ErrandThings>().Take(knob.SceneObject);
        });
    }
}
