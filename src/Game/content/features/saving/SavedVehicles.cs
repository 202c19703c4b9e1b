namespace Game.Content;

/// <summary>
/// Whatever the hero has driven stands where he left it, as damaged and as empty as it was. Whoever is saved at the wheel comes back at
/// the wheel.
/// </summary>
sealed class SavedVehicles : Component
{
    /// <summary>By their names.</summary>
    static readonly Dictionary<string, Func<SceneObject>> all = new()
    {
        ["Saloon"] = static () => Cars.Saloon,
        ["Sports Car"] = static () => Cars.Sports,
        ["Van"] = static () => Cars.Van,
        ["Motorbike"] = static () => Bikes.Motorbike,
        ["Hovercraft"] = static () => Hovercraft.Template,
        ["Hoverboard"] = static () => Hoverboards.Template,
        ["Sailing Boat"] = static () => Boats.Sailing,
        ["Jet"] = static () => Jets.Template,
        ["Flyer"] = static () => Flyers.Template,
        ["Walking Machine"] = static () => Walkers.Template,
        ["Gun Turret"] = static () => GunPosts.Template,
        ["Rocket Ride"] = static () => RocketRide.Template,
        ["Taxi"] = static () => Cars.Taxi,
    };

    readonly HashSet<vehicleHUDManager> driven = [], homeless = [];
    playerController hero;
    /// <summary>The kind of vehicle in which the hero arrives, as long as the one he sits in has no berth yet.</summary>
    string arriving;

    /// <summary>False for a vehicle that isn't saved: its driver comes back on foot, where it stood.</summary>
    public static bool Knows(SceneObject template) => all.ContainsKey(template.Name);

    /// <summary>
    /// The scene begins with the hero in the vehicle in which he was saved. It comes with the first frame: whoever parks vehicles there
    /// waits for that, and claims it.
    /// </summary>
    public static bool OneArrives => Settings.GetInt("isPlayerDriving") == 1;

    /// <summary>Only the one that is asked for: templates take their time.</summary>
    public static void Offer(SceneManagers managers)
    {
        var category = new prefabTypeInfo { Name = "Vehicles" };
        if (OneArrives && Settings.GetString("currentVehicleName") is var name && all.TryGetValue(name, out var template))
            category.prefabInfoList.Add(new()
            {
                Name = name,
                prefabGameObject = template(),
                positionToSpawnOffset = 0.1f,
            });
        managers.Add<prefabsManager>("Prefabs Manager").prefabTypeInfoList.Add(category);
    }

    public static void AddTo(CityPlan city) => Memory.Keep(city.Root.SceneObject.AddComponent<SavedVehicles>(), "Driven Vehicles",
        static vehicles => vehicles.driven.Where(static vehicle => vehicle && !vehicle.destroyed).SelectMany(vehicles.Tell),
        static (vehicles, state) => vehicles.Recall(state), after: 0);

    protected override void OnCreate() => arriving = OneArrives ? Settings.GetString("currentVehicleName") : null;

    protected override void OnStart() => hero = ZLM_Utils.findMainPlayerOnScene().GetComponent<playerController>();

    protected override void OnFrame()
    {
        if (hero.driving && hero.getCurrentVehicle() is var vehicle && vehicle) driven.Add(vehicle.GetComponent<vehicleHUDManager>());
    }

    /// <summary>
    /// For a berth that would put a vehicle out: gives it one that a saved game has brought back, so that there is no second one.
    /// </summary>
    public static vehicleHUDManager Claim(SceneObject template)
    {
        var vehicles = SceneObject.FindComponent<SavedVehicles>();
        return vehicles ? vehicles.TakeHome(template.Name) : null;
    }

    vehicleHUDManager TakeHome(string name)
    {
        if (arriving == name)
        {
            arriving = null;
            return SceneObject.FindComponents<vehicleHUDManager>().FirstOrDefault(vehicle => vehicle.vehicleName == name &&
                !homeless.Contains(vehicle));
        }
        var found = homeless.FirstOrDefault(vehicle => vehicle && vehicle.vehicleName == name);
        if (found) homeless.Remove(found);
        return found;
    }

    // ---- in saved games

    /// <summary>He comes in it if he sits there, even if he is just getting out; not if he steers it from afar.</summary>
    float[] Tell(vehicleHUDManager vehicle)
    {
        var bringsHim = hero.isInVehicle && hero.getCurrentVehicle() == vehicle.SceneObject;
        var place = Lift.AtFoot(vehicle.Transform);
        return
        [
            SavedNumbers.Of(vehicle.vehicleName), bringsHim ? 1 : 0, place.X, place.Y, place.Z, vehicle.Transform.EulerAngles.Y,
            vehicle.healthAmount, vehicle.fuelAmount,
        ];
    }

    void Recall(float[] state)
    {
        foreach (var saved in state.Chunk(8))
        {
            if (saved[1] > 0) CallLater(Memory.WakingTime, () => Settle(saved));
            else if (all.FirstOrDefault(entry => SavedNumbers.Of(entry.Key) == saved[0]).Value is { } template)
            {
                var vehicle = Vehicle.Spawn(template(), new(saved[2], saved[3], saved[4]), saved[5]);
                if (vehicle.GetComponent<Chauffeur>() is var cabbie && cabbie) cabbie.GetOut();
                driven.Add(vehicle);
                homeless.Add(vehicle);
                CallLater(Memory.WakingTime, () => Supply(vehicle, saved));
            }
        }
    }

    /// <summary>Moves the vehicle in which the hero arrives: it was put where he sat, which is beside its own middle.</summary>
    static void Settle(float[] saved)
    {
        var vehicle = SceneObject.FindComponents<vehicleHUDManager>()
            .FirstOrDefault(static vehicle => vehicle.IKDrivingManager.startGameInThisVehicle);
        if (!vehicle) return;
        var place = new Vector3(saved[2], saved[3], saved[4]);
        if (MathF.Abs(place.Y - vehicle.Transform.Position.Y) < 1) vehicle.Transform.Position = place;
        Supply(vehicle, saved);
    }

    static void Supply(vehicleHUDManager vehicle, float[] saved)
    {
        if (!vehicle) return;
        vehicle.getHealth(saved[6] - vehicle.healthAmount);
        vehicle.getFuel(saved[7] - vehicle.fuelAmount);
    }
}
