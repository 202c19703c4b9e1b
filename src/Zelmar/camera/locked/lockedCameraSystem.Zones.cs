/*
 * Keeps the level's zones of fixed views and hands a chosen view to a player's camera rig. On
 * creation the pose of each view is recorded, and a short routine then enters the views marked for
 * the start of the game. Entering takes two calls in order: getPlayerGameObject fills
 * currentPlayer and playerCameraManager, and setCameraTransform then finds the view by its camera
 * transform and passes it to that rig. The two fields are shared, so a call for another player
 * must not come between. The methods at the end change settings in the view objects themselves.
 */
namespace Zelmar;

/// <summary>The fixed views of a level. Whoever walks into the volume of one sees by it from then on.</summary>
public partial class lockedCameraSystem : Component
{
    public List<cameraElement> lockedCameraList = new();

    /// <summary>
    /// The rig of currentPlayer; null after a check of something that nobody sees through, and then
    /// setCameraTransform does nothing.
    /// </summary>
    public playerCamera playerCameraManager;
    public SceneObject currentPlayer;

    /// <summary>
    /// Runs through the lists anew each time it is enumerated, so zones and views added during the
    /// game are included.
    /// </summary>
    IEnumerable<(cameraElement zone, cameraAxis view)> allViews =>
        lockedCameraList.SelectMany(static zone => zone.cameraTransformList.Select(view => (zone, view)));

    cameraAxis firstView => lockedCameraList.Count > 0 ? lockedCameraList[0].cameraTransformList.FirstOrDefault() : null;

    protected override void OnCreate()
    {
        foreach (var (zone, view) in allViews) recordStartValues(zone, view);
        StartRoutine(startViews());
    }

    static void recordStartValues(cameraElement zone, cameraAxis view)
    {
        // Set even if parts are missing, so setCameraTransform does not record the view again and
        // repeat the warnings.
        view.hasStartValues = true;
        if (view.axis)
        {
            view.originalPivotRotationY = view.axis.LocalEulerAngles.Y;
            view.originalCameraAxisLocalPosition = view.axis.LocalPosition;
        }
        else Log.Warning($"WARNING: camera axis on {zone.name} {view.name} not found, check the locked camerasystem inspector");

        if (view.cameraPosition)
        {
            view.originalCameraRotationX = view.cameraPosition.LocalEulerAngles.X;
            view.originalCameraLocalPosition = view.cameraPosition.LocalPosition;
            if (view.axis) view.originalCameraForward = view.axis.InverseTransformDirection(view.cameraPosition.Forward);
        }
        else Log.Warning($"WARNING: camera position on {zone.name} {view.name} not found, check the locked camerasystem inspector");

        if (view.lockedCameraPivot) view.originalLockedCameraPivotPosition = view.lockedCameraPivot.Position;
    }

    IEnumerator startViews()
    {
        // A rig whose locked parts are not made yet ignores the switch, so the start views wait a
        // moment.
        yield return Wait.Seconds(0.01f);
        // Copied before the first one is entered, because entering runs the view's events.
        foreach (var (_, view) in allViews.Where(static entry => entry.view.startGameWithThisView).ToArray())
        {
            var smooth = view.smoothCameraTransition;
            // Glides only if both settings are on. The rig takes the value while
            // setCameraTransform runs, so the view's own setting can be put back after the loop.
            view.smoothCameraTransition &= view.smoothTransitionAtStart;
            foreach (var player in view.useMultiplePlayers ? view.playerForViewList : [view.playerForView])
            {
                if (!player) continue;
                getPlayerGameObject(player);
                if (view.cameraPosition) setCameraTransform(view.cameraPosition.SceneObject);
            }
            view.smoothCameraTransition = smooth;
        }
    }

    // ---- what a volume calls

    /// <summary>A player, or the vehicle that one drives. Anybody else changes nobody's view.</summary>
    public void getPlayerGameObject(SceneObject objectToCheck)
    {
        currentPlayer = viewerIn(objectToCheck);
        playerCameraManager = currentPlayer ? currentPlayer.GetComponent<playerComponentsManager>().mainPlayerCamera : null;
    }

    /// <summary>The player himself or at the wheel, if anybody sees through his eyes.</summary>
    internal static SceneObject viewerIn(SceneObject thing)
    {
        if (!thing) return null;
        // Something without a playerComponentsManager is treated as a vehicle, and its driver is
        // looked for instead.
        var person = thing.GetComponent<playerComponentsManager>() ? thing : applyDamage.getVehicleDriver(thing);
        var hub = person ? person.GetComponent<playerComponentsManager>() : null;
        return hub && hub.mainPlayerCamera && !hub.mainPlayerCamera.usedByAI ? person : null;
    }

    public void findPlayerOnScene() => getPlayerGameObject(ZLM_Utils.findMainPlayerOnScene());

    /// <summary>Switches the player to the view whose camera stands there.</summary>
    public void setCameraTransform(SceneObject cameraPosition)
    {
        var (rig, place) = (playerCameraManager, cameraPosition ? cameraPosition.Transform : null);
        if (!rig || rig.lockedCameraPosition == place) return;
        foreach (var zone in lockedCameraList)
        {
            // Cleared in each zone before the match sets it again, so one flag tells of the last
            // switch, whichever player made it. If no view stands at that place, the flags stay
            // off and the rig keeps its view.
            zone.isCurrentCameraTransform = false;
            foreach (var view in zone.cameraTransformList)
            {
                if (view.cameraPosition != place) continue;
                zone.isCurrentCameraTransform = true;
                if (!view.hasStartValues) recordStartValues(zone, view); // it was built while the game runs
                rig.setCameraToFreeOrLocked(zone.setCameraToFree ? playerCamera.typeOfCamera.free : playerCamera.typeOfCamera.locked, view);
            }
        }
    }

    // ---- what the first view of the first zone looks at

    public void addLookAtCustomMultipleTargetsList(Transform target) => addOrRemoveLookAtCustomMultipleTargetsList(target, true);
    public void removeLookAtCustomMultipleTargetsList(Transform target) => addOrRemoveLookAtCustomMultipleTargetsList(target, false);

    public void addOrRemoveLookAtCustomMultipleTargetsList(Transform target, bool state)
    {
        var targets = firstView?.lookAtCustomMultipleTargetsList;
        if (targets == null) return;
        // Adding a target twice leaves one entry, so a single removal takes it out again.
        if (!state) targets.Remove(target);
        else if (!targets.Contains(target)) targets.Add(target);
    }

    public void assignPlayerToStartOnLockedCamera(SceneObject newPlayer)
    {
        // Only startViews reads these two, once, about 0.01 seconds after creation; a later call
        // moves nobody. With useMultiplePlayers on, the player set here is passed over for the
        // list.
        if (firstView is not { } view) return;
        view.startGameWithThisView = true;
        view.playerForView = newPlayer;
    }

    // ---- one setting for all views

    public void setAllCamerasAsPointAndClickOrFree(bool state) => setAll(view => view.usePointAndClickSystem = state);
    public void setCanChangeCameraToFreeViewByInputInAllCameras(bool state) =>
        setAll(view => view.canChangeCameraToFreeViewByInput = state);
    public void setAllCamerasAsTankControlsOrRegular(bool state) => setAll(view => view.useTankControls = state);
    public void setAllCamerasAsRelativeMovementsOrRegular(bool state) => setAll(view => view.useRelativeMovementToLockedCamera = state);
    public void setAllCamerasAsChangeRootMotionEnabledOrDisabled(bool state) => setAll(view => view.changeRootMotionActive = state);
    /// <summary>
    /// On entering a view this counts only where changeRootMotionActive is on as well.
    /// </summary>
    public void setAllCamerasAsUseRootMotionEnabledOrDisabled(bool state) => setAll(view => view.useRootMotionActive = state);
    public void setAllCamerasAsUseClampAimDirectionEnabledOrDisabled(bool state) => setAll(view => view.clampAimDirections = state);

    /// <summary>
    /// Writes to the views alone and tells no rig. What enterLockedView hands over, such as tank
    /// controls or point and click, reaches a player at the next view he enters.
    /// </summary>
    void setAll(Action<cameraAxis> change)
    {
        foreach (var (_, view) in allViews) change(view);
    }
}
