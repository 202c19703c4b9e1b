namespace Game.Content;

/// <summary>The look of a car, without physics: for one that is driven, or one that only moves along the street.</summary>
/// <param name="Chassis">All but the wheels. It carries the painted panels.</param>
/// <param name="Wheels">In the order of <see cref="CarShape.WheelAt"/>; they roll about their x.</param>
public sealed record CarModel(Transform Chassis, Transform[] Wheels)
{
    /// <param name="seeThrough">Off: dark windows, behind which nobody needs to sit.</param>
    public static CarModel Show(CarShape shape, Transform parent, Color paint, bool seeThrough = false)
    {
        var chassis = Figures.Show("Chassis", parent, shape.Panels, Paint.Material(paint)).Transform;
        Figures.Show("Trim", chassis, shape.Trim, Paint.Material(Color.White));
        Figures.Show("Windows", chassis, shape.Windows,
                seeThrough ? Paint.Material(Paint.Glass.WithAlpha(0.35f), "Transparent") : Paint.Material(Paint.Glass * 0.55f))
            .GetComponent<MeshRenderer>().CastsShadow = !seeThrough;
        return new(chassis, [.. Enumerable.Range(0, 4)
            .Select(i => Figures.Show("Wheel", parent, shape.Wheel, Paint.Material(Color.White), shape.WheelAt(i)).Transform)]);
    }
}
