using System.Numerics;
using Game.Content;

namespace Game.Tests;

/// <summary>What a player sees of the hero's body in the game itself: feet that stand do not slide, and nothing jerks.</summary>
public sealed class MotionTests : IDisposable
{
    static readonly HumanBone[] parts =
        [HumanBone.Head, HumanBone.LeftHand, HumanBone.RightHand, HumanBone.LeftLowerLeg, HumanBone.RightLowerLeg, HumanBone.LeftFoot,
        HumanBone.RightFoot];

    readonly Host host = new(1);

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Keys are held one after another, each for its seconds; a dot is none, J jumps. A wall may stand some metres ahead.
    /// </summary>
    [Theory]
    [InlineData("W1.4 .1.2", 60)]
    [InlineData("W0.95 .1.2", 144)]
    [InlineData("S0.15 .1 A0.15 .1", 60)]
    [InlineData("W0.8 S0.8 .1", 60)]
    [InlineData("W1.9 S1.5 .1", 60)]
    [InlineData("C0.1 .0.6 W1 .0.8 C0.1 .0.8", 60)]
    [InlineData("W1.2 .0.5 W0.5 S0.8 .0.6", 60, 3)]
    [InlineData("W1.5 .1", 60, 3.4f)]
    [InlineData("W0.6 J0.2 .1.5", 60)]
    [InlineData("J0.2 W0.4 .1.5", 60)]
    [InlineData("J0.2 W1.5 .1", 60)]
    [InlineData("W1 J0.05 W1.5 .1", 144)]
    [InlineData("W1.5 .1", 60, 2.7f)]
    [InlineData("W1.5 .1", 30, 2.3f)]
    [InlineData("W1 J0.1 W0.4 S1 .1", 60)]
    public void Feet_stand_and_nothing_jerks(string keys, float rate, float wallAhead = 0)
    {
        SceneList.Register();
        Scenes.Load("Gameplay");
        host.Run(0.8f);
        var hero = SceneObject.FindWithTag("Player").GetComponent<Animator>();
        if (wallAhead > 0)
        {
            var wall = new SceneObject("Wall").AddComponent<BoxCollider>();
            wall.Size = new(4, 4, 0.5f);
            wall.Transform.Position = hero.Transform.Position + new Vector3(0, 2, wallAhead);
        }
        var ground = hero.Transform.Position.Y;
        var (places, speeds) = (new Vector3[parts.Length], new Vector3[parts.Length]);
        var (feet, slid, frames) = (new Vector3?[2], new float[2], 0);

        foreach (var word in keys.Split(' '))
        {
            var key = word[0] == '.' ? Key.None : word[0] == 'J' ? Key.Space : Enum.Parse<Key>(word[..1]);
            if (key != Key.None) Devices.Next.Press(key);
            for (var left = float.Parse(word[1..]); left > 0.5f / rate; left -= 1 / rate) Frame();
            if (key != Key.None) Devices.Next.Release(key);
        }

        void Frame()
        {
            host.Frame(1 / rate);
            DrawnPoses.Begin();
            frames++;
            for (var i = 0; i < parts.Length; i++)
            {
                var place = hero.GetBone(parts[i]).DrawnToWorld.Translation;
                var speed = (place - places[i]) * rate;
                // a jump is meant to be sudden
                if (frames > 2 && !keys.Contains('J'))
                    Assert.True((speed - speeds[i]).Length() < 15,
                        $"{parts[i]} jerks by {(speed - speeds[i]).Length():0} m/s in frame {frames}, {hero.GetCurrentState().Name}");
                places[i] = place;
                speeds[i] = speed;
            }
            for (var i = 0; i < 2; i++)
            {
                var ball = hero.GetBone(HumanBone.LeftToes + i).DrawnToWorld.Translation;
                var stands = ball.Y - ground < 0.026f;
                if (stands && feet[i] is { } before) slid[i] += ((ball - before) with { Y = 0 }).Length();
                else slid[i] = 0;
                feet[i] = stands ? ball : null;
                Assert.True(slid[i] < 0.04f, $"a foot slides {slid[i]:0.00} m until frame {frames}, {hero.GetCurrentState().Name}");
            }
        }
    }
}
