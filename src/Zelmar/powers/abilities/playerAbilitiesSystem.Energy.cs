namespace Zelmar;

/// <summary>Abilities are paid for from one of the character's stats.</summary>
public partial class playerAbilitiesSystem
{
    public string energyStatName = "Current Energy";
    public bool ignoreUseOfEnergy;
    public int energyStatIndex = -1;

    /// <summary>-1 for a character without that stat.</summary>
    protected virtual float energy => mainPlayerStatsSystem ? mainPlayerStatsSystem.getStatValueByIndex(energyStatIndex) : -1;

    bool currentAbilityCostsEnergy => !ignoreUseOfEnergy && currentAbilityInfo && currentAbilityInfo.useEnergyOnAbility;

    public virtual void usePowerBar(float amount)
    {
        if (mainPlayerStatsSystem) mainPlayerStatsSystem.usePlayerStatByIndex(energyStatIndex, amount);
    }

    public bool isThereEnergyAvailable() => energy > 0;

    /// <summary>True when there is enough for the current ability.</summary>
    public bool checkIfAbilityNeedsEnergy() => !currentAbilityCostsEnergy || energy >= currentAbilityInfo.energyAmountUsed;

    public void checkAbilityUseEnergy()
    {
        if (currentAbilityCostsEnergy && !currentAbilityInfo.useEnergyWithRate) usePowerBar(currentAbilityInfo.energyAmountUsed);
    }

    /// <summary>For abilities that drain all the time, once in a physics step. False when nothing is left.</summary>
    public bool checkAbilityUseEnergyInUpdate(bool useEnergyOnAbility, bool useEnergyWithRate, float energyAmountUsed)
    {
        if (!useEnergyOnAbility || !useEnergyWithRate || ignoreUseOfEnergy) return true;
        if (!isThereEnergyAvailable()) return false;
        usePowerBar(energyAmountUsed);
        return true;
    }
}
