namespace Game.Content;

/// <summary>What a player holds before his eyes is drawn by cameras of its own, over the blurred world.</summary>
public sealed class CloseUp : Component
{
    public Camera Camera;
    public RawImage Picture;
    /// <summary>One holds a thing where he can see it.</summary>
    public Light Lamp;

    public static void AddTo(Character player, Hud hud)
    {
        var finder = player.Hub.mainUsingDevicesSystem;
        var canvas = hud.Screen("Close-up", SortOrders.TouchControls - 1).Transform;
        finder.examineObjectBlurPanelParent = Interface.Rectangle("Behind It", canvas).Stretch();
        var panel = Interface.Rectangle("Picture", canvas).Stretch().SceneObject;
        finder.examineObjectRenderTexturePanel = panel;

        var eye = player.View.mainCamera.Transform;
        finder.examinateDevicesCamera = Add("Close-up Camera", eye);
        var view = panel.AddComponent<CloseUp>();
        view.Camera = finder.examineObjectRenderCamera = Add("Close-up Picture", eye);
        view.Picture = panel.AddComponent<RawImage>();
        view.Picture.PointerTarget = false;
        view.Camera.Clear = CameraClear.Color;
        view.Camera.Background = Color.Clear;
        view.Lamp = Marks.Put("Close-up Lamp", eye, new(-0.25f, 0.3f, 0)).SceneObject.AddComponent<Light>();
        view.Lamp.Range = 1.4f;
        view.Lamp.Intensity = 0.9f;
        view.Lamp.Enabled = false;
        panel.SetActive(false);
    }

    static Camera Add(string name, Transform eye)
    {
        var camera = new SceneObject(name, eye).AddComponent<Camera>();
        camera.Enabled = camera.Shadows = false;
        camera.CullingMask = 1 << GameLayers.Examine;
        camera.Clear = CameraClear.Depth;
        camera.Depth = 1;
        camera.FieldOfView = 45;
        (camera.NearPlane, camera.FarPlane) = (0.05f, 20);
        return camera;
    }

    /// <summary>As large as the window, so that a finger meets what it points at.</summary>
    protected override void OnEnable()
    {
        Fit();
        Lamp.Enabled = true;
    }

    protected override void OnDisable()
    {
        if (Lamp) Lamp.Enabled = false;
    }

    protected override void OnFrame() => Fit();

    void Fit()
    {
        if (Camera.Target && Camera.Target.Width == Screen.Width && Camera.Target.Height == Screen.Height) return;
        Picture.Texture = Camera.Target = new RenderTexture(Screen.Width, Screen.Height);
    }
}
