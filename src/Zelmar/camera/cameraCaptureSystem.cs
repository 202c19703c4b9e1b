namespace Zelmar;

public partial class cameraCaptureSystem : Component
{
}
