/*
 * Takes a player's camera to a device and back, with moveCamera as the switch for both ways.
 * setCurrentPlayer has to come first, because moveCamera does nothing without the player's
 * component manager. Entering holds the player through closeLook, optionally places and turns him,
 * then borrows the lens and glides it to the target pose. Leaving turns and aligns him first, then
 * returns the lens and finally lets him go. A second mover skips the holding and the letting go,
 * since another mover does both.
 */
using static Zelmar.characterHold;

namespace Zelmar;

/// <summary>
/// On a device that is looked at closely, as a terminal: its user's camera glides in front of it, and home again when the use ends.
/// </summary>
public class moveCameraToDevice : closeLook
{
    public bool cameraMovementActive = true;
    /// <summary>Where the camera goes; the device itself when there is none.</summary>
    public SceneObject cameraPosition;
    /// <summary>Another mover of the device has the player already: this one only takes the camera further.</summary>
    public bool secondMoveCameraToDevice;
    public bool ignoreMoveCameraFunctionEnabled;

    public bool unlockCursor = true;
    public bool ignoreHideCursorOnClick;
    public bool enablePlayerMeshGameObjectIfFirstPersonActive;
    public bool disableWeaponsCamera;
    /// <summary>Free interaction lowers the weapon instead of putting it away.</summary>
    public bool carryWeaponOnLowerPositionActive;
    public bool disableTouchControls;

    // ---- where the player looks and stands, before and after

    public bool resetPlayerCameraDirection;
    public bool setPlayerCameraRotationOnExit;
    public Transform playerPivotTransformThirdPerson, playerCameraTransformThirdPerson;
    public Transform playerPivotTransformFirstPerson, playerCameraTransformFirstPerson;
    public bool alignPlayerWithCameraPositionOnStartUseDevice, alignPlayerWithCameraRotationOnStartUseDevice;
    public bool alignPlayerWithCameraPositionOnStopUseDevice, alignPlayerWithCameraRotationOnStopUseDevice;
    public Transform customAlignPlayerTransform;

    /// <summary>Below <see cref="cameraPosition"/>.</summary>
    public Vector3 mainCameraTargetPosition;
    public Quaternion mainCameraTargetRotation = Quaternion.Identity;

    playerCamera playerCameraManager;
    lensLoan lens;
    Routine cameraWay, headTargetWay;
    bool weaponsCameraHidden;

    playerController body => mainPlayerComponentsManager.mainPlayerController;

    public override void setCurrentPlayer(SceneObject player)
    {
        // The base call fills mainPlayerComponentsManager, from which the camera is read here, so
        // it must stay first.
        base.setCurrentPlayer(player);
        if (player) playerCameraManager = mainPlayerComponentsManager.mainPlayerCamera;
    }

    public void hasSecondMoveCameraToDevice() => secondMoveCameraToDevice = true;
    /// <summary>
    /// With smoothing off no glide is started, so a camera that jumps is not reported as moving.
    /// </summary>
    public bool isCameraMoving() => cameraWay is { IsRunning: true };

    public override void moveCamera(bool state)
    {
        // A call that asks for the present state is dropped, except that a second mover may enter
        // again while enabled. With deviceEnabled, state and secondMoveCameraToDevice all true,
        // repeats is false and the camera sets out for the current target once more.
        var repeats = state == deviceEnabled && !(state && secondMoveCameraToDevice);
        if (ignoreMoveCameraFunctionEnabled || repeats || !mainPlayerComponentsManager) return;
        // Set before enter or leave runs, so a recall that asks for the same state meanwhile
        // counts as a repeat and is dropped.
        deviceEnabled = state;
        if (!cameraPosition) cameraPosition = SceneObject;
        // holdPlayer reads this too, but a second mover skips that call, and the glide speed
        // depends on it. Leaving keeps the value from entering, so the way back is undone for the
        // view the player came from.
        if (state) firstPersonActive = body.firstPersonActive;
        if (state) enter();
        else leave();
    }

    void enter()
    {
        if (!secondMoveCameraToDevice)
        {
            // without a cursor the player looks around from the device, and a finger needs its touch zone for that
            var hands = unlockCursor ? hold.cursor | hold.leftStick | hold.touchZones : hold.none;
            holdPlayer(disableTouchControls ? hands | hold.touchControls : hands);
            setFirstPersonExtras(true);
            letClicksHideCursor(false);
        }
        var grabber = mainPlayerComponentsManager.mainGrabObjects;
        if (grabber) grabber.checkToDropObjectIfNotPhysicalWeaponElseKeepWeapon();

        // The custom transform wins over the camera's place, for both the position and the turn.
        var stand = customAlignPlayerTransform ? customAlignPlayerTransform : cameraPosition.Transform;
        if (alignPlayerWithCameraPositionOnStartUseDevice) placePlayer(stand.Position);
        if (alignPlayerWithCameraRotationOnStartUseDevice) turnPlayer(stand);
        if (resetPlayerCameraDirection) lookAhead();

        // Without camera movement no lens is borrowed, so returnLens later finds null and leaves
        // the camera and the head target alone.
        if (!cameraMovementActive) return;
        // A lens still on loan from an earlier entry is kept. If the loan is recalled, the device
        // closes by the ordinary way out.
        lens ??= playerCameraManager.lendLens(cameraPosition.Transform, recalled: () => moveCamera(false));
        // The fields are read anew in each frame of the glide, so a target changed on the way is
        // still reached.
        moveLens(() => (mainCameraTargetPosition, mainCameraTargetRotation));
        moveHeadTarget(entering: true);
    }

    void leave()
    {
        if (!currentPlayer) return;
        // Turning and aligning come before returnLens because belowCamera measures from where the
        // camera is now. Without smoothing the lens jumps home at once, and the player would be
        // placed by that spot instead.
        if (setPlayerCameraRotationOnExit) turnCameraForExit();
        if (cameraMovementActive) alignPlayerOnLeaving();
        returnLens();
        // A second mover took no hold on entering, so it has none to give back.
        if (secondMoveCameraToDevice) return;
        setFirstPersonExtras(false);
        letClicksHideCursor(true);
        letPlayerGo();
    }

    void letClicksHideCursor(bool state)
    {
        var menus = mainPlayerComponentsManager.mainPauseManager;
        // The flag is the reverse of the parameter: entering passes false, which makes the menus
        // ignore clicks that would hide the cursor.
        if (ignoreHideCursorOnClick && menus) menus.setIgnoreHideCursorOnClickActiveState(!state);
    }

    /// <summary>For a device that ends without having moved the camera home itself.</summary>
    public void stopMovement()
    {
        if (deviceEnabled) moveCamera(false);
    }

    // ---- the camera

    void moveLens(Func<(Vector3 Position, Quaternion Rotation)> goal)
    {
        if (!playerCameraManager || !playerCameraManager.mainCamera) return; // the scene ends
        var camera = playerCameraManager.mainCamera.Transform;
        // The glide is handed to the player's camera instead of being started on this component,
        // which may itself be going out of use. If the camera's object is inactive, the pose is
        // set at once.
        if (smoothCameraMovement && playerCameraManager.SceneObject.ActiveInHierarchy)
            cameraWay = playerCameraManager.moveLens(glide(camera, goal));
        else
            camera.SetLocalPositionAndRotation(goal().Position, goal().Rotation);
    }

    void returnLens()
    {
        if (lens == null) return;
        // Read before the loan is given back. When it is false, the camera is not sent home from
        // here, though the head target still is.
        var isMine = lens.hasLens;
        lens.giveBack();
        lens = null;
        // The goal is local to the camera's parent, so home is the rest position with no turn of
        // its own.
        if (isMine) moveLens(() => (playerCameraManager.lensRest, Quaternion.Identity));
        moveHeadTarget(entering: false);
    }

    /// <summary>The character's head follows the camera to the device.</summary>
    void moveHeadTarget(bool entering)
    {
        var head = mainPlayerComponentsManager.mainHeadTrack;
        if (!head || !head.useHeadTrackTarget || !head.headTrackTargeTransform) return;
        var target = head.headTrackTargeTransform;
        var goal = entering ? mainCameraTargetPosition : head.getOriginalHeadTrackTargetPosition();
        // The new parent comes first, since both the goal and the glide are in local coordinates.
        target.SetParent(entering ? cameraPosition.Transform : head.getHeadTrackTargetParent());
        // Ends the glide of the other direction, which would otherwise pull the same target
        // towards its old goal.
        head.StopRoutine(headTargetWay);
        if (smoothCameraMovement) headTargetWay = head.StartRoutine(glide(target, () => (goal, Quaternion.Identity)));
        else target.LocalPosition = goal;
    }

    // ---- first person

    void setFirstPersonExtras(bool entering)
    {
        // Uses the view noted on entering, so leaving undoes these changes even if the view has
        // changed since.
        if (!firstPersonActive) return;

        if (enablePlayerMeshGameObjectIfFirstPersonActive) body.setCharacterMeshGameObjectState(entering);
        var weapons = mainPlayerComponentsManager.mainPlayerWeaponsManager;
        // Decided only on entering and remembered, because the weapon may be put away by the time
        // of leaving. Only a weapons camera that was hidden here is shown again.
        if (entering) weaponsCameraHidden = disableWeaponsCamera && weapons && weapons.weaponsCamera && weapons.isUsingWeapons();
        if (weaponsCameraHidden) weapons.weaponsCamera.SceneObject.SetActive(!entering);
    }

    // ---- where the player stands and looks

    void placePlayer(Vector3 spot)
    {
        var (character, rig) = (currentPlayer.Transform, playerCameraManager.playerCameraTransform);
        // The player keeps his own height, so a stand at eye level does not lift him off the
        // ground. The camera rig goes to the same point.
        character.Position = spot with { Y = character.Position.Y };
        rig.Position = character.Position;
    }

    void turnPlayer(Transform stand)
    {
        var character = currentPlayer.Transform;
        // Only the turn about the vertical is taken over: a stand at (30, 90, 0) gives the
        // character Y = 90 and leaves its X and Z as they were.
        character.EulerAngles = character.EulerAngles with { Y = stand.EulerAngles.Y };
        playerCameraManager.playerCameraTransform.Rotation = character.Rotation;
    }

    void alignPlayerOnLeaving()
    {
        var stand = customAlignPlayerTransform;
        if (alignPlayerWithCameraPositionOnStopUseDevice) placePlayer(stand ? stand.Position : belowCamera());
        if (alignPlayerWithCameraRotationOnStopUseDevice) turnPlayer(stand ? stand : cameraPosition.Transform);
    }

    Vector3 belowCamera()
    {
        var character = currentPlayer.Transform;
        // The height is dropped in the character's own frame. For an unturned, unscaled character
        // at the origin and a camera at (2, 1.6, 3), the result is (2, 0, 3).
        var inFrame = character.InverseTransformPoint(playerCameraManager.getMainCamera().Transform.Position);
        return character.TransformPoint(inFrame with { Y = 0 });
    }

    void lookAhead()
    {
        playerCameraManager.lookAngle = Vector2.Zero;
        playerCameraManager.resetCurrentCameraStateAtOnce();
        playerCameraManager.pivotCameraTransform.LocalRotation = Quaternion.Identity;
    }

    void turnCameraForExit()
    {
        var (root, pivot) = firstPersonActive ? (playerCameraTransformFirstPerson, playerPivotTransformFirstPerson)
            : (playerCameraTransformThirdPerson, playerPivotTransformThirdPerson);
        playerCameraManager.faceAs(root, pivot);
    }

    // ---- free interaction

    public void enableFreeInteractionState() => setFreeInteractionState(true);
    public void disableFreeInteractionState() => setFreeInteractionState(false);

    void setFreeInteractionState(bool state)
    {
        if (!carryWeaponOnLowerPositionActive || !mainPlayerComponentsManager) return;
        var (weapons, grabber) = (mainPlayerComponentsManager.mainPlayerWeaponsManager, mainPlayerComponentsManager.mainGrabObjects);
        // Lowering the weapon and the general cursor go opposite ways: starting free interaction
        // passes true to the weapons and false to the grabber.
        if (weapons) weapons.setCarryWeaponInLowerPositionActiveState(state);
        if (grabber) grabber.enableOrDisableGeneralCursorFromExternalComponent(!state);
    }

    public void setCurrentPlayerUseDeviceButtonEnabledState(bool state)
    {
        var finder = mainPlayerComponentsManager ? mainPlayerComponentsManager.mainUsingDevicesSystem : null;
        if (finder) finder.setUseDeviceButtonEnabledState(state);
    }
}
