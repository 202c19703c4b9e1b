namespace Zelmar;

/// <summary>A part of a vehicle that passes its hits on to the vehicle's hub.</summary>
public class vehicleDamageReceiver : healthManagement
{
}
