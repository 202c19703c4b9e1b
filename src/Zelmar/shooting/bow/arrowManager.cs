namespace Zelmar;

/// <summary>Counts and takes the arrows in a character's inventory, and shows how many there are.</summary>
public class arrowManager : Component
{
    public bool useArrowsEnabled = true;
    public string currentArrowInventoryObjectName = "Regular Arrow";
    public EventList eventOnArrowsFoundOnInventory = new();
    public EventList eventOnArrowsNotFoundOnInventory = new();

    public SceneObject arrowInfoPanel;
    public Text arrowAmountText;
    public RawImage arrowTypeIcon;
    public SceneObject infiniteArrowsIcon;
    public inventoryManager mainInventoryManager;

    public int currentArrowAmount;

    protected override void OnStart()
    {
        if (useArrowsEnabled) updateArrowAmountText();
        else arrowInfoPanel.showIfThere(false);
    }

    public void setCurrentArrowInventoryObjectName(string newName) => currentArrowInventoryObjectName = newName;

    int countArrows() => currentArrowAmount =
        mainInventoryManager ? Math.Max(0, mainInventoryManager.getInventoryObjectAmountByName(currentArrowInventoryObjectName)) : 0;

    public void checkIfArrowsFoundOnInventory()
    {
        if (useArrowsEnabled) (countArrows() > 0 ? eventOnArrowsFoundOnInventory : eventOnArrowsNotFoundOnInventory).Invoke();
    }

    public void useArrowFromInventory(int amountToUse)
    {
        if (!useArrowsEnabled) return;
        checkIfArrowsFoundOnInventory();
        if (currentArrowAmount > 0)
            mainInventoryManager.removeObjectAmountFromInventoryByName(currentArrowInventoryObjectName, amountToUse);
        updateArrowAmountText();
    }

    // ---- the panel

    public void updateArrowAmountText()
    {
        if (!useArrowsEnabled) return;
        countArrows();
        if (arrowAmountText) arrowAmountText.Content = currentArrowAmount.ToString();
    }

    public void enableOrDisableArrowInfoPanel(bool state)
    {
        if (useArrowsEnabled) arrowInfoPanel.showIfThere(state);
    }

    public void setArrowTypeIcon(Texture newIcon, bool useInfiniteArrows)
    {
        if (!useArrowsEnabled || !arrowTypeIcon) return;
        arrowTypeIcon.SceneObject.SetActive(newIcon);
        if (newIcon) arrowTypeIcon.Texture = newIcon;
        infiniteArrowsIcon.showIfThere(useInfiniteArrows);
        if (arrowAmountText) arrowAmountText.SceneObject.SetActive(!useInfiniteArrows);
    }
}
