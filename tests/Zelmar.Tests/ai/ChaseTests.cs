/*
 * Checks how AI characters find their way to the hero or keep their distance from him, past walls,
 * gaps and comrades, and that they still get to attack. Scenery is laid before Begin, which gets
 * floor: false where the slabs must leave a hole. Hunter or Enemy then spawns the attacker, time
 * is stepped with host.Run, host.Frame or Until, and positions and Harm tell the outcome. Two
 * tests move the hero instead, along waypoints and by a mouse click.
 */
using Game.Content;
using Zelmar.Tests.Fixtures;

namespace Zelmar.Tests.Ai;

public sealed class ChaseTests : Yard
{
    [Theory]
    [InlineData("corner"), InlineData("stairs"), InlineData("gap"), InlineData("car"), InlineData("drop")]
    public void A_thug_gets_to_the_hero_and_hurts_him(string past)
    {
        if (past == "corner") Wall(0, 5, width: 12);
        if (past == "stairs") Course.Stairs(new(0, 0, 3), steps: 10);
        if (past == "car") ParkCar();
        // A height of 2.6 with its middle at 1.3 puts the top of the box at 2.6, where the thug
        // starts in this case.
        if (past == "drop") Course.Box(new(1, 1.3f, -3), new(6, 2.6f, 2.4f));
        if (past == "gap") DigGap();
        // The gap brings its own two slabs; a floor would close it.
        Begin(new(0, past == "stairs" ? 2 : 0, 12), floor: past != "gap");
        var thug = Hunter(new(1, past == "drop" ? 2.6f : 0, -3));
        Until(() => Harm > 0, atMost: 12);
        Assert.InRange(Apart(thug, HeroAt), 0, 3); // it wasn't a stone

        static void ParkCar()
        {
            var car = Course.Box(new(0.5f, 0.7f, 5), new(4.3f, 1.4f, 1.9f)).SceneObject;
            car.Layer = GameLayers.Vehicles;
            // A kinematic body isn't moved by pushes, so he has to find a way past the car.
            car.AddComponent<Body>().IsKinematic = true;
        }

        static void DigGap()
        {
            // The slabs reach from z -10 to 4 and from 7 to 21, which leaves a gap of 3. The link
            // runs from 3.5 to 7.5, so each end lies half a unit in from its edge.
            Course.Box(new(0, -0.5f, -3), new(20, 1, 14));
            Course.Box(new(0, -0.5f, 14), new(20, 1, 14));
            var link = new SceneObject("link").AddComponent<NavigationLink>();
            (link.Start, link.End) = (new(0, 0, 3.5f), new(0, 0, 7.5f));
        }
    }

    /// <summary>
    /// The bystander is 1.5 in front of him and the hero 20 behind. To be nearer than 15 he must
    /// cover more than 5 units in 3 seconds, so turning on the spot is not enough.
    /// </summary>
    [Fact]
    public void One_who_faces_a_bystander_sets_off_for_a_goal_behind_him()
    {
        Begin(new(0, 0, -20));
        Character.Spawn(Character.AI("Bystander", Game.Humanoid.Looks.Thug, Tags.Enemy).Root, new(0, 0, 1.5f));
        host.Run(0.2f);
        var thug = Hunter(default);
        Until(() => Apart(thug, HeroAt) < 15, atMost: 3);
    }

    [Fact]
    public void Who_lands_on_the_heros_head_slips_off()
    {
        Begin();
        var thug = Hunter(new(0, 3, 0));
        host.Run(1);
        Until(() => thug.Transform.Position.Y < 0.1f, atMost: 3);
    }

    [Fact]
    public void Who_cannot_get_to_the_hero_runs_to_the_edge_between_them()
    {
        // Slabs from z -12 to 12 and from 28 to 52, with no link between them, leave no way
        // across.
        foreach (var z in new[] { 0, 40 }) Course.Box(new(0, -0.5f, z), new(20, 1, 24));
        Begin(new(0, 0, 35), floor: false);
        var thug = Hunter(new(0, 0, -8));
        thug.AINavMeshManager.getClosestPositionIfTargetCantBeReached = true;
        // He starts at -8, and past 10 he is within 2 of the edge at 12.
        Until(() => thug.Transform.Position.Z > 10, atMost: 7);
        Assert.False(thug.AINavMeshManager.canReachCurrentTarget);
    }

    [Fact]
    public void Nobody_strikes_at_a_hero_on_a_roof_or_runs_on_when_he_is_in_the_sky()
    {
        Course.Box(new(0, 3, 10), new(4, 6, 4));
        Begin(new(0, 6, 10));
        var thug = Hunter(default);
        Until(() => Apart(thug, new(0, 0, 10)) < 5.5f);
        // Two seconds are checked frame by frame, as a single look at the end could miss a short
        // attack.
        for (var i = 0; i < 120; i++)
        {
            host.Frame(1 / 60f);
            Assert.False(thug.isAIBehaviorAttackInProcess());
        }

        // A kinematic body doesn't fall, so the hero stays at 20 once he is lifted there. Before
        // that he spends a second on the ground, which gives the thug someone to run after.
        hero.mainPlayerController.mainRigidbody.IsKinematic = true;
        HeroAt = new(-15, 0, 0);
        host.Run(1);
        HeroAt = new(-15, 20, 0);
        host.Run(1);
        var stopped = thug.Transform.Position;
        host.Run(2);
        Assert.InRange(Apart(thug, stopped), 0, 0.3f);
    }

    [Fact]
    public void Several_spread_round_him_and_take_turns()
    {
        Begin();
        var thugs = Enumerable.Range(0, 4).Select(i => Hunter(new(i - 1.5f, 0, 8))).ToList();
        var (struck, most, surrounded) = (new HashSet<findObjectivesSystem>(), 0, 0);
        for (var frame = 0; frame < 25 * 60; frame++)
        {
            host.Frame(1 / 60f);
            var striking = thugs.FindAll(thug => thug.isAIBehaviorAttackInProcess());
            struck.UnionWith(striking);
            most = Math.Max(most, striking.Count);
            // Sorted bearings give the gaps between neighbours, and the first one plus 360 closes
            // the circle. Bearings of -90, 0, 90 and 180 leave gaps of 90, while -10, 0, 10 and 20
            // leave one of 330. As long as the widest is under 180, the hero is hemmed in from all
            // sides.
            var bearings = thugs.Select(thug => Maths.SignedAngle(Vector3.Forward, thug.Transform.Position - HeroAt, Vector3.Up))
                .Order().ToList();
            var widestGap = bearings.Zip(bearings.Skip(1).Append(bearings[0] + 360), (from, to) => to - from).Max();
            if (widestGap < 180) surrounded++;
        }
        Assert.InRange(struck.Count, 3, 4);
        Assert.InRange(most, 1, 2); // a blow that was begun is finished in the next one's turn
        // At least 15 of the 25 seconds, which leaves them time to walk up and spread out.
        Assert.InRange(surrounded, 15 * 60, 25 * 60);
    }

    [Fact]
    public void The_last_one_left_attacks_though_he_was_waiting()
    {
        Begin();
        var turns = hero.GetComponent<AIAroundManager>();
        // A hundred seconds outlast the test, so the turn can't pass on by the clock, only through
        // the other's death.
        turns.timeToAssignAttackToNextAI = 100;
        // It has no findObjectivesSystem. Adding and removing it must leave the two lists of the
        // manager matching entry by entry, which is compared in order below.
        var bystander = new SceneObject("no senses").Transform;
        turns.addCharacterAround(bystander);
        findObjectivesSystem[] thugs = [Hunter(new(-1, 0, 8)), Hunter(new(1, 0, 8))];
        host.Run(0.5f);
        turns.removeCharacterAround(bystander);
        host.Run(0.1f);
        Assert.Equal(turns.charactersAround, turns.findObjectivesSystemList.Select(senses => senses.Transform));

        var waiting = Assert.Single(thugs, thug => thug.GetComponent<AIBrain>().waitToActivateAttackActive);
        applyDamage.killCharacter(thugs.Single(thug => thug != waiting).SceneObject);
        Until(() => Harm > 0, atMost: 8);
    }

    [Theory, MemberData(nameof(Attackers))]
    public void Every_attacker_hurts_again_and_again_but_never_at_once_and_goes_when_dead(string name)
    {
        Begin(new(0, 0, 7));
        var enemy = Attacker(name);
        host.Run(0.5f);
        Assert.Equal(0, Harm);
        Until(() => Harm > 20);

        applyDamage.killCharacter(enemy);
        // What was under way when he died gets 1.5 seconds to land. From then until he is removed
        // the harm may not change.
        host.Run(1.5f);
        var harm = Harm;
        Until(() => !enemy, atMost: 10);
        Assert.Equal(harm, Harm);
    }

    [Fact]
    public void Who_was_knocked_down_gets_up_and_fights_on()
    {
        Begin(new(0, 0, 7));
        var thug = Enemy(default);
        Until(() => thug.onSpotted);
        thug.GetComponent<ragdollActivator>().pushCharacter(Vector3.Back);
        // The push pauses the AI at once, and the harm that follows shows that the pause ends by
        // itself.
        Assert.True(thug.AIPaused);
        Until(() => Harm > 0);
    }

    [Fact]
    public void A_gunman_holds_his_fire_behind_a_wall_and_comes_round_it()
    {
        Wall(0, 4, width: 14);
        Begin(new(0, 0, 6));
        var gunman = Hunter(default, Enemies.Gunman);
        var brain = gunman.GetComponent<AIFireWeaponsSystemBrain>();
        Until(() => brain.shootingWeapon);
        // Looked at in the moment the shooting starts: no scenery may lie between the origin of
        // his sight and the point he aims at.
        Assert.False(Physics.Linecast(gunman.rayCastPosition.Position, gunman.placeToShoot.Position, Masks.Scenery, hitTriggers: false));
        Until(() => Harm > 0);
    }

    [Fact]
    public void A_trooper_keeps_his_distance()
    {
        Begin(new(0, 0, 3));
        var trooper = Enemy(default, kind: Enemies.Trooper);
        host.Run(6);
        // He starts 3 away, so at least 7 means that he has backed off, and at most 15 that he
        // hasn't run away.
        Assert.InRange(Apart(trooper, HeroAt), 7, 15);
    }

    [Fact]
    public void The_hero_is_walked_along_waypoints_from_the_nearest_on_and_then_set_free()
    {
        // Stands across the straight line from the second waypoint to the third, so the hero must
        // be led round it.
        Wall(4, 5, width: 0.5f, depth: 6);
        Begin();
        var walk = new SceneObject("walk").AddComponent<remotePlayerNavmeshOverrideSystem>();
        walk.useWaypointList = true;
        // The first point lies far off to the other side. Being at the second within 3 seconds
        // leaves no time for a detour there.
        foreach (var place in (Vector3[])[new(-20, 0, 0), new(0, 0, 5), new(8, 0, 5)])
        {
            walk.waypointList.Add(new SceneObject("point").Transform);
            walk.waypointList[^1].Position = place;
        }
        host.Run(0.2f);
        walk.setRemoteNavmeshStateExternally(true);
        Until(() => Apart(hero, new(0, 0, 5)) < 1, atMost: 3);
        Until(() => !hero.mainPlayerController.playerNavMeshEnabled, atMost: 6);
        Assert.InRange(Apart(hero, new(8, 0, 5)), 0, 1);
        Assert.Equal(3, walk.waypointList.Count);
    }

    [Fact]
    public void A_click_on_the_ground_sends_the_hero_there()
    {
        Begin();
        host.Run(1);
        hero.GetComponent<PointAndClick>().Toggle();
        var goal = new Vector3(3, 0, 8);
        // Worked out only now, since the pixel depends on where the camera has come to stand.
        var pixel = hero.mainPlayerCamera.mainCamera.WorldToScreen(goal);
        Devices.Next.PlaceMouse(new(pixel.X, pixel.Y));
        Devices.Next.Press(Key.Mouse0);
        host.Run(0.1f);
        // The click may only set a goal and not start a blow as well.
        Assert.False(hero.mainCloseCombatSystem.combatPlaying);
        host.Run(4);
        Assert.InRange(Apart(hero, goal), 0, 1);
    }

    [Fact]
    public void A_trooper_steps_aside_for_a_comrade_in_his_line_of_fire_and_comes_no_nearer()
    {
        Begin();
        // Paused, he stays where he is, between the trooper and the hero.
        Enemy(new(0, 0, 10), kind: Enemies.Bruiser).AINavMeshManager.pauseAI(true);
        var trooper = Hunter(new(0, 0, 13), Enemies.Trooper);
        Until(() => Harm > 0);
        Assert.InRange(Apart(trooper, HeroAt), 12, 18);
    }

    [Theory]
    [InlineData("Thug"), InlineData("Gunman")]
    public void Who_turns_round_at_the_edge_of_a_pit_or_aims_across_it_does_not_fall_in(string kind)
    {
        // Two slabs are joined by a strip from z -10 to -6, which leaves a pit between x 0 and 6.
        // The straight way at z -2 leads across it, and the enemy starts 0.4 from its edge.
        Course.Box(new(-5, -0.5f, 0), new(10, 1, 20));
        Course.Box(new(3, -0.5f, -8), new(6, 1, 4));
        Course.Box(new(11, -0.5f, 0), new(10, 1, 20));
        Begin(new(11, 0, -2), floor: false);
        Hunter(new(-0.4f, 0, -2), Enemies.Named(kind));
        Until(() => Harm > 15);
    }
}
