/*
 * Turns a hit into at most one reaction. The public entry points pack the hit into a hitInfo and
 * hand it to checkHitReaction, which finds the side, fires a damage state, chooses the most
 * demanding reaction that fits and tries to play it. Chance and waiting times can still refuse the
 * chosen one. Raising a block through setHitReactionBlockIDValue may open a short window, and a
 * blocked hit that lands inside it can become a perfect block with a parry. The block number and
 * the category are shared state, so both must be set before the hit arrives, and the category
 * before the block is raised.
 */
namespace Zelmar;

/// <summary>How a character flinches, staggers or parries when it is hit.</summary>
public partial class damageHitReactionSystem : Component
{
    /// <summary>
    /// Serves as no reaction ID, no list index and no block. It equals what FindIndex returns on a
    /// miss, and the default damageReactionID, so a reaction left at that default is not reached by
    /// ID.
    /// </summary>
    const int none = -1;
    const float bodyRadius = 0.4f;

    public bool hitReactionsEnabled = true;
    public string defaultCategoryReaction = "Melee";
    /// <summary>
    /// Scales the chance of each reaction that uses one: 80 with a multiplier of 0.5 becomes 40.
    /// Reactions without useProbabilityToActivateReaction ignore it.
    /// </summary>
    public float probabilityToActivateReactionMultiplier = 1;
    public bool canChangeProbabilityMultiplierExternally = true;
    /// <summary>Of two that fit equally well, the earlier plays.</summary>
    public List<hitReactionInfo> hitReactionInfoList = new();
    public List<damageStateInfo> damageStateInfoList = new();
    public bool useMainEventOnHitReactionFound;
    public EventList mainEventOnHitReactionFound = new();
    public bool showDebugPrint;

    public Transform playerControllerTransform;
    public playerActionSystem mainPlayerActionSystem;

    /// <summary>Ordinary hits cause reactions only while set.</summary>
    public bool hitReactionActive;
    public bool damageReactionPaused;
    /// <summary>Perfect blocks do not answer with a parry.</summary>
    public bool ignoreParryActive;
    public string currentReactionCategory = "";
    public int currentBlockID;
    /// <summary>Which reaction's perfect block the raised block has won.</summary>
    public int currentBlockIDToCheck = none;
    /// <summary>
    /// Zero means that no perfect block can be won. It is set when a raised block has found its
    /// reaction.
    /// </summary>
    public float lastTimeBlockActive;
    public hitDamageDirection currenthitDamageDirection;
    public float lastTimeHitReaction;
    /// <summary>
    /// Comes from the last reaction that passed the delay test, and is counted from
    /// lastTimeHitReaction.
    /// </summary>
    public float currentReactionDelayUntilNextReaction;

    hitReactionInfo currentHitReactionInfo;
    Routine perfectBlockCoroutine;

    /// <summary>
    /// Here blockActive says that a block was up, and blocked that it stopped the hit. The original
    /// damage is kept because the stamina cost needs it when nothing got through.
    /// </summary>
    readonly record struct hitInfo(float damage, float originalDamage, Vector3 position, SceneObject attacker,
        bool blockActive = false, bool blocked = false, bool unblockable = false, int reactionID = none);

    /// <summary>
    /// Tested for every kind of hit, including those that do not need hitReactionActive.
    /// </summary>
    public bool canReact => hitReactionsEnabled && !damageReactionPaused;

    // ---- the kinds of hit

    public void checkDamageReceived(float damageReceived, Vector3 damagePosition, SceneObject attacker)
    {
        if (hitReactionActive) checkDamageReceivedTemporally(damageReceived, damagePosition, attacker);
    }

    /// <summary>
    /// Skips the hitReactionActive test, so an ordinary hit can cause a reaction while ordinary
    /// reactions are off.
    /// </summary>
    public void checkDamageReceivedTemporally(float damageReceived, Vector3 damagePosition, SceneObject attacker) =>
        checkHitReaction(new(damageReceived, damageReceived, damagePosition, attacker));

    public void checkReactionToTriggerExternally(float damageReceived, Vector3 damagePosition, SceneObject attacker) =>
        checkDamageReceived(damageReceived, damagePosition, attacker);

    public void checkDamageBlocked(float damageReceived, float originalDamage, Vector3 position, bool damageBlocked, SceneObject attacker)
    {
        // Because a block is up, the hit is matched with the reactions marked reactionOnBlock that
        // carry the current block number.
        if (hitReactionActive) checkHitReaction(new(damageReceived, originalDamage, position, attacker, blockActive: true, damageBlocked));
    }

    public void checkDamageReceivedUnblockable(float damageReceived, Vector3 damagePosition, SceneObject attacker)
    {
        // Uses the block reactions too, but unblockable rules out a perfect block however well the
        // block was timed.
        if (hitReactionActive)
            checkHitReaction(new(damageReceived, damageReceived, damagePosition, attacker, blockActive: true, unblockable: true));
    }

    /// <summary>
    /// Ignores hitReactionActive, category, side and block number. The reaction must still be
    /// enabled, the damage must reach its minimum, and chance and delays still apply.
    /// </summary>
    public void activateDamageReactionByID(float damageReceived, Vector3 damagePosition, SceneObject attacker, int damageReactionID) =>
        checkHitReaction(new(damageReceived, damageReceived, damagePosition, attacker, reactionID: damageReactionID));

    /// <summary>Only the damage states, whether reactions are on or not. A shield halves the hit.</summary>
    public void checkDamageStateTemporally(float damageReceived, bool damageBlockedByShieldSystem) =>
        fireDamageState(damageBlockedByShieldSystem ? damageReceived / 2 : damageReceived);

    // ---- choosing

    void checkHitReaction(in hitInfo hit)
    {
        if (!canReact) return;
        // A hit by ID does not ask for a side, so the side of the last ordinary hit stays in the
        // field.
        if (hit.reactionID == none) currenthitDamageDirection = sideOf(hit);
        fireDamageState(hit.damage);
        // The default is written to the field and stays there until another category is set.
        if (string.IsNullOrEmpty(currentReactionCategory)) currentReactionCategory = defaultCategoryReaction;

        var chosen = chooseReaction(hit);
        if (chosen != none) activateHitReactionByIndex(chosen, hit);
    }

    hitDamageDirection sideOf(in hitInfo hit)
    {
        var body = playerControllerTransform ? playerControllerTransform : Transform;
        // seen from above, since a blow to the face lies nearly straight over the feet
        var way = Maths.ProjectOnPlane(hit.position - body.Position, body.Up);
        // a fist may have sunk in beyond the spine, so a hit that near to it comes from where the attacker stands
        if (hit.attacker && hit.attacker != body.SceneObject && way.Length() < bodyRadius)
            way = Maths.ProjectOnPlane(hit.attacker.Transform.Position - body.Position, body.Up);

        // Measured from straight ahead, with its sign telling the sides apart: 30 is front, 90 is
        // right, -90 is left and 160 or -160 is backward.
        var angle = Maths.SignedAngle(body.Forward, way, body.Up);
        var side = MathF.Abs(angle) switch
        {
            > 135 => hitDamageDirection.backward,
            > 45 and < 135 => angle >= 0 ? hitDamageDirection.right : hitDamageDirection.left,
            _ => hitDamageDirection.front,
        };
        if (showDebugPrint) Log.Write(side);
        return side;
    }

    void fireDamageState(float damage)
    {
        // Damage of zero or less matches no range, so it goes to the default state. Where ranges
        // meet or overlap, the earlier state in the list wins.
        var state = damageStateInfoList.Find(state =>
            state.damageStateEnabled && damage > 0 && state.damageStateRange.X <= damage && damage <= state.damageStateRange.Y);
        // The first enabled default stands in when no range fits. Without one, no event fires.
        state ??= damageStateInfoList.Find(static state => state.damageStateEnabled && state.useAsDefaultState);
        if (state == null) return;

        if (showDebugPrint) Log.Write(state.Name);
        state.eventOnDamageState.Invoke();
    }

    int chooseReaction(in hitInfo hit)
    {
        // Starting at -1 lets a reaction that asks for no damage at all be chosen.
        var (chosen, best) = (none, -1f);
        for (var i = 0; i < hitReactionInfoList.Count; i++)
        {
            var reaction = hitReactionInfoList[i];
            if (!reaction.reactionEnabled || !isMeantFor(reaction, hit) || !qualifies(reaction, hit)) continue;
            // Equal minimums are passed over, which is what keeps the earlier of two. For a hit of
            // 25 with fitting minimums of 10, 20 and 30, the 30 has already failed in qualifies
            // and the 20 is chosen.
            if (reaction.minAmountToReceiveDamage <= best) continue;
            // An ID settles the matter, so the first match is returned without comparing minimums
            // or sides further.
            if (hit.reactionID != none) return i;

            if (reaction.damageDirection == hitDamageDirection.anyDirection || reaction.damageDirection == currenthitDamageDirection)
            {
                chosen = i;
                best = reaction.minAmountToReceiveDamage;
            }
        }
        return chosen;
    }

    bool isMeantFor(hitReactionInfo reaction, in hitInfo hit)
    {
        // Ordinary hits must agree on category and on whether a block was up. The block number
        // counts only for reactions to blocks.
        if (hit.reactionID == none)
        {
            return reaction.reactionCategory == currentReactionCategory && reaction.reactionOnBlock == hit.blockActive
                && (!reaction.reactionOnBlock || reaction.blockID == currentBlockID);
        }

        if (reaction.damageReactionID != hit.reactionID) return false;
        if (showDebugPrint) Log.Write($"Damage reaction activated by ID, checking reaction{reaction.Name}");
        return true;
    }

    bool qualifies(hitReactionInfo reaction, in hitInfo hit)
    {
        // Behind a block, a hit that was stopped or did no damage passes whatever the minimum is.
        // With a minimum of 20, a stopped hit of 5 qualifies, while an open hit of 5 does not.
        var enough = hit.damage >= reaction.minAmountToReceiveDamage || hit.blockActive && (hit.damage == 0 || hit.blocked);
        if (showDebugPrint) Log.Write($"{reaction.Name} {hit.damage} {hit.blockActive} {hit.blocked} {enough}");
        return enough;
    }

    // ---- playing

    void activateHitReactionByIndex(int index, in hitInfo hit)
    {
        // Remembered before the tests that follow, so getCurrentHitReactionInfo gives the last
        // reaction chosen, even one that was then refused.
        var reaction = currentHitReactionInfo = hitReactionInfoList[index];
        var probability = reaction.probabilityToActivateReaction * probabilityToActivateReactionMultiplier;
        // The roll comes first, so a reaction that loses it leaves the delay and the times
        // untouched.
        if (reaction.useProbabilityToActivateReaction && probability < Chance.Range(0, 100)) return;
        if (!passesDelay(reaction)) return;

        lastTimeHitReaction = Time.Now;
        // The reaction's own wait, apart from the shared delay. A zero time means that it has not
        // played yet, so there is nothing to wait for.
        if (reaction.lastTimeHitReaction > 0 && Time.Now <= reaction.lastTimeHitReaction + reaction.minWaitTimeToPlayHitReactionAgain)
            return;
        reaction.lastTimeHitReaction = Time.Now;

        // Needs a window opened by setHitReactionBlockIDValue. With the default 0.5 seconds and a
        // block raised at 10.0, a hit at 10.4 is perfect and one at 10.5 is not. A reaction with
        // activateHitReactionOnPerfectBlock set plays its ordinary form even then.
        var perfect = !reaction.activateHitReactionOnPerfectBlock && !hit.unblockable && reaction.reactionOnBlock
            && reaction.canUsePerfectBlock && lastTimeBlockActive != 0 && Time.Now < lastTimeBlockActive + reaction.maxTimeToPerfectBlock;
        if (showDebugPrint) Log.Write($"\n\n{reaction.Name} {hit.damage} {Name} {perfect} {!perfect}");

        if (!perfect && useMainEventOnHitReactionFound) mainEventOnHitReactionFound.Invoke();
        var action = perfect ? reaction.hitActionNameOnPerfectBlock : reaction.hitActionName;
        // An action that does not suit the current body is left out, but stamina and events still
        // follow.
        if (reaction.playHitAction && mainPlayerActionSystem && mainPlayerActionSystem.suitsCurrentBody(action))
            mainPlayerActionSystem.activateCustomAction(action);

        // A hit that was stopped whole arrives as zero, so the original damage sets the price: 0
        // let through of 30, with a multiplier of 0.5, costs 15.
        if (reaction.useStaminaOnBlock)
            reaction.eventToUseStamina.Invoke((hit.damage == 0 ? hit.originalDamage : hit.damage) * reaction.staminaToUseMultiplier);

        if (perfect) parry(reaction, hit.attacker);
        else reaction.eventOnHit.Invoke();
    }

    bool passesDelay(hitReactionInfo reaction)
    {
        // Leaving here skips the assignment below too, so such a reaction plays during a delay
        // without changing its length.
        if (reaction.ignoreReactionDelayFromPreviousReaction) return true;
        if (currentReactionDelayUntilNextReaction > 0 && Time.Now < lastTimeHitReaction + currentReactionDelayUntilNextReaction)
        {
            if (showDebugPrint) Log.Write("\n reaction delay from previous reaction is active, disabling reaction activation \n");
            return false;
        }

        // The reaction that passes sets the delay for the next one, or clears it with zero if it
        // asks for none.
        currentReactionDelayUntilNextReaction = reaction.setReactionDelayUntilNextReaction ? reaction.reactionDelayUntilNextReaction : 0;
        return true;
    }

    void parry(hitReactionInfo reaction, SceneObject attacker)
    {
        reaction.eventOnHitReactionOnPerfectBlock.Invoke();
        // The reaction's own event has already fired by now. What follows is addressed to the
        // attacker, and is skipped when there is none.
        if (!reaction.useRemoteEvent || !attacker) return;
        if (reaction.checkObjectsToUseRemoteEventsOnDamage && !reaction.layerToUseRemoteEventsOnDamage.Has(attacker.Layer)) return;

        ZLM_Utils.activateRemoteEvents(reaction.remoteEventNameList, attacker);
        // Reached only after useRemoteEvent and the layer test have let the attacker through, so
        // the parry events depend on those as well.
        if (!ignoreParryActive && reaction.useRemoteEventToEnableParryInteraction)
            ZLM_Utils.activateRemoteEvents(reaction.remoteEventToEnableParryInteractionNameList, attacker);
    }

    // ---- the moment for a perfect block

    /// <summary>A block goes up with its number, and down with -1.</summary>
    public void setHitReactionBlockIDValue(int newBlockID)
    {
        currentBlockID = newBlockID;
        lastTimeBlockActive = 0;
        // Read before the index is reset, since perfectBlockReaction looks it up through that
        // index and would give null afterwards.
        var previous = perfectBlockReaction;
        currentBlockIDToCheck = none;

        if (newBlockID == none)
        {
            // The running window is stopped before the closing event is called by hand. The event
            // goes to the reaction that had won the block, if there was one.
            stopSetPerfectBlockDurationCoroutine();
            previous?.eventOnDisablePerfectBlock.Invoke();
            return;
        }

        var category = string.IsNullOrEmpty(currentReactionCategory) ? defaultCategoryReaction : currentReactionCategory;
        // The chance is tested last, so it is rolled just for reactions that fit otherwise. If one
        // loses its roll, the next that fits gets its own.
        currentBlockIDToCheck = hitReactionInfoList.FindIndex(reaction =>
            reaction.reactionOnBlock && reaction.reactionCategory == category && reaction.canUsePerfectBlock
            && reaction.blockID == newBlockID && reaction.probabilityForPerfectBlock >= Chance.Range(0, 100));
        if (currentBlockIDToCheck == none) return;

        lastTimeBlockActive = Time.Now;
        setPerfectBlockDuration();
    }

    /// <summary>
    /// Null while the index is -1, because ElementAtOrDefault gives the default for an index
    /// outside the list.
    /// </summary>
    hitReactionInfo perfectBlockReaction => hitReactionInfoList.ElementAtOrDefault(currentBlockIDToCheck);

    /// <summary>
    /// Any window still running is stopped first, so two do not overlap. The callback receives the
    /// state and fires the matching event of the reaction captured here, even if the index changes
    /// meanwhile.
    /// </summary>
    public void setPerfectBlockDuration()
    {
        stopSetPerfectBlockDurationCoroutine();
        if (perfectBlockReaction is not { } reaction) return;
        perfectBlockCoroutine = KeepOn(Wait.Seconds(reaction.maxTimeToPerfectBlock),
            on => (on ? reaction.eventOnEnablePerfectBlock : reaction.eventOnDisablePerfectBlock).Invoke());
    }

    public void stopSetPerfectBlockDurationCoroutine() => LetGoOf(perfectBlockCoroutine);

    // ---- switches

    public hitReactionInfo getCurrentHitReactionInfo() => currentHitReactionInfo;
    public void setHitReactionActiveState(bool state) => hitReactionActive = state;
    public bool getHitReactionActiveState() => hitReactionActive;
    public void setCurrentReactionCategory(string category) => currentReactionCategory = category;
    public void setDamageReactionPausedState(bool state) => damageReactionPaused = state;
    public void setIgnoreParryActiveState(bool state) => ignoreParryActive = state;

    public void setNewProbabilityToActivateReactionMultiplierValue(float newValue)
    {
        // With the switch off the new value is dropped silently, and the old multiplier stays.
        if (canChangeProbabilityMultiplierExternally) probabilityToActivateReactionMultiplier = newValue;
    }
}
