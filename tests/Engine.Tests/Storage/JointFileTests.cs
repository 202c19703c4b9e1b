/*
 * Checks that files saved through GameFiles.WriteTogether change as one set, so that after a
 * crash, a failed write or a blocked file one whole save is read and no mixture. Save fills a
 * folder with files that carry the same text, and ReadAll demands that they still agree. Some
 * tests run this same assembly as a second process, whose Main either saves until it is killed or
 * plays a second game on the first one's folder. GameFiles keeps its folder and the StepDone hook
 * in static state, so a test that changes them has to put them back.
 */
using System.Diagnostics;

namespace Engine.Tests;

/// <summary>Several files that belong together, and games that end in the middle of writing them.</summary>
public class JointFileTests : IDisposable
{
    const int Files = 14;

    readonly string folder = Directory.CreateDirectory(Path.Combine(GameFiles.Folder, "Joint")).FullName;

    /// <summary>
    /// The hook is static: left over from a test that failed halfway, it would go on copying files
    /// during the tests after it.
    /// </summary>
    public void Dispose() => GameFiles.StepDone = static () => { };

    static string PathOf(string folder, int file) => Path.Combine(folder, $"part {file}.txt");

    /// <summary>
    /// File n gets n * 1000 dots behind the text, from none for file 0 to 13,000 for file 13, so
    /// the lengths differ and ReadAll can still strip the dots. The text itself must therefore not
    /// end in a dot.
    /// </summary>
    internal static void Save(string folder, string content) => GameFiles.WriteTogether(folder, () =>
    {
        for (var file = 0; file < Files; file++) GameFiles.Write(PathOf(folder, file), content + new string('.', file * 1000));
    });

    /// <summary>What all files of a folder hold: one text, or there was a mixture.</summary>
    static string ReadAll(string folder)
    {
        // A missing file stays null and counts as a text of its own: thirteen files with "new" and
        // one absent give two distinct values and fail Assert.Single.
        var texts = Enumerable.Range(0, Files).Select(file => GameFiles.Read(PathOf(folder, file)))
            .Select(content => content is null ? null : System.Text.Encoding.UTF8.GetString(content).TrimEnd('.'));
        return Assert.Single(texts.Distinct());
    }

    [Fact]
    public void Whoever_dies_between_two_steps_has_the_old_save_or_the_new_one()
    {
        Save(folder, "old");
        var snapshots = new List<string>();
        GameFiles.StepDone = () =>
        {
            // Directory.GetFiles does not look into subfolders, so a copy never contains the
            // copies made before it.
            var copy = Directory.CreateDirectory($"{folder}/{snapshots.Count}").FullName;
            foreach (var file in Directory.GetFiles(folder)) File.Copy(file, Path.Combine(copy, Path.GetFileName(file)));
            snapshots.Add(copy);
        };
        Save(folder, "new");
        GameFiles.StepDone = static () => { };
        Assert.True(snapshots.Count > 2 * Files);

        var found = snapshots.ConvertAll(ReadAll);
        var firstNew = found.IndexOf("new");
        // IndexOf gives -1 if no copy reads as new, which fails here too.
        Assert.True(firstNew >= Files, "it counts before all of it is written");
        Assert.All(found[..firstNew], static text => Assert.Equal("old", text));
        Assert.All(found[firstNew..], static text => Assert.Equal("new", text));
        // Counted after ReadAll has gone through the copies: a draft caught in a copy must be gone
        // once that copy has been read.
        Assert.All(snapshots, static copy => Assert.Equal(Files, Directory.GetFiles(copy).Length)); // nothing lies about
    }

    /// <summary>Another process writes one save after the other, until it is shot.</summary>
    [Fact]
    public void Whoever_is_killed_at_any_moment_has_one_whole_save()
    {
        var random = new Random(5);
        for (var round = 0; round < 8; round++)
        {
            using var writer = Process.Start(new ProcessStartInfo("dotnet", [typeof(JointFileTests).Assembly.Location, folder])
            {
                RedirectStandardOutput = true, Environment = { ["TMPDIR"] = folder }, // it can't clear up after itself
            });
            writer.StandardOutput.ReadLine(); // the first one is there
            Thread.Sleep(random.Next(1, 60));
            writer.Kill();
            // Kill does not wait for the end; without this line the writer could still be at work
            // while ReadAll reads.
            writer.WaitForExit();

            // Setting the folder to itself changes no path but goes through the setter, so the
            // line must not be dropped as idle.
            GameFiles.Folder = GameFiles.Folder; // as a new run finds it
            Assert.StartsWith("save ", ReadAll(folder));
        }
    }

    [Fact]
    public void A_save_that_cannot_be_written_leaves_the_old_one()
    {
        Save(folder, "old");
        Directory.CreateDirectory(PathOf(folder, 7) + ".new"); // in the way of a draft
        Assert.ThrowsAny<SystemException>(() => Save(folder, "new"));
        Directory.Delete(PathOf(folder, 7) + ".new");
        Assert.Equal("old", ReadAll(folder));

        Assert.Throws<InvalidOperationException>(() => GameFiles.WriteTogether(folder, () =>
        {
            GameFiles.Write(PathOf(folder, 0), "half");
            // Inside the group a read already sees what the group has written. The exception then
            // drops it, and the old text is back.
            Assert.Equal("half"u8, GameFiles.Read(PathOf(folder, 0)));
            throw new InvalidOperationException();
        }));
        Assert.Equal("old", ReadAll(folder));
    }

    /// <summary>As when another program holds one of them, or a folder has its name.</summary>
    [Fact]
    public void A_file_that_cannot_be_replaced_yet_hides_no_other_and_reads_as_written()
    {
        Save(folder, "old");
        File.Delete(PathOf(folder, 7));
        // A folder with the name of part 7 lets its draft be written but not put in place. The
        // next save still succeeds and reads as "new" throughout, while the one after it throws
        // and changes nothing until the folder is gone.
        Directory.CreateDirectory(PathOf(folder, 7));
        Save(folder, "new");
        GameFiles.Folder = GameFiles.Folder; // as a new run finds it
        Assert.Equal("new", ReadAll(folder));
        Assert.Throws<IOException>(() => Save(folder, "newer"));
        Assert.Equal("new", ReadAll(folder));
        Directory.Delete(PathOf(folder, 7));
        Save(folder, "newer");
        Assert.Equal("newer", ReadAll(folder));
    }

    [Fact]
    public void Stored_while_the_game_goes_on_it_reads_as_written_and_a_failure_is_told()
    {
        var failures = 0;
        void SaveMeanwhile(string content) => GameFiles.WriteTogether(folder, () =>
        {
            for (var file = 0; file < Files; file++)
                GameFiles.Write(PathOf(folder, file), () => System.Text.Encoding.UTF8.GetBytes(content));
        }, _ => failures++);

        SaveMeanwhile("first");
        SaveMeanwhile("second");
        Assert.Equal("second", ReadAll(folder));

        Directory.CreateDirectory(PathOf(folder, 3) + ".new");
        SaveMeanwhile("third");
        using var host = new Host(); // a new world waits for what the old one stores
        // Fourteen writes belong to the failed save, yet the failure is told once for the whole
        // group.
        Assert.Equal(1, failures);
        Directory.Delete(PathOf(folder, 3) + ".new");
        Assert.Equal("second", ReadAll(folder));
    }

    [Fact]
    public void A_file_of_the_players_own_stays()
    {
        Save(folder, "old");
        File.WriteAllText(Path.Combine(folder, "diary.new"), "mine");
        GameFiles.Folder = GameFiles.Folder; // as a new run finds it
        Save(folder, "new");
        Assert.True(File.Exists(Path.Combine(folder, "diary.new")));
    }

    [Fact]
    public void A_second_game_stores_nothing_in_the_folder_of_the_first_until_that_has_ended()
    {
        var mine = GameFiles.Folder;
        Settings.SetInt("Coins", 1234);
        Settings.Save();
        Assert.True(GameFiles.IsOurs);
        using (var other = Process.Start(new ProcessStartInfo("dotnet", [typeof(JointFileTests).Assembly.Location, "coins"])
        {
            RedirectStandardOutput = true, RedirectStandardInput = true, Environment = { [GameFiles.FolderVariable] = mine },
        }))
        {
            Assert.Equal("1234 The game is already running. What you do in this window will not be saved.",
                other.StandardOutput.ReadLine());
            Settings.SetInt("Coins", 1300);
            Settings.SetInt("Level", 4);
            Settings.Save();
            // Moving to another folder gives up this one, which lets the waiting process take it
            // over. The save has to come before that.
            GameFiles.Folder = folder;
            other.StandardInput.WriteLine();
            Assert.StartsWith("The other game has ended", other.StandardOutput.ReadToEnd());
        }
        GameFiles.Folder = mine;
        // Coins is the 1300 of the first game and not the 1 of the second. Volume comes from the
        // second, as the first did not set it. Level was saved as 4 and raised to 5 after the
        // takeover.
        Assert.Equal((1300, 3, 5), (Settings.GetInt("Coins"), Settings.GetInt("Volume"), Settings.GetInt("Level")));
    }
}

/// <summary>What the tests above start as another process.</summary>
static class OtherGame
{
    static void Main(string[] arguments)
    {
        Log.ShownFrom = LogKind.Error;
        if (arguments is ["coins"])
        {
            GameFiles.Folder = Environment.GetEnvironmentVariable(GameFiles.FolderVariable); // not that of the tests
            var coins = Settings.GetInt("Coins");
            Settings.SetInt("Coins", 1);
            Settings.SetInt("Volume", 3);
            Settings.Save();
            Notices.TryTake(out var notice);
            Console.WriteLine($"{coins} {notice}");
            Console.ReadLine();
            Thread.Sleep(1100); // it asks each second
            // Ownership has to change in Advance: after 1.1 s without a call this must still be
            // false, or the extra words spoil the StartsWith in the test.
            if (GameFiles.IsOurs) Console.Write("In the middle of a save: ");
            while (!GameFiles.IsOurs) GameFiles.Advance();
            Settings.SetInt("Level", Settings.GetInt("Level") + 1);
            Settings.Save();
            Notices.TryTake(out notice);
            Console.WriteLine(notice);
            return;
        }
        for (var number = 0; ; number++)
        {
            JointFileTests.Save(arguments[0], $"save {number}");
            if (number == 0) Console.WriteLine("ready");
        }
    }
}
