namespace Zelmar;

/// <summary>Swings to and fro about where it stands.</summary>
public class moveObject : Component
{
    public bool movementEnabled = true;
    /// <summary>Of the swing: 2 pi is one a second.</summary>
    public float speed;
    /// <summary>From one end to the other.</summary>
    public float moveAmount;
    public Vector3 direction = Vector3.Up;
    /// <summary>Along the axes below, under its parent; otherwise along its own.</summary>
    public bool useLocalPosition;
    public Vector3 originalPosition;
    public Transform mainTransform;
    public Vector3 vectorRight = Vector3.Right, vectorUp = Vector3.Up, vectorForward = Vector3.Forward;

    protected override void OnStart()
    {
        if (!mainTransform) mainTransform = Transform;
        originalPosition = useLocalPosition ? mainTransform.LocalPosition : mainTransform.Position;
    }

    protected override void OnPhysicsStep()
    {
        if (!movementEnabled) return;
        var offset = MathF.Cos(Time.Now * speed) * 0.5f * moveAmount;
        if (useLocalPosition)
            mainTransform.LocalPosition = originalPosition + offset *
                (direction.X * vectorRight + direction.Y * vectorUp + direction.Z * vectorForward);
        else mainTransform.Position = originalPosition + offset * mainTransform.TransformDirection(direction);
    }

    public void setMovementEnabledState(bool state) => movementEnabled = state;
    public void enableMovement() => setMovementEnabledState(true);
    public void disableMovement() => setMovementEnabledState(false);
    public void changeMovementEnabledState() => setMovementEnabledState(!movementEnabled);
}
