namespace Game.Content;

/// <summary>What shop and locker do alike: the name of the place as their title, and a model that turns by itself.</summary>
sealed class ContainerView : Component
{
    const float DegreesPerSecond = 35;

    public static readonly AudioClip Coins = Synth.Make("Coins", 0.3f,
        static time => Synth.Sine(time * (time < 0.08f ? 1560 : 2080)) * Synth.Decay(time % 0.08f, 0.05f), 0.3f);

    public inventoryContainerScreen Screen;
    public Text Title;
    /// <summary>Is there while something is chosen.</summary>
    public SceneObject Bargain;

    public static void AddTo(RectTransform screen, RectTransform window, inventoryContainerScreen owner, inventoryManager bag)
    {
        var view = screen.SceneObject.AddComponent<ContainerView>();
        view.Screen = owner;
        view.Title = window.Parent.GetComponentInChildren<Text>(includeInactive: true);
        owner.inventoryCamera = bag.inventoryCamera;
        owner.lookObjectsPosition = bag.lookObjectsPosition;
        owner.zoomSpeed = bag.zoomSpeed;
        owner.rotationSpeed = bag.rotationSpeed;
    }

    /// <summary>The shop on whose screen a button is.</summary>
    public static vendorUISystem ShopOf(Button button) => (vendorUISystem)button.GetComponentInParent<ContainerView>().Screen;

    protected override void OnFrame()
    {
        if (!Screen || !Screen.currentInventoryBankObject) return;
        Title.Content = Screen.currentInventoryBankObject.GetComponent<deviceStringAction>().getDeviceName();
        if (Bargain) Bargain.SetActive(Screen.currentInventoryObject != null);
        if (!Screen.objectInCamera) return;
        var model = Screen.objectInCamera.Transform;
        model.RotateAround(Screen.lookObjectsPosition.Position, Vector3.Up, DegreesPerSecond * Time.UnscaledDelta);
    }
}
