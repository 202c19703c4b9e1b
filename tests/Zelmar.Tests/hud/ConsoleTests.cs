/*
 * Tests the command console: how a line is parsed, how the keys edit it, and how objects are
 * spawned and killed. The constructor replaces the console's commands with five of its own, whose
 * events write to the list ran, so a test can read there what was called and with which value.
 * Lines go in through checkCurrentCommand, through simulated keys, or through previousTextWritten,
 * which spawnObject reads.
 */
namespace Zelmar.Tests;

public sealed class ConsoleTests : IDisposable
{
    readonly HudScene scene = new();
    readonly consoleMode console;
    readonly List<string> ran = [];

    public ConsoleTests()
    {
        console = scene.Part<consoleMode>();
        // The order of adding matters, as Tab steps through the matches in it: "kill" comes before
        // "kill all".
        console.commandInfoList.Clear();
        Add("kill", name: true);
        Add("kill all");
        Add("give", amount: true);
        Add("make", name: true, amount: true);
        Add("fly", flag: true);
    }

    public void Dispose() => scene.Dispose();

    void Add(string command, bool name = false, bool amount = false, bool flag = false)
    {
        var info = new consoleMode.commandInfo { Name = command, containsName = name, containsAmount = amount, containsBool = flag };
        // takesParameters is read only after the initializer has set the three flags.
        info.eventSendValues = info.takesParameters;
        info.eventToCall.Bind(ran, command, static (ran, command) => ran.Add(command));
        info.eventToCallAmount.Listen(value => ran.Add($"{command}:{value}"));
        info.eventToCallBool.Listen(value => ran.Add($"{command}:{value}"));
        info.eventToCallName.Listen(value => ran.Add($"{command}:{value}"));
        console.commandInfoList.Add(info);
    }

    /// <summary>
    /// The longer command wins, so "kill all" is not "kill" with the name "all". Names arrive in
    /// lower case. With both a name and an amount, the last number is the amount, so "crate 3 3"
    /// gives 3 and "crate 3", the amount being sent first. A number too large for an int runs
    /// nothing.
    /// </summary>
    [Theory]
    [InlineData("KILL ALL", "kill all")]
    [InlineData("kill Big Bob", "kill:big bob")]
    [InlineData("kill", "")]
    [InlineData("kill bob2", "")]
    [InlineData("overkill bob", "")]
    [InlineData("killer bob", "")]
    [InlineData("give 50", "give:50")]
    [InlineData("give 50 x", "")]
    [InlineData("give 99999999999", "")]
    [InlineData("make crate 3 3", "make:3 make:crate 3")]
    [InlineData("fly false", "fly:False")]
    [InlineData("fly maybe", "")]
    public void A_line_runs_its_command_or_none(string line, string expected)
    {
        Assert.Equal(expected != "", console.checkCurrentCommand(line));
        Assert.Equal(expected, string.Join(' ', ran));
    }

    [Fact]
    public void Keys_complete_recall_and_delete_while_the_game_stands_still()
    {
        scene.Tap(Key.BackQuote);
        Assert.Equal(0, Time.Scale);
        Assert.Equal("kill ", After(Key.K, Key.Tab));
        Assert.Equal("kill all", After(Key.Tab));
        Assert.Equal("kill ", After(Key.Tab));
        // F5 adds no character, and Return empties the line after running it.
        Assert.Equal("", After(Key.A, Key.Return, Key.G, Key.Tab, Key.Alpha7, Key.F5, Key.Return));
        Assert.Equal(["kill:a", "give:7"], ran);
        Assert.Equal("give 7", After(Key.UpArrow));
        // Only two lines were run, so the second press finds nothing older and stays on "kill a".
        Assert.Equal("kill a", After(Key.UpArrow, Key.UpArrow));

        console.deletingTextRate = 0.3f;
        Devices.Next.Press(Key.Backspace);
        // Backspace stays held down here. One letter is gone after 0.45 s and three after 0.95 s,
        // although the time scale is 0, so deletion must go by real time.
        scene.Host.Run(0.45f);
        Assert.Equal("kill ", console.currentTextWritten);
        scene.Host.Run(0.5f);
        Assert.Equal("kil", console.currentTextWritten);

        string After(params Key[] keys)
        {
            scene.Tap(keys);
            return console.currentTextWritten;
        }
    }

    [Fact]
    public void Spawning_and_killing()
    {
        console.mainPrefabsManager = new SceneObject("Templates").AddComponent<prefabsManager>();
        var crate = SceneObject.Template("Big Crate").AddComponent<health>();
        console.mainPrefabsManager.prefabTypeInfoList.Add(new()
        {
            prefabInfoList =
            [new() { Name = "Big Crate", prefabGameObject = crate.SceneObject }]
        });
        console.previousTextWritten = "spawn big crate 3";
        console.spawnObject();
        console.previousTextWritten = "spawn pony 1";
        console.spawnObject();
        scene.Host.Run(0.1f);
        // A single message means that the successful spawn left none.
        Assert.Equal("That object doesn't exist", Assert.Single(console.commandTextGameObjectList).GetComponent<Text>().Content);

        // The template has health too, but the search is expected to find just the hero and the
        // three copies.
        console.killAllEnemies();
        Assert.Equal(["Hero False", "Big Crate True", "Big Crate True", "Big Crate True"],
            SceneObject.FindComponents<health>().Select(life => $"{life.Name} {life.isDead()}"));
    }
}
