/*
 * Assembles the character that the animation tests act on and offers helpers to place marks and
 * make actions. The constructor lays a floor and wires the hub, the action player and the IK
 * component to the body in the callback it gives to Walker; the optional equip step comes last, so
 * it can rely on that wiring. Learn then adds actions to the finished actor.
 */
using Zelmar.Tests.Fixtures;

namespace Zelmar.Tests.animation;

/// <summary>A walker on a floor, with a hub, an action player and the IK pass.</summary>
sealed class Actor
{
    public readonly Walker Walker;
    public playerActionSystem Actions;
    public IKSystem IK;

    public Actor(Vector3 feet = default, Action<Actor, playerController> equip = null)
    {
        Course.Floor();
        // The body is passed in as a parameter because Walker, and with it Body and Object, stays
        // unset until the Walker constructor has returned.
        Walker = new(feet, body =>
        {
            var hub = body.SceneObject.AddComponent<playerComponentsManager>();
            hub.mainPlayerController = body;
            Actions = hub.mainPlayerActionSystem = body.mainPlayerActionSystem = body.SceneObject.AddComponent<playerActionSystem>();
            Actions.playerTransform = body.Transform;
            Actions.mainAnimator = body.animator;
            Actions.mainPlayerController = body;
            // Learn files its actions under this category name, so the two must match.
            Actions.customActionStateCategoryInfoList.Add(new() { Name = "Others" });
            IK = body.SceneObject.AddComponent<IKSystem>();
            IK.playerControllerManager = body;
            IK.IKSpeed = 6;
            equip?.Invoke(this, body);
        });
    }

    public playerController Body => Walker.Controller;
    public SceneObject Object => Body.SceneObject;

    public Transform Bone(HumanBone bone) => Body.animator.GetBone(bone);

    /// <summary>
    /// Place and yaw are relative to the parent; without one they are world values.
    /// </summary>
    public static Transform Mark(Vector3 place, Transform parent = null, float yaw = 0)
    {
        var mark = new SceneObject("mark", parent).Transform;
        mark.SetLocalPositionAndRotation(place, Quaternion.Euler(0, yaw, 0));
        return mark;
    }

    /// <summary>One step of half a second, which waits for the button.</summary>
    public static actionSystem Action(string name)
    {
        var action = new SceneObject(name).AddComponent<actionSystem>();
        var step = action.addNewAction();
        step.Name = name;
        step.animationDuration = 0.5f;
        step.resumePlayerAfterAction = step.removeActionOnEnd = step.ignoreAnimationTransitionCheck = step.actionUsesMovement = true;
        return action;
    }

    /// <summary>
    /// The entry is added without refreshing the active list and the list is then updated once,
    /// before the lookup. What comes back is the stored entry, so tests can change its settings
    /// before starting it.
    /// </summary>
    public playerActionSystem.customActionStateInfo Learn(string name)
    {
        Actions.addNewActionFromEditor(Action(name), "Others", name, updateActionListActive: false, "Others");
        Actions.updateActionList(updatingListIngame: true);
        return Actions.findCustomAction(name);
    }
}
