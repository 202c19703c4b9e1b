using System.Numerics;
using Game.City;
using Game.Content;
using Zelmar;

namespace Game.Tests;

public class ClimbingTests
{
    static void Stick(playerComponentsManager hero, float x, float y) => hero.mainPlayerInputManager.overrideInputValues(new(x, y), true);

    static bool Until(Host host, Func<bool> done, float atMost)
    {
        for (var time = 0f; time < atMost && !done(); time += 1 / 30f) host.Frame(1 / 30f);
        return done();
    }

    /// <summary>Up a wall of four metres by four, with its face at z = 1.</summary>
    static freeClimbSystem OnAWall(Gunner game, bool byRays = true)
    {
        Gunner.Box("Wall", new(0, 10, 3), new(4, 20, 4));
        var climb = game.Hub.GetComponent<freeClimbSystem>();
        climb.useRaycastDetectionToClimb = byRays;
        Stick(game.Hub, 0, 1);
        game.Press(Key.Space);
        game.Until(() => climb.climbActive && game.Hub.Transform.Position.Y > 4, "up the wall");
        Stick(game.Hub, 0, 0);
        return climb;
    }

    [Fact]
    public void Twenty_houses_are_climbed_from_the_street_to_the_roof()
    {
        using var host = new Host(1);
        SceneList.Register();
        Scenes.Load("Gameplay");
        host.Run(0.5f);
        var hero = SceneObject.FindWithTag(Tags.Player).GetComponent<playerComponentsManager>();
        var (body, start, dice) = (hero.mainPlayerController, new SceneObject("Start").Transform, new System.Random(24));
        hero.mainHealth.invincible = true;
        var climb = hero.GetComponent<freeClimbSystem>();
        climb.climbVelocityThirdPerson *= 4;

        foreach (var house in new CityPlan().Plots.Where(plot => plot is { Block.Place: null, Fronts.Length: > 0 })
            .OrderBy(_ => dice.Next()).Take(20))
        {
            var side = house.Fronts[0];
            var outside = (side % 2 == 0 ? house.Size.Y : house.Size.X) / 2 + 0.6f;
            start.SetPositionAndRotation(house.Foot + Maths.Yawed(new(0, 1, outside), side * 90), Quaternion.Euler(0, side * 90 + 180, 0));
            Character.Move(hero, start);
            Stick(hero, 0, 1);
            var onLastTerrace = () => body.playerOnGround && !body.isHeld() && hero.Transform.Position.Y > house.Height;
            var arrived = Until(host, () =>
            {
                if (body.playerOnGround && !onLastTerrace()) body.inputJump();
                return onLastTerrace();
            }, 30);
            Assert.True(arrived, $"stuck at {hero.Transform.Position} on the house at {house.Foot}, {house.Height} m high");
        }
    }

    /// <summary>The roof over it is within his arms' reach, and looks like the top of the wall.</summary>
    [Fact]
    public void Nobody_pulls_himself_up_through_a_ceiling()
    {
        using var game = new Gunner();
        Gunner.Box("Wall", new(0, 3, 3), new(8, 6, 4));
        Gunner.Box("Ceiling", new(0, 6.125f, -3), new(8, 0.25f, 8));
        var ledge = game.Hub.mainClimbLedgeSystem;
        for (var height = 4.9f; height > 3.6f; height -= 0.1f)
        {
            var start = new SceneObject("Start").Transform;
            start.Position = new(0, height, 0.5f);
            Character.Move(game.Hub, start);
            for (var frame = 0; frame < 50; frame++)
            {
                game.Host.Frame(1 / 60f);
                Assert.False(ledge.climbingLedge);
            }
        }
    }

    [Fact]
    public void Sideways_leads_round_the_corner()
    {
        using var game = new Gunner();
        var climb = OnAWall(game);
        Stick(game.Hub, 1, 0);
        game.Until(() => game.Hub.Transform.Forward.X < -0.99f && game.Hub.Transform.Position.Z > 2.5f, "on the east face");
        Assert.True(climb.climbActive);
        Assert.InRange(game.Hub.Transform.Position.X, 2.25f, 2.45f);
    }

    [Fact]
    public void The_probe_leads_up_a_wall_too()
    {
        using var game = new Gunner();
        var climb = OnAWall(game, byRays: false);
        game.Host.Run(2);
        Assert.True(climb.climbActive && !climb.adjustingPlayerToSurfaceCollisionDetection);
        climb.inputGrabSurface();
        Assert.False(game.Body.mainCollider.IsTrigger);
    }

    [Fact]
    public void Leaving_one_of_two_ledge_zones_keeps_the_rules_of_the_other()
    {
        using var game = new Gunner();
        var (first, second) = (Zone(2), Zone(3));
        first.checkTriggerInfo(game.Body.mainCollider, isEnter: true);
        second.checkTriggerInfo(game.Body.mainCollider, isEnter: true);
        second.checkTriggerInfo(game.Body.mainCollider, isEnter: false);
        Assert.Equal(2, game.Hub.mainClimbLedgeSystem.climbLedgeRayForwardDistance);
        first.checkTriggerInfo(game.Body.mainCollider, isEnter: false);
        Assert.False(game.Hub.mainClimbLedgeSystem.ledgeZoneFound);

        static ledgeZoneSystem Zone(float reach)
        {
            var zone = new SceneObject("Zone").AddComponent<ledgeZoneSystem>();
            zone.tagToCheck = Tags.Player;
            zone.climbLedgeForwardRayDistance = reach;
            return zone;
        }
    }

    [Fact]
    public void No_change_of_mode_leaves_a_flag_or_a_parent_behind()
    {
        using var game = new Gunner();
        var (hub, body, line) = (game.Hub, game.Body, new SceneObject("Line").Transform);
        var top = new SceneObject("Top", line).Transform;
        top.Position = new(0, 9, 0);
        var (rope, climb, ledge) = (hub.GetComponent<climbRopeSystem>(), hub.GetComponent<freeClimbSystem>(), hub.mainClimbLedgeSystem);
        var (slide, run) = (hub.GetComponent<slideSystem>(), hub.GetComponent<wallRunningSystem>());
        rope.setTransformElements(line, top);
        rope.setSetPlayerAsChildStateState(true, line);
        run.setWallRunningEnabledState(true);
        (Action Start, Func<bool> Runs)[] modes =
        [
            (() => rope.setMovementSystemActivestate(true), () => rope.movementSystemActive),
            (() => { climb.setCheckIfDetectClimbActiveState(true); climb.setClimbActiveState(true); }, () => climb.climbActive),
            (() => { slide.setCheckIfDetectSlideActiveState(true, true); slide.setSlideActiveState(true); }, () => slide.slideActive),
            (() => run.setWallRunningActiveState(true), () => run.wallRunningActive),
            (ledge.activateGrabLedge, () => ledge.climbingLedge),
        ];

        foreach (var first in modes)
            foreach (var second in modes.Where(mode => mode != first))
            {
                first.Start();
                Assert.True(first.Runs());
                second.Start();
                Assert.True(second.Runs() && !first.Runs());
                hub.mainPlayerStatesManager.resetAnimatorState();

                Assert.False(body.externalControllBehaviorActive || body.externalControlBehaviorForAirTypeActive || body.isHeld() ||
                    body.checkOnGroungPaused || body.gravityForcePaused || body.ignoreExternalActionsActiveState || body.actionActive ||
                    body.fallDamageCheckPaused || body.mainRigidbody.IsKinematic || body.mainCollider.IsTrigger || body.wallRunningActive);
                Assert.True(body.canMove && hub.Transform.Parent != line);
            }
    }
}
