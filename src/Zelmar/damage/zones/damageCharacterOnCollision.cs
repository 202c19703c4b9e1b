/*
 * Answers an impact in a fixed order: remote events, force on the body it hit, push, damage.
 * Killing skips the push and takes all the health that is left. Without killing, the push and the
 * damage have a flag each, and neither needs the other.
 */
namespace Zelmar;

/// <summary>A wrecking ball, a falling load, a trap: kills, or hurts and knocks over, whatever it runs into.</summary>
public class damageCharacterOnCollision : collisionDamage
{
    public bool killCharacterOnCollision = true;
    public bool applyDamageWhenPushCharacter;
    public bool addForceToRigidbodies = true;
    public float forceAmountToRigidbodies = 1000;
    public bool useRemoteEventOnObjectsFound;

    /// <summary>So that it does nothing to those who run into it while it rests.</summary>
    public bool checkMinimumSpeedOnMainRigidbody;
    public float minimumSpeedOnMainRigidbody;
    public Body mainRigidbody;

    const float forceRadius = 100;

    protected override void OnCreate()
    {
        // A body set beforehand is kept. If none is found either, isTooSlow leaves out the test of
        // its own speed.
        if (!mainRigidbody) mainRigidbody = GetComponent<Body>();
    }

    /// <summary>
    /// Either test is enough to drop the hit. The impact speed is relative: somebody running at 6
    /// into a resting load passes a minimum of 5, but the load's own speed of 0 is below a
    /// minimumSpeedOnMainRigidbody of 1.
    /// </summary>
    protected override bool isTooSlow(float speed) => base.isTooSlow(speed) ||
        checkMinimumSpeedOnMainRigidbody && mainRigidbody && mainRigidbody.Velocity.Length() < minimumSpeedOnMainRigidbody;

    protected override void collide(float speed)
    {
        if (useRemoteEventOnObjectsFound) ZLM_Utils.activateRemoteEvents(remoteEventNameList, collisionObject);
        // canApplyForce has to come first, because the Body is then used without a null check.
        if (addForceToRigidbodies && applyDamage.canApplyForce(collisionObject))
            collisionObject.GetComponent<Body>().AddExplosionForce(forceAmountToRigidbodies, collisionObject.Transform.Position,
                forceRadius);

        if (!killCharacterOnCollision && pushCharacterOnCollision) pushAway(extraForceOnCollision);
        // Events, force and push are done by now, so a thing that only pushes ends here.
        if (!killCharacterOnCollision && !applyDamageWhenPushCharacter) return;

        // With 35 health left, killing deals 35 at any speed; otherwise damageAt decides by the
        // fixed value or the speed.
        var amount = killCharacterOnCollision ? applyDamage.getCurrentHealthAmount(collisionObject) : damageAt(speed);
        applyDamage.checkHealth(SceneObject, collisionObject, amount, Transform.Forward, currentContact.Point, SceneObject,
            damageConstant: false, searchClosestWeakSpot: true, ignoreShield, ignoreDamageInScreen: false,
            canActivateReactionSystemTemporally, damageReactionID, damageTypeID);
    }
}
