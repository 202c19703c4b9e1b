/*
 * Finishes a throw once the flight loop is over. land takes what the flight has noted as reached:
 * strike deals the damage, decides whether the weapon sticks and sets its physics to match, while
 * a weapon that reached nothing just falls. The pivot's spin then passes to the weapon's root, and
 * the weapon is either dropped for good through giveUp or stays ready to return, teleport to or go
 * on along a chain of targets. The steps share three flags, which land resets first and the
 * sticking decision fills in.
 */
namespace Zelmar;

/// <summary>The end of the flight: it hurts what it has reached, and sticks in it or falls.</summary>
public partial class meleeCombatThrowReturnWeaponSystem
{
    /// <summary>
    /// Widens the search at impact beyond the one used in flight: a cast radius of 0.3 becomes
    /// 0.35.
    /// </summary>
    const float impactRadiusExtra = 0.05f;
    const float longestSettling = 3;

    public float generalDamageOnSurfaceDetectedOnThrow = 1;
    /// <summary>A weapon that sticks in something with this tag, or with a body, is carried along by it.</summary>
    public string movingObjectsTag = "moving";

    /// <summary>
    /// Never left true together with surfaceDetectedIsDead by a landing: a weapon doesn't stick in
    /// what it has just killed.
    /// </summary>
    public bool isAttachedToSurface;
    public bool surfaceDetectedIsDead;

    /// <summary>
    /// Implies isAttachedToSurface. It makes the weapon slide to its resting pose on the character
    /// and keeps strike from parenting it a second time.
    /// </summary>
    bool isAttachedToCharacter;

    public void setGeneralDamageOnSurfaceDetectedOnThrowValue(float newValue) => generalDamageOnSurfaceDetectedOnThrow = newValue;

    IEnumerator land()
    {
        // The sticking decision is skipped for marked targets and partly for weapons that don't
        // attach, so values from the last landing would otherwise survive.
        isAttachedToSurface = surfaceDetectedIsDead = isAttachedToCharacter = false;
        currentGrabPhysicalObjectSystem.setLastParentAssigned(null);
        var reached = surfaceDetecetedOnObjectThrown;
        if (reached) strike(reached);
        else
        {
            // The launch turned gravity off; without this a weapon that found nothing would hang
            // in the air.
            weaponBody.UseGravity = true;
            weaponBody.FreezeRotation = false;
        }

        if (!targetListToTrackActive && !isAttachedToSurface) weapon.setMainObjectColliderEnabledState(true);
        takeOverSpin();
        // Settling can take seconds, and the weapon field may have changed by then, so the later
        // steps keep to this reference.
        var landed = weapon;
        var settles = isAttachedToCharacter;
        landed.checkEventOnThrow(false);
        Log.WriteIf(showDebugPrint, $"isAttachedToCharacter {isAttachedToCharacter}");
        if (!landed.canReturnObject)
        {
            giveUp(landed);
            yield break;
        }

        // The travelling flag is cleared only after this wait, so the weapon still counts as under
        // way while it settles.
        if (settles) yield return settleInCharacter(landed);
        objectThrownTravellingToTarget = settingNextTargetFromListToTrack = false;
        // Returning goes before teleporting: a weapon set to come back on a hit does so even if a
        // teleport surface was located.
        if (reached && landed.returnWeaponIfObjectDetected) inputThrowOrReturnObject();
        else if (surfaceToQuicklyTeleportLocated) inputActivateTeleport();

        Log.WriteIf(showDebugPrint, targetListToTrackActive.ToString());
        if (targetListToTrackActive) goOnWithChain();
    }

    /// <summary>
    /// Damage comes first, because the sticking decision asks whether the target is dead. On the
    /// way along marked targets that decision is left out, so the weapon stays unattached with
    /// gravity on.
    /// </summary>
    void strike(SceneObject reached)
    {
        applyForceOnObjectDetectedOnThrowWeapon(reached);
        surfaceDetected = true;
        var mayStick = !weapon.ignoreAttachToLocatedObjectOnThrow;
        if (!targetListToTrackActive) mayStick = decideSticking(reached, mayStick);
        Log.WriteIf(showDebugPrint, $"isAttachedToSurface {isAttachedToSurface} surface detected is dead {surfaceDetectedIsDead}");

        weaponBody.UseGravity = !isAttachedToSurface;
        weaponBody.IsKinematic = isAttachedToSurface;
        weaponBody.FreezeRotation = isAttachedToSurface;
        Log.WriteIf(showDebugPrint, $" kinematic {isAttachedToSurface}");
        // Things that stay put need no parent, since the kinematic body holds the weapon in place.
        var moves = reached.Tag == movingObjectsTag || reached.GetComponent<Body>();
        if (mayStick && isAttachedToSurface && !isAttachedToCharacter && moves)
            applyDamage.checkParentToAssign(weapon.Transform, reached.Transform);

        checkSurfaceOnThrowWeapon(reached);
        currentGrabPhysicalObjectSystem.setLastParentAssigned(weapon.Transform.Parent);
        if (weapon.useRemoteEventOnThrow) ZLM_Utils.activateRemoteEvents(weapon.remoteEventOnThrowNameList, reached);
    }

    /// <summary>A surface may overrule the weapon. Returns whether it may stick after that.</summary>
    bool decideSticking(SceneObject reached, bool mayStick)
    {
        if (mayStick)
        {
            // A wall can't be hurt, so it isn't dead and the weapon sticks, but not as to a
            // character. A living target is passed to attachObjectToSurfaceFound, whose answer
            // sets the character flag. A killed one leaves both attachment flags false, and the
            // weapon falls.
            var canBeHurt = applyDamage.objectCanBeDamaged(reached);
            surfaceDetectedIsDead = canBeHurt && applyDamage.checkIfDead(reached);
            isAttachedToSurface = !surfaceDetectedIsDead;
            isAttachedToCharacter = canBeHurt && isAttachedToSurface && applyDamage.attachObjectToSurfaceFound(reached.Transform,
                weapon.Transform, weapon.mainDamagePositionTransform.Position, checkRagdoll: false);
            Log.WriteIf(showDebugPrint, !canBeHurt ? "target dead" : surfaceDetectedIsDead ? "target killed" : "target not dead");
        }

        var surface = reached.GetComponent<meleeAttackSurfaceInfo>();
        if (surfaceDetectedIsDead || !surface || !surface.setAttachMeleeWeaponOnSurfaceValue) return mayStick;
        isAttachedToSurface = surface.attachMeleeWeaponOnSurfaceValue;
        // Undoes a parent that the attachment above may have set.
        if (!isAttachedToSurface) weapon.Transform.SetParent(null);
        isAttachedToCharacter &= isAttachedToSurface;
        return mayStick || isAttachedToSurface;
    }

    /// <summary>
    /// Called at launch and at impact. The trigger keeps its present damage if the weapon's own is
    /// 0 or less; otherwise 20 with a general factor of 1.5 gives 30. Clearing the last surface
    /// matters to the flight too, which takes a match with the marked target as arrival.
    /// </summary>
    void setImpactDamage()
    {
        if (weapon.damageOnSurfaceDetectedOnThrow > 0)
            trigger.setNewHitDamage(weapon.damageOnSurfaceDetectedOnThrow * generalDamageOnSurfaceDetectedOnThrow);
        trigger.setCurrentState(false);
        trigger.setLastSurfaceDetected(null);
    }

    void applyForceOnObjectDetectedOnThrowWeapon(SceneObject reached)
    {
        // a marked target was hit when the weapon got there
        if (targetListToTrackActive) return;
        setImpactDamage();
        setForce((reached.Transform.Position - weapon.Transform.Position).Normalized, weapon.forceToApplyToSurfaceFound,
            weapon.forceExtraToApplyOnVehiclesFound);

        // each character is hurt once, however many of his bones are touched
        var hurt = new HashSet<SceneObject> { wholeOf(reached) };
        // The set starts with the whole of what was reached, which gets its hit separately below.
        // Add returns false for a second bone of the same character, so that one is passed over.
        foreach (var hit in checkSurfacesDetectedRaycast(weapon.capsuleCastRadius + impactRadiusExtra, main: true))
            if (canMeet(hit) && hurt.Add(wholeOf(hit.SceneObject))) trigger.activateDamage(hit.SceneObject);

        trigger.setCurrentState(false);
        trigger.checkObjectDetected(reached, isTrigger: false);
        // The force belongs to this impact alone; left in place it would stay on the trigger for
        // later hits.
        setForce(Vector3.Zero, 0, 0);
    }

    /// <summary>
    /// Falls back to the part itself, so plain scenery can be counted in the same set as
    /// characters.
    /// </summary>
    static SceneObject wholeOf(SceneObject part) => applyDamage.getCharacterOrVehicle(part) is var whole && whole ? whole : part;

    void setForce(Vector3 direction, float amount, float onVehicles)
    {
        trigger.setCustomForceDirection(direction);
        trigger.setCustomForceAmount(amount);
        trigger.setCustomForceToVehiclesMultiplier(onVehicles);
    }

    void checkSurfaceOnThrowWeapon(SceneObject reached)
    {
        // This name stays if the ray misses or the character or vehicle struck has no surface
        // info.
        var surfaceName = melee.surfaceInfoOnMeleeAttackNameForSwingOnAir;
        var way = reached.Transform.Position - pivot.Position;
        // Aims at the object's position and goes 1 further, so 3 away gives a ray of 4. Something
        // else may stand in between; what the ray strikes counts from here on.
        if (Physics.Raycast(pivot.Position, way, out var hit, way.Length() + 1, trigger.layerMask))
        {
            var struck = hit.Collider.SceneObject;
            var surface = surfaceOf(struck);
            if (!surface && !applyDamage.getCharacterOrVehicle(struck)) return;
            if (surface)
            {
                surfaceName = surface.surfaceName;
                surface.checkEventOnSurfaceDetected();
                surface.checkEventOnThrowWeapon();
                // Info found on the whole instead of the struck part must also be enabled to be
                // processed; its events have been called by then.
                if (surface.SceneObject != struck && !surface.isSurfaceEnabled()) return;
            }
        }
        melee.checkSurfaceFoundOnAttackToProcess(surfaceName, surfaceLocated: true, hit.Point, hit.Normal, ignoreBounceEvent: true,
            ignoreSoundOnSurface: false);
    }

    static meleeAttackSurfaceInfo surfaceOf(SceneObject thing) =>
        thing.GetComponent<meleeAttackSurfaceInfo>() is var own && own ? own : wholeOf(thing).GetComponent<meleeAttackSurfaceInfo>();

    /// <summary>Only the pivot has spun. The weapon's body takes that turn over, so that its collider is where it is seen.</summary>
    void takeOverSpin()
    {
        var (position, rotation) = (pivot.Position, pivot.Rotation);
        pivot.LocalRotation = Quaternion.Identity;
        var root = weapon.Transform;
        // Resetting the pivot took its spin away; the difference between its old and new rotation
        // is put on the root. A spin of 90 degrees thus turns the root by 90, and the pivot looks
        // as before. Turning the root also swings the pivot around it, so the position is
        // corrected afterwards.
        root.Rotation = Maths.Unit(rotation * Quaternion.Inverse(pivot.Rotation) * root.Rotation);
        root.Position += position - pivot.Position;
    }

    /// <summary>
    /// Drops a weapon that can't come back. The drop ends this component's routines, so what is left to do runs on the weapon itself.
    /// </summary>
    void giveUp(grabPhysicalObjectMeleeAttackSystem landed)
    {
        Log.WriteIf(showDebugPrint, "object can't return, setting next state");
        // Read before the drop, which may change the parent and the fields; a stuck weapon is then
        // put back with them.
        var (stuck, stuckIn, body) = (isAttachedToSurface, landed.Transform.Parent, weaponBody);
        melee.dropMeleeWeaponsExternally();
        if (stuck)
        {
            landed.Transform.SetParent(stuckIn);
            body.UseGravity = false;
            body.IsKinematic = true;
            Log.WriteIf(showDebugPrint, "is fixed on surface");
        }
        if (isAttachedToCharacter) landed.StartRoutine(settleInCharacter(landed));
        // A weapon that may be used again stays grabbable. Any other loses its grab trigger and
        // leaves the list of things found to grab.
        if (landed.canReUseObjectIfNotReturnActive) return;

        landed.mainGrabPhysicalObjectSystem.setGrabObjectTriggerState(false);
        mainGrabObjects.removeCurrentPhysicalObjectToGrabFound(landed.SceneObject);
        Log.WriteIf(showDebugPrint, "disabling grabbing properties");
    }

    static IEnumerator settleInCharacter(grabPhysicalObjectMeleeAttackSystem landed)
    {
        var (root, reference) = (landed.Transform, landed.attachToCharactersReferenceTransform);
        // Without a reference the weapon settles at its parent's origin, unrotated.
        var (position, rotation) = reference ? (reference.LocalPosition, reference.LocalRotation) : (Vector3.Zero, Quaternion.Identity);
        for (float t = 0, until = Time.Now + longestSettling; root && Time.Now < until;)
        {
            // t grows each frame and the blend starts from the current pose, so the weapon speeds
            // up: steps of 0.1, 0.2 and 0.3 leave 0.9 × 0.8 × 0.7, about half the way. A larger
            // attachToSurfaceAdjustSpeed makes it slower, as it is the divisor.
            t += Maths.Divide(Time.Delta, landed.attachToSurfaceAdjustSpeed);
            root.SetLocalPositionAndRotation(Maths.Lerp(root.LocalPosition, position, t), Maths.Lerp(root.LocalRotation, rotation, t));
            if (Maths.Angle(root.LocalRotation, rotation) < 0.02f && Vector3.Distance(root.LocalPosition, position) < 0.01f) yield break;
            yield return null;
        }
    }
}
