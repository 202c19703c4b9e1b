namespace Game.Museum;

/// <summary>What gets the guards through the night: bandages from a box on the wall, and a lamp to read by.</summary>
static class GuardsComforts
{
    const int Bandages = 3;

    public static void AddFirstAid(Site site, Vector3 place, float yaw)
    {
        var look = new MeshBuilder().In(Paint.Cream).Block(Vector3.Zero, new(0.5f, 0.7f, 0.25f))
            .In(Theme.Good).Block(new(0, 0.3f, -0.13f), new(0.24f, 0.08f, 0.02f)).Block(new(0, 0.22f, -0.13f), new(0.08f, 0.24f, 0.02f))
            .In(Paint.Iron).Block(new(0, 0.04f, -0.13f), new(0.3f, 0.1f, 0.02f));
        var thing = site.Put(new(look.Build("First Aid"), new(0.5f, 0.7f, 0.25f)), place, yaw);
        thing.GetComponent<MeshRenderer>().IsStatic = false;

        var machine = thing.AddComponent<vendingMachine>();
        machine.objectToSpawn = Pickups.Named(Supplies.Bandage);
        machine.spawnPosition = Marks.Put("Tray", thing.Transform, new(0, 0, -0.45f));
        machine.radiusToSpawn = 0.1f;
        machine.useSpawnLimitAmount = true;
        machine.spawnLimitAmount = Bandages + 1; // the one that reaches it gets nothing
        Memory.Keep(machine, "First Aid", static machine => [machine.currentSpawnAmount],
            static (machine, given) => machine.currentSpawnAmount = (int)given[0]);
        AddButton(thing, "Press", "First Aid", nameof(vendingMachine.getObject));
    }

    /// <param name="head">Of a table or a shelf, on which it stands.</param>
    public static void AddReadingLamp(Site site, Vector3 head)
    {
        var look = new MeshBuilder().In(Paint.Iron).Pillar(Vector3.Zero, 0.07f, 0.02f).Pillar(Vector3.Zero, 0.01f, 0.3f)
            .In(Color.Hex(0x2E6B4A)).Pillar(new(0, 0.27f, 0), 0.11f, 0.09f, 0.05f);
        var lamp = site.Put(new(look.Build("Reading Lamp")), head);
        lamp.GetComponent<MeshRenderer>().IsStatic = false;
        var light = Marks.Put("Light", lamp.Transform, new(0, 0.24f, 0)).SceneObject.AddComponent<Light>();
        light.Range = 2.5f;
        light.Intensity = 1.1f;
        light.Color = Color.Hex(0xFFD9A0);
        var switched = lamp.AddComponent<setGameObjectActiveState>();
        switched.objectToActive = light.SceneObject;
        switched.setInitialState = true;
        AddButton(lamp, "Switch", "Lamp", nameof(setGameObjectActiveState.changeActiveState));
    }

    static void AddButton(SceneObject thing, string action, string name, string message)
    {
        var prompt = Usable.Around(thing, action, name, reach: 1.1f);
        var button = prompt.SceneObject.AddComponent<simpleActionButton>();
        button.functionName = message;
        button.objectToActive = thing;
        Taps.Add(thing, prompt.SceneObject);
    }
}
