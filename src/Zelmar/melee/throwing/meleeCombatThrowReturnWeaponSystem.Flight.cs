namespace Zelmar;

/// <summary>From the hand to whatever it reaches, one physics step at a time.</summary>
public partial class meleeCombatThrowReturnWeaponSystem
{
    const float lookAheadToTurn = 5, lookAheadToHit = 1.5f;
    const float turnToWaySpeed = 10, turnToSurfaceSpeed = 25;
    const float quickThrowStop = 2, closeEnoughToTarget = 1;
    const float strongestPush = 6;

    /// <summary>What it has reached.</summary>
    public SceneObject surfaceDetecetedOnObjectThrown;
    /// <summary>It may be called back: it has reached something, or has found nothing to stay in.</summary>
    public bool surfaceDetected, surfaceNotFound;

    readonly List<SceneObject> detectedObjectsOnThrow = new();
    Vector3 throwDirection;
    Collider[] hits = [];

    public void setSurfacecNotFoundState(bool state) => surfaceNotFound = state;

    /// <summary>The launch. For a weapon without a delay of its own, the throw's action calls it.</summary>
    public void continueThrowObject()
    {
        StopRoutine(throwCoroutine);
        if (weapon && melee.grabbedObjectMeleeAttackActive && objectThrown) throwCoroutine = StartRoutine(fly());
        else if (melee) setThrownEverywhere(false);
    }

    IEnumerator fly()
    {
        objectThrownTravellingToTarget = continueObjecThrowActivated = true;
        detectedObjectsOnThrow.Clear();
        melee.enableOrDisableDualWieldMeleeWeaponObject(false);
        if (weapon.delayToThrowObject > 0 && !settingNextTargetFromListToTrack) yield return Wait.Seconds(weapon.delayToThrowObject);

        leaveHand();
        launch();
        var facing = Maths.LookRotation(throwDirection, pivot.Up);
        var givesUpAt = Time.Now + weapon.maxTimeOnAirIfNoSurfaceFound +
            (checkIfObjectToFollowOnThrowMeleeWeapon && objectToFollowFound ? extraWeaponOnAirTimeIfObjectToFollowDetected : 0);

        do
        {
            yield return Wait.PhysicsStep;
            if (!weapon) yield break;
            turnInFlight(facing);
        }
        while (!flyOn(givesUpAt));
        yield return land();
    }

    /// <summary>One step. Each way to end the flight notes what has been reached.</summary>
    /// <returns>True when the flight is over.</returns>
    bool flyOn(float givesUpAt)
    {
        var over = meetWhatItTouches() || arriveQuickly() || closeInOnWhatIsAhead();
        over |= homeIn(alreadyOver: over);
        if (!over && !targetListToTrackActive && Time.Now > givesUpAt) over = surfaceNotFound = true;
        return over && !cutThrough();
    }

    void leaveHand()
    {
        var (body, info) = (mainPlayerController, currentGrabbedWeaponInfo);
        weapon.checkEventOnThrow(true);
        if (info.setPreviousStrafeModeOnDropObject) body.strafeFor(melee, false);
        if (info.toggleStrafeModeIfRunningActive) body.setDisableStrafeModeExternallyIfIncreaseWalkSpeedActiveState(false);
        body.strafeHold.LetGo(melee);
        if (info.useEventsOnGrabDropObject) info.eventOnDropObject.Invoke();
        if (useEventsOnThrowReturnObject) eventOnThrowObject.Invoke();
    }

    void launch()
    {
        weapon.Transform.SetParent(null);
        weaponBody.UseGravity = false;
        weaponBody.IsKinematic = false;
        weaponBody.Velocity = Vector3.Zero;
        weaponBody.AngularVelocity = Vector3.Zero;

        throwDirection = lookAhead(float.PositiveInfinity, throwObjectsLayerToCheck, out var aim)
            ? (aim.Point - weapon.Transform.Position).Normalized : mainCameraTransform.Forward;
        var speed = weapon.throwSpeed * (surfaceToQuicklyTeleportLocated ? weapon.extraSpeedOnThrowWeaponQuicklyAndTeleport : 1);
        weaponBody.AddForce(throwDirection * weaponBody.Mass * speed, throwObjectsForceMode);

        lastTimeObjectThrown = Time.Now;
        surfaceDetecetedOnObjectThrown = null;
        // or the first that it passes would take the damage of the last swing
        setImpactDamage();
    }

    /// <summary>Which way it flies. A weapon that follows somebody flies towards him, and no longer the way it was thrown.</summary>
    Vector3 heading => objectToFollow ? (objectToFollow.Position - weapon.Transform.Position).Normalized : throwDirection;

    bool passesThrough(Collider collider) => weapon.ignoreRigidbodiesOnThrowWeapon && collider.GetComponent<Body>();

    bool castAhead(float metres, LayerMask layers, out RaycastHit hit) =>
        Physics.Raycast(pivot.Position, heading, out hit, metres, layers, hitTriggers: false) && !isOwn(hit.Collider.SceneObject);

    void turnInFlight(Quaternion facing)
    {
        if (!weapon.throwObjectWithRotation)
        {
            turnPivot(facing, turnToWaySpeed);
            return;
        }

        if (weapon.rotateWeaponToSurfaceLocatedWhenCloseEnough)
        {
            var near = castAhead(lookAheadToTurn, throwObjectsLayerToCheck, out var hit);
            if (near && !passesThrough(hit.Collider))
            {
                turnPivot(Maths.LookRotation(hit.Point - pivot.Position), turnToSurfaceSpeed);
                return;
            }
            if (!near && weapon.rotateObjectToThrowDirection) turnPivot(Maths.LookRotation(heading), turnToWaySpeed);
        }
        if (!weapon.rotateObjectToThrowDirection) pivot.Rotate(Vector3.Right, weapon.throwObjectRotationSpeed * Time.Delta);
    }

    void turnPivot(Quaternion towards, float speed) => pivot.Rotation = Maths.Lerp(pivot.Rotation, towards, speed * Time.Delta);

    /// <summary>All that lies along the weapon, its thrower too.</summary>
    public Collider[] checkSurfacesDetectedRaycast(float radius, bool main) => hits = melee.checkSurfacesDetectedRaycast(radius, main);

    bool canMeet(Collider collider) => collider && !collider.IsTrigger && !isOwn(collider.SceneObject);

    /// <summary>True when that ends the flight; on the way to a marked target nothing else does.</summary>
    bool reach(SceneObject thing)
    {
        surfaceDetecetedOnObjectThrown = thing;
        return !targetListToTrackActive;
    }

    bool meetWhatItTouches()
    {
        checkSurfacesDetectedRaycast(weapon.capsuleCastRadius, main: true);
        if (hits.Length == 0) return false;
        Log.WriteIf(showDebugPrint, $"{hits.Length} {hits[0].Name}");
        if (hits[0].SceneObject == character)
            Log.WriteIf(showDebugPrint, "player found, selecting another collider -------------------------------------------------");

        SceneObject reached = null;
        foreach (var hit in hits)
        {
            if (!canMeet(hit)) continue;
            if (!weapon.ignoreRigidbodiesOnThrowWeapon) return reach(hit.SceneObject);
            if (passesThrough(hit)) hitInPassing(hit.SceneObject);
            else reached = hit.SceneObject;
        }
        return reached && reach(reached);
    }

    void hitInPassing(SceneObject thing)
    {
        if (detectedObjectsOnThrow.Contains(thing)) return;
        detectedObjectsOnThrow.Add(thing);
        trigger.checkObjectDetected(thing, isTrigger: false);
        if (weapon.pushCharactersDetectedOnIgnoreRigidbodiesOnThrowWeapon)
            push(thing, weapon.pushCharactersDetectedOnIgnoreRigidbodiesOnThrowWeaponMessageNameToSend, throwDirection,
                weapon.pushCharactersDetectedOnIgnoreRigidbodiesOnThrowWeaponMultiplier);
    }

    static void push(SceneObject thing, string message, Vector3 direction, float multiplier) =>
        thing.SendMessage(message, direction * Maths.Clamp(multiplier, 0, strongestPush));

    /// <summary>For marked targets, and for whatever is in the weapon's way back.</summary>
    void hitAndPushAside(SceneObject thing, Vector3 direction)
    {
        trigger.checkObjectDetected(thing, isTrigger: false);
        if (!weapon.pushCharactersDetectedOnIgnoreRigidbodiesOnReturnWeapon) return;
        var multiplier = weapon.pushCharactersDetectedOnIgnoreRigidbodiesOnReturnWeaponMultiplier;
        trigger.setCustomForceDirection(direction);
        trigger.setCustomForceAmount(multiplier);
        push(thing, weapon.pushCharactersDetectedOnIgnoreRigidbodiesOnReturnWeaponMessageNameToSend, direction, multiplier);
    }

    bool arriveQuickly()
    {
        if (!surfaceToQuicklyTeleportLocated || !hitToQuicklyTeleport.Collider) return false;
        var isNear = Vector3.Distance(weapon.Transform.Position, hitToQuicklyTeleport.Point) < quickThrowStop;
        if (!isNear && Time.Now < lastTimeObjectThrown + timeToReachSurfaceOnQuickTeleport) return false;

        weaponBody.Velocity = Vector3.Zero;
        weaponBody.IsKinematic = true;
        surfaceDetecetedOnObjectThrown = hitToQuicklyTeleport.Collider.SceneObject;
        return true;
    }

    /// <summary>
    /// Looks a little ahead. If the flight ends there, the weapon is moved up to what it hits, or it would stick in the air before it.
    /// </summary>
    bool closeInOnWhatIsAhead()
    {
        if (!castAhead(lookAheadToHit, throwObjectsLayerToCheck, out var hit) || passesThrough(hit.Collider)) return false;
        if (!reach(hit.Collider.SceneObject)) return false;
        weapon.Transform.Position += heading * MathF.Max(0, hit.Distance - weapon.capsuleCastRadius);
        return true;
    }

    /// <summary>True when it has got to the marked target, or that is gone.</summary>
    bool homeIn(bool alreadyOver)
    {
        if (!objectToFollow) return targetListToTrackActive;
        if (!weaponBody.IsKinematic) weaponBody.Velocity = heading * weapon.followObjectOnThrowMeleeWeaponSpeed;
        if (alreadyOver || !targetListToTrackActive) return false;

        var target = currentObjectToFollowFromHoldThrowWeapon.SceneObject;
        if (trigger.lastSurfaceDetected == target || detectedObjectsOnThrow.Contains(target)) return true;
        var isThere = castAhead(lookAheadToHit, weapon.layerToLocateObjectsToTrack, out var hit) && hit.Collider.SceneObject == target ||
            Vector3.Distance(weapon.Transform.Position, objectToFollow.Position) < closeEnoughToTarget;
        if (isThere) hitAndPushAside(target, heading);
        return isThere;
    }

    /// <summary>True when the weapon has cut to pieces what it has reached: it flies on.</summary>
    bool cutThrough()
    {
        if (!surfaceDetecetedOnObjectThrown || !weapon.useCutOnThrowObject || !mainSliceSystem) return false;
        Log.WriteIf(showDebugPrint, "activating cut on throw weapon on surface reached ");
        weapon.cutWith(mainSliceSystem);
        if (!mainSliceSystem.anyObjectDetectedOnLastSlice()) return false;

        surfaceDetecetedOnObjectThrown = null;
        surfaceNotFound = true;
        return true;
    }
}
