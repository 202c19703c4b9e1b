namespace Game.Museum;

/// <summary>A watching camera on a pole at the Lab, which the hero can take over from afar. Then he sees what it sees.</summary>
static class WatchPole
{
    public static void AddTo(Site lab, Vector3 foot)
    {
        const float high = 3.4f;
        var look = new MeshBuilder().In(Paint.Steel).Pillar(Vector3.Zero, 0.16f, 0.1f).Pillar(Vector3.Zero, 0.05f, high);
        var pole = lab.Put(new(look.Build("Watch Pole"), new(0.5f, high + 0.3f, 0.5f)), foot);
        pole.GetComponent<MeshRenderer>().IsStatic = false;

        var camera = AddCamera(Marks.Put("Head", pole.Transform, new(0, high, 0), new(0, 270, 0)), downwards: 0);
        var seat = Steerable.Make(pole, "[Move] turn the camera    [Use Ability] let go", high, distance: 0);
        camera.overrideInput = seat.Input;
        seat.Orbit.cameraTransform = Marks.Put("Eye", Marks.Put("Before The Lens", camera.baseX.Transform, new(0, 0, 0.22f)));
        seat.Input.startOverrideFunction.Bind(camera, static camera => camera.startOverride());
        seat.Input.stopOverrideFunction.Bind(camera, static camera => camera.stopOverride());
    }

    /// <summary>Turned and tilted below the mount. It draws nothing until somebody watches.</summary>
    public static securityCamera AddCamera(Transform mount, float downwards)
    {
        var turned = Marks.Put("Turned", mount);
        var tilted = Marks.Put("Tilted", turned);
        var look = new MeshBuilder().In(Paint.Cream).Block(new(0, -0.06f, 0), new(0.13f, 0.12f, 0.3f))
            .In(Paint.Iron).Ball(new(0, 0, 0.15f), new(0.05f));
        Figures.Show("Housing", tilted, look.Build("Security Camera"), Paint.Material(Color.White), new(0, 0, -0.08f));
        var lens = Marks.Put("Lens", tilted, new(0, 0, 0.14f), new(downwards, 0, 0)).SceneObject.AddComponent<Camera>();
        lens.CullingMask = Masks.Visible;
        lens.FieldOfView = 64;
        lens.Enabled = lens.Shadows = false;

        var camera = mount.SceneObject.AddComponent<securityCamera>();
        camera.baseX = tilted.SceneObject;
        camera.baseY = turned.SceneObject;
        camera.cam = lens;
        camera.sensitivity = 0.45f;
        (camera.clampTiltX, camera.clampTiltY) = (new(22, 28), new(38, 38));
        camera.zoomLimit = new(9, 64);
        camera.zoomSpeed = 32;
        camera.inputRotationSpeed = 0.8f;
        return camera;
    }
}
