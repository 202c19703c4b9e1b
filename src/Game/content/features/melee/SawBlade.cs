namespace Game.Content;

/// <summary>A disc to be picked up and thrown: straw that it meets falls apart along its edge.</summary>
static class SawBlade
{
    const float Radius = 0.28f;

    static readonly Mesh look = MakeLook();

    static Mesh MakeLook()
    {
        var mesh = new MeshBuilder().In(Paint.Steel * 1.3f)
            .Pillar(new(0, -0.012f, 0), Radius - 0.03f, 0.024f, sides: 24).In(Theme.Danger).Pillar(new(0, -0.03f, 0), 0.07f, 0.06f);
        for (var tooth = 0; tooth < 18; tooth++)
            mesh.In(Paint.Steel).At(Vector3.Zero, Quaternion.Euler(0, tooth * 20, 0) * Quaternion.Euler(90, 0, 0))
                .Block(new(0, Radius - 0.05f, 0), new(0.06f, 0.06f, 0.02f), new Vector2(0.1f, 1));
        return mesh.Build("Saw Blade");
    }

    public static void Put(Site site, Vector3 foot)
    {
        var disc = Loads.Plate(site, "Saw Blade", foot, Radius, look);
        var edge = new SceneObject("Edge", disc.Transform) { Layer = Layers.IgnoreRaycast };
        var reach = edge.AddComponent<SphereCollider>();
        reach.IsTrigger = true;
        reach.Radius = Radius + 0.1f;
        reach.Enabled = false;
        var blade = edge.AddComponent<sliceObject>();
        blade.triggerCollider = reach;
        blade.targetToDamageLayer = Masks.LooseThings;
        blade.cutPositionTransform = blade.cutDirectionTransform = blade.planeDefiner1 = edge.Transform;
        blade.planeDefiner2 = Marks.Put("Right Of It", edge.Transform, Vector3.Right);
        blade.planeDefiner3 = Marks.Put("Ahead Of It", edge.Transform, Vector3.Forward);

        // in the hand it is harmless
        var hold = disc.AddComponent<grabObjectEventSystem>();
        hold.useEventOnDrop = true;
        hold.eventOnGrab.Bind(blade, static blade => blade.setSliceActiveState(false));
        hold.eventOnDrop.Bind(blade, static blade => blade.setSliceActiveState(true));
        site.Spot("Before The Saw Blade", foot + Vector3.Back * 0.9f);
    }
}
