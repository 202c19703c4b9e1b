/*
 * Looks each frame for colliders between the camera and the character and reports their objects to
 * the scene's manager, which does the fading. OnFrame fills surfacesOfThisFrame through
 * findSurfaces, raises events through tellOfChanges, then puts this player's ID on the surfaces
 * found and takes it off the others. The manager's list is shared between players, so this class
 * gives up its own claim on a surface and lets the manager decide when it turns solid.
 */
namespace Zelmar;

/// <summary>Finds what stands between a player's camera and the character, for the scene's manager to make see-through.</summary>
public class setTransparentSurfaces : Component
{
    public bool checkSurfaceEnabled = true;
    public bool checkSurfaceActiveAtStart;
    public bool checkSurfaceActive;
    public bool lockedCameraActive;
    public LayerMask layer;
    public float capsuleCastRadius = 0.3f;
    public bool useCustomShader;
    public Shader customShader;

    public Transform rayOriginPositionFreeCamera, rayTargetPositionFreeCamera;
    public Transform rayOriginPositionLockedCamera, rayTargetPositionLockedCamera;

    public bool useEventsOnStartCheckSurface;
    public EventList eventOnStartCheckSurface = new();
    public bool useEventsOnStopCheckSurface;
    public EventList eventOnStopCheckSurface = new();
    public bool useEventOnSurfaceFound;
    public EventList eventOnSurfaceFound = new();
    public bool useEventOnNoSurfaceFound;
    public EventList eventOnNoSurfaceFound = new();

    public playerController playerControllerManager;
    public int playerID;
    public string mainManagerName = "Set Transparent Surfaces Manager";
    public setTransparentSurfacesSystem setTransparentSurfacesManager;

    public bool surfaceFound;
    public bool playerIsUsingDevices;

    readonly Collider[] hits = new Collider[32];
    readonly List<SceneObject> surfacesOfThisFrame = new();

    protected override void OnStart()
    {
        setTransparentSurfacesManager = hudParts.findManager<setTransparentSurfacesSystem>(mainManagerName);
        if (playerControllerManager) playerID = playerControllerManager.playerID;
        if (checkSurfaceActiveAtStart) setCheckSurfaceActiveState(true);
    }

    protected override void OnFrame()
    {
        var manager = setTransparentSurfacesManager;
        if (!checkSurfaceActive || !manager) return;
        findSurfaces();
        tellOfChanges();

        foreach (var surface in surfacesOfThisFrame)
        {
            if (manager.listContainsSurface(surface)) manager.checkSurfaceToSetTransparentAgain(surface);
            else manager.addNewSurface(surface, useCustomShader ? customShader : null);
            // The ID can only be put on a surface that is in the manager's list, so this follows
            // the adding. A second claim by the same player changes nothing.
            manager.addPlayerIDToSurface(playerID, surface);
        }
        // Taking an ID off doesn't remove the entry, so the indices hold throughout the loop.
        for (var i = 0; i < manager.surfaceInfoList.Count; i++)
            if (!surfacesOfThisFrame.Contains(manager.surfaceInfoList[i].surface)) manager.removePlayerIDToSurface(playerID, i);
        manager.checkSurfacesToRemove();
    }

    void findSurfaces()
    {
        // Cleared before the early return below, so that a camera too near the character lets go
        // of what was found a frame ago.
        surfacesOfThisFrame.Clear();
        var (eye, target) = lockedCameraActive
            ? (rayOriginPositionLockedCamera, rayTargetPositionLockedCamera)
            : (rayOriginPositionFreeCamera, rayTargetPositionFreeCamera);
        // in first person nothing can be in between
        if (!eye || !target || Vector3.Distance(eye.Position, target.Position) < capsuleCastRadius * 2) return;

        // The capsule's round ends reach one radius past their centres, so the centres are drawn
        // in by as much. With 5 m between eye and target and a radius of 0.3, they lie 0.3 and 4.7
        // m from the eye. Under 0.6 m they would change places, hence the test above.
        var inset = (eye.Position - target.Position).Normalized * capsuleCastRadius;
        var count = Physics.OverlapCapsule(eye.Position - inset, target.Position + inset, capsuleCastRadius, hits, layer);
        // An object with two colliders may be listed twice; the second pass finds it known and its
        // ID already set.
        foreach (var collider in hits.AsSpan(0, count)) surfacesOfThisFrame.Add(collider.SceneObject);
    }

    void tellOfChanges()
    {
        if (surfaceFound != surfacesOfThisFrame.Count > 0)
        {
            surfaceFound = !surfaceFound;
            if (surfaceFound && useEventOnSurfaceFound) eventOnSurfaceFound.Invoke();
            if (!surfaceFound && useEventOnNoSurfaceFound) eventOnNoSurfaceFound.Invoke();
        }
        // Surfaces that this player holds turn solid when he starts to use a device and
        // see-through again when he stops. In between, checkSurfaceToSetTransparentAgain passes
        // them by, as they are not leaving.
        if (!playerControllerManager || playerIsUsingDevices == playerControllerManager.usingDevice) return;
        playerIsUsingDevices = !playerIsUsingDevices;
        changeSurfacesToTransparentOrRegularTemporaly(!playerIsUsingDevices);
    }

    public void setLockedCameraActiveState(bool state) => lockedCameraActive = state;

    public void setCheckSurfaceActiveState(bool state)
    {
        if (!checkSurfaceEnabled) return;
        checkSurfaceActive = state;
        // OnFrame no longer reaches the manager once checking is off, so the claims have to be
        // given up here.
        if (!state) checkSurfacesToRemove();
        if (state && useEventsOnStartCheckSurface) eventOnStartCheckSurface.Invoke();
        if (!state && useEventsOnStopCheckSurface) eventOnStopCheckSurface.Invoke();
    }

    /// <summary>Lets go of all that this player sees through.</summary>
    public void checkSurfacesToRemove()
    {
        var manager = setTransparentSurfacesManager;
        if (!manager) return;
        for (var i = 0; i < manager.surfaceInfoList.Count; i++) manager.removePlayerIDToSurface(playerID, i);
        manager.checkSurfacesToRemove();
    }

    public void changeSurfacesToTransparentOrRegularTemporaly(bool state)
    {
        var manager = setTransparentSurfacesManager;
        for (var i = 0; manager && i < manager.surfaceInfoList.Count; i++)
            manager.changeSurfacesToTransparentOrRegularTemporaly(playerID, i, state);
    }
}
