namespace Zelmar;

/// <summary>Seats, an engine and a horn, but no way to move.</summary>
public class dummyVehicleController : vehicleController;
