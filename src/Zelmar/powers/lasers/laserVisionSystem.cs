namespace Zelmar;

/// <summary>A beam from the eyes. While it sweeps over things, it cuts them along its way.</summary>
public class laserVisionSystem : Component
{
    public bool laserVisionEnabled = true;
    public bool sliceWithLaserEnabled = true;
    /// <summary>Seconds between two cuts.</summary>
    public float sliceObjectsActiveRate = 0.5f;
    public LayerMask mainLayermask;
    public float laserRaycastDistance;
    public float minLaserMovementToActivateSlice;
    public EventList eventOnLaserVisionEnabled = new();
    public EventList eventOnLaserVisionDisabled = new();

    public SceneObject laserObject;
    public Transform laserPositionTransform;
    public Transform laserDirectionTransform;

    // ---- the cut
    public sliceSystem mainSliceSystem;
    /// <summary>Carries the five transforms below, and rolls about its forward with the sweep.</summary>
    public Transform cutParentRefence;
    public Vector3 cutOverlapBoxSize;
    public Transform cutPositionTransform;
    public Transform cutDirectionTransform;
    public Transform planeDefiner1, planeDefiner2, planeDefiner3;

    public bool laserVisionActive;
    public Vector3 currentLaserPosition;

    Vector3? previousLaserPosition;
    float lastTimeSliceActive;

    public void toggleLaserVisionActiveState() => setLaserVisionActiveState(!laserVisionActive);

    public void setLaserVisionActiveState(bool state)
    {
        if (!laserVisionEnabled) return;
        laserVisionActive = state;
        hudParts.show(laserObject, state);
        lastTimeSliceActive = 0;
        previousLaserPosition = null;
        (state ? eventOnLaserVisionEnabled : eventOnLaserVisionDisabled).Invoke();
    }

    protected override void OnFrame()
    {
        if (!laserVisionActive || !sliceWithLaserEnabled) return;
        if (previousLaserPosition is { } before && Time.Now > lastTimeSliceActive + sliceObjectsActiveRate &&
            Vector3.Distance(before, currentLaserPosition) > minLaserMovementToActivateSlice)
            cutAlong(currentLaserPosition - before);

        if (!Physics.Raycast(laserPositionTransform.Position, laserDirectionTransform.Forward, out var hit, laserRaycastDistance,
            mainLayermask, hitTriggers: false)) return;
        currentLaserPosition = hit.Point;
        cutParentRefence.Position = hit.Point - cutParentRefence.Forward * 1.5f;
        previousLaserPosition ??= hit.Point;
    }

    void cutAlong(Vector3 sweep)
    {
        cutParentRefence.LocalRotation = Quaternion.Identity;
        var ahead = cutParentRefence.Forward;
        cutParentRefence.LocalEulerAngles = new(0, 0, Maths.SignedAngle(cutParentRefence.Right, Maths.ProjectOnPlane(sweep, ahead), ahead));

        mainSliceSystem.setCustomCutTransformValues(cutOverlapBoxSize, cutPositionTransform, cutDirectionTransform,
            planeDefiner1, planeDefiner2, planeDefiner3);
        mainSliceSystem.activateCutExternally();
        lastTimeSliceActive = Time.Now;
        previousLaserPosition = currentLaserPosition;
    }
}
