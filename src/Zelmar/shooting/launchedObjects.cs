/*
 * Turns a collision into damage and then ends the throw. Contact with something that can be hurt
 * calls activateCollision at once, while contact with anything else starts a countdown in OnFrame
 * that calls it later. That method makes the thing solid to its thrower again and, if set to,
 * removes the component.
 */
namespace Zelmar;

/// <summary>On a thrown thing: hurts the first that it hits, in the thrower's name.</summary>
public class launchedObjects : Component
{
    /// <summary>Seconds for which it stays dangerous after it has hit something that cannot be hurt.</summary>
    const float bounceTime = 1;

    public bool checkCollisionsEnabled = true;
    public bool removeComponentOnCollisionEnabled = true;
    /// <summary>Without it, the damage is the thing's speed.</summary>
    public bool useCustomDamageAmount;
    public float customDamageAmount;
    public bool searchPlayerAsDamageAttacker;
    public bool ignoreShield;
    public bool canActivateReactionSystemTemporally;
    public int damageReactionID = -1;
    public int damageTypeID = -1;
    public bool useRemoteEventOnObjectsFound;
    public List<string> remoteEventNameList = new();

    public SceneObject currentPlayer;
    public Collider currentPlayerCollider;
    public Collider mainCollider;

    float timer;
    bool spent;

    protected override void OnFrame()
    {
        if (!checkCollisionsEnabled || timer <= 0) return;
        timer -= Time.Delta;
        if (timer <= 0) activateCollision();
    }

    protected override void OnContactEnter(Contact contact)
    {
        var body = GetComponent<Body>();
        // Triggers do not count as hits, and a kinematic body hurts nobody.
        if (!checkCollisionsEnabled || spent || contact.Collider.IsTrigger || body && body.IsKinematic) return;
        var target = contact.SceneObject;
        if (!applyDamage.objectCanBeDamaged(target))
        {
            // Each further bounce starts the second again, so it stays dangerous while it keeps
            // bouncing.
            timer = bounceTime;
            return;
        }

        var speed = body ? body.Velocity.Length() : 0;
        // A custom amount of 30 gives 30. Otherwise a speed of 12 gives 12, and a body that is
        // missing or at rest falls back on the relative speed of the contact.
        var damage = useCustomDamageAmount ? customDamageAmount : speed > 0 ? speed : contact.RelativeVelocity.Length();
        if (searchPlayerAsDamageAttacker && !currentPlayer) currentPlayer = ZLM_Utils.findMainPlayerOnScene();
        if (damage > 0) hurt(contact, damage);

        activateCollision();
        if (useRemoteEventOnObjectsFound) ZLM_Utils.activateRemoteEvents(remoteEventNameList, target);
    }

    void hurt(Contact contact, float damage)
    {
        var target = contact.SceneObject;
        applyDamage.checkHealth(SceneObject, target, damage, -Transform.Forward, Transform.Position, currentPlayer, damageConstant: false,
            searchClosestWeakSpot: true, ignoreShield, ignoreDamageInScreen: false, canActivateReactionSystemTemporally, damageReactionID,
            damageTypeID);

        var vehicle = applyDamage.isVehicle(target) && contact.Points.Count > 0 ? applyDamage.applyForce(target) : null;
        // The impulse is multiplied by the mass, so damage 12 changes the speed by 12 whatever the
        // vehicle weighs.
        if (vehicle) vehicle.AddForce((contact.Points[0].Point - Transform.Position).Normalized * damage * vehicle.Mass, ForceMode.Impulse);
    }

    /// <summary>The throw is over: the thing is solid to its thrower again.</summary>
    public void activateCollision()
    {
        if (!mainCollider) mainCollider = GetComponent<Collider>();
        if (mainCollider && currentPlayerCollider) Physics.IgnoreCollision(mainCollider, currentPlayerCollider, ignore: false);
        // Keeps a second contact from hurting if it comes before the component is gone. With
        // removal off it stays false, and the thing can hurt again.
        spent = removeComponentOnCollisionEnabled;
        if (spent) SceneObject.Destroy(this);
    }

    /// <summary>A thing that is thrown anew starts afresh.</summary>
    public void setCurrentPlayer(SceneObject player)
    {
        currentPlayer = player;
        // A countdown left from a bounce would otherwise end the new throw in flight.
        timer = 0;
    }

    public void setCurrentPlayerAndCollider(SceneObject player, Collider playerCollider)
    {
        setCurrentPlayer(player);
        // Only remembered here: activateCollision lifts the ignoring between the two colliders,
        // but nothing in this class sets it.
        currentPlayerCollider = playerCollider;
    }

    public void setIgnoreShieldState(bool state) => ignoreShield = state;
    public void setCanActivateReactionSystemTemporally(bool state) => canActivateReactionSystemTemporally = state;
    public void setCamageReactionID(int newValue) => damageReactionID = newValue;
    public void setCheckCollisionsEnabledState(bool state) => checkCollisionsEnabled = state;
}
