namespace Zelmar;

/// <summary>Turns somebody who is carried through the air to face the way, about his own up.</summary>
static class turning
{
    public static float angleTo(Transform body, Vector3 way) =>
        Maths.SignedAngle(body.Forward, Maths.ProjectOnPlane(way, body.Up), body.Up);

    /// <summary>This frame's share of the turn; an angle below the least is left as it is.</summary>
    public static void towards(Transform body, Vector3 way, float leastAngle, float speed)
    {
        var angle = angleTo(body, way);
        if (MathF.Abs(angle) > leastAngle) body.Rotate(new Vector3(0, angle * 0.5f * speed * Time.Delta, 0));
    }
}
