/*
 * Runs a timed black hole: activateProjectileAbility starts the flight clock, and OnFrame then
 * moves through the stages of stopping, collecting, showing effects, closing and destroying
 * itself. The stage flags make a finished stage stay finished. Between collecting and closing,
 * OnPhysicsStep pulls and hurts what was collected. Closing, or a newer black hole taking over,
 * throws the collected things outward and gives them back their gravity and AI.
 */
namespace Zelmar;

/// <summary>Stops after a moment of flight, draws in what is around it, and throws it all out again. There is only ever one.</summary>
public class blackHoleProjectile : specialProjectile
{
    const float throwLift = 3, lastBlowMultiplier = 10;

    public float getObjectsRadius = 40;
    public float blackHoleAttractionForce = 150;
    public float minDistanceToStopAttraction = 4;
    public float damageRate = 0.5f;
    public List<string> tagToLocate = new();
    public SceneObject openingBlackHoleParticles, closingBlackHoleParticles;

    /// <summary>Seconds of flight. The other times count from its end.</summary>
    public float stopBulletTimer = 1;
    public float timeToOpenBlackHoleAfterShoot = 0.5f;
    public float timeToActivateOpenParticles = 3.5f;
    public float timeToActivateCloseParticles = 4;
    public float timeToCloseBlackHole = 0.5f;
    public float blackHoleDuration = 10;
    public float timeToDestroyParticles = 10;

    public bool abilityActivated, stopBullet, blackHoleActivated, blackHoleCloseActivated, objectsStored;
    /// <summary>
    /// Shares its index with rigidbodiesToAbsorve: entry i of both lists is the same thing, so add
    /// to them and clear them only together.
    /// </summary>
    public List<SceneObject> elementsToAbsorve = new();
    /// <summary>What each of them is pulled by, if by anything.</summary>
    public List<Body> rigidbodiesToAbsorve = new();

    /// <summary>
    /// Kept after creation because showEffects switches it on later, and off again when the closing
    /// effect starts.
    /// </summary>
    SceneObject opening;
    bool openingBlackHoleParticlesCreated, closingBlackHoleParticlesCreated, openParticlesActivated;
    float lastTimeDamage, lastTimeProjectileFired, lastTimeBlackHoleActive;

    public blackHoleProjectile() => abilityFunctionNameAtStart = nameof(activateProjectileAbility);

    public void activateProjectileAbility()
    {
        abilityActivated = true;
        foreach (var other in SceneObject.FindComponents<blackHoleProjectile>())
        {
            if (other == this) continue;
            // Must come before the destroy, or the things held by the older hole would be left
            // with gravity off and their AI paused.
            other.dropBlackHoleObjects();
            SceneObject.Destroy(other.SceneObject);
        }
        setUseGravityState(true);
        stopBlackHole();
        if (GetComponent<SphereCollider>() is var ball && ball) ball.Radius *= 5;
        if (mainTrailRenderer)
        {
            mainTrailRenderer.StartWidth = 4;
            mainTrailRenderer.EndWidth = 3;
            mainTrailRenderer.Length = 2;
        }
    }

    /// <summary>
    /// Does not stop the shot itself: it arms the countdown, and OnFrame freezes the body
    /// stopBulletTimer seconds later.
    /// </summary>
    public void stopBlackHole()
    {
        stopBullet = true;
        lastTimeProjectileFired = Time.Now;
    }

    protected override void OnTriggerEnter(Collider other) => checkObjectDetected(other);

    public void checkObjectDetected(Collider col)
    {
        // spendOn is called first, so it sees every contact, whatever the stage. Only during
        // flight does a collider without a Body of its own freeze the shot on the spot; the flight
        // clock runs on regardless.
        if (spendOn(col) && stopBullet && !col.GetComponent<Body>()) setKinematicState(true);
    }

    bool hasPassed(float seconds) => Time.Now > lastTimeBlackHoleActive + seconds;

    protected override void OnFrame()
    {
        if (!abilityActivated) return;
        // Clearing stopBullet makes this run once per flight. The moment stored here is the zero
        // point for hasPassed, so changing stopBulletTimer shifts all later stages with it.
        if (stopBullet && Time.Now > lastTimeProjectileFired + stopBulletTimer)
        {
            setKinematicState(true);
            setUseGravityState(false);
            stopBullet = false;
            blackHoleActivated = true;
            lastTimeBlackHoleActive = Time.Now;
        }
        if (!blackHoleActivated) return;

        if (hasPassed(timeToOpenBlackHoleAfterShoot) && !objectsStored) collect();
        showEffects();
        if (hasPassed(timeToCloseBlackHole) && !blackHoleCloseActivated) close();
        if (hasPassed(blackHoleDuration)) SceneObject.Destroy(SceneObject);
    }

    /// <summary>
    /// Fills the two lists with what may be pulled. If the sphere touches nothing, objectsStored
    /// stays false and OnFrame searches again in the next frame.
    /// </summary>
    void collect()
    {
        var colliders = Physics.OverlapSphere(Transform.Position, getObjectsRadius, shot.targetToDamageLayer);
        objectsStored = colliders.Length > 0;
        // A separate pass, ahead of the one below, because bodyOf asks whether a ragdoll is
        // active: a character made limp by this push is then pulled by its hips.
        foreach (var collider in colliders)
            if (applyDamage.checkIfCharacterCanBePushedOnExplosions(collider.SceneObject))
                applyDamage.pushRagdoll(collider.SceneObject, (Transform.Position - collider.Transform.Position).Normalized);

        foreach (var collider in colliders)
        {
            var (part, whole) = (collider.SceneObject, applyDamage.getCharacterOrVehicle(collider.SceneObject));
            if (!whole && applyDamage.canApplyForce(part)) whole = part;
            // The colliders of one character all lead to the same whole, and without the Contains
            // test it would be pulled and hurt once for each. An empty tagToLocate lets nothing
            // through.
            if (!whole || elementsToAbsorve.Contains(whole) || !tagToLocate.Contains(whole.Tag)) continue;

            var body = bodyOf(whole);
            // A kinematic body does not respond to forces, so it could be neither pulled nor
            // thrown.
            if (body) body.IsKinematic = false;
            whole.SendMessage("pauseAI", true);
            elementsToAbsorve.Add(whole);
            // Added even when there is no body, to keep the indexes of both lists in line; the
            // loops skip such entries.
            rigidbodiesToAbsorve.Add(body);
        }
    }

    /// <summary>A limp character is moved by its hips.</summary>
    static Body bodyOf(SceneObject thing)
    {
        var ragdoll = thing.GetComponent<ragdollActivator>();
        return ragdoll && ragdoll.isRagdollActive() ? ragdoll.getHipsRigidbody() : thing.GetComponent<Body>();
    }

    protected override void OnPhysicsStep()
    {
        base.OnPhysicsStep();
        if (!objectsStored || blackHoleCloseActivated) return;
        // One clock serves all held things, so they are hurt in the same physics step. With
        // damageRate 0.5 that is about twice a second.
        var canDamage = Time.Now > lastTimeDamage + damageRate;
        if (canDamage) lastTimeDamage = Time.Now;

        for (var i = 0; i < rigidbodiesToAbsorve.Count; i++)
        {
            var (thing, body) = (elementsToAbsorve[i], rigidbodiesToAbsorve[i]);
            // Either may have been destroyed since it was collected. The entry is skipped rather
            // than removed, which would shift the indexes.
            if (!thing || !body) continue;
            var way = Transform.Position - body.Position;
            // Near the centre a body is held still without gravity instead of being pulled, which
            // keeps it from shooting past. It still takes the regular damage.
            if (way.Length() < minDistanceToStopAttraction)
            {
                body.Velocity = Vector3.Zero;
                body.UseGravity = false;
            }
            else body.AddForce(way.Normalized * Transform.LocalScale * blackHoleAttractionForce * body.Mass, shot.forceMode);
            if (canDamage) hurt(thing, body, shot.projectileDamage, damageConstant: true);
        }
    }

    void hurt(SceneObject thing, Body body, float damage, bool damageConstant) =>
        applyDamage.checkHealth(SceneObject, thing, damage, -Transform.Forward, body.Position, shot.owner, damageConstant,
            searchClosestWeakSpot: false, shot.ignoreShield, ignoreDamageInScreen: false, canActivateReactionSystemTemporally: false,
            damageReactionID: -1, shot.damageTypeID);

    void showEffects()
    {
        // The flag is set even if there is no template and createParticles returns null, so
        // creation is not tried again in every frame.
        if (hasPassed(timeToOpenBlackHoleAfterShoot) && !openingBlackHoleParticlesCreated)
            (openingBlackHoleParticlesCreated, opening) = (true, createParticles(openingBlackHoleParticles, timeToDestroyParticles));
        if (hasPassed(timeToActivateOpenParticles) && !openParticlesActivated && opening)
            opening.SetActive(openParticlesActivated = true);
        if (!hasPassed(timeToActivateCloseParticles) || closingBlackHoleParticlesCreated) return;

        closingBlackHoleParticlesCreated = true;
        createParticles(closingBlackHoleParticles, timeToDestroyParticles);
        if (opening) opening.SetActive(false);
    }

    public SceneObject createParticles(SceneObject template, float seconds)
    {
        if (!template) return null;
        var effect = SceneObject.Instantiate(template, Transform.Position, Transform.Rotation);
        // The effect has its own lifetime and does not depend on the projectile. By default the
        // closing one starts about 4 seconds after the stop and lasts until about 14, outliving
        // the hole, which goes at 10.
        SceneObject.Destroy(effect, seconds);
        return effect;
    }

    void close()
    {
        // Ends the pull in OnPhysicsStep, which would otherwise work against the throw.
        blackHoleCloseActivated = true;
        for (var i = 0; i < rigidbodiesToAbsorve.Count; i++)
        {
            var (thing, body) = (elementsToAbsorve[i], rigidbodiesToAbsorve[i]);
            if (!thing || !body) continue;
            // Multiplying by mass cancels the division by mass in ForceMode.Force, so light and
            // heavy things are thrown alike: force 100 on mass 50 gives 5000 / 50 = 100 again.
            release(thing, body, shot.explosionForce * body.Mass);
            hurt(thing, body, shot.projectileDamage * lastBlowMultiplier, damageConstant: false);
        }
        forgetObjects();
    }

    /// <summary>
    /// Called by a newer black hole on this one before destroying it. Things are let go without the
    /// last blow, and the force is not scaled by mass, so heavy ones move less.
    /// </summary>
    public void dropBlackHoleObjects()
    {
        foreach (var (thing, body) in elementsToAbsorve.Zip(rigidbodiesToAbsorve))
            if (thing && body) release(thing, body, shot.explosionForce);
        forgetObjects();
        if (opening) opening.SetActive(false);
    }

    void release(SceneObject thing, Body body, float force)
    {
        // Undoes what the hold near the centre switched off. The dead are not sent the message
        // that wakes their AI.
        body.UseGravity = true;
        body.AddExplosionForce(force, Transform.Position, shot.explosionRadius, throwLift, ForceMode.Force);
        if (!applyDamage.checkIfDead(thing)) thing.SendMessage("pauseAI", false);
    }

    void forgetObjects()
    {
        elementsToAbsorve.Clear();
        rigidbodiesToAbsorve.Clear();
    }

    /// <summary>
    /// Needed when the projectile is used again: a stage flag left true would make the next flight
    /// skip that stage.
    /// </summary>
    public override void resetProjectile()
    {
        base.resetProjectile();
        abilityActivated = stopBullet = blackHoleActivated = blackHoleCloseActivated = objectsStored = false;
        openingBlackHoleParticlesCreated = closingBlackHoleParticlesCreated = openParticlesActivated = false;
        lastTimeDamage = lastTimeProjectileFired = lastTimeBlackHoleActive = 0;
        forgetObjects();
    }
}
