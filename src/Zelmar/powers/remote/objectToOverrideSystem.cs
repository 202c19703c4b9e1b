namespace Zelmar;

/// <summary>Marks a thing that a player may control from a distance.</summary>
public class objectToOverrideSystem : Component
{
    public bool canBeOverriden = true;
    /// <summary>What receives the control, if not this object.</summary>
    public SceneObject objectToOverride;

    public bool useRemoteEventsOnObjectOnStart;
    public List<string> remoteEventNameListOnObjectOnStart = new();
    public bool useRemoteEventsOnObjectOnEnd;
    public List<string> remoteEventNameListOnObjectOnEnd = new();
    public bool useRemoteEventsOnPlayerOnStart;
    public List<string> remoteEventNameListOnPlayerOnStart = new();
    public bool useRemoteEventsOnPlayerOnEnd;
    public List<string> remoteEventNameListOnPlayerOnEnd = new();

    public SceneObject currentPlayer;

    public bool canBeOverridenActive() => canBeOverriden;
    public SceneObject getObjectToOverride() => objectToOverride ? objectToOverride : objectToOverride = SceneObject;
    public void setCurrentPlayer(SceneObject newPlayer) => currentPlayer = newPlayer;

    /// <summary>The object's events first, then the player's.</summary>
    internal void callRemoteEvents(bool starting, remoteEventSystem player)
    {
        if (starting ? useRemoteEventsOnObjectOnStart : useRemoteEventsOnObjectOnEnd)
            ZLM_Utils.activateRemoteEvents(starting ? remoteEventNameListOnObjectOnStart : remoteEventNameListOnObjectOnEnd,
                getObjectToOverride());
        if (player && (starting ? useRemoteEventsOnPlayerOnStart : useRemoteEventsOnPlayerOnEnd))
            (starting ? remoteEventNameListOnPlayerOnStart : remoteEventNameListOnPlayerOnEnd).ForEach(player.callRemoteEvent);
    }

    /// <summary>For a mount whose rider steers it: the stop input cannot end what begins here.</summary>
    public void setOverrideControlExternally(bool state)
    {
        var hub = currentPlayer ? currentPlayer.GetComponent<playerComponentsManager>() : null;
        var control = hub ? hub.getOverrideElementControlSystem() : null;
        if (!control) return;

        if (!state) control.stopOverride();
        else if (!control.usingOverride && !takeControl(control)) return;
        control.setInputStopOverrideControlPausedState(state);
    }

    bool takeControl(overrideElementControlSystem control)
    {
        var entersMounts = control.isCheckForExternalObjectsToDriveOrRideEnabled();
        control.setCheckForExternalObjectsToDriveOrRideEnabledState(false);
        var taken = control.overrideElementControl(getObjectToOverride());
        control.setCheckForExternalObjectsToDriveOrRideEnabledState(entersMounts);
        return taken;
    }
}
