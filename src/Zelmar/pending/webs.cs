namespace Zelmar;

public partial class playerStatsSystem
{
    public int getStatValueIndex(string statName) => NotBuilt.Yet(-1);
    public float getStatValueByIndex(int statIndex) => NotBuilt.Yet(-1f);
    public void usePlayerStatByIndex(int statIndex, float statValueToUse) => NotBuilt.Yet();
}
