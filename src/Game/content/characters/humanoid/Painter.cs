/*
 * Fills a square texture for a body by walking over its triangles in texture space. For each pixel
 * inside a triangle, Paint works out the matching place and normal on the body and asks the given
 * function for the colour. The done array records which pixels were painted, and Spread then uses
 * it to grow the colours outwards, so it has to run after all triangles are finished.
 */
namespace Game.Humanoid;

/// <summary>Paints a texture by asking for the colour of each spot of the body, so that seams never show.</summary>
static class Painter
{
    const int Size = 1024;

    public static Texture Paint(BodyMesh body, Func<Look.Spot, Color> paint)
    {
        var mesh = body.Near;
        var texture = new Texture(Size, Size) { Name = mesh.Name };
        var done = new bool[Size * Size];
        // Triangles are painted in parallel, so paint is called from several threads at once and
        // must bear that.
        Parallel.For(0, body.Parts.Length, triangle =>
        {
            int a = mesh.Triangles[triangle * 3], b = mesh.Triangles[triangle * 3 + 1], c = mesh.Triangles[triangle * 3 + 2];
            Vector2 pa = Pixel(mesh.TextureCoordinates[a]), pb = Pixel(mesh.TextureCoordinates[b]), pc = Pixel(mesh.TextureCoordinates[c]);
            // Twice the signed area. The weights below are divided by it, so triangles of either
            // winding work, and those with almost no area are skipped before the division.
            var area = Cross(pb - pa, pc - pa);
            if (MathF.Abs(area) < 1e-6f) return;
            Vector2 min = Vector2.Min(pa, Vector2.Min(pb, pc)), max = Vector2.Max(pa, Vector2.Max(pb, pc));
            for (var y = Math.Max(0, (int)min.Y - 1); y <= Math.Min(Size - 1, (int)max.Y + 1); y++)
                for (var x = Math.Max(0, (int)min.X - 1); x <= Math.Min(Size - 1, (int)max.X + 1); x++)
                {
                    var at = new Vector2(x + 0.5f, y + 0.5f);
                    // Weights of the corners a and b; c gets the rest. At the corner a itself, u
                    // is 1 and the others 0.
                    float u = Cross(pb - at, pc - at) / area, v = Cross(pc - at, pa - at) / area;
                    var w = 1 - u - v;
                    // The small tolerance also takes pixels just outside the edge, so no gaps open
                    // between neighbouring triangles.
                    if (u < -0.01f || v < -0.01f || w < -0.01f) continue;
                    var place = mesh.Vertices[a] * u + mesh.Vertices[b] * v + mesh.Vertices[c] * w;
                    var normal = mesh.Normals[a] * u + mesh.Normals[b] * v + mesh.Normals[c] * w;
                    Put(texture.Pixels, y * Size + x, paint(new(place, normal.Normalized, body.Parts[triangle])));
                    done[y * Size + x] = true;
                }
        });
        Spread(texture.Pixels, done);
        texture.Changed();
        return texture;
    }

    /// <summary>Rows start at the top, coordinates at the bottom.</summary>
    static Vector2 Pixel(Vector2 coordinate) => new Vector2(coordinate.X, 1 - coordinate.Y) * Size;

    static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    static void Put(byte[] pixels, int at, Color color)
    {
        // Adding 0.5 rounds instead of cutting off: 0.5 becomes 128, and 1 gives 255.5, which
        // still ends as 255.
        pixels[at * 4] = (byte)(Maths.Clamp01(color.R) * 255 + 0.5f);
        pixels[at * 4 + 1] = (byte)(Maths.Clamp01(color.G) * 255 + 0.5f);
        pixels[at * 4 + 2] = (byte)(Maths.Clamp01(color.B) * 255 + 0.5f);
        pixels[at * 4 + 3] = 255;
    }

    /// <summary>Carries the colours over the edges of their parts, for smooth sampling from afar.</summary>
    static void Spread(byte[] pixels, bool[] done)
    {
        int[] steps = [1, -1, Size, -Size];
        var edge = new List<(int at, int from)>();
        for (var round = 0; round < 6; round++)
        {
            // Finds the whole edge before colouring it. If done were changed during the search, a
            // colour would run along a row in a single round; this way each of the six rounds
            // grows it by one pixel.
            edge.Clear();
            for (var at = Size; at < done.Length - Size; at++)
            {
                if (done[at]) continue;
                foreach (var step in steps)
                    if (done[at + step])
                    {
                        edge.Add((at, at + step));
                        break;
                    }
            }
            foreach (var (at, from) in edge)
            {
                Array.Copy(pixels, from * 4, pixels, at * 4, 4);
                done[at] = true;
            }
        }
    }
}
