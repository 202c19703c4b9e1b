/*
 * Times the stretches in which the hit triggers of an attack do damage. startDamageTriggers clears
 * what the last attack left and starts one runWindows routine for each blade; that waits out
 * either a single slash or a list of timed entries. An entry that comes due switches, shapes and
 * places its trigger, then calls its events; until then it may sweep for colliders along the
 * blade. Both routines share damageTriggerInProcess and the list of objects already found. The
 * weapon can be lost during an event or a hit, so carryingObject is checked again after these.
 */
using attackInfo = Zelmar.grabPhysicalObjectMeleeAttackSystem.attackInfo;
using damageTriggerActiveInfo = Zelmar.grabPhysicalObjectMeleeAttackSystem.damageTriggerActiveInfo;

namespace Zelmar;

/// <summary>The stretches of an attack in which a blade is sharp. "Main" is the weapon itself, else the second blade of a pair.</summary>
public partial class grabbedObjectMeleeAttackSystem
{
    /// <summary>
    /// In seconds. A reset this soon after the start is ignored: for an attack begun at 10.00, a
    /// call at 10.04 does nothing and one at 10.06 starts it over.
    /// </summary>
    const float restartPause = 0.05f;

    /// <summary>An entry in one run of an attack.</summary>
    class timedEntry
    {
        public damageTriggerActiveInfo entry;
        /// <summary>
        /// Seconds from the start of the run, whatever unit the entry's own delay has.
        /// </summary>
        public float calculatedPercentageAttackDuration;
        public bool delayTriggered;
    }

    public bool checkSurfacesWithCapsuleRaycastEnabled = true;
    /// <summary>Without one, the character itself.</summary>
    public Transform parentToPlaceTriggerInFrontOfCharacter;

    public bool damageTriggerInProcess;
    /// <summary>
    /// Set anew by each routine as it starts, so a restart also begins a new pause.
    /// </summary>
    public float lastTimeDamageTriggerActivated;
    public bool hitCombatParentChanged => mainBox.isAway;
    public float capsuleCastRadius, capsuleCastDistance;

    readonly hitTriggerBox mainBox = new();
    /// <summary>
    /// What the sweeps have already reported. Cleared when an entry fires, so that the next stretch
    /// can find the same objects again.
    /// </summary>
    readonly List<SceneObject> detectedObjectsOnReturn = new();
    Collider[] hits = [];
    Routine damageTriggerCoroutine, dualWieldTriggerCoroutine;

    hitCombat triggerOf(bool main) => main ? currentHitCombat : dualWieldHitCombat;
    hitTriggerBox boxOf(bool main) => main ? mainBox : mainDualWieldMeleeWeaponObjectSystem.triggerBox;

    public void setHitCombatScale(Vector3 size) => mainBox.resize(size);
    public void setHitCombatOffset(Vector3 centre) => mainBox.move(centre);
    public void setOriginalHitCombatScale() => mainBox.resize(mainBox.originalHitCombatColliderSize);
    public void setOriginalHitCombatOffset() => mainBox.move(mainBox.originalHitCombatColliderCenter);
    public void stopActivateDamageTriggerCoroutine() => StopRoutine(damageTriggerCoroutine);
    public void stopActivateDamageDualWieldTriggerCoroutine() => StopRoutine(dualWieldTriggerCoroutine);

    /// <summary>For an animation that begins later than its attack: the delays count from now.</summary>
    public void resetActivateDamageTriggerCoroutine()
    {
        Log.WriteIf(showDebugPrint, "Resetinng Activate Damage Trigger Coroutine on Melee Weapons");
        // Without a run in progress there is nothing to restart.
        if (damageTriggerInProcess && Time.Now > lastTimeDamageTriggerActivated + restartPause) startDamageTriggers();
    }

    void startDamageTriggers()
    {
        // The old routines must end before the triggers are put to rest, or they could switch them
        // on again.
        stopDamageTriggers();
        restTriggers(); // the attack before may have been cut short
        damageTriggerCoroutine = StartRoutine(runWindows(currentAttackInfo, main: true));
        if (dualWieldHitCombat) dualWieldTriggerCoroutine = StartRoutine(runWindows(currentAttackInfo, main: false));
    }

    void stopDamageTriggers()
    {
        stopActivateDamageTriggerCoroutine();
        stopActivateDamageDualWieldTriggerCoroutine();
        // switchTrigger only ever turns this on, so it is turned off here, between attacks.
        if (currentHitCombat) currentHitCombat.setIgnoreDetectedObjectsOnListState(false);
        if (dualWieldHitCombat) dualWieldHitCombat.setIgnoreDetectedObjectsOnListState(false);
    }

    /// <summary>Puts both triggers back into their own place and shape, and blunt.</summary>
    void restTriggers()
    {
        if (!currentHitCombat) return;
        currentHitCombat.setCurrentState(false);
        mainBox.restore();
        putTriggerBack(main: true);
        if (dualWieldHitCombat)
        {
            dualWieldHitCombat.setCurrentState(false);
            boxOf(main: false).restore();
            putTriggerBack(main: false);
        }
        checkSetArmorActiveState(false);
    }

    IEnumerator runWindows(attackInfo attack, bool main)
    {
        Log.WriteIf(showDebugPrint, "activate attack");
        Log.WriteIf(showDebugPrint, attackActivatedOnAir ? "Attack on air " : "Attack on ground");
        damageTriggerInProcess = true;
        lastTimeDamageTriggerActivated = Time.Now;

        var trigger = triggerOf(main);
        // The weapon's general damage type, where it is in use, goes before that of the attack.
        trigger.setNewDamageTypeID(weapon.useGeneralDamageTypeID ? weapon.generalDamageTypeID : attack.damageTypeID);

        // The second blade has one list for ground and air; only the main one has a list of its
        // own for attacks in the air.
        var entries = !main ? attack.dualWieldDamageTriggerActiveInfoList :
            attackActivatedOnAir ? attack.attackOnAirDamageTriggerActiveInfoList : attack.damageTriggerActiveInfoList;
        // a second blade without any part in this attack must not end the window of the first
        if (!main && !attack.useSingleSlashDamageInfo && entries.Count == 0) yield break;

        // A single slash takes the place of the entries, even if there are some.
        yield return attack.useSingleSlashDamageInfo ? runSingleSlash(attack, main) : runEntries(attack, entries, main);
        damageTriggerInProcess = false;
    }

    /// <summary>
    /// Turns a delay into seconds. For an attack of 2 seconds, 0.4 as a fraction gives 0.8, and so
    /// does 40 when percentages run to 100. Without percentages, 0.4 stays 0.4 seconds.
    /// </summary>
    float secondsOf(float delay, attackInfo attack) => !weapon.useAnimationPercentageDuration ? delay
        : durationOf(attack) * (weapon.useAnimationPercentageOver100 ? delay / 100 : delay);

    /// <summary>
    /// By how much the animation has fallen behind in this frame: a character that is slowed down or frozen also hits later.
    /// </summary>
    float timeLost => mainAnimator ? Time.Delta * Maths.Clamp01(1 - mainAnimator.Speed) : 0;

    IEnumerator runSingleSlash(attackInfo attack, bool main)
    {
        putTriggerBack(main);
        boxOf(main).restore();
        var start = Time.Now;
        // Both steps count from the same start: delays of 0.2 and 0.5 make the blade sharp at 0.2
        // and blunt at 0.5, not at 0.7.
        foreach (var sharp in (bool[])[true, false])
        {
            var delay = sharp ? attack.delayToActivateSingleSlashDamageTrigger : attack.delayToDeactivateSingleSlashDamageTrigger;
            // The wait moves its start forward by the time lost. At animator speed 0.25, a frame
            // of 0.02 seconds pushes the moment back by 0.015.
            var due = secondsOf(delay, attack);
            while (Time.Now <= (start += timeLost) + due) yield return null;

            switchTrigger(attack, main, sharp);
            if (sharp) soundSwing(main);
            yield return null;
        }
    }

    IEnumerator runEntries(attackInfo attack, List<damageTriggerActiveInfo> entries, bool main)
    {
        var timed = entries.ConvertAll(entry => timeEntry(entry, attack));
        detectedObjectsOnReturn.Clear();
        var start = Time.Now;
        // Runs until every entry has fired once. Entries are compared with the clock one by one,
        // so they need not be sorted, and several can fire in one frame.
        for (var fired = 0; fired < timed.Count;)
        {
            start += timeLost;
            foreach (var moment in timed)
            {
                if (moment.delayTriggered) continue;
                moment.delayTriggered = Time.Now > start + moment.calculatedPercentageAttackDuration;
                if (moment.delayTriggered) fired++;

                if (moment.delayTriggered) fireEntry(attack, moment.entry, main);
                else sweep(moment.entry, main);
                // by a hit he may have lost the weapon, as when it breaks
                if (!carryingObject) yield break;
            }
            yield return null;
        }
        yield return null;
    }

    timedEntry timeEntry(damageTriggerActiveInfo entry, attackInfo attack)
    {
        // Only a message: the delay is used as it stands.
        if (weapon.useAnimationPercentageDuration && entry.delayToActiveTrigger > 1)
            Log.Write("ERRRORORORROOROROR: DELAY IS HIGHER THAN 1 FIXXXXXXXXXXX" + new string('-', 40) + new string('.', 45));
        return new() { entry = entry, calculatedPercentageAttackDuration = secondsOf(entry.delayToActiveTrigger, attack) };
    }

    void fireEntry(attackInfo attack, damageTriggerActiveInfo entry, bool main)
    {
        switchTrigger(attack, main, entry.activateDamageTrigger);
        if (entry.setNewTriggerScale) reshape(boxOf(main), entry);
        // An entry that names no limb brings the trigger home, so a move to a limb lasts only
        // until the next entry fires.
        if (entry.changeDamageTriggerToLimb) moveTriggerTo(entry, main);
        else putTriggerBack(main);

        if (entry.useEventOnAttack) entry.eventOnAtatck.Invoke();
        // The event may have taken the weapon away, and then kind can no longer be relied on.
        if (!carryingObject) return;
        if (kind.useRangeAttackID) fireRangeEvents(entry);
        if (entry.activateDamageTrigger) soundSwing(main);
        detectedObjectsOnReturn.Clear();
    }

    void switchTrigger(attackInfo attack, bool main, bool sharp)
    {
        var trigger = triggerOf(main);
        trigger.setCurrentState(sharp);
        checkSetArmorActiveState(sharp);
        // Stays on when the blade goes blunt, and so covers the later stretches of the same
        // attack.
        if (sharp && attack.ignoreDetectedObjectsOnList) trigger.setIgnoreDetectedObjectsOnListState(true);
        trigger.setNewDamageReactionID(attack.damageReactionID);
    }

    void soundSwing(bool main)
    {
        // Set before the check below, to tell it which blade is swinging.
        checkingNoDamageDetectionOnDualWieldTriggerActive = !main;
        checkSurfaceFoundOnAttack(surfaceLocated: false);
    }

    static void reshape(hitTriggerBox box, damageTriggerActiveInfo entry)
    {
        // The original shape wins over a new scale given in the same entry.
        if (entry.setOriginalScale)
        {
            box.restore();
            return;
        }
        box.resize(entry.newTriggerScale);
        // An offset of zero means that the centre stays where it is.
        if (entry.newTriggerOffset != Vector3.Zero) box.move(entry.newTriggerOffset);
    }

    void moveTriggerTo(damageTriggerActiveInfo entry, bool main)
    {
        var parent = !entry.placeTriggerInFrontOfCharacter ? getCharacterHumanBone(entry.limbToPlaceTrigger) :
            parentToPlaceTriggerInFrontOfCharacter ? parentToPlaceTriggerInFrontOfCharacter : character.Transform;
        // Without such a bone the trigger stays where it is.
        if (!parent) return;
        boxOf(main).sendTo(parent);
        // The place from which sweeps are made follows the main trigger to the limb.
        if (main) weapon.raycastCheckTransformParent.seat(currentHitCombat.Transform);
    }

    void putTriggerBack(bool main)
    {
        // Asked before the box goes home, since only a box that is away has taken the sweep's
        // parent with it.
        if (main && mainBox.isAway && weapon) weapon.raycastCheckTransformParent.seat(objectRotationPoint);
        boxOf(main).bringHome();
    }

    void fireRangeEvents(damageTriggerActiveInfo entry)
    {
        var ranged = kind.rangeAttackInfoList;
        // Starts come before stops: an entry that names the same ID for both starts that range
        // attack and then ends it.
        foreach (var range in ranged)
            if (entry.useRangeAttackID && range.rangeAttackID == entry.rangeAttackID) range.eventOnRangeAttack.Invoke();
        foreach (var range in ranged)
            if (entry.disableRangeAttackID && range.rangeAttackID == entry.rangeAttackIDToDisable) range.eventOnDisableRangeAttack.Invoke();
    }

    public void checkSetArmorActiveState(bool state)
    {
        if (!deflectProjectilesEnabled || !armor) return;
        armor.setArmorActiveState(state);
        if (state) weapon.setRegularDeflectProjectilesTriggerScaleValues();
    }

    // ---- sweeps, which find what a fast blade passes between two physics steps

    void sweep(damageTriggerActiveInfo entry, bool main)
    {
        // The sweep must be allowed by this component and by the entry, and the entry must be one
        // that makes the blade sharp.
        if (!checkSurfacesWithCapsuleRaycastEnabled || !entry.checkSurfacesWithCapsuleRaycast || !entry.activateDamageTrigger) return;
        checkSurfacesDetectedRaycast(entry.checkSurfaceCapsuleRaycastRadius, main);
        var trigger = triggerOf(main);
        foreach (var hit in hits)
        {
            // Compared by object and not by collider, so an object with several colliders is
            // reported once.
            if (!hit || detectedObjectsOnReturn.Contains(hit.SceneObject)) continue;
            detectedObjectsOnReturn.Add(hit.SceneObject);
            trigger.checkTriggerInfo(hit, isEnter: true);
        }
    }

    /// <summary>All that lies along the blade. The second one is taken to point the way the first does.</summary>
    public Collider[] checkSurfacesDetectedRaycast(float capsuleRadius, bool main)
    {
        var origin = main ? raycastCheckTransfrom : mainDualWieldMeleeWeaponObjectSystem.raycastCheckTransfrom;
        // Without an origin the last result is emptied too, so that old hits are not used again.
        if (!origin || !raycastCheckTransfrom) return hits = [];
        var along = raycastCheckTransfrom.Forward;
        // The ends are drawn in by capsuleCastRadius: with a distance of 1.2 and a radius of 0.2,
        // they lie 0.2 and 1.0 along the blade. The main trigger's layers count for both blades.
        return hits = Physics.OverlapCapsule(origin.Position + along * capsuleCastRadius,
            origin.Position + along * (capsuleCastDistance - capsuleCastRadius), capsuleRadius, currentHitCombat.layerMask);
    }
}

/// <summary>Lets an animation say when its attack really begins.</summary>
public class meleeCombatAttackStartState : Component
{
    /// <summary>
    /// Off: the attack keeps the timing from its own start.
    /// </summary>
    public bool attackResetEnabled = true;
    public grabbedObjectMeleeAttackSystem mainGrabbedObjectMeleeAttackSystem;

    public void resetActivateDamageTriggerCoroutine()
    {
        if (attackResetEnabled && mainGrabbedObjectMeleeAttackSystem)
            mainGrabbedObjectMeleeAttackSystem.resetActivateDamageTriggerCoroutine();
    }
}
