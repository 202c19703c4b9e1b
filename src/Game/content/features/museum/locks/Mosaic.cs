namespace Game.Museum;

/// <summary>A table with the picture of a star in four shards, which are dragged into their frame.</summary>
static class Mosaic
{
    const float TableTop = 0.9f, Shard = 0.26f, Thick = 0.03f;
    const int Stones = 8;
    static readonly Vector3 frame = new(-0.36f, TableTop, 0);
    static readonly Vector3[] loose = [new(0.22f, 0, 0.2f), new(0.6f, 0, 0.12f), new(0.27f, 0, -0.2f), new(0.62f, 0, -0.22f)];

    /// <summary>What is returned last is missing until somebody brings it.</summary>
    public static (puzzleSystem Puzzle, SceneObject LastShard) Add(Site site, Vector3 place, float yaw, doorSystem door)
    {
        var table = AddTable(site, place, yaw);
        var device = Station.AddTo(table, "Use", "Mosaic", eye: new(0.08f, TableTop + 1.24f, -0.36f), lookAt: new(0.08f, TableTop, -0.1f));
        var puzzle = device.SceneObject.AddComponent<puzzleSystem>();
        puzzle.numberObjectsToPlace = 4;
        puzzle.layer = Masks.LooseThings;
        puzzle.maxRaycastDistance = 2.5f;
        puzzle.dragVelocity = 12;
        puzzle.freezeRotationWhenGrabbed = puzzle.objectCanBeRotated = true;
        puzzle.verticalRotationEnabled = false;
        puzzle.rotateSpeed = 3;

        for (var quarter = 0; quarter < 4; quarter++) AddShard(puzzle, table.Transform, quarter);
        var last = puzzle.dragableElements[3];
        last.SetActive(false);

        var loose = device.SceneObject.AddComponent<LooseShards>();
        loose.Puzzle = puzzle;
        loose.Apart = Shard + 0.02f;
        KeepOnTable(puzzle, table.Transform);
        puzzle.usePuzzleSolvedSound = puzzle.disableObjectActionAfterResolve = true;
        puzzle.puzzleSolvedSound = LockSounds.Right;
        puzzle.mainAudioSource = LockSounds.AddVoice(device.SceneObject);
        puzzle.waitDelayToStopUsePuzzleAfterResolve = 1.2f;
        device.functionToUseDevice.Bind(puzzle, static puzzle => puzzle.startOrStopPuzzle());
        Memory.Keep(puzzle, "Mosaic", static puzzle => puzzle.puzzleSolved, _ => LayOut(table));
        if (!door) return (puzzle, last);
        door.locked = true;
        door.doorTypeInfo = doorSystem.doorType.button;
        puzzle.puzzleSolvedEvent.Bind(door, static door => door.unlockDoor());
        return (puzzle, last);
    }

    /// <summary>In their places the shards settle by themselves.</summary>
    static void LayOut(SceneObject table)
    {
        foreach (var socket in table.GetComponentsInChildren<placeObjectSystem>())
        {
            socket.objectToPlace.SetActive(true);
            socket.objectToPlace.Transform.SetPositionAndRotation(socket.Transform.Position, socket.Transform.Rotation);
        }
    }

    static SceneObject AddTable(Site site, Vector3 place, float yaw)
    {
        var look = new MeshBuilder().In(Paint.Stone[1]).Block(new(0, TableTop - 0.08f, 0), new(1.8f, 0.08f, 0.95f)).In(Paint.Stone[0]);
        foreach (var side in new[] { -0.65f, 0.65f }) look.Block(new(side, 0, 0), new(0.22f, TableTop - 0.08f, 0.6f));
        const float half = Shard + 0.02f, rim = 0.04f;
        look.In(Color.Hex(0x2B2A33)).Block(frame, new(2 * half, 0.004f, 2 * half)).In(Color.Hex(0xB8955A));
        foreach (var side in new[] { -1, 1 })
            look.Block(frame + new Vector3(side * (half + rim / 2), 0, 0), new(rim, 0.012f, 2 * half + 2 * rim))
                .Block(frame + new Vector3(0, 0, side * (half + rim / 2)), new(2 * half, 0.012f, rim));
        var table = site.Put(new(look.Build("Mosaic"), new(1.8f, TableTop, 0.95f)), place, yaw);
        table.GetComponent<MeshRenderer>().IsStatic = false;
        return table;
    }

    static void AddShard(puzzleSystem puzzle, Transform table, int quarter)
    {
        var corner = new Vector3(quarter % 2 - 0.5f, 0, quarter / 2 - 0.5f);
        var shard = Figures.Show($"Shard {quarter + 1}", table, Picture(corner), Paint.Material(Color.White),
            loose[quarter] + new Vector3(0, TableTop + Thick / 2 + 0.002f, 0));
        shard.Layer = GameLayers.LooseThings;
        // one of them has to be turned first
        shard.Transform.LocalRotation = Quaternion.Euler(0, quarter == 1 ? 90 : 0, 0);
        var bulk = shard.AddComponent<BoxCollider>();
        bulk.Size = new(Shard, Thick, Shard);
        bulk.PassesThrough = Masks.LooseThings; // or they would push each other about
        var body = shard.AddComponent<Body>();
        body.Mass = 1;
        body.FreezeRotation = true;
        puzzle.dragableElements.Add(shard);

        var socket = Marks.Put($"Socket {quarter + 1}", table, frame + corner * Shard + new Vector3(0, Thick / 2 + 0.004f, 0)).SceneObject;
        socket.Layer = Layers.IgnoreRaycast;
        var trigger = socket.AddComponent<BoxCollider>();
        trigger.IsTrigger = true;
        trigger.Size = new(Shard * 0.6f, 0.5f, Shard * 0.6f);
        trigger.Notices = Masks.LooseThings;
        var seat = socket.AddComponent<placeObjectSystem>();
        seat.objectToPlace = shard;
        seat.puzzleManager = puzzle;
        seat.useRotationLimit = seat.usePositionLimit = true;
        seat.maxPositionDistance = 0.09f;
        seat.placeObjectPositionSpeed = 0.5f;
        seat.objectPlacedEvent.Bind(puzzle, static puzzle => puzzle.increaseNumberObjectsPlaced());
    }

    /// <summary>A quarter of a star in the night sky, out of small stones.</summary>
    static Mesh Picture(Vector3 corner)
    {
        var stones = new MeshBuilder().In(Color.Hex(0x57534C)).Block(new(0, -Thick / 2, 0), new(Shard, Thick * 0.7f, Shard));
        var dice = new Random((int)(corner.X * 4 + corner.Z * 2 + 7));
        const float wide = Shard / Stones * 0.88f;
        for (var i = 0; i < Stones; i++)
            for (var j = 0; j < Stones; j++)
            {
                var place = new Vector3((i + 0.5f) / Stones - 0.5f, 0, (j + 0.5f) / Stones - 0.5f);
                stones.In(ColorAt(corner + place) * (0.88f + dice.NextSingle() * 0.24f))
                    .Block(place * Shard + new Vector3(0, Thick * 0.2f, 0), new(wide, Thick * 0.3f, wide));
            }
        return stones.Build("Shard");
    }

    /// <summary>-1 to 1 both ways.</summary>
    static Color ColorAt(Vector3 point)
    {
        var (distance, angle) = (new Vector2(point.X, point.Z).Length(), MathF.Atan2(point.X, point.Z));
        var ray = MathF.Abs(Maths.DeltaAngle(0, angle * Maths.Rad2Deg * 5) / 180); // five rays
        return distance < 0.85f - 0.5f * ray ? distance < 0.25f ? Paint.Cream : Theme.Accent
            : distance > 1.02f ? Color.Hex(0x2E7D73) : Color.Hex(0x27406F);
    }

    /// <summary>What is pushed off comes back.</summary>
    static void KeepOnTable(puzzleSystem puzzle, Transform table)
    {
        var space = puzzle.SceneObject.AddComponent<BoxCollider>();
        space.IsTrigger = true;
        space.Notices = Masks.LooseThings;
        (space.Centre, space.Size) = (new(0, TableTop + 0.5f, 0), new(1.9f, 1.1f, 1.1f));
        puzzle.respawnDragableElements = true;
        puzzle.respawnPosition = Marks.Put("Back On The Table", table, new(0.45f, TableTop + 0.1f, 0));
    }
}
