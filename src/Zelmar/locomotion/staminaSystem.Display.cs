/*
 * Shows the stamina amount on a round gauge or a bar, with an optional number, and hides it when
 * it is no longer needed. The other half of the class calls in: prepareDisplay at the start,
 * showUse on each draw, updateStaminaState while the amount grows and updateHiding on each physics
 * step. staminaSliderHidden links them, since showUse clears it and updateHiding sets it once the
 * gauge is gone.
 */
namespace Zelmar;

/// <summary>The gauge: there while breath is spent or comes back, and gone when it is full.</summary>
public partial class staminaSystem
{
    public bool UIElementsAssigned = true;
    /// <summary>A round gauge, or else a bar.</summary>
    public bool useSliderCircle = true;
    public Image circleStaminaSlider;
    public Slider regularStaminaSlider;
    public Text staminaAmountText;
    public SceneObject staminaPanel;
    public CanvasGroup staminaCanvasGroup;

    public Color regularStaminaColor = Color.White;
    public Color closeToEmptyStaminaColor = Color.White;
    public float closeToEmptyStaminaAmount;

    public bool staminaObjectAlwaysActive;
    public bool hideStaminaUIAfterDelayIfNoAutoRefillEnabled;
    public float timeToDisableStaminaObject;
    /// <summary>Fades out, in that many seconds.</summary>
    public bool useFade;
    public float fadeSpeed;
    public float enabledAlphaValue = 1;

    bool staminaSliderHidden = true;

    void prepareDisplay()
    {
        if (!UIElementsAssigned) return;
        if (staminaPanel) staminaPanel.SetActive(staminaObjectAlwaysActive);
        // Both colours get the same opacity, so a change between them does not make the gauge jump
        // in strength.
        regularStaminaColor.A = closeToEmptyStaminaColor.A = enabledAlphaValue;
        // The maximum goes in before the value, and it reads originalStaminaAmount, which OnStart
        // must have set by now.
        showMaximum();
        if (!useSliderCircle && regularStaminaSlider) regularStaminaSlider.Value = staminaAmount;
    }

    void showMaximum()
    {
        if (UIElementsAssigned && !useSliderCircle && regularStaminaSlider) regularStaminaSlider.MaxValue = originalStaminaAmount;
    }

    void showUse()
    {
        if (UIElementsAssigned && staminaPanel && !staminaPanel.ActiveSelf) staminaPanel.SetActive(true);
        if (useFade) setStaminaSliderAlphaValue(enabledAlphaValue);
        staminaSliderHidden = false;
        showAmount();
        // The warning colour comes on at the threshold itself and goes off only above it: with 20,
        // an amount of 20 turns it on and a refill has to pass 20 to turn it off.
        if (staminaAmount <= closeToEmptyStaminaAmount) colour(closeToEmptyStaminaColor);
    }

    /// <summary>Never more than the most there is, and as the gauge shows it.</summary>
    public void updateStaminaState()
    {
        if (!useStaminaEnabled) return;
        // This also drops whatever addAuxStaminaAmount had set aside, because both amounts are
        // made equal again.
        auxStaminaAmount = staminaAmount = MathF.Min(staminaAmount, originalStaminaAmount);
        showAmount();
        if (staminaAmount > closeToEmptyStaminaAmount) colour(regularStaminaColor);
    }

    void showAmount()
    {
        if (!UIElementsAssigned) return;
        if (!useSliderCircle)
        {
            if (regularStaminaSlider) regularStaminaSlider.Value = staminaAmount;
        }
        else if (circleStaminaSlider)
        {
            // 75 of 100 fills the circle to 0.75; a maximum of zero shows an empty circle instead
            // of dividing by it.
            circleStaminaSlider.FillAmount = originalStaminaAmount > 0 ? staminaAmount / originalStaminaAmount : 0;
        }
        if (staminaAmountText) staminaAmountText.Content = Texts.Of(MathF.Round(staminaAmount));
    }

    void colour(Color color)
    {
        if (UIElementsAssigned && useSliderCircle && circleStaminaSlider) circleStaminaSlider.Color = color;
    }

    public void setStaminaSliderAlphaValue(float value)
    {
        if (UIElementsAssigned && staminaCanvasGroup) staminaCanvasGroup.Opacity = value;
    }

    void updateHiding()
    {
        if (staminaObjectAlwaysActive || refillingStamina || !UIElementsAssigned || staminaSliderHidden) return;
        // A gauge that is not full stays, unless nothing refills it by itself and hiding in that
        // case was asked for.
        if (!staminaRefilled && (autoRefillStaminaEnabled || !hideStaminaUIAfterDelayIfNoAutoRefillEnabled)) return;

        if (useFade && staminaCanvasGroup)
        {
            // fadeSpeed is the time from full opacity to none: with 2, a gauge at 0.5 is gone
            // after one second. The lower bound keeps a fadeSpeed of zero from dividing by zero.
            // The fade does not wait for timeToDisableStaminaObject and leaves the panel active.
            staminaCanvasGroup.Opacity -= Time.Delta / MathF.Max(fadeSpeed, 1e-3f);
            staminaSliderHidden = staminaCanvasGroup.Opacity <= 0;
        }
        else if (Time.Now - lastTimeStaminaRefilled > timeToDisableStaminaObject)
        {
            if (staminaPanel) staminaPanel.SetActive(false);
            staminaSliderHidden = true;
        }
    }
}
