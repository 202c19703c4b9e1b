/*
 * Gives the weapon four optional features that do not depend on one another. A buff is taken by
 * name, ends the others, writes generalDamageTypeID and may end itself after a time. The remote
 * events for surfaces are names with a flag each, asked for through isRemoteEventIncluded. The
 * extra actions form a ring with one current index, and a change is told to the holder's event
 * system, which the caller hands in. Wear is passed on to mainDurabilityInfo, and the two check
 * methods answer whether anything is left of it.
 */
namespace Zelmar;

/// <summary>What a weapon may have beside its attacks: buffs, extra actions, events on what it hits, and wear.</summary>
public partial class grabPhysicalObjectMeleeAttackSystem
{
    public class damageTypeAndReactionInfo
    {
        public string Name = "";
        public string buffObjectName = "";
        /// <summary>
        /// True from taking the buff until endBuff. The next buff reads it to find out which others
        /// still have to be ended.
        /// </summary>
        public bool effectCurrentlyActive;
        public int damageTypeID = -1;
        public bool useDamageTypeDuration;
        /// <summary>
        /// Read only with useDamageTypeDuration; without that the buff lasts until another takes
        /// its place.
        /// </summary>
        public float damageTypeDuration;
        public bool useEventToActivateDamageType;
        public EventList eventToActivateDamageType = new();
        public bool useEventToDeactivateDamageType;
        public EventList eventToDeactivateDamageType = new();
    }

    public class remoteEventOnSurfaceDetectedInfo
    {
        public string remoteEventName = "";
        public bool remoteEventActive;
    }

    public class extraActionMeleeWeaponInfo
    {
        public string Name = "";
        /// <summary>
        /// Looked at when stepping to the next action; a choice by index takes a disabled entry as
        /// well.
        /// </summary>
        public bool actionEnabled = true;
        /// <summary>
        /// Follows currentExtraActionIndex when that is changed by setNewExtraActionByIndex. The
        /// current action is looked up by the index, not by this flag.
        /// </summary>
        public bool isCurrentAction;
        public bool useActionIcon;
        public Texture actionIcon;
        public bool useRemoteEventToEnableAction;
        public string remoteEventToEnableAction = "";
        public bool useRemoteEventToDisableAction;
        public string remoteEventToDisableAction = "";
        public bool checkIfCarryingMeleeWeaponToActivateAction;
        public string remoteEventToActivateAction = "";
        public bool useEventOnActivateAction;
        public EventList eventOnActivateAction = new();
    }

    /// <summary>A buff's type counts only with <see cref="useGeneralDamageTypeID"/>.</summary>
    public List<damageTypeAndReactionInfo> damageTypeAndReactionInfoList = new();

    /// <summary>Which of a surface's remote events this weapon sets off.</summary>
    public bool useRemoteEventOnSurfacesDetected;
    public List<remoteEventOnSurfaceDetectedInfo> remoteEventNameListOnSurfaceDetected = new();

    public bool useExtraActions;
    /// <summary>
    /// Has to lie within the list. Outside it extraAction is null, and setNewExtraActionByIndex
    /// cannot lead back in either.
    /// </summary>
    public int currentExtraActionIndex;
    public List<extraActionMeleeWeaponInfo> extraActionMeleeWeaponInfoList = new();

    /// <summary>
    /// Each switches its own kind of wear, but either one is enough for the calls that read, repair
    /// or set the durability.
    /// </summary>
    public bool useObjectDurabilityOnAttack, useObjectDurabilityOnBlock;
    public float durabilityUsedOnAttack = 1, durabilityUsedOnBlock = 1;
    public durabilityInfo mainDurabilityInfo;

    // ---- buffs

    public bool setDamageTypeAndReactionInfo(string buffObjectName)
    {
        // An unknown name returns false before anything has changed, so a running buff goes on.
        var buff = damageTypeAndReactionInfoList.Find(entry => entry.buffObjectName == buffObjectName);
        if (buff == null) return false;
        // The others end first, so their closing events come before the new buff's opening one.
        // The buff itself is left out: taken again while it runs, it is not ended, but its opening
        // event is invoked once more.
        foreach (var other in damageTypeAndReactionInfoList)
            if (other != buff && other.effectCurrentlyActive) endBuff(other);

        buff.effectCurrentlyActive = true;
        generalDamageTypeID = buff.damageTypeID;
        if (buff.useEventToActivateDamageType) buff.eventToActivateDamageType.Invoke();
        if (!buff.useDamageTypeDuration) return true;

        // The waiting call has to go before a new one is set, or it would end the buff too soon. A
        // buff of 10 seconds that is taken again after 4 ends at 14, not at 10.
        stopDamageTypeAndReactionInfoCoroutine();
        CallLater(buff.damageTypeDuration, () => endBuff(buff));
        return true;
    }

    /// <summary>The buff's time also runs while the weapon is on his back.</summary>
    public void stopDamageTypeAndReactionInfoCoroutine() => CancelCalls();

    static void endBuff(damageTypeAndReactionInfo buff)
    {
        buff.effectCurrentlyActive = false;
        if (buff.useEventToDeactivateDamageType) buff.eventToDeactivateDamageType.Invoke();
    }

    // ---- events on what it hits

    public void enableOrDisableRemoteEventsOnSurfacesDetected(bool state) => useRemoteEventOnSurfacesDetected = state;
    public void enableRemoteEventsOnSurfacesDetectedElement(string name) =>
        enableOrDisableRemoteEventsOnSurfacesDetectedElement(true, name);

    public void disableRemoteEventsOnSurfacesDetectedElement(string name) =>
        enableOrDisableRemoteEventsOnSurfacesDetectedElement(false, name);

    public void enableOrDisableRemoteEventsOnSurfacesDetectedElement(bool state, string name)
    {
        if (remoteEventNameListOnSurfaceDetected.Find(entry => entry.remoteEventName == name) is { } found) found.remoteEventActive = state;
    }

    /// <summary>
    /// Goes by the entry's own flag. The general switch useRemoteEventOnSurfacesDetected is not
    /// part of the answer, so the caller has to look at it separately.
    /// </summary>
    public bool isRemoteEventIncluded(string name) =>
        remoteEventNameListOnSurfaceDetected.Exists(entry => entry.remoteEventActive && entry.remoteEventName == name);

    /// <summary>
    /// Writes into the attack records themselves. After copyTemplateToWeaponAttackInfo they are the
    /// template's too, and the change then reaches the other weapons that use that list.
    /// </summary>
    public void enableOrDisableRemoteEventsOnAttackList(bool state)
    {
        foreach (var attack in attackInfoList) attack.useRemoteEvent = state;
    }

    // ---- extra actions

    extraActionMeleeWeaponInfo extraAction =>
        useExtraActions ? extraActionMeleeWeaponInfoList.ElementAtOrDefault(currentExtraActionIndex) : null;

    /// <summary>Goes on to the next action that is enabled; where none is, simply to the next.</summary>
    public void setNextExtraActionOnMeleeWeapon(remoteEventSystem holderEvents)
    {
        var count = extraActionMeleeWeaponInfoList.Count;
        if (count == 0) return;
        // Tries the steps 1 to count, so it wraps round and comes to the current action last. With
        // three actions, index 2 current and action 0 disabled, step 1 gives (2 + 1) % 3 = 0,
        // which is refused, and step 2 gives 1.
        var steps = Enumerable.Range(1, count)
            .FirstOrDefault(step => extraActionMeleeWeaponInfoList[(currentExtraActionIndex + step) % count].actionEnabled, 1);
        setNewExtraActionByIndex((currentExtraActionIndex + steps) % count, holderEvents);
    }

    public void setNewExtraActionByIndex(int index, remoteEventSystem holderEvents)
    {
        // Both entries are looked up before anything is written, so a bad index leaves the current
        // action in place. The same index is ignored, which keeps its remote events from being
        // sent again.
        if (extraAction is not { } before || index == currentExtraActionIndex) return;
        if (extraActionMeleeWeaponInfoList.ElementAtOrDefault(index) is not { } next) return;

        before.isCurrentAction = false;
        // The old action's event goes out before the new one's. Without a holder the index still
        // moves, and just the events are left out.
        if (before.useRemoteEventToDisableAction && holderEvents) holderEvents.callRemoteEvent(before.remoteEventToDisableAction);
        currentExtraActionIndex = index;
        next.isCurrentAction = true;
        if (next.useRemoteEventToEnableAction && holderEvents) holderEvents.callRemoteEvent(next.remoteEventToEnableAction);
    }

    public void activateCurrentExtraActionOnMeleeWeapon(remoteEventSystem holderEvents)
    {
        if (extraAction is not { } action) return;
        if (!string.IsNullOrEmpty(action.remoteEventToActivateAction) && holderEvents)
            holderEvents.callRemoteEvent(action.remoteEventToActivateAction);
        // Does not depend on the remote event: it is invoked even without a holder or a remote
        // event name.
        if (action.useEventOnActivateAction) action.eventOnActivateAction.Invoke();
    }

    public Texture getActionIconTexture() => extraAction is { useActionIcon: true } action ? action.actionIcon : null;
    public bool checkIfCarryingMeleeWeaponToActivateAction() => extraAction is { checkIfCarryingMeleeWeaponToActivateAction: true };
    public void enableExtraActionByName(string name) => enableOrDisableExtraActionByName(name, true);
    public void disableExtraActionByName(string name) => enableOrDisableExtraActionByName(name, false);

    /// <summary>
    /// Changes the flag but not the choice: a current action that is disabled stays current until
    /// the next switch.
    /// </summary>
    public void enableOrDisableExtraActionByName(string name, bool state)
    {
        if (useExtraActions && extraActionMeleeWeaponInfoList.Find(action => action.Name == name) is { } found) found.actionEnabled = state;
    }

    // ---- wear

    bool wears => (useObjectDurabilityOnAttack || useObjectDurabilityOnBlock) && mainDurabilityInfo;

    /// <summary>True when it is worn out. A multiplier of 0 is plain wear.</summary>
    public bool checkDurabilityOnAttack(float extraMultiplier) =>
        useObjectDurabilityOnAttack && wearsOut(mainDurabilityInfo, durabilityUsedOnAttack * (extraMultiplier == 0 ? 1 : extraMultiplier));

    /// <summary>
    /// A multiplier of 0 counts as it is here and costs nothing, unlike on attack, where it becomes
    /// 1.
    /// </summary>
    public bool checkDurabilityOnBlock(float extraMultiplier) =>
        useObjectDurabilityOnBlock && wearsOut(mainDurabilityInfo, durabilityUsedOnBlock * extraMultiplier);

    /// <summary>
    /// Takes the wear off first and then asks what is left, so the blow that uses up the rest
    /// already returns true: 3 left and a wear of 3 give 0 and true. Without a durability part
    /// nothing wears out.
    /// </summary>
    internal static bool wearsOut(durabilityInfo durability, float wear)
    {
        if (!durability) return false;
        durability.addOrRemoveDurabilityAmountToObjectByName(-wear, setAmountAsCurrentValue: false);
        return durability.getDurabilityAmount() <= 0;
    }

    void ifItWears(Action<durabilityInfo> change)
    {
        if (wears) change(mainDurabilityInfo);
    }

    /// <summary>
    /// Returns -1 for a weapon that does not wear, which tells it from 0, worn out.
    /// </summary>
    public float getDurabilityAmount() => wears ? mainDurabilityInfo.getDurabilityAmount() : -1;
    public void updateDurabilityAmountState() => ifItWears(static wear => wear.updateDurabilityAmountState());
    public void initializeDurabilityValue(float newAmount) => ifItWears(wear => wear.initializeDurabilityValue(newAmount));
    public void repairObjectFully() => ifItWears(static wear => wear.repairObjectFully());
    public void breakFullDurabilityOnCurrentWeapon() => ifItWears(static wear => wear.breakFullDurability());
    public void setObjectNameFromEditor(string newName) => ifItWears(wear => wear.setObjectNameFromEditor(newName));
    public void setDurabilityAmountFromEditor(float amount) => ifItWears(wear => wear.setDurabilityAmountFromEditor(amount));
    public void setMaxDurabilityAmountFromEditor(float amount) => ifItWears(wear => wear.setMaxDurabilityAmountFromEditor(amount));
    public void setUseObjectDurabilityOnAttackValue(bool state) => useObjectDurabilityOnAttack = state;
    public void setDurabilityUsedOnAttackValue(float newValue) => durabilityUsedOnAttack = newValue;
    public void setUseObjectDurabilityOnBlockValue(bool state) => useObjectDurabilityOnBlock = state;
    public void setDurabilityUsedOnBlockValue(float newValue) => durabilityUsedOnBlock = newValue;
}
