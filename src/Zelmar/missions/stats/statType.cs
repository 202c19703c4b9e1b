/*
 * Lets a stat's value live in a component that follows the character's stats. A statInfo with
 * useCustomStatTypeForEvents calls these handlers instead of its events: the initialize and
 * activate handlers receive a value to take over, while increase, add and use receive a change to
 * apply. The base handlers are empty, so a subclass overrides only those its stat needs.
 */
namespace Zelmar;

/// <summary>A component in which a stat lives, kept in step by the character's <see cref="playerStatsSystem"/>.</summary>
public class statType : Component
{
    public virtual void eventToInitializeStat(float newValue) { }
    public virtual void eventToIncreaseStat(float newValue) { }
    /// <summary>
    /// The amount to take away, so subclasses subtract it: addOrRemovePlayerStatAmount with -5
    /// arrives here as 5.
    /// </summary>
    public virtual void eventToUseStat(float newValue) { }
    public virtual void eventToAddAmount(float newValue) { }
    public virtual void eventToInitializeBoolStat(bool newValue) { }
    public virtual void eventToActivateBoolStat(bool newValue) { }
    /// <summary>
    /// Called in place of eventToInitializeStat when initializeStatWithThisValue is off; no value
    /// comes with it, so the component keeps its own.
    /// </summary>
    public virtual void eventToInitializeStatOnComponent() { }
    public virtual void eventToInitializeBoolStatOnComponent() { }
    public virtual void updateStatAmountWithoutUpdatingStatManager(int statId, float amount) { }
}

/// <summary>A whole number; fractions are cut off.</summary>
public class generalStatComponent : statType
{
    public int currentStatAmount;

    public override void eventToInitializeStat(float newValue) => currentStatAmount = (int)newValue;
    /// <summary>
    /// The change is cut before it is added: 3 increased by 1.9 becomes 4.
    /// </summary>
    public override void eventToIncreaseStat(float newValue) => currentStatAmount += (int)newValue;
    public override void eventToUseStat(float newValue) => currentStatAmount -= (int)newValue;
    /// <summary>
    /// Goes through eventToIncreaseStat, so a subclass that overrides that changes both.
    /// </summary>
    public override void eventToAddAmount(float newValue) => eventToIncreaseStat(newValue);
    /// <summary>
    /// Sets the amount outright, ignores statId and reports nothing back.
    /// </summary>
    public override void updateStatAmountWithoutUpdatingStatManager(int statId, float amount) => eventToInitializeStat(amount);
}

/// <summary>How well a character talks others round.</summary>
public class persuasionSystem : statType
{
    public int currentPersuasionAmount;

    public override void eventToInitializeStat(float newValue) => currentPersuasionAmount = (int)newValue;
    public override void eventToIncreaseStat(float newValue) => currentPersuasionAmount += (int)newValue;
    public override void eventToUseStat(float newValue) => currentPersuasionAmount -= (int)newValue;
    public override void eventToAddAmount(float newValue) => eventToIncreaseStat(newValue);
}

/// <summary>An amount and a flag: the pattern for a game's own stats.</summary>
public class templateStatTypeComponent : statType
{
    /// <summary>
    /// Keeps fractions, unlike the whole-number components above: 1.5 increased by 0.25 is 1.75.
    /// </summary>
    public float currentStatAmount;
    public bool currentStateBoolValue;

    public override void eventToInitializeStat(float newValue) => currentStatAmount = newValue;
    public override void eventToIncreaseStat(float newValue) => currentStatAmount += newValue;
    public override void eventToUseStat(float newValue) => currentStatAmount -= newValue;
    public override void eventToAddAmount(float newValue) => currentStatAmount += newValue;
    public override void eventToInitializeBoolStat(bool newValue) => currentStateBoolValue = newValue;
    public override void eventToActivateBoolStat(bool newValue) => currentStateBoolValue = newValue;
    public override void updateStatAmountWithoutUpdatingStatManager(int statId, float amount) => currentStatAmount = amount;
}
