namespace Zelmar;

/// <summary>Two colours for a button's image, set by events.</summary>
public class touchButtonColorChangeSystem : Component
{
    public Image mainImage;
    public Color regularColor;
    public Color pressedColor;

    public void setRegularColor() => setColor(regularColor);
    public void setPressedColor() => setColor(pressedColor);

    void setColor(Color color)
    {
        if (mainImage) mainImage.Color = color;
    }
}
