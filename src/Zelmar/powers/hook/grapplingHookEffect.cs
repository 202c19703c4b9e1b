/*
 * Draws a rope with a LineRenderer from an origin transform to a target transform.
 * activateGrapplingHookEffect starts it if a ray from the camera hits something; from then on draw
 * sets the points anew in the physics step or the late frame, as fixedUpdateActive says, until
 * deactivateGrapplingHookEffect or the loss of the target ends it. The look depends on two clocks
 * that DoGrapple sets to zero: scaledTimeOffset drives the length and the curves over time,
 * spiralTimeOffset the turning of the spiral.
 */
namespace Zelmar;

/// <summary>The rope of a hook: it shoots out in a spiral, trembles, sags, and straightens. With empty curves it is a line.</summary>
public class grapplingHookEffect : Component
{
    /// <summary>How fast the effect's own time runs; the spiral and the rope's end move by their factors of that.</summary>
    public float Speed = 3;
    public float SpiralSpeed = 4;
    public float DistanceSpeed = 2;
    public float Gravity = 0.5f;
    public int Segments = 100;
    public LayerMask layerMask;

    // ---- the spiral
    public Vector2 Magnitude = Vector2.One;
    public float Frequency = 0.5f;
    public float HorizontalOffset = 0.25f;
    /// <summary>One wave, from 0 to 1.</summary>
    public Curve Curve = new();

    // ---- the noise
    public float Strength = 0.5f;
    public float Scale = 0.25f;

    /// <summary>
    /// The curves over time are read at scaledTimeOffset: at Speed 3 the value at 1.5 is reached
    /// after half a second. The curves over distance run from 0 at the origin to 1 at the rope's
    /// end.
    /// </summary>
    public Curve MagnitudeOverTime = new();
    public Curve MagnitudeOverDistance = new();
    public Curve GravityOverDistance = new();
    public Curve GravityOverTime = new();

    public bool fixedUpdateActive;
    public LineRenderer lineRenderer;
    public Transform mainCameraTransform;
    public Transform lineRendererOriginPositionTransform;
    public Transform lineRendererTargetPositionTransform;

    public bool grapplingHookEffectActive;
    public Vector3 grapplePoint;

    float scaledTimeOffset, spiralTimeOffset, lastGrappleTime;

    public void activateGrapplingHookEffect() => activateGrapplingHookEffect(mainCameraTransform.Forward);

    public void activateGrapplingHookEffect(Vector3 raycastDirection)
    {
        // A miss leaves everything as it was. The hit decides whether the rope starts, but its end
        // follows lineRendererTargetPositionTransform, since draw overwrites grapplePoint.
        if (!Physics.Raycast(mainCameraTransform.Position, raycastDirection, out var hit, layerMask: layerMask, hitTriggers: false)) return;
        lineRenderer.Enabled = grapplingHookEffectActive = true;
        DoGrapple(hit.Point);
    }

    public void DoGrapple(Vector3 newWrapplePoint)
    {
        grapplePoint = newWrapplePoint;
        scaledTimeOffset = 0;
        spiralTimeOffset = 0;
        // Shifts the noise by the moment of the throw, so that two throws do not tremble alike.
        lastGrappleTime = Time.Now * 10;
        // Has to come before windUp, which goes through as many points as are set here.
        lineRenderer.PointCount = Segments;
        windUp();
    }

    public void deactivateGrapplingHookEffect()
    {
        lineRenderer.Enabled = grapplingHookEffectActive = false;
        windUp();
    }

    /// <summary>
    /// Gathers the points at the origin, so that the old rope does not flash up when the line is
    /// shown again.
    /// </summary>
    void windUp()
    {
        for (var i = 0; i < lineRenderer.PointCount; i++) lineRenderer.SetPoint(i, lineRendererOriginPositionTransform.Position);
    }

    public void setFixedUpdateActiveState(bool state) => fixedUpdateActive = state;
    public void setNewlineRendererTargetPositionTransform(Transform newObject) => lineRendererTargetPositionTransform = newObject;

    public void changeLineRendererOriginPositionParent(Transform newParent)
    {
        lineRendererOriginPositionTransform.SetParent(newParent);
        lineRendererOriginPositionTransform.LocalPosition = Vector3.Zero;
    }

    protected override void OnPhysicsStep()
    {
        if (grapplingHookEffectActive && fixedUpdateActive) draw();
    }

    /// <summary>After the animation, or the rope would hang beside the hand.</summary>
    protected override void OnLateFrame()
    {
        if (grapplingHookEffectActive && !fixedUpdateActive) draw();
    }

    void draw()
    {
        if (!lineRendererTargetPositionTransform)
        {
            deactivateGrapplingHookEffect();
            return;
        }

        var origin = lineRendererOriginPositionTransform;
        grapplePoint = lineRendererTargetPositionTransform.Position;
        // Turns the origin itself, so that its x and y axes lie across the rope; the offsets from
        // waveAt rely on that.
        origin.LookAt(grapplePoint);
        // Read before the clock moves on, so the first draw has length 0. With Speed 3 and
        // DistanceSpeed 2 the share reaches 1 after a sixth of a second.
        var share = Maths.Clamp01(scaledTimeOffset * DistanceSpeed);
        scaledTimeOffset += Speed * Time.Delta;
        // The spiral stops turning once the end has arrived.
        if (share < 1) spiralTimeOffset += Speed * SpiralSpeed * Time.Delta;

        var (start, way) = (origin.Position, (grapplePoint - origin.Position) * share);
        var (count, swell, sag) = (lineRenderer.PointCount, MagnitudeOverTime.Evaluate(scaledTimeOffset),
            GravityOverTime.Evaluate(scaledTimeOffset));
        for (var i = 0; i < count; i++)
        {
            // Runs from 0 to 1 with both ends included: 5 points give 0, 0.25, 0.5, 0.75 and 1.
            var along = Maths.Divide(i, count - 1);
            // The offset points up, so the rope sags where the product of the two curves and
            // Gravity is negative.
            var currentPosition = start + way * along + Vector3.Up * GravityOverDistance.Evaluate(along) * sag * Gravity;
            if (swell != 0) currentPosition += swell * origin.TransformDirection(waveAt(along, way.Length()));
            lineRenderer.SetPoint(i, currentPosition);
        }
    }

    Vector3 waveAt(float along, float length)
    {
        // Counts waves from the origin: 10 metres at a Frequency of 0.5 hold 5 of them.
        // Subtracting the clock makes the waves run toward the tip.
        var phase = length * along * Frequency - spiralTimeOffset;
        // Both axes read the same curve, HorizontalOffset apart; a quarter of a wave turns a sine
        // into a circle. Repeat brings the phase back into the 0 to 1 that the curve covers.
        var spiral = new Vector2(Curve.Evaluate(Maths.Repeat(phase + HorizontalOffset, 1)), Curve.Evaluate(Maths.Repeat(phase, 1)));
        var moment = scaledTimeOffset - along * Scale + lastGrappleTime;
        // Stretches 0 to 1 into -1 to 1, so that the rope trembles to both sides.
        var noise = new Vector2(Maths.Noise(moment, 0), Maths.Noise(0, moment)) * 2 - Vector2.One;
        return new((spiral * Magnitude + noise * Strength) * MagnitudeOverDistance.Evaluate(along), 0);
    }
}
