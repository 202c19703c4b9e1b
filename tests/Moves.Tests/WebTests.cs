using System.Numerics;
using Game.Content;

namespace Game.Tests;

public sealed class WebTests : HeroInCity
{
    Swinger Swinger => Hub.GetComponent<Swinger>();

    [Theory]
    [InlineData(30, 60, 0), InlineData(144, 1.3f, 0.6f), InlineData(60, 0.9f, 0.5f)]
    public void Pressing_and_letting_go_carries_the_hero_down_the_Avenue(int fps, float held, float free)
    {
        var houses = SceneObject.FindComponent<Anchors>().Houses;
        var (start, time) = (Position, 0f);
        Devices.Next.Press(Key.W);
        for (; Position.Z < start.Z + 300; time += 1f / fps)
        {
            Devices.Next.Set(Key.F, time % (held + free) < held);
            Host.Frame(1f / fps);
            Assert.True(time < 300 / 15f, $"too slow: at {Position}");
            Assert.False(time > 0.3f && Hero.playerOnGround, $"on the ground at {Position}");
            Assert.DoesNotContain(houses, house => house.Contains(Position + Vector3.UnitY));
        }
        Assert.InRange(Position.Y, 2, 50);
    }

    [Fact]
    public void Swinging_at_the_houses_never_leads_into_one_and_leaves_the_hero_as_he_was()
    {
        Hub.GetComponent<ClimbWish>().Enabled = false; // or he would spend the time on the first wall he meets
        var houses = SceneObject.FindComponent<Anchors>().Houses;
        var dice = new System.Random(5);
        for (var i = 0; i < 1500; i++)
        {
            if (i % 25 == 0)
                foreach (var (key, odds) in new[] { (Key.W, 9), (Key.F, 7), (Key.A, 3), (Key.D, 3), (Key.Space, 1), (Key.LeftShift, 2) })
                    Devices.Next.Set(key, dice.Next(10) < odds);
            Host.Frame(0.02f);
            Assert.DoesNotContain(houses, house => house.Contains(Position + Vector3.UnitY));
        }
        Devices.Next.ReleaseAll();
        RunUntil(() => Hero.playerOnGround, 10);
        Host.Run(0.2f);
        Assert.True(Swinger.Swings > 8, $"{Swinger.Swings} swings");
        Assert.False(Hero.gravityForcePaused || Hero.ignoreInputOnAirControlActive || Hero.addExtraRotationPaused ||
            Hero.fallDamageCheckPaused);
    }

    [Fact]
    public void Who_swings_onto_a_wall_climbs_along_it_as_ever()
    {
        Wall(ahead: 30);
        Set(Key.W, true);
        Set(Key.F, true, 1);
        Set(Key.F, false);
        RunUntil(() => Hero.externalControllBehaviorActive, 4);
        Set(Key.W, false, 0.3f);
        var place = Position;
        Set(Key.A, true, 1);
        Assert.InRange(Position.X - place.X, -3, -1.5f);
        Assert.InRange(Hub.Transform.Forward.Z, 0.99f, 1);
    }

    [Fact]
    public void A_destroyed_anchor_lets_go_and_the_hook_works_again()
    {
        var (near, far) = (Wall(ahead: 15), Wall(ahead: 22));
        Powers.setCurrentAbilityByName(Abilities.WebZip);
        Hub.mainPlayerCamera.lookAngle.Y = -14;
        Host.Run(0.3f);
        Set(Key.F, true, 0.2f);
        Assert.Same(near.Transform, Swinger.Zip.grapplingHookTipTransform.Parent);

        SceneObject.Destroy(near);
        Host.Run(0.1f);
        Assert.False(Swinger.Zip.grapplingHookActive || Hero.gravityForcePaused);

        Set(Key.F, false);
        Set(Key.F, true);
        Assert.True(Swinger.Zip.grapplingHookActive);
        RunUntil(() => !Swinger.Zip.grapplingHookActive, 2);
        Assert.InRange(far.Transform.Position.Z - Position.Z, 0.5f, 3);
        Assert.False(Hero.externalForceOnAirActive);
    }

    [Fact]
    public void The_zip_takes_the_hero_onto_the_marked_roof()
    {
        var mark = SceneObject.FindComponents<grapplingHookTarget>().First(target => target.Transform.Position.Y > 8).Transform;
        var stand = new SceneObject().Transform;
        stand.Rotation = Maths.LookRotation(-mark.Forward);
        stand.Position = (mark.Position + mark.Forward * 13) with { Y = 0.2f };
        Character.Move(Hub, stand);
        Powers.setCurrentAbilityByName(Abilities.WebZip);
        Hub.mainPlayerCamera.lookAngle.Y = -35;
        Host.Run(0.5f);
        Assert.Same(mark, Swinger.Zip.currentGrapplingHookTarget);

        Set(Key.F, true);
        RunUntil(() => Hero.playerOnGround, 4);
        Assert.True(Position.Y > mark.Position.Y, $"at {Position}, the mark at {mark.Position}");
    }

    [Fact]
    public void A_thrown_net_holds_an_enemy_for_a_while()
    {
        var thug = Enemies.Thug.Spawn(Position + new Vector3(2, 0, 14), 180);
        var net = thug.GetComponent<Shell.customPlayerData_Script>().characterWebMesh;
        Host.Run(0.1f);
        Use(Abilities.WebNet);
        RunUntil(() => net.ActiveSelf, 1);

        var caughtAt = thug.Transform.Position;
        Host.Run(2.5f);
        Assert.InRange(Vector3.Distance(caughtAt, thug.Transform.Position), 0, 0.3f);
        RunUntil(() => !net.ActiveSelf && Vector3.Distance(caughtAt, thug.Transform.Position) > 1, 4);
    }

    [Theory, InlineData(false, 1), InlineData(true, 2)]
    public void Who_has_learned_it_nets_two(bool learned, int caught)
    {
        if (learned) Hub.mainPlayerSkillsSystem.getSkillByName("Wide Net");
        var nets = Array.ConvertAll([0f, 5f], aside => Enemies.Thug.Spawn(Position + new Vector3(aside, 0, 14), 180)
            .GetComponent<Shell.customPlayerData_Script>().characterWebMesh);
        Host.Run(0.1f);
        Use(Abilities.WebNet);
        Host.Run(1);
        Assert.Equal(caught, nets.Count(static net => net.ActiveSelf));
    }
}
