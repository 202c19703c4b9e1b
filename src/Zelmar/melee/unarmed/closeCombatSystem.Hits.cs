/*
 * Answers a limb's hit with the attack's events, healing, and the sound, particles and bounce of
 * the surface. A report enters through setDamageDetectedOnTriggerById; checkEventOnDamage deals
 * with the attack, checkSurfaceFoundOnAttack finds the surface's name and the contact, and
 * checkSurfaceFoundOnAttackToProcess plays the matching entry. A bounce can end the combo through
 * stopAllAttacks. The last surface heard and its time are kept between hits to space out its
 * sound.
 */
namespace Zelmar;

/// <summary>What follows when a limb meets something: events, a sound, a spark, a bounce.</summary>
public partial class closeCombatSystem
{
    /// <summary>Seconds before the same surface is heard again.</summary>
    const float surfaceSoundPause = 0.5f;
    /// <summary>
    /// The ray aims at the collider's bounding box, which can lie outside its real shape, so it has
    /// to reach further than the box.
    /// </summary>
    const float surfaceRayExtra = 0.5f;

    public bool checkSurfaceInfoEnabled = true;
    public string surfaceInfoOnMeleeAttackNameForSwingOnAir = "Swing On Air";
    public List<grabbedObjectMeleeAttackSystem.surfaceInfoOnMeleeAttack> surfaceInfoOnMeleeAttackList = new();
    public AudioSource mainAudioSource;
    public bool ignoreGetHealthFromDamagingObjects = true;

    float lastTimeSurfaceAudioPlayed;
    /// <summary>
    /// No entry has index -1, so the first sound is not held back by the pause.
    /// </summary>
    int lastSurfaceDetecetedIndex = -1;

    public void InitializeAudioElements()
    {
        foreach (var surface in surfaceInfoOnMeleeAttackList) surface.prepareSounds(mainAudioSource);
    }

    // ---- reports of the limbs

    public void setDamageDetectedOnTriggerById(int newId)
    {
        // The id is a position in combatLimbList; one outside the list gives null and the report
        // is dropped.
        if (combatLimbList.ElementAtOrDefault(newId) is not { } limb) return;
        var trigger = limb.hitCombatManager;
        checkEventOnDamage(trigger.currentCombatTypeIndex, trigger.currentAttackIndex, trigger.getLastSurfaceDetected(), newId);
    }

    /// <summary>
    /// The -1 stands for no limb, so findContact casts no ray and returns a default hit.
    /// </summary>
    public void setNoDamageDetectedOnTriggerById(SceneObject objectDetected) =>
        checkSurfaceFoundOnAttack(surfaceLocated: true, objectDetected, combatLimbID: -1);

    public void checkEventOnDamage(int combatTypeIndex, int attackIndex, SceneObject objectDetected, int combatLimbID)
    {
        if (attackAt(combatTypeIndex, attackIndex) is not { } attack) return;
        if (attack.useEventOnDamage) attack.eventOnDamage.Invoke();
        // eventOnDamage has been invoked by now even without an object; remote events, surface and
        // healing need one.
        if (!objectDetected) return;

        var isTold = !attack.checkObjectsToUseRemoteEventsOnDamage || attack.layerToUseRemoteEventsOnDamage.Has(objectDetected.Layer);
        if (attack.useRemoteEvent && isTold) ZLM_Utils.activateRemoteEvents(attack.remoteEventNameList, objectDetected);
        checkSurfaceFoundOnAttack(surfaceLocated: true, objectDetected, combatLimbID);

        // Healing reads the damage from the limb's trigger, so it needs a real limb id. Damage of
        // 20 with a multiplier of 0.25 heals 5.
        if (ignoreGetHealthFromDamagingObjects || !attack.getHealthFromDamagingObjects || combatLimbID < 0) return;
        heal(combatLimbList[combatLimbID].hitCombatManager.getLastDamageApplied() * attack.healthFromDamagingObjectsMultiplier);
    }

    void heal(float amount)
    {
        // Amounts of zero or less, a missing mainHealth and full health are all passed over, so
        // callers need not check.
        if (amount > 0 && mainHealth && !mainHealth.checkIfMaxHealthWithHealthManagement()) mainHealth.setHealWithHealthManagement(amount);
    }

    // ---- surfaces

    public void checkSurfaceFoundOnAttack(bool surfaceLocated, SceneObject lastSurfaceDetected, int combatLimbID)
    {
        if (!checkSurfaceInfoEnabled) return;
        var surfaceName = surfaceInfoOnMeleeAttackNameForSwingOnAir;
        RaycastHit contact = default;

        if (surfaceLocated && lastSurfaceDetected)
        {
            contact = findContact(lastSurfaceDetected, combatLimbID);
            var surface = lastSurfaceDetected.GetComponent<meleeAttackSurfaceInfo>();
            if (!surface)
            {
                // The touched object may be only a part, so the surface is looked for on the
                // character or vehicle next. If there is none, nothing happens, not even the swing
                // sound; one without surface info keeps the swing name.
                var victim = applyDamage.getCharacterOrVehicle(lastSurfaceDetected);
                if (!victim) return;
                surface = victim.GetComponent<meleeAttackSurfaceInfo>();
            }

            if (surface && !surface.isSurfaceEnabled()) return;
            if (surface) surfaceName = surface.getSurfaceName();
        }
        else if (surfaceLocated)
        {
            Log.WriteIf(showDebugPrint, "SURFACE NOT FOUND BY TRIGGER!!!!!!!!!!");
        }

        // An attack that cannot be blocked does not bounce either.
        checkSurfaceFoundOnAttackToProcess(surfaceName, surfaceLocated, contact.Point, contact.Normal, !currentAttackCanBeBlocked);
    }

    RaycastHit findContact(SceneObject touched, int combatLimbID)
    {
        var collider = touched.GetComponent<Collider>();
        if (collider && combatLimbList.ElementAtOrDefault(combatLimbID) is { } limb)
        {
            var from = limb.limb.Transform.Position;
            // From inside the box the closest point is the limb itself, which leaves no direction
            // for a ray. Otherwise a distance of 0.3 gives a ray of 0.8.
            var way = collider.Bounds.ClosestPoint(from) - from;
            // the limb has sunk in, or the victim it has just felled has no capsule any more: the blow landed where the limb is
            if (!collider.Enabled || way.LengthSquared() < Maths.EqualSquared)
                return new() { Point = from, Normal = -character.Transform.Forward };

            if (!Physics.Raycast(from, way, out var hit, way.Length() + surfaceRayExtra, layerMaskToDamage, hitTriggers: false))
            {
                Log.WriteIf(showDebugPrint, $"detected {touched.Name} no raycast found");
            }
            else if (hit.Collider.SceneObject != character)
            {
                // The collider hit need not be the one touched; only the attacking character is
                // refused.
                Log.WriteIf(showDebugPrint, $"detected {touched.Name} and raycast {hit.Collider.Name}");
                Log.WriteIf(showDebugPrint, $"SURFACE FOUND {hit.Collider.Name}");
                return hit;
            }
        }

        Log.WriteIf(showDebugPrint, "SURFACE NOT FOUND BY RAYCAST!!!!!!!!!!");
        return default;
    }

    public void checkSurfaceFoundOnAttackToProcess(string surfaceName, bool surfaceLocated, Vector3 attackPosition, Vector3 attackNormal,
        bool ignoreBounceEvent)
    {
        var index = surfaceInfoOnMeleeAttackList.FindIndex(entry => entry.surfaceName == surfaceName);
        if (index < 0) return;
        var surface = surfaceInfoOnMeleeAttackList[index];

        var sound = surface.nextSound();
        // The pause holds for one surface only: heard at 3.0, it is silent at 3.4 and heard again
        // at 3.6, while another surface sounds at once.
        if (sound != null && (index != lastSurfaceDetecetedIndex || Time.Now > lastTimeSurfaceAudioPlayed + surfaceSoundPause))
        {
            AudioPlayer.PlayOneShot(sound, SceneObject, volumeScale: 1);
            lastTimeSurfaceAudioPlayed = Time.Now;
            lastSurfaceDetecetedIndex = index;
        }
        // A swing that met nothing has its sound only, without bounce or particles.
        if (!surfaceLocated) return;

        if (!ignoreBounceEvent && surface.surfaceActivatesBounceOnCharacter)
        {
            surface.eventOnBounceCharacter.Invoke();
            if (surface.stopAttackOnBounce) stopAllAttacks();
        }
        // Point and normal were found beforehand, so the particles appear even if the bounce has
        // just ended the attack.
        surface.showParticles(attackPosition, attackNormal);
    }
}
