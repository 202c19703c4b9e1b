namespace Game.Content;

/// <summary>The east of the Range: one of everything that breaks, and the zones.</summary>
public static class BreakersYard
{
    const float Line = -3;

    static SceneObject stooge;

    public static void AddTo(Site range)
    {
        var stock = Stock.At(range, "Things To Break", clearance: 4);
        AddThings(range, stock);
        AddBarrels(range, stock);
        AddZones(range, stock);
    }

    static void AddThings(Site range, Stock stock)
    {
        range.Floor(new(13.5f, 0, Line + 12), new(17, 23), Paint.Gravel);
        InfoPanel.At(range, new(8.5f, 0, Line), "Things to break",
            "Shoot or strike them: each surface takes its own marks.\n" +
            "[Grab Objects/Grab Object] takes a melon; hold it to throw. Telekinesis lifts the rest.",
            reach: 1.2f);
        range.Spot("Before The Stack", new(6, 0, Line));
        range.Spot("Behind The Crates", new(6, 0, 4.5f));
        foreach (var foot in new Vector3[] { new(5.45f, 0, 3), new(6.55f, 0, 3), new(6, 1, 3) }) stock.Add(Breakables.CrateTemplate, foot);

        range.Spot("Before The Pane", new(10.5f, 0, Line));
        stock.Add(Breakables.PaneTemplate, new(10, 0, 3));
        foreach (var side in new[] { -0.8f, 0.8f }) range.Box("Pane Post", new(10 + side, 0, 3), new(0.08f, 2.1f, 0.1f), Paint.Steel);

        range.Spot("Before The Boards", new(13, 0, Line));
        var east = 11.5f;
        foreach (var color in new[] { Paint.Wood, Paint.Steel, Paint.Concrete })
            range.Box("Sample Board", new(east += 1.1f, 0, 2), new(1, 2, 0.15f), color);
        stock.Add(Breakables.GeneratorTemplate, new(17, 0, 7));
        range.Box("Shelf", new(13, 0, 6.6f), new(2.6f, 1, 0.4f), Paint.Wood);
        for (var i = 0; i < 3; i++) stock.Add(Breakables.MelonTemplate, new(12.2f + i * 0.8f, 1, 6.6f));
        range.Spot("Before The Melons", new(13, 0, 5.6f));
        range.Spot("Before The Generator", new(16.5f, 0, 0));
    }

    static void AddBarrels(Site range, Stock stock)
    {
        range.Spot("Before The Row", new(8, 0, 9));
        for (var i = 0; i < 4; i++) stock.Add(Breakables.BarrelTemplate, new(8 + i * 3.6f, 0, 18));
        if (!stooge) stooge = MakeStooge();
        stock.Add(stooge, new(6.8f, 0, 16.8f), yaw: 180);
        stock.Add(stooge, new(13.4f, 0, 16.5f), yaw: 180);
    }

    public static SceneObject MakeStooge()
    {
        var dummy = Character.AI("Stooge", Looks.Thug, Tags.Enemy);
        dummy.Health.healthAmount = dummy.Health.maxHealthAmount = 60;
        Zones.DissolveWhenDead(dummy, seconds: 3);
        LetHeadPop(dummy);
        return dummy.Root;
    }

    /// <summary>A last shot to the head takes it off, in slow motion.</summary>
    static void LetHeadPop(Character dummy)
    {
        var pop = dummy.Add<hideBodyPartOnCharacterSystem>();
        pop.currentBodyPartToHide = dummy.Bone(HumanBone.Head);
        pop.timeBulletDuration = 0.8f;
        pop.timeScale = 0.3f;
        var head = new health.weakSpot { name = "Head", spotTransform = pop.currentBodyPartToHide, damageMultiplier = 2 };
        head.sendFunctionWhenDie = true;
        head.damageFunction.Bind(pop, static pop => pop.hideBodyPart());
        dummy.Health.advancedSettings.useWeakSpots = true;
        dummy.Health.advancedSettings.weakSpots =
            [new() { name = "Body", spotTransform = dummy.Bone(HumanBone.UpperChest), damageMultiplier = 1 }, head];
    }

    static void AddZones(Site range, Stock stock)
    {
        InfoPanel.At(range, new(17.5f, 0, Line), "Zones",
            "Fire hurts and green heals, the cross all at once. Blue dissolves what you push or throw into it.", reach: 1.2f);
        range.Spot("Before The Fire", new(20.3f, 0, Line - 1));
        Zones.Fire(range, new(20.3f, 0, -1), radius: 1.1f);
        Zones.Healing(range, new(20.3f, 0, 2.5f), radius: 1.1f);
        Zones.FirstAid(range, new(20.3f, 0, 5.5f));
        Zones.Dissolving(range, new(20.3f, 0, 11), radius: 1.3f);
        stock.Add(Breakables.CrateTemplate, new(17.8f, 0, 11));
    }
}
