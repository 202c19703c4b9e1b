namespace Zelmar;

/// <summary>A beam to the first obstacle that another object looks at.</summary>
public class simpleLaserObjectDetectorSystem : laser
{
    const float farAway = 1000;

    public LayerMask obstacleLayermask;
    public Transform laserTransform;
    public RaycastHit hit;

    protected override void OnStart() => StartRoutine(laserAnimation());

    protected override void OnFrame()
    {
        if (!laserTransform) return;
        animateLaser();
        var found = Physics.Raycast(laserTransform.Position, laserTransform.Forward, out hit, layerMask: obstacleLayermask,
            hitTriggers: false);
        if (found) Transform.Rotation = Maths.LookRotation(hit.Point - Transform.Position);
        laserDistance = found ? hit.Distance : farAway;
        if (!lRenderer) return;
        lRenderer.PointCount = 2;
        lRenderer.SetPoint(0, Transform.Position);
        lRenderer.SetPoint(1, found ? hit.Point : Transform.Position + Transform.Forward * farAway);
    }
}
