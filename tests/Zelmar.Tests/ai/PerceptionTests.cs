/*
 * Checks what an enemy sees, hears and feels, and what he does about it: suspect, attack,
 * investigate, flee, or go back to his post or round. Most scenes put the guard at the origin
 * looking along positive Z, so the hero's coordinates tell directly whether he is ahead, behind or
 * out of range. Begin places the hero before the guard is spawned, and many scenes put him 60 m or
 * more behind so that sight plays no part. The tests read two stages of notice,
 * possibleThreatDetected and then onSpotted. A few scenes leave guards out and test the meshes
 * that draw noise and sight.
 */
using Game.Content;
using Zelmar.Tests.Fixtures;

namespace Zelmar.Tests.Ai;

public sealed class PerceptionTests : Yard
{
    /// <summary>
    /// Degrees count from straight ahead. At 10 m the edge of his view lies between 55 and 80;
    /// straight behind, 3 m goes unnoticed but 1.8 m does not, so nearness overrides the angle; and
    /// 40 m is too far even dead ahead.
    /// </summary>
    [Theory]
    [InlineData(0, 10, true), InlineData(55, 10, true), InlineData(80, 10, false), InlineData(180, 3, false), InlineData(180, 1.8f, true)]
    [InlineData(0, 40, false)]
    public void Sees_what_is_ahead_or_very_near(float degrees, float metres, bool noticed)
    {
        // The forward vector is lengthened and then turned about the vertical, so the distance
        // stays the same at any angle.
        Begin(Maths.Yawed(Vector3.Forward * metres, degrees));
        var guard = Enemy(default);
        host.Run(0.6f);
        Assert.Equal(noticed, guard.onSpotted);
    }

    [Fact]
    public void Sees_nobody_through_a_wall_but_minds_a_blow_and_calls_the_others()
    {
        Wall(0, 4, width: 6);
        Begin(new(0, 0, 8));
        // Both comrades look away from the guard and the hero, so they can learn of him through
        // the guard's alarm. They differ in distance: 8 m and 30 m.
        var (guard, near, far) = (Enemy(default), Enemy(new(0, 0, -8), yaw: 180), Enemy(new(0, 0, -30), yaw: 180));
        host.Run(3);
        Assert.False(guard.onSpotted);

        // Clear of the wall but about 101 degrees off the guard's view. The check after a second
        // makes sure that the blow, and not the move, gives the hero away.
        HeroAt = new(-10, 0, -2);
        host.Run(1);
        Assert.False(guard.onSpotted);
        Hurt(guard);
        host.Run(0.5f);
        // The alarm carries 8 m but not 30.
        Assert.Equal((true, true, false), (guard.onSpotted, near.onSpotted, far.onSpotted));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Who_is_struck_from_behind_reels_to_the_end_before_he_turns_on_the_hero(bool turnsAtHisPost)
    {
        Begin(new(0, 0, -60));
        var thug = Enemy(default);
        var body = thug.GetComponent<playerController>();
        host.Run(0.5f);
        var post = new SceneObject("post") { Transform = { EulerAngles = new(0, 90, 0) } };
        // In this case the blow lands while he is still turning towards his post, so the reel has
        // to prevail over a turn already under way.
        if (turnsAtHisPost) body.rotateCharacterTowardDirection(post.Transform, 6, 0.05f, 1);
        host.Run(0.1f);

        // The hero comes this close just before the blow, since at 1.3 m he would be noticed even
        // from behind.
        HeroAt = new(0, 0, -1.3f);
        Hurt(thug, 30);
        host.Run(0.5f);
        // Half a second after the blow he knows of the hero but is still held by the reel. After a
        // full second he may move.
        Assert.Equal((true, false), (thug.onSpotted, body.canMove));
        host.Run(0.5f);
        Assert.True(body.canMove);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void Wonders_first_at_who_is_far_away(bool stays)
    {
        Begin(new(0, 0, 20));
        var guard = Enemy(default);
        host.Run(0.7f);
        // At 20 m suspicion comes first, without certainty.
        Assert.True(guard.possibleThreatDetected && !guard.onSpotted);

        if (!stays) HeroAt = new(0, 0, 40);
        host.Run(1.5f);
        // Suspicion is over in both cases: it became certainty because the hero stayed, or lapsed
        // because he withdrew to 40 m, beyond sight.
        Assert.Equal((stays, false), (guard.onSpotted, guard.possibleThreatDetected));
    }

    [Fact]
    public void Goes_to_look_at_a_noise_and_back_to_his_post()
    {
        Begin(new(0, 0, -60));
        // Turned by 90 degrees so that his post includes a direction, which the last check
        // compares with the right-hand axis.
        var guard = Enemy(default, yaw: 90);
        var noise = new Vector3(-6, 0, 3);
        host.Run(2.2f);
        applyDamage.sendNoiseSignal(20, noise, Masks.Characters, 1, forceNoiseDetection: false, showNoiseDetectionGizmo: false, -1);
        Until(() => Apart(guard, noise) < 1);
        // Reaching the spot isn't enough. Two seconds later he must still be there, searching.
        host.Run(2);
        Assert.True(Apart(guard, noise) < 1, "he doesn't stay to search");
        Until(() => Apart(guard, default) < 1 && Maths.Angle(guard.Transform.Forward, Vector3.Right) < 15);
    }

    /// <summary>
    /// With the regular fallback switched off, number 3 has an entry in the list and makes him
    /// flee, 4 has none and makes him look, and -1 leaves him where he is.
    /// </summary>
    [Theory]
    [InlineData(3, true, false), InlineData(4, false, true), InlineData(-1, false, false)]
    public void A_noise_with_a_number_has_its_own_reaction(int number, bool flees, bool looks)
    {
        Begin(new(0, 0, -60));
        var guard = Enemy(default);
        guard.useNoiseReactionInfo = true;
        guard.checkRegularNoiseStateIfReactionInfoNotFound = false;
        guard.mainNoiseReactionData = new() { noiseReactionInfoList = [new() { ID = 3, runAwayFromNoiseOrigin = true }] };
        host.Run(2.2f);
        // The noise is ahead at Z = 8, so fleeing takes him below -2 and looking takes him above
        // 2. A guard who stays put gives false for both.
        guard.checkNoisePosition(new(0, 0, 8), 1, forceNoiseDetection: false, number);
        host.Run(3);
        Assert.Equal((flees, looks), (guard.Transform.Position.Z < -2, guard.Transform.Position.Z > 2));
    }

    [Fact]
    public void Walks_his_round_and_takes_it_up_again_when_the_hero_is_gone()
    {
        Begin(new(0, 0, -70));
        var round = new SceneObject("round").AddComponent<AIWayPointPatrol>();
        // The offset is set before the points are added, and the patrol before its points, as both
        // calls below name it by index 0.
        round.newWaypointOffset = new(5, 0, 0);
        round.addNewPatrol();
        var (first, second) = (round.addNewWayPoint(0).Position, round.addNewWayPoint(0).Position);
        var guard = Enemy(default);
        DrillGround.SendOnRound(guard.SceneObject, round);
        // Second and then first: reaching them in this order shows that the round starts over
        // after its last point.
        Until(() => Apart(guard, second) < 1);
        Until(() => Apart(guard, first) < 1);

        HeroAt = new(-9, 0, 0);
        Until(() => Apart(guard, HeroAt) < 3);
        HeroAt = new(0, 0, -70);
        Until(() => !guard.onSpotted, atMost: 1);
        // The second point again, this time after the chase, so he has taken up the round and not
        // just gone home.
        Until(() => Apart(guard, second) < 1);
    }

    [Fact]
    public void Whom_he_has_lost_he_does_not_see_again_from_afar_while_he_waits()
    {
        Begin(new(0, 0, 20));
        var guard = Enemy(default);
        Until(() => guard.possibleThreatDetected);
        // Brought from the distance of suspicion to that of certainty, since he has to have
        // spotted the hero before he can lose him.
        HeroAt = new(0, 0, 9);
        guard.useDelayToResumeActivityAfterOnSpottedDisable = true;
        guard.delayToResumeActivityAfterOnSpottedDisable = 3;
        Until(() => guard.onSpotted);
        host.Run(0.3f);
        HeroAt = new(0, 0, 87);
        Until(() => !guard.onSpotted, atMost: 1);
        // Two seconds lie within the three-second delay, so he is still waiting when both flags
        // are checked.
        host.Run(2);
        Assert.False(guard.onSpotted || guard.possibleThreatDetected);
    }

    [Fact]
    public void Loses_who_slips_into_stealth_and_finds_him_again()
    {
        Begin(new(0, 0, 10));
        var guard = Enemy(default);
        Until(() => guard.onSpotted);
        // The hero stays 10 m ahead throughout, so the stealth mode alone makes the difference.
        hero.mainPlayerController.setStealthModeActiveState(true);
        host.Run(3);
        Assert.False(guard.onSpotted);
        hero.mainPlayerController.setStealthModeActiveState(false);
        Until(() => guard.onSpotted, atMost: 5);
    }

    [Fact]
    public void Tall_grass_hides_only_who_crouches()
    {
        Begin(new(0, 0, 8));
        var grass = Game.City.Site.Space("grass", null, new(0, 1, 8), new(4)).AddComponent<hideFromEnemiesSystem>();
        grass.layerToCharacters = Masks.Characters;
        grass.characterNeedToCrouch = true;
        host.Run(0.5f);
        // He crouches before the guard exists, so there is no earlier sighting to be forgotten.
        // The same call further down makes him stand up again.
        hero.mainPlayerController.crouch();
        host.Run(0.5f);
        var guard = Enemy(default);
        host.Run(3);
        Assert.False(guard.onSpotted);
        hero.mainPlayerController.crouch();
        Until(() => guard.onSpotted, atMost: 2);
    }

    [Fact]
    public void Who_wanders_always_farther_never_picks_a_nearer_point()
    {
        Begin(new(0, 0, -95));
        var walker = Enemy(default);
        walker.wanderEnabled = walker.wanderAlwaysFartherFromInitialPosition = true;
        walker.wanderPositionRange = new(3, 5);
        var distances = new List<float>();
        // Watches his goal frame by frame until eight different distances are noted. A goal stays
        // the same over many frames, so a distance already in the list is skipped, and frames
        // without a goal are passed over.
        Until(() =>
        {
            var goal = walker.AINavMeshManager.currentTarget;
            if (goal && !distances.Contains(goal.Position.Length())) distances.Add(goal.Position.Length());
            return distances.Count == 8;
        }, atMost: 40);
        // He set out from the origin, so the length of a goal's position is its distance from his
        // start. The list must already be in rising order.
        Assert.Equal(distances.Order(), distances);
    }

    /// <summary>
    /// A speed of 0 or -1 never reaches the size by growing, and a size of 0 leaves nothing to grow
    /// to. The ripple must go in these cases as well as after ordinary growth.
    /// </summary>
    [Theory]
    [InlineData(5, 0), InlineData(5, -1), InlineData(0, 5), InlineData(5, 20)]
    public void A_noise_mesh_goes_whether_it_can_grow_or_not(float size, float speed)
    {
        var meshes = new SceneObject("meshes").AddComponent<noiseMeshSystem>();
        meshes.noiseMeshPrefab = SceneObject.Template("ripple");
        meshes.addNoiseMesh(size, default, speed);
        Assert.True(SceneObject.Find("ripple"));
        host.Run(1);
        Assert.False(SceneObject.Find("ripple"));
    }

    [Fact]
    public void The_fan_of_sight_follows_the_corner_of_a_wall()
    {
        // The box reaches from X = 0.3 to 10.3 and from Z = 5 to 6, so its left edge cuts through
        // the fan, nearly straight ahead.
        Course.Box(new(5.3f, 0, 5.5f), new(10, 2, 1));
        var fan = new SceneObject("fan").AddComponent<fieldOfViewMeshSystem>();
        fan.viewMeshFilter = fan.SceneObject.AddComponent<MeshRenderer>();
        fan.fieldOfViewActive = fan.useObstacleRaycast = true;
        fan.viewRadius = 20;
        fan.viewAngle = 90;
        fan.meshResolution = 0.1f;
        fan.obstacleMask = LayerMask.All;
        fan.edgeResolveIterations = 8;
        fan.edgeDstThreshold = 3;
        fan.maskCutawayDst = 0;
        host.Run(0.1f);
        var corners = fan.viewMeshFilter.Mesh.Vertices;
        // One vertex for the eye, ten for the rays (90 degrees at 0.1 a degree make nine steps),
        // and two for the edge found between a ray that hits and one that misses.
        Assert.Equal(1 + 10 + 2, corners.Length);
        // Eight halvings of the ten-degree gap between rays leave about 0.04 degrees, a few
        // millimetres at this distance, so two centimetres are ample.
        Assert.Contains(corners, corner => MathF.Abs(corner.X - 0.3f) < 0.02f && corner.Z < 6.1f);
    }

    [Fact]
    public void Hears_the_heros_shot_behind_his_back()
    {
        Begin(new(0, 0, -18));
        var guard = Enemy(default);
        // Hero and camera are turned aside together, so that the shot passes the guard and he can
        // react to its sound alone.
        hero.Transform.Rotation = Quaternion.Euler(0, 90, 0);
        hero.mainPlayerCamera.playerCameraTransform.Rotation = hero.Transform.Rotation;
        host.Run(1);
        Tap(Key.Alpha1);
        host.Run(1.5f);
        // Taking out the weapon must not draw him; the shot afterwards must.
        Assert.False(guard.checkingNoiseActive);
        Tap(Key.Mouse0);
        Until(() => guard.checkingNoiseActive, atMost: 1);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void Who_flees_from_a_noise_comes_back_even_if_he_is_cornered_or_paused(bool cornered)
    {
        // The block begins at X = 10, on the side to which he flees from a noise at X = -4, so his
        // way soon ends.
        if (cornered) Wall(30, 0, width: 40, depth: 40);
        Begin(new(0, 0, -60));
        var guard = Enemy(default);
        guard.useNoiseReactionInfo = true;
        guard.mainNoiseReactionData = new() { noiseReactionInfoList = [new() { ID = 3, runAwayFromNoiseOrigin = true }] };
        var siren = new SceneObject().AddComponent<customNoiseSystem>();
        siren.Transform.Position = new(-4, 0, 0);
        siren.noiseStateInfoList.Add(new()
        {
            Name = "Wail", useNoise = true, useNoiseDetection = true, noiseRadius = 10, noiseDetectionLayer = Masks.Characters, noiseID = 3,
        });
        host.Run(2.2f);
        siren.setNoiseState("Wail");
        Until(() => guard.Transform.Position.X > 3);

        if (!cornered)
        {
            // In the other case he is stopped and released in mid-flight, and must still find the
            // way back.
            guard.AINavMeshManager.pauseAI(true);
            host.Run(0.2f);
            guard.AINavMeshManager.pauseAI(false);
        }
        Until(() => Apart(guard, default) < 1);
    }

    [Fact]
    public void A_lure_draws_only_the_nearest_and_falls_silent_when_he_is_there()
    {
        Begin(new(0, 0, -60));
        var (near, far) = (Enemy(new(6, 0, 0)), Enemy(new(-9, 0, 0)));
        var lure = new SceneObject().AddComponent<objectSignalForTargetToAI>();
        lure.layerDetection = Masks.Characters;
        lure.activateDetectionAtStart = lure.checkToSendToSingleAI = lure.disableSignalOnceAIReached = true;
        Until(() => Apart(near, default) < 1);
        // The second enemy is 9 m away and may shift by half a metre at most, so the lure called
        // one and not both.
        Assert.InRange(Apart(far, default), 8.5f, 9.5f);
        // He can go back to his place because the lure fell silent on his arrival.
        Until(() => Apart(near, new(6, 0, 0)) < 1);
    }

    [Fact]
    public void A_patrol_from_a_template_is_added_once_and_walked()
    {
        Begin(new(0, 0, -70));
        var guard = Enemy(default);
        var tool = guard.SceneObject.AddComponent<addPatrolSystemToAI>();
        tool.mainFindObjectivesSystem = guard;
        tool.patrolPrefab = SceneObject.Template("round");
        // The patrol system and the local variable get the same path, so the patrol and point
        // added below belong to the template that the tool uses.
        var round = tool.patrolPrefab.AddComponent<AIPatrolSystem>().patrolPath = tool.patrolPrefab.AddComponent<AIWayPointPatrol>();
        round.addNewPatrol();
        round.addNewWayPoint(0);
        Assert.True(tool.addPatrolSystem());
        // The second call reports that nothing was added, so a guard keeps a single patrol.
        Assert.False(tool.addPatrolSystem());
        Until(() => Apart(guard, new(0, 0, 6)) < 1);
    }
}
