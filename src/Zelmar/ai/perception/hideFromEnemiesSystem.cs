/*
 * Makes characters inside a trigger volume invisible to the AI by switching visibleToAI on their
 * player controller. Each character that enters gets one record, which lives until he leaves or
 * his controller is gone. On each frame a record is first compared with the controller, since
 * other code may have exposed the character, and then hidden or revealed, depending on crouching
 * where characterNeedToCrouch asks for it. The changes made here go through hide and reveal, which
 * keep record, controller and icon in step.
 */
namespace Zelmar;

/// <summary>A place where AI characters don't see who is inside: tall grass, a shadow.</summary>
public class hideFromEnemiesSystem : Component
{
    public LayerMask layerToCharacters;
    public bool characterNeedToCrouch;
    public float timeDelayToHidenAgainIfDiscovered;
    public float checkIfCharacterCanBeHiddenAgainRate = 0.5f;
    /// <summary>
    /// Applies whenever a character is hidden here, not just on entry: hide then takes him off the
    /// enemies' lists.
    /// </summary>
    public bool loseTrackOfPlayerByAIOnTriggerEnterEnabled;
    /// <summary>Lets the characters that lost track of this one find it again.</summary>
    public bool reactivatePlayerColliderOnExitTrigger;

    public bool useCharacterStateIcon;
    public string visibleCharacterStateName = "";
    public string notVisibleCharacterStateName = "";

    public List<hiddenCharacterInfo> hiddenCharacterInfoList = new();

    public bool charactersOnHiddenList => hiddenCharacterInfoList.Count > 0;

    public class hiddenCharacterInfo
    {
        public string name = "";
        public SceneObject characterGameObject;
        public playerController playerControllerManager;
        public characterFactionManager factionManager;
        /// <summary>
        /// What this place last decided. It differs from visibleToAI when something else has made
        /// the character visible again, and checkIfDiscovered looks for just that.
        /// </summary>
        public bool hidden;
        /// <summary>
        /// Set by hide and cleared by reveal, but left alone by checkIfDiscovered; true with hidden
        /// false therefore means that he was exposed from elsewhere.
        /// </summary>
        public bool canBeHidden;
        public float lastTimeHidden;
        public float lastTimeDiscovered;
        public float lastTimeCheckIfCharacterCanBeHiddenAgain;
    }

    protected override void OnTriggerEnter(Collider other)
    {
        var character = other.SceneObject;
        var hub = character.GetComponent<playerComponentsManager>();
        // Needs a fitting layer and a player controller. A character who already has a record is
        // passed over, so a second collider on the same object adds none.
        if (!layerToCharacters.Has(character.Layer) || !hub || !hub.mainPlayerController || recordOf(character) != null) return;

        var info = new hiddenCharacterInfo
        {
            name = character.Name,
            characterGameObject = character,
            playerControllerManager = hub.mainPlayerController,
            factionManager = hub.mainCharacterFactionManager,
        };
        hiddenCharacterInfoList.Add(info);
        // who walks in upright must not shake off its pursuers for the one frame until that is noticed
        if (!characterNeedToCrouch || hub.mainPlayerController.crouching) hide(info);
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (recordOf(other.SceneObject) is not { } info) return;
        // Only the list forgets the record; it is still needed below to make the character
        // visible, whether or not he was hidden.
        hiddenCharacterInfoList.Remove(info);
        reveal(info);
        if (reactivatePlayerColliderOnExitTrigger) info.playerControllerManager.reactivateColliderIfPossible();
    }

    hiddenCharacterInfo recordOf(SceneObject character) => hiddenCharacterInfoList.Find(info => info.characterGameObject == character);

    protected override void OnFrame()
    {
        // Characters destroyed inside leave their records behind. They have to go before the loop,
        // which uses the controller unchecked.
        hiddenCharacterInfoList.RemoveAll(static info => !info.playerControllerManager);
        foreach (var info in hiddenCharacterInfoList)
        {
            checkIfDiscovered(info);
            if (!info.hidden) checkIfCanHideAgain(info);
            if (characterNeedToCrouch) followCrouch(info);
            else if (!info.hidden) hide(info);
        }
    }

    /// <summary>
    /// Without a faction manager a character counts as undetected.
    /// </summary>
    static bool isDetected(hiddenCharacterInfo info) =>
        info.factionManager && info.factionManager.isCharacterDetectedAsEnemyByOtherFaction(info.characterGameObject);

    static void checkIfDiscovered(hiddenCharacterInfo info)
    {
        if (!info.hidden || !info.playerControllerManager.visibleToAI) return;
        info.hidden = false;
        // Being visible again is not enough: the time of discovery is noted only if another
        // faction has detected him as an enemy.
        if (isDetected(info)) info.lastTimeDiscovered = Time.Now;
    }

    void checkIfCanHideAgain(hiddenCharacterInfo info)
    {
        // Limits the check for each record: at a rate of 0.5, one made at time 10 is followed by
        // the next after 10.5.
        if (Time.Now <= info.lastTimeCheckIfCharacterCanBeHiddenAgain + checkIfCharacterCanBeHiddenAgainRate) return;
        info.lastTimeCheckIfCharacterCanBeHiddenAgain = Time.Now;
        if (!info.canBeHidden) return;

        if (isDetected(info)) reveal(info);
        else if (Time.Now > info.lastTimeDiscovered + timeDelayToHidenAgainIfDiscovered) hide(info);
    }

    void followCrouch(hiddenCharacterInfo info)
    {
        if (info.playerControllerManager.crouching)
        {
            // Crouching under the eyes of an enemy who has detected him does not hide him; he is
            // hidden once the detection has ended.
            if (!info.hidden && !isDetected(info)) hide(info);
        }
        else if (info.hidden)
        {
            reveal(info);
            info.lastTimeDiscovered = Time.Now;
            // The counterpart to hide, which took him off the enemies' lists: standing up, he can
            // be found again.
            if (loseTrackOfPlayerByAIOnTriggerEnterEnabled) info.playerControllerManager.reactivateColliderIfPossible();
        }
    }

    void hide(hiddenCharacterInfo info)
    {
        info.hidden = info.canBeHidden = true;
        info.lastTimeHidden = Time.Now;
        info.playerControllerManager.visibleToAI = false;
        if (useCharacterStateIcon) info.playerControllerManager.setCharacterStateIcon(notVisibleCharacterStateName);
        if (loseTrackOfPlayerByAIOnTriggerEnterEnabled) ZLM_Utils.removeTargetFromAIEnemyList(info.characterGameObject);
    }

    void reveal(hiddenCharacterInfo info)
    {
        // With canBeHidden cleared, checkIfCanHideAgain passes over the record until hide has been
        // called again.
        info.hidden = info.canBeHidden = false;
        info.playerControllerManager.visibleToAI = true;
        if (useCharacterStateIcon) info.playerControllerManager.setCharacterStateIcon(visibleCharacterStateName);
    }
}
