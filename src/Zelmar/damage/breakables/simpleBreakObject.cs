/*
 * Breaks an object into pieces and can make it whole again. A call, a fuse or a collision leads to
 * activateBreakObject, which can hide the whole, set off an explosion, and show or spawn pieces
 * and fling them. If fading is on, it then starts a routine that is given clearAway as its last
 * step. piecesLit carries the pieces from scatterPieces to clearAway. fixBrokenObject resets
 * broken, so that the object can break anew.
 */
namespace Zelmar;

/// <summary>A pane, a vase, a fence: breaks into pieces, on request with an explosion, and can be made whole again.</summary>
public class simpleBreakObject : fusedObject
{
    public bool breakObjectEnabled = true;
    public bool canBreakWithCollisionsEnabled = true;
    public float minVelocityToBreak;
    /// <summary>Collisions don't break it for now.</summary>
    public bool canBreakStatePaused;

    // ---- the whole thing
    public bool objectIsKinematic;
    public bool disableMainObject;
    /// <summary>Its own mesh and collider are hidden, not the object below.</summary>
    public bool disableMainObjectMesh;
    public SceneObject mainObjectToDisable;
    public AudioSource mainAudioSource;

    // ---- the pieces
    /// <summary>A hidden child to show, or a template to spawn.</summary>
    public SceneObject brokenObjectPiecesParent;
    public bool spawnBrokenObjectPiecesEnabled;
    public bool removePiecesParent;
    public float explosionForceToPieces = 5;
    public float explosionRadiusToPieces = 30;
    public ForceMode forceModeToPieces = ForceMode.Impulse;

    public bool fadePiecesEnabled;
    public float timeToRemovePieces = 3;
    /// <summary>Seconds that the fade takes.</summary>
    public float fadePiecesSpeed = 5;
    public bool destroyObjectAfterFade;
    public bool destroyFadedPieces;

    public bool useExplosionAroundEnabled;
    public bool canDamageToObjectOwner;
    public SceneObject objectOwner;

    public bool useEventOnObjectBroken;
    public EventList eventOnObjectBroken = new();

    public bool broken;
    public bool fadeInProcess;

    readonly List<SceneObject> piecesLit = new();
    Routine mainUpdateCoroutine;

    public void setCanBreakStatePaused(bool state) => canBreakStatePaused = state;
    public void setObjectOwner(SceneObject newObject) => objectOwner = newObject;
    public void waitToBreak() => afterFuse(activateBreakObject);
    public void stopUpdateCoroutine() => StopRoutine(mainUpdateCoroutine);

    /// <summary>
    /// Hands over mainAudioSource where the version in fusedObject passes null.
    /// </summary>
    protected override void OnStart() => explosionAudioElement.takeOver(explosionSound, mainAudioSource);

    protected override void OnContactEnter(Contact contact)
    {
        // Unlike explosiveBarrel, this ignores the contact's relative speed and relies on
        // movesFasterThan alone.
        if (canBreakWithCollisionsEnabled && !canBreakStatePaused && movesFasterThan(minVelocityToBreak)) activateBreakObject();
    }

    public void activateBreakObject()
    {
        if (!breakObjectEnabled || broken) return;
        // Set before the explosion, the loss of health and the event, so a call that comes back
        // from one of them ends at the check above.
        broken = fadeInProcess = true;
        if (!objectOwner) objectOwner = SceneObject;

        ZLM_Utils.checkDropObject(SceneObject);
        if (disableMainObject) showWhole(false);
        if (!objectIsKinematic) holdStill();
        if (useExplosionAroundEnabled) explodeHere(objectOwner, canDamageToObjectOwner);
        spawn(explosionParticles);
        AudioPlayer.PlayOneShot(explosionAudioElement, SceneObject, 1);
        if (breakInPieces && brokenObjectPiecesParent) scatterPieces();
        killOwnHealth();
        if (useEventOnObjectBroken) eventOnObjectBroken.Invoke();

        // Without fading, or when this object has become inactive by now, clearAway is not
        // scheduled and the pieces stay.
        if (!fadePiecesEnabled || !SceneObject.ActiveInHierarchy) return;
        stopUpdateCoroutine();
        mainUpdateCoroutine = StartRoutine(fadePieces(timeToRemovePieces, fadePiecesSpeed, clearAway));
    }

    /// <summary>The pieces stay where they are.</summary>
    public void fixBrokenObject()
    {
        showWhole(true);
        // holdStill ran only if objectIsKinematic was off, so the body goes back to what that
        // setting asks for.
        if (mainRigidbody) mainRigidbody.IsKinematic = objectIsKinematic;
        broken = false;
    }

    void showWhole(bool state)
    {
        // The mesh setting wins: with it on, mainObjectToDisable is not touched.
        if (disableMainObjectMesh) showOwnShape(state);
        else if (mainObjectToDisable) mainObjectToDisable.SetActive(state);
    }

    void scatterPieces()
    {
        // A template is copied and can serve the next break as well. A hidden child is used
        // itself, so once its pieces are destroyed there are none left for another break.
        var pieces = spawnBrokenObjectPiecesEnabled
            ? SceneObject.Instantiate(brokenObjectPiecesParent, Transform.Position, Transform.Rotation)
            : brokenObjectPiecesParent;
        pieces.SetActive(true);
        // Pieces without a parent neither follow this object nor go when it is destroyed; pieces
        // below it do both.
        pieces.Transform.SetParent(removePiecesParent ? null : Transform);
        foreach (var piece in pieces.GetComponentsInChildren<MeshRenderer>())
        {
            fling(piece, explosionForceToPieces, explosionRadiusToPieces, forceModeToPieces);
            if (fadePiecesEnabled) prepareToFade(piece);
            piecesLit.Add(piece.SceneObject);
        }
    }

    void clearAway()
    {
        fadeInProcess = false;
        if (destroyObjectAfterFade) SceneObject.Destroy(SceneObject);
        // The null check passes over pieces that something else has destroyed in the meantime.
        foreach (var piece in piecesLit)
            if (destroyFadedPieces && piece) SceneObject.Destroy(piece);
        piecesLit.Clear();
    }
}
