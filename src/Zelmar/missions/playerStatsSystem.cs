/*
 * Sets out how others ask for and change a character's stats, by name or by an index obtained from
 * getStatValueIndex. Every method body here is a call to NotBuilt.Yet: the questions hand it -1 or
 * false, and the changes hand it nothing.
 */
namespace Zelmar;

/// <summary>A character's numbers by name: strength, maximum health, and what else a game wants.</summary>
public partial class playerStatsSystem : Component
{
    public float getStatValue(string statName) => NotBuilt.Yet(-1f);
    public void updateStatValue(string statName, float newValue) => NotBuilt.Yet();
    public void increasePlayerStat(string statName, float statExtraValue) => NotBuilt.Yet();
    public void addOrRemovePlayerStatAmount(string statName, float amountToUse) => NotBuilt.Yet();
    public void enableOrDisableBoolPlayerStat(string statName, bool boolStateValue) => NotBuilt.Yet();

    public bool isStatOnMaxAmount(string statName) => NotBuilt.Yet(false);

    public void usePlayerStat(string statName, float amount) => NotBuilt.Yet();

    public int getStatValueIndex(string statName) => NotBuilt.Yet(-1);
    public float getStatValueByIndex(int statIndex) => NotBuilt.Yet(-1f);
    public void usePlayerStatByIndex(int statIndex, float statValueToUse) => NotBuilt.Yet();
}
