namespace Game.Content;

/// <summary>A vehicle that has caught fire burns until it blows up; one in the sea sinks slowly and lets everybody out.</summary>
public sealed class Perils : Component
{
    const float BurnSeconds = 9, BurnTick = 0.75f, LargestFlame = 0.9f;

    public vehicleHUDManager Hub;
    /// <summary>So far below the sea's level it is lost. What floats may dive deeper, since it comes up again.</summary>
    public float SinksAt = 0.6f;
    public bool Burns, Drowned;

    float caughtFire, healthThen;

    bool IsHeroAboard => Hub.IKDrivingManager.passengerGameObjectList.Exists(static passenger => passenger && passenger.Tag == Tags.Player);

    protected override void OnStart()
    {
        if (GetComponent<FloatingObject>()) SinksAt = 3;
    }

    protected override void OnPhysicsStep()
    {
        if (!Hub || Hub.destroyed) return;
        var alight = Hub.maxHealthAmount * Hub.healthPercentageDamageParticles / 100;
        if (Burns != Hub.healthAmount <= alight)
        {
            Burns = !Burns;
            (caughtFire, healthThen) = (Time.Now, Hub.healthAmount);
            if (Burns) Hub.setDamageTargetOverTimeState(0, 0, alight * BurnTick / BurnSeconds, BurnTick, damageOverTimeToDeath: true, -1);
            else Hub.stopDamageOverTime();
        }
        if (Burns)
            foreach (var fire in Hub.fireParticles) fire.StartSize = MathF.Min(fire.StartSize, LargestFlame);
        // he has the time of a whole fire to get out, however many shoot at it
        Hub.healthKept = !IsHeroAboard ? 0 : Burns ? healthThen * (1 - (Time.Now - caughtFire) / BurnSeconds) : alight - 1;
        if (Transform.Position.Y < CityPlan.SeaLevel - SinksAt) Sink();
    }

    void Sink()
    {
        Hub.mainRigidbody.Velocity *= 1 - 4 * Time.Delta;
        if (Drowned) return;
        Drowned = true;
        Hub.setVehicleInteractionTriggerState(false); // first: or whoever swims beside it could get in again
        foreach (var passenger in Hub.IKDrivingManager.passengerGameObjectList.ToArray()) Hub.letPassengerOff(passenger);
        CallLater(20, Hub.destroyVehicleAtOnce);
    }
}
