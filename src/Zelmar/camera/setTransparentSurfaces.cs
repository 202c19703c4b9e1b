namespace Zelmar;

public partial class setTransparentSurfaces : Component
{
}
