/*
 * Gifts are booked under a source, a piece or a full set, so that they can be undone by source
 * later. remember and forget bring and take back a piece's own gifts, then call checkFullSet,
 * which does the same for a set. Flags and abilities go through claim into switches, where several
 * sources may hold one state. Amounts and closing events go into gains as something to run on
 * removal. takeBack works through both lists for one source.
 */
namespace Zelmar;

/// <summary>What pieces and full sets do for their wearer. Coming off, they take back exactly what they brought.</summary>
public partial class inventoryCharacterCustomizationSystem
{
    public armorClothPieceTemplateData mainArmorClothPieceTemplateData;
    public fullArmorClothTemplateData mainFullArmorClothTemplateData;

    public bool upgradeAbilitiesEnabled = true;
    public bool upgradeStatsEnabled = true;
    public bool upgradeSkillsEnabled = true;
    public bool upgradeDamageResistanceValuesEnabled = true;

    // ---- state

    public bool fullArmorClothActive;
    public string currentFullArmorClothActiveName = "";
    public fullArmorClothTemplate currentFullArmorClothTemplate;

    /// <summary>
    /// Compared by value, so takeBack can be given a freshly made source. isFullSet keeps a piece
    /// and a set of the same name apart.
    /// </summary>
    readonly record struct source(string name, bool isFullSet);

    /// <summary>A flag, or an ability. It stays as worn things want it until the last of them is off, and then is as it was.</summary>
    sealed class wornSwitch(string name, bool before, Action<bool> set)
    {
        /// <summary>
        /// In order of arrival; the latest claim decides the state.
        /// </summary>
        readonly List<(source from, bool state)> claims = new();

        public readonly string name = name;
        public bool isClaimed => claims.Count > 0;
        bool state => isClaimed ? claims[^1].state : before;

        public void claim(source from, bool state) => change(() => claims.Add((from, state)));
        public void release(source from) => change(() => claims.RemoveAll(claim => claim.from == from));

        /// <summary>
        /// Calls set only if the outcome differs. With before false, boots claiming true call
        /// set(true), and a ring claiming true calls nothing. Boots off changes nothing, and ring
        /// off calls set(false).
        /// </summary>
        void change(Action edit)
        {
            var was = state;
            edit();
            if (state != was) set(state);
        }
    }

    readonly List<wornSwitch> switches = new();
    /// <summary>
    /// An entry holds either an action that undoes an amount or the names of events to call; the
    /// other is null.
    /// </summary>
    readonly List<(source from, Action takeBack, List<string> events)> gains = new();

    public void setNewArmorClothPieceTemplateData(armorClothPieceTemplateData newData) => mainArmorClothPieceTemplateData = newData;
    public void setNewFullArmorClothTemplateData(fullArmorClothTemplateData newData) => mainFullArmorClothTemplateData = newData;

    // ---- full sets

    /// <summary>A set's gifts come when it is complete, and go with the first of its pieces.</summary>
    void checkFullSet()
    {
        // A set that is still complete keeps its place, so its gifts are not brought twice.
        // Another set completed meanwhile is looked at only after this one breaks.
        if (currentFullArmorClothTemplate && isComplete(currentFullArmorClothTemplate)) return;
        // Must come before the name is overwritten below, as the name is the key to the old set's
        // gifts.
        if (fullArmorClothActive) takeBack(new(currentFullArmorClothActiveName, isFullSet: true));
        var sets = mainFullArmorClothTemplateData;
        // The first complete set in list order wins.
        currentFullArmorClothTemplate = sets ? sets.fullArmorClothTemplateList.Find(isComplete) : null;
        fullArmorClothActive = currentFullArmorClothTemplate;
        currentFullArmorClothActiveName = fullArmorClothActive ? currentFullArmorClothTemplate.Name : "";
        if (fullArmorClothActive)
            bring(new(currentFullArmorClothActiveName, isFullSet: true), currentFullArmorClothTemplate.armorClothStatsInfoList);
    }

    /// <summary>
    /// TrueForAll is true for an empty list, so without the count a set with no pieces would always
    /// be complete. Other pieces worn besides do no harm.
    /// </summary>
    bool isComplete(fullArmorClothTemplate set) =>
        set.fullArmorPiecesList.Count > 0 && set.fullArmorPiecesList.TrueForAll(currentPiecesList.Contains);

    // ---- gifts

    void bring(source from, List<armorClothStatsInfo> gifts)
    {
        if (!hub) return;
        foreach (var gift in gifts)
        {
            if (gift.useRemoteEvent)
            {
                callEvents(gift.remoteEventNameListOnEquip);
                // The events for taking off are only booked here; takeBack calls them.
                gains.Add((from, null, gift.remoteEventNameListOnUnequip));
            }
            if (upgradeStatsEnabled && hub.mainPlayerStatsSystem) bringStat(from, gift);
            if (upgradeSkillsEnabled && gift.unlockSkill && hub.mainPlayerSkillsSystem)
                hub.mainPlayerSkillsSystem.unlockSkillSlotByName(gift.skillNameToUnlock);
            if (upgradeDamageResistanceValuesEnabled && hub.mainHealth) bringResistance(from, gift);
            if (upgradeAbilitiesEnabled && gift.activateAbility) bringAbility(from, gift.abilityToActivateName);
        }
    }

    void takeBack(source from)
    {
        // Release comes before the removal below, since it is what puts the flag back. A switch
        // without claims is then dropped, so that the next claim reads the value of that time as
        // its before.
        foreach (var each in switches) each.release(from);
        switches.RemoveAll(static each => !each.isClaimed);
        // FindAll makes a separate list, so an undo or event that alters gains does not break the
        // loop.
        foreach (var gain in gains.FindAll(gain => gain.from == from))
        {
            gain.takeBack?.Invoke();
            if (gain.events != null) callEvents(gain.events);
        }
        gains.RemoveAll(gain => gain.from == from);
    }

    void callEvents(List<string> names)
    {
        if (hub.mainRemoteEventSystem) names.ForEach(hub.mainRemoteEventSystem.callRemoteEvent);
    }

    /// <summary>
    /// now and set count only for the first claim of a name. While a claim lives, the current value
    /// may already be the clothes' doing, so later claims share the before of the first. Callers
    /// prefix the name, which keeps a stat and an ability of the same name apart.
    /// </summary>
    void claim(source from, string name, bool state, bool now, Action<bool> set)
    {
        var found = switches.Find(each => each.name == name);
        if (found == null) switches.Add(found = new(name, now, set));
        found.claim(from, state);
    }

    void bringStat(source from, armorClothStatsInfo gift)
    {
        var (stats, stat) = (hub.mainPlayerStatsSystem, gift.Name);
        if (stats.getStatValueIndex(stat) < 0) return;
        if (!gift.statIsAmount)
        {
            claim(from, "stat " + stat, gift.newBoolState, stats.getBoolStatValue(stat), state =>
                stats.lendBoolPlayerStat(stat, state));
            return;
        }
        var before = stats.getStatValue(stat);
        var amount = gift.useRandomRange ? MathF.Round(Chance.Range(gift.randomRange.X, gift.randomRange.Y)) : gift.statAmount;
        // Turns a factor into an amount to add: a stat of 100 with factor 1.5 gives |100 - 150| =
        // 50.
        if (gift.useStatMultiplier) amount = MathF.Abs(before - before * amount);
        stats.increaseExtraPlayerStat(stat, amount);
        // a stat that is full takes less
        var gained = stats.getStatValue(stat) - before;
        // Undoes what was measured, not what was offered. If 20 is offered and the stat only rises
        // from 90 to 100, gained is 10, and taking off leads back to 90.
        gains.Add((from, () => stats.increaseExtraPlayerStat(stat, -gained), null));
    }

    void bringResistance(source from, armorClothStatsInfo gift)
    {
        var (life, kind) = (hub.mainHealth, gift.damageTypeName);
        // A kind of damage that the wearer's health does not list brings nothing.
        if (life.damageTypeInfoList.Find(type => type.Name == kind) is not { } type) return;
        if (gift.setDamageTypeState)
            claim(from, "damage " + kind, gift.damageTypeState, type.damageTypeEnabled, state =>
                life.enableOrDisableDamageTypeInfo(kind, state));
        if (gift.setObtainHealthOnDamageType)
            claim(from, "healing " + kind, gift.obtainHealthOnDamageType, type.obtainHealthOnDamageType, state =>
                life.setObtainHealthOnDamageTypeState(kind, state));
        if (!gift.increaseDamageType) return;
        life.increaseDamageTypeInfo(kind, gift.extraDamageType);
        // The amount is read from the gift again on removal, so the template must keep its value
        // while the piece is worn.
        gains.Add((from, () => life.increaseDamageTypeInfo(kind, -gift.extraDamageType), null));
    }

    void bringAbility(source from, string name)
    {
        var abilities = hub.mainPlayerAbilitiesSystem;
        var ability = abilities ? abilities.getAbilityByName(name) : null;
        if (!ability) return;
        // For an ability already owned, before is true: neither claim nor release changes the
        // state, and it stays after the piece is off.
        claim(from, "ability " + name, state: true, abilities.owns(ability), state =>
        {
            if (state) abilities.enableAbilityByName(name);
            else abilities.disableAbilityByName(name);
        });
    }
}
