/*
 * Checks how rooms and zones that change gravity act on the hero and on loose crates. Room builds
 * a square room, and the tests hand objects to it with checkObjectToAdd and checkObjectToRemove
 * instead of moving them through a doorway. Gravity settings are made before the first object is
 * added. The host then runs for a set time, and speed, direction or state is compared with what
 * that time should give.
 */
using Game.Content;

namespace Zelmar.Tests;

public sealed class ZoneTests : Testbed
{
    zeroGravityRoomSystem Room()
    {
        var room = new SceneObject("Room").AddComponent<zeroGravityRoomSystem>();
        // The corners make a plan of 10 by 10 around the origin. A position with x = 9 is
        // therefore outside, which the tests about leaving count on.
        foreach (var (x, z) in new[] { (-5, -5), (5, -5), (5, 5), (-5, 5) }) room.addRoomPoint().Position = new(x, 0, z);
        room.lowestPointPosition = new Placement(0, -1, 0).Mark("Lowest", room.Transform);
        room.highestPointPoisition = new Placement(0, 20, 0, roll: 180).Mark("Highest", room.Transform);
        room.gravityDirectionTransform = room.highestPointPoisition;
        room.charactersTagList = [Tags.Player];
        Host.Run(0.1f);
        return room;
    }

    /// <summary>
    /// charactersTagList holds Tags.Player in both cases and only playerTag differs, so getting the
    /// weight back must not hang on playerTag.
    /// </summary>
    [Theory, InlineData(Tags.Player), InlineData("somebody else")]
    public void Whoever_leaves_a_room_has_his_weight_again(string playerTag)
    {
        var room = Room();
        room.roomHasZeroGravity = true;
        room.playerTag = playerTag;
        room.checkObjectToAdd(Hub.SceneObject);
        // The hero still stands between the walls, so this removal must be refused. The same call
        // succeeds once he is at x = 9.
        room.checkObjectToRemove(Hub.SceneObject);
        Assert.True(Gravity.zeroGravityModeOn);

        Hub.Transform.Position = new(9, 1, 0);
        room.checkObjectToRemove(Hub.SceneObject);
        Assert.False(Gravity.zeroGravityModeOn);
        Assert.Empty(room.charactersInsideList.Concat(room.objectsInsideList));
        AssertStandsUpright();
    }

    [Fact]
    public void Who_drifts_about_limp_in_a_weightless_room_gets_up_as_elsewhere()
    {
        var room = Room();
        room.roomHasZeroGravity = true;
        room.checkObjectToAdd(Hub.SceneObject);
        Hub.Transform.Position = new(-3, 6, 0);
        var fall = Hub.mainRagdollActivator;
        fall.pushFullCharacter(new(0.8f, 0, 0));
        Host.Run(2);
        // He must still be too fast to get up in the ordinary way at this point, or the last
        // assertion would prove nothing about weightlessness.
        Assert.True(fall.getHipsRigidbody().Velocity.Length() > fall.maxVelocityToGetUp);
        Host.Run(5);
        Assert.False(Hub.mainPlayerController.ragdollCurrentlyActive);
    }

    [Fact]
    public void A_new_strength_in_a_room_is_handed_on_as_it_is()
    {
        var (room, crate) = (Room(), Crate(3, 15, 0));
        room.changeGravityForceForObjects = true;
        room.newGravityForceForObjects = -2;
        room.checkObjectToAdd(crate.SceneObject);
        Host.Run(1);
        room.setNewGravityForceValueForObjectsInsideRoom(4);
        Host.Run(1);
        // One second at 2 and one at 4 add up to 6 downwards. The crate falls about 5 in that
        // time, so from a height of 15 it does not reach the floor.
        Near(new(0, -6, 0), crate.Velocity, 0.3f);
    }

    [Fact]
    public void What_is_let_go_in_a_weightless_room_floats_until_it_leaves()
    {
        var (room, crate) = (Room(), Crate(3, 2, 0));
        room.roomHasZeroGravity = true;
        room.checkObjectToAdd(crate.SceneObject);
        var power = Hub.GetComponent<grabObjectsPowerSystem>();
        power.inputGrabObjects();
        power.dropAllObjects();
        Assert.False(crate.UseGravity);

        crate.Position = new(9, 2, 0);
        room.checkObjectToRemove(crate.SceneObject);
        AssertAsNew(crate);
    }

    [Fact]
    public void A_zone_pulls_bodies_to_its_centre_or_pushes_them_away()
    {
        var zone = Zone<setGravity>(new(30, 30, 0), size: 30);
        zone.useWithAnyRigidbody = zone.useCenterPoint = zone.useCenterPointForRigidbodies = true;
        var crate = Crate(40, 29.75f, 0);
        Host.Run(0.5f);
        Assert.InRange(crate.Velocity.X, -5, -4);
        zone.reverseGravityDirection();
        Host.Run(1);
        // Half a second of pull gives about -4.9, and one second of push adds 9.8, which leaves
        // about +4.9. The crate stays on the right of the centre throughout.
        Assert.InRange(crate.Velocity.X, 4, 6);
    }

    /// <summary>
    /// The first case starts with a slanted pull and a spin, the second straight down and at rest.
    /// Both must end with the pull pointing down and the crate's underside at floor level.
    /// </summary>
    [Theory, InlineData(0.6f, 0.8f), InlineData(0, 0)]
    public void What_is_thrown_with_a_gravity_of_its_own_comes_to_lie_on_the_floor(float aside, float spin)
    {
        var crate = Crate(3, 4, 0);
        var own = crate.SceneObject.AddComponent<artificialObjectGravity>();
        own.enableGravity(LayerMask.All, new(), new Vector3(aside, -1, 0).Normalized);
        crate.AngularVelocity = new(spin, 0, 0);
        Host.Run(4);
        Near(Vector3.Down, own.normal);
        Assert.InRange(crate.GetComponent<Collider>().Bounds.Min.Y, -0.02f, 0.01f);
    }

    /// <summary>
    /// Seen from the origin, B is 4 away, the zone's own centre 6 and A 10. B wins by distance,
    /// giving (1, 0, 0), unless the centre is preferred, giving (0, 0, 1).
    /// </summary>
    [Theory, InlineData(true, 0, 1), InlineData(false, 1, 0)]
    public void Of_several_points_the_nearest_counts_unless_the_centre_is_preferred(bool prefersCentre, float x, float z)
    {
        var zone = Zone<setGravity>(new(0, 0, 6), size: 1);
        zone.useCenterPoint = true;
        zone.useCenterPointList = true;
        zone.useCenterIfPointListTooClose = prefersCentre;
        zone.centerPointList = [new Placement(-10, 0, 0).Mark("A", null), new Placement(4, 0, 0).Mark("B", null)];
        Near(new(x, 0, z), zone.getGravityDirection(Vector3.Zero));
    }
}
