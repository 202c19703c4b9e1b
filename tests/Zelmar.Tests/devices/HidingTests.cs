using Game.Content;

namespace Zelmar.Tests.devices;

/// <summary>Hiding places, cameras that watch, and scenes that stop the player.</summary>
public class HidingTests : AtADevice
{
    hideCharacterFixedPlaceSystem AddPlace()
    {
        var device = Add("Place");
        var place = device.SceneObject.AddComponent<hideCharacterFixedPlaceSystem>();
        place.pivotTransform = Marks.Put("Pivot", device.Transform.Parent);
        place.cameraTransform = Marks.Put("Eye", place.pivotTransform);
        device.cameraMovementManager.cameraPosition = place.cameraTransform.SceneObject;
        device.functionToUseDevice.Bind(place, static place => place.enableOrDisableHideState());
        return place;
    }

    [Theory]
    [InlineData("leaves")]
    [InlineData("is killed")]
    public void Who_hides_is_not_seen_and_does_not_fall_and_is_as_before_when_he(string end)
    {
        AddPlace();
        Use();
        host.Run(1);
        var body = hero.mainPlayerController;
        Assert.Equal((false, false), (body.visibleToAI, body.isMainColliderEnabled()));
        Assert.InRange(hero.Transform.Position.Y, -0.05f, 0.05f);

        if (end == "leaves") Use();
        else hero.mainHealth.killByButton();
        Assert.Equal((true, false), (body.visibleToAI, body.mainRigidbody.IsKinematic));
        if (end == "leaves") Assert.True(body.isMainColliderEnabled());
    }

    [Fact]
    public void A_camera_is_steered_only_by_whoever_stands_at_its_panel()
    {
        var device = Add("Panel");
        var watching = Thing(new(0, 3, 5), "Camera").AddComponent<securityCamera>();
        (watching.baseX, watching.baseY) = (Thing(default), Thing(default));
        watching.cam = watching.SceneObject.AddComponent<Camera>();
        watching.sensitivity = 1;
        watching.clampTiltX = new(20, 40);
        watching.clampTiltY = new(30, 30);
        var panel = Thing(default, "Controls").AddComponent<securityCameraControl>();
        panel.deviceManager = device;
        panel.securityCameraManager = watching;
        panel.setSecurityCameraControlState(true);
        device.functionToUseDevice.Bind(panel, static panel => panel.setSecurityCameraControlState(panel.deviceManager.usingDevice));

        Devices.Next.Press(Key.D);
        host.Run(0.2f);
        Assert.Equal(0, watching.baseY.Transform.LocalEulerAngles.Y);
        Devices.Next.Release(Key.D);
        host.Run(0.3f);

        Use();
        Devices.Next.Press(Key.D);
        host.Run(1.2f);
        Assert.Equal(30, watching.baseY.Transform.LocalEulerAngles.Y, tolerance: 0.1f);
        Use();
        Assert.Equal((default, false), (watching.axisValues, watching.cam.Enabled));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_scene_that_borrows_the_camera_gives_it_back_before_the_player_goes_on(bool waitsForScene)
    {
        var scene = Thing(default, "Scene").AddComponent<pauseOrResumePlayerControllerAndCameraSystem>();
        scene.cameraIsMoved = scene.setNewCameraParent = true;
        scene.newCameraParent = Thing(new(0, 5, 5)).Transform;
        scene.resetCameraPositionSpeed = 20;
        scene.resumePlayerAfterDelay = !waitsForScene;
        scene.delayToResumePlayer = 1;
        scene.pauseOrPlayPlayerComponents(true);
        host.Run(0.5f);
        var lens = hero.mainPlayerCamera.getMainCamera().Transform;
        Assert.Equal((scene.newCameraParent, false), (lens.Parent, hero.mainPlayerController.canMove));

        host.Run(0.6f);
        if (waitsForScene) scene.resetCameraPosition();
        host.Run(3);
        Assert.Equal((hero.mainPlayerCamera.mainCameraTransform, true), (lens.Parent, hero.mainPlayerController.canMove));
        Assert.InRange(lens.LocalPosition.Length(), 0, 0.01f);
        Assert.False(hero.mainPlayerInputManager.avoidInputActive);
    }
}
