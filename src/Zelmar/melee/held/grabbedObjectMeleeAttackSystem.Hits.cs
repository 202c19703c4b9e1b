/*
 * Turns contacts of the weapon's blades into events, cuts, pushes, healing, sounds, particles and
 * wear. Reports from either trigger end in takeContactReport, which notes the blade in a flag and
 * calls checkSurfaceFoundOnAttack; that takes the touched object from the trigger and hands it to
 * strike, or treats the swing as one through the air. Strike finds the contact point and the
 * surface, and the surface's name picks the entry whose sound and particles are shown. Cutting
 * mode has its own way in, which goes through what the cutter touched and uses the same sound and
 * wear methods.
 */
using attackInfo = Zelmar.grabPhysicalObjectMeleeAttackSystem.attackInfo;

namespace Zelmar;

/// <summary>What follows when a blade meets something: events, a cut, a push, a sound, sparks, wear.</summary>
public partial class grabbedObjectMeleeAttackSystem
{
    /// <summary>Seconds before the same surface is heard again.</summary>
    const float surfaceSoundPause = 0.5f;
    /// <summary>
    /// Added to the ray's length so that it reaches past the nearest point and into the surface: a
    /// way of 1.2 gives a ray of 1.7.
    /// </summary>
    const float surfaceRayExtra = 0.5f;

    public bool checkSurfaceInfoEnabled = true;
    /// <summary>For a character or vehicle that does not say what it is made of.</summary>
    public string surfaceInfoOnMeleeAttackNameForNotFound = "Regular";
    /// <summary>
    /// Also used for a surface that is switched off, and when the fallback name is empty.
    /// </summary>
    public string surfaceInfoOnMeleeAttackNameForSwingOnAir = "Swing On Air";
    public List<surfaceInfoOnMeleeAttack> surfaceInfoOnMeleeAttackList = new();
    public AudioSource mainAudioSource;

    /// <summary>The healing that an attack asks for, and the one that its kind of weapon asks for.</summary>
    public bool ignoreGetHealthFromDamagingObjectsOnWeaponInfo = true, ignoreGetHealthFromDamagingObjects = true;
    public bool ignoreCutModeOnMeleeWeaponAttack = true;
    public sliceSystem mainSliceSystem;

    public bool checkDurabilityOnAttackEnabled;
    public float generalAttackDurabilityMultiplier = 1;
    public bool useEventOnDurabilityEmptyOnMeleeWeapon;
    public EventList eventOnDurabilityEmptyOnMeleeWeapon = new();

    public bool meleeAttackSoundPaused;

    /// <summary>
    /// Together with the index below this limits repeated sounds; -1 matches no entry, so the first
    /// surface is heard at once.
    /// </summary>
    float lastTimeSurfaceAudioPlayed;
    int lastSurfaceDetecetedIndex = -1;
    /// <summary>
    /// Tells the next surface check which blade to look at. It is set just before the check and
    /// cleared at its start, so a direct call means the main blade.
    /// </summary>
    bool checkingNoDamageDetectionOnDualWieldTriggerActive;

    public void setMeleeAttackSoundPausedState(bool state) => meleeAttackSoundPaused = state;
    public void setCheckDurabilityOnAttackEnabledState(bool state) => checkDurabilityOnAttackEnabled = state;
    public void setGeneralAttackDurabilityMultiplier(float newValue) => generalAttackDurabilityMultiplier = newValue;
    public void setIgnoreCutModeOnMeleeWeaponAttackState(bool state) => ignoreCutModeOnMeleeWeaponAttack = state;

    // ---- reports of the triggers

    public void setDamageDetectedOnTriggerById(int attackID) => takeDamageReport(attackID, main: true);
    public void setDamageDetectedOnDualWieldTriggerById(int attackID) => takeDamageReport(attackID, main: false);
    public void setNoDamageDetectedOnTriggerById(SceneObject objectDetected) => takeContactReport(main: true);
    public void setNoDamageDetectedOnDualWieldTriggerById(SceneObject objectDetected) => takeContactReport(main: false);

    void takeDamageReport(int attackID, bool main)
    {
        if (!carryingObject || !triggerOf(main)) return;
        // Both are read before the events run, because a listener may make the weapon leave the
        // hand or change what the trigger remembers.
        var (info, victim) = (kind, triggerOf(main).lastSurfaceDetected);
        // The first entry with the same id is used. With no match, or with damage events off, the
        // contact below is still handled.
        if (info.useEventsOnDamageDetected && info.eventOnDamageInfoList.Find(entry => entry.damageInfoID == attackID) is { } hit)
        {
            hit.eventOnDamageDetected.Invoke();
            if (hit.useRemoteEvent && victim) tellVictim(victim, hit, info);
        }
        takeContactReport(main);
    }

    void tellVictim(SceneObject victim, eventOnDamageInfo hit, grabbedWeaponInfo info)
    {
        Log.WriteIf(showDebugPrint, "object detected to set remote event");
        // The layer filter counts when the kind asks for it; otherwise a victim on any layer is
        // told.
        if (info.checkObjectsToUseRemoteEventsOnDamage && !info.layerToUseRemoteEventsOnDamage.Has(victim.Layer)) return;
        ZLM_Utils.activateRemoteEvents(hit.remoteEventNameList, victim);
        Log.WriteIf(showDebugPrint, victim.Name);
    }

    void takeContactReport(bool main)
    {
        checkingNoDamageDetectionOnDualWieldTriggerActive = !main;
        checkSurfaceFoundOnAttack(surfaceLocated: true);
    }

    // ---- one swing or one contact

    public void checkSurfaceFoundOnAttack(bool surfaceLocated)
    {
        var main = !checkingNoDamageDetectionOnDualWieldTriggerActive;
        // Cleared before the early return below, or a refused check would leave the next one
        // looking at the wrong blade.
        checkingNoDamageDetectionOnDualWieldTriggerActive = false;
        if (!checkSurfaceInfoEnabled || objectThrown || !triggerOf(main)) return;
        Log.WriteIf(showDebugPrint, $"Surface located {surfaceLocated} using main hit combat {main}");

        var touched = surfaceLocated ? triggerOf(main).lastSurfaceDetected : null;
        if (touched && currentAttackInfo is { } attack)
        {
            // Forgotten before it is handled, so that one touch is not counted again by a later
            // check.
            triggerOf(main).setLastSurfaceDetected(null);
            strike(touched, attack, main);
            return;
        }

        if (surfaceLocated) Log.WriteIf(showDebugPrint, "SURFACE NOT FOUND BY TRIGGER!!!!!!!!!!");
        // Reached for a swing that met nothing, and also for a touch without a current attack. A
        // default contact has zero point and normal.
        showSurface(surfaceInfoOnMeleeAttackNameForSwingOnAir, surfaceLocated, default);
    }

    void strike(SceneObject touched, attackInfo attack, bool main)
    {
        // Worked out first, before the cut or the push can change the thing that was hit.
        var contact = findContact(touched, main);
        if (!ignoreCutModeOnMeleeWeaponAttack && attack.useCutModeOnAttack && mainSliceSystem) cut(main);
        if (attack.pushCharactersOnDamage) push(touched, attack);
        var dealt = currentHitCombat.getLastDamageApplied();
        // The names mislead: the flag ending in OnWeaponInfo blocks the attack's healing, and the
        // shorter one blocks that of the weapon's kind. Both can apply to one hit: 20 damage with
        // multipliers 0.5 and 0.25 heals 10 and then 5.
        if (!ignoreGetHealthFromDamagingObjectsOnWeaponInfo && attack.getHealthFromDamagingObjects)
            heal(dealt * attack.healthFromDamagingObjectsMultiplier);
        if (!ignoreGetHealthFromDamagingObjects && kind.getHealthFromDamagingObjects)
            heal(dealt * kind.healthFromDamagingObjectsMultiplier);

        Log.WriteIf(showDebugPrint, $"lastSurfaceDetected {touched.Name}");
        if (!meetSurface(touched, out var surface)) return;
        if (surface)
        {
            // A surface that is switched off sounds like a swing through the air and gives no
            // particles, yet its durability settings still count for the wear.
            var counts = surface.isSurfaceEnabled();
            showSurface(counts ? surface.surfaceName : surfaceInfoOnMeleeAttackNameForSwingOnAir, counts, contact);
            checkDurabilityOnAttackOnCurrentWeapon(surface.ignoreDurability, surface.extraDurabilityMultiplier);
            return;
        }

        // A character or vehicle without a surface gets the fallback name and normal wear. With
        // that name empty it sounds like air and costs the weapon nothing.
        var unnamed = string.IsNullOrEmpty(surfaceInfoOnMeleeAttackNameForNotFound);
        showSurface(unnamed ? surfaceInfoOnMeleeAttackNameForSwingOnAir : surfaceInfoOnMeleeAttackNameForNotFound, true, contact);
        checkDurabilityOnAttackOnCurrentWeapon(ignoreDurability: unnamed, extraDurabilityMultiplier: 1);
    }

    /// <summary>
    /// Finds the surface of a thing, or of the character or vehicle that it is part of, and fires its events. False when there is
    /// nothing to be heard: plain scenery, or somebody whose surface is off.
    /// </summary>
    internal bool meetSurface(SceneObject touched, out meleeAttackSurfaceInfo surface)
    {
        // A surface on the touched object itself wins over the one on the character or vehicle it
        // belongs to, and the remote events are called for this first case alone.
        surface = touched.GetComponent<meleeAttackSurfaceInfo>();
        if (!surface)
        {
            var whole = applyDamage.getCharacterOrVehicle(touched);
            surface = whole ? whole.GetComponent<meleeAttackSurfaceInfo>() : null;
            // The && binds first: false for scenery that belongs to nobody, or for a whole whose
            // surface is off. A whole without a surface goes on, with surface left null.
            if (!whole || surface && !surface.isSurfaceEnabled()) return false;
        }
        else if (surface.isSurfaceEnabled()) callRemoteEventsOf(surface);

        if (surface && surface.isSurfaceEnabled()) surface.checkEventOnSurfaceDetected();
        return true;
    }

    void callRemoteEventsOf(meleeAttackSurfaceInfo surface)
    {
        // The surface may name events for the weapon, which needs a remoteEventSystem to receive
        // them.
        if (surface.useRemoteEventOnWeapon && weapon && weapon.GetComponent<remoteEventSystem>())
        {
            ZLM_Utils.activateRemoteEvents(surface.remoteEventOnWeaponNameList, weapon.SceneObject);
            Log.WriteIf(showDebugPrint, "remote event on weapon detected");
        }
        if (surface.useRemoteEvent && weapon && weapon.useRemoteEventOnSurfacesDetected && surface.GetComponent<remoteEventSystem>())
        {
            // The other way round, events go to the touched object, and of its list just those
            // that the weapon includes.
            ZLM_Utils.activateRemoteEvents(surface.remoteEventNameList.FindAll(weapon.isRemoteEventIncluded), surface.SceneObject);
            Log.WriteIf(showDebugPrint, "remote event on object detected");
        }
    }

    RaycastHit findContact(SceneObject touched, bool main)
    {
        var second = mainDualWieldMeleeWeaponObjectSystem;
        var edge = main ? weapon.mainDamagePositionTransform : second.mainDamagePositionTransform;
        var collider = touched.GetComponent<Collider>();
        // Without a collider or an edge there is nothing to measure, and the contact stays at
        // zero.
        if (!collider || !edge) return default;

        // a victim that the blow has just felled has no capsule any more
        var nearest = collider.Enabled ? collider.Bounds.ClosestPoint(edge.Position) : edge.Position;
        var currentLayerMaskToCheck = triggerOf(main).layerMask;
        RaycastHit contact = default;
        foreach (var origin in main ? weapon.raycastCheckTransfromList : second.raycastCheckTransfromList)
        {
            // Each origin on the blade aims at the nearest point, and the first ray to hit
            // something other than the character gives the contact. That need not be the touched
            // object itself.
            var way = nearest - origin.Position;
            if (!Physics.Raycast(origin.Position, way, out var hit, way.Length() + surfaceRayExtra, currentLayerMaskToCheck))
            {
                Log.WriteIf(showDebugPrint, $"detected {touched.Name} no raycast found");
                // A ray that misses leaves this estimate behind, and it is returned if no later
                // origin does better.
                contact = new() { Point = nearest, Normal = (collider.Transform.Position - nearest).Normalized };
                continue;
            }

            Log.WriteIf(showDebugPrint, $"detected {touched.Name} and raycast {hit.Collider.Name}");
            // The blade starts close to its holder, whose own collider must not pass for the
            // surface.
            if (hit.Collider.SceneObject == character) continue;
            Log.WriteIf(showDebugPrint, $"SURFACE FOUND {hit.Collider.Name}");
            return hit;
        }
        Log.WriteIf(showDebugPrint, "SURFACE NOT FOUND BY RAYCAST!!!!!!!!!!");
        return contact;
    }

    void cut(bool main)
    {
        if (main)
        {
            weapon.cutWith(mainSliceSystem);
            return;
        }
        var blade = mainDualWieldMeleeWeaponObjectSystem;
        // The second blade supplies its own transforms, but the size of the box comes from the
        // weapon. The values must be set before the cut is started.
        mainSliceSystem.setCustomCutTransformValues(weapon.cutOverlapBoxSize, blade.cutPositionTransform, blade.cutDirectionTransform,
            blade.planeDefiner1, blade.planeDefiner2, blade.planeDefiner3);
        mainSliceSystem.activateCutExternally();
    }

    void push(SceneObject touched, attackInfo attack)
    {
        if (string.IsNullOrEmpty(attack.messageNameToSend)) return;
        // The roll is divided by 100 and must not exceed the probability: at 0.3 a roll of 20
        // pushes and a roll of 45 does not.
        if (attack.useProbabilityToPushCharacters && attack.probability < Chance.Range(1, 100) / 100f) return;
        if (attack.useIgnoreTagsToPush && attack.tagsToIgnorePush.Contains(touched.Tag)) return;

        var source = attack.ignoreMeleeWeaponAttackDirection ? character.Transform : weapon.mainDamagePositionTransform;
        var force = source.Forward * attack.pushForceAmount;
        // The extra force multiplies the sum, not just the extra direction: a push of 5 with an
        // extra direction of length 1 across it and an extra force of 2 gives 10 ahead and 2
        // across.
        if (attack.useExtraPushDirection)
            force = attack.extraPushForce * (force + character.Transform.TransformDirection(attack.extraPushDirection));
        touched.SendMessage(attack.messageNameToSend, force);
    }

    // ---- sound, bounce, sparks, wear

    void showSurface(string surfaceName, bool located, RaycastHit contact) =>
        checkSurfaceFoundOnAttackToProcess(surfaceName, located, contact.Point, contact.Normal,
            ignoreBounceEvent: !currentAttackCanBeBlocked,
            ignoreSoundOnSurface: attackActivatedOnAir && currentAttackInfo is { pauseSoundIfAttackOnAir: true });

    public void checkSurfaceFoundOnAttackToProcess(string surfaceName, bool surfaceLocated, Vector3 attackPosition, Vector3 attackNormal,
        bool ignoreBounceEvent, bool ignoreSoundOnSurface)
    {
        Log.WriteIf(showDebugPrint, $"surface name {surfaceName}");
        var index = surfaceInfoOnMeleeAttackList.FindIndex(entry => entry.surfaceName == surfaceName);
        // A name without an entry gives no sound, bounce or particles, and leaves the sound pause
        // untouched.
        if (index < 0) return;
        var surface = surfaceInfoOnMeleeAttackList[index];

        var sound = surface.nextSound();
        // The same surface waits half a second and another one is heard at once: entry 2 played at
        // 10.0 is silent at 10.3 and due at 10.6, while entry 3 is due at 10.3.
        var isDue = index != lastSurfaceDetecetedIndex || Time.Now > lastTimeSurfaceAudioPlayed + surfaceSoundPause;
        if (isDue && !meleeAttackSoundPaused)
        {
            if (!ignoreSoundOnSurface && sound != null) AudioPlayer.PlayOneShot(sound, SceneObject, volumeScale: 1);
            // Noted even when the sound was ignored or missing, so a muted contact starts the
            // pause too.
            lastTimeSurfaceAudioPlayed = Time.Now;
            lastSurfaceDetecetedIndex = index;
        }
        // A swing through the air ends with its sound. Bounce and particles need a surface, but
        // they do not wait for the sound pause.
        if (!surfaceLocated) return;

        if (!ignoreBounceEvent && surface.surfaceActivatesBounceOnCharacter) surface.eventOnBounceCharacter.Invoke();
        surface.showParticles(attackPosition, attackNormal);
    }

    public void checkDurabilityOnAttackOnCurrentWeapon(bool ignoreDurability, float extraDurabilityMultiplier)
    {
        if (!checkDurabilityOnAttackEnabled || ignoreDurability || !weapon) return;
        // taken before the wear, since a weapon that breaks may leave the hand, and nobody would know its kind any more
        var info = kind;
        // An extra multiplier of 0 counts as 1, so a surface with no value set wears the weapon
        // normally: a general 2 gives 2 with 0, and 3 with 1.5.
        var wear = generalAttackDurabilityMultiplier * (extraDurabilityMultiplier == 0 ? 1 : extraDurabilityMultiplier);
        // True is the answer that leads to the events for an empty durability, first the general
        // one and then that of the kind.
        if (!weapon.checkDurabilityOnAttack(wear)) return;

        if (useEventOnDurabilityEmptyOnMeleeWeapon) eventOnDurabilityEmptyOnMeleeWeapon.Invoke();
        if (info is { useEventOnEmptyDurability: true }) info.eventOnEmptyDurability.Invoke();
    }

    /// <summary>For the cutter to call after each stroke.</summary>
    public void checkObjectsDetectedOnCuttingMode()
    {
        if (!cuttingModeActive || !mainSliceSystem || !currentHitCombat) return;
        var touched = mainSliceSystem.getLastCollidersListDetected();
        // A stroke that touched nothing, or a missing list, sounds like a swing of the main blade
        // through the air.
        if (touched is not { Count: > 0 })
        {
            checkSurfaceFoundOnAttack(surfaceLocated: false);
            return;
        }

        // Taken once before the loop, since the wear inside it may break the weapon and clear
        // currentHitCombat. The start lies one unit above the character's position.
        var (chest, layers) = (character.Transform.Position + character.Transform.Up, currentHitCombat.layerMask);
        foreach (var thing in touched)
        {
            // Entries that are null or carry no surface of their own are passed over, without
            // sound or wear.
            var surface = thing ? thing.GetComponent<meleeAttackSurfaceInfo>() : null;
            if (!surface) continue;
            if (surface.isSurfaceEnabled())
            {
                var way = thing.Transform.Position - chest;
                Physics.Raycast(chest, way, out var hit, way.Length() + 1, layers);
                surface.checkEventOnSurfaceDetected();
                // Several things with the same surface are heard once because of the sound pause,
                // but particles are shown for each of them.
                checkSurfaceFoundOnAttackToProcess(surface.surfaceName, surfaceLocated: true, hit.Point, hit.Normal,
                    ignoreBounceEvent: false, ignoreSoundOnSurface: false);
            }
            // Outside the test above, so a surface that is switched off wears the weapon as well.
            checkDurabilityOnAttackOnCurrentWeapon(surface.ignoreDurability, surface.extraDurabilityMultiplier);
        }
    }
}
