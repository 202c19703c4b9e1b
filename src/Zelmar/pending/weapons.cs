namespace Zelmar;

public partial class playerScreenObjectivesSystem
{
    public bool objectAlreadyOnList(SceneObject objectToCheck) => NotBuilt.Yet(false);
}
