/*
 * Tries out explosions, barrels, crates, scorch marks, harmful areas, the camera and the lookout
 * on a hero in a small yard. The hero object owns the simulated host, and game time passes when a
 * test runs the host or uses the hero's input helpers. An assert straight after a call therefore
 * checks an immediate effect, while one after a run checks what frames have built up. Enemy,
 * Sphere and Shoot set up the recurring pieces. xUnit makes and disposes one instance of the class
 * per test case, so each case builds its own hero and yard.
 */
using System.Numerics;
using Game.City;
using Game.Content;
using Game.Shell;
using Zelmar;

namespace Game.Tests;

public sealed class DestructionTests : IDisposable
{
    /// <summary>
    /// Field initialisers run from top to bottom and before the constructor body, so the host
    /// exists before the yard is built, and both are there when the first half second runs.
    /// </summary>
    readonly Gunner hero = new();
    readonly Site yard = new("Yard", Vector3.Zero, null);

    public DestructionTests() => hero.Host.Run(0.5f);

    public void Dispose() => hero.Dispose();

    /// <summary>
    /// Counts by Transform with inactive objects included, so that something merely switched off
    /// still counts as left behind.
    /// </summary>
    static int ObjectCount => SceneObject.FindComponents<Transform>(includeInactive: true).Length;
    playerCamera View => hero.Hub.mainPlayerCamera;

    /// <summary>
    /// Each call moves the whole game on by 0.2 seconds, so of several enemies made in one tuple
    /// the first has lived longest.
    /// </summary>
    playerComponentsManager Enemy(Vector3 feet)
    {
        var enemy = Gunner.Stranger(feet);
        hero.Host.Run(0.2f);
        return enemy;
    }

    [Fact]
    public void A_blast_hurts_once_throws_outwards_and_spares_its_owner_with_all_limbs()
    {
        // All three are about 2 from the centre of the blast and well inside its radius of 5, so
        // distance cannot be the reason why the owner is spared.
        var (standing, lying, owner) = (Enemy(new(2, 0, 20)), Enemy(new(-2, 0, 20)), Enemy(new(0, 0, 22)));
        applyDamage.pushCharacterWithoutForce(lying.SceneObject);
        applyDamage.pushCharacterWithoutForce(owner.SceneObject);
        hero.Host.Run(0.3f);
        var bars = SceneObject.FindComponent<healthBarManagementSystem>().healthSliderInfoList;
        Assert.Equal((true, false), (ShowsBar(standing), ShowsBar(lying)));

        Explosion.At(new(0, 0.5f, 20), radius: 5, damage: 30, owner.SceneObject);
        // Read before any frame runs, so the harm is dealt within the call. 100 - 30 = 70 shows
        // one hit per character, however many limbs the blast touches; a second hit would leave
        // 40.
        Assert.Equal((70, 70, 100), (standing.mainHealth.healthAmount, lying.mainHealth.healthAmount, owner.mainHealth.healthAmount));
        hero.Host.Run(0.6f);
        // He began at X = 2 and the blast at X = 0, so passing 3 means that he was thrown away
        // from it.
        Assert.True(standing.mainHealth.getCharacterRootMotionTransform().Position.X > 3);

        bool ShowsBar(playerComponentsManager enemy) => bars.Find(bar => bar.ID == enemy.mainHealth.getHealthID()).visible;
    }

    [Fact]
    public void Barrels_go_up_one_after_the_other_and_fifty_leave_nothing_behind()
    {
        var before = ObjectCount;
        // Five rows of ten: neighbours are 3 apart in X and rows 30 apart in Z. Barrel 23, for
        // example, lands at X = 9, Z = 260. The wide gap keeps each row a chain of its own.
        var barrels = Enumerable.Range(0, 50)
            .Select(i => SceneObject.Instantiate(Breakables.BarrelTemplate, new(i % 10 * 3, 0, 200 + i / 10 * 30), default))
            .Select(static barrel => barrel.GetComponent<explosiveBarrel>()).ToArray();
        hero.Host.Run(0.2f);
        foreach (var row in barrels.Chunk(10)) row[0].explodeBarrel();
        // Only the first barrel of each row was set off by hand. Its neighbour must not follow
        // within the same call, but after a delay.
        Assert.False(barrels[1].exploded);
        hero.Host.Run(0.3f);
        // After 0.3 seconds the chain has reached the neighbour at X = 3 but not the end of the
        // row at X = 27.
        Assert.Equal((true, false), (barrels[1].exploded, barrels[9].exploded));

        // Some of these have already exploded. Exactly 50 shakes for 50 barrels means that a
        // repeated call adds none.
        foreach (var barrel in barrels) barrel.explodeBarrel();
        Assert.Equal(50, SceneObject.FindComponents<externalCameraShakeSystem>().Length);
        hero.Host.Run(8);
        Assert.Equal(before, ObjectCount);
    }

    [Fact]
    public void A_crate_breaks_once()
    {
        var box = Breakables.Crate(yard, new(0, 0, 9)).GetComponent<crate>();
        hero.Host.Run(0.1f);
        // Killing the crate is what breaks it; breakCrate below is the second attempt. The pieces
        // are counted before and after it, and 13 both times means that no second set was made.
        applyDamage.killCharacter(box.SceneObject);
        var pieces = box.GetComponentsInChildren<Body>().Length;
        box.breakCrate();
        Assert.Equal((13, 13), (pieces, box.GetComponentsInChildren<Body>().Length));
    }

    [Fact]
    public void A_thousand_marks_keep_their_size_and_a_greatest_number()
    {
        var wall = yard.Box("Wall", new(0, 0, 9), new(9, 9, 1), Paint.Wood);
        Assert.True(Physics.Raycast(new(0, 3, 0), Vector3.UnitZ, out var hit));
        // The wall's own impact index selects the surface entry, and its scorch is the template
        // that the loop below puts down a thousand times.
        var splinters = SceneObject.FindComponent<decalManager>().impactListInfo[decalManager.checkIfHasDecalImpact(wall)].scorch;
        for (var i = 0; i < 1000; i++)
            decalManager.setScorchFromList(Quaternion.Identity, splinters, hit, wall, scorchScale: 2, fadeScorch: false, timeToFade: 0,
                projectilesPoolEnabled: true);

        Assert.Equal("Splinters", splinters.Name);
        // The count has to stop near the limit instead of reaching 1000; one mark above it is
        // accepted.
        Assert.InRange(decalManager.decalParent.ChildCount, Surfaces.MostMarks, Surfaces.MostMarks + 1);
        // A mark that is used again must be set to scale 2, not scaled further from its last use.
        // Such a build-up would show here in the marks that remain.
        Assert.All(decalManager.decalParent.Children, static mark => Assert.Equal(2, mark.LocalScale.X, 0.01f));
    }

    [Fact]
    public void A_blast_leaves_the_mark_of_what_it_hits_and_no_other()
    {
        yard.Box("Wall", new(0, 0, 9), new(9, 9, 1), Paint.Wood);
        hero.Guns.pickWeapon("Rocket Launcher");
        hero.Draw("Rocket Launcher");
        hero.Press(Key.Mouse0);
        hero.Host.Run(2);
        // The rocket launcher has a scorch of its own. The struck wooden wall has to win over it,
        // so Splinters must be there and this name must not. Names are compared by their
        // beginning, which lets copies carry a suffix.
        var ownMark = hero.Guns.currentWeaponSystem.weaponSettings.scorch.Name;
        Assert.Contains(decalManager.decalParent.Children, static mark => mark.Name.StartsWith("Splinters"));
        Assert.DoesNotContain(decalManager.decalParent.Children, mark => mark.Name.StartsWith(ownMark));
    }

    [Fact]
    public void A_web_shows_its_net_for_three_seconds()
    {
        var net = Enemy(new(0, 0, 9)).GetComponent<customPlayerData_Script>().characterWebMesh;
        var web = Sphere<applyEffectOnArea>(new(0, 1, 9));
        web.isWebThrow = true;
        web.setEffectActiveState(true);
        // The two runs bracket the three seconds: the net still shows at 2.8 and is gone at 3.2.
        hero.Host.Run(2.8f);
        Assert.True(net.ActiveInHierarchy);
        hero.Host.Run(0.4f);
        Assert.False(net.ActiveInHierarchy);
    }

    /// <summary>
    /// Builds an area that finds characters by an overlap sphere of radius 2 and so gets no
    /// collider here. It is returned before it is started: the caller sets the remaining options
    /// and then calls setEffectActiveState(true).
    /// </summary>
    static T Sphere<T>(Vector3 middle) where T : applyEffectOnArea, new()
    {
        var area = new SceneObject("Area").AddComponent<T>();
        area.Transform.Position = middle;
        area.useOverlapSphereForDetection = true;
        area.overlapSphereRadius = 2;
        area.layerToAffect = Masks.Characters;
        return area;
    }

    [Fact]
    public void A_death_in_a_zone_spares_nobody_and_what_has_left_is_no_longer_hurt()
    {
        var (weak, strong) = (Enemy(new(-1, 0, 9)).mainHealth, Enemy(new(1, 0, 9)).mainHealth);
        // 5 is less than one dose of 10, so this one dies in the first round. The other must still
        // get his dose in that same round, although somebody dropped out of it.
        weak.healthAmount = 5;
        var gas = Sphere<applyDamageOnArea>(new(0, 1, 9));
        gas.useEffectRate = true;
        gas.effectRate = 0.5f;
        gas.effectAmount = 10;
        gas.setEffectActiveState(true);
        // Shorter than the rate of 0.5 seconds, so one round falls into it and 100 becomes 90.
        hero.Host.Run(0.1f);
        Assert.Equal((true, 90), (weak.dead, strong.healthAmount));
        // The zone moves away, not the people. Over the next 1.5 seconds a zone that still
        // remembered him would take about three more doses and leave 60.
        gas.Transform.Position = new(0, 1, 30);
        hero.Host.Run(1.5f);
        Assert.Equal(90, strong.healthAmount);
    }

    [Fact]
    public void Who_stands_in_a_zone_that_hurts_once_is_hurt_once_by_all_his_colliders_and_again_when_he_comes_back()
    {
        var victim = Enemy(new(0, 0, 9));
        var gas = new SceneObject("Gas").AddComponent<applyDamageOnArea>();
        (gas.layerToAffect, gas.effectAmount) = (Masks.Characters, 10);
        gas.setEffectActiveState(true);
        // Three colliders that lead to the same character: his main one and two limbs, which name
        // him through their damage receivers.
        var colliders = new[] { victim.mainPlayerController.mainCollider, Limb(), Limb() };
        foreach (var left in new[] { 90, 80 })
        {
            // Three entries cost him one dose. When all three have left, he counts as gone, so the
            // second pass hurts him again: 100, 90, 80.
            foreach (var collider in colliders) gas.checkTriggerInfo(collider, isEnter: true);
            Assert.Equal(left, victim.mainHealth.healthAmount);
            foreach (var collider in colliders) gas.checkTriggerInfo(collider, isEnter: false);
        }

        Collider Limb()
        {
            var limb = new SceneObject("Limb", victim.Transform) { Layer = GameLayers.Characters };
            limb.AddComponent<characterDamageReceiver>().character = victim.SceneObject;
            return limb.AddComponent<SphereCollider>();
        }
    }

    [Fact]
    public void A_zone_that_is_begun_anew_or_told_of_somebody_hurts_him_again_where_he_stands()
    {
        var victim = Enemy(new(0, 0, 9));
        var gas = Site.Space("Gas", yard.Root, new(0, 1, 9), new(2, 2, 2)).AddComponent<applyDamageOnArea>();
        gas.mainCollider = gas.GetComponent<Collider>();
        gas.layerToAffect = Masks.Characters;
        gas.effectAmount = 10;
        foreach (var left in new[] { 90, 80 })
        {
            // The second pass starts the zone again while he is still inside. Nothing has left or
            // entered, yet he must get a new dose, and 90 becomes 80.
            gas.setEffectActiveState(true);
            hero.Host.Run(0.2f);
            Assert.Equal(left, victim.mainHealth.healthAmount);
        }

        // Being told of somebody skips the rule of once per stay: two reports are two doses, from
        // 80 down to 60.
        gas.setObjectToCheckManually(victim.SceneObject);
        gas.setObjectToCheckManually(victim.SceneObject);
        hero.Host.Run(0.2f);
        Assert.Equal(60, victim.mainHealth.healthAmount);
    }

    [Fact]
    public void A_field_dissolves_a_crate_unless_that_is_cancelled()
    {
        Zones.Dissolving(yard, new(0, 0, 9), radius: 2);
        // Both crates are 1 from the middle of a field of radius 2, so the cancelling alone
        // decides which of them survives.
        var (lost, saved) = (Breakables.Crate(yard, new(-1, 0, 9)), Breakables.Crate(yard, new(1, 0, 9)));
        hero.Host.Run(0.3f);
        // Shows that the dissolving had begun, so the cancel below stops something under way and
        // has to bring back the Lit shader.
        Assert.Equal("Dissolve", saved.GetComponent<Renderer>().Material.Shader.Name);
        saved.GetComponent<dissolveObject>().cancelDissolve();
        hero.Host.Run(2);
        // A destroyed object converts to false.
        Assert.False(lost);
        Assert.Equal("Lit", saved.GetComponent<Renderer>().Material.Shader.Name);
    }

    [Fact]
    public void What_kills_itself_on_a_collision_dies_on_a_floor_without_health()
    {
        var box = Breakables.Crate(yard, new(0, 0.5f, 9));
        box.AddComponent<checkCollisionToApplyDamage>().killObjectOnCollision = true;
        hero.Host.Run(1);
        Assert.True(box.GetComponent<health>().dead);
    }

    [Fact]
    public void The_view_locks_on_changes_at_a_flick_and_lets_go_of_the_dead()
    {
        // Seen from the origin, the first is about 6 degrees to the left and the second about 29
        // to the right, so the lock should take the first, nearer to the middle of the view.
        var (ahead, right) = (Enemy(new(-1, 0, 9)).mainHealth, Enemy(new(5, 0, 9)).mainHealth);
        hero.Press(Key.Mouse2);
        Assert.Same(ahead.placeToShoot, View.targetToLook);
        Assert.True(View.lookAtTargetIcon.ActiveInHierarchy);

        // The mouse goes on moving to the right for all 90 frames. The lock has to change to the
        // right-hand enemy and then keep him at the middle of the picture, X = 0.5, against that
        // movement.
        for (var frame = 0; frame < 90; frame++)
        {
            Devices.Next.MoveMouse(new(30, 0));
            hero.Host.Frame(1 / 60f);
        }
        Assert.Same(right.placeToShoot, View.targetToLook);
        Assert.Equal(0.5f, View.mainCamera.WorldToViewport(right.placeToShoot.Position).X, 0.02f);
        Assert.Equal((false, true), (ahead.GetComponent<outlineObjectSystem>().outlineActive,
            right.GetComponent<outlineObjectSystem>().outlineActive));

        applyDamage.killCharacter(right.SceneObject);
        // No frame runs after the kill, so the lock must be released by the death itself.
        Assert.False(View.lookingAtTarget);
    }

    [Fact]
    public void A_crate_before_the_camera_turns_to_glass_and_back_and_a_wall_behind_the_hero_leaves_him_whole()
    {
        var box = Breakables.Crate(yard, new(0, 1.3f, -2));
        // Without this the crate would drop out of the line between camera and hero.
        box.GetComponent<Body>().IsKinematic = true;
        hero.Host.Run(0.3f);
        // This reference is kept, so the later check sees whether the same material gets back its
        // full alpha and its Lit shader.
        var wood = box.GetComponent<Renderer>().Material;
        Assert.Equal(0.25f, wood.Color.A);

        box.Transform.Position = new(9, 0, 0);
        Gunner.Box("Wall", new(0, 2, -1.3f), new(4, 4, 0.5f));
        hero.Host.Run(0.5f);
        Assert.Equal((1, "Lit"), (wood.Color.A, wood.Shader.Name));
        // 0 means not faded at all.
        Assert.Equal(0, hero.Body.characterMeshGameObject.GetComponent<Renderer>().Material.GetFloat("_TransparentAmount"));
    }

    [Fact]
    public void A_mast_behind_him_stays_before_the_camera_and_through_a_wall_one_sees_him_from_farther_back()
    {
        var lens = View.mainCamera.Transform;
        Gunner.Box("Mast", new(0, 2, -1.5f), new(0.2f, 4, 0.2f));
        hero.Host.Run(0.5f);
        // The mast is 0.2 wide and stands at Z = -1.5, between hero and lens. The lens must stay
        // behind it at its usual distance instead of jumping forward.
        Assert.InRange(lens.Position.Z, -4.5f, -3.5f);

        // This wall is wide and reaches from Z = -1.25 to -0.75. The two positions now part: the
        // one for aiming stays on the hero's side of it, while the lens looks on from behind it,
        // at -3 to -2.2.
        Gunner.Box("Wall", new(0, 2, -1), new(4, 4, 0.5f));
        hero.Host.Run(0.5f);
        Assert.InRange(View.mainCameraTransform.Position.Z, -0.75f, 0); // his aim begins before the wall
        Assert.InRange(lens.Position.Z, -3, -2.2f);
        Assert.InRange(lens.Position.Y, 1.4f, 2.5f);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Steps_sway_the_view_in_first_person_only(bool firstPerson)
    {
        if (firstPerson) hero.Press(Key.V);
        Devices.Next.Press(Key.W);
        var farthest = 0f;
        for (var frame = 0; frame < 90; frame++)
        {
            hero.Host.Frame(1 / 60f);
            // The sway passes through its middle again and again, so the greatest offset over 90
            // frames is kept; a single frame could happen to show none.
            farthest = MathF.Max(farthest, View.mainCamera.Transform.LocalPosition.Length());
        }
        Assert.Equal(firstPerson, farthest > 0.01f);
    }

    /// <summary>
    /// Deals a hit directly, without a flying projectile. As the closest weak spot is searched for,
    /// place decides which part of the body is struck.
    /// </summary>
    static void Shoot(SceneObject target, Vector3 place, float damage) =>
        applyDamage.checkHealth(new SceneObject("Shot"), target, damage, Vector3.UnitZ, place, new SceneObject("Shooter"),
            damageConstant: false, searchClosestWeakSpot: true, ignoreShield: false, ignoreDamageInScreen: false,
            canActivateReactionSystemTemporally: false, damageReactionID: -1, damageTypeID: -1);

    [Fact]
    public void The_generator_blows_up_once_and_its_parts_fly_and_go()
    {
        var near = Enemy(new(2, 0, 20));
        var generator = SceneObject.Instantiate(Breakables.GeneratorTemplate, new(0, 0, 20), Quaternion.Identity);
        // Read beforehand, because the explosion scatters the parts and the generator itself is
        // destroyed in the end.
        var (parts, harm) = (generator.GetComponentsInChildren<MeshRenderer>(), generator.GetComponent<explodingObject>().explosionDamage);
        hero.Host.Run(0.2f);
        Shoot(generator, new(0, 1, 19.5f), 100);
        // The shot has already set it off, and this is a second trigger. The neighbour below may
        // lose the harm of one explosion, not of two.
        generator.GetComponent<destroyableObject>().destroyObject();
        hero.Host.Run(0.5f);
        Assert.Equal(100 - harm, near.mainHealth.healthAmount);
        Assert.Contains(parts, part => Vector3.Distance(part.Transform.Position, new(0, 0.6f, 20)) > 2);
        // The parts are watched on their own, since the generator's disappearance would not prove
        // that they went too.
        hero.Until(() => !generator && !parts.Any(part => part), "cleared away", 10);
        Assert.Empty(hero.Complaints);
    }

    [Theory]
    [InlineData(HumanBone.Head, true), InlineData(HumanBone.Spine, false)]
    public void A_last_shot_to_the_head_takes_it_off_and_the_body_still_falls(HumanBone hit, bool pops)
    {
        var stooge = Character.Spawn(BreakersYard.MakeStooge(), new(0, 0, 6));
        hero.Host.Run(0.3f);
        var bones = stooge.mainPlayerController.animator;
        Shoot(stooge.SceneObject, bones.GetBone(hit).Position, 70);
        hero.Host.Run(0.1f);
        // The slow motion tells the two cases apart: it belongs to the head shot and must be over,
        // with the scale back at 1, after the next run.
        Assert.Equal(pops, Time.Scale < 1);
        hero.Host.Run(2.5f);
        // The head is taken off by scaling its bone to zero. The bone itself remains, so its
        // position can still be read below.
        Assert.Equal((pops, 1), (bones.GetBone(HumanBone.Head).LocalScale == Vector3.Zero, Time.Scale));
        // a head that is off has no shape that would keep it above the ground
        Assert.InRange(bones.GetBone(HumanBone.Head).Position.Y, pops ? -0.05f : 0, 0.5f);
        Assert.InRange(Vector3.Distance(bones.GetBone(HumanBone.Hips).Position, new(0, 0, 6)), 0, 4);
    }

    [Theory]
    [InlineData(true, 100), InlineData(false, 10)]
    public void A_station_heals_or_drains_whoever_stays_and_nobody_who_has_left(bool heals, float after)
    {
        var (life, station) = (hero.Hub.mainHealth, Zones.FirstAid(yard, Vector3.Zero));
        // His own healing would blur the numbers, so it is off and the station alone changes his
        // health.
        life.regenerateHealth = false;
        life.healthAmount = 30;
        life.auxHealthAmount = 30;
        station.addAmountEnabled = heals;
        station.removeAmountEnabled = !heals;
        station.applyValueAtOnce = heals;
        station.healtAmount = 10;
        // Healing works at once and reaches 100. Draining goes in steps of 10, two of them in this
        // time: 30, 20, 10. A step taken after he has moved away would show as less than 10.
        hero.Host.Run(2.5f);
        Character.Move(hero.Hub, yard.Spot("Away", new(9, 0, 0)).Transform);
        hero.Host.Run(2);
        Assert.Equal(after, life.healthAmount);
    }

    [Theory]
    [InlineData("by its button"), InlineData("hurt"), InlineData("knocked over")]
    public void The_lookout_takes_the_view_round_its_beacon_and_gives_it_back(string how)
    {
        var (beacon, lens) = (new Vector3(20, 4, 20), View.mainCamera.Transform);
        var lookout = Lookout.AddTo(yard, new(0, 0, 1), beacon);
        hero.Host.Run(0.5f);
        var home = lens.Position;
        hero.Press(Key.E);
        hero.Host.Run(0.8f);
        Assert.True(lookout.Flare.lensFlareGameObject.ActiveSelf);
        Assert.Equal("Leave", lookout.Prompt.getDeviceAction());
        Assert.Equal(0, Vector3.Distance(lens.Position, beacon - Vector3.UnitZ * 9), 0.1f);

        // S stays down through the whole flight round the beacon. The lens can return to its old
        // place later only if this has not walked the hero away.
        Devices.Next.Press(Key.S);
        for (var frames = 0; frames < 90; frames++)
        {
            Devices.Next.MoveMouse(new(6, 0));
            hero.Host.Frame(1 / 60f);
        }
        Devices.Next.Release(Key.S);
        // The view has swung more than 3 to the side of the beacon and still faces it within 2
        // degrees; from there the flare is off.
        Assert.True(lens.Position.X < beacon.X - 3 && Maths.Angle(lens.Forward, beacon - lens.Position) < 2, $"at {lens.Position}");
        Assert.False(lookout.Flare.lensFlareGameObject.ActiveSelf);

        hero.Host.Run(0.3f);
        if (how == "by its button") hero.Press(Key.E);
        else if (how == "hurt") hero.Hub.mainHealth.takeHealth(5);
        else hero.Hub.mainRagdollActivator.damageToFall();
        hero.Host.Run(how == "knocked over" ? 8 : 1.5f);
        // Getting up after a fall can leave him a little aside, hence the longer wait and the
        // wider tolerance.
        Assert.Equal(0, Vector3.Distance(lens.Position, home), how == "knocked over" ? 1 : 0.15f);
        Assert.Equal("Watch", lookout.Prompt.getDeviceAction());
        // The same key that did not move him at the lookout must move him again now.
        hero.Press(Key.S, 0.8f);
        Assert.True(hero.Hub.Transform.Position.Z < -1);
    }

    [Fact]
    public void A_noise_for_one_goes_to_the_closest_past_a_wall()
    {
        Gunner.Box("Wall", new(0, 1, 301), Vector3.One);
        // The farther one comes first in the array, so picking the first listener found would
        // fail. Both are within the range of 20, at 6 and 3 from the noise, with the wall in
        // between.
        var listeners = new[] { 306, 303 }.Select(z => Enemies.Thug.Spawn(new(0, 0, z))
            .GetComponent<playerComponentsManager>().mainFindObjectivesSystem).ToArray();
        hero.Host.Run(0.1f);
        Assert.Same(listeners[1].SceneObject, applyDamage.sendNoiseSignalToClosestAI(20, new(0, 1, 300), ~0, noiseDecibels: 2,
            forceNoiseDetection: false, showNoiseDetectionGizmo: false, noiseID: -1));
    }

    [Theory]
    [InlineData(100, 100, 1), InlineData(100.3f, 50, 1), InlineData(-0.3f, -0.3f, 0)]
    public void A_hit_at_the_edge_of_a_terrain_takes_the_texture_at_that_edge(float x, float z, int texture)
    {
        var terrain = new SceneObject("Terrain").AddComponent<Terrain>();
        // The first index alone decides: row 0 is all texture 0, row 1 all texture 1. Points on or
        // just past an edge have to be brought back into the table, so -0.3 takes row 0 instead of
        // a negative index.
        terrain.Weights = new float[,,] { { { 1, 0 }, { 1, 0 } }, { { 0, 1 }, { 0, 1 } } };
        Assert.Equal(texture, decalManager.GetMainTexture(new(x, 0, z), terrain));
    }

    [Fact]
    public void A_timer_that_was_switched_off_halfway_runs_in_full_the_next_time()
    {
        var spark = new SceneObject("Spark");
        var end = spark.AddComponent<destroyGameObject>();
        end.timer = 1;
        end.destroyObjectOnEnable = true;
        // Keeps the object in existence, so it can be switched on again and asked for its state.
        end.disableInsteadOfDestroyActive = true;
        hero.Host.Run(0.6f);
        spark.SetActive(false);
        spark.SetActive(true);
        // Counted from the start this makes 1.3 seconds, but 0.7 since the restart. It is still
        // on, so the old 0.6 was forgotten, and it goes off within 1.1.
        hero.Host.Run(0.7f);
        Assert.True(spark.ActiveSelf);
        hero.Host.Run(0.4f);
        Assert.False(spark.ActiveSelf);
    }
}
