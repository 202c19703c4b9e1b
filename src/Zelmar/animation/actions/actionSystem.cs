namespace Zelmar;

/// <summary>
/// A scripted action: a row of animation steps, and who may start it. It lies in the world or on a character, and is handed
/// to a character's <see cref="playerActionSystem"/>, which plays it.
/// </summary>
public partial class actionSystem : Component
{
    // ---- where the character has to stand

    /// <summary>Despite its name, the farthest that a player may be.</summary>
    public bool useMinDistanceToActivateAction;
    public float minDistanceToActivateAction;
    public bool useMinAngleToActivateAction;
    public float minAngleToActivateAction;
    public bool checkOppositeAngle;
    /// <summary>What distance and angle are measured against; this object when empty.</summary>
    public Transform actionTransform;
    public Collider mainTrigger;

    // ---- the steps

    public int currentActionInfoIndex;
    public List<actionInfo> actionInfoList = new();

    public bool animationUsedOnUpperBody;
    public bool disableRegularActionActiveState;
    public bool disableRegularActionActiveStateOnEnd;

    public bool changeCameraViewToThirdPersonOnAction;
    public bool actionsCanBeUsedOnFirstPerson;
    public bool ignoreChangeToThirdPerson;

    public bool setPlayerParentDuringActionActive;
    public Transform playerParentDuringAction;

    // ---- who is inside

    public List<SceneObject> playerList = new();
    /// <summary>Anybody who asks is handed the action, and no list is kept.</summary>
    public bool ignorePlayerList;
    public bool disableIgnorePlayerListChange;

    // ---- meeting other actions

    /// <summary>Takes the place of whatever runs, without asking.</summary>
    public bool canStopPreviousAction;
    public bool canForceToPlayCustomAction;
    public string categoryName = "";
    public bool canInterruptOtherActionActive;
    /// <summary>Names of steps.</summary>
    public List<string> actionListToInterrupt = new();
    public bool useCategoryToCheckInterrupt;
    public List<string> actionCategoryListToInterrupt = new();
    public EventList eventOnInterrupOtherActionActive = new();
    public bool useEventOnInterruptedAction;
    public EventList eventOnInterruptedAction = new();

    public bool activateCustomActionAfterActionComplete;
    public string customActionToActiveAfterActionComplete = "";

    /// <summary>The character comes back to this action when one that came in between is over.</summary>
    public bool addActionToListStoredToPlay;
    public bool playActionAutomaticallyIfStoredAtEnd;
    public bool clearAddActionToListStoredToPlay;

    /// <summary>Copied from the custom action that last started this one.</summary>
    public bool useProbabilityToActivateAction;
    public float probablityToActivateAction;

    // ---- events

    public bool useEventsOnPlayerInsideOutside;
    public EventList eventOnPlayerInside = new();
    public EventList eventOnPlayerOutside = new();
    public bool useEventsOnStartEndAction;
    public EventList eventOnStartAction = new();
    public EventList eventOnEndAction = new();
    public bool useEventAfterResumePlayer;
    public EventList eventAfterResumePlayer = new();
    public bool sendCurrentPlayerOnEvent;
    public eventParameters.eventToCallWithGameObject eventToSendCurrentPlayer = new();
    public bool useEventsToEnableDisableActionObject;
    public EventList eventToEnableActionObject = new();
    public EventList eventToDisableActionObject = new();

    public bool showDebugPrint;

    // ---- handing the action over

    public void setPlayerActionActive(SceneObject playerDetected)
    {
        if (!playerDetected) return;
        if (!ignorePlayerList)
        {
            if (playerList.Contains(playerDetected)) return;
            if (useEventsOnPlayerInsideOutside && playerList.Count == 0) eventOnPlayerInside.Invoke();
            playerList.Add(playerDetected);
        }

        var actions = playerActionSystem.of(playerDetected);
        if (!actions || actionInfoList.Count == 0) return;
        if (showDebugPrint) Log.Write("Sending action to player action system " + actionInfoList[0].Name);
        actions.setPlayerActionActive(this);
    }

    public void setPlayerActionDeactivate(SceneObject playerDetected)
    {
        if (!ignorePlayerList && !playerList.Remove(playerDetected)) return;

        var actions = playerActionSystem.of(playerDetected);
        if (actions) actions.setPlayerActionDeactivate(this);

        if (!ignorePlayerList && useEventsOnPlayerInsideOutside && playerList.Count == 0) eventOnPlayerOutside.Invoke();
    }

    public void activateCustomAction(SceneObject playerDetected)
    {
        if (!disableIgnorePlayerListChange) ignorePlayerList = true;
        setPlayerActionActive(playerDetected);
    }

    public void setIgnorePlayerListValue(bool state) => ignorePlayerList = state;
    public void clearPlayerList() => playerList.Clear();
    public void removePlayerFromList(SceneObject playerToRemove) => playerList.Remove(playerToRemove);

    // ---- the interaction button

    public void inputPlayCurrentAnimation() => inputPlayCurrentAnimation(checkIfObjectOnDeviceList: true);
    public void inputPlayCurrentAnimationWithoutCheckingIfExistsOnaDeviceList() =>
        inputPlayCurrentAnimation(checkIfObjectOnDeviceList: false);

    public void inputPlayCurrentAnimation(bool checkIfObjectOnDeviceList)
    {
        if (showDebugPrint) Log.Write("players detected " + playerList.Count);

        // what a start sets off may take players from the list
        foreach (var player in playerList.ToArray())
        {
            var actions = playerActionSystem.of(player);
            if (!actions) continue;
            if (actions.mainUsingDevicesSystem) actions.mainUsingDevicesSystem.updateClosestDeviceList();
            if (actions.getCurrentActionSystem() != this) continue;

            if (showDebugPrint) Log.Write("player with this action as current");
            if (checkIfObjectOnDeviceList) actions.inputPlayCurrentAnimation();
            else actions.inputPlayCurrentAnimationWithoutCheckingIfExistsOnaDeviceList();
        }
    }

    // ---- the end of it

    /// <summary>Everybody inside lets go of the action, and nobody else finds it.</summary>
    public void disableAction()
    {
        foreach (var player in playerList.ToArray())
        {
            var devices = player ? player.GetComponent<usingDevicesSystem>() : null;
            if (devices) devices.removeDeviceFromList(SceneObject);
            setPlayerActionDeactivate(player);
        }

        if (!mainTrigger) mainTrigger = GetComponent<Collider>();
        if (mainTrigger) mainTrigger.Enabled = false;
    }

    /// <summary>What its steps have put into a character's hand goes with it.</summary>
    public void destroyAction()
    {
        foreach (var step in actionInfoList)
            if (step.setObjectParent && step.objectToSetParent) SceneObject.Destroy(step.objectToSetParent.SceneObject);
        SceneObject.Destroy(SceneObject);
    }

    // ---- events

    public void checkSendCurrentPlayerOnEvent(SceneObject currentPlayer)
    {
        if (sendCurrentPlayerOnEvent) eventToSendCurrentPlayer.Invoke(currentPlayer);
    }

    public void checkEventOnStartAction() => fireIf(useEventsOnStartEndAction, eventOnStartAction);
    public void checkEventOnEndAction() => fireIf(useEventsOnStartEndAction, eventOnEndAction);
    public void checkEventAfterResumePlayer() => fireIf(useEventAfterResumePlayer, eventAfterResumePlayer);
    public void checkEventOnEnableActionObject() => fireIf(useEventsToEnableDisableActionObject, eventToEnableActionObject);
    public void checkEventOnDisableActionObject() => fireIf(useEventsToEnableDisableActionObject, eventToDisableActionObject);

    static void fireIf(bool used, EventList calls)
    {
        if (used) calls.Invoke();
    }

    // ---- which step is next

    /// <summary>None for an action without steps.</summary>
    public actionInfo getCurrentactionInfo() => stepAt(currentActionInfoIndex);
    public actionInfo stepAt(int index) => index >= 0 && index < actionInfoList.Count ? actionInfoList[index] : null;
    public int getCurrentActionInfoIndex() => currentActionInfoIndex;
    public void setCurrentActionInfoIndex(int newIndex) =>
        currentActionInfoIndex = Math.Max(0, Math.Min(newIndex, actionInfoList.Count - 1));
    public void increaseCurrentActionInfoIndex() => setCurrentActionInfoIndex(currentActionInfoIndex + 1);
    public void decreaseCurrentActionInfoIndex() => setCurrentActionInfoIndex(currentActionInfoIndex - 1);
    public void resetCurrentActionInfoIndex() => currentActionInfoIndex = 0;

    // ---- set by those who use one action in many places

    public void setCustomActionTransform(Transform newTransform) => actionTransform = newTransform;

    public void setPlayerParentDuringActionActiveValues(bool state, Transform newParent)
    {
        setPlayerParentDuringActionActive = state;
        playerParentDuringAction = newParent;
    }

    public void setUseMovingPlayerToPositionTargetValues(bool state, float newSpeed, float newDelay)
    {
        if (stepAt(0) is not { } first) return;
        first.useMovingPlayerToPositionTarget = state;
        if (!state) return;
        first.movingPlayerToPositionTargetSpeed = newSpeed;
        first.movingPlayerToPositionTargetDelay = newDelay;
    }

    // ---- putting an action together

    public actionInfo addNewAction()
    {
        var step = new actionInfo { Name = "New Action" };
        actionInfoList.Add(step);
        return step;
    }

    /// <summary>Fills the first step, which plays either by number or by the name of an animator state.</summary>
    public void addNewActionFromEditor(string actionSystemName, float actionSystemDuration, float actionSystemSpeed, bool useActionSystemID,
        int actionSystemID, string actionSystemAnimationName)
    {
        var first = stepAt(0) ?? addNewAction();
        first.Name = actionSystemName;
        first.animationDuration = actionSystemDuration;
        first.animationSpeed = actionSystemSpeed;
        first.useActionID = useActionSystemID;
        first.actionID = actionSystemID;
        first.useActionName = !useActionSystemID;
        first.actionName = actionSystemAnimationName;
    }

    public void addNewEvent(int actionInfoIndex) => actionInfoList[actionInfoIndex].eventInfoList.Add(new());
    public void addNewEventFirstPerson(int actionInfoIndex) => actionInfoList[actionInfoIndex].firstPersonEventInfoList.Add(new());

    public void duplicateThirdPersonEventsOnFirstPerson(int actionInfoIndex)
    {
        var step = actionInfoList[actionInfoIndex];
        step.firstPersonEventInfoList = step.eventInfoList.ConvertAll(timed => new eventInfo(timed));
    }

    /// <summary>
    /// Whether a character looks the way a transform does, give or take the limit, or straight against it where that counts.
    /// </summary>
    public static bool faces(Transform character, Transform direction, float limit, bool oppositeToo, out float angle)
    {
        angle = Maths.SignedAngle(character.Forward, direction.Forward, character.Up);
        if (MathF.Abs(angle) <= limit) return true;
        if (!oppositeToo) return false;
        angle = MathF.Abs(angle) - 180;
        return MathF.Abs(angle) <= limit;
    }
}
