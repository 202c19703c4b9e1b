/*
 * Toggles a drain on the characters in the line of sight. checkTargetToDrain fills the two target
 * lists, marks the drain active and tells the listeners; the drain routine then changes stats bit
 * by bit until nothing is left and ends in stopDrain. A second routine can pull the targets nearer
 * and lives only while drainActive is set. With activateDrainCoroutineDirectly or
 * stopDrainDirectly off, a listener has to make the next call itself.
 */
namespace Zelmar;

/// <summary>Takes from the stats of whoever the player aims at, bit by bit, and gives to one of his own; it can pull them near,
/// too.</summary>
public class drainStatSystem : Component
{
    public class statsInfo
    {
        public string statToIncrease = "";
        public float increaseStatAmount = 5;
        /// <summary>Added to the targets' stats: below 0 it takes.</summary>
        public float drainStatAmount = 5;
        public List<string> statToDrainList = new();
    }

    public bool drainEnabled;

    // ---- aiming

    public LayerMask layerToCheck;
    public float maxDrainDistance = 20;
    /// <summary>Everybody in a sphere that is swept on from the point that was aimed at.</summary>
    public bool useSphereCastAll;
    public float sphereCastAllRadius;

    // ---- draining

    public bool drainStatsEnabled = true;
    /// <summary>Off: an event has to call <see cref="startDrainCoroutine"/>.</summary>
    public bool activateDrainCoroutineDirectly;
    public float startDrainDelay;
    /// <summary>Seconds from one bit to the next.</summary>
    public float drainStatRate = 0.3f;
    public List<statsInfo> statsInfoList = new();
    /// <summary>Off: a second use only fires <see cref="envetOnEndDrain"/>, which has to call <see cref="stopDrain"/>.</summary>
    public bool stopDrainDirectly = true;

    // ---- pulling

    public bool moveObjectCloserToPlayer;
    public float moveObjectSpeed = 5, lookObjectSpeed = 5, minDistanceToMove = 3;

    // ---- who is told

    public bool useRemoteEventOnObjectsFound;
    public List<string> remoteEventNameListOnStart = new(), remoteEventNameListOnEnd = new();
    public EventList eventOnStartDrain = new(), envetOnEndDrain = new();

    public Transform mainCameraTransform, playerTransform;
    public playerStatsSystem mainPlayerStatsSystem;
    public bool showDebugPrint;

    // ---- state

    public bool drainActive, drainActionPaused, moveObjectActive;
    /// <summary>
    /// add fills both lists together, so equal positions belong to the same character. They are
    /// kept after the drain, until the next aim that hits something clears them.
    /// </summary>
    public List<SceneObject> detectedGameObjectList = new();
    public List<playerStatsSystem> playerStatsSystemList = new();

    Routine drainCoroutine, moveCoroutine;

    /// <summary>
    /// Blocks the button for starting and stopping alike, while a drain that already runs goes on.
    /// stopDrain lifts the pause.
    /// </summary>
    public void setDrainActionPausedState(bool state) => drainActionPaused = state;

    /// <summary>The player's button: it starts and ends.</summary>
    public void checkTargetToDrain()
    {
        if (!drainEnabled || drainActionPaused) return;
        if (drainActive)
        {
            if (stopDrainDirectly) stopDrain();
            else envetOnEndDrain.Invoke();
            return;
        }

        if (!findTargets()) return;
        Log.WriteIf(showDebugPrint, "start drain");
        // Set before the start event because a listener may start the pull there, and pull ends at
        // once when no drain is active.
        drainActive = true;
        eventOnStartDrain.Invoke();
        checkRemoteEventOnStart();
        if (activateDrainCoroutineDirectly) startDrainCoroutine();
    }

    bool findTargets()
    {
        var view = mainCameraTransform.sightLine();
        if (!weaponAids.castPast(playerTransform.SceneObject, view, layerToCheck, out var hit, maxDrainDistance)) return false;
        detectedGameObjectList.Clear();
        playerStatsSystemList.Clear();
        // The sweep starts at the point that was hit, not at the camera: with a hit at 8 and a
        // maxDrainDistance of 20, it reaches to about 28 along the view.
        if (!useSphereCastAll) add(hit.Collider.SceneObject);
        else
            foreach (var swept in Physics.SphereCastAll(hit.Point, sphereCastAllRadius, view.Direction, maxDrainDistance, layerToCheck))
                add(swept.Collider.SceneObject);
        return playerStatsSystemList.Count > 0;
    }

    void add(SceneObject thing)
    {
        var hub = thing.GetComponent<playerComponentsManager>();
        // One character can be hit through several colliders; a second entry would drain him twice
        // per bit.
        if (!hub || !hub.mainPlayerStatsSystem || playerStatsSystemList.Contains(hub.mainPlayerStatsSystem)) return;
        detectedGameObjectList.Add(thing);
        playerStatsSystemList.Add(hub.mainPlayerStatsSystem);
    }

    // ---- draining

    public void startDrainCoroutine()
    {
        // Two routines side by side would drain at double the rate, so a repeated call does
        // nothing while one runs.
        if (drainCoroutine is not { IsRunning: true }) drainCoroutine = StartRoutine(drain());
    }

    public void stopActivateDrainStatCoroutine() => LetGoOf(drainCoroutine);

    IEnumerator drain()
    {
        try
        {
            if (startDrainDelay > 0) yield return Wait.Seconds(startDrainDelay);
            // The wait comes before each bit, the first too: with a delay of 1 and a rate of 0.3
            // it falls at about 1.3 seconds. drainStatsEnabled is read once, here, so switching it
            // off later does not end a running drain.
            for (var isEmpty = !drainStatsEnabled; !isEmpty; isEmpty = takeOnce()) yield return Wait.Seconds(drainStatRate);
            yield return null;
        }
        finally
        {
            // also when the player vanishes in the middle
            stopDrain();
        }
        // the stop has told of the end, unless it waits for this event itself
        if (!stopDrainDirectly) envetOnEndDrain.Invoke();
    }

    /// <returns>Nothing is left to take.</returns>
    bool takeOnce()
    {
        // Stays true only if no listed stat of any target is above 0. With 8 and 5 left and an
        // amount of -5, the first bit leaves 3 and 0, so the drain goes on, and the next one ends
        // it. Vanished targets count as drained, so the routine does not run on without anybody.
        var isEmpty = true;
        foreach (var info in statsInfoList)
        {
            // Given once per entry and bit, however many targets there are and whatever they had
            // left.
            mainPlayerStatsSystem.addOrRemovePlayerStatAmount(info.statToIncrease, info.increaseStatAmount);
            foreach (var target in playerStatsSystemList)
            {
                if (!target) continue;
                foreach (var stat in info.statToDrainList)
                {
                    target.addOrRemovePlayerStatAmount(stat, info.drainStatAmount);
                    isEmpty &= target.getStatValue(stat) <= 0;
                }
            }
        }
        return isEmpty;
    }

    public void stopDrain()
    {
        // A listener of the end event may call this again. drainActive is off by then, so the call
        // returns and the events do not go round in a circle.
        if (!drainEnabled || !drainActive) return;
        Log.WriteIf(showDebugPrint, "stop drain");
        stopActivateDrainStatCoroutine();
        drainActive = false;
        // With the option off, checkTargetToDrain or the end of drain fires this event, and firing
        // it here as well would tell the listeners twice.
        if (stopDrainDirectly) envetOnEndDrain.Invoke();
        checkRemoteEventOnEnd();
        moveObjectActive = drainActionPaused = false;
        stopMoveObjectCoroutine();
    }

    // ---- who is told

    public void checkRemoteEventOnStart() => call(remoteEventNameListOnStart);
    public void checkRemoteEventOnEnd() => call(remoteEventNameListOnEnd);

    void call(List<string> names)
    {
        if (!useRemoteEventOnObjectsFound) return;
        foreach (var target in detectedGameObjectList) ZLM_Utils.activateRemoteEvents(names, target);
    }

    // ---- pulling

    public void setMoveObjectActiveState(bool state)
    {
        moveObjectActive = state;
        // Switching off does not end the routine: it idles from frame to frame, moving nobody,
        // until the drain is over or the pull is switched on again.
        if (state) startMoveObjectCoroutine();
    }

    public void startMoveObjectCoroutine()
    {
        stopMoveObjectCoroutine();
        moveCoroutine = StartRoutine(pull());
    }

    public void stopMoveObjectCoroutine() => StopRoutine(moveCoroutine);

    IEnumerator pull()
    {
        while (drainActive)
        {
            if (moveObjectCloserToPlayer && moveObjectActive)
                foreach (var target in detectedGameObjectList)
                    if (target) moveObject(target.Transform);
            yield return null;
        }
    }

    public void moveObject(Transform objectToMove)
    {
        // Not normalized, so the pull is stronger from afar: at speed 5 and a frame of 0.02
        // seconds, a target at 10 moves by 1, one at 4 by 0.4. Within minDistanceToMove it comes
        // no nearer but still turns to the player.
        var way = playerTransform.Position - objectToMove.Position;
        // The clamp keeps a long frame from throwing the target past the player: 0.25 seconds at
        // speed 5 gives 1.25, which is taken as 1.
        if (way.Length() > minDistanceToMove) objectToMove.Position += way * Maths.Clamp01(Time.Delta * moveObjectSpeed);
        objectToMove.Rotation =
            Quaternion.Slerp(objectToMove.Rotation, Maths.LookRotation(way), Maths.Clamp01(Time.Delta * lookObjectSpeed));
    }
}
