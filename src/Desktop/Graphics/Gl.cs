/*
 * Binds the driver's OpenGL calls to static function pointers and adds a few helpers for steps
 * that several drawing classes share. Load has to run first, with a context current: until then
 * the pointers are null, and calling one crashes. It walks the public fields by reflection and
 * asks Find for each address, so a field's name decides which call it gets. The helpers act on
 * whatever is bound at the time, as OpenGL itself does.
 */
using System.Reflection;
using System.Runtime.InteropServices;
using System.Text;

namespace Desktop.Graphics;

/// <summary>
/// The part of OpenGL 3.3 that the picture needs. The window library opens the context and owns the screen;
/// everything the game shows is drawn through these calls, so no drawing state is shared with the library.
/// </summary>
static unsafe class Gl
{
    /// <summary>
    /// Constants are literal fields, which Load passes over. A public static field that isn't const
    /// would be taken for a call and looked up by its name.
    /// </summary>
    public const int
        None = 0, DepthBufferBit = 0x100, ColorBufferBit = 0x4000,
        Triangles = 4,
        LessOrEqual = 0x203, Always = 0x207,
        One = 1, SourceAlpha = 0x302, OneMinusSourceAlpha = 0x303,
        Front = 0x404, Back = 0x405, Clockwise = 0x900, CounterClockwise = 0x901,
        CullFaces = 0xB44, DepthTest = 0xB71, Blend = 0xBE2, ScissorTest = 0xC11, PolygonOffsetFill = 0x8037,
        Texture2D = 0xDE1, Texture0 = 0x84C0,
        UnsignedByte = 0x1401, UnsignedInt = 0x1405, Float = 0x1406,
        DepthComponent = 0x1902, Red = 0x1903, Rgba = 0x1908,
        R8 = 0x8229, Rgba8 = 0x8058, Rgba32F = 0x8814, DepthComponent24 = 0x81A6,
        Nearest = 0x2600, Linear = 0x2601, LinearMipmapLinear = 0x2703,
        MagFilter = 0x2800, MinFilter = 0x2801, WrapS = 0x2802, WrapT = 0x2803,
        Repeat = 0x2901, ClampToEdge = 0x812F,
        CompareMode = 0x884C, CompareFunc = 0x884D, CompareRefToTexture = 0x884E,
        ArrayBuffer = 0x8892, ElementArrayBuffer = 0x8893, UniformBuffer = 0x8A11, CopyReadBuffer = 0x8F36, CopyWriteBuffer = 0x8F37,
        StreamDraw = 0x88E0, StaticDraw = 0x88E4,
        FragmentShader = 0x8B30, VertexShader = 0x8B31, CompileStatus = 0x8B81, LinkStatus = 0x8B82,
        Framebuffer = 0x8D40, ReadFramebuffer = 0x8CA8, DrawFramebuffer = 0x8CA9, Renderbuffer = 0x8D41,
        ColorAttachment0 = 0x8CE0, DepthAttachment = 0x8D00, FramebufferCompleteStatus = 0x8CD5,
        MaxSamples = 0x8D57, RendererName = 0x1F01,
        PackAlignment = 0xD05, UnpackAlignment = 0xCF5;

    // Each bears the call's own name; Load fills them all.
#pragma warning disable CS0649
    public static delegate* unmanaged<int, void> Enable, Disable, Clear, DepthFunc, CullFace, FrontFace, ActiveTexture, UseProgram,
        GenerateMipmap, BindVertexArray, EnableVertexAttribArray, CompileShader, LinkProgram, DeleteShader, DrawBuffer, ReadBuffer;
    /// <summary>
    /// Nothing checks these signatures against the driver's, so a wrong type or count here shows
    /// only as a crash or garbage when called. OpenGL's booleans are single bytes, hence byte with
    /// 0 or 1.
    /// </summary>
    public static delegate* unmanaged<byte, void> DepthMask;
    public static delegate* unmanaged<byte, byte, byte, byte, void> ColorMask;
    public static delegate* unmanaged<int, int, int, int, void> Viewport, Scissor, BlendFuncSeparate;
    public static delegate* unmanaged<float, float, float, float, void> ClearColor;
    public static delegate* unmanaged<float, float, void> PolygonOffset;
    public static delegate* unmanaged<int, int, void> BindTexture, BindBuffer, BindFramebuffer, BindRenderbuffer, AttachShader,
        VertexAttribDivisor, PixelStorei, Uniform1i;
    public static delegate* unmanaged<int, int*, void> GenTextures, GenBuffers, GenVertexArrays, GenFramebuffers, GenRenderbuffers,
        DeleteTextures, DeleteBuffers, DeleteVertexArrays, DeleteFramebuffers, DeleteRenderbuffers, GetIntegerv;
    public static delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void> TexImage2D;
    public static delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void> TexSubImage2D;
    public static delegate* unmanaged<int, int, int, void> TexParameteri, BindBufferBase, UniformBlockBinding;
    public static delegate* unmanaged<int, int, int*, void> GetShaderiv, GetProgramiv;
    /// <summary>
    /// Sizes and offsets into buffers are as wide as a pointer in OpenGL, so they are nint; an int
    /// there would not match the call on 64-bit systems.
    /// </summary>
    public static delegate* unmanaged<int, nint, void*, int, void> BufferData;
    public static delegate* unmanaged<int, nint, nint, void*, void> BufferSubData;
    public static delegate* unmanaged<int, int, nint, nint, nint, void> CopyBufferSubData;
    public static delegate* unmanaged<int, int, int, byte, int, nint, void> VertexAttribPointer;
    /// <summary>
    /// Hands whole numbers to the shader as whole numbers, where VertexAttribPointer turns them
    /// into floats. Its last argument is an offset into the bound buffer, not an address in memory.
    /// </summary>
    public static delegate* unmanaged<int, int, int, int, nint, void> VertexAttribIPointer;
    public static delegate* unmanaged<int, int, int, void> DrawArrays;
    public static delegate* unmanaged<int, int, int, nint, void> DrawElements;
    public static delegate* unmanaged<int, int, int, nint, int, void> DrawElementsInstanced;
    public static delegate* unmanaged<int, int*, int, nint*, int, int*, void> MultiDrawElementsBaseVertex;
    public static delegate* unmanaged<int, int> CreateShader, CheckFramebufferStatus;
    public static delegate* unmanaged<int> CreateProgram;
    public static delegate* unmanaged<int, int, byte**, int*, void> ShaderSource;
    public static delegate* unmanaged<int, int, int*, byte*, void> GetShaderInfoLog, GetProgramInfoLog;
    public static delegate* unmanaged<int, byte*, int> GetUniformLocation, GetUniformBlockIndex;
    public static delegate* unmanaged<int, float, void> Uniform1f;
    public static delegate* unmanaged<int, float, float, float, float, void> Uniform4f;
    public static delegate* unmanaged<int, int, byte, float*, void> UniformMatrix4fv;
    public static delegate* unmanaged<int, int, int, int, int, void> FramebufferTexture2D, RenderbufferStorageMultisample;
    public static delegate* unmanaged<int, int, int, int, void> FramebufferRenderbuffer;
    public static delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void> BlitFramebuffer;
    public static delegate* unmanaged<int, int, int, int, int, int, void*, void> ReadPixels;
    public static delegate* unmanaged<int, byte*> GetString;
#pragma warning restore CS0649

    /// <summary>
    /// These three are private, so the search for public fields in Load does not touch them.
    /// </summary>
    static nint library;
    /// <summary>
    /// A vertex array with no attributes. The core profile draws nothing without a bound array,
    /// even when the shader makes up its corners by itself.
    /// </summary>
    static int noCorners;
    /// <summary>
    /// Stays null where the library doesn't export the lookup; Find then goes straight to the
    /// library's own exports.
    /// </summary>
    static delegate* unmanaged<byte*, nint> contextLookup;

    /// <summary>Looks all calls up; the window must be open.</summary>
    public static void Load()
    {
        library = NativeLibrary.Load(OperatingSystem.IsWindows() ? "opengl32.dll"
            : OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL" : "libGL.so.1");
        var lookupName = OperatingSystem.IsWindows() ? "wglGetProcAddress" : "glXGetProcAddressARB";
        if (NativeLibrary.TryGetExport(library, lookupName, out var lookup)) contextLookup = (delegate* unmanaged<byte*, nint>)lookup;
        // The first call that can't be found throws and ends the loading, so after a normal return
        // all the pointers are set.
        foreach (var call in typeof(Gl).GetFields(BindingFlags.Public | BindingFlags.Static))
            if (!call.IsLiteral) call.SetValue(null, Find("gl" + call.Name));
        // Only possible after the loop, which fills GenVertexArrays.
        noCorners = Make(GenVertexArrays);
    }

    /// <summary>
    /// Asks the context first and the library second. Both are needed: on Windows wglGetProcAddress
    /// knows only calls newer than OpenGL 1.1, so glEnable, for instance, comes from the exports of
    /// opengl32.dll.
    /// </summary>
    static nint Find(string name)
    {
        // The lookup reads a C string, which must end in a zero byte.
        fixed (byte* text = Encoding.ASCII.GetBytes(name + '\0'))
        {
            var address = contextLookup == null ? 0 : contextLookup(text);
            if (address is not (0 or 1 or 2 or 3 or -1)) return address; // Windows answers small numbers for failure
        }
        return NativeLibrary.TryGetExport(library, name, out var export) ? export
            : throw new NotSupportedException($"The graphics driver lacks {name}; the game needs OpenGL 3.3.");
    }

    /// <summary>
    /// Asks for a single name, so a count of 1 goes with the address of one int. Serves all the Gen
    /// calls, which share this signature.
    /// </summary>
    public static int Make(delegate* unmanaged<int, int*, void> generate) { int id; generate(1, &id); return id; }

    /// <summary>
    /// Sets the id to zero once it is deleted, so dropping it again does nothing. The copy is there
    /// because the address of a ref parameter can't be taken without pinning it.
    /// </summary>
    public static void Drop(delegate* unmanaged<int, int*, void> delete, ref int id)
    {
        if (id == 0) return;
        int gone = id;
        delete(1, &gone);
        id = 0;
    }

    /// <summary>
    /// Replaces the whole content of the buffer bound to the target, old size included. The length
    /// is widened before it is multiplied, so large data doesn't overflow an int; six ints give 24
    /// bytes. An empty span gives a null pointer and size 0, which empties the buffer.
    /// </summary>
    public static void Upload<T>(int target, ReadOnlySpan<T> data, int usage) where T : unmanaged
    {
        fixed (T* first = data) BufferData(target, (nint)data.Length * sizeof(T), first, usage);
    }

    /// <summary>How the bound texture is read: softly between its pixels, and from its edge or from the start again beyond them.</summary>
    public static void ReadSoftly(int smaller = Linear, int beyond = ClampToEdge)
    {
        // Works on the texture bound to the active unit. OpenGL's default for shrinking expects
        // mipmaps, and a texture with only its first level would count as incomplete without this
        // line.
        TexParameteri(Texture2D, MinFilter, smaller);
        // Enlarging has no use for mipmaps, so this one is Linear whatever the caller chose for
        // shrinking.
        TexParameteri(Texture2D, MagFilter, Linear);
        TexParameteri(Texture2D, WrapS, beyond);
        TexParameteri(Texture2D, WrapT, beyond);
    }

    /// <summary>Runs the program for every pixel: the "screen" shader makes one triangle that covers them all.</summary>
    public static void DrawEverywhere()
    {
        // Leaves this array bound, so whoever draws a mesh afterwards must bind its own again.
        BindVertexArray(noCorners);
        DrawArrays(Triangles, 0, 3);
        Engine.Rendering.DrawCalls++;
    }

    /// <summary>
    /// GetString may answer null, for instance for a name it doesn't know; that becomes an empty
    /// text.
    /// </summary>
    public static string Text(int name) => Marshal.PtrToStringUTF8((nint)GetString(name)) ?? "";
}
