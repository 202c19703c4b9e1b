/*
 * Holds one optional value and turns it into the matching call on a remoteEventSystem.
 */
namespace Zelmar;

/// <summary>What a remote call passes on: the first kind that is set, or nothing.</summary>
public class remoteEventValue
{
    public bool useAmount;
    public float amountValue;
    public bool useBool;
    public bool boolValue;
    public bool useGameObject;
    public SceneObject gameObjectToUse;
    public bool useTransform;
    public Transform transformToUse;

    internal void sendTo(remoteEventSystem events, string eventName)
    {
        // The order decides when several flags are set: with useBool and useTransform, only the
        // bool goes out. The receiving entry must have the flag for the same kind, or none of its
        // events fires.
        if (useAmount) events.callRemoteEventWithAmount(eventName, amountValue);
        else if (useBool) events.callRemoteEventWithBool(eventName, boolValue);
        else if (useGameObject) events.callRemoteEventWithGameObject(eventName, gameObjectToUse);
        else if (useTransform) events.callRemoteEventWithTransform(eventName, transformToUse);
        else events.callRemoteEvent(eventName);
    }
}
