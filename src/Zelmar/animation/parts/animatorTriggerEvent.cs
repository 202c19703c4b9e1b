namespace Zelmar;

/// <summary>Tells the animated object, by a message or a named event, that a state has been entered.</summary>
public class animatorTriggerEvent
{
    public bool eventEnabled = true;
    public string eventMessage = "";
    public bool useMessageParameter = true;
    public string eventMessageParameter = "";
    public bool useRemoteAnimatorTriggerEventSystem;
    public string RemoteAnimatorTriggerEventName = "";

    public void attachTo(AnimatorState state) => state.Entered += entered;

    void entered(Animator animator)
    {
        if (!eventEnabled) return;
        if (!useRemoteAnimatorTriggerEventSystem)
        {
            animator.SceneObject.SendMessage(eventMessage, useMessageParameter ? eventMessageParameter : null);
            return;
        }
        var events = animator.GetComponent<remoteAnimatorEventTriggerSystem>();
        if (events) events.callRemoteEvent(RemoteAnimatorTriggerEventName);
    }
}

/// <summary>Sends the animated object one message when a state is entered, and another when it is left.</summary>
public class animatorTriggerEnterExitEvent
{
    public bool eventEnabled = true;
    public string enterEventMessage = "";
    public string enterEventMessageParameter = "";
    public string exitEventMessage = "";
    public string exitEventMessageParameter = "";

    public void attachTo(AnimatorState state)
    {
        state.Entered += animator => send(animator, enterEventMessage, enterEventMessageParameter);
        state.Left += animator => send(animator, exitEventMessage, exitEventMessageParameter);
    }

    void send(Animator animator, string message, string parameter)
    {
        if (eventEnabled) animator.SceneObject.SendMessage(message, parameter);
    }
}
