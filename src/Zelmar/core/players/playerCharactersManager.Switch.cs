namespace Zelmar;

public partial class playerCharactersManager
{
    /// <summary>Hands control to this character; the others go on as its companions.</summary>
    public void setAsCurrentCharacterToControlByName(string playerName) => NotBuilt.Yet();
    public void setAsCurrentCharacterToControlByPlayerGameObject(SceneObject playerGameObject) => NotBuilt.Yet();
    public void setAsCurrentCharacterToControlByPlayerTransform(Transform playerTransform) => NotBuilt.Yet();
    public void setNextCharacterToControl() => NotBuilt.Yet();
    public void inputSetNextCharacterToControl() => NotBuilt.Yet();

    /// <summary>Puts this character where the current one stands, and the current one away.</summary>
    public void setAsCurrentPlayerActive(string playerName) => NotBuilt.Yet();
}
