namespace Engine;

/// <summary>
/// Movement that arrives once a frame and is read in frames and in physics steps, which run at different rates.
/// A frame sees its own; the first physics step afterwards sees all that came since the step before it, and further
/// steps see none. So nothing is lost or counted twice, however often it is read.
/// </summary>
public struct Movement
{
    Vector2 frame, sinceStep;
    int lastStep;

    public readonly Vector2 Value => !Time.InPhysicsStep ? frame : Time.StepCount == lastStep + 1 ? sinceStep : Vector2.Zero;

    /// <summary>Call once in every frame, also when nothing moved.</summary>
    public void SetFrame(Vector2 movement)
    {
        if (Time.StepCount != lastStep) sinceStep = Vector2.Zero;
        lastStep = Time.StepCount;
        frame = movement;
        sinceStep += movement;
    }
}
