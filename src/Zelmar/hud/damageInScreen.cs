namespace Zelmar;

/// <summary>Numbers that jump off a character when it is hurt or healed.</summary>
public class damageInScreen : Component
{
    /// <summary>A critical probability of exactly 1 marks the number as critical.</summary>
    public void showScreenInfo(float amount, bool damage, Vector3 direction, float healthAmount, float criticalDamageProbability) =>
        NotBuilt.Yet();
}
