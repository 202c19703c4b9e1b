/*
 * Turns requests from the weapon code into states of the weapon's animator; request refuses them
 * while weaponAnimatorEnabled is off. Standing, walking and running share currentGait, so one of
 * them counts at a time. A shot, a reload and a blow share animatorCoroutine: startPlaying ends
 * the one before, notes the aim and hands the setter of the matching flag to KeepOn. Drawing
 * switches the animator on through setWeaponInFirstPersonStateActiveState, and the same method,
 * called with false, puts the mesh parts back and clears the states.
 */
namespace Zelmar;

/// <summary>Plays the states of a weapon's own animator in first person, instead of the poses or on top of them.</summary>
public partial class weaponAnimatorSystem : Component
{
    public bool weaponAnimatorEnabled = true;
    public IKWeaponSystem mainIKWeaponSystem;
    public Animator weaponAnimator;
    public bool showDebugPrint;

    public string idleAnimatorName = "Idle";
    public string walkAnimatorName = "Walk";
    public string runAnimatorName = "Run";
    public string drawAnimatorname = "Draw";
    public string holsterAnimatorName = "Holster";
    public string aimInAnimatorName = "Aim In";
    public string aimOutAnimatorName = "Aim Out";
    public string shootAnimatorName = "Shoot";
    public string shootAimAnimatorName = "Aim Shoot";
    public string shootLastProjectileAnimatorName = "Shoot Last Projectile";
    /// <summary>The idle after the last shot.</summary>
    public string noAmmoAnimatorName = "No Ammo";

    /// <summary>
    /// With one of these off, its gait or aim is still recorded, but no state is played for it.
    /// </summary>
    public bool useIdleAnimation = true;
    public bool useWalkAnimation = true;
    public bool useRunAnimation = true;
    public bool useAimInAnimation = true;
    public bool useAimOutAnimation = true;
    public bool useAnimationForRecoilWithoutAim;
    public bool useAnimationForRecoilWithAim;
    /// <summary>
    /// Needed for the last-shot and no-ammo states; while it is off, every shot counts as an
    /// ordinary one.
    /// </summary>
    public bool checkIfNoAmmoRemain;
    /// <summary>The weapon also moves into its poses.</summary>
    public bool useAimExtraMovement = true;
    public bool useWalkRunExtraMovement;

    public float shootDuration = 0.1f;
    public float drawDuration = 0.8f;
    public float holsterDuration = 0.8f;

    public Transform mainWeaponMeshParent;
    public Vector3 weaponMeshOffsetAnimatorFirstPerson;
    /// <summary>What the animator moves, and what is put back when it is switched off.</summary>
    public List<weaponMeshPartInfo> weaponMeshPartInfoList = new();

    public bool weaponInFirstPersonStateActive;

    enum gait { none, idle, walk, run }

    /// <summary>The gait that is playing. It is asked for in every physics step, so a request for the same one does nothing.</summary>
    gait currentGait;
    /// <summary>
    /// aimActive is the aim now; aimingPreviously is the aim to return to after a shot or a reload.
    /// </summary>
    bool aimActive, aimingPreviously;
    bool shootActive, noAmmoActive;
    Routine animatorCoroutine;

    const float crossFadeSeconds = 0.1f;

    public class weaponMeshPartInfo
    {
        public Transform weaponMeshTransform;
        public Vector3 originalWeaponMeshPosition;
        public Quaternion originalWeaponMeshRotation = Quaternion.Identity;
    }

    protected override void OnStart()
    {
        // The rest pose has to be read before the animator moves the parts, as it is what they
        // return to. Entries without a transform are skipped here and on the way back.
        foreach (var part in weaponMeshPartInfoList.Where(part => part.weaponMeshTransform))
        {
            part.originalWeaponMeshPosition = part.weaponMeshTransform.LocalPosition;
            part.originalWeaponMeshRotation = part.weaponMeshTransform.LocalRotation;
        }
    }

    public float getDrawDuration() => drawDuration;
    public float getHolsterDuration() => holsterDuration;

    public void enableOrDisableWeaponAnimator(bool state)
    {
        if (!mainIKWeaponSystem) return;
        weaponAnimatorEnabled = mainIKWeaponSystem.useWeaponAnimatorFirstPerson = state;
        if (!mainIKWeaponSystem.mainWeaponAnimatorSystem) mainIKWeaponSystem.mainWeaponAnimatorSystem = this;
        if (!weaponAnimator) weaponAnimator = GetComponentInChildren<Animator>();
    }

    /// <summary>
    /// Switch the animator off here before weaponAnimatorEnabled is cleared: after that this
    /// returns at once, and the parts are not put back.
    /// </summary>
    public void setWeaponInFirstPersonStateActiveState(bool state)
    {
        if (!weaponAnimatorEnabled) return;
        weaponInFirstPersonStateActive = weaponAnimator.Enabled = state;
        if (state)
        {
            weaponAnimator.Rebind();
            // Moves the animator on by 0.1 seconds at once instead of waiting for a later frame.
            weaponAnimator.Advance(crossFadeSeconds);
        }
        else
        {
            foreach (var part in weaponMeshPartInfoList.Where(part => part.weaponMeshTransform))
                part.weaponMeshTransform.SetLocalPositionAndRotation(part.originalWeaponMeshPosition, part.originalWeaponMeshRotation);
            // The coroutine has to stop as well, or its last steps would go on to play a state on
            // the disabled animator.
            stopAnimatorCoroutine();
            resetActiveStates();
        }
        if (mainWeaponMeshParent) mainWeaponMeshParent.LocalPosition = state ? weaponMeshOffsetAnimatorFirstPerson : Vector3.Zero;
    }

    /// <summary>
    /// Clears the flags only; a running coroutine is not stopped by this.
    /// </summary>
    public void resetActiveStates()
    {
        currentGait = gait.none;
        aimActive = aimingPreviously = noAmmoActive = false;
        shootActive = reloadActive = meleeAttackCurrentlyActive = false;
    }

    /// <summary>Ends the shot, reload or blow that is playing.</summary>
    public void stopAnimatorCoroutine() => StopRoutine(animatorCoroutine);

    /// <summary>Whether the request is taken at all.</summary>
    bool request(string stateName, bool state)
    {
        if (weaponAnimatorEnabled && showDebugPrint) Log.Write($"Set {stateName} State {state}");
        return weaponAnimatorEnabled;
    }

    void play(string stateName) => weaponAnimator.CrossFade(stateName, crossFadeSeconds);

    // ---- standing, walking, running

    public void setIdleState(bool state) => setGait(gait.idle, "Idle", state);
    public void setWalkState(bool state) => setGait(gait.walk, "Walk", state);
    public void setRunState(bool state) => setGait(gait.run, "Run", state);

    void setGait(gait asked, string stateName, bool state)
    {
        // The last test drops requests that change nothing. While running, "walk off" compares
        // false with false and returns, so it cannot end the run; "walk on" compares true with
        // false and goes through.
        if (reloadActive || shootActive || meleeAttackCurrentlyActive || state == (currentGait == asked)) return;
        if (!request(stateName, state)) return;
        // A coroutine can still be waiting though its flag is down, since setShootState(false) and
        // setReloadState(false) leave it alone. Without this stop, its ending could play idle over
        // the new gait.
        if (state) stopAnimatorCoroutine();
        playGait(state ? asked : gait.none);
    }

    void playGait(gait next)
    {
        currentGait = next;
        if (next == gait.walk && useWalkAnimation) play(walkAnimatorName);
        if (next == gait.run && useRunAnimation) play(runAnimatorName);
        // The other gaits leave noAmmoActive set, so the no-ammo idle waits for the next idle,
        // plays once, and the idle after it is the usual one.
        if (next != gait.idle) return;
        if (noAmmoActive) play(noAmmoAnimatorName);
        else if (useIdleAnimation) play(idleAnimatorName);
        noAmmoActive = false;
    }

    // ---- drawing, aiming, shooting

    public void setDrawState(bool state)
    {
        if (!request("Draw", state) || !state) return;
        // The animator must be enabled and rebound before the draw state is played.
        setWeaponInFirstPersonStateActiveState(true);
        play(drawAnimatorname);
    }

    public void setHolsterState(bool state)
    {
        if (!request("Holster", state) || !state) return;
        stopAnimatorCoroutine();
        play(holsterAnimatorName);
    }

    public void setAimState(bool state)
    {
        if (request("Aim", state)) playAim(state);
    }

    void playAim(bool state)
    {
        // remembered even while a shot or a reload plays, which goes on to this when it ends
        aimActive = aimingPreviously = state;
        // Aiming is no gait, so the next walk, run or idle request counts as a change and is
        // played.
        currentGait = gait.none;
        if (state ? useAimInAnimation : useAimOutAnimation) play(state ? aimInAnimatorName : aimOutAnimatorName);
    }

    public void setShootState(bool state)
    {
        // False lowers shootActive without going through setShooting, so the weapon system is not
        // told of an end here.
        if (!request("Shoot", state)) return;
        if (state) startPlaying(shootCoroutine(), setShooting);
        else shootActive = false;
    }

    void setShooting(bool state)
    {
        shootActive = state;
        if (!state) mainIKWeaponSystem.shootAnimatorStateComplete();
    }

    void startPlaying(IEnumerator steps, Action<bool> set)
    {
        stopAnimatorCoroutine();
        // Noted before the steps run, because a reload and a blow clear aimActive first thing. An
        // iterator runs none of its body until it is stepped, so this order holds.
        aimingPreviously = aimActive;
        currentGait = gait.none;
        animatorCoroutine = KeepOn(steps, set);
    }

    IEnumerator shootCoroutine()
    {
        // Last shot means no reserve and at most one projectile in the magazine: 1 if the shot is
        // not yet taken off, 0 if it is.
        var isLastShot = checkIfNoAmmoRemain && mainIKWeaponSystem.isRemainAmmoEmpty()
            && mainIKWeaponSystem.getProjectilesInMagazine() <= 1;
        play(isLastShot ? shootLastProjectileAnimatorName : aimActive ? shootAimAnimatorName : shootAnimatorName);
        // The last shot waits half as long, 0.05 instead of 0.1 seconds by default, before the
        // no-ammo idle may follow.
        yield return Wait.Seconds(isLastShot ? shootDuration / 2 : shootDuration);
        noAmmoActive = isLastShot;
        // Read only now, so an aim begun or ended during the shot counts. While aiming, no idle is
        // played over the aim.
        if (!aimingPreviously) playGait(gait.idle);
    }
}
