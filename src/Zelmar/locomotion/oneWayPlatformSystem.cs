namespace Zelmar;

/// <summary>A platform to jump onto from below, and to drop from with the stick or a crouch. For one character at a time.</summary>
public class oneWayPlatformSystem : Component
{
    /// <summary>The solid one; the trigger around it is this object's own.</summary>
    public Collider platformCollider;
    public Transform platformTransform;
    public List<string> tagToCheck = new();

    /// <summary>Dropping takes the stick pulled back, together with a crouch if need be; or a crouch alone will do.</summary>
    public bool playerNeedsToCrouchToIgnore;
    public bool useOnlyCrouchToIgnore;
    public bool ignoreCollisionOnTop;
    public bool ignoreCollisionOnBottom;

    public bool ignoringPlayerCollider;
    public bool playerFound;
    public Transform currentPlayerTransform;
    public Collider currentPlayerCollider;
    public playerController currentPlayerControllerManager;

    protected override void OnTriggerEnter(Collider other)
    {
        if (!takeVisitor(other)) return;
        if (ignoreCollisionOnBottom && isAbovePlayer()) passThrough(true);
        playerFound = true;
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (other != currentPlayerCollider && !takeVisitor(other)) return;
        passThrough(false);
        if (ignoreCollisionOnTop && currentPlayerControllerManager) currentPlayerControllerManager.setcheckOnGroundStatePausedState(false);
        playerFound = false;
    }

    bool takeVisitor(Collider other)
    {
        if (other.IsTrigger || !tagToCheck.Contains(other.SceneObject.Tag)) return false;
        currentPlayerTransform = other.Transform;
        currentPlayerCollider = other;
        currentPlayerControllerManager = other.GetComponent<playerController>();
        return true;
    }

    bool isAbovePlayer() => platformTransform.Position.Y > currentPlayerTransform.Position.Y;

    void passThrough(bool state)
    {
        Physics.IgnoreCollision(platformCollider, currentPlayerCollider, state);
        ignoringPlayerCollider = state;
    }

    protected override void OnFrame()
    {
        if (!currentPlayerTransform) return;
        if (ignoringPlayerCollider && !isAbovePlayer()) passThrough(false);
        if (!ignoreCollisionOnTop || !playerFound || !currentPlayerControllerManager || !wantsToDrop(currentPlayerControllerManager))
            return;

        Physics.IgnoreCollision(platformCollider, currentPlayerCollider);
        currentPlayerControllerManager.setcheckOnGroundStatePausedState(true);
    }

    bool wantsToDrop(playerController character) =>
        useOnlyCrouchToIgnore && character.crouching ||
        character.getVerticalInput() < 0 && (!playerNeedsToCrouchToIgnore || character.crouching);
}
