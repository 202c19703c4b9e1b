/*
 * Blows a barrel up once, on request, after a fuse or from a hard collision. explodeBarrel does
 * the work in order: it hides the barrel, sets off the inherited explosion, scatters the broken
 * pieces, kills the barrel's own health and arranges the removal. The exploded flag keeps later
 * calls out, so an owner has to be set beforehand to count.
 */
namespace Zelmar;

/// <summary>Blows up when it is told to, or when it is hit hard enough.</summary>
public class explosiveBarrel : fusedObject
{
    /// <summary>
    /// Holds back collisions only; explodeBarrel and waitToExplode do not ask for it.
    /// </summary>
    public bool canExplode = true;
    public float minVelocityToExplode;
    public bool canDamageToExplosiveBarrelOwner = true;
    /// <summary>Who gets the credit; the barrel itself when empty.</summary>
    public SceneObject barrelOwner;

    public SceneObject brokenBarrel;
    public float explosionForceToBarrelPieces = 5;
    public float explosionRadiusToBarrelPieces = 30;
    public ForceMode forceModeToBarrelPieces = ForceMode.Impulse;

    public bool fadeBrokenPieces = true;
    public bool removeBrokenPiecesEnabled = true;
    public float timeToRemove = 3;
    public bool useCustomShader;
    public Shader customShader;

    public bool showDebugPrint;
    public bool exploded;

    public void canExplodeState(bool state) => canExplode = state;
    public void setExplosiveBarrelOwner(SceneObject newBarrelOwner) => barrelOwner = newBarrelOwner;
    public void setBarrelRigidbody(Body rigidbodyToUse) => mainRigidbody = rigidbodyToUse;
    public void waitToExplode() => afterFuse(explodeBarrel);

    protected override void OnContactEnter(Contact contact)
    {
        if (!canExplode || exploded) return;
        var speed = contact.RelativeVelocity.Length();
        if (showDebugPrint) Log.Write($"Collision velocity {speed}");
        // Either test is enough. With a limit of 5, a contact at 6 sets the barrel off, while
        // exactly 5 fails the first test.
        if (speed > minVelocityToExplode || movesFasterThan(minVelocityToExplode)) explodeBarrel();
    }

    public void explodeBarrel()
    {
        // first, because its own death and the barrels around it call this again
        if (exploded) return;
        exploded = true;
        // Must come before explodeHere, which needs an owner whose Transform can be read.
        if (!barrelOwner) barrelOwner = SceneObject;

        ZLM_Utils.checkDropObject(SceneObject);
        showOwnShape(false);
        holdStill();
        explodeHere(barrelOwner, canDamageToExplosiveBarrelOwner);
        spawn(explosionParticles);
        if (breakInPieces) scatterPieces();
        killOwnHealth();
        // Either flag is enough: with fadeBrokenPieces on, switching removeBrokenPiecesEnabled off
        // still leads to the removal.
        if (fadeBrokenPieces || removeBrokenPiecesEnabled) removeWithPieces(timeToRemove);
    }

    void scatterPieces()
    {
        if (useCustomShader) transparentShader = customShader;
        foreach (var piece in spawnPieces(brokenBarrel, explosionAudioElement))
        {
            fling(piece, explosionForceToBarrelPieces, explosionRadiusToBarrelPieces, forceModeToBarrelPieces);
            if (fadeBrokenPieces) prepareToFade(piece);
        }
    }
}
