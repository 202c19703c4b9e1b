namespace Game.Content;

/// <summary>In the north-east of the Lab, behind walls that keep their fire in: a turret with each weapon.</summary>
public static class TurretYard
{
    public static void AddTo(Site lab)
    {
        var site = new Site("Turret Yard", new(14, 0, 14), lab.Root);
        site.Spot("Turrets", new(-4, 0, -9));
        site.Spot("Turret Gate", new(-4, 0, -5.8f));
        site.Spot("Turret Corner", new(-0.5f, 0, -5.5f));
        site.Box("Wall", new(-7.5f, 0, 0.5f), new(0.4f, 2.4f, 15), Paint.Concrete);
        site.Box("Wall", new(2.7f, 0, -7), new(10.6f, 2.4f, 0.4f), Paint.Concrete);
        site.Box("Screen", new(-4.5f, 0, -4.5f), new(5.6f, 2.4f, 0.4f), Paint.Concrete);
        InfoPanel.At(site, new(-6.2f, 0, -7.5f), "Turrets",
            "They overlook whoever crouches with [Crouch]. Get close, hack one with [Activate Device] and press the arrows in order: " +
            "it turns on the others.", reach: 2);

        Put(site, "Gun Turret", AITurret.weaponType.machineGun, new(-3, 0, 3), yaw: 0);
        Put(site, "Laser Turret", AITurret.weaponType.laser, new(5.5f, 0, 5.5f), yaw: 60);
        Put(site, "Cannon Turret", AITurret.weaponType.cannon, new(4.5f, 0, -0.5f), yaw: 120);
        AddShowPieces(site);
    }

    static void AddShowPieces(Site site)
    {
        InfoPanel.At(site, new(2.2f, 0, -7.6f), "Escort",
            "The button gives you a flying turret, and takes it back. The model only shows its weapons.", reach: 1.5f);
        var escort = site.Root.SceneObject.AddComponent<flyingTurretSystem>();
        Figures.Button(site, new(3.5f, 0, -8), Theme.Good, "Call", "Escort").Bind(escort, static (escort, user) =>
        {
            if (!escort.flyingTurretPrefab) escort.flyingTurretPrefab = Turret.MakeFlying();
            escort.objectToFollow = user.Transform;
            escort.enableOrDisableFlyingTurret();
        });

        var model = Turret.MakeModel(site.Root, new(6.5f, 0, -8.2f));
        Usable.AddTo(model.SceneObject, "Press", "Model Turret", reach: 1.5f).Used.Bind(model, static (model, _) => model.pressButton());
    }

    static void Put(Site site, string name, AITurret.weaponType weapon, Vector3 foot, float yaw)
    {
        var turret = Turret.Spawn(weapon, site.Root.TransformPoint(foot), yaw);
        turret.Name = name;
        Memory.Keep(turret.GetComponentInChildren<HackPanel>(), name, static hack => hack.Terminal.hacked, static hack => hack.BeHacked());
    }
}
