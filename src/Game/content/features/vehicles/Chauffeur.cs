namespace Game.Content;

/// <summary>An AI that drives a vehicle round a circuit, or to where it is called, until the hero takes the wheel.</summary>
public sealed class Chauffeur : Component
{
    public vehicleAINavMesh Driver;
    public WaypointProgressTracker Tracker;
    public remoteVehicleNavmeshOverride Radio;
    public Animator Figure;

    /// <summary>It leaves the circuit, and stops before the place.</summary>
    public void DriveTo(Transform place)
    {
        Tracker.stopTrackState();
        Radio.targetTranform = place;
        Radio.setVehicleNavMeshTargetPosition();
    }

    /// <summary>The hero has taken the wheel.</summary>
    public void GetOut() => Driver.enableOrDisableAIObject(false);

    protected override void OnStart()
    {
        if (!Figure) return;
        Figure.SetBool("Driving", true);
        Figure.Play(SeatedMoves.Driving);
    }

    /// <summary>The driver's own object has no body: it is switched off when he gives up the wheel.</summary>
    protected override void OnContactStay(Contact contact)
    {
        if (Driver) Driver.setCollisionDetected(contact);
    }

    public static void AddTo(Vehicle car)
    {
        var mind = new SceneObject("Chauffeur", car.Body.Transform);
        var driver = mind.AddComponent<vehicleAINavMesh>();
        driver.mainInputActionManager = car.Seats.actionManager;
        driver.mainVehicleHudManager = car.Hub;
        driver.m_Rigidbody = car.Hub.mainRigidbody;
        driver.vehicleTransform = car.Body.Transform;
        driver.maxSpeed = 28;
        driver.m_BrakeCondition = vehicleAINavMesh.BrakeCondition.TargetDirectionDifference;
        driver.m_CautiousSpeedFactor = 0.4f;
        driver.m_AccelSensitivity = 0.12f;
        driver.m_BrakeSensitivity = 0.15f;
        driver.m_LateralWanderDistance = 0.2f;
        driver.minAvoidDistance = 3;
        driver.m_SteerSensitivity = 0.04f;

        var tracker = mind.AddComponent<WaypointProgressTracker>();
        tracker.vehicleAI = driver;
        tracker.vehicleTransform = car.Body.Transform;
        tracker.lookAheadForTargetOffset = 3.5f;
        tracker.target = driver.m_Target = Marks.Put("Marker", car.Root.Transform, Vector3.Zero);
        car.Seats.eventOnDriverGetOn.Bind(driver, static (driver, _) => driver.enableOrDisableAIObject(false));
        car.Hub.useEventsOnStateChanged = true;
        car.Hub.eventOnDestroyed.Bind(driver, static driver => driver.enableOrDisableAIObject(false));

        driver.agent = new SceneObject("Agent", car.Root.Transform).AddComponent<NavigationAgent>();
        driver.minDistanceToObjects = 4;
        driver.autoBrakeOnRemoveTarget = true;
        var radio = mind.AddComponent<remoteVehicleNavmeshOverride>();
        radio.mainVehicleAINavMesh = driver;
        radio.targetIsObject = true;

        var chauffeur = car.Body.AddComponent<Chauffeur>();
        chauffeur.Tracker = tracker;
        chauffeur.Radio = radio;
        chauffeur.Driver = driver;
        chauffeur.Figure = AddFigure(mind.Transform, car.Seats.IKVehiclePassengersList[0]);
    }

    static Animator AddFigure(Transform parent, IKDrivingSystem.IKDrivingInformation seat)
    {
        var figure = Marks.Put("Cabbie", parent, seat.playerBodyParent.LocalPosition);
        var hands = figure.SceneObject.AddComponent<DriveAnimationIK>();
        (hands.leftHandTarget, hands.rightHandTarget) = (seat.IKDrivingPos[0].position, seat.IKDrivingPos[1].position);
        return Person.AddTo(figure.SceneObject, EnemyLooks.Companion, Marks.Put("Model", figure, Vector3.Zero));
    }

    /// <summary>Clockwise, so in the lane beside the block and with right turns only.</summary>
    public static WaypointCircuit Around(CityPlan city, Place place, Transform parent)
    {
        const float bend = 7;
        var circuit = new SceneObject("Circuit Around The " + place.Name, parent).AddComponent<WaypointCircuit>();
        var (x, z) = (place.Column, place.Row);
        Junction[] corners = [city.JunctionAt(x + 1, z), city.JunctionAt(x, z), city.JunctionAt(x, z + 1), city.JunctionAt(x + 1, z + 1)];
        for (var i = 0; i < corners.Length; i++)
            for (var step = 0; step <= 6; step++)
                circuit.addNewWayPoint().Position =
                    new Lane(corners[i], corners[(i + 1) % corners.Length]).At(Maths.Lerp(bend, CityPlan.Cell - bend, step / 6f));
        circuit.CachePositionsAndDistances();
        return circuit;
    }

    /// <summary>At the start of the circuit.</summary>
    public static vehicleHUDManager Send(SceneObject template, WaypointCircuit circuit)
    {
        var start = circuit.GetRoutePoint(12);
        var car = Vehicle.Spawn(template, start.position, Maths.LookRotation(start.direction).ToEuler().Y);
        var tracker = car.GetComponentInChildren<WaypointProgressTracker>();
        tracker.circuit = circuit;
        tracker.waypointActive = true;
        return car;
    }
}
