/*
 * Turns a collision that the base class has let through into damage for the other object, for its
 * own healthManagement, or for both. collide calls the events first, then hurts the other, then
 * itself. Both steps read currentContact and collisionObject, which the base sets just before
 * collide.
 */
namespace Zelmar;

/// <summary>A thing with health that suffers when it hits something, and may hurt that too. The plain settings are for itself.</summary>
public class checkCollisionToApplyDamage : collisionDamage
{
    public bool killObjectOnCollision;
    public bool applyDamageOnObject;
    public healthManagement mainHealthManagement;

    // ---- for what it hits
    public bool killDetectedObject;
    public bool applyDamageOnDetectedObject;
    public bool pushCharacterDetected;
    public float extraForceOnObjectDetected;
    public bool ignoreShieldOnObjectDetected;
    public int damageTypeIDOnObjectDetected = -1;
    public bool canActivateReactionSystemTemporallyOnObjectDetected;
    public int damageReactionIDOnObjectDetected = -1;
    public float damageMultiplierOnObjectDetected = 1;
    public bool applyFixedDamageValueOnObjectDetected;
    public float fixedDamageValueOnObjectDetected;

    public bool useRemoteEventOnCollision;
    public bool useEventOnCollision;
    public EventList eventOnCollision = new();

    protected override void collide(float speed)
    {
        if (useRemoteEventOnCollision) ZLM_Utils.activateRemoteEvents(remoteEventNameList, collisionObject);
        if (useEventOnCollision) eventOnCollision.Invoke();
        // Either flag is enough to start a side's damage; when both are set, killing wins inside
        // the method.
        if (killDetectedObject || applyDamageOnDetectedObject) hurtOther(speed);
        if (killObjectOnCollision || applyDamageOnObject) hurtItself(speed);
    }

    void hurtOther(float speed)
    {
        if (!killDetectedObject && pushCharacterDetected) pushAway(extraForceOnObjectDetected);
        // Three cases in order: killing takes all the health the other has left, a fixed value
        // ignores the speed, and otherwise a speed of 12 with a multiplier of 0.5 gives 6.
        var amount = killDetectedObject ? applyDamage.getCurrentHealthAmount(collisionObject)
            : applyFixedDamageValueOnObjectDetected ? fixedDamageValueOnObjectDetected : speed * damageMultiplierOnObjectDetected;
        applyDamage.checkHealth(SceneObject, collisionObject, amount, Transform.Forward, currentContact.Point, SceneObject,
            damageConstant: false, searchClosestWeakSpot: true, ignoreShieldOnObjectDetected, ignoreDamageInScreen: false,
            canActivateReactionSystemTemporallyOnObjectDetected, damageReactionIDOnObjectDetected, damageTypeIDOnObjectDetected);
    }

    void hurtItself(float speed)
    {
        // Looked up at the first need and then kept. Without one the collision does this object no
        // harm, and the next hit looks again.
        if (!mainHealthManagement) mainHealthManagement = GetComponent<healthManagement>();
        if (!mainHealthManagement) return;
        if (killObjectOnCollision)
        {
            // Killing needs no amount, so it returns before damageAt and the shield and reaction
            // settings come into play.
            mainHealthManagement.killCharacterWithHealthManagement(SceneObject, Transform.Forward, currentContact.Point, SceneObject,
                damageConstant: false);
            return;
        }

        if (pushCharacterOnCollision) pushAway(extraForceOnCollision);
        // The amount comes from the inherited settings, apart from those for the other object: at
        // speed 12 with a damageMultiplier of 2 this object takes 24.
        mainHealthManagement.setDamageWithHealthManagement(damageAt(speed), Transform.Forward, currentContact.Point, SceneObject,
            SceneObject, damageConstant: false, searchClosestWeakSpot: true, ignoreShield, ignoreDamageInScreen: false,
            damageCanBeBlocked: true, canActivateReactionSystemTemporally, damageReactionID, damageTypeID);
    }
}
