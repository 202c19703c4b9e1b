namespace Game.Content;

/// <summary>The hero at the controls: he stays behind while he steers a thing, and travels along as a ball.</summary>
public sealed class Pilot : Component
{
    /// <summary>What a touch screen shows meanwhile.</summary>
    internal const string Steers = "Steering", SteersGun = "Steering A Gun";

    public overrideElementControlSystem Control;
    public playerSphereModeSystem Sphere;
    /// <summary>He has become a ball, or himself again.</summary>
    public EventList Changed = new();
    /// <summary>Its quick slots make room for the hint.</summary>
    public inventoryManager Bag;
    public SceneObject Screen, Dot;
    public Text Hint;

    playerInputManager Input => Control.playerControllerManager.playerInput;

    public void Pick()
    {
        if (Sphere.usingSphereMode) return;
        Travel(false);
        Control.checkElementToControl();
    }

    public void Roll()
    {
        Travel(true);
        Sphere.toggleSphereModeActiveState();
        Changed.Invoke();
        Show(Sphere.usingSphereMode ? Balls.Hint : null, aims: false);
    }

    void Show(string hint, bool aims)
    {
        if (hint != null) Hint.Content = hint;
        Dot.SetActive(aims);
        Screen.SetActive(hint != null);
    }

    void Travel(bool along) => Control.hidePlayerWhileControlling = Control.reapearCloseToControllerObject = along;

    public void Began()
    {
        // a vehicle shows its own controls
        var thing = Control.currentCharacter.GetComponent<Steerable>();
        if (!thing) return;
        Show(thing.Hint, thing.Aims);
        Input.holdTouchPanelScheme(this, thing.Aims ? SteersGun : Steers);
        Bag.enableOrDisableWeaponSlotsParentOutOfInventory(false);
    }

    public void Ended()
    {
        if (Screen.ActiveSelf) Bag.enableOrDisableWeaponSlotsParentOutOfInventory(true);
        Screen.SetActive(false);
        Input.holdTouchPanelScheme(this, null);
        if (!Sphere.usingSphereMode) return;
        Sphere.setSphereModeActiveState(false);
        Changed.Invoke();
    }

    /// <summary>A player who is hit needs his own eyes.</summary>
    public void Hurt()
    {
        if (!Sphere.usingSphereMode) Control.stopOverride();
    }
}
