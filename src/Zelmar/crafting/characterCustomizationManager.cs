namespace Zelmar;

/// <summary>The pieces that a character's body is dressed in.</summary>
public partial class characterCustomizationManager : Component
{
}
