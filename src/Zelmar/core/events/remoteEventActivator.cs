/*
 * Sends one or several named calls to the remoteEventSystem of a target object. The target is
 * settled first, from setObjectToCall or from objectToAssign, and callEvent then sends either the
 * activator's own value or each entry of its list. Both ways end in sendTo, which chooses the
 * matching call on the receiver.
 */
namespace Zelmar;

/// <summary>Calls remote events on one object: a given one, or the player.</summary>
public class remoteEventActivator : Component
{
    public string remoteEventToCall;

    // ---- what it passes on: the first kind that is set

    public bool useAmount;
    public float amountValue;
    public bool useBool;
    public bool boolValue;
    public bool useGameObject;
    public SceneObject gameObjectToUse;
    public bool useTransform;
    public Transform transformToUse;

    // ---- several calls at once

    public bool useRemoveEventInfoList;
    /// <summary>Every call of the list uses <see cref="remoteEventToCall"/>.</summary>
    public bool useSameRemoteEvenToCall = true;
    public List<removeEventInfo> removeEventInfoList = new();
    public removeEventInfo currentEventInfo;

    // ---- on whom

    public bool assignObjectManually;
    public SceneObject objectToAssign;
    public bool searchPlayerOnSceneIfNotAssigned;
    public SceneObject currentObjectToCall;

    /// <summary>
    /// With assignObjectManually set, callEvent replaces the object given here by objectToAssign.
    /// </summary>
    public void callRemoteEvent(SceneObject objectToCall)
    {
        setObjectToCall(objectToCall);
        callEvent();
    }

    public void setObjectToCall(SceneObject objectToCall) => currentObjectToCall = objectToCall;

    public void findPlayerOnScene()
    {
        // The result is kept in objectToAssign, so later calls reuse it and search again only once
        // it is gone.
        if (searchPlayerOnSceneIfNotAssigned) objectToAssign = ZLM_Utils.findMainPlayerOnScene();
    }

    public void callEvent()
    {
        if (assignObjectManually)
        {
            if (!objectToAssign) findPlayerOnScene();
            if (!objectToAssign)
            {
                Log.Warning("WARNING: no object has been assigned manually on remote event activator");
                return;
            }
            currentObjectToCall = objectToAssign;
        }

        // Without a target, or with one that has no remoteEventSystem, the call ends silently.
        var events = currentObjectToCall ? currentObjectToCall.GetComponent<remoteEventSystem>() : null;
        if (!events) return;
        if (!useRemoveEventInfoList)
        {
            ownValue().sendTo(events, remoteEventToCall);
            return;
        }
        foreach (var info in removeEventInfoList)
        {
            currentEventInfo = info;
            // Entries carry their own value settings; those of the activator are not used here.
            // For entries named A and B and a shared name Open, Open is sent twice, once with each
            // entry's value.
            info.sendTo(events, useSameRemoteEvenToCall ? remoteEventToCall : info.remoteEventToCall);
        }
    }

    /// <summary>
    /// Built anew for each call, so changes to the fields count from the next call on.
    /// </summary>
    remoteEventValue ownValue() => new()
    {
        useAmount = useAmount, amountValue = amountValue,
        useBool = useBool, boolValue = boolValue,
        useGameObject = useGameObject, gameObjectToUse = gameObjectToUse,
        useTransform = useTransform, transformToUse = transformToUse,
    };

    /// <summary>One of several calls.</summary>
    public class removeEventInfo : remoteEventValue
    {
        public string Name;
        public string remoteEventToCall;
    }
}
