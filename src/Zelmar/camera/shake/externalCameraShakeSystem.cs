/*
 * Sends a named shake to the head bob of one set player, or of the characters found in a sphere
 * around this object. The public calls pick a shake name and perhaps a pair of events, shake()
 * chooses the targets, and signal() works out the strength and hands everything to headBob. An
 * events pair left at default has a null start, which signal() reads as no events.
 */
namespace Zelmar;

/// <summary>On something that shakes the cameras of those around it, or of one player.</summary>
public class externalCameraShakeSystem : Component
{
    public string externalShakeName = "";
    /// <summary>Full in the middle, nothing at the edge.</summary>
    public bool shakeUsingDistance;
    /// <summary>The radius.</summary>
    public float minDistanceToShake;
    public LayerMask layer;

    /// <summary>Shakes only the camera of this player, instead of searching for those nearby.</summary>
    public bool setPlayerManually;
    public SceneObject currentPlayer;

    public bool useShakeEvent;
    public EventList eventAtStart = new();
    public EventList eventAtEnd = new();
    public List<shakeTriggeredByActionInfo> shakeTriggeredByActionList = new();

    public class shakeTriggeredByActionInfo
    {
        public string actionName = "";
        public string shakeName = "";
        public bool useShakeEvent;
        public EventList eventAtStart = new();
        public EventList eventAtEnd = new();
    }

    public string mainManagerName = "External Shake List Manager";
    public externalShakeListManager externalShakeManager;
    /// <summary>The shakes that the scene knows.</summary>
    public string[] nameList = [];

    headBob headBobManager;

    public void setCameraShake() => shake(externalShakeName, useShakeEvent ? (eventAtStart, eventAtEnd) : default);
    public void setCameraShakeByName(string shakeName) => shake(shakeName, events: default);
    public void setExternalShakeSignal(SceneObject objectToCall, string shakeName) => signal(objectToCall, shakeName, events: default);

    public void setCameraShakeByAction(string actionName)
    {
        if (shakeTriggeredByActionList.Find(listed => listed.actionName == actionName) is not { } entry) return;
        // Turns on the single-player path, so this shake goes to currentPlayer and the sphere is
        // not searched.
        setPlayerManually = true;
        shake(entry.shakeName, entry.useShakeEvent ? (entry.eventAtStart, entry.eventAtEnd) : default);
    }

    public void setCurrentPlayer(SceneObject player)
    {
        currentPlayer = player;
        if (!headBobManager) headBobManager = headOf(player);
    }

    static headBob headOf(SceneObject character) =>
        character && character.GetComponent<playerComponentsManager>() is var hub && hub ? hub.getHeadBob() : null;

    void shake(string shakeName, (EventList start, EventList end) events)
    {
        if (setPlayerManually)
        {
            setCurrentPlayer(currentPlayer);
            signal(currentPlayer, shakeName, events);
            return;
        }
        foreach (var collider in Physics.OverlapSphere(Transform.Position, minDistanceToShake, layer, hitTriggers: false))
            signal(collider.SceneObject, shakeName, events);
    }

    void signal(SceneObject target, string shakeName, (EventList start, EventList end) events)
    {
        var head = setPlayerManually ? headBobManager : headOf(target);
        // Colliders without a playerComponentsManager end here, so the layer may hold things that
        // are no characters.
        if (!target || !head) return;
        var distance = shakeUsingDistance ? Vector3.Distance(target.Transform.Position, Transform.Position) : 0;
        // The sphere catches colliders that only reach into it, so a target's own position can lie
        // beyond the radius; without this the strength would go below zero.
        if (distance > minDistanceToShake) return;

        // A radius of 10 and a distance of 2.5 give 0.75. With shakeUsingDistance off the distance
        // is 0, which gives full strength.
        var distancePercentage = 1 - Maths.Divide(distance, minDistanceToShake);
        // The events go in before the shake, because headBob fires the start event while it
        // starts; the other branch clears a flag that an earlier source may have left on.
        if (events.start != null) head.setCurrentExternalCameraShakeSystemEvents(events.start, events.end);
        else head.disableUseShakeEventState();
        head.setExternalShakeStateByName(shakeName, distancePercentage);
    }

    public void getExternalShakeList()
    {
        if (!externalShakeManager) externalShakeManager = hudParts.findManager<externalShakeListManager>(mainManagerName);
        // A snapshot of the names at this call; without a manager the old content stays.
        if (externalShakeManager) nameList = [.. externalShakeManager.externalShakeInfoList.Select(static entry => entry.name)];
    }
}
