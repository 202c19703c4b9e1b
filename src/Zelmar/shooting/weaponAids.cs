namespace Zelmar;

/// <summary>What the things mounted on a weapon share: its magazine as a battery, and its line of sight.</summary>
static class weaponAids
{
    public static bool hasPower(this playerWeaponSystem weapon) => weapon.remainAmmoInClip() && !weapon.reloading;
    public static bool isRecharged(this playerWeaponSystem weapon) => weapon && weapon.hasPower() && weapon.carryingWeapon();

    /// <summary>Pays when a payment is due. False when there is no power left.</summary>
    public static bool drain(this playerWeaponSystem weapon, int rounds, float interval, ref float lastPaid)
    {
        if (Time.Now > lastPaid + interval && weapon.hasPower())
        {
            lastPaid = Time.Now;
            weapon.useAmmo(rounds);
            weapon.checkToUpdateInventoryWeaponAmmoTextFromWeaponSystem();
        }
        return weapon.hasPower();
    }

    /// <summary>The camera is behind the character, whose own body is never what is aimed at.</summary>
    public static bool castPast(SceneObject character, Ray ray, LayerMask layers, out RaycastHit hit, float reach = float.PositiveInfinity,
        bool hitTriggers = false)
    {
        const int mostOwnColliders = 8;
        for (var own = 0; own < mostOwnColliders; own++)
        {
            if (!Physics.Raycast(ray.Origin, ray.Direction, out hit, reach, layers, hitTriggers)) break;
            if (!projectileSystem.isPartOf(hit.Collider, character)) return true;
            ray = new(hit.Point + ray.Direction * 0.02f, ray.Direction);
        }
        hit = default;
        return false;
    }

    public static bool followsView(this playerWeaponSystem weapon) => !weapon.weaponIsMoving() &&
        (weapon.aimingInThirdPerson || weapon.carryingWeaponInFirstPerson) && !weapon.weaponsManager.editingWeaponAttachments;

    public static Ray sightLine(this Transform eye) => new(eye.Position, eye.Forward);

    public static void showIfThere(this SceneObject thing, bool state)
    {
        if (thing) thing.SetActive(state);
    }
}
