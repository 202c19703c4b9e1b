namespace Zelmar;

/// <summary>Hands a character over between the player and the AI.</summary>
public class switchCompanionSystem : Component
{
    public void activateEventToSetCharacterAsPlayer() => NotBuilt.Yet();
    public void activateEventToSetCharacterAsAI() => NotBuilt.Yet();
}
