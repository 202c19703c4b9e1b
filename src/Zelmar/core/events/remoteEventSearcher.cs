namespace Zelmar;

/// <summary>Calls remote events on everything around it.</summary>
public class remoteEventSearcher : Component
{
    public bool remoteEventsEnabled = true;
    /// <summary>Where it searches; its own place when there is none.</summary>
    public Transform mainTransformCenter;
    public List<remoteEventSearcherInfo> remoteEventSearcherInfoList = new();

    /// <summary>The search last chosen.</summary>
    public int currentRemoteEventSearcherInfoIndex;
    public remoteEventSearcherInfo currentEventInfo;

    /// <summary>Of several searches with this name the last one counts. An unknown name finds nothing.</summary>
    public void activateRemoteEventSearcher(string remoteEventSearcherName)
    {
        if (!remoteEventsEnabled) return;
        var index = remoteEventSearcherInfoList.FindLastIndex(info => info.Name == remoteEventSearcherName);
        if (index < 0) return;
        currentRemoteEventSearcherInfoIndex = index;
        var search = currentEventInfo = remoteEventSearcherInfoList[index];
        if (!search.remoteEventEnabled) return;

        if (!mainTransformCenter) mainTransformCenter = Transform;
        foreach (var collider in Physics.OverlapSphere(mainTransformCenter.Position, search.radiusToSearch, search.radiusLayer))
        {
            if (!collider || search.ignores(collider.SceneObject)) continue; // an earlier call may have destroyed it
            var events = collider.GetComponent<remoteEventSystem>();
            if (events) send(search, events);
        }
    }

    static void send(remoteEventSearcherInfo search, remoteEventSystem events)
    {
        if (!search.useRemoveEventInfoList)
        {
            search.sendTo(events, search.remoteEventToCall);
            return;
        }
        foreach (var info in search.mainRemoveEventInfoList)
            info.sendTo(events, search.useSameRemoteEventToCall ? search.remoteEventToCall : info.remoteEventToCall);
    }

    /// <summary>Whom to call, and what.</summary>
    public class remoteEventSearcherInfo : remoteEventValue
    {
        public string Name;
        public bool remoteEventEnabled = true;
        public string remoteEventToCall;

        /// <summary>Several calls in place of one, under the same event name or each under its own.</summary>
        public bool useRemoveEventInfoList;
        public bool useSameRemoteEventToCall = true;
        public List<remoteEventActivator.removeEventInfo> mainRemoveEventInfoList = new();

        public float radiusToSearch;
        public LayerMask radiusLayer;
        public bool ignoreCharacters;
        public List<string> tagsToIgnore = new();
        public List<SceneObject> characterObjectToIgnoreList = new();

        internal bool ignores(SceneObject thing) =>
            ignoreCharacters && (tagsToIgnore.Contains(thing.Tag) || characterObjectToIgnoreList.Contains(thing));
    }
}
