/*
 * Checks that the limb effects of IKSystem and handsOnSurfaceIKSystem start, fade and really
 * finish. Hand and Floating build the common starting states: a grip for one hand, and a body in
 * the air with one foot taking part and one not. The tests switch a state on, run the host, switch
 * it off again, and look at both the weights and the active flags, because a flag that stays set
 * would leave the effect running for good.
 */
using Zelmar.Tests.Fixtures;

namespace Zelmar.Tests.animation;

/// <summary>Hands go to a weapon and limbs float, and both come to an end however many of them take part.</summary>
public sealed class LimbTests : IDisposable
{
    readonly Host host = new(1);

    public void Dispose() => host.Dispose();

    /// <summary>
    /// The grip is a child of the body, so it moves along with it, and it serves both as the final
    /// position and as the single waypoint.
    /// </summary>
    static IKWeaponsPosition Hand(Actor actor, bool right, bool draws)
    {
        var grip = Actor.Mark(new(right ? 0.1f : -0.1f, 1.3f, 0.3f), actor.Body.Transform);
        return new()
        {
            limb = right ? IKGoal.RightHand : IKGoal.LeftHand,
            handTransform = actor.Bone(right ? HumanBone.RightHand : HumanBone.LeftHand),
            usedToDrawWeapon = draws, position = grip, wayPoints = [grip], waypointFollower = Actor.Mark(default)
        };
    }

    /// <summary>
    /// Covers one, two and three hands. The flag sets whether the hands beyond the first are used
    /// on the weapon, because unused ones must not keep it from counting as in position.
    /// </summary>
    [Theory]
    [InlineData(1, true), InlineData(2, true), InlineData(2, false), InlineData(3, true)]
    public void A_weapon_is_taken_up_and_let_go_with_any_number_of_hands(int hands, bool othersUsed)
    {
        var actor = new Actor();
        var weapon = new IKWeaponInfo { handsInfo = [.. Enumerable.Range(0, hands).Select(i => Hand(actor, i == 0, draws: i == 0))] };
        foreach (var other in weapon.handsInfo.Skip(1)) other.handUsedInWeapon = othersUsed;
        var first = weapon.handsInfo[0];

        // The state is set twice, first for the hand that draws and then for the others, as a
        // weapon is drawn with one hand before the rest join in.
        foreach (var drawingHand in new[] { true, false }) actor.IK.setIKWeaponState(true, weapon, drawingHand, "gun");
        host.Run(1.2f);
        Assert.True(weapon.handsInPosition && actor.IK.usingHands);
        Assert.InRange(Vector3.Distance(first.handTransform.Position, first.position.Position), 0, 0.02f);

        // as the weapons manager does when the weapon is back in its holster
        first.handInPositionToAim = false;
        actor.IK.setIKWeaponState(false, weapon, useHandToDrawWeapon: false, "gun");
        host.Run(1);
        Assert.False(weapon.handsInPosition || actor.IK.usingWeapons || actor.IK.usingHands);
        // The grip is at a height of 1.3, so a hand between 0.7 and 1.05 has left it and hangs
        // beside the body again.
        Assert.InRange(first.handTransform.Position.Y, 0.7f, 1.05f);
    }

    [Fact]
    public void A_pair_of_which_one_weapon_is_left_still_ends()
    {
        var actor = new Actor();
        var hand = Hand(actor, right: true, draws: true);
        var weapon = new IKWeaponInfo { dualWeaponActive = true, usedOnRightHand = true };
        // The right side gets a hand and the left side is left without any, so the ending must not
        // depend on both sides being filled.
        weapon.rightHandDualWeaopnInfo.handsInfo.Add(hand);
        actor.IK.setIKWeaponsRightHandSettings(weapon);
        actor.IK.setUsingDualWeaponState(true);
        actor.IK.quickDrawWeaponStateDualWeapon(weapon, isRigthWeapon: true);

        actor.IK.setUsingDualWeaponState(false);
        host.Run(0.5f);
        Assert.True(actor.IK.usingWeapons, "the hand has not let go yet");
        // Leaving dual mode is not enough while the hand is still on the weapon. With its target
        // at 0 it fades out, and then both flags have to clear.
        actor.IK.setIKHandTargetValue(hand, 0);
        host.Run(0.5f);
        Assert.False(actor.IK.usingWeapons || actor.IK.usingDualWeapon);
    }

    (Actor, IKSystem.IKBodyInfo) Floating()
    {
        // Starts 500 up, so the body does not reach the floor while a test is running.
        var actor = new Actor(new(0, 500, 0));
        actor.IK.IKBodyCOM = Actor.Mark(default, actor.Body.Transform);
        IKSystem.IKBodyInfo Foot(IKGoal goal, bool enabled) => new()
        {
            IKGoal = goal, IKBodyPartEnabled = enabled, weightLerpSpeed = 4, targetToFollow = Actor.Mark(default, actor.Body.Transform)
        };
        var foot = Foot(IKGoal.LeftFoot, enabled: true);
        // The right foot is listed but disabled. Its weight does not take part, so an ending that
        // waited for all listed limbs alike could go wrong here.
        actor.IK.IKBodyInfoStateList.Add(new() { Name = "Flying Mode", IKBodyInfoList = [foot, Foot(IKGoal.RightFoot, enabled: false)] });
        actor.IK.setIKBodyState(true, "Flying Mode");
        // The push makes the body lean, which gives the upright test a tilt of 15 to 20 degrees to
        // undo.
        actor.Walker.Push(0, 1);
        host.Run(1.5f);
        return (actor, foot);
    }

    [Fact]
    public void A_floating_body_comes_upright_and_ends_though_one_limb_takes_no_part()
    {
        var (actor, foot) = Floating();
        Assert.Equal(1, foot.currentIKWeight);
        Assert.InRange(actor.IK.IKBodyCOM.LocalEulerAngles.X, 15, 20);

        actor.IK.setIKBodyState(false, "Flying Mode");
        host.Run(0.1f);
        Assert.True(actor.IK.IKBodyInfoActive, "the limb fades first");
        host.Run(0.6f);
        Assert.False(actor.IK.IKBodyInfoActive);
        Assert.Equal(0, Maths.Angle(actor.IK.IKBodyCOM.LocalRotation, Quaternion.Identity), 0.1f);
    }

    /// <summary>
    /// Stands in for the foot system and counts its calls, so that a missed or doubled pass can be
    /// seen.
    /// </summary>
    sealed class Passes : OnAnimatorIKComponent
    {
        public int Count;
        public override void updateOnAnimatorIKState() => Count++;
    }

    [Fact]
    public void The_feet_are_placed_in_every_pass_also_as_a_floating_body_comes_to_its_end()
    {
        var (actor, _) = Floating();
        var feet = new SceneObject("Feet").AddComponent<Passes>();
        actor.IK.IKFootSystemComponent = feet;
        actor.IK.setIKBodyState(false, "Flying Mode");
        // The count must equal the frame number after every frame, so a skipped or repeated pass
        // fails on the spot. The 59 frames last nearly a second, long enough to cover the frame in
        // which the floating state ends.
        for (var frame = 1; frame < 60; frame++)
        {
            host.Frame(1 / 60f);
            Assert.Equal(frame, feet.Count);
        }
        Assert.False(actor.IK.IKBodyInfoActive);
    }

    [Fact]
    public void A_floating_foot_is_taken_up_again_after_a_pause()
    {
        var (actor, foot) = Floating();
        // Pausing must take the weight down to 0 and resuming must bring it back to 1, without
        // setIKBodyState being called again.
        foreach (var paused in new[] { true, false })
        {
            actor.IK.setIKBodyPausedState(paused);
            host.Run(0.5f);
            Assert.Equal(paused ? 0 : 1, foot.currentIKWeight);
        }
    }

    [Fact]
    public void A_hand_goes_to_the_wall_and_comes_off_it_smoothly()
    {
        // Filled in by the equip callback while the actor is being built, hence the null to begin
        // with.
        handsOnSurfaceIKSystem hands = null;
        var actor = new Actor(default, (actor, body) =>
        {
            actor.IK.handsOnSurfaceIKComponent = hands = body.SceneObject.AddComponent<handsOnSurfaceIKSystem>();
            hands.animator = body.animator;
            hands.playerControllerManager = body;
            hands.playerTransform = body.Transform;
            hands.layerToAdjustHandsToSurfaces = -1;
            // A yaw of 80 points the ray almost along +X, towards the side where the wall will
            // stand.
            var (shoulder, rest) = (Actor.Mark(new(0.17f, 1.3f, 0), body.Transform, yaw: 80), Actor.Mark(Vector3.UnitY, body.Transform));
            hands.handsToSurfaceInfoList.Add(new()
            {
                IKGoal = IKGoal.RightHand, IKHint = IKHint.RightElbow, raycastTransform = shoulder, movementSpeed = 9,
                raycastTransformList = [new() { raycastTransform = shoulder, rayCastDistance = 0.6f }],
                noSurfaceHandPosition = rest, noSurfaceElbowPosition = rest
            });
        });
        // The near face is at 1.05 - 0.5 = 0.55. From the shoulder at 0.17 the slanted ray needs
        // about 0.39 to get there, well within its reach of 0.6.
        Course.Box(new(1.05f, 1, 0), new(1, 2, 4));
        var hand = hands.handsToSurfaceInfoList[0];
        host.Run(1.3f);
        Assert.Equal(0, hand.currentHandWeight); // he has only just landed
        host.Run(2);
        // The hand rests on the face of the wall, at 0.55, and not at the end of the ray.
        Assert.Equal(0.55f, actor.Bone(HumanBone.RightHand).Position.X, 0.02f);

        // Both flags are set together: the pause takes the hand off the wall and the smooth flag
        // makes it fade. After 0.1 seconds the weight is still about halfway, and at the end the
        // smooth flag has to clear itself.
        hands.smoothBusyDisableActive = hands.adjustHandsPaused = true;
        host.Run(0.1f);
        Assert.InRange(hand.currentHandWeight, 0.3f, 0.7f);
        host.Run(0.9f);
        Assert.Equal((0, false), (hand.currentHandWeight, hands.smoothBusyDisableActive));
    }
}
