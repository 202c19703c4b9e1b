namespace Zelmar;

/// <summary>A named look of the camera: where it sits, how far it may turn, how wide it sees.</summary>
public class cameraStateInfo
{
    public string Name = "";

    /// <summary>The camera under the pitch pivot, the pivot under the rig, the rig beside what it follows.</summary>
    public Vector3 camPositionOffset;
    public Vector3 pivotPositionOffset;
    public Vector3 pivotParentPositionOffset;

    /// <summary>Lowest and highest pitch, degrees.</summary>
    public Vector2 yLimits;
    public float initialFovValue;
    public float fovTransitionSpeed = 10;
    public float maxFovValue;
    public float minFovValue = 17;
    public Vector3 originalCamPositionOffset;

    public bool leanEnabled;
    public float maxLeanAngle;
    public float leanSpeed;
    public float leanResetSpeed;
    public float leanRaycastDistance;
    public float leanAngleOnSurfaceFound;
    public float leanHeight;

    public bool headTrackActive = true;

    public bool lookInPlayerDirection;
    public float lookInPlayerDirectionSpeed;
    public bool allowRotationWithInput;
    public float timeToResetRotationAfterInput;

    public bool useYLimitsOnLookAtTargetActive;
    public Vector2 YLimitsOnLookAtTargetActive = new(-20, 30);

    public bool cameraCollisionActive = true;
    /// <summary>The pitch it rests at.</summary>
    public float pivotRotationOffset;
    public bool ignoreCameraShakeOnRunState;

    public cameraStateInfo() { }
    public cameraStateInfo(cameraStateInfo from) => assignCameraStateValues(from, 0);

    /// <summary>
    /// One step towards another state. Offsets and limits cover that share of what is left, all else holds at once;
    /// a speed of 0 takes everything over at once.
    /// </summary>
    public void assignCameraStateValues(cameraStateInfo from, float lerpSpeed)
    {
        var share = lerpSpeed > 0 ? Maths.Clamp01(lerpSpeed) : 1;
        camPositionOffset = blend(camPositionOffset, from.camPositionOffset, share);
        pivotPositionOffset = blend(pivotPositionOffset, from.pivotPositionOffset, share);
        pivotParentPositionOffset = blend(pivotParentPositionOffset, from.pivotParentPositionOffset, share);
        yLimits = share < 1 ? Maths.Lerp(yLimits, from.yLimits, share) : from.yLimits;

        Name = from.Name;
        initialFovValue = from.initialFovValue;
        fovTransitionSpeed = from.fovTransitionSpeed;
        maxFovValue = from.maxFovValue;
        minFovValue = from.minFovValue;
        originalCamPositionOffset = from.originalCamPositionOffset;

        leanEnabled = from.leanEnabled;
        maxLeanAngle = from.maxLeanAngle;
        leanSpeed = from.leanSpeed;
        leanResetSpeed = from.leanResetSpeed;
        leanRaycastDistance = from.leanRaycastDistance;
        leanAngleOnSurfaceFound = from.leanAngleOnSurfaceFound;
        leanHeight = from.leanHeight;

        headTrackActive = from.headTrackActive;
        lookInPlayerDirection = from.lookInPlayerDirection;
        lookInPlayerDirectionSpeed = from.lookInPlayerDirectionSpeed;
        allowRotationWithInput = from.allowRotationWithInput;
        timeToResetRotationAfterInput = from.timeToResetRotationAfterInput;
        useYLimitsOnLookAtTargetActive = from.useYLimitsOnLookAtTargetActive;
        YLimitsOnLookAtTargetActive = from.YLimitsOnLookAtTargetActive;
        cameraCollisionActive = from.cameraCollisionActive;
        pivotRotationOffset = from.pivotRotationOffset;
        ignoreCameraShakeOnRunState = from.ignoreCameraShakeOnRunState;
    }

    static Vector3 blend(Vector3 from, Vector3 to, float share) =>
        share >= 1 || Vector3.DistanceSquared(from, to) < Maths.EqualSquared ? to : Vector3.Lerp(from, to, share);
}
