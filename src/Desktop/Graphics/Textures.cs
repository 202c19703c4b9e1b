using Engine;

namespace Desktop.Graphics;

/// <summary>Pictures on the graphics card, brought there when first drawn and again after a change.</summary>
static unsafe class Textures
{
    /// <summary>Dropped with the texture it belongs to.</summary>
    sealed class State : Resource
    {
        public int Id = Gl.Make(Gl.GenTextures), Version = -1, Width, Height;
        public bool IsSolid;
        public override void Delete() => Gl.Drop(Gl.DeleteTextures, ref Id);
    }

    public static void Bind(int unit, Texture texture)
    {
        Gl.ActiveTexture(Gl.Texture0 + unit);
        if (texture is RenderTexture { DrawState: RenderTarget target })
        {
            Gl.BindTexture(Gl.Texture2D, target.Texture);
            return;
        }
        if (texture.DrawState is not State state) texture.DrawState = state = Resource.Track(texture, new State());
        Gl.BindTexture(Gl.Texture2D, state.Id);
        if (state.Version == texture.Version) return;
        state.Version = texture.Version;
        Fill(texture, state);
    }

    /// <summary>Nothing shows through, as was seen when it was last drawn.</summary>
    public static bool IsSolid(Texture texture) => texture.DrawState is State { IsSolid: true };

    static void Fill(Texture texture, State state)
    {
        int row = texture.Width * 4;
        if (row == 0 || texture.Pixels.Length < texture.Height * row) return;
        // Ours start with the top row, the card's with the lowest.
        var upright = new byte[texture.Height * row];
        for (int y = 0; y < texture.Height; y++) texture.Pixels.AsSpan(y * row, row).CopyTo(upright.AsSpan((texture.Height - 1 - y) * row));

        Gl.PixelStorei(Gl.UnpackAlignment, 1);
        fixed (byte* pixels = upright)
        {
            if ((state.Width, state.Height) == (texture.Width, texture.Height))
                Gl.TexSubImage2D(Gl.Texture2D, 0, 0, 0, texture.Width, texture.Height, Gl.Rgba, Gl.UnsignedByte, pixels);
            else
                Gl.TexImage2D(Gl.Texture2D, 0, Gl.Rgba8, texture.Width, texture.Height, 0, Gl.Rgba, Gl.UnsignedByte, pixels);
        }
        (state.Width, state.Height) = (texture.Width, texture.Height);
        state.IsSolid = true;
        for (int alpha = 3; alpha < upright.Length; alpha += 4) state.IsSolid &= upright[alpha] == 255;
        Gl.GenerateMipmap(Gl.Texture2D);
        Gl.ReadSoftly(Gl.LinearMipmapLinear, texture.Repeats ? Gl.Repeat : Gl.ClampToEdge);
    }
}
