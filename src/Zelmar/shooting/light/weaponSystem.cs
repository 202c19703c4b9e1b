/*
 * Holds the settings and state of a mounted weapon and keeps it in step with its host.
 * getWeaponComponents ties it to a manager and finds the shooter; input relies on that. The carry
 * and aim flags are copies of the manager's, compared when input arrives, and setting them updates
 * the arc, the ability, the homing locks and the draw and aim events. OnFrame follows up shots,
 * homing and bursts only while the weapon is ready to fire.
 */
namespace Zelmar;

/// <summary>
/// A weapon that is mounted on a firearm, such as one below the barrel. It has buttons of its own, and borrows its host's pose
/// and perhaps its ammo.
/// </summary>
public partial class weaponSystem : lightWeaponSystem
{
    /// <summary>
    /// Has the same name as its base, so within this class a plain weaponInfo means this one and
    /// the shared type is written Zelmar.weaponInfo.
    /// </summary>
    public class weaponInfo : Zelmar.weaponInfo
    {
        /// <summary>Seconds.</summary>
        public float reloadTime;
        /// <summary>Degrees about each axis, when carried in first person.</summary>
        public float spreadAmount;
        public bool sameSpreadInThirdPerson;
        public float thirdPersonSpreadAmount;
        /// <summary>Without it and the next, there is no spread while aiming in first person.</summary>
        public bool useSpreadAming;
        public bool useLowerSpreadAiming;
        public float lowerSpreadAmount;
        /// <summary>On the attachment panel.</summary>
        public Texture weaponIconHUD;
    }

    public weaponInfo weaponSettings = new();
    public bool useAmmoFromMainPlayerWeaponSystem;

    // ---- marking targets is left to the host; these are kept for whoever describes the weapon

    public bool canMarkTargets;
    public List<string> tagListToMarkTargets = new();
    public LayerMask markTargetsLayer;
    public string markTargetName;
    public float maxDistanceToMarkTargets;
    public bool canMarkTargetsOnFirstPerson, canMarkTargetsOnThirdPerson, aimOnFirstPersonToMarkTarget;
    public bool useMarkTargetSound;
    public AudioClip markTargetSound;
    public AudioElement markTargetAudioElement = new();

    // ---- its neighbours

    public playerWeaponsManager weaponsManager;
    public playerWeaponSystem mainPlayerWeaponSystem;
    /// <summary>The host's, if left empty.</summary>
    public IKWeaponSystem IKWeaponManager;
    public launchTrayectory parable;

    // ---- state; carrying and aiming are as they were at its last input

    public bool usingWeapon;
    public bool carryingWeaponInThirdPerson, carryingWeaponInFirstPerson;
    public bool aimingInThirdPerson, aimingInFirstPerson;

    public override Zelmar.weaponInfo settings => weaponSettings;
    protected override playerWeaponsManager manager => weaponsManager;

    playerWeaponSystem host => mainPlayerWeaponSystem;
    /// <summary>
    /// Its own comes first, then the host's; with neither it is empty.
    /// </summary>
    IKWeaponSystem pose => IKWeaponManager || !host ? IKWeaponManager : host.IKWeaponManager;
    /// <summary>
    /// In third person it must be aimed; in first person it is enough to carry it.
    /// </summary>
    bool readyToFire => aimingInThirdPerson || carryingWeaponInFirstPerson;

    public override void InitializeAudioElements()
    {
        base.InitializeAudioElements();
        markTargetAudioElement.takeOver(markTargetSound, null);
    }

    public void getWeaponComponents(playerWeaponsManager newManager)
    {
        weaponsManager = newManager;
        // Emptied because findShooter fills only what is empty. Otherwise a weapon that changes
        // hands would keep the camera and collider of its former shooter. The new manager must
        // exist, as findShooter reads it at once.
        playerControllerGameObject = null;
        playerCameraGameObject = null;
        playerCollider = null;
        mainCameraTransform = null;
        mainCamera = null;
        findShooter();
        weaponsEffectsSource = GetComponent<AudioSource>();
        weaponAnimation = GetComponent<ClipPlayer>();
        parable = GetComponentInChildren<launchTrayectory>(includeInactive: true);
    }

    protected override void OnFrame()
    {
        // While it isn't ready, an owed shell and an automatic reload wait. The base call stays
        // outside, so that the muzzle light still goes out and shells still age.
        if (readyToFire)
        {
            followUpShot();
            lockHomingTarget();
            continueBurst();
        }
        base.OnFrame();
    }

    // ---- following the host

    public void checkCarryAndAimStates()
    {
        // Compared first, so that draw and aim events are raised on a change and not with every
        // input. Carrying goes before aiming, because setWeaponAimState reads the carry flags to
        // choose the arc.
        if (carryingWeaponInThirdPerson != manager.carryingWeaponInThirdPerson ||
            carryingWeaponInFirstPerson != manager.carryingWeaponInFirstPerson)
            setWeaponCarryState(manager.carryingWeaponInThirdPerson, manager.carryingWeaponInFirstPerson);
        if (aimingInThirdPerson != manager.aimingInThirdPerson || aimingInFirstPerson != manager.aimingInFirstPerson)
            setWeaponAimState(manager.aimingInThirdPerson, manager.aimingInFirstPerson);
    }

    public void setWeaponCarryState(bool thirdPersonCarry, bool firstPersonCarry)
    {
        (carryingWeaponInThirdPerson, carryingWeaponInFirstPerson) = (thirdPersonCarry, firstPersonCarry);
        // Carrying alone shows the arc in first person only; in third person it waits for
        // setWeaponAimState.
        checkParableTrayectory(usingThirdPerson: false, usingFirstPerson: firstPersonCarry);
        // Changing the way it is carried counts as letting go of the ability's key.
        checkWeaponAbility(keyDown: false);
        weaponSettings.raiseDrawEvents(inFirstPerson, thirdPersonCarry, firstPersonCarry);
    }

    public void setWeaponAimState(bool thirdPersonAim, bool firstPersonAim)
    {
        (aimingInThirdPerson, aimingInFirstPerson) = (thirdPersonAim, firstPersonAim);
        var aiming = thirdPersonAim || firstPersonAim;
        // Raising an empty weapon starts the reload, without a trigger pull.
        if (aiming && !remainAmmoInClip() && weaponSettings.autoReloadWhenClipEmpty) manualReload();

        // The two views are opposites: in first person aiming hides the arc, in third person
        // aiming shows it.
        if (carryingWeaponInFirstPerson) checkParableTrayectory(usingThirdPerson: false, usingFirstPerson: !firstPersonAim);
        if (carryingWeaponInThirdPerson)
        {
            checkParableTrayectory(thirdPersonAim, usingFirstPerson: false);
            checkWeaponAbility(keyDown: false);
        }
        // Lowering the weapon gives up the targets locked so far.
        if (!aiming && homing.hasTargets) homing.end(manager.playerScreenObjectivesManager);
        weaponSettings.raiseAimEvents(inFirstPerson, thirdPersonAim, firstPersonAim);
    }

    public void checkParableTrayectory(bool usingThirdPerson, bool usingFirstPerson) =>
        weaponSettings.showArc(parable, usingThirdPerson, usingFirstPerson);

    // ---- the attachment panel

    public void setUsingWeaponState(bool state)
    {
        usingWeapon = state;
        // The state is noted even without a manager, but the panel is left alone.
        if (!manager) return;
        // Given before the icon is checked, so a weapon that shows no icon gets the text as well.
        if (state) weaponSettings.clipSizeText = manager.attachmentAmmoText;
        if (!weaponSettings.showWeaponIconInHUD) return;
        manager.setAttachmentPanelState(state);
        manager.setAttachmentIcon(weaponSettings.weaponIconHUD);
        showMagazine();
    }

    void showMagazine()
    {
        // getClipSize goes through ammo, so a weapon that shares shows its host's figure.
        if (manager) manager.setAttachmentPanelAmmoText(getClipSize().ToString());
    }
}
