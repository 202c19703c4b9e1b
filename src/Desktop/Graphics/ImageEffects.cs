/*
 * Runs full-screen passes over a camera's part of a render target, one for each material that is
 * set and has a shader. Every pass first copies the target and then draws from the copy back into
 * it, so each effect works on the result of the one before. The shader's name picks the program,
 * which is built at first use and kept.
 */
using Engine;

namespace Desktop.Graphics;

/// <summary>Draws a camera's image once more through materials, in the order its components gave them.</summary>
sealed unsafe class ImageEffects
{
    readonly Dictionary<string, ShaderProgram> programs = new(StringComparer.OrdinalIgnoreCase);
    /// <summary>
    /// Made at the first effect and again whenever the target's size differs from the last one's.
    /// </summary>
    RenderTarget copy;

    static readonly Dictionary<string, string> switches = new(StringComparer.OrdinalIgnoreCase)
    {
        ["Mosaic"] = "MOSAIC", ["Sprite Mosaic"] = "SPRITES", ["Grey"] = "GREY", ["Vignette"] = "VIGNETTE", ["Tint"] = "TINT",
    };

    public void Apply(Camera camera, RenderTarget target)
    {
        foreach (var material in Rendering.ImagePassOf(camera).Materials)
            if (material && material.Shader) Draw(camera, target, material);
    }

    void Draw(Camera camera, RenderTarget target, Material material)
    {
        if (copy is null || (copy.Width, copy.Height) != (target.Width, target.Height))
        {
            copy?.Delete();
            copy = new RenderTarget(target.Width, target.Height, 1, depth: false);
        }
        target.Resolve();
        // A pass can't read the texture it is drawing into, so it reads this copy. It has to be
        // taken after Resolve and before the target is bound for drawing.
        target.CopyTo(copy);
        target.Bind();

        var part = camera.Viewport;
        var (x, y, width, height) = target.PixelsOf(part);
        Gl.Viewport(x, y, width, height);
        Gl.Disable(Gl.DepthTest);
        Gl.Disable(Gl.Blend);
        Gl.Disable(Gl.CullFaces);
        var program = Program(material.Shader.Name);
        program.Use();
        program.Set("part", new Vector4(part.X, part.Y, part.Width, part.Height));
        program.Set("tint", material.HasProperty("_TintColor") ? material.GetVector("_TintColor") : Vector4.One);
        program.Set("color", material.Color);
        program.Set("blockCount", material.GetVector("BlockCount"));
        program.Set("blockSize", material.GetVector("BlockSize"));
        program.Set("amount", material.HasProperty("_Amount") ? material.GetFloat("_Amount") : 1);
        if (material.GetTexture("_SprTex") is { } sprites) Textures.Bind(1, sprites);
        // Unit 0 is chosen again because binding the sprites may have left another one active.
        Gl.ActiveTexture(Gl.Texture0);
        Gl.BindTexture(Gl.Texture2D, copy.Texture);
        Gl.DrawEverywhere();
    }

    ShaderProgram Program(string name)
    {
        if (programs.TryGetValue(name, out var program)) return program;
        if (!switches.TryGetValue(name, out var change))
        {
            // The fallback is stored under the unknown name too, so the warning comes once for
            // each name and not in every frame.
            Log.Warning($"No image effect is called \"{name}\".");
            change = "TINT";
        }
        return programs[name] = new ShaderProgram("screen", "effect", change);
    }
}
