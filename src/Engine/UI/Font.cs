using System.Buffers.Binary;

namespace Engine;

/// <summary>
/// Measures of the game's one typeface, read from a sans-serif font file of the system, so text wraps alike with and without a window.
/// All lengths are in ems: multiply by the type size. Without any font on the system every character is 0.6 em wide.
/// </summary>
public sealed class Font
{
    static readonly string[][] candidates =
    [
        ["DejaVuSans.ttf", "DejaVuSans-Bold.ttf"],
        ["NotoSans-Regular.ttf", "NotoSans-Bold.ttf"],
        ["LiberationSans-Regular.ttf", "LiberationSans-Bold.ttf"],
        ["segoeui.ttf", "segoeuib.ttf"],
        ["Arial.ttf", "Arial Bold.ttf"],
        ["arial.ttf", "arialbd.ttf"],
    ];

    static readonly string[] folders =
    [
        "/usr/share/fonts", "/usr/local/share/fonts", "/System/Library/Fonts", "/Library/Fonts",
        Environment.GetFolderPath(Environment.SpecialFolder.Fonts),
    ];

    static readonly Lazy<(Font Regular, Font Bold)> system = new(FindOnSystem);

    public static Font Regular => system.Value.Regular;
    public static Font Bold => system.Value.Bold;

    /// <summary>The font file, or none when the system has no font we know.</summary>
    public byte[] File { get; }

    /// <summary>Highest and lowest reach of the letters from the base line; the lowest is negative.</summary>
    public float Ascent { get; } = 0.8f;
    public float Descent { get; } = -0.2f;
    public float LineHeight => Ascent - Descent;

    readonly int unitsPerEm, characterMap, widths, widthCount;
    readonly float[] latin = new float[256];

    Font(byte[] file)
    {
        File = file;
        if (file == null)
        {
            latin.AsSpan().Fill(0.6f);
            return;
        }
        int head = Table("head"), hhea = Table("hhea");
        unitsPerEm = U16(head + 18);
        Ascent = (short)U16(hhea + 4) / (float)unitsPerEm;
        Descent = (short)U16(hhea + 6) / (float)unitsPerEm;
        widthCount = U16(hhea + 34);
        widths = Table("hmtx");
        characterMap = FindCharacterMap(Table("cmap"));
        for (int i = 0; i < latin.Length; i++) latin[i] = ReadAdvance(i);
    }

    /// <summary>How far the pen moves on after the character.</summary>
    public float Advance(int codepoint) => (uint)codepoint < latin.Length ? latin[codepoint] : File == null ? 0.6f : ReadAdvance(codepoint);

    /// <summary>Whether the typeface has the character; others show as a box.</summary>
    public bool Has(int codepoint) => File == null ? codepoint is >= 32 and < 256 : GlyphOf(codepoint) != 0;

    float ReadAdvance(int codepoint) => U16(widths + 4 * Math.Min(GlyphOf(codepoint), widthCount - 1)) / (float)unitsPerEm;

    // The map with segments of 16-bit characters, which every font has.
    int GlyphOf(int codepoint)
    {
        if (codepoint > 0xFFFF || characterMap == 0) return 0;
        int segments = U16(characterMap + 6) / 2, ends = characterMap + 14, starts = ends + 2 * segments + 2;
        int low = 0, high = segments - 1;
        while (low < high)
        {
            int middle = (low + high) / 2;
            if (U16(ends + 2 * middle) < codepoint) low = middle + 1; else high = middle;
        }
        int start = U16(starts + 2 * low);
        if (codepoint < start) return 0;
        int delta = U16(starts + 2 * (segments + low)), offsetAt = starts + 2 * (2 * segments + low), offset = U16(offsetAt);
        if (offset == 0) return (codepoint + delta) & 0xFFFF;
        int glyph = U16(offsetAt + offset + 2 * (codepoint - start));
        return glyph == 0 ? 0 : (glyph + delta) & 0xFFFF;
    }

    int FindCharacterMap(int cmap)
    {
        for (int i = 0; i < U16(cmap + 2); i++)
        {
            int at = cmap + (int)U32(cmap + 4 + 8 * i + 4);
            if (U16(at) == 4) return at;
        }
        return 0;
    }

    int Table(string tag)
    {
        for (int i = 0, at = 12; i < U16(4); i++, at += 16)
            if (File.AsSpan(at, 4).SequenceEqual(System.Text.Encoding.ASCII.GetBytes(tag))) return (int)U32(at + 8);
        throw new InvalidDataException($"The font has no table {tag}.");
    }

    int U16(int at) => BinaryPrimitives.ReadUInt16BigEndian(File.AsSpan(at));
    uint U32(int at) => BinaryPrimitives.ReadUInt32BigEndian(File.AsSpan(at));

    static (Font, Font) FindOnSystem()
    {
        var files = new Dictionary<string, string>();
        var all = new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true };
        foreach (var folder in folders.Where(Directory.Exists))
            foreach (var path in Directory.EnumerateFiles(folder, "*.ttf", all)) files.TryAdd(Path.GetFileName(path), path);

        foreach (var pair in candidates)
        {
            if (!files.TryGetValue(pair[0], out var regular)) continue;
            try
            {
                var font = new Font(System.IO.File.ReadAllBytes(regular));
                return (font, files.TryGetValue(pair[1], out var bold) ? new Font(System.IO.File.ReadAllBytes(bold)) : font);
            }
            catch (Exception e) when (e is IOException or InvalidDataException or ArgumentException or IndexOutOfRangeException)
            {
                Log.Warning($"The font {regular} cannot be read: {e.Message}");
            }
        }
        var none = new Font(null);
        return (none, none);
    }
}
