namespace Playtest;

/// <summary>
/// The game's own window with its touch controls: the mouse is the finger, and the only one. It presses before it walks, and walks before
/// it looks around.
/// </summary>
sealed class OneFinger(Action frame) : TouchHands(frame)
{
    const float DegreesPerPixel = 0.7f;
    const int Lifting = -1;

    readonly Dictionary<int, Vector2> wishes = [];
    int doing;
    float aside;
    Vector2 landed;

    public override bool HasTwoThumbs => false;

    protected override void Land(int finger, Vector2 pixel) => wishes[finger] = pixel;
    protected override void Lift(int finger)
    {
        wishes.Remove(finger);
        if (finger == doing) doing = Lifting;
    }

    public override void LetGo()
    {
        wishes.Clear();
        doing = 0;
        base.LetGo();
    }

    public override bool Turn(Vector2 pixels)
    {
        aside = pixels.X;
        return base.Turn(pixels) && doing == Looking;
    }

    public override void BeforeFrame()
    {
        base.BeforeFrame();
        var next = wishes.Keys.OrderByDescending(static finger => finger == Looking ? 0 : finger).FirstOrDefault();
        if (doing != 0 && next != doing)
        {
            doing = 0;
            Devices.Next.Release(Key.Mouse0);
        }
        else if (next != 0)
        {
            if (doing == 0) landed = wishes[next];
            var place = next switch
            {
                Looking => Free + wishes[next] - landed,
                Walking => doing == 0 ? Home : Home + Steered(wishes[next] - Home),
                _ => wishes[next],
            };
            Devices.Next.MoveMouse(place - Devices.MousePosition);
            Devices.Next.Press(Key.Mouse0);
            doing = next;
        }
        aside = 0;
    }

    /// <summary>It cannot turn the view meanwhile, so the stick itself goes a little to that side.</summary>
    Vector2 Steered(Vector2 push) => Vector2.Transform(push, Matrix3x2.CreateRotation(-aside * DegreesPerPixel * Maths.Deg2Rad));
}
