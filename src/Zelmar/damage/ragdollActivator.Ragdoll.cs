namespace Zelmar;

/// <summary>The body as loose limbs.</summary>
public partial class ragdollActivator
{
    /// <summary>What the body keeps of the character's speed.</summary>
    const float keptVelocity = 1 / 1.75f;
    /// <summary>A push further away than this is not felt.</summary>
    const float farthestPush = 100;

    const float settlingDelay = 1;
    const float settlingSpeed = 0.2f;
    /// <summary>
    /// Drag for a body that settles. It is weak enough to let a body fall that has lost its ground: gravity brings it to 9.81 / 30 m/s,
    /// which is more than the speed above.
    /// </summary>
    const float settlingDrag = 30;

    Vector3 damagePos;
    Vector3 damageDirection;
    Vector3 playerVelocity;
    bool pushAllBodyParts;
    bool forceRegularLayerState;
    bool previouslyRagdolled;
    bool settling;
    /// <summary>The body fell without gravity, and may never lie still.</summary>
    bool adrift;
    float lastTimeRagdolled;
    Transform ragdollExternalParent;
    /// <summary>The body's pose below its parent before the fall.</summary>
    (Vector3 position, Quaternion rotation)? placeOfBody;

    public void enableOrDisableRagdoll(bool value)
    {
        if (!value)
        {
            if (currentState == ragdollState.ragdolled) setTransitionToAnimation();
        }
        else if (currentState != ragdollState.ragdolled)
        {
            if (canBeRagdoll) setTransitionToRagdoll();
        }
        else if (sedateActive || playerState == healthState.dead)
        {
            foreach (var collider in currentColliders)
                if (collider) collider.SceneObject.Tag = tagForColliders;
        }
    }

    public void setTransitionToRagdoll()
    {
        if (currentCharacterBody.Parent) placeOfBody = (currentCharacterBody.LocalPosition, currentCharacterBody.LocalRotation);
        // taken out first, since the character's capsule and camera follow the hips from now on, and the body must not follow them in turn
        currentCharacterBody.SetParent(null);
        currentRootMotion.SetParent(null);
        currentCharacterBody.Rotation = yawOf(currentCharacterBody.Rotation);
        currentRootMotion.SetParent(skeleton);
        setKinematic(false);
        if (mainAnimator) mainAnimator.Enabled = false;
        currentState = ragdollState.ragdolled;
        previouslyRagdolled = true;
        findFloor();
        keepSpeedOfFloor();

        setCharacterAwake(false);
        if (playerControllerManager) playerControllerManager.deactivateStrafeMode();
        tellDeath(true, followHips: true);

        if (mainCollider) mainCollider.Enabled = false;
        if (healthManager) healthManager.setSliderVisibleState(false);
        lastTimeRagdolled = Time.Now;
    }

    /// <summary>Keeps only the turn about the world's vertical, even for somebody who stood on a ceiling.</summary>
    static Quaternion yawOf(Quaternion rotation) =>
        Maths.LookRotation(Maths.Level(Vector3.Transform(Vector3.Forward, rotation), Vector3.UnitY));

    public void enableOrDisableRagdollPhysics(bool state) => setKinematic(!state);

    /// <summary>
    /// True: the limbs are carried by the animation. False: they fall, with the speed the character had and the push it got.
    /// </summary>
    public void setKinematic(bool state)
    {
        var closestPart = state ? null : searchClosestBodyPart();
        var floating = adrift = !state && playerControllerManager && playerControllerManager.zeroGravityModeOn;
        // without gravity, a body that nobody has hit drifts away from the viewer
        if (floating && mainCameraTransform && Maths.Angle(-Transform.Forward, damageDirection) < 0.1f)
            damageDirection = mainCameraTransform.Forward;
        var bodies = currentBodies;
        var colliders = currentColliders;

        for (var i = 0; i < colliders.Count; i++)
        {
            var (collider, body) = (colliders[i], i < bodies.Count ? bodies[i] : null);
            if (!body)
            {
                if (collider && mainCollider) Physics.IgnoreCollision(mainCollider, collider);
                continue;
            }

            body.IsKinematic = state;
            if (collider)
            {
                collider.Enabled = !state;
                markCollider(collider, state);
            }
            if (state) continue;

            if (floating && gravityManager) gravityManager.addObjectToCurrentZeroGravityRoomSystem(body.SceneObject);
            if (floating || overrideNotUseGraviytOnRagdollActive) body.UseGravity = false;
            else if (overrideUseGraviytOnRagdollActive) body.UseGravity = true;

            if (applyForceOnRagdollActive && (playerState != healthState.alive || pushAllBodyParts || body == closestPart))
                body.Velocity = startVelocity(body == closestPart);
        }

        pushAllBodyParts = false;
        forceRegularLayerState = false;
    }

    void markCollider(Collider collider, bool animated)
    {
        if (!usedByAI) collider.SceneObject.Layer = animated || forceRegularLayerState ? Layers.Default : Layers.IgnoreRaycast;
        else if (playerState != healthState.fallen) collider.SceneObject.Tag = animated ? "Untagged" : tagForColliders;
    }

    Vector3 startVelocity(bool wasHit)
    {
        var push = damageDirection * extraForceOnRagdoll;
        if (pushAllBodyParts) return push * 0.5f;
        if (!wasHit || push == Vector3.Zero) return playerVelocity * keptVelocity;
        // a hit without a direction pushes away from the viewer
        return float.IsFinite(push.LengthSquared()) ? push : mainCameraTransform ? mainCameraTransform.Forward : Vector3.Zero;
    }

    void followRagdoll()
    {
        carryCharacterTo(currentRootMotion.Position);
        if (!currentHipsRigidbody) return;

        var velocity = currentHipsRigidbody.Velocity;
        if (maxRagdollVelocity > 0 && velocity.Y < -maxRagdollVelocity)
            currentHipsRigidbody.Velocity = velocity with { Y = -maxRagdollVelocity };
        setSettling(Time.Now > lastTimeRagdolled + settlingDelay && isAlmostStill());
        if (settling && (sedateActive || playerState == healthState.dead) && lastTimeTippedOver < lastTimeRagdolled) tipOver();
    }

    protected override void OnPhysicsStep()
    {
        if (currentState != ragdollState.ragdolled || !currentHipsRigidbody) return;
        keepOnPlane();
        rollAbout();
    }

    /// <summary>
    /// In a side view the body is pulled back to the plane in which he walks. Getting up there later, he might land in a crate that he has
    /// rolled past.
    /// </summary>
    void keepOnPlane()
    {
        const float pull = 8, fastest = 4;
        if (!playerControllerManager || currentHipsRigidbody.IsKinematic) return;
        var way = playerControllerManager.on2_5dPlane(currentRootMotion.Position) - currentRootMotion.Position;
        if (way == Vector3.Zero) return;
        currentHipsRigidbody.Velocity = Maths.ProjectOnPlane(currentHipsRigidbody.Velocity, way.Normalized) +
            Maths.ClampLength(way * pull, fastest);
    }

    /// <summary>Lets the player push the ragdoll about with the stick, where that is allowed.</summary>
    void rollAbout()
    {
        if (!canMoveCharacterOnRagdollState || !playerInput || !mainCameraTransform) return;
        playerInput.ignorePlayerIsDeadOnCameraAxis = true;
        var axes = playerInput.getRealMovementAxisInputAnyType();
        var force = mainCameraTransform.Forward * axes.Y + mainCameraTransform.Right * axes.X;
        currentHipsRigidbody.AddForce(force * moveCharacterOnRagdollStateForceAmount, moveCharacterOnRagdollStateForceMode);
    }

    /// <summary>
    /// Brings the character's own object to the ragdoll. That object has no ground to stand on meanwhile, and without the halt it would
    /// fall ever faster.
    /// </summary>
    void carryCharacterTo(Vector3 place)
    {
        Transform.Position = place;
        if (mainRigidbody) mainRigidbody.Velocity = Vector3.Zero;
    }

    bool isAlmostStill()
    {
        foreach (var body in currentBodies)
            if (body && body.Velocity.LengthSquared() > settlingSpeed * settlingSpeed) return false;
        return true;
    }

    float lastTimeTippedOver = float.NegativeInfinity;

    /// <summary>A limp body sinks straight down, and may come to rest squatting, or on hands and knees. One push tips it over.</summary>
    void tipOver()
    {
        const float tallestLying = 0.42f, speedPerMetre = 2.5f;
        lastTimeTippedOver = Time.Now;
        var limbs = currentBodies.FindAll(static body => body && !body.IsKinematic);
        if (limbs.Count == 0) return;
        var lowest = limbs.Min(heightOf);
        if (limbs.Max(heightOf) - lowest < tallestLying) return;
        foreach (var limb in limbs) limb.Velocity = Transform.Right * (heightOf(limb) - lowest) * speedPerMetre;

        float heightOf(Body limb) => Vector3.Dot(limb.Position, Transform.Up);
    }

    /// <summary>Moves the body as a whole; its limbs go on swinging.</summary>
    internal void carryRagdoll(Vector3 velocity)
    {
        if (!currentHipsRigidbody) return;
        var change = velocity - currentHipsRigidbody.Velocity;
        foreach (var limb in currentBodies)
            if (limb && !limb.IsKinematic) limb.Velocity += change;
    }

    /// <summary>A body that only rocks on its back any more is helped to lie still.</summary>
    void setSettling(bool state)
    {
        if (settling == state) return;
        settling = state;
        foreach (var body in currentBodies)
        {
            if (!body) continue;
            body.Drag += state ? settlingDrag : -settlingDrag;
            body.AngularDrag += state ? settlingDrag : -settlingDrag;
        }
    }

    // ---- what others do with the limbs

    public bool isRagdollActive() => currentState == ragdollState.ragdolled;
    public List<Collider> getBodyColliderList() => currentColliders;
    public List<Body> getBodyRigidbodyList() => currentBodies;
    public List<bodyPart> getBodyPartsList() => currentBodyParts;
    /// <summary>The bones of the character's own body, whichever it wears.</summary>
    public List<Transform> getBodyPartsTransformList() => bodyParts.ConvertAll(part => part.transform);
    public Transform getRootMotion() => currentRootMotion;
    public Body getHipsRigidbody() => currentHipsRigidbody;

    /// <summary>The limb nearest to where the damage came in.</summary>
    public Body searchClosestBodyPart()
    {
        var (closest, distance) = (default(Body), farthestPush);
        foreach (var body in currentBodies)
        {
            if (!body) continue;
            var d = Vector3.Distance(body.Position, damagePos);
            if (d < distance)
            {
                closest = body;
                distance = d;
            }
        }
        return closest;
    }

    public void enableOrDisableRagdollGravityState(bool state)
    {
        foreach (var body in currentBodies)
            if (body) body.UseGravity = state;
    }

    public void setVelocityToRagdollInDirection(Vector3 forceDirection)
    {
        foreach (var body in currentBodies)
            if (body) body.Velocity = forceDirection;
    }

    public void ignoreCollisionWithBodyColliderList(List<Collider> colliderList)
    {
        foreach (var own in currentColliders)
            foreach (var other in colliderList)
                if (own && other) Physics.IgnoreCollision(own, other);
    }

    /// <summary>A spear or a vehicle holds the hips.</summary>
    public void setRagdollOnExternalParent(Transform newParent) => ragdollExternalParent = newParent;

    // ---- pushes

    public void pushCharacter(Vector3 direction)
    {
        if (!currentHipsRigidbody) return;
        damagePos = currentHipsRigidbody.Position;
        damageDirection = direction;
        damageToFall();
    }

    public void pushFullCharacter(Vector3 direction)
    {
        pushAllBodyParts = true;
        pushCharacter(direction);
        pushAllBodyParts = false;
    }

    public void pushCharacterOnLastVelocity(float speedMultiplier)
    {
        if (mainRigidbody) pushFullCharacter(mainRigidbody.Velocity * speedMultiplier);
    }

    public void pushCharacterWithoutForce()
    {
        applyForceOnRagdollActive = false;
        damageToFall();
        applyForceOnRagdollActive = true;
    }

    /// <summary>Gets up after that many seconds of lying still.</summary>
    public void pushCharacterWithoutForceXAmountOfTime(float newValue)
    {
        customGetUpTime = newValue;
        usedCustomGetUpTimeActive = true;
        pushCharacterWithoutForce();
    }

    public void pushCharacterWithoutForceAfterDeath()
    {
        applyForceOnRagdollActive = false;
        enableOrDisableRagdoll(true);
        applyForceOnRagdollActive = true;
    }

    public void pushHipsRigidobdy(Vector3 direction)
    {
        if (currentState == ragdollState.ragdolled && currentHipsRigidbody)
            currentHipsRigidbody.AddForce(direction * currentHipsRigidbody.Mass, ForceMode.Impulse);
    }

    // ---- hitting things

    float lastTimeDamageOnImpact;

    public void setImpactReceivedInfo(Vector3 impactVelocity, Collider impactCollider)
    {
        if (!ragdollCanReceiveDamageOnImpact || currentState != ragdollState.ragdolled || currentColliders.Contains(impactCollider)) return;
        if (Time.Now <= lastTimeRagdolled + minTimeToReceiveDamageOnImpact ||
            Time.Now <= lastTimeDamageOnImpact + minTimToReceiveImpactDamageAgain) return;

        var speed = impactVelocity.Length();
        if (speed <= minVelocityToReceiveDamageOnImpact) return;
        lastTimeDamageOnImpact = Time.Now;
        if (healthManager) healthManager.takeConstantDamage(speed * receiveDamageOnImpactMultiplier);
    }

    // ---- asleep

    Routine sedateCoroutine;
    bool sedateUntilReceiveDamageState;
    float currentSedateDuration;
    float lastTimeSedated;

    public void sedateCharacter(float sedateDelay, bool sedateUntilReceiveDamage, float sedateDuration)
    {
        StopRoutine(sedateCoroutine);
        sedateCoroutine = StartRoutine(fallAsleep(sedateDelay, sedateUntilReceiveDamage, sedateDuration));
    }

    IEnumerator fallAsleep(float delay, bool untilReceiveDamage, float duration)
    {
        if (!sedateActive) yield return Wait.Seconds(delay);

        sedateUntilReceiveDamageState = untilReceiveDamage;
        currentSedateDuration = duration;
        lastTimeSedated = Time.Now;
        sedateActive = true;
        damageToFall();
        if (healthManager) healthManager.setSedateState(true);
    }

    public void stopSedateStateCoroutine()
    {
        StopRoutine(sedateCoroutine);
        sedateActive = false;
        sedateUntilReceiveDamageState = false;
        if (healthManager) healthManager.setSedateState(false);
    }
}
