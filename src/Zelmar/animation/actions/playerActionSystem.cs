namespace Zelmar;

/// <summary>
/// Plays scripted actions on a character: vaults, finishers, sitting down. It is handed an <see cref="actionSystem"/>, checks
/// that it may start, pauses what the steps ask for, plays them, and gives the character back.
/// <para>This file holds settings and state. The others follow an action's way: Receiving, Custom (by name), Playback, Placing,
/// Events, Pause, Resume, Ending.</para>
/// </summary>
public partial class playerActionSystem : Component
{
    // ---- names of the animator's parameters; read once, when the component is made

    public string actionActiveAnimatorName = "Action Active";
    public string actionIDAnimatorName = "Action ID";
    public string actionActiveUpperBodyAnimatorName = "Action Active Upper Body";
    public string horizontalAnimatorName = "Horizontal Action";
    public string verticalAnimatorName = "Vertical Action";
    public string rawHorizontalAnimatorName = "Raw Horizontal Action";
    public string rawVerticalAnimatorName = "Raw Vertical Action";
    public string lastHorizontalDirectionAnimatorName = "Last Horizontal Direction";
    public string lastVerticalDirectionAnimatorName = "Last Vertical Direction";
    public string disableHasExitTimeAnimatorName = "Disable Has Exit Time State";

    // ---- settings

    /// <summary>Damping time of the stick, as the animator gets it.</summary>
    public float inputLerpSpeed = 0.1f;
    public int actionsLayerIndex;
    public bool changeCameraViewToThirdPersonOnActionOnAnyAction;
    public List<actionStateInfo> actionStateInfoList = new();

    public bool pauseInputListDuringActionActiveAlways = true;
    public List<inputToPauseOnActionIfo> inputToPauseOnActionIfoList = new();

    public bool setInitialActionSystem;
    public actionSystem initialActionSystemToSet;
    public bool useInitialCustomActionName;
    public string initialCustomActionName = "";

    public EventList eventOnStartAction = new();
    public EventList eventOnEndAction = new();
    public bool useEventOnActionDetected;
    public EventList eventOnActionDetected = new();

    public bool showDebugPrint;
    public bool showDebugPrintCustomActionActivated;

    // ---- parts of the character; all but the first three may be missing

    public Transform playerTransform;
    public Animator mainAnimator;
    public playerController mainPlayerController;
    public playerCamera mainPlayerCamera;
    public Collider mainCollider;
    public Body mainRigidbody;
    public headBob mainHeadbob;
    public headTrack mainHeadTrack;
    public playerInputManager mainPlayerInputManager;
    public IKFootSystem mainIKFootSystem;
    public handsOnSurfaceIKSystem mainHandsOnSurfaceIKSystem;
    public remoteEventSystem mainRemoteEventSystem;
    public menuPause pauseManager;
    public playerWeaponsManager mainPlayerWeaponsManager;
    public otherPowers mainOtherPowers;
    public usingDevicesSystem mainUsingDevicesSystem;
    public playerNavMeshSystem mainPlayerNavMeshSystem;
    public AINavMesh mainAINavmesh;
    public health mainHealth;

    // ---- state

    /// <summary>An action has been handed over and not been taken away.</summary>
    public bool actionFound;
    /// <summary>The character is paused for an action.</summary>
    public bool actionActive;
    public bool playingAnimation;
    public int currentActionInfoIndex;
    public bool waitingForNextPlayerInput;
    /// <summary>The step waits for its start conditions.</summary>
    public bool checkConditionsActive;
    public string currentActionName = "";
    public actionSystem currentActionSystem;
    public actionSystem.actionInfo currentActionInfo;
    public Transform currentActionSystemTransform;
    public SceneObject currentActionSystemGameObject;
    public bool actionActivatedOnFirstPerson;

    int actionActiveAnimatorID, actionIDAnimatorID, actionActiveUpperBodyAnimatorID, disableHasExitTimeAnimatorID;
    bool initialStateChecked;
    bool switchedOffInAction;

    /// <summary>Events that steps fire by name, at their start and again at their end.</summary>
    public class actionStateInfo
    {
        public string Name = "";
        /// <summary>For those who listen to keep their own note in; the action player never looks at it.</summary>
        public bool stateActive;
        public EventList eventToActivateState = new();
        public EventList eventToDeactivateState = new();
    }

    /// <summary>An input group that an action or mode switches off while it lasts.</summary>
    public class inputToPauseOnActionIfo
    {
        public string inputName = "";
        public bool previousActiveState;
    }

    /// <summary>The action player of a character; none for anything else.</summary>
    public static playerActionSystem of(SceneObject character)
    {
        var hub = character ? character.GetComponent<playerComponentsManager>() : null;
        return hub ? hub.mainPlayerActionSystem : null;
    }

    bool usingAINavmesh => mainAINavmesh;
    SceneObject player => playerTransform.SceneObject;

    protected override void OnCreate()
    {
        actionActiveAnimatorID = Animator.Id(actionActiveAnimatorName);
        actionIDAnimatorID = Animator.Id(actionIDAnimatorName);
        actionActiveUpperBodyAnimatorID = Animator.Id(actionActiveUpperBodyAnimatorName);
        disableHasExitTimeAnimatorID = Animator.Id(disableHasExitTimeAnimatorName);
        readInputParameterNames();
    }

    protected override void OnStart()
    {
        if (customActionStateInfoDictionaryList.Count == 0) updateActionList(updatingListIngame: true);
    }

    protected override void OnPhysicsStep()
    {
        if (!initialStateChecked) startInitialAction();
        if (actionActive || walkingToDirectionActive) stopIfOvertaken();

        if (actionFound)
        {
            if (actionMovementInputActive) getInputValuesForActionSystem();

            if (!actionActive && checkConditionsActive && checkConditionsToPlayAnimation())
            {
                playAnimation();
                checkConditionsActive = false;
            }

            if (actionActive && currentActionInfo is { stopActionIfPlayerIsOnAir: true }) stopIfInTheAir();

            // in first person no animator moves the character
            if (actionActivatedOnFirstPerson) updateOnAnimatorMove();
            // nor does one while the character is shown as a sprite, but the step must end
            else if (actionActive && !mainAnimator.Enabled) endStepIfOver();
        }

        if (readInputValuesForActionSystemActiveState) getInputValuesForActionSystem();
    }

    void startInitialAction()
    {
        initialStateChecked = true;
        if (!setInitialActionSystem) return;
        if (useInitialCustomActionName) activateCustomAction(initialCustomActionName);
        else if (initialActionSystemToSet) initialActionSystemToSet.activateCustomAction(player);
    }

    /// <summary>Routines end with their object: a character that is put away in the middle of an action comes back without it.</summary>
    protected override void OnDisable() =>
        switchedOffInAction = !SceneObject.ActiveInHierarchy && (actionActive || walkingToDirectionActive);

    protected override void OnEnable()
    {
        if (switchedOffInAction) stopAllActions();
        switchedOffInAction = false;
    }

    public void setNewActionIDExternally(int newID) => mainAnimator.SetInteger(actionIDAnimatorID, newID);

    public void checkChangeOfView(bool isFirstPerson)
    {
        if (!isFirstPerson) mainPlayerController.resetAnimator();
    }

    public bool isActionActive() => actionActive;
    public bool isPlayerWalkingToDirectionActive() => walkingToDirectionActive;
    public bool isRotatingTowardFacingDirection() => rotatingTowardFacingDirection;
    public string getCurrentActionName() => currentActionName;
    public string getCurrentActionCategoryActive() => currentActionCategoryActive;
    public actionSystem getCurrentActionSystem() => currentActionSystem;
}
