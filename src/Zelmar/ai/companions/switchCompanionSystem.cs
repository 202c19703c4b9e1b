/*
 * Passes the player's request for the next character on to the playerCharactersManager, which it
 * looks up in the scene if none is assigned. Two event lists tell listeners that a character goes
 * to the AI or to the player; other code has to raise them, as switching doesn't do so here.
 */
namespace Zelmar;

/// <summary>Hands a character over between the player and the AI.</summary>
public class switchCompanionSystem : Component
{
    public bool switchCompanionEnabled = true;
    public EventList eventToSetCharacterAsAI = new();
    public EventList eventToSetCharacterAsPlayer = new();

    public playerController playerControllerManager;
    public playerCharactersManager mainPlayerCharactersManager;
    public friendListManager mainfriendListManager;

    public void activateEventToSetCharacterAsAI() => eventToSetCharacterAsAI.Invoke();
    public void activateEventToSetCharacterAsPlayer() => eventToSetCharacterAsPlayer.Invoke();

    public void inputSwitchToNextCharacter()
    {
        var player = playerControllerManager;
        // A device in use refuses the switch unless the player is driving it, since && binds
        // before ||.
        if (!switchCompanionEnabled || player.playerMenuActive || player.usingDevice && !player.driving || player.gamePaused) return;
        if (!mainPlayerCharactersManager) mainPlayerCharactersManager = SceneObject.FindComponent<playerCharactersManager>();
        if (mainPlayerCharactersManager) mainPlayerCharactersManager.inputSetNextCharacterToControl();
    }
}
