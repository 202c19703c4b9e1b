using System.Numerics;

namespace Engine.Tests.Animation;

public sealed class ClipPlayerTests : IDisposable
{
    readonly Host host = new();
    readonly ClipPlayer player;
    readonly Transform panel;

    public void Dispose() => host.Dispose();

    public ClipPlayerTests()
    {
        var door = new SceneObject("Door");
        panel = new SceneObject("Panel", new SceneObject("Frame", door.Transform).Transform).Transform;
        player = door.AddComponent<ClipPlayer>();
        player.Clip = new AnimationClip("Open", 1, 2).Positions("Frame/Panel", [Vector3.Zero, new(0, 3, 0)]);
        player.Clips.Add(new AnimationClip("Swing", 2)
            .Turn("Panel", (0, default), (0.5f, new(0, 90, 0)), (1.5f, new(0, 90, 0)), (2, new(0, 270, 0))));
        player.Clips.Add(new AnimationClip("Shake", 0.5f, 3, true).Positions("Panel", [Vector3.Zero, new(1, 0, 0), Vector3.Zero]));
    }

    [Fact]
    public void It_plays_to_the_end_once_and_back_again()
    {
        player.Play();
        for (var i = 0; i < 30; i++)
        {
            host.Frame(1 / 60f);
            if (player.IsPlaying("Open")) player.Play("Open"); // asking again goes on
        }
        Assert.Equal(1.5f, panel.LocalPosition.Y, 0.06f);
        host.Run(0.6f);
        Assert.False(player.IsPlaying());
        Assert.Equal(3, panel.LocalPosition.Y, 0.001f);
        player.Play();
        host.Run(0.5f);
        Assert.Equal(1.5f, panel.LocalPosition.Y, 0.06f);

        var open = player["Open"];
        open.Speed = -1;
        open.Time = open.Length;
        player.Play("Open");
        host.Run(0.5f);
        Assert.True(player.IsPlaying("Open"));
        Assert.Equal(1.5f, panel.LocalPosition.Y, 0.06f);
        host.Run(0.6f);
        Assert.False(player.IsPlaying("Open"));
        Assert.Equal(0, panel.LocalPosition.Y, 0.001f);
    }

    [Fact]
    public void Keys_are_joined_smoothly_and_equal_ones_hold_still()
    {
        player.Play("Swing");
        host.Run(0.25f);
        Assert.Equal(45, panel.LocalEulerAngles.Y, 3f);
        host.Run(0.3f);
        Assert.Equal(90, panel.LocalEulerAngles.Y, 0.5f);
        host.Run(0.8f);
        Assert.Equal(90, panel.LocalEulerAngles.Y, 0.5f);
        host.Run(0.4f);
        Assert.InRange(panel.LocalEulerAngles.Y, 150, 210);
        host.Run(0.5f);
        Assert.Equal(270, panel.LocalEulerAngles.Y, 0.5f);
    }

    [Fact]
    public void Another_clip_takes_over_and_unknown_names_do_nothing()
    {
        player.Play("Nothing");
        Assert.False(player.IsPlaying());
        Assert.Null(player["Nothing"]);
        player.Play("Shake");
        host.Run(5.25f);
        Assert.True(player.IsPlaying("Shake"));
        Assert.Equal(1, panel.LocalPosition.X, 0.1f);
        player.CrossFade("Open", 0.2f);
        host.Run(0.5f);
        Assert.False(player.IsPlaying("Shake"));
        Assert.True(player.IsPlaying("Open"));
        player.Stop();
        Assert.False(player.IsPlaying());
    }
}
