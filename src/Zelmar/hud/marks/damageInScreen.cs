namespace Zelmar;

/// <summary>Numbers jump off this object when it is hurt or healed.</summary>
public class damageInScreen : Component
{
    public bool showScreenInfoEnabled;
    /// <summary>Off for what comes back to life.</summary>
    public bool removeDamageInScreenOnDeath = true;
    public Vector3 iconOffset;
    public string mainManagerName = "Damage On Screen Info Manager";
    public bool pauseDamageInScreen;
    /// <summary>What the numbers follow; this object when empty.</summary>
    public Transform targetTransform;
    /// <summary>A beam or a fire scratches in every frame: harm below 1 is added up for so many seconds. 0: each has its number.</summary>
    public float timeToGatherScratches;

    public int damageOnScreenId;
    public bool damageOnScreenInfoManagerLocated;
    public damageOnScreenInfoSystem damageOnScreenInfoManager;

    float gatheredScratches;
    float healthAfterScratches;

    protected override void OnStart() => initializeDamageInScreenComponent();

    public void initializeDamageInScreenComponent()
    {
        if (!targetTransform) targetTransform = Transform;
        if (!damageOnScreenInfoManager) damageOnScreenInfoManager = hudParts.findManager<damageOnScreenInfoSystem>(mainManagerName);
        damageOnScreenInfoManagerLocated = damageOnScreenInfoManager;
        if (damageOnScreenInfoManagerLocated)
            damageOnScreenId = damageOnScreenInfoManager.addNewTarget(targetTransform, removeDamageInScreenOnDeath, iconOffset);
        else
            showScreenInfoEnabled = false;
    }

    /// <summary>A critical probability of exactly 1 marks the number as critical.</summary>
    public void showScreenInfo(float amount, bool damage, Vector3 direction, float healthAmount, float criticalDamageProbability)
    {
        healthAfterScratches = healthAmount;
        if (damage && amount is > 0 and < 1 && healthAmount > 0 && timeToGatherScratches > 0) gather(amount, direction);
        else show(amount, damage, direction, healthAmount, criticalDamageProbability);
    }

    void gather(float amount, Vector3 direction)
    {
        if (gatheredScratches == 0) showScratchesLater(direction);
        gatheredScratches += amount;
    }

    void showScratchesLater(Vector3 direction) => CallLater(timeToGatherScratches, () =>
    {
        if (gatheredScratches > 0) show(gatheredScratches, damage: true, direction, healthAfterScratches, criticalDamageProbability: 0);
        gatheredScratches = 0;
    });

    protected override void OnDisable() => gatheredScratches = 0;

    void show(float amount, bool damage, Vector3 direction, float healthAmount, float criticalDamageProbability)
    {
        if (showScreenInfoEnabled && !pauseDamageInScreen && damageOnScreenInfoManagerLocated)
            damageOnScreenInfoManager.setDamageInfo(damageOnScreenId, amount, damage, direction, healthAmount, criticalDamageProbability);
    }

    public void pauseOrPlayDamageInScreen(bool state) => pauseDamageInScreen = state;
    public void setShowScreenInfoEnabledState(bool state) => showScreenInfoEnabled = state;
    public void setShowScreenInfoEnabledStateFromEditor(bool state) => showScreenInfoEnabled = state;
}
