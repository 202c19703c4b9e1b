/*
 * Keeps one mount for a player and brings it over when called. Assigning waits a moment, finds the
 * mount's playerController, stores its references and tells the mount through a named remote event
 * whom it belongs to. A later call chooses by distance between sending the calling event alone,
 * moving the mount first, or doing nothing. A mount that died or vanished is noticed at the next
 * call and let go then.
 */
namespace Zelmar;

/// <summary>The player's own mount: it comes when it is called, and from afar it is there at once.</summary>
public class AIMountManager : Component
{
    /// <summary>So long after it was assigned, it is not called.</summary>
    const float settlingSeconds = 1;

    public bool mountManagerEnabled = true;
    public string remoteEventToCallAIMount = "Set Player As Target For Mount AI";
    public string remoteEventToAssignAIMount = "Assign Player To Mount AI";
    /// <summary>Nearer than the first it walks; nearer than the second it is put beside the player first; else it hears nothing.</summary>
    public float minDistanceToCallAIMount = 20, minDistanceToTeleportAIMount = 100;
    public LayerMask layerToTeleportRaycast;
    public float raycastDistance;

    public EventList eventOnCallAIMount = new();
    public EventList eventOnTeleportAIMountBefore = new(), eventOnTeleportAIMountAfter = new();
    public bool showDebugPrint;

    public Transform teleportAIMountTargetTransform;
    public Transform playerTransform;

    // ---- state

    public bool currentMountAssigned;
    public SceneObject currentMountGameObject;
    public playerController mountPlayerController;
    public Transform currentMountTransform;
    public float lastTimeAIMountAssigned;
    public remoteEventSystem currentRemoteEventSystem;

    /// <summary>
    /// mountManagerEnabled is read when the request comes, not when the delay has run out.
    /// </summary>
    public void assignCurrentMountGameObject(SceneObject newMount)
    {
        if (mountManagerEnabled) CallLater(0.01f, () => assign(newMount)); // its parts may only just have been made
    }

    void assign(SceneObject newMount)
    {
        mountPlayerController = newMount ? newMount.GetComponentInChildren<playerController>(includeInactive: true) : null;
        if (!mountPlayerController) return;
        // The mount is the object that holds the playerController, which may be a child of
        // newMount. Its remote event system is looked for on that same object.
        currentMountGameObject = mountPlayerController.SceneObject;
        currentMountTransform = currentMountGameObject.Transform;
        currentRemoteEventSystem = currentMountGameObject.GetComponent<remoteEventSystem>();
        if (currentRemoteEventSystem)
            currentRemoteEventSystem.callRemoteEventWithGameObject(remoteEventToAssignAIMount, playerTransform.SceneObject);
        currentMountAssigned = true;
        // Starts the settling time: a mount assigned at 12.0 is first heard at 13.0.
        lastTimeAIMountAssigned = Time.Now;
        Log.WriteIf(showDebugPrint, $"Mount Assigned {currentMountGameObject.Name}");
    }

    public void removeCurrentMountGameObject()
    {
        if (!currentMountAssigned) return;
        mountPlayerController = null;
        currentMountGameObject = null;
        currentMountAssigned = false;
        lastTimeAIMountAssigned = 0;
        Log.WriteIf(showDebugPrint, "Mount removed ");
    }

    public void callCurrentMount()
    {
        if (!mountManagerEnabled || !currentMountAssigned || Time.Now < lastTimeAIMountAssigned + settlingSeconds) return;
        // The object is tested before its health, so the death check only gets one that still
        // exists.
        if (!currentMountGameObject || applyDamage.checkIfDeadOnObjectChilds(currentMountGameObject))
        {
            Log.WriteIf(showDebugPrint, "Mount is dead, removing ");
            removeCurrentMountGameObject();
            return;
        }

        var distance = Vector3.Distance(playerTransform.Position, currentMountTransform.Position);
        // With the defaults, a mount 100 or more away hears nothing, one at 60 is moved beside the
        // player, and one at 15 walks.
        if (distance >= minDistanceToTeleportAIMount) return;
        if (distance >= minDistanceToCallAIMount) teleport();
        else
        {
            // Walking depends wholly on the remote event, so without a receiver the call ends here
            // and eventOnCallAIMount stays silent. Teleporting still works without one.
            if (!currentRemoteEventSystem) return;
            Log.WriteIf(showDebugPrint, "Calling mount from distance on navmesh");
            call();
        }
        eventOnCallAIMount.Invoke();
    }

    void teleport()
    {
        eventOnTeleportAIMountBefore.Invoke();
        var point = teleportAIMountTargetTransform;
        // Looks for ground below the target, at most raycastDistance down. On a hit the mount is
        // put 0.1 off the surface along its normal, which keeps it from starting inside the
        // ground; on a miss it gets the target's own position.
        var isAboveGround = Physics.Raycast(point.Position, Vector3.Down, out var ground, raycastDistance, layerToTeleportRaycast,
            hitTriggers: false);
        currentMountTransform.SetPositionAndRotation(isAboveGround ? ground.Point + ground.Normal * 0.1f : point.Position, point.Rotation);
        // Sent after the move, so the mount sets out from its new place.
        if (currentRemoteEventSystem) call();
        Log.WriteIf(showDebugPrint, "teleporting mount");
        eventOnTeleportAIMountAfter.Invoke();
    }

    void call() => currentRemoteEventSystem.callRemoteEventWithGameObject(remoteEventToCallAIMount, playerTransform.SceneObject);
}
