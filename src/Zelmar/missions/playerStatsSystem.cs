namespace Zelmar;

/// <summary>A character's numbers by name: strength, maximum health, and what else a game wants.</summary>
public partial class playerStatsSystem : Component
{
    public float getStatValue(string statName) => NotBuilt.Yet(-1f);
    public void updateStatValue(string statName, float newValue) => NotBuilt.Yet();
    public void increasePlayerStat(string statName, float statExtraValue) => NotBuilt.Yet();
    public void addOrRemovePlayerStatAmount(string statName, float amountToUse) => NotBuilt.Yet();
    public void enableOrDisableBoolPlayerStat(string statName, bool boolStateValue) => NotBuilt.Yet();
}
