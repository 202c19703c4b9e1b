namespace Game.Content;

/// <summary>The look of a car, without physics: for one that is driven, or one that only moves along the street.</summary>
/// <param name="Chassis">All but the wheels. It carries the painted panels.</param>
/// <param name="Wheels">In the order of <see cref="CarShape.WheelAt"/>; they roll about their x.</param>
/// <param name="Doors">The left and the right front door, which turn about their y. Only a car to sit in has them.</param>
public sealed record CarModel(Transform Chassis, Transform[] Wheels, Transform[] Doors)
{
    /// <param name="toSitIn">Off: dark windows, behind which nobody needs to sit, and doors that are one with the panels.</param>
    public static CarModel Show(CarShape shape, Transform parent, Color paint, bool toSitIn = false)
    {
        var chassis = Figures.Show("Chassis", parent, toSitIn ? shape.PanelsWithDoorways : shape.Panels, Paint.Material(paint)).Transform;
        Figures.Show("Trim", chassis, shape.Trim, Paint.Material(Color.White));
        Figures.Show("Windows", chassis, toSitIn ? shape.WindowsWoundDown : shape.Windows,
                toSitIn ? Paint.Material(Paint.Glass.WithAlpha(0.35f), "Transparent") : Paint.Material(Paint.Glass * 0.55f))
            .GetComponent<MeshRenderer>().CastsShadow = !toSitIn;
        var doors = toSitIn ? Array.ConvertAll(Coachwork.Sides, side =>
            Figures.Show("Door", chassis, shape.DoorOn(side), Paint.Material(paint), shape.HingeAt(side)).Transform) : [];
        return new(chassis, [.. Enumerable.Range(0, 4)
            .Select(i => Figures.Show("Wheel", parent, shape.Wheel, Paint.Material(Color.White), shape.WheelAt(i)).Transform)], doors);
    }
}
