namespace Zelmar;

/// <summary>A homing weapon locks on while its trigger is held, one target for each muzzle, and fires at the release.</summary>
sealed class homingLock
{
    readonly List<SceneObject> locatedEnemies = new();
    bool aimingHommingProjectile;

    public bool hasTargets => locatedEnemies.Count > 0;

    public bool wantsTarget(weaponInfo settings) => aimingHommingProjectile && locatedEnemies.Count < settings.projectilePosition.Count;

    public SceneObject targetOf(int muzzle) => aimingHommingProjectile && muzzle < locatedEnemies.Count ? locatedEnemies[muzzle] : null;

    /// <summary>All other weapons fire at the press.</summary>
    public bool triggerFires(weaponInfo settings, bool pressed)
    {
        if (pressed)
        {
            if (settings.isHommingProjectile) aimingHommingProjectile = true;
            return !settings.isHommingProjectile;
        }

        if (settings.isHommingProjectile && hasTargets) return true;
        aimingHommingProjectile = false;
        return false;
    }

    public void lockOn(Collider sighted, weaponInfo settings, playerWeaponsManager manager)
    {
        var target = applyDamage.getCharacterOrVehicle(sighted.SceneObject);
        if (!target || !settings.tagToLocate.Contains(target.Tag)) return;

        var placeToShoot = applyDamage.getPlaceToShootGameObject(target);
        if (!placeToShoot || locatedEnemies.Contains(placeToShoot)) return;

        locatedEnemies.Add(placeToShoot);
        manager.addElementToPlayerList(placeToShoot, false, false, 0, true, false, false, false,
            settings.locatedEnemyIconName, false, Color.White, true, -1, 0, false);
    }

    public void forgetTargets(playerWeaponsManager manager)
    {
        foreach (var target in locatedEnemies) manager.removeLocatedEnemiesIcons(target);
        locatedEnemies.Clear();
    }

    public void end(playerWeaponsManager manager)
    {
        forgetTargets(manager);
        aimingHommingProjectile = false;
    }
}
