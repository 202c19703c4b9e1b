namespace Desktop.Graphics;

/// <summary>A long list of four-value rows that shaders read by number: poses and colours of all instances, and all bones.</summary>
sealed unsafe class ValueTable
{
    readonly int buffer = Gl.Make(Gl.GenBuffers), texture = Gl.Make(Gl.GenTextures);
    readonly int unit;
    Vector4[] rows = new Vector4[1024];
    int capacity, changedFrom = int.MaxValue, changedTo;

    public ValueTable(int unit) => this.unit = unit;

    public int Count { get; private set; }

    /// <summary>Makes room for more rows at the end and gives the first one's number.</summary>
    public int Add(int count)
    {
        int first = Count;
        Count += count;
        if (Count > rows.Length) Array.Resize(ref rows, Math.Max(Count, rows.Length * 2));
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
        Gl.BindTexture(Gl.TextureBuffer, texture);
        if (changedFrom >= changedTo) return;
        Gl.BindBuffer(Gl.TextureBuffer, buffer);
        if (capacity < rows.Length)
        {
            capacity = rows.Length;
            Gl.Upload<Vector4>(Gl.TextureBuffer, rows, Gl.DynamicDraw);
            Gl.TexBuffer(Gl.TextureBuffer, Gl.Rgba32F, buffer);
        }
        else fixed (Vector4* first = &rows[changedFrom])
            Gl.BufferSubData(Gl.TextureBuffer, (nint)changedFrom * 16, (nint)(changedTo - changedFrom) * 16, first);
        (changedFrom, changedTo) = (int.MaxValue, 0);
    }
}
