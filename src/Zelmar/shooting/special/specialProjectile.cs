/*
 * Gives projectiles with their own contact logic the shared steps of a hit. spendOn comes first:
 * it filters the contact, marks the projectile as used and sets objectToDamage, on which
 * hangOnWhatWasHit and strike rely. flyOn takes the spending back, so that the projectile can meet
 * another target.
 */
namespace Zelmar;

/// <summary>A projectile that decides by itself what a contact means. Its shooter sets "projectileWithAbility".</summary>
public abstract class specialProjectile : projectileSystem
{
    /// <summary>
    /// Bound by name: a subclass whose method is called anything else loses the link, and the build
    /// does not notice.
    /// </summary>
    protected specialProjectile() => abilityFunctionName = "checkObjectDetected";

    protected projectileInfo shot => currentProjectileInfo;

    protected void playImpactSound()
    {
        if (shot.impactAudioElement is not { } sound) return;
        sound.audioSource = GetComponent<AudioSource>(); // the element is the weapon's, and last rang on another projectile
        AudioPlayer.PlayOneShot(sound, SceneObject, 1);
    }

    /// <summary>False for a contact that does not count.</summary>
    protected bool spendOn(Collider col)
    {
        if (!canActivateEffect(col)) return false;
        playImpactSound();
        projectileUsed = true;
        objectToDamage = col.SceneObject;
        return true;
    }

    protected void hangOnWhatWasHit()
    {
        // A limb belongs to a whole, so that is tried first; a static wall has no Body and gives
        // no parent.
        var whole = applyDamage.getCharacterOrVehicle(objectToDamage);
        if (whole) Transform.SetParent(whole.Transform);
        else if (objectToDamage.GetComponent<Body>()) Transform.SetParent(objectToDamage.Transform);
    }

    protected void flyOn(Vector3 velocity)
    {
        // Kinematic goes off first, as a kinematic body does not take a velocity.
        setKinematicState(false);
        mainRigidbody.Velocity = velocity;
        projectileUsed = false;
    }

    /// <summary>Damage or death, and the push.</summary>
    protected void strike(bool kills)
    {
        var (info, thing, forward) = (shot, objectToDamage, Transform.Forward);
        if (kills)
            applyDamage.killCharacter(SceneObject, thing, -forward, Transform.Position, info.owner, damageConstant: false);
        else
            applyDamage.checkHealth(SceneObject, thing, info.projectileDamage, -forward, Transform.Position, info.owner,
                damageConstant: false, searchClosestWeakSpot: true, info.ignoreShield, ignoreDamageInScreen: false,
                info.canActivateReactionSystemTemporally, info.damageReactionID, info.damageTypeID);

        var body = applyDamage.bodyToPush(thing, info.applyImpactForceToVehicles);
        // Scaled by mass, so under an impulse light and heavy bodies gain the same speed: 5 on 80
        // kg is 400, or 5 m/s.
        if (body) body.AddForce(forward * info.impactForceApplied * body.Mass, info.forceMode);
    }
}
