/*
 * Decides when the hit triggers on a fighter's limbs can hurt. changeCollidersState is the way in:
 * it stops what the last attack left running, disarms the limbs, notes which ones the new attack
 * uses, and arms them at once or leaves that to switchLimbsOnTime, which follows the attack's
 * timed entries. The building half creates the triggers on the skeleton and hands them their
 * settings through udpateHitCombatInfo, which has to run before limbs can be moved into another
 * body and back. Both halves share combatLimbList, whose order must stay as it was when the
 * trigger ids were given out.
 */
namespace Zelmar;

/// <summary>The hit triggers on hands and feet: making them, and making them sharp at the right moment.</summary>
public partial class closeCombatSystem
{
    /// <summary>A limb's place in the list is the number that its trigger reports with.</summary>
    public List<combatLimbInfo> combatLimbList = new();
    public LayerMask layerMaskToDamage;
    public bool useCustomIgnoreTags;
    public List<string> customTagsToIgnoreList = new();
    public float addForceMultiplier;
    public bool setCanActivateReactionSystemTemporallyState;
    public bool canActivateReactionSystemTemporally;
    public bool useEventsOnAttackCantBeBlocked;
    public EventList eventOnAttackCantBeBlocked = new();

    public SceneObject hitCombatPrefab;
    public float defaultArmHitDamage = 10;
    public float defaultLegHitDamage = 15;

    public bool currentAttackCanBeBlocked;

    /// <summary>
    /// Rebuilt whenever changeCollidersState arms an attack, and read by switchLimbsOnTime over the
    /// frames that follow. It holds places in combatLimbList, so that list must not be reordered
    /// meanwhile.
    /// </summary>
    readonly List<int> limbIndexListOnCurrentAttack = new();
    Routine damageTriggerCoroutine;
    /// <summary>
    /// Set while the limbs hang in another body; without it, setOriginalParentForDamageTriggers
    /// does nothing.
    /// </summary>
    Transform newDamageTriggerParent;

    // ---- arming

    public void changeCollidersState(bool state, colliderPlace place, int combatTypeIndex, int attackIndex)
    {
        // What is still timed from the last attack goes first, or it could arm a limb again after
        // the loop below has disarmed it.
        stopCheckEventInfoList();
        stopActivateDamageTriggerCoroutine();
        foreach (var limb in combatLimbList) disarm(limb);
        if (!state || attackAt(combatTypeIndex, attackIndex) is not { } attack) return;

        limbIndexListOnCurrentAttack.Clear();
        for (var i = 0; i < combatLimbList.Count; i++)
        {
            if (!isUsedBy(place, i)) continue;
            limbIndexListOnCurrentAttack.Add(i);
            combatLimbList[i].hitCombatManager.setCurrentAttackInfoIndex(combatTypeIndex, attackIndex);
        }

        if (attack.useDamageTriggerActiveInfo)
        {
            damageTriggerCoroutine = StartRoutine(switchLimbsOnTime(attack));
            return;
        }

        applyCanBeBlocked(attack);
        foreach (var i in limbIndexListOnCurrentAttack) arm(combatLimbList[i].hitCombatManager, attack);
    }

    public void stopActivateDamageTriggerCoroutine() => StopRoutine(damageTriggerCoroutine);

    /// <summary>
    /// An index outside either list, negative ones included, gives null, which changeCollidersState
    /// treats like a request to switch off.
    /// </summary>
    combatAttackInfo attackAt(int combatTypeIndex, int attackIndex) =>
        combatTypeInfoList.ElementAtOrDefault(combatTypeIndex)?.combatAttackInfoList.ElementAtOrDefault(attackIndex);

    /// <summary>
    /// A limb counts if its own type is asked for or if it falls into the group. With the four
    /// limbs that assignBasicCombatTriggers makes, both_legs picks 0 and 1, both_arms 2 and 3, and
    /// in_front only the last, the right hand at 3. Plain leg and arm are no groups here: they
    /// match only a limb of exactly that type.
    /// </summary>
    bool isUsedBy(colliderPlace place, int limbIndex)
    {
        var type = combatLimbList[limbIndex].limbType;
        return type == place || place switch
        {
            colliderPlace.both => true,
            colliderPlace.both_legs => type is colliderPlace.right_leg or colliderPlace.left_leg,
            colliderPlace.both_arms => type is colliderPlace.right_arm or colliderPlace.left_arm,
            colliderPlace.in_front => limbIndex == combatLimbList.Count - 1,
            _ => false,
        };
    }

    /// <summary>
    /// Besides switching the trigger off, this undoes what switchLimb and arm may have changed: the
    /// radius, the ignoring of the list of detected objects and, if this component governs it, the
    /// reaction setting.
    /// </summary>
    void disarm(combatLimbInfo limb)
    {
        var trigger = limb.hitCombatManager;
        trigger.setCurrentState(false);
        trigger.setIgnoreDetectedObjectsOnListState(false);
        trigger.setNewSphereColliderTriggerRadius(limb.originalTriggerRadius);
        trigger.setCustomDamageCanBeBlockedState(currentAttackCanBeBlocked);
        if (setCanActivateReactionSystemTemporallyState)
            trigger.setCanActivateReactionSystemTemporallyState(canActivateReactionSystemTemporally);
    }

    void arm(hitCombat trigger, combatAttackInfo attack)
    {
        trigger.setCurrentState(true);
        trigger.setMainColliderEnabledState(true);
        trigger.setNewDamageReactionID(attack.damageReactionID);
        // An attack can only forbid the reaction; disarm puts canActivateReactionSystemTemporally
        // back before the next attack is armed.
        if (setCanActivateReactionSystemTemporallyState && attack.ignoreActivateReactionSystem)
            trigger.setCanActivateReactionSystemTemporallyState(false);
    }

    /// <summary>
    /// The answer goes to the whole list and not just to the limbs in use, and stays in the field
    /// for disarm to hand out again.
    /// </summary>
    void applyCanBeBlocked(combatAttackInfo attack)
    {
        currentAttackCanBeBlocked = !attack.attackCantBeBlocked;
        if (attack.attackCantBeBlocked && useEventsOnAttackCantBeBlocked) eventOnAttackCantBeBlocked.Invoke();
        foreach (var limb in combatLimbList) limb.hitCombatManager.setCustomDamageCanBeBlockedState(currentAttackCanBeBlocked);
    }

    IEnumerator switchLimbsOnTime(combatAttackInfo attack)
    {
        lowerBlockForNow();
        // The clock below starts only once the block animation has been cancelled, so this wait
        // does not count towards the delays of the entries.
        if (canCancelBlockToStartAttackActive) yield return cancelBlockAnimation();
        applyCanBeBlocked(attack);

        var switches = attack.damageTriggerActiveInfoList;
        foreach (var entry in switches) schedule(entry, attack);

        // Counts the entries still to come, so the loop ends with the last one. An entry goes off
        // in the first frame that takes elapsed past its time: one at 0.32, with steps of 0.1,
        // goes off in the fourth, at 0.4. Entries due in the same frame go off in list order.
        for (var (elapsed, left) = (0f, switches.Count); left > 0;)
        {
            yield return null;
            elapsed += attackDelta;
            foreach (var entry in switches)
            {
                if (entry.delayTriggered || elapsed <= entry.calculatedPercentageAttackDuration) continue;
                entry.delayTriggered = true;
                left--;
                // what a limb hits at once may end the attack
                for (var i = 0; i < limbIndexListOnCurrentAttack.Count && damageTriggerCoroutine.IsRunning; i++)
                    switchLimb(combatLimbList[limbIndexListOnCurrentAttack[i]].hitCombatManager, entry, attack);
            }
        }

        if (!blockInputPaused) yield return raiseRememberedBlock();
    }

    void schedule(damageTriggerActiveInfo entry, combatAttackInfo attack)
    {
        // The entries belong to the attack and serve again each time it plays, so the mark from
        // the last run has to go.
        entry.delayTriggered = false;
        var share = useAnimationPercentageOver100 ? entry.delayToActiveTrigger / 100 : entry.delayToActiveTrigger;
        // With useAnimationPercentageOver100, a delay of 40 is a share of 0.4; an attack of 1.2
        // seconds at speed 1.5 lasts 0.8, so the limbs switch after 0.32 seconds. Without
        // useAnimationPercentageDuration, the delay counts as seconds, just as it was entered.
        entry.calculatedPercentageAttackDuration = useAnimationPercentageDuration ? share * attack.seconds : entry.delayToActiveTrigger;
        if (showDebugPrint && useAnimationPercentageDuration && share > 1) Log.Error($"{attack.Name} switches its limbs after its end");
    }

    void switchLimb(hitCombat trigger, damageTriggerActiveInfo entry, combatAttackInfo attack)
    {
        // Comes before the choice below, so an entry that switches the limb off can resize it too.
        if (entry.setNewTriggerRadius) trigger.setNewSphereColliderTriggerRadius(entry.newTriggerRadius);
        if (!entry.activateDamageTrigger)
        {
            trigger.setCurrentState(false);
            return;
        }

        // switched off and on again, so that what the limb touches already enters anew
        trigger.setMainColliderEnabledState(false);
        arm(trigger, attack);
        if (attack.ignoreForcesToApplyOnAttack) trigger.setIgnoreForcesToApplyOnAttackActiveState(true);
        if (attack.ignoreStoreDetectedObjectOnList) trigger.setIgnoreDetectedObjectsOnListState(true);
        if (entry.useCastAllDamageDetection) trigger.setUseCastAllDamageDetectionState(true);
        checkSurfaceFoundOnAttack(surfaceLocated: false, null, combatLimbID: -1);
    }

    public void setCollidersExtraDamageValue(float multiplier)
    {
        foreach (var limb in combatLimbList) limb.hitCombatManager.setCurrentExtraDamageValue(multiplier);
    }

    public void enableOrDisableCloseCombatTriggers(bool state)
    {
        foreach (var limb in combatLimbList) limb.hitCombatManager.setMainColliderEnabledState(state);
    }

    /// <summary>
    /// Sets the colliders directly, where enableOrDisableCloseCombatTriggers goes through
    /// hitCombat, and passes over a limb that has none.
    /// </summary>
    public void enableOrDisableTriggers(bool state)
    {
        foreach (var limb in combatLimbList)
            if (limb.trigger) limb.trigger.Enabled = state;
    }

    // ---- in another body

    public void setNewParentForDamageTriggers(Transform newParent)
    {
        newDamageTriggerParent = newParent;
        if (!newParent) return;

        foreach (var limb in combatLimbList)
        {
            limb.limb.Transform.SetParent(newParent);
            limb.limb.Transform.LocalPosition = Vector3.Zero;
            // Kinematic, so that physics does not carry the limb away from its new parent. The way
            // back removes this body again.
            limb.limb.GetOrAddComponent<Body>().IsKinematic = true;
        }
    }

    public void setOriginalParentForDamageTriggers()
    {
        if (!newDamageTriggerParent) return;
        newDamageTriggerParent = null;

        foreach (var limb in combatLimbList)
        {
            // originalParent is empty until udpateHitCombatInfo has recorded it; a limb without
            // one stays where it is.
            if (!limb.originalParent) continue;
            limb.limb.Transform.SetParent(limb.originalParent);
            limb.limb.Transform.LocalPosition = limb.originalLocalPosition;
            limb.hitCombatManager.setNewSphereColliderTriggerRadius(limb.originalTriggerRadius);

            // at once, since the limb may get its next body within this frame
            var body = limb.limb.GetComponent<Body>();
            if (body) SceneObject.DestroyNow(body);
        }
    }

    // ---- building

    public void getCombatPrefabs(SceneObject prefab) => hitCombatPrefab = prefab;

    /// <summary>Puts a copy of <see cref="hitCombatPrefab"/> on each hand and foot.</summary>
    public void assignBasicCombatTriggers()
    {
        // This check and the next come before the list is cleared, so a build that cannot go ahead
        // leaves the present limbs listed.
        if (!hitCombatPrefab)
        {
            Log.Write("Assign the hit combat prefab to create the combat limbs");
            return;
        }

        var skeleton = GetComponentInChildren<Animator>(includeInactive: true);
        if (!skeleton)
        {
            Log.Write("Animator not found in character, make sure it has one assigned");
            return;
        }

        combatLimbList.Clear();
        // The order of these calls gives the trigger ids 0 to 3 and makes the right hand the limb
        // for in_front. A missing bone adds nothing, and those after it move up: without a left
        // foot, the right foot gets 0.
        addTrigger(skeleton.GetBone(HumanBone.LeftFoot), "Hit Combat Left Foot", defaultLegHitDamage, colliderPlace.left_leg);
        addTrigger(skeleton.GetBone(HumanBone.RightFoot), "Hit Combat Right Foot", defaultLegHitDamage, colliderPlace.right_leg);
        addTrigger(skeleton.GetBone(HumanBone.LeftHand), "Hit Combat Left Hand", defaultArmHitDamage, colliderPlace.left_arm);
        addTrigger(skeleton.GetBone(HumanBone.RightHand), "Hit Combat Right Hand", defaultArmHitDamage, colliderPlace.right_arm);
        animator = skeleton;
        udpateHitCombatInfo();
    }

    void addTrigger(Transform bone, string objectName, float damage, colliderPlace type)
    {
        if (!bone) return;
        var limb = SceneObject.Instantiate(hitCombatPrefab, bone);
        limb.Name = objectName;
        limb.Transform.SetLocalPositionAndRotation(Vector3.Zero, Quaternion.Identity);
        limb.GetComponent<Collider>().Enabled = false;
        addCombatPlace(bone.Name, damage, limb, type);
    }

    /// <summary>
    /// Adds only the entry. Its damage, id and home reach the trigger and the record through
    /// udpateHitCombatInfo, so that has to follow. The limb must carry a hitCombat, since the other
    /// methods call it.
    /// </summary>
    public void addCombatPlace(string name, float damage, SceneObject limb, colliderPlace type) => combatLimbList.Add(new()
    {
        name = name, hitDamage = damage, limb = limb, limbType = type,
        hitCombatManager = limb.GetComponent<hitCombat>(), trigger = limb.GetComponent<Collider>(),
    });

    /// <summary>Hands the settings of this component and of each limb to the triggers.</summary>
    public void udpateHitCombatInfo()
    {
        for (var i = 0; i < combatLimbList.Count; i++)
        {
            var limb = combatLimbList[i];
            var trigger = limb.hitCombatManager;
            trigger.getOwner(SceneObject);
            trigger.setCustomLayerMask(layerMaskToDamage);
            trigger.setNewHitDamage(limb.hitDamage);
            trigger.setAddForceMultiplierValue(addForceMultiplier);
            // The id is the place in the list, so this method must run again after limbs are
            // added, removed or reordered.
            trigger.setTriggerId(i);
            trigger.setNewSphereColliderTriggerRadius(limb.originalTriggerRadius);
            trigger.setCustomTagsToIgnore(useCustomIgnoreTags ? customTagsToIgnoreList : null);
            // This is where setOriginalParentForDamageTriggers will return the limb, so run this
            // method only while the limbs are on their own bones.
            limb.originalParent = trigger.Transform.Parent;
            limb.originalLocalPosition = trigger.Transform.LocalPosition;
        }
        Log.WriteIf(showDebugPrint, "Info in hit triggers for combat updated");
    }

    public void removeLimbParts()
    {
        foreach (var limb in combatLimbList)
            if (limb.limb) SceneObject.DestroyNow(limb.limb);
        // The second pass takes triggers below this component that the list does not know,
        // inactive ones too. One nested in an object that this loop has just destroyed is gone
        // already, hence the check.
        foreach (var trigger in GetComponentsInChildren<hitCombat>(includeInactive: true))
            if (trigger) SceneObject.DestroyNow(trigger.SceneObject);
        combatLimbList.Clear();
    }

    /// <summary>His blows spare whoever has the same tag as he has.</summary>
    public void setCustomIgnoreTagsForCharacterFromEditor()
    {
        // Replaces the tags listed so far. Triggers that were sent no tags before learn of them
        // when udpateHitCombatInfo next runs.
        useCustomIgnoreTags = true;
        customTagsToIgnoreList.Clear();
        customTagsToIgnoreList.Add(character.Tag);
    }
}
