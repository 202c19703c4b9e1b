namespace Game.City;

/// <summary>The city's colours and surfaces. Few, so that streets look of one piece and the people in them stand out.</summary>
public static class Paint
{
    public static readonly Color Asphalt = Color.Hex(0x5A6270);
    public static readonly Color Marking = Color.Hex(0xDDE1E4);
    public static readonly Color Pavement = Color.Hex(0xB9B5AC);
    public static readonly Color Kerb = Color.Hex(0x8F8C86);
    public static readonly Color Lawn = Color.Hex(0x7FA85A);
    public static readonly Color Path = Color.Hex(0xD8C8A4);
    public static readonly Color Concrete = Color.Hex(0xA7AAA9);
    public static readonly Color Steel = Color.Hex(0x5D6B78);
    public static readonly Color Signal = Color.Hex(0xF0A430);
    public static readonly Color Wood = Color.Hex(0x9A7350);
    public static readonly Color Tile = Color.Hex(0x9FD4DC);
    public static readonly Color Roof = Color.Hex(0x77726E);
    public static readonly Color Iron = Color.Hex(0x2F3944);
    public static readonly Color Glass = Color.Hex(0x4F7396);
    public static readonly Color Cream = Color.Hex(0xF3EDE0);
    public static readonly Color Lacquer = Color.Hex(0xB8392E);
    /// <summary>The floors of stations: at the Range, at the Lab, and at the Dojo.</summary>
    public static readonly Color Gravel = Color.Hex(0xA39A88), Lino = Color.Hex(0x86A9B8), Tatami = Color.Hex(0xB3A56E);

    public static readonly Color[] Brick = [Color.Hex(0xB5614A), Color.Hex(0xC98A5E), Color.Hex(0xD9B283), Color.Hex(0x9C5B54)];
    public static readonly Color[] Plaster = [Color.Hex(0xE4DCCB), Color.Hex(0xCFC3B2), Color.Hex(0xB8C2C2), Color.Hex(0xDFCBB0)];
    public static readonly Color[] Stone = [Color.Hex(0xB9BEC2), Color.Hex(0xD2C9B8), Color.Hex(0xA3AEB8), Color.Hex(0xCDB49A)];
    /// <summary>The houses near the sea.</summary>
    public static readonly Color[] Pastel = [Color.Hex(0xE9C46F), Color.Hex(0x9CC3C9), Color.Hex(0xE39E86), Color.Hex(0xB4C79A)];
    public static readonly Color[] Towers =
        [Color.Hex(0x7F9DB8), Color.Hex(0xDDD6C6), Color.Hex(0x4E6478), Color.Hex(0xC9A586), Color.Hex(0x86B0AC), Color.Hex(0xE6E9EB)];
    public static readonly Color[] Cars = [Color.Hex(0xC23B3B), Color.Hex(0x2F6DB0), Color.Hex(0xE8E4DA), Color.Hex(0x3F4750),
        Color.Hex(0xE0B040), Color.Hex(0x5C8F6B)];
    public static readonly Color[] Awnings = [Color.Hex(0xC8553D), Color.Hex(0x2E7D73), Color.Hex(0xD9A441), Color.Hex(0x4C6A92)];

    /// <summary>What steps on it sound like; none for stone and all that sounds like it.</summary>
    public static string Surface(Color color) =>
        color == Lawn ? "Grass" :
        color == Path ? "Sand" :
        color == Wood ? "Wood" :
        color == Steel || color == Signal ? "Metal" : null;

    static readonly Dictionary<(Color, string), Material> materials = new();
    static readonly Dictionary<(Color, Vector2, Vector2), Material> facades = new();

    /// <summary>One material for each colour and surface, shared by the whole city.</summary>
    public static Material Material(Color color, string shader = "Lit")
    {
        if (materials.TryGetValue((color, shader), out var material) && material) return material;
        return materials[(color, shader)] = new Material(color, shader);
    }

    /// <summary>A wall with rows of windows: how wide and high a cell is, and which share of it is glass.</summary>
    public static Material Facade(Color wall, Vector2 cell, Vector2 glass)
    {
        var key = (wall, cell, glass);
        if (facades.TryGetValue(key, out var material) && material) return material;
        material = new Material(wall, "Facade");
        material.SetVector("_Windows", new(cell, glass.X, glass.Y));
        return facades[key] = material;
    }
}
