/*
 * Walks the hero over slopes, stairs, ledges, lifts, gaps and other characters, and checks where
 * he ends up and how he got there. A test builds its course in a fresh host, usually lets the
 * Walker settle, then pushes its stick and runs for a time or until a condition holds. The Walker
 * records position, velocity, time and ground contact in Steps, so a moment in the air or a sudden
 * lift is found even if the final place is right. Many checks skip the first records, in which he
 * is still settling. The limits follow from the measurements of each course, so the two have to be
 * changed together.
 */
using Zelmar.Tests.Fixtures;

namespace Zelmar.Tests.locomotion;

/// <summary>The hero on a test course: feet stay on the ground, and the ground is where the feet are.</summary>
public class GroundTests
{
    /// <summary>
    /// With the wall test below, this places the limit of what can be climbed between 60 and 68
    /// degrees.
    /// </summary>
    [Theory]
    [InlineData(10), InlineData(20), InlineData(30), InlineData(45), InlineData(60)]
    public void Goes_up_and_down_a_slope_and_rests_on_it(float degrees)
    {
        using var host = new Host();
        Course.Floor();
        Course.Slope(new(0, 0, 2), degrees, 60);
        var walker = new Walker();
        host.Run(0.5f);

        walker.Push(0, 1);
        host.Run(2);
        Assert.True(walker.Position.Y > 1, $"only {walker.Position.Y} m up");

        walker.LetGo();
        host.Run(0.5f);
        // The place is taken half a second after the stick is released, so coming to a stop does
        // not count as creeping.
        var place = walker.Position;
        host.Run(3);
        Assert.True(Vector3.Distance(place, walker.Position) < 0.005f, $"crept by {walker.Position - place}");

        walker.Push(0, -1);
        host.Run(1);
        var slope = MathF.Tan(degrees * Maths.Deg2Rad);
        // The slope's height is (z - 2) * tan, so 3 at z = 5 on 45 degrees. A capsule touches a
        // slope beside its lowest point, which therefore hangs above the surface by r * (1 / cos -
        // 1), a full radius at 60 degrees; hence the wide upper limit. Records up to z = 3 are
        // left out because the slope has only just begun there.
        Assert.All(walker.Steps.Where(s => s.Position.Z > 3),
            s => Assert.InRange(s.Position.Y - (s.Position.Z - 2) * slope, -0.01f, 0.35f));
        Assert.All(walker.Steps.Skip(5), s => Assert.True(s.OnGround, "in the air at " + s.Time));
    }

    [Theory]
    [InlineData(68), InlineData(75), InlineData(90)]
    public void A_wall_is_not_climbed(float degrees)
    {
        using var host = new Host();
        Course.Floor();
        Course.Slope(new(0, 0, 2), degrees);
        var walker = new Walker();
        host.Run(0.5f);
        walker.Push(0, 1);
        host.Run(3);
        // Being past z = 1 proves that he walked up to the wall, without which staying low would
        // mean nothing.
        Assert.True(walker.Position is { Y: < 0.1f, Z: > 1 }, $"at {walker.Position}");
        Assert.All(walker.Steps.Skip(5), s => Assert.True(s.OnGround, "in the air at " + s.Time));
    }

    /// <summary>In the middle of a step the feet are held where they are: between two treads, but not in the air.</summary>
    [Fact]
    public void Comes_down_when_the_step_under_his_feet_is_gone()
    {
        using var host = new Host();
        Course.Floor();
        var step = Course.Box(new(0, 0.125f, 3), new(3, 0.25f, 3));
        var walker = new Walker();
        host.Run(0.5f);
        walker.Push(0, 1);
        // The step is 0.25 high, so at 0.12 he is caught about halfway up when it is taken away.
        Walker.RunUntil(host, () => walker.Position.Y > 0.12f, 5);
        walker.LetGo();
        SceneObject.Destroy(step.SceneObject);
        host.Run(1);
        Assert.InRange(walker.Position.Y, -0.01f, 0.01f);
    }

    [Theory]
    [InlineData(0.15f, 1), InlineData(0.2f, 1), InlineData(0.25f, 1), InlineData(0.2f, 0.5f), InlineData(0.2f, 0.25f)]
    public void Takes_stairs_without_a_stop(float stepHeight, float stick)
    {
        using var host = new Host();
        Course.Floor();
        Course.Stairs(new(0, 0, 2), 6, stepHeight);
        var walker = new Walker();
        host.Run(0.5f);
        walker.Push(0, stick);
        Walker.RunUntil(host, () => walker.Position.Z > 6);
        Assert.Equal(6 * stepHeight, walker.Position.Y, 0.01f);

        // Skipping 40 records leaves out the standing and setting off, in which he makes no steady
        // progress.
        var up = walker.Steps.Skip(40).Where(s => s.Position.Z < 4.5f).ToList();
        for (var i = 2; i < up.Count; i++)
        {
            // Comparing with two records back lets a single record without progress pass, but not
            // two in a row.
            Assert.True(up[i].Position.Z > up[i - 2].Position.Z, "stopped at " + up[i].Position);
            // The most he may rise in one record is 0.1, less than the lowest step of 0.15, so he
            // cannot be lifted onto a tread at once.
            Assert.InRange(up[i].Position.Y - up[i - 1].Position.Y, -0.03f, 0.1f);
        }

        walker.Push(0, -stick);
        Walker.RunUntil(host, () => walker.Position.Z < 1);
        Assert.Equal(0, walker.Position.Y, 0.01f);
        Assert.All(walker.Steps.Skip(5), s => Assert.True(s.OnGround, "in the air at " + s.Time));
    }

    [Theory]
    [InlineData(1), InlineData(0.5f)]
    public void Stairs_are_no_faster_than_flat_ground(float walkSpeed)
    {
        using var host = new Host();
        Course.Floor();
        // Twelve steps of 0.35 reach from z = 4 to 8.2, so the run ends on the stairs and the
        // stretch from 4.5 to 7 lies wholly on them.
        Course.Stairs(new(0, 0, 4), 12);
        var walker = new Walker();
        host.Run(0.3f);
        walker.Controller.setWalkSpeedValue(walkSpeed);
        walker.Push(0, 1);
        Walker.RunUntil(host, () => walker.Position.Z > 7.5f);

        var flat = Pace(1.5f, 3);
        Assert.InRange(Pace(4.5f, 7), flat * 0.6f, flat * 1.02f);

        float Pace(float from, float to)
        {
            // Only the way along z counts, not the climb: 1.5 metres in half a second is a pace of
            // 3. The stretch must contain records, since the first and last are read directly.
            var part = walker.Steps.Where(step => step.Position.Z > from && step.Position.Z < to).ToList();
            return (part[^1].Position.Z - part[0].Position.Z) / (part[^1].Time - part[0].Time);
        }
    }

    [Fact]
    public void An_AI_takes_stairs_as_fast_as_a_player()
    {
        Assert.Equal(SecondsUp(usedByAI: false), SecondsUp(usedByAI: true), 0.1f);

        static float SecondsUp(bool usedByAI)
        {
            using var host = new Host();
            Course.Floor();
            Course.Stairs(new(0, 0, 2), 12);
            // The way drifts 0.2 sideways for each metre ahead, so starting at x = -1 brings him
            // to about 0.4 at z = 7, near the middle of the stairs.
            var walker = new Walker(new(-1, 0, 0));
            host.Run(0.5f);
            var way = new Vector3(0.2f, 0, 1).Normalized;
            walker.Controller.usedByAI = usedByAI;
            // Move and the stick get the same direction of length 1, so player and AI are asked
            // for the same pace whichever of the two is read.
            walker.Controller.Move(new() { moveInput = way });
            walker.Push(way.X, way.Z);
            var start = Time.Now;
            Walker.RunUntil(host, () => walker.Position.Z > 7);
            return Time.Now - start;
        }
    }

    [Fact]
    public void The_ground_pulls_him_down_a_step_as_fast_as_it_is_set_to()
    {
        // The step is 0.2 high and ends at z = 2. Just past z = 2.2, weak adherence has barely
        // lowered him, while a value of 4 has brought him at least halfway down.
        Assert.InRange(LowestBehindTheEdge(adherence: 1), 0.12f, 0.19f);
        Assert.InRange(LowestBehindTheEdge(adherence: 4), 0, 0.1f);

        static float LowestBehindTheEdge(float adherence)
        {
            using var host = new Host();
            Course.Floor();
            Course.Box(new(0, 0.1f, 0), new(4, 0.2f, 4), "step");
            var walker = new Walker(new(0, 0.2f, 0));
            walker.Controller.regularGroundAdherence = adherence;
            host.Run(0.5f);
            walker.Push(0, 0.5f);
            Walker.RunUntil(host, () => walker.Position.Z > 2.2f);
            return walker.Position.Y;
        }
    }

    [Theory]
    [InlineData(0, false), InlineData(1, false), InlineData(0, true), InlineData(1, true)]
    public void Lands_without_a_bounce(float stick, bool firstPerson)
    {
        using var host = new Host();
        Course.Floor();
        var walker = new Walker(new(0, 4, 0));
        walker.Controller.firstPersonActive = firstPerson;
        walker.Controller.usingAnimator = !firstPerson;
        walker.Push(0, stick);
        host.Run(2);

        // FindIndex gives -1 if he never lands and 0 if he never fell, so the next check rules out
        // both. After landing no record may lose the ground, and after five more the height has to
        // be steady to 2 mm.
        var landed = walker.Steps.FindIndex(s => s.OnGround);
        Assert.True(landed > 0);
        Assert.All(walker.Steps.Skip(landed), s => Assert.True(s.OnGround));
        Assert.All(walker.Steps.Skip(landed + 5), s => Assert.InRange(s.Position.Y, -0.002f, 0.002f));
        Assert.All(walker.Steps, s => Assert.True(s.Position.Y > -0.02f, $"{s.Position.Y} below the floor"));
    }

    [Fact]
    public void Walks_off_a_ledge_and_on_below_it()
    {
        using var host = new Host();
        Course.Floor();
        Course.Box(new(0, 0.5f, 0), new(4, 1, 4), "ledge");
        var walker = new Walker(new(0, 1, 0));
        host.Run(0.5f);
        walker.Push(0, 1);
        host.Run(1.5f);

        Assert.Equal(0, walker.Position.Y, 0.01f);
        // He must really leave the ground at the edge and not be drawn down one metre as if it
        // were a stair.
        Assert.Contains(walker.Steps.Skip(10), s => !s.OnGround);
        // the pace survives the landing
        Assert.All(walker.Steps.Where(s => s.Position.Z > 1.5f), s => Assert.True(s.Velocity.Z > 4, $"{s.Velocity.Z} m/s at {s.Time}"));
    }

    [Fact]
    public void Slides_along_a_wall()
    {
        using var host = new Host();
        Course.Floor();
        Course.Box(new(0, 2, 2), new(40, 4, 1), "wall");
        var walker = new Walker();
        host.Run(0.5f);
        walker.Push(0.7f, 0.7f);
        host.Run(2);
        // The wall's face is at z = 1.5, so on the diagonal he would be stopped before x = 1.5 if
        // he did not slide.
        Assert.True(walker.Position.X > 4);
    }

    [Fact]
    public void Rides_on_a_turning_lift()
    {
        using var host = new Host();
        var platform = Course.Box(new(0, -0.5f, 0), new(10, 1, 10), "platform").Transform;
        var walker = new Walker(new(0, 0, 3));
        host.Run(0.5f);
        walker.Controller.Transform.SetParent(platform);
        // In two seconds the platform turns by 120 * 0.75 = 90 degrees and rises by 2.4 metres.
        for (var i = 0; i < 120; i++)
        {
            platform.Rotate(Vector3.UnitY, 0.75f);
            platform.Position += new Vector3(0, 0.02f, 0);
            host.Frame(1 / 60f);
        }
        // Measured in the platform's own space he must not have moved; his height there is 0.5
        // because the platform's centre lies that far below its top.
        Assert.True(Vector3.Distance(new(0, 0.5f, 3), platform.InverseTransformPoint(walker.Position)) < 0.05f);
        Assert.All(walker.Steps.Skip(5), s => Assert.True(s.OnGround));
    }

    /// <summary>Characters are no ground to each other: whoever stood on one could neither walk nor jump.</summary>
    [Fact]
    public void Slips_off_the_head_of_another()
    {
        using var host = new Host();
        Course.Floor();
        _ = new Walker();
        // The small offset of 0.05 gives him a side to slip off to; the next test leaves it out.
        var walker = new Walker(new(0.05f, 4, 0));
        host.Run(3);
        Assert.True(walker.Controller.playerOnGround);
        Assert.Equal(0, walker.Position.Y, 0.01f);
    }

    [Fact]
    public void Jumps_off_what_is_no_ground_as_often_as_it_takes()
    {
        using var host = new Host();
        Course.Floor();
        _ = new Walker();
        var walker = new Walker(new(0, 3, 0)); // right above the other's head: nothing to slip off to
        // Each round waits until he is back on the head at 1.8, so the jump has to work again and
        // again, not just once.
        for (var i = 0; i < 3; i++)
        {
            host.Run(2);
            Assert.Equal(1.8f, walker.Position.Y, 0.1f);
            walker.Controller.inputJump();
            host.Run(0.2f);
            Assert.True(walker.Position.Y > 2.5f, "no jump " + i);
        }
    }

    [Fact]
    public void Who_hangs_in_the_air_has_nothing_to_slip_or_jump_off()
    {
        using var host = new Host();
        var walker = new Walker(new(0, 4, 0));
        var hero = walker.Controller;
        hero.usedByAI = true;
        hero.jumpsAmount = 1;
        hero.setGravityForcePuase(true);
        host.Run(1);
        // With gravity paused and nothing beneath him, a second in the air must neither change the
        // jumps counted nor push him aside.
        Assert.Equal(1, hero.jumpsAmount);
        Assert.True(Vector3.Distance(new(0, 4, 0), walker.Position) < 0.01f, $"drifted to {walker.Position}");
    }

    [Theory, InlineData(0.02f), InlineData(0.15f)]
    public void Nobody_stands_in_the_air_beside_an_edge(float beyond)
    {
        using var host = new Host();
        Course.Floor(height: -3);
        // The block ends at z = 0 with its top at y = 0, so he starts level with the edge and 0.02
        // or 0.15 past it, where the round of his body can still touch it.
        Course.Box(new(0, -1, -2), new(8, 2, 4), "edge");
        var walker = new Walker(new(0, 0, beyond));
        host.Run(0.6f);
        Assert.True(walker.Position.Y < -0.5f, $"still at {walker.Position}");
    }

    /// <summary>A gap too narrow to fall through holds a body up between its edges.</summary>
    [Theory, InlineData(0.3f), InlineData(0.4f), InlineData(0.55f)]
    public void Gets_out_of_a_narrow_gap(float width)
    {
        using var host = new Host();
        // The inner faces lie at half the width on either side of x = 0, so a gap of 0.4 runs from
        // -0.2 to 0.2 and he falls straight onto it.
        Course.Box(new(-5 - width / 2, 0, 0), new(10, 4, 10), "left");
        Course.Box(new(5 + width / 2, 0, 0), new(10, 4, 10), "right");
        var walker = new Walker(new(0, 4, 0));
        host.Run(2);
        Assert.True(walker.Controller.playerOnGround);
        // He has to rest level with the tops at y = 2, not sunk between the edges, and count as
        // standing, or he could not walk out.
        Assert.Equal(2, walker.Position.Y, 0.01f);
        walker.Push(1, 0);
        host.Run(1);
        Assert.True(walker.Position.X > 2);
    }

    [Fact]
    public void A_trigger_is_no_ground()
    {
        using var host = new Host();
        Course.Floor();
        // The zone fills the heights from 1.5 to 2.5, right in his way down, so ending at 0 shows
        // that he fell through it.
        Course.Box(new(0, 2, 0), new(4, 1, 4), "zone").IsTrigger = true;
        var walker = new Walker(new(0, 4, 0));
        host.Run(2);
        Assert.Equal(0, walker.Position.Y, 0.01f);
    }

    [Fact]
    public void Gets_up_only_where_there_is_room()
    {
        using var host = new Host();
        Course.Floor();
        var walker = new Walker();
        host.Run(0.5f);
        walker.Controller.inputCrouch();
        Assert.True(walker.Controller.isCrouching());
        Assert.Equal(walker.Controller.capsuleHeightOnCrouch, walker.Controller.capsule.Height);

        // Its underside is at 1.5, too low to stand up under, so the same input that would raise
        // him leaves him crouching.
        var ceiling = Course.Box(new(0, 1.6f, 0), new(2, 0.2f, 2), "ceiling");
        walker.Controller.inputCrouch();
        Assert.True(walker.Controller.isCrouching());

        ceiling.Enabled = false;
        walker.Controller.inputCrouch();
        // Once the collider is off, another press raises him and the capsule gets its full height
        // back.
        Assert.False(walker.Controller.isCrouching());
        Assert.Equal(walker.Controller.originalHeight, walker.Controller.capsule.Height);
    }
}
