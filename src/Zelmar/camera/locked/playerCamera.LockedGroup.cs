namespace Zelmar;

// A fixed view that keeps several people in the picture: the farther they part, the wider it sees or the farther it stands off.
public partial class playerCamera
{
    public bool followingMultipleTargets;
    public List<Transform> multipleTargetsToFollowList = new();
    /// <summary>Where a split screen wants the rig, from where it is.</summary>
    public Vector3 extraPositionOffset;

    public bool useMultipleTargetFov;
    public float multipleTargetsMinFov = 20, multipleTargetsMaxFov = 70;
    /// <summary>The spread, in metres, at which the view is widest.</summary>
    public float multipleTargetsFovSpeed = 40;
    /// <summary>The spread, in metres. It outlasts the group.</summary>
    public float currentMultipleTargetsFov;

    public bool useMultipleTargetsYPosition;
    /// <summary>The spread, in metres, at which the view stands off by the next value.</summary>
    public float multipleTargetsYPositionSpeed;
    public float multipleTargetsMaxHeight = 30;
    public float multipleTargetsHeightMultiplier = 0.5f;
    public float minMultipleTargetHeight = -1, maxMultipleTargetHeight = 30;
    public float multipleTargetsCurrentYPosition;

    public void setFollowingMultipleTargetsState(bool state, bool activatingFunctionFromEditor)
    {
        var wasWide = followingMultipleTargets && !state && useMultipleTargetFov && !isCameraTypeFree();
        followingMultipleTargets = state;
        if (wasWide) changeFieldOfView(fieldOfViewOf(lockedView), atOnce: false);
    }

    public void setextraPositionOffsetValue(Vector3 newValue) => extraPositionOffset = newValue;

    public void setMultipleTargetsToFollowList(List<Transform> newMultipleTargetsToFollowList, bool activatingFunctionFromEditor)
    {
        if (newMultipleTargetsToFollowList is { Count: > 0 }) multipleTargetsToFollowList = newMultipleTargetsToFollowList;
        else multipleTargetsToFollowList.Clear();
    }

    Vector3 middleOfGroup(Vector3 point)
    {
        if (boxRound(multipleTargetsToFollowList, out var box))
        {
            if (multipleTargetsToFollowList.Count == 1) point = box.Centre;
            else
            {
                if (useTopDownView || using2_5ViewActive)
                    currentMultipleTargetsFov = using2_5ViewActive && !moveInXAxisOn2_5d ? box.Size.Z : box.Size.X;
                var height = new Vector2(box.Size.X, box.Size.Z).Length() * 0.5f * multipleTargetsHeightMultiplier;
                point = box.Centre;
                if (!useMultipleTargetFov) point.Y = Maths.Clamp(point.Y + height, minMultipleTargetHeight, maxMultipleTargetHeight);
            }
        }

        if (useMultipleTargetFov && multipleTargetsFovSpeed > 0)
            mainCamera.FieldOfView = Maths.Lerp(multipleTargetsMinFov, multipleTargetsMaxFov, shareOf(multipleTargetsFovSpeed));
        if (using2_5ViewActive)
        {
            // from the plane, to whichever side the camera is on
            var arm = lockedCameraPosition.Position - lockedCameraPivot.Position;
            if (moveInXAxisOn2_5d) standOff(ref point.Z, arm.Z < 0);
            else standOff(ref point.X, arm.X < 0);
        }
        else if (useTopDownView) standOff(ref point.Y, backwards: false);
        return point;
    }

    void standOff(ref float depth, bool backwards)
    {
        multipleTargetsCurrentYPosition = depth;
        var way = multipleTargetsMaxHeight * shareOf(multipleTargetsYPositionSpeed);
        depth += backwards ? -way : way;
    }

    /// <summary>Of the widest spread; a width of 0 changes nothing.</summary>
    float shareOf(float widest) => widest > 0 ? Maths.Clamp01(currentMultipleTargetsFov / widest) : 0;
}
