namespace Zelmar;

/// <summary>The gauge: in third person among the others, in first person on a panel of its own.</summary>
public partial class oxygenSystem
{
    public Image oxygenSlider;
    public Text oxygenAmountText;
    public SceneObject oxygenObject;
    public SceneObject firstPersonOxygenPanel;
    public Text firstPersonOxygenAmountText;
    /// <summary>The panel of the first person serves every view.</summary>
    public bool useOxygenUIOnScreenOnAnyView;
    public bool firstPersonActive;

    public Color regularOxygenColor = Color.White;
    public Color closeToEmptyOxygenColor = Color.White;
    public Color regularOxygenTextColor = Color.White;
    public Color closeToEmptyOxygenTextColor = Color.White;
    public float closeToEmptyOxygenAmount;

    public bool oxygenObjectAlwaysActive;
    public float timeToDisableOxygenObject;

    bool oxygenSliderHidden = true;

    public void setFirstPersonActiveState(bool state) => firstPersonActive = state;

    void updateHiding()
    {
        if (oxygenObjectAlwaysActive || !oxygenRefilled || oxygenSliderHidden ||
            Time.Now - lastTimeOxygenRefilled <= timeToDisableOxygenObject) return;
        if (oxygenObject) oxygenObject.SetActive(false);
        if (firstPersonOxygenPanel) firstPersonOxygenPanel.SetActive(false); // after a death it is still there
        oxygenSliderHidden = true;
    }

    void showUse()
    {
        var onPanel = useOxygenUIOnScreenOnAnyView || firstPersonActive;
        if (oxygenObject && !useOxygenUIOnScreenOnAnyView) oxygenObject.SetActive(!firstPersonActive);
        if (firstPersonOxygenPanel) firstPersonOxygenPanel.SetActive(onPanel);
        oxygenSliderHidden = false;

        if (oxygenAmount <= closeToEmptyOxygenAmount) colour(closeToEmptyOxygenColor, closeToEmptyOxygenTextColor);
        fill();
        var amount = oxygenAmount == 0 ? "0" : oxygenAmount.ToString("##.0", Texts.Culture);
        if (oxygenAmountText) oxygenAmountText.Content = amount;
        if (onPanel && firstPersonOxygenAmountText) firstPersonOxygenAmountText.Content = amount;
    }

    /// <summary>Never more than the most there is, and as the gauge shows it.</summary>
    public void updateOxygenState()
    {
        auxOxygenAmount = oxygenAmount = MathF.Min(oxygenAmount, originalOxygenAmount);
        fill();
        if (oxygenAmountText) oxygenAmountText.Content = Texts.Of(MathF.Round(oxygenAmount));
        if (oxygenAmount > closeToEmptyOxygenAmount) colour(regularOxygenColor, regularOxygenTextColor);
    }

    void fill()
    {
        if (oxygenSlider) oxygenSlider.FillAmount = originalOxygenAmount > 0 ? oxygenAmount / originalOxygenAmount : 0;
    }

    void colour(Color gauge, Color text)
    {
        if (oxygenSlider) oxygenSlider.Color = gauge;
        if (oxygenAmountText) oxygenAmountText.Color = text;
    }
}
