namespace Game.Content;

/// <summary>On a bow: its string follows the hand that draws it, bends the limbs, and hums when it is let go.</summary>
public sealed class Bowstring : Component
{
    /// <summary>Metres from the grip back to the string, at rest and at full draw.</summary>
    public const float Brace = 0.17f, FullDraw = 0.66f;
    /// <summary>From the middle to where a limb begins, and from there up to its tip.</summary>
    public const float Riser = 0.12f, Limb = 0.5f;

    const float MostBend = 20, ArrowAboveFist = 0.05f;

    /// <summary>Upright, shooting along z.</summary>
    public Transform Frame;
    public Transform UpperLimb, LowerLimb, UpperHalf, LowerHalf;
    public AudioSource Speaker;

    bool nocked;
    float loosedAt = float.MinValue;

    public Vector3 ArrowRest => Frame.TransformPoint(new(0.02f, ArrowAboveFist, 0));

    public void Nock()
    {
        nocked = true;
        Speaker.PlayOneShot(Bowyer.Creak);
    }

    public void Loose()
    {
        nocked = false;
        loosedAt = Time.Now;
        Speaker.PlayOneShot(Bowyer.Twang);
    }

    public void Slacken() => nocked = false;

    /// <summary>As it hangs on a back.</summary>
    public void Rest()
    {
        nocked = false;
        loosedAt = float.MinValue;
        Raise(0, default, default);
        DrawTo(default);
    }

    /// <summary>From how it lies in the fist (0) to that pose (1).</summary>
    public void Raise(float share, Vector3 grip, Quaternion aim)
    {
        Frame.SetLocalPositionAndRotation(Vector3.Zero, Quaternion.Euler(90, 0, 0));
        if (share > 0) Frame.SetPositionAndRotation(Maths.Lerp(Frame.Position, grip, share), Maths.Slerp(Frame.Rotation, aim, share));
    }

    public void DrawTo(Vector3 hand)
    {
        var since = MathF.Min(Time.Now - loosedAt, 1);
        var middle = new Vector3(0, 0, -Brace + 0.07f * Synth.Sine(since * 13) * Synth.Decay(since, 0.06f));
        if (nocked) middle = Frame.InverseTransformPoint(hand);
        middle.Z = MathF.Min(middle.Z, -Brace / 2);

        var bend = MostBend * (-middle.Z - Brace) / (FullDraw - Brace);
        Span(UpperLimb, UpperHalf, Quaternion.Identity, bend, middle);
        Span(LowerLimb, LowerHalf, Quaternion.Euler(0, 0, 180), bend, middle);
    }

    static void Span(Transform limb, Transform half, Quaternion side, float bend, Vector3 middle)
    {
        limb.SetLocalPositionAndRotation(Vector3.Transform(Vector3.Up * Riser, side), side * Quaternion.Euler(-bend, 0, 0));
        var toTip = limb.LocalPosition + Vector3.Transform(new(0, Limb, -Brace), limb.LocalRotation) - middle;
        half.SetLocalPositionAndRotation(middle, Maths.FromTo(Vector3.Transform(Vector3.Up, side), toTip) * side);
        half.LocalScale = new(1, toTip.Length() / (Riser + Limb), 1);
    }
}
