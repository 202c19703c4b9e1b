namespace Zelmar;

/// <summary>What is seen, heard and felt of a shot. Its waits are deadlines, because a routine for each shot would be garbage.</summary>
public partial class playerWeaponSystem
{
    const float never = float.PositiveInfinity;
    const float secondsShellsStay = 3;
    const float secondsUnpooledFlashStays = 1;

    /// <summary>Those lying about, oldest first.</summary>
    readonly List<SceneObject> shells = new();
    float destroyShellsTimer;
    bool shellCreated = true;
    float shellsDueTime = never;
    float muzzleLightEndTime = never;

    readonly List<AudioSource> weaponEffectsSourceList = new();
    AudioSource currentWeaponEffectsSource;
    bool playSoundPaused;
    bool pauseDrawKeepWeaponSounds;
    noiseMeshSystem noiseMeshManager;

    void runEffectTimers()
    {
        if (Time.Now >= muzzleLightEndTime) putOutMuzzleLight();
        if (Time.Now < shellsDueTime) return;
        shellsDueTime = never;
        createShellsAtOnce();
    }

    // ---- shells

    /// <summary>With a fire clip the shell leaves when the slide is back.</summary>
    void ejectShellsOfLastShot()
    {
        if (shellCreated || weaponSettings.createShellsOnReload) return;
        if (!hasFireClip || !weaponAnimation.IsPlaying(weaponSettings.animation)) createShells();
    }

    public void createShells()
    {
        shellCreated = true;
        if (weaponSettings.useShellDelay) createShellsWithDelay();
        else createShellsAtOnce();
    }

    public void createShellsWithDelay() =>
        shellsDueTime = Time.Now + (inFirstPerson ? weaponSettings.shellDelayFirsPerson : weaponSettings.shellDelayThirdPerson);

    public void createShellsAtOnce()
    {
        var settings = weaponSettings;
        if (!settings.shell || settings.checkToCreateShellsIfNoRemainAmmo && !hasAnyAmmo()) return;

        foreach (var port in settings.shellPosition)
        {
            var shell = takeShell(port);
            var push = port.Right * settings.shellEjectionForce * ZLM_Utils.getCurrentScaleTime();
            var flight = shell.GetComponent<weaponShellSystem>();
            if (flight) flight.setShellValues(push, playerCollider, Chance.Pick(settings.shellDropAudioElements));
            if (settings.removeDroppedShellsAfterTime) shells.Add(shell);
        }
    }

    /// <summary>At the limit the oldest shell flies again: that spares the physics world a new body for every shot.</summary>
    SceneObject takeShell(Transform port)
    {
        if (shells.Count > 0 && shells.Count >= weaponSettings.maxAmountOfShellsBeforeRemoveThem)
        {
            var oldest = shells[0];
            shells.RemoveAt(0);
            if (oldest)
            {
                oldest.Transform.SetPositionAndRotation(port.Position, port.Rotation);
                return oldest;
            }
        }
        return borrow(weaponSettings.shell, port.Position, port.Rotation);
    }

    public void checkDroppedShellsRemoval()
    {
        if (shells.Count == 0 || !weaponSettings.removeDroppedShellsAfterTime) return;
        destroyShellsTimer += Time.Delta;
        if (destroyShellsTimer <= secondsShellsStay) return;
        removeShells();
    }

    /// <summary>Nobody else would clear up after a shooter who is gone.</summary>
    protected override void OnDestroy() => removeShells();

    void removeShells()
    {
        foreach (var shell in shells)
        {
            if (projectilesPoolEnabled) ZLM_PoolingSystem.Despawn(shell);
            else SceneObject.Destroy(shell);
        }
        shells.Clear();
        destroyShellsTimer = 0;
    }

    // ---- sounds

    public void playWeaponSoundEffect(bool hasAmmo)
    {
        if (weaponSettings.useSoundsPool) currentWeaponEffectsSource = getAudioSourceFromPool();

        if (hasAmmo)
        {
            var shot = silencerActive ? weaponSettings.silencerShootAudioElement : weaponSettings.shootAudioElement;
            if (currentWeaponEffectsSource)
                currentWeaponEffectsSource.Clip = silencerActive ? weaponSettings.silencerShootEffect : weaponSettings.shootSoundEffect;
            routeThroughCurrentSource(shot);
            AudioPlayer.Play(shot, SceneObject);
        }
        else if (fireIntervalIsOver)
        {
            routeThroughCurrentSource(outOfAmmoAudioElement);
            AudioPlayer.PlayOneShot(outOfAmmoAudioElement, SceneObject, 1);
            lastShoot = Time.Now;
        }
    }

    void routeThroughCurrentSource(AudioElement sound)
    {
        if (!currentWeaponEffectsSource) return;
        currentWeaponEffectsSource.Pitch = weaponSpeed;
        sound.audioSource = currentWeaponEffectsSource;
    }

    /// <summary>Lets shots ring out over each other.</summary>
    public AudioSource getAudioSourceFromPool()
    {
        var settings = weaponSettings;
        if (!settings.weaponEffectSourcePrefab) return weaponEffectsSource;

        if (weaponEffectsSourceList.Count >= settings.maxSoundsPoolAmount)
        {
            foreach (var source in weaponEffectsSourceList)
                if (source && !source.IsPlaying) return source;
            settings.maxSoundsPoolAmount++;
        }

        var made = SceneObject.Instantiate(settings.weaponEffectSourcePrefab, Transform.Position, Quaternion.Identity,
            settings.weaponEffectSourceParent);
        weaponEffectsSourceList.Add(made.GetComponent<AudioSource>());
        return weaponEffectsSourceList[^1];
    }

    public void playSound(AudioElement sound)
    {
        if (playSoundPaused || sound == null) return;
        sound.takeOver(null, weaponEffectsSource);
        AudioPlayer.PlayOneShot(sound, SceneObject, 1);
    }

    public void pauseOrResumePlaySoundOnWeapon(bool state) => playSoundPaused = state;

    /// <summary>The next draw or put-away is silent.</summary>
    public void setPauseDrawKeepWeaponSound() => pauseDrawKeepWeaponSounds = true;

    void playDrawOrKeepSound()
    {
        if (weaponSettings.useSoundOnDrawKeepWeapon && !pauseDrawKeepWeaponSounds)
        {
            if (carryingWeapon()) playSound(weaponSettings.drawWeaponAudioElement);
            else if (carryingWeaponPreviously) playSound(weaponSettings.keepWeaponAudioElement);
        }
        pauseDrawKeepWeaponSounds = false;
    }

    // ---- the flash

    public void enableMuzzleFlashLight()
    {
        if (!weaponSettings.useMuzzleFlash || !weaponSettings.muzzleFlahsLight) return;
        weaponSettings.muzzleFlahsLight.Enabled = true;
        muzzleLightEndTime = Time.Now + weaponSettings.muzzleFlahsDuration;
    }

    void putOutMuzzleLight()
    {
        muzzleLightEndTime = never;
        if (weaponSettings.muzzleFlahsLight) weaponSettings.muzzleFlahsLight.Enabled = false;
    }

    /// <summary>Pooled particles go back by their own timer.</summary>
    public void createMuzzleFlash()
    {
        if (!weaponSettings.shootParticles) return;
        foreach (var muzzle in weaponSettings.projectilePosition)
        {
            var flash = borrow(weaponSettings.shootParticles, muzzle.Position, muzzle.Rotation);
            if (weaponSettings.setShootParticlesLayerOnFirstPerson)
            {
                if (carryingWeaponInFirstPerson) weaponsManager.setWeaponPartLayer(flash);
                else setLayer(flash.Transform, weaponSettings.shootParticles.Layer); // it may last have been lent to the other view
            }
            if (!projectilesPoolEnabled) SceneObject.Destroy(flash, secondsUnpooledFlashStays);
            flash.Transform.SetParent(muzzle);
        }
    }

    static void setLayer(Transform part, int newLayer)
    {
        part.SceneObject.Layer = newLayer;
        for (var i = 0; i < part.ChildCount; i++) setLayer(part.GetChild(i), newLayer);
    }

    // ---- noise and shakes

    public void checkWeaponShootNoise()
    {
        var settings = weaponSettings;
        if (silencerActive || !settings.useNoise) return;

        var shooter = playerControllerGameObject.Transform.Position;
        if (settings.useNoiseDetection)
            applyDamage.sendNoiseSignal(settings.noiseRadius, shooter, settings.noiseDetectionLayer, settings.noiseDecibels,
                settings.forceNoiseDetection, settings.showNoiseDetectionGizmo, settings.noiseID);

        if (!settings.useNoiseMesh) return;
        if (!noiseMeshManager)
        {
            ZLM_Utils.instantiateMainManagerOnSceneWithType(mainNoiseMeshManagerName, typeof(noiseMeshSystem));
            noiseMeshManager = SceneObject.FindComponent<noiseMeshSystem>();
        }
        if (noiseMeshManager) noiseMeshManager.addNoiseMesh(settings.noiseRadius, shooter + Vector3.Up, settings.noiseExpandSpeed);
    }

    public void checkWeaponCameraShake()
    {
        var pose = IKWeaponManager;
        if (pose.sameValueBothViews) weaponsManager.setHeadBobShotShakeState(pose.thirdPersonshotShakeInfo);
        else shakeByView(pose.useShotShakeInFirstPerson, pose.firstPersonshotShakeInfo, pose.useShotShakeInThirdPerson,
            pose.thirdPersonshotShakeInfo);
    }

    public void checkMeleeAttackShakeInfo()
    {
        var pose = IKWeaponManager;
        shakeByView(pose.firstPersonWeaponInfo.useMeleeAttackShakeInfo, pose.firstPersonMeleeAttackShakeInfo,
            pose.thirdPersonWeaponInfo.useMeleeAttackShakeInfo, pose.thirdPersonMeleeAttackShakeInfo);
    }

    void shakeByView(bool usedInFirstPerson, weaponShotShakeInfo firstPerson, bool usedInThirdPerson, weaponShotShakeInfo thirdPerson)
    {
        if (usedInFirstPerson && weaponsManager.carryingWeaponInFirstPerson) weaponsManager.setHeadBobShotShakeState(firstPerson);
        if (usedInThirdPerson && weaponsManager.carryingWeaponInThirdPerson) weaponsManager.setHeadBobShotShakeState(thirdPerson);
    }
}
