/*
 * Checks that Nrbf turns lists of plain objects into bytes and back without loss, and that damaged
 * bytes end in InvalidDataException and no other error. Table builds the sample, and Written puts
 * one or more graphs into a memory stream and rewinds it. The damage tests cut, edit or flip such
 * bytes before they hand them to Nrbf.Read.
 */
using System.Numerics;
using System.Text;

namespace Engine.Tests;

public class NrbfTests
{
    public class Group
    {
        /// <summary>
        /// The defaults differ from values in Table (Active is true here and false there), so a
        /// field that the reader leaves out shows up in the comparison.
        /// </summary>
        public string Name = "new";
        public List<Action> Actions = new();
        public bool Active = true;

        public class Action
        {
            public string Name;
            public Key Key;
            public int Index = -1;
            public float Share;
            public DateTime At;
            public List<string> Tags = new();
            public List<float> Values = new();
            public List<bool> Flags = new();
        }
    }

    public class Stranger
    {
        public int Number = 3;
    }

    /// <summary>
    /// Built anew at each call, so what is read is not compared with the very object that was
    /// written. It holds the awkward cases: a null text, a null list, a null between tags, a letter
    /// outside ASCII and a text that occurs several times.
    /// </summary>
    static List<Group> Table() =>
    [
        new()
        {
            Name = "Move", Active = false,
            Actions =
            [
                new() { Name = "Jump", Key = Key.Space, Index = 7, Share = 0.1f, At = new(2026, 5, 4, 3, 2, 1, DateTimeKind.Local),
                Tags = ["Jump", null, "é", "Jump"], Values = [1.5f, -2], Flags = [true, false, true] },
                new() { Name = null, Key = Key.A },
            ],
        },
        new() { Name = "Jump", Actions = null },
    ];

    static MemoryStream Written(params object[] graphs)
    {
        var stream = new MemoryStream();
        foreach (var graph in graphs) Nrbf.Write(stream, graph);
        stream.Position = 0;
        return stream;
    }

    [Fact]
    public void What_is_written_reads_back()
    {
        var read = Nrbf.Read<List<Group>>(Written(Table()));

        Assert.Equivalent(Table(), read, strict: true);
        // Needs its own check because DateTime equality compares the ticks and ignores the kind.
        Assert.Equal(DateTimeKind.Local, read[0].Actions[0].At.Kind);
    }

    [Fact]
    public void Two_graphs_stand_in_one_file_and_the_reader_stops_between_them()
    {
        var stream = Written(new List<float> { 1, 2, 3 }, new List<float> { 4 });
        stream.SetLength(stream.Length + 20); // what an older, longer file left behind

        Assert.Equal([1, 2, 3], Nrbf.Read<List<float>>(stream));
        Assert.Equal([4], Nrbf.Read<List<float>>(stream));
        // Exactly the 20 added bytes must be left: a reader that takes one too many fails here
        // even if both lists are right.
        Assert.Equal(20, stream.Length - stream.Position);
    }

    /// <summary>
    /// Latin-1 maps each byte to one character and back, so a text replacement can edit binary data
    /// without harming the rest. It changes all places that match.
    /// </summary>
    static byte[] Replaced(byte[] bytes, string from, string to) =>
        Encoding.Latin1.GetBytes(Encoding.Latin1.GetString(bytes).Replace(from, to));

    public static TheoryData<string, byte[]> Damaged()
    {
        var sound = Written(Table()).ToArray();
        var counts = Written(new List<Group> { new() }).ToArray();
        return new()
        {
            { "empty", [] },
            { "noise", Encoding.ASCII.GetBytes("settings = 3, and nothing else to see here") },
            { "cut in the middle", sound[..(sound.Length / 2)] },
            { "cut before the end record", sound[..^1] },
            { "foreign type", Written(new List<Stranger> { new() }).ToArray() },
            { "foreign type in a known list", Replaced(sound, "NrbfTests+Group+Action", "System.IO.FileInfoooo") },
            { "other type in a field", Replaced(sound, "Index", "Share") },
            { "a text of less than no letters", Replaced(sound, "\u0004Game", "\u00ff\u00ff\u00ff\u00ff\u000f") },
            { "huge array", Replaced(counts, "\u0007\u0003\0\0\0\0\u0001\0\0\0\u0004\0\0\0",
            "\u0007\u0003\0\0\0\0\u0001\0\0\0\u0004\0\0\u007f") },
        };
    }

    [Theory]
    [MemberData(nameof(Damaged))]
    public void Damage_is_one_clear_error(string what, byte[] bytes)
    {
        var fault = Record.Exception(() => Nrbf.Read<List<Group>>(new MemoryStream(bytes)));
        Assert.True(fault is InvalidDataException, $"{what}: {fault}");
    }

    [Fact]
    public void No_cut_anywhere_escapes_as_another_error()
    {
        var sound = Written(Table()).ToArray();
        for (var length = 0; length < sound.Length; length++)
            Assert.Throws<InvalidDataException>(() => Nrbf.Read<List<Group>>(new MemoryStream(sound, 0, length)));
    }

    [Fact]
    public void No_flipped_byte_escapes_as_another_error()
    {
        var sound = Written(Table()).ToArray();
        // The flips turn the lowest bit, the highest bit and all eight, so the sample is read
        // three times for each byte. A flip may leave a readable graph, such as one with another
        // letter in a name, and that passes too. An exception of another type gets past the catch
        // and fails the test.
        for (var at = 0; at < sound.Length; at++)
            foreach (var flip in new byte[] { 1, 0x80, 0xff })
            {
                var bytes = (byte[])sound.Clone();
                bytes[at] ^= flip;
                try
                {
                    Nrbf.Read<List<Group>>(new MemoryStream(bytes));
                }
                catch (InvalidDataException)
                {
                }
            }
    }

    [Fact]
    public void Only_plain_records_can_be_stored()
    {
        // The lists are empty, so the refusal has to come from the element type and not from an
        // item.
        Assert.Throws<ArgumentException>(() => Nrbf.Write(new MemoryStream(), new List<object>()));
        Assert.Throws<ArgumentException>(() => Nrbf.Write(new MemoryStream(), new List<AudioClip>()));
        Assert.Throws<ArgumentException>(() => Nrbf.Write(new MemoryStream(), new List<Dictionary<string, int>>()));
    }
}
