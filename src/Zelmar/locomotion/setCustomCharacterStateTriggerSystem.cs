/*
 * Passes a character on to the manager of its other bodies, found through its components hub, and
 * does nothing if either is missing.
 */
namespace Zelmar;

/// <summary>Turns whoever is sent here into one of its other bodies, or back.</summary>
public class setCustomCharacterStateTriggerSystem : Component
{
    public bool triggerEnabled = true;
    public bool setRegularCharacter;
    public string customCharacterNameToConfigure = "";

    public void checkCustomCharacterToActivate(SceneObject newCharacterGameObject)
    {
        if (!triggerEnabled || !newCharacterGameObject) return;
        var hub = newCharacterGameObject.GetComponent<playerComponentsManager>();
        var bodies = hub ? hub.mainCustomCharacterControllerManager : null;
        if (!bodies) return;
        // The name is used only on the way in; the way back is taken just when another body is
        // active.
        if (!setRegularCharacter) bodies.setCustomCharacterControllerState(customCharacterNameToConfigure);
        else if (bodies.customCharacterControllerActive) bodies.disableCustomCharacterControllerState();
    }
}
