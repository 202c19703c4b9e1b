using Game.City;

namespace Game.Content;

/// <summary>A driver who gets out at speed dives out and rolls.</summary>
public sealed class BailOut : Component
{
    /// <summary>Metres a second. Whoever leaves a faster craft in the air flies on with it.</summary>
    const float SlowFlight = 3;

    public vehicleHUDManager Hub;

    playerController diver;
    bool isDue, falls;
    float clearAt;

    IKDrivingSystem.seatInfo Seat => Hub.IKDrivingManager.IKVehiclePassengersList[0].vehicleSeatInfo;

    public static void AddTo(Vehicle vehicle, IKDrivingSystem.seatInfo seat)
    {
        var dive = seat.actionSystemToJumpOffFromVehicle = new SceneObject("Bail Out", vehicle.Root.Transform).AddComponent<actionSystem>();
        var step = WorldActions.AddStep(dive, SeatedMoves.BailingOut);
        step.resumePlayerAfterAction = step.removeActionOnEnd = step.disableDamageReactionDuringAction = true;
        step.actionUsesMovement = step.allowDownVelocityDuringAction = true;
        seat.delayToStartJumpOff = 0.25f;
        seat.cancelActionEnterExitVehicleIfSpeedTooHigh = false;

        var bail = vehicle.Body.AddComponent<BailOut>();
        bail.Hub = vehicle.Hub;
        seat.eventBeforeEnterOrExit.Bind(bail, static bail => bail.Decide());
        seat.eventOnActionToExit.Bind(bail, static bail => bail.Begin());
    }

    void Decide()
    {
        var jumpsOff = Seat.seatIsFree && !Hub.usedByAI && !Hub.IKDrivingManager.isBeingDrivenRemotely;
        var hasRoad = jumpsOff && IsAboveRoad();
        isDue = Seat.useActionSystemToEnterExitSeat = hasRoad && MathF.Abs(Hub.getCurrentSpeed()) > Seat.minSpeedToJumpOffFromVehicle;
        if (!jumpsOff || hasRoad || Hub.mainRigidbody.Velocity.Length() < SlowFlight) return;
        LetThrough();
        clearAt = Time.Now + 1;
        falls = true;
    }

    /// <summary>In the air he falls, and into the sea he drops.</summary>
    bool IsAboveRoad() =>
        Physics.Raycast(Transform.Position + Transform.Up, -Transform.Up, out var road, 2.5f, Masks.Scenery, hitTriggers: false) &&
        road.Point.Y > CityPlan.SeaLevel;

    void Begin()
    {
        if (!isDue) return;
        LetThrough();
        diver.setMainColliderState(true);
        Hub.IKDrivingManager.IKVehiclePassengersList[0].currentDriveIkWeightValue = 0; // or his hands would reach back for the wheel
    }

    /// <summary>He passes through his own door, but through no wall.</summary>
    void LetThrough()
    {
        diver = Seat.currentPassenger.GetComponent<playerController>();
        Hub.ignoreCollisionWithSolidVehicleColliderList(diver.mainCollider, true);
    }

    protected override void OnPhysicsStep()
    {
        if (!diver) return;
        if (falls && !diver.driving) FlyOn();
        falls = false;
        if (!Seat.enterExitActionInProcess && Time.Now >= clearAt) End();
    }

    /// <summary>Up and a little slower, or it would fall beside him all the way down.</summary>
    void FlyOn()
    {
        diver.mainRigidbody.Velocity = Hub.mainRigidbody.Velocity * 0.9f + Transform.Up * 3;
        diver.GetComponent<ThrownFlight>().Begin(landsSoftly: false);
    }

    /// <summary>A wall may have kept him from getting clear.</summary>
    void End()
    {
        var chest = diver.Transform.Position + diver.Transform.Up * 0.8f;
        if (!diver.driving && Physics.OverlapSphere(chest, 0.3f, Masks.Vehicles, hitTriggers: false).Length > 0)
            diver.Transform.Position = Hub.IKDrivingManager.getGetOffPosition(Hub.IKDrivingManager.IKVehiclePassengersList[0]);
        Hub.ignoreCollisionWithSolidVehicleColliderList(diver.mainCollider, false);
        diver = null;
    }
}
