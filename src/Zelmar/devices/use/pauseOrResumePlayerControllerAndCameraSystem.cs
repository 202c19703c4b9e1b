/*
 * Pauses and resumes a player through pauseOrPlayPlayerComponents, with playerComponentsPaused as
 * the guard against repeats. Pausing takes a hold on chosen parts of the character, fires the
 * events and, if cameraIsMoved, borrows the lens. Resuming gives both back. resetCameraPosition is
 * the gentler end: it glides the camera home first and resumes the player on arrival. A delayed
 * resume takes that way too while the lens is on loan. The player is either assigned or searched
 * for at the first pause.
 */
using static Zelmar.characterHold;

namespace Zelmar;

/// <summary>Stops the player for a scene, and may lend the camera to it.</summary>
public class pauseOrResumePlayerControllerAndCameraSystem : Component
{
    public bool searchPlayerOnSceneIfNotAssigned = true;
    public bool assignPlayerManually;
    public SceneObject currentPlayer;

    public bool resumePlayerAfterDelay;
    public float delayToResumePlayer;

    // ---- what the player sees meanwhile

    public bool unlockCursor;
    /// <summary>Shows the body of a player in first person: it is seen from outside meanwhile.</summary>
    public bool activatePlayerMeshModel = true;
    public bool pauseEscapeMenu;
    public bool disableSecondaryPlayerHUD;
    public bool disableAllPlayerHUD = true;
    public bool disableTouchControls = true;
    public bool disableDynamiUIElements;

    // ---- the camera

    /// <summary>It leaves the player until <see cref="resetCameraPosition"/>.</summary>
    public bool cameraIsMoved;
    /// <summary>Metres per second.</summary>
    public float resetCameraPositionSpeed;
    public bool setCameraDirectionAtEnd;
    public Transform cameraDirection, pivotDirection;
    public bool setNewCameraParent;
    public Transform newCameraParent;

    public bool useEventOnPause;
    public eventParameters.eventToCallWithGameObject eventToSendCamera = new();
    public EventList eventOnPause = new();
    public bool useEventOnResume;
    public EventList eventOnResume = new();

    public bool playerComponentsPaused;

    playerComponentsManager hub;
    lensLoan lens;
    /// <summary>Where a camera without a new parent hangs.</summary>
    SceneObject freePlace;
    bool usingDevicePreviously, showsHead;
    Routine cameraReturn, delayedResume;

    playerController body => hub.mainPlayerController;
    playerCamera rig => hub.mainPlayerCamera;

    protected override void OnStart()
    {
        if (assignPlayerManually) getCurrentPlayer(currentPlayer);
    }

    /// <summary>Takes the player as its own, whatever the name says.</summary>
    public void getCurrentPlayer(SceneObject player)
    {
        currentPlayer = player;
        var found = player ? player.GetComponent<playerComponentsManager>() : null;
        // A player without the component manager leaves the earlier hub in place.
        if (found) hub = found;
    }

    public void findPlayerOnScene()
    {
        if (searchPlayerOnSceneIfNotAssigned) getCurrentPlayer(ZLM_Utils.findMainPlayerOnScene());
    }

    public void pauseOrPlayPlayerComponents(bool state)
    {
        // The search runs only when something is missing, and the same test afterwards tells
        // whether it helped.
        if (!currentPlayer || !hub) findPlayerOnScene();
        if (!currentPlayer || !hub)
        {
            Log.Warning("WARNING: no player controller has been assigned to the mission. Make sure to use a trigger to activate the " +
                "mission or assign the player manually");
            return;
        }
        if (state == playerComponentsPaused)
        {
            var (request, already) = state ? ("pause", "paused") : ("resume", "resumed");
            Log.Write($"Trying to {request} the player when it is already {already}, avoiding function call to keep the player in same " +
                "state");
            return;
        }

        // Set before the work starts, so a callback that asks for the same state meanwhile stops
        // at the check above.
        playerComponentsPaused = state;
        // A countdown or camera return left from the previous state must not resume a player who
        // has just been paused again.
        StopRoutine(delayedResume);
        StopRoutine(cameraReturn);
        if (state) pause();
        else resume();
    }

    void pause()
    {
        // Driving does not count as using a device here, since partsToTake treats it as a case of
        // its own.
        usingDevicePreviously = body.usingDevice && !body.driving;
        if (!body.driving && !usingDevicePreviously) bringToRest();
        characterHold.of(currentPlayer).take(this, partsToTake(), () => pauseOrPlayPlayerComponents(false));

        // Remembered so that resume changes the head scale back only if it was changed here, and
        // only if the player is still driving.
        showsHead = body.driving && body.isHeadScaleChanged();
        if (showsHead) body.changeHeadScale(false);
        if (!body.driving) checkCharacterMesh(true);

        if (useEventOnPause)
        {
            // Sent before the lens is lent, so listeners get the camera while it is still in the
            // player's place.
            eventToSendCamera.Invoke(rig.getMainCamera().SceneObject);
            eventOnPause.Invoke();
        }
        if (cameraIsMoved) lens = rig.lendLens(placeForCamera(), recalled: () => pauseOrPlayPlayerComponents(false));
        if (resumePlayerAfterDelay) resumePlayerAfterTimeDelay();
    }

    /// <summary>A device that has the player already keeps control of him.</summary>
    hold partsToTake()
    {
        // Three cases follow, from least to most taken. With the default settings, a player at a
        // device loses only input; a driver also loses the touch controls and the vehicle HUD; a
        // player on foot loses input, touch controls, movement, use, view, head motion and the
        // whole HUD.
        var parts = hold.input;
        if (unlockCursor) parts |= hold.cursor | hold.leftStick | hold.subMenu;
        if (disableDynamiUIElements) parts |= hold.marks;
        if (pauseEscapeMenu) parts |= hold.pauseMenu;
        if (usingDevicePreviously) return parts;
        if (disableTouchControls) parts |= hold.touchControls;
        if (body.driving) return disableAllPlayerHUD ? parts | hold.vehicleHUD : parts;

        parts |= hold.movement | hold.gently | hold.use | hold.view | hold.headBob | hold.headTrack;
        // The whole HUD takes precedence over the secondary one, so at most one of the two is
        // held.
        return disableAllPlayerHUD ? parts | hold.wholeHUD : disableSecondaryPlayerHUD ? parts | hold.secondaryHUD : parts;
    }

    void bringToRest()
    {
        if (!hub.mainPlayerStatesManager) return;
        hub.mainPlayerStatesManager.checkPlayerStates(disableWeaponsValue: false, disableAimModeValue: true, disableGrabModeValue: false,
            disableScannerModeValue: true, resetAnimatorStateValue: false, disableGravityPowerValue: false, disablePowersValue: true,
            disablePlayerModesValue: true);
    }

    void resume()
    {
        // After bringCameraHome the lens is already null. On a direct resume it is still on loan,
        // and the camera then glides home while the player already has control.
        if (lens != null) returnCamera();
        characterHold.of(currentPlayer).giveBack(this);
        if (showsHead && body.driving) body.changeHeadScale(true);
        if (!body.driving) checkCharacterMesh(false);
        if (useEventOnResume) eventOnResume.Invoke();
    }

    /// <summary>A body that a device hides shows too, as long as that device has the player.</summary>
    public void checkCharacterMesh(bool state)
    {
        if (!activatePlayerMeshModel) return;
        if (rig.isFirstPersonActive()) body.setCharacterMeshGameObjectState(state);
        if (usingDevicePreviously && body.usingDevice) body.getGravityCenter().SceneObject.SetActive(state);
    }

    protected override void OnDisable()
    {
        // Resuming comes first because it gives back a lens that may hang on freePlace, which is
        // destroyed next.
        if (playerComponentsPaused && currentPlayer) pauseOrPlayPlayerComponents(false);
        SceneObject.Destroy(freePlace);
    }

    // ---- the camera's way home

    Transform placeForCamera()
    {
        if (setNewCameraParent && newCameraParent) return newCameraParent;
        // Made on first need and used again by later pauses.
        if (!freePlace) freePlace = new SceneObject("Camera On Its Own");
        return freePlace.Transform;
    }

    /// <summary>The player goes on when it has arrived.</summary>
    public void resetCameraPosition()
    {
        // Does nothing unless the player is paused and the camera was set to leave him. Calling
        // again replaces a return already under way.
        if (!cameraIsMoved || !playerComponentsPaused) return;
        StopRoutine(cameraReturn);
        cameraReturn = StartRoutine(bringCameraHome());
    }

    IEnumerator bringCameraHome()
    {
        // Waits for the glide to end. returnCamera gives null when there is no glide, and the
        // player then resumes without that wait.
        if (lens != null) yield return returnCamera();
        pauseOrPlayPlayerComponents(false);
    }

    Routine returnCamera()
    {
        // The rig is turned before the camera sets out, so the camera travels towards the final
        // view.
        setCameraDirection();
        // Has to be read before giveBack. Without the lens, or with an inactive rig, no glide is
        // started.
        var isMine = lens.hasLens;
        lens.giveBack();
        lens = null;
        if (!isMine || !rig.SceneObject.ActiveInHierarchy) return null;
        return rig.moveLens(cameraGlide.home(rig.getMainCamera().Transform, resetCameraPositionSpeed, static () => Time.Delta, Maths.Lerp));
    }

    public void setCameraDirection()
    {
        if (setCameraDirectionAtEnd) rig.faceAs(cameraDirection, pivotDirection);
    }

    // ---- going on by itself

    public void resumePlayerAfterTimeDelay()
    {
        // A new call starts the count afresh: with a delay of 3 seconds, a second call at second 2
        // resumes at second 5.
        StopRoutine(delayedResume);
        delayedResume = StartRoutine(resumeLater());
    }

    /// <summary>
    /// The player then stays paused until something else resumes him.
    /// </summary>
    public void stopResumePlayerAfterTimeDelay() => StopRoutine(delayedResume);

    IEnumerator resumeLater()
    {
        yield return Wait.Seconds(delayToResumePlayer);
        // With the lens on loan, the glide home is added to the delay before the player moves
        // again.
        if (lens != null) resetCameraPosition();
        else pauseOrPlayPlayerComponents(false);
    }
}
