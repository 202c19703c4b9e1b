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
    public List<SceneObject> elementsToAbsorve = new();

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
            other.dropBlackHoleObjects();
            SceneObject.Destroy(other.SceneObject);
        }
        setUseGravityState(true);
        stopBlackHole();
        if (GetComponent<SphereCollider>() is var ball && ball) ball.Radius *= 5;
        if (mainTrailRenderer) (mainTrailRenderer.StartWidth, mainTrailRenderer.EndWidth, mainTrailRenderer.Length) = (4, 3, 2);
    }

    public void stopBlackHole() => (stopBullet, lastTimeProjectileFired) = (true, Time.Now);

    public void checkObjectDetected(Collider col)
    {
        if (spendOn(col) && stopBullet && !col.GetComponent<Body>()) setKinematicState(true);
    }

    bool hasPassed(float seconds) => Time.Now > lastTimeBlackHoleActive + seconds;

    protected override void OnFrame()
    {
        if (!abilityActivated) return;
        if (stopBullet && Time.Now > lastTimeProjectileFired + stopBulletTimer)
        {
            setKinematicState(true);
            setUseGravityState(false);
            (stopBullet, blackHoleActivated, lastTimeBlackHoleActive) = (false, true, Time.Now);
        }
        if (!blackHoleActivated) return;

        if (hasPassed(timeToOpenBlackHoleAfterShoot) && !objectsStored) collect();
        showEffects();
        if (hasPassed(timeToCloseBlackHole) && !blackHoleCloseActivated) close();
        if (hasPassed(blackHoleDuration)) SceneObject.Destroy(SceneObject);
    }

    void collect()
    {
        var colliders = Physics.OverlapSphere(Transform.Position, getObjectsRadius, shot.targetToDamageLayer);
        objectsStored = colliders.Length > 0;
        foreach (var collider in colliders)
        {
            var (part, whole) = (collider.SceneObject, applyDamage.getCharacterOrVehicle(collider.SceneObject));
            if (!whole && applyDamage.canApplyForce(part)) whole = part;
            if (!whole || elementsToAbsorve.Contains(whole) || !tagToLocate.Contains(whole.Tag)) continue;

            if (applyDamage.checkIfCharacterCanBePushedOnExplosions(whole))
                applyDamage.pushRagdoll(whole, (Transform.Position - whole.Transform.Position).Normalized);
            if (bodyOf(whole) is var body && body) body.IsKinematic = false;
            whole.SendMessage("pauseAI", true);
            elementsToAbsorve.Add(whole);
        }
    }

    /// <summary>A limp character is moved by its hips.</summary>
    static Body bodyOf(SceneObject thing)
    {
        if (!thing) return null;
        var hips = applyDamage.isRagdollActive(thing) ? applyDamage.getCharacterRootMotionTransform(thing) : null;
        return (hips ? hips : thing.Transform).GetComponent<Body>();
    }

    protected override void OnPhysicsStep()
    {
        base.OnPhysicsStep();
        if (!objectsStored || blackHoleCloseActivated) return;
        var canDamage = Time.Now > lastTimeDamage + damageRate;
        if (canDamage) lastTimeDamage = Time.Now;

        foreach (var thing in elementsToAbsorve)
        {
            var body = bodyOf(thing);
            if (!body) continue;
            var way = Transform.Position - body.Position;
            if (way.Length() < minDistanceToStopAttraction) (body.Velocity, body.UseGravity) = (Vector3.Zero, false);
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
        SceneObject.Destroy(effect, seconds);
        return effect;
    }

    void close()
    {
        blackHoleCloseActivated = true;
        foreach (var thing in elementsToAbsorve)
        {
            var body = bodyOf(thing);
            if (!body) continue;
            release(thing, body, shot.explosionForce * body.Mass);
            hurt(thing, body, shot.projectileDamage * lastBlowMultiplier, damageConstant: false);
        }
        elementsToAbsorve.Clear();
    }

    public void dropBlackHoleObjects()
    {
        foreach (var thing in elementsToAbsorve)
            if (bodyOf(thing) is var body && body) release(thing, body, shot.explosionForce);
        elementsToAbsorve.Clear();
        if (opening) opening.SetActive(false);
    }

    void release(SceneObject thing, Body body, float force)
    {
        body.UseGravity = true;
        body.AddExplosionForce(force, Transform.Position, shot.explosionRadius, throwLift, shot.forceMode);
        thing.SendMessage("pauseAI", false);
    }

    public override void resetProjectile()
    {
        base.resetProjectile();
        abilityActivated = stopBullet = blackHoleActivated = blackHoleCloseActivated = objectsStored = false;
        openingBlackHoleParticlesCreated = closingBlackHoleParticlesCreated = openParticlesActivated = false;
        elementsToAbsorve.Clear();
    }
}
