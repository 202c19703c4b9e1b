/*
 * Makes the loose things that can be picked up, gathered and thrown. The public makers choose
 * size, weight and look, and Make gives them a common body, tag, layer and set of behaviours,
 * ending with LetCarry for the hands. Origins are in the middle of the box while callers give the
 * foot, so Make lifts a thing by half its height. LetCarry can also be used alone on a box that
 * was made elsewhere.
 */
namespace Game.Content;

/// <summary>Things to pick up and throw: <c>Loads.Crate(site, foot)</c>.</summary>
public static class Loads
{
    /// <summary>
    /// More than a label: sockets compare it with the objectName on a cell, so both sides must use
    /// this constant.
    /// </summary>
    public const string CellName = "Power Cell";

    const float CrateSize = 0.5f;

    /// <summary>
    /// Drawn about its middle, from -0.25 to 0.25, to match the collider's height of 0.5 in Cell.
    /// </summary>
    static readonly Mesh cell = new MeshBuilder()
        .In(Paint.Iron).Pillar(new(0, -0.25f, 0), 0.18f, 0.08f).Pillar(new(0, 0.17f, 0), 0.18f, 0.08f)
        .In(Theme.Good).Pillar(new(0, -0.17f, 0), 0.15f, 0.34f).Build(CellName);

    public static SceneObject Crate(Site site, Vector3 foot)
    {
        var crate = Make(site, "Light Crate", foot, new(CrateSize), kilograms: 12);
        // The look is lowered by 0.25, as the crate's mesh is placed by its foot and the thing by
        // its middle.
        var look = Figures.Show("Look", crate.Transform, Props.Crate.Mesh, Paint.Material(Color.White), new(0, -CrateSize / 2, 0));
        look.Transform.LocalScale = new(CrateSize);
        return crate;
    }

    public static SceneObject Cell(Site site, Vector3 foot)
    {
        var thing = Make(site, CellName, foot, new(0.32f, 0.5f, 0.32f), kilograms: 8);
        Figures.Show("Look", thing.Transform, cell, Paint.Material(Color.White));
        thing.AddComponent<objectToPlaceSystem>().objectName = CellName;
        return thing;
    }

    /// <summary>A flat round thing with its own look, which stands on its edge.</summary>
    public static SceneObject Disc(Site site, string name, Vector3 foot, float radius, Mesh look)
    {
        // Thin along Z, so it stands upright: a radius of 0.5 gives a box of 1 by 1 by 0.16 with
        // its middle 0.5 above the foot.
        var thing = Make(site, name, foot, new(2 * radius, 2 * radius, 0.16f), kilograms: 10);
        Figures.Show("Look", thing.Transform, look, Paint.Material(Color.White));
        return thing;
    }

    /// <summary>It lies flat, and is carried like a tray.</summary>
    public static SceneObject Plate(Site site, string name, Vector3 foot, float radius, Mesh look)
    {
        // Here the thin side is Y, so its middle is just 0.04 above the foot.
        var thing = Make(site, name, foot, new(2 * radius, 0.08f, 2 * radius), kilograms: 4);
        Figures.Show("Look", thing.Transform, look, Paint.Material(Color.White));
        return thing;
    }

    /// <summary>Taken by the bar, or from afar by either of its weights.</summary>
    public static SceneObject Barbell(Site site, Vector3 foot)
    {
        const float radius = 0.22f;
        // Make adds half the bar's thickness to the radius, so the middle starts at 0.22 + 0.025 =
        // 0.245. This box covers the grip from -0.35 to 0.35; the look is 1.5 long, and the
        // weights bring their own boxes.
        var bar = Make(site, "Barbell", foot + Vector3.Up * radius, new(0.7f, 0.05f, 0.05f), kilograms: 60);
        Figures.Show("Look", bar.Transform, new MeshBuilder().In(Paint.Steel).Bar(new(-0.75f, 0, 0), new(0.75f, 0, 0), 0.022f).Build("Bar"),
            Paint.Material(Color.White));
        foreach (var side in new[] { -1, 1 })
        {
            // Pillars are built upright, so they are turned by 90 degrees to lie along the bar.
            var disc = new MeshBuilder().At(Vector3.Zero, Quaternion.Euler(0, 0, 90))
                .In(Paint.Iron).Pillar(new(0, -0.05f, 0), radius, 0.06f).In(Theme.Danger).Pillar(new(0, 0.01f, 0), radius * 0.8f, 0.05f);
            var weight = Figures.Show("Weight", bar.Transform, disc.Build("Weight"), Paint.Material(Color.White), new(side * 0.58f, 0, 0));
            // Tag and layer are those that Make gives, so a search that meets a weight accepts it;
            // grabObjectParent then leads from the weight to the whole bar.
            weight.Tag = Tags.Box;
            weight.Layer = GameLayers.LooseThings;
            weight.AddComponent<BoxCollider>().Size = new(0.1f, radius * 1.8f, radius * 1.8f);
            weight.AddComponent<grabObjectParent>().objectToGrab = bar;
        }
        return bar;
    }

    static SceneObject Make(Site site, string name, Vector3 foot, Vector3 size, float kilograms)
    {
        var thing = new SceneObject(name, site.Root) { Tag = Tags.Box, Layer = GameLayers.LooseThings };
        thing.Transform.LocalPosition = foot + new Vector3(0, size.Y / 2, 0);
        var box = thing.AddComponent<BoxCollider>();
        box.Size = size;
        var body = thing.AddComponent<Body>();
        // The same for all loads, whatever their kilograms: those go to LetCarry as the carried
        // weight, so a barbell of 60 and a crate of 12 have equal mass in the physics.
        body.Mass = 3;
        body.AngularDrag = 0.6f;
        // Thrown things are fast, and continuous checks keep them from passing through thin walls
        // between two steps.
        body.CollisionDetection = CollisionDetection.Continuous;

        // LetCarry works from the box's size, which must be set by now.
        LetCarry(box, kilograms);
        thing.AddComponent<outlineObjectSystem>();
        thing.AddComponent<objectToUseArtificialGravitySystem>();
        thing.AddComponent<Bowling>();
        thing.AddComponent<ComesBack>();
        return thing;
    }

    /// <summary>It is carried before the belly, with a palm on either side.</summary>
    public static void LetCarry(BoxCollider box, float kilograms)
    {
        box.SceneObject.AddComponent<grabObjectProperties>().objectWeight = kilograms;
        var carried = box.SceneObject.AddComponent<grabPhysicalObjectSystem>();
        carried.layerForUsers = Masks.Characters;
        carried.mainCollider = box;
        carried.colliderScale = box.Size * 0.8f;
        // Two units wide whatever the size of the thing, so it can be reached from 1 unit off its
        // middle along each axis.
        carried.grabObjectTrigger = Site.Space("Reach", box.Transform, default, new(2)).GetComponent<Collider>();
        // Near the face of the box on Z: for a crate 0.25 - 0.02 = 0.23 from the middle.
        carried.referencePosition = new Placement(0, -0.02f, box.Size.Z / 2 - 0.02f).Mark("Carried At", box.Transform);
        carried.disableRunOnGrabbedObject = carried.disableCrouchOnGrabbedObjet = true;
        carried.rightHandPosition = Palm(1);
        carried.lefHandPosition = Palm(-1);

        // Side is 1 for right and -1 for left, and mirrors both the place and the back of the
        // hand. On a crate the palms are at 0.235 to either side, slightly inside the surface.
        Transform Palm(int side) => Placement
            .Holding(new(side * (box.Size.X / 2 - 0.015f), -0.04f, -0.04f), along: Vector3.Forward, back: Vector3.Right * side)
            .Mark("Palm", box.Transform);
    }
}
