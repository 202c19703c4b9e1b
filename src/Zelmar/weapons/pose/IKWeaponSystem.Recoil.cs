/*
 * Blends the weapon to a kicked pose and back after a shot, and jolts the camera. startRecoil
 * clears the surface and running states, picks the pose and begins the kick; OnFrame advances it,
 * turns it into the way back through endRecoil, and finally clears the state. The legs share
 * weaponPositionTarget and weaponRotationTarget with the routine movements, so stopWeaponMovement
 * must end whatever runs before a leg begins. Any movement started later cancels the recoil in the
 * same way.
 */
namespace Zelmar;

// The kick of a shot and the way back. Unlike the other movements it is no routine, because sustained fire must make no garbage.
public partial class IKWeaponSystem
{
    public bool useShotShakeInFirstPerson;
    public bool useShotShakeInThirdPerson;
    /// <summary>The third-person shake serves in both views.</summary>
    public bool sameValueBothViews;
    public weaponShotShakeInfo thirdPersonshotShakeInfo = new();
    public weaponShotShakeInfo firstPersonshotShakeInfo = new();

    /// <summary>Each shot jolts the camera by a random amount between (least, most).</summary>
    public bool useShotCameraNoise;
    public Vector2 verticalShotCameraNoiseAmount;
    public Vector2 horizontalShotCameraNoiseAmount;

    /// <summary>
    /// True from the start of the kick to the end of the way back, or until stopWeaponMovement cuts
    /// it short.
    /// </summary>
    public bool weaponOnRecoil;

    enum recoilPhase { none, kick, back }

    recoilPhase recoilLeg;
    /// <summary>
    /// The view in which the kick began, so that the way back uses the same poses even if the
    /// camera has changed meanwhile.
    /// </summary>
    IKWeaponInfo recoilView;
    Vector3 recoilStartPosition;
    Quaternion recoilStartRotation;
    float recoilProgress;
    float currentRecoilSpeed;
    /// <summary>
    /// The frame of the last step. A leg takes its first step as it begins, and OnFrame may still
    /// come in that same frame; without this it would step twice.
    /// </summary>
    int recoilFrame;

    public bool isWeaponOnRecoil() => weaponOnRecoil;
    public void checkWeaponCameraShake() => weaponSystemManager.checkWeaponCameraShake();
    public void setUseShotShakeState(bool state) => useShotShakeInFirstPerson = useShotShakeInThirdPerson = state;
    public void setWeaponHasRecoilState(bool state) =>
        thirdPersonWeaponInfo.weaponHasRecoil = firstPersonWeaponInfo.weaponHasRecoil = state;
    public void startRecoilFromExternalFunction() => startRecoil(!isFirstPersonActive());

    /// <summary>
    /// A shot during a running recoil is accepted, since recoil doesn't set moving: the new kick
    /// starts from wherever the weapon is.
    /// </summary>
    public void startRecoil(bool isThirdPersonView)
    {
        var view = infoOf(!isThirdPersonView);
        if (weaponsManager.pauseRecoilOnWeaponActive || !view.weaponHasRecoil) return;
        // a kick must not end a draw halfway, nor pull the weapon out of a hand that an action moves
        if (moving || isThirdPersonView && actionActive) return;
        forgetSurface();
        leaveRunPose();
        if (playerRunning) weaponsManager.resetPlayerRunningState();
        disableOtherWeaponsStates();
        if (!isThirdPersonView && animatorPlaysRecoil()) checkShootAnimatorState(true);
        // An active shot animation has the pose to itself, but the surface and running states are
        // cleared by then all the same.
        if (shootAnimatorActive) return;

        // Has to precede beginRecoilLeg, because it also resets the leg and weaponOnRecoil.
        stopWeaponMovement();
        // Sets the target afresh for each kick, so the random offsets added next don't pile up
        // over a burst.
        setTarget(recoilPoses(view).kicked);
        if (view.useExtraRandomRecoil) addRandomRecoil(view);
        beginRecoilLeg(recoilPhase.kick, view, view.recoilSpeed);
    }

    public void endRecoil(bool isThirdPersonView)
    {
        var view = infoOf(!isThirdPersonView);
        stopWeaponMovement();
        setTarget(recoilPoses(view).rest);
        beginRecoilLeg(recoilPhase.back, view, view.endRecoilSpeed);
    }

    bool animatorPlaysRecoil() => useWeaponAnimatorFirstPerson
        && (aiming ? mainWeaponAnimatorSystem.useAnimationForRecoilWithAim : mainWeaponAnimatorSystem.useAnimationForRecoilWithoutAim);

    (Transform kicked, Transform rest) recoilPoses(IKWeaponInfo view)
    {
        var poses = posesOf(view);
        // Third person always kicks from and returns to the aiming poses.
        if (view == thirdPersonWeaponInfo) return (poses.aimRecoilPosition, poses.aimPosition);
        if (aiming) return aimsThroughSight ? (view.sightRecoilPosition, view.sightPosition) : (view.aimRecoilPosition, view.aimPosition);
        // Without a crouching pose the walking pair serves. If just the kicked crouching pose is
        // missing, setTarget keeps the weapon where it is.
        if (crouchingActive && poses.crouchPosition) return (poses.crouchRecoilPosition, poses.crouchPosition);
        return (poses.walkRecoilPosition, poses.walkPosition);
    }

    /// <summary>To either side, but only ever up and back.</summary>
    void addRandomRecoil(IKWeaponInfo view)
    {
        var steadied = aiming && view == firstPersonWeaponInfo;
        if (view.useExtraRandomRecoilPosition)
        {
            var most = view.extraRandomRecoilPosition;
            // With a most of (0.1, 0.05, 0.2) the offset lies between -0.1 and 0.1 sideways, 0 and
            // 0.05 up, and -0.2 and 0 along Z. Aiming in first person at a factor of 0.5 halves
            // that.
            Vector3 offset = new(Chance.Range(-most.X, most.X), Chance.Range(0, most.Y), Chance.Range(-most.Z, 0));
            weaponPositionTarget += offset * (steadied ? currentSwayInfo.swayPositionPercentageAiming : 1);
        }
        if (view.useExtraRandomRecoilRotation)
        {
            var most = view.extraRandomRecoilRotation;
            Vector3 turn = new(Chance.Range(-most.X, 0), Chance.Range(-most.Y, most.Y), Chance.Range(-most.Z, most.Z));
            turn *= steadied ? currentSwayInfo.swayRotationPercentageAiming : 1;
            weaponRotationTarget = Quaternion.Euler(weaponRotationTarget.ToEuler() + turn);
        }
    }

    void beginRecoilLeg(recoilPhase leg, IKWeaponInfo view, float speed)
    {
        weaponOnRecoil = true;
        recoilLeg = leg;
        recoilView = view;
        currentRecoilSpeed = speed;
        (recoilStartPosition, recoilStartRotation) = (weaponTransform.LocalPosition, weaponTransform.LocalRotation);
        recoilProgress = 0;
        advanceRecoil();
    }

    void advanceRecoil()
    {
        recoilFrame = Time.FrameCount;
        // The factor 2 makes a leg last 1 / (2 * speed) seconds. At speed 5 and 0.02 seconds a
        // frame, progress grows by 0.2 and the leg takes five steps.
        recoilProgress += Time.Delta * currentRecoilSpeed * 2;
        blendToTarget(recoilStartPosition, recoilStartRotation, recoilProgress);
    }

    protected override void OnFrame()
    {
        if (recoilLeg == recoilPhase.none || recoilFrame == Time.FrameCount) return;
        // The frame after a finished kick begins the way back, and endRecoil takes its first step
        // at once, so no frame is lost between the legs.
        if (recoilProgress < 1) advanceRecoil();
        else if (recoilLeg == recoilPhase.kick) endRecoil(recoilView == thirdPersonWeaponInfo);
        else
        {
            recoilLeg = recoilPhase.none;
            weaponOnRecoil = false;
        }
    }

    public void setShotCameraNoise()
    {
        if (!useShotCameraNoise) return;
        var vertical = Chance.Range(verticalShotCameraNoiseAmount.X, verticalShotCameraNoiseAmount.Y);
        var horizontal = Chance.Range(horizontalShotCameraNoiseAmount.X, horizontalShotCameraNoiseAmount.Y);
        // Horizontal goes into X and vertical into Y, whatever the order in which they were drawn.
        weaponsManager.setShotCameraNoise(new(horizontal, vertical));
    }
}
