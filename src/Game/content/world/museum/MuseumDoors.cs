/*
 * Hangs a pair of leaves in a doorway and, if they are to move, sets up the trigger, sound and
 * doorSystem that open them. Add takes the measures from a Doorway, and Hang does the work for any
 * parent. Only moving doors give back a doorSystem, so callers must expect null from open and shut
 * ones. A lamp on each side then watches the door's lock by itself.
 */
namespace Game.Museum;

/// <summary>The doors in the museum's doorways. They open for whoever comes, until something locks them.</summary>
static class MuseumDoors
{
    /// <summary>
    /// Reach is how far the trigger extends on either side of the sill, so it counts twice in the
    /// box's depth.
    /// </summary>
    const float Reach = 2.2f, Thick = 0.1f;

    static readonly Color wood = Color.Hex(0x4B3A2E), brass = Color.Hex(0xB8955A);
    /// <summary>
    /// Doors of one size share their meshes. The half is part of the key because left and right are
    /// mirrored.
    /// </summary>
    static readonly Dictionary<(Vector2 Size, int Half), Mesh> leaves = [];
    static AudioClip rumble;

    /// <summary>
    /// Made at the first door and kept. The test also catches a clip that has since been destroyed,
    /// and then makes a new one.
    /// </summary>
    static AudioClip Rumble => rumble ? rumble : rumble = Synth.Make("Door", 0.7f, static time =>
        (Synth.Noise(time * 420) + 0.5f * Synth.Sine(time * 62)) * Synth.Swell(time, 0.7f, 0.05f, 0.35f), 0.35f);

    /// <summary>None for an open doorway.</summary>
    public static doorSystem Add(MuseumPlan museum, Doorway doorway) =>
        Hang(museum.PlaceOf(doorway), doorway.Name, doorway.Sill, doorway.Yaw, new(doorway.Width, doorway.Height), doorway.Leaves);

    /// <param name="yaw">The way through it.</param>
    public static doorSystem Hang(Transform parent, string name, Vector3 sill, float yaw, Vector2 size, Leaves leaves)
    {
        if (leaves == Leaves.None) return null;
        // The large trigger sits on this object, and on this layer it does not stop rays cast
        // through the doorway.
        var root = new SceneObject(name, parent) { Layer = Layers.IgnoreRaycast };
        root.Transform.SetLocalPositionAndRotation(sill, Quaternion.Euler(0, yaw, 0));
        // Shut leaves get their colliders but no trigger and no doorSystem, so nothing can open
        // them.
        if (leaves == Leaves.Shut)
        {
            foreach (var half in new[] { -1, 1 }) AddLeaf(root.Transform, size, half);
            return null;
        }

        var space = root.AddComponent<BoxCollider>();
        space.IsTrigger = true;
        (space.Centre, space.Size) = (new(0, size.Y / 2, 0), new(size.X + 0.6f, size.Y, 2 * Reach));
        var voice = root.AddComponent<AudioSource>();
        (voice.MinDistance, voice.MaxDistance) = (3, 25);

        var door = root.AddComponent<doorSystem>();
        door.tagListToOpen = [Tags.Player, Tags.Enemy, Tags.Friend];
        door.openSound = door.closeSound = Rumble;
        (door.movementType, door.openSpeed) = leaves == Leaves.Swinging
            ? (doorSystem.doorMovementType.rotate, 16) : (doorSystem.doorMovementType.translate, 2.6f);
        door.rotateInBothDirections = true;
        foreach (var half in new[] { -1, 1 })
        {
            var leaf = AddLeaf(root.Transform, size, half);
            var place = leaf.Transform.LocalPosition;
            // Each leaf slides by its own width and 2 cm more: in a doorway of 2.4 that is 1.22,
            // which clears the opening.
            var aside = new Vector3(half * (size.X / 2 + 0.02f), 0, 0);
            // Both marks are set whatever the movement. The sign of the turn follows the half, so
            // the two leaves swing to the same side.
            door.doorsInfo.Add(new()
            {
                doorMesh = leaf,
                openedPosition = Marks.Put("Opened", root.Transform, place + aside).SceneObject,
                rotatedPosition = Marks.Put("Swung Open", root.Transform, place, new(0, half * 92, 0)).SceneObject,
            });
        }
        DoorLamp.AddTo(door, size);
        return door;
    }

    /// <summary>One half of the door, hung on its outer edge.</summary>
    static SceneObject AddLeaf(Transform root, Vector2 size, int half)
    {
        var (width, height) = (size.X / 2, size.Y);
        // The second test rebuilds a mesh that is still listed but has been destroyed.
        if (!leaves.TryGetValue((size, half), out var mesh) || !mesh) leaves[(size, half)] = mesh = MakeLeaf(width, height, half);
        // The origin is at the outer edge, so a turn of the leaf goes round its hinge. Mesh and
        // collider are therefore shifted back by half a width.
        var leaf = Figures.Show("Leaf", root, mesh, Paint.Material(Color.White), new(half * width, 0, 0));
        // Kinematic, so the door moves the leaf, and whoever bumps into it does not.
        leaf.AddComponent<Body>().IsKinematic = true;
        var bulk = leaf.AddComponent<BoxCollider>();
        (bulk.Centre, bulk.Size) = (new(-half * width / 2, height / 2, 0), new(width, height, Thick));
        return leaf;
    }

    static Mesh MakeLeaf(float width, float height, int half)
    {
        var middle = new Vector3(-half * width / 2, 0, 0);
        var look = new MeshBuilder().In(wood).Block(middle, new(width, height, Thick)).In(wood * 1.35f);
        // The upper panel ends 0.2 below the top: in a door of 2.9 it is 1.4 high and goes from
        // 1.3 to 2.7. The height has to be more than 1.5.
        foreach (var (foot, part) in new[] { (0.2f, 0.9f), (1.3f, height - 1.5f) })
            look.Block(middle + new Vector3(0, foot, 0), new(width - 0.36f, part, Thick + 0.04f));
        // The handle sits 0.1 from the inner edge, where the halves meet.
        look.In(brass).Block(middle, new(width, 0.12f, Thick + 0.03f))
            .Block(new(-half * (width - 0.1f), 1, 0), new(0.05f, 0.4f, Thick + 0.12f));
        return look.Build("Door Leaf");
    }
}

/// <summary>The strip above a door, one on each side: red while it is locked.</summary>
sealed class DoorLamp : Component
{
    static readonly Color free = Color.Hex(0xFFEFC0), shut = Color.Hex(0xE5483B);

    public doorSystem Door;
    public Renderer Strip;

    public static void AddTo(doorSystem door, Vector2 doorway)
    {
        const float deep = Room.WallThickness + 0.17f;
        foreach (var side in new[] { -1, 1 })
        {
            // Each strip starts in the middle of the wall and reaches out to its own side, so its
            // end shows beyond the wall.
            var place = new Vector3(0, doorway.Y + 0.25f, side * deep / 2);
            var strip = Figures.Show("Door Lamp", door.Transform, Shapes.Box, Paint.Material(free, "Unlit"), place);
            strip.Transform.LocalScale = new(doorway.X * 0.6f, 0.07f, deep);
            var lamp = strip.AddComponent<DoorLamp>();
            lamp.Door = door;
            lamp.Strip = strip.GetComponent<Renderer>();
        }
    }

    /// <summary>
    /// Null until the first frame, which differs from both true and false, so the lamp is coloured
    /// at least once.
    /// </summary>
    bool? isShut;

    protected override void OnFrame()
    {
        // Asks the door every frame but changes the material only when the lock has changed.
        if (isShut == Door.locked) return;
        isShut = Door.locked;
        Strip.SharedMaterial = Paint.Material(Door.locked ? shut : free, "Unlit");
    }
}
