/*
 * Turns a projectile's hit into a slow-down: checkObjectDetected spends the shot, looks for a
 * slowObject that belongs to the target and passes it the values set here. The bullet is disabled
 * and its impact reported even where nothing could be slowed.
 */
namespace Zelmar;

/// <summary>A shot that slows down what it hits.</summary>
public class slowDownTarget : specialProjectile
{
    public string characterStateAffectedName = "Character Freeze Velocity";
    public float slowDownDuration = 6;
    public float slowValue = 0.2f;
    public bool useSlowObjectColor = true;
    public Color slowObjectsColor = new(0, 0, 1, 1);

    protected override void OnTriggerEnter(Collider other) => checkObjectDetected(other);

    /// <summary>Also called by name, by a shot so fast that its way is swept.</summary>
    public void checkObjectDetected(Collider other)
    {
        if (!spendOn(other)) return;
        var bodyPart = other.GetComponent<characterDamageReceiver>();
        // A hit on a damage receiver is moved on to its character, where the lookup below begins.
        if (bodyPart && bodyPart.character) objectToDamage = bodyPart.character;

        var slowed = slowObjectOf(objectToDamage);
        if (slowed) slowed.slowDown(useSlowObjectColor, slowObjectsColor, slowValue, slowDownDuration);
        disableBullet(shot.impactDisableTimer);
        projectimeImpactState(objectToDamage);
    }

    slowObject slowObjectOf(SceneObject target)
    {
        var own = target.GetComponent<slowObject>();
        if (own) return own;
        var hub = target.GetComponent<playerComponentsManager>();
        var states = hub ? hub.mainCharacterPropertiesSystem : null;
        // A state of that name that is no slowObject, such as a characterSlowDownVelocity, gives
        // null, and the target isn't slowed.
        return states ? states.getCharacterStateAffectedInfoByName(characterStateAffectedName) as slowObject : null;
    }
}
