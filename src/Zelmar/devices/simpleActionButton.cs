namespace Zelmar;

/// <summary>Passes its use on as a named message.</summary>
public partial class simpleActionButton : Component
{
}
