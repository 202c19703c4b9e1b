namespace Game.Shell;

/// <summary>Reports that a mission's enemy is beaten, once: he is dead, or has come over to the hero.</summary>
public sealed class EnemyHealthMonitor : Component
{
    public health enemyHealth;
    public bool isDead;
    public customPlayerData_Script enemyData;
    /// <summary>
    /// The enemy's whole object. It leaves the mission when he is beaten, because the mission may end at once, and takes its objects along.
    /// </summary>
    public SceneObject enemy;

    protected override void OnFrame() => Look();

    public void Look()
    {
        if (isDead || !enemyHealth || enemyHealth.healthAmount > 0 && SceneObject.Tag != Tags.Friend) return;
        isDead = true;
        if (enemy) enemy.Transform.SetParent(null);
        if (enemyData) enemyData.OnDeath();
    }
}
