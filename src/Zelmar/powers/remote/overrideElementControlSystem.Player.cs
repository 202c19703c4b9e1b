/*
 * Puts the player's character to rest while something else is controlled, and brings it back.
 * pauseOrPlayPlayerComponents takes and returns the holds on movement, view and the like, while
 * checkCharacterMesh hides and shows the body. On a stop, reapearCharacter or reapearBesideVehicle
 * can first move the character to the object through reapearAt. These steps share playerHidden,
 * which tells whether there is a hidden body to show again.
 */
namespace Zelmar;

/// <summary>The player's own character: how it waits, and where it comes back.</summary>
public partial class overrideElementControlSystem
{
    public bool hidePlayerWhileControlling;
    public bool reapearCloseToControllerObject;
    /// <summary>It leaps up and forward out of the object.</summary>
    public bool addForceOnReapear;
    public float forceOnReapear;
    public bool disableMapOnOverride;

    /// <summary>From the pick until the camera is home again.</summary>
    public bool playerComponentsPaused;
    /// <summary>The hidden character travels with the object.</summary>
    public bool followingTargetPosition;

    const characterHold.hold whatWaits = characterHold.hold.movement | characterHold.hold.use | characterHold.hold.view
        | characterHold.hold.headBob | characterHold.hold.headTrack | characterHold.hold.secondaryHUD;

    bool playerHidden;

    void pauseOrPlayPlayerComponents(bool state)
    {
        playerComponentsPaused = state;
        var player = playerControllerManager;
        var held = characterHold.of(player.SceneObject);
        if (state) held.take(this, whatWaits);
        else held.giveBack(this);

        // controllingVehicle must still have the value it had at the start, or the wrong state
        // would be taken back. That is why stopOverride calls leaveVehicle before resetState.
        if (controllingVehicle) player.setDrivingRemotelyState(state);
        else player.setOverridingElementState(state);
        if (state && statesManager) statesManager.checkPlayerStates();
        if (disableMapOnOverride && !controllingVehicle && mapSystemManager) mapSystemManager.enableOrDisableMiniMap(!state);

        // The object's own health slider is off during the control. The object may be gone by the
        // end, so it is asked for again.
        var life = currentCharacter ? currentCharacter.GetComponent<health>() : null;
        if (life) life.setSliderVisibleState(!state);
        if (weaponsManager) weaponsManager.updateCanMoveValue();
    }

    /// <param name="state">Whether something is controlled.</param>
    void checkCharacterMesh(bool state)
    {
        var player = playerControllerManager;
        var firstPerson = playerCameraManager.isFirstPersonActive();
        if (firstPerson)
        {
            // In first person the mesh is off without a control and on during one, unless the
            // character is to be hidden.
            player.setCharacterMeshGameObjectState(state && !hidePlayerWhileControlling);
            player.setAnimatorState(state || player.usingAnimatorInFirstMode);
        }
        // Hiding follows the setting but showing follows playerHidden, so a setting changed during
        // the control cannot leave the character hidden.
        if (state ? !hidePlayerWhileControlling : !playerHidden) return;

        playerHidden = state;
        var visible = !state;
        if (!firstPerson)
        {
            player.setCharacterMeshGameObjectState(visible);
            player.setCharacterMeshesListToDisableOnEventState(visible);
        }
        if (stepManager) stepManager.enableOrDisableFootSteps(visible);
        showWeapons(visible);

        // without its collider it would sink through the ground
        player.setMainColliderState(visible);
        player.mainRigidbody.IsKinematic = !visible;
        player.setLastTimeFalling();
        Log.WriteIf(showDebugPrint, $"setting character visible state {visible}");
    }

    void showWeapons(bool visible)
    {
        if (weaponsManager) weaponsManager.enableOrDisableEnabledWeaponsMesh(visible);
        if (!mainMeleeWeaponsGrabbedManager) return;
        mainMeleeWeaponsGrabbedManager.enableOrDisableAllMeleeWeaponMeshesOnCharacterBody(visible);
        mainMeleeWeaponsGrabbedManager.enableOrDisableAllMeleeWeaponShieldMeshesOnCharacterBody(visible);
    }

    // ---- coming back beside the object

    void reapearCharacter()
    {
        // Needs the orbit camera and the object, so stopOverride calls this before launchCamera
        // switches the orbit off or destroys it. With up vertical, an object at height 2 with a
        // radius of 1.5 puts the character at 3.5.
        var orbit = currentOverrideCameraController;
        if (!reapearCloseToControllerObject || !orbit || !currentCharacter) return;
        reapearAt(orbit.reapearInCertainPositionActive()
            ? orbit.getPositionToReapear()
            : currentCharacter.Transform.Position + orbit.Transform.Up * orbit.getControllerRadius(), orbit.Transform.Rotation);
    }

    /// <summary>The picture stays where it is while the rig moves under it.</summary>
    void reapearBesideVehicle()
    {
        var (vehicle, lens) = (currentVehicleHUDManager, mainCamera.Transform);
        var (position, rotation) = (lens.Position, lens.Rotation);
        var view = vehicle.vehicleCameraManager.Transform.Rotation;
        vehicle.IKDrivingManager.stopCameraTranslationByPlayerCamera(playerCameraManager);

        reapearAt(vehicle.Transform.Position + vehicle.Transform.Up * vehicle.getVehicleRadius(), view);
        playerCameraTransform.Rotation = view;
        lens.SetPositionAndRotation(position, rotation);
        vehicle.IKDrivingManager.checkCameraTranslationByPlayerCamera(false, playerCameraManager);
    }

    void reapearAt(Vector3 position, Quaternion rotation)
    {
        mainPlayerTransform.SetPositionAndRotation(position, rotation);
        playerCameraTransform.Position = position;
        if (!addForceOnReapear) return;

        // a hidden body takes no push
        checkCharacterMesh(false);
        var player = playerControllerManager;
        // The ground is asked for at the new place, because the answer from before the move no
        // longer fits when the leap begins.
        player.setPlayerOnGroundState(player.checkIfPlayerOnGroundWithRaycast());
        player.setOnGroundAnimatorIDValue(player.playerOnGround);
        // Up plus forward is about 1.41 long, so a forceOnReapear of 10 gives an impulse of about
        // 14.1.
        player.useJumpPlatform((mainPlayerTransform.Up + mainPlayerTransform.Forward) * forceOnReapear, ForceMode.Impulse);
    }
}
