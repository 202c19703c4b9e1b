/*
 * Checks in which direction a character dashes, when a dash is allowed and what it leaves behind.
 * Most tests build a Traveller, press its keys or stick, let time run and measure the way or the
 * speed. The choice of side is tested by calling dashSystem.sideAt with angles, without a scene.
 * The first-person test adds a camera of its own to the hero, to see that its view and the hero's
 * speed come back.
 */
using static Zelmar.dashSystem.thirdPersonStrafeDashDirection;

namespace Zelmar.Tests.locomotion;

public class DashTests
{
    [Theory]
    [InlineData(0, 1), InlineData(0, -1), InlineData(1, 0), InlineData(-1, 1)]
    public void Goes_where_the_stick_points(int x, int y)
    {
        using var hero = new Traveller(default);
        hero.Run(1);
        hero.Walker.Look(90);
        hero.Stick(x, y);
        // One frame, so that the stick has been read before the key is pressed and the dash knows
        // its direction.
        hero.Host.Frame(1 / 60f);
        var start = hero.Position;
        hero.Tap(Key.Q);
        hero.Run(0.25f);
        var way = hero.Position - start;
        Assert.InRange(way.Length(), 3, 5);
        // The camera looks along X, so stick (x, y) means (y, 0, -x) in the world. Stick (1, 0),
        // to the right, becomes (0, 0, -1).
        Assert.InRange(Maths.Angle(way, new(y, 0, -x)), 0, 10);

        // and once only, for a while
        hero.Stick(0, 0);
        hero.Run(0.3f);
        // About 0.55 s after the first dash the key must still do nothing; about 0.3 s later it
        // works again.
        hero.Tap(Key.Q);
        hero.Run(0.1f);
        Assert.True(hero.Speed < 1);
        hero.Run(0.2f);
        hero.Tap(Key.Q);
        hero.Run(0.05f);
        Assert.True(hero.Speed > 10);
    }

    /// <summary>x to the right of the character, y ahead.</summary>
    [Theory]
    [InlineData(1, 0), InlineData(0, -1), InlineData(-1, 1)]
    public void An_AI_dodges_to_where_it_wants(int x, int y)
    {
        using var hero = new Traveller(default);
        hero.Run(1);
        // The direction is meant relative to the body. Turned by 90 degrees, (-1, 1), which is
        // left and ahead, becomes (1, 0, 1) in the world.
        hero.Hero.Transform.Rotation = Quaternion.Euler(0, 90, 0);
        hero.Hero.setUsedByAIState(true);
        hero.Dash.activateDashStateWithCustomDirection(new(x, y, 0));
        hero.Run(0.25f);
        // He starts at the origin, so his position is also the way he has gone.
        Assert.InRange(Maths.Angle(hero.Position, new(y, 0, -x)), 0, 10);
        Assert.InRange(hero.Position.Length(), 3, 5);
    }

    /// <summary>
    /// Positive angles are to the right. With eight sides, forward reaches to 35 and 36 is already
    /// forwardRight. With four, the front diagonals count as forward (80 gives forward) and the
    /// rear ones go to their side (140 gives right, -170 gives left).
    /// </summary>
    [Theory]
    [InlineData(0, forward, forward), InlineData(35, forward, forward), InlineData(36, forwardRight, forward), InlineData(-60,
        forwardLeft, forward)]
    [InlineData(80, forwardRight, forward), InlineData(90, right, right), InlineData(-90, left, left), InlineData(-125, left, left)]
    [InlineData(140, backwardRight, right), InlineData(-170, backwardLeft, left), InlineData(175, backward, backward), InlineData(180,
        backward, backward)]
    internal void Picks_the_side(float angle, dashSystem.thirdPersonStrafeDashDirection ofEight,
    dashSystem.thirdPersonStrafeDashDirection ofFour)
    {
        Assert.Equal(ofEight, dashSystem.sideAt(angle, true));
        Assert.Equal(ofFour, dashSystem.sideAt(angle, false));
    }

    [Fact]
    public void A_double_tap_dashes_where_it_may()
    {
        using var hero = new Traveller(default);
        hero.Run(1);
        Assert.False(Tapped());
        // The double tap has to be allowed in the entries of the list. The same taps did nothing
        // before this.
        foreach (var entry in hero.Dash.dashInfoList) entry.useDoubleTapToDashOnThirdPersonEnabled = true;
        Assert.True(Tapped());

        bool Tapped()
        {
            hero.Stick(1, 0);
            hero.Run(0.1f);
            hero.Stick(0, 0);
            hero.Run(0.1f);
            hero.Stick(1, 0);
            // Short enough that the dash is still under way when dashActive is read below.
            hero.Run(0.05f);
            hero.Stick(0, 0);
            return hero.Dash.dashActive;
        }
    }

    /// <summary>The hero has no camera rig here; what the dash does to it is looked at on a bare one.</summary>
    [Fact]
    public void In_first_person_everything_comes_back_after_a_short_dash()
    {
        using var hero = new Traveller(default);
        var rig = new SceneObject("rig");
        // Kept inactive until the states and the current name are set, so that the camera doesn't
        // start without them.
        rig.SetActive(false);
        var view = rig.AddComponent<playerCamera>();
        view.playerCameraStates.AddRange([new() { Name = "Eyes" }, new() { Name = "Dash" }]);
        view.currentStateName = view.defaultFirstPersonStateName = "Eyes";
        rig.SetActive(true);
        // Its own update is switched off, so changes of the view come from calls made by others,
        // such as the dash.
        view.Enabled = false;
        hero.Dash.mainPlayerCamera = view;
        hero.Dash.dashCameraState = "Dash";
        // The camera's own time can't run out during the test, so it must be the end of the dash
        // that brings the view back.
        hero.Dash.timeToDisableDashCamera = 5; // longer than the dash
        hero.Run(0.5f);
        hero.Hero.firstPersonActive = view.firstPersonActive = true;
        hero.Hero.usingAnimator = false;
        hero.Run(0.5f);
        var speed = hero.Hero.noAnimatorSpeed;

        hero.Tap(Key.Q);
        hero.Run(0.18f);
        // Looked at in the middle of the dash: the dash view is on and changing the view is
        // blocked.
        Assert.Equal(("Dash", false), (view.currentStateName, view.changeCameraViewEnabled));
        Assert.True(hero.Speed > 7, "only " + hero.Speed);
        hero.Run(0.5f);
        // The state, the right to change the view and the noAnimatorSpeed noted before the dash
        // must all be back.
        Assert.Equal(("Eyes", true, speed), (view.currentStateName, view.changeCameraViewEnabled, hero.Hero.noAnimatorSpeed));
        Assert.True(hero.Speed < 0.1f);
    }
}
