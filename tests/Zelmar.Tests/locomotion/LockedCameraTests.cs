/*
 * Checks where the stick leads the hero when the view comes from a locked camera: in a free world,
 * in a side view and with tank controls. Watched builds the floor, the hero and a FixedCamera, and
 * switches the locked state on. The tests then push the stick, let the host run and compare
 * headings and positions with the world's axes.
 */
using Zelmar.Tests.Fixtures;

namespace Zelmar.Tests.locomotion;

/// <summary>Steering under cameras that stand still.</summary>
public class LockedCameraTests
{
    sealed class FixedCamera : cameraControllerManager
    {
        public Transform View;
        public override Transform getLockedCameraTransform() => View;
        public override Vector3 getOriginalLockedCameraPivotPosition() => new(0, 0, 1);
        public override bool isMoveInXAxisOn2_5d() => true;
    }

    /// <summary>The fixed camera looks to the right, along x.</summary>
    static Walker Watched(Host host, bool tankControls = false)
    {
        Course.Floor();
        var walker = new Walker();
        var camera = new SceneObject("fixed camera").AddComponent<FixedCamera>();
        // The view is the camera's own transform, so turning the camera later turns the view as
        // well. It has to be set before the locked state is switched on below, which needs a view
        // to steer by.
        camera.View = camera.Transform;
        camera.Transform.EulerAngles = new(0, 90, 0);
        walker.Controller.playerCameraManager = camera;
        host.Run(0.5f);
        walker.Controller.setLockedCameraState(true, tankControls, useRelativeMovementToLockedCameraValue: false,
            playerCanMoveOnAimInTankModeValue: false);
        return walker;
    }

    [Fact]
    public void Directions_survive_the_cut_back_until_the_stick_is_let_go()
    {
        using var host = new Host();
        var walker = Watched(host);
        walker.Push(0, 1);
        host.Run(1);
        Goes(Vector3.UnitX);

        walker.Controller.setLockedCameraState(false, useTankControlsValue: false, useRelativeMovementToLockedCameraValue: false,
            playerCanMoveOnAimInTankModeValue: false);
        host.Run(1);
        // The stick was held through the cut, so forward still means x, although the free camera
        // looks along z. Letting go for 0.2 s ends that, and the same push then leads along z.
        Goes(Vector3.UnitX);

        walker.LetGo();
        host.Run(0.2f);
        walker.Push(0, 1);
        host.Run(1);
        Goes(Vector3.UnitZ);

        void Goes(Vector3 way)
        {
            // Checked first, because the angle of a velocity near zero says nothing.
            Assert.True(walker.Velocity.Length() > 1);
            Assert.InRange(Maths.Angle(way, walker.Velocity), 0, 5);
        }
    }

    [Fact]
    public void A_side_view_keeps_the_hero_in_its_plane()
    {
        using var host = new Host();
        var walker = Watched(host);
        walker.Controller.set3dOr2_5dWorldType(false);
        // Turns the view to look along z, which puts x across the picture. Pushing forward must
        // then not move him along x.
        walker.Controller.playerCameraManager.Transform.EulerAngles = Vector3.Zero;
        walker.Push(0, 1);
        host.Run(0.5f);
        Assert.InRange(walker.Position.X, -0.1f, 0.1f);

        walker.Push(1, 1);
        host.Run(1);
        Assert.True(walker.Position.X > 3);
        // The plane is at z = 1, from the pivot position that FixedCamera reports. He started at 0
        // and the stick also points forward, yet he must end in that plane.
        Assert.Equal(1, walker.Position.Z, 0.01f);

        // a tap still turns the hero all the way round
        walker.Push(-0.3f, 0);
        host.Run(0.1f);
        walker.LetGo();
        host.Run(1);
        Assert.InRange(Maths.Angle(walker.Controller.Transform.Forward, -Vector3.UnitX), 0, 10);
    }

    [Fact]
    public void Tank_controls_turn_with_the_stick()
    {
        using var host = new Host();
        var walker = Watched(host, tankControls: true);
        walker.Controller.tankModeRotationSpeed = 1;
        walker.Push(1, 0);
        host.Run(0.1f);
        Assert.InRange(Maths.SignedAngle(Vector3.UnitZ, walker.Controller.Transform.Forward, Vector3.UnitY), 10, 90);
        host.Run(1);
        // Sideways input turns him on the spot. The check below relies on it: as he is still at
        // the origin, his later position is also the direction he walked.
        Assert.True(walker.Position.Length() < 0.1f, "strayed to " + walker.Position);

        var forward = walker.Controller.Transform.Forward;
        walker.Push(0, 1);
        host.Run(1);
        Assert.InRange(Maths.Angle(walker.Position, forward), 0, 5);
    }
}
