namespace Zelmar;

/// <summary>Which seat a character gets.</summary>
public partial class IKDrivingSystem
{
    /// <summary>
    /// For a newcomer: takes them aboard, and answers with zero. For a passenger: where they would get off.
    /// <see cref="healthManagement.noPosition"/> refuses either.
    /// </summary>
    public Vector3 getPassengerGetOffPosition(SceneObject passenger)
    {
        var seat = isAboard(passenger) ? getIKVehiclePassengerInfo(passenger) : null;
        if (seat == null)
        {
            var index = chooseSeat(passenger);
            if (index < 0) return healthManagement.noPosition;
            seat = IKVehiclePassengersList[index];
            if (setPassengerInfo(seat, passenger)) return Vector3.Zero;
        }
        return findGetOffPosition(seat.vehicleSeatInfo) ?? healthManagement.noPosition;
    }

    // ---- a seat

    int chooseSeat(SceneObject passenger)
    {
        var character = passenger.GetComponent<playerController>();
        var mustDrive = getDriverPosition == passenger;
        if (!character) Log.Write("WARNING: player not found");
        else if (!character.usedByAI && playerIsAlwaysDriver)
        {
            Log.WriteIf(showDebugPrint, HUDManager.isBeingDriven ? "vehicle is already being driven, setting new character as passenger"
                : "vehicle is not being driven, setting new character as driver");
            if (!HUDManager.isBeingDriven && !character.canGetOnVehicles) return -1;
            mustDrive |= !HUDManager.isBeingDriven;
        }

        // nobody is put on somebody's lap
        var wheel = mustDrive ? getDriverSeatPassengerIndex() : -1;
        var wheelIsTaken = wheel >= 0 && !IKVehiclePassengersList[wheel].vehicleSeatInfo.seatIsFree;
        return mustDrive && !wheelIsTaken ? wheel : getClosestSeatToPassengerIndex(passenger);
    }

    public int getDriverSeatPassengerIndex() => IKVehiclePassengersList.FindIndex(static seat => seat.vehicleSeatInfo.isDriverSeat);

    public int getClosestSeatToPassengerIndex(SceneObject passenger)
    {
        var character = passenger.GetComponent<playerController>();
        var mayDrive = character && character.canDrive;
        var (nearest, least) = (-1, float.PositiveInfinity);
        for (var i = 0; i < IKVehiclePassengersList.Count; i++)
        {
            var seat = IKVehiclePassengersList[i].vehicleSeatInfo;
            if (!seat.seatIsFree || seat.isDriverSeat && !mayDrive) continue;
            var distance = Vector3.Distance(seat.seatTransform.Position, passenger.Transform.Position);
            if (distance < least)
            {
                nearest = i;
                least = distance;
            }
        }
        return nearest;
    }
}
