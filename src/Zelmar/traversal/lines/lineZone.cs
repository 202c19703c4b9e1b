namespace Zelmar;

/// <summary>The space around a rope, a beam or a rail: who enters it gets on, and who leaves it gets off.</summary>
public abstract class lineZone : traversalZone
{
    public bool checkOnTriggerEnter = true;
    public bool checkOnTriggerExit = true;

    /// <summary>Called by name on the character.</summary>
    public bool useRemoteEvents;
    public bool useRemoteEventOnStart;
    public List<string> remoteEventNameListOnStart = new();
    public bool useRemoteEventOnEnd;
    public List<string> remoteEventNameListOnEnd = new();

    protected override bool reactsTo(bool isEnter) => isEnter ? checkOnTriggerEnter : checkOnTriggerExit;

    public void checkRemoteEvents(bool state, SceneObject objectToCheck)
    {
        if (!useRemoteEvents || !(state ? useRemoteEventOnStart : useRemoteEventOnEnd)) return;
        var events = objectToCheck.GetComponent<remoteEventSystem>();
        if (!events) return;
        foreach (var name in state ? remoteEventNameListOnStart : remoteEventNameListOnEnd) events.callRemoteEvent(name);
    }
}
