using System.Text;

namespace Desktop.Graphics;

/// <summary>A shader built from the files in Shaders/, with the switches that make it one member of its family.</summary>
sealed unsafe class ShaderProgram
{
    readonly int id;
    readonly Dictionary<string, int> locations = new();

    public ShaderProgram(string vertexFiles, string fragmentFiles, params string[] switches)
    {
        id = Gl.CreateProgram();
        var stages = new[] { Compile(Gl.VertexShader, vertexFiles, switches), Compile(Gl.FragmentShader, fragmentFiles, switches) };
        foreach (int stage in stages) Gl.AttachShader(id, stage);
        Gl.LinkProgram(id);
        int linked;
        Gl.GetProgramiv(id, Gl.LinkStatus, &linked);
        if (linked == 0)
            throw new InvalidOperationException(
                $"Shader {fragmentFiles} [{string.Join(' ', switches)}] does not link:\n{Message(Gl.GetProgramInfoLog, id)}");
        foreach (int stage in stages) Gl.DeleteShader(stage);

        fixed (byte* name = "Frame\0"u8)
        {
            int block = Gl.GetUniformBlockIndex(id, name);
            if (block >= 0) Gl.UniformBlockBinding(id, block, 0);
        }
        Use();
        // Texture units are the same everywhere.
        string[] units = ["mainTexture", "secondTexture", "shadowMap", "instances", "bones", "cloudTexture", "overheadMap"];
        for (int i = 0; i < units.Length; i++) Set(units[i], i);
    }

    public void Use() => Gl.UseProgram(id);

    // Setting a value that the shader does not use is harmless.
    public void Set(string name, int value) => Gl.Uniform1i(Location(name), value);
    public void Set(string name, float value) => Gl.Uniform1f(Location(name), value);
    public void Set(string name, Vector4 value) => Gl.Uniform4f(Location(name), value.X, value.Y, value.Z, value.W);
    public void Set(string name, in Matrix4x4 value) { fixed (Matrix4x4* m = &value) Gl.UniformMatrix4fv(Location(name), 1, 0, (float*)m); }

    int Location(string name)
    {
        if (locations.TryGetValue(name, out int location)) return location;
        fixed (byte* text = Encoding.ASCII.GetBytes(name + '\0')) location = Gl.GetUniformLocation(id, text);
        return locations[name] = location;
    }

    static int Compile(int kind, string files, string[] switches)
    {
        var source = new StringBuilder("#version 330 core\n");
        if (kind == Gl.VertexShader) source.Append("#define VERTEX 1\n");
        foreach (var name in switches) source.Append("#define ").Append(name).Append(" 1\n");
        foreach (var file in files.Split(' ')) source.Append("#line 1\n").Append(Read(file + ".glsl"));

        int stage = Gl.CreateShader(kind);
        fixed (byte* text = Encoding.UTF8.GetBytes(source + "\0"))
        {
            var start = text;
            Gl.ShaderSource(stage, 1, &start, null);
        }
        Gl.CompileShader(stage);
        int compiled;
        Gl.GetShaderiv(stage, Gl.CompileStatus, &compiled);
        if (compiled == 0)
            throw new InvalidOperationException(
                $"Shader {files} [{string.Join(' ', switches)}] does not compile:\n{Message(Gl.GetShaderInfoLog, stage)}");
        return stage;
    }

    static string Read(string file)
    {
        using var stream = typeof(ShaderProgram).Assembly.GetManifestResourceStream(file) ?? throw new FileNotFoundException(file);
        return new StreamReader(stream).ReadToEnd();
    }

    static string Message(delegate* unmanaged<int, int, int*, byte*, void> read, int id)
    {
        var text = stackalloc byte[4096];
        int length;
        read(id, 4096, &length, text);
        return Encoding.UTF8.GetString(text, length);
    }
}
