namespace Zelmar;

/// <summary>Healing, growing, and what pickups promise.</summary>
public partial class health
{
    float lastIncreaseMaxHealthAmount;
    float originalGeneralDamageMultiplier;

    /// <summary>Heals, and shows how much.</summary>
    public void getHealth(float amount)
    {
        if (damageInScreenManager) damageInScreenManager.showScreenInfo(amount, false, Vector3.Zero, healthAmount, 0);
        addHealth(amount);
    }

    public void addHealth(float amount)
    {
        if (!dead)
        {
            healthAmount = MathF.Min(maxHealthAmount, healthAmount + amount);
            updateSlider(healthAmount);
            checkEventOnHealthValueList(false);
        }
        auxHealthAmount = healthAmount;
    }

    public void setHealthAmountOnMaxValue() => addHealth(maxHealthAmount - healthAmount);

    public void clampHealthAmountToMaxHealth()
    {
        healthAmount = Math.Clamp(healthAmount, 0, MathF.Max(0, maxHealthAmount));
        updateSlider(healthAmount);
    }

    public void increaseMaxHealthAmount(float newAmount)
    {
        lastIncreaseMaxHealthAmount = newAmount;
        maxHealthAmount += newAmount;
        updateSliderMaxValue(maxHealthAmount);
    }

    public void increaseMaxHealthAmountByMultiplier(float amountMultiplier)
    {
        maxHealthAmount *= amountMultiplier;
        updateSliderMaxValue(maxHealthAmount);
    }

    /// <summary>Called when the most health has changed: after a rise it is filled up, after a fall it is cut to what fits.</summary>
    public void checkLastIncreaseMaxHealthAmount()
    {
        if (lastIncreaseMaxHealthAmount > 0) setHealthAmountOnMaxValue();
        else clampHealthAmountToMaxHealth();
    }

    public void setRegenerateHealthState(bool state) => regenerateHealth = state;
    public void setConstantRegenerateState(bool state) => constantRegenerate = state;
    public void increaseRegenerateAmount(float newAmount) => regenerateAmount += newAmount;
    public void increaseRegenerateAmountByMultiplier(float amountMultiplier) => regenerateAmount *= amountMultiplier;

    // ---- pickups

    public float getHealthAmountToLimit() => maxHealthAmount - auxHealthAmount;
    public void addAuxHealthAmount(float amount) => auxHealthAmount += amount;

    public float getHealthAmountToPick(float amount)
    {
        var room = getHealthAmountToLimit();
        if (room <= 0) return 0;

        var taken = MathF.Min(room, amount);
        Log.WriteIf(showDamageReceivedDebugInfo, $"amount to refill {room}");
        Log.WriteIf(showDamageReceivedDebugInfo, $"{taken}");
        addAuxHealthAmount(taken);
        return taken;
    }

    // ---- the same numbers among the character's stats; a stat that changes by itself must not be written back

    public void updatePlayerStatsManagerValue()
    {
        if (playerStatsManager) playerStatsManager.updateStatValue(healthStatName, healthAmount);
    }

    public void updatePlayerStatesManagerMaxHealthValue()
    {
        if (playerStatsManager) playerStatsManager.updateStatValue(maxHealthStatName, maxHealthAmount);
    }

    public void addHealthWithoutUpdatingStatManager(int statId, float amount) =>
        updateHealthAmountWithoutUpdatingStatManager(statId, healthAmount + amount);

    public void updateHealthAmountWithoutUpdatingStatManager(int statId, float amount)
    {
        if (!dead)
        {
            healthAmount = MathF.Min(amount, maxHealthAmount);
            updateSliderInternally(healthAmount);
            checkEventOnHealthValueList(false);
        }
        auxHealthAmount = healthAmount;
    }

    public void updateMaxHealthAmountWithoutUpdatingStatManager(int statId, float newAmount)
    {
        maxHealthAmount = lastIncreaseMaxHealthAmount = newAmount;
        updateSliderMaxValue(maxHealthAmount);
    }

    public void updateRegenerateAmountWithoutUpdatingStatManager(int statId, float newAmount) => regenerateAmount = newAmount;

    public void initializeHealthAmount(float newValue) => healthAmount = newValue;
    public void initializeMaxHealthAmount(float newValue) => maxHealthAmount = newValue;
    public void initializeRegenerateAmount(float newValue) => regenerateAmount = newValue;

    // ---- shield

    public void setShieldState(bool state)
    {
        useShield = state;
        if (!mainShieldSystem) return;

        if (state)
        {
            mainShieldSystem.startShieldComponents();
            maxShieldAmount = mainShieldSystem.maxShieldAmount;
            mainShieldSystem.setUseShieldState(true);
        }
        else
        {
            mainShieldSystem.disableShield();
        }
    }

    public void setOriginalUseShieldState() => setShieldState(originalUseShieldState);
    public void setUseShieldState(bool state) => useShield = state;

    public void setShield(float shieldAmount)
    {
        if (useShield && mainShieldSystem) mainShieldSystem.getShield(shieldAmount);
    }

    // ---- damage multiplier and types

    public void setGeneralDamageMultiplerActiveState(bool state)
    {
        if (generalDamageMultiplerEnabled) generalDamageMultiplerActive = state;
    }

    public void setGeneralDamageMultiplierValue(float newValue) => generalDamageMultiplier = newValue;
    public void setOriginalDamageMultiplierValue() => generalDamageMultiplier = originalGeneralDamageMultiplier;

    public void enableOrDisableDamageTypeInfo(string damageTypeName, bool state)
    {
        if (findDamageType(damageTypeName) is { } type) type.damageTypeEnabled = state;
    }

    public void increaseDamageTypeInfo(string damageTypeName, float extraValue)
    {
        if (findDamageType(damageTypeName) is { } type) type.damageTypeResistance += extraValue;
    }

    public void setObtainHealthOnDamageTypeState(string damageTypeName, bool state)
    {
        if (findDamageType(damageTypeName) is { } type) type.obtainHealthOnDamageType = state;
    }

    damageTypeInfo findDamageType(int id) => damageTypeInfoList.Find(info => info.damageTypeID == id);
    damageTypeInfo findDamageType(string damageTypeName) => damageTypeInfoList.Find(info => info.Name == damageTypeName);

    // ---- events at a value

    public void setEventOnHealthValueEnabledState(bool state, string stateName)
    {
        if (eventOnHealthValueList.Find(info => info.Name == stateName) is { } found) found.eventEnabled = state;
    }

    public void setEventOnHealthValueEnabledState(string stateName) => setEventOnHealthValueEnabledState(true, stateName);
    public void setEventOnHealthValueDisabledState(string stateName) => setEventOnHealthValueEnabledState(false, stateName);

    void checkEventOnHealthValueList(bool receivingDamage)
    {
        if (!useEventOnHealthValueList) return;

        foreach (var info in eventOnHealthValueList)
        {
            if (!info.eventEnabled || info.useEventOnDamageReceived != receivingDamage || info.eventActivated && info.callEventOnce)
                continue;

            var value = info.useDamagePercentage ? Maths.Divide(healthAmount, maxHealthAmount) * 100 : healthAmount;
            if (receivingDamage != value < info.minDamageToReceive) continue;
            info.eventActivated = true;
            info.eventToCall.Invoke();
        }
    }

    // ---- questions

    public bool checkIfMaxHealth() => healthAmount >= maxHealthAmount;
    public float getMaxHealthAmount() => maxHealthAmount;
    public float getAuxHealthAmount() => auxHealthAmount;
    public float getLastDamageTime() => lastDamageTime;
    public string getCharacterName() => characterName;
    public int getDecalImpactIndex() => impactDecalIndex;
    public shieldSystem getShieldSystem() => mainShieldSystem;
    public ragdollActivator getMainRagdollActivator() => ragdollManager;
    public float getCurrentSedateDuration() => currentSedateDuration;
    public bool isPlayerMenuActive() => playerControllerManager && playerControllerManager.playerMenuActive;
    public void activateEventToSendCurrentHealthAmount() => eventToSendCurrentHealthAmount.Invoke(healthAmount);
    public void setUseEventOnDamageEnabledState(bool state) => useEventOnDamageEnabled = state;
}
