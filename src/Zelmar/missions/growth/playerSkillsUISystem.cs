/*
 * Lets the player look through skills and buy them with skill points. Opening the menu redraws the
 * slots and selects the first category, which in turn selects its first slot; later presses arrive
 * as the button that was pressed and are matched to a category or slot. A confirmed purchase goes
 * to playerSkillsSystem first, and the price it returns is then taken from playerExperienceSystem.
 * Slots know their skills only by two indices, so assignSkillsToSlots has to run before the screen
 * is used, and again when categories or skills change places.
 */
using ZLM.Localization;

namespace Zelmar;

/// <summary>The screen of a character's skills: a panel of slots for each category, what the selected skill does, and its
/// purchase.</summary>
public partial class playerSkillsUISystem : Component
{
    public List<skillUICategoryInfo> skillUICategoryInfoList = new();
    public bool skillsMenuOpened;

    // ---- of skills that cannot be bought yet

    public bool showLockedSkillName = true;
    /// <summary>
    /// Like the other texts it goes through write, so with localization active it is a key to be
    /// looked up.
    /// </summary>
    public string lockedSkillNameToShow = "???";
    public bool showLockedSkillDescription = true;
    public string lockedSkillDescriptionToShow = "???";

    /// <summary>The first press on a slot selects it, and only a second one asks whether to buy.</summary>
    public bool useDoublePressToShowIncreaseSkillButtonEnabled = true;

    // ---- its parts

    public SceneObject skillsMenuPanel;
    public Text skillCategoryNameText, skillNameText, skillDescriptionText, skillLevelDescriptionText;
    public Text currentSkillPointsText, requiredSkillPointsText;
    public SceneObject confirmUseSkillPointsPanel;
    public Scrollbar categoryScrollBar;
    public ScrollView categoryScrollRect;

    public EventList eventOnSkillMenuOpened = new();
    public EventList eventOnSkillMenuClosed = new();
    public EventList eventOnSkillPointsUsed = new();
    public EventList eventOnNotEnoughSkillPoints = new();

    /// <summary>
    /// Both managers are used without a null check and have to be set before the menu opens.
    /// </summary>
    public playerExperienceSystem playerExperienceManager;
    public playerSkillsSystem playerSkillsManager;

    public skillUICategoryInfo currentSkillUICategoryInfo;
    /// <summary>
    /// The previous slot is what tells a second press from a first. It is cleared when the menu
    /// opens or a category is pressed, while the current one stays.
    /// </summary>
    public skillUIInfo currentSkillUIInfo, previousSkillUIInfo;
    public skillSlotPanelInfo currentSkillSlotPanelInfo;
    public skillInfo currentSkillInfo;
    public string skillSlotsName = "Skill Slot ";
    public bool showDebugPrint;

    public class skillUICategoryInfo
    {
        /// <summary>That of the skill category.</summary>
        public string Name = "";
        /// <summary>Its button.</summary>
        public SceneObject categorySlot;
        public SceneObject categorySkillPanel;
        public List<skillUIInfo> skillUIInfoList = new();
    }

    /// <summary>One slot.</summary>
    public class skillUIInfo
    {
        /// <summary>That of the skill.</summary>
        public string Name = "";
        public skillSlotPanel mainSkillSlotPanel;
        /// <summary>Filled by <see cref="assignSkillsToSlots"/>; -1 when there is no such skill.</summary>
        public int categorySkillIndex, skillIndex;

        // ---- what buying it makes available

        public bool unlockOtherSkillSlots;
        /// <summary>
        /// Each of the two conditions counts only when its flag is set, and with both set both have
        /// to hold. The minimum level matters only for skills that have levels.
        /// </summary>
        public bool unlockWhenCurrentSlotIsComplete;
        public bool useMinSkillLevelToUnlock;
        public int minSkillLevelToUnlock;
        public List<string> skillNameListToUnlock = new();
    }

    /// <summary>
    /// Gives null when an index is -1 or past its list, which the callers take as a slot without a
    /// skill. Indices that were never assigned are both 0 and point to the first skill of the first
    /// category.
    /// </summary>
    skillInfo skillOf(skillUIInfo slot) => playerSkillsManager.getSkillInfoByIndex(slot.categorySkillIndex, slot.skillIndex);

    // ---- opening

    public void openOrCloseSkillsMenu(bool state)
    {
        skillsMenuOpened = state;
        hudParts.show(skillsMenuPanel, state);
        if (!state)
        {
            // The question whether to buy must not be left standing for the next opening.
            cancelUseSkillPointsOnCurrentSkillSlot();
            eventOnSkillMenuClosed.Invoke();
            return;
        }
        previousSkillUIInfo = null;
        updateSkillSlots();
        // This also selects the category's first slot, so the player's next press on that slot
        // already counts as the second.
        if (skillUICategoryInfoList.Count > 0) checkSkillCategoryPressed(skillUICategoryInfoList[0].categorySlot);
        eventOnSkillMenuOpened.Invoke();
        resetScroll();
        resetScrollRectTransfrom();
    }

    public void resetScroll()
    {
        if (categoryScrollBar) StartRoutine(scrollToTop(() => categoryScrollBar.Value = 1));
    }

    public void resetScrollRectTransfrom()
    {
        if (categoryScrollRect) StartRoutine(scrollToTop(() => categoryScrollRect.NormalizedPosition = Vector2.One));
    }

    /// <summary>
    /// The position is set only after two frames have ended, so it comes after what the opening
    /// itself does to the panel in its first frame.
    /// </summary>
    static IEnumerator scrollToTop(Action scroll)
    {
        yield return Wait.EndOfFrame;
        yield return Wait.EndOfFrame;
        scroll();
    }

    // ---- what the slots show

    public void updateSkillSlots()
    {
        // Slots whose skill is locked or missing are passed over and keep the look they have.
        foreach (var slot in skillUICategoryInfoList.SelectMany(static category => category.skillUIInfoList))
            if (skillOf(slot) is { skillUnlocked: true } skill) slot.mainSkillSlotPanel.mainSkillSlotPanelInfo.show(skill);
    }

    // ---- selecting

    public void checkSkillCategoryPressed(SceneObject buttonToCheck)
    {
        var pressed = skillUICategoryInfoList.Find(category => category.categorySlot == buttonToCheck);
        if (pressed == null) return;
        previousSkillUIInfo = null;
        currentSkillUICategoryInfo = pressed;
        foreach (var category in skillUICategoryInfoList) hudParts.show(category.categorySkillPanel, category == pressed);
        // The old mark has to go here: previousSkillUIInfo was just cleared, so select cannot find
        // it, and the next call replaces currentSkillSlotPanelInfo.
        if (currentSkillSlotPanelInfo != null) hudParts.show(currentSkillSlotPanelInfo.slotPressedIcon, false);
        if (pressed.skillUIInfoList.Count > 0)
            checkSkillPressed(pressed.skillUIInfoList[0].mainSkillSlotPanel.mainSkillSlotPanelInfo.skillSlot);
        // Where a single press is enough, selecting the first slot has just opened the question.
        // Changing category should not ask it, so it is closed again.
        cancelUseSkillPointsOnCurrentSkillSlot();
    }

    public void checkSkillPressed(SceneObject buttonToCheck)
    {
        foreach (var category in skillUICategoryInfoList)
        {
            var pressed = category.skillUIInfoList.Find(slot =>
                slot.mainSkillSlotPanel.mainSkillSlotPanelInfo.skillSlot == buttonToCheck);
            // A button whose slot has no skill leaves the selection as it was.
            if (pressed == null || skillOf(pressed) is not { } skill) continue;
            currentSkillUICategoryInfo = category;
            select(pressed, skill);
            return;
        }
    }

    void select(skillUIInfo slot, skillInfo skill)
    {
        cancelUseSkillPointsOnCurrentSkillSlot();
        if (previousSkillUIInfo != null)
            hudParts.show(previousSkillUIInfo.mainSkillSlotPanel.mainSkillSlotPanelInfo.slotPressedIcon, false);
        // Compared before the next line overwrites the previous slot; after that, each press would
        // look like a second one.
        var isSecondPress = previousSkillUIInfo == slot;
        currentSkillUIInfo = previousSkillUIInfo = slot;
        currentSkillSlotPanelInfo = slot.mainSkillSlotPanel.mainSkillSlotPanelInfo;
        updateCurrentSkillInfo();
        hudParts.show(currentSkillSlotPanelInfo.slotPressedIcon, true);
        // Locked and fully bought skills are shown but not offered. For the rest, with double
        // press on, the first press stops here and any further press on the same slot goes on;
        // with it off, the first press goes on too.
        if (!skill.skillUnlocked || skill.skillComplete || !isSecondPress && useDoublePressToShowIncreaseSkillButtonEnabled) return;
        hudParts.show(confirmUseSkillPointsPanel, true);
        if (confirmUseSkillPointsPanel && currentSkillSlotPanelInfo.confirmUseSkillPointsPanelPosition)
            confirmUseSkillPointsPanel.Transform.Position = currentSkillSlotPanelInfo.confirmUseSkillPointsPanelPosition.Position;
    }

    // ---- what the selected skill is

    public void updateCurrentSkillInfo()
    {
        if (currentSkillUIInfo == null || skillOf(currentSkillUIInfo) is not { } skill) return;
        currentSkillInfo = skill;
        var hidesDescription = !skill.skillUnlocked && !showLockedSkillDescription;
        // The entry at the place currentSkillLevel. Past the end of the list this is null, and
        // write then empties the label.
        var step = skill.useSkillLevel ? skill.skillLevelInfoList.ElementAtOrDefault(skill.currentSkillLevel)?.skillLevelDescription : "";

        write(skillCategoryNameText, currentSkillUICategoryInfo.Name);
        write(skillNameText, skill.skillUnlocked || showLockedSkillName ? skill.Name : lockedSkillNameToShow);
        write(skillDescriptionText, hidesDescription ? lockedSkillDescriptionToShow : skill.skillDescription);
        // An empty step stays empty even for a hidden description, so a skill without levels does
        // not show the placeholder twice.
        write(skillLevelDescriptionText, hidesDescription && !string.IsNullOrEmpty(step) ? lockedSkillDescriptionToShow : step);
        write(currentSkillPointsText, playerExperienceManager.getSkillPointsAmount().ToString(Texts.Culture));
        write(requiredSkillPointsText, skill.skillComplete ? "" : skill.cost.ToString(Texts.Culture));
    }

    /// <summary>
    /// An empty key clears the label without a lookup, and a label that is not set is passed over.
    /// </summary>
    static void write(Text label, string key)
    {
        if (label)
            label.Content = string.IsNullOrEmpty(key) ? "" :
                gameLanguageSelector.checkLanguageActiveValue ? skillsLocalizationManager.GetLocalizedValue(key) : key;
    }

    // ---- buying it

    public void cancelUseSkillPointsOnCurrentSkillSlot() => hudParts.show(confirmUseSkillPointsPanel, false);

    public void confirmUseSkillPointsOnCurrentSkillSlot()
    {
        if (currentSkillUIInfo is not { } slot || skillOf(slot) is not { } skill) return;
        cancelUseSkillPointsOnCurrentSkillSlot();
        // Nothing has been paid yet. With 5 points and a cost of 3 this returns 3, and the call
        // below leaves 2; with 2 points it returns -1 and the skill stays as it was. A skill that
        // is already complete returns 0.
        var cost = playerSkillsManager.useSkillPoints(slot.categorySkillIndex, slot.skillIndex,
            playerExperienceManager.getSkillPointsAmount(), ignoreSkillPoints: false);
        if (cost < 0)
        {
            eventOnNotEnoughSkillPoints.Invoke();
            return;
        }
        playerExperienceManager.useSkillPoints(cost);
        slot.mainSkillSlotPanel.mainSkillSlotPanelInfo.show(skill);
        // Asked only after the purchase, as the level and the completion that it has just changed
        // decide the answer.
        if (slot.unlockOtherSkillSlots && opensOthers(slot, skill)) unlockOthers(slot);
        // Comes after the payment, so that the points shown are those that remain.
        updateCurrentSkillInfo();
        eventOnSkillPointsUsed.Invoke();
    }

    /// <summary>
    /// With a minimum level of 3, a purchase that brings the skill to level 2 opens nothing, and
    /// the one that brings it to 3 does.
    /// </summary>
    static bool opensOthers(skillUIInfo slot, skillInfo skill) => (!slot.unlockWhenCurrentSlotIsComplete || skill.skillComplete) &&
        (!skill.useSkillLevel || !slot.useMinSkillLevelToUnlock || skill.currentSkillLevel >= slot.minSkillLevelToUnlock);

    void unlockOthers(skillUIInfo slot)
    {
        // Only slots of the current category are searched; a listed name that stands in another
        // one has no effect.
        var slots = currentSkillUICategoryInfo.skillUIInfoList;
        for (var i = 0; i < slots.Count; i++)
            if (slot.skillNameListToUnlock.Contains(slots[i].Name)) unlockSkillSlot(i);
    }

    /// <param name="slotIndex">In the current category.</param>
    public void unlockSkillSlot(int slotIndex)
    {
        // A category has to be selected already, and an index outside its list throws.
        var slot = currentSkillUICategoryInfo.skillUIInfoList[slotIndex];
        // Unlocks by name, so skills of the same name in other categories are unlocked too, but
        // only this slot is redrawn here.
        playerSkillsManager.unlockSkillSlotByName(slot.Name);
        if (skillOf(slot) is { } skill) slot.mainSkillSlotPanel.mainSkillSlotPanelInfo.show(skill);
    }

    // ---- for whoever sets the screen up

    public void assignSkillsToSlots()
    {
        foreach (var category in skillUICategoryInfoList)
            foreach (var slot in category.skillUIInfoList)
            {
                slot.categorySkillIndex = playerSkillsManager.getCategoryIndex(category.Name);
                // Searched only inside the category of the same name, so equal skill names in
                // different categories do not get mixed up.
                slot.skillIndex = playerSkillsManager.getSkillIndex(category.Name, slot.Name);
                if (showDebugPrint)
                    Log.Write(slot.skillIndex < 0
                        ? $"WARNING: the skill slot with the name {slot.Name} hasn't found the skill configured. Make sure it exists"
                        : $"Assigned skill {slot.Name} {slot.categorySkillIndex} {slot.skillIndex}");
            }
        Log.Write("All skills assigned to every slot");
    }

    /// <summary>
    /// Renames the scene objects only; the names by which slots find their skills stay. An index
    /// outside the list throws.
    /// </summary>
    public void assignSkillsNamesToSlots(int categoryIndex)
    {
        foreach (var slot in skillUICategoryInfoList[categoryIndex].skillUIInfoList)
            slot.mainSkillSlotPanel.SceneObject.Name = skillSlotsName + slot.Name;
        Log.Write("All skills names assigned to every slot");
    }

    /// <summary>They cost what they cost.</summary>
    public void activateAllSkills(int categoryIndex)
    {
        // Takes the same path as the player's presses, one purchase for each slot in the order of
        // the list. Earlier slots therefore get the points first, and when they run out the event
        // for too few points is raised for the slots that cost more than is left.
        var category = skillUICategoryInfoList[categoryIndex];
        checkSkillCategoryPressed(category.categorySlot);
        foreach (var slot in category.skillUIInfoList)
        {
            checkSkillPressed(slot.mainSkillSlotPanel.mainSkillSlotPanelInfo.skillSlot);
            confirmUseSkillPointsOnCurrentSkillSlot();
        }
        Log.Write($"All skills on category {category.Name} activated");
    }
}

/// <summary>What a skill's slot shows.</summary>
public class skillSlotPanelInfo
{
    /// <summary>Its button.</summary>
    public SceneObject skillSlot;
    /// <summary>Marks for a skill that is bought, that cannot be bought yet, and that can.</summary>
    public SceneObject slotActive, slotLocked, slotUnlocked;
    public Text slotSkillAmountText;
    /// <summary>Mark of the selection.</summary>
    public SceneObject slotPressedIcon;
    public Transform confirmUseSkillPointsPanelPosition;

    /// <summary>
    /// An unlocked skill gets either the active or the unlocked mark, never both. The count is
    /// written only for skills with levels, as in 2/5 for two steps bought out of five; for others
    /// the text is left alone.
    /// </summary>
    internal void show(skillInfo skill)
    {
        hudParts.show(slotLocked, !skill.skillUnlocked);
        hudParts.show(slotActive, skill.skillActive);
        hudParts.show(slotUnlocked, skill.skillUnlocked && !skill.skillActive);
        if (skill.useSkillLevel && slotSkillAmountText)
            slotSkillAmountText.Content = $"{skill.stepsBought}/{skill.skillLevelInfoList.Count}";
    }
}

public class skillSlotPanel : Component
{
    public skillSlotPanelInfo mainSkillSlotPanelInfo = new();
}
