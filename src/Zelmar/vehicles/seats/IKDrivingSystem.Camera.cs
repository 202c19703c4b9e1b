/*
 * Hands the picture over between a character's camera rig and the vehicle's, and lets the driver
 * open the controls menu or free the cursor. The switching methods note the lens's world pose,
 * rearrange the rigs and put that pose back, so that the picture does not jump; startCameraMove
 * then lets the lens glide to its new resting place. That order matters, because glide starts from
 * the local pose it finds. Menu and cursor both pass driverMayUseScreen and then takeScreen, which
 * holds the driver's controls and pauses the weapons.
 */
using hold = Zelmar.characterHold.hold;

namespace Zelmar;

/// <summary>The picture's way from the character's rig to the vehicle's and back; the driver's menu and free cursor.</summary>
public partial class IKDrivingSystem
{
    /// <summary>
    /// Used for the glide and for the wait in adjustCamera, so the character's camera takes over
    /// again when the lens should have arrived.
    /// </summary>
    const float cameraMoveSeconds = 0.5f;

    public bool resetCameraRotationWhenGetOn = true;
    public bool setPlayerCameraStateOnGetOff;
    /// <summary>
    /// When true, playerCameraStateOnGetOff is not applied.
    /// </summary>
    public bool setPlayerCameraStateOnFirstPersonOnGetOff;
    public string playerCameraStateOnGetOff;
    public bool setVehicleCameraStateOnGetOn;
    public bool setVehicleCameraStateOnFirstPersonOnGetOn;
    public string vehicleCameraStateOnGetOn;

    /// <summary>Where a move ends, below the camera's new parent.</summary>
    public Vector3 mainCameraTargetPosition;
    /// <summary>
    /// Serves both directions, whereas mainCameraTargetPosition is the goal of a driver getting in
    /// and other moves end at the view's lensRest.
    /// </summary>
    public Quaternion mainCameraTargetRotation = Quaternion.Identity;
    public bool controlsMenuOpened;
    public bool cursorUnlocked;

    // ---- in

    void handCameraToVehicle(seatChange change)
    {
        vehicleCameraManager.getPlayer(change.parts.currentPassenger);
        if (change.gettingOn) vehicleCameraManager.setCameraPosition(change.view && change.view.isFirstPersonActive());
    }

    /// <summary>
    /// The driver's seat and a player in it are told apart: any driver with a view gets the rig
    /// lined up with the vehicle's camera, but the pivot is copied for a player alone.
    /// </summary>
    void moveCameraIn(seatChange change)
    {
        var (parts, view) = (change.parts, change.view);
        var picture = poseOf(parts.mainCameraTransform);
        if (change.isPlayerDriver) vehicleCameraManager.changeCameraDrivingState(true, resetCameraRotationWhenGetOn);
        // For a driver it stays paused during the ride, as adjustCamera ends early; for a
        // passenger adjustCamera starts it again.
        if (parts.hasFreeCamera) view.pauseOrPlayCamera(false);

        if (change.isDriverSeat)
        {
            view.setLookAngleValue(Vector2.Zero);
            view.Transform.Rotation = vehicleCameraManager.Transform.Rotation;
        }
        if (change.isPlayerDriver)
        {
            view.pivotCameraTransform.LocalRotation = vehicleCameraManager.getCurrentCameraPivot().LocalRotation;
            settle(view);
        }
        else if (parts.isPlayer && resetCameraRotationWhenGetOn) faceHeading(view.Transform);

        if (!parts.isPlayer || !parts.hasFreeCamera) return;
        vehicleCameraManager.adjustCameraToCurrentCollisionDistance();
        if (change.isDriverSeat) vehicleCameraManager.borrowLens();
        // Put back last, after the lens has been borrowed, so that the glide sets out from what
        // the player saw before.
        parts.mainCameraTransform.SetPositionAndRotation(picture.position, picture.rotation);
    }

    /// <summary>After something else has had the driver's picture.</summary>
    public void setPlayerCameraParentAndPosition(Transform mainCameraTransform, playerCamera playerCameraManager)
    {
        vehicleCameraManager.changeCameraDrivingState(true, resetCameraRotationWhenGetOn: true);
        vehicleCameraManager.borrowLens();
        // If no passenger owns this camera, the vehicle's camera is still switched on but no glide
        // starts.
        if (passengerComponentsList.Find(parts => parts.playerCameraManager == playerCameraManager) is { } owner)
            checkCameraTranslation(true, owner);
    }

    // ---- out

    void turnCameraForGettingOff(seatChange change, bool animated)
    {
        // a passenger's picture stays where it is while the rig moves to their feet
        var (lens, rig) = (change.parts.mainCameraTransform, change.view.Transform);
        var picture = poseOf(lens);
        if (!animated) rig.Position = change.getOffPosition;
        // The reset wins over the vehicle's view. Without it a driver takes over the vehicle
        // camera's direction, while a passenger's rig keeps its rotation.
        if (resetCameraRotationWhenGetOff) faceHeading(rig);
        else if (change.isDriverSeat) setPlayerCameraDirectionWithVehicleCameraDirection(change.parts);
        if (change.parts.isPlayer && !change.isDriverSeat && change.parts.hasFreeCamera)
            lens.SetPositionAndRotation(picture.position, picture.rotation);
    }

    /// <summary>
    /// The direction is copied while the vehicle's camera still has the lens; then the lens goes
    /// back and glides to its rest. The rig is turned but not moved, since the animation is still
    /// carrying the character.
    /// </summary>
    protected override void takeCameraAlong(seatChange change)
    {
        turnCameraForGettingOff(change, animated: true);
        vehicleCameraManager.returnLens();
        checkCameraTranslation(false, change.parts);
    }

    void moveCameraOut(seatChange change)
    {
        var (parts, view) = (change.parts, change.view);
        var picture = poseOf(parts.mainCameraTransform);
        if (parts.hasFreeCamera && setPlayerCameraStateOnGetOff && !vehicleDestroyed)
        {
            // The call switches to the other view and takes no goal, so it is made only when the
            // present view is not the wanted one.
            if (view.isFirstPersonActive() != setPlayerCameraStateOnFirstPersonOnGetOff) view.changeCameraToThirdOrFirstView();
            if (!setPlayerCameraStateOnFirstPersonOnGetOff) view.setCameraState(playerCameraStateOnGetOff);
            settle(view);
        }
        // also when a fixed view shows him: the lens goes on from there to the rig
        vehicleCameraManager.returnLens();
        parts.mainCameraTransform.SetPositionAndRotation(picture.position, picture.rotation);
        vehicleCameraManager.changeCameraDrivingState(false, resetCameraRotationWhenGetOn);
    }

    /// <summary>The character looks on where the vehicle's camera looked.</summary>
    public void setPlayerCameraDirectionWithVehicleCameraDirection(passengerComponents parts)
    {
        // Splits the direction into a heading for the rig and a pitch for the pivot. In first
        // person the heading comes from the vehicle's pivot, levelled, and the pitch from its
        // camera; in third person they come from its rig and its pivot.
        var (view, rig) = (parts.playerCameraManager, vehicleCameraManager.Transform);
        var firstPerson = vehicleCameraManager.currentState.firstPersonCamera;
        var pivot = vehicleCameraManager.getCurrentCameraPivot();
        // Under other gravity the rig keeps its rotation and only the pitch is carried over.
        if (usesRegularGravity)
            view.Transform.Rotation = firstPerson ? Maths.LookRotation(Maths.Level(pivot.Forward, rig.Up), rig.Up) : rig.Rotation;

        var pitched = (firstPerson ? vehicleCameraManager.getCurrentCameraTransform() : pivot).LocalRotation;
        view.pivotCameraTransform.LocalRotation = pitched;
        // The look angle is signed: a pitch read as 350 degrees is stored as -10.
        view.setLookAngleValue(new(0, Maths.DeltaAngle(0, pitched.ToEuler().X)));
    }

    /// <summary>
    /// Both steps take effect at once, so the rig is at rest before a caller puts the old picture
    /// back.
    /// </summary>
    static void settle(playerCamera view)
    {
        view.resetCurrentCameraStateAtOnce();
        view.configureCameraAndPivotPositionAtOnce();
    }

    /// <summary>
    /// A missing part gives zeros instead of failing, so a character without a lens gets through
    /// moveCameraIn, which uses the pose only for a player with a free camera.
    /// </summary>
    static (Vector3 position, Quaternion rotation) poseOf(Transform part) => part ? (part.Position, part.Rotation) : default;

    // ---- the move

    public void checkCameraTranslation(bool gettingOn, passengerComponents parts) =>
        startCameraMove(gettingOn, parts.playerCameraManager, parts.passengerOnDriverSeat);

    public void checkCameraTranslationByPlayerCamera(bool state, playerCamera view) => startCameraMove(state, view, driverSeat: true);

    public void stopCheckCameraTranslation(Routine routine) => routine?.Stop();
    public void stopCameraTranslationByPlayerCamera(playerCamera view) => stopCheckCameraTranslation(view.vehicleCameraMovementCoroutine);

    /// <summary>The character's rig runs it: the move must end even if the vehicle is gone by then.</summary>
    void startCameraMove(bool gettingOn, playerCamera view, bool driverSeat)
    {
        // This also cancels the pending restart of the character's camera, so a driver who gets
        // back in within half a second does not have it come on during the ride.
        stopCameraTranslationByPlayerCamera(view);
        view.vehicleCameraMovementCoroutine = view.StartRoutine(adjustCamera(gettingOn, view, driverSeat));
    }

    /// <summary>
    /// A driver getting in ends up in the vehicle's rig, and the routine stops there. In the other
    /// three cases the lens rests in the character's rig, whose camera runs again after the wait.
    /// </summary>
    IEnumerator adjustCamera(bool gettingOn, playerCamera view, bool driverSeat)
    {
        if (!driverSeat) switchPassengerRig(gettingOn, view);
        var staysInVehicleRig = driverSeat && gettingOn;
        view.moveLens(glide(view.getMainCamera().Transform, staysInVehicleRig ? mainCameraTargetPosition : view.lensRest));
        if (staysInVehicleRig) yield break;
        yield return Wait.Seconds(cameraMoveSeconds);
        view.pauseOrPlayCamera(true);
    }

    IEnumerator glide(Transform lens, Vector3 goal)
    {
        var (position, rotation) = (lens.LocalPosition, lens.LocalRotation);
        var startsTheGame = startGameInThisVehicle && !checkIfPlayerStartInVehicle;
        // With frames of 0.125 seconds the share goes 0.25, 0.5, 0.75 and the loop ends at 1,
        // where the line below it sets the exact goal. A game that starts in this vehicle begins
        // with 1 and so skips the glide.
        for (var share = startsTheGame ? 1 : Time.Delta / cameraMoveSeconds; share < 1; share += Time.Delta / cameraMoveSeconds)
        {
            var eased = Maths.Ease(share);
            lens.SetLocalPositionAndRotation(Maths.Lerp(position, goal, eased), Maths.Lerp(rotation, mainCameraTargetRotation, eased));
            yield return null;
        }
        lens.SetLocalPositionAndRotation(goal, mainCameraTargetRotation);
    }

    /// <summary>A passenger keeps their own rig, which goes with the vehicle.</summary>
    void switchPassengerRig(bool gettingOn, playerCamera view)
    {
        var lens = view.getMainCamera().Transform;
        var picture = poseOf(lens);
        if (gettingOn)
        {
            view.setCameraState(view.defaultVehiclePassengerStateName);
            view.configureCurrentLerpState(vehicleCameraManager.getCurrentCameraPivot().LocalPosition,
                vehicleCameraManager.getCurrentCameraTransform().LocalPosition);
            view.setTargetToFollow(vehicleCameraManager.Transform);
        }
        else
        {
            Log.Write("This way");
            // Paused until adjustCamera has waited out the glide.
            view.pauseOrPlayCamera(false);
            view.setCameraState(view.isFirstPersonActive() ? view.defaultFirstPersonStateName : view.defaultThirdPersonStateName);
            view.setOriginalTargetToFollow();
        }
        settle(view);
        lens.SetPositionAndRotation(picture.position, picture.rotation);
    }

    // ---- the driver's menu and cursor

    public void pauseOrPlayVehicleCamera(bool state) => vehicleCameraManager.pauseOrPlayVehicleCamera(state);

    /// <summary>
    /// True stands for a screen that is taken, and pauses the weapons; false lets them fire again.
    /// </summary>
    public void setCameraAndWeaponsPauseState(bool state)
    {
        pauseOrPlayVehicleCamera(state);
        if (currentVehicleWeaponSystem) currentVehicleWeaponSystem.weaponsPaused = state;
    }

    public void inputOpenOrCloseControlsMenu(bool state)
    {
        var menus = currentPassengerDriverComponents?.pauseManager;
        if (menus && !menus.openOrClosePlayerOpenMenuByNamePaused) openOrCloseControlsMenu(state);
    }

    public void checkDisableShowControlsMenu()
    {
        if (controlsMenuOpened) openOrCloseControlsMenu(false);
    }

    public void openOrCloseControlsMenu(bool state)
    {
        // Someone who has the menu open may close it even while a player menu is active, but
        // opening it then is refused.
        if (!driverMayUseScreen(hasIt: controlsMenuOpened)) return;
        var driver = currentPassengerDriverComponents;
        var hud = driver.mainPlayerHUDManager;
        controlsMenuOpened = state;
        if (actionManager) actionManager.controlsListed = state;
        driver.pauseManager.changeBlurUIPanelValue(this, state, hud && hud.vehicleControlsMenu ? hud.vehicleControlsMenu.Transform : null,
            hud && hud.useBlurUIPanel && driver.pauseManager.useBlurUIPanelOnPlayerMenu);
        takeScreen(state, hold.marks | hold.touchControls);
        if (hud) hud.openOrCloseControlsMenu(state);
        if (driver.usingDevicesManager) driver.usingDevicesManager.setUseDeviceButtonEnabledState(!state);
    }

    /// <summary>False when nothing has changed.</summary>
    public bool setUnlockCursorState(bool state)
    {
        // Asking for the state it already has gives false, as does a refusal, so true means that
        // the controls were really taken or given back.
        if (state == cursorUnlocked || !driverMayUseScreen(hasIt: cursorUnlocked)) return false;
        cursorUnlocked = state;
        takeScreen(state, hold.none);
        return true;
    }

    bool driverMayUseScreen(bool hasIt) =>
        currentPassengerDriverComponents is { } driver && driver.pauseManager && driver.playerControllerManager.usingDevice &&
        (hasIt || !driver.playerControllerManager.playerMenuActive);

    /// <summary>
    /// Callers must have passed driverMayUseScreen, since the driver is used unchecked here, and
    /// must name the same extra holds for giving back as for taking.
    /// </summary>
    void takeScreen(bool state, hold more)
    {
        var driver = characterHold.of(currentPassengerDriverComponents.playerControllerManager.SceneObject);
        var screen = hold.menu | hold.cursor | hold.subMenu | hold.touchZones | more;
        if (state) driver.take(this, screen);
        else driver.giveBack(this, screen); // what the seat itself holds stays held
        currentPassengerDriverComponents.pauseManager.setIngameMenuOpenedState(playerHUDManager.vehicleMenuName, state,
            activateEvents: true);
        setCameraAndWeaponsPauseState(state);
    }
}
