/*
 * Holds the engine's maths, random, text and language helpers to worked values and to properties
 * that must hold over many inputs. Most tests call a helper directly and compare vectors through
 * Near. One theory goes by reflection instead: Helpers lists the public static methods of
 * Engine.Maths as signature strings, the test finds the method again through Signature, feeds it
 * samples from Values and judges the answer with HasNoNumber. A helper added to Engine.Maths is
 * therefore swept without a change here, as long as Values knows its parameter types.
 */
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Engine.Tests.Calculation;

public class MathsTests
{
    /// <summary>
    /// Measures the length of the difference, not each component; a NaN distance fails too, since
    /// NaN &lt;= within is false.
    /// </summary>
    static void Near(Vector3 expected, Vector3 actual, float within = 1e-4f) =>
        Assert.True(Vector3.Distance(expected, actual) <= within, $"{actual} instead of {expected}");

    /// <summary>
    /// In the last row roll turns about forward and changes nothing, pitch -30 lifts it to (0, 0.5,
    /// 0.866), and yaw 180 then flips z.
    /// </summary>
    [Theory]
    [InlineData(0, 90, 0, 1, 0, 0)]   // positive yaw turns to the right
    [InlineData(90, 0, 0, 0, -1, 0)]  // positive pitch looks down
    [InlineData(0, 0, 90, 0, 0, 1)]
    [InlineData(-30, 180, 45, 0, 0.5f, -0.8660254f)] // yaw outermost
    public void Euler_angles_turn_forward_the_right_way(float x, float y, float z, float toX, float toY, float toZ) =>
        Near(new(toX, toY, toZ), Vector3.Transform(Vector3.Forward, Quaternion.Euler(x, y, z)));

    [Fact]
    public void Euler_angles_come_back_as_0_to_360_and_give_the_same_rotation()
    {
        // At a pitch of 90 or -90 yaw and roll turn about the same axis, and 135 has an equal
        // triple with a smaller pitch, so the angles read back may differ from those put in.
        foreach (var x in new[] { -90, -89.95f, -45, 0, 30, 89.9f, 90, 135 })
            for (var y = -180f; y <= 180; y += 22.5f)
                for (var z = -180f; z <= 180; z += 30)
                {
                    var turn = Quaternion.Euler(x, y, z);
                    var read = turn.ToEuler();
                    Assert.True(read.X is >= 0 and < 360 && read.Y is >= 0 and < 360 && read.Z is >= 0 and < 360, read.ToString());
                    var again = Quaternion.Euler(read);
                    // Forward and up together pin down a rotation. Comparing the quaternions would
                    // fail where q comes back as -q, which turns the same way.
                    Near(Vector3.Transform(Vector3.Forward, turn), Vector3.Transform(Vector3.Forward, again), 2e-3f);
                    Near(Vector3.Transform(Vector3.Up, turn), Vector3.Transform(Vector3.Up, again), 2e-3f);
                }
        Near(new(330, 200, 10), Quaternion.Euler(-30, 200, 10).ToEuler(), 0.01f);
    }

    [Fact]
    public void Look_rotations_point_along_their_direction_with_their_head_up()
    {
        foreach (var way in new Vector3[] { new(1, 0, 0), new(0, 0, -1), new(1, 2, 3), new(0.001f, -1, 0), new(-3, 0.5f, 1) })
            foreach (var up in new[] { Vector3.Up, new(1, 0.2f, 0), new Vector3(0, 100, 0) })
            {
                var turn = Engine.Maths.LookRotation(way, up);
                Near(way.Normalized, Vector3.Transform(Vector3.Forward, turn));
                Assert.True(Vector3.Dot(Vector3.Transform(Vector3.Up, turn), up) >= -1e-4f);
                // The dot product grows with the length of up, so the tolerance does too: 0.1 for
                // (0, 100, 0).
                Assert.True(MathF.Abs(Vector3.Dot(Vector3.Transform(Vector3.Right, turn), up)) < 1e-3f * up.Length());
            }
        // straight up and down there is no head to keep up: any rotation along the way will do
        Near(Vector3.Up, Vector3.Transform(Vector3.Forward, Engine.Maths.LookRotation(Vector3.Up)));
        Near(Vector3.Down, Vector3.Transform(Vector3.Forward, Engine.Maths.LookRotation(Vector3.Down)));
        var old = Quaternion.Euler(1, 2, 3);
        // A zero direction has no rotation of its own, so the third argument must come back
        // unchanged.
        Assert.Equal(old, Engine.Maths.LookRotation(Vector3.Zero, Vector3.Up, old));
    }

    [Fact]
    public void Turns_between_directions_bring_one_onto_the_other()
    {
        // Holds opposite pairs such as (1, 2, -3) and (-1, -2, 3), where the axis of the turn is
        // not determined, and a near miss of forward.
        Vector3[] ways = [Vector3.Forward, Vector3.Back, Vector3.Up, Vector3.Left, new(1, 2, -3), new(-1, -2, 3), new(0, 1e-3f, 1)];
        foreach (var from in ways)
            foreach (var to in ways)
            {
                Near(to.Normalized, Vector3.Transform(from.Normalized, Engine.Maths.FromTo(from, to)), 1e-3f);
                // The lengths differ on purpose: halfway from forward to three times up must lie
                // at 45 degrees with length (1 + 3) / 2 = 2.
                var half = Engine.Maths.Slerp(from, to * 3, 0.5f);
                Assert.Equal(Engine.Maths.Angle(from, to) / 2, Engine.Maths.Angle(from, half), 0.1f);
                Assert.Equal((from.Length() + to.Length() * 3) / 2, half.Length(), 1e-3f);
            }
        Assert.Equal(90, Engine.Maths.SignedAngle(Vector3.Forward, Vector3.Right, Vector3.Up), 1e-3f);
        Assert.Equal(-90, Engine.Maths.SignedAngle(Vector3.Forward, Vector3.Left, Vector3.Up), 1e-3f);
    }

    [Fact]
    public void Blends_land_exactly_and_springs_do_not_overshoot()
    {
        Assert.Equal(0.3f, Engine.Maths.Lerp(0.1f, 0.3f, 1));
        // Floats near 123456.7 lie 1/128 apart, so start + (end - start) would miss 0.3; the
        // endless amount must be clamped and the end returned exactly.
        Assert.Equal(0.3f, Engine.Maths.Lerp(123456.7f, 0.3f, float.PositiveInfinity));
        Assert.Equal(5, Engine.Maths.MoveTowards(4.9f, 5, 0.2f));
        Assert.Equal(350, Engine.Maths.MoveTowardsAngle(10, -10, 100) + 360, 1e-3f);
        // 350 - 10 = 340 is the long way round; less 360 it is -20.
        Assert.Equal(-20, Engine.Maths.DeltaAngle(10, 350), 1e-3f);
        Assert.Equal((1, 0.5f), (Engine.Maths.Sign(0), Engine.Maths.PingPong(1.5f, 1)));

        float now = 0, speed = 0;
        var place = Vector3.Zero;
        var speeds = Vector3.Zero;
        // 200 steps of 0.02 s make 4 s, over 13 times the smoothing time. The speeds go in by ref
        // because they carry the motion from one call to the next.
        for (var i = 0; i < 200; i++)
        {
            now = Engine.Maths.SmoothDamp(now, 10, ref speed, 0.3f, 0.02f);
            place = Engine.Maths.SmoothDamp(place, new(10, 0, -10), ref speeds, 0.3f, 0.02f);
            Assert.True(now <= 10 && place.X <= 10.0001f);
        }
        Assert.Equal(10, now, 1e-3f);
        Near(new(10, 0, -10), place, 1e-3f);
        Assert.Equal(3, Engine.Maths.SmoothDamp(now, 3, ref speed, 0, 0.02f));
    }

    /// <summary>
    /// Values where formulas break: both zeros, 1e-30 whose square underflows to zero, tiny numbers
    /// of either sign, and 1e9.
    /// </summary>
    static readonly float[] numbers = [0, -0f, 1e-30f, 1e-7f, -1e-7f, 0.5f, -1, 90, -180, 360, 1e9f, -1e9f];

    static object[] Values(Type type)
    {
        if (type == typeof(float)) return [.. numbers.Cast<object>()];
        if (type == typeof(Vector2)) return [Vector2.Zero, Vector2.UnitX, -Vector2.UnitX, new Vector2(1e-30f), new Vector2(1e9f, -3)];
        if (type == typeof(Vector3))
            return [Vector3.Zero, Vector3.UnitY, -Vector3.UnitY, new Vector3(1e-30f), new Vector3(1e-6f, 0, 0), new Vector3(1e9f, -3, 0)];
        if (type == typeof(Vector4)) return [Vector4.Zero, Vector4.One];
        if (type == typeof(Quaternion))
            return [default(Quaternion), Quaternion.Identity, -Quaternion.Identity, Quaternion.Euler(0, 180, 0),
                Quaternion.Euler(90, 30, 0)];
        // Null marks a type without samples; the sweep fails on it rather than skip the helper.
        return null;
    }

    /// <summary>
    /// One NaN component makes the whole sum NaN, and so do infinities of opposite sign; a lone
    /// infinity passes. Tuples are searched item by item, and other types, like null, count as
    /// fine.
    /// </summary>
    static bool HasNoNumber(object value) => value switch
    {
        float number => float.IsNaN(number),
        Vector2 vector => HasNoNumber(vector.X + vector.Y),
        Vector3 vector => HasNoNumber(vector.X + vector.Y + vector.Z),
        Vector4 vector => HasNoNumber(vector.X + vector.Y + vector.Z + vector.W),
        Quaternion turn => HasNoNumber(turn.X + turn.Y + turn.Z + turn.W),
        ITuple tuple => Enumerable.Range(0, tuple.Length).Any(i => HasNoNumber(tuple[i])),
        _ => false,
    };

    public static TheoryData<string> Helpers =>
        new(typeof(Engine.Maths).GetMethods(BindingFlags.Public | BindingFlags.Static).Select(Signature));

    /// <summary>
    /// A ref float is named "Single&amp;" and is written as "Single". Overloads that differ in
    /// nothing but ref would share a signature and make the Single lookup throw.
    /// </summary>
    static string Signature(MethodInfo method) =>
        $"{method.Name}({string.Join(", ", method.GetParameters().Select(p => p.ParameterType.Name.TrimEnd('&')))})";

    [Theory]
    [MemberData(nameof(Helpers))]
    public void No_finite_input_makes_a_helper_answer_with_no_number(string signature)
    {
        var method = typeof(Engine.Maths).GetMethods(BindingFlags.Public | BindingFlags.Static).Single(m => Signature(m) == signature);
        var choices = method.GetParameters()
            .Select(p => Values(p.ParameterType.IsByRef ? p.ParameterType.GetElementType() : p.ParameterType)).ToArray();
        Assert.DoesNotContain(null, choices);
        var all = choices.Aggregate(1L, (product, values) => product * values.Length);
        // Five floats give 12^5 = 248,832 combinations; divided by 20,000 that is 12, made odd 13,
        // so about 19,000 calls. An even stride would meet half of the twelve floats at most in
        // the first place. Below 40,000 combinations the stride is 1.
        var step = Math.Max(1, all / 20_000) | 1; // an odd stride through very many combinations
        for (var pick = 0L; pick < all; pick += step)
        {
            // Reads pick as a number with one digit per parameter: for two floats, 14 gives 14 %
            // 12 = 2 and then 14 / 12 = 1, so 1e-30 and -0.
            var rest = pick;
            var arguments = new object[choices.Length];
            for (var i = 0; i < arguments.Length; i++)
            {
                arguments[i] = choices[i][rest % choices[i].Length];
                rest /= choices[i].Length;
            }
            // Written before the call, because Invoke puts the new values of ref parameters back
            // into the array; the check below looks at them there.
            var said = string.Join("; ", arguments);
            var answer = method.Invoke(null, arguments);
            Assert.False(HasNoNumber(answer) || arguments.Any(HasNoNumber), $"{signature} of {said} is {answer}");
        }
    }

    [Fact]
    public void Noise_is_smooth_and_fills_its_range()
    {
        // Both extremes start at the opposite end of the range, so the first sample replaces them.
        float least = 1, most = 0, sum = 0;
        for (var i = 0; i < 20_000; i++)
        {
            float x = i * 0.037f - 300, y = i * 0.011f;
            var here = Engine.Maths.Noise(x, y);
            Assert.InRange(here, 0, 1);
            // A change of 0.005 over 0.001 caps the slope at 5 per unit.
            Assert.InRange(MathF.Abs(here - Engine.Maths.Noise(x + 0.001f, y)), 0, 0.005f);
            least = MathF.Min(least, here);
            most = MathF.Max(most, here);
            sum = sum + here;
        }
        Assert.True(least < 0.15f && most > 0.85f, $"{least} to {most}");
        Assert.Equal(0.5f, sum / 20_000, 0.03f);
        Assert.Equal(Engine.Maths.Noise(3.3f, 4.4f), Engine.Maths.Noise(3.3f, 4.4f));
    }

    [Fact]
    public void Chance_repeats_itself_and_keeps_to_its_ranges()
    {
        Chance.Seed(5);
        // ToArray draws at once; left lazy, these numbers would be drawn after the second seeding.
        var first = Enumerable.Range(0, 50).Select(_ => Chance.Range(0, 3)).ToArray();
        Chance.Seed(5);
        Assert.Equal(first, Enumerable.Range(0, 50).Select(_ => Chance.Range(0, 3)));
        Assert.Equal([0, 1, 2], first.Distinct().Order());
        for (var i = 0; i < 1000; i++)
        {
            Assert.InRange(Chance.Range(-2f, 2f), -2, 2);
            Assert.InRange(Chance.InsideUnitSphere.Length(), 0, 1.0001f);
            Assert.InRange(Chance.InsideUnitCircle.Length(), 0, 1.0001f);
        }
        // An empty range gives its lower end.
        Assert.Equal(4, Chance.Range(4, 4));
    }

    [Fact]
    public void Texts_are_the_same_in_every_country()
    {
        // No culture is passed, so the current one formats this; it must use a decimal point and
        // plain slashes in dates.
        Assert.Equal("12.5 05 .5 1/2 31/12/26",
            string.Format("{0} {1:D2} {2:##.0} {3}/{4} {5:dd/MM/yy}", 12.5f, 5, 0.5f, 1, 2, new DateTime(2026, 12, 31)));
        Assert.Equal(("0.3", "12", "0"), (Texts.Of(0.1f + 0.2f), Texts.Of(12f), Texts.Of(-0f)));
        Assert.Equal("(1.00, -0.50)", Texts.Of(new Vector2(1, -0.5f)));
        Assert.True(Texts.TryNumber("1.5", out float number) && number == 1.5f);
        Assert.False(Texts.TryNumber("1,5", out number) || Texts.TryNumber("NaN", out number));
    }

    [Theory]
    [InlineData("de_DE.UTF-8", "German")]
    [InlineData("zh-Hant-TW", "ChineseTraditional")]
    [InlineData("zh_CN", "ChineseSimplified")]
    [InlineData("C", "Unknown")]
    [InlineData("", "Unknown")]
    public void The_systems_language_has_an_English_name(string locale, string name) => Assert.Equal(name, SystemLanguage.NameOf(locale));
}
