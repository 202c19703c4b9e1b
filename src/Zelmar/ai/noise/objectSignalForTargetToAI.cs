/*
 * Calls AI characters to this object by sending forced noise signals from a routine. In group mode
 * it signals everyone in range at a fixed rate. In single mode it signals the closest character,
 * remembers its navigation, and calls again only while that character is not heading here. The
 * routine can end itself once the remembered character has arrived.
 */
using System.Collections;

namespace Zelmar;

/// <summary>A lure: keeps calling AI characters to itself.</summary>
public class objectSignalForTargetToAI : Component
{
    public float rangeToDetectAI = 20;
    public LayerMask layerDetection;
    public bool activateDetectionAtStart;
    public float sendDetectionSignalRate;
    /// <summary>Calls only the nearest, and goes on calling that one.</summary>
    public bool checkToSendToSingleAI;
    public bool disableSignalOnceAIReached;
    public int noiseID = -1;

    public SceneObject currentAIDetected;

    /// <summary>
    /// Serves two tests: how near the character's mark must lie to this object, and, with the
    /// character's own minimum distance added, how near the character must be. A minimum of 1.5
    /// counts as arrived below 2.
    /// </summary>
    const float reach = 0.5f;

    findObjectivesSystem currentFindObjectivesSystem;
    AINavMesh currentAINavMesh;
    Routine signalRoutine;
    float lastTimeSignal;

    /// <summary>
    /// Rests on the navigation component, so a signalled object without one does not count as
    /// detected.
    /// </summary>
    public bool singleAIDetected => currentAINavMesh;

    protected override void OnStart()
    {
        if (activateDetectionAtStart) activateSignalWithRate();
    }

    public void activateSignalWithRate()
    {
        // Stops the running routine first, or a second activation would leave two of them calling.
        stopSignal();
        signalRoutine = StartRoutine(keepCalling());
    }

    public void stopSignal() => StopRoutine(signalRoutine);

    IEnumerator keepCalling()
    {
        while (true)
        {
            yield return Wait.PhysicsStep;
            if (singleAIDetected && disableSignalOnceAIReached && hasArrived) yield break;
            // With a character remembered the rate plays no part: it is called at each physics
            // step until its target lies here. Otherwise a rate of 2 and a last call at 10 allow
            // the next one after 12.
            if (singleAIDetected ? !isComing : Time.Now > lastTimeSignal + sendDetectionSignalRate) checkToDetectAI();
        }
    }

    float distanceTo(Transform place) => Vector3.Distance(place.Position, Transform.Position);

    /// <summary>As near as the character goes to anything.</summary>
    bool hasArrived => distanceTo(currentAIDetected.Transform) < reach + currentAINavMesh.minDistanceToObjects;

    /// <summary>A noise sends a character to a mark on the ground, not to the object that made it.</summary>
    bool isComing => currentAINavMesh.anyTargetToReach() && distanceTo(currentAINavMesh.getCurrentTarget()) < reach;

    public void checkToDetectAI()
    {
        // Stamped before the modes part, so a call made from elsewhere also delays the next timed
        // one.
        lastTimeSignal = Time.Now;
        var position = Transform.Position + Vector3.Up;
        const bool forced = true, gizmo = false;
        if (!checkToSendToSingleAI)
        {
            applyDamage.sendNoiseSignal(rangeToDetectAI, position, layerDetection, 0, forced, gizmo, noiseID);
            return;
        }

        currentAIDetected = applyDamage.sendNoiseSignalToClosestAI(rangeToDetectAI, position, layerDetection, 0, forced, gizmo, noiseID);
        // A missing link anywhere in this chain leaves the navigation null, which sends the
        // routine back to calling at its rate.
        currentFindObjectivesSystem = currentAIDetected ? currentAIDetected.GetComponent<findObjectivesSystem>() : null;
        currentAINavMesh = currentFindObjectivesSystem ? currentFindObjectivesSystem.getAINavMesh() : null;
    }
}
