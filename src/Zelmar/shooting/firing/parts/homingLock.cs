namespace Zelmar;

/// <summary>A homing weapon locks on while its trigger is held, one target for each muzzle, and fires at the release.</summary>
sealed class homingLock
{
    readonly List<SceneObject> locatedEnemies = new();
    bool aimingHommingProjectile;

    public bool isAiming => aimingHommingProjectile;
    public bool hasTargets => locatedEnemies.Exists(static target => target);

    /// <summary>A target that is gone makes room for another.</summary>
    public bool wantsTarget(gunSettings settings)
    {
        if (!aimingHommingProjectile) return false;
        locatedEnemies.RemoveAll(static target => !target);
        return locatedEnemies.Count < settings.projectilePosition.Count;
    }

    public SceneObject targetOf(int muzzle) => aimingHommingProjectile && muzzle < locatedEnemies.Count ? locatedEnemies[muzzle] : null;

    /// <summary>All other weapons fire at the press.</summary>
    public bool triggerFires(gunSettings settings, bool pressed)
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

    public void lockOn(Collider sighted, gunSettings settings, playerScreenObjectivesSystem markers)
    {
        var target = applyDamage.getCharacterOrVehicle(sighted.SceneObject);
        if (!target || !settings.tagToLocate.Contains(target.Tag)) return;

        var placeToShoot = applyDamage.getPlaceToShootGameObject(target);
        if (!placeToShoot || locatedEnemies.Contains(placeToShoot)) return;

        locatedEnemies.Add(placeToShoot);
        if (markers) markers.markTarget(placeToShoot, settings.locatedEnemyIconName);
    }

    public void forgetTargets(playerScreenObjectivesSystem markers)
    {
        if (markers) locatedEnemies.ForEach(markers.removeElementFromListByPlayer);
        locatedEnemies.Clear();
    }

    public void end(playerScreenObjectivesSystem markers)
    {
        forgetTargets(markers);
        aimingHommingProjectile = false;
    }
}
