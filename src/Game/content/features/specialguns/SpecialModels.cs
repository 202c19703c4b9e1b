/*
 * Describes the special guns as simple solids laid along the barrel, measured in centimetres. Make
 * joins each gun's own front to a shared stock, grip and sights, keeps the tank apart as the
 * magazine, and borrows the sight and hand positions from the rifle. The solids sit in delegates
 * that are handed a GunShape to draw on, whose colour stays in force until the next In.
 */
namespace Game.Content;

/// <summary>The shapes of the special guns. All are held like the rifle, and have nothing else in common with it.</summary>
static class SpecialModels
{
    /// <summary>
    /// The colours have to stay above the models. Static fields are initialised from top to bottom,
    /// and Make takes a colour as an argument at once, so one declared further down would still be
    /// the default.
    /// </summary>
    public static readonly Color Cyan = Color.Hex(0x3FD8F0), Red = Color.Hex(0xE8402C), Violet = Color.Hex(0x9A5CF0);

    /// <summary>
    /// Height of the barrel's axis. Make puts the muzzle at the same height, so moving the tubes
    /// alone would let shots leave beside the barrel.
    /// </summary>
    const float Bore = 7.3f;

    static readonly Color black = Color.Hex(0x2A2E35), iron = Color.Hex(0x565E68), brass = Color.Hex(0xD9A93F);
    static readonly Color white = Color.Hex(0xE9ECEF), yellow = Color.Hex(0xF2B71F), olive = Color.Hex(0x66773F);

    public static readonly GunModel Flamethrower = Make("Flamethrower", length: 64, Red, static gun => gun
        .In(iron).Tube(2.2f, 12, 50, Bore).In(black).Tube(3, 20, 36, Bore)
        .In(brass).Tube(2.8f, 39, 40.5f, Bore).Tube(2.8f, 44, 45.5f, Bore).Tube(0.5f, 40, 63, 2.6f)
        .In(black).Tube(2.4f, 50, 64, Bore, frontRadius: 4).In(Red).Tube(3.4f, -4, 20, Bore, x: 5.6f),
        tank: static gun => gun.In(Red).Tube(4.6f, 10, 21, -1.5f).In(brass).Tube(4.8f, 14.5f, 16.5f, -1.5f));

    public static readonly GunModel Beam = Make("Beam Gun", length: 62, white, static gun =>
    {
        gun.In(white).Slab(5.4f, [(10, 3.6f), (10, 11), (30, 11), (40, 9), (40, 5), (34, 3.6f)])
            .In(iron).Tube(1.1f, 40, 58, Bore).In(Red).Tube(1.8f, 58, 62, Bore, frontRadius: 0.4f).Box(5.6f, 13, 32, 6.8f, 7.8f);
        // Four rings in the red still in force, each 1.2 long. They start at 42, 46, 50 and 54 and
        // shrink in radius from 3.8 to 2.3.
        for (var coil = 0; coil < 4; coil++) gun.Tube(3.8f - coil * 0.5f, 42 + coil * 4, 43.2f + coil * 4, Bore);
    }, tank: gun => Cell(gun, Red));

    /// <summary>
    /// The last two boxes cross at the middle of the body and make a plus sign, 7 long and 6 high.
    /// At 7.6 wide they stand out on both sides of the tube, which is 7.2 across.
    /// </summary>
    public static readonly GunModel Healer = Make("Healer", length: 48, white, static gun => gun
        .In(white).Tube(3.6f, 10, 36, Bore).Tube(2, 39, 47, Bore, frontRadius: 5.6f)
        .In(Theme.Good).Tube(2.6f, 36, 39, Bore).Tube(4.6f, 47, 47.4f, Bore)
        .Box(7.6f, 15, 22, 6.3f, 8.3f).Box(7.6f, 17.5f, 19.5f, 4.3f, 10.3f), tank: gun => Cell(gun, Theme.Good));

    public static readonly GunModel Cutter = Make("Plasma Cutter", length: 47, yellow, static gun =>
    {
        gun.In(yellow).Slab(7, [(10, 3.6f), (10, 11), (36, 11.6f), (40, 10), (40, 4.6f), (36, 3.6f)]).In(iron).Tube(3, 40, 45, Bore);
        // Runs for 13, 20 and 27, which gives three slanted stripes. They are 7.2 wide on a body
        // of 7, so they stand 0.1 proud on each side and do not share its surface.
        for (var stripe = 13; stripe < 34; stripe += 7)
            gun.In(black).Slab(7.2f, [(stripe, 5), (stripe + 3, 10), (stripe + 5.5f, 10), (stripe + 2.5f, 5)]);
    }, tank: gun => Cell(gun, Cyan));

    /// <summary>
    /// The black rings end at 14 and begin again at 28, at x = -4.6 and 4.6. PrototypeTanks fills
    /// just that gap with a separate mesh, so the two must be moved together.
    /// </summary>
    public static readonly GunModel Prototype = Make("Prototype", length: 56, Violet, static gun => gun
        .In(Violet).Slab(5.4f, [(10, 3.6f), (10, 10.6f), (38, 10.6f), (42, Bore), (38, 3.6f)])
        .In(iron).Tube(2.6f, 38, 46, Bore).Box(1.2f, 38, 56, 5.8f, 8.8f, x: -3.4f).Box(1.2f, 38, 56, 5.8f, 8.8f, x: 3.4f)
        .In(black).Tube(2.7f, 12, 14, 9, x: -4.6f).Tube(2.7f, 28, 30, 9, x: -4.6f)
        .Tube(2.7f, 12, 14, 9, x: 4.6f).Tube(2.7f, 28, 30, 9, x: 4.6f), tank: gun => Cell(gun, Violet));

    /// <summary>White, to be tinted by what is in them.</summary>
    public static Mesh PrototypeTanks() =>
        GunShape.Build("Tanks", static gun => gun.In(Color.White).Tube(2.3f, 14, 28, 9, x: -4.6f).Tube(2.3f, 14, 28, 9, x: 4.6f));

    public static readonly GunModel MineLayer = Make("Mine Layer", length: 48, olive, static gun => gun
        .In(olive).Box(5, 10, 34, 3.6f, 10.4f).Box(13, 32, 46, 5, 9.6f)
        .In(black).Box(11, 45.8f, 48, 6, 8.6f).In(yellow).Box(13.2f, 41, 43, 4.9f, 9.7f),
        tank: static gun => gun.In(iron).Box(9, 9, 19, -7, 3.6f).In(Red).Box(9.2f, 11, 17, -4.5f, -3.5f).Box(9.2f, 11, 17, -1.5f, -0.5f));

    /// <summary>
    /// The coloured band is 0.2 wider than the black cell, so it shows on both flanks.
    /// </summary>
    static void Cell(GunShape gun, Color charge) => gun.In(black).Box(3.4f, 9.4f, 16, -8, 3.6f).In(charge).Box(3.6f, 11, 14.4f, -6.5f, 1);

    /// <param name="length">Centimetres from the grip to the muzzle.</param>
    static GunModel Make(string name, float length, Color paint, Action<GunShape> front, Action<GunShape> tank) => new(name, gun =>
        front(gun.In(paint).Slab(3.6f, [(-26, -1), (-26, 9), (-14, 9), (-14, 5.4f), (-23, -1)])
            .In(black).Tube(1.6f, -14, -5, y: 7).Box(3.8f, -27.5f, -26, -1.6f, 9.2f).Grip(frame: 4).Box(4.2f, -5, 12, 4, 10)
            .Sights(rear: 0, front: 33, foot: 10, top: 13.6f, paint)))
    {
        // Turns centimetres into metres: a gun of length 64 has its muzzle at (0, 0.073, 0.64).
        Muzzle = new(0, Bore / 100, length / 100),
        Sight = GunModels.Rifle.Sight,
        OffHand = GunModels.Rifle.OffHand,
        Magazine = tank,
        HandOnMagazine = GunModels.Rifle.HandOnMagazine,
    };
}
