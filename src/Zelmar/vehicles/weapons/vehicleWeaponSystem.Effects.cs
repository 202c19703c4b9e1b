/*
 * Plays the sounds, flashes, shells and camera shakes of a shot, and ends those that last. fire
 * starts them in the Shooting part, while runEffects, called each frame, puts out the muzzle
 * light, ages the shells and lets go of projectiles whose clip is over. One light is tracked at a
 * time, and shells are kept by weapon.
 */
namespace Zelmar;

/// <summary>What is seen, heard and felt of a shot.</summary>
public partial class vehicleWeaponSystem
{
    const float secondsUnpooledFlashStays = 1;

    /// <summary>Where all of it is heard from.</summary>
    public AudioSource weaponsEffectsSource;
    public AudioClip outOfAmmo;
    public AudioElement outOfAmmoAudioElement = new();
    public string mainDecalManagerName = "Decal Manager";
    public string[] impactDecalList;

    /// <summary>
    /// A weapon gets its entry with the first shell it throws out, and the shells go on ageing
    /// after another weapon is chosen.
    /// </summary>
    readonly Dictionary<vehicleWeapons, spentShells> shells = new();
    decalManager impactDecalManager;
    Light shiningMuzzle;
    float muzzleLightEndTime;

    void runEffects()
    {
        // Runs without a driver too, so a projectile still on its launcher leaves even if the
        // driver has got out.
        if (launchingProjectile) releaseFromClips();
        if (shiningMuzzle && Time.Now >= muzzleLightEndTime) putOutMuzzleLight();
        foreach (var (weapon, thrownOut) in shells) thrownOut.age(weapon);
    }

    protected override void OnDestroy()
    {
        foreach (var thrownOut in shells.Values) thrownOut.removeAll();
    }

    // ---- sounds

    public void playWeaponSoundEffect(bool hasAmmo)
    {
        if (hasAmmo)
        {
            if (weaponsEffectsSource) currentWeapon.shootAudioElement.audioSource = weaponsEffectsSource;
            AudioPlayer.Play(currentWeapon.shootAudioElement, SceneObject);
        }
        else if (fireIntervalIsOver)
        {
            playOnce(outOfAmmoAudioElement);
            lastShoot = Time.Now;
            checkIfEnableWeaponCursor();
        }
    }

    void playOnce(AudioElement sound)
    {
        if (weaponsEffectsSource) sound.audioSource = weaponsEffectsSource;
        AudioPlayer.PlayOneShot(sound, SceneObject, 1);
    }

    // ---- at the muzzles

    public void enableMuzzleFlashLight()
    {
        if (!currentWeapon.useMuzzleFlash || !currentWeapon.muzzleFlahsLight) return;
        // The light before is put out first: once shiningMuzzle points to another, nothing would
        // switch it off.
        putOutMuzzleLight();
        shiningMuzzle = currentWeapon.muzzleFlahsLight;
        shiningMuzzle.SceneObject.SetActive(true);
        muzzleLightEndTime = Time.Now + currentWeapon.muzzleFlahsDuration;
    }

    void putOutMuzzleLight()
    {
        if (shiningMuzzle) shiningMuzzle.SceneObject.SetActive(false);
        shiningMuzzle = null;
    }

    void createMuzzleParticles(vehicleWeapons weapon)
    {
        if (!weapon.muzzleParticles) return;
        foreach (var muzzle in weapon.projectilePosition)
        {
            var flash = borrow(weapon.muzzleParticles, muzzle);
            // Only a flash that doesn't come from the pool is destroyed from here.
            if (!projectilesPoolEnabled) SceneObject.Destroy(flash, secondsUnpooledFlashStays);
            // Hung on the muzzle so that it moves along with the turret.
            flash.Transform.SetParent(muzzle);
        }
    }

    void createShells(vehicleWeapons weapon)
    {
        if (!weapon.ejectShellOnShot) return;
        if (!shells.TryGetValue(weapon, out var thrownOut)) shells[weapon] = thrownOut = new();
        thrownOut.eject(weapon, shooter: null, projectilesPoolEnabled, maxAmountOfPoolElementsOnWeapon);
        thrownOut.noteShot();
    }

    // ---- shakes

    void checkShotShake(vehicleWeapons weapon)
    {
        var shake = weapon.shootShakeInfo;
        if (!vehicleCameraManager || !shake.useDamageShake) return;
        // One value for both views means the third person shake, also when seen from inside.
        // Otherwise each view has its own switch and its own shake.
        var firstPerson = vehicleCameraManager.isFirstPerson && !shake.sameValueBothViews;
        if (shake.sameValueBothViews || (firstPerson ? shake.useDamageShakeInFirstPerson : shake.useDamageShakeInThirdPerson))
            vehicleCameraManager.setCameraExternalShake(firstPerson ? shake.firstPersonDamageShake : shake.thirdPersonDamageShake);
    }

    public void testWeaponShake(int weaponIndex) => checkShotShake(weapons[weaponIndex]);

    // ---- for setting it up

    public void getImpactListInfo() => impactDecalList = shotSteps.listImpacts(mainDecalManagerName, ref impactDecalManager);
    public void updateComponent() { }
}
