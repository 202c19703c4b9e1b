namespace Zelmar;

public static partial class ZLM_Utils
{
    /// <summary>
    /// Stops a character, or lets it go on. While it stands still under a higher priority, neither call changes anything.
    /// </summary>
    public static void pauseOrResumeCharacter(bool state, playerController currentPlayerController, int pauseCharacterPriority) => NotBuilt.Yet();

    public static void pauseOrResumeAIOnScene(bool state, int pauseCharacterPriority) => NotBuilt.Yet();

    /// <summary>Only those to whom this faction is an enemy.</summary>
    public static void pauseOrResumeEnemyAIOnScene(bool state, string playerFactionName, int pauseCharacterPriority) => NotBuilt.Yet();

    /// <summary>Players too, and whatever the priorities.</summary>
    public static void pauseOrResumeAllCharactersScene(bool state) => NotBuilt.Yet();
}
