/*
 * Blows a machine up once by turning its own meshes into loose bodies. destroyObject is the way
 * in: it plays the sound, lets the meshes go, takes the object off the map and only then pushes
 * the surroundings through the inherited explode. One event fires before that push and one after
 * it, and removal comes last. OnStart prepares this by filling in missing references and handing
 * the clip and its source to the audio element.
 */
namespace Zelmar;

/// <summary>A machine that needs no broken model: its own meshes are blown apart.</summary>
public class destroyableObject : explodingObject
{
    public bool explosionEnabled = true;
    public SceneObject destroyedParticles;
    public AudioClip destroyedSound;
    public AudioElement destroyedAudioElement = new();
    public AudioSource destroyedSource;
    public mapObjectInformation mapInformationManager;

    // ---- the explosion
    public bool useExplosionForceWhenDestroyed;
    /// <summary>Its own place when empty.</summary>
    public Transform explosionCenter;
    public float explosionRadius;
    public ForceMode forceMode;
    public bool pushCharactersOnExplosion = true;
    public string removeEventName = "";

    // ---- the pieces
    /// <summary>Its meshes come loose.</summary>
    public bool storeRendererParts = true;
    public bool useExtraParts;
    public List<SceneObject> extraParts = new();
    public bool disableColliders = true;
    public float meshesExplosionForce = 500;
    public float meshesExplosionRadius = 50;
    public ForceMode meshesExplosionForceMode;

    public bool fadePiecesEnabled = true;
    /// <summary>
    /// Read only when destroyObjectAfterFacePieces is set, because it is handed on solely to
    /// removeWithPieces.
    /// </summary>
    public float timeToFadePieces;
    public bool destroyObjectAfterFacePieces = true;

    public bool useEventOnObjectBeforeDestroyed;
    public EventList eventOnObjectBeforeDestroyed = new();
    public bool useEventOnObjectDestroyed;
    public EventList eventOnObjectDestroyed = new();

    public bool destroyed;

    protected override void OnStart()
    {
        base.OnStart();
        if (!mapInformationManager) mapInformationManager = GetComponent<mapObjectInformation>();
        if (!destroyedSource) destroyedSource = GetComponent<AudioSource>();
        destroyedAudioElement.takeOver(destroyedSound, destroyedSource);
    }

    public void destroyObject()
    {
        if (!explosionEnabled || destroyed) return;
        // Set before the explosion and the events, so that a listener which calls destroyObject
        // again returns at the check above.
        destroyed = true;

        AudioPlayer.PlayOneShot(destroyedAudioElement, SceneObject, 1);
        if (mainRigidbody) mainRigidbody.Velocity = Vector3.Zero;
        holdStill();
        if (storeRendererParts) blowMeshesApart();
        spawn(destroyedParticles);
        if (disableColliders) disableBareColliders();
        if (mapInformationManager) mapInformationManager.removeMapObject();

        if (useEventOnObjectBeforeDestroyed) eventOnObjectBeforeDestroyed.Invoke();
        if (!explosionCenter) explosionCenter = Transform;
        // The machine is passed as its own owner with canDamageOwner false, which asks the
        // explosion to spare it.
        if (useExplosionForceWhenDestroyed)
            explode(explosionCenter.Position, explosionRadius, SceneObject, canDamageOwner: false, pushCharactersOnExplosion, forceMode,
                removeEventName);
        if (useEventOnObjectDestroyed) eventOnObjectDestroyed.Invoke();
        if (destroyObjectAfterFacePieces) removeWithPieces(timeToFadePieces);
    }

    void blowMeshesApart()
    {
        // An extra part that is also a child of this object yields its renderers twice. Distinct
        // keeps each to one push, and ToArray fixes the set before the loop changes the pieces.
        var wholes = (useExtraParts ? extraParts : []).Where(static part => part).Prepend(SceneObject);
        foreach (var piece in wholes.SelectMany(static whole => whole.GetComponentsInChildren<MeshRenderer>()).Distinct().ToArray())
        {
            if (!piece.Enabled || Layers.NameOf(piece.SceneObject.Layer) == "Scanner") continue;
            if (fadePiecesEnabled) prepareToFade(piece);
            piece.SceneObject.Layer = Layers.IgnoreRaycast;
            piece.IsStatic = false;
            var body = loosen(piece);
            body.IsKinematic = false;
            body.UseGravity = true;
            // The push starts at the machine's own origin, so moving explosionCenter changes the
            // blast around it but not how the pieces fly.
            body.AddExplosionForce(meshesExplosionForce, Transform.Position, meshesExplosionRadius, upwards: 3, meshesExplosionForceMode);
        }
    }

    void disableBareColliders()
    {
        // A collider that shares its object with a renderer stays on, so a loosened mesh keeps the
        // collider it had.
        foreach (var collider in GetComponentsInChildren<Collider>())
            if (!collider.GetComponent<Renderer>()) collider.Enabled = false;
    }
}
