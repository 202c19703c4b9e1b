/*
 * Keeps the energy pool in shootsettings, with its maximum and its refill, and mirrors it on the
 * bar and in the stat manager. Gains, losses and payments go through changeEnergy, which writes
 * the pool and auxPowerAmount together and then calls updateSlider. The initialize methods store
 * bare values, which initializeEnergy puts on the bar. regenerateEnergy refills through getEnergy,
 * timed from lastTimeUsed.
 */
namespace Zelmar;

/// <summary>The one pool that pays for all powers, and how it fills again.</summary>
public partial class otherPowers
{
    public bool infinitePower;
    public bool regeneratePower;
    /// <summary>A steady flow at <see cref="regenerateSpeed"/> instead of steps of <see cref="regenerateAmount"/>.</summary>
    public bool constantRegenerate;
    public float regenerateSpeed;
    /// <summary>Seconds after the last use, and between two steps.</summary>
    public float regenerateTime;
    public float regenerateAmount;
    public playerStatsSystem playerStatsManager;
    public string energyStatName = "Current Energy";

    /// <summary>Energy with what pickups have already promised.</summary>
    public float auxPowerAmount;

    /// <summary>
    /// Written by a payment and by each refill step, so both restart the same wait.
    /// </summary>
    float lastTimeUsed;

    public bool isThereEnergy() => shootsettings.powerAmount > 0 || infinitePower;
    public float getCurrentEnergyAmount() => shootsettings.powerAmount;
    public float getMaxEnergyAmount() => shootsettings.maxPowerAmount;
    public float getAuxEnergyAmount() => auxPowerAmount;
    public float getEnergyAmountToLimit() => shootsettings.maxPowerAmount - auxPowerAmount;
    /// <summary>
    /// Reserves without filling: at 40 of 100, a promise of 30 makes this 70 and leaves 30 to the
    /// limit, until the next change of the pool sets it back to the real amount.
    /// </summary>
    public void addAuxEnergyAmount(float amount) => auxPowerAmount += amount;

    public void getEnergy(float amount)
    {
        // The dead gain nothing, and what was promised to them is dropped.
        if (isDead) auxPowerAmount = shootsettings.powerAmount;
        else changeEnergy(MathF.Min(shootsettings.powerAmount + amount, shootsettings.maxPowerAmount));
    }

    public void removeEnergy(float amount) => changeEnergy(MathF.Max(shootsettings.powerAmount - amount, 0));

    /// <summary>Pays whether or not there is enough: a spell may leave its caster in debt.</summary>
    public void usePowerBar(float amount)
    {
        if (infinitePower) return;
        lastTimeUsed = Time.Now;
        changeEnergy(shootsettings.powerAmount - amount);
    }

    public void setPowerAmountOnMaxValue() => getEnergy(shootsettings.maxPowerAmount - shootsettings.powerAmount);
    public void increaseMaxPowerAmount(float newAmount) => changeMaximum(shootsettings.maxPowerAmount + newAmount);
    public void increaseRegenerateSpeed(float amount) => regenerateSpeed += amount;

    public void initializePowerAmount(float amount) => shootsettings.powerAmount = amount;
    public void initializeMaxPowerAmount(float amount) => shootsettings.maxPowerAmount = amount;
    public void initializeRegenerateSpeed(float amount) => regenerateSpeed = amount;

    public void updateEnergyAmountWithoutUpdatingStatManager(int statId, float amount)
    {
        // Leaves out updateSlider, whose report would send the value back to the stat manager.
        auxPowerAmount = shootsettings.powerAmount = amount;
        updateSliderInternally(amount);
    }

    public void updateMaxEnergyAmountWithoutUpdatingStatManager(int statId, float amount) => changeMaximum(amount);
    public void updateRegenerateSpeedAmountWithoutUpdatingStatManager(int statId, float amount) => regenerateSpeed = amount;

    public void updateSlider(float value)
    {
        updateSliderInternally(value);
        // Reports the pool and not the value passed in, so the pool must be written before this is
        // called. Without a bar nothing is reported.
        if (settings.powerBar && playerStatsManager) playerStatsManager.updateStatValue(energyStatName, shootsettings.powerAmount);
    }

    public void updateSliderInternally(float value)
    {
        if (!settings.powerBar) return;
        settings.powerBar.Value = value;
        if (settings.powerBarText) settings.powerBarText.Content = value.ToString("0");
    }

    void initializeEnergy()
    {
        // A maximum of 0 counts as not set: a pool of 80 then gets a maximum of 80 and starts
        // full.
        changeMaximum(shootsettings.maxPowerAmount == 0 ? shootsettings.powerAmount : shootsettings.maxPowerAmount);
        auxPowerAmount = shootsettings.powerAmount;
        updateSliderInternally(shootsettings.powerAmount);
        if (settings.powerBar && settings.powerBarText) settings.powerBarText.Content = Texts.Of(shootsettings.powerAmount);
    }

    void regenerateEnergy()
    {
        if (!regeneratePower || infinitePower || usedByAI && !powersModeActive || !canMove) return;
        // With a regenerateTime of 2 and a payment at 10 s, refilling begins just after 12 s.
        if (shootsettings.powerAmount >= shootsettings.maxPowerAmount || Time.Now <= lastTimeUsed + regenerateTime) return;

        if (!constantRegenerate)
        {
            getEnergy(regenerateAmount);
            // A step renews the wait. The steady flow leaves the time alone and so adds every
            // frame: 0.1 for a speed of 5 and a frame of 0.02 s.
            lastTimeUsed = Time.Now;
        }
        else if (regenerateSpeed > 0) getEnergy(regenerateSpeed * Time.Delta);
    }

    void changeEnergy(float amount)
    {
        auxPowerAmount = shootsettings.powerAmount = amount;
        updateSlider(amount);
    }

    void changeMaximum(float amount)
    {
        shootsettings.maxPowerAmount = amount;
        if (settings.powerBar) settings.powerBar.MaxValue = amount;
    }
}
