namespace Game.Museum;

/// <summary>One crate at a time drops out of a chute. When the lever is pulled, it fades and a new one comes.</summary>
sealed class CrateSupply : Component
{
    const float FadesPerSecond = 1.4f;

    public spawnObject Chute;

    public static void AddTo(Site site, Vector3 foot)
    {
        const float height = 3;
        var root = Marks.Put("Crate Chute", site.Root, foot);
        var look = new MeshBuilder().In(Paint.Steel).Block(new(0, height, 0), new(1, 0.9f, 1)).In(Paint.Iron)
            .Block(new(0, height - 0.05f, 0), new(0.8f, 0.06f, 0.8f)).In(Paint.Steel).Block(new(0, height + 0.9f, 0), new(0.6f, 4, 0.6f));
        Figures.Show("Chute", root, look.Build("Chute"), Paint.Material(Color.White));

        var crate = Loads.Crate(site, foot);
        var wood = crate.GetComponentInChildren<MeshRenderer>();
        wood.SharedMaterial = Paint.Material(Color.White, "Transparent"); // or it could not fade
        crate.AddComponent<fadeObject>().meshRenderer = wood;
        crate.Name = "Plate Crate";
        crate.Tag = Tags.Box;
        crate.SetActive(false);

        var supply = root.SceneObject.AddComponent<CrateSupply>();
        var chute = supply.Chute = root.SceneObject.AddComponent<spawnObject>();
        chute.objectToSpawn = crate;
        chute.spawnPosition = Marks.Put("Drop", root, new(0, height - 0.4f, 0));
        chute.storeSpawnedObjects = chute.spawnObjectsOnStart = true;

        site.Box("Lever Post", foot + new Vector3(0, 0, -2.8f), new(0.14f, 1.3f, 0.14f), Paint.Steel);
        Switches.Button(site.Root, foot + new Vector3(0, 1.2f, -2.72f), 0, "Replace", "Crate", Paint.Signal)
            .objectToCallFunctions.Bind(supply, static supply => supply.Replace());
        site.Spot("Before The Crate", foot + new Vector3(0, 0, 1.2f), 180);
    }

    void Replace()
    {
        if (Chute.lastObjectSpawned is var crate && crate)
        {
            ZLM_Utils.checkDropObject(crate);
            Chute.removeSpawnedObjectFromList(crate);
            crate.GetComponent<fadeObject>().activeVanish(FadesPerSecond);
        }
        Chute.activateSpawnObject();
    }

    protected override void OnFrame()
    {
        if (!Chute.lastObjectSpawned) Replace();
    }
}
