/*
 * Checks how the head follows targets and how the spine, chest and weapon follow an aim. The
 * constructor builds one actor and hangs a headTrack and an upperBodyRotationSystem on it through
 * the equip callback, which also fills the fields the tests use. A test then shows a target or
 * sets an aim, lets the host run long enough for the smoothing to settle, and reads the bone
 * angles.
 */
using Zelmar.Tests.Fixtures;

namespace Zelmar.Tests.animation;

/// <summary>The head turns to what is worth a look, and the back bends to the aim.</summary>
public sealed class GazeTests : IDisposable
{
    readonly Host host = new(1);
    readonly Actor actor;
    headTrack gaze;
    upperBodyRotationSystem bend;

    public GazeTests() => actor = new(default, (actor, body) =>
    {
        actor.IK.headTrackIKComponent = gaze = body.SceneObject.AddComponent<headTrack>();
        gaze.animator = body.animator;
        gaze.playerControllerManager = body;
        // -1 sets every bit of the mask, so a box on any layer blocks the view.
        gaze.obstacleLayer = -1;
        bend = body.SceneObject.AddComponent<upperBodyRotationSystem>();
        bend.spineTransform = body.animator.GetBone(HumanBone.Spine);
        bend.chestTransform = body.animator.GetBone(HumanBone.Chest);
    });

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Signed angle about the vertical from world +Z to the bone's forward direction, so a positive
    /// yaw means a turn towards +X.
    /// </summary>
    float YawOf(HumanBone bone) => upperBodyRotationSystem.AngleAroundAxis(Vector3.UnitZ, actor.Bone(bone).Forward, Vector3.UnitY);

    /// <summary>
    /// Puts a target at a height of 1.65, turned by yaw about the actor's origin, and hands it
    /// straight to the head tracker without a trigger.
    /// </summary>
    void Show(float yaw, float distance)
    {
        var target = Actor.Mark(Maths.Yawed(new(0, 1.65f, distance), yaw)).SceneObject.AddComponent<headTrackTarget>();
        target.visibilityTypes = headTrackTarget.targetVisibilityTypes.Raycast;
        gaze.checkHeadTrackTarget(target);
    }

    /// <summary>
    /// Runs at two frame rates, because the peak has to be the full 20 however coarse the steps
    /// are, and the shake has to be back at 0 within half a second.
    /// </summary>
    [Theory, InlineData(30), InlineData(144)]
    public void A_shot_shakes_the_back_by_the_whole_angle(float rate)
    {
        bend.enableOrDisableIKUpperBody(true);
        bend.checkShakeUpperBodyRotationCoroutine(20, 7);
        var farthest = 0f;
        for (var time = 0f; time < 0.5f; time += 1 / rate)
        {
            host.Frame(1 / rate);
            farthest = MathF.Max(farthest, bend.currentExtraRotation);
        }
        Assert.Equal((20, 0), (farthest, bend.currentExtraRotation));
    }

    /// <summary>
    /// Only the first case turns the head: 100 degrees is too far to the side, a distance of 5 too
    /// far away, and in the last case a box hides the target.
    /// </summary>
    [Theory]
    [InlineData(50, 3, false, 50), InlineData(100, 3, false, 0), InlineData(50, 5, false, 0), InlineData(50, 3, true, 0)]
    public void The_head_turns_to_what_is_near_ahead_and_in_sight(float yaw, float distance, bool hidden, float turned)
    {
        Show(yaw, distance);
        // The box is turned by the same yaw and stands 2 away, so it lies on the line to the
        // target at 3.
        if (hidden) Course.Box(Maths.Yawed(new(0, 1.5f, 2), yaw), Vector3.One);
        host.Run(2.5f);
        Assert.Equal(turned, YawOf(HumanBone.Head), 10f);
    }

    [Fact]
    public void The_nearer_of_two_wins_and_a_smooth_pause_comes_to_an_end()
    {
        Show(50, 3);
        Show(-50, 2);
        host.Run(2.5f);
        Assert.InRange(YawOf(HumanBone.Head), -60, -40);

        gaze.setHeadTrackSmoothPauseState(true);
        // A fifth of a second into the pause the head must be partly on its way back, which tells
        // a smooth return from a jump.
        host.Run(0.2f);
        Assert.InRange(YawOf(HumanBone.Head), -45, -15);
        host.Run(2.5f);
        Assert.Equal((0, false), (gaze.currentHeadWeight, gaze.useSmoothHeadTrackDisable));
    }

    /// <summary>
    /// An angle of 4 is too small to bend the chest. 45 turns it by about 40 with a share of 1, and
    /// by about 20 the other way with -0.5. 120 stops at about 90.
    /// </summary>
    [Theory]
    [InlineData(4, 1, 0), InlineData(45, 1, 40), InlineData(45, -0.5f, -20), InlineData(120, 1, 90)]
    public void The_chest_takes_its_share_of_the_angle_and_comes_back(float yaw, float share, float turned)
    {
        host.Run(0.2f);
        actor.Body.bodyPace.Hold(this, 0);
        // The chest need not face exactly forward at rest, so its own starting yaw is kept and the
        // turn is measured from there.
        var (chest, straight) = (actor.Bone(HumanBone.Chest).Position, YawOf(HumanBone.Chest));
        // The angle is laid out from the hips and not from world forward, and the mark is 30 away
        // so that small movements of the chest hardly change it.
        bend.objectToFollow = Actor.Mark(chest + Maths.Yawed(new(0, 0, 30), YawOf(HumanBone.Hips) + yaw));
        bend.horizontalBendingMultiplier = share;
        bend.enableOrDisableIKUpperBody(true);
        host.Run(1.5f);
        Assert.Equal(turned, YawOf(HumanBone.Chest) - straight, 2f);

        bend.enableOrDisableIKUpperBody(false);
        host.Run(0.5f);
        Assert.Equal(straight, YawOf(HumanBone.Chest), 1f);
    }

    /// <summary>
    /// Euler angles are read from 0 to 360, so 320 stands for -40. An aim of -60 is thus held at
    /// -40, and one of 60 at 31.
    /// </summary>
    [Theory]
    [InlineData(-60, 320), InlineData(60, 31)]
    public void A_weapon_follows_the_aim_within_its_limits_and_returns_to_rest(float pitch, float tilted)
    {
        var (aim, weapon) = (Actor.Mark(default), Actor.Mark(default));
        bend.weaponRotationPointToFollow = aim;
        aim.LocalEulerAngles = new(pitch, 0, 0);
        bend.setCurrentWeaponRotationPoint(weapon, new(), 1);
        bend.setUsingWeaponRotationPointState(true);
        bend.enableOrDisableIKUpperBody(true);
        host.Run(1);
        Assert.Equal(tilted, weapon.LocalEulerAngles.X, 0.1f);

        bend.enableOrDisableIKUpperBody(false);
        host.Run(1.5f);
        Assert.False(bend.usingWeaponRotationPoint);
        // Compares rotations as a whole, since an angle read just below zero would show as nearly
        // 360.
        Assert.Equal(0, Maths.Angle(weapon.LocalRotation, Quaternion.Identity), 0.5f);
    }
}
