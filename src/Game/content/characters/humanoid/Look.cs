namespace Game.Humanoid;

/// <summary>How somebody looks: build, height and what is painted on the skin.</summary>
public sealed class Look(string name, Build build, float size, Func<Look.Spot, Color> paint)
{
    public readonly string Name = name;
    public readonly Build Build = build;

    /// <summary>1 is 1.8 m tall.</summary>
    public readonly float Size = size;

    readonly Lock painting = new();
    Material material;
    Texture texture;

    /// <summary>A place on the body at rest.</summary>
    public readonly record struct Spot(Vector3 Place, Vector3 Normal, BodyPart Part);

    /// <summary>Makes bodies and paint of several looks at once, on all cores, before somebody has to wait for them.</summary>
    public static void Prepare(params Look[] looks) => Parallel.ForEach(looks, static look => _ = look.Texture);

    /// <summary>The same while the game goes on. Who needs a look before it is done waits for that one.</summary>
    public static void PrepareMeanwhile(params Look[] looks) => Task.Run(() => Prepare(looks));

    Texture Texture
    {
        get
        {
            lock (painting) return texture ? texture : texture = Painter.Paint(BodyMesh.Of(Build), paint);
        }
    }

    public Material Material => material ? material : material = new Material { Name = Name, Texture = Texture };
}
