namespace Zelmar.Tests.animation;

/// <summary>The small parts round an animator: a sprite in place of the body, held bones, a clip that runs either way.</summary>
public sealed class SpriteAndClipTests : IDisposable
{
    readonly Host host = new(1);

    public void Dispose() => host.Dispose();

    spriteAnimatorSystem AsSprite(Actor actor)
    {
        var picture = Actor.Mark(default, actor.Body.Transform);
        picture.LocalScale = new(2, 3, 1);
        var sprite = actor.Object.AddComponent<spriteAnimatorSystem>();
        sprite.playerSpriteTransform = picture;
        sprite.playerSpriteGameObject = picture.SceneObject;
        sprite.mainPlayerController = actor.Body;
        sprite.mainAnimator = actor.Body.animator;
        sprite.mainCameraTransform = Actor.Mark(new(0, 1, -50));
        sprite.movementLastDirection = Actor.Mark(default);
        sprite.mainSpriteAnimator = picture.SceneObject.AddComponent<Animator>();
        sprite.mainSpriteAnimator.Controller = new AnimatorController("sprite").Floats("Camera Angle");
        sprite.adjustSpriteToRotationToCameraDirection = true;
        sprite.setSpriteAnimatorActiveState(true);
        host.Run(0.3f);
        return sprite;
    }

    [Fact]
    public void A_sprite_is_mirrored_by_the_stick_but_never_squeezed()
    {
        var actor = new Actor();
        var picture = AsSprite(actor).playerSpriteTransform;
        foreach (var (stick, width) in new[] { (0.5f, 2f), (-0.3f, -2), (0, -2), (1, 2) })
        {
            actor.Walker.Push(stick, 0);
            host.Run(0.6f);
            Assert.Equal(new Vector3(width, 3, 1), picture.LocalScale);
        }
    }

    [Theory]
    [InlineData(0, 0), InlineData(29.9f, 0), InlineData(30, 1), InlineData(-59, 1), InlineData(60, 2), InlineData(-120, 2)]
    [InlineData(149, 2), InlineData(150, 3), InlineData(180, 3)]
    public void An_angle_on_a_border_belongs_to_a_class_beside_it(float angle, int seenFrom) =>
        Assert.Equal(seenFrom, spriteAnimatorSystem.classOf(angle));

    [Theory]
    [InlineData(0, 1, 0), InlineData(0.7f, 0.7f, 1), InlineData(-1, 0, 2), InlineData(0, -1, 3)]
    public void The_sprite_is_told_from_which_side_it_is_seen(float x, float y, float seenFrom)
    {
        var actor = new Actor();
        var sprite = AsSprite(actor);
        actor.Walker.Push(x, y);
        host.Run(0.6f);
        Assert.Equal(seenFrom, sprite.mainSpriteAnimator.GetFloat("Camera Angle"));
    }

    [Fact]
    public void An_action_ends_though_the_body_is_not_animated()
    {
        var actor = new Actor();
        AsSprite(actor);
        actor.Learn("Wave");
        actor.Actions.activateCustomAction("Wave");
        Assert.False(actor.Body.canMove);
        host.Run(0.7f);
        Assert.True(actor.Body.canMove);
    }

    [Fact]
    public void Held_bones_move_on_only_so_often_and_then_freely_again()
    {
        var actor = new Actor();
        var hold = actor.Object.AddComponent<pauseAnimationSystem>();
        hold.animator = actor.Body.animator;
        hold.numberOfFrames = 4;
        hold.storeCharacterBones();
        actor.Walker.Push(0, 1);
        host.Run(1);

        hold.activatPauseAnimationXSeconds(1.1f);
        Assert.InRange(PosesInFiftyFrames(), 4, 5);
        Assert.InRange(PosesInFiftyFrames(), 40, 50);

        int PosesInFiftyFrames() => Enumerable.Range(0, 50).Select(_ =>
        {
            host.Frame(0.02f);
            return actor.Bone(HumanBone.LeftLowerLeg).LocalRotation;
        }).Distinct().Count();
    }

    [Fact]
    public void A_lid_that_never_opened_closes_from_the_end_and_turns_round_where_it_is()
    {
        var chest = new SceneObject("chest");
        var lid = new SceneObject("lid", chest.Transform).Transform;
        chest.AddComponent<ClipPlayer>().Clips.Add(new AnimationClip("open", 1).Move("lid", (0, Vector3.Zero), (1, Vector3.UnitY)));
        var player = chest.AddComponent<simpleAnimationSystem>();

        player.playBackwardNewAnimation("open");
        host.Run(0.5f);
        Assert.InRange(lid.Position.Y, 0.35f, 0.65f);
        player.playForwardAnimation();
        host.Run(0.7f);
        Assert.Equal((1, false), (MathF.Round(lid.Position.Y, 2), player.playingAnimation));
    }

    [Fact]
    public void A_lid_that_is_only_told_to_play_finds_its_clip()
    {
        var lid = new SceneObject("lid");
        lid.AddComponent<ClipPlayer>().Clips.Add(new AnimationClip("open", 1).Move("", (0, Vector3.Zero), (1, Vector3.UnitY)));
        var player = lid.AddComponent<simpleAnimationSystem>();
        (player.animationName, player.playAnimation) = ("open", true);
        host.Run(0.1f);
        Assert.True(player.playingAnimation);
    }

    [Fact]
    public void A_state_calls_its_named_event_once_if_that_is_to_be_the_only_time()
    {
        var actor = new Actor();
        var controller = new AnimatorController("two").Bools("Go");
        var layer = controller.Layer("Base Layer");
        var (here, there) = (layer.State("Here", null), layer.State("There", null));
        here.To(there, 0).When("Go");
        there.To(here, 0).Unless("Go");
        new animatorTriggerEvent { useRemoteAnimatorTriggerEventSystem = true, RemoteAnimatorTriggerEventName = "Arrived" }.attachTo(there);
        actor.Body.animator.Controller = controller;

        var (arrived, calls) = (new remoteEventSystem.eventInfo { Name = "Arrived", disableEventAfterActivation = true }, 0);
        arrived.eventToActive.Listen(() => calls++);
        actor.Object.AddComponent<remoteAnimatorEventTriggerSystem>().eventInfoList.Add(arrived);
        foreach (var go in new[] { false, true, false, true })
        {
            actor.Body.animator.SetBool("Go", go);
            host.Run(0.1f);
        }
        Assert.Equal(1, calls);
    }
}
