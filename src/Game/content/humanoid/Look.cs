namespace Game.Humanoid;

/// <summary>How somebody looks: build, height and what is painted on the skin.</summary>
public sealed class Look(string name, Build build, float size, Func<Look.Spot, Color> paint)
{
    public readonly string Name = name;
    public readonly Build Build = build;

    /// <summary>1 is 1.8 m tall.</summary>
    public readonly float Size = size;

    Material material;

    /// <summary>A place on the body at rest; parts are called BodyPart.Head, BodyPart.Trunk, BodyPart.RightArm and so on.</summary>
    public readonly record struct Spot(Vector3 Place, Vector3 Normal, BodyPart Part);

    public Material Material => material ? material : material = new Material { Name = Name, Texture = Painter.Paint(BodyMesh.Of(Build), paint) };
}
