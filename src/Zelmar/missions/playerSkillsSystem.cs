namespace Zelmar;

public partial class playerSkillsSystem : Component
{
    /// <summary>Without paying for it.</summary>
    public void getSkillByName(string skillName) => NotBuilt.Yet();
}
