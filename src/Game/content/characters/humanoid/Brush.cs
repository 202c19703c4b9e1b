namespace Game.Humanoid;

/// <summary>The colour of one spot, while shapes are laid over it one after the other.</summary>
public struct Brush(Look.Spot spot, Color ground)
{
    public readonly Look.Spot Spot = spot;
    public Color Color = ground;

    public readonly float X => MathF.Abs(Spot.Place.X);
    public readonly float Y => Spot.Place.Y;
    public readonly float Z => Spot.Place.Z;
    public readonly bool Front => Spot.Place.Z > 0;

    public readonly bool Trunk => Spot.Part == BodyPart.Trunk;
    public readonly bool Head => Spot.Part == BodyPart.Head;
    public readonly bool Arm => Spot.Part is BodyPart.LeftArm or BodyPart.RightArm;
    public readonly bool Hand => Spot.Part is BodyPart.LeftHand or BodyPart.RightHand;
    public readonly bool Leg => Spot.Part is BodyPart.LeftLeg or BodyPart.RightLeg;
    public readonly bool Foot => Spot.Part is BodyPart.LeftFoot or BodyPart.RightFoot;

    /// <summary>Metres down the arm from the shoulder's joint.</summary>
    public readonly float Down => (X - 0.185f + 1.435f - Y) * 0.7071f;

    /// <summary>Paints where the distance into a shape is positive, with an edge of about a millimetre.</summary>
    public void Fill(Color color, float inside)
    {
        if (inside > -0.001f) Color = Color.Lerp(Color, color, inside / 0.002f + 0.5f);
    }

    /// <summary>A line of that width where the distance is 0.</summary>
    public void Line(Color color, float distance, float width) => Fill(color, width / 2 - MathF.Abs(distance));

    /// <summary>An oval on the front of the head, and its twin; tilted outer end up.</summary>
    public readonly float Oval(float x, float y, float wide, float high, float tilt = 0)
    {
        var (sin, cos) = MathF.SinCos(tilt * Maths.Deg2Rad);
        float dx = X - x, dy = Y - y;
        float along = dx * cos + dy * sin, across = dy * cos - dx * sin;
        var away = MathF.Sqrt(along * along / (wide * wide) + across * across / (high * high));
        return Z > 0.02f ? (1 - away) * MathF.Min(wide, high) : -1;
    }

    /// <summary>Eyes, brows and lips; the hair's edge runs from the forehead over the temples to the nape.</summary>
    public void Face(Color skin, Color hair, Color iris, Color lips, float beard = 0)
    {
        Color = skin;
        Fill(skin * 0.94f, Oval(0.033f, 1.684f, 0.022f, 0.014f));
        if (beard > 0)
        {
            // Along the jaw up to the ears, and under the nose.
            var jaw = MathF.Min(1.610f + 0.75f * MathF.Max(0, X - 0.024f) - Y, Z + 0.008f);
            Fill(Color.Lerp(skin, hair, beard), MathF.Max(MathF.Min(jaw, Y - 1.575f), Oval(0.013f, 1.6355f, 0.0180f, 0.0062f, -20)));
        }
        Fill(new(0.96f, 0.95f, 0.93f), Oval(0.0325f, 1.679f, 0.0145f, 0.0070f, 4));
        if (Oval(0.0325f, 1.679f, 0.0145f, 0.0070f, 4) > 0)
        {
            Fill(iris, Oval(0.0320f, 1.6795f, 0.0062f, 0.0066f));
            Fill(new(0.05f, 0.04f, 0.05f), Oval(0.0320f, 1.6795f, 0.0030f, 0.0032f));
        }
        Line(new(0.12f, 0.08f, 0.08f), Oval(0.0325f, 1.6792f, 0.0150f, 0.0075f, 4) * (Y > 1.679f ? 1 : 4), 0.0022f);
        Fill(hair * 0.8f, Oval(0.0335f, 1.6985f, 0.0175f, 0.0034f, 8));
        Fill(lips, Oval(0, 1.6235f, 0.0215f, 0.0068f));
        Line(lips * 0.55f, Oval(0, 1.6235f, 0.0215f, 0.0068f) > 0 ? Y - 1.6238f : 1, 0.0016f);
        var edge = Z > 0.045f ? 1.742f - 0.3f * MathF.Max(0, X - 0.045f)
            : Z > -0.005f ? float.Lerp(1.668f, 1.730f, Maths.Clamp01((Z + 0.005f) / 0.05f))
            : float.Lerp(1.608f, 1.668f, Maths.Clamp01((Z + 0.035f) / 0.03f));
        Fill(hair, Y - edge);
    }
}
