namespace Zelmar;

/// <summary>Shows a player's movement axis as text, to look for faults.</summary>
public class showPlayerInputValues : Component
{
    public Text inputText;
    public playerInputManager playerInput;

    protected override void OnFrame()
    {
        if (!playerInput || !inputText) return;
        var axis = playerInput.getPlayerMovementAxis();
        inputText.Content = string.Create(System.Globalization.CultureInfo.InvariantCulture, $"({axis.X:0.00}, {axis.Y:0.00})");
    }
}
