namespace Zelmar;

/// <summary>A button or a lever.</summary>
public partial class simpleSwitch : Component
{
}
