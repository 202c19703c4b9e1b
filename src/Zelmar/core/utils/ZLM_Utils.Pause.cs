/*
 * Stops and restarts characters, singly or by group. The AI methods pick characters by usedByAI
 * and send them through pauseOrResumeCharacter, which weighs priorities and also handles turning
 * and navigation. pauseOrResumeAllCharactersScene calls stopOrMove directly, so it leaves the
 * stored priority, turning and navigation untouched.
 */
namespace Zelmar;

public static partial class ZLM_Utils
{
    /// <summary>
    /// Stops a character, or lets it go on. While it stands still under a higher priority, neither call changes anything.
    /// </summary>
    public static void pauseOrResumeCharacter(bool state, playerController currentPlayerController, int pauseCharacterPriority)
    {
        // An equal priority gets through: a character held at 5 ignores calls with 3 but obeys
        // those with 5 or more.
        if (!currentPlayerController || currentPlayerController.pauseCharacterPriority > pauseCharacterPriority) return;
        // Resuming stores 0, so the next pause with a priority of 0 or more is accepted.
        currentPlayerController.pauseCharacterPriority = state ? pauseCharacterPriority : 0;
        currentPlayerController.turningHold.Hold(typeof(ZLM_Utils), true, state);
        stopOrMove(currentPlayerController, state);

        var hub = on<playerComponentsManager>(currentPlayerController.SceneObject);
        var navigation = currentPlayerController.GetComponentInChildren<AINavMesh>();
        if (!hub || !navigation) return;
        navigation.pauseAI(state);
        // Comes after pauseAI(false), so detection is forced only once the navigation has been
        // told to go on.
        if (!state && hub.mainFindObjectivesSystem) hub.mainFindObjectivesSystem.forceFovTriggerToDetectAnythingAround();
    }

    static void stopOrMove(playerController character, bool stop)
    {
        // Stop and go use the same key, so that the release matches the hold made here.
        character.bodyPace.Hold(typeof(ZLM_Utils), 0, stop);
        character.ignoreCameraDirectionOnStrafeMovement = stop;
    }

    public static void pauseOrResumeAIOnScene(bool state, int pauseCharacterPriority)
    {
        foreach (var character in charactersOfAI()) pauseOrResumeCharacter(state, character, pauseCharacterPriority);
    }

    /// <summary>Only those to whom this faction is an enemy.</summary>
    public static void pauseOrResumeEnemyAIOnScene(bool state, string playerFactionName, int pauseCharacterPriority)
    {
        foreach (var character in charactersOfAI())
        {
            var faction = part(character.SceneObject, static hub => hub.mainCharacterFactionManager);
            if (faction && faction.isCharacterEnemy(playerFactionName)) pauseOrResumeCharacter(state, character, pauseCharacterPriority);
        }
    }

    /// <summary>Players too, and whatever the priorities.</summary>
    public static void pauseOrResumeAllCharactersScene(bool state)
    {
        foreach (var character in SceneObject.FindComponents<playerController>()) stopOrMove(character, state);
    }

    static IEnumerable<playerController> charactersOfAI() =>
        SceneObject.FindComponents<playerController>().Where(static character => character.usedByAI);
}
