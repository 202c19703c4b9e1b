/*
 * Turns a gun's state into Pulled and Released events, and burns what stands before a flame.
 * HeldTrigger judges the gun anew each frame but reports changes alone. FlameHeat does not listen
 * to it, and follows the flamethrowerWeapon instead.
 */
namespace Game.Content;

/// <summary>Tells when a raised gun starts and stops working, whatever it is that ends it: the finger, a reload or a fall.</summary>
sealed class HeldTrigger : Component
{
    public playerWeaponSystem Gun;
    public EventList Pulled = new(), Released = new();

    bool held;

    protected override void OnFrame() => Set(Gun && (Gun.aimingInThirdPerson || Gun.carryingWeaponInFirstPerson) &&
        Gun.weaponsManager.GetComponent<GunHand>().IsFiring && !Gun.reloading && !Gun.weaponIsMoving() && Gun.remainAmmoInClip());

    /// <summary>
    /// No frames come once it is disabled, so the release is sent here, or the gun would go on
    /// working.
    /// </summary>
    protected override void OnDisable() => Set(false);

    void Set(bool state)
    {
        if (state == held) return;
        held = state;
        (held ? Pulled : Released).Invoke();
    }
}

/// <summary>Burns the first thing in the way of the flame.</summary>
sealed class FlameHeat : Component
{
    const float Reach = 7.5f, Radius = 0.35f, Damage = 7, SecondsBetweenBurns = 0.12f;

    public flamethrowerWeapon Flame;

    float nextBurn;

    protected override void OnFrame()
    {
        if (!Flame || !Flame.weaponEnabled || Time.Now < nextBurn) return;
        // Set before the cast, so a miss waits too. Burns of 7 every 0.12 seconds come to about 58
        // a second.
        nextBurn = Time.Now + SecondsBetweenBurns;
        var (owner, forward) = (Flame.weaponManager.playerControllerGameObject, Transform.Forward);
        // Starting half a metre back catches a target that touches the muzzle, and leaves 7 of the
        // 7.5 reach in front.
        if (!Physics.SphereCast(Transform.Position - forward * 0.5f, Radius, forward, out var hit, Reach, Masks.Targets)) return;
        if (projectileSystem.isPartOf(hit.Collider, owner)) return;
        applyDamage.checkHealth(SceneObject, hit.Collider.SceneObject, Damage, -forward, hit.Point, owner, damageConstant: true,
            searchClosestWeakSpot: false, ignoreShield: false, ignoreDamageInScreen: false, canActivateReactionSystemTemporally: false,
            damageReactionID: -1, damageTypeID: -1);
    }
}
