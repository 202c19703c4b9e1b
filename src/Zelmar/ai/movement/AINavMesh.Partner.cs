/*
 * Handles the walking that depends on a partner. partnerFound makes the partner the target, and
 * from then on leaveSpaceToPartner may swap that target for a marked spot beside him, when the
 * character is too near or hides him from his camera. A guide works the other way:
 * checkGuideTarget keeps the place to lead to as the target, and waitForGuidedPartner slows the
 * move when the partner falls behind, or turns back to fetch him. Both need partner and
 * partnerLocated, which setPartnerFoundInfo sets and removePartner clears.
 */
namespace Zelmar;

/// <summary>Walking with a partner: stepping out of its way, or leading it somewhere.</summary>
public partial class AINavMesh
{
    public bool addAIAsPlayerPartner = true;
    public string addAIToFriendListManagerEventName = "Add AI To Friend List Manager";
    public string removeAIToFriendListManagerEventName = "Remove AI From Friend List Manager";
    public EventList eventOnPartnerFound = new();

    public bool checkToLeaveSpaceToPartner;
    public float minDistanceWithPartner;
    /// <summary>
    /// Must not be smaller than minDistanceWithPartner, or stepping aside can end on the frame it
    /// starts.
    /// </summary>
    public float maxDistanceToReturnWithPartner;
    /// <summary>A character that has caught up with its partner steps out of the way of his camera.</summary>
    public bool leavesViewToPartner;

    /// <summary>A guide waits for a partner farther behind than this, until it is nearer by the offset.</summary>
    public float maxDistanceToPartnerWhenGuidingHim = 10;
    public float distanceOffsetToSetGuideBackToRange = 1;
    public float targetToGuideOutOfRangeLerpSpeed = 10;
    public bool returnToTargetToGuideWhenOutOfRange;
    public float maxDistanceToReturnToTargetToGuide;

    public Transform partner;
    public bool partnerLocated;
    public bool followingPartner;
    public bool leavingSpaceToPartner;
    public bool guidingPartnerActive;
    public bool returningToTargetToGuideActive;
    public Transform currentPositionTransformToGuide;

    remoteEventSystem partnerRemoteEventSystem;
    /// <summary>
    /// Made by markSpot at its first success, reused after that, and destroyed with this component.
    /// </summary>
    Transform temporalTargetPositionTransform;
    /// <summary>The partner has fallen behind, and has yet to catch up.</summary>
    bool checkForPartnerToGuidDistance;
    Vector3 lastMoveDirection;
    float nextLookAtView;

    protected override void OnDestroy()
    {
        if (temporalTargetPositionTransform) SceneObject.Destroy(temporalTargetPositionTransform.SceneObject);
    }

    public void partnerFound(Transform currentPartner)
    {
        setTarget(currentPartner);
        setPartnerFoundInfo(currentPartner);
    }

    public void setPartnerFoundInfo(Transform currentPartner)
    {
        partner = currentPartner;
        partnerLocated = partner;
        patrolling = false;
        eventOnPartnerFound.Invoke();
        if (!addAIAsPlayerPartner || !partner) return;

        partnerRemoteEventSystem = partner.GetComponent<remoteEventSystem>();
        if (partnerRemoteEventSystem)
            partnerRemoteEventSystem.callRemoteEventWithGameObject(addAIToFriendListManagerEventName, AIGameObject);
    }

    public void removePartner()
    {
        if (!partner) return;
        // Comes first, because it needs partner to be still set.
        removeFromPartnerList();
        if (currentTarget == partner) setTarget(null);
        partner = null;
        followingPartner = partnerLocated = false;
    }

    public void removeFromPartnerList()
    {
        if (addAIAsPlayerPartner && partner && partnerRemoteEventSystem)
            partnerRemoteEventSystem.callRemoteEventWithTransform(removeAIToFriendListManagerEventName, AITransform);
    }

    public Transform getCurrentPartner() => partner;

    // ---- out of the way

    /// <summary>What to walk to: the target, or a spot beside a partner that has come too near.</summary>
    Transform leaveSpaceToPartner()
    {
        if (!followingPartner || !checkToLeaveSpaceToPartner) leavingSpaceToPartner = false;
        else if (!leavingSpaceToPartner && currentDistanceToTarget < minDistanceWithPartner)
        {
            var side = Chance.Range(0, 2) == 1 ? 3 : -3;
            leavingSpaceToPartner = markSpotBesidePartner(side) || markSpotBesidePartner(-side);
        }
        else if (!leavingSpaceToPartner && leavesViewToPartner && !followingTarget && Time.Now >= nextLookAtView)
        {
            // Set before looking, so a look that finds nothing also waits 0.7 seconds.
            nextLookAtView = Time.Now + secondsBetweenLooks;
            leavingSpaceToPartner = outOfPartnersView() is { } aside &&
                (markSpot(partner.Position + aside) || markSpot(partner.Position - aside));
        }
        if (!leavingSpaceToPartner) return currentTarget;

        // Ends once the partner is too far off or the spot is within 0.3. The flag gets here as
        // true only after markSpot has succeeded, so the marker exists. The spot is still returned
        // on the frame in which the flag falls.
        leavingSpaceToPartner = currentDistanceToTarget <= maxDistanceToReturnWithPartner &&
            Vector3.Distance(temporalTargetPositionTransform.Position, AITransform.Position) >= 0.3f;
        return temporalTargetPositionTransform;
    }

    const float secondsBetweenLooks = 0.7f, halfWidthInView = 0.8f, stepOutOfView = 1.9f;
    const float longestDetour = 4, nearestSpot = 0.9f;

    /// <summary>
    /// The way from the partner to a place beside him, on this side of the picture. None when the character doesn't hide him from his
    /// camera.
    /// </summary>
    Vector3? outOfPartnersView()
    {
        var hub = partner.GetComponent<playerComponentsManager>();
        var view = hub ? hub.getPlayerCamera() : null;
        if (!view || !view.mainCamera) return null;
        var lens = view.mainCamera.Transform.Position;
        // Height is dropped, so a camera looking down is judged on the ground plan.
        var (way, own) = ((partner.Position - lens) with { Y = 0 }, (AITransform.Position - lens) with { Y = 0 });
        var ahead = Vector3.Dot(own, way.Normalized);
        var aside = own - way.Normalized * ahead;
        // With the partner 5 from the camera, a character 3 along the line and 0.5 beside it hides
        // him; at 6 along or 1 beside it doesn't.
        if (ahead < 0 || ahead > way.Length() || aside.Length() > halfWidthInView) return null;
        var right = Vector3.Cross(way, Vector3.Up).Normalized;
        return right * (Vector3.Dot(aside, right) < 0 ? -stepOutOfView : stepOutOfView);
    }

    bool markSpotBesidePartner(float side) => markSpot(partner.Position + partner.Right * side + partner.Forward * 1.5f);

    bool markSpot(Vector3 spot)
    {
        // The path tried here replaces the current one, so this has to run before updatePath lays
        // the path to the goal. Long detours are refused: with the partner 2 away, a path may
        // measure 6 at most.
        if (!updateCurrentNavMeshPath(spot) || currentNavMeshPathStatus != PathStatus.Complete ||
            currentNavMeshPath.Length > currentDistanceToTarget + longestDetour) return false;
        // on top of a wall, the path to that place ends at the partner's feet
        if (Vector3.Distance(pathCorners[^1], partner.Position) < nearestSpot) return false;

        if (!temporalTargetPositionTransform)
            temporalTargetPositionTransform = new SceneObject("Temporal Target Position Transform").Transform;
        temporalTargetPositionTransform.Position = pathCorners[^1];
        return true;
    }

    // ---- guiding

    bool isGuiding => guidingPartnerActive && !attacking && (targetIsFriendly || targetIsObject);

    /// <summary>On: the present target is where the partner is to be led.</summary>
    public void setGuidingPartnerActiveState(bool state)
    {
        guidingPartnerActive = state;
        if (state && currentTarget) currentPositionTransformToGuide = currentTarget;
        checkForPartnerToGuidDistance = false;
    }

    void checkGuideTarget()
    {
        // Puts the destination back when something else has set a target, except while the partner
        // is being fetched.
        if (isGuiding && !returningToTargetToGuideActive && currentPositionTransformToGuide &&
            currentTarget != currentPositionTransformToGuide)
            setTarget(currentPositionTransformToGuide);
    }

    Vector3 waitForGuidedPartner(Vector3 move)
    {
        if (!isGuiding || !partnerLocated || !partner) return move;
        var distance = Vector3.Distance(partner.Position, AITransform.Position);
        if (currentTarget == partner)
        {
            // On the way back to the partner: at a limit of 10, the guide turns to the destination
            // again once he is nearer than 10.5.
            if (distance >= maxDistanceToPartnerWhenGuidingHim + 0.5f) return move;
            returningToTargetToGuideActive = false;
            setTarget(currentPositionTransformToGuide);
            return move;
        }

        if (!checkForPartnerToGuidDistance)
        {
            // Remembered while the partner keeps up, so slowing down starts from the last
            // direction walked.
            lastMoveDirection = move.Normalized;
            if (distance < maxDistanceToPartnerWhenGuidingHim) return move;
        }
        // Fades over frames: at 0.02 seconds and a speed of 10, each frame takes off a fifth, as
        // in 1, 0.8, 0.64.
        lastMoveDirection = Maths.Lerp(lastMoveDirection, Vector3.Zero, Time.Delta * targetToGuideOutOfRangeLerpSpeed);
        // Two limits keep the guide from stopping and starting: at 10 and an offset of 1, it
        // begins to wait at 10 and goes on below 9.
        checkForPartnerToGuidDistance = distance >= maxDistanceToPartnerWhenGuidingHim - distanceOffsetToSetGuideBackToRange;
        if (returnToTargetToGuideWhenOutOfRange && distance > maxDistanceToReturnToTargetToGuide)
        {
            // Keeps the next frame's checkGuideTarget from swapping the partner for the
            // destination again.
            returningToTargetToGuideActive = true;
            setTarget(partner);
            lastMoveDirection = Vector3.Zero;
        }
        return lastMoveDirection;
    }
}
