namespace Zelmar;

/// <summary>What one hit does to whatever was hit, and to the projectile.</summary>
public partial class projectileSystem
{
    const int mostImpactsWithEvents = 100;
    const float secondsBetweenCuts = 0.1f;
    const float forceOnCutParts = 10;

    readonly List<SceneObject> listOfGameObjectImpacts = new();
    readonly List<Collider> listOfColliderImpacts = new();
    int currentNumberOfImpacts;
    int loop;

    void forgetImpacts()
    {
        objectToDamage = null;
        listOfGameObjectImpacts.Clear();
        listOfColliderImpacts.Clear();
        currentNumberOfImpacts = loop = 0;
        explosionActivated = impactParticlesCreated = projectileAttachedToSurface = false;
        explosionTime = never;
        mainHealthManagement = null;
    }

    /// <summary>Whoever hears of an impact may end the flight, and the record of the shot goes with it.</summary>
    bool flightIsOver => info == null;

    /// <summary>
    /// Armour may catch it. Else the thing is hurt, a blast goes off, and a mark is left; then the next thing on the line has its turn, and
    /// only after that the events of this one.
    /// </summary>
    public void checkSurface(Collider col)
    {
        if (flightIsOver) return;
        if (info.projectileWithAbility)
        {
            SceneObject.SendMessage(abilityFunctionName, col);
            return;
        }
        if (!canActivateEffect(col)) return;

        var thing = objectToDamage = col.SceneObject;
        if (meetArmor(thing)) return;

        var counts = countImpact(col);
        if (projectileUsed) comeToRest(thing);

        var relay = thing.GetComponent<checkCollisionType>();
        if (relay) relay.checkTriggerWithGameObject(SceneObject, true);
        if (counts) affect(thing);
        if (!flightIsOver && explodes) checkExplodeProjectile();
        if (flightIsOver) return;

        settle(counts);
        var goesOnAlongRay = info is { breakThroughObjects: true, useRayCastShoot: true } && !projectileUsed;
        if (counts && goesOnAlongRay) pierceOn();

        if (++loop > mostImpactsWithEvents)
        {
            Log.Warning("WARNING: loop in projectile system, stopping" + loop);
            return;
        }
        projectimeImpactState(thing);
        if (info is { sliceObjectsDetected: true }) slice(col);
    }

    /// <summary>True when that was all: armour holds it, or is switched off and lets it fly on as if nothing were there.</summary>
    bool meetArmor(SceneObject thing)
    {
        if (!info.projectileCanBeDeflected || thing.Layer != Layers.Find(armorSurfaceLayer)) return false;
        if (projectileCaptured) return true;

        var armor = thing.GetComponent<armorSurfaceSystem>();
        if (!armor) return false;
        if (!armor.armorActive) return true;

        showTrail(false);
        Transform.SetParent(thing.Transform.Parent);
        halt();
        projectilePaused = projectileCaptured = true;
        armor.addProjectile(this);
        return true;
    }

    /// <summary>A piercing projectile counts a character once, however many of its limbs it crosses.</summary>
    bool countImpact(Collider col)
    {
        if (!info.breakThroughObjects)
        {
            projectileUsed = true;
            return true;
        }

        var whole = applyDamage.getCharacterOrVehicle(col.SceneObject);
        if (!whole) whole = col.SceneObject;
        var counts = info.canDamageSameObjectMultipleTimes || !listOfGameObjectImpacts.Contains(whole);
        if (counts)
        {
            listOfGameObjectImpacts.Add(whole);
            currentNumberOfImpacts++;
        }
        if (!listOfColliderImpacts.Contains(col)) listOfColliderImpacts.Add(col);
        if (!info.infiniteNumberOfImpacts && currentNumberOfImpacts >= info.numberOfImpacts) projectileUsed = true;

        // it came from the muzzle, and goes on along the line of sight
        if (currentNumberOfImpacts == 1 && !info.useRayCastShoot)
        {
            Transform.Rotation = Maths.LookRotation(info.forwardDirection, Vector3.Up, Transform.Rotation);
            flyForward();
        }
        return counts;
    }

    void comeToRest(SceneObject thing)
    {
        if (info.useGravityOnLaunch || info.useGraivtyOnImpact || info.useExplosionDelay)
        {
            show(secondaryBulletMesh, true);
            enableOrDisableSecondaryMeshCollider(true);
        }
        else if (!thing.GetComponent<Body>())
        {
            halt();
        }
    }

    void affect(SceneObject thing)
    {
        var shot = info;
        var position = Transform.Position;
        var forward = Transform.Forward;

        if (shot.killInOneShot)
        {
            var direction = shot.launchProjectile ? (thing.Transform.Position - position).Normalized : forward;
            applyDamage.killCharacter(SceneObject, thing, -direction, position, shot.owner, damageConstant: false);
        }
        else
        {
            hurt(thing, shot, position, forward);
        }

        if (shot.useRemoteEventOnObjectsFound) ZLM_Utils.activateRemoteEvents(shot.remoteEventNameList, thing);
        push(thing, shot, forward);

        var blame = thing.GetComponent<externalDamageProperties>();
        if (blame) blame.setDamageOwner(shot.owner);
    }

    void hurt(SceneObject thing, projectileInfo shot, Vector3 position, Vector3 forward)
    {
        // health counts a projectile once: remembered for this wound, it would spare its victim the blast
        var hurtsAgain = explodes || shot.breakThroughObjects && shot.canDamageSameObjectMultipleTimes;
        if (shot.projectileDamage > 0 || shot.damageTypeID >= 0)
            applyDamage.checkHealth(SceneObject, thing, shot.projectileDamage, -forward, position, shot.owner,
                damageConstant: hurtsAgain, searchClosestWeakSpot: true,
                shot.ignoreShield, ignoreDamageInScreen: false, shot.canActivateReactionSystemTemporally, shot.damageReactionID,
                shot.damageTypeID);

        if (shot.damageTargetOverTime)
            applyDamage.setDamageTargetOverTimeState(thing, shot.damageOverTimeDelay, shot.damageOverTimeDuration,
                shot.damageOverTimeAmount,
                shot.damageOverTimeRate, shot.damageOverTimeToDeath, shot.damageTypeID);
        if (shot.removeDamageOverTimeState) applyDamage.removeDamagetTargetOverTimeState(thing);
        if (shot.sedateCharacters)
            applyDamage.sedateCharacter(thing, position, shot.sedateDelay, shot.useWeakSpotToReduceDelay, shot.sedateUntilReceiveDamage,
                shot.sedateDuration);
        if (shot.pushCharacter) applyDamage.pushAnyCharacter(thing, shot.pushCharacterForce, shot.pushCharacterRagdollForce, forward);
    }

    static void push(SceneObject thing, projectileInfo shot, Vector3 forward)
    {
        Body body = null;
        if (shot.applyImpactForceToVehicles) body = applyDamage.applyForce(thing);
        else if (applyDamage.canApplyForce(thing)) body = thing.GetComponent<Body>();
        if (!body) return;

        var force = shot.impactForceApplied;
        if (shot.applyImpactForceToVehicles && applyDamage.isVehicle(thing)) force *= shot.impactForceToVehiclesMultiplier;
        if (shot.forceMassMultiplier != 0) force *= body.Mass * shot.forceMassMultiplier;
        body.AddForce(forward * force, shot.forceMode);
    }

    void settle(bool counts)
    {
        if (info.launchProjectile) Transform.Rotation = Maths.LookRotation(velocityDirection, Vector3.Up, Transform.Rotation);

        if (info.adhereToSurface) attachProjectileToSurface();
        else if (info.useGraivtyOnImpact) pullDown();

        if (!counts || flightIsOver || explodes) return;
        setProjectileScorch();
        disableBullet(info.impactDisableTimer);
        checkMapIcon();
    }

    /// <summary>On to the next thing on its line. The limbs of a ragdoll are part of what it has just crossed.</summary>
    void pierceOn()
    {
        foreach (var next in Physics.RaycastAll(Transform.Position, Transform.Forward, layerMask: info.targetToDamageLayer))
        {
            if (listOfColliderImpacts.Contains(next.Collider) || next.Collider.GetComponent<CharacterJoint>()) continue;
            rayCastShoot(next.Collider, next.Point, Transform.Forward);
            return;
        }
    }

    void slice(Collider col)
    {
        if (info.useGeneralProbabilitySliceObjects && info.generalProbabilitySliceObjects < Chance.Range(0, 101)) return;

        var thing = col.SceneObject;
        var cutPosition = Transform.Position;
        if (info.useBodyPartsSliceList && applyDamage.characterHasWeakSpotList(thing))
        {
            var parts = info.bodyPartsSliceList;
            if (!applyDamage.checkIfDamagePositionIsCloseEnoughToWeakSpotByName(thing, cutPosition, parts, info.maxDistanceToBodyPart))
                return;
            var spot = applyDamage.getClosestWeakSpotPositionToPosition(thing, cutPosition, parts, checkWeakListName: true,
                info.maxDistanceToBodyPart);
            if (spot != healthManagement.noPosition) cutPosition = spot;
        }

        sliceSystemUtils.processObjectToSlice(thing, col, cutPosition, Transform.Rotation, secondsBetweenCuts, Transform.Up,
            Transform.Right,
            Transform.Forward, forceOnCutParts, info.layerToSlice, info.randomSliceDirection, info.showSliceGizmo,
            info.activateRigidbodiesOnNewObjects);
    }

    // ---- events

    public void projectimeImpactState(SceneObject objectHit)
    {
        if (useEventOnImpact && (!useLayerMaskImpact || layerMaskImpact.Has(objectHit.Layer))) callEventOnImpact();
    }

    public void callEventOnImpact()
    {
        if (sendObjectDetectedOnImpactEvent && objectToDamage) objectDetectedOnImpactEvent.Invoke(objectToDamage);
        eventOnImpact.Invoke();
    }

    /// <summary>On that object, or else on the one last hit.</summary>
    public void checkRemoteEvents(SceneObject objectToCheck) =>
        ZLM_Utils.activateRemoteEvents(info.remoteEventNameList, objectToCheck ? objectToCheck : objectToDamage);
}
