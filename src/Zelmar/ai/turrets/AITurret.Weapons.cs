/*
 * Runs the turret's weapons: choosing, unfolding and folding, firing, and clearing away ejected
 * shells. currentWeapon is the wish and typeWeaponChoosed the weapon in effect; activateWeapon
 * copies the first to the second, unfolds the chosen part and folds the other. shootWeapon, called
 * frame by frame, collects time in timer until a shot is due, then launches a projectile and
 * ejects a shell. The laser takes no part in that, since its beam does its work simply by being
 * shown. OnStart runs prepareWeapons, and OnFrame lets the shells age through removeOldShells.
 */
namespace Zelmar;

/// <summary>Its three weapons, of which one is out at a time.</summary>
public partial class AITurret
{
    /// <summary>
    /// The order matters: setWeapon(int) casts from the numbers 0 to 2, and stepping walks through
    /// them in this sequence.
    /// </summary>
    public enum weaponType { cannon, laser, machineGun }

    public weaponType currentWeapon;
    /// <summary>The cannon or the laser.</summary>
    public bool randomWeaponAtStart;
    /// <summary>
    /// Handed to each projectile at launch; the beam has a layer mask of its own.
    /// </summary>
    public LayerMask layerToDamage;
    public bool projectilesPoolEnabled = true;
    public int maxAmountOfPoolElementsOnWeapon = 30;
    public AudioClip locatedEnemy;

    // ---- cannon

    public SceneObject hommingMissile;
    public float missileFireRate = 0.7f;
    public string cannonAnimationName = "activateCannon";
    public AudioClip cannonSound;
    public SceneObject cannon;
    public SceneObject aimCannon;
    public ClipPlayer cannonAnim;
    public Transform cannonShootPosition;
    public Transform cannonShellPosition;

    // ---- laser

    public AudioClip laserSound;
    public SceneObject laserBeam;
    public Transform laserShootPosition;

    // ---- machine gun

    public SceneObject regularProjectile;
    public float machineGunFireRate = 0.1f;
    public string machineGunAnimationName = "activateMachineGun";
    public AudioClip machineGunSound;
    public SceneObject machineGun;
    public SceneObject aimMachineGun;
    public Transform rotor;
    public ClipPlayer machineGunAnim;
    public Transform machineGunShootPosition;
    public Transform machineGunShellPosition;

    // ---- shells

    public SceneObject bulletShell;
    public float shellEjectionForce = 100;
    public List<AudioClip> shellDropSoundList = new();
    public bool removeDroppedShellsAfterTime = true;
    public int maxAmountOfShellsBeforeRemoveThem = 30;

    /// <summary>The weapon in effect.</summary>
    public weaponType typeWeaponChoosed;
    public bool weaponsActive;
    public bool cannonDeployed;
    public bool machineGunDeployed;

    const int weaponCount = 3;
    const float rotorSpeed = 800;
    /// <summary>
    /// Seconds since the last shot, not since each shell fell.
    /// </summary>
    const float shellLife = 3;

    readonly List<SceneObject> shells = new();
    readonly AudioElement currentWeaponAudioElement = new();
    readonly AudioElement locatedEnemyAudioElement = new();
    float timer;
    float destroyShellsTimer;

    bool usesCannon => typeWeaponChoosed == weaponType.cannon;
    /// <summary>
    /// IsPlaying is asked without a clip name, so folding counts too: after a change of weapon no
    /// firing time is collected until both parts are still.
    /// </summary>
    bool isDeploying => cannonAnim && cannonAnim.IsPlaying() || machineGunAnim && machineGunAnim.IsPlaying();

    void prepareWeapons()
    {
        locatedEnemyAudioElement.takeOver(locatedEnemy, audioSource);
        if (randomWeaponAtStart) setRandomWeapon();
        setWeapon();
        // A weapon brought out before the start must not be hidden again, so the beam and the aims
        // are then left as they are.
        if (weaponsActive) return;
        show(laserBeam, false);
        hideAims();
    }

    void hideAims()
    {
        show(aimCannon, false);
        show(aimMachineGun, false);
    }

    // ---- choosing

    public void setWeapon() => typeWeaponChoosed = currentWeapon;

    /// <summary>
    /// A number outside 0 to 2 changes nothing. The weapon in effect changes at once but nothing is
    /// unfolded, so stepWeapon follows up with activateWeapon. Writing to currentWeapon alone is
    /// different: guard sees the mismatch and does the change itself.
    /// </summary>
    public void setWeapon(int weaponNumber)
    {
        if (weaponNumber is < 0 or >= weaponCount) return;
        currentWeapon = (weaponType)weaponNumber;
        setWeapon();
    }

    public void setRandomWeapon() => setWeapon(Chance.Range(0, 2));
    public void chooseNextWeapon() => stepWeapon(1);
    /// <summary>
    /// Two steps forward equal one step back and keep the remainder from going negative: from the
    /// cannon, (0 + 2) % 3 gives 2, the machine gun.
    /// </summary>
    public void choosePreviousWeapon() => stepWeapon(weaponCount - 1);

    void stepWeapon(int steps)
    {
        setWeapon(((int)typeWeaponChoosed + steps) % weaponCount);
        activateWeapon();
    }

    // ---- out and in

    public void enableOrDisableWeapons(bool state)
    {
        weaponsActive = state;
        if (state) activateWeapon();
        else deactivateWeapon();
    }

    public void activateWeapon()
    {
        AudioPlayer.PlayOneShot(locatedEnemyAudioElement, SceneObject, Chance.Range(0.8f, 1.2f));
        setWeapon();
        stopHum();
        var (isLaser, isMachineGun) = (typeWeaponChoosed == weaponType.laser, typeWeaponChoosed == weaponType.machineGun);
        if (!isLaser) show(usesCannon ? aimCannon : aimMachineGun, true);
        deploy(cannonAnim, cannonAnimationName, ref cannonDeployed, usesCannon);
        deploy(machineGunAnim, machineGunAnimationName, ref machineGunDeployed, isMachineGun);
        show(laserBeam, isLaser);

        // shootWeapon plays this same element for each shot, so the clip has to change along with
        // the weapon.
        currentWeaponAudioElement.clip = isLaser ? laserSound : isMachineGun ? machineGunSound : cannonSound;
        currentWeaponAudioElement.audioSource = audioSource;
        if (!isLaser || !audioSource) return;
        audioSource.Loop = true;
        AudioPlayer.Play(currentWeaponAudioElement, SceneObject);
    }

    /// <summary>
    /// The aims stay visible here so that the folding can be seen; guard hides them once no clip is
    /// playing.
    /// </summary>
    public void deactivateWeapon()
    {
        stopHum();
        deploy(cannonAnim, cannonAnimationName, ref cannonDeployed, false);
        deploy(machineGunAnim, machineGunAnimationName, ref machineGunDeployed, false);
        show(laserBeam, false);
    }

    /// <summary>
    /// Clears the loop without stopping the source, so a laser sound under way runs out instead of
    /// being cut off.
    /// </summary>
    void stopHum()
    {
        if (audioSource) audioSource.Loop = false;
    }

    static void deploy(ClipPlayer player, string clip, ref bool deployed, bool state)
    {
        // Makes repeated calls harmless: a part already in the wanted state doesn't play its clip
        // again.
        if (deployed == state) return;
        deployed = state;
        playDeployClip(player, clip, state);
    }

    /// <summary>Backwards to fold. One that is still playing turns round where it is.</summary>
    internal static void playDeployClip(ClipPlayer player, string clip, bool unfolds)
    {
        if (!player || player[clip] is not { } playing) return;
        playing.Speed = unfolds ? 1 : -1;
        if (player.IsPlaying(clip)) return;
        // A clip played backwards has to begin at its end, or it would be over at once. This is
        // skipped for a clip still running, where the new sign of Speed is enough.
        playing.Time = unfolds ? 0 : playing.Length;
        player.Play(clip);
    }

    // ---- firing

    public void shootWeapon(SceneObject enemy, Transform placeToShoot, bool checkTargetOnRaycast)
    {
        if (typeWeaponChoosed == weaponType.laser) return;
        // Time counts only while the parts are still and, if asked for, while the aim meets the
        // enemy. Losing the aim halts the timer but keeps what it has collected. A speedMultiplier
        // of 0.5 doubles the wait between shots.
        if (!isDeploying && (!checkTargetOnRaycast || AISight.belongsTo(aimedAt(), enemy))) timer += Time.Delta * speedMultiplier;

        var aim = usesCannon ? aimCannon : aimMachineGun;
        if (aim && placeToShoot)
            AISight.turn(aim.Transform, placeToShoot.Position - aim.Transform.Position, Transform.Up, currentRotationSpeed);
        if (!usesCannon && rotor) rotor.Rotate(Vector3.Forward, rotorSpeed * Time.Delta * speedMultiplier);

        if (timer < (usesCannon ? missileFireRate : machineGunFireRate)) return;
        // The excess is dropped, so one call fires at most once. At a rate of 0.1 and frames of
        // 0.04 s the timer reads 0.04, 0.08, 0.12, and the shot falls in the third frame. The
        // shells' clock restarts too, so none expires by age during steady fire.
        timer = destroyShellsTimer = 0;
        var recoil = usesCannon && aim ? aim.GetComponent<ClipPlayer>() : null;
        if (recoil) recoil.Play("cannonRecoil");
        AudioPlayer.PlayOneShot(currentWeaponAudioElement, SceneObject, 1);
        launch(usesCannon ? hommingMissile : regularProjectile, usesCannon ? cannonShootPosition : machineGunShootPosition, enemy);
        ejectShell(usesCannon ? cannonShellPosition : machineGunShellPosition);
    }

    Collider aimedAt()
    {
        AISight.cast(Transform, rayCastPosition.Position, rayCastPosition.Forward, float.PositiveInfinity, layer, out var seen);
        return seen;
    }

    SceneObject borrow(SceneObject template, Transform place) =>
        ZLM_PoolingSystem.SpawnOrCreate(template, place.Position, place.Rotation, projectilesPoolEnabled, maxAmountOfPoolElementsOnWeapon);

    void launch(SceneObject template, Transform muzzle, SceneObject enemy)
    {
        if (!template || !muzzle) return;
        var shot = borrow(template, muzzle);
        if (controlOverriden && currentCameraTransformDirection) aimAlongCamera(shot.Transform);

        var projectile = shot.GetComponent<projectileSystem>();
        // A pooled projectile may have flown before, so it is reset before it gets its new owner,
        // layer and enemy; initializeProjectile comes last, when these are in place.
        projectile.checkToResetProjectile();
        projectile.setProjectileOnwer(turretAttacker);
        projectile.setTargetToDamageLayer(layerToDamage);
        if (enemy) projectile.setEnemy(enemy);
        projectile.initializeProjectile();
    }

    void ejectShell(Transform port)
    {
        if (!bulletShell || !port) return;
        var shell = borrow(bulletShell, port);
        var sound = shellDropSoundList.Count == 0 ? null : shellDropSoundList[Chance.Range(0, shellDropSoundList.Count - 1)];
        var force = port.Forward * shellEjectionForce * ZLM_Utils.getCurrentScaleTime();
        shell.GetComponent<weaponShellSystem>().setShellValues(force, null, sound ? new AudioElement { clip = sound } : null);

        // With removal off the shell isn't remembered, and nothing here will take it away.
        if (!removeDroppedShellsAfterTime) return;
        shells.Add(shell);
        // With a limit of 30, the 31st shell pushes out the first.
        if (shells.Count > maxAmountOfShellsBeforeRemoveThem) removeOldestShell();
    }

    void removeOldShells()
    {
        if (shells.Count == 0) return;
        // The timer isn't set back inside the loop, so once it passes shellLife all remaining
        // shells go in the same frame.
        destroyShellsTimer += Time.Delta;
        while (destroyShellsTimer > shellLife && shells.Count > 0) removeOldestShell();
    }

    void removeOldestShell()
    {
        // Follows the flag by which borrow obtained the shell. An entry whose object is already
        // gone skips the pool but still leaves the list, which must not be empty on entry.
        if (projectilesPoolEnabled && shells[0]) ZLM_PoolingSystem.Despawn(shells[0]);
        else SceneObject.Destroy(shells[0]);
        shells.RemoveAt(0);
    }
}
