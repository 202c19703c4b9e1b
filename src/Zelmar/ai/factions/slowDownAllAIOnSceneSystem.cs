/*
 * Pauses or resumes the scene's AI through ZLM_Utils, either the whole of it or the enemies of
 * playerFactionName, and remembers in slowDownActive which state applies.
 */
namespace Zelmar;

/// <summary>Makes all AI characters of the scene stand still, or only the player's enemies.</summary>
public class slowDownAllAIOnSceneSystem : Component
{
    public bool slowDownEnabled = true;
    public bool slowDownOnlyEnemies;
    public string playerFactionName = "Player";
    public int pauseCharacterPriority = 1;
    public EventList eventOnStart = new();
    public EventList eventOnEnd = new();

    public bool slowDownActive;

    public void toggleSlowDownState() => setSlowDownState(!slowDownActive);

    public void setSlowDownState(bool state)
    {
        // Asking for the present state again does nothing, so the events and the pause run once
        // per change.
        if (!slowDownEnabled || slowDownActive == state) return;
        slowDownActive = state;
        (state ? eventOnStart : eventOnEnd).Invoke();
        if (slowDownOnlyEnemies) ZLM_Utils.pauseOrResumeEnemyAIOnScene(state, playerFactionName, pauseCharacterPriority);
        else ZLM_Utils.pauseOrResumeAIOnScene(state, pauseCharacterPriority);
    }
}
