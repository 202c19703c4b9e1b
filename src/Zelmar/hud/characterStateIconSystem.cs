namespace Zelmar;

/// <summary>A sign above a character's head: alarmed, asleep, stunned.</summary>
public class characterStateIconSystem : Component
{
    public void setCharacterStateIcon(string stateName) => NotBuilt.Yet();
    public void disableCharacterStateIcon() => NotBuilt.Yet();
    public void checkCharacterStateIconForViewChange() => NotBuilt.Yet();
}
