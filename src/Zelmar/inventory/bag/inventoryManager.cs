/*
 * Links the character to its other components and answers questions about its slots, the catalog
 * and the player's state. Slot lookups walk inventoryList in order and give -1 or null when
 * nothing matches; catalog lookups go through a property that fetches the list manager when it is
 * missing. Messages run on two timers, one for what was used and one for a full inventory. The
 * calls to the bank and vendor menus, and the setters for the animator and the camera, pass
 * straight on and need their partner to be there.
 */
namespace Zelmar;

/// <summary>What a character carries. Here are its partners, its messages and the questions that others ask of it.</summary>
public partial class inventoryManager : inventoryManagerInfo
{
    public bool inventoryEnabled;
    /// <summary>Keeps the slots it was given, and has no menu.</summary>
    public bool usedByAI;
    public bool useAudioSounds;
    public bool showDebugPrint;

    // ---- messages

    /// <summary>A panel whose first text takes the message.</summary>
    public SceneObject usedObjectMessage;
    public float usedObjectMessageTime;
    public SceneObject fullInventoryMessage;
    public float fullInventoryMessageTime = 2;

    /// <summary>
    /// Also raised after a use that spent nothing, so a listener can't take it as proof that an
    /// amount changed.
    /// </summary>
    public EventList eventOnClickInventoryChange = new();
    public EventList eventOnInventoryListChange = new();

    // ---- partners

    public playerController playerControllerManager;
    public playerInputManager playerInput;
    public menuPause pauseManager;
    public usingDevicesSystem usingDevicesManager;
    public playerWeaponsManager weaponsManager;
    public meleeWeaponsGrabbedManager mainMeleeWeaponsGrabbedManager;
    public inventoryCharacterCustomizationSystem mainInventoryCharacterCustomizationSystem;
    public inventoryListManager mainInventoryListManager;
    public inventoryQuickAccessSlotsSystem mainInventoryQuickAccessSlotsSystem;
    public inventoryWeightManager mainInventoryWeightManager;
    public inventoryBankUISystem mainInventoryBankUISystem;
    public vendorUISystem mainVendorUISystem;
    public AudioSource mainAudioSource;

    /// <summary>
    /// The one that is chosen, in the menu or by whoever calls. Only the public operations ask for it, and hand it on: what they do is told
    /// which slot is meant.
    /// </summary>
    public inventoryInfo currentInventoryObject;

    /// <summary>
    /// Kept because the next message may go to another panel, and the routine that would have
    /// hidden this one is stopped by then.
    /// </summary>
    SceneObject previousMessagePanel;
    /// <summary>
    /// Two routines, so that a message about a full inventory does not cut short the timer of one
    /// about a use.
    /// </summary>
    Routine objectMessageRoutine, fullMessageRoutine;

    inventoryQuickAccessSlotsSystem bar => mainInventoryQuickAccessSlotsSystem;
    meleeWeaponsGrabbedManager melee => mainMeleeWeaponsGrabbedManager;
    /// <summary>
    /// Without a player controller, sounds and effects are tied to this component's own scene
    /// object.
    /// </summary>
    SceneObject character => playerControllerManager ? playerControllerManager.SceneObject : SceneObject;

    /// <summary>
    /// Looks for the list manager at each read while it is missing. It can still come back empty,
    /// so the lookups below test it before use.
    /// </summary>
    inventoryListManager catalog
    {
        get
        {
            if (!mainInventoryListManager) checkMainInventoryManager();
            return mainInventoryListManager;
        }
    }

    public void setInventoryEnabledState(bool state) => inventoryEnabled = state;
    public void setUsedByAIState(bool state) => usedByAI = state;
    public void checkEventOnClickInventoryChange() => eventOnClickInventoryChange.Invoke();
    public void checkEventOnInventoryListChange() => eventOnInventoryListChange.Invoke();

    // ---- what the slots hold

    public int getInventoryObjectIndexByName(string objectName)
    {
        // The first slot of the name wins, even one with the amount 0; slotInUse is the one to ask
        // where the equipped slot is meant.
        for (var i = 0; i < inventoryList.Count; i++)
            if (inventoryList[i].Name == objectName) return i;
        return -1;
    }

    /// <summary>
    /// Turns the -1 of a failed search into null, which lets slotNamed chain the two calls.
    /// </summary>
    public inventoryInfo getInventoryInfoByIndex(int index) => index >= 0 && index < inventoryList.Count ? inventoryList[index] : null;
    /// <summary>
    /// A slot that is down to 0 but keeps its name still counts as existing here, while
    /// inventoryContainsObject asks for at least one unit.
    /// </summary>
    public bool existInPlayerInventoryFromName(string objectName) => getInventoryObjectIndexByName(objectName) >= 0;
    public bool inventoryContainsObject(SceneObject model) => inventoryList.Exists(slot => slot.holds(model) && slot.amount > 0);
    public bool isInventoryEmpty() => !inventoryList.Exists(static slot => slot.amount > 0);

    /// <summary>Over all slots of that name; -1 when it has none.</summary>
    public int getInventoryObjectAmountByName(string inventoryObjectName)
    {
        // Slots of 3 and 4 give 7. A sum of 0 gives -1 as well, so the result can't tell an empty
        // slot from no slot and must be checked before it is used in a sum.
        var total = 0;
        foreach (var slot in inventoryList)
            if (slot.Name == inventoryObjectName) total += slot.amount;
        return total > 0 ? total : -1;
    }

    inventoryInfo slotNamed(string objectName) => getInventoryInfoByIndex(getInventoryObjectIndexByName(objectName));

    /// <summary>Of two of a name, the weapon managers can only mean the one that is equipped.</summary>
    internal inventoryInfo slotInUse(string objectName) => equippedSlotNamed(objectName) ?? slotNamed(objectName);

    // ---- what the catalog says

    public inventoryInfo getInventoryInfoByName(string objectName) => catalog ? catalog.getInventoryInfoFromName(objectName) : null;
    public bool existInventoryInfoFromName(string objectName) => catalog && catalog.existInventoryInfoFromName(objectName);
    public SceneObject getInventoryMeshByName(string objectName) => catalog ? catalog.getInventoryMeshByName(objectName) : null;
    public Texture getInventoryObjectIconByName(string objectName) => catalog ? catalog.getInventoryObjectIconByName(objectName) : null;
    public SceneObject getInventoryPrefab(SceneObject model) => catalog ? catalog.getInventoryPrefab(model) : null;
    public SceneObject getInventoryPrefabByName(string objectName) => catalog ? catalog.getInventoryPrefabByName(objectName) : null;

    public int getInventoryObjectAmountPerUnitByName(string objectName) =>
        catalog ? catalog.getInventoryObjectAmountPerUnitByName(objectName) : 0;

    public inventoryObject getInventoryObjectComponentByInventoryGameObject(SceneObject model) =>
        catalog ? catalog.getInventoryObjectComponentByInventoryGameObject(model) : null;

    /// <summary>
    /// Found through the record's model, not its name; null without a catalog.
    /// </summary>
    inventoryObject behaviourOf(inventoryInfo record) => getInventoryObjectComponentByInventoryGameObject(record.inventoryGameObject);

    // ---- the current object

    public void setCurrentInventoryObject(inventoryInfo record) => currentInventoryObject = record;
    public void setCurrenInventoryInfoByPickup(inventoryInfo record) => currentInventoryObject = record;
    public void removeCurrentInventoryObject() => currentInventoryObject = null;
    public inventoryInfo getCurrentInventoryObjectInfo() => currentInventoryObject;
    /// <summary>
    /// Gives -1 when nothing is chosen, or when the chosen record is not one of the slots.
    /// </summary>
    public int getCurrentInventoryObjectIndex() => inventoryList.IndexOf(currentInventoryObject);
    public bool isCurrentObjectNotNull() => hasObject(currentInventoryObject);

    /// <summary>
    /// A record can exist without a model; such a one counts as nothing chosen, both in
    /// useCurrentObject and for the weight display.
    /// </summary>
    static bool hasObject(inventoryInfo record) => record != null && record.inventoryGameObject;

    /// <summary>By name where one is given and held, else by model.</summary>
    public void setCurrenObjectByPrefab(SceneObject model, string objectName) => currentInventoryObject =
        (string.IsNullOrEmpty(objectName) ? null : slotNamed(objectName)) ?? inventoryList.Find(slot => slot.holds(model));

    // ---- the character

    public bool playerIsBusy() => playerControllerManager && (playerControllerManager.usingDevice || playerControllerManager.usingSubMenu ||
        playerControllerManager.playerMenuActive || !playerControllerManager.canMove);

    public bool isInOtherMenu() => playerControllerManager && playerControllerManager.playerIsBusy();
    /// <summary>
    /// True without a controller, where the questions below are false: there is then no attack that
    /// could hold input back.
    /// </summary>
    public bool canUseInput() => !playerControllerManager || !playerControllerManager.closeCombatAttackInProcess;
    public bool isActionActiveInPlayer() => playerControllerManager && playerControllerManager.isActionActive();
    public bool isUsingGenericModelActive() => playerControllerManager && playerControllerManager.usingGenericModelActive;
    public bool isFirstPersonActive() => playerControllerManager && playerControllerManager.firstPersonActive;
    public void setAnimatorState(bool state) => playerControllerManager.setAnimatorState(state);

    public void setPausePlayerRotateToCameraDirectionOnFirstPersonActiveState(bool state) =>
        playerControllerManager.pausePlayerRotateToCameraDirectionOnFirstPersonActive = state;

    // ---- a clock that goes on when a menu has stopped the game

    bool gameTimeRuns => !pauseManager || pauseManager.regularTimeScaleActive;

    public bool isGamePaused() => pauseManager && pauseManager.isGamePaused();
    /// <summary>
    /// The clock is picked at each call, and is the scaled one when there is no pause manager. The
    /// drag on the bar reads getTimeTime, so it works in a menu that has stopped the game.
    /// </summary>
    public float getDeltaTime() => gameTimeRuns ? Time.Delta : Time.UnscaledDelta;
    public float getTimeTime() => gameTimeRuns ? Time.Now : Time.UnscaledNow;

    // ---- telling the player

    public void playSound(AudioElement sound)
    {
        if (useAudioSounds && sound != null) AudioPlayer.PlayOneShot(sound, character, 1);
    }

    void say(string message) => showObjectMessage(message, usedObjectMessageTime);

    public void showObjectMessage(string message, float duration) => showObjectMessage(message, duration, usedObjectMessage);

    public void showObjectMessage(string message, float duration, SceneObject messagePanel)
    {
        // Returns before anything is touched, so an empty text leaves the message on show and its
        // timer as they are.
        if (string.IsNullOrEmpty(message) || !messagePanel) return;
        // The old timer must go first, or it would hide the new message too early: with 5 seconds
        // each and the second message 3 seconds after the first, it would vanish after 2.
        StopRoutine(objectMessageRoutine);
        if (usingDevicesManager) usingDevicesManager.checkDeviceName();

        hudParts.show(previousMessagePanel, false);
        previousMessagePanel = messagePanel;
        // The same panel may have been hidden just now, hence the search among inactive children.
        // The text is in place before the panel is shown.
        inventoryTexts.write(messagePanel.GetComponentInChildren<Text>(includeInactive: true), inventoryTexts.localized(message));
        objectMessageRoutine = KeepOn(Wait.RealSeconds(duration), on => hudParts.show(messagePanel, on));
    }

    public void showInventoryFullMessage()
    {
        // A repeat restarts the full time. Nothing is written to this panel, unlike the one for
        // used objects.
        StopRoutine(fullMessageRoutine);
        fullMessageRoutine = KeepOn(Wait.RealSeconds(fullInventoryMessageTime), on => hudParts.show(fullInventoryMessage, on));
    }

    // ---- banks and vendors

    public void setCurrentInventoryBankSystem(SceneObject bank) => mainInventoryBankUISystem.setCurrentInventoryBankSystem(bank);
    public void setCurrentVendorSystem(SceneObject vendor) => mainVendorUISystem.setCurrentInventoryBankSystem(vendor);
    public void setCurrentInventoryBankObject(SceneObject bank) => mainInventoryBankUISystem.setCurrentInventoryBankObject(bank);
    public void setCurrentVendorObject(SceneObject vendor) => mainVendorUISystem.setCurrentInventoryBankObject(vendor);
    public void openOrCloseInventoryBankMenu(bool state) => mainInventoryBankUISystem.openOrCloseInventoryBankMenu(state);

    /// <returns>How many were sold.</returns>
    public int sellObjectOnVendorSystem(int objectToMoveIndex, int amountToMove) => moveObjectToBank(objectToMoveIndex, amountToMove);
    /// <returns>How many were moved.</returns>
    public int moveObjectToBank(int objectToMoveIndex, int amountToMove) =>
        getInventoryInfoByIndex(objectToMoveIndex) is { } slot ? release(slot, amountToMove) : 0;
}
