namespace Zelmar;

/// <summary>
/// A place that changes whoever enters it: what the character may do, how it is seen, how it moves. Each change has a
/// switch of its own; all that are on are made at once, in a fixed order.
/// </summary>
public partial class changePlayerStateOnTriggerSystem : Component
{
    public bool changePlayerStatesEnabled = true;
    public bool disableTriggerAfterEnter;

    public bool changePlayerMode;
    public string playerModeName = "";

    public bool setJumpEnabledState;
    public bool jumpEnabledState;
    public bool setDoubleJumpState;
    public bool doubleJumpState;

    // ---- camera

    public bool setCameraViewState;
    public bool setCameraToFirstPerson;
    public bool setNewDefaultThirdPersonCameraState;
    public string newDefaultThirdPersonCameraStateName = "";
    public bool setActionToChangeBetweenViewsState;
    public bool actionToChangeBetweenViewsState;
    public bool setCameraStateName;
    public string cameraStateName = "";
    public bool resetCameraRotationState;

    // ---- input

    public bool setPlayerInputActionState;
    public bool playerInputActionState;
    public string multiAxesInputName = "";
    public string axesInputName = "";

    // ---- weapons

    public bool drawWeapon;
    public bool drawCurrentWeapon;
    public bool drawCertainWeapon;
    public string weaponNameToDraw = "";
    public bool keepWeapon;
    public bool setCarryWeaponOnLowerPositionState;
    public bool carryWeaponOnLowerPositionState;
    public bool setCanFireWeaponsState;
    public bool canFireWeaponsState;

    // ---- gravity

    public bool setGravityPowerState;
    public bool gravityPowerState;
    public bool setZeroGravityModeState;
    public bool zeroGravityModeState;
    public bool setGravityDirection;
    public setGravity setGravityManager;
    public bool setFreeFloatingModeState;
    public bool freeFloatingModeState;

    // ---- looking at a point

    public bool setLookAtPointState;
    public bool lookAtPointState;
    public Transform pointToLook;
    public bool useDurationToLookAtPoint;
    public float durationToLookAtPoint;
    public bool enableLookAtPointStateAfterDuration;
    public bool setLookAtPointSpeed;
    public float lookAtPointSpeed;
    public bool setMaxDistanceToFindTarget;
    public float maxDistanceToFindTarget;
    public bool setUseLookTargetIconState;
    public bool useLookTargetIconState;
    public bool setOriginalUseLookTargetIconState;

    public bool setCameraZoomState;
    public bool cameraZoomState;
    public bool useCameraZoomDuration;
    public float cameraZoomDuration;
    public bool enableCameraZoonInputAfterDuration;
    public bool setTransparentSurfaceDetectionState;
    public bool transparentSurfaceDetectionState;

    // ---- movement: each "original" switch returns to the character's own value

    public bool setWalkSpeedValue;
    public float walkSpeedValue;
    public bool setOriginalWalkSpeedValue;
    public bool setIncreaseWalkSpeedValue;
    public float increaseWalkSpeedValue;
    public bool setIncreaseWalkSpeedEnabled;
    public bool increaseWalkSpeedEnabled;
    public bool setOriginalIncreaseWalkSpeedEnabledValue;
    public bool setPlayerStatusID;
    public int playerStatusID;
    public bool setOriginalPlayerStatusID;
    public bool setSprintEnabledState;
    public bool sprintEnabledState;
    public bool setOriginalSprintEnabledState;
    public bool setStairsAdherenceValue;
    public float stairsMaxValue = 0.25f;
    public float stairsMinValue = 0.2f;
    public float stairsGroundAdherence = 8;
    public bool changeRootMotionActive;
    public bool useRootMotionActive = true;

    public bool activateRagdollState;
    public Transform ragdollPushDirection;
    public float ragdollPushForceAmount;

    // ---- abilities, powers, compass

    public bool setAbility;
    public string abilityNameToSet = "";
    public bool useAbilitiesListToEnable;
    public List<string> abilitiesListToEnable = new();
    public bool useAbilitiesListToDisable;
    public List<string> abilitiesListToDisable = new();
    public bool setCurrentPower;
    public string currentPowerName = "";
    public bool setCompassEnableValue;
    public bool compassEnabledValue;

    // ---- events

    public bool useRemoteEventOnObjectsFound;
    public List<string> removeEventNameList = new();
    public bool useEventOnTrigger;
    public EventList eventOnTrigger = new();
    public bool sendPlayerOnEvent;
    public eventParameters.eventToCallWithGameObject playerSendEvent = new();

    // ---- who

    public bool setPlayerManually;
    public SceneObject playerToConfigure;
    public SceneObject currentPlayer;
    public bool searchPlayerOnSceneIfNotAssigned = true;

    protected override void OnStart()
    {
        if (setPlayerManually) currentPlayer = playerToConfigure;
    }

    public void setCurrentPlayer(SceneObject player) => currentPlayer = player;

    public void findPlayerOnScene()
    {
        if (searchPlayerOnSceneIfNotAssigned) currentPlayer = ZLM_Utils.findMainPlayerOnScene();
    }

    public void changePlayerState()
    {
        if (!currentPlayer) findPlayerOnScene();
        if (!currentPlayer)
        {
            Log.Write("WARNING: no player controller has been assigned to the change player state on trigger. Make sure to use a " +
                "trigger to activate the element or assign the player manually");
            return;
        }
        if (!changePlayerStatesEnabled) return;

        var hub = currentPlayer.GetComponent<playerComponentsManager>();
        if (!hub || !hub.mainPlayerController) return;
        changeAbilitiesOnFoot(hub);
        if (hub.mainPlayerCamera) changeView(hub.mainPlayerCamera);
        if (hub.mainPlayerWeaponsManager) changeWeapons(hub);
        changeGravity(hub);
        if (setPlayerInputActionState && hub.mainPlayerInputManager)
            hub.mainPlayerInputManager.setPlayerInputActionState(playerInputActionState, multiAxesInputName, axesInputName);
        if (hub.mainPlayerCamera) changeLook(hub.mainPlayerCamera);
        if (setTransparentSurfaceDetectionState && hub.mainSetTransparentSurfaces)
            hub.mainSetTransparentSurfaces.setCheckSurfaceActiveState(transparentSurfaceDetectionState);
        changeMovement(hub.mainPlayerController);
        if (activateRagdollState && hub.mainRagdollActivator)
            hub.mainRagdollActivator.pushCharacter(
                (ragdollPushDirection ? ragdollPushDirection : Transform).Forward * ragdollPushForceAmount);
        changePowers(hub);
        callEvents(hub);
        if (disableTriggerAfterEnter) SceneObject.SetActive(false);
    }
}
