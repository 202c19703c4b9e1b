namespace Zelmar;

/// <summary>A spent shell, thrown out with a spin.</summary>
public class weaponShellSystem : Component
{
    public Body mainRigidbody;
    public Collider mainCollider;
    public AudioSource mainAudioSource;
    /// <summary>The sound of its landing; the template says when it plays.</summary>
    public AudioElementHolder audioElementHolder;

    public bool addRandomRotationToShells = true;
    public Vector2 randomRotationXRange = new(-20, 20);
    public Vector2 randomRotationYRange = new(-20, 20);
    public Vector2 randomRotationZRange = new(-20, 20);
    public float randomRotationMultiplier;

    protected override void OnCreate()
    {
        if (!audioElementHolder) audioElementHolder = GetComponent<AudioElementHolder>();
        if (audioElementHolder) audioElementHolder.audioElement.takeOver(null, mainAudioSource);
    }

    public void setShellValues(Vector3 forceDirection, Collider playerCollider, AudioElement clipToUse)
    {
        if (mainRigidbody)
        {
            mainRigidbody.Velocity = mainRigidbody.AngularVelocity = Vector3.Zero; // it may have flown before
            mainRigidbody.AddForce(forceDirection);
            if (addRandomRotationToShells) mainRigidbody.AddTorque(randomSpin() * randomRotationMultiplier);
        }
        if (playerCollider && mainCollider) Physics.IgnoreCollision(mainCollider, playerCollider);
        if (clipToUse == null || !audioElementHolder) return;

        // the weapon's element is shared by all its shells, and each must ring where it lands
        var own = audioElementHolder.audioElement;
        own.audioPlayMethod = clipToUse.audioPlayMethod;
        own.audioEventName = clipToUse.audioEventName;
        own.clip = clipToUse.clip;
    }

    Vector3 randomSpin() => new(within(randomRotationXRange), within(randomRotationYRange), within(randomRotationZRange));

    static float within(Vector2 range) => Chance.Range(range.X, range.Y);
}
