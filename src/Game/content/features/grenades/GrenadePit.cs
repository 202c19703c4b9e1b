namespace Game.Content;

/// <summary>At the Range: a crate of grenades, and a mortar that lobs a weak one at whoever wants to throw it back.</summary>
static class GrenadePit
{
    const float CrateHeight = 0.9f, Distance = 7, SecondsOfFlight = 1.3f, PracticeFuse = 4;

    public static void AddTo(Site range)
    {
        var pit = new Site("Grenade Pit", new(11, 0, -15), range.Root);
        pit.Floor(new(0, 0, 3), new(6.4f, 11), Paint.Gravel);
        pit.Box("Throwing Mat", Vector3.Zero, new(3, 0.02f, 3), Paint.Signal, solid: false);
        pit.Spot("On The Throwing Mat", Vector3.Zero);
        InfoPanel.At(pit, new(-3.6f, 0, 0.6f), "Grenades",
            "Hold [Weapons/Grenade] to see the arc, let go to throw. Grenades and stones are on the wheel of abilities too.\n" +
            "The button has the mortar lob a live one at the mat: step up to it, and [Use Ability] throws it back.", reach: 1.6f);

        var crate = new Vector3(-2.2f, 0, -1);
        pit.Box("Grenade Crate", crate, new(0.6f, CrateHeight, 0.6f), Paint.Wood);
        Pickups.Stock(Marks.Put("Grenades", pit.Root, crate + Vector3.Up * (CrateHeight + 0.07f)).SceneObject, Grenades.Name, amount: 3);
        pit.Spot("Before The Grenades", crate + Vector3.Right, yaw: -90);

        var tube = new MeshBuilder().In(Paint.Iron).Block(Vector3.Zero, new(0.7f, 0.12f, 0.7f))
            .At(new(0, 0.08f, 0.1f), Quaternion.Euler(-38, 0, 0)).In(Color.Hex(0x66773F)).Pillar(Vector3.Zero, 0.12f, 0.85f);
        var mortar = pit.Put(new(tube.Build("Mortar"), new(0.7f, 0.5f, 0.7f)), new(0, 0, Distance));

        var post = new MeshBuilder().In(Paint.Steel).Pillar(Vector3.Zero, 0.1f, 1).In(Theme.Danger).Ball(Vector3.Up, new(0.13f));
        var button = pit.Put(new(post.Build("Mortar Button"), new(0.25f, 1.1f, 0.25f)), new(2.4f, 0, 0));
        button.GetComponent<MeshRenderer>().IsStatic = false; // it gets an outline
        Usable.AddTo(button, "Fire", "Mortar").Used.Bind(mortar.Transform, static (mortar, _) => Fire(mortar));
        pit.Spot("At The Mortar Button", new(1.3f, 0, 0));
    }

    static void Fire(Transform mortar)
    {
        var (mouth, mat) = (mortar.TransformPoint(new(0, 0.85f, -0.5f)), mortar.TransformPoint(new(0, 0, 1.4f - Distance)));
        var velocity = (mat - mouth) / SecondsOfFlight - Physics.Gravity * SecondsOfFlight / 2;
        Grenades.Lob(mortar.SceneObject, mouth, velocity, damage: 15, PracticeFuse);
        ZLM_PoolingSystem.Spawn(ShotEffects.MuzzleFlash(ShotEffects.Fire, 0.6f), mouth, Maths.LookRotation(velocity));
    }
}
