namespace Game.Museum;

/// <summary>
/// Half way through the Hall of Machines hangs a gate. It is up while something heavy lies on a plate; the hero alone does not count.
/// </summary>
sealed class PlateGate : Component
{
    const float Wall = -3.15f, GateX = 2, Width = 2.6f, Height = 3;

    public pressurePlate Plate;
    public doorSystem Gate;

    /// <summary>Whoever has gone through it once is not shut in by a crate that slips, or is gone after a load.</summary>
    bool isLeftOpen;

    public static void AddTo(Site site)
    {
        AddWall(site);
        var gate = AddGate(site);
        var plate = AddPlate(site, new(-4.5f, 0, -7));
        var keeper = gate.SceneObject.AddComponent<PlateGate>();
        keeper.Plate = plate;
        keeper.Gate = gate;
        Memory.Keep(keeper, "Plate Gate", static keeper => keeper.isLeftOpen || keeper.Plate.activeFunctionCalled,
            static keeper => keeper.isLeftOpen = true);
        CrateSupply.AddTo(site, new(-9.5f, 0, -8));
        InfoPanel.Desk(site, new(0, 0, -4), 0, "Gate", "Something heavy on the plate lifts the gate. [Grab Object] takes up a crate, " +
            "and puts it down again. A lost crate is replaced by the button.");
    }

    /// <summary>It waits for whoever stands below it.</summary>
    protected override void OnFrame()
    {
        isLeftOpen |= Plate.activeFunctionCalled && Gate.charactersInside;
        if (isLeftOpen || Plate.activeFunctionCalled) Gate.openDoorsIfClosed();
        else if (!Gate.charactersInside) Gate.closeDoorsIfOpened();
    }

    static void AddWall(Site site)
    {
        const float thick = 0.3f;
        var (end, colour) = (Rooms.Machines.Inside.X / 2, Rooms.Machines.Wall);
        var (left, right) = (GateX - Width / 2, GateX + Width / 2);
        site.Box("Partition", new((left - end) / 2, 0, Wall), new(left + end, Rooms.Machines.Height, thick), colour);
        site.Box("Partition", new((right + end) / 2, 0, Wall), new(end - right, Rooms.Machines.Height, thick), colour);
        site.Box("Partition", new(GateX, Height, Wall), new(Width, Rooms.Machines.Height - Height, thick), colour);
        foreach (var x in new[] { left, right }) site.Box("Gate Post", new(x, 0, Wall), new(0.24f, Height, thick + 0.2f), Paint.Signal);
    }

    static doorSystem AddGate(Site site)
    {
        var root = new SceneObject("Gate", site.Root) { Layer = Layers.IgnoreRaycast };
        root.Transform.LocalPosition = new(GateX, 0, Wall);
        var space = root.AddComponent<BoxCollider>();
        space.IsTrigger = true;
        space.Centre = new(0, 1, 0);
        space.Size = new(Width, 2, 1.2f);

        var look = new MeshBuilder().In(Paint.Steel);
        for (var i = 0; i < 9; i++) look.Block(new(-Width / 2 + 0.17f + i * 0.28f, 0, 0), new(0.09f, Height, 0.09f));
        foreach (var up in new[] { 0.15f, 1.45f, 2.75f }) look.Block(new(0, up, 0), new(Width - 0.2f, 0.12f, 0.12f));
        var leaf = Figures.Show("Leaf", root.Transform, look.Build("Gate"), Paint.Material(Color.White));
        leaf.AddComponent<Body>().IsKinematic = true;
        var bulk = leaf.AddComponent<BoxCollider>();
        (bulk.Centre, bulk.Size) = (new(0, Height / 2, 0), new(Width - 0.1f, Height, 0.14f));

        var gate = root.AddComponent<doorSystem>();
        gate.doorTypeInfo = doorSystem.doorType.button;
        gate.openSpeed = 1.8f;
        gate.tagListToOpen = [Tags.Player, Tags.Enemy, Tags.Friend];
        gate.doorsInfo.Add(new()
        {
            doorMesh = leaf, openedPosition = Marks.Put("Up", root.Transform, new(0, Height - 0.1f, 0)).SceneObject,
        });
        return gate;
    }

    static pressurePlate AddPlate(Site site, Vector3 foot)
    {
        const float size = 1.5f, thick = 0.08f, travel = 0.07f;
        var root = new SceneObject("Pressure Plate", site.Root) { Layer = Layers.IgnoreRaycast };
        root.Transform.LocalPosition = foot;
        var space = root.AddComponent<BoxCollider>();
        space.IsTrigger = true;
        space.Centre = new(0, 0.5f, 0);
        space.Size = new(size - 0.2f, 0.7f, size - 0.2f);
        site.Box("Plate Rim", foot, new(size + 0.3f, 0.03f, size + 0.3f), Paint.Signal, solid: false);

        var mesh = new MeshBuilder().In(Paint.Steel).Block(new(0, -thick / 2, 0), new(size, thick, size))
            .In(Paint.Lacquer).Block(new(0, thick / 2, 0), new(size * 0.6f, 0.006f, size * 0.6f)).Build("Plate");
        var top = Figures.Show("Plate", root.Transform, mesh, Paint.Material(Color.White), new(0, thick / 2 + travel, 0));
        top.AddComponent<BoxCollider>().Size = new(size, thick, size);
        var body = top.AddComponent<Body>();
        body.Mass = 2;
        body.UseGravity = false;
        body.Constraints = Freeze.PositionX | Freeze.PositionZ | Freeze.Rotation;
        top.AddComponent<Spring>().Plate = body;

        var plate = root.AddComponent<pressurePlate>();
        plate.plate = top;
        plate.minDistance = 0.03f;
        plate.finalPosition = Marks.Put("Down", root.Transform, new(0, thick / 2, 0));
        return plate;
    }

    /// <summary>Lifts the plate again, but not a crate.</summary>
    sealed class Spring : Component
    {
        const float Strength = 9, Damping = 12;

        public Body Plate;

        float rest;

        protected override void OnStart() => rest = Transform.LocalPosition.Y;

        protected override void OnPhysicsStep()
        {
            var below = rest - Transform.LocalPosition.Y;
            if (below <= 0)
            {
                Transform.LocalPosition = Transform.LocalPosition with { Y = rest };
                if (Plate.Velocity.Y > 0) Plate.Velocity = Vector3.Zero;
                return;
            }
            Plate.AddForce(Vector3.Up * (Strength - Damping * Plate.Velocity.Y));
        }
    }
}
