/*
 * Carries noises to listeners, picks what a homing shot follows and passes transforms on to player
 * and event components. Both noise methods collect colliders in a sphere, filtered by layer; one
 * tells each listener it finds, the other only the nearest AI and returns it.
 * setSeekerProjectileInfo narrows the tagged objects down by life, screen and sight, takes the one
 * nearest the attacker, then settles on a point of it to aim at. The remaining methods do nothing
 * when the component they need is absent.
 */
using System.Buffers;

namespace Zelmar;

// Who hears a noise, and whom a shot or a camera follows.
public static partial class applyDamage
{
    public static void sendNoiseSignal(float noiseRadius, Vector3 noisePosition, LayerMask noiseLyaer, float noiseDecibels,
        bool forceNoiseDetection, bool showNoiseDetectionGizmo, int noiseID)
    {
        // a borrowed array, because every shot is a noise; and not a common one, because whoever hears it may make a noise himself
        const int mostListeners = 1024;
        // Rent promises at least this length, and colliders beyond the array's end are not told.
        var near = ArrayPool<Collider>.Shared.Rent(mostListeners);
        // OverlapSphere runs once, before the loop, and its count sets the span's length. Slots
        // past it may hold nothing useful and must not be read.
        foreach (var collider in near.AsSpan(0, Physics.OverlapSphere(noisePosition, noiseRadius, near, noiseLyaer)))
        {
            // Works per collider: a listener found through two colliders hears the same noise
            // twice, with the same noiseID.
            collider.GetComponent<IHearsNoise>()?.checkNoisePosition(noisePosition, noiseDecibels, forceNoiseDetection, noiseID);
        }
        // Cleared so that the pool does not keep colliders alive. It goes back only after the
        // loop, since a noise made by a listener must not borrow the array still being read.
        ArrayPool<Collider>.Shared.Return(near, clearArray: true);
    }

    /// <summary>Tells the nearest AI character, even through walls. Players don't count.</summary>
    public static SceneObject sendNoiseSignalToClosestAI(float noiseRadius, Vector3 noisePosition, LayerMask noiseLyaer,
        float noiseDecibels, bool forceNoiseDetection, bool showNoiseDetectionGizmo, int noiseID)
    {
        // Distance is measured to the listener's position, not to its collider. MinBy gives null
        // when nobody is left, which the next check relies on.
        var senses = Physics.OverlapSphere(noisePosition, noiseRadius, noiseLyaer)
            .Select(static collider => collider.GetComponent<findObjectivesSystem>()).Where(static listener => listener)
            .MinBy(listener => Vector3.Distance(listener.Transform.Position, noisePosition));
        if (!senses) return null;
        senses.checkNoisePosition(noisePosition, noiseDecibels, forceNoiseDetection, noiseID);
        return senses.SceneObject;
    }

    /// <summary>A homing shot's goal: the nearest of the living in sight; its hips when it lies, else its mark.</summary>
    public static SceneObject setSeekerProjectileInfo(Vector3 shootPosition, List<string> tagToLocate, bool usingScreenSpaceCamera,
        bool targetOnScreenForSeeker, Camera mainCamera, LayerMask targetToDamageLayer, Vector3 attackerPosition,
        bool checkIfAttackerLocatedOnRaycast, Collider attackerCollider)
    {
        // Nearness counts from attackerPosition, although sight is tested from shootPosition.
        // Squared distances keep the order without a root: 3 m and 4 m compare as 9 and 16.
        var target = tagToLocate.SelectMany(SceneObject.FindAllWithTag)
            .Where(candidate => !checkIfDead(candidate) && isOnScreen(candidate) && isInSight(candidate))
            .MinBy(candidate => Vector3.DistanceSquared(candidate.Transform.Position, attackerPosition));
        if (!target) return null;

        var point = isCharacterInRagdollState(target) ? getCharacterRootMotionTransform(target) : null;
        // Also the fallback for a lying target whose hips are not found; failing that too, the
        // target itself is returned.
        if (!point) point = getPlaceToShoot(target);
        return point ? point.SceneObject : target;

        // When the target must be on screen but there is no camera, no candidate passes and the
        // search returns null.
        bool isOnScreen(SceneObject candidate) =>
            !targetOnScreenForSeeker || mainCamera && hudParts.project(mainCamera, candidate.Transform.Position, out _);

        // A candidate without a mark counts as visible, since there is no point to draw a line to.
        bool isInSight(SceneObject candidate)
        {
            const float pastTheAttacker = 0.2f;
            var mark = getPlaceToShoot(candidate);
            if (!mark) return true;
            var direction = (mark.Position - shootPosition).Normalized;
            var blocked = Physics.Linecast(shootPosition, mark.Position, out var hit, targetToDamageLayer);
            // The attacker's own collider may stand in the way. The second ray starts 0.2 m past
            // the point where it was hit, so a hit at 1 m continues from 1.2 m. This is done once.
            if (blocked && checkIfAttackerLocatedOnRaycast && hit.Collider == attackerCollider)
                blocked = Physics.Raycast(hit.Point + direction * pastTheAttacker, direction, out hit, layerMask: targetToDamageLayer);
            // Hitting the candidate's own collider is sight too, so a blocked line alone does not
            // rule it out.
            return !blocked || isPartOf(hit.Collider.Transform, candidate.Transform);
        }
    }

    /// <summary>Every player who is locked on to the dead lets go.</summary>
    public static void checkIfPlayerIsLookingAtDeadTarget(Transform deadTarget, Transform placeToShoot)
    {
        var players = SceneObject.FindComponent<playerCharactersManager>();
        if (players && deadTarget) players.checkIfPlayerIsLookingAtDeadTarget(deadTarget, placeToShoot);
    }

    public static void sendCharacterAroundToAdd(SceneObject currentPlayer, Transform targetToAdd, string sendCharacterAroundToAddName) =>
        sendTransform(currentPlayer, sendCharacterAroundToAddName, targetToAdd);

    public static void sendCharacterAroundToRemove(SceneObject currentPlayer, Transform targetToRemove,
        string sendCharacterAroundToRemoveName) =>
        sendTransform(currentPlayer, sendCharacterAroundToRemoveName, targetToRemove);

    /// <summary>
    /// Adding and removing differ only in the event name that the caller supplies.
    /// </summary>
    static void sendTransform(SceneObject character, string eventName, Transform value)
    {
        var events = character ? character.GetComponent<remoteEventSystem>() : null;
        if (events) events.callRemoteEventWithTransform(eventName, value);
    }
}
