/*
 * Passes an enter or exit call, if its switch is on, to one shared method, which finds the
 * character's playerActionSystem, checks the facing angle and then starts or stops the action by
 * name.
 */
namespace Zelmar;

/// <summary>Starts or stops a custom action of whoever enters or leaves a zone.</summary>
public class customActionSystemTrigger : Component
{
    public bool activateActionOnEnter;
    public bool activateActionOnExit;
    public string actionToActivateName = "";
    /// <summary>Stops the action instead.</summary>
    public bool stopActionActive;

    public bool useMinAngleToActivateAction;
    public float minAngleToActivateAction;
    public bool checkOppositeAngle;
    /// <summary>The way to face; this object's when empty.</summary>
    public Transform actionSystemDirectionTransform;

    public bool setCustomActionSystemTransform;
    public Transform customActionSystemTransform;

    public void setPlayerOnEnter(SceneObject newPlayer)
    {
        if (activateActionOnEnter) activateCustomAction(newPlayer);
    }

    public void setPlayerOnExit(SceneObject newPlayer)
    {
        if (activateActionOnExit) activateCustomAction(newPlayer);
    }

    public void activateCustomAction(SceneObject newPlayer)
    {
        var actions = playerActionSystem.of(newPlayer);
        // The angle condition holds for stopping an action as well as for starting one.
        if (!actions || !checkActionCondition(newPlayer.Transform)) return;

        if (stopActionActive)
        {
            actions.stopCustomAction(actionToActivateName);
            return;
        }
        // Handed over under the same name before the action is started.
        if (setCustomActionSystemTransform) actions.setCustomActionTransform(actionToActivateName, customActionSystemTransform);
        actions.activateCustomAction(actionToActivateName);
    }

    public bool checkActionCondition(Transform playerTransform)
    {
        if (!useMinAngleToActivateAction) return true;
        if (!actionSystemDirectionTransform) actionSystemDirectionTransform = Transform;
        // With a limit of 30, a character turned 20 away passes. One turned 170 away passes only
        // with checkOppositeAngle, since 170 - 180 leaves -10, which is within 30.
        return actionSystem.faces(playerTransform, actionSystemDirectionTransform, minAngleToActivateAction, checkOppositeAngle, out _);
    }
}
