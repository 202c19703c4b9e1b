/*
 * Carries out a blow, from the thrust to damage, push and remote events.
 * walkOrMeleeAttackWeaponPosition either asks for a character action or starts a routine that
 * moves the weapon, by poses or by its animator. At the moment of the hit
 * checkMeleeAttackExternally shakes the view and looks for a point to strike; everything around
 * that point is then damaged, pushed and signalled. The routine runs through startMovement, so
 * another movement can cut it short and the shared comeToRest ends the attack state.
 */
namespace Zelmar;

// A blow with the weapon. In first person the weapon thrusts by itself; in third person an action of the character swings it.
public partial class IKWeaponSystem
{
    public weaponShotShakeInfo thirdPersonMeleeAttackShakeInfo = new();
    public weaponShotShakeInfo firstPersonMeleeAttackShakeInfo = new();

    /// <summary>
    /// Set by the first-person thrust and cleared by comeToRest, and also when the weapon changes
    /// its running or crouching pose. While it is set, updateWeaponState leaves the pose alone and
    /// no second blow starts.
    /// </summary>
    public bool meleeAtacking;

    /// <summary>A vehicle is pushed as if it had this share of its mass.</summary>
    const float pushedShareOfVehicle = 0.25f;
    /// <summary>
    /// Moves the particles along the surface normal, so that they don't start inside what was hit.
    /// </summary>
    const float effectAboveSurface = 0.1f;

    public bool isMeleeAtacking() => meleeAtacking;

    public void walkOrMeleeAttackWeaponPosition()
    {
        var view = viewInfo;
        if (meleeAtacking || !currentWeapon || !view.useMeleeAttack) return;
        if (!isFirstPersonActive())
        {
            // The action has the swing to itself: meleeAtacking stays false and no weapon movement
            // starts. With the weapon lowered before a wall nothing happens.
            if (!surfaceDetected && view.useActionSystemForMeleeAttack) activateCustomAction(view.meleeAttackActionName);
            return;
        }
        // The thrust would replace whatever movement is running, so a draw, a reload or aiming
        // refuses it. A recoil doesn't; startMovement simply ends it.
        if (moving || isReloadingWeapon() || weaponSystemManager.reloading || weaponsManager.isAimingWeapons()) return;
        forgetSurface();
        // Must come before checkCursorState, which reads this flag to bring back the cursor and
        // the walking sway.
        weaponInRunPosition = false;
        checkCursorState(firstPersonActive: true);
        setTarget(firstPersonPoses.meleeAttackPosition);
        startMovement(weaponStartMeleeAttack(view.meleeAttackStartMovementSpeed, view.meleeAttackEndDelay));
    }

    IEnumerator weaponStartMeleeAttack(float movementSpeed, float delayEndMeleeAttack)
    {
        // Set inside the routine because startMovement first brings the previous movement to rest,
        // and that clears this flag.
        meleeAtacking = true;
        if (useWeaponAnimatorFirstPerson)
        {
            yield return strikeWithAnimator(mainWeaponAnimatorSystem);
        }
        else
        {
            yield return moveWeaponToPositionCoroutine(movementSpeed);
            // The hit falls at the end of the thrust: with a start speed of 5 that is about 0.2
            // seconds after the beginning.
            checkMeleeAttackExternally();
            yield return Wait.Seconds(delayEndMeleeAttack);
            setTarget(carryPose(firstPersonPoses));
            yield return moveWeaponToPositionCoroutine(firstPersonWeaponInfo.meleeAttackEndMovementSpeed);
        }
    }

    IEnumerator strikeWithAnimator(weaponAnimatorSystem animator)
    {
        animator.setMeleeAttackInfo();
        // If the animator refuses the attack, the routine ends without a hit and comeToRest clears
        // the attack state.
        if (!animator.setMeleeAttackState(true)) yield break;
        yield return Wait.Seconds(animator.getMeleeAttackStartDuration());
        checkMeleeAttackExternally();
        // The hit lies between the first and second part. With parts of 0.2, 0.1 and 0.3 seconds
        // it comes at 0.2 and the attack lasts 0.6.
        yield return Wait.Seconds(animator.getMeleeAttackMiddleDuration());
        yield return Wait.Seconds(animator.getMeleeAttackEndDuration());
    }

    /// <summary>The moment of the hit.</summary>
    public void checkMeleeAttackExternally()
    {
        checkMeleeAttackShakeInfo();
        checkMeleeAttackDamage();
    }

    public void checkMeleeAttackShakeInfo() => weaponSystemManager.checkMeleeAttackShakeInfo();

    public void checkMeleeAttackDamage()
    {
        var view = viewInfo;
        var firstPerson = isFirstPersonActive();
        var origin = firstPerson ? weaponsManager.getMainCameraTransform() : view.meleeAttackRaycastPosition;
        if (!origin) return;
        // In third person the ray starts at the weapon's raycast position but follows the
        // character's facing, so the swing of the weapon doesn't turn it.
        var direction = firstPerson ? origin.Forward : player.Transform.Forward;
        var layers = view.useCustomMeleeAttackLayer ? view.customMeleeAttackLayer : layer;

        if (!findPointToStrike(view, origin.Position, direction, layers, out var hit))
        {
            if (view.useMeleeAttackSound) weaponSystemManager.playSound(view.meleeAttackAirAudioElement);
            return;
        }
        // The first hit gives just the centre of the blow; whatever lies within the radius around
        // it is struck as well, in the direction of the blow.
        foreach (var struck in Physics.OverlapSphere(hit.Point, view.meleeAttackRaycastRadius, layers))
        {
            if (!struck || belongsToCharacter(struck)) continue;
            damageWithBlow(view, struck.SceneObject, direction, hit.Point);
            pushWithBlow(view, struck.SceneObject, direction);
            signalBlow(view, struck.SceneObject);
        }
        if (view.useMeleeAttackSound) weaponSystemManager.playSound(view.meleeAttackSurfaceAudioElement);
        if (view.useMeleeAttackParticles && view.meleeAttackParticles)
            SceneObject.Instantiate(view.meleeAttackParticles, hit.Point + hit.Normal * effectAboveSurface, Maths.LookRotation(hit.Normal));
    }

    bool belongsToCharacter(Collider collider) => collider.Transform.IsBelow(player.Transform);

    bool findPointToStrike(IKWeaponInfo view, Vector3 origin, Vector3 direction, LayerMask layers, out RaycastHit hit)
    {
        var reach = view.meleeAttackRaycastDistance;
        if (!view.useCapsuleRaycast) return Physics.Raycast(origin, direction, out hit, reach, layers);

        hit = default;
        // The capsule's radius is the reach, so its ends are drawn in by that much. With a reach
        // of 0.5 and a distance of 2 the centres lie at 0.5 and 1.5, and the capsule covers 0 to
        // 2.
        var farEnd = origin + direction * (view.meleeAttackCapsuleDistance - reach);
        var found = Array.Find(Physics.OverlapCapsule(origin + direction * reach, farEnd, reach, layer), near => !belongsToCharacter(near));
        if (!found) return false;
        var way = found.Transform.Position - origin;
        // The capsule gives no surface point, so a ray towards the found collider supplies one. It
        // goes 0.1 too far, to reach a position that lies right on the surface. Something in
        // between takes the hit instead.
        return Physics.Raycast(origin, way, out hit, way.Length() + 0.1f, layers);
    }

    void damageWithBlow(IKWeaponInfo view, SceneObject struck, Vector3 direction, Vector3 point)
    {
        // Skips the damage alone; the push and the events have conditions of their own.
        if (view.meleeAttackDamageAmount == 0 || view.ignoreDamageValueOnLayer && view.layerToIgnoreDamage.Has(struck.Layer)) return;
        applyDamage.checkHealth(SceneObject, struck, view.meleeAttackDamageAmount, direction, point, player, damageConstant: false,
            searchClosestWeakSpot: true, view.meleeAttackIgnoreShield, ignoreDamageInScreen: false,
            view.canActivateReactionSystemTemporally, view.damageReactionID, view.damageTypeID);
    }

    static void pushWithBlow(IKWeaponInfo view, SceneObject struck, Vector3 direction)
    {
        if (!view.applyMeleeAtackForce) return;
        var body = applyDamage.applyForce(struck);
        if (!body) return;
        var isVehicle = applyDamage.isVehicle(struck);
        if (isVehicle && !view.meleeAttackApplyForceToVehicles) return;
        var forcePerKilogram = isVehicle ? view.meleAttackForceToVehicles * pushedShareOfVehicle : view.meleeAttackForceAmount;
        // Multiplying by the mass gives light and heavy bodies the same change of speed in a force
        // mode that counts mass. An amount of 40 on a 1000 kg vehicle becomes 40 * 0.25 * 1000 =
        // 10000.
        body.AddForce(direction * (forcePerKilogram * body.Mass), view.meleeAttackForceMode);
    }

    static void signalBlow(IKWeaponInfo view, SceneObject struck)
    {
        if (!view.useRemoteEvent) return;
        // This filter and useRemoteEvent hold for the parry events too, which are sent after the
        // ordinary ones.
        if (view.checkObjectsToUseRemoteEventsOnDamage && !view.layerToUseRemoteEventsOnDamage.Has(struck.Layer)) return;
        ZLM_Utils.activateRemoteEvents(view.remoteEventNameList, struck);
        if (view.useRemoteEventToEnableParryInteraction)
            ZLM_Utils.activateRemoteEvents(view.remoteEventToEnableParryInteractionNameList, struck);
    }
}
