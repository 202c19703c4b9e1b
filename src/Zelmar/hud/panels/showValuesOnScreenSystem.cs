namespace Zelmar;

/// <summary>Shows one number: a stat of the player, or how many of something they carry.</summary>
public class showValuesOnScreenSystem : Component
{
    public bool showValueEnabled = true;
    public bool addExtraString;
    public string extraString;
    public bool addExtraStringAtStart;

    public string statNameToShow;
    public bool showStatValueOnStart;
    public string inventoryObjectNameToShow;
    public bool showInventoryObjectAmountOnStart;

    public SceneObject valueTextPanel;
    public Text valueText;
    public SceneObject playerGameObject;

    /// <summary>The panel has been switched on once.</summary>
    public bool panelActive;

    protected override void OnStart()
    {
        if (!showValueEnabled) hudParts.show(valueTextPanel, false);
        // stats and inventory are filled a moment after the start
        if (showStatValueOnStart || showInventoryObjectAmountOnStart) CallLater(0.3f, showFirstValue);
    }

    void showFirstValue()
    {
        if (showInventoryObjectAmountOnStart) showInventoryObjectAmountByName();
        if (showStatValueOnStart) showStatByName();
    }

    /// <summary>Fits the events of stats, which name themselves first.</summary>
    public void updateValueAmount(int IDValue, float newValue) => updateValueAmount(newValue);

    public void updateValueAmount(float newValue)
    {
        if (!showValueEnabled) return;
        if (!panelActive) hudParts.show(valueTextPanel, true);
        panelActive = true;
        var number = Texts.Of(newValue);
        if (valueText) valueText.Content = !addExtraString ? number : addExtraStringAtStart ? extraString + number : number + extraString;
    }

    public void showStatByName()
    {
        if (!string.IsNullOrEmpty(statNameToShow)) showIfKnown(ZLM_Utils.getStateValueByName(statNameToShow, playerGameObject));
    }

    public void showInventoryObjectAmountByName()
    {
        if (!string.IsNullOrEmpty(inventoryObjectNameToShow))
            showIfKnown(ZLM_Utils.getInventoryObjectAmountByName(inventoryObjectNameToShow, playerGameObject));
    }

    void showIfKnown(float value)
    {
        if (value > -1) updateValueAmount(value);
    }
}
