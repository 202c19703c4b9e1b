namespace Zelmar;

/// <summary>Drops under a player, at once or after a while, and flies back when it has lain below for some time.</summary>
public class fallingPlatform : Component
{
    /// <summary>Slower than this it lies still.</summary>
    const float restingSpeed = 1;
    /// <summary>It may have fallen into the void, or roll for ever.</summary>
    const float longestFall = 10;

    /// <summary>Of the way back.</summary>
    public float movementSpeed;
    public bool fallInTouch;
    public bool fallInTime;
    public float fallDelay;
    /// <summary>Whoever steps off and on again has the whole delay anew.</summary>
    public bool resetDelayInExit;
    /// <summary>The delay goes on when the player has left.</summary>
    public bool keepFallCheckOnFirstContact;
    public float timeToBackInPosition;
    public float extraForceInFall;
    public Body mainRigidbody;

    // ---- state

    public bool inside, platformFallen, movePlatformToPosition, checkingToFallPlatform;
    public float timeOnPlatform, fallenTime;
    public Vector3 originalPosition;
    public Quaternion originalRotation;

    float timeSinceFall;
    int touches;

    protected override void OnStart()
    {
        if (!mainRigidbody) mainRigidbody = GetComponent<Body>();
        (originalPosition, originalRotation) = (Transform.Position, Transform.Rotation);
    }

    /// <summary>Its way back ended when it was switched off.</summary>
    protected override void OnEnable()
    {
        if (movePlatformToPosition) StartRoutine(flyBack());
    }

    protected override void OnFrame()
    {
        if (movePlatformToPosition) return;
        if (platformFallen)
        {
            timeSinceFall += Time.Delta;
            if (mainRigidbody.Velocity.Length() < restingSpeed) fallenTime += Time.Delta;
            if (fallenTime > timeToBackInPosition || timeSinceFall > longestFall + timeToBackInPosition) StartRoutine(flyBack());
            return;
        }
        if (!inside && !(keepFallCheckOnFirstContact && checkingToFallPlatform)) return;
        if (fallInTime) timeOnPlatform += Time.Delta;
        if (fallInTouch || fallInTime && timeOnPlatform > fallDelay) fall();
    }

    void fall()
    {
        mainRigidbody.IsKinematic = false;
        mainRigidbody.AddForce(-Transform.Up * extraForceInFall);
        fallenTime = timeSinceFall = 0;
        platformFallen = true;
        inside = checkingToFallPlatform = false;
    }

    IEnumerator flyBack()
    {
        platformFallen = false;
        touches = 0;
        movePlatformToPosition = mainRigidbody.IsKinematic = true;
        while (Vector3.Distance(Transform.Position, originalPosition) > 0.01f)
        {
            var step = movementSpeed * Time.Delta;
            Transform.Position = Maths.MoveTowards(Transform.Position, originalPosition, step);
            Transform.Rotation = Maths.Slerp(Transform.Rotation, originalRotation, step);
            yield return null;
        }
        Transform.Rotation = originalRotation;
        movePlatformToPosition = false;
    }

    // A character at rest hardly touches the ground that bears it: a trigger on the platform tells for certain.

    protected override void OnContactEnter(Contact contact) => changeTouches(contact.SceneObject, 1);
    protected override void OnContactExit(Contact contact) => changeTouches(contact.SceneObject, -1);
    protected override void OnTriggerEnter(Collider other) => changeTouches(other.SceneObject, 1);
    protected override void OnTriggerExit(Collider other) => changeTouches(other.SceneObject, -1);

    void changeTouches(SceneObject visitor, int change)
    {
        if (visitor.Tag != "Player") return;
        touches = Math.Max(0, touches + change);
        if (platformFallen || touches > 0 == inside) return;
        inside = touches > 0;
        if (!inside)
        {
            if (resetDelayInExit) timeOnPlatform = 0;
            return;
        }
        if (!checkingToFallPlatform) timeOnPlatform = 0;
        checkingToFallPlatform = true;
    }
}
