namespace Zelmar;

/// <summary>The parts of the bars above an AI character's head.</summary>
public class AIHealtSliderInfo : Component
{
    public Slider healthSlider;
    public Text nameText;
    public Image sliderBackground;
    public Slider shieldSlider;
    public Image circleHealthSlider;
}
