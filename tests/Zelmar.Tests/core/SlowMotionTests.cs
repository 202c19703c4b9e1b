/*
 * Follows timeBullet, the slow motion service, through its effect on Time.Scale, the physics step
 * and the pitch of sounds. The constructor puts an enabled service in the scene and runs one
 * frame, so each test begins with it ready and time at normal speed. Host.Run counts real seconds,
 * while Time.Scale sets how much game time passes in them. Several tests write 0 and then 1 to
 * Time.Scale to play a pause and its end.
 */
namespace Zelmar.Tests;

public class SlowMotionTests : IDisposable
{
    readonly Host host = new();
    readonly timeBullet slowMotion;

    public SlowMotionTests()
    {
        slowMotion = new SceneObject("Time").AddComponent<timeBullet>();
        slowMotion.timeBulletEnabled = true;
        host.Frame(0.02f);
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void The_toggle_keeps_physics_at_50_steps_a_real_second()
    {
        slowMotion.inputActivateBulletTime();
        // The step shrinks with the scale, 0.02 * 0.1 = 0.002. A real second then holds 0.1 game
        // seconds, which is 50 steps; the range below allows one more or less for rounding.
        Assert.Equal((0.1f, 0.002f), (Time.Scale, Time.PhysicsStep));
        var before = Time.StepCount;
        host.Run(1);
        Assert.InRange(Time.StepCount - before, 49, 51);
        slowMotion.activateTime();
        Assert.Equal((1, 0.02f), (Time.Scale, Time.PhysicsStep));
    }

    [Fact]
    public void A_menu_switches_it_off_for_a_while()
    {
        slowMotion.disableTimeBullet();
        // Brings slow motion back only if disableTimeBullet had switched it off. The change is
        // checked after some frames have run, not at once.
        slowMotion.reActivateTime();
        host.Run(0.1f);
        Assert.Equal(1, Time.Scale); // it was not on

        slowMotion.activateTime();
        slowMotion.disableTimeBullet();
        Time.Scale = 0;
        host.Run(1);
        // Switching off for a menu must leave the menu's own pause in place.
        Assert.Equal(0, Time.Scale);
        Time.Scale = 1;
        slowMotion.reActivateTime();
        host.Run(0.1f);
        Assert.Equal(0.1f, Time.Scale);

        slowMotion.disableTimeBullet();
        slowMotion.reActivateTime();
        // Called before a frame has run, so the pending return is dropped.
        slowMotion.stopReactivateTime();
        host.Run(0.1f);
        Assert.Equal(1, Time.Scale);

        slowMotion.activateTime();
        // Unlike disableTimeBullet this leaves nothing to return to, and the call after it has no
        // effect.
        slowMotion.disableTimeBulletTotally();
        slowMotion.reActivateTime();
        host.Run(0.1f);
        Assert.Equal(1, Time.Scale);
    }

    [Theory]
    [InlineData(0.25f)]
    [InlineData(0)]
    public void Timed_slow_motion_lasts_its_real_seconds(float scale)
    {
        ZLM_Utils.activateTimeBulletXSeconds(2, scale);
        host.Run(1.5f);
        // The first call would have ended after 2 seconds, 0.5 from here. Still slow after another
        // 1.9 shows that the time was counted anew, and 2.1 is past the new end.
        ZLM_Utils.activateTimeBulletXSeconds(2, scale); // starts over
        host.Run(1.9f);
        Assert.Equal(scale, Time.Scale);
        host.Run(0.2f);
        Assert.Equal(1, Time.Scale);
    }

    [Fact]
    public void Timed_slow_motion_that_ends_in_a_pause_ends_when_the_game_runs_again()
    {
        slowMotion.setCustomTimeBulletDuration(1);
        slowMotion.activateTimeBulletXSeconds(0.5f);
        host.Run(0.5f);
        Time.Scale = 0;
        // The one second runs out during the pause. Ending it there must not set the game going,
        // so the scale stays 0 until it is written again.
        host.Run(2);
        Assert.Equal(0, Time.Scale);
        Time.Scale = 1;
        host.Run(0.1f);
        Assert.Equal(1, Time.Scale);
        Assert.False(slowMotion.timeBulletActivated);
    }

    [Fact]
    public void The_next_scene_begins_at_its_own_pace()
    {
        Scenes.Register("Next", static () => { });
        slowMotion.activateTime();
        Scenes.Load("Next");
        Assert.Equal((1, 0.02f), (Time.Scale, Time.PhysicsStep));
    }

    [Fact]
    public void It_stays_off_while_the_service_is_off_and_starts_no_game_that_stands_still()
    {
        slowMotion.timeBulletEnabled = false;
        slowMotion.activateTime();
        // While the service is off, setting the values directly is ignored as well.
        slowMotion.setTimeValues(true, 0.5f);
        Assert.Equal(1, Time.Scale);

        slowMotion.timeBulletEnabled = true;
        Time.Scale = 0;
        host.Frame(0.02f);
        slowMotion.activateTime();
        slowMotion.setBulletTimeState(true, 0.5f);
        Assert.False(slowMotion.timeBulletActivated);
        slowMotion.setTimeValues(true, 0.5f);
        Assert.Equal(0, Time.Scale);
        // The factor set during the pause is kept: writing 1 means running again, and the scale
        // reads 0.5.
        Time.Scale = 1;
        Assert.Equal(0.5f, Time.Scale);
    }

    [Fact]
    public void Sounds_get_their_pitch_back_when_it_ends()
    {
        slowMotion.restoreAudioPitch = true;
        var sound = new SceneObject("Engine").AddComponent<AudioSource>();
        sound.Pitch = 0.1f;
        slowMotion.activateTime();
        slowMotion.disableTimeBullet();
        Assert.Equal(1, sound.Pitch);
        // Only the end of slow motion resets a pitch. Starting it again leaves this value as it
        // is.
        sound.Pitch = 0.1f;
        slowMotion.reActivateTime();
        host.Run(0.1f);
        Assert.Equal((0.1f, 0.1f), (Time.Scale, sound.Pitch));
    }

    [Theory]
    [InlineData(true, true, 0.3f)]
    [InlineData(true, false, 1)]
    [InlineData(false, true, 1)]
    public void Others_slow_down_only_where_there_is_a_service_and_it_is_on(bool there, bool on, float scale)
    {
        slowMotion.timeBulletEnabled = on;
        var mode = new SceneObject("Hero").AddComponent<cuttingModeSystem>();
        mode.setBulletTime = mode.cuttingModeActive = true;
        mode.bulletTimeScale = 0.3f;
        if (there) mode.timeBulletManager = slowMotion;
        mode.checkSetBulletTime();
        host.Run(0.1f);
        Assert.Equal(scale, Time.Scale);
        mode.cuttingModeActive = false;
        mode.checkSetBulletTime();
        Assert.Equal(1, Time.Scale);
    }

    [Theory]
    [InlineData(1, 1, 1)]
    [InlineData(0.1f, 10, 10)]
    public void The_facade_knows_the_factor_that_undoes_it(float scale, float fromScale, float fromStep)
    {
        slowMotion.setTimeValues(true, scale);
        Assert.Equal(fromScale, ZLM_Utils.getCurrentDeltaTime(), 3);
        Assert.Equal(fromStep, ZLM_Utils.getCurrentScaleTime(), 3);
        Time.Scale = 0;
        // In a pause there is no factor that undoes a scale of 0, and the answer is 1 instead of a
        // division by zero.
        Assert.Equal(1, ZLM_Utils.getCurrentDeltaTime());
    }
}
