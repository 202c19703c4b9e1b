namespace Game.Content;

public sealed partial class Vehicle
{
    /// <summary>From here on a driver who gets off dives, in the unit of the kind's own speed.</summary>
    public float DiveSpeed = 30;

    void SetUpSeats(string name, Vector3 bulk)
    {
        Seats.vehicle = Body;
        Seats.HUDManager = Hub;
        Seats.vehicleGravityManager = Gravity;
        Seats.searchPlaceIfSidesBlocked = Seats.hidePlayerWeaponsWhileDriving = true;
        Seats.addAngularDirectionToPassengers = Seats.addCollisionForceDirectionToPassengers = true;
        Seats.extraAngularDirectioAmount = new(-4, 0, -2);

        var reach = Body.AddComponent<BoxCollider>();
        reach.IsTrigger = true;
        reach.Centre = new(0, bulk.Y / 2, 0);
        reach.Size = bulk + new Vector3(2.6f, 1, 1.6f);
        reach.Notices = Masks.Characters;
        Seats.mainCollider = reach;
        Usable.Describe(Body, "Drive", name);
    }

    /// <summary>The first is the driver's. Hands and feet are put where they belong with <see cref="Place"/>.</summary>
    /// <param name="clear">From the middle to where one stands beside the vehicle.</param>
    public IKDrivingSystem.IKDrivingInformation AddSeat(Transform chassis, Vector3 floor, int pose, float clear)
    {
        var seat = Seats.addPassenger();
        var drives = Seats.IKVehiclePassengersList.Count == 1;
        Hub.passengersParent = chassis;
        seat.Name = drives ? "Driver" : "Passenger";
        seat.useAnimationActionIDOnDriveIdle = true;
        seat.animationActionID = pose;

        // the body sways about the seat
        seat.playerBodyParent = Marks.Put(seat.Name + " Sway", chassis, floor);
        seat.shakePlayerBodyOnCollision = true;
        seat.stabilitySpeed = 8;
        seat.shakeSpeed = 18;
        seat.shakeFadeSpeed = 4;
        seat.vehicleSeatInfo = new()
        {
            isDriverSeat = drives, useGrabbingHandID = drives, seatTransform = Marks.Put(seat.Name + " Seat", seat.playerBodyParent),
            leftGetOffPosition = Marks.Put("Left Of It", Body.Transform, new(-clear, 0.8f, floor.Z)),
            rightGetOffPosition = Marks.Put("Right Of It", Body.Transform, new(clear, 0.8f, floor.Z)),
            getOffPlace = floor.X > 0 ? IKDrivingSystem.getOffSide.right : IKDrivingSystem.getOffSide.left, getOffDistance = 2,
            minSpeedToJumpOffFromVehicle = DiveSpeed,
        };
        if (drives) BailOut.AddTo(this, seat.vehicleSeatInfo);
        return seat;
    }

    /// <summary>At two o'clock, with the back of the hand towards the driver's eyes.</summary>
    static readonly Placement OnRim = Placement.Holding(new(0.16f, 0.13f, 0), along: new(0.3f, 0.35f, 0.85f), back: new(0.6f, 0.6f, -0.5f));

    public static void PutHandsOn(Transform wheel, IKDrivingSystem.IKDrivingInformation seat)
    {
        foreach (var right in new[] { false, true })
        {
            var grip = OnRim.OnSide(right);
            Place(seat, right ? IKGoal.RightHand : IKGoal.LeftHand, wheel, grip.Place, grip.Turn.ToEuler());
        }
    }

    public static Transform Place(IKDrivingSystem.IKDrivingInformation seat, IKGoal limb, Transform parent, Vector3 place, Vector3 turn)
    {
        var target = Marks.Put(limb.ToString(), parent, place, turn);
        seat.IKDrivingPos.Add(new() { Name = target.Name, limb = limb, position = target });
        return target;
    }
}
