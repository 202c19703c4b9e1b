/*
 * Forwards writes to the assigned playerStatsSystem, and silently drops them while it is disabled
 * or has no system. Callers that can pass only one value name the stat with setTemporalStatName
 * first.
 */
namespace Zelmar;

/// <summary>Lets a thing in the scene write the stats of one character.</summary>
public class externalStatsManager : Component
{
    public playerStatsSystem mainPlayerStatsSystem;
    public bool statsManagerEnabled = true;
    public string temporalStatName;

    bool writes => statsManagerEnabled && mainPlayerStatsSystem;

    public void setTemporalStatName(string statName)
    {
        if (statsManagerEnabled) temporalStatName = statName;
    }

    /// <summary>
    /// Replaces the value rather than adding to it: 5 on a stat of 20 asks for 5, not 25.
    /// </summary>
    public void updatePlayerStateOfTemporalStat(float statExtraValue)
    {
        if (!writes || string.IsNullOrEmpty(temporalStatName)) return;
        updateStatValueExternally(temporalStatName, statExtraValue);
        // The name serves one write and must then be set again.
        temporalStatName = "";
    }

    public void updateStatValueExternally(string statName, float newValue)
    {
        if (writes) mainPlayerStatsSystem.updateStatValueExternally(statName, newValue);
    }

    public void updateStatValueExternally(int statIndex, float newValue)
    {
        if (writes) mainPlayerStatsSystem.updateStatValueExternally(statIndex, newValue);
    }
}
