/*
 * Uses the chosen ability when its interval has passed and the target is in reach. updateBehavior
 * checks the target and the pauses, makes a due change of ability, and then asks for the interval
 * and canUseAbility before useAbility calls attackTarget. That one starts the pause of the other
 * behavior for the ability's duration and, for held or toggled input, a separate routine that
 * presses and lets go. The next interval is drawn right after a use, from the range of the ability
 * just used, and counts from that ability's end.
 */
using System.Collections;

namespace Zelmar;

/// <summary>Uses abilities now and then, beside whichever brain attacks; that one holds still meanwhile.</summary>
public class AIAbilitiesSystemBrain : AIBrain
{
    public bool systemEnabled = true;
    public bool attackEnabled;
    public float currentMinDistanceToAttack = 7;
    /// <summary>Seconds between two uses.</summary>
    public Vector2 randomAttackRangeRate;

    public List<AIAbilityInfo> AIAbilityInfoList = new();
    public int currentAbilityIndex;
    public bool changeAbilityAfterTimeEnabled;
    public bool changeAbilityRandomly;
    public Vector2 randomChangeAbilityRate;

    public List<AIAbilityStatesInfo> AIAbilityStatesInfoList = new();
    public int currentAbilityStateIndex;

    public playerAbilitiesSystem mainPlayerAbilitiesSystem;
    public playerController mainPlayerController;

    public bool abilityInProcess;
    /// <summary>
    /// Seconds to wait before the next use, drawn anew after each one.
    /// </summary>
    public float currentAttackRate;

    /// <summary>
    /// Null until a selection succeeds, for instance with an empty list; then canUseAbility refuses
    /// and attackTarget returns at once.
    /// </summary>
    AIAbilityInfo currentAIAbilityInfo;
    /// <summary>
    /// Remembers that the target has already been met within reach; senses.onSpotted can be true
    /// while this is still false.
    /// </summary>
    bool onSpotted;
    bool checkingToChangeAbilityActive;
    float lastTimeChangeAbility, timeToChangeAbility;
    /// <summary>
    /// Start of the current interval: the activation, the first contact with a target or the end of
    /// an ability, whichever came last.
    /// </summary>
    float lastTimeAttackActivated;
    Routine inputRoutine, pauseRoutine;

    public class AIAbilityInfo
    {
        public string Name = "";
        public bool useAbilityEnabled = true;
        public bool isCurrentAbility;
        /// <summary>Off: only the events fire.</summary>
        public bool sendSignalToActivateAbilityEnabled = true;
        public bool useCustomAbilityDistance;
        public float customAbilityDistance;
        /// <summary>Pressed, and released after the time.</summary>
        public bool abilityInputHoldType;
        /// <summary>Pressed, and pressed again after the time.</summary>
        public bool abilityInputToggleType;
        public float timeToHoldAndReleaseAbilityInput;
        public float abilityDuration;
        public bool useCustomRandomAttackRangeRate;
        public Vector2 customRandomAttackRangeRate;
        public bool useEventsOnAbility;
        public EventList eventOnAbilityStart = new();
        public EventList eventOnAbilityEnd = new();
    }

    /// <summary>A range by name.</summary>
    public class AIAbilityStatesInfo
    {
        public string Name = "";
        public float minDistanceToAttack = 7;
        public bool isCurrentState;
    }

    protected override void OnStart()
    {
        if (!systemActive) return;
        // Cleared first, because setSystemActiveState returns when the state is already the one
        // asked for, and its setup would be skipped.
        systemActive = false;
        setSystemActiveState(true);
    }

    public override void setSystemActiveState(bool state)
    {
        if (state == systemActive || !systemEnabled) return;
        if (state)
        {
            lastTimeAttackActivated = Time.Now;
            // The ability has to be chosen before the draw, which may take that ability's own
            // range.
            selectAbility(currentAbilityIndex);
            selectState(currentAbilityStateIndex);
            drawAttackRate();
        }
        onSpotted = checkingToChangeAbilityActive = false;
        base.setSystemActiveState(state);
    }

    /// <summary>Off, it can't be activated any more; a brain that is active goes on.</summary>
    public void setSystemEnabledState(bool state)
    {
        if (systemEnabled == state) return;
        // Set before the call below, which does nothing while the system is disabled.
        systemEnabled = state;
        setSystemActiveState(state);
    }

    // ---- deciding

    public override void updateBehavior()
    {
        if (!isAwake || !attackEnabled) return;
        // Losing the target also drops a running change timer, and the next contact waits a whole
        // interval again.
        if (!senses.onSpotted) onSpotted = checkingToChangeAbilityActive = false;
        insideMinDistanceToAttack = senses.insideMinDistanceToAttack;
        if (!senses.onSpotted || !insideMinDistanceToAttack || updateAttackPause()) return;
        if (waitToActivateAttackActive || !canUseAttackActive) return;

        // On first contact the clock starts now: with a rate of 4 and contact at second 20, the
        // first use comes at about second 24, however long the brain has been active.
        if (!onSpotted)
        {
            onSpotted = true;
            lastTimeAttackActivated = Time.Now;
        }
        // The change timer isn't looked at during an ability, so it can't swap the ability
        // halfway.
        if (abilityInProcess) return;
        checkAbilityChange();
        // A change made just above already applies to this use, but the wait was drawn earlier,
        // for the ability before it.
        if (hasPassed(currentAttackRate, lastTimeAttackActivated) && canUseAbility()) useAbility();
    }

    bool canUseAbility()
    {
        if (currentAIAbilityInfo is not { } ability) return false;
        var distance = senses.currentPathDistanceToTarget;
        // Both limits hold, so an ability's own distance can only narrow the range: with 7 and its
        // own 3, a target at 5 is refused; with 7 and its own 10, one at 8 is refused too.
        if (distance > currentMinDistanceToAttack || ability.useCustomAbilityDistance && distance > ability.customAbilityDistance)
            return false;
        if (!senses.checkIfMinimumAngleToAttack() || mainPlayerController.actionActive || !mainPlayerController.canMove) return false;
        // Asked last, so that the message appears only when the main attack is the one thing in
        // the way.
        if (!senses.isAIBehaviorAttackInProcess()) return true;
        Log.WriteIf(showDebugPrint, "attack in process in current main behavior, cancelling ability action");
        return false;
    }

    void useAbility()
    {
        attackTarget();
        Log.WriteIf(showDebugPrint, $"activate ability attack {currentAttackRate}");
        drawAttackRate();
    }

    void drawAttackRate() => currentAttackRate =
        (currentAIAbilityInfo is { useCustomRandomAttackRangeRate: true } own ? own.customRandomAttackRangeRate : randomAttackRangeRate)
        .draw();

    // ---- using

    public void setAndActivateAbilityByName(string abilityName)
    {
        // Goes round the interval, distance and angle checks of updateBehavior.
        setNewAbilityByName(abilityName);
        useAbility();
    }

    public void attackTarget()
    {
        if (currentAIAbilityInfo is not { } ability) return;
        Log.WriteIf(showDebugPrint, "activate ability attack");
        // The pause of an earlier use is let go of first; its end would otherwise free the brain
        // during this one.
        LetGoOf(pauseRoutine);
        pauseRoutine = KeepOn(Wait.Seconds(ability.abilityDuration), devoteItself);

        if (ability.abilityInputHoldType || ability.abilityInputToggleType)
        {
            // The earlier input is stopped before its routine is overwritten, since only this
            // field leads to it.
            stopAbilityInput();
            inputRoutine = StartRoutine(pressAndLetGo(ability));
            return;
        }
        if (presses(ability)) mainPlayerAbilitiesSystem.inputSelectAndPressDownNewAbility(ability.Name);
        if (ability.useEventsOnAbility) ability.eventOnAbilityStart.Invoke();
    }

    bool presses(AIAbilityInfo ability) => ability.sendSignalToActivateAbilityEnabled && mainPlayerAbilitiesSystem;

    /// <summary>While it uses an ability it does nothing else.</summary>
    void devoteItself(bool state)
    {
        abilityInProcess = state;
        senses.setBehaviorStatesPausedState(state);
        // The interval counts from the end: used at second 10 with a duration of 3 and a rate of
        // 5, it is ready again at about second 18.
        if (!state) lastTimeAttackActivated = Time.Now;
    }

    IEnumerator pressAndLetGo(AIAbilityInfo ability)
    {
        if (presses(ability)) mainPlayerAbilitiesSystem.inputSelectAndPressDownNewSeparatedAbility(ability.Name);
        if (ability.useEventsOnAbility) ability.eventOnAbilityStart.Invoke();
        // The release stands in a finally, so that the input is let go and the end event fires
        // also when the iterator is disposed during the wait.
        try
        {
            yield return Wait.Seconds(ability.timeToHoldAndReleaseAbilityInput);
        }
        finally
        {
            // Hold wins when both types are set.
            if (presses(ability) && ability.abilityInputHoldType) mainPlayerAbilitiesSystem.inputSelectAndPressUpNewSeparatedAbility();
            else if (presses(ability)) mainPlayerAbilitiesSystem.inputSelectAndPressDownNewSeparatedAbility(ability.Name);
            if (ability.useEventsOnAbility) ability.eventOnAbilityEnd.Invoke();
        }
    }

    public void stopAbilityInput() => StopRoutine(inputRoutine);

    // ---- choosing

    void checkAbilityChange()
    {
        if (!changeAbilityAfterTimeEnabled) return;
        // The first check only draws the time and starts the wait; a later one makes the change.
        if (!checkingToChangeAbilityActive)
        {
            checkingToChangeAbilityActive = true;
            lastTimeChangeAbility = Time.Now;
            timeToChangeAbility = randomChangeAbilityRate.draw();
        }
        else if (hasPassed(timeToChangeAbility, lastTimeChangeAbility)) setNextAbility();
    }

    /// <summary>With nothing else to choose it keeps what it has.</summary>
    public void setNextAbility()
    {
        // Cleared even when nothing else is found, so that the next check draws a new wait instead
        // of searching on every update.
        checkingToChangeAbilityActive = false;
        var isEnabled = static (AIAbilityInfo ability) => ability.useAbilityEnabled;
        var index = changeAbilityRandomly
            ? AIChance.anyOther(AIAbilityInfoList, currentAbilityIndex, isEnabled)
            : AIChance.nextInOrder(AIAbilityInfoList, currentAbilityIndex, isEnabled);
        if (index < 0) return;
        selectAbility(index);
        Log.WriteIf(showDebugPrint, $"changing ability to {AIAbilityInfoList[index].Name}");
    }

    /// <summary>
    /// FindIndex gives -1 for an unknown name, which the selection ignores, so the current entry
    /// stays.
    /// </summary>
    public void setNewAbilityByName(string abilityName) =>
        selectAbility(AIAbilityInfoList.FindIndex(ability => ability.Name == abilityName));
    public void setNewAbilityStateByName(string stateName) =>
        selectState(AIAbilityStatesInfoList.FindIndex(state => state.Name == stateName));

    /// <summary>
    /// It doesn't ask for useAbilityEnabled, so a name can select an ability that the timed change
    /// passes over.
    /// </summary>
    void selectAbility(int index)
    {
        if (!systemEnabled || index < 0 || index >= AIAbilityInfoList.Count) return;
        currentAbilityIndex = index;
        currentAIAbilityInfo = AIAbilityInfoList[index];
        foreach (var ability in AIAbilityInfoList) ability.isCurrentAbility = ability == currentAIAbilityInfo;
    }

    void selectState(int index)
    {
        if (!systemEnabled || index < 0 || index >= AIAbilityStatesInfoList.Count) return;
        var chosen = AIAbilityStatesInfoList[index];
        currentAbilityStateIndex = index;
        // Replaces whatever setNewMinDistanceToAttack gave before.
        currentMinDistanceToAttack = chosen.minDistanceToAttack;
        foreach (var state in AIAbilityStatesInfoList) state.isCurrentState = state == chosen;
    }

    public void setChangeAbilityAfterTimeEnabledState(bool state) => changeAbilityAfterTimeEnabled = state;
    public void setNewMinDistanceToAttack(float newValue) => currentMinDistanceToAttack = newValue;
}
