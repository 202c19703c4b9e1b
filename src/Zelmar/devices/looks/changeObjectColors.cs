namespace Zelmar;

/// <summary>Blends materials to new colours within three seconds.</summary>
public class changeObjectColors : Component
{
    const float duration = 3;

    public bool changeColors;
    public List<Material> materials = new();
    /// <summary>The colours that they come to, one for each.</summary>
    public List<Color> originalColor = new();
    public float timer;

    public void setCurrentColors(List<Material> newMaterials, List<Color> newColors)
    {
        materials = newMaterials;
        originalColor = newColors;
        timer = 0;
        changeColors = true;
    }

    protected override void OnFrame()
    {
        if (!changeColors) return;
        timer += Time.Delta;
        for (var k = 0; k < materials.Count; k++) materials[k].Color = Color.Lerp(materials[k].Color, originalColor[k], timer / duration);
    }
}
