namespace Game.Content;

/// <summary>
/// Takes the driver through a front door: he runs up to the nearer one, pulls it open and ducks in, and leaves the same way.
/// Where that cannot look right (no room, a car that moves or lies on its side, a leap from afar) he changes places at once.
/// </summary>
public sealed class CarDoors : Component
{
    const float RunningSpeed = 5.5f, LongestWay = 6, Elbowroom = 0.42f;
    const float OpenAngle = 62, SwingSpeed = 330;

    public vehicleHUDManager Hub;
    public Transform LeftDoor, RightDoor;
    public AudioSource Sound;
    /// <summary>Where one stands at the right door, as the car sees it.</summary>
    public Vector3 Doorstep;
    public float HalfLength;

    enum Stage { None, Braking, RunningUp, GettingIn, TakingTheWheel, GettingOut }

    Stage stage;
    float since, opened;
    int side;
    playerComponentsManager driver;
    /// <summary>The way to the door, as the car sees it.</summary>
    Vector3 start, corner, doorstep;

    IKDrivingSystem.IKDrivingInformation Wheel => Hub.IKDrivingManager.IKVehiclePassengersList[0];
    IKDrivingSystem.seatInfo Seat => Wheel.vehicleSeatInfo;
    float WayLength => Vector3.Distance(start, corner) + Vector3.Distance(corner, doorstep);

    public static void AddTo(Vehicle car, CarShape shape, Transform[] leaves)
    {
        var doors = car.Body.AddComponent<CarDoors>();
        doors.Hub = car.Hub;
        doors.LeftDoor = leaves[0];
        doors.RightDoor = leaves[1];
        doors.Doorstep = new(shape.Width / 2 + Elbowroom, 0, shape.DoorPost - 0.05f);
        doors.HalfLength = shape.Length / 2;
        doors.Sound = car.Speaker("Door");

        var seat = doors.Seat;
        seat.actionSystemToEnterVehicle = Action("Get In", SeatedMoves.ToTheDoor, SeatedMoves.GettingIn(-1));
        seat.actionSystemToExitVehicle = Action("Get Out", SeatedMoves.GettingOut(-1));
        seat.eventBeforeEnterOrExit.Bind(doors, static doors => doors.Decide());
        seat.eventOnActionToEnter.Bind(doors, static doors => doors.RunUp());
        seat.eventOnActionToExit.Bind(doors, static doors => doors.Open());

        actionSystem Action(string name, params string[] moves)
        {
            var action = new SceneObject(name, car.Root.Transform).AddComponent<actionSystem>();
            foreach (var move in moves)
            {
                var step = WorldActions.AddStep(action, move);
                step.resumePlayerAfterAction = move == moves[^1];
                step.increaseActionIndexAfterComplete = !step.resumePlayerAfterAction;
                step.removeActionOnEnd = step.disableDamageReactionDuringAction = step.useCrossFadeAnimation = true;
                step.checkIfPlayerOnGround = step.hideMeleWeaponMeshOnAction = false;
                step.animationDuration = SeatedMoves.ThroughTheDoor * 0.9f; // over before the clip lets go of the pose
            }
            return action;
        }
    }

    // ---- whether, and through which door

    void Decide()
    {
        var dives = Seat.useActionSystemToEnterExitSeat; // BailOut has been asked first
        var comer = Seat.currentPassenger.GetComponent<playerComponentsManager>();
        if (dives)
        {
            side = -1;
            opened = OpenAngle;
        }
        if (dives || !comer || !StandsOnItsWheels || Hub.IKDrivingManager.canBeDrivenRemotely || Hub.usedByAI) return;
        if (comer.mainPlayerController.customCharacterControllerActive || comer.mainPlayerController.actionActive) return;
        if (!(Seat.seatIsFree ? FindsWayOut() : FindsWayIn(comer.mainPlayerController))) return;

        driver = comer;
        Seat.useActionSystemToEnterExitSeat = true;
        Seat.actionSystemToExitVehicle.stepAt(0).actionName = SeatedMoves.GettingOut(side);
        Seat.actionSystemToEnterVehicle.stepAt(1).actionName = SeatedMoves.GettingIn(side);
        Seat.actionSystemToEnterVehicle.stepAt(0).animationDuration = MathF.Max(WayLength / RunningSpeed, 0.1f);
        Seat.actionSystemToEnterVehicle.resetCurrentActionInfoIndex();
        if (!Seat.seatIsFree) return;
        Begin(Stage.Braking);
        driver.mainUsingDevicesSystem.setUseDeviceButtonEnabledState(false);
    }

    bool StandsOnItsWheels => Transform.Up.Y > 0.9f && Hub.isVehicleOnGround();

    bool FindsWayIn(playerController comer)
    {
        start = Transform.InverseTransformPoint(comer.Transform.Position);
        if (!comer.playerOnGround || MathF.Abs(start.Y) > 0.5f || Hub.currentVehicleVelocity().Length() > 2) return false;
        if (!FindsWayOut(start.X > 0 ? 1 : -1)) return false;

        // from before the bonnet or behind the boot he goes round the corner
        var isAtAnEnd = MathF.Abs(start.Z) > HalfLength && MathF.Abs(start.X) < Doorstep.X;
        corner = isAtAnEnd ? doorstep with { Z = Maths.Sign(start.Z) * HalfLength } : start;
        return WayLength < LongestWay && IsClear(start, corner) && IsClear(corner, doorstep);
    }

    /// <summary>On the side where the seat lets him off.</summary>
    bool FindsWayOut()
    {
        var place = Hub.IKDrivingManager.getPassengerGetOffPosition(Seat.currentPassenger);
        return place != healthManagement.noPosition && FindsWayOut(Transform.InverseTransformPoint(place).X > 0 ? 1 : -1);
    }

    /// <summary>The right door leads over the other seat, so that has to be free.</summary>
    bool FindsWayOut(int through)
    {
        if (through > 0 && !Hub.IKDrivingManager.IKVehiclePassengersList[1].vehicleSeatInfo.seatIsFree) return false;
        side = through;
        doorstep = Doorstep with { X = through * Doorstep.X };
        var above = Transform.TransformPoint(doorstep + Vector3.Up * 0.5f);
        if (!Physics.Raycast(above, Vector3.Down, out var ground, 1, Masks.Ground, hitTriggers: false)) return false;
        doorstep = Transform.InverseTransformPoint(ground.Point);
        return IsClear(doorstep, doorstep + Vector3.Forward);
    }

    bool IsClear(Vector3 from, Vector3 to) => Array.TrueForAll(
        Physics.OverlapCapsule(Transform.TransformPoint(from + Vector3.Up * 0.7f), Transform.TransformPoint(to + Vector3.Up * 0.7f), 0.28f,
            Masks.Scenery | Masks.Vehicles, hitTriggers: false),
        thing => thing.Transform.IsBelow(Transform));

    // ---- the way through

    void Begin(Stage next)
    {
        stage = next;
        since = 0;
    }

    void RunUp()
    {
        Begin(Stage.RunningUp);
        driver.mainUsingDevicesSystem.setDrivingState(true); // takes the prompt away
        if (driver.mainPlayerStatesManager) driver.mainPlayerStatesManager.checkPlayerStates();
        Hub.ignoreCollisionWithSolidVehicleColliderList(driver.mainPlayerController.mainCollider, true);
    }

    void Open()
    {
        if (stage != Stage.Braking) return;
        // braking has brought the car to other surroundings; if they leave no room, he still has the door he chose
        var chosen = side;
        if (!FindsWayOut())
        {
            side = chosen;
            doorstep = Doorstep with { X = chosen * Doorstep.X };
        }
        Seat.actionSystemToExitVehicle.stepAt(0).actionName = SeatedMoves.GettingOut(side);
        Begin(Stage.GettingOut);
    }

    protected override void OnFrame()
    {
        if (stage == Stage.None && opened == 0) return;
        since += Time.Delta;
        if (!driver) stage = Stage.None;
        else if (stage == Stage.TakingTheWheel) TakeTheWheel();
        else if (stage != Stage.None && !Seat.enterExitActionInProcess) End();
        else if (stage == Stage.RunningUp) Run();
        else if (stage == Stage.GettingIn) Climb(since / SeatedMoves.ThroughTheDoor);
        else if (stage == Stage.GettingOut) Climb(1 - since / SeatedMoves.ThroughTheDoor);
        SwingDoor();
    }

    void Run()
    {
        var gone = WayLength * since / Seat.actionSystemToEnterVehicle.stepAt(0).animationDuration;
        var toCorner = Vector3.Distance(start, corner);
        var (from, to) = gone < toCorner ? (start, corner) : (corner, doorstep);
        var place = gone < toCorner ? Maths.MoveTowards(from, to, gone) : Maths.MoveTowards(from, to, gone - toCorner);
        Carry(Transform.TransformPoint(place), WayLength > 0.8f ? Transform.TransformDirection(to - from) : Transform.Forward);
        if (gone < WayLength) return;
        Begin(Stage.GettingIn);
        IKDrivingSystem.showCarriedWeapons(driver, false);
    }

    /// <param name="share">0 at the door, 1 at the wheel.</param>
    void Climb(float share)
    {
        var seat = Transform.InverseTransformPoint(Seat.seatTransform.Position);
        var place = new Vector3(Along(doorstep.X, seat.X, 0.15f, side < 0 ? 0.8f : 0.9f), Along(doorstep.Y, seat.Y, 0.15f, 0.55f),
            Along(doorstep.Z, seat.Z, 0.05f, 0.45f));
        Carry(Transform.TransformPoint(place), Transform.Forward);
        Wheel.currentDriveIkWeightValue = Along(0, 1, 0.75f, 1);
        // an outlined car has windows that hide him
        var devices = driver.mainUsingDevicesSystem;
        if (devices.isCurrentDeviceToUseFound(SceneObject)) devices.checkIfSetOriginalShaderToPreviousDeviceFound(SceneObject);

        float Along(float outside, float inside, float begins, float ends) =>
            Maths.Lerp(outside, inside, Maths.Ease(Maths.InverseLerp(begins, ends, share)));
    }

    void Carry(Vector3 place, Vector3 heading)
    {
        var facing = Maths.LookRotation(Maths.Level(heading, Vector3.Up), Vector3.Up);
        driver.Transform.SetPositionAndRotation(place, Maths.Slerp(driver.Transform.Rotation, facing, 16 * Time.Delta));
    }

    void End()
    {
        Hub.ignoreCollisionWithSolidVehicleColliderList(driver.mainPlayerController.mainCollider, false);
        var sits = driver.mainPlayerController.driving;
        Begin(sits ? Stage.TakingTheWheel : Stage.None);
        if (sits) return;
        IKDrivingSystem.showCarriedWeapons(driver, true);
        var devices = driver.mainUsingDevicesSystem;
        devices.setDrivingState(false);
        if (devices.objectToUse == SceneObject) devices.checkIfSetNewShaderToDeviceFound(SceneObject);
    }

    void TakeTheWheel()
    {
        if (since > 0.15f) stage = Stage.None;
        Wheel.currentDriveIkWeightValue = Maths.Ease(since / 0.15f);
    }

    void SwingDoor()
    {
        var isOpen = stage == Stage.GettingOut || stage == Stage.GettingIn && since < SeatedMoves.ThroughTheDoor * 0.8f ||
            stage == Stage.None && Seat.enterExitActionInProcess;
        var wasShut = opened == 0;
        opened = Maths.MoveTowards(opened, isOpen ? OpenAngle : 0, SwingSpeed * Time.Delta);
        if (wasShut != (opened == 0)) Sound.PlayOneShot(wasShut ? VehicleSounds.Latch : VehicleSounds.Slam);
        var angle = OpenAngle * Maths.Ease(opened / OpenAngle);
        if (LeftDoor) LeftDoor.LocalRotation = Quaternion.Euler(0, side < 0 ? angle : 0, 0);
        if (RightDoor) RightDoor.LocalRotation = Quaternion.Euler(0, side > 0 ? -angle : 0, 0);
    }
}
