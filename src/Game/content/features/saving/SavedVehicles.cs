namespace Game.Content;

/// <summary>Whoever is saved at the wheel comes back at the wheel: what he drove is made anew, by its name.</summary>
static class SavedVehicles
{
    static readonly (string Name, Func<SceneObject> Template)[] all =
    [
        ("Saloon", static () => Cars.Saloon),
        ("Sports Car", static () => Cars.Sports),
        ("Van", static () => Cars.Van),
        ("Motorbike", static () => Bikes.Motorbike),
        ("Hovercraft", static () => Hovercraft.Template),
        ("Hoverboard", static () => Hoverboards.Template),
        ("Sailing Boat", static () => Boats.Sailing),
        ("Jet", static () => Jets.Template),
        ("Flyer", static () => Flyers.Template),
        ("Walking Machine", static () => Walkers.Template),
    ];

    /// <summary>As the scene begins. Whoever parks cars there leaves him his place first.</summary>
    public static bool OneArrives => Settings.GetInt("isPlayerDriving") == 1;

    /// <summary>Only the one that is asked for: templates take their time.</summary>
    public static void Offer(SceneManagers managers)
    {
        var wanted = OneArrives ? Settings.GetString("currentVehicleName") : "";
        var category = new prefabTypeInfo { Name = "Vehicles" };
        foreach (var (name, template) in all)
            if (name == wanted) category.prefabInfoList.Add(new()
            {
                Name = name, prefabGameObject = template(),
                positionToSpawnOffset = 0.1f
            });
        managers.Add<prefabsManager>("Prefabs Manager").prefabTypeInfoList.Add(category);
    }
}
