namespace Zelmar.Tests.camera;

public sealed class CameraMoveTests : IDisposable
{
    readonly Host host = new();

    public void Dispose() => host.Dispose();

    static playerCamera Player(Vector3 place)
    {
        playerCamera rig = null;
        Scenes.Populate(() =>
        {
            var hub = new SceneObject("Hero").AddComponent<playerComponentsManager>();
            hub.Transform.Position = place;
            rig = hub.mainPlayerCamera = new SceneObject("Rig").AddComponent<playerCamera>();
            rig.pivotCameraTransform = new SceneObject("Pivot", rig.Transform).Transform;
            rig.mainCameraTransform = new SceneObject("Mount", rig.pivotCameraTransform).Transform;
            rig.mainCamera = new SceneObject("Lens", rig.mainCameraTransform).AddComponent<Camera>();
            rig.playerControllerGameObject = hub.SceneObject;
            rig.cameraCanBeUsed = true;
        });
        return rig;
    }

    [Fact]
    public void A_shake_repeats_comes_to_rest_and_never_writes_over_a_sway()
    {
        var head = new SceneObject("Lens").AddComponent<headBob>();
        var walking = new headBob.bobStates { Name = "Walking", eulAmount = Vector3.One };
        head.headBobEnabled = true;
        head.externalShakeEnabled = true;
        head.resetSpeed = 10;
        head.externalForceStateName = "Force";
        head.bobStatesList.Add(walking);
        host.Run(1.1f);
        head.setState("Walking");

        var (plays, started) = (0, new EventList());
        started.Listen(() => plays++);
        head.setCurrentExternalCameraShakeSystemEvents(started, new());
        head.setExternalShakeState(new()
        {
            shakeRotation = new(9), shakeRotationSmooth = 20, shakeDuration = 0.2f, repeatShake = true, numberOfRepeats = 2,
        });
        head.setState("Walking");
        host.Run(0.15f);
        Assert.True(Maths.Angle(head.Transform.LocalRotation, Quaternion.Identity) > 5);
        host.Run(1.5f);
        Assert.Equal((3, Vector3.One), (plays, walking.eulAmount));
        Assert.True(Maths.Angle(head.Transform.LocalRotation, Quaternion.Identity) < 0.1f);
    }

    [Theory]
    [InlineData(0, true), InlineData(10, false)]
    public void The_camera_glides_over_from_the_previous_character(float speed, bool thereAtOnce)
    {
        var (rig, previous) = (Player(Vector3.Zero), Player(new(9, 0, 0)));
        rig.useSmoothCameraTransitionBetweenCharacters = true;
        rig.smoothCameraTransitionBetweenCharactersSpeed = speed;
        host.Run(0.1f);
        rig.setPreviousCharacterControl(previous.playerControllerGameObject, new(9, 0, 0), Quaternion.Identity, false);
        rig.disableAICamera();
        host.Run(0.05f);
        Assert.Equal(thereAtOnce, rig.cameraCanBeUsed);
        host.Run(2);
        Assert.Equal((true, Vector3.Zero), (rig.cameraCanBeUsed, rig.mainCamera.Transform.LocalPosition));
    }

    [Fact]
    public void A_half_turn_looks_back_and_returns_the_controls()
    {
        var rig = Player(Vector3.Zero);
        rig.Transform.Rotation = Quaternion.Euler(0, 30, 0);
        rig.inputSetExtraCameraRotation();
        host.Run(1);
        Assert.Equal(210, rig.Transform.EulerAngles.Y, 1f);
        Assert.True(rig.cameraCanBeUsed && rig.cameraCanRotate);
    }

    [Theory]
    [InlineData(0, false, 0), InlineData(6, true, 2.5f)]
    public void The_screen_splits_when_the_players_part(float distance, bool split, float offset)
    {
        var (one, two) = (Player(Vector3.Zero), Player(new(distance, 0, 0)));
        var screen = new SceneObject("Split").AddComponent<dynamicSplitScreenSystem>();
        screen.usingTopDownView = true;
        screen.splitter = SceneObject.Rectangle("Line");
        var line = screen.splitter.AddComponent<Canvas>();
        screen.setDynamicSplitScreenActiveState(true, one.playerControllerGameObject, two.playerControllerGameObject, false);
        host.Run(0.2f);
        Assert.Equal((split, offset, -offset), (two.mainCamera.Enabled, one.extraPositionOffset.X, two.extraPositionOffset.X));
        Assert.Equal((2, split), (line.SortOrder, line.SceneObject.ActiveSelf));
        Assert.True(float.IsFinite(screen.currentScreenRotation));
    }

    [Fact]
    public void Effects_wrap_round_and_the_main_one_is_current_after_switching_off()
    {
        var camera = Player(Vector3.Zero).mainCamera;
        var (effects, pixels) =
            (camera.SceneObject.AddComponent<cameraEffectSystem>(), camera.SceneObject.AddComponent<pixelCameraEffect>());
        effects.mainCamera = camera;
        effects.cameraEffectInfoList = [new() { activeAsMainCameraEffect = true }, new() { mainCameraEffect = pixels }];
        host.Run(0.1f);
        effects.setPreviousCameraEffect();
        Assert.Equal(72, Assert.Single(Rendering.ImagePassOf(camera).Materials).GetVector("BlockCount").Y, 0.01f);
        effects.enableOrDisableCameraEffectActive();
        Assert.Equal(0, effects.currentCameraEffectIndex);
        Assert.Empty(Rendering.ImagePassOf(camera).Materials);
    }
}
