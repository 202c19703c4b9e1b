/*
 * Changes single properties of the weapon while the game runs and puts them back.
 * recordStartValues copies the starting values into the original fields, and the setOriginal
 * methods feed those copies to the ordinary setters. The setters write straight to weaponSettings
 * or to fields that the firing, sound and projectile code reads, so a change takes effect the next
 * time they are read. Curing and sedating ammunition go through resetAmmoState, which touches
 * several properties together. The rest are plain answers for other systems and for tools.
 */
namespace Zelmar;

/// <summary>What attachments, kinds of ammunition and tools change, each with its way back; and what others ask.</summary>
public partial class playerWeaponSystem
{
    /// <summary>
    /// 1 is normal speed. It also sets the pitch of sounds routed through the current source.
    /// </summary>
    float weaponSpeed = 1;
    float originalWeaponSpeed;
    float originalFireRate;
    float originalProjectileDamage;
    int originalDamageTypeID;
    bool originalAutomaticMode;
    bool orignalUseBurst;
    bool originalSpreadState;
    bool originalIsExplosiveState;
    bool originalDamageTargetOverTimeState;
    bool originalRemoveDamageTargetOverTimeState;
    bool originalSedateCharactersState;
    bool originalPushCharacterState;
    bool originalProjectileWithAbilityState;
    bool originalSliceObjectsDetected;
    SceneObject originalWeaponProjectile;
    /// <summary>
    /// -1 means that setNumberKey has not yet replaced the key.
    /// </summary>
    int originalNumberKey = -1;

    bool usingSight;
    bool silencerActive;
    bool projectileSpecialActionActive;
    bool projectileSpecialActionValue;

    /// <summary>
    /// Has to run before the first change. Run later, it would record a changed value as the
    /// original; before it has run, the setOriginal methods restore zeros, false and no projectile.
    /// </summary>
    void recordStartValues()
    {
        originalWeaponSpeed = weaponSpeed;
        originalFireRate = weaponSettings.fireRate;
        originalProjectileDamage = weaponSettings.projectileDamage;
        originalDamageTypeID = weaponSettings.damageTypeID;
        originalAutomaticMode = weaponSettings.automatic;
        orignalUseBurst = weaponSettings.useBurst;
        originalSpreadState = weaponSettings.useProjectileSpread;
        originalIsExplosiveState = weaponSettings.isExplosive;
        originalDamageTargetOverTimeState = weaponSettings.damageTargetOverTime;
        originalRemoveDamageTargetOverTimeState = weaponSettings.removeDamageOverTimeState;
        originalSedateCharactersState = weaponSettings.sedateCharacters;
        originalPushCharacterState = weaponSettings.pushCharacter;
        originalProjectileWithAbilityState = weaponSettings.projectileWithAbility;
        originalSliceObjectsDetected = weaponSettings.sliceObjectsDetected;
        originalWeaponProjectile = weaponProjectile;
    }

    // ---- who and where it is

    public string getWeaponSystemName() => weaponSettings.Name;
    public void setWeaponSystemName(string newName) => weaponSettings.Name = newName;
    public int getWeaponNumberKey() => weaponSettings.numberKey;
    /// <summary>
    /// Gives -1 until setNumberKey has been called for the first time.
    /// </summary>
    public int getOriginalWeaponNumberKey() => originalNumberKey;

    public void setNumberKey(int newNumberKey)
    {
        // Only the key before the first change is kept: from key 1 to 4 and then to 7, the
        // original stays 1.
        if (originalNumberKey == -1) originalNumberKey = weaponSettings.numberKey;
        weaponSettings.numberKey = newNumberKey;
    }

    public IKWeaponSystem getIKWeaponSystem() => IKWeaponManager;
    public playerWeaponsManager getPlayerWeaponsManger() => weaponsManager;
    public Transform getMainCameraTransform() => mainCameraTransform;
    /// <summary>Where it hung before it went to its holster.</summary>
    public Transform getWeaponParent() => originalParent;
    /// <summary>The holster.</summary>
    public Transform getWeaponsParent() => weaponSettings.weaponParent;
    public bool weaponIsMoving() => IKWeaponManager.moving;
    public bool isWeaponOnRecoil() => IKWeaponManager.weaponOnRecoil;

    // ---- how it looks and sounds

    public Texture getWeaponIcon() => weaponSettings.weaponIcon;
    public Texture getWeaponInventorySlotIcon() => weaponSettings.weaponInventorySlotIcon;
    public bool useCustomReticleEnabled() => weaponSettings.useCustomReticle;
    public Texture getRegularCustomReticle() => weaponSettings.regularCustomReticle;
    public bool useAimCustomReticleEnabled() => weaponSettings.useAimCustomReticle;
    public Texture getAimCustomReticle() => weaponSettings.aimCustomReticle;

    public void setWeaponInventorySlotIcon(Texture newIcon)
    {
        // A missing icon is ignored, so the slot keeps the picture it has.
        if (newIcon) weaponSettings.weaponInventorySlotIcon = newIcon;
    }

    public void resetWeaponMeshTransform()
    {
        if (weaponSettings.weaponMesh) weaponSettings.weaponMesh.Transform.SetLocalPositionAndRotation(Vector3.Zero, Quaternion.Identity);
    }

    public void enableOrDisableWeaponMesh(bool state)
    {
        if (weaponSettings.weaponMesh) weaponSettings.weaponMesh.SetActive(state);
    }

    /// <summary>
    /// Reductions pile up: two calls with 0.5 leave 0.25. setNormalVelocity undoes them together,
    /// so one of two effects cannot be lifted alone.
    /// </summary>
    public void setReducedVelocity(float multiplierValue) => weaponSpeed *= multiplierValue;
    public void setNormalVelocity() => weaponSpeed = originalWeaponSpeed;
    /// <summary>
    /// Stored in two places because playWeaponSoundEffect reads both: shootSoundEffect goes onto
    /// the current source, and the audio element is what gets played. Changing one alone would let
    /// them differ.
    /// </summary>
    public void setWeaponShootSoundEffect(AudioClip newClip) =>
        weaponSettings.shootSoundEffect = weaponSettings.shootAudioElement.clip = newClip;
    public void setWeaponImpactSoundEffect(AudioClip newClip) =>
        weaponSettings.impactSoundEffect = weaponSettings.impactAudioElement.clip = newClip;
    /// <summary>
    /// Besides swapping the shot's sound, this stops checkWeaponShootNoise from making noise.
    /// </summary>
    public void setSilencerState(bool state) => silencerActive = state;
    public void setUsingSightState(bool state) => usingSight = state;
    public bool isUsingSight() => usingSight;

    // ---- how it fires

    public void setAutomaticFireMode(bool state) => weaponSettings.automatic = state;
    public void setOriginalAutomaticFireMode() => setAutomaticFireMode(originalAutomaticMode);
    public void setFireRate(float newFireRate) => weaponSettings.fireRate = newFireRate;
    public void setOriginalFireRate() => setFireRate(originalFireRate);
    public void setSpreadState(bool state) => weaponSettings.useProjectileSpread = state;
    public void setOriginalSpreadState() => setSpreadState(originalSpreadState);
    /// <summary>
    /// No starting value is recorded for this, so the caller has to remember what to set it back
    /// to.
    /// </summary>
    public void setWeaponUseRayCastShoot(bool state) => weaponSettings.useRayCastShoot = state;

    public void setBurstModeState(bool state)
    {
        weaponSettings.useBurst = state;
        // Burst needs automatic fire, so turning it on forces that. Turning it off returns to the
        // recorded mode and drops whatever setAutomaticFireMode chose in between: a weapon that
        // started as single shot is single shot again.
        weaponSettings.automatic = state || originalAutomaticMode;
    }

    /// <summary>
    /// Also resets automatic fire, through setBurstModeState.
    /// </summary>
    public void setOriginalBurstMode() => setBurstModeState(orignalUseBurst);

    // ---- what it fires

    public void setProjectileDamage(float newDamage) => weaponSettings.projectileDamage = newDamage;
    public void setOriginalProjectileDamage() => setProjectileDamage(originalProjectileDamage);
    /// <summary>
    /// Multiplies the recorded damage and not the present one, so calls do not pile up: with 20
    /// recorded, 1.5 gives 30 and a following 2 gives 40, not 60.
    /// </summary>
    public void setProjectileDamageMultiplier(float multiplier) => setProjectileDamage(originalProjectileDamage * multiplier);
    public void setKillOneShotState(bool state) => weaponSettings.killInOneShot = state;
    public void setExplosiveAmmoState(bool state) => weaponSettings.isExplosive = state;
    public void setOriginalExplosiveAmmoState() => setExplosiveAmmoState(originalIsExplosiveState);
    public void setDamageOverTimeAmmoState(bool state) => weaponSettings.damageTargetOverTime = state;
    public void setOriginalDamageOverTimeAmmoState() => setDamageOverTimeAmmoState(originalDamageTargetOverTimeState);
    public void setPushCharacterState(bool state) => weaponSettings.pushCharacter = state;
    public void setOriginalPushCharacterState() => setPushCharacterState(originalPushCharacterState);
    /// <summary>
    /// Read for each pellet as it is fired. With null, fireProjectile spawns nothing.
    /// </summary>
    public void setNewWeaponProjectile(SceneObject newProjectile) => weaponProjectile = newProjectile;
    public void setOriginalWeaponProjectile() => setNewWeaponProjectile(originalWeaponProjectile);
    public void setProjectileWithAbilityState(bool state) => weaponSettings.projectileWithAbility = state;
    public void setOriginalProjectileWithAbilityValue() => setProjectileWithAbilityState(originalProjectileWithAbilityState);
    public void setSliceObjectsDetectedState(bool state) => weaponSettings.sliceObjectsDetected = state;
    public void setOriginalSliceObjectsDetected() => setSliceObjectsDetectedState(originalSliceObjectsDetected);
    /// <summary>
    /// Decides whether the value below is passed to a new projectile at all; while this is false,
    /// that value has no effect.
    /// </summary>
    public void setProjectileSpecialActionActiveState(bool state) => projectileSpecialActionActive = state;
    public void setProjectileSpecialActionValue(bool state) => projectileSpecialActionValue = state;

    public void setRemoveDamageOverTimeAmmoState(bool state)
    {
        weaponSettings.removeDamageOverTimeState = state;
        // Runs in both directions, so switching the cure off also restores damage, damage type,
        // explosion and damage over time to their recorded values. Explosive or damage changes
        // made earlier are lost, so apply them after this call.
        resetAmmoState(state);
    }

    /// <summary>
    /// Passes the recorded flag on, so a weapon that cured from the start becomes harmless again
    /// and does not get its damage back.
    /// </summary>
    public void setOriginalRemoveDamageOverTimeAmmoState() => setRemoveDamageOverTimeAmmoState(originalRemoveDamageTargetOverTimeState);

    public void setSedateAmmoState(bool state)
    {
        weaponSettings.sedateCharacters = state;
        // Shares resetAmmoState with the curing ammunition, so of the two setters the later call
        // decides whether the weapon does harm.
        resetAmmoState(state);
    }

    public void setOriginalSedateAmmoState() => setSedateAmmoState(originalSedateCharactersState);

    /// <summary>Ammunition that cures or sedates does no harm.</summary>
    public void resetAmmoState(bool harmless)
    {
        // With recorded damage 25 and type 3, harmless ammunition gets 0 and -1, and passing false
        // brings back 25 and 3. It works from the recorded values, so repeated calls give the same
        // result.
        setProjectileDamage(harmless ? 0 : originalProjectileDamage);
        // a hit of some type counts even when it does no damage
        weaponSettings.damageTypeID = harmless ? -1 : originalDamageTypeID;
        // Harmless ammunition neither explodes nor burns on; otherwise both return to how the
        // weapon started, not to how they were just before.
        setExplosiveAmmoState(!harmless && originalIsExplosiveState);
        setDamageOverTimeAmmoState(!harmless && originalDamageTargetOverTimeState);
    }

    // ---- for tools that tune a template

    public void setWeaponInventorySlotIconInEditor(Texture newIcon) => setWeaponInventorySlotIcon(newIcon);
    public void setDurabilityUsedOnAttackValueFromEditor(float newValue) => setDurabilityUsedOnAttackValue(newValue);
    public void setFireRateFromEditor(float newValue) => setFireRate(newValue);
    public void setProjectileDamageFromEditor(float newValue) => setProjectileDamage(newValue);
    /// <summary>
    /// The cast cuts off the fraction, so 12.9 becomes 12. This is the count that manualReload
    /// compares with a full magazine.
    /// </summary>
    public void setMagazineSizeFromEditor(float newValue) => weaponSettings.clipSize = (int)newValue;
    public void setRemainAmmoAmountFromEditor(int newValue) => weaponSettings.remainAmmo = newValue;
    public void setInfiniteAmmoValueFromEditor(bool state) => setInfiniteAmmoValue(state);
}
