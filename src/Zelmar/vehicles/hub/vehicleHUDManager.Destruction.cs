/*
 * Carries a vehicle from its last hit to an empty scene, and gets people out beforehand.
 * destroyVehicle stops the body, turns hull colliders off, breaks the meshes into loose pieces and
 * shuts the driving systems down. clearWreck then works by frame time: it waits, fades the
 * materials that breakUp collected, removes what IKDrivingManager holds and sets vehicleDisabled.
 * Self-destruction is a countdown routine that may eject passengers or let them get off first and
 * ends in the same explosion. Ejection switches collisions between passengers and hull off for a
 * moment, and remembers who they were so as to switch them back.
 */
namespace Zelmar;

/// <summary>Blowing up, the wreck, self-destruction and the ejector seats.</summary>
public partial class vehicleHUDManager
{
    /// <summary>
    /// Alpha falls by a fifth each second. With timeToFadePieces at 3, opaque pieces are gone about
    /// 8 seconds after the explosion.
    /// </summary>
    const float fadeSeconds = 5;
    /// <summary>The pieces fly as if the blast came from this far below.</summary>
    const float blastLift = 3;

    public bool useDestroyedParticles = true;
    public SceneObject destroyedParticles;
    public AudioClip destroyedSound;
    public AudioSource destroyedSource;
    public AudioElement destroyedAudioElement = new();
    public EventList eventOnDestroyed = new();

    /// <summary>
    /// When off, the pieces stay where they fell, and the first clearWreck call just sets
    /// vehicleDisabled.
    /// </summary>
    public bool removePiecesWhenDestroyed = true;
    public bool fadeVehiclePiecesOnDestroyed = true;
    /// <summary>Counts down from the explosion.</summary>
    public float timeToFadePieces = 3;
    /// <summary>
    /// May be left empty: breakUp then looks it up by defaultShaderName, if the pieces are going to
    /// fade.
    /// </summary>
    public Shader destroyedMeshShader;
    public string defaultShaderName = "Legacy Shaders/Transparent/Diffuse";

    public bool setCollidersOnAllVehicleMeshParts = true;
    public float vehicleExplosionForce = 500;
    public float vehicleExplosionRadius = 50;
    public ForceMode vehicleExplosionForceMode = ForceMode.Impulse;

    /// <summary>Only these fly off.</summary>
    public bool useCustomVehiclePartsToDestroy;
    /// <summary>
    /// While the custom flag is on, the ordinary mesh parts may still get colliders, but only the
    /// parts in this list are given a push.
    /// </summary>
    public List<vehiclePartInfo> customVehiclePartsListToDestroy = new();
    public float customVehiclePartsExplosionForce = 500;
    public float customVehiclePartsExplosionRadius = 50;
    public ForceMode customVehiclePartsExplosionForceMode = ForceMode.Impulse;
    public bool useEventOnCustomVehicleParts;
    public EventList eventOnCustomVehicleParts = new();

    public bool canUseSelfDestruct;
    public float selfDestructDelay;
    public bool ejectPassengerOnSelfDestruct;
    public bool getOffPassengersOnSelfDestruct;
    public bool canEjectFromVehicle;
    public float ejectPassengerFoce;

    // ---- state

    /// <summary>The wreck has been removed, or left for good.</summary>
    public bool vehicleDisabled;
    /// <summary>
    /// Flipped by activateSelfDestruction, so it also tells whether the next call starts or stops
    /// the countdown.
    /// </summary>
    public bool selfDestructionActivated;

    /// <summary>
    /// Filled by breakUp only when the wreck is to fade; fadePieces works through it.
    /// </summary>
    readonly List<Material> rendererParts = new();
    readonly List<Collider> colliderWithMeshesParts = new();
    /// <summary>
    /// Who was ejected in the last second. Needed because their collisions must be restored after
    /// they have left the seats.
    /// </summary>
    readonly List<SceneObject> previousPassengerGameObjectList = new();
    bool avoidActivateSelfDestructBipActive;
    audioClipBip selfDestructAudioClipBipManager;
    Routine selfDestructCoroutine, passengerCollidersCoroutine;

    // ---- the explosion

    void destroyVehicle(Vector3 damagePos)
    {
        checkEventOnStateChanged(eventOnDestroyed);
        if (useDestroyedParticles && destroyedParticles)
            SceneObject.Instantiate(destroyedParticles, Transform.Position, Transform.Rotation, Transform);
        AudioPlayer.PlayOneShot(destroyedAudioElement, SceneObject, 1);
        if (placeToShoot) placeToShoot.SceneObject.SetActive(false);
        // The main body is frozen, so the wreck stays put while the pieces fly off on bodies of
        // their own.
        if (mainRigidbody)
        {
            mainRigidbody.Velocity = default;
            mainRigidbody.AngularVelocity = default;
            mainRigidbody.IsKinematic = true;
        }

        // The plain hull colliders would stand in the way of the pieces, so they go off before
        // anything is blown apart.
        foreach (var collider in colliderWithoutMeshesParts)
            if (collider && !colliderWithoutMeshesPartsToIgnore.Contains(collider)) collider.Enabled = false;
        breakUp(damagePos);
        if (useCustomVehiclePartsToDestroy) blowCustomPartsOff(damagePos);

        lockCursor();
        if (IKDrivingManager) IKDrivingManager.disableVehicle();
        updatePassengersInVehicleCheckState();
        setDrivenState(false);
        if (mapInformationManager) mapInformationManager.removeMapObject();
    }

    void breakUp(Vector3 damagePos)
    {
        // Fading is only prepared when the wreck is removed afterwards, as clearWreck does not
        // fade it otherwise.
        var fades = fadeVehiclePiecesOnDestroyed && removePiecesWhenDestroyed;
        if (fades && !destroyedMeshShader) destroyedMeshShader = Shader.Find(defaultShaderName);
        foreach (var part in vehiclePartInfoList)
        {
            // Parts that are hidden at the moment of the explosion are left alone: no layer,
            // collider or force.
            if (!part.mainRenderer || !part.mainRenderer.Enabled) continue;
            if (fades) rendererParts.AddRange(part.mainRenderer.Materials);
            part.vehiclePartGameObject.Layer = Layers.IgnoreRaycast;
            if (!setCollidersOnAllVehicleMeshParts) continue;

            // In custom mode these parts stay attached and only become solid; the push is left to
            // blowCustomPartsOff.
            if (!useCustomVehiclePartsToDestroy)
                loosen(part).AddExplosionForce(vehicleExplosionForce, damagePos, vehicleExplosionRadius, blastLift,
                    vehicleExplosionForceMode);
            makeSolid(part);
        }
    }

    void blowCustomPartsOff(Vector3 damagePos)
    {
        // Fires once for the whole set, before the first part is moved.
        if (useEventOnCustomVehicleParts) eventOnCustomVehicleParts.Invoke();
        foreach (var part in customVehiclePartsListToDestroy)
        {
            if (!part.vehiclePartGameObject) continue;
            loosen(part).AddExplosionForce(customVehiclePartsExplosionForce, damagePos, customVehiclePartsExplosionRadius, blastLift,
                customVehiclePartsExplosionForceMode);
            if (part.addCollider) makeSolid(part);
        }
    }

    /// <summary>A piece that hung on another would be carried along by it.</summary>
    Body loosen(vehiclePartInfo part)
    {
        // A part may be the vehicle object itself, which cannot be its own parent.
        if (part.vehiclePartGameObject != SceneObject) part.vehiclePartGameObject.Transform.SetParent(Transform);
        // A body already on the part is reused, so a part listed twice does not get a second one.
        return part.mainRigidbody = part.vehiclePartGameObject.GetOrAddComponent<Body>();
    }

    void makeSolid(vehiclePartInfo part)
    {
        var piece = part.vehiclePartGameObject;
        var collider = part.mainCollider = piece.GetComponent<Collider>();
        // A collider that is already there is kept and only loses its material; a box is built
        // only where there is none.
        if (collider) collider.Material = null;
        else
        {
            var box = piece.AddComponent<BoxCollider>();
            // The box takes the bounds of the mesh, at least 0.05 along each axis: a flat sheet of
            // 2 by 0 by 1 becomes 2 by 0.05 by 1. Without a mesh it keeps its default size.
            if (piece.GetComponent<MeshRenderer>() is var shape && shape && shape.Mesh)
                (box.Centre, box.Size) = (shape.Mesh.Bounds.Centre, Vector3.Max(shape.Mesh.Bounds.Size, new(0.05f)));
            collider = part.mainCollider = box;
        }
        // A part can come through both breakUp and blowCustomPartsOff, so its collider is listed
        // once only.
        if (!colliderWithMeshesParts.Contains(collider)) colliderWithMeshesParts.Add(collider);
    }

    void clearWreck()
    {
        if (removePiecesWhenDestroyed)
        {
            // Counts frame time, so this has to be called once a frame after the explosion.
            if (timeToFadePieces > 0) timeToFadePieces -= Time.Delta;
            // The order matters: fadePieces changes the materials as it answers, and is therefore
            // reached only when the wait is over.
            if (timeToFadePieces > 0 || fadeVehiclePiecesOnDestroyed && !fadePieces()) return;
            if (IKDrivingManager) IKDrivingManager.destroyVehicle();
        }
        vehicleDisabled = true;
    }

    /// <summary>True when nothing of them is left to see.</summary>
    bool fadePieces()
    {
        // With no materials collected this stays true, and the wreck goes without a fade.
        var gone = true;
        foreach (var material in rendererParts)
        {
            material.Shader = destroyedMeshShader;
            material.Color = material.Color.WithAlpha(material.Color.A - Time.Delta / fadeSeconds);
            // Gathers the answer without leaving the loop, as every material has to lose its share
            // of alpha in this frame.
            gone &= material.Color.A <= 0;
        }
        return gone;
    }

    /// <summary>Without a sound.</summary>
    public void destroyVehicleAtOnce()
    {
        // The camera is a separate object to destroy, and both it and the driving manager are
        // dealt with while this vehicle still exists.
        if (IKDrivingManager) IKDrivingManager.destroyVehicle();
        if (vehicleCameraManager) SceneObject.Destroy(vehicleCameraManager.SceneObject);
        SceneObject.Destroy(SceneObject);
    }

    // ---- self-destruction

    /// <summary>Starts the countdown, or calls it off.</summary>
    public void activateSelfDestruction()
    {
        selfDestructionActivated = !selfDestructionActivated;
        // Stopped in both cases: this is what calls the explosion off, and it keeps two countdowns
        // from running side by side.
        StopRoutine(selfDestructCoroutine);
        if (selfDestructionActivated) selfDestructCoroutine = StartRoutine(countDown());
        else if (selfDestructAudioClipBipManager) selfDestructAudioClipBipManager.disableBip();
    }

    /// <summary>Silent, and the driver cannot call it off.</summary>
    public void activateSelfDestructionOnVehicleExternally(float newSelfDestructDelayTime)
    {
        canUseSelfDestruct = getOffPassengersOnSelfDestruct = false;
        selfDestructDelay = newSelfDestructDelayTime;
        avoidActivateSelfDestructBipActive = true;
        // activateSelfDestruction is a switch, so calling it during a countdown would cancel it.
        if (!selfDestructionActivated) activateSelfDestruction();
    }

    IEnumerator countDown()
    {
        if (selfDestructDelay > 0 && !avoidActivateSelfDestructBipActive)
        {
            selfDestructAudioClipBipManager = GetComponentInChildren<audioClipBip>();
            if (selfDestructAudioClipBipManager) selfDestructAudioClipBipManager.increasePlayTime(selfDestructDelay);
        }
        // Ejecting wins if both flags are set. Either way people leave at the start of the
        // countdown, and the delay is their time to get clear.
        if (ejectPassengerOnSelfDestruct) ejectFromVehicle();
        else if (getOffPassengersOnSelfDestruct)
            foreach (var parts in IKDrivingManager.passengerComponentsList.ToArray())
                if (parts.usingDevicesManager) parts.usingDevicesManager.useDevice();

        yield return Wait.Seconds(selfDestructDelay);
        destroyVehicle();
    }

    // ---- ejection

    public void ejectFromVehicle()
    {
        checkEventOnStateChanged(eventOnGetOff);
        lockCursor();
        // Taken before the ejection, while the passengers are still listed. Added to what is
        // there, so people ejected a moment ago are not forgotten.
        previousPassengerGameObjectList.AddRange(IKDrivingManager.passengerGameObjectList);
        // Started before the push, so that nobody is thrown against a roof that is still solid to
        // them.
        checkIgnorPassengersCollidersState();
        IKDrivingManager.ejectVehiclePassengersOnSelfDestruct(ejectPassengerFoce);
        passengerGettingOnOffEvent.Invoke();
        updatePassengersInVehicleCheckState();
        setDrivenState(false);
    }

    public void ejectFromVehicleWithFreeFloatingMode()
    {
        // Must be set before the ejection that is to use it.
        IKDrivingManager.setActivateFreeFloatingModeOnEjectEnabledState(true);
        ejectFromVehicle();
    }

    /// <summary>They leave through the roof, which takes a second.</summary>
    public void checkIgnorPassengersCollidersState()
    {
        // A second ejection within the second restarts the wait, and everyone remembered so far
        // gets collisions back together.
        StopRoutine(passengerCollidersCoroutine);
        passengerCollidersCoroutine = StartRoutine(letThrough());

        IEnumerator letThrough()
        {
            changeIgnorePassengerCollidersState(true);
            yield return Wait.Seconds(1);
            changeIgnorePassengerCollidersState(false);
            // Only now, since the call before it needs the list to know whose collisions to
            // restore.
            previousPassengerGameObjectList.Clear();
        }
    }

    public void changeIgnorePassengerCollidersState(bool state)
    {
        // A passenger may vanish during the wait, and has no collider left to ask for.
        previousPassengerGameObjectList.RemoveAll(static passenger => !passenger);
        foreach (var passenger in previousPassengerGameObjectList)
            ignoreCollisionWithSolidVehicleColliderList(passenger.GetComponent<Collider>(), state);
    }
}
