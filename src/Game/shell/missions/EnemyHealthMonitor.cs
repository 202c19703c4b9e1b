namespace Game.Shell;

/// <summary>Reports the death of a mission's enemy, once.</summary>
public sealed class EnemyHealthMonitor : Component
{
    public health enemyHealth;
    public bool isDead;
    public customPlayerData_Script enemyData;

    protected override void OnFrame()
    {
        if (isDead || !enemyHealth || enemyHealth.healthAmount > 0) return;
        isDead = true;
        if (enemyData) enemyData.OnDeath();
    }
}
