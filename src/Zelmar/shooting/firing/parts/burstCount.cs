namespace Zelmar;

/// <summary>The shots that follow one pull of the trigger.</summary>
sealed class burstCount
{
    int currentBurstAmount;

    public bool shootingBurst { get; private set; }

    public void start(shotSettings settings)
    {
        if (shootingBurst || !settings.automatic || !settings.useBurst || settings.burstAmount < 1) return;
        shootingBurst = true;
        currentBurstAmount = settings.burstAmount;
    }

    /// <summary>Whether the trigger is still down: the last step lets go of it.</summary>
    public bool step() => shootingBurst = --currentBurstAmount > 0;

    public void stop() => shootingBurst = false;
}
