namespace Zelmar;

/// <summary>Marks an object or a body part that a blade can cut.</summary>
public class surfaceToSlice : Component
{
    public bool objectIsCharacter;

    public void setMainSimpleSliceSystem(SceneObject newObject) => NotBuilt.Yet();
}
