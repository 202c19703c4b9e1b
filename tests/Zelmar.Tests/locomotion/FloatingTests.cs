/*
 * Checks how a FloatingObject behaves in RippledWater: how deep it settles, what entering and
 * leaving do to its drags, and how a mesh's volume is worked out. Water and Raft build the scene
 * for the buoyancy tests. The water's surface lies at y = 0, so a raft's height reads directly as
 * the height of its centre above the water.
 */
using Game.City;
using Zelmar.Tests.Fixtures;

namespace Zelmar.Tests.locomotion;

public class FloatingTests
{
    static RippledWater Water()
    {
        var thing = new SceneObject("water");
        var volume = thing.AddComponent<BoxCollider>();
        volume.IsTrigger = true;
        // Centred at -10 and 20 high, the volume reaches from -20 up to 0.
        volume.Centre = new(0, -10, 0);
        volume.Size = new(20, 20, 20);
        var water = thing.AddComponent<RippledWater>();
        water.Surface = new SceneObject("surface").AddComponent<MeshRenderer>();
        water.Size = new(20, 20);
        return water;
    }

    static FloatingObject Raft(Vector3 place, float density)
    {
        var box = Course.Box(place, new(2, 0.5f, 2), "afloat");
        var floating = box.SceneObject.AddComponent<FloatingObject>();
        floating.mainCollider = box;
        floating.mainRigidbody = box.SceneObject.AddComponent<Body>();
        floating.mainRigidbody.Mass = 50;
        floating.density = density;
        floating.normalizedVoxelSize = 0.25f;
        floating.dragInWater = 4;
        floating.angularDragInWater = 3;
        return floating;
    }

    /// <summary>
    /// The raft is 0.5 high and sinks by its density times that height, with water as 1, so its
    /// centre rests at 0.25 - 0.5 * density: 0.15, 0 and -0.2.
    /// </summary>
    [Theory]
    [InlineData(0.2f, 0.15f), InlineData(0.5f, 0), InlineData(0.9f, -0.2f)]
    public void Floats_as_deep_as_it_is_heavy(float density, float height)
    {
        using var host = new Host();
        Water();
        var box = Raft(new(0, 1.5f, 0), density);
        // It starts tilted, so the angle at the end shows that it rights itself.
        box.Transform.Rotation = Quaternion.Euler(20, 0, 10);
        host.Run(15);
        Assert.Equal(height, box.Transform.Position.Y, 0.07f);
        Assert.InRange(Maths.Angle(box.Transform.Up, Vector3.UnitY), 0, 8);
    }

    [Fact]
    public void Sinks_when_it_is_heavier_than_water()
    {
        using var host = new Host();
        Water();
        var box = Raft(new(0, 0, 0), 1.5f);
        host.Run(4);
        Assert.True(box.Transform.Position.Y < -3);
    }

    [Fact]
    public void Entering_twice_counts_once_and_leaving_gives_the_drags_back()
    {
        using var host = new Host();
        var water = Water();
        var box = Raft(new(0, -0.2f, 0), 0.5f);
        box.mainRigidbody.Drag = 0.1f;
        host.Run(0.5f);
        // The drag has left 0.1 on its way to the 4 of dragInWater.
        Assert.InRange(box.mainRigidbody.Drag, 0.5f, 4);

        box.setWaterVolumeState(water, true); // as a second volume would
        host.Run(10);
        Assert.Equal(0, box.Transform.Position.Y, 0.12f); // twice the lift would push it out

        // Five metres up it is clear of the volume, and the drag must be exactly what was set
        // before it went in.
        box.Transform.Position = new(0, 5, 0);
        host.Run(0.1f);
        Assert.False(box.isObjectOnWaterActive());
        Assert.Equal(0.1f, box.mainRigidbody.Drag);
    }

    [Fact]
    public void The_volume_of_a_mesh_gives_its_density()
    {
        using var host = new Host();
        var water = Water();
        var thing = new SceneObject("ball").Transform;
        thing.LocalScale = new(2);
        // Doubling each side makes a unit cube 8 times as large. The ball gets a radius of 1, so
        // 4/3 pi, with a wider tolerance because flat faces only approximate it.
        Assert.Equal(8, water.CalculateVolume_Mesh(Shapes.Box, thing), 0.001f);
        Assert.Equal(MathF.PI * 4 / 3, water.CalculateVolume_Mesh(Shapes.Sphere, thing), 0.15f);
    }
}
