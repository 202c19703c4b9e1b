/*
 * Opens and closes the mission list, and lets the player select a slot, start its mission or
 * cancel it. Everything hangs on currentObjectiveSlot: showObjectiveInformation sets it,
 * forgetSelection clears it, and the details, the button colours and both buttons read it. The
 * buttons only ask the mission to start or stop; their colours are then taken from the state the
 * mission is really in.
 */
namespace Zelmar;

/// <summary>The list of missions on the screen, where one is selected, started and cancelled.</summary>
public partial class objectiveLogSystem
{
    const string menuName = "Objective Log System";

    // ---- opening and closing

    public void inputOpenOrCloseObjectiveMenu()
    {
        if (objectiveMenuActive) checkOpenOrCloseObjectiveMenuFromTouch();
    }

    public void checkOpenOrCloseObjectiveMenuFromTouch()
    {
        // Blocks the menu while the pause manager has menus by name paused. Without a manager the
        // call goes on, but openOrCloseObjectiveMenu then does nothing.
        if (!pauseManager || !pauseManager.openOrClosePlayerOpenMenuByNamePaused) openOrCLoseObjectiveMenuFromTouch();
    }

    public void openOrCLoseObjectiveMenuFromTouch() => openOrCloseObjectiveMenu(!objectiveMenuOpened);

    public void openOrCloseObjectiveMenu(bool state)
    {
        // canOpenWindow is asked only for opening, so an open menu can be closed even when no new
        // window is allowed. A request for the present state is ignored, so the pause manager is
        // told once for each change.
        if (!pauseManager || state == objectiveMenuOpened || state && !pauseManager.canOpenWindow()) return;
        objectiveMenuOpened = state;
        pauseManager.openOrClosePlayerMenu(state, objectiveMenuObject ? objectiveMenuObject.Transform : null, useBlurUIPanel: true);
        hudParts.show(objectiveMenuObject, state);
        pauseManager.setIngameMenuOpenedState(menuName, state, activateEvents: true);
        pauseManager.enableOrDisablePlayerMenu(state, pausePlayerMovement: true, ignoreActionActiveCheck: false);
        // Opening and closing both leave the menu without a selection.
        forgetSelection();
    }

    // ---- the selection

    void forgetSelection()
    {
        // The icon goes off while the slot is still known; after the next line it could no longer
        // be reached.
        hudParts.show(currentObjectiveSlot?.selectedObjectiveIcon, false);
        currentObjectiveSlot = null;
        setButtonsColor(activeObjectiveButtonUsable: false, cancelObjectiveButtonUsable: false);
        updateObjectiveTextContent("", "", "", "");
    }

    /// <summary>What runs also gets the player's screen.</summary>
    public void showObjectiveInformation(SceneObject objectiveSlot)
    {
        // First of all, so that the old slot's icon goes off, and an unknown or missing slot
        // leaves an empty selection.
        forgetSelection();
        if (!objectiveSlot) return;
        currentObjectiveSlot = objectiveSlotInfoList.Find(slot => slot.objectiveSlotObject == objectiveSlot);
        if (currentObjectiveSlot == null) return;
        hudParts.show(currentObjectiveSlot.selectedObjectiveIcon, true);
        writeDetails();
        colorButtonsForSelection();
        // Does nothing for a mission that is not running or belongs to another scene.
        giveScreenTo(currentObjectiveSlot.objectiveEventManager);
    }

    void writeDetails()
    {
        // Reads the slot's own copies of the texts, so it also works for a mission whose scene is
        // not loaded.
        if (currentObjectiveSlot is { } slot)
            updateObjectiveTextContent(slot.objectiveName, slot.objectiveDescription, slot.objectiveFullDescription, slot.objectiveRewards);
    }

    /// <summary>
    /// At most one button is usable: start for an open mission that rests, cancel for one that
    /// runs. A complete mission, or a slot without a mission object, gets neither.
    /// </summary>
    void colorButtonsForSelection()
    {
        var mission = currentObjectiveSlot?.objectiveEventManager;
        var isOpen = mission && !mission.isObjectiveComplete();
        var runs = isOpen && mission.isObjectiveInProcess();
        setButtonsColor(activeObjectiveButtonUsable: isOpen && !runs, cancelObjectiveButtonUsable: runs);
    }

    public void updateObjectiveTextContent(string objectiveName, string objectiveDescription, string objectiveFullDescription,
        string objectiveRewards)
    {
        missionTexts.write(objectiveNameText, objectiveName);
        missionTexts.write(objectiveDescriptionText, objectiveDescription);
        missionTexts.write(objectiveFullDescriptionText, objectiveFullDescription);
        missionTexts.write(objectiveRewardsText, objectiveRewards);
    }

    public void setButtonsColor(bool activeObjectiveButtonUsable, bool cancelObjectiveButtonUsable)
    {
        if (activeObjectiveButtonImage) activeObjectiveButtonImage.Color = activeObjectiveButtonUsable ? buttonUsable : buttonNotUsable;
        if (cancelObjectiveButtonImage) cancelObjectiveButtonImage.Color = cancelObjectiveButtonUsable ? buttonUsable : buttonNotUsable;
    }

    // ---- its buttons

    /// <summary>The mission itself shows in its slot that it runs; it may be refused.</summary>
    public void activeObjective()
    {
        var mission = currentObjectiveSlot?.objectiveEventManager;
        // The colour of a button does not block a press, so the conditions are checked here again.
        if (!mission || mission.isObjectiveComplete() || mission.isObjectiveInProcess()) return;
        mission.startObjective();
        colorButtonsForSelection();
    }

    public void cancelObjective()
    {
        var mission = currentObjectiveSlot?.objectiveEventManager;
        if (!mission || mission.isObjectiveComplete()) return;
        mission.stopObjective();
        // If the mission's slot was removed on cancelling, forgetSelection has emptied the
        // selection and both buttons turn unusable.
        colorButtonsForSelection();
    }

    /// <summary>Also after a change of the language.</summary>
    public void updateUIElements()
    {
        // Goes over a copy, so the loop does not depend on the list staying unchanged. Each
        // mission checks for itself whether it has the screen, so the others write nothing.
        foreach (var mission in running.ToArray()) mission.updateUIElements();
        foreach (var slot in objectiveSlotInfoList) slot.writeWidget();
        writeDetails();
    }
}
