namespace Game.Shell;

/// <summary>On the player's point of view: fills the streets around it with vehicles and pedestrians, up to their limits.</summary>
public sealed class CreateAI : Component
{
    const float NearestNode = 50, FarthestNode = 150, AboveRoad = 0.5f;
    const float PedestrianRange = 50, PedestrianRoom = 25;

    public LayerMask nodeMask = LayerMask.All;
    /// <summary>Where vehicles and pedestrians are looked for. Without the houses that is much quicker.</summary>
    public LayerMask occupantMask = LayerMask.All;
    /// <summary>Seconds between placements.</summary>
    public float InstantiateTime = 2;
    public bool createVehicles = true, createNPC = true;
    /// <summary>So many metres around a node must be free of vehicles.</summary>
    public float offsetDistance = 25;
    /// <summary>Nearer than this, no pedestrian appears in the picture.</summary>
    public float unseenNPCDistance;

    // ---- state

    public float vehicleTimer, humanTimer, npcTimer;
    public AIContoller AICScript;
    /// <summary>The last vehicle that was placed, and the last template that was chosen.</summary>
    public SceneObject AiVehicleCreated, AIVehicle;
    public int randomWay;

    Collider[] nodes = new Collider[64], neighbours = new Collider[64];

    protected override void OnCreate() => AICScript = SceneObject.FindComponent<AIContoller>();

    protected override void OnEnable()
    {
        if (AICScript) AICScript.playerCamera = SceneObject;
    }

    protected override void OnPhysicsStep()
    {
        if (!AICScript) return;
        var inPlay = ModeSelection.modeNumber is ModeSelection.MissionMode or ModeSelection.FreeMode;
        if (inPlay && createNPC && AICScript.npcPrefabs.Length > 0 && IsDue(ref npcTimer))
        {
            PlacePedestrian(Chance.Pick(AICScript.npcPrefabs));
            npcTimer = InstantiateTime;
        }
        if (createVehicles && IsDue(ref vehicleTimer) && AICScript.vehiclesPrefabs.Length > 0) PlaceVehicles();
    }

    static bool IsDue(ref float timer)
    {
        if (timer == 0) return true;
        timer = Maths.MoveTowards(timer, 0, Time.Delta);
        return false;
    }

    // ---- vehicles

    void PlaceVehicles()
    {
        var view = Camera.Main;
        foreach (var found in Overlap(Transform.Position, FarthestNode, nodeMask, ref nodes))
        {
            if (Vector3.Distance(Transform.Position, found.Transform.Position) is not (> NearestNode and < FarthestNode)) continue;
            var node = found.GetComponent<Node>();
            if (!node || view && view.Sees(found.Bounds)) continue;
            PlaceVehicle(node);
            vehicleTimer = InstantiateTime;
        }
    }

    void PlaceVehicle(Node node)
    {
        var place = node.Transform.Position;
        AIVehicle = Chance.Pick(AICScript.vehiclesPrefabs);
        if (!AIVehicle || AICScript.currentVehicles >= AICScript.maxVehicles || IsTaken(place, offsetDistance, byPeopleToo: false)) return;
        if (!Physics.Raycast(place, Vector3.Down, out var road, hitTriggers: false)) return;

        AICScript.currentVehicles++;
        AiVehicleCreated = Place(AIVehicle, road.Point + Vector3.Up * AboveRoad, "AIVehicle");
        var vehicle = AiVehicleCreated.GetComponent<AIVehicle>();
        if (vehicle) PutInLane(vehicle, node);
    }

    void PutInLane(AIVehicle vehicle, Node node)
    {
        var twoWay = node.mode == Node.TwoWay;
        if (twoWay) randomWay = Chance.Range(1, 3);
        var backwards = twoWay && randomWay == 1;
        vehicle.Head(backwards ? WayMove.Left : WayMove.Right);
        vehicle.currentNode = node.Transform;
        vehicle.nextNode = twoWay && !backwards ? node.previousNode : node.nextNode;

        var (body, ahead) = (vehicle.Transform, node.Neighbour(vehicle.wayMove));
        if (ahead) body.Rotation = Maths.LookRotation((ahead.Position - body.Position) with { Y = 0 });
        body.Position += body.Right * (twoWay ? node.widthDistance : Chance.Range(-node.widthDistance, node.widthDistance) / 2);
    }

    // ---- pedestrians

    void PlacePedestrian(SceneObject template)
    {
        if (!template || AICScript.currentNPC >= AICScript.maxNPC) return;
        var candidate = Transform.Position + Chance.InsideUnitSphere * PedestrianRange;
        if (!NavigationMesh.SamplePosition(candidate, out var feet, PedestrianRange, NavigationArea.MaskOf(CityPlan.FootwayArea))) return;
        if (IsTaken(feet, PedestrianRoom, byPeopleToo: true)) return;
        if (Vector3.Distance(feet, Transform.Position) < unseenNPCDistance && LeavesWhenFar.IsInPicture(feet)) return;

        AICScript.currentNPC++;
        AICScript.AddNPCToList(Place(template, feet, "NPC_" + AICScript.currentNPC));
    }

    // ---- both

    SceneObject Place(SceneObject template, Vector3 position, string name)
    {
        var placed = SceneObject.Instantiate(template, position, Quaternion.Identity);
        placed.Name = name;
        var end = placed.GetComponent<OnDead_Script>();
        if (end) end.CountedBy = AICScript;
        return placed;
    }

    bool IsTaken(Vector3 place, float radius, bool byPeopleToo)
    {
        foreach (var other in Overlap(place, radius, occupantMask, ref neighbours))
        {
            // not only traffic: a vehicle that the hero has parked there takes up the place, too
            var tag = (other.Body ? other.Body.SceneObject : other.SceneObject).Tag;
            if (tag is Tags.Traffic or Tags.Vehicle || byPeopleToo && tag == Tags.PasserBy) return true;
        }
        return false;
    }

    static Span<Collider> Overlap(Vector3 centre, float radius, LayerMask layers, ref Collider[] room)
    {
        int count;
        while ((count = Physics.OverlapSphere(centre, radius, room, layers)) == room.Length) room = new Collider[count * 2];
        return room.AsSpan(0, count);
    }
}
