/*
 * Collects the quads of several canvases and draws them together. Add turns each batch into
 * corners and a run, joining it to the run before where one call can serve both; Draw uploads all
 * the corners, draws the runs in the order they were added, and empties both lists for the next
 * round. Panels that blur what lies behind them first get a softened copy of the target, made by
 * Soften. Everything is a quad of four corners, and the index buffer relies on that.
 */
using System.Runtime.InteropServices;
using Engine;

namespace Desktop.Graphics;

/// <summary>Draws what the interface toolkit has laid out, in as few calls as pictures and clips allow.</summary>
sealed unsafe class InterfacePainter
{
    /// <summary>
    /// Marks corners without a picture in Uv.X. Since the mark sits on the corner and not on the
    /// run, plain shapes can share a call with textured ones.
    /// </summary>
    const float NoPicture = -1000;

    struct Run
    {
        /// <summary>
        /// Both count quads, not corners or indices.
        /// </summary>
        public int First, Count;
        public Texture Texture;
        public UIClip Clip;
        /// <summary>From the corners on; a clip means its own canvas, so what it cuts stays there.</summary>
        public Matrix4x4 Place;
        public float Blur;
    }

    readonly ShaderProgram program = new("interface", "interface");
    readonly ShaderProgram soften = new("screen", "soften");
    readonly Letters letters = new();
    readonly List<UIVertex> corners = new();
    readonly List<Run> runs = new();
    readonly int array = Gl.Make(Gl.GenVertexArrays), vertices = Gl.Make(Gl.GenBuffers), indices = Gl.Make(Gl.GenBuffers);
    /// <summary>
    /// How many quads the index buffer covers; it only grows.
    /// </summary>
    int indexedQuads;
    RenderTarget half, small, smallSoft;

    public InterfacePainter()
    {
        Gl.BindVertexArray(array);
        Gl.BindBuffer(Gl.ArrayBuffer, vertices);
        // The vertex array remembers this binding, so binding the array brings the indices along.
        // The ArrayBuffer binding is not part of it, which is why Draw binds that one again.
        Gl.BindBuffer(Gl.ElementArrayBuffer, indices);
        int offset = 0;
        // Floats in each attribute, in the order of UIVertex's fields. The offsets come to 0, 12,
        // 20, 36, 44 and 52 bytes, so a change to that struct must be followed here.
        int[] counts = [3, 2, 4, 2, 2, 2];
        for (int i = 0; i < counts.Length; i++)
        {
            Gl.EnableVertexAttribArray(i);
            Gl.VertexAttribPointer(i, counts[i], Gl.Float, 0, sizeof(UIVertex), offset);
            offset += counts[i] * 4;
        }
        Gl.BindVertexArray(0);
    }

    /// <summary>
    /// Adds a canvas to what is drawn next, above all before it. <paramref name="pixelsPerUnit"/> only chooses how fine the letters are.
    /// </summary>
    public void Add(UIDrawList list, in Matrix4x4 place, float pixelsPerUnit)
    {
        foreach (ref readonly var batch in list.Batches)
        {
            // Where this batch's corners begin; the loop below touches only those from here on.
            int first = corners.Count;
            if (batch.Kind == UIBatchKind.Glyphs)
                foreach (ref readonly var glyph in list.Glyphs.Slice(batch.First, batch.Count)) Add(glyph, pixelsPerUnit);
            else corners.AddRange(list.Vertices.Slice(batch.First, batch.Count));

            bool isPlain = batch.Kind != UIBatchKind.Glyphs && batch.Texture is null, isCut = batch.Clip.Active;
            foreach (ref var corner in CollectionsMarshal.AsSpan(corners)[first..])
            {
                if (isPlain) corner.Uv.X = NoPicture;
                // Corners that aren't cut are placed here, so that canvases with different places
                // can still share a run with the identity as its place. Cut ones stay in canvas
                // units, in which their clip is given.
                if (!isCut) corner.Position = Vector3.Transform(corner.Position, place);
            }
            Add(new Run
            {
                First = first / 4, Count = (corners.Count - first) / 4, Texture = batch.Texture as Texture, Clip = batch.Clip,
                Place = isCut ? place : Matrix4x4.Identity, Blur = batch.Kind == UIBatchKind.Blur ? batch.BlurSize : 0,
            });
        }
    }

    /// <summary>Draws all that was added over what is bound now: the picture that blurred panels look at, if they are to.</summary>
    public void Draw(in Matrix4x4 toClip, RenderTarget behind = null)
    {
        if (runs.Count == 0) return;
        Gl.BindVertexArray(array);
        Gl.BindBuffer(Gl.ArrayBuffer, vertices);
        Gl.Upload<UIVertex>(Gl.ArrayBuffer, CollectionsMarshal.AsSpan(corners), Gl.StreamDraw);
        Index(corners.Count / 4);

        Gl.Enable(Gl.Blend);
        Gl.BlendFuncSeparate(Gl.SourceAlpha, Gl.OneMinusSourceAlpha, Gl.One, Gl.OneMinusSourceAlpha);
        Gl.Disable(Gl.CullFaces);
        Gl.DepthMask(0);
        foreach (var run in runs)
        {
            // Done before the run's own state is set, because softening changes the program, the
            // textures, the vertex array and the target. The copy is taken anew for each such run,
            // so it holds the runs drawn before it.
            if (run.Blur > 0 && behind is not null) Soften(behind, run.Blur);
            program.Use();
            program.Set("canvasToClip", run.Place * toClip);
            // Without a clip the bounds are so wide that nothing is cut, and the shader needs no
            // second case.
            var clip = run.Clip.Active ? new Vector4(run.Clip.Min, run.Clip.Max.X, run.Clip.Max.Y) : new Vector4(-1e6f, -1e6f, 1e6f, 1e6f);
            program.Set("clip", clip);
            program.Set("roundClip", run.Clip.Round
                ? new Vector4(run.Clip.RoundMin, run.Clip.RoundMax.X, run.Clip.RoundMax.Y) : new Vector4(-1e6f, -1e6f, 1e6f, 1e6f));
            letters.Bind();
            bool blurs = run.Blur > 0 && behind is not null;
            program.Set("blurred", blurs ? new Vector4(1f / behind.Width, 1f / behind.Height, 1, 0) : Vector4.Zero);
            if (blurs)
            {
                Gl.ActiveTexture(Gl.Texture0);
                Gl.BindTexture(Gl.Texture2D, small.Texture);
            }
            else if (run.Texture is not null) Textures.Bind(0, run.Texture);
            Gl.BindVertexArray(array);
            // A quad has six indices of four bytes, so run.First = 10 starts at byte 240.
            Gl.DrawElements(Gl.Triangles, run.Count * 6, Gl.UnsignedInt, run.First * 24);
            Rendering.DrawCalls++;
        }
        Gl.DepthMask(1);
        Gl.Disable(Gl.Blend);
        corners.Clear();
        runs.Clear();
    }

    // ---- from the list to corners and calls

    /// <summary>Letters and plain shapes go along with the picture before or after them.</summary>
    void Add(Run run)
    {
        if (run.Count == 0) return;
        // Only the last run may be joined: its quads end where the new ones begin, and reaching
        // further back would change what covers what. A blurred run stays alone, since it needs a
        // fresh copy of what is behind it.
        if (runs.Count > 0 && runs[^1] is var last && last.Blur == 0 && run.Blur == 0 && last.Clip == run.Clip && last.Place == run.Place
            && (last.Texture is null || run.Texture is null || ReferenceEquals(last.Texture, run.Texture)))
        {
            last.Count += run.Count;
            // A run without a picture takes on that of its neighbour, so shape, picture, letters
            // end up in one call.
            last.Texture ??= run.Texture;
            // Run is a struct and last a copy, so the change has to be written back.
            runs[^1] = last;
        }
        else runs.Add(run);
    }

    void Add(in UIGlyph glyph, float pixelsPerUnit)
    {
        var letter = letters.Find(glyph.Codepoint, glyph.Bold, glyph.Size * glyph.Up.Length() * pixelsPerUnit);
        // A letter without an image adds no corners; a batch of nothing else gives a run of zero
        // quads, which is dropped.
        if (letter.UvMax == default) return;
        Vector3 right = glyph.Right * glyph.Size, up = glyph.Up * glyph.Size, pen = glyph.Pen;
        // Sideways shift for each em of height: a corner 0.8 em above the pen moves 0.16 em to the
        // right, one below it moves left.
        float slant = glyph.Italic ? 0.2f : 0;
        var color = glyph.Color;
        // Round the quad from the lower left by way of the upper left, as Index expects. The
        // texture's rows run downwards, so the lower corners take UvMax.Y.
        Corner(new(letter.Min.X, letter.Min.Y), new(letter.UvMin.X, letter.UvMax.Y));
        Corner(new(letter.Min.X, letter.Max.Y), letter.UvMin);
        Corner(new(letter.Max.X, letter.Max.Y), new(letter.UvMax.X, letter.UvMin.Y));
        Corner(new(letter.Max.X, letter.Min.Y), letter.UvMax);

        void Corner(Vector2 at, Vector2 uv) =>
            corners.Add(new UIVertex { Position = pen + right * (at.X + at.Y * slant) + up * at.Y, Uv = uv, Color = color, Border = -1 });
    }

    /// <summary>
    /// Needs the painter's vertex array bound, since the upload goes to the index buffer of the
    /// bound array.
    /// </summary>
    void Index(int quads)
    {
        if (quads <= indexedQuads) return;
        // Twice what is asked, so that a slowly growing interface doesn't upload each time: 100
        // quads make room for 200.
        indexedQuads = quads * 2;
        var all = new int[indexedQuads * 6];
        for (int i = 0; i < indexedQuads; i++)
        {
            // Two triangles that share the diagonal; quad 1 gives 4, 5, 6 and 4, 6, 7.
            Span<int> two = [i * 4, i * 4 + 1, i * 4 + 2, i * 4, i * 4 + 2, i * 4 + 3];
            two.CopyTo(all.AsSpan(i * 6));
        }
        Gl.Upload<int>(Gl.ElementArrayBuffer, all, Gl.StaticDraw);
    }

    /// <summary>A small, soft copy of the picture so far; made small first, so that it costs little.</summary>
    void Soften(RenderTarget behind, float size)
    {
        int width = behind.Width / 4, height = behind.Height / 4;
        if (small is null || (small.Width, small.Height) != (width, height))
        {
            half?.Delete();
            small?.Delete();
            smallSoft?.Delete();
            half = new RenderTarget(behind.Width / 2, behind.Height / 2, 1, depth: false);
            small = new RenderTarget(width, height, 1, depth: false);
            smallSoft = new RenderTarget(width, height, 1, depth: false);
        }
        // halved twice, since a copy takes the mean of no more than four pixels
        behind.CopyTo(half);
        half.CopyTo(small);
        // The passes must replace what is in their target, not mix with it. Draw counts on
        // blending being on again afterwards.
        Gl.Disable(Gl.Blend);
        // samples that lie apart show as stripes, unless what they are taken from is soft already
        Soften(small, smallSoft, size * 0.22f);
        // The second pass goes back into small, the texture that Draw reads. A size of 10 gives
        // 2.2 for the first pass and 4 for this one.
        Soften(smallSoft, small, size * 0.4f);
        Gl.Enable(Gl.Blend);
        // The passes left small bound as the target; the run itself belongs in the picture behind.
        behind.BindFlat();
    }

    void Soften(RenderTarget from, RenderTarget to, float texelsApart)
    {
        to.Bind();
        soften.Use();
        soften.Set("size", texelsApart);
        Gl.ActiveTexture(Gl.Texture0);
        Gl.BindTexture(Gl.Texture2D, from.Texture);
        Gl.DrawEverywhere();
    }
}
