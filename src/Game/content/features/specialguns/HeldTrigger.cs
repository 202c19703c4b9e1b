namespace Game.Content;

/// <summary>Tells when a raised gun starts and stops working, whatever it is that ends it: the finger, a reload or a fall.</summary>
sealed class HeldTrigger : Component
{
    public playerWeaponSystem Gun;
    public EventList Pulled = new(), Released = new();

    bool held;

    protected override void OnFrame() => Set(Gun && (Gun.aimingInThirdPerson || Gun.carryingWeaponInFirstPerson) &&
        Gun.weaponsManager.GetComponent<GunHand>().IsFiring && !Gun.reloading && !Gun.weaponIsMoving() && Gun.remainAmmoInClip());

    protected override void OnDisable() => Set(false);

    void Set(bool state)
    {
        if (state == held) return;
        held = state;
        (held ? Pulled : Released).Invoke();
    }
}
