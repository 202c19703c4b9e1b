/*
 * Copies one slot's data into the parts of its widget: what it is and whether it is filled, its
 * amount, and its durability. The three methods share no state of their own and can be called in
 * any order.
 */
namespace Zelmar;

/// <summary>The widget of one slot in a grid. Any of its parts may be missing.</summary>
public class inventoryMenuIconElement : Component
{
    public Button button;
    public Text iconName;
    public Text amount;
    public RawImage icon;

    public SceneObject pressedIcon;
    public SceneObject combineIcon;
    public SceneObject equipedIcon;
    public SceneObject activeSlotContent;
    public SceneObject emptySlotContent;

    public SceneObject amountPerUnitPanel;
    public Text amountPerUnitText;
    public SceneObject infiniteAmountIcon;
    public RectTransform inventoryOptionsOnSlotPanelPosition;

    public SceneObject durabilitySliderGameObject;
    public Slider durabilitySlider;
    public SceneObject objectBrokenIconGameObject;

    public void showObject(inventoryInfo slot, bool withName)
    {
        // Without a name an empty text is written, which clears the one left from before.
        inventoryTexts.writeName(iconName, withName ? slot.Name : "");
        if (icon) icon.Texture = slot.inventoryGameObject ? slot.icon : null;
        hudParts.show(activeSlotContent, slot.amount > 0);
        hudParts.show(emptySlotContent, slot.amount < 1);
        hudParts.show(equipedIcon, slot.isEquipped);
    }

    public void showAmount(inventoryInfo slot, int units, bool evenIfOne)
    {
        // The total takes the place of the separate panel: 3 units of 30 each read 90, while
        // otherwise the text says 3 and the panel 30.
        var showsTotal = slot.amountPerUnit > 0 && slot.showAmountPerUnitInAmountText;
        hudParts.show(amountPerUnitPanel, slot.amountPerUnit > 0 && !showsTotal);
        if (showsTotal)
        {
            inventoryTexts.write(amount, $"{units * slot.amountPerUnit}");
            return;
        }
        inventoryTexts.write(amountPerUnitText, $"{slot.amountPerUnit}");
        // Whether to write is judged by slot.amount, but the number written is units. With
        // slot.amount 1 the text stays blank unless evenIfOne is set, and an infinite amount
        // writes no number at all.
        inventoryTexts.write(amount, !slot.infiniteAmount && (slot.amount > 1 || evenIfOne) ? $"{units}" : "");
        hudParts.show(infiniteAmountIcon, slot.infiniteAmount);
    }

    public void showDurability(inventoryInfo slot)
    {
        hudParts.show(durabilitySliderGameObject, slot.useDurability);
        hudParts.show(objectBrokenIconGameObject, slot.useDurability && slot.objectIsBroken);
        if (!slot.useDurability || !durabilitySlider) return;
        durabilitySlider.MaxValue = slot.maxDurabilityAmount;
        durabilitySlider.Value = slot.durabilityAmount;
    }
}
