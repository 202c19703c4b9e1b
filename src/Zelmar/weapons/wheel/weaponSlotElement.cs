namespace Zelmar;

/// <summary>On the template of a slot of the weapon wheel: says where its parts are.</summary>
public class weaponSlotElement : Component
{
    public weaponSlotInfo slotInfo = new();
}

public class weaponSlotInfo
{
    public string Name;
    /// <summary>It shows a weapon in this opening of the wheel.</summary>
    public bool slotActive;
    public playerWeaponSystem weaponSystem;

    /// <summary>Turned about the middle of the wheel.</summary>
    public SceneObject slot;
    /// <summary>Grows while the slot is pointed at.</summary>
    public Transform slotCenter;
    public RawImage weaponIcon;
    public Texture weaponTexture;
    public SceneObject ammoAmountIcon;
    public Text weaponAmmoText;
    public SceneObject currentWeaponSelectedIcon;

    internal Routine sizeCoroutine;
}
