namespace Zelmar;

/// <summary>Draws an outline around an object that a character has found.</summary>
public partial class outlineObjectSystem : Component
{
    public void setOutlineState(bool state, Shader shaderToApply, float outlineWidth, Color outlineColor, playerController newPlayer) =>
        NotBuilt.Yet();
    public void disableOutlineAndRemoveUsers() => NotBuilt.Yet();
}
