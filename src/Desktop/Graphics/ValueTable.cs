namespace Desktop.Graphics;

/// <summary>
/// A long list of four-value rows that shaders read by number: poses and colours of all instances, and all bones. It lies in a texture,
/// line after line, which has room for a million of them on any graphics card.
/// </summary>
sealed unsafe class ValueTable
{
    /// <summary>How many rows a line of the texture holds; vertex.glsl reads them so.</summary>
    const int Line = 1024;

    readonly int texture = Gl.Make(Gl.GenTextures);
    readonly int unit;
    Vector4[] rows = new Vector4[Line];
    int capacity, changedFrom = int.MaxValue, changedTo;

    public ValueTable(int unit) => this.unit = unit;

    public int Count { get; private set; }

    /// <summary>Makes room for more rows at the end and gives the first one's number.</summary>
    public int Add(int count)
    {
        int first = Count;
        Count += count;
        while (Count > rows.Length) Array.Resize(ref rows, rows.Length * 2);
        return first;
    }

    public void Clear() => Count = 0;

    /// <summary>The rows to write; they go to the graphics card with the next <see cref="Bind"/>.</summary>
    public Span<Vector4> Change(int first, int count)
    {
        changedFrom = Math.Min(changedFrom, first);
        changedTo = Math.Max(changedTo, first + count);
        return rows.AsSpan(first, count);
    }

    public void Bind()
    {
        Gl.ActiveTexture(Gl.Texture0 + unit);
        Gl.BindTexture(Gl.Texture2D, texture);
        if (changedFrom >= changedTo) return;
        if (capacity < rows.Length)
        {
            capacity = rows.Length;
            fixed (Vector4* all = rows)
                Gl.TexImage2D(Gl.Texture2D, 0, Gl.Rgba32F, Line, capacity / Line, 0, Gl.Rgba, Gl.Float, all);
            Gl.TexParameteri(Gl.Texture2D, Gl.MinFilter, Gl.Nearest);
            Gl.TexParameteri(Gl.Texture2D, Gl.MagFilter, Gl.Nearest);
        }
        else
        {
            int line = changedFrom / Line, lines = (changedTo - 1) / Line + 1 - line;
            fixed (Vector4* first = &rows[line * Line])
                Gl.TexSubImage2D(Gl.Texture2D, 0, 0, line, Line, lines, Gl.Rgba, Gl.Float, first);
        }
        (changedFrom, changedTo) = (int.MaxValue, 0);
    }
}
