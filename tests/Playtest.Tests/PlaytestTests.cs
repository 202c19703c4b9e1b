using System.Text.RegularExpressions;
using Playtest;

namespace Game.Tests;

public class PlaytestTests
{
    class Walker : Component
    {
        public int jumps;
        public List<string> seen = new() { "dog" };
        public bool isTired() => jumps > 2;

        protected override void OnFrame()
        {
            var way = new Vector3(Devices.GetAxisRaw("Horizontal"), 0, Devices.GetAxisRaw("Vertical"));
            Transform.Position += way * Engine.Time.Delta;
            if (Devices.WentDown(Key.Space)) jumps++;
            Transform.EulerAngles += new Vector3(-Devices.GetAxis("Mouse Y"), Devices.GetAxis("Mouse X"), 0) * 3;
            if (Chance.Range(0, 20) == 0) seen.Add(Chance.Value.ToString());
        }
    }

    static void Yard()
    {
        var player = new SceneObject("Walter") { Tag = "Player" };
        player.AddComponent<Walker>();
        player.AddComponent<health>().healthAmount = 80;
        player.AddComponent<Camera>();
        var canvas = Interface.Canvas("Menu");
        Interface.Button("Go on", canvas.Transform, new(200, 60)).OnClick.Bind(player, static p => p.SetActive(false));
    }

    static (int Code, string Said) Play(string script, params string[] more)
    {
        Scenes.RegisterUnnumbered("Yard", Yard);
        var path = Path.GetTempFileName();
        File.WriteAllText(path, script);
        var said = new StringWriter();
        var code = Session.Start(["--scene", "Yard", "--script", path, .. more], said);
        File.Delete(path);
        return (code, said.ToString().Replace("\r", ""));
    }

    [Fact]
    public void A_script_walks_looks_clicks_and_judges()
    {
        var (code, said) = Play("""
            # to the right, and two jumps
            hold Right 1
            press Space
            press Space
            expect Player.position.x > 0.9
            expect Player.position.x < 1.1
            print Player.Walker.jumps
            print Player.health
            expect "Walter".Walker.isTired == false
            expect Walter.Walker.seen.0 == "dog"
            look 120 20
            expect Player.forward.x > 0.7
            expect Player.forward.y > 0.3
            expect Time.now > 1
            click "Go on"
            expect Player == none
            """);
        Assert.Equal((0, "Player.Walker.jumps = 2\nPlayer.health = 80\n"), (code, said));
    }

    [Theory]
    [InlineData("expect Player.position.x > 4\nprint Scene.name", 1,
        "line 1: expected Player.position.x > 4, but Player.position.x is 0\nScene.name = Yard\n1 expectations failed")]
    [InlineData("wait 1\nrun 3", 2, "error: line 2: there is no command \"run\"")]
    [InlineData("wait", 2, "error: line 1: use it as wait SECONDS")]
    [InlineData("wait soon", 2, "error: line 1: soon is no number")]
    [InlineData("press Fly", 2, "error: line 1: there is no control \"Fly\"")]
    [InlineData("print Boss.position", 2, "error: line 1: there is no object \"Boss\"")]
    [InlineData("print Player.wings", 2, "error: line 1: Player has no value \"wings\"")]
    [InlineData("print Player.parent.position", 2, "error: line 1: Player.parent is none")]
    [InlineData("click \"Stop\"", 2, "error: line 1: there is nothing on the screen that says \"Stop\"")]
    [InlineData("shot a.png", 2, "error: line 1: a picture needs --window")]
    public void What_is_wrong_is_said_clearly(string script, int code, string said)
    {
        var result = Play(script);
        Assert.Equal(code, result.Code);
        Assert.StartsWith(said, result.Said);
    }

    /// <summary>The first breaks the game, the second begins where it did, and the third is missing.</summary>
    [Fact]
    public void Each_of_several_scripts_is_judged_by_itself()
    {
        var next = Path.GetTempFileName();
        File.WriteAllText(next, "hold Right 1\nexpect Player.position.x < 1.1\nexpect Screen.Width != 800");
        const string first = "hold Right 1\nsize 800 600\nprint Scene.name.GetEnumerator.Current";
        var (code, said) = Play(first, "--script", next, "--script", "missing.txt", "--seed", "7");
        File.Delete(next);
        Assert.Equal(2, code);
        Assert.Matches($@"\nFAILED \S+ --seed 7\nplayed {Regex.Escape(next)} --seed 7\nerror: .*\nFAILED missing.txt --seed 7\n$", said);
    }

    [Fact]
    public void The_same_seed_and_script_give_the_same_game()
    {
        const string script = "hold Forward 3\nprint Player.position.z\nprint Player.Walker.seen\nprint Player.Walker.seen.1";
        Assert.Equal(Play(script, "--seed", "7"), Play(script, "--seed", "7"));
        Assert.NotEqual(Play(script, "--seed", "7"), Play(script, "--seed", "8"));
        Assert.Equal(2, Play(script, "--scene", "Moon").Code);
    }
}
