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

    public int damageOnScreenId;
    public bool damageOnScreenInfoManagerLocated;
    public damageOnScreenInfoSystem damageOnScreenInfoManager;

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
        if (showScreenInfoEnabled && !pauseDamageInScreen && damageOnScreenInfoManagerLocated)
            damageOnScreenInfoManager.setDamageInfo(damageOnScreenId, amount, damage, direction, healthAmount, criticalDamageProbability);
    }

    public void pauseOrPlayDamageInScreen(bool state) => pauseDamageInScreen = state;
    public void setShowScreenInfoEnabledState(bool state) => showScreenInfoEnabled = state;
    public void setShowScreenInfoEnabledStateFromEditor(bool state) => showScreenInfoEnabled = state;
}
