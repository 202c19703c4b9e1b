/*
 * Shows a button for each action that is allowed and sizes the panel to the number of them.
 * setButtonsState starts the count at zero, lets offer raise it, and only then calls fit, which
 * reads the finished count.
 */
namespace Zelmar;

/// <summary>The panel beside the chosen slot, with a button for each thing that can be done with it.</summary>
public class inventorySlotOptionsButtons : Component
{
    public int buttonHeight;
    /// <summary>With the next: the heights of panel and background without any button.</summary>
    public int extraHeight;
    public int panelBackgroundOffset;

    public SceneObject useButton, equipButton, unEquipButton, dropButton, combineButton;
    public SceneObject examineButton, holdButton, discardButton, setOnQuickSlotsButton, repairButton;
    public RectTransform optionsPanel;
    public RectTransform panelBackground;

    public int numberOfOptionsEnabled;

    public void setButtonsState(bool use, bool equip, bool unEquip, bool drop, bool combine, bool examine, bool hold, bool discard,
        bool setOnQuickSlots, bool repair)
    {
        // Without this, the options of earlier calls would be counted again and the panel would
        // keep growing.
        numberOfOptionsEnabled = 0;
        offer(useButton, use);
        offer(equipButton, equip);
        offer(unEquipButton, unEquip);
        offer(dropButton, drop);
        offer(combineButton, combine);
        offer(examineButton, examine);
        offer(holdButton, hold);
        offer(discardButton, discard);
        offer(setOnQuickSlotsButton, setOnQuickSlots);
        offer(repairButton, repair);
        fit(optionsPanel, extraHeight);
        fit(panelBackground, panelBackgroundOffset);
    }

    void offer(SceneObject option, bool state)
    {
        hudParts.show(option, state);
        if (state) numberOfOptionsEnabled++;
    }

    void fit(RectTransform panel, int emptyHeight)
    {
        // Only the height changes. With a buttonHeight of 40, an emptyHeight of 10 and three
        // options offered, it becomes 10 + 3 * 40 = 130; with none, the 10 remain.
        if (panel) panel.SizeDelta = panel.SizeDelta with { Y = emptyHeight + numberOfOptionsEnabled * buttonHeight };
    }
}
