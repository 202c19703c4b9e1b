namespace Zelmar.Tests.damage;

using deathType = ragdollActivator.deathType;
using healthState = ragdollActivator.healthState;

/// <summary>How a character dies, and how it comes back.</summary>
public class DeathTests
{
    [Fact]
    public void The_death_menu_comes_once_the_body_has_lain_for_a_while()
    {
        using var fighter = new Fighter();
        var menus = 0;
        fighter.Ragdoll.eventOnDeath.Listen(() => menus++);
        fighter.Health.killByButton();
        Assert.True(fighter.Ragdoll.isRagdollActive());
        fighter.Host.Run(1.2f);
        Assert.Equal(0, menus);
        fighter.Host.Run(8);
        Assert.Equal(1, menus);

        // the player presses on
        fighter.Ragdoll.checkLastCheckpoint();
        Assert.False(fighter.Health.isDead());
        fighter.Host.Run(5);
        Assert.Equal((healthState.alive, 100, true), (fighter.Ragdoll.playerState, fighter.Health.healthAmount, fighter.Ragdoll.canMove));
    }

    [Fact]
    public void Who_falls_for_ever_gets_the_menu_all_the_same()
    {
        using var fighter = new Fighter(f => f.Ragdoll.longestWaitForGround = 4);
        var menus = 0;
        fighter.Ragdoll.eventOnDeath.Listen(() => menus++);
        SceneObject.Find("Ground").SetActive(false);
        fighter.Health.killByButton();
        fighter.Host.Run(4.8f);
        Assert.Equal(0, menus);
        fighter.Host.Run(3);
        Assert.Equal(1, menus);
        Assert.True(fighter.Ragdoll.getHipsRigidbody().Velocity.Y >= -fighter.Ragdoll.maxRagdollVelocity - 0.5f);
        fighter.Ragdoll.checkLastCheckpoint();
        fighter.Host.Run(4);
        Assert.Equal((healthState.alive, true), (fighter.Ragdoll.playerState, fighter.Ragdoll.canMove));
    }

    [Fact]
    public void An_enemy_gets_up_once()
    {
        using var fighter = new Fighter(f => f.Ragdoll.usedByAI = true);
        fighter.Health.SceneObject.Tag = "enemy";
        var (back, resurrections) = (0, 0);
        fighter.Ragdoll.eventOnExitRagdoll.Listen(() => back++);
        fighter.Health.resurrectFunctionCall.Listen(() => resurrections++);
        fighter.Health.killByButton();
        Assert.Equal("Untagged", fighter.Health.SceneObject.Tag);
        fighter.Host.Run(3);
        fighter.Ragdoll.checkLastCheckpoint();
        fighter.Host.Run(6);
        Assert.Equal((1, 1, healthState.alive), (back, resurrections, fighter.Ragdoll.playerState));
    }

    [Fact]
    public void Each_death_decides_by_itself()
    {
        using var fighter = new Fighter(f => f.Ragdoll.typeOfDeath = deathType.mecanim);
        var character = fighter.Health.Transform;

        // on the ground: by the animation
        fighter.Health.killByButton();
        Assert.False(fighter.Ragdoll.isRagdollActive());
        Assert.True(fighter.Ragdoll.mainAnimator.GetBool("Dead"));
        Assert.Equal(1534, fighter.Ragdoll.mainAnimator.GetInteger("Action ID"));
        fighter.Ragdoll.getUp();
        fighter.Host.Run(4);
        Assert.False(fighter.Ragdoll.mainAnimator.GetBool("Dead"));
        Assert.True(fighter.Ragdoll.canMove);

        // in the air: limp
        character.Position += Vector3.UnitY * 4;
        fighter.Health.killByButton();
        Assert.True(fighter.Ragdoll.isRagdollActive());
        fighter.Host.Run(3);
        fighter.Ragdoll.getUp();
        fighter.Host.Run(4);

        // and on the ground again
        fighter.Health.killByButton();
        Assert.False(fighter.Ragdoll.isRagdollActive());
    }

    [Fact]
    public void A_death_animation_can_end_as_a_ragdoll()
    {
        using var fighter = new Fighter(f =>
        {
            f.Ragdoll.usedByAI = true;
            f.Ragdoll.typeOfDeath = deathType.mecanim;
            f.Ragdoll.activateRagdollAfterDeath = true;
            f.Ragdoll.delayToActivateRagdollAfterDeath = 1;
        });
        fighter.Health.killByButton();
        fighter.Host.Run(0.9f);
        Assert.False(fighter.Ragdoll.isRagdollActive());
        fighter.Host.Run(0.2f);
        Assert.True(fighter.Ragdoll.isRagdollActive());
        fighter.Ragdoll.getUp();
        fighter.Host.Run(4);
        Assert.True(fighter.Ragdoll.canMove);
    }

    [Fact]
    public void The_blow_throws_the_limb_that_it_hit()
    {
        using var fighter = new Fighter(f => f.Ragdoll.extraForceOnRagdoll = 10);
        // a shot from behind into the head tells the way back to the gun
        applyDamage.checkHealth(null, fighter.Health.SceneObject, 500, -Vector3.UnitZ, new(0, 1.65f, -0.1f), null, damageConstant: false,
            searchClosestWeakSpot: true, ignoreShield: false, ignoreDamageInScreen: false, canActivateReactionSystemTemporally: false,
            damageReactionID: -1, damageTypeID: -1);
        var bodies = fighter.Builder.bones.ToDictionary(bone => bone.name, bone => bone.boneRigidbody.Velocity);
        Assert.Equal(10, bodies["head"].Z, 0.001f);
        Assert.All(bodies.Where(body => body.Key != "head"), body => Assert.Equal(Vector3.Zero, body.Value));
    }

    [Fact]
    public void Asleep_until_hurt_or_until_it_is_over()
    {
        using var fighter = new Fighter(f => f.Health.awakeOnDamageIfSedated = true);
        fighter.Health.sedateCharacter(Vector3.Zero, 1, useWeakSpotToReduceDelay: false, sedateUntilReceiveDamage: false, 3);
        fighter.Host.Run(0.9f);
        Assert.Equal(healthState.alive, fighter.Ragdoll.playerState);
        fighter.Host.Run(2.9f);
        Assert.Equal((healthState.fallen, true), (fighter.Ragdoll.playerState, fighter.Health.sedateActive));
        fighter.Host.Run(5);
        Assert.Equal((healthState.alive, false), (fighter.Ragdoll.playerState, fighter.Health.sedateActive));

        fighter.Health.sedateCharacterUntilReceiveDamage(1);
        fighter.Host.Run(10);
        Assert.Equal(healthState.fallen, fighter.Ragdoll.playerState);
        fighter.Health.takeHealth(5);
        Assert.False(fighter.Health.sedateActive);
        fighter.Host.Run(5);
        Assert.Equal(healthState.alive, fighter.Ragdoll.playerState);
    }

    [Theory]
    [InlineData(ragdollActivator.ragdollState.ragdolled), InlineData(ragdollActivator.ragdollState.blendToAnim),
        InlineData(ragdollActivator.ragdollState.animated)]
    public void Dying_while_getting_up_gives_nobody_back_to_the_player(ragdollActivator.ragdollState moment)
    {
        using var fighter = new Fighter();
        fighter.Ragdoll.pushFullCharacter(new(0, 0.5f, -2));
        while (fighter.Ragdoll.currentState != moment) fighter.Host.Frame(1 / 60f);
        fighter.Ragdoll.setDeathWithRagdollActiveState(false);
        fighter.Health.killByButton();
        fighter.Host.Run(4);
        Assert.Equal((healthState.dead, false), (fighter.Ragdoll.playerState, fighter.Ragdoll.canMove));
    }

    [Fact]
    public void A_checkpoint_gets_the_character_up_at_once()
    {
        using var fighter = new Fighter(f => f.Ragdoll.playerInput = SceneObject.Template("Input").AddComponent<playerInputManager>());
        var back = 0;
        fighter.Ragdoll.eventOnExitRagdoll.Listen(() => back++);
        fighter.Health.killByButton();
        fighter.Host.Run(1);
        fighter.Ragdoll.quickGetUp();
        Assert.Equal((healthState.alive, 100, true), (fighter.Ragdoll.playerState, fighter.Health.healthAmount, fighter.Ragdoll.canMove));
        fighter.Health.Transform.Position = new(5, 0, 5);
        fighter.Host.Run(0.1f);
        Assert.True(Vector3.Distance(fighter.Hips, new(5, 0.96f, 5)) < 0.02f, $"the body is at {fighter.Hips}");
        Assert.Equal(0, back);
        fighter.Host.Run(4);
        Assert.Equal((1, true), (back, fighter.Ragdoll.playerInput.inputCurrentlyActive));
    }

    [Fact]
    public void Hard_impacts_hurt_a_body_that_lies()
    {
        using var fighter = new Fighter(f =>
        {
            f.Health.checkDamageReceiverOnChildrenTransform = f.Health.advancedSettings.ragdollCanReceiveDamageOnImpact = true;
            f.Health.addDamageReceiversToRagdoll();
            f.Ragdoll.ragdollCanReceiveDamageOnImpact = true;
            f.Ragdoll.minVelocityToReceiveDamageOnImpact = 6;
            f.Ragdoll.receiveDamageOnImpactMultiplier = 2;
            f.Ragdoll.minTimToReceiveImpactDamageAgain = 5;
        });
        fighter.Ragdoll.pushCharacterWithoutForce();
        fighter.Host.Run(4);
        Assert.Equal(100, fighter.Health.healthAmount);

        fighter.Host.Run(5);
        fighter.Health.Transform.Position += Vector3.UnitY * 6;
        fighter.Ragdoll.pushCharacterWithoutForce();
        fighter.Host.Run(4);
        Assert.InRange(fighter.Health.healthAmount, 70, 88);
    }

    [Theory]
    [InlineData(true, 0.3f), InlineData(false, 5)]
    public void In_first_person_the_view_falls_to_the_ground_if_there_is_any(bool ground, float height)
    {
        using var fighter = new Fighter();
        SceneObject.Find("Ground").SetActive(ground);
        var pivot = new SceneObject("Pivot").Transform;
        pivot.Position = new(0, 4, 0);
        var view = fighter.Ragdoll.mainCameraTransform = new SceneObject("View", pivot).Transform;
        view.LocalPosition = new(0, 1, 0);
        fighter.Ragdoll.cameraManager = SceneObject.Template("Rig").AddComponent<playerCamera>();
        fighter.Ragdoll.cameraManager.pivotCameraTransform = pivot;

        fighter.Ragdoll.dropOrPickCamera(true);
        fighter.Host.Run(0.5f);
        Assert.Equal(height, view.Position.Y, 0.01f);
        fighter.Ragdoll.dropOrPickCamera(false);
        fighter.Host.Run(0.5f);
        Assert.Equal(5, view.Position.Y, 0.01f);
    }

    [Fact]
    public void Shot_down_in_first_person_the_view_comes_up_again_with_the_hero()
    {
        using var fighter = new Fighter();
        var pivot = new SceneObject("Pivot").Transform;
        var view = fighter.Ragdoll.mainCameraTransform = new SceneObject("View", pivot).Transform;
        var rig = fighter.Ragdoll.cameraManager = SceneObject.Template("Rig").AddComponent<playerCamera>();
        rig.pivotCameraTransform = pivot;
        rig.firstPersonActive = true;

        fighter.Health.Transform.Position += Vector3.UnitY * 4;
        fighter.Health.killByButton();
        fighter.Host.Run(4);
        Assert.False(view.Parent);
        fighter.Ragdoll.getUp();
        fighter.Host.Run(2);
        Assert.Equal((pivot, Vector3.Zero), (view.Parent, view.LocalPosition));
    }
}
