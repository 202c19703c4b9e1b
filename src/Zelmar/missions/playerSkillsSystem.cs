namespace Zelmar;

public partial class playerSkillsSystem : Component
{
}
