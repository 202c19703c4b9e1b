namespace Game.Content;

/// <summary>A gun's outline from the side, filled white, drawn from its model.</summary>
public static class GunIcon
{
    const int Width = 256, Height = 112, Border = 6;
    /// <summary>A pistol is not blown up to the length of a rifle.</summary>
    const float MostPixelsPerMetre = 560;

    static readonly Dictionary<string, Texture> made = [];

    public static Texture Of(weaponInfo gun) =>
        made.TryGetValue(gun.Name, out var icon) ? icon : made[gun.Name] = Draw(Array.Find(Guns.All, each => each.Name == gun.Name));

    /// <summary>An empty picture of the right shape.</summary>
    public static RawImage Show(Transform parent, Vector2 corner, Vector2 offset, float width)
    {
        var place = Interface.Rectangle("Icon", parent).Pin(corner, offset, new(width, width * Height / Width));
        var image = place.Picture();
        image.Color = Theme.Ink;
        return image;
    }

    static Texture Draw(Gun gun)
    {
        var model = SceneObject.Template(gun.Name);
        gun.Model.Make(model.Transform);
        Vector2[] corners = [.. ModelIcon.Corners(model).Select(corner => new Vector2(corner.Place.Z, corner.Place.Y))];

        var (least, most) = (corners.Aggregate(Vector2.Min), corners.Aggregate(Vector2.Max));
        var room = new Vector2(Width, Height);
        var fit = (room - new Vector2(2 * Border)) / (most - least);
        var scale = MathF.Min(MostPixelsPerMetre, MathF.Min(fit.X, fit.Y));
        for (var i = 0; i < corners.Length; i++) corners[i] = (corners[i] - (least + most) / 2) * scale + room / 2;

        var icon = new Texture(Width, Height) { Name = gun.Name + " Icon", Repeats = false, Pixels = new byte[Width * Height * 4] };
        for (var i = 0; i < icon.Pixels.Length; i++) icon.Pixels[i] = (byte)(i % 4 == 3 ? 0 : 255);
        for (var i = 0; i < corners.Length; i += 3) Fill(icon.Pixels, corners[i], corners[i + 1], corners[i + 2]);
        return icon;
    }

    static void Fill(byte[] pixels, Vector2 a, Vector2 b, Vector2 c)
    {
        var (least, most) = (Vector2.Min(a, Vector2.Min(b, c)), Vector2.Max(a, Vector2.Max(b, c)));
        var winding = MathF.Sign(Side(a, b, c));
        if (winding == 0) return;

        for (var y = (int)least.Y; y <= most.Y; y++)
            for (var x = (int)least.X; x <= most.X; x++)
            {
                var point = new Vector2(x + 0.5f, y + 0.5f);
                var inside = Side(a, b, point) * winding >= 0 && Side(b, c, point) * winding >= 0 && Side(c, a, point) * winding >= 0;
                if (inside) pixels[((Height - 1 - y) * Width + x) * 4 + 3] = 255;
            }
    }

    internal static float Side(Vector2 from, Vector2 to, Vector2 point) =>
        (to.X - from.X) * (point.Y - from.Y) - (to.Y - from.Y) * (point.X - from.X);
}
