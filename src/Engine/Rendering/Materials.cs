namespace Engine;

/// <summary>A small family, chosen by name; the window knows how to draw each.</summary>
public sealed class Shader : Asset
{
    static readonly Dictionary<string, Shader> all = new();

    /// <summary>Always the same object for a name.</summary>
    public static Shader Find(string name)
    {
        if (all.TryGetValue(name, out var shader) && shader) return shader;
        return all[name] = new Shader { Name = name };
    }
}

/// <summary>How a surface looks. Each renderer has its own copies once it has asked for them.</summary>
public sealed partial class Material : Asset
{
    public Shader Shader = Shader.Find("Lit");
    public Texture Texture;
    public Vector2 TextureOffset, TextureScale = Vector2.One;
    readonly Dictionary<string, Vector4> values = new();
    readonly Dictionary<string, Texture> textures = new();

    public Material() => Color = Color.White;
    public Material(Shader shader) : this() => Shader = shader;
    public Material(Color color, string shader = "Lit") : this(Shader.Find(shader)) => Color = color;
    public Material(Material source)
    {
        Name = source.Name;
        (Shader, Texture, TextureOffset, TextureScale) = (source.Shader, source.Texture, source.TextureOffset, source.TextureScale);
        foreach (var (name, value) in source.values) values[name] = value;
        foreach (var (name, texture) in source.textures) textures[name] = texture;
    }

    /// <summary>The main colour, "_Color".</summary>
    public Color Color { get => GetColor("_Color"); set => SetColor("_Color", value); }

    public bool HasProperty(string name) => values.ContainsKey(name) || textures.ContainsKey(name);
    public Color GetColor(string name) => (Color)GetVector(name);
    public void SetColor(string name, Color value) => SetVector(name, value);
    public float GetFloat(string name) => GetVector(name).X;
    public void SetFloat(string name, float value) => SetVector(name, new(value, 0, 0, 0));
    public Vector4 GetVector(string name) => values.GetValueOrDefault(name);
    public void SetVector(string name, Vector4 value) => values[name] = value;
    public Texture GetTexture(string name) => textures.GetValueOrDefault(name);
    public void SetTexture(string name, Texture value) => textures[name] = value;
}

/// <summary>8-bit pixels, red green blue alpha, rows from the top.</summary>
public partial class Texture : Asset
{
    public int Width { get; protected set; }
    public int Height { get; protected set; }
    public byte[] Pixels = [];
    /// <summary>Rises with every change.</summary>
    public int Version { get; private set; }

    public Texture(int width, int height)
    {
        (Width, Height) = (width, height);
        Pixels = new byte[width * height * 4];
    }

    public void Changed() => Version++;
}

/// <summary>A picture that a camera draws into.</summary>
public sealed class RenderTexture(int width, int height) : Texture(width, height)
{
}
