namespace Zelmar;

/// <summary>A station that works as long as it is paid for, when it uses energy at all.</summary>
public abstract class poweredStationSystem : craftingStationSystem
{
    public bool stationEnabled = true;

    public bool useEnergyToExtract;
    public float maxEnergyAmount;
    public float currentEnergyAmount;
    /// <summary>Seconds between two payments, and the price of each.</summary>
    public float useEnergyRate;
    public float energyToUseAmount;

    /// <summary>Energy is a thing that lies in the bank below; each is worth 1.</summary>
    public bool useEnergyFromInventoryBank;
    public string energyObjectName = "";
    public inventoryBankSystem inventoryBankEnergySource;
    /// <summary>A station that feeds it has to give energy of the name above.</summary>
    public bool checkEnergyObjectNameOnEnergyStation;

    public bool stationActive;
    public float lastTimeEnergyUsed;

    protected bool canPay =>
        !useEnergyToExtract || useInfiniteEnergy || currentEnergyAmount > 0 && currentEnergyAmount >= energyToUseAmount;

    protected abstract void switchOff();
    protected virtual void onEnergyEmpty() { }

    /// <summary>Only when the next payment is out of reach, so that nothing is drawn in vain.</summary>
    protected void drawEnergy()
    {
        if (canPay) return;
        if (useEnergyFromInventoryBank && inventoryBankEnergySource)
        {
            var room = maxEnergyAmount > 0 ? (int)(maxEnergyAmount - currentEnergyAmount) : int.MaxValue;
            var stock = Math.Max(0, inventoryBankEnergySource.getInventoryObjectAmountByName(energyObjectName));
            currentEnergyAmount += inventoryBankEnergySource.removeObjectAmountFromInventory(energyObjectName, Math.Min(room, stock));
        }
        if (currentEnergyStationSystem && gives(currentEnergyStationSystem))
            currentEnergyAmount = currentEnergyStationSystem.currentEnergyAmount;
    }

    bool gives(energyStationSystem source) => !checkEnergyObjectNameOnEnergyStation || source.energyName == energyObjectName;

    protected void updateEnergyUsage()
    {
        if (!useEnergyToExtract || !stationActive || Time.Now <= lastTimeEnergyUsed + useEnergyRate) return;
        drawEnergy();
        if (!canPay)
        {
            switchOff();
            onEnergyEmpty();
            return;
        }
        lastTimeEnergyUsed = Time.Now;
        currentEnergyAmount = useInfiniteEnergy ? maxEnergyAmount : MathF.Max(0, currentEnergyAmount - energyToUseAmount);
    }

    public override void checkEnergyStationOnStateChange()
    {
        if (energyStationAssigned || !removeRemainEnergyOnRemoveEnergyStation) return;
        currentEnergyAmount = 0;
        if (stationActive) switchOff();
    }
}
