/*
 * Hides the whole crate, puts loose planks in its place and later destroys everything together.
 * breakCrate does all of it, called from outside or by OnContactEnter when the crate is fast
 * enough. The broken flag makes it run once, and breakingObject supplies the spawning, fading and
 * removal.
 */
namespace Zelmar;

/// <summary>Bursts into planks when it is told to, or when it flies into something.</summary>
public class crate : breakingObject
{
    public bool canBeBroken = true;
    public float minVelocityToBreak;
    public SceneObject brokenCrate;
    public AudioClip brokenSound;
    public AudioElement brokenAudioElement = new();

    /// <summary>Per metre that a piece lies from the middle.</summary>
    public float breakForce = 10;
    public ForceMode forceMode;

    public bool fadeBrokenPieces = true;
    public bool removeBrokenPiecesEnabled = true;
    public float timeToRemove = 3;
    public bool useCustomShader;
    public Shader customShader;

    public bool broken;

    public void crateCanBeBrokenState(bool state) => canBeBroken = state;
    public void setBarrelRigidbody(Body rigidbodyToUse) => mainRigidbody = rigidbodyToUse;

    protected override void OnStart()
    {
        base.OnStart();
        brokenAudioElement.takeOver(brokenSound, null);
    }

    protected override void OnContactEnter(Contact contact)
    {
        if (canBeBroken && movesFasterThan(minVelocityToBreak)) breakCrate();
    }

    public void breakCrate()
    {
        if (broken) return;
        // Set before the other steps, so that a contact or call arriving during them ends at the
        // test above.
        broken = true;

        // Read before holdStill makes the body kinematic, since the pieces are to inherit this
        // speed.
        var (velocity, inFlight) = (mainRigidbody ? mainRigidbody.Velocity : Vector3.Zero, movesFasterThan(minVelocityToBreak));
        ZLM_Utils.checkDropObject(SceneObject);
        showOwnShape(false);
        holdStill();
        if (useCustomShader) transparentShader = customShader;
        foreach (var piece in spawnPieces(brokenCrate, brokenAudioElement))
        {
            // Must precede loosen, which would add a box instead.
            if (!piece.GetComponent<Collider>()) piece.SceneObject.AddComponent<MeshCollider>().Convex = true;
            // At rest, with breakForce 10, a piece 0.5 from the middle is pushed outwards with 5.
            loosen(piece).AddForce(inFlight ? velocity : breakForce * (piece.Transform.Position - Transform.Position), forceMode);
            if (fadeBrokenPieces) prepareToFade(piece);
        }
        killOwnHealth();
        // Without fading, the pieces vanish at once after timeToRemove; with both off, they stay.
        if (fadeBrokenPieces || removeBrokenPiecesEnabled) removeWithPieces(timeToRemove);
    }
}
