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
    static readonly Dictionary<string, int> ids = new();
    static readonly List<string> names = new();

    readonly Dictionary<string, Vector4> values = new();
    readonly Dictionary<string, Texture> textures = new();
    Shader shader = Shader.Find("Lit");
    Texture texture;
    Vector2 textureOffset, textureScale = Vector2.One;

    /// <summary>The renderer that it was copied for.</summary>
    internal Renderer Owner;

    public Material() => Color = Color.White;
    public Material(Shader shader) : this() => Shader = shader;
    public Material(Color color, string shader = "Lit") : this(Shader.Find(shader)) => Color = color;
    public Material(Material source)
    {
        Name = source.Name;
        shader = source.shader;
        texture = source.texture;
        textureOffset = source.textureOffset;
        textureScale = source.textureScale;
        foreach (var (name, value) in source.values) values[name] = value;
        foreach (var (name, value) in source.textures) textures[name] = value;
    }

    public Shader Shader { get => shader; set => Set(ref shader, value); }
    public Texture Texture { get => texture; set => Set(ref texture, value); }
    public Vector2 TextureOffset { get => textureOffset; set => Set(ref textureOffset, value); }
    public Vector2 TextureScale { get => textureScale; set => Set(ref textureScale, value); }

    /// <summary>The main colour, "_Color".</summary>
    public Color Color { get => GetColor("_Color"); set => SetColor("_Color", value); }

    /// <summary>Rises with every change.</summary>
    public int Version { get; private set; }
    /// <summary>For whoever draws: what it keeps about this material.</summary>
    public object DrawState { get; set; }

    /// <summary>Whether it was ever set; "_Color" always is.</summary>
    public bool HasProperty(string name) => values.ContainsKey(name) || textures.ContainsKey(name);
    public Color GetColor(string name) => (Color)GetVector(name);
    /// <summary>Seen in the next picture, as with all others.</summary>
    public void SetColor(string name, Color value) => SetVector(name, value);
    public float GetFloat(string name) => GetVector(name).X;
    public void SetFloat(string name, float value) => SetVector(name, new(value, 0, 0, 0));
    public Vector4 GetVector(string name) => values.GetValueOrDefault(name);
    public void SetVector(string name, Vector4 value)
    {
        if (values.TryGetValue(name, out var old) && old == value) return;
        values[name] = value;
        Version++;
    }
    public Texture GetTexture(string name) => textures.GetValueOrDefault(name);
    public void SetTexture(string name, Texture value)
    {
        textures[name] = value;
        Version++;
    }

    // ---- the same by number

    /// <summary>A number that stands for a property's name, 0 or more.</summary>
    public static int Id(string name)
    {
        if (ids.TryGetValue(name, out var id)) return id;
        names.Add(name);
        return ids[name] = names.Count - 1;
    }

    public bool HasProperty(int id) => HasProperty(names[id]);
    public Color GetColor(int id) => GetColor(names[id]);
    public void SetColor(int id, Color value) => SetColor(names[id], value);
    public float GetFloat(int id) => GetFloat(names[id]);
    public void SetFloat(int id, float value) => SetFloat(names[id], value);
    public void SetVector(int id, Vector4 value) => SetVector(names[id], value);
    public void SetTexture(int id, Texture value) => SetTexture(names[id], value);

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Version++;
    }
}

/// <summary>8-bit pixels, red green blue alpha, rows from the top. Texture coordinates count from the lower left corner.</summary>
public partial class Texture : Asset
{
    public int Width { get; protected set; }
    public int Height { get; protected set; }
    public byte[] Pixels = [];
    /// <summary>Goes on beyond its edges, as a pattern does. A picture does not, and so its edges stay clean.</summary>
    public bool Repeats = true;
    /// <summary>Rises with every change.</summary>
    public int Version { get; private set; }

    public Texture(int width, int height)
    {
        (Width, Height) = (width, height);
        Pixels = new byte[width * height * 4];
    }

    /// <summary>For whoever draws: its copy of the pixels.</summary>
    public object DrawState { get; set; }

    /// <summary>Call after writing the pixels.</summary>
    public void Changed() => Version++;
}

/// <summary>A picture that a camera draws into.</summary>
public sealed class RenderTexture(int width, int height) : Texture(width, height)
{
}
