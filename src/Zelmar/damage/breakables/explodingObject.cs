/*
 * Holds the explosion settings that breakable things share and hands them to
 * applyDamage.setExplosion in one place. explode takes what differs from caller to caller, such as
 * centre, radius and owner, and adds the rest from the fields. fusedObject builds on it for things
 * that go off where they stand, with a fuse, a sound and a way to throw single pieces. The
 * subclasses decide when to go off.
 */
namespace Zelmar;

/// <summary>A thing that can take its surroundings along when it goes. <see cref="applyDamage.setExplosion"/> reads the settings.</summary>
public abstract class explodingObject : breakingObject
{
    public float explosionDamage;
    public bool killObjectsInRadius;
    public bool ignoreShield;
    public int damageTypeID = -1;

    public float explosionForce;
    public bool applyExplosionForceToVehicles = true;
    public float explosionForceToVehiclesMultiplier = 0.2f;

    public bool userLayerMask;
    public LayerMask layer;
    public bool useRemoteEventOnObjectsFound;

    public bool damageTargetOverTime;
    public float damageOverTimeDelay, damageOverTimeDuration, damageOverTimeAmount, damageOverTimeRate;
    public bool damageOverTimeToDeath;
    public bool removeDamageOverTimeState;

    /// <summary>
    /// The owner must not be null, because its Transform is read here; callers put in their own
    /// object when none is set. The exploding thing is passed separately, as the owner may be
    /// someone else.
    /// </summary>
    protected void explode(Vector3 centre, float radius, SceneObject owner, bool canDamageOwner, bool pushCharacters, ForceMode mode,
        string remoteEventName) =>
        applyDamage.setExplosion(centre, radius, userLayerMask, layer, owner, canDamageOwner, SceneObject, killObjectsInRadius,
            isExplosive: true, isImplosive: false, explosionDamage, pushCharacters, applyExplosionForceToVehicles,
            explosionForceToVehiclesMultiplier, explosionForce, mode, checkObjectsInsideExplosionOwner: true, owner.Transform, ignoreShield,
            useRemoteEventOnObjectsFound, remoteEventName, damageTypeID, damageTargetOverTime, damageOverTimeDelay, damageOverTimeDuration,
            damageOverTimeAmount, damageOverTimeRate, damageOverTimeToDeath, removeDamageOverTimeState);
}

/// <summary>A thing that goes off where it stands, at once or after a fuse.</summary>
public abstract class fusedObject : explodingObject
{
    public float damageRadius;
    public bool pushCharacters = true;
    public ForceMode explosionForceMode;
    public string remoteEventName = "";
    public float explosionDelay;

    public bool breakInPieces;
    public SceneObject explosionParticles;
    public AudioClip explosionSound;
    public AudioElement explosionAudioElement = new();

    /// <summary>
    /// The field belongs to the base class, so fused things get their different default here.
    /// </summary>
    protected fusedObject() => explosionForce = 300;

    protected override void OnStart()
    {
        base.OnStart();
        explosionAudioElement.takeOver(explosionSound, null);
    }

    public void setExplosionValues(float force, float radius)
    {
        // Both values are read at the moment of the explosion, so a call after it changes nothing
        // about that blast.
        explosionForce = force;
        damageRadius = radius;
    }

    protected void explodeHere(SceneObject owner, bool canDamageOwner) =>
        explode(Transform.Position, damageRadius, owner, canDamageOwner, pushCharacters, explosionForceMode, remoteEventName);

    protected void afterFuse(Action goOff)
    {
        // A delay of 0 or less runs the action inside this call. After a real delay the thing may
        // already have gone off, so the action must check that itself, as explodeBarrel and
        // activateBreakObject do.
        if (explosionDelay > 0) CallLater(explosionDelay, goOff);
        else goOff();
    }

    /// <summary>Away from the piece's own origin, and upwards.</summary>
    protected static void fling(MeshRenderer piece, float force, float radius, ForceMode mode) =>
        loosen(piece).AddExplosionForce(force, piece.Transform.Position, radius, upwards: 1, mode);
}
