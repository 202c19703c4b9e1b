/*
 * Keeps a list of things that want to be looked at, without duplicates, and picks the closest as
 * currentLookTarget. targetInSight then turns that choice into a point with weights, or null if it
 * is missing or hidden.
 */
namespace Zelmar;

/// <summary>The things nearby that want to be looked at, and the choice among them.</summary>
public partial class headTrack
{
    const float longDistance = 1000;

    public LayerMask obstacleLayer;
    public bool useTimeToChangeTarget;
    public float timeToChangeTarget;
    public bool useTargetsToIgnoreList;
    public List<SceneObject> targetsToIgnoreList = new();

    public List<headTrackTarget> lookTargetList = new();
    public headTrackTarget currentLookTarget;

    float lastTimeTargetChanged;

    public void checkHeadTrackTarget(headTrackTarget target)
    {
        if (useTargetsToIgnoreList && targetsToIgnoreList.Contains(target.SceneObject) || lookTargetList.Contains(target)) return;
        lookTargetList.Add(target);
        headTrackPaused = false;
    }

    /// <summary>
    /// currentLookTarget stays until the next choice, which the waiting time can put off.
    /// </summary>
    public void removeHeadTrackTarget(headTrackTarget target) => lookTargetList.Remove(target);

    sight? targetInSight()
    {
        if (!currentLookTarget || !currentLookTarget.lookTargetVisible(headPosition, obstacleLayer)) return null;
        var point = currentLookTarget.getLookPositon();
        return new(point, isInRange(point, rangeAngleX, rangeAngleY), headWeight, bodyWeight);
    }

    void chooseClosestTarget()
    {
        // Comes before the waiting time, so an emptied list lets go of the target at once.
        if (lookTargetList.Count == 0)
        {
            currentLookTarget = null;
            return;
        }
        if (useTimeToChangeTarget && Time.Now < lastTimeTargetChanged + timeToChangeTarget) return;
        // Marks the time of the choice, even when the same target wins again.
        lastTimeTargetChanged = Time.Now;

        // Destroyed targets must go before their positions are asked for.
        lookTargetList.RemoveAll(static target => !target);
        // A single target is taken at any distance; among several, one has to be nearer than
        // longDistance.
        currentLookTarget = lookTargetList.Count == 1 ? lookTargetList[0] : null;

        var nearest = longDistance;
        foreach (var target in lookTargetList)
        {
            var distance = Vector3.Distance(target.getLookPositon(), Transform.Position);
            if (distance < nearest)
            {
                nearest = distance;
                currentLookTarget = target;
            }
        }
    }
}
