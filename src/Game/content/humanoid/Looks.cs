/*
 * Colours the hero by where each spot lies on the resting body: a trunk spot at height 1.04 gets
 * the band's colour, one at 1.06 the default.
 */
namespace Game.Humanoid;

/// <summary>Everybody's clothes.</summary>
public static class Looks
{
    public static readonly Look Hero = new("Hero", new Build(), 1.02f, spot => spot.Part switch
    {
        "Head" => spot.Place.Y > 1.6f && spot.Place.Y < 1.64f && spot.Place.Z > 0.05f ? Color.Hex(0xd9a07a) : Color.Hex(0x16306e),
        "Trunk" when MathF.Abs(spot.Place.Y - 1.03f) < 0.02f => Color.Hex(0xf2b632),
        "RightHand" or "LeftHand" or "RightFoot" or "LeftFoot" => Color.Hex(0xc9302c),
        _ => Color.Hex(0x1d4fa8)
    });
}
