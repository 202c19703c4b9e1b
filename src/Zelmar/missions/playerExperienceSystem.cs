namespace Zelmar;

public partial class playerExperienceSystem : Component
{
}
