namespace Game.Content;

/// <summary>
/// Lets a foot feel the ground where the picture shows it standing. On the way up a stair the body is ahead of its
/// picture, and its feet would touch nothing.
/// </summary>
class Sole : Component
{
    public Transform Character;
    BoxCollider touch;
    Vector3 centre;
    float heightBefore;

    protected override void OnStart()
    {
        touch = GetComponent<BoxCollider>();
        centre = touch.Centre;
    }

    protected override void OnPhysicsStep()
    {
        var height = Vector3.Dot(Character.Position, Character.Up);
        var rise = Maths.Clamp(height - heightBefore, 0, 0.05f);
        heightBefore = height;
        touch.Centre = centre - Vector3.UnitY * rise * 1.5f;
    }
}
