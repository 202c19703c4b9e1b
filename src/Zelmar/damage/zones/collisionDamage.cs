/*
 * Filters impacts and leaves the reaction to collide in its subclasses. OnContactEnter measures
 * the speed, drops the hit if damage is off or the speed too low, stores the contact and the
 * object hit, and only then calls collide. The next accepted hit overwrites both fields, so
 * pushAway, which reads them, belongs inside collide.
 */
namespace Zelmar;

/// <summary>What all things have in common that do damage by running into something.</summary>
public abstract class collisionDamage : Component
{
    public bool damageEnabled = true;
    public bool useMinimumCollisionSpeed;
    public float minimumCollisionSpeed;

    public bool pushCharacterOnCollision;
    public float extraForceOnCollision;

    /// <summary>Times the speed of the impact, unless the damage is fixed.</summary>
    public float damageMultiplier = 1;
    public bool applyFixedDamageValue;
    public float fixedDamageValue;
    public bool ignoreShield;
    public int damageTypeID = -1;
    public bool canActivateReactionSystemTemporally;
    public int damageReactionID = -1;

    /// <summary>Called on what it hits.</summary>
    public List<string> remoteEventNameList = new();

    protected ContactPoint currentContact;
    protected SceneObject collisionObject;

    public void setDamageEnabledState(bool state) => damageEnabled = state;
    public void enableDamage() => setDamageEnabledState(true);
    public void disableDamage() => setDamageEnabledState(false);

    protected override void OnContactEnter(Contact contact)
    {
        var speed = contact.RelativeVelocity.Length();
        if (!damageEnabled || useMinimumCollisionSpeed && isTooSlow(speed)) return;
        // A contact without points gets this object's position instead, so that currentContact
        // always belongs to the current hit.
        currentContact = contact.Points.Count > 0 ? contact.Points[0] : new(Transform.Position, Vector3.Up);
        collisionObject = contact.SceneObject;
        collide(speed);
    }

    /// <summary>
    /// Asked only while useMinimumCollisionSpeed is on. A speed equal to the minimum is enough.
    /// </summary>
    protected virtual bool isTooSlow(float speed) => speed < minimumCollisionSpeed;
    protected abstract void collide(float speed);

    protected float damageAt(float speed) => applyFixedDamageValue ? fixedDamageValue : speed * damageMultiplier;

    /// <summary>
    /// Pushes from this object's position towards the contact point. Only the direction is taken
    /// from the distance; the strength is extraForce, or 1 when that is 0 or less.
    /// </summary>
    protected void pushAway(float extraForce) =>
        applyDamage.pushCharacter(collisionObject,
            (currentContact.Point - Transform.Position).Normalized * (extraForce > 0 ? extraForce : 1));
}
