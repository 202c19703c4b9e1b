namespace Game.Content;

/// <summary>Each has a colour of its own, by which it is known at a distance.</summary>
public static class GunModels
{
    static readonly Color steel = Color.Hex(0xb8c0c8), iron = Color.Hex(0x565e68), black = Color.Hex(0x2a2e35), bore = Color.Hex(0x08090b);
    static readonly Color sand = Color.Hex(0xc2a36b), wood = Color.Hex(0x9a5a2c), olive = Color.Hex(0x66773f);
    static readonly Color amber = Color.Hex(0xffb021), red = Color.Hex(0xd23b2c);

    public static readonly GunModel Pistol = Handgun("Pistol", steel);
    public static readonly GunModel BlackPistol = Handgun("Black Pistol", iron);

    static GunModel Handgun(string name, Color slide) => new(name, gun => gun
        .In(black).Grip(frame: 4.4f).Slab(3, [(-4.4f, 4.4f), (-4.4f, 5.8f), (15.5f, 5.8f), (15, 4)])
        .In(iron).Tube(0.85f, 4, 17.2f, y: 7.3f).In(bore).Tube(0.55f, 17, 17.3f, y: 7.3f))
    {
        Muzzle = new(0, 0.073f, 0.175f),
        Sight = new(0, 0.1f, -0.03f),
        ShellPort = new(0.018f, 0.082f, 0.04f),
        OffHand = Placement.Holding(new(-0.003f, -0.032f, 0.008f), along: new(0.1f, -0.15f, 1), back: new(-1, -0.2f, 0)),
        Slide = gun => gun
            .In(slide).Slab(3.2f, [(-4, 5.7f), (-3.4f, 9), (16.4f, 9), (16.4f, 6.4f), (15.6f, 5.7f)])
            .In(black).Box(3.3f, -2.4f, -1.9f, 6.2f, 8.4f).Box(3.3f, -1.3f, -0.8f, 6.2f, 8.4f).Box(3.3f, -0.2f, 0.3f, 6.2f, 8.4f)
            .Box(1.4f, 3, 6.5f, 7.6f, 9.05f, x: 1).Sights(rear: -3, front: 15.6f, foot: 8.9f, top: 10, amber),
        SlideWay = 0.04f,
        LocksOpen = true,
        Magazine = gun => gun.In(iron).Slab(2.2f, [(-3.2f, -5.5f), (-1, 3.5f), (2.3f, 3.5f), (0.5f, -5.5f)])
            .Box(3.2f, -4, 1.4f, -6.5f, -5.5f),
        HandOnMagazine = Placement.Holding(new(0, -0.075f, -0.01f), along: new(0.6f, 0.25f, 0.8f), back: new(-0.4f, -1, 0)),
        MagazineWay = new(-0.02f, -0.17f, -0.04f),
    };

    /// <summary>Palm up, with the fingers around the far side.</summary>
    static Placement Under(float y, float z) => Placement.Holding(new(0, y, z), along: new(0.72f, 0.3f, 0.62f), back: new(-0.35f, -1, 0));

    public static readonly GunModel Rifle = new("Rifle", gun => gun
        .In(black).Grip(frame: 4).Slab(4, [(-5, 4), (-5, 9.6f), (19, 9.6f), (19, 4)]).Box(3.6f, 8, 16.4f, 1, 4.2f)
        .Tube(1.5f, -14, -5, y: 7).Box(3.8f, -27.5f, -26, -2.6f, 9.2f)
        .In(sand).Slab(3.6f, [(-26, -2), (-26, 9), (-12, 9), (-12, 4.6f), (-22, -2)])
        .Slab(4.6f, [(19, 4.2f), (19, 9.8f), (40, 9.6f), (40, 5.2f), (38, 4.2f)])
        .In(black).Box(4.7f, 22, 25.5f, 7.2f, 8.4f).Box(4.7f, 27.5f, 31, 7.2f, 8.4f).Box(4.7f, 33, 36.5f, 7.2f, 8.4f)
        .In(iron).Box(2.2f, -4, 39, 9.5f, 10.5f).Tube(0.95f, 40, 52, y: 7.3f).In(black).Tube(1.4f, 50, 56, y: 7.3f)
        .In(bore).Tube(0.8f, 55.8f, 56.1f, y: 7.3f))
    {
        IronSights = gun => gun.In(black).Box(2.4f, -1.5f, 1.3f, 10.4f, 12.2f).Box(1.2f, 36, 38.5f, 10.4f, 12.2f)
            .Sights(rear: -0.5f, front: 38, foot: 12, top: 13.6f, amber),
        Muzzle = new(0, 0.073f, 0.565f),
        Sight = new(0, 0.136f, 0),
        ShellPort = new(0.025f, 0.075f, 0.1f),
        OffHand = Under(0.056f, 0.27f),
        Slide = gun => gun.In(steel).Box(1, 8, 14, 6.4f, 8.4f, x: 1.7f).Box(2, 13, 14, 7, 7.9f, x: 2.8f),
        SlideWay = 0.05f,
        LocksOpen = true,
        Magazine = gun => gun.In(iron)
            .Slab(2.6f, [(9.4f, -5), (8.8f, 3), (15.6f, 3), (16.2f, -4)]).Slab(2.6f, [(11.8f, -13), (9.4f, -5), (16.2f, -4), (18.2f, -11)]),
        HandOnMagazine = Placement.Holding(new(0, -0.06f, 0.135f), along: new(0.3f, 0.3f, 1), back: Vector3.Left),
    };

    public static readonly GunModel Shotgun = new("Shotgun", gun => gun
        .In(black).Grip(frame: 4).Box(4.2f, -28, -26, -4, 7.6f)
        .In(iron).Slab(4.2f, [(-5, 4), (-5, 7.6f), (-1, 9.8f), (18, 9.8f), (18, 3.4f), (8, 3.4f)])
        .Tube(1.35f, 18, 62, y: 8.3f).In(black).Tube(1.25f, 18, 55, y: 5.2f).Box(2.4f, 51, 53, 4.5f, 9)
        .In(bore).Tube(1.05f, 61.8f, 62.1f, y: 8.3f).Box(1, 7, 14, 6.4f, 8.8f, x: 1.7f)
        .In(wood).Slab(3.8f, [(-26, -3.6f), (-26, 7.4f), (-5, 7.6f), (-5, 3.6f)])
        .In(red).Box(1.4f, 2, 3.7f, 4.4f, 8.8f, x: -2.5f).Box(1.4f, 4.2f, 5.9f, 4.4f, 8.8f, x: -2.5f)
        .Box(1.4f, 6.4f, 8.1f, 4.4f, 8.8f, x: -2.5f)
        .In(black).Sights(rear: 2, front: 60, foot: 9.5f, top: 11.4f, red))
    {
        Muzzle = new(0, 0.083f, 0.625f),
        Sight = new(0, 0.115f, 0.02f),
        ShellPort = new(0.025f, 0.076f, 0.1f),
        OffHand = Under(0.044f, 0.31f),
        Slide = gun => gun.In(wood).Tube(2.3f, 26, 43, y: 4.9f).In(black).Tube(2.38f, 28, 28.6f, y: 4.9f).Tube(2.38f, 40.4f, 41, y: 4.9f),
        SlideWay = 0.08f,
        IsPumped = true,
        Magazine = gun => gun.In(red).Tube(1, 10.5f, 15.5f, y: 4.8f).In(amber).Tube(1.05f, 9.3f, 10.5f, y: 4.8f),
        HandOnMagazine = Under(0.02f, 0.115f),
        MagazineWay = new(-0.05f, -0.13f, -0.04f),
        Loadings = 3,
    };

    public static readonly GunModel Launcher = new("Rocket Launcher", gun => gun
        .In(black).Grip(frame: 4.4f).Box(3.6f, -4, 24, 4.2f, 8.4f).Box(3, 18.5f, 22, -5, 4.4f).Box(5, -28, -12, 6.2f, 9)
        .In(olive).Tube(5.2f, -44, 42, y: 13)
        .In(black).Tube(7, -54, -44, y: 13, frontRadius: 5.4f).Tube(5.5f, 38, 44, y: 13, frontRadius: 6.6f).Tube(6.6f, 44, 47, y: 13)
        .Tube(5.5f, -10, -7, y: 13).Tube(5.5f, 14, 17, y: 13)
        .In(amber).Tube(5.3f, 30, 33, y: 13).Tube(5.3f, -38, -35, y: 13)
        .In(bore).Tube(5.4f, 46.8f, 47.1f, y: 13).Tube(6, -54.1f, -53.8f, y: 13)
        // the sight stands out to the left, where the eye is
        .In(black).Box(8.5f, 4, 5.2f, 20.4f, 21, x: -9).Box(1.2f, 4, 5.2f, 14, 21, x: -4.8f)
        .Box(0.5f, 4, 5.2f, 20.4f, 24.9f, x: -13).Box(0.5f, 4, 5.2f, 20.4f, 24.9f, x: -9).Box(4.5f, 4, 5.2f, 24.5f, 25, x: -11)
        .In(amber).Box(0.25f, 4.4f, 4.8f, 21, 22.7f, x: -11))
    {
        Muzzle = new(0, 0.13f, 0.52f),
        Sight = new(-0.11f, 0.228f, 0.04f),
        ShellPort = new(0, 0.13f, -0.54f),
        OffHand = Placement.Holding(new(0, -0.005f, 0.2f), along: new(0.55f, 0.1f, 1), back: Vector3.Left),
        Round = gun => gun.In(red).Tube(3.6f, 47, 54, y: 13, frontRadius: 0.5f),
        Magazine = gun => gun.In(iron).Box(5.4f, 25, 36, 1, 8.6f).In(amber).Box(5.5f, 27, 34, 2.4f, 3.4f),
        HandOnMagazine = Under(0.015f, 0.28f),
        MagazineWay = new(-0.1f, -0.25f, -0.1f),
    };
}
