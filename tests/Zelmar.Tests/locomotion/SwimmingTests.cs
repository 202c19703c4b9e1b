/*
 * Sends the hero through water: wading, floating, diving, climbing out, dying and coming back. The
 * scene is built in the callback given to Traveller, from its Pool or Water and some boxes as
 * obstacles. The tests then steer with stick, keys and view, let time pass, and read his position,
 * the flags of Hero and Swim, and the steps the walker has recorded. Afloat, his feet hang about
 * 1.4 m below the surface, and the height checks rest on that to tell floating from standing or
 * diving.
 */
using Zelmar.Tests.Fixtures;

namespace Zelmar.Tests.locomotion;

/// <summary>The hero in a pool. Heights are of the feet; the water stands at about 0.</summary>
public class SwimmingTests
{
    [Fact]
    public void Wades_in_swims_and_wades_out()
    {
        using var hero = new Traveller(new(0, 0, 12), Traveller.Pool);
        hero.Run(0.5f);

        hero.Stick(0, -1);
        hero.RunUntil(() => hero.Position.Z < 0, 8);
        Assert.True(hero.Hero.swimModeActive);
        // The swimming behaviour must be the one that has control of the hero, not just be
        // switched on.
        Assert.Same(hero.Swim, hero.Hero.currentExternalControllerBehavior);
        Assert.InRange(hero.Position.Y, -1.65f, -1.15f);
        // Swimming is slower than walking: 3 to 4 m/s here, more than 4 on land below.
        Assert.InRange(hero.Speed, 3, 4);

        hero.Stick(0, 1);
        hero.RunUntil(() => hero.Position.Z > 13, 10);
        Assert.False(hero.Hero.swimModeActive);
        // On land the outside control has to be given back as well, not only the swim mode.
        Assert.False(hero.Hero.externalControllBehaviorActive);
        Assert.Equal(0, hero.Position.Y, 0.01f);
        Assert.True(hero.Speed > 4);
    }

    [Theory]
    [InlineData(0.3f), InlineData(1), InlineData(3), InlineData(12), InlineData(12, true)]
    public void Comes_up_again_after_a_jump_into_the_water(float height, bool isDeep = false)
    {
        using var hero = new Traveller(new(0, height, 0), () =>
        {
            if (isDeep) Traveller.Water(default, new(20, 99, 20), wadingDepth: 1.1f);
            else Traveller.Pool();
        });
        if (isDeep) hero.Swim.swimMoveUpSpeed /= 3; // he turns so slowly that he hangs still for a moment
        // Counts how often swimming ends. Rising too fast would throw him out of the water and end
        // it, so the count must stay 0.
        var shotOut = 0;
        hero.Swim.eventOnStateDisabled.Listen(() => shotOut++);
        hero.Run(isDeep ? 20 : 6);
        Assert.Equal(0, shotOut);
        // Proves that he really went under first. Otherwise the checks at the surface would say
        // little about coming up.
        Assert.True(hero.Walker.Steps.Min(s => s.Position.Y) < -1.4f);
        Assert.True(hero.Swim.currentlyOnSurface);
        Assert.InRange(hero.Position.Y, -1.65f, -1.15f);
        Assert.True(hero.Speed < 0.1f); // the stick is the player's again
    }

    [Fact]
    public void Without_an_animator_he_swims_and_flies_in_both_views()
    {
        using var hero = new Traveller(new(0, -1.4f, 0), Traveller.Pool);
        hero.Run(0.5f);
        // From here on, any step that used the animator without checking for it would throw and
        // fail the test.
        hero.Hero.animator = null;
        foreach (var view in new[] { true, false })
        {
            hero.Hero.firstPersonActive = view;
            hero.Hero.usingAnimator = false;
            hero.Run(0.1f);
            Assert.True(hero.Swim.swimSystemActive);
        }
        hero.Tap(Key.F);
        hero.Run(0.2f);
        Assert.True(hero.Fly.flyModeActive);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Whoever_comes_up_below_a_raft_swims_out_from_under_it(bool keepsRising)
    {
        using var hero = new Traveller(new(0, 3, 0), Traveller.Pool);
        hero.RunUntil(() => hero.Position.Y < -1.8f, 3);
        // The raft comes only when he is already below it, or he would land on top. Its underside
        // is at -0.4 and keeps him deeper than he would float.
        Course.Box(new(0, -0.2f, 0), new(4, 0.4f, 4), "raft");
        hero.Run(2);
        Assert.True(hero.Position.Y < -2);
        if (keepsRising) hero.Press(Key.Space);
        hero.Stick(0, 1);
        // The raft ends at z = 2, so at 4 he is well clear of it.
        hero.RunUntil(() => hero.Position.Z > 4, 3);
    }

    [Fact]
    public void Dives_and_surfaces_and_jumps_out()
    {
        using var hero = new Traveller(new(8, 0, 0), Traveller.Pool);
        hero.Run(4);

        hero.Hold(Key.C, 1);
        Assert.True(hero.Swim.currentlyDiving);
        Assert.True(hero.Position.Y < -3);

        // under water the way goes to where one looks
        hero.Run(1);
        hero.Walker.Look(0, -40);
        hero.Stick(0, 1);
        var deep = hero.Position;
        hero.Run(0.6f);
        // He looks 40 degrees away from the level, and the way he takes must match, with 10
        // degrees of play. The angle has no sign.
        Assert.InRange(Maths.Angle(hero.Position - deep, new(0, 0, 1)), 30, 50);
        hero.Walker.Look(0);
        hero.Stick(0, 0);

        hero.Hold(Key.Space, 2);
        Assert.True(hero.Swim.currentlyOnSurface);
        hero.Stick(1, 0);
        // The jump comes close to the rim, so that it carries him onto the land.
        hero.RunUntil(() => hero.Position.X > 9.5f, 5);
        hero.Tap(Key.Space);
        hero.RunUntil(() => hero.Position.X > 12.5f, 3);
        Assert.True(hero.Hero.playerOnGround);
        Assert.False(hero.Swim.swimSystemActive);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void Climbs_out_over_a_rim_where_one_can_stand(bool roomAbove)
    {
        using var hero = new Traveller(new(8, 0, 0), () =>
        {
            Traveller.Pool();
            // The rim covers x from 10 to 14 and its top is at 0.25.
            Course.Box(new(12, 0, 0), new(4, 0.5f, 4), "rim");
            // The balcony's underside is at 1.25, which leaves 1 m above the rim, too little to
            // stand in.
            if (!roomAbove) Course.Box(new(12, 2, 0), new(3.8f, 1.5f, 4), "balcony");
        });
        hero.Run(3);
        hero.Stick(1, 0);
        hero.Run(2);
        hero.Stick(0, 0);
        // Remembers where the climb begins in the record, so that the height check below leaves
        // out the swim before it.
        var first = hero.Walker.Steps.Count;
        hero.Tap(Key.Space);
        hero.Run(0.6f);
        hero.Tap(Key.Space); // impatience does no harm
        hero.Run(1);

        Assert.Equal(roomAbove, hero.Hero.playerOnGround);
        // Either he stands on the rim at 0.25 or he still floats at his usual depth.
        Assert.Equal(roomAbove ? 0.25f : -1.4f, hero.Position.Y, 0.3f);
        if (!roomAbove) return;
        Assert.True(hero.Walker.Steps.Skip(first).Max(s => s.Position.Y) < 0.4f); // not through the air
        hero.Stick(0, 1);
        hero.Run(1);
        Assert.True(hero.Speed > 4);
    }

    [Theory]
    [InlineData(-1.4f, true), InlineData(-3.5f, true), InlineData(-1.4f, false)]
    public void A_jump_kept_down_on_the_way_to_the_rim_climbs_out_there(float from, bool roomAbove)
    {
        using var hero = new Traveller(new(5, from, 0), () =>
        {
            Traveller.Pool();
            // Leaves 0.4 m between the land at 0 and the underside of the balcony.
            if (!roomAbove) Course.Box(new(12, 1.4f, 0), new(3.8f, 2, 4), "balcony");
        });
        hero.Run(2);
        // The key goes down well before the rim and is not let go, so the climb has to start from
        // a held key and not from a new press.
        hero.Press(Key.Space);
        hero.Run(0.2f);
        hero.Stick(1, 0);
        hero.Run(5);
        Assert.Equal(roomAbove, hero.Hero.playerOnGround && hero.Position.X > 10.3f);
        // Where there is no room he stays afloat, without being lifted again and again by the held
        // key.
        if (!roomAbove) Assert.All(hero.Walker.Steps.TakeLast(60), s => Assert.True(s.Position.Y < -1));
    }

    [Fact]
    public void Keeps_its_depth_at_any_speed()
    {
        // 400 m of water leave room enough: six seconds at 8 m/s are 48 m.
        using var hero = new Traveller(new(0, -1, 0), static () => Traveller.Water(default, new(400, 20, 400), wadingDepth: 1.1f));
        hero.Run(4);
        hero.Stick(0, 1);
        hero.Press(Key.LeftShift);
        hero.Run(6);
        Assert.InRange(hero.Speed, 6, 8);
        // The first 200 steps are left out, as he is still settling then.
        Assert.All(hero.Walker.Steps.Skip(200), s => Assert.InRange(s.Position.Y, -1.75f, -1.12f));
    }

    [Fact]
    public void Overlapping_volumes_are_one_water()
    {
        using var hero = new Traveller(new(0, -1.5f, 0), static () =>
        {
            Traveller.Water(default, new(10, 20, 10));
            // The volumes reach from z = -5 to 5 and from 3 to 13, so both hold the stretch from 3
            // to 5.
            Traveller.Water(new(0, 0, 8), new(10, 20, 10));
        });
        hero.Run(1);
        // From 4, in both, to 10, in the second only, he leaves one volume but not the water, and
        // must go on swimming. Only 20 lies outside both.
        foreach (var (z, swims) in new[] { (4f, true), (10f, true), (4f, true), (0f, true), (20f, false) })
        {
            hero.Hero.Transform.Position = new(0, -1.5f, z);
            hero.Run(0.1f);
            Assert.True(hero.Swim.swimSystemActive == swims, "at " + z);
        }
    }

    [Fact]
    public void Who_is_revived_in_the_water_swims()
    {
        using var hero = new Traveller(new(0, 0, 0), Traveller.Pool);
        hero.Run(2);
        hero.Hero.setPlayerDeadState(true);
        hero.Run(1);
        Assert.False(hero.Hero.swimModeActive);
        // He has not moved out of the water, so swimming has to start again without a new entry
        // into the volume.
        hero.Hero.setPlayerDeadState(false);
        hero.Run(0.1f);
        Assert.True(hero.Hero.swimModeActive);

        // and is at the surface again after a leap at once
        hero.RunUntil(() => hero.Swim.currentlyOnSurface, 2);
        hero.Run(0.3f);
        hero.Tap(Key.Space);
        // Waits until the leap has really taken him out of the water, so that the last check is
        // about a new return to the surface.
        hero.RunUntil(() => !hero.Swim.swimSystemActive, 0.5f);
        hero.Run(2);
        Assert.True(hero.Swim.currentlyOnSurface);
    }

    sealed class HighWater : waterSurfaceSystem
    {
        /// <summary>
        /// At -1 the provider has no answer, and the volume's own surface counts.
        /// </summary>
        public float Level = -1;
        public override float GetWaterLevel(Vector3 worldPoint) => Level;
    }

    [Fact]
    public void A_provider_moves_the_surface_and_minus_one_is_no_answer()
    {
        HighWater water = null;
        using var hero = new Traveller(new(0, -5, 0), () =>
        {
            var volume = Traveller.Water(default, new(20, 40, 20));
            water = volume.SceneObject.AddComponent<HighWater>();
            volume.mainWaterSurfaceSystem = water;
            volume.updateSurfaceTransformDynamically = true;
        });
        hero.Run(0.5f);
        // The surface is still at 0, so the distance is his depth. Taken as a height, -1 would
        // make it a metre less, far beyond the tolerance.
        Assert.Equal(-hero.Position.Y, hero.Swim.currentDistanceToSurface, 0.1f);
        water.Level = 7;
        hero.Run(0.1f);
        Assert.Equal(7 - hero.Position.Y, hero.Swim.currentDistanceToSurface, 0.1f);
    }

    [Theory]
    [InlineData(0.6f, 0, true)]
    [InlineData(1.5f, 0, true)]
    [InlineData(5, 0, false)] // too high
    [InlineData(1.5f, 60, false)] // leans away
    public void Finds_a_ledge_to_climb(float height, float lean, bool found)
    {
        // Leaning by 60 degrees, the wall reaches as far as about z = -5.9, so he starts at -8,
        // clear of it.
        using var hero = new Traveller(new(0, -1.4f, lean > 0 ? -8 : 0), () =>
        {
            Traveller.Water(default, new(40, 20, 40));
            // Upright, the wall's top is exactly at the given height, because its centre lies half
            // its 20 m below. Its front stands at z = 0.5.
            Course.Box(new(0, height - 10, 5), new(10, 20, 9), "wall").Transform.Rotation = Quaternion.Euler(lean, 0, 0);
        });
        hero.Swim.onlyClimbOnCloseSurfaces = true;
        // These limits decide the cases: a lean of 60 is more than 30 degrees, and a height of 5
        // is more than 3 m.
        hero.Swim.maxAngleDifferenceOnSurfaceToClimb = 30;
        hero.Swim.maxClimbSurfaceHeight = 3;
        var mark = new SceneObject("ledge").Transform;
        hero.Swim.climbSurfaceActionSystemTransform = mark;
        SceneObject climber = null;
        hero.Swim.eventToActivateClimbSurfaceActionSystem.Listen(who => climber = who);
        hero.Stick(0, 1);
        hero.Run(5);

        hero.Tap(Key.Space);
        // Without a ledge the event does not come, and climber stays null.
        Assert.Equal(found, climber == hero.Hero.SceneObject);
        // The mark has been moved to the ledge, so its height shows that the top of the wall was
        // found.
        if (found) Assert.Equal(height, mark.Position.Y, 0.05f);
    }
}
