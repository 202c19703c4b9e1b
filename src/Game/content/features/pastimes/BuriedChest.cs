namespace Game.Content;

/// <summary>Under two crossed planks in the Park. Hard blows into the ground bring it up, once for good.</summary>
sealed class BuriedChest : Component
{
    const int BlowsNeeded = 3;

    public SceneObject Planks, Box;
    public hiddenMeleeSurface Hidden;
    public objectExperienceSystem Content;
    public ParticleSystem Earth;

    int blows;

    public static void AddTo(Site park, Vector3 foot)
    {
        var site = new Site("Buried Chest Place", foot, park.Root);
        var chest = site.Root.SceneObject.AddComponent<BuriedChest>();
        chest.Planks = site.Decor(new MeshBuilder().In(Paint.Wood).At(Vector3.Zero, 40).Block(Vector3.Zero, new(1.5f, 0.05f, 0.2f))
            .At(new(0, 0.05f, 0), -50).Block(Vector3.Zero, new(1.5f, 0.05f, 0.2f)).Build("Crossed Planks"), Vector3.Zero);
        chest.Box = Figures.Show("Chest", site.Root, new MeshBuilder().In(Color.Hex(0x4A3728)).Ball(Vector3.Zero, new(1, 0.12f, 0.8f))
            .In(Paint.Wood).Block(Vector3.Zero, new(0.8f, 0.4f, 0.5f)).Block(new(0, 0.4f, 0.26f), new(0.8f, 0.5f, 0.08f))
            .In(Theme.Accent).Block(new(0, 0.12f, 0), new(0.82f, 0.06f, 0.52f)).Build("Dug Up Chest"), Paint.Material(Color.White));
        chest.Box.SetActive(false);
        chest.Earth = ShotEffects.Puff(site.Root.SceneObject, "Smoke", 30, seconds: 0.8f, speed: 3, spread: 60, Color.Hex(0x5A4632),
            Color.Hex(0x5A4632, 0));
        chest.Earth.Transform.LocalRotation = Quaternion.Euler(-90, 0, 0);
        chest.Earth.PlayOnStart = false;

        var target = Marks.Put("Lid", site.Root).SceneObject;
        chest.Hidden = target.AddComponent<hiddenMeleeSurface>();
        var wood = target.AddComponent<meleeAttackSurfaceInfo>();
        wood.surfaceName = Impacts.Guard;
        wood.useEventOnSurfaceDetected = true;
        wood.eventOnSurfaceDeteceted.Bind(chest, static chest => chest.Dig());

        var worth = chest.Content = target.AddComponent<objectExperienceSystem>();
        worth.experienceAmount = 40;
        worth.moneyAmount = 40;
        worth.giveInventoryObject = worth.giveInventoryObjectList = true;
        worth.inventoryElementInfoList = [new() { Name = Materials.Gear, inventoryObjectAmount = 1 }];
        Memory.Keep(chest, "Buried Chest", static chest => chest.Box.ActiveSelf, static chest => chest.Open());
        site.Spot("Beside The Crossed Planks", Vector3.Back * 1.2f);
    }

    void Dig()
    {
        Earth.Play();
        if (++blows != BlowsNeeded) return;
        Open();
        Content.sendExperienceToPlayer(ZLM_Utils.findMainPlayerOnScene());
    }

    void Open()
    {
        Hidden.setHiddenSurfaceEnabledState(false);
        Planks.SetActive(false);
        Box.SetActive(true);
    }
}
