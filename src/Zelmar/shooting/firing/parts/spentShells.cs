namespace Zelmar;

/// <summary>Throws out one weapon's shells, and clears them away when it has been silent for a while.</summary>
sealed class spentShells
{
    const float secondsShellsStay = 3;

    /// <summary>Those lying about, oldest first.</summary>
    readonly List<SceneObject> shells = new();
    float destroyShellsTimer;
    bool pooled;

    public void eject(gunSettings settings, Collider shooter, bool fromPool, int poolSize)
    {
        if (!settings.shell) return;
        pooled = fromPool;
        foreach (var port in settings.shellPosition)
        {
            var shell = shells.Count >= settings.maxAmountOfShellsBeforeRemoveThem ? takeOldest() : null;
            if (shell) shell.Transform.SetPositionAndRotation(port.Position, port.Rotation);
            else shell = ZLM_PoolingSystem.SpawnOrCreate(settings.shell, port.Position, port.Rotation, pooled, poolSize);

            var push = port.Right * settings.shellEjectionForce * ZLM_Utils.getCurrentScaleTime();
            var flight = shell.GetComponent<weaponShellSystem>();
            if (flight) flight.setShellValues(push, shooter, Chance.Pick(settings.shellDropAudioElements));
            if (settings.removeDroppedShellsAfterTime) shells.Add(shell);
        }
    }

    /// <summary>At the limit the oldest shell flies again: that spares the physics world a new body for every shot.</summary>
    SceneObject takeOldest()
    {
        if (shells.Count == 0) return null;
        var oldest = shells[0];
        shells.RemoveAt(0);
        return oldest;
    }

    public void noteShot() => destroyShellsTimer = 0;

    public void age(gunSettings settings)
    {
        if (shells.Count == 0 || !settings.removeDroppedShellsAfterTime) return;
        destroyShellsTimer += Time.Delta;
        if (destroyShellsTimer > secondsShellsStay) removeAll();
    }

    public void removeAll()
    {
        foreach (var shell in shells)
        {
            if (pooled) ZLM_PoolingSystem.Despawn(shell);
            else SceneObject.Destroy(shell);
        }
        shells.Clear();
        destroyShellsTimer = 0;
    }
}
