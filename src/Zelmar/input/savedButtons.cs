namespace Zelmar;

/// <summary>Where the player has put the buttons on the screen, in pixels, as the layout file holds it.</summary>
public class savedButtons
{
    public List<float> saveButtonsPosX = new();
    public List<float> saveButtonsPosY = new();
}
