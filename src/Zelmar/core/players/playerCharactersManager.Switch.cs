/*
 * Moves control between the entries of playerList, either among characters who stay in the scene
 * or by swapping one for another on the same spot. Requests by input, transform or object end in
 * setAsCurrentCharacterToControlByName, which records the choice, passes the view on, gives out
 * the roles and last sets the companions behind their new leader. setAsCurrentPlayerActive is the
 * other way: it sends no role events and leaves useByAI alone. Both go through makeCurrent, which
 * keeps the index, the current and the previous entry in step; with an empty list neither does
 * anything.
 */
namespace Zelmar;

public partial class playerCharactersManager
{
    protected override void OnStart()
    {
        if (setCurrentCharacterToControlAndAIAtStart) StartRoutine(chooseCharacterAtStart());
    }

    IEnumerator chooseCharacterAtStart()
    {
        // The conditions are read after the pause, not before: a list filled or a choice marked as
        // made during that tenth of a second still counts.
        yield return Wait.Seconds(0.1f);
        if (!setCurrentCharacterToControlAndAIAtStart || characterToControlAtStartConfigured || playerList.Count < 2) yield break;
        setAsCurrentCharacterToControlByName(currentCharacterToControlName);
        characterToControlAtStartConfigured = true;
    }

    public void inputSetNextCharacterToControl()
    {
        // With a delay of 1 and the last switch at 10, a press at 11 is still ignored and one at
        // 11.1 passes. Direct calls to setNextCharacterToControl are not held back.
        if (Time.Now <= lastTimeCharacterChange + delayTimeToChangeBetweenCharacters) return;
        var controller = currentPlayeraInfoActive?.playerControllerManager;
        // A refusal here leaves lastTimeCharacterChange as it was, so a busy character costs no
        // extra waiting.
        if (controller && (controller.playerIsBusy() || controller.driving)) return;
        setNextCharacterToControl();
        lastTimeCharacterChange = Time.Now;
    }

    public void setNextCharacterToControl()
    {
        // The remainder wraps the end to the start: with three players, index 2 gives 3 % 3 = 0.
        if (playerList.Count > 1)
            setAsCurrentCharacterToControlByName(playerList[(currentCharacterToControlIndex + 1) % playerList.Count].Name);
    }

    public void setAsCurrentCharacterToControlByPlayerTransform(Transform playerTransform)
    {
        if (playerTransform) setAsCurrentCharacterToControlByPlayerGameObject(playerTransform.SceneObject);
    }

    public void setAsCurrentCharacterToControlByPlayerGameObject(SceneObject playerGameObject)
    {
        if (playerGameObject && playerList.Find(player => player.playerControllerGameObject == playerGameObject) is { } found)
            setAsCurrentCharacterToControlByName(found.Name);
    }

    /// <summary>Hands control to this character; the others go on as AI, and follow it if they are to.</summary>
    public void setAsCurrentCharacterToControlByName(string playerName)
    {
        var index = playerList.FindIndex(player => player.Name == playerName);
        // An unknown name ends here, before control, roles or view have changed.
        if (index < 0) return;
        makeCurrent(index);
        var chosen = currentPlayeraInfoActive;
        handViewOver(previousCharacterInfoActive, chosen);

        foreach (var player in playerList)
        {
            if (player.mainFriendListManager) player.mainFriendListManager.removeAllFriends();
            // there is one person playing, with the first gamepad
            if (player.playerInput) player.playerInput.switchPlayerID(1);
            if (player == chosen) setAsPlayer(player);
            else setAsAI(player);
            setTouchControls(player, player == chosen);
        }

        if (usesTouchControls(chosen) && !menuPause.isCursorVisible())
        {
            menuPause.setCursorVisibleState(true);
            menuPause.setCursorLockState(false);
        }

        // A second pass: in the loop above, a companion listed ahead of the chosen one would be
        // paired before the chosen one's friends are cleared and its role event is sent.
        foreach (var player in playerList)
            if (player != chosen) setPartner(player, chosen);
    }

    void makeCurrent(int index)
    {
        // Has to come first: the next line overwrites the value, and handViewOver needs the old
        // entry for its camera.
        previousCharacterInfoActive = currentPlayeraInfoActive;
        currentPlayeraInfoActive = playerList[index];
        currentCharacterToControlIndex = index;
    }

    /// <summary>The new camera starts from where the old one looked.</summary>
    static void handViewOver(playerInfo previous, playerInfo next)
    {
        if (previous == null || !previous.playerCameraManager || !next.playerCameraManager) return;
        var camera = previous.playerCameraManager.getMainCamera();
        if (!camera) return;
        next.playerCameraManager.setPreviousCharacterControl(previous.playerControllerGameObject, camera.Transform.Position,
            camera.Transform.Rotation,
            previous.playerCameraManager.isFirstPersonActive());
    }

    static void setAsPlayer(playerInfo player)
    {
        if (player.mainSwitchCompanionSystem) player.mainSwitchCompanionSystem.activateEventToSetCharacterAsPlayer();
        player.eventToSetCharacterAsPlayer.Invoke();
        // Changes after both events are sent. setCharactersManagerPauseState reads it to pass over
        // companions.
        player.useByAI = false;
    }

    static void setAsAI(playerInfo player)
    {
        if (player.mainSwitchCompanionSystem) player.mainSwitchCompanionSystem.activateEventToSetCharacterAsAI();
        player.eventToSetCharacterAsAI.Invoke();
        player.useByAI = true;
    }

    /// <summary>
    /// False without a playerInput, which lets setTouchControls use that field unchecked after its
    /// guard.
    /// </summary>
    static bool usesTouchControls(playerInfo player) => player.playerInput && player.playerInput.isUsingTouchControls();

    static void setTouchControls(playerInfo player, bool state)
    {
        if (!usesTouchControls(player)) return;
        if (player.pauseManager) player.pauseManager.setUseTouchControlsState(state);
        player.playerInput.enableOrDisableTouchCameraControl(state);
        player.playerInput.enableOrDisableTouchMovementControl(state);
    }

    static void setPartner(playerInfo companion, playerInfo leader)
    {
        var senses = companion.playerControllerGameObject.GetComponentInChildren<findObjectivesSystem>();
        if (!senses) return;
        if (senses.partnerFound) senses.removePartner();
        if (companion.followMainPlayerOnSwitchCompanion) senses.addPlayerAsPartner(leader.playerControllerGameObject);
        else senses.removeCurrentPartner();
    }

    /// <summary>Puts this character where the current one stands, and the current one away.</summary>
    public void setAsCurrentPlayerActive(string playerName)
    {
        var index = playerList.FindLastIndex(player => player.Name == playerName);
        if (index < 0 || currentPlayeraInfoActive == null) return;
        var current = currentPlayeraInfoActive;
        // Kept in locals, since makeCurrent turns currentPlayeraInfoActive to the next one while
        // the old pose is still to be read.
        var (body, rig) = (current.playerControllerGameObject.Transform, current.playerCameraGameObject.Transform);
        if (current.pauseManager)
        {
            // both may hang on a vehicle or a platform, which stays
            rig.SetParent(current.pauseManager.Transform);
            body.SetParent(current.pauseManager.Transform);
        }
        // describe takes this object from the parent of pauseManager, so body and rig, hung under
        // pauseManager just before, are switched off with it.
        if (current.playerParentGameObject) current.playerParentGameObject.SetActive(false);

        makeCurrent(index);
        var next = currentPlayeraInfoActive;
        // The pose is set before the root is activated, so a sleeping character does not wake at
        // its old place. The rig takes the body's position but the old rig's rotation, which keeps
        // the direction of view.
        next.playerControllerGameObject.Transform.SetPositionAndRotation(body.Position, body.Rotation);
        next.playerCameraGameObject.Transform.SetPositionAndRotation(body.Position, rig.Rotation);
        if (next.playerParentGameObject) next.playerParentGameObject.SetActive(true);
    }
}
